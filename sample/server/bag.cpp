/*
 * Keeps the items and money of characters and answers what clients ask to do with them. Each item
 * is a KeptItem in character->items that carries its own place and cell; nothing else records
 * which cells are taken, so lookups walk that list. A request is checked first, then applied, and
 * small senders tell the client each change. What is worn also decides abilities and looks, which
 * dressed() works out again after a move onto or off the body. putIntoBag, give and changeMoney
 * leave world.changed() to their callers.
 */
#include "bag.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "teams.hpp"

namespace standin {

using namespace msg;

namespace {

constexpr int cells = 40;         // of the bag, as the client's constants have it
constexpr int storeCells = 63;    // of the warehouse
constexpr u32 mostInAStack = 99;  // of what isn't worn
constexpr int body = static_cast<int>(emPackageType::ITEMCELLTYPE_EQUIP);
constexpr int store = static_cast<int>(emPackageType::ITEMCELLTYPE_STORE);
constexpr int bag = static_cast<int>(emPackageType::ITEMCELLTYPE_PACKAGE);
constexpr int weaponPlace = static_cast<int>(emEquipPosition::EQUIP_WEAPONS);
constexpr int clothesPlace = static_cast<int>(emEquipPosition::EQUIP_CLOTHES);

// Returns the first match, so the code relies on no two items sharing a place and cell. Null means
// the cell is free.
Ref<KeptItem> itemAt(const Player& player, int place, int cell) {
    for (const Ref<KeptItem>& i : player.character->items)
        if (i->place == place && i->cell == cell) return i;
    return nullptr;
}
// Finds the lowest free cell, or nullopt when the place is full. Places other than the bag are
// searched up to storeCells.
std::optional<int> freeCell(const Player& player, int place) {
    for (int cell = 0; cell < (place == bag ? cells : storeCells); ++cell)
        if (!itemAt(player, place, cell)) return cell;
    return std::nullopt;
}
bool isWorn(const ItemBase& row) { return row.m_btItemType == 2; }

Ref<stItemLocation> locationOf(int place, int cell) {
    const auto location = make<stItemLocation>();
    location->btLocation = static_cast<u8>(place);
    location->btIndex = cell;
    return location;
}

void sendItem(const Player& player, const KeptItem& item) {
    const auto update = make<stCretUpdateItem>();
    update->btPosition = static_cast<u8>(item.place);
    update->item = recordOf(item);
    player.send(update);
}
void sendGone(const Player& player, const KeptItem& item) {
    const auto gone = make<stCretDeleteItem>();
    gone->btPosition = static_cast<u8>(item.place);
    gone->i64Id = item.id;
    player.send(gone);
}
void lose(const Player& player, const KeptItem& item) {
    // The message is built before the removal, because removeAt may let go of the last Ref to the
    // item. Callers that use the item afterwards must hold a Ref of their own, as take() and
    // dropItem() do.
    sendGone(player, item);
    const auto& items = player.character->items;
    for (int i = items.size(); i--;)
        if (items[i]->id == item.id) return items.removeAt(i);
}

/// Moves the item and tells where it went.
void place(const Player& player, KeptItem& item, int place, int cell) {
    const auto moved = make<stCretProcessingItem>();
    moved->dwtmpid = player.number;
    moved->i64Id = item.id;
    // Both locations are noted before the item's fields change; later, the source would equal the
    // destination.
    moved->srcLocation = locationOf(item.place, item.cell);
    moved->destLocation = locationOf(place, cell);
    item.place = place;
    item.cell = cell;
    player.send(moved);
}
/// The same for a place that may be taken: the item there goes to where this one was. Clients lose track of an item
/// whose cell another one takes, so it is removed first and comes back as a new one.
void swapInto(const Player& player, KeptItem& item, int where, int cell) {
    const auto other = itemAt(player, where, cell);
    // An item put onto its own cell stays there without a message. Otherwise it would be reported
    // gone and sent anew.
    if (other.get() == &item) return;
    // Remembered here because place() overwrites them and the other item needs them. With A in
    // cell 3 going to B's cell 7, the client hears that B is gone, that A went from 3 to 7, and
    // then of B in cell 3.
    const int oldPlace = item.place, oldCell = item.cell;
    if (other) sendGone(player, *other);
    place(player, item, where, cell);
    if (!other) return;
    other->place = oldPlace;
    other->cell = oldCell;
    sendItem(player, *other);
}
// Sends the client's own locations back with the reason. Nothing has been changed by then, so
// there is nothing to undo.
void refuse(const Player& player, const stCretProcessingItem& request, emItemErrorCode why) {
    const auto answer = make<stCretProcessingItem>();
    answer->nErrorCode = static_cast<int>(why);
    answer->i64Id = request.i64Id;
    answer->srcLocation = request.srcLocation;
    answer->destLocation = request.destLocation;
    player.send(answer);
}

/// Whether that player may wear it there.
emItemErrorCode check(const Player& player, const ItemBase& row, int cell) {
    using enum emItemErrorCode;
    const int place = row.m_btEquipStation;
    // Positions 4 and 5 are interchangeable, and so are 6 and 7, since halving gives both of a
    // pair the same number. A row for 4 fits cell 5 (5 / 2 = 2 = 4 / 2) but not cell 6 (6 / 2 =
    // 3).
    const bool isPair = place >= 4 && place <= 7 && cell / 2 == place / 2;
    if (!isWorn(row)) return ITEM_FAIL_WRONG_TYPE;
    if (place != cell && !isPair) return ITEM_FAIL_WRONG_POSITION;
    if (player.level < row.m_nNeedPlayerLv) return ITEM_FAIL_LOWLEVEL;
    // A 0 in the row's sex or job means that it doesn't matter. The checks run in order and the
    // client hears only of the first that fails.
    if (row.m_btSex && row.m_btSex != player.character->sex) return ITEM_FAIL_WRONG_SEX;
    if (row.m_btJob && row.m_btJob != player.character->job) return ITEM_FAIL_NOJOB;
    return ITEM_SUCCESS;
}

void dressed(World& world, Player& player) {
    // Abilities come first: sendAbilities() sets the new maxima and cuts hp and mp down to them,
    // and sendHealth() reports those values.
    sendAbilities(player, world.tables);
    sendHealth(world, player);
    showLooks(world, player);
    world.changed();
}

}  // namespace

Ref<stItem> recordOf(const KeptItem& item) {
    const auto record = make<stItem>();
    record->i64ItemID = item.id;
    record->dwBaseID = item.row;
    record->dwCount = item.count;
    record->Location = locationOf(item.place, item.cell);
    // Each entry gets a record of its own, so none stays null. This 40 counts the entries of
    // stNpProperty and has nothing to do with the constant for the bag's cells.
    for (int i = 0; i < 40; ++i) record->stNpProperty[i] = make<stNonpareil>();
    return record;
}

// Sends one message for each of the three places, even for an empty one, so the client gets the
// whole state and not a change.
void sendItems(const Player& player) {
    for (const int place : {body, store, bag}) {
        const auto items = make<stCretItems>();
        items->btType = 3;
        items->btPosition = static_cast<u8>(place);
        items->btOpenCount = static_cast<u8>(place == bag ? cells : storeCells);
        for (const Ref<KeptItem>& i : player.character->items)
            if (i->place == place) items->items.add(recordOf(*i));
        player.send(items);
    }
}

Ref<KeptItem> findItem(const Player& player, i64 id) {
    for (const Ref<KeptItem>& i : player.character->items)
        if (i->id == id) return i;
    return nullptr;
}

// Tries to add the whole count to one stack of the same row, then falls back to a free cell. A
// count is never spread over stacks: 10 more beside a stack of 95 would make 105, above 99, so
// they take a new cell. False means that neither worked and nothing was changed.
bool putIntoBag(World& world, Player& player, const Ref<KeptItem>& item) {
    const auto row = Tables::find(world.tables.items, item->row);
    if (row && !isWorn(*row))
        for (const Ref<KeptItem>& i : player.character->items)
            if (i->place == bag && i->row == item->row && i->count + item->count <= mostInAStack) {
                // The stack keeps its own id, and the item passed in doesn't enter the list.
                // Callers can't count on finding its id afterwards.
                i->count += item->count;
                sendItem(player, *i);
                return true;
            }
    const auto cell = freeCell(player, bag);
    if (!cell) return false;
    item->place = bag;
    item->cell = *cell;
    player.character->items.add(item);
    sendItem(player, *item);
    return true;
}
// False when the bag has no room; the new item is then discarded, though its id has been used up.
bool give(World& world, Player& player, u32 row, u32 count) {
    const auto item = make<KeptItem>();
    item->id = world.newId();
    item->row = row;
    item->count = count;
    return putIntoBag(world, player, item);
}

void take(World& world, Player& player, const KeptItem& item, u32 count) {
    // Expects an item that the player has. The Ref found here also keeps the object alive while
    // lose() takes it off the list.
    const Ref<KeptItem> own = findItem(player, item.id);
    // Taking as many as there are, or more, removes the item: from 5, taking 2 leaves 3, while
    // taking 5 or 8 leaves none. A shortage isn't reported, so callers to whom it matters must
    // compare the counts first.
    if (own->count <= count) {
        lose(player, *own);
    } else {
        own->count -= count;
        const auto left = make<stCretItemCountChanged>();
        left->btPosition = static_cast<u8>(own->place);
        left->itemid = own->id;
        left->dwCount = own->count;
        player.send(left);
    }
    world.changed();
}

int freeCells(const Player& player) {
    int free = cells;
    // The comparison counts as 1 or 0, so each item in the bag costs one cell, however many are
    // stacked in it.
    for (const Ref<KeptItem>& i : player.character->items) free -= i->place == bag;
    return free;
}
void changeMoney(Player& player, int by) {
    // A negative amount works through unsigned wrap-around: -30 becomes 4294967266, and added to
    // 100 that gives 70 in 32 bits. There is no check for too little money, so callers must make
    // sure of it before they charge.
    player.character->money += static_cast<u32>(by);
    const auto change = make<stCretGoldChanged>();
    change->dwGold = player.character->money;
    change->nChanged = by;
    player.send(change);
}

// ---- What players ask for ----

void useItem(World& world, Player& player, const stCretUseItem& request) {
    const auto item = findItem(player, request.i64id);
    const auto answer = make<stCretUseItemRet>();
    answer->i64id = request.i64id;
    const bool heals = item && item->row == 41, restores = item && item->row == 42;
    using enum emItemErrorCode;
    // The missing item is tested first, and both flags above are false for it, so nothing reads
    // through a null item. Past the early return below, exactly one of heals and restores is true.
    const auto result = !item               ? ITEM_FAIL_NOITEM
                        : !player.isAlive() ? ITEM_USER_DIE
                        : heals || restores ? ITEM_SUCCESS
                                            : ITEM_FAIL_NONEED;
    answer->btErrorCode = static_cast<u8>(result);
    player.send(answer);
    if (result != ITEM_SUCCESS) return;
    take(world, player, *item, 1);
    // Capped at the maximum: 90 of 120 becomes 120, not 150. The item is used up even when nothing
    // was lacking.
    if (heals) player.hp = std::min(player.maxHp, player.hp + 60);
    if (restores) player.mp = std::min(player.maxMp, player.mp + 60);
    sendHealth(world, player);
}

void moveItem(World& world, Player& player, const stCretProcessingItem& request) {
    using enum emItemErrorCode;
    const auto item = findItem(player, request.i64Id);
    if (!item) return refuse(player, request, ITEM_FAIL_NOITEM);
    const int from = item->place, to = request.destLocation->btLocation;

    if (to == body) {
        const int cell = request.destLocation->btIndex;
        const auto row = Tables::find(world.tables.items, item->row);
        // An item whose row isn't in the table can't be checked, so it is refused like one that
        // can't be worn.
        const auto fault = row ? check(player, *row, cell) : ITEM_FAIL_WRONG_TYPE;
        if (fault != ITEM_SUCCESS) return refuse(player, request, fault);
        // Comes after check(), so a cell that doesn't fit is refused for its own reason. What
        // remains here is an item already worn, which can't change cells directly, not even within
        // a pair.
        if (from == body) return refuse(player, request, ITEM_FAIL_WRONG_POSITION);
        // Whatever was worn there goes to the cell the new item came from, in the bag or in the
        // warehouse, so no free cell is needed.
        swapInto(player, *item, body, cell);
        return dressed(world, player);
    }
    if (to != bag && to != store) return refuse(player, request, ITEM_FAIL_WRONG_TYPE);

    // Only a move within the bag names a cell of it.
    const int wanted = request.destLocation->btIndex;
    if (from == bag && to == bag) {
        // The cell number comes from the client, and swapInto() doesn't check it. An item put
        // outside the range would sit in a cell that freeCell() never looks at.
        if (wanted < 0 || wanted >= cells) return refuse(player, request, ITEM_FAIL_WRONGBAG);
        swapInto(player, *item, bag, wanted);
        return world.changed();
    }
    // For moves between places, and within the warehouse, the server picks the lowest free cell
    // and ignores the one in the request.
    const auto cell = freeCell(player, to);
    if (!cell) return refuse(player, request, to == bag ? ITEM_FAIL_BAG_FULL : ITEM_FAIL_FULL);
    place(player, *item, to, *cell);
    // Must follow place(), since abilitiesOf() and featureOf() go by the items whose place is
    // still the body.
    if (from == body) dressed(world, player);
    world.changed();
}

void splitItem(World& world, Player& player, const stCretSplitItem& request) {
    const auto item = findItem(player, request.i64Id);
    const auto cell = freeCell(player, bag);
    // The part must be smaller than the stack: of 10, 1 to 9 can be split off. So take() below
    // lowers the count and never removes the item. A request that doesn't fit gets no answer.
    if (!item || item->place != bag || !cell || request.nCount <= 0 || static_cast<u32>(request.nCount) >= item->count)
        return;
    const auto part = make<KeptItem>();
    part->id = world.newId();
    part->row = item->row;
    part->count = static_cast<u32>(request.nCount);
    part->place = bag;
    part->cell = *cell;
    take(world, player, *item, part->count);
    // Added directly, not through putIntoBag(), which could merge the part straight back into the
    // stack it came from.
    player.character->items.add(part);
    sendItem(player, *part);
    world.changed();
}

void sortBag(World& world, Player& player) {
    std::vector<Ref<KeptItem>> inBag;
    for (const Ref<KeptItem>& i : player.character->items)
        if (i->place == bag) inBag.push_back(i);
    // Stable, so several stacks of one row keep the order they have in the character's list. They
    // aren't merged.
    std::ranges::stable_sort(inBag, {}, &KeptItem::row);
    // The Refs point to the character's own items, so this renumbers them in place and closes
    // gaps: cells 5, 9 and 20 become 0, 1 and 2. The list itself keeps its order.
    for (int cell = 0; const Ref<KeptItem>& i : inBag) i->cell = cell++;
    sendItems(player);
    world.changed();
}

void dropItem(World& world, Player& player, const stCretForsakeItem& request) {
    const auto item = findItem(player, request.i64id);
    const auto answer = make<stCretForsakeItem>();
    answer->i64id = request.i64id;
    // Only what lies in the bag can be dropped; worn or stored items have to be moved there first.
    const bool canDrop = item && item->place == bag;
    answer->btErrorCode =
        static_cast<u8>(canDrop ? emItemErrorCode::ITEM_SUCCESS : emItemErrorCode::ITEM_FORSAKE_NOITEM);
    player.send(answer);
    if (!canDrop) return;
    // The local Ref keeps the item alive after it leaves the list, so that the same object, with
    // its id and count, can go into the drop.
    lose(player, *item);
    world.drop({item, player.map, player.cell, 0, player.name});
    world.changed();
}

void destroyItem(World& world, Player& player, const stCretDestoryItem& request) {
    // Taking the full count makes take() remove the item and tell the client. An unknown id gets
    // no answer.
    if (const auto item = findItem(player, request.i64id)) take(world, player, *item, item->count);
}

void pickUp(World& world, Player& player, const stMapItemEventPick& request) {
    using enum emPickType;
    const auto answer = make<stMapItemEventPick>();
    answer->i64Id = request.i64Id;
    answer->wX = request.wX;
    answer->wY = request.wY;
    // Each way out goes through this, so the client gets exactly one answer, with the id and the
    // coordinates it sent.
    const auto reply = [&](emPickType result) {
        answer->btErrorCode = static_cast<u8>(result);
        player.send(answer);
    };
    const Drop* drop = world.findDrop(request.i64Id);
    if (!drop || drop->map != player.map) return reply(PICK_NOITEM);
    if (!player.isNear(drop->cell, 1)) return reply(PICK_NOXY);
    // An owner of 0 leaves the drop to whoever comes; otherwise only the character with that id
    // may take it.
    if (drop->owner && drop->owner != player.character->id) return reply(PICK_NOOWNER);
    // Tried before the drop is removed, so with a full bag it stays on the ground. After
    // removeDrop() the pointer drop must not be used any more.
    if (!putIntoBag(world, player, drop->item)) return reply(PICK_NOBAG);
    reply(PICK_SUCCESS);
    world.removeDrop(request.i64Id);
    world.changed();
}

void showEquipment(World& world, Player& player, const stCretViewEquip& request) {
    const auto other = world.player(std::string(request.szName));
    if (!other) return player.tip("对方不在线");
    const auto answer = make<stCretViewEquipRet>();
    answer->btType = request.btType;
    answer->btViewType = request.btViewType;
    answer->szName = other->name;
    answer->dwLevel = static_cast<u32>(other->level);
    answer->btSex = static_cast<u8>(other->character->sex);
    answer->btJob = static_cast<u8>(other->character->job);
    for (const Ref<KeptItem>& i : other->character->items)
        if (i->place == body) answer->itemArr.add(recordOf(*i));
    player.send(answer);
}

// ---- What follows from level and clothes ----

constexpr u32 shieldBit = 0x10;

/// What newcomers of each calling wear, as sample/draw/actors.py numbers it.
static u32 usualLook(const Character& c) {
    // A woman of job 2 gets 31002, anybody else of that job 30002.
    return (c.sex == static_cast<int>(emSexType::Female) ? 31000u : 30000u) + static_cast<u32>(c.job);
}

Ref<stCretFeature> featureOf(const Player& player, const Tables& tables) {
    const Character& c = *player.character;
    const auto feature = make<stCretFeature>();
    feature->btCretType = static_cast<u8>(player.kind);
    feature->nLevel = c.level;
    feature->namecolorstate = 0xffffff;
    feature->n_bo_AllFeature = player.isShielded ? shieldBit : 0;
    if (player.team) {
        feature->dwGroupId = player.team->number;
        // The leader is recognised by being the same character object, not by name or number.
        feature->btGroupMaster = player.team->leader == player.character;
    }
    feature->siFeature = make<stSimpleFeature>();
    feature->siFeature->bytesex = static_cast<u8>(c.sex);
    feature->siFeature->bytejob = static_cast<u8>(c.job);
    const auto lookAt = [&](int cell) {
        const auto item = itemAt(player, body, cell);
        const auto row = item ? Tables::find(tables.items, item->row) : nullptr;
        // Stays 0 for an empty cell or an unknown row. For the dress, 0 is then replaced by the
        // usual look; for the weapon it is sent as it is.
        u32 look = 0;
        if (row) parseText(row->m_strLooksId, look);
        return look;
    };
    feature->siFeature->dress = lookAt(clothesPlace);
    if (!feature->siFeature->dress) feature->siFeature->dress = usualLook(c);
    feature->siFeature->weapon = lookAt(weaponPlace);
    return feature;
}

// Works everything out anew from the level and what is worn, so putting things on and off can't
// add up errors. At level 10 without equipment that makes 300 health, 150 magic, attack 14 to 28
// and defence 5 to 10. The lower defence is halved in whole numbers: 2 at level 5.
Ref<stAbility> abilitiesOf(const Player& player, const Tables& tables) {
    const int level = player.character->level;
    const auto a = make<stAbility>();
    a->nMaxHP = 100 + 20 * level;
    a->nMaxMP = 50 + 10 * level;
    a->nMinDC = a->nMinMC = a->nMinSC = 4 + level;
    a->nMaxDC = a->nMaxMC = a->nMaxSC = 8 + 2 * level;
    a->nMinAC = a->nMinMAC = level / 2;
    a->nMaxAC = a->nMaxMAC = level;
    for (const Ref<KeptItem>& i : player.character->items) {
        // Items in the bag or the warehouse get a null row here and so add nothing, just like worn
        // ones without a known row or effect.
        const auto row = i->place == body ? Tables::find(tables.items, i->row) : nullptr;
        const auto effect = row ? Tables::find(tables.effects, static_cast<u32>(row->m_nEffectId)) : nullptr;
        if (!effect) continue;
        a->nMaxHP += effect->m_nMaxHP;
        a->nMaxMP += effect->m_nMaxMP;
        a->nMinDC += effect->m_nPhysicsAttackMin;
        a->nMaxDC += effect->m_nPhysicsAttackMax;
        a->nMinMC += effect->m_nNatureMagicAttackMin;
        a->nMaxMC += effect->m_nNatureMagicAttackMax;
        a->nMinSC += effect->m_nSoulMagicAttackMin;
        a->nMaxSC += effect->m_nSoulMagicAttackMax;
        a->nMinAC += effect->m_nPhysicsDefenseMin;
        a->nMaxAC += effect->m_nPhysicsDefenseMax;
        a->nMinMAC += effect->m_nMagicDefenseMin;
        a->nMaxMAC += effect->m_nMagicDefenseMax;
    }
    return a;
}

static Ref<stCretChangeFeature> looksOf(const Player& player, const Tables& tables) {
    const auto looks = make<stCretChangeFeature>();
    looks->dwTmpId = player.number;
    looks->crettype = static_cast<u8>(player.kind);
    looks->feature = featureOf(player, tables);
    return looks;
}
void sendLooks(const Player& player, const Tables& tables) { player.send(looksOf(player, tables)); }
// Tells the player and the others on its map, while sendLooks() tells the player alone. Both get
// the same record, built once.
void showLooks(const World& world, const Player& player) {
    const auto looks = looksOf(player, world.tables);
    player.send(looks);
    world.tell(player.map, looks, &player);
}
void sendAbilities(Player& player, const Tables& tables) {
    const auto message = make<stRefreshAbility>();
    message->objid = player.number;
    message->ability = message->FightAbility = abilitiesOf(player, tables);
    // The maxima are stored on the player because healing and sendHealth() read them there. Then
    // hp and mp are cut to fit: with 320 health, losing 40 of a maximum of 340 leaves 300, and
    // putting the item back on doesn't return the 20. Other players hear nothing of it until
    // sendHealth() runs.
    player.maxHp = message->ability->nMaxHP;
    player.maxMp = message->ability->nMaxMP;
    player.hp = std::min(player.hp, player.maxHp);
    player.mp = std::min(player.mp, player.maxMp);
    player.send(message);
}
// Reports the values as they are stored and works out nothing, so callers must change hp, mp or
// the maxima before they call it.
void sendHealth(const World& world, const Player& player) {
    const auto tell = [&](const auto& record) {  // the player itself hears of it also while it loads a map
        player.send(record);
        world.tell(player.map, record, &player);
    };
    const auto health = make<stCreatureChangeHealth>();
    health->dwtmpid = player.number;
    health->nNowHP = player.hp;
    health->nMaxHp = player.maxHp;
    health->nNowMP = player.mp;
    health->nMaxMp = player.maxMp;
    tell(health);
    const auto mana = make<stCretSpellChange>();  // clients take magic from this message alone
    mana->dwTempId = player.number;
    mana->nMp = player.mp;
    mana->nMaxMp = player.maxMp;
    tell(mana);
}

}  // namespace standin
