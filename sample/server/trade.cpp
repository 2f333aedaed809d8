/*
 * Lets two players swap goods and money in steps: question, answer, offers, locks, consents and
 * then the exchange. Both players point to one shared Trade, in which side 0 is the one who asked
 * and side 1 the one who was asked. Nothing leaves a bag while they bargain: a side notes only
 * item ids, counts and a sum of money, so what it promises is looked up again just before the
 * goods move. The trade ends by clearing both pointers, whether it was refused, cancelled, broken
 * or carried out. The purchase command from a fixed price list also lives here.
 */
#include "actions.hpp"
#include "bag.hpp"
#include "engine/core/text.hpp"

namespace standin {

using namespace msg;

namespace {

constexpr int reach = 12;           // cells between two who trade
constexpr std::size_t places = 10;  // on each side, for all to see

// A side whose number no longer finds a player is passed over.
void tellBoth(const World& world, const Trade& trade, const Ref<Record>& record) {
    for (const Trade::Side& side : trade.sides)
        if (const auto player = world.player(side.player)) player->send(record);
}
// Clears the pointer only where it still leads to this trade. Callers pass a pointer of their own,
// not player->trade itself, as the loop would otherwise lose the trade by clearing it.
void end(const World& world, const std::shared_ptr<Trade>& trade) {
    for (const Trade::Side& side : trade->sides)
        if (const auto player = world.player(side.player); player && player->trade == trade) player->trade = nullptr;
}
/// Any change takes back what both have confirmed.
void change(Trade& trade) {
    // The locks stay as they are; only consents fall.
    for (Trade::Side& side : trade.sides) side.agrees = false;
}

/// Takes from one all that was offered; the caller gives it to the other.
std::vector<Ref<KeptItem>> collect(World& world, Player& from, const Trade::Side& side) {
    // Needs hasAll to have passed just before, since the stacks found are used without a check.
    std::vector<Ref<KeptItem>> taken;
    for (const auto& [id, count] : side.items) {
        const auto own = findItem(from, id);
        const auto item = make<KeptItem>();
        // A whole stack keeps its id. A part needs a new one, because the rest stays with the
        // giver under the old id: 3 out of 10 go as a new item of 3.
        item->id = count == own->count ? id : world.newId();
        item->row = own->row;
        item->count = count;
        taken.push_back(item);
        take(world, from, *own, count);
    }
    return taken;
}
Ref<KeptItem> findCarried(const Player& player, i64 id) {
    const auto item = findItem(player, id);
    return item && item->place == static_cast<int>(emPackageType::ITEMCELLTYPE_PACKAGE) ? item : nullptr;
}
// Goods and money are not set aside when offered, so a player may have used them up since. An item
// that has left the package counts as missing too.
bool hasAll(const Player& player, const Trade::Side& side) {
    for (const auto& [id, count] : side.items) {
        const auto own = findCarried(player, id);
        if (!own || own->count < count) return false;
    }
    return player.character->money >= side.money;
}
/// Only whole stacks that go leave a cell free.
bool fits(const Player& player, const Trade::Side& gives, const Trade::Side& gets) {
    // hasAll has to come first here as well: a missing item would be a null pointer.
    const auto freed = std::ranges::count_if(
        gives.items, [&](const auto& item) { return findItem(player, item.first)->count == item.second; });
    // Each incoming item is reckoned as a cell of its own. With 2 free cells, one whole stack
    // given and part of another, 2 + 1 = 3 items fit and a fourth does not.
    return freeCells(player) + freed >= std::ssize(gets.items);
}

// Both numbers still find their players because leaveMap breaks a trade before a player gets a new
// number or is removed. All checks come before the first item moves, so a failed exchange leaves
// both bags untouched.
void exchange(World& world, const std::shared_ptr<Trade>& trade) {
    const PlayerRef a = world.player(trade->sides[0].player), b = world.player(trade->sides[1].player);
    const auto &givesA = trade->sides[0], &givesB = trade->sides[1];
    if (!a->isNear(*b, reach) || !hasAll(*a, givesA) || !hasAll(*b, givesB)) return breakTrade(world, *a);
    // If a has room, the second test must have failed and b is named in the tip; if neither has
    // room, a is named.
    if (const bool fitsA = fits(*a, givesA, givesB); !fitsA || !fits(*b, givesB, givesA)) {
        breakTrade(world, *a);
        for (const PlayerRef& player : {a, b}) player->tip((fitsA ? b : a)->name + "的行囊放不下");
        return;
    }
    // The caller's own pointer keeps the Trade alive, so givesA and givesB stay valid after this.
    end(world, trade);

    // Both sides are emptied before either is filled, as fits has counted the cells that become
    // free.
    const auto fromA = collect(world, *a, givesA), fromB = collect(world, *b, givesB);
    for (const auto& item : fromA) putIntoBag(world, *b, item);
    for (const auto& item : fromB) putIntoBag(world, *a, item);
    // Only the difference is moved. If a gives 100 and b gives 30, toA is -70: a pays 70 and b
    // receives 70.
    const int toA = static_cast<int>(givesB.money) - static_cast<int>(givesA.money);
    if (toA) changeMoney(*a, toA), changeMoney(*b, -toA);
    world.changed();
    for (const PlayerRef& player : {a, b}) {
        const auto done = make<stFinishTrade>();
        done->dwGold = player->character->money;
        player->send(done);
    }
}

}  // namespace

void askToTrade(World& world, Player& player, const stStartTrade& request) {
    const auto other = world.player(request.dwTargetID);
    if (!other || other.get() == &player || !player.isNear(*other, reach)) return player.tip("离得太远，不能交易");
    if (player.trade || other->trade) return player.tip(player.trade ? "你已经在交易了" : "对方正在交易");
    // Both are bound from the question on, so neither can be asked by a third player while the
    // answer is open.
    player.trade = other->trade = std::make_shared<Trade>();
    player.trade->sides[0].player = player.number;
    player.trade->sides[1].player = other->number;
    const auto question = make<stStartTrade>();
    question->dwMeID = player.number;
    question->dwTargetID = other->number;
    other->send(question);
}

void answerTrade(World& world, Player& player, const stAnswerTrade& request) {
    const auto trade = player.trade;
    // Only the one who was asked can answer, and only once.
    if (!trade || trade->hasBegun || trade->sides[1].player != player.number) return;
    const auto asker = world.player(trade->sides[0].player);
    if (!request.boAgree) {
        asker->send(make<stAnswerTrade>());
        return end(world, trade);
    }
    trade->hasBegun = true;
    const auto begin = make<stBeginTrade>();
    begin->dwAskerID = asker->number;
    begin->dwAskerLevel = static_cast<u32>(asker->level);
    begin->dwAnswerID = player.number;
    begin->dwAnswerLevel = static_cast<u32>(player.level);
    tellBoth(world, *trade, begin);
}

void offer(World& world, Player& player, const stAddTradeItem& request) {
    // In dwGold this value says that the request is about an item; any other value is a sum of
    // money.
    constexpr u32 isItem = 0xffffffff;
    if (!player.trade || !player.trade->hasBegun || player.trade->of(player).isLocked) return;
    Trade::Side& side = player.trade->of(player);
    const auto shown = make<stAddTradeItem>();
    shown->dwAddPlayerId = player.number;
    shown->dwGold = request.dwGold;
    shown->Item = make<stItem>();
    if (request.dwGold == isItem) {
        const auto item = findCarried(player, request.Item ? request.Item->i64ItemID : 0);
        const u32 count = std::max(request.nNum, 1u);
        if (!item || item->count < count) return;
        // With all places taken, the count of a stack already on offer can still be changed.
        if (side.items.size() == places && !side.items.contains(item->id)) return;
        side.items[item->id] = count;
        shown->Item = recordOf(*item);  // the server's own copy
        shown->nNum = count;
    } else {
        if (request.dwGold > player.character->money) return;
        // A new sum replaces the earlier one: 50 and then 80 makes 80, not 130. Offering 0 takes
        // the money back.
        side.money = request.dwGold;
    }
    change(*player.trade);
    tellBoth(world, *player.trade, shown);
}

void withdraw(World& world, Player& player, const stRemoveTradeItem& request) {
    if (!player.trade || player.trade->of(player).isLocked || !player.trade->of(player).items.erase(request.i64ItemID))
        return;
    change(*player.trade);
    const auto gone = make<stRemoveTradeItem>();
    gone->dwAddPlayerId = player.number;
    gone->i64ItemID = request.i64ItemID;
    tellBoth(world, *player.trade, gone);
}

/// To unlock one side unlocks both. The other player has to lock again what is offered then, so that a consent to the
/// earlier offer comes to nothing, however late it arrives.
void lock(World& world, Player& player, const stLockTrade& request) {
    const auto trade = player.trade;
    if (!trade || !trade->hasBegun) return;
    change(*trade);
    for (Trade::Side& side : trade->sides) {
        // Locking touches the player's own side only; unlocking also goes through the other side
        // if that is locked, with one message for each.
        if (side.player != player.number && (request.bLock || !side.isLocked)) continue;
        side.isLocked = request.bLock;
        const auto locked = make<stLockTrade>();
        locked->dwTmpID = side.player;
        locked->bLock = request.bLock;
        tellBoth(world, *trade, locked);
    }
}

void commit(World& world, Player& player, const stCommitTrade&) {
    const auto trade = player.trade;
    // Consent counts only while both sides are locked, so the offers can't change beneath it. The
    // second consent sets off the exchange.
    if (!trade || !trade->sides[0].isLocked || !trade->sides[1].isLocked) return;
    trade->of(player).agrees = true;
    const auto agreed = make<stCommitTrade>();
    agreed->dwTmpId = player.number;
    agreed->szName = player.name;
    tellBoth(world, *trade, agreed);
    if (trade->other(player).agrees) exchange(world, trade);
}

void cancelTrade(World& world, Player& player, const stCancelTrade&) {
    const auto trade = player.trade;
    if (!trade) return;
    const auto cancelled = make<stCancelTrade>();
    cancelled->szName = player.name;
    if (const auto other = world.player(trade->other(player).player)) other->send(cancelled);
    end(world, trade);
}

// Returns whether the command was meant for this function, not whether anything was bought; an
// item without a price also gives true.
bool buy(World& world, Player& player, const std::string& command) {
    constexpr std::string_view begin = "buy@";
    u32 item = 0;
    if (!command.starts_with(begin)) return false;
    parseText(command.substr(begin.size()), item);
    const auto price = world.prices.find(item);
    if (price == world.prices.end()) return true;
    if (player.character->money < price->second) {
        player.tip("铜钱不够");
    } else if (give(world, player, item, 1)) {
        changeMoney(player, -static_cast<int>(price->second));
        world.changed();
    } else {
        player.tip("包裹已满,请及时清理");
    }
    return true;
}

void breakTrade(World& world, Player& player) {
    const auto trade = player.trade;
    if (!trade) return;
    const auto broken = make<stBreakTrade>();
    broken->szName = player.name;
    tellBoth(world, *trade, broken);
    end(world, trade);
}

}  // namespace standin
