// How actors' bodies are drawn.
#include "client/presentation/sprite_mat_ctrl.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class BodiesTest : public SceneTest {};

TEST_F(BodiesTest, ABodyFromThePoolIsDrawnAgain) {
    const auto body = make<SceneObject>("body");
    const auto drawn = body->add<SpriteRenderer>();
    const auto control = body->add<VySpriteMatCtrl>();
    control->_renderer = Ref<Renderer>(drawn);
    // The second round repeats the calls after the body has been recycled and switched on again. A
    // new sprite and another order each time make sure that values left from the first round can't
    // pass for fresh ones.
    for (int use = 1; use <= 2; ++use) {
        const auto sprite = make<Sprite>();
        control->SetBodySprite(sprite);
        control->SetBodyOrder(use);
        EXPECT_EQ(drawn->sprite, sprite);
        EXPECT_EQ(drawn->sortingOrder, use);
        body->recycle();
        body->setActive(true);
    }
}

}  // namespace
