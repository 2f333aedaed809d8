/*
 * Ties a client's link to its player: it logs characters in, hands their messages to whoever
 * answers them and takes players out of the world again. hear() receives each message; without a
 * player on that link only a login is accepted, which logIn() checks against a token given out
 * before. Other messages go to the fights, to the scripts or through the table of answers, and
 * then the world is saved. step() has to be called steadily, as it drives the fights and the
 * regular messages. A closed link, a second login and a change of server all end in leave().
 */
#include "game.hpp"
#include "actions.hpp"
#include "bag.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/code_page.hpp"
#include "quests.hpp"
#include "teams.hpp"

namespace standin {

using namespace msg;

namespace {

using Answer = std::function<void(World&, Player&, const Bytes&)>;
// Makes a table entry from a handler: its message type gives the id and tells how to read the
// bytes. The type is deduced from a plain function; for a lambda or an overloaded name such as
// choose() it has to be written out.
template<class T> std::pair<const u16, Answer> on(void (*act)(World&, Player&, const T&)) {
    return {T::__value, [act](World& w, Player& p, const Bytes& message) { act(w, p, *read<T>(message)); }};
}

// Replaces the settings as a whole with a fresh list. The bytes aren't interpreted; logIn() sends
// them back unchanged.
void keepSettings(World& world, Player& player, const stCretClientSet& request) {
    player.character->settings = List<u8>();
    for (const char byte : request.Data) player.character->settings.add(static_cast<u8>(byte));
    world.changed();
}
void beReady(World& world, Player& player, const stClientIsReady&) {
    if (player.isReady) return;
    world.showNeighbours(player);
    if (player.hasRisen) reachLevel(world, player, player.level);
    sendMarks(world, player);
    listMembers(world, player, {});
    // Emptied as it is read, so the conversation opens once and not again at a later call.
    if (const auto cell = std::exchange(player.speaksAt, std::nullopt)) speakAt(world, player, *cell);
}

// Answers get only the world and the player, so messages that need the fights are handled in
// hear() instead. If an id were listed twice, the map would keep the first entry.
const std::map<u16, Answer> answers = {
    on(beReady),
    {stClientPingCmd::__value, [](World&, Player& p, const Bytes& ping) { p.send(read<stClientPingCmd>(ping)); }},
    on(walk),
    on(say),
    on(useItem),
    on(moveItem),
    on(splitItem),
    on<stResortBag>([](World& w, Player& p, const auto&) { sortBag(w, p); }),
    on(dropItem),
    on(destroyItem),
    on(pickUp),
    on(showEquipment),
    on(askToTrade),
    on(answerTrade),
    on(offer),
    on(withdraw),
    on(lock),
    on(commit),
    on(cancelTrade),
    on(createTeam),
    on(leaveTeam),
    on(kickOut),
    on(dissolve),
    on(invite),
    on(answerInvitation),
    on(askToJoin),
    on(answerToJoin),
    on(offerLead),
    on(takeLead),
    on(listMembers),
    on<stRelationAdd>([](World&, Player& p, const auto&) { p.tip("本服务器没有好友、仇人和黑名单功能"); }),
    on<stGlobalGuildInviteInter>([](World&, Player& p, const auto&) { p.tip("本服务器没有行会功能"); }),
    on(keepSettings),
    on(visit),
    on<stQuestSubmit>(choose),
    on(listAvailable),
    on(listFinished),
};

void sendBaseInfo(const Player& player) {
    const Character& c = *player.character;
    const auto base = make<stPlayerBaseInfo>();
    base->dwLevel = static_cast<u32>(c.level);
    base->i64NowExp = c.experience;
    // Level 7 needs 700.
    base->i64MaxExp = 100 * c.level;
    base->nNowHp = player.hp;
    base->nNowMp = player.mp;
    base->dwGold = c.money;
    player.send(base);
}

}  // namespace

GameDesk::GameDesk(const std::string& content, const Ref<Store>& store, Tokens& tokens)
    : world(content, store), store_(store), tokens_(tokens) {}

void GameDesk::serve(const std::shared_ptr<Link>& link) {
    link->begin([this](const std::shared_ptr<Link>& l, const Bytes& message) { hear(l, message); },
                [this](const std::shared_ptr<Link>& l) {
                    // There may be no player: the link can close before a login, or after sendOn()
                    // or a newer login has already taken him out.
                    if (const auto player = world.player(*l)) leave(player);
                });
}
void GameDesk::leave(const PlayerRef& player) {
    world.remove(player);
    world.save();
}

void GameDesk::step() {
    fights.step();
    world.removeOldDrops();
    world.save();
    // What follows runs every two seconds, while fights, old drops and saving are seen to in every
    // call.
    if (theClock().realTime() < nextSign_) return;
    nextSign_ = theClock().realTime() + 2;
    for (const PlayerRef& p : world.players()) p->send(make<stCheckSignalCmd>());
    tellTeams(world);
    world.changed();  // saves where players have walked to: the program may be killed
}

void GameDesk::hear(const std::shared_ptr<Link>& link, const Bytes& message) {
    const u16 id = idOf(message);
    if (id == stUserReLoginGameSvr::__value) return logIn(link, *read<stUserReLoginGameSvr>(message));
    const auto player = world.player(*link);
    // Nothing but a login is heard from a link without a player; anything else ends the
    // connection.
    if (!player) return link->hangUp();
    if (id == stCretAttack::__value) fights.attack(*player, *read<stCretAttack>(message));
    if (id == stSetShortCuts::__value) fights.keepShortcut(*player, *read<stSetShortCuts>(message));
    if (id == stDelShortCuts::__value) fights.removeShortcut(*player, *read<stDelShortCuts>(message));
    if (id == stQuestClientData::__value) hearScript(*player, fromCodePage(read<stQuestClientData>(message)->data));
    // `player` is held by this function, so he stays valid until the end even if a handler takes
    // him out of the world.
    if (const auto answer = answers.find(id); answer != answers.end()) answer->second(world, *player, message);
    world.save();
}

void GameDesk::hearScript(Player& player, const std::string& text) {
    constexpr std::string_view order = "changesvr@";
    int kind;
    // "changesvr@3" sends the client back to this same server's port with kind 3. If no number
    // follows, the text goes on to the handlers below.
    if (text.starts_with(order) && parseText(text.substr(order.size()), kind)) return sendOn(player, port, kind);
    // The first that knows the text ends the search, so the order matters where two could claim
    // it. The fights come last.
    const bool isKnown = teleport(world, player, text) || choose(world, player, text) || buy(world, player, text) ||
                         fights.hearScript(player, text);
    if (!isKnown) logInfo(player.name + " to the server's scripts: " + text);
}

// The token goes out before the order, as the client needs it for its next login, and both before
// the link is closed.
void GameDesk::sendOn(const Player& player, std::uint16_t to, int kind) {
    player.send(tokens_.give(player.character->id));
    const auto order = make<stChangeGameSvrCmd>();
    order->szGateIp = "127.0.0.1";
    order->port = to;
    order->changesvr_type = static_cast<u8>(kind);
    order->mapid = player.map;
    order->szName = player.name;
    player.send(order);
    player.link->hangUp();
    leave(world.player(*player.character));
}

void GameDesk::logIn(const std::shared_ptr<Link>& link, const stUserReLoginGameSvr& request) {
    Bytes token;
    for (const u8 byte : request.logintoken) token += static_cast<char>(byte);
    const auto character = store_->character(tokens_.take(request.tokencheck, token));
    const auto answer = make<stUserReLoginRet>();
    // The token alone isn't enough: the id in the request must also be that of the character the
    // token was given for.
    if (!character || character->id != request.dwUserOnlyId) {
        answer->encodetype = static_cast<int>(emLoginErrorCode::_LOGIN_RET_TOKEN_ERROR_);
        link->send(answer);
        return link->hangUp();
    }
    // The older session has to be out before world.add() below, or the same character would be in
    // the world twice.
    if (const auto older = world.player(*character)) {
        const auto kick = make<stForceLoginKick>();
        kick->szTip = "您的账号在别处登录";
        older->send(kick);
        older->link->hangUp();
        leave(older);
    }
    // The answer precedes everything else, so the client knows it is logged in before its items,
    // skills and quests arrive.
    link->send(answer);

    const PlayerRef player = world.add(link, character);
    comeBack(world, *player);
    world.enterMap(*player, character->map, {character->x, character->y});
    fights.greet(*player);
    sendItems(*player);
    const auto settings = make<stCretClientSet>();
    // Without stored settings the character counts as new to the client.
    settings->bNewHuman = character->settings.empty();
    for (const u8 byte : character->settings) settings->Data += static_cast<char>(byte);
    player->send(settings);
    sendQuests(world, *player);
    sendBaseInfo(*player);
}

}  // namespace standin
