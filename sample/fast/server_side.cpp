/*
 * Gives scripts their functions for acting on the server, and steps the server and its companion
 * at a pace the script can set. player() picks the first ready player with a link; what forPlayer
 * registers does nothing while there is none. step() does nothing until beat_ is due, so between
 * beats both stand still.
 */
#include "server_side.hpp"
#include "engine/core/clock.hpp"

using namespace standin;

ServerSide::ServerSide(StandIn& server, Trial& trial) : server_(server), companion_(server.world()) {
    // The callback copies act because it runs after the constructor has returned, when a reference
    // to the parameter would dangle.
    const auto forPlayer = [&](const char* name, auto act) {
        trial.add(name, Callback<void()>([this, act] {
                      if (Player* const own = player()) act(*own);
                  }));
    };
    trial.add("hero", Callback<Ref<Character>()>([this] { return player() ? player()->character : nullptr; }));
    trial.add("beings", Callback<std::string()>([this] { return beings(); }));
    trial.add("push", Callback<void(int, int)>([this](int x, int y) { push(x, y); }));
    forPlayer("strikeDown", [this](Player& own) { server_.fights().strikeDown(own); });
    forPlayer("meet", [this](const Player& own) { companion_.meet(own); });
    forPlayer("askToTrade", [this](const Player& own) { companion_.askToTrade(own); });
    forPlayer("inviteIntoTeam", [this](const Player& own) { companion_.inviteIntoTeam(own); });
    trial.add("hangUp", Callback<void()>([this] { server_.hangUp(); }));
    trial.add("answerEvery", Callback<void(double)>([this](double seconds) { beat_.seconds = seconds; }));
}

bool Beat::isDue() {
    const double now = theClock().realTime();
    if (now < next && seconds > 0) return false;
    // Counted from now, not from the old next, so late calls aren't made up for: with 0.3 seconds,
    // a call at 10.35 sets 10.65. With 0 seconds each call is due.
    next = now + seconds;
    return true;
}
void ServerSide::step() {
    if (!beat_.isDue()) return;
    server_.step();
    companion_.step();
}

Player* ServerSide::player() const {
    for (const PlayerRef& p : server_.world().players())
        if (p->link && p->isReady) return p.get();
    return nullptr;
}

std::string ServerSide::beings() const {
    const Player* const own = player();
    if (!own) return "";
    std::string lines;
    const auto add = [&lines](const Being& b) {
        // The casts give the braced list the single element type, int, that the loop needs.
        for (const int fact :
             {static_cast<int>(b.number), static_cast<int>(b.kind), b.cell.xIndex, b.cell.yIndex, b.hp})
            lines += std::to_string(fact) + " ";
        lines += std::to_string(b.mp) + "\n";
    };
    add(*own);
    for (const PlayerRef& p : server_.world().players())
        if (p.get() != own && p->map == own->map && p->isReady) add(*p);
    for (const auto& other : server_.world().others())
        if (other->map == own->map) add(*other);
    return lines;
}

void ServerSide::push(int x, int y) {
    if (Player* const own = player()) server_.fights().push(*own, own->cell + GridIndex(x, y));
}
