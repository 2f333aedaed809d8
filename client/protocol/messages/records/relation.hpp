// Command group 10: friends, blocked players and enemies.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/record.hpp"

namespace msg {

// The inner part of stRelationInfo, reached through its relation member; the player's id and name
// are here and not in the outer record.
struct stRelation : Record {
    CLASS(stRelation, Record);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);
    FIELD(int, nKill);
    FIELD(int, nDeath);
    FIELD(u32, tAddTime);
    FIELD(int, nRelationDegree);
};

/// Somebody on a list.
struct stRelationInfo : Record {
    CLASS(stRelationInfo, Record);
    // Made together with the entry, so a new stRelationInfo can be filled at once. Code that puts
    // another Ref here must not leave it empty, as the id and name are only inside it.
    FIELD(Ref<stRelation>, relation) = make<stRelation>();
    FIELD(u32, dwLevel);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u8, btState);
    FIELD(u32, tOfflineTime);
    FIELD(u8, btLocationState);
    FIELD(Text<48>, szMap);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
    FIELD(Text<48>, szGuildName);
};

// An entry of stRelationSearchFriendRet. Unlike stRelationInfo it holds the id and name directly,
// and it has no state, map or guild.
struct stFindResult : Record {
    CLASS(stFindResult, Record);
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);
    FIELD(u32, dwLevel);
    FIELD(u8, btSex);
    FIELD(u8, btJob);
    FIELD(u8, btPlatForm);
    FIELD(u8, btMarkAType);
    FIELD(u8, btMarkALevel);
    FIELD(u8, btMarkBLevel);
    FIELD(u8, btMarkCType);
    FIELD(u8, btMarkCLevel);
    FIELD(u8, btMarkDType);
    FIELD(u8, btMarkDLevel);
};

struct stRelationPlayerName : Record {
    CLASS(stRelationPlayerName, Record);
    FIELD(Text<48>, playerName);
};

struct stRelationGetList : Record {
    // The low byte 0x0A = 10 is the command group and the high byte the number in it: this is
    // message 1, and its answer 0x020A is message 2.
    MESSAGE(stRelationGetList, 0x010A);  // sent
    // A field here, while in the messages with iType or itype the same name is a method that casts
    // the number.
    FIELD(int, btType);                  // emListType

    // A plain member and not a FIELD, though MEMBERS lists it in relation.cpp. Nothing here copies
    // it to btType, which is the one to set for a request.
    u8 type = 0;
};

struct stRelationGetListRet : Record {
    MESSAGE(stRelationGetListRet, 0x020A);  // received
    FIELD(int, itype);
    FIELD(List<Ref<stRelationInfo>>, friendlist);

    emListType btType() const;
};

struct stRelationAdd : Record {
    MESSAGE(stRelationAdd, 0x030A);  // sent
    FIELD(int, iType);               // emListType
    FIELD(Text<48>, szName);

    emListType btType() const;
};

struct stRelationAddRet : Record {
    MESSAGE(stRelationAddRet, 0x040A);  // received
    FIELD(u8, btErrorCode);             // emFRIENDErrorCode
    FIELD(int, iType);
    FIELD(Text<48>, szName);

    emListType btType() const;
};

/// Somebody wants to be a friend.
struct stRelationAddQuery : Record {
    MESSAGE(stRelationAddQuery, 0x050A);  // received
    FIELD(Text<48>, szName);
    FIELD(Text<260>, szVerify);
};

/// The answer, ours or theirs.
struct stRelationAddAnswerQuery : Record {
    MESSAGE(stRelationAddAnswerQuery, 0x060A);  // both ways
    FIELD(Text<48>, szName);
    FIELD(u8, boAgree);
};

struct stRelationAddAnswerQueryRet : Record {
    MESSAGE(stRelationAddAnswerQueryRet, 0x070A);  // for scripts
    FIELD(u8, btErrorCode);
    FIELD(Text<48>, szName);
};

struct stRelationListAddorChange : Record {
    MESSAGE(stRelationListAddorChange, 0x080A);  // received
    FIELD(int, iType);
    // Has no initializer, unlike relation in stRelationInfo, so a message built by hand needs it
    // set before it is read.
    FIELD(Ref<stRelationInfo>, friendinfo);

    emListType btType() const;
};

// Carries no id: the entry has to be found by szName, in the list that btType() gives.
struct stRelationListDelete : Record {
    MESSAGE(stRelationListDelete, 0x090A);  // received
    FIELD(int, iType);
    FIELD(Text<48>, szName);

    emListType btType() const;
};

struct stRelationDelete : Record {
    MESSAGE(stRelationDelete, 0x0A0A);  // sent
    FIELD(int, iType);
    // The request has the id beside the name; stRelationDeleteRet brings back only the name and
    // the list.
    FIELD(i64, i64OnlyId);
    FIELD(Text<48>, szName);

    emListType btType() const;
};

struct stRelationDeleteRet : Record {
    MESSAGE(stRelationDeleteRet, 0x0B0A);  // received
    FIELD(u8, btErrorCode);
    FIELD(int, iType);
    FIELD(Text<48>, szName);

    emListType btType() const;
};

struct stRelationSearchFriend : Record {
    MESSAGE(stRelationSearchFriend, 0x0C0A);  // sent
    FIELD(Text<48>, szName);
};

struct stRelationSearchFriendRet : Record {
    MESSAGE(stRelationSearchFriendRet, 0x0D0A);  // for scripts
    FIELD(List<Ref<stFindResult>>, results);
};

// Its number is 0x2B = 43, apart from the run of 1 to 13 that the other messages here form.
struct stRelatioPvpOnline : Record {
    MESSAGE(stRelatioPvpOnline, 0x2B0A);  // received
    FIELD(List<Ref<stRelationPlayerName>>, results);
};

}  // namespace msg
