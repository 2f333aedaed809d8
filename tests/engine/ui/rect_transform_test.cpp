/*
 * Checks where rectangles land under anchors, pivots and offsets, and how a canvas fits its screen
 * or stands before a camera. The tests build a small tree, change a parent, a field or the window,
 * and compare what the rectangle then reports to within 0.01. Those of the canvas run a frame
 * after a change before they read sizes or places; the others read them back at once.
 */
#include "engine/ui/image.hpp"
#include "tests/support/ui_test.hpp"

namespace {

class RectTransformTest : public UiTest {
protected:
    static void expectNear(Vector2 a, Vector2 b) { EXPECT_LT((a - b).length(), 0.01f) << a.x << "," << a.y; }
};

TEST_F(RectTransformTest, TakesThePlainTransformsPlaceAndIsCopiedWithTheTree) {
    const auto object = make<SceneObject>("panel");
    object->transform()->localPosition = {3, 4, 5};
    const Ref<Transform> plain = object->transform();
    const auto rect = object->add<RectTransform>();
    EXPECT_EQ(object->transform(), rect);
    EXPECT_EQ(object->get<Transform>(), rect);
    // A Ref to the replaced transform turns empty, so whoever kept one has to fetch it again from
    // the object.
    EXPECT_FALSE(plain);
    EXPECT_EQ(object->components().size(), 1);
    EXPECT_EQ(rect->localPosition, Vector3(3, 4, 5));

    const auto child = make<SceneObject>("child")->add<RectTransform>();
    child->setParent(rect, false);
    child->anchorMin = {0, 0};
    child->anchorMax = {1, 0};
    child->pivot = {0, 1};
    child->sizeDelta = {-10, 30};
    child->setAnchoredPosition({7, -8});
    const auto parent = make<SceneObject>("other")->add<RectTransform>();
    parent->sizeDelta = {400, 300};
    const auto copy = child->object()->clone(parent->object())->transform().as<RectTransform>();
    ASSERT_TRUE(copy);
    // The new parent is 400 by 300, which gives 400 - 10 by 0 + 30. For the pivot (0, 1) the
    // anchors meet at the parent's lower left corner, (-200, -150) from its middle, and (7, -8)
    // from there is (-193, -158).
    expectNear(copy->size(), {390, 30});
    expectNear(copy->anchoredPosition(), {7, -8});
    expectNear(copy->localPosition.xy(), {-193, -158});
}

TEST_F(RectTransformTest, HangsOnItsAnchorsHoweverItIsMoved) {
    const auto parent = make<SceneObject>("parent")->add<RectTransform>();
    parent->sizeDelta = {200, 100};
    const auto rect = make<SceneObject>("rect")->add<RectTransform>();
    rect->setParent(parent, false);
    rect->anchorMin = rect->anchorMax = {1, 1};  // the upper right corner
    rect->setAnchoredPosition({-20, -10});
    // The corner lies (100, 50) from the parent's middle, and (150, 50) once the parent is 300
    // wide.
    expectNear(rect->position().xy(), {80, 40});
    parent->sizeDelta = {300, 100};
    expectNear(rect->position().xy(), {130, 40});
    rect->localPosition = {0, 0, 0};  // a tween writes the plain field
    expectNear(rect->anchoredPosition(), {-150, -50});
    rect->setPosition({130, 40, 0});
    expectNear(rect->anchoredPosition(), {-20, -10});

    const auto twin = make<SceneObject>("twin")->add<RectTransform>();
    twin->setParent(parent, false);
    twin->setParent(rect, true);  // its local place happens to differ, what is seen doesn't
    expectNear(twin->position().xy(), {0, 0});
    // Its anchors are in the middle of rect, which stands at (130, 40), so staying at (0, 0) in
    // the world takes (-130, -40).
    expectNear(twin->anchoredPosition(), {-130, -40});

    rect->fillParent();
    rect->setOffsetMin({5, 6});
    rect->setOffsetMax({-7, -8});
    // 300 - 5 - 7 by 100 - 6 - 8.
    expectNear(rect->size(), {288, 86});
    const auto corners = rect->worldCorners();
    expectNear(corners[0].xy(), {-145, -44});
    expectNear(corners[2].xy(), {143, 42});
}

TEST_F(RectTransformTest, CanvasesMatchTheWidthOrTheHeight) {
    struct Case {
        Vector2 screen;
        float match;
        Vector2 size;
    };
    canvas->referenceSize = {1334, 750};
    // A match of 0 keeps the reference width, 1 the height: for 2340 by 1080 the scale is 1080 /
    // 750 = 1.44, and 2340 / 1.44 = 1625.
    for (const Case& c : {Case{{1334, 750}, 0, {1334, 750}}, Case{{2668, 1500}, 1, {1334, 750}},
                          Case{{2340, 1080}, 1, {1625, 750}}, Case{{1024, 768}, 0, {1334, 1000.5f}}}) {
        theWindow().resize(static_cast<int>(c.screen.x), static_cast<int>(c.screen.y));
        canvas->matchWidthOrHeight = c.match;
        frames(1);
        expectNear(rectOf(canvas)->size(), c.size);
        expectNear(rectOf(canvas)->worldCorners()[2].xy(), c.screen);  // a pixel is a unit of the world
    }
}

TEST_F(RectTransformTest, ACanvasStandsInFrontOfItsCamera) {
    camera_->transform()->localPosition = {50, 20, -10};
    camera_->orthographicSize = 3.6f;
    canvas->camera = camera_;
    const auto image = add<Image>("image", {740, 360}, {20, 20});
    frames(1);
    // The view is 2 * 3.6 = 7.2 units high for 720 pixels, so 100 pixels right of the middle are
    // one unit.
    expectNear(image->transform()->position().xy(), {51, 20});
    for (const bool perspective : {false, true}) {
        camera_->perspective = perspective;
        camera_->transform()->localRotation = Quaternion::euler({10, 20, 30});
        frames(1);
        expectNear(canvas->toScreen(image->transform()->position()), {740, 360});
        // The image covers 730 to 750 across, so 748 is inside and 752 outside, however the camera
        // is turned.
        EXPECT_TRUE(image->rect()->hasPoint(canvas->toWorld({748, 352})));
        EXPECT_FALSE(image->rect()->hasPoint(canvas->toWorld({752, 352})));
        EXPECT_EQ(EventSystem::hits({748, 352}).size(), 1);
    }
}

}  // namespace
