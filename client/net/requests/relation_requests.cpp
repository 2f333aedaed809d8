/*
 * Sends the requests about friends, enemies and teams. Each method takes a record reset by
 * newRequest, copies its arguments into it and hands it to CMDFunc::Send with false as the second
 * argument; a field not set here keeps its reset value. Two methods also depend on UserInfo:
 * sendMasterAgreeRefuse for the player's team and name, and stInviteTeam to learn whether there is
 * a team yet. HOT_STATIC opens each body with the method's name and parameters, so a renamed
 * parameter has to be changed there as well.
 */
#include "client/data/player/user_info.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/records/team.hpp"

void ClientQuestCmdGlobal::RelationGetList(emListType _type) {
    HOT_STATIC(RelationGetList, _type);
    const auto request = newRequest<msg::stRelationGetList>();
    // The list's type goes into btType here, but into iType in the requests that add and delete.
    request->btType = static_cast<int>(_type);
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stRelationOperate(emListType _type, const std::string& username) {
    HOT_STATIC(stRelationOperate, _type, username);
    // The record is stRelationAdd whichever list is meant; iType alone tells the server which one.
    const auto request = newRequest<msg::stRelationAdd>();
    request->iType = static_cast<int>(_type);
    request->szName = username;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::RelationAddAnswerQuery(const std::string& username, bool boAgree) {
    HOT_STATIC(RelationAddAnswerQuery, username, boAgree);
    const auto request = newRequest<msg::stRelationAddAnswerQuery>();
    // Both answers are sent. The name tells the server whose question is being answered, as no id
    // goes with it.
    request->boAgree = boAgree;
    request->szName = username;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::RelationDelete(emListType _type, i64 i64OnlyId, const std::string& userName) {
    HOT_STATIC(RelationDelete, _type, i64OnlyId, userName);
    const auto request = newRequest<msg::stRelationDelete>();
    request->iType = static_cast<int>(_type);
    // The id and the name both travel, so the caller has to take them from the same entry of the
    // list.
    request->i64OnlyId = i64OnlyId;
    request->szName = userName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::RelationSearchFriend(const std::string& userName) {
    HOT_STATIC(RelationSearchFriend, userName);
    const auto request = newRequest<msg::stRelationSearchFriend>();
    request->szName = userName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::CretViewEquip(u8 btType, const std::string& username, ViewEquipType viewEquipType) {
    HOT_STATIC(CretViewEquip, btType, username, viewEquipType);
    const auto request = newRequest<msg::stCretViewEquip>();
    // Two different types: btType is passed on as given, while btViewType is the enum cut to eight
    // bits, so its values have to stay below 256.
    request->btType = btType;
    request->btViewType = static_cast<u8>(viewEquipType);
    request->szName = username;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stCreatTeam() {
    HOT_STATIC(stCreatTeam);
    // Has nothing to fill in, so the reset record goes straight to Send. stInviteTeam relies on
    // this method too.
    CMDFunc::Send(newRequest<msg::stGlobalCreateGroup>(), false);
}
void ClientQuestCmdGlobal::stLeaveTeam(i64 i64OnlyId) {
    HOT_STATIC(stLeaveTeam, i64OnlyId);
    const auto request = newRequest<msg::stGlobalLeaveGroup>();
    request->i64OnlyId = i64OnlyId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stKickTeam(i64 kickid) {
    HOT_STATIC(stKickTeam, kickid);
    const auto request = newRequest<msg::stGlobalMasterKickOut>();
    // The member is named by id here, while invitations and a change of leader name the player.
    request->i64KickOutOnlyId = kickid;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stTeamJionTeam(const std::string& name, u8 job, u32 level) {
    HOT_STATIC(stTeamJionTeam, name, job, level);
    const auto request = newRequest<msg::stGlobalAskForJoinGroup>();
    request->szName = name;
    // Job and level describe the player who asks, and are sent just as the caller gives them.
    request->btJob = job;
    request->dwLevel = level;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::sendMasterAgreeRefuse(const std::string& applyName, u8 bAllow) {
    HOT_STATIC(sendMasterAgreeRefuse, applyName, bAllow);
    const auto request = newRequest<msg::stGlobalAskForJoinGroupRet>();
    request->szName = applyName;
    request->boAllow = bAllow;
    // The answer speaks for the player's own team, so m_nGroupID has to be that team's id at the
    // time of the call. The player's own name goes along as the master's.
    request->dwGroupId = UserInfo::Instance()->m_nGroupID;
    request->szMasterName = UserInfo::Instance()->m_strName;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::sendGetTeamInfo(u32 dwGroupId) {
    HOT_STATIC(sendGetTeamInfo, dwGroupId);
    const auto request = newRequest<msg::stGlobalGroupUserInfo>();
    request->dwGroupId = dwGroupId;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stInviteTeam(const std::string& name) {
    HOT_STATIC(stInviteTeam, name);
    // A group id of 0 means no team. The name isn't kept for later: the caller has to invite again
    // once m_nGroupID has been set, and a second call before that only asks for another team.
    if (UserInfo::Instance()->m_nGroupID == 0) {
        stCreatTeam();
        return;
    }
    const auto request = newRequest<msg::stGlobalInviteJoinGroup>();
    request->szName = name;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stDissolveTeam() {
    HOT_STATIC(stDissolveTeam);
    CMDFunc::Send(newRequest<msg::stGlobalMasterDissolveGroup>(), false);
}
void ClientQuestCmdGlobal::stChangeMaster(const std::string& name) {
    HOT_STATIC(stChangeMaster, name);
    const auto request = newRequest<msg::stGlobalGroupChangeMaster>();
    request->szName = name;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stChangeMasterRet(const std::string& name) {
    HOT_STATIC(stChangeMasterRet, name);
    const auto request = newRequest<msg::stGlobalGroupChangeMasterRet>();
    request->szName = name;
    request->szMasterName = name;
    // Fixed at 1, so calling this method is itself the consent.
    request->boAllow = 1;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::SetGroupState(u8 groupState) {
    HOT_STATIC(SetGroupState, groupState);
    const auto request = newRequest<msg::stGlobalSetGroupState>();
    // The state travels in the field btType, which the record uses in place of a field named for
    // it.
    request->btType = groupState;
    CMDFunc::Send(request, false);
}
