// Monsters, and who hits whom.
#pragma once
#include "client/protocol/messages/records/world.hpp"
#include "world.hpp"

namespace standin {

struct Monster : Being {
    GridIndex home;
    int range = 0;  // how far from home it may appear
    int attack = 1;
    u32 enemy = 0;        // whom it is after
    double nextDeed = 0;  // when it may step or bite again, or appear again
};

class Fights {
public:
    explicit Fights(World& world) : world_(world) {}
    /// Who lives where, and what they bring.
    void settle(const Monsters& monsters);
    /// So many fill the meadow and hit each other for ever, half of them players.
    void gather(int count);
    /// What is due.
    void step();

    void attack(Player& player, const msg::stCretAttack& request);
    /// A text for the server's scripts; false when it has nothing to do with fights.
    bool hearScript(Player& player, const std::string& text);
    /// What a client must know of them at its login.
    void greet(const Player& player);
    void keepShortcut(Player& player, const msg::stSetShortCuts& request);
    void removeShortcut(Player& player, const msg::stDelShortCuts& request);

    // What no player asks for, as trials need it.
    void strikeDown(Player& player) { hit(player, {.strength = 2 * player.hp}); }  // a shield takes half
    void push(Player& player, GridIndex goal);                                     // three cells at most

private:
    struct Later {
        double at;
        std::function<void()> act;
    };
    struct Blow {
        u32 by = 0;
        u32 skill = 0;
        int strength = 0;
        bool isCritical = false;  // `strength` counts that already
        bool isTick = false;
        bool isLate = false;  // it had to fly: the answer to its cast didn't tell of it
    };
    void hit(Being& victim, const Blow& blow);
    void kill(Being& victim, const Blow& blow);
    void revive(const PlayerRef& player);
    void rest(Player& player);
    void appear(const std::shared_ptr<Monster>& monster);
    void act(Monster& monster);
    void strike(Monster& monster, Being& enemy);
    void spar(const PlayerRef& player, const std::shared_ptr<Monster>& monster);
    /// Every monk's wolf is beside him, and bites what is after him.
    void accompany();
    std::shared_ptr<Monster> callPet(const Player& master);
    void guide(Monster& pet, const Player& master);
    u32 masterOf(u32 number) const;  // whoever has none is its own
    void stepTowards(Monster& monster, const Being& enemy);
    /// `shown` names the blow: the skill, or one that goes with it.
    void cast(Player& player, u32 skill, u32 shown, const std::shared_ptr<Being>& target, GridIndex cell);
    void burn(const Player& player, GridIndex cell, u32 skill);
    void later(double seconds, std::function<void()> act);
    std::shared_ptr<Being> find(u32 number) const;
    bool isTaken(const Monster& monster, GridIndex cell) const;  // by another one
    std::shared_ptr<Being> enemyAt(const Player& player, GridIndex cell) const;

    World& world_;
    std::map<u32, MonsterKind> kinds_;
    std::vector<std::shared_ptr<Monster>> monsters_, pets_;
    std::vector<Later> later_;
    std::map<std::pair<i64, u32>, double> ready_;  // when a character may use a skill again
    u32 lastFire_ = 0;
    double nextRest_ = 0;
};

}  // namespace standin
