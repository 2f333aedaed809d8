/*
 * Checks the components that move, turn, scale or resize a RectTransform on a certain phone held
 * in a certain way. A test sets model and orientation on the shared device, builds the objects,
 * adds a DeviceAdaptManager and runs a frame, after which the offsets must have been applied. The
 * device outlasts the test, so TearDown puts it back once the scene is gone.
 */
#include "client/platform/device/device_adapt.hpp"
#include "engine/device/device.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class DeviceAdaptTest : public SceneTest {
protected:
    void TearDown() override {
        SceneTest::TearDown();
        theDevice().model = model_;
        // The orientation always goes back to LandscapeLeft, not to what it was;
        // TurnsScalesAndSizes counts on that, as it doesn't hold the phone itself.
        hold(ScreenOrientation::LandscapeLeft);
    }
    static void hold(ScreenOrientation how) { theDevice().orientation = how; }
    // The manager notices a turn when a frame runs. hold() alone is enough before there is a
    // manager.
    static void turn(ScreenOrientation how) {
        hold(how);
        frames(1);
    }
    /// Moves 40 to the right when the phone is held like that.
    static Ref<RectTransform> button(const std::string& phone, Orientation how) {
        const auto object = make<SceneObject>("button");
        const auto rect = object->add<RectTransform>();
        rect->setAnchoredPosition({5, 6});
        const auto adapt = object->add<DeviceAdaptPosition>();
        adapt->m_deviceGeneration = phone;
        adapt->m_screenOrientation = how;
        adapt->m_posOffset = {40, 0};
        return rect;
    }

private:
    // Read when the fixture is built, before a test can change the model.
    const std::string model_ = theDevice().model;
};

TEST_F(DeviceAdaptTest, MovesWithThePhone) {
    // This is the hardware's own id for an iPhone X, while the component names the phone as people
    // do, so a match needs the translation between them.
    theDevice().model = "iPhone10,6";
    hold(ScreenOrientation::LandscapeRight);
    const auto right = button("iPhone X", Orientation::LandscapeRight);
    const auto other = button("iPhone10,6", Orientation::LandscapeRight);
    make<SceneObject>("manager")->add<DeviceAdaptManager>();
    frames(1);
    EXPECT_EQ(right->anchoredPosition(), Vector2(45, 6));
    // Added after the manager, yet moved within a frame: 5 + 40 = 45.
    const auto late = button("iPhone X", Orientation::LandscapeRight);
    frames(1);
    EXPECT_EQ(late->anchoredPosition(), Vector2(45, 6));
    turn(ScreenOrientation::LandscapeLeft);
    EXPECT_EQ(right->anchoredPosition(), Vector2(5, 6));
    // Destroyed while it is moved; the turns that follow must manage without it.
    late->object()->destroyNow();
    turn(ScreenOrientation::LandscapeRight);
    // 45 and not 85: turning away took the offset off, so it doesn't add up over several turns.
    EXPECT_EQ(right->anchoredPosition(), Vector2(45, 6));
    turn(ScreenOrientation::Portrait);
    EXPECT_EQ(right->anchoredPosition(), Vector2(5, 6));
    EXPECT_EQ(other->anchoredPosition(), Vector2(5, 6));
}

TEST_F(DeviceAdaptTest, TurnsScalesAndSizes) {
    // A model without a known name is matched as it stands.
    theDevice().model = "some phone";
    const auto object = make<SceneObject>("panel");
    const auto rect = object->add<RectTransform>();
    rect->sizeDelta = {10, 20};
    const auto prepare = [](const Ref<DeviceAdapt>& adapt) {
        adapt->m_deviceGeneration = "some phone";
        adapt->m_screenOrientation = Orientation::LandscapeLeft;
    };
    const auto turns = object->add<DeviceAdaptRotation>();
    const auto scales = object->add<DeviceAdaptScale>();
    const auto sizes = object->add<DeviceAdaptSize>();
    prepare(turns), prepare(scales), prepare(sizes);
    turns->m_rotOffset = {0, 0, 90};
    scales->m_scaleOffset = {1, 0};
    sizes->m_sizeOffset = {0, 5};
    make<SceneObject>("manager")->add<DeviceAdaptManager>();
    frames(1);
    // Compared with a tolerance, because the angle is worked out from a rotation and needn't be
    // exactly 90.
    EXPECT_NEAR(rect->localRotation.eulerAngles().z, 90, 0.01);
    // The offset has no third part, and the expected z is 0; x is 1 + 1 = 2.
    EXPECT_EQ(rect->localScale, Vector3(2, 1, 0));
    EXPECT_EQ(rect->sizeDelta, Vector2(10, 25));
}

}  // namespace
