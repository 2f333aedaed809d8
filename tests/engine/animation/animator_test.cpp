/*
 * Drives an animator through a small controller, frame by frame or by direct steps, and compares
 * the state it is in with the notes its behaviours leave. The notes go into one shared string,
 * which is emptied whenever it is read, so a check sees only what happened since the last one.
 * Parameters, triggers and play() only ask for a change; the next frame or step carries it out.
 * Further tests give the parser broken controllers and read values off curves.
 */
#include "engine/animation/animator.hpp"
#include "engine/animation/curve.hpp"
#include "engine/core/json.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Behaviours are built by the parser from text and can't be handed a place to write to, so they
// share this one. The fixture clears it for the next test.
std::string calls;

struct StateNote : StateBehaviour {
    CLASS(StateNote, StateBehaviour);
    FIELD(std::string, name);
    FIELD(std::string, sleepsWhen);
    int visits = 0;

    // The note is written before the object goes to sleep, so the call that causes the sleep still
    // shows. For an entry, what carries the number of the visit, as in "entered1", and sleepsWhen
    // would have to match that too.
    void note(const std::string& what, const Ref<Animator>& animator) {
        calls += name + "." + what + " ";
        if (sleepsWhen == what) animator->object()->setActive(false);
    }
    void entered(const Ref<Animator>& a) override { note("entered" + std::to_string(++visits), a); }
    void left(const Ref<Animator>& a) override { note("left", a); }
};
DESCRIBE(StateNote) {}

const int speed = animationHash("speed"), hit = animationHash("hit"), kind = animationHash("kind");

class AnimatorTest : public SceneTest {
protected:
    AnimatorTest() {
        calls.clear();
        animator = make<SceneObject>("figure")->add<Animator>();
        // "stand" is the start although it isn't listed first. The transition to "hit" has no
        // "from" and so holds in whatever state the figure is, "hit" included.
        animator->controller = AnimationController::parse(R"({
            "start": "stand",
            "states": {
                "run":   {"behaviours": {"StateNote": {"name": "run"}}},
                "walk":  {},
                "stand": {"behaviours": {"StateNote": {"name": "stand"}}},
                "hit":   {"length": 0.2, "speed": 2, "next": "stand", "behaviours": {"StateNote": {"name": "hit"}}},
                "gone":  {"behaviours": {"StateNote": {"name": "gone", "sleepsWhen": "left"}}}},
            "transitions": [
                {"to": "hit", "when": {"hit": true, "kind": "!=2"}},
                {"from": "stand", "to": "run", "when": {"speed": ">1"}},
                {"from": "run", "to": "walk", "when": {"speed": "<1"}},
                {"from": "walk", "to": "stand", "when": {"speed": 0}}]})");
    }
    std::string afterFrames(int count) {
        frames(count);
        return animator->state();
    }
    static std::string taken() { return std::exchange(calls, ""); }
    Ref<Animator> animator;
};

TEST_F(AnimatorTest, ParametersAndTriggersLeadFromStateToState) {
    EXPECT_EQ(afterFrames(1), "stand");
    animator->set(speed, 1.5);
    EXPECT_EQ(afterFrames(1), "run");
    EXPECT_EQ(taken(), "stand.entered1 stand.left run.entered1 ");

    animator->set(speed, 0);  // two conditions hold one after the other: one transition a frame
    EXPECT_EQ(afterFrames(1), "walk");
    EXPECT_EQ(afterFrames(1), "stand");

    // The trigger is set but kind is 2, which "!=2" forbids. It has to stay set over the five
    // frames and work as soon as kind is 3.
    animator->set(kind, 2);
    animator->setTrigger(hit);
    EXPECT_EQ(afterFrames(5), "stand");
    animator->set(kind, 3);  // the trigger waited
    EXPECT_EQ(afterFrames(1), "hit");
    taken();
    // From "hit" to "hit" is a real transition: the state is left and entered a second time, and
    // its time starts anew.
    animator->setTrigger(hit);
    EXPECT_EQ(afterFrames(1), "hit");
    EXPECT_EQ(taken(), "hit.left hit.entered2 ");
    EXPECT_EQ(afterFrames(4), "hit");    // 0.1 s long at double speed
    EXPECT_EQ(afterFrames(2), "stand");  // and then used up
    EXPECT_EQ(afterFrames(9), "stand");

    animator->setTrigger(hit);
    animator->resetTrigger(hit);
    EXPECT_EQ(afterFrames(1), "stand");
}

TEST_F(AnimatorTest, PlaysAStateByNameAndStepsAtOnce) {
    // play() waits for the next step, and a step of 0 is enough for it. The way is a share of the
    // state's length: 0.01 s at speed 2 is 0.02 of 0.2 s, which takes 0.5 to 0.6. The unknown
    // state and the unknown parameter in between change nothing.
    animator->play(animationHash("hit"), 0.5);
    animator->step(0);
    EXPECT_EQ(taken(), "hit.entered1 ");  // the start state never showed
    EXPECT_EQ(animator->way(), 0.5);
    animator->play(animationHash("nowhere"), 0);
    animator->set(-1, 5);
    animator->step(0.01);
    EXPECT_NEAR(animator->way(), 0.6, 1e-6);
    animator->speed = 0;
    EXPECT_EQ(afterFrames(50), "hit");
}

TEST_F(AnimatorTest, ForgetsEverythingAsleepWithoutReportingAnEnd) {
    animator->set(speed, 2);
    EXPECT_EQ(afterFrames(1), "run");
    taken();
    animator->object()->setActive(false);
    EXPECT_EQ(afterFrames(1), "");
    animator->object()->setActive(true);
    // The speed of 2 is forgotten as well, or the figure would run again. There is no "run.left"
    // among the notes, because falling asleep isn't reported as the end of a state.
    EXPECT_EQ(afterFrames(3), "stand");
    EXPECT_EQ(taken(), "stand.entered1 ");

    // A behaviour that puts its own object to sleep, at the end of its state.
    animator->play(animationHash("gone"), 0);
    frames(1);
    // Leaving "gone" puts the object to sleep in the middle of the change, so "run" must not be
    // entered any more: there is no note from it, and no state is left.
    animator->play(animationHash("run"), 0);
    frames(2);
    EXPECT_EQ(taken(), "stand.left gone.entered1 gone.left ");
    EXPECT_EQ(animator->state(), "");
}

TEST_F(AnimatorTest, ANewControllerBeginsAnew) {
    frames(1);
    animator->controller = AnimationController::parse(R"({"states": {"left": {}, "right": {}}})");
    animator->play(animationHash("right"), 0);
    EXPECT_EQ(afterFrames(1), "right");
    EXPECT_FALSE(animator->hasState(animationHash("stand")));
    // The parser refuses a controller without states, but one made directly may be empty. The
    // animator then has no state at all.
    animator->controller = make<AnimationController>();  // nothing in it
    EXPECT_EQ(afterFrames(2), "");
}

TEST_F(AnimatorTest, RefusesBrokenControllers) {
    // Apart from the first texts, which hold no states at all, one detail is wrong in each: a
    // length of 0, a "next" or "start" that names no state, a class that is no behaviour, an
    // unknown member, a transition without conditions or a condition without its number.
    for (const char* text : {
             "",
             "null",
             "[]",
             "{}",
             R"({"states": {}})",
             R"({"states": {"a": 5}})",
             R"({"states": {"a": {"size": 1}}})",
             R"({"states": {"a": {"length": 0}}})",
             R"({"states": {"a": {"next": "b"}}})",
             R"({"states": {"a": {"behaviours": {"SceneObject": {}}}}})",
             R"({"states": {"a": {"behaviours": {"StateNote": {"colour": 1}}}}})",
             R"({"states": {"a": {}}, "start": "b"})",
             R"({"states": {"a": {}}, "transitions": [{"to": "a"}]})",
             R"({"states": {"a": {}}, "transitions": [{"to": "a", "when": {"x": ">"}}]})",
             R"({"states": {"a": {}}, "transitions": [null]})",
         })
        EXPECT_THROW(AnimationController::parse(text), Error) << text;
}

TEST(CurveTest, RunsThroughItsKeysAndStaysAtTheirEnds) {
    // Keys without slopes are joined by a straight line: at 1.5 a quarter of the way from 2 to 6
    // is done, which gives 3. With slopes of 0 at both ends the curve is 8 * (3t² - 2t³), so time
    // 0.5 of 2, t = 0.25, gives 1.25. A curve without keys is 0.
    const Curve straight = parseJson(R"({"keys": [{"time": 1, "value": 2}, {"time": 3, "value": 6}]})").as<Curve>();
    const Curve smooth = parseJson(R"({"keys": [{"time": 0, "value": 0, "slopeAfter": 0},
                                                {"time": 2, "value": 8, "slopeBefore": 0}]})")
                             .as<Curve>();
    const struct {
        const Curve& curve;
        float time, value;
    } cases[] = {{straight, 0, 2}, {straight, 1.5f, 3},   {straight, 3, 6}, {straight, 9, 6},
                 {smooth, 1, 4},   {smooth, 0.5f, 1.25f}, {Curve(), 1, 0}};
    for (const auto& c : cases) EXPECT_FLOAT_EQ(c.curve.at(c.time), c.value) << c.time;
}

}  // namespace
