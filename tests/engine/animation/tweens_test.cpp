/*
 * Starts tweens for an owner, lets frames of 0.1 s pass and looks at the last value they set. A
 * tween does nothing until the next frame, so its delay, ease and other settings can still be
 * changed after start(). The tests cover its course, the ways it can end, the fate of its owner
 * and an error thrown from its setter.
 */
#include "engine/animation/tweens.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class TweenTest : public SceneTest {
protected:
    Ref<Tween> start(float from, float to, double seconds) {
        return theTweens().start(owner, from, to, seconds, [this](float x) { value = x; });
    }
    float after(int howMany) {
        frames(howMany, 0.1);
        return value;
    }
    Ref<SceneObject> owner = make<SceneObject>("owner");
    // No tween here passes through -1, so finding it means that nothing was set.
    float value = -1;
    int finished = 0;
    Callback<void()> count = [this] { ++finished; };
};

TEST_F(TweenTest, RunsItsWay) {
    const struct {
        Ease ease;
        int times;
        bool thereAndBack;
        std::vector<float> values;  // from the frame on in which the delay is over
    } cases[] = {
        {Ease::Linear, 1, false, {10, 15, 20, 20}},        {Ease::Out, 1, false, {10, 17.5f, 20, 20}},
        {Ease::In, 1, false, {10, 12.928932f, 20, 20}},    {Ease::Linear, 2, false, {10, 15, 10, 15, 20, 20}},
        {Ease::Linear, 2, true, {10, 15, 20, 15, 10, 10}}, {Ease::Linear, 0, true, {10, 15, 20, 15, 10, 15}},
    };
    for (const auto& c : cases) {
        value = -1;
        const auto tween = start(10, 20, 0.2);
        tween->delay = 0.3;
        tween->ease = c.ease;
        tween->times = c.times;
        tween->thereAndBack = c.thereAndBack;
        EXPECT_EQ(after(2), -1);
        for (const float expected : c.values) EXPECT_NEAR(after(1), expected, 1e-4);
        // The endless one would otherwise go on writing into the value of whatever comes next.
        tween->kill();
    }
}

TEST_F(TweenTest, MovesPointsExactlyToTheirGoal) {
    Vector3 at;
    theTweens().start(owner, Vector3(0.1f, 0.7f, 3), Vector3(0.3f, -0.2f, 3), 0.3, [&](Vector3 p) { at = p; });
    frames(4, 0.1);
    // Adding the difference to the start can miss the goal by a rounding error, so the last frame
    // has to set the goal itself.
    EXPECT_EQ(at, Vector3(0.3f, -0.2f, 3));
}

TEST_F(TweenTest, EndsInTwoWays) {
    start(0, 1, 1)->finished = count;
    after(3);
    theTweens().kill(owner);
    EXPECT_LT(after(9), 0.9f);
    EXPECT_EQ(finished, 0);

    // complete() sets the goal and calls this at once. The tween must already be off the list by
    // then, or the complete() inside would call it again without end. The one started here isn't
    // completed along with it.
    start(0, 1, 1)->finished = [this] {
        count();
        theTweens().complete(owner);  // there is none left
        start(5, 6, 0)->finished = count;
    };
    theTweens().complete(owner);
    EXPECT_EQ(value, 1);
    EXPECT_EQ(finished, 1);
    after(1);
    EXPECT_EQ(value, 6);  // no time at all: in the next frame
    EXPECT_EQ(finished, 2);

    // Both write the same value: 1 at the end shows that only the tween with id 8 was stopped.
    start(0, 1, 0.1)->id = 7;
    start(0, 2, 0.1)->id = 8;
    theTweens().killId(8);
    EXPECT_EQ(after(2), 1);
}

TEST_F(TweenTest, EndsWithItsOwnersUse) {
    const auto run = [&](auto&& end) {
        start(0, 1, 0.2)->finished = count;
        end();
        after(3);
    };
    run([&] { owner->setActive(false); });
    EXPECT_EQ(finished, 1);  // sleeping isn't the end
    value = -1;
    run([&] { owner->recycle(); });
    // Recycling and destroying stop a tween without a last value and without calling finished, so
    // both stay as they were.
    run([&] { owner->destroyNow(); });
    EXPECT_EQ(value, -1);
    EXPECT_EQ(finished, 1);
}

TEST_F(TweenTest, AFailingOneStopsAlone) {
    int calls = 0;
    theTweens().start(owner, 0, 1, 1, [&](float) {
        ++calls;
        throw Error("no more");
    });
    start(0, 1, 0.2);
    // The failing tween was started first and must neither keep the second from its goal nor be
    // called again.
    EXPECT_EQ(after(4), 1);
    EXPECT_EQ(calls, 1);
}

}  // namespace
