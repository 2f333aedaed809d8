// A fight without end, to see how a client bears it.
#include "client/protocol/messages/records/world.hpp"
#include "engine/core/clock.hpp"
#include "fights.hpp"

namespace standin {

namespace {

constexpr u32 meadow = 1002, wolf = 5002;
constexpr GridIndex middle{20, 13};
constexpr double beat = 0.5;
constexpr u32 skillOf[] = {1000, 2002, 3003};  // by job

// Refills health only below three quarters: of 100, 74 goes back to 100 and 75 stays. The dead
// stay dead here, since revive() and appear() bring them back.
void keepAlive(Being& being) {
    if (being.isAlive() && being.hp < being.maxHp * 3 / 4) being.hp = being.maxHp;
    being.mp = being.maxMp;
}

}  // namespace

void Fights::gather(int count) {
    // Ends as the side of the smallest square that holds the pairs: count 50 makes 25 pairs and 5
    // columns.
    int columns = 1;
    while (columns * columns < count / 2) ++columns;
    for (int i = 0; i < count / 2; ++i) {
        // Columns are two cells apart to leave room for the wolf at x + 1; with 5 columns x runs
        // from -5 to 3 around the middle.
        const GridIndex place = middle + GridIndex(2 * (i % columns) - columns, i / columns - columns / 2);

        const auto character = make<Character>();  // never kept
        character->id = -1 - i;
        character->name = "侠客" + std::to_string(i + 1);
        character->sex = i % 2;
        character->job = 1 + i % 3;
        character->level = 10;
        const PlayerRef player = world_.add(nullptr, character);
        world_.enterMap(*player, meadow, place);
        world_.showNeighbours(*player);

        const auto monster = std::make_shared<Monster>();
        monster->row = wolf;
        monster->map = meadow;
        monster->home = place + GridIndex(1, 0);
        monster->nextDeed = std::numeric_limits<double>::infinity();  // its only enemy is beside it
        monsters_.push_back(monster);
        appear(monster);
        // Spreads the first rounds over one beat instead of starting them together: of 25 pairs,
        // number 5 starts after 0.1 s.
        later(beat * i / (count / 2.0), [this, player, monster] { spar(player, monster); });
    }
}

void Fights::spar(const PlayerRef& player, const std::shared_ptr<Monster>& monster) {
    // Booked before the early return below, or the pair would stop for good once its wolf died.
    later(beat, [this, player, monster] { spar(player, monster); });
    if (!monster->isAlive()) return;  // a visitor has killed it; it comes back
    keepAlive(*player);
    keepAlive(*monster);
    const u32 skill = skillOf[player->character->job - 1];
    cast(*player, skill, skill, monster, monster->cell);
    strike(*monster, *player);
}

}  // namespace standin
