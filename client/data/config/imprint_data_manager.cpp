#include "imprint_data_manager.hpp"

DESCRIBE(ImprintSynMaterial) {}

DESCRIBE(ImprintData) { READONLY(SynCondition, SynCondition); }

ImprintData::Materials ImprintData::SynCondition() {
    HOT(SynCondition);
    logOnce("ImprintData::SynCondition isn't built yet");
    return {};
}

DESCRIBE(ImprintDataGroup) {
    METHODS(Add);
    READONLY(GetData, GetData);
}

void ImprintDataGroup::Add(const Ref<ImprintData>& data) {
    HOT(Add, data);
    logOnce("ImprintDataGroup::Add isn't built yet");
}
ImprintDataGroup::Tabs ImprintDataGroup::GetData() const {
    HOT(GetData);
    return dicDataGroup;
}

DESCRIBE(ImprintDataManager) {
    METHODS(AddData, TryGetImprint, TryGetNpcBindImprints);
    READONLY(GetData, GetData);
    READONLY(Instance, Instance);
}

void ImprintDataManager::AddData(const Ref<ImprintData>& imprintData) {
    HOT(AddData, imprintData);
    logOnce("ImprintDataManager::AddData isn't built yet");
}
bool ImprintDataManager::TryGetImprint(int id, Ref<ImprintData>& data) {
    HOT(TryGetImprint, id, data);
    data = dicData.get(id);
    return dicData.has(id);
}
bool ImprintDataManager::TryGetNpcBindImprints(int npcID, Ref<ImprintDataGroup>& group) {
    HOT(TryGetNpcBindImprints, npcID, group);
    group = dicNpcBindData.get(npcID);
    return dicNpcBindData.has(npcID);
}
ImprintDataManager::Imprints ImprintDataManager::GetData() const {
    HOT(GetData);
    return dicData;
}
