/*
 * Keeps imprints in two indexes that AddData fills together: one by id, the other by NPC and then
 * by group. Both hold references to the same objects, so a change to an imprint shows in either.
 * The cost text of an imprint is split into materials when first asked for and kept from then on.
 */
#include "imprint_data_manager.hpp"

DESCRIBE(ImprintSynMaterial) {}

DESCRIBE(ImprintData) { READONLY(SynCondition, SynCondition); }

ImprintData::Materials ImprintData::SynCondition() {
    HOT(SynCondition);
    if (arrCondition) return *arrCondition;
    // Stored before the loop, so a text without usable pieces is parsed just once too. While it is
    // set, changes to synthesisCondition have no effect.
    arrCondition.emplace();
    for (const std::string_view piece : split(synthesisCondition, '|')) {
        const auto parts = split(piece, '=');
        Ref<ImprintSynMaterial> material;  // none for a broken piece
        if (parts.size() == 2) {
            material = make<ImprintSynMaterial>();
            parseText(parts[0], material->id);
            parseText(parts[1], material->num);
            material->gotoID = material->id;
        }
        // "1=2|x|3=4" gives three entries with an empty reference in the middle, so callers must
        // check an entry before using it.
        arrCondition->add(material);
    }
    return *arrCondition;
}

DESCRIBE(ImprintDataGroup) { READONLY(GetData, GetData); }

void ImprintDataGroup::Add(const Ref<ImprintData>& data) {
    HOT(Add, data);
    if (!dicDataGroup.has(data->group)) dicDataGroup.set(data->group, {});
    dicDataGroup[data->group].add(data);
}
ImprintDataGroup::Tabs ImprintDataGroup::GetData() const {
    HOT(GetData);
    return dicDataGroup;
}

DESCRIBE(ImprintDataManager) { READONLY(GetData, GetData); }

void ImprintDataManager::AddData(const Ref<ImprintData>& imprintData) {
    HOT(AddData, imprintData);
    dicData.set(imprintData->id, imprintData);
    if (!dicNpcBindData.has(imprintData->npc)) dicNpcBindData.set(imprintData->npc, make<ImprintDataGroup>());
    dicNpcBindData[imprintData->npc]->Add(imprintData);
}
bool ImprintDataManager::TryGetImprint(int id, Ref<ImprintData>& data) {
    HOT(TryGetImprint, id, data);
    // Written on a miss too; the result, not data, tells whether the id is there.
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
