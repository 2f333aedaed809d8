/*
 * Plays a second player inside the server, without a client, by calling the server's own actions
 * with messages made here. The first meet puts the character into the world; until then the other
 * methods do nothing. Requests go out at once, while answers wait for step, which looks at the
 * trade and the teams anew each time and therefore has to be called again and again.
 */
#include "companion.hpp"
#include "sample/server/actions.hpp"
#include "sample/server/teams.hpp"

using namespace standin;

void Companion::meet(const Player& player) {
    if (!self_) {
        const auto character = make<Character>();  // never kept
        character->id = -1;
        character->name = "同伴";
        character->job = 2;
        self_ = world_.add(nullptr, character);
    }
    breakTrade(world_, *self_);
    // Two cells along the first axis: a player at (10, 7) finds it at (12, 7). Later calls move
    // the same character.
    world_.enterMap(*self_, player.map, player.cell + GridIndex(2, 0));
    world_.showNeighbours(*self_);
}

void Companion::askToTrade(const Player& player) {
    const auto question = make<msg::stStartTrade>();
    question->dwTargetID = player.number;
    if (self_) standin::askToTrade(world_, *self_, *question);
}
void Companion::inviteIntoTeam(const Player& player) {
    if (!self_) return;
    const auto question = make<msg::stGlobalInviteJoinGroup>();
    question->szName = player.name;
    // An invitation needs a team to join, so one is created first.
    if (!self_->team) createTeam(world_, *self_, *make<msg::stGlobalCreateGroup>());
    invite(world_, *self_, *question);
}

void Companion::step() {
    if (!self_) return;
    if (const auto trade = self_->trade) {
        const Trade::Side own = trade->of(*self_), other = trade->other(*self_);
        const auto yes = make<msg::stAnswerTrade>();
        yes->boAgree = 1;
        const auto lock = make<msg::stLockTrade>();
        // Follows the other side both ways: it locks after them, and unlocks when they do.
        lock->bLock = other.isLocked;
        if (!trade->hasBegun) answerTrade(world_, *self_, *yes);
        else if (own.isLocked != other.isLocked) standin::lock(world_, *self_, *lock);
        else if (other.agrees && !own.agrees) commit(world_, *self_, *make<msg::stCommitTrade>());
    }
    // Finds invitations by the character's id, -1, and answers one in each step.
    for (const PlayerRef& leader : world_.players()) {
        if (!leader->team || !leader->team->invited.contains(self_->character->id)) continue;
        const auto yes = make<msg::stGlobalInviteJoinGroupRet>();
        yes->szMasterName = leader->name;
        yes->boAllow = 1;
        return answerInvitation(world_, *self_, *yes);
    }
}
