// Creatures come and go faster than their bodies load.
#include <gmock/gmock.h>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/materials/one_draw_call_mat_ctrl.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/world/actors/animation/actor_animation_atlas.hpp"
#include "client/world/actors/animation/actor_avatar_part.hpp"
#include "client/world/actors/animation/animator_effect.hpp"
#include "client/world/actors/animation/feature_res_manager.hpp"
#include "client/world/actors/animation/model_layer_mgr.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/pet_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/min_map_object.hpp"
#include "engine/scene/pool.hpp"
#include "engine/script/environment.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"

namespace {

// Sets up the bundles that creature bodies are loaded from and offers shortcuts for asking the
// registry about them. Creation is asynchronous: a create request returns at once and the body
// arrives during load() or waitFor(), so many tests slip a deletion, a rename or a map change into
// that gap. The registry, the user info and the picture cache are reached through singletons or
// statics, so a test that changes them puts them back or clears them.
class ActorRegistryTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        const std::string templates = "resourcesab/templates/scenetemplate/actorbasetemplate/";
        // The bundle path is lower-cased while the file inside keeps its case: "PetBase" is packed
        // as ".../petbase.template" and holds "PetBase.template.json". Each template is nothing
        // but a named object.
        for (const std::string name : {"MonsterBaseNew", "NPCBase", "NetWorkPlayerBase", "PetBase"})
            package(templates + lowerCase(name) + ".template",
                    {{name + ".template.json", R"({"name": ")" + name + "\"}"}});
    }
    void TearDown() override {
        // The character has to leave while the bundles and scenes of the base fixture are still
        // up, so this comes before the base TearDown.
        characterLeaves();
        BundlesTest::TearDown();
    }
    // Makes the smallest create message that yields an actor: full health of 10, a default
    // location and a feature with the kind. The row goes into crettypeid, which is what
    // GetNPCActorByBaseID looks up, while the id is the key for GetActorBase. No siFeature is set,
    // so tests about clothes add one themselves.
    static Ref<msg::stMapCreateCret> creature(u32 id, emMapObjType kind, const std::string& name, u32 row = 7) {
        const auto cmd = make<msg::stMapCreateCret>();
        cmd->dwTmpId = id;
        cmd->szShowName = name;
        cmd->nNowHp = cmd->nMaxHp = 10;
        cmd->location = make<msg::stCretLocation>();
        cmd->feature = make<msg::stCretFeature>();
        cmd->feature->btCretType = static_cast<u8>(kind);
        cmd->feature->crettypeid = row;
        return cmd;
    }
    static Ref<VyActorCreaterManager> manager() { return VyActorCreaterManager::Instance(); }
    // "nobody" covers an actor that was deleted as well as one whose body is still loading, so the
    // result can be polled in waitFor.
    static std::string nameOf(u32 id) {
        const auto actor = manager()->GetActorBase(id);
        return actor ? actor->actorData()->strName : "nobody";
    }
    // Counts the monster components in the scenes and not the entries of the registry. A body left
    // behind by a deleted or replaced creature would therefore show up as one too many, even when
    // looking up the id gives the right actor.
    static int awake() {
        int count = 0;
        for (const auto& root : theScenes().roots()) count += root->getInChildren<VyNormalMonsterActor>(false).size();
        return count;
    }
};
constexpr auto monster = emMapObjType::CRET_MONSTER;

TEST_F(ActorRegistryTest, ABodyBelongsToTheCreatureThatAskedForIt) {
    // No load() runs until all the requests are made, so the requests for 5 and for both holders
    // of 6 are still open when the deletions come.
    manager()->CreateActor(creature(5, monster, "gone"));
    VyActorCreaterBase::DeleteActor(5);
    manager()->CreateActor(creature(6, monster, "first"));
    const auto old = make<msg::stCretMoveRet>();
    old->dwTmpId = 6;
    old->location = make<msg::stCretLocation>();
    old->location->ncurx = 99;
    // This move is meant for the first holder of id 6. It is noted before any body exists, so it
    // has to be forgotten together with that creature; otherwise the second holder would start at
    // column 99.
    manager()->RecordCretMoveRet(old);
    VyActorCreaterBase::DeleteActor(6);
    manager()->CreateActor(creature(6, monster, "second"));  // the server gives the id to another one
    // The rename also comes before the body and has to win over the name "second" in the create
    // message.
    VyActorCreaterBase::OnActorNameChange(6, "renamed");
    load();
    EXPECT_EQ(nameOf(5), "nobody");
    EXPECT_EQ(nameOf(6), "renamed");
    EXPECT_NE(manager()->GetActorBase(6)->ActorBindData()->gridServer.xIndex, 99);
    // Three bodies were asked for, but two of the requests were cancelled, so one may wake up.
    EXPECT_EQ(awake(), 1);

    // Creating over a living actor counts as a replacement: the old body has to go, which is why
    // the count stays at one.
    manager()->CreateActor(creature(6, monster, "third"));  // again, without a removal
    load();
    EXPECT_EQ(nameOf(6), "third");
    EXPECT_EQ(awake(), 1);
    manager()->ClearData(false);
    EXPECT_EQ(awake(), 0);
}

TEST_F(ActorRegistryTest, ABodyIsAskedForAsOftenAsAScriptWants) {
    int failures = 0, ends = 0;
    // The comparison adds 1 for a matching log line and 0 for others, so failures counts the tries
    // that ended with exactly this message.
    const LogSinkHandle log([&](LogLevel, const std::string& line) { failures += line == "路径是空的。"; });
    const auto part = make<VyActorAvatarPart>();  // of no kind: each try fails at once
    // Starting from -2 gives five tries, and three frames are enough for all of them.
    part->Loader(
        1, "7", {}, [&](const Ref<SceneObject>&) { ++ends; }, -2);
    frames(3);
    EXPECT_EQ(failures, 5);
    // So large a negative count cannot be used up in three frames, so tries are still going on
    // when Despawn is called.
    part->Loader(
        1, "7", {}, [&](const Ref<SceneObject>&) { ++ends; }, -100000);
    frames(3);
    part->Despawn();
    // Set back after Despawn, so that whatever is counted from here on comes from a try that
    // outlived it.
    failures = 0;
    frames(3);
    EXPECT_EQ(failures, 0);
    // Both callbacks add to the same counter. The load that gave up and the one cut short by
    // Despawn together report a single end.
    EXPECT_EQ(ends, 1);
}

// Fills a record and an actor with leftovers, deletes the actor and then has the next NPC reuse
// both. Equality of the old and new pointers shows that reuse really took place; without it the
// checks for clean fields would prove nothing.
TEST_F(ActorRegistryTest, NothingOfTheLastCreatureIsLeftInTheNextOne) {
    manager()->CreateActor(creature(1, emMapObjType::CRET_NPC, "elder", 3));
    const auto tips = make<msg::stQuestTips>();
    tips->npcid = 3;
    tips->btnpcshowstatus = static_cast<u8>(NpcState::ONETASKCOMPLETE);
    // The task state is told before the NPC has a body and is keyed by its row, 3, not by its id,
    // 1. It has to be kept until the actor arrives.
    manager()->RecordNpcTaskState(tips);
    load();
    const auto elder = manager()->GetNPCActorByBaseID(3);
    const auto data = elder->GetActorData<VyNPCData>();
    EXPECT_EQ(data->npcState, NpcState::ONETASKCOMPLETE);
    data->newFeature = make<msg::stFeatureExtension>();
    elder->ActorBindData()->boPosionState = true;
    // The body is a separate object that the test goes on holding, so it can tell whether the
    // actor still touches it after giving it up.
    const auto body = make<SceneObject>("body")->add<VyOneDrawCallMatCtrl>();
    elder->mSMCtrl = body;
    elder->trmBindData = body->object()->add<VyActorTrmBindData>();
    elder->curveCom = body->object()->add<VyActorAnimationCurveCom>();
    VyActorCreaterBase::DeleteActor(1);
    EXPECT_FALSE(elder->TrmBindData() || elder->CurveCom());
    EXPECT_FALSE(manager()->GetNPCActorByBaseID(3));
    // Stands for a new owner setting its own transparency. If the reused actor still held mSMCtrl,
    // resetting itself for the smith could overwrite the 0.5 that is checked at the end.
    body->setAlpha(0.5f);  // somebody else has it now

    manager()->CreateActor(creature(2, emMapObjType::CRET_NPC, "smith", 4));
    load();
    const auto smith = manager()->GetNPCActorByBaseID(4);
    const auto next = smith->GetActorData<VyNPCData>();
    EXPECT_EQ(next, data);  // the same record, used again
    EXPECT_EQ(next->npcState, NpcState::NOTASKALL);
    EXPECT_FALSE(next->newFeature);
    EXPECT_EQ(smith, elder);
    EXPECT_FALSE(smith->ActorBindData()->boPosionState);
    EXPECT_EQ(body->_alpha, 0.5f);
}

TEST_F(ActorRegistryTest, PicturesThatComeAfterAMapChangeGoWithTheNextOne) {
    ResourceLoader::OnLoaded answer;
    // Nothing is loaded here: the replacement keeps the callback, so the test decides when the
    // answer comes, in this case after ClearRes.
    replace<&ResourceLoader::LoadResource>(
        Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)>(
            [&](const std::string&, const std::string&, const ResourceLoader::OnLoaded& arrived, LoadOptions,
                const Value&) { answer = arrived; }));
    const auto look = make<VyAnimFrameInfo>();
    look->atlas.add("clothes+blue");
    look->frames.add("stand");
    look->Loader("1", emMapObjType::CRET_PLAYER, LoadOptions::Auto, false);
    VyActorFeatureResManager::ClearRes();
    const auto loaded = make<LoadedRes>();
    loaded->sprites = make<VySpriteAtlas>();
    loaded->sprites->AddSprite("stand", make<Sprite>());
    // The request was made before the map change and is answered after it. The look still gets its
    // sprite, and the late arrival has to be registered as well, or the second ClearRes would not
    // find it to release.
    answer(loaded, {});
    EXPECT_TRUE(look->GetSprite(0));
    VyActorFeatureResManager::ClearRes();
    EXPECT_FALSE(look->GetSprite(0));
}

TEST_F(ActorRegistryTest, AnAnimationFromTwoAtlasesIsWholeAgainAfterAMapChange) {
    // Callbacks are kept by the second argument, the part after the plus: "clothes+first" is
    // answered under "first".
    std::map<std::string, ResourceLoader::OnLoaded> answers;
    replace<&ResourceLoader::LoadResource>(
        Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)>(
            [&](const std::string&, const std::string& atlas, const ResourceLoader::OnLoaded& arrived, LoadOptions,
                const Value&) { answers[atlas] = arrived; }));
    const auto arrive = [&](const std::string& atlas) {
        const auto loaded = make<LoadedRes>();
        loaded->sprites = make<VySpriteAtlas>();
        loaded->sprites->AddSprite("on " + atlas, make<Sprite>());
        // Taking the callback out means one request can be answered once. The second
        // arrive("first") below therefore works only if wear() really asked for that atlas again.
        std::exchange(answers[atlas], {})(loaded, {});
    };
    const auto look = make<VyAnimFrameInfo>();
    // Frame 0 is found only in the first atlas and frame 1 only in the second, so each sprite
    // shows whether its own atlas is there.
    for (const std::string atlas : {"first", "second"}) {
        look->atlas.add("clothes+" + atlas);
        look->frames.add("on " + atlas);
    }
    const auto wear = [&] { look->Loader("1", emMapObjType::CRET_PLAYER, LoadOptions::Auto, false); };
    wear();
    arrive("first");
    // This drops the first atlas while the second is still on its way. The look is then half
    // filled, and the next wear() has to fetch what is missing without losing what came in
    // between.
    VyActorFeatureResManager::ClearRes();
    arrive("second");
    wear();
    arrive("first");
    EXPECT_TRUE(look->GetSprite(0) && look->GetSprite(1));
    VyActorFeatureResManager::ClearRes();
}

TEST_F(ActorRegistryTest, WhoeverHadAnIdBeforeIsGone) {
    const auto shown = [](u32 npc) { return static_cast<bool>(manager()->GetNPCActorByBaseID(npc)); };
    manager()->CreateActor(creature(1, emMapObjType::CRET_NPC, "elder", 3));
    load();
    EXPECT_TRUE(shown(3));
    // The id is the same but the row is new, so the lookup by row needs clearing too: 3 must find
    // nobody once 4 is there.
    manager()->CreateActor(creature(1, emMapObjType::CRET_NPC, "smith", 4));
    load();
    EXPECT_TRUE(!shown(3) && shown(4));

    // The count of visible players has to go down when a player is replaced and up for the next
    // one. If the replaced one were not taken off, the three names would give 1, 2, 3.
    const auto players = [] { return VyNetWorkActorCreater::CurVisibleNetWorkCount(); };
    for (const std::string name : {"Ann", "Bob", "Cid"}) {  // Cid in the body that was Ann's
        manager()->CreateActor(creature(2, emMapObjType::CRET_NETWORKPLAYER, name));
        load();
        EXPECT_EQ(players(), 1);
    }
    // A network player with the id of the player itself gets no second body, so the count stays at
    // one, which is Cid.
    UserInfo::Instance()->m_uTempID = 3;
    manager()->CreateActor(creature(3, emMapObjType::CRET_NETWORKPLAYER, "the player's twin"));
    load();
    EXPECT_EQ(players(), 1);
    // The user info outlives this test, so the id is put back before another test creates a
    // creature 3.
    UserInfo::Instance()->m_uTempID = 0;
}

TEST_F(ActorRegistryTest, ACrowdLeavesBeforeTheNextMapIsHeardOf) {
    for (const u32 id : {1u, 2u}) manager()->CreateActor(creature(id, monster, "wolf"));
    load();
    // An end that takes longer than a frame has time.
    replace<&VyActorBase::UnLoadHUD>(Callback<void()>([] { theClock().setByHand(theClock().realTime() + 1, 0); }));
    std::string heard;
    const auto engine = VyNetworkEngine::Instance();
    // Cuts off the two leading bytes and keeps the text. The empty message has no such bytes, so
    // it has to be dropped from the queue before it gets here.
    const Callback<void(Bytes)> hear = [&](const Bytes& message) { heard += message.substr(2); };
    engine->classOf().field("OnReceiveMsg_Callback")->set(engine.get(), hear);
    // The literals are split after the escapes because a hex escape takes in all hex digits that
    // follow: the "be" of "before" would otherwise become part of the number.
    for (const std::string message : {"",
                                      "\x02\x1E"
                                      "before ",
                                      "\x02\x01"
                                      "map ",
                                      "\x02\x1E"
                                      "after "})
        VyNetworkEngine::msgQueue.add(message);
    // Unloading one wolf moves the clock on by a second and uses up the frame. So the first frame
    // removes one, the second the other, and "map " waits until no actor is left. "after " stays
    // behind it, because messages keep their order.
    for (const int left : {1, 0}) {
        frames(1, 0);
        EXPECT_EQ(VyActorCreaterBase::Actor().size(), left);
        EXPECT_EQ(heard, "before ");
    }
    frames(1, 0);
    EXPECT_EQ(heard, "before map after ");
}

TEST_F(ActorRegistryTest, UnknownKindsAreNobody) {
    // All of them use id 9, so a single lookup afterwards shows whether any of these kinds
    // produced an actor.
    for (const int kind : {0, 5, 99, 100, 200})
        manager()->CreateActor(creature(9, static_cast<emMapObjType>(kind), "x"));
    // Has neither location nor feature, so the manager must check for both before it reads the
    // kind.
    const auto bare = make<msg::stMapCreateCret>();
    manager()->CreateActor(bare);
    load();
    EXPECT_EQ(nameOf(9), "nobody");
    const auto fighter = creature(9, emMapObjType::CRET_COPYHUMAN, "guard");
    // With this flag a copied human counts as a network player, whatever kind the message names.
    fighter->feature->boishumanMaster = 1;
    EXPECT_EQ(manager()->GetActorTypeByCmd(fighter), emMapObjType::CRET_NETWORKPLAYER);
}

TEST_F(ActorRegistryTest, MonstersRoarNowAndThen) {
    const auto roarer = make<SceneObject>("monster")->add<VyNormalMonsterActor>();
    EXPECT_TRUE(roarer->MonsterAttackAudioCDChecker());
    roarer->StartMonsterAttackAudioCDChecker();
    // The pause between roars ends somewhere between 29 and 31 seconds. The test stays a second
    // clear of either side, so it does not depend on the exact frame.
    frames(29, 1);
    EXPECT_FALSE(roarer->MonsterAttackAudioCDChecker());
    frames(2, 1);
    EXPECT_TRUE(roarer->MonsterAttackAudioCDChecker());
}

TEST_F(ActorRegistryTest, TheOwnPetSpeaksAgainAndAgain) {
    const auto row = make<VyGameData::MonsterSpeak>();
    row->intervalMin = row->intervalMax = 2000;
    const auto rows = GameDBConfig::Instance()->m_MonsterSpeakDataDic;
    // The pet is made with the default row 7, so this is the entry it finds. Equal minimum and
    // maximum take chance out of the interval: 2000 ms each time.
    rows.set(7, row);
    UserInfo::Instance()->m_uTempID = 3;
    int said = 0;
    replace<&VyPetActor::OnSpeak>(Callback<void(std::string)>([&](const std::string&) { ++said; }));
    const auto cmd = creature(4, emMapObjType::CRET_PET, "cub");
    // The master's id equals the player's own id, 3, which makes this the player's own pet.
    cmd->feature->dwMasterTmpID = 3;
    manager()->CreateActor(cmd);
    load();
    // 150 frames of 0.1 s are 15 s. At 5 + 2 s a turn the pet speaks at about 7 s and 14 s, and
    // the third time would be at 21 s.
    frames(150, 0.1);
    EXPECT_EQ(said, 2);  // each time after 5 s and its interval
    rows.clear();
    UserInfo::Instance()->m_uTempID = 0;
}

TEST_F(ActorRegistryTest, ScriptsHaveTheirOwnAnimations) {
    package("fx/show", {{"show.png", pngOf(4, 4)},
                        {"show.atlas.json", R"({"picture": "show.png", "sprites": {"b": {"rect": [0, 0, 2, 2]}}})"}});
    // The path differs in case from the packed "fx/show" and must still be found. Sprite "a" is
    // not in the atlas, so index 0 stays empty without moving "b" from index 1, and index 2, past
    // the end, gives nothing.
    const auto pictures = make<VyActorAnimationAtlas>(List<std::string>{"FX/show"}, List<std::string>{"a", "b"}, false);
    pictures->OnLoadRes();
    load();
    EXPECT_TRUE(!pictures->GetSpRes(0) && pictures->GetSpRes(1) && !pictures->GetSpRes(2));

    std::string over;
    const Messenger::CallbackLua hear = [&](const Value& name, const Value&, const Value&) {
        over += name.as<std::string>();
    };
    Messenger::Instance()->AddEventListener(MessageEventType::STR_ANIMATIONPLAYOVER, hear);
    const auto machine = make<SceneObject>("flash")->add<Animator>();
    machine->controller = AnimationController::parse(
        R"({"states": {"lit": {"length": 1, "next": "dark", "behaviours": {"AnimatorEffect": {}}}, "dark": {}}})");
    // The state lasts 1 s. After 0.5 s nothing may have been reported; after 1.5 s the name of the
    // object has been sent exactly once.
    frames(5, 0.1);
    EXPECT_EQ(over, "");
    frames(10, 0.1);
    EXPECT_EQ(over, "flash");
    // The listener refers to the local string, and the messenger lives on after this test, so it
    // has to be taken off before the string is gone.
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_ANIMATIONPLAYOVER, hear);
}

TEST_F(ActorRegistryTest, OverTheBudgetWhatNobodyWearsGoes) {
    using Pictures = VyActorFeatureResManager;
    const auto player = emMapObjType::CRET_NETWORKPLAYER;
    std::vector<Ref<VyAnimFrameInfo>> looks;
    // Worn twice, by nobody, to be kept, a monster's.
    for (const auto& [id, kind, mayGo] : {std::tuple{"1", player, true},
                                          {"2", player, true},
                                          {"3", player, true},
                                          {"4", player, false},
                                          {"5", monster, true}}) {
        const std::string bundle = std::string("clothes") + id;
        package(bundle,
                {{"all.png", pngOf(10, 10)},
                 {"all.atlas.json", R"({"picture": "all.png", "sprites": {"stand": {"rect": [0, 0, 2, 2]}}})"}});
        const auto look = looks.emplace_back(make<VyAnimFrameInfo>());
        look->atlas.add(bundle + "+all");
        look->frames.add("stand");
        // The last argument says whether the pictures may be released to save memory. Number 4
        // passes false and has to survive although nobody wears it.
        look->Loader(id, kind, LoadOptions::Auto, mayGo);
        waitFor([&] { return static_cast<bool>(look->GetSprite(0)); });
    }
    // Sets the budget, runs the check and returns one character per look in the order they were
    // made: "xx-xx" means only the third was released.
    const auto keptWith = [&](int budget) {
        Pictures::N_ActorMemoryTotal = budget;
        Pictures::MemoryCheck();
        std::string kept;
        for (const auto& look : looks) kept += look->GetSprite(0) ? 'x' : '-';
        return kept;
    };
    EXPECT_EQ(keptWith(400), "xxxxx");  // nothing is known of anybody's clothes
    const auto ann = creature(2, player, "Ann");
    ann->feature->siFeature = make<msg::stSimpleFeature>();
    ann->feature->siFeature->dress = 1;
    ann->feature->siFeature->weapon = 2;
    manager()->CreateActor(ann);
    waitFor([&] { return nameOf(2) == "Ann"; });
    // Each picture counts 100, and the monster's is left out, so the four of players make 400. A
    // budget of 401 is not reached, while one of 400 is. Then number 3 goes, as 1 and 2 are Ann's
    // dress and weapon and 4 is to be kept, which leaves 300.
    EXPECT_EQ(keptWith(401), "xxxxx");
    EXPECT_EQ(keptWith(400), "xx-xx");
    EXPECT_EQ(Pictures::MemoryTotal(), 300);

    const auto megabytes = UserInfo::Instance()->systemMemorySize;
    // The device's memory is in megabytes and the budget in bytes, hence the shift by 20. The
    // limits belong to the lower step: 4096 still gives 200 MB, and only 4097 gives 400.
    for (const auto& [device, budget] : {std::pair{4097, 400}, {4096, 200}, {2048, 100}}) {
        UserInfo::Instance()->systemMemorySize = device;
        Pictures::Init();
        EXPECT_EQ(Pictures::N_ActorMemoryTotal, budget << 20);
    }
    UserInfo::Instance()->systemMemorySize = megabytes;
    Pictures::ClearRes();
}

TEST_F(ActorRegistryTest, AMarkOnTheSmallMapGlidesAndGoesSoonAfterItsActor) {
    manager()->CreateActor(creature(5, monster, "wolf"));
    waitFor([&] { return nameOf(5) == "wolf"; });
    const auto look = make<SceneObject>("mark");
    look->add<Image>();
    const auto markOf = [&](u32 actor) {
        const auto object = VyPoolManagerNew::Instance()->Spawn(look, textOf(EmMapLoadObjType::MinMapTemplate), false);
        object->add<MinMapObject>()->Init(Color(1, 0, 0), 6, actor);
        return object;
    };
    // The gate's mark is tied to actor 0, meaning no actor, so it has to stay when the wolf's mark
    // goes.
    const auto wolf = markOf(5), gate = markOf(0);
    const auto place = wolf->get<RectTransform>();
    EXPECT_EQ(place->sizeDelta, Vector2(6, 6));
    EXPECT_EQ(wolf->get<Image>()->color, Color(1, 0, 0));
    // With 0 as the last argument the mark is put there at once, which gives the glide a known
    // start. With 1 it moves gradually, so after 0.5 s it is strictly between 10 and 30.
    wolf->get<MinMapObject>()->SetPosition(10, 20, 0);
    wolf->get<MinMapObject>()->SetPosition(30, 20, 1);
    frames(5, 0.1);
    EXPECT_THAT(place->anchoredPosition().x, testing::AllOf(testing::Gt(10), testing::Lt(30)));
    frames(50, 0.1);
    EXPECT_EQ(place->anchoredPosition(), Vector2(30, 20));
    EXPECT_TRUE(wolf->isActiveInScene());
    VyActorCreaterBase::DeleteActor(5);
    // The mark is given 5.1 s to notice that its actor has gone; it need not vanish in the same
    // frame.
    frames(51, 0.1);
    EXPECT_FALSE(wolf->isActiveInScene());
    EXPECT_TRUE(gate->isActiveInScene());
}

/// A meadow, and bodies that stand, walk, flinch and fall: "1" is flat, "3" a model.
class ActorBodiesTest : public ActorRegistryTest {
protected:
    void SetUp() override {
        ActorRegistryTest::SetUp();
        // The map has to be set before the creatures come, since grid cells are turned into
        // positions with its size and tile size.
        const auto map = VyGameMapMgr::Instance()->CurMapData = make<MapData>();
        map->width = map->height = 24;
        map->tilewidth = map->tileheight = 64;
        manager()->Init();
        // Writes one animation state of 1 s whose behaviour carries the stateType that IsState is
        // later asked about. Text passed as more goes in front of "behaviours", so it must end
        // with its own comma.
        const auto state = [](const std::string& name, const std::string& kind, const std::string& more = "") {
            return '"' + name + R"(": {"length": 1, )" + more +
                   R"("behaviours": {"AnimatorState": {"data": {"class": "BindData", "stateType": ")" + kind + "\"}}}}";
        };
        // All of it towards the right, the fifth facing.
        const std::string moves = R"({"start": "stand", "states": {)" + state("stand", "emIdle") + "," +
                                  state("walk", "emMove") + "," + state("flinch", "emBeaten", R"("next": "stand", )") +
                                  "," + state("fall", "emDeath") + R"(}, "transitions": [
            {"to": "fall", "when": {"deadthstate": true, "deadthindex": 5}},
            {"to": "flinch", "when": {"beatenstate": true, "beatenindex": 5}},
            {"to": "walk", "when": {"moveTrigger": true, "runstate": 5}},
            {"from": "walk", "to": "stand", "when": {"speed": "<0", "idlestate": 5}}]})";
        // Both templates use the same animations. Only "3" also gets a body3d, and that is what
        // makes Is3DModel true for it.
        for (const std::string name : {"1", "3"})
            package("resourcesab/android/monster/templates/" + name + ".template",
                    {{"moves.controller.json", moves},
                     {name + ".template.json",
                      R"({"name": ")" + name + R"(", "components": [
                        {"class": "Animator", "controller": {"$asset": "moves"}},
                        {"class": "VyGetAnimator", "animator": {"$object": "", "class": "Animator"}},
                        {"class": "VyActorTemplateData", "isUseConfig": true},
                        {"class": "VyActorTrmBindData")" +
                          (name == "3" ? R"(, "body3d": {"$object": "", "class": "Transform"}}]})" : "}]}")}});
    }
    void TearDown() override {
        ActorRegistryTest::TearDown();
        // The layer data is static and would carry over to the next test. It is cleared last,
        // after the actors have left.
        Vy3DModelLayerMgr::ClearData();
    }
    /// Nothing of it is there yet.
    static void announce(u32 id, emMapObjType kind, u16 body, i16 row, int health = 10) {
        // The column is always 5 and the dress number picks the template, "1" or "3". The message
        // goes through hear(), so while a map loads it is held back like one from the server.
        const auto cmd = creature(id, kind, "somebody");
        cmd->location->ncurx = 5;
        cmd->location->ncury = row;
        cmd->nNowHp = health;
        cmd->feature->siFeature = make<msg::stSimpleFeature>();
        cmd->feature->siFeature->dress = body;
        hear(cmd);
    }
    // Turns the record into bytes and hands them to the receiver, so reading, dispatch and holding
    // back are tested along with the registry.
    static void hear(const Ref<Record>& message) { MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes()); }
    static void levelUp(u32 id, u32 level) {
        const auto up = make<msg::stCretLevelUp>();
        up->objid = id;
        up->level = level;
        hear(up);
    }
    static void useMagic(u32 id, int left) {
        const auto change = make<msg::stCretSpellChange>();
        change->dwTempId = id;
        change->nMp = left;
        hear(change);
    }
    static void changeLook(u32 id, emMapObjType kind, int level) {
        const auto change = make<msg::stCretChangeFeature>();
        change->dwTmpId = id;
        // The feature is built anew with the same kind and the default row 7, so nothing but the
        // level tells the new look from the announced one.
        change->feature = creature(id, kind, "")->feature;
        change->feature->nLevel = level;
        hear(change);
    }
    static void mark(u32 npc, NpcState state) {
        const auto tips = make<msg::stQuestTips>();
        tips->npcid = npc;
        tips->btnpcshowstatus = static_cast<u8>(state);
        hear(tips);
    }
    static Ref<VyActorBase> actor(u32 id) {
        // Waits until the registry knows the actor, which can be before its own body has loaded. A
        // test that needs the body has to wait for something further, such as a state or
        // Is3DModel.
        waitFor([&] { return static_cast<bool>(manager()->GetActorBase(id)); });
        return manager()->GetActorBase(id);
    }
    /// Its body is still to come.
    static Ref<VyActorBase> come(u32 id, emMapObjType kind, u16 body, i16 row) {
        announce(id, kind, body, row);
        return actor(id);
    }
    static void step(u32 id, EFaceDir face) {
        // The target is worked out from the cell where the actor is now, so the actor must already
        // exist. From (5, 5) a step to the right asks for (6, 5).
        const GridIndex to = VyCommonHander::GetNextMoveGrid(manager()->GetActorBase(id)->actorBindData->grid, face, 1);
        const auto move = make<msg::stCretMoveRet>();
        move->dwTmpId = id;
        move->dir = VyCommonHander::FaceDirToServer(face);
        move->location = make<msg::stCretLocation>();
        move->location->ncurx = static_cast<i16>(to.xIndex);
        move->location->ncury = static_cast<i16>(to.yIndex);
        hear(move);
    }
    static void sendTo(u32 id, i16 column, i16 row) {
        const auto sent = make<msg::stCretAfterSpaceMove>();
        sent->dwTmpId = id;
        sent->ncurx = column;
        sent->ncury = row;
        hear(sent);
    }
    static void live(u32 id, bool isAlive) {
        const auto change = make<msg::stCretLifestateChange>();
        change->dwTmpId = id;
        // The field counts the other way round: 0 is alive, 1 is dead.
        change->bytecurLifeState = !isAlive;
        hear(change);
    }
};

TEST_F(ActorBodiesTest, APetWalksFlinchesAndFallsAlsoWhenRevivedBeforeItsBodyCame) {
    const auto pet = come(4, emMapObjType::CRET_PET, 1, 5).as<VyPetActor>();
    // Makes sure the body really is missing; otherwise the death and revival below would not test
    // the early case.
    ASSERT_FALSE(pet->root);
    live(4, false);
    EXPECT_NO_THROW(pet->ResetAllComponent());
    live(4, true);
    // The body arrives after both messages, and the pet must come up standing, not lying dead.
    waitFor([&] { return pet->IsState(emStateType::emIdle); });
    const auto isAfter = [&](int count, emStateType state) {
        frames(count);
        return pet->IsState(state);
    };
    step(4, EFaceDir::Right);
    // Five frames in, it is on its way; a hundred later it has arrived, stands again and is
    // exactly at the centre position of its new cell.
    EXPECT_TRUE(isAfter(5, emStateType::emMove));
    EXPECT_TRUE(isAfter(100, emStateType::emIdle));
    EXPECT_EQ(pet->transform()->position().xy(), VyGameMapMgr::Instance()->Grid2Pos({6, 5}));
    pet->DoBehavior(emBehavior::emDash, true, true, nullptr);  // pets don't
    pet->DoBehavior(emBehavior::emBeaten, true, true, nullptr);
    EXPECT_TRUE(isAfter(26, emStateType::emBeaten));
    const auto state = pet->mVyActorStateManager->m_CurActorState;
    // Progress is read by reflection. The flinch lasts 1 s, so 26 frames should bring it about
    // halfway; a value near 0 would mean the state was entered but does not advance.
    EXPECT_NEAR(state->classOf().field("Progress")->get(state.get()).as<float>(), 0.5, 0.05);
    live(4, false);
    EXPECT_TRUE(isAfter(100, emStateType::emDeath));
}

/// Its body may still be loading, or even the map.
TEST_F(ActorBodiesTest, WhatIsSaidOfSomebodyStillToComeHoldsOnArrival) {
    const auto user = UserInfo::Instance();
    for (const bool isMapLoading : {false, true})
        for (const auto kind :
             {emMapObjType::CRET_NETWORKPLAYER, emMapObjType::CRET_NPC, monster, emMapObjType::CRET_PET})
            for (const bool isAlive : {false, true}) {
                SCOPED_TRACE(std::string(textOf(kind)) + (isMapLoading ? " of a map that loads" : ""));
                // Kind and life both go into the id, so the eight cases of a round do not collide.
                // The second round uses the same ids, which is why the actor is deleted at the
                // end.
                const u32 id = 10 + static_cast<u32>(kind) * 2 + isAlive;
                user->WaitClientIsReady = isMapLoading;
                // Announced in the opposite condition: one that is to live comes with 0 health,
                // one that is to die with 10. The result can thus come only from the later
                // message.
                announce(id, kind, 1, 5, isAlive ? 0 : 10);
                live(id, isAlive);
                sendTo(id, 9, 7);
                // Level 77 comes by two different messages, one for each half of the cases, so
                // both are covered by the same check below.
                if (isAlive) levelUp(id, 77);
                else changeLook(id, kind, 77);
                useMagic(id, 4);
                // Row 7 is the default of creature(), so the mark reaches the NPC case; for the
                // other kinds it has to do no harm.
                mark(7, NpcState::ONETASKCOMPLETE);
                if (isMapLoading) {
                    // Clearing the old map must not throw away what has already been said about
                    // the new one.
                    manager()->ClearData(false);  // only now the last one is left
                    manager()->Init();
                    ClientQuestCmdGlobal::stClientIsReady();
                }
                const auto data = actor(id)->actorData();
                if (const auto npc = data.as<VyNPCData>()) EXPECT_EQ(npc->npcState, NpcState::ONETASKCOMPLETE);
                else EXPECT_EQ(std::pair(actor(id)->IsDie(), data->nowMp), std::pair(!isAlive, 4));
                // The announcement said (5, 5); the later move to (9, 7) has to win.
                EXPECT_EQ(actor(id)->actorBindData->grid, GridIndex(9, 7));
                EXPECT_EQ(data->feature->nLevel, 77);
                VyActorCreaterBase::DeleteActor(id);
            }
}

TEST_F(ActorBodiesTest, WhatWasSaidOfAMapHoldsUpNoFrameAndWhatIsSaidMeanwhileWaitsBehindIt) {
    std::string heard;
    replace<&VyActorCreaterManager::CreateActor>(
        Callback<void(Ref<msg::stMapCreateCret>)>([&](const Ref<msg::stMapCreateCret>& cmd) {
            heard += std::to_string(cmd->dwTmpId);
            // Each creation uses up the frame, so exactly one message gets through per turn and
            // the string shows the order.
            theClock().setByHand(theClock().realTime() + 1, 0);  // longer than a frame has time
        }));
    UserInfo::Instance()->WaitClientIsReady = true;
    for (const u32 id : {1u, 2u}) announce(id, monster, 1, 5);
    EXPECT_EQ(heard, "");
    ClientQuestCmdGlobal::stClientIsReady();
    // Nothing is loading any more when this comes, but 2 is still waiting. Handling 3 at once
    // would give "13"; it has to queue up behind.
    announce(3, monster, 1, 5);
    EXPECT_EQ(heard, "1");
    frames(1, 0);
    EXPECT_EQ(heard, "12");
    frames(1, 0);
    EXPECT_EQ(heard, "123");
}

TEST_F(ActorBodiesTest, OnlyTheNewestMapsCreaturesComeAndNeverTooMany) {
    const auto ordered = [](u32 own) {
        const auto order = make<msg::stMainPlayerChangeMap>();
        order->dwTmpId = own;
        order->loc = make<msg::stCretLocation>();
        hear(order);
    };
    // The real map change would start loading a map; only the handling of messages matters here.
    replace<&VyMapManager::MapChange>(Callback<void()>([] {}));
    ordered(3);
    announce(10, monster, 1, 5);
    // A second order makes creature 10, announced after the first one, out of date.
    ordered(4);
    sendTo(4, 8, 6);  // of the player itself it is heard at once
    EXPECT_EQ(UserInfo::Instance()->playerGrid, GridIndex(8, 6));
    const u32 first = 11, last = 60;
    // Fifty messages, each padded by 1 MiB, are more than may be held back. The early ones are
    // kept and the late ones turned away, so 11 comes and 60 does not.
    for (u32 id = first; id <= last; ++id)
        MsgReciveer::Instance()->OnReceiveMsg(creature(id, monster, "wolf")->GetBytes() + Bytes(1 << 20, ' '));
    // Set directly, without stClientIsReady, so the next frame has to notice by itself that the
    // waiting is over.
    UserInfo::Instance()->WaitClientIsReady = false;  // a script may have told the server
    frames(1);
    EXPECT_TRUE(VyActorCreaterBase::IsDespawn(10));
    EXPECT_FALSE(VyActorCreaterBase::IsDespawn(first));
    EXPECT_TRUE(VyActorCreaterBase::IsDespawn(last));
}

TEST_F(ActorBodiesTest, ScriptsHearAPetsSettingsWhileItIsThere) {
    const auto scripts = make<ScriptEnvironment>();
    // Patches the method so that each call adds its setting to a global string. Exactly "1" at the
    // end means the pet heard the first change once and had stopped listening before the second.
    scripts->run("heard = '' patch(VyPetActor, 'PlayerSettingValueChange', function(_, n) heard = heard .. n end)",
                 "test");
    const auto change = [](int setting) {
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingValueChange, setting, true);
    };
    come(4, emMapObjType::CRET_PET, 1, 5);
    change(1);
    VyActorCreaterBase::DeleteActor(4);
    change(2);
    EXPECT_EQ(scripts->global("heard").as<std::string>(), "1");
    scripts->close();
}

TEST_F(ActorBodiesTest, ModelsDivideTheRowsIntoDepths) {
    // Elements in braces are evaluated from left to right, and come() waits for each, so the five
    // arrive in this order. Bodies 3 in rows 5 and 9 are the models; the others are flat.
    const std::vector actors{come(1, monster, 1, 3), come(2, monster, 3, 5), come(3, monster, 1, 6),
                             come(4, monster, 3, 9), come(5, monster, 1, 12)};
    waitFor([&] { return actors[1]->Is3DModel() && actors[3]->Is3DModel(); });
    const auto depths = [&] {
        std::string all;
        for (const auto& actor : actors) all += numberText(actor->transform()->position().z) + " ";
        return all;
    };
    // Depth falls from row to row with the models as borders: 60 before the first model, 55 the
    // model itself, 40 between the two, 35 the second, 20 beyond it.
    EXPECT_EQ(depths(), "60 55 40 35 20 ");
    // The first model moves from row 5 to row 6, where the third actor stands. That one changes
    // from 40 to 50, still below the model's 55, and the others keep their depths.
    step(2, EFaceDir::Down);
    frames(100);
    EXPECT_EQ(depths(), "60 55 50 35 20 ");
    for (const u32 id : {2u, 4u}) VyActorCreaterBase::DeleteActor(id);
    // With both models gone there is nothing left to divide, and the flat actor in row 3 drops
    // from 60 to 10.
    Vy3DModelLayerMgr::OnReform();
    EXPECT_EQ(actors[0]->transform()->position().z, 10);
}

TEST(ModelLayerMgr, ARowHasAPlaceForEverybody) {
    Vy3DModelLayerMgr::ClearData();
    // Gives the layer that was handed out, or -1 when TryGetLayer returns false and so gives none.
    const auto come = [](int row, int old, bool isPlayer) {
        int layer = 1;
        return Vy3DModelLayerMgr::TryGetLayer(row, row - 1, old, !isPlayer, false, layer) ? layer : -1;
    };
    // A row has 50 layers, counted from the lowest signed 16-bit number: row 3 begins at 150 -
    // 32768 = -32618. Others take places from the start of the row, a player the one at +48.
    constexpr int row3 = 3 * 50 - 32768;
    EXPECT_EQ(come(4, 0, true), row3 + 50 + 48);  // also when it is the first there
    EXPECT_EQ(come(3, 0, false), row3);
    EXPECT_EQ(come(3, 0, false), row3 + 1);
    EXPECT_EQ(come(3, 0, true), row3 + 48);    // over the others
    EXPECT_EQ(come(3, row3 + 1, false), -1);   // holds one
    Vy3DModelLayerMgr::RecoverLayer(3, row3);  // has left
    // The place given back is used again before a new one: the next in row 3 gets -32618 and not
    // the free one after -32617.
    EXPECT_EQ(come(3, 0, false), row3);
    Vy3DModelLayerMgr::ClearData();
}

}  // namespace
