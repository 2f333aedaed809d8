/*
 * Gives scripts and client a set of static services that hold no state of their own. Questions
 * about settings, teams and targets go on to LuaDataHostCaller, which asks the scripts' tables.
 * The byte functions let a script build a buffer step by step in a list, and the rest finds
 * classes by name, runs guarded actions and broadcasts an event.
 */
#include "lua_helper.hpp"
#include "client/content/lua/lua_data_host_caller.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/world/actors/actor_data.hpp"
#include "engine/core/names.hpp"

DESCRIBE(VyLuaHelper) {}

int VyLuaHelper::GetPlayerSetting(int settingindex) {
    HOT_STATIC(GetPlayerSetting, settingindex);
    return LuaDataHostCaller::Instance()->GetPalyerSetting("GetPlayerSettingForHost", settingindex);
}
std::string VyLuaHelper::DropItemChecker(int itemID) {
    HOT_STATIC(DropItemChecker, itemID);
    return LuaDataHostCaller::Instance()->GetPalyerStrSetting("DropItemChecker", itemID);
}
bool VyLuaHelper::CanRangePick() {
    HOT_STATIC(CanRangePick);
    return LuaDataHostCaller::Instance()->CanRangePick();
}
bool VyLuaHelper::IsTeamMember(i64 playerOnlyid) {
    HOT_STATIC(IsTeamMember, playerOnlyid);
    return LuaDataHostCaller::Instance()->IsTeamMember(playerOnlyid);
}
Ref<Class> VyLuaHelper::GetType(const std::string& classname) {
    HOT_STATIC(GetType, classname);
    const Class* found = Names::findClass(classname);
    // An unknown name gives null, not an error.
    return found ? found->ref() : nullptr;
}
List<u8> VyLuaHelper::GetByteList() {
    HOT_STATIC(GetByteList);
    return {};
}
List<u8> VyLuaHelper::AddIntToBuff(const List<u8>& buff, int number) {
    HOT_STATIC(AddIntToBuff, buff, number);
    // The number is made unsigned first, so negative ones shift in zeros and keep their bit
    // pattern. 258 adds 2, 1, 0, 0, and -1 adds 255 four times.
    for (int shift = 0; shift < 32; shift += 8) buff.add(static_cast<u8>(static_cast<u32>(number) >> shift));
    return buff;
}
List<u8> VyLuaHelper::ByteListToArr(const List<u8>& buff) {
    HOT_STATIC(ByteListToArr, buff);
    // A copy, so bytes added to the buffer later don't show up in the result.
    return buff.copy();
}
int VyLuaHelper::GetBuffLength(const List<u8>& buff) {
    HOT_STATIC(GetBuffLength, buff);
    return buff.size();
}
int VyLuaHelper::GeBuffToIntCount(const List<u8>& buff, int offset) {
    HOT_STATIC(GeBuffToIntCount, buff, offset);
    // Counts whole groups of offset bytes: 10 bytes with an offset of 4 give 2, and the rest is
    // dropped. An offset of 0 gives 0 instead of a division by zero.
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
        // The error of tryAction ends here and doesn't reach the caller; only one thrown by
        // catchAction does.
        try {
            run(catchAction);
        } catch (...) {
            // finallyAction has to run before the rethrow, because the call at the end is then no
            // longer reached.
            run(finallyAction);
            throw;
        }
    }
    run(finallyAction);
}
bool VyLuaHelper::CheckAttackFilter(const Ref<VyActorDataBase>& data) {
    HOT_STATIC(CheckAttackFilter, data);
    return LuaDataHostCaller::Instance()->CheckAttackFilter(data);
}
void VyLuaHelper::BroadCastMapObjEventMsg(emMapObjType mapObjType) {
    HOT_STATIC(BroadCastMapObjEventMsg, mapObjType);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AVATAR_UPDATE, mapObjType);
}
