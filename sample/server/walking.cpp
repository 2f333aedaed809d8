// Steps, gates, teleports and words.
#include "actions.hpp"
#include "client/foundation/common_func.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/code_page.hpp"
#include "engine/core/text.hpp"
#include "quests.hpp"

namespace standin {

using namespace msg;

namespace {

constexpr double stepTime = 0.15;  // running players need more than that
constexpr double patience = 0.6;   // steps may arrive that much in a bunch

// Built from where the server has the player, so the same record serves to confirm a step and to
// refuse one.
Ref<stCretMoveRet> stepOf(const Player& player) {
    const auto step = make<stCretMoveRet>();
    step->location = make<stCretLocation>();
    step->location->mapid = player.map;
    step->location->ncurx = static_cast<i16>(player.cell.xIndex);
    step->location->ncury = static_cast<i16>(player.cell.yIndex);
    step->dwTmpId = player.number;
    step->dir = player.dir;
    return step;
}

// nextStep runs ahead of the clock by 0.15 for each step accepted. At time 10 with nextStep at
// 10.45 a step passes and makes it 10.60; with nextStep at 10.75 steps are refused until 10.15.
// The std::max keeps a long rest from being saved up for a burst.
bool isInTime(Player& player) {
    const double now = theClock().realTime();
    if (player.nextStep > now + patience) return false;
    player.nextStep = std::max(player.nextStep, now) + stepTime;
    return true;
}

/// A gate takes whoever comes into its circle, from whichever side: its own cell and those around it.
Ref<MapTrans> gateAt(const World& world, u32 map, GridIndex cell) {
    // The map has to be in the tables, since row is used unchecked. enterMap sees to that by
    // replacing an unknown map.
    const auto row = Tables::find(world.tables.maps, map);
    for (const Ref<MapTrans>& gate : row->MapTranses())
        if (const GridIndex way = gate->ToGrid() - cell; std::max(std::abs(way.xIndex), std::abs(way.yIndex)) <= 1)
            return gate;
    return nullptr;
}

/// Comes out beside the gate that leads back.
void passGate(World& world, Player& player, const MapTrans& gate) {
    const auto targets = const_cast<MapTrans&>(gate).MMapIDList();
    if (targets.empty()) return;
    // Only the first target of a gate counts.
    const u32 to = targets[0];
    const auto row = Tables::find(world.tables.maps, to);
    if (!row) return;
    for (const Ref<MapTrans>& back : row->MapTranses()) {
        // player.map is still the map being left, as enterMap changes it later; so this finds the
        // gate that leads back there.
        if (!back->MapChecker(player.map)) continue;
        // Two cells away, because gateAt reaches one cell: nearer, the next step could send the
        // player straight back. For a gate at (30, 40) the cells tried are (28, 40), (32, 40),
        // (30, 42) and (30, 38). Cells within reach of another gate are left out too.
        for (const GridIndex beside : {GridIndex(-2, 0), GridIndex(2, 0), GridIndex(0, 2), GridIndex(0, -2)})
            if (const GridIndex cell = back->ToGrid() + beside; world.isFree(to, cell) && !gateAt(world, to, cell))
                return world.enterMap(player, to, cell);
    }
    // Without a usable cell beside a gate back, enterMap looks for the walkable cell nearest to
    // the corner.
    world.enterMap(player, to, {0, 0});
}

}  // namespace

void walk(World& world, Player& player, const stCretMove& request) {
    const GridIndex to(request.ncurx, request.ncury);
    // isInTime stands last because it moves nextStep: a step refused for another reason must not
    // use up time.
    const bool isAllowed = player.isReady && player.isAlive() && player.isNear(to, 1) && world.isFree(player.map, to) &&
                           request.ncura == request.checkValue() && isInTime(player);
    if (!isAllowed) {
        const auto refusal = stepOf(player);
        refusal->moveerrorcode = 1;
        return player.send(refusal);
    }
    player.dir = request.dir;
    player.stand(to);
    const auto step = stepOf(player);
    step->btmovesetp = request.btsetp;
    step->btMoveType = request.btMoveType;
    world.tell(player.map, step);
    // Comes after the step is told, since passing the gate changes the player's map and number and
    // those left behind should still see the step.
    if (const auto gate = gateAt(world, player.map, to)) passGate(world, player, *gate);
}

/// "xfxmove@check,map~x~y~findnpc`quest", perhaps with ",1" behind it.
bool teleport(World& world, Player& player, const std::string& command) {
    // True means that the command was a teleport, even if it was malformed or refused.
    constexpr std::string_view begin = "xfxmove@";
    if (!command.starts_with(begin)) return false;
    const std::size_t comma = command.find(',');
    int check = 0;
    if (comma == command.npos || !parseText(command.substr(begin.size(), comma - begin.size()), check)) return true;
    std::string way = command.substr(comma + 1);
    // Cuts off a second comma and what follows, which is not part of what wayKey reckons with.
    // Without one, the position becomes the text's length and nothing is erased.
    way.erase(std::min(way.find(','), way.size()));
    const auto parts = split(way, '~');
    u32 map = 0;
    GridIndex cell;
    if (parts.size() < 3 || CommonFunc::wayKey(way, player.level, player.character->id) != check ||
        !parseText(parts[0], map) || !parseText(parts[1], cell.xIndex) || !parseText(parts[2], cell.yIndex) ||
        !player.isAlive())
        return true;
    // Has to be noted before the teleport, which changes player.map.
    const bool isHere = map == player.map;
    world.teleport(player, map, cell);
    if (parts.size() > 3 && parts[3].starts_with("findnpc")) {  // whose menu the player wants
        if (isHere) speakAt(world, player, cell);
        else player.speaksAt = cell;
    }
    return true;
}

constexpr int earshot = 20;                // cells
constexpr std::size_t longestWords = 512;  // bytes: a typed line, with room for an item's link

void say(World& world, Player& player, const stCretChat& request) {
    using enum emChatType;
    const bool isOrder = obey(world, player, fromCodePage(request.szZeroChatMsg));  // which he says to himself
    const auto channel = isOrder ? CHAT_TYPE_PRIVATE : static_cast<emChatType>(request.btChatType);
    // The channel comes from the client as a bare number, so whatever is not listed is turned
    // away. The clan channel is listed only to get its own answer further down.
    constexpr emChatType open[] = {CHAT_TYPE_PRIVATE, CHAT_TYPE_GROUP, CHAT_TYPE_CLAN, CHAT_TYPE_WORLD,
                                   CHAT_TYPE_SIMPLE};
    if (std::ranges::find(open, channel) == std::end(open)) return player.tip("不能在这个频道发言");
    if (request.szZeroChatMsg.size() > longestWords) return player.tip("你说的话太长了");
    const auto words = make<stCretChat>();
    words->btChatType = static_cast<u8>(channel);
    words->szName = player.name;
    words->i64SrcOnlyId = player.character->id;
    words->szTargetName = isOrder ? player.name : std::string(request.szTargetName);
    words->dwSendTime = static_cast<u32>(theClock().wallTime());
    words->szZeroChatMsg = request.szZeroChatMsg;
    if (channel == CHAT_TYPE_CLAN) return player.tip("你还没有行会");
    if (channel == CHAT_TYPE_GROUP && !player.team) return player.tip("你还没有队伍");
    if (channel == CHAT_TYPE_PRIVATE) {
        const auto other = world.player(std::string(words->szTargetName));
        if (!other) return player.tip("对方不在线");
        words->i64DestOnlyId = other->character->id;
        other->send(words);
        // Who writes to himself has already got the words as the receiver.
        if (other.get() != &player) player.send(words);
        return;
    }
    // A group message can compare teams directly, as a player without a team was turned away
    // above; otherwise all without a team would match each other.
    for (const PlayerRef& p : world.players())
        if (channel == CHAT_TYPE_GROUP    ? p->team == player.team
            : channel == CHAT_TYPE_SIMPLE ? p->isNear(player, earshot)
                                          : true)
            p->send(words);
}

}  // namespace standin
