// Monks don't walk alone.
#include "client/protocol/messages/records/world.hpp"
#include "engine/core/clock.hpp"
#include "fights.hpp"

namespace standin {

namespace {

constexpr u32 wolf = 5002;
constexpr int monk = 3;
constexpr int farthest = 8;  // cells: from there it comes back at once

}  // namespace

void Fights::accompany() {
    // At each entry into a map its master has another number, and it comes anew.
    std::erase_if(pets_, [this](const auto& pet) {
        // Pets know their master by number. One whose number is gone leaves the world first and
        // then this list, so the loop below can call a new one.
        if (world_.player(pet->master)) return false;
        world_.removeOther(pet);
        return true;
    });
    for (const PlayerRef& player : world_.players()) {
        if (!player->link || !player->isReady || player->character->job != monk) continue;
        const auto pet = std::ranges::find(pets_, player->number, [](const auto& p) { return p->master; });
        // A new pet is just placed; one that is there already is guided when its next deed is due.
        if (pet == pets_.end()) pets_.push_back(callPet(*player));
        else if ((*pet)->nextDeed <= theClock().realTime()) guide(**pet, *player);
    }
}

std::shared_ptr<Monster> Fights::callPet(const Player& master) {
    const auto row = Tables::find(world_.tables.monsters, wolf);
    const auto pet = std::make_shared<Monster>();
    pet->kind = emMapObjType::CRET_PET;
    pet->row = wolf;
    pet->name = row ? row->name : "";
    pet->master = master.number;
    pet->level = master.level;
    pet->hp = pet->maxHp = kinds_[wolf].health;
    pet->attack = kinds_[wolf].attack;
    pet->map = master.map;
    // The search starts one cell beside the master: for a master at 10, 10 that is 11, 10.
    pet->cell = world_.freeNear(master.map, master.cell + GridIndex(1, 0));
    world_.addOther(pet);
    return pet;
}

// Does one thing per turn, in this order: jump back to a master who is too far away, fight a
// monster that is after the master, or follow when more than 2 cells away.
void Fights::guide(Monster& pet, const Player& master) {
    if (!pet.isNear(master, farthest)) {
        pet.cell = world_.freeNear(master.map, master.cell + GridIndex(1, 0));
        const auto jump = make<msg::stCretAfterSpaceMove>();
        jump->dwTmpId = pet.number;
        jump->dir = pet.dir;
        jump->ncurx = static_cast<i16>(pet.cell.xIndex);
        jump->ncury = static_cast<i16>(pet.cell.yIndex);
        return world_.tell(pet.map, jump);
    }
    // Takes the first match in the list, not the nearest, and measures from the master, so the pet
    // isn't drawn away.
    for (const auto& monster : monsters_)
        if (monster->isAlive() && monster->enemy == master.number && monster->isNear(master, farthest)) {
            pet.enemy = monster->number;
            return act(pet);
        }
    if (!pet.isNear(master, 2)) stepTowards(pet, master);
}

// Numbers that belong to no pet come back unchanged, so callers needn't know which kind they have.
u32 Fights::masterOf(u32 number) const {
    const auto pet = std::ranges::find(pets_, number, [](const auto& p) { return p->number; });
    return pet == pets_.end() ? number : (*pet)->master;
}

}  // namespace standin
