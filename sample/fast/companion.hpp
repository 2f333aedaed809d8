// Another player, who agrees to everything.
#pragma once
#include "sample/server/world.hpp"

class Companion {
public:
    explicit Companion(standin::World& world) : world_(world) {}
    /// Appears beside the player.
    void meet(const standin::Player& player);
    void askToTrade(const standin::Player& player);
    void inviteIntoTeam(const standin::Player& player);
    /// Answers what it was asked.
    void step();

private:
    standin::World& world_;
    standin::PlayerRef self_;
};
