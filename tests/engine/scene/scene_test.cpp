/*
 * Exercises the tree of scene objects: the order of phases and hooks, destroying, copying,
 * routines, pooling, loading of scenes and transforms. Most tests attach Recorder components,
 * which write each hook they receive into the shared string calls; a test acts, runs frames and
 * compares taken(), which also empties the log. The order within the expected strings is therefore
 * part of what is promised to components.
 */
#include "tests/support/scene_test.hpp"
#include <cmath>

/// A struct that refers to something.
struct Binding {
    // Lets the copying test hide references inside a struct and inside a list of structs.
    STRUCT(Binding);
    FIELD(Ref<SceneObject>, target);
    FIELD(List<Ref<SceneObject>>, others);
};
DESCRIBE(Binding) {}

namespace {

/// There are only so many.
struct Rare : Component {
    CLASS(Rare, Component);
    static inline int left = 0;
    // With left at n the next n constructions pass and the one after them throws.
    void construct() {
        if (left-- == 0) throw Error("there are no more");
    }
};
DESCRIBE(Rare) { METHODS(construct); }

std::string calls;  // what the components below were asked to do

struct Recorder : Component {
    CLASS(Recorder, Component);
    // Until a test gives another name, notes begin with "r.", also those written while the
    // component is being added.
    FIELD(std::string, name) = "r";
    FIELD(Ref<SceneObject>, other);
    FIELD(List<Ref<Component>>, friends);
    FIELD(Binding, binding);
    FIELD(List<Binding>, bindings);
    Callback<void()> onUpdate, onDestroyed;

    void note(const char* what) { calls += name + "." + what + " "; }
    void created() override { note("created"); }
    void enabled() override { note("enabled"); }
    void started() override { note("started"); }
    void fixedUpdate() override { note("fixed"); }
    void update() override {
        note("update");
        if (onUpdate) onUpdate();
    }
    void lateUpdate() override { note("late"); }
    void disabled() override { note("disabled"); }
    void recycled() override { note("recycled"); }
    void destroyed() override {
        note("destroyed");
        if (onDestroyed) onDestroyed();
    }
};
DESCRIBE(Recorder) {}

class SceneTreeTest : public SceneTest {
protected:
    SceneTreeTest() { calls.clear(); }
    // Returns the log and leaves it empty, so each check sees only what happened since the last
    // one.
    static std::string taken() { return std::exchange(calls, ""); }
    // Empties the log at the end, so the notes of making the recorder are dropped, but so is
    // anything noted before.
    static Ref<Recorder> recorder(const std::string& name, const Ref<SceneObject>& parent = nullptr) {
        const auto object = make<SceneObject>(name);
        if (parent) object->transform()->setParent(parent->transform(), false);
        const auto r = object->add<Recorder>();
        r->name = name;
        taken();
        return r;
    }
};

TEST_F(SceneTreeTest, AFrameRunsItsPhasesInOrder) {
    const auto a = recorder("a"), b = recorder("b");
    const std::pair<const Event<>*, const char*> phases[] = {
        {&theFrame().input, "INPUT"},         {&theFrame().web, "WEB"},        {&theFrame().assets, "ASSETS"},
        {&theFrame().animation, "ANIMATION"}, {&theFrame().tweens, "TWEENS"},  {&theFrame().late, "LATE"},
        {&theFrame().layout, "LAYOUT"},       {&theFrame().drawing, "DRAWING"}};
    std::vector<Callback<void()>> steps;
    for (const auto& [event, name] : phases) {
        steps.emplace_back([name = name] { calls += std::string(name) + " "; });
        event->add(steps.back());
    }
    theSchedule().after(0, a, [] { calls += "delayed "; });
    // The first step runs at once, before any frame, which gives the "now" in front; the second
    // waits for the end of the frame, after the drawing.
    a->object()->startRoutine([first = true]() mutable {
        calls += first ? "now " : "end ";
        return std::exchange(first, false) ? Wait::endOfFrame() : Wait::done();
    });
    frames(1);
    // Takes the steps out of the shared frame events again so that later tests don't run them.
    for (std::size_t i = 0; i < steps.size(); ++i) phases[i].first->remove(steps[i]);
    // All components finish one phase before any begins the next, and a delay of 0 still waits
    // until the updates are over.
    EXPECT_EQ(taken(),
              "now INPUT WEB ASSETS a.started b.started a.fixed b.fixed a.update b.update delayed ANIMATION TWEENS "
              "LATE a.late b.late LAYOUT DRAWING end ");
}

TEST_F(SceneTreeTest, ComponentsWakeWithTheirObjectAndOneFailureStopsNoOther) {
    const auto root = make<SceneObject>("root");
    // A component added below a sleeping object gets no hook, not even created, until the root
    // wakes.
    root->setActive(false);
    const auto object = make<SceneObject>("child");
    object->transform()->setParent(root->transform(), false);
    const auto r = object->add<Recorder>();
    EXPECT_EQ(taken(), "");
    root->setActive(true);
    EXPECT_EQ(taken(), "r.created r.enabled ");
    // Switched off before its first frame, it isn't started; that is made up for once it is on
    // again.
    r->setEnabled(false);
    frames(1);
    EXPECT_EQ(taken(), "r.disabled ");
    r->setEnabled(true);
    // The error ends only this one update: the other recorder is updated, and r itself still gets
    // its late update.
    r->onUpdate = [] { throw Error("broken"); };
    const auto after = recorder("after");
    frames(1);
    EXPECT_EQ(taken(), "r.started after.started r.fixed after.fixed r.update after.update r.late after.late ");
}

TEST_F(SceneTreeTest, DestroyingRunsTheHooksFirstAndThenEverythingIsAbsent) {
    const auto parent = recorder("parent"), child = recorder("child", parent->object());
    const Ref<SceneObject> top = parent->object(), below = child->object();
    // Runs in the middle of destroying. All references still hold here, a second destroy and an
    // enable do nothing, and adding throws.
    child->onDestroyed = [&] {
        EXPECT_TRUE(top && below && parent);
        top->destroyNow();  // again: nothing happens
        parent->setEnabled(true);
        EXPECT_THROW(top->add<Recorder>(), Error);
    };
    top->destroyNow();
    EXPECT_EQ(taken(), "parent.disabled parent.destroyed child.disabled child.destroyed ");
    // References to destroyed things test as false, yet what they point to can still be read, such
    // as the name.
    EXPECT_FALSE(top || below || parent || child);
    EXPECT_EQ(below->name, "child");
    EXPECT_TRUE(theScenes().roots().empty());
    EXPECT_THROW(top->setActive(true), Error);

    const auto late = recorder("late");
    const auto neighbour = late->object()->add<Recorder>();
    taken();
    // The component finishes its frame, late update included, before it is disabled and destroyed;
    // its neighbour on the same object stays.
    late->onUpdate = [&] { late->destroyLater(); };
    frames(1);
    EXPECT_EQ(
        taken(),
        "late.started r.started late.fixed r.fixed late.update r.update late.late r.late late.disabled late.destroyed ");
    EXPECT_TRUE(neighbour);
    EXPECT_EQ(neighbour->object()->get<Recorder>(), neighbour);

    // Things marked with destroyLater are gone before the drawing of the same frame.
    const Callback<void()> draw = [&] { EXPECT_FALSE(neighbour); };
    theFrame().drawing.add(draw);
    neighbour->object()->destroyLater();
    // A transform can't be destroyed by itself.
    EXPECT_THROW(neighbour->transform()->destroyLater(), Error);
    frames(1);
    theFrame().drawing.remove(draw);
}

TEST_F(SceneTreeTest, ACopyLeadsToItselfNotToItsTemplate) {
    const auto root = recorder("root"), child = recorder("child", root->object()), outside = recorder("outside");
    // The references are placed directly, in a list, in a struct and in a list of structs. Those
    // that lead into the tree must lead into the copy, while outside stays as it is.
    root->other = child->object();
    root->friends = {child, outside};
    root->binding.others = {child->object()};
    root->bindings = {{}, {}};
    root->bindings[1].target = child->object();
    child->object()->setActive(false);
    root->transform()->localPosition = {1, 2, 3};
    taken();
    const auto copy = root->object()->clone(nullptr);
    EXPECT_EQ(taken(), "root.created root.enabled ");
    EXPECT_EQ(copy->name, "root(Clone)");
    const auto twin = copy->get<Recorder>();
    // Asking for sleeping ones too is needed to find the child; index 0 is the recorder on the
    // copy itself.
    const auto childTwin = copy->getInChildren<Recorder>(true)[1];
    EXPECT_EQ(twin->other, childTwin->object());
    EXPECT_NE(twin->other, root->other);
    EXPECT_EQ(twin->friends[0], childTwin);
    EXPECT_EQ(twin->friends[1], outside);
    // Copying must leave the references of the original alone.
    EXPECT_EQ(root->friends[0], child);
    EXPECT_EQ(twin->binding.others[0], childTwin->object());
    EXPECT_EQ(root->binding.others[0], child->object());
    EXPECT_EQ(twin->bindings[1].target, childTwin->object());
    EXPECT_EQ(root->bindings[1].target, child->object());
    EXPECT_FALSE(childTwin->object()->isActive());
    EXPECT_EQ(copy->transform()->position(), Vector3(1, 2, 3));
    EXPECT_EQ(copy->getInChildren<Recorder>(false).size(), 1);
}

TEST_F(SceneTreeTest, OfCopiesThatFailNothingStays) {
    Rare::left = 10;
    const auto tree = make<SceneObject>("tree"), below = make<SceneObject>("below");
    below->transform()->setParent(tree->transform(), false);
    below->add<Rare>();
    tree->becomeTemplate();
    // Room for ten at most while 20 are wanted, so it fails halfway; the copies already finished
    // must go as well.
    EXPECT_THROW(tree->clones(20, nullptr), Error);
    EXPECT_TRUE(theScenes().roots().empty());
    Rare::left = 20;
    EXPECT_EQ(tree->clones(20, nullptr).size(), 20u);
}

TEST_F(SceneTreeTest, ATemplateSleepsOutsideOfAllScenes) {
    const auto tree = make<SceneObject>("tree");
    tree->becomeTemplate();
    const auto child = recorder("child", tree);
    // Activating a template doesn't wake what is below it, and clearing the scenes doesn't reach
    // it. Only its copy wakes.
    tree->setActive(true);
    theScenes().destroyAll();
    EXPECT_TRUE(tree && child && taken().empty());
    EXPECT_TRUE(tree->clone(nullptr)->isActiveInScene());
    EXPECT_EQ(taken(), "child.created child.enabled ");
}

TEST_F(SceneTreeTest, RoutinesEndWithTheirHostAndDelayedCallsWithTheirOwner) {
    const auto host = recorder("host"), owner = recorder("owner");
    int steps = 0, delayed = 0;
    const auto count = [&] {
        host->object()->startRoutine([&] {
            ++steps;
            // Waiting for no time still means the next frame, so the routine makes one step at
            // once and one per frame.
            return Wait::seconds(0);
        });
        theSchedule().after(0.05, owner, [&] { ++delayed; });
    };
    count();
    EXPECT_EQ(steps, 1);
    frames(2);
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(delayed, 0);
    host->object()->setActive(false);
    host->object()->setActive(true);  // even a short sleep ends routines
    // A sleeping owner keeps its delayed calls, unlike a routine, which ends with the sleep of its
    // host.
    owner->object()->setActive(false);
    frames(2);
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(delayed, 1);
    count();
    // Recycling counts as the end of the owner, so the second delayed call is dropped.
    owner->object()->recycle();
    host->object()->destroyNow();
    frames(5);
    EXPECT_EQ(steps, 4);
    EXPECT_EQ(delayed, 1);
}

TEST_F(SceneTreeTest, WaitsFollowGameTimeRealTimeOrACondition) {
    const auto owner = recorder("owner");
    std::string log;
    bool ready = false;
    theSchedule().after(0.1, owner, [&] { log += "game "; });
    theSchedule().afterReal(0.1, owner, [&] { log += "real "; });
    theSchedule().after(0.05, owner, [&] { log += "sooner "; });
    const auto waiting = owner->object()->startRoutine([&, first = true]() mutable {
        if (std::exchange(first, false)) return Wait::until([&] { return ready; });
        log += "ready ";
        throw Error("a step that fails ends its routine");
    });
    // Game time stands still now, so only the call that waits for real time comes.
    theClock().setScale(0);
    frames(10);
    EXPECT_EQ(log, "real ");
    theClock().setScale(1);
    ready = true;
    // One long frame makes both remaining calls due together. They run by the time they were due,
    // not by when they were added, so "sooner" comes before "game".
    frames(1, 5);
    EXPECT_EQ(log, "real ready sooner game ");
    EXPECT_FALSE(waiting->isRunning());
}

TEST_F(SceneTreeTest, AConditionMayStartRoutines) {
    const Ref<SceneObject> host = recorder("host")->object();
    int asked = 0;
    for (int i = 0; i < 20; ++i)
        host->startRoutine([&, host] {
            return Wait::until([&, host] {
                // Each question adds 20 routines, 400 a frame, while the waiting ones are still
                // being gone through.
                for (int j = 0; j < 20; ++j) host->startRoutine([] { return Wait::nextFrame(); });
                // Stays false, so the count shows how often the conditions were asked: 20 in each
                // of 2 frames, none left out or asked twice.
                return ++asked < 0;
            });
        });
    frames(2);
    EXPECT_EQ(asked, 40);
}

TEST_F(SceneTreeTest, APooledTreeReusedForgetsItsLastUse) {
    const auto root = recorder("root"), child = recorder("child", root->object());
    const Weak<Recorder> target = child;
    root->object()->recycle();
    // The whole tree is disabled before the first recycled, whereas destroying finishes one object
    // after the other.
    EXPECT_EQ(taken(), "root.disabled child.disabled root.recycled child.recycled ");
    // Weak references end with the recycling although the object itself lives on.
    EXPECT_FALSE(target);
    root->object()->setActive(true);
    // There is no second created, since the component was made long ago.
    EXPECT_EQ(taken(), "root.enabled child.enabled ");
    EXPECT_EQ(child->object()->parent(), root->object());
}

TEST_F(SceneTreeTest, ScenesAreReplacedWhenTheyMay) {
    theScenes().add("Town", [] { make<SceneObject>("gate")->add<Recorder>(); });
    theScenes().add("Broken", [] { throw Error("no such map"); });
    const auto old = recorder("old"), kept = recorder("kept");
    const auto below = recorder("below", kept->object());
    // Asked of a child, it keeps the whole tree up to the root.
    below->object()->keepAcrossScenes();
    const auto load = theScenes().load("Town");
    // Holds the load at 0.9 with the old scene still in place until it is allowed to go on.
    load->allowActivation = false;
    EXPECT_THROW(theScenes().load("Town"), Error);
    EXPECT_THROW(theScenes().load("Nowhere"), Error);
    frames(5);
    EXPECT_EQ(load->progress, 0.9f);
    EXPECT_TRUE(old);
    load->allowActivation = true;
    frames(1);
    EXPECT_TRUE(load->done);
    EXPECT_FALSE(old);
    EXPECT_TRUE(kept && below);
    EXPECT_TRUE(theScenes().findObject("gate"));
    EXPECT_EQ(theScenes().find<Recorder>(), kept);
    const auto broken = theScenes().load("Broken");
    frames(2);
    // A scene that fails to build still counts as done, and the one before it is gone.
    EXPECT_TRUE(broken->done);
    EXPECT_FALSE(theScenes().findObject("gate"));
}

struct Seeker : Component {
    CLASS(Seeker, Component);
    Ref<Recorder> found;
    // Searches as early as a component can act, to show what is already there at that time.
    void created() override { found = theScenes().find<Recorder>(); }
};
DESCRIBE(Seeker) {}

TEST_F(SceneTreeTest, WhatWakesTogetherFindsEachOther) {
    const auto tree = make<SceneObject>("scene");
    tree->becomeTemplate();
    const auto child = [&](const Ref<SceneObject>& parent) {
        const auto made = make<SceneObject>("child");
        made->setActive(false);
        made->transform()->setParent(parent->transform(), false);
        made->setActive(true);
        return made;
    };
    // The seeker comes before the recorder in the tree and must find it all the same, so the whole
    // tree has to be in place before the first created runs.
    child(tree)->add<Seeker>();
    child(child(tree))->add<Recorder>();
    theScenes().add("Hall", tree);
    theScenes().load("Hall");
    frames(2);
    const auto seeker = theScenes().find<Seeker>();
    EXPECT_TRUE(seeker->found);
    // These first 20 characters are both notes, ten each, and show that the recorder woke once.
    EXPECT_EQ(taken().substr(0, 20), "r.created r.enabled ");
}

TEST_F(SceneTreeTest, TransformsKeepTheirLocalValuesOrTheirPlaceInTheWorld) {
    const auto parent = make<SceneObject>("parent")->transform(), child = make<SceneObject>("child")->transform();
    parent->localPosition = {10, 0, 0};
    parent->localScale = {2, 2, 2};
    parent->localRotation = Quaternion::euler({0, 0, 90});
    child->localPosition = {1, 0, 0};
    child->setParent(parent, false);
    const auto near = [](Vector3 a, Vector3 b) { return (a - b).length() < 1e-4f; };
    // Scaled by 2, (1, 0, 0) is (2, 0, 0); turned by 90 degrees it is (0, 2, 0), and moved by the
    // parent it is (10, 2, 0).
    EXPECT_TRUE(near(child->position(), {10, 2, 0}));
    EXPECT_TRUE(near(parent->toLocal({10, 2, 0}), {1, 0, 0}));
    // Keeping the place in the world turns the parent's values into local ones, position and
    // scale; going back below the parent undoes that.
    child->setParent(nullptr, true);
    EXPECT_TRUE(near(child->localPosition, {10, 2, 0}) && near(child->localScale, {2, 2, 2}));
    child->setParent(parent, true);
    EXPECT_TRUE(near(child->localPosition, {1, 0, 0}) && near(child->localScale, {1, 1, 1}));
    child->setPosition({0, 0, 0});
    EXPECT_TRUE(near(child->position(), {0, 0, 0}));
    // The parent would end up below its own child.
    EXPECT_THROW(parent->setParent(child, true), Error);
    // Angles come back between 0 and 360, as 350 shows. At 90 around x the other two turns fall
    // together, so that case needs care.
    for (const Vector3 angles : {Vector3(30, 40, 50), Vector3(350, 100, 270), Vector3(90, 20, 0)})
        EXPECT_LT((Quaternion::euler(angles).eulerAngles() - angles).length(), 0.1f);

    const auto first = make<SceneObject>("first")->transform();
    first->setParent(parent, false);
    first->setAsFirstSibling();
    EXPECT_EQ(child->siblingIndex(), 1);
    first->setAsLastSibling();
    EXPECT_EQ(parent->child(1), first);
    make<SceneObject>("leaf")->transform()->setParent(first, false);
    // A path goes down one name at a time and gives null when a step is missing.
    EXPECT_EQ(parent->find("first/leaf")->object()->name, "leaf");
    EXPECT_EQ(parent->find("first/none"), nullptr);
}

}  // namespace
