/*
 * Checks that work queued for the main thread runs in a later frame once it is due, that
 * background jobs can hand results back, and that nothing runs after the loom is destroyed.
 */
#include "client/foundation/loom.hpp"
#include <atomic>
#include <thread>
#include "tests/support/scene_test.hpp"

namespace {

using LoomTest = SceneTest;

// One test, since a loom that has ended stays so.
TEST_F(LoomTest, BringsWorkToTheMainThreadUntilItsEnd) {
    const Ref<Loom> loom = Loom::Current();
    EXPECT_EQ(Loom::Current(), loom);
    frames(1);
    std::string log;
    const auto note = [&](const std::string& text) { return [&log, text] { log += text; }; };
    // Due after 0.5 s: the frames below add 0.25, 0.125 and 0.125, so the third one reaches it.
    Loom::QueueOnMainThread(note("late "), 0.5);
    Loom::QueueOnMainThread([&] {
        // Queued while the queue is being worked off, so it waits for the following frame, and the
        // throw after it doesn't undo it.
        Loom::QueueOnMainThread(note("next "));
        throw Error("costs the others nothing");
    });
    Loom::QueueOnMainThread([&](const Value& text) { log += text.text(); }, "now ", 0);
    frames(1, 0.25);
    EXPECT_EQ(log, "now ");
    frames(1, 0.125);
    EXPECT_EQ(log, "now next ");
    frames(1, 0.125);
    EXPECT_EQ(log, "now next late ");

    int done = 0;
    std::atomic<bool> mayEnd = false;
    for (int i = 0; i < 20; ++i)
        Loom::RunAsync([&] {
            mayEnd.wait(false);  // however busy the workers are, whoever hands them more doesn't wait
            // A plain int will do for done, as the increments run on the main thread inside
            // frames().
            Loom::QueueOnMainThread([&] { ++done; });
        });
    mayEnd = true;
    mayEnd.notify_all();
    // The bound of 1000 rounds makes a lost job fail the test instead of hanging it.
    for (int i = 0; done < 20 && i < 1000; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        frames(1);
    }
    EXPECT_EQ(done, 20);

    loom->object()->destroyNow();
    EXPECT_EQ(Loom::Current(), nullptr);
    Loom::QueueOnMainThread(note("never"));
    frames(1);
    EXPECT_EQ(log, "now next late ");
}

}  // namespace
