// Ways over other maps. A world is a text: "1>2 1>3,4 2>5" has two gates on map 1, the second one to map 3 or 4.
#include <random>
#include <sstream>
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class AutoGotoTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // The search sees just the maps that the test's text has named.
        replace<&VyMapManager::GetMapInfoByID>(Callback<Ref<MapInfo>(u32)>([this](u32 id) { return maps_.get(id); }));
    }
    void TearDown() override {
        // The manager and the map manager are shared, so the player's state is cleared before the
        // scene goes.
        characterLeaves();
        SceneTest::TearDown();
    }
    /// The player stands on map 1; maps above 90 have the ground of map 1.
    void world(const std::string& gates) {
        maps_.clear();
        std::istringstream words(gates);
        for (std::string word; words >> word;) {
            const auto gate = make<MapTrans>();
            // Everything behind the '>' is kept as text, so one gate can name several maps
            // ('3,4'), none ('') or something that is no number ('x').
            gate->mapID = word.substr(word.find('>') + 1);
            // stoi stops at the '>', so '1>3,4' belongs to map 1.
            map(static_cast<u32>(std::stoi(word)))->mapTrans->add(gate);
            // Targets need an entry of their own too, even if no gate leads out of them.
            for (const u32 id : gate->MMapIDList()) map(id);
        }
        VyMapManager::Instance()->m_CurMapInfo = map(1);
    }
    Ref<MapInfo> map(u32 id) {
        // A map may be named many times in a text; its gates must gather in one entry.
        if (maps_.has(id)) return maps_[id];
        const auto made = make<MapInfo>();
        made->mapID = id;
        // Map 91, for example, gets the file of map 1, where the player already stands.
        made->mapFileID = id > 90 ? 1 : id;
        made->mapTrans = List<Ref<MapTrans>>();
        maps_.set(id, made);
        return made;
    }
    static std::string text(const Ref<MapTransRoute>& route) {
        if (!route) return "none";
        std::string all;
        // Each step shows the map it leaves and the gate's whole target text, so a gate to 2 or 4
        // reads '1>2,4'. A space follows each step, the last one too.
        for (const auto& step : route->m_MapPointList)
            all += std::to_string(step->mapID) + ">" + step->mapTrans->mapID + " ";
        return all;
    }

    const Ref<VyAutoGotoManager> manager = VyAutoGotoManager::Instance();
    Dict<u32, Ref<MapInfo>> maps_;
};

// Fewer steps win first: three through map 2 beat four through map 5, though the gate to 5 comes
// later. Among equally short ways the later gate wins, so '1>2 1>3 2>4 3>4' gives the way through
// 3. No way is found to a map that shares the ground of map 1, and gates without a readable target
// are passed over.
TEST_F(AutoGotoTest, TheShortestWayLeadsThroughTheLastGates) {
    const struct {
        const char* gates;
        u32 to;
        const char* way;
    } cases[] = {
        {"1>2 1>3 2>4 3>4", 4, "1>3 3>4 "},
        {"1>2 2>3 3>4 1>5 5>6 6>7 7>4", 4, "1>2 2>3 3>4 "},
        {"1>2,4", 4, "1>2,4 "},
        {"1>2 2>1", 4, "none"},
        {"1>2 2>91", 91, "none"},
        {"1> 1>x 1>2", 2, "1>2 "},
        {"1>2 2>3,1 2>5 5>3 3>4", 4, "1>2 2>5 5>3 3>4 "},  // the short one might lead back
    };
    for (const auto& c : cases) {
        world(c.gates);
        EXPECT_EQ(text(manager->CalcAutoGotoRoute(c.to)), c.way) << c.gates;
    }
}

TEST_F(AutoGotoTest, ItIsTheOneThatLookingAtAllWaysFinds) {
    // The fixed seed gives the same worlds on each run of a build, so a failure can be repeated.
    std::mt19937 random(7);
    const auto below = [&](unsigned long n) { return random() % n; };
    for (int i = 0; i < 2000; ++i) {
        std::string gates;
        // Makes 2 to 10 gates between maps 1 to 6. About one gate in four gets a second target,
        // which brings in ways that might lead elsewhere.
        for (auto gate = 2 + below(9); gate--;) {
            gates += std::to_string(1 + below(6)) + ">" + std::to_string(1 + below(6));
            gates += below(4) ? " " : "," + std::to_string(1 + below(6)) + " ";
        }
        // The added gates make sure that map 6 exists and that map 1 has a way out.
        world(gates + "1>2 6>6");
        const auto found = text(manager->CalcAutoGotoRoute(6));
        // The quick search must agree with the pick from the full list, also on which of several
        // equally short ways is taken. The world is printed on failure.
        ASSERT_EQ(found, text(manager->GetWantGotoRoute(manager->CalcAllAutoGotoRoute(1)))) << gates;
    }
}

TEST_F(AutoGotoTest, ManyLinkedMapsTakeNoTime) {
    std::string gates;
    for (int from = 1; from <= 30; ++from)
        for (int to = 1; to <= 30; ++to)
            if (from != to) gates += std::to_string(from) + ">" + std::to_string(to) + " ";
    // These are 30 * 29 = 870 gates, and the number of ways without a repeated map is far too
    // large to walk through. Map 70 hangs on map 30 alone.
    world(gates + "30>70");
    EXPECT_EQ(text(manager->CalcAutoGotoRoute(70)), "1>30 30>70 ");
    // Map 71 exists but no gate leads to it, so the search has to run out of maps before it can
    // say so.
    map(71);
    EXPECT_EQ(text(manager->CalcAutoGotoRoute(71)), "none");
    // The full list has to be cut off somewhere, or it would grow with the number of ways.
    EXPECT_LE(manager->CalcAllAutoGotoRoute(1).size(), 1000);
}

// A step that does nothing but write 'go '. Whether it may begin and whether it has ended are
// answered from canGo and isDone, which the test switches between frames.
struct AnyStep : VyAutoGotoBase {
    CLASS(AnyStep, VyAutoGotoBase);
    AutoGotoType m_GotoType() const override { return type; }
    void Init(const List<Value>&) override {}
    void InitForLua(const Value&, const Value&, const Value&) override {}
    void DoGo() override { *log += "go "; }
    bool Checker() override { return isDone; }
    bool GotoChecker() override { return canGo; }
    AutoGotoType type = AutoGotoType::emDialogType;
    // Belongs to the test and must be set before the step begins, since DoGo writes through it.
    std::string* log = nullptr;
    bool isDone = false, canGo = true;
};
DESCRIBE(AnyStep) {}

TEST_F(AutoGotoTest, StepsFollowEachOther) {
    std::string log;
    const auto step = [&] {
        const auto made = make<AnyStep>(2, 1);
        made->log = &log;
        return made;
    };
    const auto first = step(), second = step();
    manager->Go(VyAutoGotoManager::Steps{first, second}, [&] {
        log += "there ";
        // Called from inside the end of the first walk: the clearing up after that walk must leave
        // this new step alone.
        manager->Go(VyAutoGotoManager::Steps{step()}, {});  // what it begins isn't ended with it
    });
    frames(10);
    // The second step waits for the end of the first, so one 'go ' is all there is after ten
    // frames.
    EXPECT_EQ(log, "go ");
    first->isDone = true;
    frames(10);
    second->isDone = true;
    frames(10);
    EXPECT_EQ(log, "go go there go ");

    log = "";
    // Steps that are already done are still begun, each once, and the callback follows the last.
    const VyAutoGotoManager::Steps done{step(), step()};  // as those without a dialog to wait for
    for (const auto& each : done) each.as<AnyStep>()->isDone = true;
    manager->Go(done, [&] { log += "there "; });
    frames(10);
    EXPECT_EQ(log, "go go there ");

    log = "";
    const auto late = step();
    late->canGo = false;
    manager->Go(late, [&] { log += "there "; });
    frames(80);  // too long for its beginning
    late->canGo = true;
    frames(40);  // and for its end: nobody is told
    late->isDone = true;
    frames(10);
    EXPECT_EQ(log, "");

    manager->Go(step(), {});
    frames(5, 0.9);  // as slow as behind a new map
    EXPECT_EQ(log, "go ");

    log = "";
    const auto passed = step();
    passed->canGo = false;
    manager->Go(VyAutoGotoManager::Steps{passed, step()}, {});
    frames(3);
    // The first step counts as done though it never began, so the turn goes to the second.
    // Allowing the first one afterwards has no effect, which is why a single 'go ' is expected.
    passed->isDone = true;  // without its doing
    frames(3);
    passed->canGo = true;
    frames(10);
    EXPECT_EQ(log, "go ");  // the second one's

    // Who stops the player ends a walk, but no dialog that is being opened.
    for (const AutoGotoType type : {AutoGotoType::emDialogType, AutoGotoType::emMoveType}) {
        log = "";
        const auto stopped = step();
        stopped->type = type;
        manager->Go(stopped, {});
        // No frame has run since Go, so neither step has begun yet; what is left in the queue
        // shows in the frames after it.
        manager->clearUnlessDialog();
        frames(5);
        EXPECT_EQ(log, type == AutoGotoType::emDialogType ? "go " : "");
    }
}

}  // namespace
