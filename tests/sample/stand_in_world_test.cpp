// Several players in the stand-in server's world, each with a connection of its own.
#include <gmock/gmock.h>
#include <deque>
#include <filesystem>
#include <thread>
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/json.hpp"
#include "sample/server/actions.hpp"
#include "sample/server/bag.hpp"
#include "sample/server/quests.hpp"
#include "sample/server/stand_in.hpp"
#include "sample/server/teams.hpp"
#include "tests/support/project.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

using namespace msg;
using standin::Link;

// Runs the server and several bare protocol clients from one loop, and compares what one player
// does with what others are told and with the server's own state. A Guest queues the messages of
// its link; pump lets both ends work, next takes the wanted kind from the queue, and settle gives
// time where no message is awaited. enter skips the login: the server admits a new character, and
// the guest sends token and ready message itself. Tests also change the world directly, and some
// set the global clock by hand, which TearDown resets.
class StandInWorldTest : public testing::Test {
protected:
    /// A client that only speaks the protocol.
    struct Guest {
        void send(const Ref<Record>& record) const { link->send(record); }
        std::string name;
        std::shared_ptr<Link> link;
        std::deque<Bytes> messages;
        u32 number = 0;
        bool isGone = false;
    };

    void SetUp() override {
        server =
            std::make_unique<standin::StandIn>(standin::Setup{.ports = {},
                                                              .content = folder.path(),
                                                              .world = (projectFolder() / "sample/content").string(),
                                                              .saved = folder / "saved.json",
                                                              .secrets = {7, "key"},
                                                              .passwords = {}});
    }
    // The clock is shared by the whole process, so a time set by hand would otherwise carry over
    // into the next test.
    void TearDown() override { theClock() = Clock(); }
    void pump() {
        server->step();
        io.poll();
        // Once poll runs out of work the io_context counts as stopped, and later polls would run
        // nothing without a restart.
        io.restart();
    }
    // Sixty rounds with short sleeps, 12 ms at the least, so that a request can reach the server
    // and its effects come back. Needed where a test looks at state or at an empty queue and so
    // has no message to wait for.
    void settle() {
        for (int i = 0; i < 60; ++i) pump(), std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    /// The next message of that kind; others before it are dropped. None when it doesn't come.
    template<class T> Ref<T> next(Guest& guest) {
        // Empties the queue before it pumps again. With nothing found it ends after 500 rounds, at
        // least a tenth of a second; what came after the wanted message stays queued for the
        // following call.
        for (int i = 0; i < 500; ++i) {
            for (; !guest.messages.empty();) {
                const Bytes message = guest.messages.front();
                guest.messages.pop_front();
                if (standin::idOf(message) == T::__value) return standin::read<T>(message);
            }
            pump();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return nullptr;
    }
    void connect(Guest& guest, std::uint16_t port) {
        asio::ip::tcp::socket socket(io);
        socket.connect({asio::ip::address_v4::loopback(), port});
        guest.link = std::make_shared<Link>(std::move(socket));
        // Both callbacks keep a reference to guest, so it has to stay at one address while the
        // link lives; enter therefore holds it in a unique_ptr.
        guest.link->begin([&guest](const auto&, const Bytes& m) { guest.messages.push_back(m); },
                          [&guest](const auto&) { guest.isGone = true; });
    }
    /// A new character that stands in the village.
    std::unique_ptr<Guest> enter(const std::string& name) {
        auto guest = std::make_unique<Guest>();
        guest->name = name;
        const auto character = make<standin::Character>();
        character->name = name;
        character->sex = character->job = 1;
        character->level = 5;
        const auto token = server->admit(character);
        connect(*guest, server->ports().game);
        const auto login = make<stUserReLoginGameSvr>();
        login->tokencheck = token->tokencheck;
        login->logintoken = token->logintoken;
        login->dwUserOnlyId = character->id;
        guest->send(login);
        const auto map = next<stMainPlayerChangeMap>(*guest);
        guest->number = map->dwTmpId;
        // The server holds some news back until the client reports itself ready, as the first test
        // shows, so a guest counts as entered only after this.
        guest->send(make<stClientIsReady>());
        settle();
        return guest;
    }
    // Looks the player up by name at each call and dereferences the result, so the guest must
    // still be in the world. What is needed after a hang-up has to be fetched before it.
    standin::Player& player(const Guest& guest) { return *server->world().player(guest.name); }
    static Ref<stCretMove> step(GridIndex to, u8 dir) {
        const auto request = make<stCretMove>();
        request->ncurx = static_cast<i16>(to.xIndex);
        request->ncury = static_cast<i16>(to.yIndex);
        request->dir = dir;
        // Comes last, because checkValue is taken from the request as it stands and might not
        // match fields set later.
        request->ncura = request->checkValue();
        return request;
    }

    TemporaryFolder folder;
    asio::io_context io;
    std::unique_ptr<standin::StandIn> server;
};

TEST_F(StandInWorldTest, PlayersSeeEachOtherWalkAndGoThroughGates) {
    const auto li = enter("li"), bai = enter("bai");
    EXPECT_EQ(next<stMapCreateCret>(*li)->btDir, 4);  // an NPC
    const GridIndex start = player(*li).cell;

    // Directions go with steps here: 4 with y + 1, below 2 with x + 1 and, at the end of the test,
    // 0 with y - 1. So y grows downwards.
    li->send(step(start + GridIndex(0, 1), 4));
    EXPECT_EQ(next<stCretMoveRet>(*li)->moveerrorcode, 0);
    const auto seen = next<stCretMoveRet>(*bai);
    EXPECT_EQ(seen->dwTmpId, li->number);
    EXPECT_EQ(seen->location->ncury, start.yIndex + 1);

    // Too far, outside the map, with a wrong check value: only the mover hears of it, and where it really is.
    const auto forged = step(start, 2);
    forged->ncura += 1;
    // li stands at start + (0, 1) by now, so the first request asks for a jump of five columns.
    // The answers still carry the y of start plus 1: a refused step leaves the cell unchanged.
    for (const auto& wrong : {step(start + GridIndex(5, 0), 2), step({-1, -1}, 0), forged}) {
        li->send(wrong);
        const auto answer = next<stCretMoveRet>(*li);
        EXPECT_NE(answer->moveerrorcode, 0);
        EXPECT_EQ(answer->location->ncury, start.yIndex + 1);
    }
    settle();
    EXPECT_EQ(bai->messages.size(), 0u);

    auto& walker = player(*li);
    const auto gate = server->world().tables.maps.at(1001)->MapTranses()[0]->ToGrid();
    walker.cell = gate + GridIndex(-1, 0);
    li->send(step(gate, 2));
    EXPECT_EQ(next<stMainPlayerChangeMap>(*li)->loc->mapid, 1002u);
    EXPECT_EQ(next<stMapRemoveCret>(*bai)->dwTmpId, li->number);
    standin::reachLevel(server->world(), walker, 6);  // who still loads the map hears of it later
    li->send(make<stClientIsReady>());
    EXPECT_EQ(next<stCretLevelUp>(*li)->level, 6u);
    // With no hp left, a gain in level must not bring the player back to life.
    walker.hp = 0;
    standin::reachLevel(server->world(), walker, 7);  // through what still burns
    EXPECT_FALSE(walker.isAlive());

    // The step ends one row below the gate's own cell and still changes the map, so the gate
    // covers more than that one cell.
    player(*bai).cell = gate + GridIndex(-1, 2);  // from below, and not in its middle
    bai->send(step(gate + GridIndex(-1, 1), 0));
    EXPECT_TRUE(next<stMainPlayerChangeMap>(*bai));
}

TEST_F(StandInWorldTest, WhoeverLeavesIsGoneAndComesBackToTheSamePlace) {
    const auto li = enter("li"), bai = enter("bai");
    auto& world = server->world();
    const auto character = player(*li).character;
    const GridIndex goal = player(*li).cell + GridIndex(3, 2);
    ASSERT_TRUE(world.isFree(1001, goal));
    world.teleport(player(*li), 1001, goal);
    EXPECT_EQ(GridIndex(character->x, character->y), goal);

    li->link->hangUp();
    EXPECT_EQ(next<stMapRemoveCret>(*bai)->dwTmpId, li->number);
    player(*bai).link->hangUp();  // the server's own end
    settle();
    EXPECT_TRUE(bai->isGone);
    EXPECT_THAT(world.players(), testing::IsEmpty());
}

TEST_F(StandInWorldTest, PlayersSpeakOnlyOnTheirChannelsAndNotAtAnyLength) {
    const auto li = enter("li"), bai = enter("bai");
    const auto say = [&](emChatType channel, const std::string& words) {
        const auto request = make<stCretChat>();
        request->btChatType = static_cast<u8>(channel);
        request->szZeroChatMsg = words;
        li->send(request);
    };
    using enum emChatType;
    for (const auto channel : {CHAT_TYPE_SYSTEM, CHAT_TYPE_SYSTEMNOTICE, CHAT_TYPE_CENTER, CHAT_TYPE_GM})
        say(channel, "as the system");
    say(CHAT_TYPE_WORLD, std::string(30'000, 'a'));
    say(CHAT_TYPE_WORLD, "hello");
    // Messages of one connection arrive in order, so had one of the five before been passed on,
    // next would return it in place of hello. This single check thus covers the four channels and
    // the text of 30,000 characters.
    EXPECT_EQ(next<stCretChat>(*bai)->szZeroChatMsg, "hello");
}

// Four trades in a row: one goes through, one fails for lack of room, one is broken off by a
// change of map and one by a lost connection. The later ones depend on what the earlier ones left
// in the bags.
TEST_F(StandInWorldTest, ATradeIsWholeOrNotAtAll) {
    const auto li = enter("li"), bai = enter("bai");
    auto& world = server->world();
    ASSERT_TRUE(standin::give(world, player(*li), 41, 5));
    ASSERT_TRUE(standin::give(world, player(*bai), 1001, 1));
    standin::changeMoney(player(*bai), 100);
    const i64 potions = player(*li).character->items[0]->id, sword = player(*bai).character->items[0]->id;
    const auto has = [&](const Guest& guest, u32 row) {
        u32 count = 0;
        for (const auto& i : player(guest).character->items) count += i->row == row ? i->count : 0;
        return count;
    };

    const auto begin = [&] {
        const auto ask = make<stStartTrade>();
        ask->dwTargetID = bai->number;
        li->send(ask);
        ASSERT_TRUE(next<stStartTrade>(*bai));
        const auto yes = make<stAnswerTrade>();
        yes->boAgree = 1;
        bai->send(yes);
        ASSERT_TRUE(next<stBeginTrade>(*li));
    };
    const auto offerItem = [&](const Guest& guest, i64 id, u32 count) {
        const auto offer = make<stAddTradeItem>();
        // An item offer carries the largest u32 as gold, while the offer of money below carries an
        // item left as it was made; both use the same record.
        offer->dwGold = 0xffffffff;
        offer->Item = make<stItem>();
        offer->Item->i64ItemID = id;
        offer->nNum = count;
        guest.send(offer);
        settle();
    };
    const auto lock = [&](const Guest& guest) {
        const auto locked = make<stLockTrade>();
        locked->bLock = 1;
        guest.send(locked);
        settle();
    };
    begin();
    offerItem(*li, potions, 3);
    offerItem(*li, sword, 1);  // isn't hers
    offerItem(*bai, sword, 1);
    const auto money = make<stAddTradeItem>();
    money->dwGold = 30;
    money->Item = make<stItem>();
    bai->send(money);
    li->send(make<stCommitTrade>());  // before both have locked
    lock(*li), lock(*bai);
    // li's word alone moves nothing, so 5 potions are still there afterwards. The trade is carried
    // out when bai commits as well.
    li->send(make<stCommitTrade>());
    settle();
    EXPECT_EQ(has(*li, 41), 5u);
    bai->send(make<stCommitTrade>());
    EXPECT_EQ(next<stFinishTrade>(*li)->dwGold, 30u);
    // 3 of the 5 potions went over, which leaves 2, and the sword came back for them together with
    // 30 money.
    EXPECT_EQ(has(*li, 41), 2u);
    EXPECT_EQ(has(*bai, 41), 3u);
    EXPECT_EQ(has(*li, 1001), 1u);
    EXPECT_EQ(has(*bai, 1001), 0u);

    // Giving a part of a stack leaves no cell free.
    while (standin::freeCells(player(*bai))) ASSERT_TRUE(standin::give(world, player(*bai), 1002, 1));
    begin();
    // The sword has kept its id on changing hands, so the same id now names an item of li's.
    offerItem(*li, sword, 1);
    // With the sword gone, the first item is the stack of 3 potions; were 1 given, 2 would keep
    // their cell and the sword would find no place. So the trade breaks and both bags stay as they
    // were.
    offerItem(*bai, player(*bai).character->items[0]->id, 1);
    lock(*li), lock(*bai);
    li->send(make<stCommitTrade>());
    bai->send(make<stCommitTrade>());
    EXPECT_TRUE(next<stBreakTrade>(*bai));
    EXPECT_EQ(has(*li, 1001), 1u);
    EXPECT_EQ(has(*bai, 41), 3u);

    begin();
    world.enterMap(player(*li), 1002, {20, 13});  // in the middle of it
    EXPECT_TRUE(next<stBreakTrade>(*bai));
    world.enterMap(player(*li), 1001, player(*bai).cell);  // each entry gives a new number
    li->number = player(*li).number;

    begin();
    offerItem(*li, sword, 1);
    lock(*li), lock(*bai);
    bai->send(make<stCommitTrade>());
    settle();
    li->link->hangUp();  // the same
    EXPECT_TRUE(next<stBreakTrade>(*bai));
    EXPECT_EQ(has(*bai, 1001), 0u);
}

TEST_F(StandInWorldTest, ThingsAreWornSwappedDroppedAndPickedUp) {
    const auto li = enter("li"), bai = enter("bai");
    auto& world = server->world();
    // The bag fills in this order, so 1002 lies in cell 1 and the potion, 41, in cell 2. The cells
    // expected below rest on that.
    for (const u32 row : {1001u, 1002u, 41u}) ASSERT_TRUE(standin::give(world, player(*li), row, 1));
    const auto item = [&](u32 row) {
        for (const auto& i : player(*li).character->items)
            if (i->row == row) return i;
        return Ref<standin::KeptItem>();
    };
    // Place 1 is what is worn and 3 is the bag. Just the destination is filled in; the source
    // stays as it was made.
    const auto move = [&](u32 row, int place, int cell) {
        const auto request = make<stCretProcessingItem>();
        request->i64Id = item(row)->id;
        request->srcLocation = make<stItemLocation>();
        request->destLocation = make<stItemLocation>();
        request->destLocation->btLocation = static_cast<u8>(place);
        request->destLocation->btIndex = cell;
        li->send(request);
        settle();
    };
    const int attack = standin::abilitiesOf(player(*li), world.tables)->nMaxDC;
    move(1001, 1, 3);
    EXPECT_EQ(item(1001)->place, 1);
    EXPECT_EQ(standin::abilitiesOf(player(*li), world.tables)->nMaxDC, attack + 8);
    move(1002, 1, 3);  // instead of the first one, which takes its cell
    EXPECT_EQ(item(1002)->place, 1);
    EXPECT_EQ(item(1001)->place, 3);
    EXPECT_EQ(item(1001)->cell, 1);
    // A swap within the bag: 1001 goes from cell 1 to 2 and the potion from 2 to 1.
    move(1001, 3, 2);  // where the potion is
    EXPECT_EQ(item(1001)->cell, 2);
    EXPECT_EQ(item(41)->cell, 1);
    move(1001, 3, 999);
    EXPECT_EQ(item(1001)->cell, 2);

    const auto drop = make<stCretForsakeItem>();
    drop->i64id = item(41)->id;
    li->send(drop);
    const auto seen = next<stMapItemEventAdd>(*bai);
    EXPECT_EQ(seen->dwBaseID, 41u);
    const auto pick = make<stMapItemEventPick>();
    pick->i64Id = seen->i64ItemID;
    bai->send(pick);
    EXPECT_EQ(next<stMapItemEventPick>(*bai)->btErrorCode, 0);
    EXPECT_EQ(next<stMapItemEventDel>(*li)->i64Id, seen->i64ItemID);
    EXPECT_EQ(player(*bai).character->items.size(), 1);
    li->send(pick);
    EXPECT_NE(next<stMapItemEventPick>(*li)->btErrorCode, 0);

    drop->i64id = item(1001)->id;
    li->send(drop);
    const auto left = next<stMapItemEventAdd>(*bai);
    // Sets the clock 181 seconds past real time instead of sleeping; by then a thing left lying
    // must be gone. The drop has to come first, while the clock still shows real time.
    theClock().setByHand(theClock().realTime() + 181, 0);
    EXPECT_EQ(next<stMapItemEventDel>(*bai)->i64Id, left->i64ItemID);
}

TEST_F(StandInWorldTest, WhatHasAPriceIsSoldToWhoCanPayAndCarryIt) {
    const auto li = enter("li");
    auto& buyer = player(*li);
    // Just 41 has a price. From 25 money the purchases leave 15 and then 5; asking for 1001 has no
    // effect, and the last try is refused because 5 doesn't cover 10.
    server->world().prices = {{41, 10}};
    const auto buys = [&](const char* what) {
        const auto request = make<stQuestClientData>();
        request->data = std::string("buy@") + what;
        li->send(request);
        settle();
        int count = 0;
        for (const auto& i : buyer.character->items) count += i->row == 41 ? static_cast<int>(i->count) : 0;
        return std::pair(count, buyer.character->money);
    };
    buyer.character->money = 25;
    EXPECT_EQ(buys("41"), std::pair(1, 15u));
    EXPECT_EQ(buys("1001"), std::pair(1, 15u));
    EXPECT_EQ(buys("41"), std::pair(2, 5u));
    EXPECT_EQ(buys("41"), std::pair(2, 5u));
    buyer.character->items.clear();
    // The money would do, but a bag filled with other things has no cell for 41, so neither count
    // nor money may change.
    buyer.character->money = 10;
    while (standin::freeCells(buyer)) ASSERT_TRUE(standin::give(server->world(), buyer, 1001, 1));
    EXPECT_EQ(buys("41"), std::pair(0, 10u));
}

TEST_F(StandInWorldTest, ATeamTakesOnlyWhomItsLeaderWants) {
    const auto li = enter("li"), bai = enter("bai"), du = enter("du");
    const auto team = [&](const Guest& guest) { return player(guest).team; };
    const auto invite = [&](const Guest& by, const std::string& name) {
        const auto request = make<stGlobalInviteJoinGroup>();
        request->szName = name;
        by.send(request);
    };
    const auto answer = [&](const Guest& guest, bool accepts) {
        const auto reply = make<stGlobalInviteJoinGroupRet>();
        reply->szMasterName = "li";
        reply->boAllow = accepts;
        guest.send(reply);
        settle();
    };
    li->send(make<stGlobalCreateGroup>());
    EXPECT_EQ(next<stGlobalCreateGroupRet>(*li)->btErrorCode, 0);
    answer(*bai, true);  // nobody asked
    EXPECT_FALSE(team(*bai));
    invite(*li, "bai");
    EXPECT_EQ(next<stGlobalInviteJoinGroup>(*bai)->szName, "li");
    answer(*bai, false);
    EXPECT_EQ(next<stGlobalInviteJoinGroupRet>(*li)->boAllow, 0);
    EXPECT_FALSE(team(*bai));
    invite(*li, "bai");
    answer(*bai, true);
    EXPECT_EQ(next<stGlobalInviteJoinGroupRet>(*bai)->dwGroupId, team(*li)->number);

    // Who asks can't let itself in, nor can a member who doesn't lead.
    const auto ask = make<stGlobalAskForJoinGroup>();
    // du names bai, a plain member, yet the request is passed on to li, who leads.
    ask->szName = "bai";
    du->send(ask);
    EXPECT_EQ(next<stGlobalAskForJoinGroup>(*li)->szName, "du");
    // du asked but wasn't invited, so accepting an invitation has no effect, and neither has bai's
    // consent. The same record sent by li then lets du in.
    answer(*du, true);
    const auto let = make<stGlobalAskForJoinGroupRet>();
    let->szName = "du";
    let->boAllow = 1;
    bai->send(let);
    settle();
    EXPECT_FALSE(team(*du));
    li->send(let);
    EXPECT_EQ(next<stGlobalAskForJoinGroupRet>(*du)->btErrorCode, 0);
    EXPECT_EQ(team(*du), team(*li));

    // The line breaks: the leader comes back as such. Then bai is offered the lead, and takes it.
    const auto character = player(*li).character;
    li->link->hangUp();
    settle();
    // The lead stays with li's character although its player is gone; the team refers to
    // characters and not to connections.
    EXPECT_EQ(team(*bai)->leader, character);
    // A bare Player with just the character set plays the one who reconnects, and the team
    // functions are called directly. It is given no link, so the change of leader is read from
    // du's messages.
    standin::Player back;
    back.character = character;
    standin::comeBack(server->world(), back);
    EXPECT_EQ(back.team, team(*bai));
    standin::leaveTeam(server->world(), back, *make<stGlobalLeaveGroup>());
    EXPECT_EQ(next<stGlobalLeaveGroupRet>(*du)->i64NowMasterId, player(*bai).character->id);

    const auto offer = make<stGlobalGroupChangeMaster>();
    offer->szName = "du";
    bai->send(offer);
    const auto take = make<stGlobalGroupChangeMasterRet>();
    take->szName = next<stGlobalGroupChangeMaster>(*du)->szName;
    take->boAllow = 1;
    du->send(take);
    du->send(take);
    const auto kick = make<stGlobalMasterKickOut>();
    kick->i64KickOutOnlyId = player(*bai).character->id;
    du->send(kick);
    EXPECT_EQ(next<stGlobalMasterKickOutRet>(*bai)->btErrorCode, 0);
    settle();
    EXPECT_FALSE(team(*bai));
    EXPECT_EQ(team(*du)->members.size(), 1u);
}

TEST_F(StandInWorldTest, ANewcomerIsLedThroughTheQuests) {
    const auto li = enter("li");
    auto& world = server->world();
    const auto npc = [&](u32 row) -> standin::Being& {
        return **std::ranges::find(world.others(), row, [](const auto& b) { return b->row; });
    };
    const auto talkTo = [&](u32 row) {
        player(*li).cell = npc(row).cell + GridIndex(0, 1);
        const auto visit = make<stToNpcVisit>();
        visit->dwtempid = npc(row).number;
        li->send(visit);
        const auto menu = next<stQuestDialog>(*li);
        return menu ? menu->menuArr() : "";
    };
    const auto pick = [&](const std::string& function) {
        const auto choice = make<stQuestSubmit>();
        choice->funcname = function;
        li->send(choice);
        settle();
    };
    EXPECT_THAT(talkTo(1), testing::AllOf(testing::HasSubstr(R"(f="getquest@1000")"), testing::HasSubstr("<j><i id=")));
    // Choices are sent as plain names, so the server has to check them: finishing before taking,
    // and taking 1001 ahead of 1000, both leave the quests empty.
    pick("finishquest@1000");  // not yet taken
    pick("getquest@1001");     // comes later
    EXPECT_EQ(player(*li).character->quests.size(), 0);
    pick("getquest@1000");
    EXPECT_EQ(next<stQuestCreate>(*li)->questInfo->id, 1000u);
    EXPECT_THAT(talkTo(2), testing::HasSubstr(R"(f="finishquest@1000")"));
    pick("finishquest@1000");
    EXPECT_EQ(next<stQuestCreate>(*li)->questInfo->id, 1001u);  // the next one at once
    EXPECT_EQ(player(*li).character->items[0]->row, 1001u);
    // Six kills bring six reports, and the loop keeps the last of them, which has to say that the
    // quest is complete.
    for (int i = 0; i < 6; ++i) standin::monsterKilled(world, player(*li), 5001);
    Ref<stQuestDoing> doing;
    for (int i = 0; i < 6; ++i) doing = next<stQuestDoing>(*li);
    EXPECT_EQ(doing->queststatus(), emTaskState::QUESTCOMPLETED);
}

TEST_F(StandInWorldTest, AFightEndsWithLootForTheWinner) {
    const auto li = enter("li"), bai = enter("bai");
    auto& world = server->world();
    // Monsters of the test's own make the fight predictable: a single one with 30 health, and a
    // drop with chance 1, so that loot must fall.
    server->fights().settle(parseJson(R"({
        "kinds": {"5001": {"health": 30, "attack": 4, "experience": 12, "money": 2, "drops": [[41, 1]]}},
        "places": [{"kind": 5001, "count": 1, "map": 1001, "x": 30, "y": 15, "range": 0}]})")
                                .as<standin::Monsters>());
    const auto boar = world.others().back();
    player(*li).cell = boar->cell + GridIndex(1, 0);
    const auto strike = [&](u32 skill) {
        const auto request = make<stCretAttack>();
        request->dwMagicID = skill;
        request->stTarget = make<stAttackTarget>();
        request->stTarget->dwtmpid = boar->number;
        li->send(request);
        auto answer = next<stCretAttackRet>(*li);
        while (answer && answer->dwtmpid != li->number) answer = next<stCretAttackRet>(*li);  // the boar bites back
        return answer;
    };
    // Set by hand, the clock stands still, so the second blow falls at the same instant as the
    // first and is refused. In the loop a second passes before each blow, which is enough.
    theClock().setByHand(0, 0);
    EXPECT_NE(strike(2002)->btErrorCode, 0);  // another job's
    EXPECT_EQ(strike(1000)->btErrorCode, 0);
    EXPECT_EQ(next<stCretOnStruck>(*bai)->dwTempId, boar->number);
    EXPECT_NE(strike(1000)->btErrorCode, 0);  // too early
    for (int second = 1; second < 20 && boar->isAlive(); ++second) {
        theClock().setByHand(second, 0);
        strike(1000);
    }
    EXPECT_FALSE(boar->isAlive());
    const auto loot = next<stMapItemEventAdd>(*bai);
    EXPECT_EQ(loot->i64OwnerId, player(*li).character->id);
    const auto pick = make<stMapItemEventPick>();
    pick->i64Id = loot->i64ItemID;
    // Both stand on the boar's cell, so distance can't be why bai is refused. li comes second and
    // still gets the loot: the failed pick left it there.
    player(*bai).cell = player(*li).cell = boar->cell;
    bai->send(pick);
    EXPECT_EQ(next<stMapItemEventPick>(*bai)->btErrorCode, static_cast<u8>(emPickType::PICK_NOOWNER));
    li->send(pick);
    EXPECT_EQ(next<stMapItemEventPick>(*li)->btErrorCode, 0);
}

TEST_F(StandInWorldTest, AMonkHealsNoEnemyAndIsToldOfHisDeath) {
    const auto li = enter("li");
    server->fights().settle(parseJson(R"({
        "kinds": {"5001": {"health": 9000, "attack": 9000, "experience": 0, "money": 0, "drops": []}},
        "places": [{"kind": 5001, "count": 1, "map": 1001, "x": 30, "y": 15, "range": 0}]})")
                                .as<standin::Monsters>());
    const auto boar = server->world().others().back();
    player(*li).character->job = 3;
    player(*li).cell = boar->cell + GridIndex(1, 0);
    const auto request = make<stCretAttack>();
    request->stTarget = make<stAttackTarget>();
    request->stTarget->dwtmpid = boar->number;
    // Aimed at the boar, the healing must land on li and at li's cell: it turns to the caster when
    // the target is an enemy.
    request->dwMagicID = 3004;
    li->send(request);
    const auto healing = next<stCretActionRet>(*li);
    EXPECT_EQ(healing->dwTargetId, li->number);
    EXPECT_EQ(GridIndex(healing->nX, healing->nY), player(*li).cell);

    request->dwMagicID = 1000;
    li->send(request);
    // The tip must follow the change of state; one sent earlier would be dropped by this wait.
    ASSERT_TRUE(next<stCretLifestateChange>(*li));
    EXPECT_TRUE(next<stTipMsg>(*li));
}

TEST_F(StandInWorldTest, WarriorsChargeAndHaveASkillGoWithTheirBlows) {
    const auto li = enter("li");
    // Aims at li itself by number; cell gives the destination, and along names a second skill to
    // go with the blow, 0 for none.
    const auto cast = [&](u32 skill, GridIndex cell, u32 along = 0) {
        const auto request = make<stCretAttack>();
        request->dwMagicID = skill;
        request->dwHitMagicID = along;
        request->stTarget = make<stAttackTarget>();
        request->stTarget->dwtmpid = li->number;
        request->stTarget->xDes = static_cast<i16>(cell.xIndex);
        request->stTarget->yDes = static_cast<i16>(cell.yIndex);
        li->send(request);
    };
    theClock().setByHand(0, 0);
    const GridIndex start = player(*li).cell = GridIndex(20, 13);
    cast(1002, start + GridIndex(0, 2));
    EXPECT_EQ(next<stCretMoveRet>(*li)->btMoveType, static_cast<u8>(emMoveType::emCollision));
    EXPECT_EQ(player(*li).cell, start + GridIndex(0, 2));

    // named is the skill the blow must report. In the first round that is 1001, which goes along,
    // and casting 1001 then switches it off, with isnew false. In the second the blow reports
    // plain 1000, and the cast switches 1001 on again, with isnew true.
    for (const u32 named : {1001u, 1000u}) {  // on from the start, then switched off
        theClock().setByHand(named, 0);
        cast(1000, start, 1001);
        EXPECT_EQ(next<stCretAttackRet>(*li)->dwMagicid, named);
        cast(1001, start);
        EXPECT_EQ(next<stAddMagicCmd>(*li)->magicdata->isnew, named == 1000);
    }
}

}  // namespace
