// What the menu of another player offers. Each calls back as soon as it is asked for, not when it is answered.
#pragma once
#include "engine/core/describe.hpp"

// Needs no instance: its methods are static and share nothing but OnFinished(). A result has to be
// learned elsewhere, as the callback carries no value.
class ShejiaoSendMsgCommon : public Object {
    CLASS(ShejiaoSendMsgCommon, Object);

public:
    using OnAsked = Callback<void()>;
    // The job is sent as a u8, so values from 256 up don't arrive whole.
    static void ApplyJoinTeam(const std::string& playerName, u32 playerJob, u32 playerLevel,
                              const OnAsked& callback = {});
    static void InviteJoinTeam(const std::string& playerName, const OnAsked& callback = {});
    static void LookEquip(const std::string& name, const OnAsked& callback = {});
    static void AddFriend(const std::string& name, const OnAsked& callback = {});
    // Wants the id of the entry as well as the name; both are sent, as for the other two lists.
    static void RemoveFriend(const std::string& name, i64 onlyID, const OnAsked& callback = {});
    static void AddEnemy(const std::string& name, const OnAsked& callback = {});
    static void RemoveEnemy(const std::string& name, i64 onlyID, const OnAsked& callback = {});
    static void AddBlack(const std::string& name, const OnAsked& callback = {});
    static void RemoveBlack(const std::string& name, i64 onlyID, const OnAsked& callback = {});
    static void InviteJoinGuild(const std::string& name, const OnAsked& callback = {});
    static void SendMesForPrivate(const std::string& name, const OnAsked& callback = {});
    static void MoveTeamMaster(const std::string& name, const OnAsked& callback = {});
    // The only action that names the player by id alone.
    static void DeletePlayerFromTeam(i64 playerOnlyID, const OnAsked& callback = {});
    // The common end of the actions; accepts an empty callback.
    static void OnFinished(const OnAsked& callback);
};
