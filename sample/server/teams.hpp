// Players who go together. Who is away for a while, or lost the connection, still belongs to the team.
#pragma once
#include <set>
#include "client/protocol/messages/records/team.hpp"
#include "world.hpp"

namespace standin {

struct Team {
    u32 number = 0;
    Ref<Character> leader;
    std::vector<Ref<Character>> members;
    std::set<i64> asking, invited;  // characters without an answer yet
    i64 heir = 0;                   // who was offered the lead
};

void createTeam(World& world, Player& player, const msg::stGlobalCreateGroup& request);
/// Into the team to which the character belonged when it went away.
void comeBack(World& world, Player& player);
void leaveTeam(World& world, Player& player, const msg::stGlobalLeaveGroup& request);
void kickOut(World& world, Player& player, const msg::stGlobalMasterKickOut& request);
void dissolve(World& world, Player& player, const msg::stGlobalMasterDissolveGroup& request);

void invite(World& world, Player& player, const msg::stGlobalInviteJoinGroup& request);
void answerInvitation(World& world, Player& player, const msg::stGlobalInviteJoinGroupRet& answer);
void askToJoin(World& world, Player& player, const msg::stGlobalAskForJoinGroup& request);
void answerToJoin(World& world, Player& player, const msg::stGlobalAskForJoinGroupRet& answer);

void offerLead(World& world, Player& player, const msg::stGlobalGroupChangeMaster& request);
void takeLead(World& world, Player& player, const msg::stGlobalGroupChangeMasterRet& answer);
/// How everybody is.
void tellTeams(const World& world);
void listMembers(World& world, Player& player, const msg::stGlobalGroupUserInfo& request);

}  // namespace standin
