// Creatures come and go faster than their bodies load.
#include <gmock/gmock.h>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/presentation/one_draw_call_mat_ctrl.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/world/actors/actor_animation_atlas.hpp"
#include "client/world/actors/actor_avatar_part.hpp"
#include "client/world/actors/actor_creater_manager.hpp"
#include "client/world/actors/animator_effect.hpp"
#include "client/world/actors/feature_res_manager.hpp"
#include "client/world/actors/model_layer_mgr.hpp"
#include "client/world/actors/network_actor_creater.hpp"
#include "client/world/actors/normal_monster_actor.hpp"
#include "client/world/actors/pet_actor.hpp"
#include "engine/core/names.hpp"
#include "engine/scene/pool.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/replace.hpp"

namespace {

// Packs the base templates of four kinds of actor into bundles, so that bodies load as they do in
// the game. CreateActor asks for a body and load() lets it arrive; what a test does between the
// two happens to a creature that has no body yet. The manager and the pools are singletons, so
// each test has to leave them empty.
class ActorRegistryTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        const std::string templates = "resourcesab/templates/scenetemplate/actorbasetemplate/";
        for (const std::string name : {"MonsterBaseNew", "NPCBase", "NetWorkPlayerBase", "PetBase"})
            package(templates + lowerCase(name) + ".template",
                    {{name + ".template.json", R"({"name": ")" + name + "\"}"}});
    }
    // Patches are dropped first, so that clearing runs the real functions. Actors are cleared
    // before the pools, because their bodies go back there, and both before the bundles they came
    // from.
    void TearDown() override {
        dropAllPatches();
        manager()->ClearData(true);
        VyPoolManagerNew::Instance()->DestroyAll();
        BundlesTest::TearDown();
    }
    // The row is what GetNPCActorByBaseID looks for, while id names one creature on the map. Tests
    // vary the two separately.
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
    static std::string nameOf(u32 id) {
        const auto actor = manager()->GetActorBase(id);
        return actor ? actor->actorData()->strName : "nobody";
    }
    // The false leaves out sleeping objects, so bodies waiting in the pool do not count.
    static int awake() {
        int count = 0;
        for (const auto& root : theScenes().roots()) count += root->getInChildren<VyNormalMonsterActor>(false).size();
        return count;
    }
};
constexpr auto monster = emMapObjType::CRET_MONSTER;

// Three bodies are asked for, two of them under the id 6, before the first one arrives. Those of
// the deleted creatures must not bring them back, so a late body has to be matched with its
// request and not just with the id. The move to 99 was recorded for the first 6 and must go with
// it, while the new name reaches the second 6 although it is still loading.
TEST_F(ActorRegistryTest, ABodyBelongsToTheCreatureThatAskedForIt) {
    manager()->CreateActor(creature(5, monster, "gone"));
    VyActorCreaterBase::DeleteActor(5);
    manager()->CreateActor(creature(6, monster, "first"));
    const auto old = make<msg::stCretMoveRet>();
    old->dwTmpId = 6;
    old->location = make<msg::stCretLocation>();
    old->location->ncurx = 99;
    manager()->RecordCretMoveRet(old);
    VyActorCreaterBase::DeleteActor(6);
    manager()->CreateActor(creature(6, monster, "second"));  // the server gives the id to another one
    VyActorCreaterBase::OnActorNameChange(6, "renamed");
    load();
    EXPECT_EQ(nameOf(5), "nobody");
    EXPECT_EQ(nameOf(6), "renamed");
    EXPECT_NE(manager()->GetActorBase(6)->ActorBindData()->gridServer.xIndex, 99);
    EXPECT_EQ(awake(), 1);

    manager()->CreateActor(creature(6, monster, "third"));  // again, without a removal
    load();
    EXPECT_EQ(nameOf(6), "third");
    EXPECT_EQ(awake(), 1);
    manager()->ClearData(false);
    EXPECT_EQ(awake(), 0);
}

TEST_F(ActorRegistryTest, ABodyIsAskedForAsOftenAsAScriptWants) {
    int failures = 0, ends = 0;
    const LogSinkHandle log([&](LogLevel, const std::string& line) { failures += line == "路径是空的。"; });
    const auto part = make<VyActorAvatarPart>();  // of no kind: each try fails at once
    // The last argument is where the count of tries starts, so a lower number means more of them;
    // -2 gives five. After the last one the callback is still called, once, without a body having
    // loaded.
    part->Loader(
        1, "7", {}, [&](const Ref<SceneObject>&) { ++ends; }, -2);
    frames(3);
    EXPECT_EQ(failures, 5);
    // Starts so far back that tries are still going on when Despawn comes. Despawn has to end them
    // without the callback, which is why ends stays at 1.
    part->Loader(
        1, "7", {}, [&](const Ref<SceneObject>&) { ++ends; }, -100000);
    frames(3);
    part->Despawn();
    failures = 0;
    frames(3);
    EXPECT_EQ(failures, 0);
    EXPECT_EQ(ends, 1);
}

// Actors and their data records are pooled, so whatever one creature leaves behind would show on
// the next. The elder is given a task state, an extended feature, a position flag and borrowed
// components, then deleted, and the smith must start without them.
TEST_F(ActorRegistryTest, NothingOfTheLastCreatureIsLeftInTheNextOne) {
    manager()->CreateActor(creature(1, emMapObjType::CRET_NPC, "elder", 3));
    const auto tips = make<msg::stQuestTips>();
    tips->npcid = 3;
    tips->btnpcshowstatus = static_cast<u8>(NpcState::ONETASKCOMPLETE);
    // Comes before the body has loaded, so the manager has to keep it by row 3 and apply it on
    // arrival.
    manager()->RecordNpcTaskState(tips);
    load();
    const auto elder = manager()->GetNPCActorByBaseID(3);
    const auto data = elder->GetActorData<VyNPCData>();
    EXPECT_EQ(data->npcState, NpcState::ONETASKCOMPLETE);
    data->newFeature = make<msg::stFeatureExtension>();
    elder->ActorBindData()->boPosionState = true;
    const auto body = make<SceneObject>("body")->add<VyOneDrawCallMatCtrl>();
    elder->mSMCtrl = body;
    elder->trmBindData = body->object()->add<VyActorTrmBindData>();
    elder->curveCom = body->object()->add<VyActorAnimationCurveCom>();
    VyActorCreaterBase::DeleteActor(1);
    EXPECT_FALSE(elder->TrmBindData() || elder->CurveCom());
    EXPECT_FALSE(manager()->GetNPCActorByBaseID(3));
    // If the pooled actor still held this control, readying it for the smith could reset the
    // alpha; the 0.5 checked at the end shows that it let go.
    body->setAlpha(0.5f);  // somebody else has it now

    manager()->CreateActor(creature(2, emMapObjType::CRET_NPC, "smith", 4));
    load();
    const auto smith = manager()->GetNPCActorByBaseID(4);
    const auto next = smith->GetActorData<VyNPCData>();
    // Without this the checks below would prove nothing, since a fresh record has its defaults
    // anyway.
    EXPECT_EQ(next, data);  // the same record, used again
    EXPECT_EQ(next->npcState, NpcState::NOTASKALL);
    EXPECT_FALSE(next->newFeature);
    EXPECT_EQ(smith, elder);
    EXPECT_FALSE(smith->ActorBindData()->boPosionState);
    EXPECT_EQ(body->_alpha, 0.5f);
}

TEST_F(ActorRegistryTest, PicturesThatComeAfterAMapChangeGoWithTheNextOne) {
    // The replaced loader just keeps the callback, so the test decides when the pictures arrive.
    ResourceLoader::OnLoaded answer;
    replace<&ResourceLoader::LoadResource>(
        Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)>(
            [&](const std::string&, const std::string&, const ResourceLoader::OnLoaded& arrived, LoadOptions,
                const Value&) { answer = arrived; }));
    const auto look = make<VyAnimFrameInfo>();
    look->atlas.add("clothes+blue");
    look->frames.add("stand");
    look->Loader("1", emMapObjType::CRET_PLAYER, LoadOptions::Auto, false);
    // Clears while the request is still open. The pictures arriving afterwards belong to the new
    // map: they stay usable until the next ClearRes, which must find and free them.
    VyActorFeatureResManager::ClearRes();
    const auto loaded = make<LoadedRes>();
    loaded->sprites = make<VySpriteAtlas>();
    loaded->sprites->AddSprite("stand", make<Sprite>());
    answer(loaded, {});
    EXPECT_TRUE(look->GetSprite(0));
    VyActorFeatureResManager::ClearRes();
    EXPECT_FALSE(look->GetSprite(0));
}

TEST_F(ActorRegistryTest, AnAnimationFromTwoAtlasesIsWholeAgainAfterAMapChange) {
    std::map<std::string, ResourceLoader::OnLoaded> answers;
    replace<&ResourceLoader::LoadResource>(
        Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)>(
            [&](const std::string&, const std::string& atlas, const ResourceLoader::OnLoaded& arrived, LoadOptions,
                const Value&) { answers[atlas] = arrived; }));
    const auto arrive = [&](const std::string& atlas) {
        const auto loaded = make<LoadedRes>();
        loaded->sprites = make<VySpriteAtlas>();
        loaded->sprites->AddSprite("on " + atlas, make<Sprite>());
        // Takes the callback out of its slot, so an atlas can arrive again only if it has been
        // asked for again.
        std::exchange(answers[atlas], {})(loaded, {});
    };
    const auto look = make<VyAnimFrameInfo>();
    for (const std::string atlas : {"first", "second"}) {
        look->atlas.add("clothes+" + atlas);
        look->frames.add("on " + atlas);
    }
    const auto wear = [&] { look->Loader("1", emMapObjType::CRET_PLAYER, LoadOptions::Auto, false); };
    wear();
    arrive("first");
    VyActorFeatureResManager::ClearRes();
    arrive("second");
    // The first atlas was freed by ClearRes, the second came after it and is still there. Loading
    // again therefore has to ask for the missing one, even though part of the animation is
    // present.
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
    // The same id with another row: the lookup by row must forget 3 as well, not just replace the
    // actor under id 1.
    manager()->CreateActor(creature(1, emMapObjType::CRET_NPC, "smith", 4));
    load();
    EXPECT_TRUE(!shown(3) && shown(4));

    const auto players = [] { return VyNetWorkActorCreater::CurVisibleNetWorkCount(); };
    for (const std::string name : {"Ann", "Bob", "Cid"}) {  // Cid in the body that was Ann's
        manager()->CreateActor(creature(2, emMapObjType::CRET_NETWORKPLAYER, name));
        load();
        EXPECT_EQ(players(), 1);
    }
    // The player's own id must not also get a network actor, so the count stays at one.
    UserInfo::Instance()->m_uTempID = 3;
    manager()->CreateActor(creature(3, emMapObjType::CRET_NETWORKPLAYER, "the player's twin"));
    load();
    EXPECT_EQ(players(), 1);
    UserInfo::Instance()->m_uTempID = 0;
}

// Removal is spread over frames by a time limit, and a map message has to wait until the old
// actors are gone. The replaced UnLoadHUD moves the clock on by a second, so one removal uses up a
// frame and two wolves need two.
TEST_F(ActorRegistryTest, ACrowdLeavesBeforeTheNextMapIsHeardOf) {
    for (const u32 id : {1u, 2u}) manager()->CreateActor(creature(id, monster, "wolf"));
    load();
    // An end that takes longer than a frame has time.
    replace<&VyActorBase::UnLoadHUD>(Callback<void()>([] { theClock().setByHand(theClock().realTime() + 1, 0); }));
    std::string heard;
    const auto engine = VyNetworkEngine::Instance();
    const Callback<void(Bytes)> hear = [&](const Bytes& message) { heard += message.substr(2); };
    engine->classOf().field("OnReceiveMsg_Callback")->set(engine.get(), hear);
    // The literals are split after the head because a hex escape takes in every hex digit that
    // follows, and before and after begin with such letters. The empty message has no head to cut
    // off and must not reach hear.
    for (const std::string message : {"",
                                      "\x02\x1E"
                                      "before ",
                                      "\x02\x01"
                                      "map ",
                                      "\x02\x1E"
                                      "after "})
        VyNetworkEngine::msgQueue.add(message);
    for (const int left : {1, 0}) {
        frames(1, 0);
        EXPECT_EQ(VyActorCreaterBase::Actor().size(), left);
        EXPECT_EQ(heard, "before ");
    }
    // With nobody left, the map message and the one queued behind it arrive in the same frame,
    // still in order.
    frames(1, 0);
    EXPECT_EQ(heard, "before map after ");
}

TEST_F(ActorRegistryTest, UnknownKindsAreNobody) {
    for (const int kind : {0, 5, 99, 100, 200})
        manager()->CreateActor(creature(9, static_cast<emMapObjType>(kind), "x"));
    // Has neither location nor feature, and must be passed over without reading them.
    const auto bare = make<msg::stMapCreateCret>();
    manager()->CreateActor(bare);
    load();
    EXPECT_EQ(nameOf(9), "nobody");
    const auto fighter = creature(9, emMapObjType::CRET_COPYHUMAN, "guard");
    // This flag makes a copied human count as a network player, whatever its own kind says.
    fighter->feature->boishumanMaster = 1;
    EXPECT_EQ(manager()->GetActorTypeByCmd(fighter), emMapObjType::CRET_NETWORKPLAYER);
}

TEST_F(ActorRegistryTest, MonstersRoarNowAndThen) {
    const auto roarer = make<SceneObject>("monster")->add<VyNormalMonsterActor>();
    EXPECT_TRUE(roarer->MonsterAttackAudioCDChecker());
    roarer->StartMonsterAttackAudioCDChecker();
    // The wait ends between 29 and 31 seconds after the start; before a first start there is none.
    frames(29, 1);
    EXPECT_FALSE(roarer->MonsterAttackAudioCDChecker());
    frames(2, 1);
    EXPECT_TRUE(roarer->MonsterAttackAudioCDChecker());
}

TEST_F(ActorRegistryTest, TheOwnPetSpeaksAgainAndAgain) {
    const auto row = make<VyGameData::MonsterSpeak>();
    row->intervalMin = row->intervalMax = 2000;
    const auto rows = GameDBConfig::Instance()->m_MonsterSpeakDataDic;
    // Row 7 is the default of creature(), and the set reaches the shared table, hence the clear at
    // the end.
    rows.set(7, row);
    UserInfo::Instance()->m_uTempID = 3;
    int said = 0;
    replace<&VyPetActor::OnSpeak>(Callback<void(std::string)>([&](const std::string&) { ++said; }));
    const auto cmd = creature(4, emMapObjType::CRET_PET, "cub");
    cmd->feature->dwMasterTmpID = 3;
    manager()->CreateActor(cmd);
    load();
    // These are 15 seconds. With 5 s and an interval of 2000 ms the pet speaks at about 7 s and 14
    // s; a third time would come at 21 s.
    frames(150, 0.1);
    EXPECT_EQ(said, 2);  // each time after 5 s and its interval
    rows.clear();
    UserInfo::Instance()->m_uTempID = 0;
}

TEST_F(ActorRegistryTest, ScriptsHaveTheirOwnAnimations) {
    package("fx/show", {{"show.png", pngOf(4, 4)},
                        {"show.atlas.json", R"({"picture": "show.png", "sprites": {"b": {"rect": [0, 0, 2, 2]}}})"}});
    // Sprites are found by their place in the second list: a is not in the atlas and gives null, b
    // is at 1, and 2 lies past the end. The path is written in capitals but finds the package in
    // small letters.
    const auto pictures = make<VyActorAnimationAtlas>(List<std::string>{"FX/show"}, List<std::string>{"a", "b"}, false);
    pictures->OnLoadRes();
    load();
    EXPECT_TRUE(!pictures->GetSpRes(0) && pictures->GetSpRes(1) && !pictures->GetSpRes(2));

    std::string over;
    const Messenger::CallbackLua hear = [&](const Value& name, const Value&, const Value&) {
        over += name.as<std::string>();
    };
    Messenger::Instance()->AddEventListenerForLua("STR_ANIMATIONPLAYOVER", hear);
    const auto machine = make<SceneObject>("flash")->add<Animator>();
    // The controller names its behaviour as text, so the type has to be registered before a state
    // can create it.
    Names::add<AnimatorEffect>();
    machine->controller = AnimationController::parse(
        R"({"states": {"lit": {"length": 1, "next": "dark", "behaviours": {"AnimatorEffect": {}}}, "dark": {}}})");
    // Half of the one second that lit lasts. After 1.5 s it has ended, and since over is appended
    // to, a second report would show as flashflash.
    frames(5, 0.1);
    EXPECT_EQ(over, "");
    frames(10, 0.1);
    EXPECT_EQ(over, "flash");
    // The listener refers to a local string and must not outlive it.
    Messenger::Instance()->RemoveEventListenerForLua("STR_ANIMATIONPLAYOVER", hear);
}

// A row owns 50 layers counted from -32768, so row 3 starts at 150 - 32768 = -32618. Others fill
// it from the bottom, the lowest free place first, while a player gets place 48, above them.
// Asking again with a layer already held in the row is refused, and a recovered layer is the next
// to be given out. The places are static, so they are cleared before and after.
TEST(ModelLayerMgr, ARowHasAPlaceForEverybody) {
    Vy3DModelLayerMgr::ClearData();
    const auto come = [](int row, int old, bool isPlayer) {
        int layer = 1;
        return Vy3DModelLayerMgr::TryGetLayer(row, row - 1, old, !isPlayer, false, layer) ? layer : -1;
    };
    constexpr int row3 = 3 * 50 - 32768;
    EXPECT_EQ(come(3, 0, false), row3);
    EXPECT_EQ(come(3, 0, false), row3 + 1);
    EXPECT_EQ(come(3, 0, true), row3 + 48);    // over the others
    EXPECT_EQ(come(3, row3 + 1, false), -1);   // holds one
    Vy3DModelLayerMgr::RecoverLayer(3, row3);  // has left
    EXPECT_EQ(come(3, 0, false), row3);
    Vy3DModelLayerMgr::ClearData();
}

}  // namespace
