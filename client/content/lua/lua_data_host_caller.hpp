// Asks functions of the scripts' tables. What they don't define yet is looked for again each time.
#pragma once
#include "client/content/lua/script_questions.hpp"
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
    /// Forgets the functions that it found.
    void Clear();

private:
    ScriptQuestions questions_;
};

/// The same for scripts that know it by this name.
class LuaGuildDataHostCaller : public Singleton<LuaGuildDataHostCaller> {
    CLASS(LuaGuildDataHostCaller, Singleton<LuaGuildDataHostCaller>);

public:
    int GetPalyerSetting(const std::string& funName, int settingIndex);
    std::string GetPalyerStrSetting(const std::string& funName, int settingIndex);
    bool IsTeamMember(i64 playerOnlyid);
    bool CheckAttackFilter(const Ref<VyActorDataBase>& data);
    std::string GetGuildInfo(const std::string& funName, u32 guildID);
    void Clear();
};
