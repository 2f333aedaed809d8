/*
 * Passes on changes of models: it keeps one event per data type, and Notify sends to the event
 * that the model's own dataType() picks. An observer must therefore register under the type its
 * model reports. Looking up and clearing models is left to VyBaseData.
 */
#include "data_subject_manager.hpp"
#include "client/foundation/sending.hpp"

DESCRIBE(VyDataSubjectManager) {
    OVERLOAD(GetData, const Ref<Class>&);
    OVERLOAD(GetData, const std::string&);
}

void VyDataSubjectManager::AddOnChangedCallback(VyDataType dataType, const Ref<VyIObserver>& observer) {
    HOT(AddOnChangedCallback, dataType, observer);
    if (!m_subjectDic.has(dataType)) m_subjectDic.set(dataType, {});
    // The callback is bound to the observer's address, so RemoveOnChangedCallback has to be given
    // the same object.
    m_subjectDic[dataType].addOnce(on<&VyIObserver::OnDataChange>(&*observer));
}
void VyDataSubjectManager::RemoveOnChangedCallback(VyDataType dataType, const Ref<VyIObserver>& observer) {
    HOT(RemoveOnChangedCallback, dataType, observer);
    if (m_subjectDic.has(dataType)) m_subjectDic[dataType].remove(on<&VyIObserver::OnDataChange>(&*observer));
}
void VyDataSubjectManager::Notify(const Ref<VyBaseData>& data, int type, const Value& obj) {
    HOT(Notify, data, type, obj);
    const VyDataType dataType = data->dataType();
    if (!m_subjectDic.has(dataType)) return;
    sendTo(m_subjectDic[dataType], "an observer of " + data->classOf().name, data, type, obj);
}

Ref<VyBaseData> VyDataSubjectManager::GetData(const Ref<Class>& what) {
    HOT_OVERLOAD_STATIC(GetData, what);
    return VyBaseData::GetData(what);
}
Ref<VyBaseData> VyDataSubjectManager::GetData(const std::string& dataName) {
    HOT_OVERLOAD_STATIC(GetData, dataName);
    return VyBaseData::GetData(dataName);
}
void VyDataSubjectManager::ClearAllData() {
    HOT(ClearAllData);
    VyBaseData::ClearAllData();
}
