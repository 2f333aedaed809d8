/*
 * Walks a figure past an obstacle of radius 0.5 at the origin, and then straight at its middle.
 */
#include "sample/world/figure.hpp"
#include "sample/world/obstacle.hpp"
#include "sample/world/sample_world.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class FigureTest : public SceneTest {};

TEST_F(FigureTest, WalksAroundThingsAndStopsWhereItCannotGoOn) {
    const auto tree = make<SceneObject>("tree")->add<Obstacle>();
    tree->radius = 0.5f;
    const auto figure = make<SceneObject>("figure")->add<Figure>();
    const auto walk = [&](Vector2 from, Vector2 to) {
        figure->transform()->localPosition = from;
        figure->walkTo(to);
        for (int i = 0; i < 400; ++i) {
            frames(1);
            // Holds in each frame and not just at the end; 0.499 leaves a little for rounding.
            EXPECT_GE(figure->place().length(), 0.499f);
        }
        return figure->place();
    };
    EXPECT_EQ(walk({-2, 0.2f}, {2, 0.2f}), Vector2(2, 0.2f));                // past it
    // Coming from below, the nearest it can get is the lowest point of the circle.
    EXPECT_LT((walk({0, -2}, {0, 0}) - Vector2(0, -0.5f)).length(), 0.05f);  // it can't be entered
}

}  // namespace
