/*
 * Groups the rows that scripts put into GameDBConfig into nested lists for the dialogs. In each
 * manager an edit method scans the config's rows and stores the groups in fields, from which the
 * getters answer. The config must therefore be filled first, and rows added to it later are in no
 * group until the edit method runs again. The groups hold the same row objects as the config, not
 * new ones.
 */
#include "exchange_data_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"

template<class E> static std::vector<int> valuesOf() {
    std::vector<int> values;
    for (const auto& member : enumInfo(E()).members) values.push_back(static_cast<int>(member.value));
    return values;
}
template<class Row, class F> static List<Ref<Row>> only(const List<Ref<Row>>& rows, F&& wanted) {
    const List<Ref<Row>> found;
    for (const auto& row : rows)
        if (wanted(*row)) found.add(row);
    return found;
}

/// Null for a job or sex that players don't have.
static List<VyExchangeDataManager::Rows>* viewOf(VyExchangeDataManager& all, int job, int sex) {
    // Both numbers count from 1 and the table below from 0, so they are checked before they index
    // it: sex 2 and job 1 give views[1][0], which is m_NvZhanData.
    if (job < 1 || job > 3 || sex < 1 || sex > 2) return nullptr;
    List<VyExchangeDataManager::Rows>* views[2][3] = {{&all.m_NanZhanData, &all.m_NanFaData, &all.m_NanDaoData},
                                                      {&all.m_NvZhanData, &all.m_NvFaData, &all.m_NvDaoData}};
    return views[sex - 1][job - 1];
}

DESCRIBE(VyExchangeDataManager) {}

void VyExchangeDataManager::editExchangeData() {
    HOT(editExchangeData);
    // Without this a second run would add all tabs again behind the old ones.
    clearData();
    // A tab without rows is still added, as an empty list, so that a tab's place in a view depends
    // on the enum alone and not on the rows.
    for (const int tab : valuesOf<ExchangeTypeEnum>())
        for (const int sex : {1, 2})
            for (const int job : {1, 2, 3}) viewOf(*this, job, sex)->add(getChildExchangeData(tab, sex, job));
}
void VyExchangeDataManager::clearData() {
    HOT(clearData);
    for (const int sex : {1, 2})
        for (const int job : {1, 2, 3}) viewOf(*this, job, sex)->clear();
}
bool VyExchangeDataManager::isEdit() {
    HOT(isEdit);
    // One view stands for all six, since they are filled and cleared together. Empty tabs count
    // too, so this is true after an edit that matched no row.
    return !m_NanZhanData.empty();
}
VyExchangeDataManager::Rows VyExchangeDataManager::getChildExchangeData(int exchangetype, int sex, int jobtype) {
    HOT(getChildExchangeData, exchangetype, sex, jobtype);
    return only(GameDBConfig::Instance()->m_ExchangeDataDic, [&](const ExchangeBaseData& row) {
        // A 0 in the row fits both sexes or all jobs: a row with nNeedSex 0 and njob 2 lands in
        // m_NanFaData and in m_NvFaData.
        return row.ntypeMax == exchangetype && (row.nNeedSex == sex || row.nNeedSex == 0) &&
               (row.njob == jobtype || row.njob == 0);
    });
}
List<VyExchangeDataManager::Rows> VyExchangeDataManager::getAllExchangeData(int jobtype, int sex) {
    HOT(getAllExchangeData, jobtype, sex);
    const auto* view = viewOf(*this, jobtype, sex);
    return view ? view->copy() : List<Rows>();
}

DESCRIBE(VyHechengDataManager) {}

void VyHechengDataManager::editSynthesis() {
    HOT(editSynthesis);
    m_secondMinType = getSecondTypeDic();
    for (const auto& [type, subTypes] : m_secondMinType) m_zhanHechengData.add(getminBaseDataDic(subTypes, type));
}
bool VyHechengDataManager::isEdit() {
    HOT(isEdit);
    return !m_zhanHechengData.empty();
}
VyHechengDataManager::SubTypes VyHechengDataManager::getSecondTypeDic() {
    HOT(getSecondTypeDic);
    const SubTypes all;
    for (const int type : valuesOf<SynthesisEnum>()) {
        const List<int> subTypes;
        // indexOf() drops repeats: rows with ntypeMin 3, 1, 3 give the list 3, 1. A type without
        // rows keeps an empty list.
        for (const auto& [id, row] : GameDBConfig::Instance()->m_EquipSynDataDic)
            if (row->ntypeMax == type && subTypes.indexOf(row->ntypeMin) < 0) subTypes.add(row->ntypeMin);
        all.set(type, subTypes);
    }
    return all;
}
List<VyHechengDataManager::Rows> VyHechengDataManager::getminBaseDataDic(const List<int>& minTypeList, int systhesis) {
    HOT(getminBaseDataDic, minTypeList, systhesis);
    const List<Rows> groups;
    for (const int subType : minTypeList) {
        const Rows group;
        for (const auto& [id, row] : GameDBConfig::Instance()->m_EquipSynDataDic)
            if (row->ntypeMin == subType && row->ntypeMax == systhesis) group.add(row);
        // Sub types without rows leave no gap: for 1, 2, 3 with no rows in 2, the group of 3 is at
        // index 1.
        if (!group.empty()) groups.add(group);
    }
    return groups;
}
List<List<VyHechengDataManager::Rows>> VyHechengDataManager::getallEquipment() {
    HOT(getallEquipment);
    return m_zhanHechengData;
}

DESCRIBE(VyMoshiDataManager) { ENUMS(childTablEnum); }

void VyMoshiDataManager::editMoshiData() {
    HOT(editMoshiData);
    // This must come first, because equipClassification() reads this list and not the config's.
    m_MoshiDataList = GameDBConfig::Instance()->m_MoshiDataList;
    m_zhanMoshigData = equipClassification(1);
    m_faMoshiData = equipClassification(2);
    m_daoMoshiData = equipClassification(3);
}
bool VyMoshiDataManager::isEdit() {
    HOT(isEdit);
    return !m_zhanMoshigData.empty();
}
List<VyMoshiDataManager::Rows> VyMoshiDataManager::equipClassification(int job) {
    HOT(equipClassification, job);
    const List<Rows> tabs;
    // Here the row must name the job itself: an ijob of 0 doesn't stand for all jobs, as njob does
    // in the exchange rows.
    for (const int tab : valuesOf<childTablEnum>())
        tabs.add(only(m_MoshiDataList, [&](const MoshiBaseData& row) { return row.ijob == job && row.itabID == tab; }));
    return tabs;
}
List<VyMoshiDataManager::Rows> VyMoshiDataManager::getShowReel() {
    HOT(getShowReel);
    // The job is read at each call, so the answer follows the player; an unlisted job gets an
    // empty list.
    switch (UserInfo::Instance()->job) {
        case emJobType::WARRIOR_JOB: return m_zhanMoshigData;
        case emJobType::MAGE_JOB: return m_faMoshiData;
        case emJobType::MONK_JOB: return m_daoMoshiData;
        default: return {};
    }
}
