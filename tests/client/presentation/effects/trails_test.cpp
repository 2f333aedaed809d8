// After-images and trembling.
#include "client/presentation/effects/player_ghost_shadow.hpp"
#include "client/presentation/screen/shake_position.hpp"
#include "engine/render/layered_renderer.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Checks the copies a charging player leaves behind and the shaking of transforms. Both work over
// several frames and keep shared state: ghosts stay in GhostItemCreater::m_ObjItem to serve again,
// and running shakes stand in the shaker's m_shakes and m_shakesDic until they end.
class TrailsTest : public SceneTest {
protected:
    const Ref<VyShakePosition> shaker = VyShakePosition::Instance();
};

TEST_F(TrailsTest, WhoChargesLeavesFadingCopiesThatServeAgain) {
    const auto player = make<SceneObject>("player"), body = make<SceneObject>("body");
    body->transform()->setParent(player->transform(), false);
    body->setActive(false);
    body->add<LayeredRenderer>();
    const auto look = player->add<VyOneDrawCallMatCtrl>();
    look->_renderer = Ref<Renderer>(player->add<LayeredRenderer>());
    look->SetBodyOrder(500);
    look->setAlpha(0.5f);
    const auto trail = player->add<VyPlayerGhostShadow>();
    trail->body = body;
    trail->matCtrl = look;

    const auto ghosts = [] {
        std::vector<Ref<GhostItem>> found;
        // Ghosts are roots of the scene, not children of the player, and those that have faded out
        // don't count because they are inactive.
        for (const Ref<SceneObject>& root : theScenes().roots())
            if (const auto ghost = root->isActive() ? root->get<GhostItem>() : nullptr) found.push_back(ghost);
        return found;
    };
    for (int run = 0; run < 2; ++run) {
        player->transform()->localPosition = {3, 0, 0};
        trail->Do(true);
        frames(10, 1.0 / 60);
        trail->Do(false);
        // The checks below index up to 4, so the test has to stop here if the count is wrong.
        ASSERT_EQ(ghosts().size(), 5u);
        // The orders run down from the player's 500, from 499 to 495. The first ghost has faded
        // most, and none begins more opaque than the player's own 0.5.
        EXPECT_EQ(ghosts()[0]->matCtrl->sortOrder, 499);
        EXPECT_EQ(ghosts()[4]->matCtrl->sortOrder, 495);
        EXPECT_LT(ghosts()[0]->matCtrl->_alpha, ghosts()[4]->matCtrl->_alpha);
        EXPECT_LT(ghosts()[4]->matCtrl->_alpha, 0.51f);
        frames(26, 1.0 / 60);
        // Still five after the second run, so its ghosts were the old ones.
        EXPECT_EQ(GhostItemCreater::m_ObjItem.size(), 5);
    }
    theScenes().destroyAll();
    EXPECT_FALSE(GhostItemCreater::m_ObjItem[0]);  // it isn't used again
}

TEST_F(TrailsTest, ShakesLessAndLessAndEndsWhereItBegan) {
    const auto shaken = make<SceneObject>("shaken")->transform();
    shaken->localPosition = {1, 1, 0};
    shaker->ShakePosition(shaken, 5, 1, {0, 2, 0}, 0.05f);
    // A frame of 0.06 is longer than the interval of 0.05, so each frame makes one swing. Around y
    // = 1 they are -0.5, +0.1667, -0.1429 and +0.125, and the fifth returns to the start.
    for (const float y : {0.5f, 1.1667f, 0.8571f, 1.125f, 1.0f}) {
        frames(1, 0.06);
        EXPECT_NEAR(shaken->localPosition.y, y, 1e-3);
    }
    EXPECT_TRUE(shaker->m_shakes.empty());
}

TEST_F(TrailsTest, NoShakeHindersAnother) {
    const auto gone = make<SceneObject>("gone"), pooled = make<SceneObject>("pooled"),
               broken = make<SceneObject>("broken"), last = make<SceneObject>("last");
    for (const auto& one : {gone, pooled, broken, last})
        shaker->ShakePosition(one->transform(), 9, 1, {1, 0, 0}, 0.01f);
    frames(1);
    gone->destroyNow();
    pooled->recycle();
    pooled->setActive(true);
    pooled->transform()->localPosition = {8, 0, 0};
    // The old shake, begun around x = 0, must not touch the reused object. The new one has a
    // single swing, which already ends at its start, 8.
    shaker->ShakePosition(pooled->transform(), 1, 1, {1, 0, 0}, 0.01f);
    shaker->Break(broken->transform());
    frames(1);
    EXPECT_EQ(pooled->transform()->localPosition.x, 8);
    // Break() leaves the transform where the first swing put it and doesn't move it back.
    EXPECT_EQ(broken->transform()->localPosition.x, -0.5f);
    EXPECT_NEAR(last->transform()->localPosition.x, 1 / 6.0, 1e-5);
    EXPECT_EQ(shaker->m_shakes.size(), 1);
    EXPECT_EQ(shaker->m_shakesDic.size(), 1);
}

}  // namespace
