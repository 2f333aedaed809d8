/*
 * Checks timers and the window of VySafeTimer by stepping frames of chosen length and reading the
 * marks that listeners leave in log. A started timer stands in the list of the singleton
 * TimerManager, and its listeners run within a frame. The fixture therefore stops the default
 * group after a test, so that no timer is left for the next one.
 */
#include "client/foundation/timer.hpp"
#include "client/foundation/safe_timer.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class TimerTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        theClock().setScale(0);  // timers don't mind
    }
    void TearDown() override {
        manager->StopTimer(TimerManager::STR_CONST_DEFAULT_GROUP);
        EXPECT_EQ(manager->timerList.size(), 0);
        SceneTest::TearDown();
    }
    /// A running timer that notes its name.
    Ref<Timer> start(int delay, int repeatCount, const std::string& name = "x") {
        const auto timer = make<Timer>(delay, repeatCount);
        timer->addEventListener([this, name](const Ref<Object>&, const Ref<VyEventArgs>&) { log += name; });
        timer->Start();
        return timer;
    }
    Ref<TimerManager> manager = TimerManager::Instance();
    std::string log;
};

TEST_F(TimerTest, FiresAfterMoreThanItsDelayAndCatchesUpOnceAFrame) {
    struct Case {
        const char* what;
        int repeatCount;
        std::vector<double> frames;
        std::string firings;  // one mark a frame
    };
    // At 0.25 seconds a frame the fourth ends exactly at 1.0, which isn't past the delay, so the
    // first mark comes in the fifth. The next firing stays due at 2.0, not 2.25, hence the even
    // gaps. After 3.5 seconds three firings are due and come one a frame.
    const Case cases[] = {
        {"three times", 3, std::vector<double>(14, 0.25), "....x...x...x."},
        {"after a long frame", Timer::endless, {3.5, 0.01, 0.01, 0.01}, "xxx."},
        {"exactly its delay", 1, {1.0, 0.01, 5.0}, ".x."},
        {"never", 0, {2.0, 2.0}, ".."},
    };
    for (const Case& c : cases) {
        const auto timer = start(1000, c.repeatCount);
        std::string firings;
        for (const double seconds : c.frames) {
            log.clear();
            frames(1, seconds);
            firings += log.empty() ? "." : log;
        }
        EXPECT_EQ(firings, c.firings) << c.what;
        EXPECT_EQ(timer->isRunning(), c.repeatCount == Timer::endless) << c.what;
        timer->Dispose();
    }
    EXPECT_EQ(make<Timer>(0, 1)->delay(), 1);
}

TEST_F(TimerTest, KeepsItsRateForMonths) {
    // One firing in two million seconds: after 1e7 seconds five are due, one in the long frame and
    // four in the short ones. At 1e7 a float can't hold hundredths, so the 100 firings below, 5
    // seconds at 50 ms, need a finer clock.
    const auto timer = start(2'000'000'000, Timer::endless);
    frames(1, 1e7);
    frames(4, 0.0025);  // made up for: the last firing was due at 1e7 seconds
    timer->setDelay(50);
    log.clear();
    frames(500, 0.01);
    EXPECT_EQ(log.size(), 100u);
}

TEST_F(TimerTest, ListenersRunBackwardsAndFailAlone) {
    const auto timer = start(10, Timer::endless, "a");
    timer->addEventListener([&](const Ref<Object>&, const Ref<VyEventArgs>&) {
        log += "b";
        throw Error("b failed");
    });
    frames(1);
    EXPECT_EQ(log, "ba");

    const auto owner = make<VySafeTimer>();  // a listener ends with its owner, and with the last one the timer
    timer->events.clear();
    // The owner is gone before the frame comes, so FAIL is not reached.
    timer->addEventListener({owner, [](Object*, Ref<Object>, Ref<VyEventArgs>) { FAIL(); }});
    owner->destroy();
    frames(1);
    EXPECT_FALSE(timer->isRunning());
}

TEST_F(TimerTest, EachRunningTimerTicksOnceWhateverListenersDo) {
    const auto first = start(10, 1, "1");  // leaves the list in the middle of the walk
    const auto second = start(10, Timer::endless, "2");
    const auto third = start(10, Timer::endless, "3");
    second->addEventListener([&](const Ref<Object>&, const Ref<VyEventArgs>&) {
        second->ReSet();
        second->Start();  // must not fire again in this frame
        // log is "1" just once, so one more timer joins in the middle of the walk; it still fires
        // in this frame, behind the others.
        if (log == "1") start(10, 1, "new");
    });
    second->Start();
    frames(1);
    EXPECT_EQ(log, "123new");
    // The first and the new timer are used up, and starting the second again while it ran added no
    // second entry.
    EXPECT_EQ(manager->timerList.size(), 2);
    manager->AddTimer([&](const Ref<Object>&, const Ref<VyEventArgs>&) { log = "once "; }, 20, 1);
    manager->StopTimer(TimerManager::STR_CONST_DEFAULT_GROUP);
    EXPECT_FALSE(second->isRunning() || third->isRunning());
    EXPECT_EQ(manager->timerList.size(), 0);
}

TEST_F(TimerTest, SafeUntilTheWindowHasPassed) {
    // The fixture has stopped the scaled clock; here it has to run. The window still holds at
    // exactly 2 seconds and ends with the next 0.125.
    theClock().setScale(1);
    const auto window = make<VySafeTimer>();
    frames(1, 0.25);
    EXPECT_FALSE(window->IsSafe());
    window->Start(2);
    frames(2, 1);
    EXPECT_TRUE(window->IsSafe());
    frames(1, 0.125);
    EXPECT_FALSE(window->IsSafe());
}

}  // namespace
