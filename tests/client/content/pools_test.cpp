// Pools of loaded templates, and the settings assets.
#include <gmock/gmock.h>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/content/pools/preload_resources_manager.hpp"
#include "client/content/pools/scriptable_asset_manager.hpp"
#include "engine/core/content.hpp"
#include "engine/scene/pool.hpp"
#include "tests/support/bundles_test.hpp"

namespace {

using Kind = EmMapLoadObjType;

class PoolsTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        package("resourcesab/android/npc/7.template", {{"7.template.json", R"({"name": "7"})"}});
    }
    // With later false the callback runs before Spawn returns, so tests look at made without
    // running a frame.
    void spawn(Kind kind, bool later, const std::string& name = "7") {
        pools()->Spawn(kind, name, later, false, LoadOptions::HightPriority,
                       [this](const Ref<SceneObject>& instance, const List<Value>& args) {
                           EXPECT_EQ(args.size(), 1);
                           made.push_back(instance);
                       },
                       {1});
    }
    static Ref<VyPoolManagerNew> pools() { return VyPoolManagerNew::Instance(); }
    std::vector<Ref<SceneObject>> made;
};

TEST_F(PoolsTest, InstancesAreUsedAgain) {
    spawn(Kind::UnKnow, false);
    spawn(Kind::NPC, false, "nobody");
    // An unknown kind and an unknown name still call back, with a null instance, so whoever waits
    // for an answer gets one.
    EXPECT_EQ(made, (std::vector<Ref<SceneObject>>(2)));
    // The number 7 stands for the same template as the name "7".
    pools()->Spawn(Kind::NPC, 7u, false, false, LoadOptions::HightPriority,
                   [this](const Ref<SceneObject>& instance, const List<Value>&) { made.push_back(instance); });
    ASSERT_TRUE(made[2]);
    // The name of another pool must do no harm: the call after it still puts the instance back,
    // and the next Spawn hands out the same one.
    pools()->Despawn(made[2], 0, "another", true);
    pools()->Despawn(made[2], Kind::NPC, true);
    EXPECT_FALSE(made[2]->isActive());
    spawn(Kind::NPC, false);
    EXPECT_EQ(made[3], made[2]);

    pools()->DestroySpawnPool(Kind::NPC);
    // The list still holds the reference, but a destroyed object tests as null. The next Spawn has
    // to set up the pool again.
    EXPECT_FALSE(made[3]);
    spawn(Kind::NPC, false);
    EXPECT_TRUE(made[4]);
    pools()->DestroyAll();
    EXPECT_FALSE(Pool::find("NPC"));
}

TEST_F(PoolsTest, ManyAtOnceAreSpreadOverFrames) {
    for (int i = 0; i < 20; ++i) spawn(Kind::NPC, true);
    // Of 20 waiting instances the first frame makes five, the second four and the next two one
    // each: 5, 9, 10, 11.
    for (const std::size_t after : {5u, 9u, 10u, 11u}) {
        frames(1);
        EXPECT_EQ(made.size(), after);
    }
}

TEST_F(PoolsTest, PreloadingFillsUpToItsLimit) {
    int told = 0;
    const auto preload = [&] {
        // A null tree would add 100, so a sum of 1 means exactly one good answer. The second call
        // finds the pool and neither calls back nor goes beyond three instances.
        pools()->AddPreload(Kind::NPC, "7", 3, true, LoadOptions::HightPriority,
                            [&](const Ref<SceneObject>& tree, const List<Value>&) { told += tree ? 1 : 100; });
    };
    preload();
    preload();  // there is a pool now
    EXPECT_EQ(told, 1);
    const Ref<PooledTemplate> one = Pool::find("NPC")->templates["7"];
    EXPECT_EQ(one->count(), 3);
    one->cullAbove = 5;
    pools()->AddPreload(one->tree, 10, "NPC", false, true);
    // Ten were wanted, but cullAbove stops the filling at five.
    EXPECT_EQ(one->count(), 5);
    pools()->DestroyAll();
    EXPECT_TRUE(Pool::find("NPC"));  // it survives scenes
}

TEST_F(PoolsTest, SettingsAssetsAreLoadedByTheirList) {
    Content::allow<FileData>();
    const auto settings = VyScriptableAssetManager::Instance();
    int done = 0;
    settings->Init([&] { ++done; });
    // There is no package yet, and Init reports back all the same, within the call.
    EXPECT_EQ(done, 1);
    package("resourcesab/scriptableasset/scriptableasset.package",
            {{"allScriptableAssetXml.xml", "<gui><a name='x/Some.txt'/><!-- no --><a name='Missing'/><a/></gui>"},
             {"x/Some.txt.settings.json", R"({"class": "FileData", "name": "n"})"}});
    // Init can be repeated once the package exists. "x/Some.txt" is then found as "Some", without
    // folder and ending. The comment, the entry without a name and the one without a file don't
    // keep done from being called.
    settings->Init([&] { ++done; });
    waitFor([&] { return done == 2; });
    EXPECT_TRUE(settings->GetScriptableObject("Some"));
    EXPECT_FALSE(settings->GetScriptableObject("Missing"));
}

}  // namespace
