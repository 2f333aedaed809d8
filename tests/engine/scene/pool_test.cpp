/*
 * Checks a pool that lends out copies of a template and takes them back for reuse. Each test
 * spawns bullets below a gun, returns them at once or after a delay, and looks at the identity,
 * the number and the logged hooks of the instances. Delays and culling pass with the frames run,
 * so the numbers of frames matter.
 */
#include "engine/scene/pool.hpp"
#include "tests/support/scene_test.hpp"

namespace {

std::string calls;
struct Bullet : Component {
    CLASS(Bullet, Component);
    // Notes parent and position at the moment of waking: "gun+ " proves that both were set before
    // the hook ran.
    void enabled() override { calls += object()->parent()->name + (transform()->localPosition.x > 0 ? "+ " : " "); }
    void recycled() override { calls += "back "; }
};
DESCRIBE(Bullet) {}

class PoolTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        calls.clear();
        tree = make<SceneObject>("bullet");
        // Done before the component is added, so the template's own bullet doesn't wake and write
        // to calls.
        tree->becomeTemplate();
        tree->add<Bullet>();
        tree->transform()->localScale = {2, 2, 2};
        pool = Pool::create("shots");
        gun = make<SceneObject>("gun");
    }
    Ref<SceneObject> spawn() { return pool->spawn(tree, {1, 0, 0}, {}, gun); }
    int count() { return pool->templates["bullet"]->count(); }
    Ref<SceneObject> tree, gun;
    Ref<Pool> pool;
};

TEST_F(PoolTest, InstancesComeBackAsTheyFirstWere) {
    const auto first = spawn();
    const Weak<SceneObject> thisUse = first;
    first->name = "7";
    first->transform()->localScale = {};
    pool->despawn(make<SceneObject>("stranger"), 0);
    pool->despawn(first, 0);
    // The second return must do nothing, like that of the stranger; a single "back" is expected
    // below.
    pool->despawn(first, 0);
    // The weak reference ends with this use, although the same object comes back in the next one.
    EXPECT_FALSE(thisUse || pool->isSpawned(first) || first->isActive());
    const auto again = spawn();
    EXPECT_EQ(again, first);
    EXPECT_EQ(again->name, "bullet");
    EXPECT_EQ(again->transform()->localScale, Vector3(2, 2, 2));
    EXPECT_EQ(calls, "gun+ back gun+ ");
    EXPECT_NE(spawn(), first);
}

TEST_F(PoolTest, BearsInstancesThatOthersDestroyed) {
    const auto used = spawn(), sleeping = spawn();
    pool->despawn(sleeping, 0);
    pool->despawn(used, 1);
    // Takes both instances with it, also the returned one, while the delayed return of used is
    // still waiting.
    gun->destroyNow();
    gun = make<SceneObject>("gun");
    const auto next = spawn();
    EXPECT_TRUE(next && next != used && next != sleeping);
    frames(60);
    EXPECT_EQ(count(), 1);
    pool->object()->destroyNow();
    EXPECT_FALSE(next || Pool::find("shots"));
    EXPECT_TRUE(tree);
    pool = Pool::create("shots");
    // Without this the template outlived its pool above; with it the template goes too.
    pool->ownsTemplates = true;
    spawn();
    pool->object()->destroyNow();
    EXPECT_FALSE(tree);
}

TEST_F(PoolTest, ADelayedReturnBelongsToOneUse) {
    const auto bullet = spawn();
    pool->despawn(bullet, 0.1f);
    pool->despawn(bullet, 0);
    // Hands out the same bullet again while the delayed return of its first use is still due.
    spawn();
    frames(10);
    EXPECT_TRUE(pool->isSpawned(bullet));
    pool->despawn(bullet, 0.1f);
    frames(10);
    EXPECT_FALSE(pool->isSpawned(bullet));
}

TEST_F(PoolTest, KeepsAsManyAsItsSettingsSay) {
    const auto some = make<PooledTemplate>();
    some->tree = tree;
    some->preloadAmount = 4;
    some->limitInstances = some->cullDespawned = true;
    some->limitAmount = 6;
    some->cullAbove = 1;
    some->cullDelay = 1;
    some->cullMaxPerPass = 3;
    pool->add(some);
    EXPECT_EQ(some->count(), 4);
    EXPECT_EQ(calls, "");  // nobody has seen them
    // Two more are missing and spread over two frames, one each: 4, 5, 6.
    some->preloadAmount = 6;
    some->preloadTime = true;
    some->preloadFrames = 2;
    pool->add(some);
    for (const int expected : {5, 6, 6}) {
        frames(1);
        EXPECT_EQ(some->count(), expected);
    }
    List<Ref<SceneObject>> all;
    for (int i = 0; i < 6; ++i) all.add(pool->spawnNamed("bullet", {}, {}, nullptr));
    // All six allowed are in use, so nothing is spawned.
    EXPECT_FALSE(spawn());
    for (const Ref<SceneObject>& one : all) pool->despawn(one, 0);
    // Each round removes at most 3 and stops at 1: 6 - 3 = 3, then only 2 more go.
    for (const int expected : {3, 1, 1}) {
        frames(55);
        EXPECT_EQ(some->count(), expected);
    }
    EXPECT_THROW(pool->spawnNamed("arrow", {}, {}, nullptr), Error);
}

}  // namespace
