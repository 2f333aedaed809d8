/*
 * Looks up skill rows in the table that GameDBConfig holds. A single row is found by a text key
 * made of id and level; a job's rows are gathered by one scan of the table, sorted and then kept
 * for later calls.
 */
#include "skill_data_manager.hpp"
#include "client/combat/skill_info_data.hpp"
#include "client/data/config/game_db_config.hpp"

DESCRIBE(SkillDataManager) {}

std::string SkillDataManager::GetKeyBySkillID(u32 skillID, int skillLevel) {
    HOT(GetKeyBySkillID, skillID, skillLevel);
    return std::to_string(skillID) + std::to_string(skillLevel);
}
Ref<SkillBaseData> SkillDataManager::GetSkillBaseData(u32 skillID, int skillLevel) {
    HOT(GetSkillBaseData, skillID, skillLevel);
    // -1 has to become a real level before the key is built, since the key contains the level.
    if (skillLevel == -1) skillLevel = VyBaseData::GetData<VySkillInfoData>()->GetCurSkillLevel(skillID);
    return GameDBConfig::Instance()->m_SkillBaseDataDic.get(GetKeyBySkillID(skillID, skillLevel));
}
bool SkillDataManager::CheckSkillExistOrNot(u32 skillID, int skillLevel) {
    HOT(CheckSkillExistOrNot, skillID, skillLevel);
    return static_cast<bool>(GetSkillBaseData(skillID, skillLevel));
}
List<Ref<SkillBaseData>> SkillDataManager::GetAllSkillDataByJob(emJobType job) {
    HOT(GetAllSkillDataByJob, job);
    // Once a job's list is kept, rows added to the table later don't show up in it.
    if (m_SkillBaseDataDic.has(job)) return m_SkillBaseDataDic[job];
    std::vector<Ref<SkillBaseData>> rows;
    for (const auto& [key, row] : GameDBConfig::Instance()->m_SkillBaseDataDic)
        if (row->nJobSkill == static_cast<int>(job)) rows.push_back(row);
    // Only the id is compared; the stable sort leaves the levels of one skill in the order in
    // which the table gave them.
    std::ranges::stable_sort(rows, {}, [](const Ref<SkillBaseData>& row) { return row->nSkillID; });
    List<Ref<SkillBaseData>> sorted;
    for (const Ref<SkillBaseData>& row : rows) sorted.add(row);
    m_SkillBaseDataDic.set(job, sorted);
    return sorted;
}
