#include "lua_helper.hpp"
#include "client/world/actors/actor_data.hpp"
#include "engine/core/names.hpp"

DESCRIBE(VyLuaHelper) {
    METHODS(GetPlayerSetting, DropItemChecker, CanRangePick, IsTeamMember, CheckAttackFilter, GetType, GetByteList,
            AddIntToBuff, ByteListToArr, GetBuffLength, GeBuffToIntCount, TryLuaForHost);
}

int VyLuaHelper::GetPlayerSetting(int settingindex) {
    HOT_STATIC(GetPlayerSetting, settingindex);
    logOnce("VyLuaHelper::GetPlayerSetting isn't built yet");
    return 0;
}
std::string VyLuaHelper::DropItemChecker(int itemID) {
    HOT_STATIC(DropItemChecker, itemID);
    logOnce("VyLuaHelper::DropItemChecker isn't built yet");
    return "0";
}
bool VyLuaHelper::CanRangePick() {
    HOT_STATIC(CanRangePick);
    logOnce("VyLuaHelper::CanRangePick isn't built yet");
    return false;
}
bool VyLuaHelper::IsTeamMember(i64 playerOnlyid) {
    HOT_STATIC(IsTeamMember, playerOnlyid);
    logOnce("VyLuaHelper::IsTeamMember isn't built yet");
    return false;
}
Ref<Class> VyLuaHelper::GetType(const std::string& classname) {
    HOT_STATIC(GetType, classname);
    const Class* found = Names::findClass(classname);
    return found ? found->ref() : nullptr;
}
List<u8> VyLuaHelper::GetByteList() {
    HOT_STATIC(GetByteList);
    return {};
}
List<u8> VyLuaHelper::AddIntToBuff(const List<u8>& buff, int number) {
    HOT_STATIC(AddIntToBuff, buff, number);
    for (int shift = 0; shift < 32; shift += 8) buff.add(static_cast<u8>(static_cast<u32>(number) >> shift));
    return buff;
}
List<u8> VyLuaHelper::ByteListToArr(const List<u8>& buff) {
    HOT_STATIC(ByteListToArr, buff);
    return buff.copy();
}
int VyLuaHelper::GetBuffLength(const List<u8>& buff) {
    HOT_STATIC(GetBuffLength, buff);
    return buff.size();
}
int VyLuaHelper::GeBuffToIntCount(const List<u8>& buff, int offset) {
    HOT_STATIC(GeBuffToIntCount, buff, offset);
    return offset ? buff.size() / offset : 0;
}
void VyLuaHelper::TryLuaForHost(const Callback<void()>& tryAction, const Callback<void()>& catchAction,
                                const Callback<void()>& finallyAction) {
    HOT_STATIC(TryLuaForHost, tryAction, catchAction, finallyAction);
    const auto run = [](const Callback<void()>& action) {
        if (action) action();
    };
    try {
        run(tryAction);
    } catch (const std::exception&) {
        try {
            run(catchAction);
        } catch (...) {
            run(finallyAction);
            throw;
        }
    }
    run(finallyAction);
}
bool VyLuaHelper::CheckAttackFilter(const Ref<VyActorDataBase>& data) {
    HOT_STATIC(CheckAttackFilter, data);
    logOnce("VyLuaHelper::CheckAttackFilter isn't built yet");
    return true;
}
