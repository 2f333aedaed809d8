/*
 * Passes the client's questions to functions in the scripts' tables, each with the answer that
 * holds as long as the scripts give none. LuaDataHostCaller owns the one ScriptQuestions object,
 * which remembers the functions it found. LuaGuildDataHostCaller keeps nothing itself and forwards
 * to that instance, so both share the same functions and the same Clear.
 */
#include "lua_data_host_caller.hpp"
#include "client/world/actors/actor_data.hpp"

DESCRIBE(LuaDataHostCaller) {}
DESCRIBE(LuaGuildDataHostCaller) {}

int LuaDataHostCaller::GetPalyerSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerSetting, funName, settingIndex);
    // The caller picks the function, here and in the two other getters that take funName; the
    // remaining questions have fixed names. The 0 is the answer without a script.
    return questions_.ask("VyPlayerSettingData", funName, 0, settingIndex);
}
std::string LuaDataHostCaller::GetPalyerStrSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerStrSetting, funName, settingIndex);
    return questions_.ask("VyPlayerSettingData", funName, std::string("0"), settingIndex);
}
bool LuaDataHostCaller::CanRangePick() {
    HOT(CanRangePick);
    return questions_.ask("VyPlayerSettingData", "CanRangePickForHost", false);
}
bool LuaDataHostCaller::IsTeamMember(i64 playerOnlyid) {
    HOT(IsTeamMember, playerOnlyid);
    return questions_.ask("VyTeamData", "IsTeamateForHost", false, playerOnlyid);
}
bool LuaDataHostCaller::CheckAttackFilter(const Ref<VyActorDataBase>& data) {
    HOT(CheckAttackFilter, data);
    // The only yes-or-no question here that is true without a script: until the scripts filter
    // targets, everything may be attacked.
    return questions_.ask("VyTeamData", "CheckAttackFilterForHost", true, data);
}
std::string LuaDataHostCaller::GetGuildInfo(const std::string& funName, u32 guildID) {
    HOT(GetGuildInfo, funName, guildID);
    return questions_.ask("GuildData", funName, std::string(), guildID);
}
void LuaDataHostCaller::Clear() {
    HOT(Clear);
    questions_.clear();
}

// ---- LuaGuildDataHostCaller ----

int LuaGuildDataHostCaller::GetPalyerSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerSetting, funName, settingIndex);
    return LuaDataHostCaller::Instance()->GetPalyerSetting(funName, settingIndex);
}
std::string LuaGuildDataHostCaller::GetPalyerStrSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerStrSetting, funName, settingIndex);
    return LuaDataHostCaller::Instance()->GetPalyerStrSetting(funName, settingIndex);
}
bool LuaGuildDataHostCaller::IsTeamMember(i64 playerOnlyid) {
    HOT(IsTeamMember, playerOnlyid);
    return LuaDataHostCaller::Instance()->IsTeamMember(playerOnlyid);
}
bool LuaGuildDataHostCaller::CheckAttackFilter(const Ref<VyActorDataBase>& data) {
    HOT(CheckAttackFilter, data);
    return LuaDataHostCaller::Instance()->CheckAttackFilter(data);
}
std::string LuaGuildDataHostCaller::GetGuildInfo(const std::string& funName, u32 guildID) {
    HOT(GetGuildInfo, funName, guildID);
    return LuaDataHostCaller::Instance()->GetGuildInfo(funName, guildID);
}
void LuaGuildDataHostCaller::Clear() {
    HOT(Clear);
    // Empties the shared store, so LuaDataHostCaller has to look its functions up again as well.
    LuaDataHostCaller::Instance()->Clear();
}
