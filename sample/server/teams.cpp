/*
 * Handles what players ask about teams: founding, leaving, inviting, asking to join and passing on
 * the lead. Handlers check a request, answer with a result code and then change the membership
 * through join and part, which tell those concerned. A team lists characters rather than players,
 * so members who are away still belong to it, while the team pointer in Player is set for those
 * present. Invitations, requests and offers of the lead are noted in the team until they are
 * answered.
 */
#include "teams.hpp"
#include "bag.hpp"
#include "client/protocol/messages/result_codes.hpp"

namespace standin {

using namespace msg;
using enum emGroupErrorCode;

namespace {

constexpr std::size_t mostMembers = 5;

// False without a team, so code behind a successful check may use player.team freely.
bool leads(const Player& player) { return player.team && player.team->leader == player.character; }

Ref<stGmemberInfo> infoOf(const World& world, const Character& character) {
    const auto info = make<stGmemberInfo>();
    info->i64OnlyId = character.id;
    info->szName = character.name;
    info->btjob = static_cast<u8>(character.job);
    info->btSex = static_cast<u8>(character.sex);
    info->dwLevel = static_cast<u32>(character.level);
    info->Feature = make<stSimpleFeature>();
    const auto player = world.player(character);
    if (!player) return info;  // without health or place: away
    info->dwHP = static_cast<u32>(player->hp);
    info->dwMaxHP = static_cast<u32>(player->maxHp);
    info->dwMP = static_cast<u32>(player->mp);
    info->dwMaxMP = static_cast<u32>(player->maxMp);
    info->szMapName = Tables::find(world.tables.maps, player->map)->mapName;
    info->Feature = featureOf(*player, world.tables)->siFeature;
    return info;
}
Ref<stGlobalGroupUserInfo> listOf(const World& world, const Team& team) {
    const auto list = make<stGlobalGroupUserInfo>();
    list->dwGroupId = team.number;
    list->i64MasterId = team.leader->id;
    for (const auto& member : team.members) list->MemberInfoArr.add(infoOf(world, *member));
    return list;
}

// Members who are away are skipped; the others all get the same record.
void tellTeam(const World& world, const Team& team, const Ref<Record>& record) {
    for (const auto& member : team.members)
        if (const auto player = world.player(*member)) player->send(record);
}
/// Clients take team and lead from the looks.
void changed(World& world, const Team& team) {
    // Call this after members or leader have changed, since both the looks and the list are made
    // from the team as it is now.
    for (const auto& member : team.members)
        if (const auto player = world.player(*member)) showLooks(world, *player);
    tellTeam(world, team, listOf(world, team));
}

// Doesn't check anything itself: callers ask obstacle first, or have just made the team. Both
// sides are linked before anyone is told, so the newcomer gets the list too.
void join(World& world, Player& player, const std::shared_ptr<Team>& team) {
    player.team = team;
    team->members.push_back(player.character);
    changed(world, *team);
}
// Clearing the player's pointer and erasing the team from the world may drop the last owners,
// hence the demand on the caller. The id is passed by value because the member it was read from is
// erased at once.
void part(World& world, Team& team, i64 id) {  // the caller holds the team
    std::erase_if(team.members, [&](const auto& member) { return member->id == id; });
    for (const PlayerRef& player : world.players()) {
        if (player->character->id != id) continue;
        player->team = nullptr;
        // The one who left is no longer among the members, so changed wouldn't show these looks.
        showLooks(world, *player);
    }
    if (!team.members.empty()) return changed(world, team);
    // The last one out ends the team.
    std::erase_if(world.teams, [&](const auto& t) { return t.get() == &team; });
}

/// Why that player can't join; success: nothing is in the way.
emGroupErrorCode obstacle(const Player& newcomer, const Team& team) {
    // A team of four still takes one more, a team of five is full.
    if (newcomer.team) return GROUP_FAIL_HASGROUP;
    return team.members.size() < mostMembers ? GROUP_SUCCESS : GROUP_FAIL_FULL;
}

}  // namespace

// ---- Beginning and end ----

void createTeam(World& world, Player& player, const stGlobalCreateGroup&) {
    const auto answer = make<stGlobalCreateGroupRet>();
    answer->i64OnlyId = player.character->id;
    if (player.team) {
        answer->btErrorCode = static_cast<u8>(GROUP_FAIL_HASGROUP);
        return player.send(answer);
    }
    const auto team = std::make_shared<Team>();
    // The same number goes to the client in the answer and later in each member list.
    answer->dwGroupId = team->number = static_cast<u32>(world.newId());
    team->leader = player.character;
    world.teams.push_back(team);
    // Sent before join, so the founder learns the team's number before the first member list
    // arrives.
    player.send(answer);
    join(world, player, team);
}

// Teams outlast a connection because they hold the character. This only restores the pointer of
// the player who returns, and sends nothing.
void comeBack(World& world, Player& player) {
    for (const auto& team : world.teams)
        if (std::ranges::count(team->members, player.character)) player.team = team;
}

void leaveTeam(World& world, Player& player, const stGlobalLeaveGroup&) {
    // This copy keeps the team alive until part is done.
    const auto team = player.team;
    if (!team) return;
    const auto left = make<stGlobalLeaveGroupRet>();
    left->i64LeaveOnlyId = player.character->id;
    Ref<Character> next;  // rather one who is here
    for (const auto& member : team->members)
        if (member != player.character && (!next || !world.player(*next))) next = member;
    // Alone in the team there is no successor; the leader stays as is, and part then removes the
    // team.
    if (next && leads(player)) team->leader = next;
    left->i64NowMasterId = team->leader->id;
    // Goes out before part, so the one who leaves hears it too.
    tellTeam(world, *team, left);
    part(world, *team, player.character->id);
}

void kickOut(World& world, Player& player, const stGlobalMasterKickOut& request) {
    const auto answer = make<stGlobalMasterKickOutRet>();
    answer->i64KickOutOnlyId = request.i64KickOutOnlyId;
    const bool isMember = player.team && std::ranges::count(player.team->members, request.i64KickOutOnlyId,
                                                            [](const auto& member) { return member->id; });
    // The first fault that applies is reported. It goes to the asking player alone, while a
    // success is told to the whole team.
    const auto fault = !leads(player)                                     ? GROUP_FAIL_NOTLEADER
                       : request.i64KickOutOnlyId == player.character->id ? GROUP_FAIL_SELF
                       : !isMember                                        ? GROUP_FAIL_NOTFOUND
                                                                          : GROUP_SUCCESS;
    answer->btErrorCode = static_cast<u8>(fault);
    if (fault != GROUP_SUCCESS) return player.send(answer);
    const auto team = player.team;
    // The member is still in the list here and so learns of being kicked out.
    tellTeam(world, *team, answer);
    part(world, *team, request.i64KickOutOnlyId);
}

void dissolve(World& world, Player& player, const stGlobalMasterDissolveGroup&) {
    const auto answer = make<stGlobalMasterDissolveGroupRet>();
    answer->i64OnlyId = player.character->id;
    answer->szMasterName = player.name;
    if (!leads(player)) {
        answer->btErrorCode = static_cast<u8>(GROUP_FAIL_NOTLEADER);
        return player.send(answer);
    }
    // Each part clears the leaving player's pointer and the last one erases the team from the
    // world, yet the loop below still reads the members afterwards. This copy keeps them valid.
    const auto team = player.team;
    answer->dwGroupId = team->number;
    // Told while everybody is still a member. Then they are removed from the back, one per round:
    // of A, B and C, first C goes and A and B get a list of two, until nobody is left.
    tellTeam(world, *team, answer);
    while (!team->members.empty()) part(world, *team, team->members.back()->id);
}

// ---- New members ----

void invite(World& world, Player& player, const stGlobalInviteJoinGroup& request) {
    const auto guest = world.player(std::string(request.szName));
    // The order matters: obstacle uses both the team and the guest, which the earlier checks have
    // made sure of.
    const auto fault = !leads(player)           ? GROUP_FAIL_NOTLEADER
                       : !guest                 ? GROUP_FAIL_NOTFOUND
                       : guest.get() == &player ? GROUP_FAIL_SELF
                                                : obstacle(*guest, *player.team);
    const auto answer = make<stGlobalInviteJoinGroupRetToMaster>();
    answer->szName = request.szName;
    answer->btErrorCode = static_cast<u8>(fault);
    player.send(answer);
    if (fault != GROUP_SUCCESS) return;
    // Remembered so that only somebody who was really invited can accept.
    player.team->invited.insert(guest->character->id);
    const auto question = make<stGlobalInviteJoinGroup>();
    question->szName = player.name;
    question->dwLevel = static_cast<u32>(player.level);
    question->btJob = static_cast<u8>(player.character->job);
    question->btSex = static_cast<u8>(player.character->sex);
    guest->send(question);
}

void answerInvitation(World& world, Player& player, const stGlobalInviteJoinGroupRet& reply) {
    const auto leader = world.player(std::string(reply.szMasterName));
    const auto team = leader ? leader->team : nullptr;
    // Erasing returns 0 for somebody who wasn't invited, and such a reply is ignored. It also uses
    // up the invitation, so a second reply has no effect.
    if (!team || !team->invited.erase(player.character->id)) return;
    // Checked again, as the team may have filled up or the guest joined another since the
    // invitation.
    const auto fault = obstacle(player, *team);
    const auto answer = make<stGlobalInviteJoinGroupRet>();
    answer->szName = player.name;
    answer->szMasterName = leader->name;
    answer->dwGroupId = team->number;
    answer->boAllow = reply.boAllow ? 1 : 0;
    // A refusal counts before any obstacle. The inviter hears of either reply, the guest only
    // after accepting.
    answer->btErrorCode = static_cast<u8>(reply.boAllow ? fault : GROUP_FAIL_REFUSE);
    leader->send(answer);
    if (!reply.boAllow) return;
    player.send(answer);
    if (fault == GROUP_SUCCESS) join(world, player, team);
}

void askToJoin(World& world, Player& player, const stGlobalAskForJoinGroup& request) {
    // Any member may be named; the question still goes to the leader, who has to be present.
    const auto member = world.player(std::string(request.szName));
    const auto team = member ? member->team : nullptr;
    const auto leader = team ? world.player(*team->leader) : nullptr;
    const auto fault = !member   ? GROUP_FAIL_NOTFOUND
                       : !team   ? GROUP_FAIL_GROUPNOTEXIST
                       : !leader ? GROUP_FAIL_MASTER_NOT_FOUND
                                 : obstacle(player, *team);
    const auto answer = make<stGlobalAskForJoinGroupRetToPlayer>();
    answer->szName = request.szName;
    // Nothing in the way means only that the request now waits for the leader, so the player is
    // told it is queued, not that it succeeded.
    answer->btErrorCode = static_cast<u8>(fault == GROUP_SUCCESS ? GROUP_FAIL_INQUEUE : fault);
    player.send(answer);
    if (fault != GROUP_SUCCESS) return;
    team->asking.insert(player.character->id);
    const auto question = make<stGlobalAskForJoinGroup>();
    question->szName = player.name;
    question->btJob = static_cast<u8>(player.character->job);
    question->dwLevel = static_cast<u32>(player.level);
    question->btSex = static_cast<u8>(player.character->sex);
    leader->send(question);
}

void answerToJoin(World& world, Player& player, const stGlobalAskForJoinGroupRet& reply) {
    const auto newcomer = world.player(std::string(reply.szName));
    // The erase comes last, so a request is used up only when the newcomer is present and the
    // reply comes from the leader.
    if (!newcomer || !leads(player) || !player.team->asking.erase(newcomer->character->id)) return;
    // The obstacle is looked up anew, because team and newcomer may have changed while the request
    // waited.
    const auto fault = reply.boAllow ? obstacle(*newcomer, *player.team) : GROUP_FAIL_REFUSE;
    const auto answer = make<stGlobalAskForJoinGroupRet>();
    answer->szName = newcomer->name;
    answer->szMasterName = player.name;
    answer->dwGroupId = player.team->number;
    answer->boAllow = reply.boAllow ? 1 : 0;
    answer->btErrorCode = static_cast<u8>(fault);
    newcomer->send(answer);
    if (fault == GROUP_SUCCESS) join(world, *newcomer, player.team);
}

// ---- Who leads, who is there ----

void offerLead(World& world, Player& player, const stGlobalGroupChangeMaster& request) {
    const auto heir = world.player(std::string(request.szName));
    // An unfitting offer is dropped without an answer. The team is compared last, when leads has
    // shown that player.team is set.
    if (!leads(player) || !heir || heir.get() == &player || heir->team != player.team) return;
    // There is room for one heir, so a new offer replaces the one before.
    player.team->heir = heir->character->id;
    const auto offer = make<stGlobalGroupChangeMaster>();
    offer->szName = heir->name;
    heir->send(offer);
}

void takeLead(World& world, Player& player, const stGlobalGroupChangeMasterRet& answer) {
    if (!player.team) return;
    // Compared before the note is cleared to 0, which stands for nobody; an accepted offer can't
    // be used twice.
    const bool isHeir = player.team->heir == player.character->id;
    player.team->heir = 0;
    if (!isHeir || !answer.boAllow) return;
    player.team->leader = player.character;
    changed(world, *player.team);
}

// Builds each list afresh, so health and map of the members are current at the time of the call.
void tellTeams(const World& world) {
    for (const auto& team : world.teams) tellTeam(world, *team, listOf(world, *team));
}
void listMembers(World& world, Player& player, const stGlobalGroupUserInfo&) {
    // Without a team there is no answer.
    if (player.team) player.send(listOf(world, *player.team));
}

}  // namespace standin
