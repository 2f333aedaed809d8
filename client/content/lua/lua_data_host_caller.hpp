// Asks functions of the scripts' tables. What they don't define yet is looked for again each time.
#pragma once
#include "client/foundation/singleton.hpp"

class VyActorDataBase;

class LuaDataHostCaller : public Singleton<LuaDataHostCaller> {
    CLASS(LuaDataHostCaller, Singleton<LuaDataHostCaller>);

public:
    int GetPalyerSetting(const std::string& funName, int settingIndex);
    std::string GetPalyerStrSetting(const std::string& funName, int settingIndex);
    bool CanRangePick();
    bool IsTeamMember(i64 playerOnlyid);
    bool CheckAttackFilter(const Ref<VyActorDataBase>& data);  // whether it may be attacked
    std::string GetGuildInfo(const std::string& funName, u32 guildID);
    /// Forgets the tables and functions that it found.
    void Clear();
};
