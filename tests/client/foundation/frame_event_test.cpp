/*
 * Checks the hub that runs callback lists every frame and delayed calls once, and three kinds of
 * single instance: a plain object, a scene component and a settings object. The tests move time on
 * with frames() and then compare a log or the identity of the instances.
 */
#include "client/foundation/frame_event.hpp"
#include "client/foundation/settings_singleton.hpp"
#include "engine/scene/application.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class Plain : public SingletonTemplate<Plain> {
    CLASS(Plain, SingletonTemplate<Plain>);

public:
    // Fails on the first attempt only, to show that a failed construction leaves the way free for
    // another.
    void construct() {
        if (++tries == 1) throw Error("not yet");
    }
    static inline int tries = 0;
};
DESCRIBE(Plain) {}

class Tuning : public VySingleScritableObject<Tuning> {
    CLASS(Tuning, VySingleScritableObject<Tuning>);

public:
    FIELD(int, speed) = 5;
};
DESCRIBE_UNNAMED(Tuning) {}

class Manager : public Singleton<Manager> {
    CLASS(Manager, Singleton<Manager>);
};
DESCRIBE(Manager) {}

using FrameEventTest = SceneTest;

TEST_F(FrameEventTest, RunsItsListsEveryFrameAndDelayedCallsOnce) {
    const Ref<FrameEvent> hub = FrameEvent::Instance();
    std::string log;
    const Callback<void()> late = [&] { log += "late "; };
    Callback<void()> update;
    hub->UPDATE.add([&] { log += "update "; });
    hub->LATEUPDATE.add(late);
    hub->LATEUPDATE.add(late);
    // Added twice and removed once: remove takes away a single entry, so "late" is still heard one
    // time.
    hub->LATEUPDATE.remove(late);
    hub->EngineTimer(0, [&] { log += "timer "; });
    hub->EngineWaitForEndOfFrame([&] { log += "end "; });
    frames(1);
    EXPECT_EQ(log, "update timer late end ");
    log.clear();
    hub->EngineTimer(0.01f, [&] { log += "never "; });
    // Has to silence the lists and the pending timer alike; the next Instance then gives a new
    // hub.
    hub->object()->destroyNow();
    frames(2);
    EXPECT_EQ(log, "");
    EXPECT_NE(FrameEvent::Instance(), hub);
}

TEST_F(FrameEventTest, SingletonsAreMadeOnceAndNotAfterTheEnd) {
    EXPECT_THROW(Plain::Instance(), Error);
    EXPECT_EQ(Plain::Instance(), Plain::Instance());
    // The failed attempt makes it 1 and the next call 2. The other call in the line above has to
    // reuse the object.
    EXPECT_EQ(Plain::tries, 2);

    const auto placed = make<SceneObject>("placed")->add<Manager>();
    EXPECT_EQ(Manager::Instance(), placed);  // taken from the scene, and kept
    theScenes().add("Next", [] {});
    // The old scene goes, and placed would go with it if being the instance hadn't made it last.
    theScenes().load("Next");
    frames(2);
    EXPECT_TRUE(placed);
    placed->object()->destroyNow();
    const Ref<Manager> made = Manager::Instance();
    EXPECT_EQ(made->object()->name, "(singleton) Manager");
    // From here on Instance may not make a replacement, so it still gives the pointer of made,
    // although that object is destroyed.
    made->applicationQuit();
    made->object()->destroyNow();
    EXPECT_EQ(Manager::Instance().get(), made.get());
}

TEST_F(FrameEventTest, SettingsFallBackToTheirDefaultsAndSaySoOnce) {
    int errors = 0;
    const LogSinkHandle sink([&](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });
    EXPECT_EQ(Tuning::_Instance()->speed, 5);
    EXPECT_EQ(Tuning::_Instance(), Tuning::_Instance());
    // Three calls to _Instance but one error: the fallback object is kept, not made anew.
    EXPECT_EQ(errors, 1);
}

}  // namespace
