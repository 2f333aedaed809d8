// Moves, while the server has a mind of its own.
#include <deque>
#include <set>
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/get_animator.hpp"
#include "client/presentation/materials/one_draw_call_mat_ctrl.hpp"
#include "client/presentation/materials/shadow_material_param.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/animation/action_hash_code.hpp"
#include "client/world/actors/animation/actor_states.hpp"
#include "client/world/actors/behaviors/behavior_kinds.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/pet_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/input/click_ground_dispatcher.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/random.hpp"
#include "engine/render/camera.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"

namespace {

using namespace msg;

/// Stands until it is told to do something else.
Ref<Animator> addMachine(const Ref<SceneObject>& body, const std::string& transitions = "") {
    // The caller may append transitions as JSON fragments. With none given, "walk" and "fall" name
    // no successor, so a test leaves them by play(), while "blow" goes back to "stand" by itself
    // after its length of 0.5.
    const auto machine = body->add<Animator>();
    machine->controller = AnimationController::parse(R"({"start": "stand", "states": {
        "stand": {"behaviours": {"AnimatorState": {"data": {"stateType": "emIdle",
                                                            "strAnimationClothName": "stand"}}}},
        "walk":  {"behaviours": {"AnimatorState": {"data": {"stateType": "emMove"}}}},
        "blow":  {"length": 0.5, "next": "stand", "behaviours": {"AnimatorState": {"data": {"stateType": "emAttack"}}}},
        "fall":  {"behaviours": {"AnimatorState": {"data": {"stateType": "emDeath",
                                                            "strAnimationClothName": "fall"}}}}},
        "transitions": [)" + transitions + "]}");
    return machine;
}

// Plays both ends of the connection. Steps that the client announces wait in toServer, the
// server's messages wait in toClient, and run() delivers both by a frame counter, so a chosen
// delay reorders announcements and answers exactly as planned. The tests then compare three
// opinions of one position: the server's cell, the actor's bound grid and the cell that its
// transform is drawn on.
class MovesTest : public BundlesTest {
protected:
    static constexpr int size = 24;

    // The map has to be current before the creator manager and the player are initialised, and the
    // step request has to be replaced before the player can walk. The ten frames at the end let
    // the new actor settle before a test starts.
    void SetUp() override {
        BundlesTest::SetUp();
        const auto map = make<MapData>();
        List<List<u8>> walkable;
        for (int y = 0; y < size; ++y) {
            // Columns 2, 7, 12, 17 and 22 are walls with a gap in rows 1, 5, 9, 13, 17 and 21.
            // Cell 12,8 is closed because 12 % 5 is 2 and 8 % 4 is 0, while 12,9 is open because 9
            // % 4 is 1. The outer list is indexed by y, the inner one by x.
            List<u8> row;
            for (int x = 0; x < size; ++x) row.add(x % 5 != 2 || y % 4 == 1);
            walkable.add(row);
        }
        map->width = map->height = size;
        map->tilewidth = map->tileheight = 64;
        map->canwalkes = walkable;
        VyGameMapMgr::Instance()->CurMapData = map;
        VyActorCreaterManager::Instance()->Init();
        const auto camera = make<SceneObject>("camera");
        camera->add<Camera>();
        camera->add<VyCameraCtrl>();
        // An announced step isn't sent but queued with the frame in which the server hears of it.
        // Type, direction and the last argument are dropped, since takeStep() judges by the cell
        // alone.
        replace<&ClientQuestCmdGlobal::stMapMoveObj>(Callback<void(GridIndex, emMoveType, EFaceDir, u8)>(
            [this](GridIndex to, emMoveType, EFaceDir, u8) { toServer.emplace_back(now + delay, to); }));

        // The same id stands in the actor's data below and in each message from moved(), putOn()
        // and live(); with another one those messages would address somebody else.
        UserInfo::Instance()->m_uTempID = 1;
        const auto data = make<VyPlayerActorData>();
        data->tempID = 1;
        data->nowHP = 10;
        data->actorGrid = server = {8, 8};
        data->feature = make<stCretFeature>();
        data->feature->siFeature = make<stSimpleFeature>();
        player = make<SceneObject>("player")->add<VyPlayerActor>();
        player->Init(data);
        run(10);
    }
    // Both actors leave the map while the fixture still holds them. A test that has removed the
    // other one itself sets it to null, so that it isn't removed twice.
    void TearDown() override {
        if (other) other->OnRemoveFromMap();
        player->OnRemoveFromMap();
        other = nullptr;
        player = nullptr;
        characterLeaves();
        BundlesTest::TearDown();
    }

    // ---- The server ----
    bool isFree(GridIndex cell) const {
        // Judges the map's ground alone. Cells that a test calls taken by somebody are unknown to
        // this server, so it would accept a step onto them.
        return VyGameMapMgr::Instance()->Check(cell, VyMapData::emMapGridType::_CanWalk_);
    }
    // Makes a new message for each call with the server's present cell, so callers change the
    // server first and then fill in error code, type or direction. The coordinates are narrowed to
    // signed 16 bits, which keeps a cell such as -5,40 intact.
    Ref<stCretMoveRet> moved() const {
        const auto message = make<stCretMoveRet>();
        message->dwTmpId = 1;
        message->location = make<stCretLocation>();
        message->location->ncurx = static_cast<i16>(server.xIndex);
        message->location->ncury = static_cast<i16>(server.yIndex);
        return message;
    }
    // Queues in order of sending. Because run() looks at the front alone, a message sent after the
    // delay was lowered still waits behind an older one.
    void send(const Ref<Record>& message) { toClient.emplace_back(now + delay, message); }
    // A step is taken when the player lives, no refusal is due, the ground is free and the cell is
    // next to the server's. Either way the answer carries the server's cell, so a refusal tells
    // the client where it really stands.
    void takeStep(GridIndex to) {
        // The order of the conditions matters: a dead player's step is turned down before the
        // refusal is looked at, so the refusal stays due until a living player steps.
        const bool isAllowed =
            isAlive && !std::exchange(refuses, false) && isFree(to) && VyCommonHander::IsAdjacentMatch(to, server);
        if (isAllowed) server = to;
        const auto answer = moved();
        // 0 stands for an accepted step and 1 for a refused one.
        answer->moveerrorcode = !isAllowed;
        send(answer);
        if (std::exchange(repeats, false)) send(answer);
    }
    // Pushes the player up to two cells in one random direction. A closed cell leaves the server
    // where it is, and the second turn then tries the same cell again, so the push covers 0, 1 or
    // 2 cells and still sends its message.
    void force(emMoveType type) {
        const auto face = static_cast<u8>(theRandom().below(0, 8));
        for (int i = 0; i < 2; ++i) {
            const GridIndex next =
                VyCommonHander::GetNextMoveGrid(server, VyCommonHander::FaceServerToLocalDir(face), 1);
            if (isFree(next)) server = next;
        }
        const auto move = moved();
        move->btMoveType = static_cast<u8>(type);
        // Whoever is thrown back looks against the push: with face 6 the message says (6 + 4) % 8
        // = 2. Other types send the direction of the movement itself.
        move->dir = static_cast<u8>(type == emMoveType::emReverse ? (face + 4) % 8 : face);
        send(move);
    }
    // Draws cells until one is free, so it needs a map with at least one free cell. It may hit the
    // cell that the player is on already.
    void teleport() {
        GridIndex cell;
        do cell = {theRandom().below(0, size), theRandom().below(0, size)};
        while (!isFree(cell));
        putOn(cell);
    }
    // Doesn't check the cell, which lets a test put the player onto a wall or outside the map. The
    // server has moved at once, while the client hears of it after the delay.
    void putOn(GridIndex cell) {
        server = cell;
        const auto move = make<stCretAfterSpaceMove>();
        move->dwTmpId = 1;
        move->ncurx = static_cast<i16>(server.xIndex);
        move->ncury = static_cast<i16>(server.yIndex);
        send(move);
    }
    // Does nothing when the state is the same already, so no second message goes out. From here on
    // takeStep() judges by the new state, even though the client may go on walking until the
    // message comes.
    void live(bool value) {
        if (value == isAlive) return;
        isAlive = value;
        const auto change = make<stCretLifestateChange>();
        change->dwTmpId = 1;
        change->bytecurLifeState = !value;
        send(change);
    }
    // Eight equally likely disturbances. Number 7 falls to the default and revives, so a player
    // killed by number 4 may come back within the same round.
    void interfere() {
        switch (theRandom().below(0, 8)) {
            case 0: refuses = true; break;
            case 1: teleport(); break;
            case 2: force(emMoveType::emReverse); break;
            case 3:
                // The lock starts here at once, before the push that belongs to it has travelled
                // for the delay.
                player->StartCollideLocker();
                force(emMoveType::emCollision);
                break;
            case 4: live(false); break;
            case 5: player->ClearMoveData(true, false); break;  // as for a skill on the way
            case 6: strikeTheAir(); break;
            default: live(true);
        }
    }

    // The key waits in the input queue, so the blow comes with one of the next frames and callers
    // have to run some.
    void strikeTheAir() {
        InputEvent space;
        space.kind = InputKind::KeyDown;
        space.key = Key::Space;
        theInput().add(space);
    }

    // In each frame the server hears due steps first, then the client hears due messages, then the
    // test acts, and at last the frame is played. With a delay of 0 a step announced during frame
    // 5 is judged at the start of frame 6, and its answer arrives in that same turn.
    void run(
        int count, const std::function<void()>& each = [] {}) {
        for (int i = 0; i < count; ++i, ++now) {
            while (!toServer.empty() && toServer.front().first <= now) {
                takeStep(toServer.front().second);
                toServer.pop_front();
            }
            while (!toClient.empty() && toClient.front().first <= now) {
                const auto message = toClient.front().second;
                // The message leaves the queue before it is handled, so the queue is already up to
                // date for whatever its handling sets off.
                toClient.pop_front();
                // A death sent by live() has no health in it, so the fixture empties the player's
                // health as the message arrives. A revival leaves the value as it is.
                if (const auto change = message.as<stCretLifestateChange>(); change && change->bytecurLifeState)
                    player->actorData()->nowHP = 0;
                // The message goes through its bytes, so a test also covers writing and reading
                // the record.
                MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes());
            }
            each();
            frames(1);
        }
    }
    // Makes an actor without entering it in the dictionary of actors; tests whose messages look it
    // up by id do that themselves. It shares the player's feature object, so a change to one's
    // feature is seen on both. Whoever calls this directly has to remove the actor from the map.
    Ref<VyNetworkPlayerActor> another(u32 id, GridIndex cell) const {
        const auto data = make<VyNetWorkActorData>();
        data->tempID = id;
        data->nowHP = 10;
        data->actorGrid = cell;
        data->feature = player->actorData()->feature;
        const auto object = make<SceneObject>("other");
        object->add<VyOneDrawCallMatCtrl>();
        const auto actor = object->add<VyNetworkPlayerActor>();
        actor->Init(data);
        return actor;
    }
    // ---- Another player, who goes where the server says ----
    Ref<VyNetworkPlayerActor> meet(GridIndex cell) {
        // The other one has the id 2. A second call in one test would let go of the first actor
        // without taking it off the map.
        other = another(2, cell);
        run(5);
        return other;
    }
    // Hands the move straight to the actor, past the queue and the delay. It borrows the server's
    // cell to fill the message, so afterwards that cell no longer says where the player is.
    void sendOther(GridIndex cell, emMoveType type, EFaceDir face = EFaceDir::Right) {
        server = cell;
        const auto message = moved();
        message->dir = VyCommonHander::FaceDirToServer(face);
        message->btMoveType = static_cast<u8>(type);
        other->AddMove(message);
    }

    static std::string text(GridIndex cell) { return std::to_string(cell.xIndex) + "," + std::to_string(cell.yIndex); }
    /// Nothing leads from the left half of the map to the right one.
    static void buildWall() {
        // Closes column 12 for the search of a way, its gaps in rows 1, 5, 9 and so on included,
        // so that cells with x above 12 can't be reached from the start at 8,8.
        const auto& roads = VyGameMapMgr::Instance()->CurMapData->roads();
        for (int y = 0; y < size; ++y) stARoadPoint::of(roads, roads->placeOf(12, y))->set_go(1);
    }
    // Read from the transform, so it can differ from the server's cell and from the bound grid
    // while a step or a correction is under way.
    std::string shown() const { return text(VyGameMapMgr::Instance()->Pos2Grid(player->transform()->position())); }

    Ref<VyPlayerActor> player;
    Ref<VyNetworkPlayerActor> other;
    // Where the server has the player. Tests also set it directly, which tells the client nothing
    // until a message is sent.
    GridIndex server;
    // The first two are used up by the next step that reads them; the last one changes through
    // live(), or directly when the client has learnt of it in another way.
    bool refuses = false, repeats = false, isAlive = true;
    // Both count frames. The delay holds for each direction, so an answer comes two delays after
    // its step was announced.
    int now = 0, delay = 0;
    // Each entry has the frame from which it may be delivered.
    std::deque<std::pair<int, GridIndex>> toServer;
    std::deque<std::pair<int, Ref<Record>>> toClient;
};

// Disturbs the player at random for a while, then lets everything come to rest and compares all
// views of its position. Steered and routed walks take turns by chance, since they correct
// themselves in different ways.
TEST_F(MovesTest, AgreesWithTheServerAfterEachPauseAndStandsThere) {
    // The blow names no state to leave, so it can interrupt both standing and walking. The two
    // others follow the sign of the speed, and at a speed of exactly 0 neither of them applies.
    const auto machine = addMachine(player->object(), R"({"to": "blow", "when": {"skillstate": true}},
        {"from": "stand", "to": "walk", "when": {"speed": ">0"}}, {"from": "walk", "to": "stand", "when": {"speed": "<0"}})");
    player->object()->add<VyGetAnimator>()->animator = machine;
    player->mVyActorBehaviorCtrl->Release();  // it looked for its machines before
    player->mVyActorBehaviorCtrl->InitCom(player);
    for (int round = 0; round < 200 && !HasFailure(); ++round) {
        SCOPED_TRACE(round);
        // Each round has its own seed, and the trace names the round that failed. Every round
        // before it has ended on 8,8, so they all begin from the same cell.
        theRandom().seed(static_cast<u32>(round));
        delay = theRandom().below(0, 6);
        const bool isSteered = theRandom().below(0, 2);
        Vector2 stick(1, 0);
        if (isSteered) player->OnMoveStartImmediately();
        run(theRandom().below(30, 150), [&] {
            // The push changes direction about once in 20 frames and otherwise stays, which gives
            // stretches long enough for several steps.
            if (!theRandom().below(0, 20)) stick = {theRandom().between(-1, 1), theRandom().between(-1, 1)};
            if (isSteered) player->OnMoveUpdate(stick, emMoveType::emMoveDynamic);
            else if (!theRandom().below(0, 20))
                player->MoveToTarget(GridIndex(theRandom().below(0, size), theRandom().below(0, size)), 0);
            if (!theRandom().below(0, 25)) interfere();
        });
        if (isSteered) player->OnMoveStop();
        // Ends a walk that is still under way, since otherwise the pause below would measure a
        // player in motion.
        player->BreakToTarget({}, true);
        // A refusal not used up yet would end the walk back to 8,8 at its first step, and a dead
        // player would have every step refused.
        refuses = false;
        live(true);
        // Longer than any delay of the round, which is at most 5 frames each way, so all steps,
        // answers and pushes have arrived before the comparison.
        run(150);
        const GridIndex cell = player->actorBindData->grid;
        EXPECT_EQ(text(cell), text(server));
        EXPECT_EQ(shown(), text(server));
        EXPECT_EQ(machine->state(), "stand");

        // Agreeing isn't enough: the player also has to be able to walk, which a lock left over
        // from a push or a death would prevent.
        player->MoveToTarget(GridIndex(8, 8), 0);
        run(400);
        EXPECT_EQ(text(server), "8,8");
        EXPECT_EQ(shown(), "8,8");
    }
}

// Runs from a way round, through waiting at a single passage, to a goal that is itself taken. The
// cases build on each other: each walk begins where the one before has ended.
TEST_F(MovesTest, WhoFillsAPassageIsWalkedAroundOrWaitedFor) {
    const GridIndex passage(12, 9), behind(14, 9);
    bool isTaken = true;
    // Tells the client that the passage is occupied, while isFree() and with it the server still
    // call it open. The flag is read at each check, so a test can clear the passage during a walk.
    replace<&VyCommonHander::GridMoveChecker>(
        Callback<bool(GridIndex)>([&](GridIndex cell) { return isFree(cell) && !(isTaken && cell == passage); }));
    int ends = 0;
    const auto walk = [&](GridIndex to) {
        ends = 0;
        // The callback also comes with false for steps on the way, so adding the flag counts ends
        // alone.
        player->MoveToTarget(to, 0, [&](bool hasEnded) { ends += hasEnded; });
        run(400);
        return text(server);
    };
    EXPECT_EQ(walk(behind), "14,9");  // there are other passages
    EXPECT_EQ(walk({8, 9}), "8,9");
    // The same walk is asked for anew in each frame, so a request that threw away the progress of
    // the last one would never get round the passage.
    run(400, [&] { player->MoveToTarget(behind, 0); });  // as a fight does
    EXPECT_EQ(text(server), "14,9");
    EXPECT_EQ(walk({8, 9}), "8,9");

    const auto& roads = VyGameMapMgr::Instance()->CurMapData->roads();
    // With the other rows of column 12 closed, 12,9 is the one connection. The player then has to
    // wait in front of it, standing still instead of walking to and fro.
    for (int y = 0; y < size; ++y)
        if (y != passage.yIndex) stARoadPoint::of(roads, roads->placeOf(passage.xIndex, y))->set_go(1);
    const std::string before = walk(behind);
    run(100, [&] { EXPECT_EQ(text(server), before); });
    isTaken = false;
    run(100);
    EXPECT_EQ(text(server), "14,9");

    isTaken = true;
    const std::string here = walk({8, 9});
    // Waiting isn't an end. The break below ends the walk and reports it once, after which the
    // free passage must draw nobody through.
    EXPECT_EQ(ends, 0);
    player->BreakToTarget({}, false);
    isTaken = false;
    run(100);
    EXPECT_EQ(text(server), here);  // nobody waits any more
    EXPECT_EQ(ends, 1);

    isTaken = true;
    // A taken goal is different from a taken passage: the walk ends beside it, once, and doesn't
    // start again when the goal becomes free.
    const std::string beside = walk(passage);  // somebody keeps the goal itself
    run(600);
    EXPECT_EQ(ends, 1);
    isTaken = false;
    run(100);
    EXPECT_EQ(text(server), beside);
}

// Two cases that pull against each other: a player that keeps looking for another entrance would
// pace for ever, and one that gives up after a long detour would miss goals that can be reached.
TEST_F(MovesTest, NobodyPacesBetweenTheEntrancesOfATakenCellButALongWayIsWalked) {
    std::set<std::string> taken;
    replace<&VyCommonHander::GridMoveChecker>(
        Callback<bool(GridIndex)>([&](GridIndex cell) { return isFree(cell) && !taken.contains(text(cell)); }));
    const auto& roads = VyGameMapMgr::Instance()->CurMapData->roads();
    const auto close = [&](int x, int y) { stARoadPoint::of(roads, roads->placeOf(x, y))->set_go(1); };
    int ends = 0;
    const auto walk = [&](GridIndex to) {
        ends = 0;
        player->MoveToTarget(to, 0, [&](bool hasEnded) { ends += hasEnded; });
        run(1800);
        // Long enough for both cases, so an end that is missing or comes twice shows up here.
        EXPECT_EQ(ends, 1);
        return text(server);
    };
    // Takes away the diagonal neighbours of 12,9. Above and below it is wall already, so 11,9 and
    // 13,9 are its two entrances, with a long way round between them.
    for (const int x : {11, 13})
        for (const int y : {8, 10}) close(x, y);
    taken = {"12,9"};
    const std::string beside = walk({12, 9});
    EXPECT_TRUE(beside == "11,9" || beside == "13,9") << beside;

    taken.clear();
    EXPECT_EQ(walk({11, 1}), "11,1");
    // Leaves row 21 as the way through column 12, and the closed columns 7 and 17 allow no detour
    // outside. From 11,1 to 13,1 the player goes 20 rows down and 20 rows up again.
    for (int y = 0; y < 21; ++y) close(12, y);
    for (const int x : {7, 17})
        for (int y = 0; y < size; ++y) close(x, y);
    // Blocks row 4 except for 16,4, a gap that the player has to find after most of the way is
    // behind it.
    taken = {"13,4", "14,4", "15,4"};  // met near the end
    EXPECT_EQ(walk({13, 1}), "13,1");
}

TEST_F(MovesTest, WhoIsPutOntoAWallWalksOffIt) {
    const auto walkFrom = [&](GridIndex cell) {
        putOn(cell);
        run(60);
        int ends = 0;
        player->MoveToTarget(GridIndex(14, 8), 0, [&](bool hasEnded) { ends += hasEnded; });
        run(200);
        EXPECT_EQ(ends, 1);
        return text(server);
    };
    // The case says nothing unless this cell is a wall: 12 % 5 is 2 and 8 % 4 isn't 1.
    ASSERT_FALSE(isFree({12, 8}));
    EXPECT_EQ(walkFrom({12, 8}), "14,8");
    // Without any way the walk still has to report its end once, which walkFrom() checks for both
    // starts.
    EXPECT_EQ(walkFrom({-5, 40}), "-5,40");  // there is no way back onto the map
}

// Revivals, jumps and resets build parts of an actor anew from its data, so a level that was
// written to one copy alone would fall back. That is why the user's record and the actors' data
// are both compared.
TEST_F(MovesTest, ARiseInLevelOutlastsRevivalsAndJumps) {
    // The receiver finds the actor for the message about id 2 through this dictionary.
    VyActorCreaterBase::SetNewActorInDic(2, meet({8, 5}));
    // It gets a feature of its own, because another() gave it the player's, and then one message
    // could have raised both.
    other->data->feature = make<stCretFeature>();
    for (const u32 id : {1u, 2u}) {
        const auto rise = make<stCretLevelUp>();
        rise->objid = id;
        rise->level = 7;
        MsgReciveer::Instance()->OnReceiveMsg(rise->GetBytes());
    }
    live(false);
    live(true);
    teleport();
    run(5);
    other->ResetAllComponent();
    EXPECT_EQ(UserInfo::Instance()->m_nLevel, 7);
    EXPECT_EQ(player->data->level, 7);
    EXPECT_EQ(other->data->level, 7);
    // The dictionary belongs to the class and not to the test, so it would carry the actor into
    // the next one.
    VyActorCreaterBase::Actor().clear();
}

// A start that is put off must not outlive its stop, and one asked for under a lock must come into
// force by itself once the lock is gone, without a second push.
TEST_F(MovesTest, SteeringEndsWithThePushAndBeginsAfterALock) {
    player->OnMoveStart();
    player->OnMoveStop();  // a flick
    run(20);
    EXPECT_FALSE(player->bIsMoveUpdate);
    player->SetMoveLocker(true);
    player->OnMoveStart();
    run(20);
    EXPECT_FALSE(player->bIsMoveUpdate);
    player->SetMoveLocker(false);
    run(2);
    EXPECT_TRUE(player->bIsMoveUpdate);
}

// A wish made under a movement lock is remembered. The newest one replaces the older ones, and
// certain events delete it. Each case starts at 8,8 and shows by its last cell which wish was
// left.
TEST_F(MovesTest, AWishWaitsAndIsDoneOnceUnlessItHasEnded) {
    // Opening a dialog that this text names ends the wish, as the case with "Bag" shows; "Tip"
    // isn't in it and changes nothing.
    replace<&LoadAllMessageXML::GetAllMessageText>(Callback<std::string(int)>([](int) { return "Else+Bag-MainCity"; }));
    // The whole push takes place within one frame, so there is no later update that could repeat
    // the direction.
    const auto tap = [&](Vector2 way) {
        player->OnMoveStartImmediately();
        player->OnMoveUpdate(way, emMoveType::emMove);
        player->OnMoveStop();
    };
    const auto show = [](const std::string& name) {
        const auto dialog = make<SceneObject>(name)->add<VyUGUI::VyUGUIDialogBase>();
        dialog->dlgName = name;
        dialog->ShowDlg(true, false);
    };
    const auto walk = [&] { player->wantToWalk({.to = GridIndex(8, 6)}); };
    // Puts the player back, locks it, taps to the right and makes sure that nothing moves yet.
    // Then something else happens, and the lock is opened. With nothing in between the result is
    // 9,8, one step for one tap.
    const auto whereAfter = [&](const std::function<void()>& meanwhile) {
        putOn({8, 8});
        run(30);
        player->SetMoveLocker(true);
        tap({1, 0});
        run(20);
        EXPECT_EQ(text(server), "8,8");
        meanwhile();
        player->SetMoveLocker(false);
        run(100);
        return text(server);
    };
    EXPECT_EQ(whereAfter([] {}), "9,8");
    EXPECT_EQ(whereAfter([&] { show("Tip"); }), "9,8");
    // The tap upwards takes the place of the one to the right. Had both been kept, the player
    // would end on 9,7.
    EXPECT_EQ(whereAfter([&] { tap({0, 1}); }), "8,7");
    EXPECT_EQ(whereAfter(walk), "8,6");
    // The tap comes after the walk to 8,6 and wins; in the case before it the walk came last.
    EXPECT_EQ(whereAfter([&] { walk(), tap({1, 0}); }), "9,8");
    EXPECT_EQ(whereAfter([&] { show("Bag"); }), "8,8");
    EXPECT_EQ(whereAfter([] { VyAutoTaskManager::Instance()->BreakAutoTask(); }), "8,8");
    EXPECT_EQ(whereAfter([] { VyMapManager::Instance()->OnMapLoadOK(); }), "8,8");
    EXPECT_EQ(whereAfter([&] {
                  live(false);
                  // Without these frames death and revival would be delivered in one turn, and no
                  // frame would see the player dead.
                  run(2);
                  live(true);
                  run(2);
              }),
              "8,8");

    player->OnMoveStartImmediately();
    run(50, [&] { player->OnMoveUpdate({0, 1}, emMoveType::emMove); });
    // The last cell that the client has told the server of. The step to it can't be taken back,
    // but a wish left over from the long push would lead one cell further.
    const std::string last = text(player->mVyPlayerActorGridMoveCtrl->announced());
    player->OnMoveStop();  // it has led to steps: no more of them
    run(100);
    EXPECT_EQ(text(server), last);
}

// Pushing against an edge or a wall has to end in rest instead of a trembling between two cells.
// The cases follow each other without going back to the start.
TEST_F(MovesTest, SteeringComesToRestAtTheMapsEdge) {
    const auto ground = make<SceneObject>("ground")->add<VyClickGroundDispatcher>();
    const auto rests = [&](const std::function<void()>& steer) {
        player->OnMoveStartImmediately();
        run(300, steer);
        const std::string end = text(server);
        // The push goes on during the comparison, so this tells resting apart from merely having
        // been let go.
        run(60, [&] {
            steer();
            EXPECT_EQ(text(server), end);
        });
        player->OnMoveStop();
        run(30);
        return end;
    };
    const auto stick = [&](Vector2 push) {
        return rests([&, push] { player->OnMoveUpdate(push, emMoveType::emMoveDynamic); });
    };
    EXPECT_EQ(stick({0, 1}), "8,0");
    // Left of 8,0 is 7,0, a wall, so the slanted push has nowhere to slide. To the right it slides
    // from 8,0 to 11,0 and stops at the wall on 12,0.
    EXPECT_EQ(stick({-0.2f, 1}), "8,0");  // along the edge up to the wall
    EXPECT_EQ(stick({0.2f, 1}), "11,0");

    const auto finger = [&](GridIndex cell, Vector2 aside) {
        const Vector2 at = VyGameMapMgr::Instance()->Grid2Pos(cell) + aside;
        return rests([&] { ground->OnPressedEvent(List<Value>{Vector3(at.x, at.y, 0)}); });
    };
    // The finger is above the map here, and the player stops on the cell of the top row below it.
    EXPECT_EQ(finger({9, -1}, {0.1f, 0}), "9,0");
    EXPECT_EQ(finger({10, 3}, {0, 0.1f}), "10,3");
    EXPECT_EQ(finger({10, 3}, {0.3f, 0.3f}), "10,3");
    // The result isn't compared, since several cells are right; rests() still demands that the
    // player stays on whichever it chose.
    finger({10, 3}, {-0.31f, 0.31f});  // where four cells meet any of them will do
}

// One listener throws while the arrival is announced. The listener of the next event and the
// stored task must get their turn all the same, and the log shows that they do so in this order.
TEST_F(MovesTest, AFailingScriptDoesntCutTheArrivalOnAMapShort) {
    using OnDialog = VyUGUI::VyUGUIHelper::OnDialog;
    // Answers at once with a new dialog, so the arrival doesn't wait for a screen to be loaded.
    replace<&VyUGUI::VyUGUIHelper::GetDialog>(
        Callback<void(std::string, OnDialog)>([](const std::string&, const OnDialog& then) {
            then(make<SceneObject>("screen")->add<VyUGUI::VyUGUIDialogBase>());
        }));
    std::string log;
    replace<&TaskNavHander::ExecuteOnArriveOfCache>(Callback<void()>([&] { log += "goes on"; }));
    // Kept in a variable because the same callback is needed again to remove it. The messenger is
    // shared, and a listener left in it would call into a test that has ended.
    const Callback<void()> fails = [] { throw Error("a script's"); };
    const Messenger::CallbackLua hears = [&](const Value&, const Value&, const Value&) { log += "heard "; };
    const auto manager = VyMapManager::Instance();
    const auto bus = Messenger::Instance();
    bus->AddEventListener(MessageEventType::OnSceneAllReady, fails);
    bus->AddEventListener(MessageEventType::STR_PLAYER_ISREADYForlua, hears);
    manager->OnMapLoadOK();
    EXPECT_EQ(log, "heard goes on");
    bus->RemoveEventListener(MessageEventType::OnSceneAllReady, fails);
    bus->RemoveEventListener(MessageEventType::STR_PLAYER_ISREADYForlua, hears);
}

// Goes through both ways of arriving, a loaded map and a newly created player, with throwing
// listeners on each. The server has to hear of either arrival exactly once, and the player has to
// be able to walk afterwards.
TEST_F(MovesTest, TheServerHearsOfEachArrivalAndThePlayerCanWalkWhateverScriptsDo) {
    int heard = 0;
    replace<&ClientQuestCmdGlobal::stClientIsReady>(Callback<void()>([&] { ++heard; }));
    const auto user = UserInfo::Instance();
    const auto roles = VyBaseData::GetData<VyUserRoleData>();
    roles->m_CurSelectPlayerInfo = make<stSelectPlayerInfo>();
    const auto bus = Messenger::Instance();
    const Messenger::CallbackLua fails = [](const Value&, const Value&, const Value&) { throw Error("a script's"); };
    const auto events = {MessageEventType::MiniMapEventTypeForLua, MessageEventType::STR_ACTORMOVE_UPDATEFORLUA};
    // This one throws on the data update itself, and it stays in force for all arrivals of the
    // test, unlike the listeners.
    replace<&VySimpFeatureData::OnPlayerDataUpdate>(Callback<void()>([] { throw Error("a script's"); }));
    const auto arrive = [&](GridIndex cell, const std::function<void()>& come) {
        // The user's record and the server have to name the same cell, since otherwise a correct
        // arrival would look like a disagreement.
        user->playerGrid = server = cell;
        for (const auto event : events) bus->AddEventListener(event, fails);
        come();
        run(5);
        // The exchange sets the counter back to 0, so the next arrival is counted on its own.
        EXPECT_EQ(std::exchange(heard, 0), 1);
        EXPECT_EQ(shown(), text(cell));
        for (const auto event : events) bus->RemoveEventListener(event, fails);
        player->MoveToTarget(GridIndex(8, 8), 0);
        run(200);
        EXPECT_EQ(text(server) + " " + shown(), "8,8 8,8");
    };
    arrive({5, 3}, [] { VyMapManager::Instance()->OnMapLoadOK(); });
    player->OnRemoveFromMap();
    // Cleared by hand so that the check after the arrival can show it being set again.
    player->isLoadOKInit = false;
    arrive({5, 4}, [&] {
        VyActorCreaterManager::Instance()
            ->GetActorCreater(emMapObjType::CRET_PLAYER)
            ->CreateOKInit(player->object(), 1);
    });
    EXPECT_TRUE(player->isLoadOKInit);  // it has its looks

    player->OnRemoveFromMap();
    // While a map is loading the creation must not report the player as ready, so the counter has
    // to stay at 0.
    VyGameMapMgr::Instance()->M_bIsLoadingMap = true;  // sent on before it had a body
    VyActorCreaterManager::Instance()->GetActorCreater(emMapObjType::CRET_PLAYER)->CreateOKInit(player->object(), 1);
    EXPECT_EQ(heard, 0);
    VyGameMapMgr::Instance()->M_bIsLoadingMap = false;
    roles->m_CurSelectPlayerInfo = nullptr;
}

// Each case gives the health before and after a return and whether a health message comes ahead of
// the base values. Shade, health, mana and experience have to follow the server's values, and a
// revival has to be announced once, even though up to three messages tell of it.
TEST_F(MovesTest, WhatTheServerSaysAtAReturnHolds) {
    const auto data = player->getActorDataForLua();
    int heard = -1;  // who hears first may drink a potion
    replace<&VySimpFeatureData::OnRefGoldData>(Callback<void()>([&] { heard = data->nowHP; }));
    bool isGrey = false;
    const Callback<void(bool)> shade = [&](bool isDead) { isGrey = isDead; };
    Messenger::Instance()->AddEventListener(MessageEventType::STR_SCNENE_SHADS, shade);
    int revivals = 0;
    // The cast picks one overload of Notify. The count rises for the key of the revival alone.
    replace<static_cast<void (DataLua::*)(const std::string&, const Value&)>(&DataLua::Notify)>(
        Callback<void(std::string)>([&](const std::string& key) { revivals += key == "WanjiaFuhuoMsg"; }));
    // Inside this loop the name now means the health after the return and hides the fixture's
    // frame counter; run() goes on using the counter. The fifth case needs the fourth, which
    // leaves the player dead.
    for (const auto& [before, now, healthFirst] :
         {std::tuple(10, 7, false), {0, 7, false}, {0, 7, true}, {10, 0, false}, {0, 5, false}}) {
        SCOPED_TRACE(std::to_string(before) + " -> " + std::to_string(now));
        live(before > 0);
        run(2);
        // Bringing about the state before the return may itself have been counted, so the counter
        // starts after it.
        revivals = 0;
        const auto health = make<stCreatureChangeHealth>();
        health->dwtmpid = 1;
        health->nNowHP = health->nMaxHp = now;
        if (healthFirst) send(health);
        const auto base = make<stPlayerBaseInfo>();
        base->nNowHp = now;
        base->nNowMp = 3;
        base->i64NowExp = 4;
        base->i64MaxExp = 9;
        send(base);
        run(2);
        EXPECT_EQ(isGrey, now == 0);
        // Whoever is told first already has to find the new health, or it would act on the old
        // one.
        EXPECT_EQ(heard, now);
        if (now > 0) live(true);  // which his values have said already
        run(2);
        // 1 after a return from death and 0 otherwise. In the third case health, base values and
        // life state all say the same, and it still counts once.
        EXPECT_EQ(revivals, before == 0);
        // After 10 -> 0 the base values have told the client of the death, so the server's flag
        // changes without a message. Otherwise takeStep() would let the dead player walk.
        isAlive = now > 0;
        UserInfo::Instance()->playerGrid = server = {8, 8};
        VyMapManager::Instance()->OnMapLoadOK();
        // Steps are held back while this flag is set, which would make the walk below fail for the
        // living as well.
        UserInfo::Instance()->WaitClientIsReady = false;
        run(5);
        EXPECT_EQ(isGrey, now == 0);
        EXPECT_EQ(data->nowHP, now);
        EXPECT_EQ(data->nowMp, 3);
        // Puts two values into one number: 4 * 10 + 9 is 49.
        EXPECT_EQ(data->i64NowExp * 10 + data->i64MaxExp, 49);
        player->MoveToTarget(GridIndex(8, 9), 0);
        run(100);
        // The dead player stays on 8,8 and the others take the one step to 8,9.
        EXPECT_EQ(text(server), now > 0 ? "8,9" : "8,8");
    }
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_SCNENE_SHADS, shade);
    VyBaseData::GetData<VySimpFeatureData>()->ClearData();
}

// The push is cut off by the death after 3 frames. The revived actor has to stand where the push
// would have ended, and what is left of it must not hold up the next walk.
TEST_F(MovesTest, WhoIsKilledByAPushWalksAfterItsRevival) {
    const auto data = meet({8, 5})->actorData();
    sendOther({6, 5}, emMoveType::emReverse);
    run(3);
    data->nowHP = 0;
    other->OnActorDeadthDo();
    run(30);
    EXPECT_EQ(other->actorBindData->sortLayerBase, -32768);  // under the living
    data->nowHP = 1;
    other->ResetAllComponent();
    EXPECT_EQ(text(other->actorBindData->grid), "6,5");  // where the server has it
    sendOther({7, 5}, emMoveType::emMove_Run);
    run(60);
    EXPECT_EQ(text(other->actorBindData->grid), "7,5");
}

// Steps are logged through the foot marks, and then frames of great length are played. Such a
// frame may finish a step, but it must neither skip a cell nor carry the actor beyond the last
// one.
TEST_F(MovesTest, OthersStopOnTheirCellHoweverLongAFrameTakes) {
    std::string prints;
    replace<&VyNetworkPlayerActor::MoveFootGhost>(Callback<void(GridIndex, EFaceDir, int, int)>(
        [&](GridIndex cell, EFaceDir, int, int) { prints += text(cell) + " "; }));
    meet({5, 5});
    // Drops marks that may have been made while the other player appeared.
    prints.clear();
    for (const int x : {6, 7}) sendOther({x, 5}, emMoveType::emMove_Run);
    run(60);
    EXPECT_EQ(prints, "5,5 6,5 ");  // one on each cell that it leaves

    prints.clear();
    sendOther({8, 5}, emMoveType::emMove_Run);
    sendOther({8, 4}, emMoveType::emMove_Run, EFaceDir::Up);
    std::string seen;
    for (int i = 0; i < 4; ++i) {
        frames(1, 1);
        seen += text(VyGameMapMgr::Instance()->Pos2Grid(other->transform()->position())) + " ";
    }
    // Two steps wait and each long frame finishes one of them: 8,5, then 8,4, and after that the
    // actor stays.
    EXPECT_EQ(seen, "8,5 8,4 8,4 8,4 ");
    EXPECT_EQ(prints, "7,5 8,5 ");
    const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos({8, 4});
    EXPECT_NEAR(other->transform()->position().y, centre.y, 1e-4);
}

// Steps that pile up are walked faster, and the count of actors on a cell has to follow each step
// and the departure.
TEST_F(MovesTest, WhoIsBehindHurriesAndWhoLeavesStandsNowhere) {
    meet({5, 5});
    const auto fastestTo = [this](int from, int to) {
        // All steps are handed over before a frame is played, so they wait together. The highest
        // speed of the next 100 frames is kept.
        for (int x = from; x <= to; ++x) sendOther({x, 5}, emMoveType::emMove_Run);
        float speed = 0;
        run(100, [&] { speed = std::max(speed, other->actorBindData->mMoveSpeed); });
        EXPECT_EQ(text(other->actorBindData->grid), text(GridIndex(to, 5)));
        return speed;
    };
    const float usual = fastestTo(6, 6);
    EXPECT_EQ(fastestTo(7, 10), usual * 2);  // when the second step began, two more waited
    const auto actors = VyActorCreaterManager::Instance();
    EXPECT_EQ(actors->GetGridActorNumber({6, 5}), 0);  // where it was
    EXPECT_EQ(actors->GetGridActorNumber({10, 5}), 1);
    other->OnRemoveFromMap();
    EXPECT_EQ(actors->GetGridActorNumber({10, 5}), 0);
    // Already taken off the map, so the fixture must not do it again.
    other = nullptr;
}

// A walk asked for during steering is kept back. It begins if the finger is lifted soon after, and
// it is given up if steering goes on.
TEST_F(MovesTest, AWalkAskedForWhileSteeringBeginsWhenTheFingerIsLifted) {
    std::string heard;
    const auto steerAndAsk = [&](int goesOnFor) {
        const auto push = [&] { player->OnMoveUpdate({0, 1}, emMoveType::emMoveDynamic); };
        player->OnMoveStartImmediately();
        run(50, push);
        // A step is logged as "- ", the end as the server's cell at that moment.
        player->MoveToTarget(GridIndex(8, 8), 0, [&](bool hasEnded) { heard += hasEnded ? text(server) : "- "; });
        run(goesOnFor, push);
        player->OnMoveStop();
        run(200);
        return std::exchange(heard, "");
    };
    EXPECT_TRUE(steerAndAsk(1).ends_with("- 8,8"));
    const std::string end = steerAndAsk(40);  // who steers on has changed their mind
    // Each logged cell has one comma, so counting commas counts the ends: the abandoned walk
    // reports one, somewhere other than 8,8.
    EXPECT_EQ(std::ranges::count(end, ','), 1) << end;
    EXPECT_FALSE(end.ends_with("8,8"));
    EXPECT_NE(text(server), "8,8");
}

// The callback gets false for a step on the way and true for the end. For each kind of
// interruption the log shows that the end comes once and that nothing follows it.
TEST_F(MovesTest, EachWalkEndsOnceWhateverStopsIt) {
    // Later cases begin where a random jump or push has left the player, so the seed keeps their
    // ways the same in each run.
    theRandom().seed(1);
    std::string heard;
    const auto walk = [&](GridIndex to, int frames, const std::function<void()>& stop) {
        player->MoveToTarget(to, 0, [&](bool hasEnded) { heard += hasEnded ? "end " : "- "; });
        run(frames);
        // What was reported until now is dropped. With 0 frames this also shows that
        // MoveToTarget() doesn't report an end before it returns, because such a report would be
        // lost here.
        heard.clear();
        stop();
        run(300);
        return std::exchange(heard, "");
    };
    const auto nothing = [] {};
    const auto refuse = [&] { refuses = true; };
    // From 8,8 there are three steps, 8,7, 8,6 and 8,5: two on the way and the last one as the
    // end.
    EXPECT_EQ(walk({8, 5}, 2, nothing), "- - end ");
    EXPECT_EQ(walk({8, 9}, 0, refuse), "end ");     // the first step
    EXPECT_EQ(walk({8, 9}, 25, refuse), "- end ");  // one that had begun, then the end
    EXPECT_EQ(walk({8, 1}, 5, [&] { player->ClearMoveData(true, false); }), "end ");
    EXPECT_EQ(walk({8, 1}, 25, [&] { teleport(); }), "end ");
    // The start is the cell that the jump chose, so the number of steps isn't compared, just that
    // the walk gets going.
    EXPECT_EQ(walk({8, 8}, 1, nothing).substr(0, 1), "-");
    EXPECT_EQ(walk({8, 1}, 5, [&] { force(emMoveType::emReverse); }), "end ");
    EXPECT_EQ(walk({8, 1}, 5, [&] { live(false); }), "end ");
    live(true);
    run(30);
    walk({8, 8}, 1, nothing);

    // What a break was for happens once, and at once.
    const auto cast = [&] { player->BreakToTarget([&](bool) { heard += "cast"; }, false); };
    EXPECT_EQ(walk({8, 1}, 5, cast), "end cast");
    // The first step is announced already when the break comes and is refused afterwards. The late
    // refusal must bring neither a second end nor a second cast.
    EXPECT_EQ(walk({8, 8}, 0, [&] { cast(), refuse(); }), "end cast");
    EXPECT_EQ(walk({8, 8}, 1, nothing), "end ");
    buildWall();
    EXPECT_EQ(walk({14, 9}, 0, nothing), "end ");
}

// The client is ahead of the server's answers here. An old or doubled answer names a cell that the
// player has left already and must not pull it back, but after a push the answer has to be
// believed.
TEST_F(MovesTest, AnEchoCorrectsOnlyAStepThatCrossedAPush) {
    player->MoveToTarget(GridIndex(8, 1), 0);
    run(5);
    delay = 10;  // the next step is announced before these answers come
    // One answer comes twice, the second time when it has nothing new to say.
    repeats = true;
    run(300);
    EXPECT_EQ(text(server) + " " + shown(), "8,1 8,1");

    // The server has pushed the player, and the client hears of it 10 frames later. Meanwhile the
    // client announces 8,2, which is next to 8,1 and to 9,3, so the server accepts it. The push
    // then reaches the client before that answer, which has to bring it back from 9,3 to 8,2.
    server = {9, 3};
    const auto push = moved();
    push->btMoveType = static_cast<u8>(emMoveType::emReverse);
    send(push);
    player->MoveToTarget(GridIndex(8, 2), 0);  // next to both cells
    run(300);
    EXPECT_EQ(text(server) + " " + shown(), "8,2 8,2");
}

// The script wraps methods of the step control and has to see the calls that a route makes, so
// these must go through the names a script can replace. The click effect depends on a route as
// well: the flag alone isn't enough before the walk begins.
TEST_F(MovesTest, ScriptsFollowTheStepsOfARoute) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->run(R"(
        local player = VyPlayerActor.Instance
        local steps = player.mVyPlayerActorGridMoveCtrl
        seen = {}
        for _, name in ipairs{'SetNextTargetPos', 'OnMoveUpdate', 'DoBehavior'} do
            local own
            own = patch(VyPlayerActorGridMoveCtrl, name, function(...) seen[name] = true return own(...) end)
        end
        player.shouldShowClickEffect = true
        assert(not player:ShouShowClickEffect())
        player:MoveToTarget(VyMapData.GridIndex(8, 6), 0)
        assert(player:ShouShowClickEffect()))",
                 "test");
    run(60);
    EXPECT_EQ(shown(), "8,6");
    scripts->run("assert(seen.SetNextTargetPos and seen.OnMoveUpdate and seen.DoBehavior)", "test");

    const auto ground = make<SceneObject>("ground")->add<VyClickGroundDispatcher>();
    ground->clickEffGo = make<SceneObject>("mark");
    scripts->run("assert(TouchState.NULL == 0) VyClickGroundDispatcher.Instance.EnableClickEffectOrNot = false",
                 "test");
    // The script sets the property by its name, and the mark on the ground has to vanish at once.
    EXPECT_FALSE(ground->clickEffGo->isActive());
    scripts->close();
}

// The log has the sign for automatic walking together with the arrival. Without a way the sign is
// switched off again and the arrival isn't called.
TEST_F(MovesTest, AnAutomaticWalkWithoutAWayDoesntArrive) {
    VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
    buildWall();
    std::string log;
    const Callback<void(bool, Ref<VyAutoParam>)> sign = [&](bool isLed, const Ref<VyAutoParam>&) {
        log += isLed ? "led " : "not led ";
    };
    Messenger::Instance()->AddEventListener(MessageEventType::STR_AUTONAVGATIONSTATE, sign);
    const auto walkNear = [&](GridIndex cell) {
        // The third argument of the parameter is how far from the goal the walk may stop: with 1
        // the walk to 8,4 ends on 8,5.
        const auto walk = make<VyMoveGoto>(60, 3);
        walk->Init({make<VyAutoParam>(0u, cell, 1, 0u, 0u)});
        VyAutoGotoManager::Instance()->Go(walk, [&] { log += "at " + text(server); });
        run(200);
        return std::exchange(log, "");
    };
    EXPECT_EQ(walkNear({14, 9}), "led not led ");
    EXPECT_EQ(walkNear({8, 4}), "led at 8,5");
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_AUTONAVGATIONSTATE, sign);
    VyMapManager::Instance()->m_CurMapInfo = nullptr;
}

// An action at the end of an approach depends on getting there. Each kind of target is approached,
// and a break after 5 frames has to cancel both the walk and what was to follow it.
TEST_F(MovesTest, WhoIsStoppedOnTheWayToSomebodyDoesNothingFromAfar) {
    std::string log;
    auto kind = emMapObjType::CRET_NPC;
    bool isThing = false;
    meet({8, 22});
    // The same actor plays all the targets, since kind and isThing are read at each call.
    replace<&VyNetworkPlayerActor::actorType>(Callback<emMapObjType()>([&] { return kind; }));
    replace<&VyNetworkPlayerActor::ActorFilter>(Callback<bool()>([] { return true; }));
    replace<&VyClickActorDispatcher::IsStaticActor>(Callback<bool()>([&] { return isThing; }));
    replace<&VyClickActorDispatcher::OnVisitNPC>(Callback<void()>([&] { log += "talks "; }));
    replace<&VyAutoBattleManager::SetColletState>(Callback<void()>([&] { log += "gathers "; }));
    const auto skill = make<SkillBaseData>();
    skill->nAttackRange = 1;
    const auto press = [&](bool stops) {
        // Each approach starts from 8,8 again, whatever the last one did.
        player->MoveToTarget(GridIndex(8, 8), 0);
        run(200);
        other->actorDispathcer->OnPressDownEvent(List<Value>{skill});
        run(5);
        if (stops) player->BreakToTarget({}, false);
        run(200);
        return std::exchange(log, "") + text(server);
    };
    // The conversation starts ten cells before the 8,22 of the other one. After a break just the
    // step under way is finished, which ends on 8,9.
    EXPECT_EQ(press(false), "talks 8,12");
    EXPECT_EQ(press(true), "8,9");
    kind = emMapObjType::CRET_NETWORKPLAYER;
    EXPECT_EQ(press(true), "8,9");
    isThing = true;
    EXPECT_EQ(press(true), "8,9");
    dropAllPatches();  // they read this test's variables
}

// The cast waits for the end of the step, so that its direction and its cell are those of a
// standing player. The log gives the order: the effect is shown, the server is told, the timers
// start.
TEST_F(MovesTest, ASkillAimedAtTheGroundIsCastAtTheEndOfTheStep) {
    const auto wall = make<SkillBaseData>();
    wall->nEffectID = 20070;
    wall->nPublicCD = 1;
    std::string log;
    const auto number = [](auto value) { return std::to_string(static_cast<int>(value)) + " "; };
    replace<&SkillDataManager::GetSkillBaseData>(Callback<Ref<SkillBaseData>()>([&] { return wall; }));
    replace<&VySkillHelper::Checker>(Callback<bool()>([] { return true; }));
    replace<&VySkillCompnent::CastSkill>(Callback<void(Ref<VyEffectCastInfo>)>([&](const Ref<VyEffectCastInfo>& cast) {
        log += "shows " + number(cast->magicID);
        EXPECT_EQ(cast->skillDir, EFaceDir::Right);
    }));
    replace<&ClientQuestCmdGlobal::stCretAttack>(
        Callback<void(u32, u32, GridIndex)>([&](u32 id, u32, GridIndex at) { log += number(id) + "at " + text(at); }));
    replace<&VySkillHelper::SetSkillTimer>(
        Callback<void(u32, int, int)>([&](u32, int own, int all) { log += " waits " + number(own) + number(all); }));
    const auto camera = make<SceneObject>("main")->add<Camera>();
    // Camera::main() is needed below to turn the cell into a point on the screen.
    camera->isMain = true;
    const auto ground = make<SceneObject>("ground")->add<VyClickGroundDispatcher>();
    const auto helper = VySkillHelper::Instance();
    const auto aim = [&](GridIndex cell) {
        const Vector2 centre = VyGameMapMgr::Instance()->Grid2Pos(cell);
        InputEvent finger;
        finger.pointer = 0;
        finger.position = Camera::main()->toScreen({centre.x, centre.y, 0}).xy();
        theInput().add(finger);
        // The same event is sent a second time as a release, so position and pointer match the
        // press.
        finger.kind = InputKind::Release;
        theInput().add(finger);
        run(60);
        return std::exchange(log, "");
    };
    // Without a dragged skill a touch on the ground casts nothing.
    EXPECT_EQ(aim({10, 7}), "");
    helper->IsDragSkill2008 = true;
    player->MoveToTarget(GridIndex(8, 1), 0);
    // The walk to 8,1 is broken off after its first step, on 8,7. From there 10,7 lies in the same
    // row, which is why the effect has to point to the right.
    EXPECT_EQ(aim({10, 7}), "shows 20070 2007 at 10,7 waits 0 800 ");
    EXPECT_EQ(shown(), "8,7");

    replace<&VyAutoBattleManager::IsAutoBattleState>(Callback<bool()>([] { return true; }));
    helper->nextSkill = 2008;
    // During an automatic fight the aimed cell is just stored; the later call without a cell of
    // its own then casts at 11,7.
    EXPECT_EQ(aim({11, 7}), "");  // the fight casts it next
    EXPECT_TRUE(helper->IsNextSkill2008);
    ground->ForceCall2008({}, true);
    EXPECT_EQ(log, "shows 20070 2008 at 11,7 waits 0 800 ");
    // The helper is shared, and these marks would make the next touch on the ground a cast.
    helper->IsDragSkill2008 = helper->IsNextSkill2008 = false;
    helper->nextSkill = 0;
}

// A refusal ends a single walk but not an automatic one, which sets out again after a pause. The
// second half makes sure that it doesn't do so when the player has broken off or the map has
// changed during that pause.
TEST_F(MovesTest, AnAutomaticWalkThatWasRefusedGoesOn) {
    VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
    const auto goal = make<VyAutoParam>(0u, GridIndex(8, 1), 0, 0u, 0u);
    const auto walk = make<VyMoveGoto>(60, 3);
    walk->Init({goal});
    std::string end;
    const auto automatic = VyAutoGotoManager::Instance();
    automatic->Go(walk, [&] { end += text(server); });
    run(15);
    // The next step after 15 frames is refused, and the walk still gets to 8,1.
    refuses = true;
    run(200);
    EXPECT_EQ(end, "8,1");

    // Not for somebody who wants something else, nor on another map.
    const Callback<void()> stop = [&] {
        player->BreakToTarget({}, false);
        player->BreakToTarget({}, false);
    };
    const Callback<void()> leave = [&] {
        refuses = true;
        run(10);  // it waits to set out again
        VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
        VyMapManager::Instance()->m_CurMapInfo->mapID = 7;
    };
    for (const auto& breakOff : {stop, leave}) {
        // Chooses the end that the player isn't on, since a goal already reached would prove
        // nothing.
        goal->grid = text(server) == "8,1" ? GridIndex(8, 9) : GridIndex(8, 1);
        // The walk object is used again, so the mark of its last arrival has to be taken back.
        walk->bReached = false;
        end.clear();
        automatic->Go(walk, [&] { end += "arrived"; });
        run(15);
        breakOff();
        run(200);
        EXPECT_EQ(end, "");
        EXPECT_NE(text(server), text(goal->grid));
    }
    VyMapManager::Instance()->m_CurMapInfo = nullptr;
}

// The client may walk to the goal on its own while no step reaches the server. That must not count
// as an arrival, and once the server has put the player back the walk has to begin anew.
TEST_F(MovesTest, WhoWalkedWhileTheServerWasAwaySetsOutAgain) {
    VyMapManager::Instance()->m_CurMapInfo = make<MapInfo>();
    const auto gate = make<MapRouteSingleInfo>();
    gate->mapTrans = make<MapTrans>();
    gate->mapTrans->x = 8;
    gate->mapTrans->y = 1;
    gate->mapTrans->mapID = "5";
    const auto request = make<VyAutoParam>(0u, GridIndex(8, 1), 0, 0u, 0u);
    const auto toGate = make<VyAutoMapGoto>(60, 3), toGateUnnoticed = make<VyAutoMapGoto>(60, 3);
    const auto toCell = make<VyMoveGoto>(60, 3);
    for (const auto& way : {toGate, toGateUnnoticed}) way->Init({gate, request});
    toCell->Init({request});
    // A reference into the user's record, so that assigning to it below switches the state of the
    // connection.
    bool& isLost = UserInfo::Instance()->m_bReConGameSetrver;
    // The loss is noticed after 10 frames, during the walk, or after 300, when the player may have
    // reached the gate already.
    const struct {
        Ref<VyAutoGotoBase> step;
        int noticedAfter;  // frames
    } cases[] = {{toGate, 10}, {toGateUnnoticed, 300}, {toCell, 10}};
    for (const auto& c : cases) {
        player->MoveToTarget(GridIndex(8, 8), 0);
        run(300);
        bool hasArrived = false;
        VyAutoGotoManager::Instance()->Go(c.step, [&] { hasArrived = true; });
        run(5);
        for (int i = 0; i < 600; ++i) {
            isLost = i >= c.noticedAfter;
            // Drops the steps announced in the frame before, so the server stays where the first
            // frames have left it.
            toServer.clear();
            run(1);
        }
        // The client has walked the whole way in its own view, which is what makes a false arrival
        // possible.
        EXPECT_EQ(shown(), "8,1");
        EXPECT_FALSE(hasArrived);
        // The reconnected server names its own cell, and the player is moved back to it before the
        // connection counts as restored.
        putOn(server);
        run(5);
        isLost = false;
        run(300);
        EXPECT_EQ(text(server), "8,1");
    }
    // The manager is shared and would go on with the last walk in the next test.
    VyAutoGotoManager::Instance()->Clear();
    VyMapManager::Instance()->m_CurMapInfo = nullptr;
}

// Nothing new is announced while the flag is set. The step to 8,7 went out before that and is
// still taken; the rest of the first walk and the whole second one are not.
TEST_F(MovesTest, NobodyWalksOnAMapThatStillLoads) {
    player->MoveToTarget(GridIndex(8, 5), 0);  // this step is announced already
    UserInfo::Instance()->WaitClientIsReady = true;
    run(60);
    player->MoveToTarget(GridIndex(8, 4), 0);
    run(60);
    EXPECT_EQ(text(server), "8,7");
    UserInfo::Instance()->WaitClientIsReady = false;
}

// The remembered target is forgotten when the actor with its id leaves, so that whoever gets the
// id later isn't taken for it. The departure of number 3 must leave target 2 alone.
TEST_F(MovesTest, WhoeverGetsTheIdOfTheLastTargetIsntOne) {
    for (const u32 id : {2u, 3u}) {
        player->lastTmepID = 2;
        const auto gone = make<stMapRemoveCret>();
        gone->dwTmpId = id;
        MsgReciveer::Instance()->OnReceiveMsg(gone->GetBytes());
        EXPECT_EQ(player->lastTmepID, id == 2 ? 0 : 2);
    }
}

// A push that is cut off after 3 frames must not go on in the player's next life. This holds for a
// new initialisation as well as for a map that was loaded without taking the player off it.
TEST_F(MovesTest, ThePlayersNextLifeIsntPushedByTheLast) {
    server = {8, 4};
    const auto push = moved();
    push->btMoveType = static_cast<u8>(emMoveType::emReverse);
    player->AddMove(push);
    run(3);
    const auto data = player->data;
    player->OnRemoveFromMap();
    data->actorGrid = server = {6, 9};
    player->Init(data);
    run(60);
    EXPECT_EQ(shown(), "6,9");

    server = {6, 5};
    player->AddMove(push);
    run(3);
    UserInfo::Instance()->playerGrid = server = {6, 9};
    VyMapManager::Instance()->OnMapLoadOK();
    run(60);
    EXPECT_EQ(shown(), "6,9");
    // The player's cell has to be entered anew after the arrival, since being drawn there isn't
    // enough for others to find it.
    EXPECT_TRUE(VyActorCreaterManager::Instance()->CheckGrid(server));  // others find it there
}

// The events alone tell of a movement here, while the first actor itself stays on 8,5. A follower
// that still listens to an actor it has left would therefore walk to the cell in the event.
TEST_F(MovesTest, OnlyTheLastOneFollowedLeadsThePlayer) {
    const auto first = another(2, {8, 5}), second = another(3, {6, 9});
    const auto whereAfterFirstMoves = [&](GridIndex to) {
        first->DispatchEvent(VyEventDispatchType::ActorMove, List<Value>{to});
        run(200);
        return text(server);
    };
    player->AttachFollowTarget(first, false, 0, 1);
    // Follows the event to 8,4, as the first actor is the one followed.
    EXPECT_EQ(whereAfterFirstMoves({8, 4}), "8,4");
    player->AttachFollowTarget(second, false, 0, 1);
    // Now it follows the second one and goes to that one's cell, 6,9, although the first one
    // speaks of 8,1.
    EXPECT_EQ(whereAfterFirstMoves({8, 1}), "6,9");
    player->AttachFollowTarget(first, false, 0, 1);
    run(200);
    player->CheckFollowTarget(99, 0.1f, false, 0);  // nobody is there
    run(20);
    player->ClearFollowTarget();
    // The player had gone back to the first actor on 8,5. After the search for the unknown id 99
    // and the clearing no listener may be left, so it stays there.
    EXPECT_EQ(whereAfterFirstMoves({8, 1}), "8,5");
    for (const auto& actor : {first, second}) actor->OnRemoveFromMap();
}

TEST_F(MovesTest, TheRevivedHaveTheirShadowAgain) {
    const auto look = make<SceneObject>("look")->add<VyOneDrawCallMatCtrl>();
    const auto drawn = look->object()->add<SpriteRenderer>();
    look->_renderer = Ref<Renderer>(drawn);
    player->mSMCtrl = look;
    // Gives -1 when the renderer has no value of its own, in which case that of the material
    // applies. A revival has to restore exactly this and not write some fixed number.
    const auto shadow = [&] {
        const auto own = make<PropertyBlock>();
        drawn->getProperties(own);
        return own->has(StringArrayExtend::shadowAlpha) ? own->number(StringArrayExtend::shadowAlpha) : -1;
    };
    // In the second turn the added component supplies 0.5, which has to come back after the shadow
    // was set to 0 by the death.
    for (const float usual : {-1.0f, 0.5f}) {  // the material's, or one set by the template
        if (usual > 0) look->object()->add<VyShadowMaterialParam>()->isUse = true;
        live(false);
        run(2);
        EXPECT_EQ(shadow(), 0);
        live(true);
        run(2);
        EXPECT_EQ(shadow(), usual);
    }
}

// The living strike comes first to show that the key leads to a blow at all; otherwise the 0 for
// the dead would say nothing.
TEST_F(MovesTest, TheDeadDontStrike) {
    int blows = 0;
    replace<&PlayerAttackDo::DoActor>(Callback<void(Ref<VyActorBindData>, Ref<BehaviorParams>)>(
        [&](const Ref<VyActorBindData>&, const Ref<BehaviorParams>&) { ++blows; }));
    const auto strike = [&] {
        strikeTheAir();
        run(2);
        return std::exchange(blows, 0);
    };
    EXPECT_EQ(strike(), 1);
    live(false);
    run(2);
    EXPECT_EQ(strike(), 0);
}

// Each actor begins something, dies, and is then told to attack. A trigger left over from the
// first deed or from the late attack would lift it from "fall" to "stand" again, and the final
// state shows it.
TEST_F(MovesTest, WhoDiesWhileDoingSomethingStaysDown) {
    const auto monster = make<SceneObject>("monster")->add<VyNormalMonsterActor>();
    // Put together by hand instead of by Init(): the behaviours need just the data, the bound data
    // and their control.
    monster->data = make<VyMonsterData>();
    monster->actorBindData = monster->object()->add<VyActorBindData>();
    monster->mVyActorBehaviorCtrl = monster->object()->add<VyActorBehaviorCtrl>();
    monster->mVyActorBehaviorCtrl->Init(monster);
    std::string ways = R"({"to": "fall", "when": {"deadthstate": true}})";
    // No transition names a state to leave, so any of these parameters left behind can also act on
    // the fallen.
    for (const std::string up : {"skillstate", "beatenstate", "dashTrigger", "idleTrigger", "moveTrigger", "Right"})
        ways += R"(, {"to": "stand", "when": {")" + up + R"(": true}})";
    const auto does = make<BehaviorParams>();
    does->bForceIdle = does->doDeadth = true;
    for (const Ref<VyActorBase>& actor :
         {Ref<VyActorBase>(player), Ref<VyActorBase>(meet({8, 5})), Ref<VyActorBase>(monster)}) {
        const auto machine = actor->object()->add<Animator>();
        machine->controller = AnimationController::parse(
            R"({"start": "stand", "states": {"stand": {}, "fall": {}}, "transitions": [)" + ways + "]}");
        actor->object()->add<VyGetAnimator>()->animator = machine;
        const auto behaviours = actor->mVyActorBehaviorCtrl;
        behaviours->Release();  // it looked for its machines before
        for (const auto deed :
             {emBehavior::emMove, emBehavior::emAttack, emBehavior::emBeaten, emBehavior::emDash, emBehavior::emIdle}) {
            SCOPED_TRACE(actor->object()->name + " " + std::string(textOf(deed)));
            actor->data->nowHP = 10;
            behaviours->InitCom(actor);
            run(2);
            EXPECT_EQ(machine->state(), "stand");
            actor->actorBindData->eFaceDir = EFaceDir::Right;
            // With an emptied cache the direction counts as changed, so the deed also sets the
            // parameter "Right", one of those that could raise the dead.
            actor->actorBindData->eFaceDirCache = EFaceDir::None;
            behaviours->DoBehavior(deed, false, actor->actorBindData, does);
            if (deed == emBehavior::emMove && actor == Ref<VyActorBase>(player)) run(1);  // it turns after the frame
            actor->data->nowHP = 0;
            behaviours->DoBehavior(emBehavior::emDeadth, false, actor->actorBindData, does);
            behaviours->DoBehavior(emBehavior::emAttack, false, actor->actorBindData, does);  // heard of too late
            run(3);
            EXPECT_EQ(machine->state(), "fall");
        }
    }
}

// The target leaves during the approach, and its body is at once used for somebody else at 8,16.
// An approach that held on to the body would turn round and follow the stranger.
TEST_F(MovesTest, AnApproachEndsWhenItsTargetLeaves) {
    replace<&VyNetworkPlayerActor::ActorFilter>(Callback<bool(emMapObjType, Ref<SkillBaseData>, bool)>(
        [](emMapObjType, const Ref<SkillBaseData>&, bool) { return true; }));
    const auto skill = make<SkillBaseData>();
    skill->nSkillID = 2001;
    skill->nAttackRange = 1;
    const auto data = meet({8, 1})->actorData();
    other->actorDispathcer->OnPressDownEvent(List<Value>{skill});
    run(10);
    other->OnRemoveFromMap();
    other->object()->recycle();
    other->object()->setActive(true);
    data->actorGrid = {8, 16};
    other->Init(data);  // somebody else has its body
    run(30);
    const std::string here = text(server);
    // Shows that the approach had begun before the target left.
    EXPECT_NE(here, "8,8");
    run(400);
    EXPECT_EQ(text(server), here);
}

// A cast is kept while the actor is being moved and is let go when it gets to the cell named in
// the cast. The cases differ in what comes between: a push, a push during a step, a newer cast and
// a long queue of steps.
TEST_F(MovesTest, WhoIsPushedCastsWhenItEnds) {
    std::string casts;
    replace<&VySkillCompnent::CastSkill>(Callback<void(Ref<VyEffectCastInfo>)>([&](const Ref<VyEffectCastInfo>& info) {
        casts += std::to_string(info->magicID) + " ";
        // The cast itself moves the actor on, so a cast that is let go must not be found waiting
        // again by this call.
        other->WarpToServerTarget();  // as a blow does
    }));
    meet({8, 5});
    const auto cast = [&](u32 magic, GridIndex from) {
        const auto info = make<VyEffectCastInfo>();
        info->magicID = magic;
        info->posX = from.xIndex;
        info->posY = from.yIndex;
        other->OnCastSkill(info, true, false);
        return std::exchange(casts, "");
    };
    for (const auto type : {emMoveType::emReverse, emMoveType::emCollision}) {
        // The first push goes from 8,5 to 6,5 and the second one back, so both cover two cells.
        const GridIndex end(type == emMoveType::emReverse ? 6 : 8, 5);
        sendOther(end, type);
        run(3);
        EXPECT_EQ(cast(1, end), "");
        run(30);
        EXPECT_EQ(std::exchange(casts, ""), "1 ");
    }
    sendOther({9, 5}, emMoveType::emMove_Run);
    EXPECT_EQ(cast(2, {9, 5}), "");
    // No frame is played in between: the new push itself has to bring out the cast that was
    // waiting for 9,5.
    sendOther({8, 5}, emMoveType::emReverse);  // before it gets there
    EXPECT_EQ(std::exchange(casts, ""), "2 ");
    run(30);

    sendOther({9, 5}, emMoveType::emMove_Run);
    // The walk ends on 9,5 and this cast waits for 10,5. Number 4 is cast at once and makes it
    // void, so getting to 10,5 later brings nothing.
    EXPECT_EQ(cast(3, {10, 5}), "");
    run(60);
    EXPECT_EQ(cast(4, {9, 5}), "4 ");
    sendOther({10, 5}, emMoveType::emMove_Run);
    run(60);
    EXPECT_EQ(casts, "");  // 3 is long out of date

    // Eight steps, from 9,5 to 2,5, wait together. The actor doesn't walk each of them, and the
    // cast for 8,5 must come even if that cell is passed over.
    for (int x = 9; x > 1; --x) sendOther({x, 5}, emMoveType::emMove_Run);
    EXPECT_EQ(cast(5, {8, 5}), "");
    run(60);
    EXPECT_EQ(casts, "5 ");  // though so many steps wait that this one is skipped
}

// The last argument of the cast announces a second half, which ForceAttack() brings. Undisturbed
// that makes 2 casts; a stop, a revival or a step in between leaves 1.
TEST_F(MovesTest, ABlowsSecondHalfEndsWithWhatComesNext) {
    int casts = 0;
    replace<&VySkillCompnent::CastSkill>(Callback<void(Ref<VyEffectCastInfo>)>([&](const auto&) { ++casts; }));
    meet({8, 5});
    const auto castsAfter = [&](const std::function<void()>& next) {
        other->OnCastSkill(make<VyEffectCastInfo>(), true, true);
        next();
        other->ForceAttack();  // the second half
        return std::exchange(casts, 0);
    };
    EXPECT_EQ(castsAfter([] {}), 2);
    EXPECT_EQ(castsAfter([&] { other->BreakMoveRet(other->transform()->position(), EFaceDir::Right); }), 1);
    EXPECT_EQ(castsAfter([&] { other->ResetAllComponent(); }), 1);  // a revival
    // Again 2, but for another reason: the first half and the new blow, while the second half of
    // the old one is dropped.
    EXPECT_EQ(castsAfter([&] { other->OnCastSkill(make<VyEffectCastInfo>(), true, false); }), 2);
    EXPECT_EQ(castsAfter([&] { sendOther({9, 5}, emMoveType::emMove); }), 1);
}

// The replaced method stands for a script that does nothing with a step. The step has to stay in
// the queue, so that it can still be taken once the script is gone.
TEST_F(MovesTest, AScriptMayHoldAMonstersStepsBackOrLetNoneWait) {
    const auto monster = make<SceneObject>("monster")->add<VyNormalMonsterActor>();
    const auto data = make<VyMonsterData>();
    data->nowHP = 10;
    data->actorGrid = {5, 5};
    monster->Init(data);
    run(5);
    const auto sendTo = [&](GridIndex cell) {
        server = cell;
        const auto step = moved();
        step->dir = VyCommonHander::FaceDirToServer(EFaceDir::Right);
        monster->AddMove(step);
    };
    sendTo({6, 5});
    replace<&ServerMovedActor::AddMoveInner>(Callback<void()>([] {}));
    monster->WarpToServerTarget();
    EXPECT_EQ(text(monster->actorBindData->grid), "5,5");
    dropAllPatches();
    monster->WarpToServerTarget();
    // Nothing was sent a second time; this is the step that was held back before.
    EXPECT_EQ(text(monster->actorBindData->grid), "6,5");

    // Below zero even an empty queue is over the limit, and the step to 7,5 still has to be
    // walked. The constant is shared, so it is restored further down.
    const int usual = std::exchange(GameConst::_Instance()->N_MAXMOVECMDNUM, -1);
    sendTo({7, 5});
    run(60);
    EXPECT_EQ(text(monster->actorBindData->grid), "7,5");
    GameConst::_Instance()->N_MAXMOVECMDNUM = usual;
    monster->OnRemoveFromMap();
}

// The same body is used three times, twice by its own state manager and then as a child of another
// object, whose manager has to find the animator below itself. What the last user left behind must
// not show.
TEST_F(MovesTest, ABodyFromThePoolBelongsToItsNextActor) {
    const auto body = make<SceneObject>("body"), pet = make<SceneObject>("pet");
    const auto machine = addMachine(body);
    const auto ofBody = body->add<VyActorStateManager>(), ofPet = pet->add<VyActorStateManager>();
    // Hides the fixture's function of the same name.
    const auto live = [&](const Ref<VyActorStateManager>& states) {
        states->Init(player);
        EXPECT_TRUE(states->BehaviorCheck(emBehavior::emIdle));
        run(10);
        EXPECT_TRUE(states->IsState(emStateType::emIdle));
        machine->play(Animator::hash("fall"), 0);
        run(1);
        EXPECT_TRUE(states->IsState(emStateType::emDeath));
        // One frame after the start of the fall; a progress kept from the last use would be far
        // beyond that.
        EXPECT_LT(states->Progress(), 0.1f);  // it doesn't lie there yet
        run(100);
        body->recycle();
        body->setActive(true);
    };
    live(ofBody);
    live(ofBody);
    body->transform()->setParent(pet->transform(), false);
    live(ofPet);
}

// Writes down one digit for each of six strikes: three without a direction from "stand", "walk"
// and "blow", one that says down, one without a direction after it, and one of a dead actor.
TEST_F(MovesTest, WhoStrikesLooksWhereItDidUnlessTheServerSaysOtherwise) {
    const auto blows = [&](const Ref<ServerMovedActor>& actor, const Ref<VyActorDataBase>& data) {
        const auto machine = addMachine(actor->object());
        actor->object()->add<VyGetAnimator>()->animator = machine;
        data->nowHP = 10;
        data->actorGrid = {8, 5};
        data->eFaceDir = EFaceDir::Right;
        actor->Init(data);
        run(5);
        std::string directions;
        const auto strike = [&](EFaceDir direction) {
            const auto cast = make<VyEffectCastInfo>();
            cast->nActionID = 1;
            cast->skillDir = direction;
            // Set back before each strike, so a 0 in the result means that the strike set nothing.
            machine->set(ActionHashCode::skillIndexCode, 0);
            actor->OnCastSkill(cast, true, false);
            directions += std::to_string(static_cast<int>(machine->get(ActionHashCode::skillIndexCode)));
        };
        for (const std::string state : {"stand", "walk", "blow"}) {
            machine->play(Animator::hash(state), 0);
            run(2);
            strike(EFaceDir::None);
        }
        machine->play(Animator::hash("stand"), 0);
        run(2);
        strike(EFaceDir::Down);
        strike(EFaceDir::None);
        data->nowHP = 0;
        strike(EFaceDir::None);
        actor->OnRemoveFromMap();
        return directions;
    };
    const auto body = [] { return make<SceneObject>("body"); };
    // Facing right gives 5 for the first three strikes. The given direction gives 7, the next
    // strike keeps it, and the dead actor leaves 0.
    EXPECT_EQ(blows(body()->add<VyNetworkPlayerActor>(), make<VyNetWorkActorData>()), "555770");
    EXPECT_EQ(blows(body()->add<VyNormalMonsterActor>(), make<VyMonsterData>()), "555770");
    EXPECT_EQ(blows(body()->add<VyPetActor>(), make<VyPetData>()), "550770");  // one blow after the other
}

// While the actor is hidden its state changes to "fall". When it is shown again it has to look up
// the clothes for that state, not for the one in which it vanished.
TEST_F(MovesTest, WhoWasHiddenComesBackInItsClothes) {
    auto& looks = GameDBConfig::Instance()->m_DicBodyMaleAnimaFrameInfo;
    const auto falling = make<VyAnimFrameInfo>();
    // Number 5 is the dress given below, and "fall" is the cloth name of that state in the machine
    // from addMachine(). Both have to match for the entry to be found.
    looks.set("5", {});
    looks["5"].set("fall", falling);
    // Set before the other one appears, which shares this feature and so wears the same dress.
    player->actorData()->feature->siFeature->dress = 5;
    meet({8, 5});
    const auto machine = addMachine(other->object());
    other->setVisible(false);
    machine->play(Animator::hash("fall"), 0);
    run(2);
    other->setVisible(true);
    EXPECT_EQ(other->mVyActorStateManager->m_CurActorState->animaClothAtlas, falling);
    looks.clear();
}

// First the setting hides the dead, and a refresh of its looks must not bring it back. Then the
// setting is off, and three actors share a cell: the dead one must not count towards the limit, so
// all of them stay visible.
TEST_F(MovesTest, TheDeadStayHiddenAndTakeNobodysPlaceOnTheirCell) {
    bool hidesBodies = true;
    replace<&VyPlayerSettingData::GetPlayerSetting>(
        Callback<bool(PlayerGameSettingType, bool)>([&](PlayerGameSettingType type, bool otherwise) {
            return type == PlayerGameSettingType::HidePlayerBody ? hidesBodies : otherwise;
        }));
    const auto dead = meet({8, 5});
    dead->actorData()->nowHP = 0;
    dead->OnActorDeadthDo();
    run(30);
    const GridIndex cell = dead->actorBindData->grid;
    const auto first = another(3, cell);
    EXPECT_FALSE(dead->Visible());
    dead->RefreshFeature();
    EXPECT_FALSE(dead->Visible());

    hidesBodies = false;
    dead->RefreshFeature();
    EXPECT_TRUE(dead->Visible());
    const auto second = another(4, cell);
    run(5);
    VyActorCreaterManager::Instance()->OnVisibleLimit(cell);
    EXPECT_TRUE(dead->Visible() && first->Visible() && second->Visible());
    for (const auto& actor : {first, second}) actor->OnRemoveFromMap();
}

// A fighter hidden by the player's preference must stay hidden when its death is handled, although
// the death itself has to be noted.
TEST_F(MovesTest, ADeathShowsNoFighterThatWasHidden) {
    replace<&PlayerPreference::DisagreeDisplayZhanShen>(Callback<bool()>([] { return true; }));
    // The function is overloaded, and a template argument has to name one overload, hence the
    // constant with the cast. The same goes for the one below.
    constexpr auto isFighter = static_cast<bool (VyActorCreaterManager::*)(const Ref<VyActorDataBase>&)>(
        &VyActorCreaterManager::IsZhanShenType);
    replace<isFighter>(Callback<bool(Ref<VyActorDataBase>)>([](const Ref<VyActorDataBase>&) { return true; }));
    const auto fighter = meet({8, 5});
    fighter->actorData()->feature->dwMasterTmpID = 7;
    fighter->InitVisible();
    EXPECT_FALSE(fighter->Visible());
    constexpr auto find =
        static_cast<Ref<VyActorBase> (VyActorCreaterManager::*)(u32)>(&VyActorCreaterManager::GetActorBase);
    // meet() doesn't enter the actor in the dictionary, so the lookup for the message is answered
    // here, whatever the id.
    replace<find>(Callback<Ref<VyActorBase>(u32)>([&](u32) { return fighter; }));
    const auto death = make<stCretLifestateChange>();
    death->dwTmpId = 2;
    death->bytecurLifeState = 1;
    // Goes straight to the receiver and not through run(), which would have emptied the health of
    // the player.
    MsgReciveer::Instance()->OnReceiveMsg(death->GetBytes());
    EXPECT_TRUE(fighter->IsDie());  // though nobody has said yet how much life it lost
    EXPECT_FALSE(fighter->Visible());
}

// The thing is pressed in each fourth frame during the approach. A repeated press must neither
// start the gathering twice nor keep the player from arriving; it stops on 8,3, two cells before
// the thing.
TEST_F(MovesTest, GatheringBeginsThoughTheThingIsPressedAgainAndAgain) {
    replace<&VyClickActorDispatcher::IsStaticActor>(Callback<bool()>([] { return true; }));
    const auto battle = VyAutoBattleManager::Instance();
    int begun = 0;
    constexpr auto spawn =
        static_cast<void (VyPoolManagerNew::*)(EmMapLoadObjType, const std::string&, bool, bool, LoadOptions,
                                               const VyPoolManagerNew::OnSpawnInitOK&, const List<Value>&)>(
            &VyPoolManagerNew::Spawn);
    replace<spawn>(Callback<void(EmMapLoadObjType, std::string)>(
        [&](EmMapLoadObjType, const std::string& name) { begun += name == "autoColletTemplate"; }));
    VyActorCreaterBase::SetNewActorInDic(2, meet({8, 1}));
    int frame = 0;
    run(400, [&] {
        // The presses stop once the gathering has begun, so the count is about those made on the
        // way.
        if (++frame % 4 == 0 && !battle->isColletState) other->actorDispathcer->OnPressDownEvent(List<Value>{});
    });
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(text(server), "8,3");
    // The manager is shared, and without this the next test would begin in the middle of
    // gathering.
    battle->SetColletState(false);
}

// Clothes are looked for in two places, the state's own and the usual ones. The picture has to
// come from the usual ones while the own ones are missing, and change over when they are there.
TEST_F(MovesTest, TheUsualClothesAreSeenInEachState) {
    const auto look = make<SceneObject>("look")->add<VyOneDrawCallMatCtrl>();
    look->setEnableCharacter(true);
    const auto usual = make<VyAnimFrameInfo>();
    usual->frames.add("die_left_0");
    usual->flipX = true;
    replace<&VyActorBase::smCtrl>(Callback<Ref<VyCharacterSMCtrlBase>()>([&] { return look; }));
    replace<&VyActorStateBase::AnimaClothDefaultAtlas>(Callback<Ref<VyAnimFrameInfo>()>([&] { return usual; }));
    // One entry for each request that is expected, taken from the front. The list has to be filled
    // anew before each update.
    std::vector<Ref<Sprite>> pictures(1, make<Sprite>());  // as they are asked for
    replace<&VyAnimFrameInfo::GetSprite>(Callback<Ref<Sprite>(int)>([&](int) {
        const Ref<Sprite> next = pictures.front();
        pictures.erase(pictures.begin());
        return next;
    }));
    const auto state = make<VyActorDeadthState>();
    const auto data = make<BindData>();
    data->playMode = PlayMode::NORMAL;
    state->OnStateEnter(data, make<SceneObject>("machine")->add<Animator>(), player, false);
    state->OnStateUpdate(data, player);
    EXPECT_TRUE(look->body);
    EXPECT_TRUE(look->_flipX);

    // Its own come late, when the last frame of the fall is seen already.
    state->animaClothAtlas = usual;
    // Makes the state forget which frame it showed last, so the next update draws again.
    state->lastFrame = -1;
    const auto own = make<Sprite>(), shade = make<Sprite>();
    // The own clothes are asked first and have no picture yet, so the second request goes to the
    // usual ones and gets this one.
    pictures = {nullptr, shade};
    state->OnStateUpdate(data, player);
    EXPECT_EQ(look->body, shade);
    // The fall shows its last frame already, so the frame number no longer changes. The update
    // still has to ask again, or the actor would lie there in the usual clothes.
    pictures = {own};
    state->OnStateUpdate(data, player);
    EXPECT_EQ(look->body, own);
}

}  // namespace
