// Command group 40: teams.
#pragma once
#include "client/protocol/messages/records/shared.hpp"

namespace msg {

/// A member of a team.
struct stGmemberInfo : Record {
    // CLASS gives no command id, so this record travels inside others: stGlobalGroupUserInfo holds
    // a list of them, stGlobalGroupMemberInfoChange a single one.
    CLASS(stGmemberInfo, Record);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);
    FIELD(u8, btjob);
    FIELD(u32, dwLevel);
    FIELD(u32, dwHP);
    FIELD(u32, dwMaxHP);
    FIELD(u32, dwMP);
    FIELD(u32, dwMaxMP);
    FIELD(u32, dwGuildId);
    FIELD(Text<48>, szMapName);
    FIELD(Ref<stSimpleFeature>, Feature);
    FIELD(u32, dwShenJia);
    FIELD(u32, dwFaBao);
    FIELD(int, nFightScore);
    FIELD(int, dwWeaponShineID);
    FIELD(int, nZhanGong);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
    FIELD(u8, btSex);
};

// Has no command id of its own; stGlobalPlayerGroupChange carries it as groupinfo.
struct stGSGroupInfo : Record {
    CLASS(stGSGroupInfo, Record);
    FIELD(u32, dwGroupId);
    FIELD(u8, boMaster);
    FIELD(u32, dwGroupMemberCount);
};

struct stGMember : Record {
    CLASS(stGMember, Record);
    FIELD(i64, i64CretOnlyId);
};

// In 0x0128 the low byte 0x28 is 40, the command group, and the high byte 0x01 is the command
// within it. There are no fields, so the id alone is the request.
struct stGlobalCreateGroup : Record {
    MESSAGE(stGlobalCreateGroup, 0x0128);  // sent
};

struct stGlobalCreateGroupRet : Record {
    MESSAGE(stGlobalCreateGroupRet, 0x0228);  // received
    FIELD(i64, i64OnlyId);
    FIELD(u32, dwGroupId);
    FIELD(u8, btErrorCode);  // emGroupErrorCode
};

struct stGlobalLeaveGroup : Record {
    MESSAGE(stGlobalLeaveGroup, 0x0328);  // sent
    FIELD(i64, i64OnlyId);
};

// Holds two ids, the member who left and the leader from now on, so one message can report both a
// departure and a change of leader.
struct stGlobalLeaveGroupRet : Record {
    MESSAGE(stGlobalLeaveGroupRet, 0x0428);  // received
    FIELD(i64, i64LeaveOnlyId);
    FIELD(i64, i64NowMasterId);
    FIELD(u8, btGroupType);
    FIELD(u8, btErrorCode);  // emGroupErrorCode
};

struct stGlobalMasterKickOut : Record {
    MESSAGE(stGlobalMasterKickOut, 0x0528);  // sent
    FIELD(i64, i64KickOutOnlyId);
};

// Repeats the id from the request, which tells the receiver whose removal btErrorCode is about.
struct stGlobalMasterKickOutRet : Record {
    MESSAGE(stGlobalMasterKickOutRet, 0x0628);  // received
    FIELD(i64, i64KickOutOnlyId);
    FIELD(u8, btErrorCode);
};

/// Asks to join a team.
struct stGlobalAskForJoinGroup : Record {
    MESSAGE(stGlobalAskForJoinGroup, 0x0728);  // both ways
    // stGlobalInviteJoinGroup has the same five fields in another order: here btJob comes before
    // dwLevel, there after it. Keep each order as it stands.
    FIELD(Text<48>, szName);
    FIELD(u8, btJob);
    FIELD(u32, dwLevel);
    FIELD(u8, btSex);
    FIELD(u32, dwGuildId);
};

/// The leader's answer.
struct stGlobalAskForJoinGroupRet : Record {
    MESSAGE(stGlobalAskForJoinGroupRet, 0x0828);  // both ways
    // Both sides are identified by name, not by id. stGlobalInviteJoinGroupRet has the same five
    // fields, but is only received, while this answer also goes out when the own player is the one
    // asked.
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
    FIELD(u32, dwGroupId);
    FIELD(u8, boAllow);
    FIELD(u8, btErrorCode);
};

// Carries the whole team at once: its id, its leader and one stGmemberInfo per list entry.
// stGlobalGroupMemberInfoChange brings a single member instead.
struct stGlobalGroupUserInfo : Record {
    MESSAGE(stGlobalGroupUserInfo, 0x0928);  // both ways
    FIELD(u32, dwGroupId);
    FIELD(i64, i64MasterId);
    FIELD(List<Ref<stGmemberInfo>>, MemberInfoArr);
};

/// Invites somebody into the team.
struct stGlobalInviteJoinGroup : Record {
    MESSAGE(stGlobalInviteJoinGroup, 0x0A28);  // both ways
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(u8, btJob);
    FIELD(u8, btSex);
    FIELD(u32, dwGuildId);
};

struct stGlobalInviteJoinGroupRet : Record {
    MESSAGE(stGlobalInviteJoinGroupRet, 0x0B28);  // received
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
    FIELD(u32, dwGroupId);
    FIELD(u8, boAllow);
    FIELD(u8, btErrorCode);
};

// Has no fields and so names no team; the id 0x0C28 is all that is sent.
struct stGlobalMasterDissolveGroup : Record {
    MESSAGE(stGlobalMasterDissolveGroup, 0x0C28);  // sent
};

struct stGlobalMasterDissolveGroupRet : Record {
    MESSAGE(stGlobalMasterDissolveGroupRet, 0x0D28);  // received
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szMasterName);
    FIELD(u32, dwGroupId);
    FIELD(u8, btErrorCode);
};

// Gives a cell without a map. stGroupMemberAllPosition starts with the same three fields and adds
// the map's id and name.
struct stGroupMemberPosition : Record {
    MESSAGE(stGroupMemberPosition, 0x0E28);  // received
    FIELD(i64, i64OnlyId);
    FIELD(i16, nX);
    FIELD(i16, nY);
};

// Brings a complete stGmemberInfo rather than only the changed fields; its i64OnlyId tells which
// member it is.
struct stGlobalGroupMemberInfoChange : Record {
    MESSAGE(stGlobalGroupMemberInfoChange, 0x0F28);  // received
    FIELD(Ref<stGmemberInfo>, memberinfo);
};

/// Hands over the team.
struct stGlobalGroupChangeMaster : Record {
    MESSAGE(stGlobalGroupChangeMaster, 0x1028);  // both ways
    FIELD(Text<48>, szName);
};

// Only sent, unlike the other Ret records here: the request can come in from the server, and this
// is the client's reply, with boAllow as the decision.
struct stGlobalGroupChangeMasterRet : Record {
    MESSAGE(stGlobalGroupChangeMasterRet, 0x1128);  // sent
    FIELD(Text<48>, szName);
    FIELD(Text<48>, szMasterName);
    FIELD(u8, boAllow);
    FIELD(u8, btErrorCode);
};

// The command number jumps from 0x11 to 0x14 here, so ids in this group must not be worked out by
// counting records.
struct stGlobalPlayerGroupChange : Record {
    MESSAGE(stGlobalPlayerGroupChange, 0x1428);  // for scripts
    FIELD(i64, i64OnlyId);
    FIELD(Ref<stGSGroupInfo>, groupinfo);
};

// Holds just the name and the outcome, without the team id and boAllow that
// stGlobalInviteJoinGroupRet has.
struct stGlobalInviteJoinGroupRetToMaster : Record {
    MESSAGE(stGlobalInviteJoinGroupRetToMaster, 0x1528);  // received
    FIELD(Text<48>, szName);
    FIELD(u8, btErrorCode);
};

struct stGlobalAskForJoinGroupRetToPlayer : Record {
    MESSAGE(stGlobalAskForJoinGroupRetToPlayer, 0x1628);  // received
    FIELD(Text<48>, szName);
    FIELD(u8, btErrorCode);
};

struct stGlobalSetGroupState : Record {
    MESSAGE(stGlobalSetGroupState, 0x2028);  // sent
    FIELD(u8, btType);
};

// Returns btType next to the error code, so the state can be read from the answer without
// remembering the request.
struct stGlobalSetGroupStateRet : Record {
    MESSAGE(stGlobalSetGroupStateRet, 0x2128);  // received
    FIELD(u8, btErrorCode);
    FIELD(u8, btType);
};

struct stGroupMemberAllPosition : Record {
    MESSAGE(stGroupMemberAllPosition, 0x2528);  // received
    FIELD(i64, i64OnlyId);
    FIELD(i16, nX);
    FIELD(i16, nY);
    FIELD(u32, dwMapId);
    FIELD(Text<48>, szMapName);
};

}  // namespace msg
