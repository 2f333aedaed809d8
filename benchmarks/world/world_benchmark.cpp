// What the living world costs, up to what the renderer gets. Times are in milliseconds.
#include "benchmarks/measure.hpp"
#include "client/combat/auto_battle_base.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/presentation/effects/effect_base.hpp"
#include "client/presentation/pop_ups/struck_ctrl_base.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/input/player_control_setting.hpp"
#include "engine/input/input.hpp"
#include "sample_world.hpp"
#include "tests/support/replace.hpp"

namespace {

void report(benchmark::State& state, std::vector<double> times) {
    std::ranges::sort(times);
    state.counters["median"] = times[times.size() / 2];
    state.counters["99%"] = times[times.size() * 99 / 100];
    state.counters["longest"] = times.back();
}

/// While the player runs from one end of the village to the other, so that the map's tiles come and go.
void walkAmong200(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    world.appear(SampleWorld::Players, 150);
    world.appear(SampleWorld::Monsters, 50);
    world.waitFor("200 actors", [&] { return world.seen() == 200; });
    const auto player = VyPlayerActor::Instance();
    std::vector<double> times;
    int turns = 0;
    const auto frame = [&] {
        if (!player->IsMoveState()) player->MoveToTarget(GridIndex(++turns % 2 ? 35 : 5, 13), 0);
        world.letWalk();
        return world.frame();
    };
    for (int i = 0; i < 60; ++i) frame();
    const int before = world.steps;
    for (auto _ : state) times.push_back(frame());
    if (world.steps - before < static_cast<int>(times.size()) / 40) state.SkipWithError("the player stands still");
    if (world.seen() != 200) state.SkipWithError("some have gone");
    world.leave();
    report(state, times);
}
BENCHMARK(walkAmong200)->Iterations(1000)->Unit(benchmark::kMillisecond);

/// From the order to go there until 200 creatures are seen, all of them told at once. Its files are cached.
void openMapWith200(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    replace<&VyCameraCtrl::CaptureCurMap>(Callback<void()>([] {}));  // the last map's picture: the renderer's part
    const auto open = [&](u32 map) {
        world.orderTo(map);
        const double opening = world.waitFor("the map", [&] { return world.isThere(); });
        world.appear(SampleWorld::Players, 100);
        world.appear(SampleWorld::Monsters, 100);
        const double arriving = world.waitFor("200 actors", [&] { return world.seen() == 200; });
        int left = 60;  // what follows from it
        return std::max({opening, arriving, world.waitFor("a second", [&] { return !left--; })});
    };
    open(1002), open(1001);
    std::vector<double> times;
    for (auto _ : state) times.push_back(open(times.size() % 2 ? 1001 : 1002));
    world.leave();
    report(state, times);
}
BENCHMARK(openMapWith200)->Iterations(20)->Unit(benchmark::kMillisecond);

/// The player's first step is sent in the frame that hears of the finger.
void tapTheGround(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    const auto player = VyPlayerActor::Instance();
    VyPlayerControlSetting::Instance()->SetClickMoveMode(static_cast<int>(state.range(0)));
    std::vector<double> times;
    for (auto _ : state) {
        int rest = 20;  // frames: else it would be a double press
        world.waitFor("a player who stands", [&] { return !player->IsMoveState() && --rest < 0; });
        InputEvent finger;
        finger.position = {times.size() % 2 ? 550.0f : 730.0f, 330};  // not where the stick may come
        theInput().add(finger);
        const int before = world.steps;
        times.push_back(world.frame());
        if (world.steps != before + 1) state.SkipWithError("the step wasn't sent");
        finger.kind = InputKind::Release;
        theInput().add(finger);
    }
    report(state, times);
}
BENCHMARK(tapTheGround)->ArgName("findsItsWay")->Arg(0)->Arg(1)->Iterations(10)->Unit(benchmark::kMillisecond);

// ---- Fights ----

template<class T> int count() {
    int all = 0;
    for (const Ref<SceneObject>& root : theScenes().roots()) all += root->getInChildren<T>(false).size();
    return all;
}

/// With names and bars, states, effects, and the player's numbers: one in each frame, which is seen for a second.
void fightOf100(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    world.appear(SampleWorld::Players, 50);
    world.appear(SampleWorld::Monsters, 50);
    world.waitFor("100 fighters", [&] { return world.seen() == 100; });
    world.letFight();
    std::vector<double> times;
    const auto frame = [&] {
        world.letFight();
        return world.frame();
    };
    for (int i = 0; i < 120; ++i) frame();
    state.counters["displays"] = count<VyHUDCtrlBase>();
    state.counters["effects"] = count<VyEffectBase>();
    state.counters["pop-ups"] = count<VyActorStruckCtrlBase>();
    for (auto _ : state) times.push_back(frame());
    world.leave();
    report(state, times);
}
BENCHMARK(fightOf100)->Iterations(1000)->Unit(benchmark::kMillisecond);

/// All at once; after the first round their bodies come from the pools.
void hundredFightersAppear(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    std::vector<double> times;
    for (auto _ : state) {
        world.appear(SampleWorld::Players, 50);
        world.appear(SampleWorld::Monsters, 50);
        times.push_back(world.waitFor("100 fighters", [&] { return world.seen() == 100; }));
        world.leave();
    }
    report(state, times);
}
BENCHMARK(hundredFightersAppear)->Iterations(10)->Unit(benchmark::kMillisecond);

/// Over all 625 cells, since none of the 100 around the player may be attacked.
void searchAnEnemy(benchmark::State& state) {
    auto& world = SampleWorld::enter();
    world.appear(SampleWorld::Players, 100);
    world.waitFor("100 players", [&] { return world.seen() == 100; });
    const auto battle = make<VyNormalAutoBattleBase>();
    for (auto _ : state) {
        battle->actorType = emMapObjType::CRET_MONSTER;
        if (battle->DoFindActor()) state.SkipWithError("there is one");
    }
    world.leave();
}
BENCHMARK(searchAnEnemy)->Unit(benchmark::kMillisecond);

}  // namespace
