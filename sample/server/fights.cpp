/*
 * Runs the fighting between players and monsters, from the first appearance of a monster to its
 * death and return. A player's request enters through attack(), which checks it and hands it to
 * cast(), while monsters are driven by step(); both ways end in hit(), which takes health and
 * calls kill() at zero. Whatever comes later, such as poison, flames, late blows and revivals,
 * waits in later_ until step() finds it due, so step() has to be called steadily. settle() has to
 * come before other use, because appear() and kill() take health, strength and rewards from
 * kinds_.
 */
#include "fights.hpp"
#include "bag.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/code_page.hpp"
#include "engine/core/random.hpp"
#include "engine/core/text.hpp"
#include "quests.hpp"

namespace standin {

using namespace msg;

namespace {

// The numbers carry meaning: cast() sends a flying effect for skills from 2000 up. attack()
// refuses bite to players even if the table has a row for it.
constexpr u32 common = 1000, thrust = 1001, charge = 1002, flame = 1003, shield = 2004, fire = 2007, poison = 3001,
              charm = 3003, heal = 3004, bite = 9001;

// Only the signs of the differences count, so a target 5 cells on in x and 1 in y is diagonal: x =
// 1, y = 1 gives 3. The same cell gives 4, which is why attack() doesn't turn a player who aims at
// his own cell.
u8 directionTo(GridIndex from, GridIndex to) {
    const int x = (to.xIndex > from.xIndex) - (to.xIndex < from.xIndex);
    const int y = (to.yIndex > from.yIndex) - (to.yIndex < from.yIndex);
    constexpr u8 directions[3][3] = {{7, 0, 1}, {6, 4, 2}, {5, 4, 3}};
    return directions[y + 1][x + 1];
}
// One step, diagonal while both coordinates differ. Returns `from` itself on arrival, which push()
// takes as its sign to stop.
GridIndex towards(GridIndex from, GridIndex to) {
    return from + GridIndex((to.xIndex > from.xIndex) - (to.xIndex < from.xIndex),
                            (to.yIndex > from.yIndex) - (to.yIndex < from.yIndex));
}
/// Seconds; as fast as the effect, sample/draw/effects.py.
double flightBetween(GridIndex from, GridIndex to) {
    // A target 3 and 4 cells away is 5 cells off: 5 * 0.64 / 9 is about 0.36 s.
    constexpr double cell = 0.64, speed = 9;
    return std::hypot(to.xIndex - from.xIndex, to.yIndex - from.yIndex) * cell / speed;
}
bool isLucky() { return theRandom().below(0, 10) == 0; }
// Levels 1 to 4 give 1, levels 5 to 9 give 2, and from 10 on it stays at 3.
int levelOf(const Player& player) { return std::min(3, 1 + player.level / 5); }

// Serves for success and refusal alike: attack() adds an error code to it, cast() the damage.
Ref<stCretAttackRet> castOf(const Being& caster, u32 skill, int level) {
    const auto record = make<stCretAttackRet>();
    record->dwtmpid = caster.number;
    record->ncurx = static_cast<i16>(caster.cell.xIndex);
    record->ncury = static_cast<i16>(caster.cell.yIndex);
    record->btDirect = caster.dir;
    record->dwMagicid = skill;
    record->btMagicLevel = static_cast<u8>(level);
    return record;
}
// Reads the cell and direction as they are now, so a caller has to move the being before it asks
// for this record.
Ref<stCretMoveRet> moveOf(const Being& being, emMoveType type) {
    const auto step = make<stCretMoveRet>();
    step->location = make<stCretLocation>();
    step->location->mapid = being.map;
    step->location->ncurx = static_cast<i16>(being.cell.xIndex);
    step->location->ncury = static_cast<i16>(being.cell.yIndex);
    step->dwTmpId = being.number;
    step->dir = being.dir;
    step->btmovesetp = 1;
    step->btMoveType = static_cast<u8>(type);
    return step;
}

}  // namespace

// ---- Who there is ----

void Fights::settle(const Monsters& monsters) {
    kinds_ = numbered(monsters.kinds);
    for (const auto& [row, kind] : kinds_) {
        const std::string which = std::to_string(row);
        // All kinds are checked before the first monster appears, so bad content stops the start
        // and not a later fight.
        if (kind.health <= 0) throw Error(which + " has no health");
        for (const List<double>& drop : kind.drops)
            if (drop.size() != 2) throw Error(which + ": each of its drops is an item and its chance, [41, 0.25]");
    }
    // An unknown kind must be caught here: appear() reads kinds_ with [], which would quietly add
    // an empty kind with no health.
    for (const MonsterPlace& place : monsters.places) {
        if (!kinds_.contains(place.kind))
            throw Error("places: " + std::to_string(place.kind) + " isn't among the kinds");
        for (int i = place.count; i > 0; --i) {
            const auto monster = std::make_shared<Monster>();
            monster->row = place.kind;
            monster->map = place.map;
            monster->home = {place.x, place.y};
            monster->range = place.range;
            monsters_.push_back(monster);
            appear(monster);
        }
    }
}

// Also brings a killed monster back: kill() passes the same object again, so health and enemy must
// be reset here. Pointers that waiting actions hold to it stay good.
void Fights::appear(const std::shared_ptr<Monster>& monster) {
    const auto row = Tables::find(world_.tables.monsters, monster->row);
    const MonsterKind& kind = kinds_[monster->row];
    const auto somewhere = [&] { return theRandom().below(-monster->range, monster->range + 1); };
    monster->kind = emMapObjType::CRET_MONSTER;
    monster->name = row ? row->name : "";
    monster->level = row ? row->level : 1;
    monster->hp = monster->maxHp = kind.health;
    monster->attack = kind.attack;
    monster->enemy = 0;
    // Ten tries to find a cell without another living monster, each up to `range` from home in x
    // and y; range 2 gives offsets from -2 to 2. If all ten fail, the last cell is used and
    // shared.
    for (int tries = 0; tries < 10; ++tries) {
        monster->cell = world_.freeNear(monster->map, monster->home + GridIndex(somewhere(), somewhere()));
        if (!isTaken(*monster, monster->cell)) break;
    }
    world_.addOther(monster);
}

void Fights::step() {
    const double now = theClock().realTime();
    // Goes by index and reads the size anew each round, because an action may add others to
    // later_. What is due runs in the order it was booked, not in order of time.
    for (std::size_t i = 0; i < later_.size();) {
        if (later_[i].at > now) {
            ++i;
            continue;
        }
        // Taken out and erased before it is called: the action may itself call later(), which can
        // move the elements of later_ and would leave a reference into it dangling.
        const auto act = std::move(later_[i].act);
        later_.erase(later_.begin() + static_cast<std::ptrdiff_t>(i));
        act();
    }
    for (const auto& monster : std::vector(monsters_))
        if (monster->isAlive() && monster->enemy && monster->nextDeed <= now) act(*monster);
    accompany();
    if (nextRest_ > now) return;
    nextRest_ = now + 2;
    for (const PlayerRef& player : world_.players()) rest(*player);
}
/// Magic comes back by itself, slowly.
void Fights::rest(Player& player) {
    if (!player.isAlive() || player.mp >= player.maxMp) return;
    // With 60 at most, 1 + 60 / 12 = 6 come back every two seconds. The added 1 lets those with
    // fewer than 12 recover as well.
    player.mp = std::min(player.maxMp, player.mp + 1 + player.maxMp / 12);
    sendHealth(world_, player);
}
// The time counts from this call, and the action runs in the first step() after it. Beings may
// have died, left or come back by then, so actions have to check that themselves.
void Fights::later(double seconds, std::function<void()> act) {
    later_.push_back({theClock().realTime() + seconds, std::move(act)});
}

// Finds dead monsters too, so callers that need a living one check isAlive() themselves.
std::shared_ptr<Being> Fights::find(u32 number) const {
    if (const auto player = world_.player(number)) return player;
    for (const auto& monster : monsters_)
        if (monster->number == number) return monster;
    return nullptr;
}
// Looks through living monsters only; a blow aimed at a cell therefore can't hit another player.
std::shared_ptr<Being> Fights::enemyAt(const Player& player, GridIndex cell) const {
    for (const auto& monster : monsters_)
        if (monster->isAlive() && monster->map == player.map && monster->cell == cell) return monster;
    return nullptr;
}

// The monster itself is left out, or the cell it stands on would count as taken. Dead ones don't
// block.
bool Fights::isTaken(const Monster& monster, GridIndex cell) const {
    return std::ranges::any_of(monsters_, [&](const auto& other) {
        return other.get() != &monster && other->isAlive() && other->map == monster.map && other->cell == cell;
    });
}

// ---- What monsters do ----

void Fights::act(Monster& monster) {
    const auto enemy = find(monster.enemy);
    // Whoever is gone, dead or more than 12 cells away is forgotten. The monster then stays where
    // it is until a blow gives it a new enemy.
    if (!enemy || !enemy->isAlive() || !monster.isNear(*enemy, 12)) {
        monster.enemy = 0;
        return;
    }
    // Out of reach it only walks, and stepTowards() sets the time of its next deed. Beside its
    // enemy it bites every 1.5 s.
    if (!monster.isNear(*enemy, 1)) return stepTowards(monster, *enemy);
    monster.nextDeed = theClock().realTime() + 1.5;
    strike(monster, *enemy);
}
void Fights::strike(Monster& monster, Being& enemy) {
    monster.dir = directionTo(monster.cell, enemy.cell);
    const bool isCritical = isLucky();
    // Attack 10 gives 10 to 15, and a critical bite 20 to 30. The doubling is done here, so hit()
    // must not double again.
    const int strength = (monster.attack + theRandom().below(0, monster.attack / 2 + 1)) * (isCritical ? 2 : 1);
    // Told before hit(), so that clients hear of the bite before they hear of its damage.
    world_.tell(monster.map, castOf(monster, bite, 1));
    hit(enemy, {.by = monster.number, .skill = bite, .strength = strength, .isCritical = isCritical});
}
void Fights::stepTowards(Monster& monster, const Being& enemy) {
    const bool runs = monster.master;  // a pet runs as its master does
    // Set before a way is sought, so a monster that is hemmed in waits as well instead of trying
    // again in every step().
    monster.nextDeed = theClock().realTime() + (runs ? 0.3 : 0.6);
    const GridIndex next = towards(monster.cell, enemy.cell);
    // Tries the diagonal, then x alone, then y alone: from (5,5) to (8,9) these are (6,6), (6,5)
    // and (5,6). On a straight way one of them is its own cell, which is skipped.
    for (const GridIndex cell :
         {next, GridIndex(next.xIndex, monster.cell.yIndex), GridIndex(monster.cell.xIndex, next.yIndex)}) {
        if (cell == monster.cell || !world_.isFree(monster.map, cell) || isTaken(monster, cell)) continue;
        monster.dir = directionTo(monster.cell, cell);
        monster.cell = cell;
        return world_.tell(monster.map, moveOf(monster, runs ? emMoveType::emMove_Run : emMoveType::emMove));
    }
}

// ---- Blows ----

void Fights::hit(Being& victim, const Blow& blow) {
    // Ticks and late blows may arrive after death. Without this line they would run kill() again,
    // with a second reward and a second return.
    if (!victim.isAlive()) return;
    // A blow takes at least 1, even through a shield: 7 is halved to 3, and 1 stays 1.
    int power = std::max(1, blow.strength);
    if (victim.isShielded) power = std::max(1, power / 2);
    victim.hp = std::max(0, victim.hp - power);

    const auto struck = make<stCretOnStruck>();
    struck->dwTempId = victim.number;
    struck->dwAcTmpID = blow.by;
    struck->npower = power;
    struck->nDamageType = blow.isTick ? 6 : blow.isCritical;
    struck->nHp = victim.hp;
    struck->nMaxhp = victim.maxHp;
    struck->dwMagicID = blow.isTick || blow.isLate ? 0 : blow.skill;
    world_.tell(victim.map, struck);

    // The first to hurt a monster becomes its enemy. Later attackers don't draw it off until act()
    // has forgotten that one.
    if (const auto monster = dynamic_cast<Monster*>(&victim); monster && !monster->enemy) monster->enemy = blow.by;
    if (!victim.hp) kill(victim, blow);
}

void Fights::kill(Being& victim, const Blow& blow) {
    const auto death = make<stCretLifestateChange>();
    death->dwTmpId = victim.number;
    death->bytecurLifeState = static_cast<u8>(eLifeState::ISDIE);
    world_.tell(victim.map, death);
    if (const auto player = world_.player(victim.number)) {
        player->tip("你倒下了，五秒后在村里醒来");
        return later(5, [this, player] { revive(player); });
    }

    // A shared pointer is fetched because the actions booked below outlive this call, for which
    // the plain reference wouldn't do.
    const auto monster = std::dynamic_pointer_cast<Monster>(find(victim.number));
    const MonsterKind& kind = kinds_[monster->row];
    // A pet's kill counts for its master. If the killer has left, there is no reward, but the
    // monster still comes back.
    if (const auto killer = world_.player(masterOf(blow.by))) {
        gainExperience(world_, *killer, kind.experience);
        if (kind.money) changeMoney(*killer, kind.money);
        monsterKilled(world_, *killer, monster->row);
        for (const List<double>& drop : kind.drops) {
            // Each drop is rolled by itself, so a monster may leave several or none; [41, 0.25]
            // leaves item 41 about once in four kills.
            if (theRandom().between(0, 1) >= drop[1]) continue;
            const auto item = make<KeptItem>();
            item->id = world_.newId();
            item->row = static_cast<u32>(drop[0]);
            world_.drop({item, monster->map, world_.freeNear(monster->map, monster->cell), killer->character->id, ""});
        }
    }
    // The body lies for 3 s, and the monster returns 12 s after it is gone. The removal has to
    // come first, since appear() adds the same object to the world again.
    later(3, [this, monster] { world_.removeOther(monster); });
    later(15, [this, monster] { appear(monster); });
}

void Fights::revive(const PlayerRef& player) {
    // After a new login the character belongs to another Player object, and this old one must not
    // be put back on a map.
    if (world_.player(*player->character) != player) return;  // whoever has come back since is alive
    player->hp = player->maxHp;
    player->mp = player->maxMp;
    const auto life = make<stCretLifestateChange>();
    life->dwTmpId = player->number;
    world_.tell(player->map, life);
    sendHealth(world_, *player);
    world_.teleport(*player, 0, {});
}

void Fights::attack(Player& player, const stCretAttack& request) {
    const u32 skill = request.dwMagicID;
    const auto row = Tables::find(world_.tables.skills, skill);
    auto target = find(request.stTarget->dwtmpid);
    // cast() relies on this: it heals the target without checking that there is one.
    if (skill == heal && !std::dynamic_pointer_cast<Player>(target)) target = find(player.number);  // never an enemy
    const GridIndex cell = target && skill != charge ? target->cell  // who charges means a place
                                                     : GridIndex(request.stTarget->xDes, request.stTarget->yDes);
    // A skill whose row names no job is open to all jobs.
    const bool isOwn = row && (!row->nJobSkill || row->nJobSkill == player.character->job) && skill != bite;
    const double now = theClock().realTime();

    // Being switched costs no magic and starts no cooldown, as this returns before those checks.
    // `switchedOff` holds what is off: a skill found there is removed and now on, one not found is
    // added and now off.
    if (isOwn && row->nHitSkill) {  // rides along with the common attack: only switched over
        const auto state = make<stAddMagicCmd>();
        state->magicdata = make<stMagicData>();
        state->magicdata->id = skill;
        state->magicdata->level = static_cast<u32>(levelOf(player));
        const List<u32>& off = player.character->switchedOff;
        state->magicdata->isnew = off.removeLast(skill);
        if (!state->magicdata->isnew) off.add(skill);
        world_.changed();
        return player.send(state);
    }

    using enum AttackRetErrorCode;
    std::optional<AttackRetErrorCode> fault;
    const int reach = skill == charge ? 5 : std::max(row ? row->nAttackRange : 0, row && row->nHitSkill ? 2 : 1);
    // A first use creates the entry with 0, so the skill is ready at once. The key is the
    // character and not the player's number, so logging in again doesn't shorten a cooldown.
    double& ready = ready_[{player.character->id, skill}];
    // This check has to stay first, because the ones after it read `row`, which may be null. Only
    // the first fault is reported. Fire and charge may be aimed at a dead target, since they go by
    // a cell.
    if (!isOwn) fault = CRET_MAGICFAIL_CASTNOTSUCCESS;
    else if (!player.isAlive()) fault = CRET_MAGICFAIL_DEAD;
    else if (ready > now) fault = CRET_MAGICFAIL_NOCOOLING;
    else if (target && !target->isAlive() && skill != fire && skill != charge) fault = CRET_MAGICFAIL_TARGET;
    else if (player.mp < row->nCostMp) fault = CRET_MAGICFAIL_MAGICLACKING;
    else if (row->nAttackRange && !player.isNear(cell, reach)) fault = CRET_MAGICFAIL_NORANGE;
    if (fault) {
        const auto refusal = castOf(player, skill, 1);
        refusal->btErrorCode = static_cast<u8>(*fault);
        return player.send(refusal);
    }
    // Set only when every check has passed, so a refused attempt doesn't prolong the wait. The
    // table counts in milliseconds: 1500 makes 1.5 s.
    ready = now + (skill == common ? 0.25 : row->nTrueCdTime / 1000.0);
    if (!(cell == player.cell)) player.dir = directionTo(player.cell, cell);
    const u32 along = request.dwHitMagicID;
    // The skill itself stays common, so a blow that rides along costs no magic and has no cooldown
    // of its own; only the strength and what clients see change.
    const bool ridesAlong = skill == common && (along == thrust || along == flame) && player.character->job == 1 &&
                            player.character->switchedOff.indexOf(along) < 0;
    cast(player, skill, ridesAlong ? along : skill, target, cell);
}

// Checks neither magic, range nor cooldown; that is for attack(), and spar() does without. For
// skills other than common a table row must exist, as its cost is read below.
void Fights::cast(Player& player, u32 skill, u32 shown, const std::shared_ptr<Being>& target, GridIndex cell) {
    const auto abilities = abilitiesOf(player, world_.tables);
    const int job = player.character->job;
    const int low = job == 2 ? abilities->nMinMC : job == 3 ? abilities->nMinSC : abilities->nMinDC;
    const int high = job == 2 ? abilities->nMaxMC : job == 3 ? abilities->nMaxSC : abilities->nMaxDC;
    int strength = theRandom().below(low, high + 1);

    // Half more for whatever isn't a plain blow, rounded down: 10 becomes 15, and 7 becomes 10.
    if (shown != common) strength += strength / 2;
    const bool isEnemy = target && std::dynamic_pointer_cast<Monster>(target) && target->isAlive();

    const auto answer = castOf(player, shown, levelOf(player));
    // A common attack without a living monster as target still hits one that stands in the next
    // cell that way. Other skills hit nobody then.
    const auto victim = isEnemy ? target : skill == common ? enemyAt(player, towards(player.cell, cell)) : nullptr;
    const bool isCritical = victim && isLucky();
    if (isCritical) strength *= 2;
    // The answer tells of damage only where the blow lands at once. Fire hurts by its ticks, charm
    // after its flight, and heal and shield hurt nobody.
    if (victim && skill != fire && skill != heal && skill != shield && skill != charm) {
        const auto hurt = make<stCretAttackHurt>();
        hurt->dwtmpid = victim->number;
        hurt->damageType = isCritical;
        hurt->hurtValue = strength;
        answer->AttackHurt.add(hurt);
    }
    world_.tell(player.map, answer);

    if (skill != common) {
        player.mp -= Tables::find(world_.tables.skills, skill)->nCostMp;
        sendHealth(world_, player);
        const auto cooldown = make<stMagicCDTime>();
        cooldown->dwMagicId = skill;
        cooldown->dwSelfTick = static_cast<u32>(Tables::find(world_.tables.skills, skill)->nTrueCdTime);
        player.send(cooldown);
    }
    // Moves the player after the answer was made, so that one still holds the cell he started
    // from; push() tells the new one. The blow at the target follows further down.
    if (skill == charge) push(player, cell);
    if (skill == fire) return burn(player, cell, skill);
    if (skill == shield) {
        player.isShielded = true;
        player.shieldEnds = theClock().realTime() + 30;
        showLooks(world_, player);
        return later(30, [this, character = player.character] {  // perhaps on another map by then
            const auto owner = world_.player(*character);
            // Cast at 0 s and again at 20 s, the shield ends at 50 s: the first timer sees that at
            // 30 s and leaves it alone, the second takes it off.
            if (!owner || owner->shieldEnds > theClock().realTime()) return;  // cast again meanwhile
            owner->isShielded = false;
            showLooks(world_, *owner);
        });
    }
    const bool flies = skill >= 2000;
    if (flies) {
        const auto action = make<stCretActionRet>();
        action->dwTempId = player.number;
        action->dwTargetId = target ? target->number : player.number;
        action->btDir = player.dir;
        action->nX = cell.xIndex;
        action->nY = cell.yIndex;
        action->dwMagicId = skill;
        world_.tell(player.map, action);
    }
    if (skill == heal) {
        const auto healed = world_.player(target->number);
        // A roll of 10 has become 15 by now and heals 45, up to the maximum. It can't be critical,
        // since a healed player is no victim.
        healed->hp = std::min(healed->maxHp, healed->hp + 3 * strength);
        return sendHealth(world_, *healed);
    }
    if (!victim) return;
    if (skill == charm)
        return later(flightBetween(player.cell, victim->cell), [this, victim, by = player.number, strength,
                                                                isCritical] {
            hit(*victim, {.by = by, .skill = charm, .strength = strength, .isCritical = isCritical, .isLate = true});
        });
    hit(*victim, {.by = player.number, .skill = shown, .strength = strength, .isCritical = isCritical});
    if (skill != poison || !victim->isAlive()) return;
    // Counts doses, so that overlapping ones don't end each other: cast at 0 s and 4 s, the count
    // is 2, then 1 at 10 s and 0 at 14 s. It goes down for the dead too, to keep it balanced.
    const auto change = [this, victim](int by) {
        victim->poisons += by;
        if (victim->isAlive()) world_.showChange(*victim);
    };
    change(1);
    later(10, [change] { change(-1); });
    // Five ticks of 5, at 2, 4, 6, 8 and 10 s, take at most 25. They don't stop at death; hit()
    // ignores them then.
    for (int tick = 1; tick <= 5; ++tick)
        later(2 * tick, [this, victim, by = player.number] {
            hit(*victim, {.by = by, .skill = poison, .strength = 5, .isTick = true});
        });
}

void Fights::push(Player& player, GridIndex goal) {
    for (int i = 0; i < 3; ++i) {
        const GridIndex next = towards(player.cell, goal);
        // Ends early on arrival, before a living monster or before a cell that isn't free. A goal
        // 5 cells away is thus not reached: three steps are the most.
        if (next == player.cell || enemyAt(player, next) || !world_.isFree(player.map, next)) break;
        player.stand(next);
    }
    // One record for the whole way, with the last cell. It goes out even if the player couldn't
    // move.
    world_.tell(player.map, moveOf(player, emMoveType::emCollision));
}

void Fights::burn(const Player& player, GridIndex cell, u32 skill) {
    const auto flames = make<stMagicMapEventAdd>();
    flames->dwId = skill;
    // Each fire has its own number, by which the record at its end names the one that goes out.
    flames->dwTmpId = ++lastFire_;
    flames->wX = static_cast<u16>(cell.xIndex);
    flames->wY = static_cast<u16>(cell.yIndex);
    // In milliseconds; the eight ticks and the removal below keep to the same 8 s, so change them
    // together.
    flames->dwTime = 8000;
    world_.tell(player.map, flames);
    for (int tick = 1; tick <= 8; ++tick)
        later(tick, [this, cell, by = player.number] {
            // Who stands in the flames is looked up at each tick: a monster that walks in is
            // burnt, one that leaves is spared. Staying for all eight costs 80. Once the caster
            // has left the world, nobody is hurt.
            const auto owner = world_.player(by);
            const auto victim = owner ? enemyAt(*owner, cell) : nullptr;
            if (victim) hit(*victim, {.by = by, .skill = fire, .strength = 10, .isTick = true});
        });
    later(8, [this, cell, skill, number = flames->dwTmpId, map = player.map] {
        const auto out = make<stMapMagicEventDel>();
        out->dwId = skill;
        out->dwTmpId = number;
        out->wX = static_cast<u16>(cell.xIndex);
        out->wY = static_cast<u16>(cell.yIndex);
        world_.tell(map, out);
    });
}

// ---- What the client keeps with us ----

void Fights::greet(const Player& player) {
    const auto skills = make<stSendAllMagicCmd>();
    std::string all;
    for (const auto& [id, row] : world_.tables.skills) {
        // The same rule as isOwn in attack(), so the client isn't offered skills that would be
        // refused.
        if (id == bite || (row->nJobSkill && row->nJobSkill != player.character->job)) continue;
        const auto skill = make<stMagicData>();
        skill->id = id;
        skill->level = static_cast<u32>(levelOf(player));
        skill->isnew = row->nHitSkill && player.character->switchedOff.indexOf(id) < 0;
        skills->magic_list.add(skill);
        all += (all.empty() ? "" : "+") + std::to_string(id);
    }
    player.send(skills);
    for (const Ref<stShortCuts>& shortcut : player.character->shortcuts) {
        const auto record = make<stSetShortCuts>();
        record->shortcuts = shortcut;
        record->old_row = record->old_col = 255;
        player.send(record);
    }
    const auto switches = make<stQuestScriptData>();
    switches->dwDataType = 2;
    // A character that has sent no switches yet gets all its skills, joined like 1000+1001.
    // Switches that were kept go out as they are, even when empty.
    switches->DataArr = toCodePage("SkillSwitchText`" + player.character->skillSwitches.value_or(all));
    player.send(switches);
}

void Fights::keepShortcut(Player& player, const stSetShortCuts& request) {
    if (!request.shortcuts) return;
    const auto& kept = player.character->shortcuts;
    // Backwards, so that a removal doesn't shift entries still to be looked at. This comes before
    // the limit of 40, so a row can be replaced even when the list is full.
    for (int i = kept.size(); i--;)
        if (kept[i]->btRow == request.shortcuts->btRow) kept.removeAt(i);
    if (kept.size() < 40) kept.add(request.shortcuts);
    const auto answer = make<stSetShortCuts>();
    answer->shortcuts = request.shortcuts;
    answer->old_row = request.old_row;
    answer->old_col = request.old_col;
    player.send(answer);
    world_.changed();
}
void Fights::removeShortcut(Player& player, const stDelShortCuts& request) {
    if (!request.short_cuts) return;
    const auto& kept = player.character->shortcuts;
    for (int i = kept.size(); i--;)
        if (kept[i]->btRow == request.short_cuts->btRow) kept.removeAt(i);
    const auto answer = make<stDelShortCuts>();
    answer->short_cuts = request.short_cuts;
    player.send(answer);
    world_.changed();
}

bool Fights::hearScript(Player& player, const std::string& text) {
    constexpr std::string_view switches = "SkillSwitchText@`";
    if (text.starts_with(switches)) {
        // At most 1000 bytes are kept, however long the client's text is, because this is stored
        // with the character.
        player.character->skillSwitches = text.substr(switches.size(), 1000);
        world_.changed();
        return true;
    }
    if (!text.starts_with("GuaJi_ZhaoGuai")) return false;
    const Monster* nearest = nullptr;
    const auto distance = [&](const Monster& m) {
        // The larger of both differences, as a diagonal step counts as one: 3 and 5 cells away is
        // a distance of 5.
        return std::max(std::abs(m.cell.xIndex - player.cell.xIndex), std::abs(m.cell.yIndex - player.cell.yIndex));
    };
    for (const auto& m : monsters_)
        if (m->isAlive() && m->map == player.map && (!nearest || distance(*m) < distance(*nearest))) nearest = m.get();
    // The text was understood all the same, so this returns true and the caller doesn't log it as
    // unknown.
    if (!nearest) return true;
    const auto answer = make<stQuestScriptData>();
    answer->dwDataType = 2;
    answer->DataArr = "GuaJi_ZhaoGuai`" + std::to_string(nearest->map) + "," + std::to_string(nearest->cell.xIndex) +
                      "," + std::to_string(nearest->cell.yIndex);
    player.send(answer);
    return true;
}

}  // namespace standin
