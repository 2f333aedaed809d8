// Finds rows of the skill table.
#pragma once
#include "client/combat/skill_base_data.hpp"
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"

class SkillDataManager : public SingletonTemplate<SkillDataManager> {
    CLASS(SkillDataManager, SingletonTemplate<SkillDataManager>);

public:
    // The id followed directly by the level: skill 1001 at level 2 gives "10012". The table's keys
    // must have the same form.
    std::string GetKeyBySkillID(u32 skillID, int skillLevel);
    // Level -1: the player's own.
    Ref<SkillBaseData> GetSkillBaseData(u32 skillID, int skillLevel = -1);
    bool CheckSkillExistOrNot(u32 skillID, int skillLevel = -1);
    List<Ref<SkillBaseData>> GetAllSkillDataByJob(emJobType job);

    using ByJob = Dict<emJobType, List<Ref<SkillBaseData>>>;
    // Filled on the first request for a job; a job without rows keeps an empty list.
    FIELD(ByJob, m_SkillBaseDataDic);
};
