// What the client asks the scripts, and small services for them.
#pragma once
#include "engine/core/describe.hpp"

class VyActorDataBase;
enum class emMapObjType : int;

/// Questions have a fixed answer as long as the scripts give none.
class VyLuaHelper : public Object {
    CLASS(VyLuaHelper, Object);

public:
    static int GetPlayerSetting(int settingindex);  // 1 is on
    /// Two characters, each "1" for yes: shows the dropped item's name, picks it up.
    static std::string DropItemChecker(int itemID);
    static bool CanRangePick();
    static bool IsTeamMember(i64 playerOnlyid);
    static bool CheckAttackFilter(const Ref<VyActorDataBase>& data);  // whether it may be attacked

    // ---- For scripts ----
    static Ref<Class> GetType(const std::string& classname);
    static List<u8> GetByteList();
    /// Least significant byte first; returns the same list.
    static List<u8> AddIntToBuff(const List<u8>& buff, int number);
    static List<u8> ByteListToArr(const List<u8>& buff);
    static int GetBuffLength(const List<u8>& buff);
    static int GeBuffToIntCount(const List<u8>& buff, int offset);
    /// `catchAction` runs when `tryAction` fails, `finallyAction` in any case.
    static void TryLuaForHost(const Callback<void()>& tryAction, const Callback<void()>& catchAction,
                              const Callback<void()>& finallyAction);
    /// Says that the looks of the player, or of somebody else of this kind, changed.
    static void BroadCastMapObjEventMsg(emMapObjType mapObjType);
};
