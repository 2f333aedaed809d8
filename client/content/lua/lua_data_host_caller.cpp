#include "lua_data_host_caller.hpp"
#include "client/world/actors/actor_data.hpp"

DESCRIBE(LuaDataHostCaller) {
    METHODS(GetPalyerSetting, GetPalyerStrSetting, CanRangePick, IsTeamMember, CheckAttackFilter, GetGuildInfo, Clear);
    READONLY(Instance, Instance);
}

int LuaDataHostCaller::GetPalyerSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerSetting, funName, settingIndex);
    logOnce("LuaDataHostCaller::GetPalyerSetting isn't built yet");
    return 0;
}
std::string LuaDataHostCaller::GetPalyerStrSetting(const std::string& funName, int settingIndex) {
    HOT(GetPalyerStrSetting, funName, settingIndex);
    logOnce("LuaDataHostCaller::GetPalyerStrSetting isn't built yet");
    return "0";
}
bool LuaDataHostCaller::CanRangePick() {
    HOT(CanRangePick);
    logOnce("LuaDataHostCaller::CanRangePick isn't built yet");
    return false;
}
bool LuaDataHostCaller::IsTeamMember(i64 playerOnlyid) {
    HOT(IsTeamMember, playerOnlyid);
    logOnce("LuaDataHostCaller::IsTeamMember isn't built yet");
    return false;
}
std::string LuaDataHostCaller::GetGuildInfo(const std::string& funName, u32 guildID) {
    HOT(GetGuildInfo, funName, guildID);
    logOnce("LuaDataHostCaller::GetGuildInfo isn't built yet");
    return {};
}
void LuaDataHostCaller::Clear() {
    HOT(Clear);
    logOnce("LuaDataHostCaller::Clear isn't built yet");
}
bool LuaDataHostCaller::CheckAttackFilter(const Ref<VyActorDataBase>& data) {
    HOT(CheckAttackFilter, data);
    logOnce("LuaDataHostCaller::CheckAttackFilter isn't built yet");
    return true;
}
