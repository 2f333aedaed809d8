/*
 * Keeps the players, the other beings, the things on the ground and the walkable cells of each
 * map, and tells clients what changes around them. A player is made by add and placed by enterMap,
 * but hears and is seen by the others on the map only once showNeighbours has set isReady;
 * leaveMap takes that back. Beings of either sort get their numbers from one counter, so a number
 * means one being at most, and a player gets a new one with each map entered. Most news goes out
 * through tell, which reaches the ready players of one map.
 */
#include "world.hpp"
#include "actions.hpp"
#include "bag.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/code_page.hpp"
#include "engine/core/files.hpp"

namespace standin {

using namespace msg;

namespace {

// Where a player comes out when the map asked for is not in the tables.
constexpr u32 firstMap = 1001;
constexpr GridIndex firstCell{20, 9};

Ref<stCretLocation> locationOf(const Being& b) {
    const auto location = make<stCretLocation>();
    location->mapid = b.map;
    location->ncurx = static_cast<i16>(b.cell.xIndex);
    location->ncury = static_cast<i16>(b.cell.yIndex);
    return location;
}

constexpr u32 poisonBit = 0x1;

Ref<stMapCreateCret> appearance(const Being& b, const World& world) {
    const auto record = make<stMapCreateCret>();
    record->location = locationOf(b);
    record->dwTmpId = b.number;
    record->szShowName = b.name;
    record->dwLevel = static_cast<u32>(b.level);
    record->lifestate = b.isAlive() ? 0 : 1;
    record->nNowHp = b.hp;
    record->nMaxHp = b.maxHp;
    record->nNowMp = b.mp;
    record->nMaxMp = b.maxMp;
    record->btDir = b.dir;
    record->bCreate = 1;
    // A player's looks come from featureOf; all that follows is for the other beings.
    if (const auto player = dynamic_cast<const Player*>(&b)) {
        record->feature = featureOf(*player, world.tables);
        return record;
    }
    record->feature = make<stCretFeature>();
    record->feature->btCretType = static_cast<u8>(b.kind);
    record->feature->crettypeid = b.row;
    record->feature->namecolorstate = b.kind == emMapObjType::CRET_NPC ? 0xffd978 : 0xffffff;
    record->feature->nLevel = b.level;
    // However many poisons there are, they show as this one bit.
    record->feature->n_bo_AllFeature = b.poisons ? poisonBit : 0;
    record->feature->siFeature = make<stSimpleFeature>();
    // The row of an NPC belongs to another table and might also be the id of a monster, so the
    // kind is checked as well.
    if (const auto monster = Tables::find(world.tables.monsters, b.row); monster && b.kind != emMapObjType::CRET_NPC) {
        record->feature->siFeature->dress = monster->featureID;
        record->feature->dwMonsterFeatureId = monster->featureID;
        record->feature->dwMonsterAudioId = monster->audioID;
    }
    if (b.kind == emMapObjType::CRET_NPC) record->feature->dwMonsterFeatureId = b.row;
    // 0 means no master. A master who can't be found under that number any more is left out.
    if (const auto master = b.master ? world.player(b.master) : nullptr) {
        record->feature->dwMasterTmpID = b.master;
        record->szMasterName = master->name;
    }
    return record;
}

Ref<stMapItemEventAdd> appearance(const Drop& d) {
    const auto record = make<stMapItemEventAdd>();
    record->wX = static_cast<u16>(d.cell.xIndex);
    record->wY = static_cast<u16>(d.cell.yIndex);
    record->i64ItemID = d.item->id;
    record->dwBaseID = d.item->row;
    record->dwCount = d.item->count;
    record->i64OwnerId = d.owner;
    // A thing counts as locked as soon as a dropper's name is set.
    record->isLock = !d.dropper.empty();
    record->dropplayername = d.dropper;
    return record;
}

}  // namespace

// Measures a square, not a circle: with 3 cells, a place 3 across and 3 down is still near. The
// overload for beings also asks for the same map.
bool Being::isNear(GridIndex place, int cells) const {
    return std::abs(cell.xIndex - place.xIndex) <= cells && std::abs(cell.yIndex - place.yIndex) <= cells;
}
void Player::tip(const std::string& text) const {
    const auto message = make<stTipMsg>();
    message->tipMsgBytes = toCodePage(text);
    send(message);
}
// Moves the being and its character together, so that the character holds the current cell when
// the store is saved. Writing cell alone would let the two drift apart.
void Player::stand(GridIndex there) {
    cell = there;
    character->x = there.xIndex;
    character->y = there.yIndex;
}
bool Being::isNear(const Being& other, int cells) const { return map == other.map && isNear(other.cell, cells); }

World::World(const std::string& content, const Ref<Store>& store) : tables(content), store_(store) {
    for (const auto& [id, row] : tables.maps) {
        // The folder bears the same name as the file in it: mapFileID 7 is read from
        // "mapdata/7.bytes/7.bytes".
        const std::string file = std::to_string(row->mapFileID) + ".bytes";
        grounds_[id] = make<MapData>();
        grounds_[id]->SetData(readFile(content + "/resourcesab/mapdata/" + file + "/" + file));
    }
    for (const auto& [id, row] : tables.npcs) {
        const auto npc = std::make_shared<Being>();
        npc->kind = emMapObjType::CRET_NPC;
        npc->row = id;
        npc->name = row->name;
        npc->map = row->mapID;
        npc->cell = {row->posX, row->posY};
        addOther(npc);
    }
}

// ---- Players ----

PlayerRef World::add(const std::shared_ptr<Link>& link, const Ref<Character>& character) {
    // The player is on no map yet; enterMap has to follow. Health and mana start full, and
    // character and level are set before abilitiesOf is handed the player.
    const auto player = std::make_shared<Player>();
    player->kind = emMapObjType::CRET_NETWORKPLAYER;
    player->link = link;
    player->character = character;
    player->name = character->name;
    player->level = character->level;
    const auto abilities = abilitiesOf(*player, tables);
    player->hp = player->maxHp = abilities->nMaxHP;
    player->mp = player->maxMp = abilities->nMaxMP;
    players_.push_back(player);
    return player;
}
void World::remove(const PlayerRef& player) {
    // Removing a player twice does nothing the second time.
    if (std::ranges::find(players_, player) == players_.end()) return;
    // Has to run while the player is still in players_: breakTrade finds both sides there by
    // number, and one already erased would not get its trade cleared.
    leaveMap(*player);
    std::erase(players_, player);
    changed();
}

template<class F> static PlayerRef findPlayer(const std::vector<PlayerRef>& players, F&& fits) {
    const auto found = std::ranges::find_if(players, [&](const PlayerRef& p) { return fits(*p); });
    return found == players.end() ? nullptr : *found;
}
PlayerRef World::player(const Link& link) const {
    return findPlayer(players_, [&](const Player& p) { return p.link.get() == &link; });
}
PlayerRef World::player(const Character& character) const {
    return findPlayer(players_, [&](const Player& p) { return p.character->id == character.id; });
}
PlayerRef World::player(const std::string& name) const {
    return findPlayer(players_, [&](const Player& p) { return p.name == name; });
}
// Finds a player only under the number of the present map; one kept from an earlier map gives
// null.
PlayerRef World::player(u32 number) const {
    return findPlayer(players_, [&](const Player& p) { return p.number == number; });
}

void World::addOther(const std::shared_ptr<Being>& being) {
    being->number = ++lastNumber_;
    others_.push_back(being);
    tell(being->map, appearance(*being, *this));
}
void World::removeOther(const std::shared_ptr<Being>& being) {
    const auto gone = make<stMapRemoveCret>();
    gone->dwTmpId = being->number;
    gone->btCretType = static_cast<u8>(being->kind);
    tell(being->map, gone);
    std::erase(others_, being);
}

// ---- Places ----

void World::leaveMap(Player& player) {
    // Comes first, while the player's number is still the one that the trade knows.
    breakTrade(*this, player);
    const auto gone = make<stMapRemoveCret>();
    gone->dwTmpId = player.number;
    gone->btCretType = static_cast<u8>(player.kind);
    tell(player.map, gone, &player);
    // From here on tell passes the player by, until showNeighbours.
    player.isReady = false;
}

void World::enterMap(Player& player, u32 map, GridIndex cell) {
    // Map 0 means that the player has not entered any yet, so there is nothing to leave.
    if (player.map) leaveMap(player);
    if (!tables.maps.contains(map)) map = firstMap, cell = firstCell;
    player.map = player.character->map = map;
    player.stand(freeNear(map, cell));
    // Only after leaveMap, which still has to name the old number to those who stay behind. The
    // messages below carry the new one.
    player.number = ++lastNumber_;

    const auto change = make<stMainPlayerChangeMap>();
    change->loc = locationOf(player);
    change->dwTmpId = player.number;
    change->dwMapFileID = Tables::find(tables.maps, map)->mapFileID;
    change->szName = player.name;
    change->dir = player.dir;
    change->bSucc = 1;
    player.send(change);
    sendLooks(player, tables);
    sendAbilities(player, tables);
}

void World::showNeighbours(Player& player) {
    // Set before the lists go out, so that news of the map reaches the player from now on.
    player.isReady = true;
    for (const PlayerRef& p : players_)
        if (p.get() != &player && p->map == player.map && p->isReady) player.send(appearance(*p, *this));
    for (const auto& other : others_)
        if (other->map == player.map) player.send(appearance(*other, *this));
    for (const Drop& d : drops_)
        if (d.map == player.map) player.send(appearance(d));
    // The other direction: those already there learn of the newcomer, who is left out.
    tell(player.map, appearance(player, *this), &player);
}

void World::teleport(Player& player, u32 map, GridIndex cell) {
    // Within the same map the player keeps number and readiness, so one jump message is enough,
    // and the player gets it too.
    if (map != player.map) return enterMap(player, map, cell);
    player.stand(freeNear(map, cell));
    const auto jump = make<stCretAfterSpaceMove>();
    jump->dwTmpId = player.number;
    jump->dir = player.dir;
    jump->ncurx = static_cast<i16>(player.cell.xIndex);
    jump->ncury = static_cast<i16>(player.cell.yIndex);
    tell(map, jump);
}

GridIndex World::freeNear(u32 map, GridIndex cell) const {
    // Searches in square rings around the cell: far 0 is the cell itself, far 1 the 8 around it,
    // and so on up to 99. The test for the larger distance skips the inside of the square, which
    // earlier rings have covered: for far 2, (2, -1) is tried and (1, 1) is not. If nothing is
    // free, the result is firstCell.
    for (int far = 0; far < 100; ++far)
        for (int y = -far; y <= far; ++y)
            for (int x = -far; x <= far; ++x) {
                const GridIndex near = cell + GridIndex(x, y);
                if (std::max(std::abs(x), std::abs(y)) == far && isFree(map, near)) return near;
            }
    return firstCell;
}

// Only the ground counts; other beings don't block a cell. An unknown map has no free cells.
bool World::isFree(u32 map, GridIndex cell) const {
    const auto ground = grounds_.find(map);
    return ground != grounds_.end() && ground->second->Check(cell, VyMapData::emMapGridType::_CanWalk_);
}

// ---- Things on the ground ----

void World::drop(const Drop& drop) {
    drops_.push_back(drop);
    // Replaces whatever end the caller had set. As all get the same span and are added at the
    // back, drops_ stays in the order of ending, and removeOldDrops need only look at the front.
    drops_.back().ends = theClock().realTime() + 180;
    tell(drop.map, appearance(drop));
}
// The pointer leads into drops_, so it holds only until the next thing is added or removed.
const Drop* World::findDrop(i64 id) const {
    const auto found = std::ranges::find(drops_, id, [](const Drop& d) { return d.item->id; });
    return found == drops_.end() ? nullptr : &*found;
}
void World::removeDrop(i64 id) {
    const Drop* drop = findDrop(id);
    if (!drop) return;
    // Filled and told before the erase, after which drop would no longer point to this thing.
    const auto gone = make<stMapItemEventDel>();
    gone->i64Id = id;
    gone->wX = static_cast<u16>(drop->cell.xIndex);
    gone->wY = static_cast<u16>(drop->cell.yIndex);
    tell(drop->map, gone);
    drops_.erase(drops_.begin() + (drop - drops_.data()));
}
void World::removeOldDrops() {
    while (!drops_.empty() && drops_.front().ends <= theClock().realTime()) removeDrop(drops_.front().item->id);
}

void World::save() {
    // Without a change since the last time nothing is written, so this can be called often.
    if (!isChanged_) return;
    isChanged_ = false;
    store_->save();
}

void World::showChange(const Being& being) const {
    const auto looks = make<stCretChangeFeature>();
    looks->dwTmpId = being.number;
    looks->crettype = static_cast<u8>(being.kind);
    // Builds the whole appearance but sends only its feature, so place and health are not part of
    // this message.
    looks->feature = appearance(being, *this)->feature;
    tell(being.map, looks);
}
// Players who are still changing maps are skipped; they get the state of things from
// showNeighbours instead. With except at null nobody is left out.
void World::tell(u32 map, const Ref<Record>& record, const Player* except) const {
    for (const PlayerRef& p : players_)
        if (p->map == map && p->isReady && p.get() != except) p->send(record);
}

}  // namespace standin
