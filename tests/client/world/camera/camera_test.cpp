// What stands beside a camera: followers, whole pixels, a picture of its view.
#include "client/world/camera/camera_follow.hpp"
#include "client/world/camera/camera_set_ups.hpp"
#include "client/world/camera/capture_screen_shoter.hpp"
#include "engine/render/pixel_perfect.hpp"
#include "engine/render/window.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/picture_test.hpp"

namespace {

class WorldCameraTest : public PictureTest {};

TEST_F(WorldCameraTest, PlainFollowersKeepTheirDepth) {
    const auto player = make<SceneObject>("player")->transform();
    const auto plain = CameraFollow::Instance();
    const auto late = make<SceneObject>("late")->add<WDCameraFollow>();
    // Followers take x and y from the target but keep their own z, so the player's 7 must not show
    // up in either result.
    late->transform()->localPosition = {0, 0, -3};
    plain->SetTarget(player);
    late->m_trmFollowTarget = player;
    player->localPosition = {4, -2, 7};
    frames(1);
    player->object()->destroyNow();
    // This frame runs with the target already destroyed: both followers must survive that and stay
    // where they last were.
    frames(1);
    EXPECT_EQ(plain->transform()->position(), Vector3(4, -2, -10));
    EXPECT_EQ(late->transform()->position(), Vector3(4, -2, -3));
}

TEST_F(WorldCameraTest, SpritesAreEnlargedByWholeNumbersOnly) {
    camera_->object()->add<PixelPerfect>()->referenceSize = {32, 18};
    camera_->object()->add<PixelPerfectCameraMath>();  // on a screen of 200 x 100
    // The last number is the visible height in pixels, at 100 to a unit. 400 x 300 fits the 200 x
    // 100 screen twice, so 300 / 2 = 150 is seen; 300 x 150 fits 1.5 times, which drops to 1, and
    // 100 x 50 still gets 1.
    for (const auto& [width, height, seen] :
         {std::tuple{200, 100, 100}, {300, 150, 150}, {400, 300, 150}, {100, 50, 50}}) {
        theWindow().resize(width, height);
        frames(1);
        EXPECT_NEAR(camera_->orthographicSize * 200, seen, 0.01) << width;
    }
}

TEST_F(WorldCameraTest, ItsViewIsKeptAsAPicture) {
    const auto kept = place(nullptr, 0, 0);
    kept->transform()->setParent(camera_->transform(), true);
    const auto shoter = camera_->object()->add<CaptureScreenShoter>();
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("shoter", shoter);
    const auto square = placeSquare(Color(1, 0, 0), 0.5f, 0.25f, 20);
    look("view");
    // The picture, as the screen shows it when the square is gone.
    const auto isRedAt = [&](const std::string& capture, int x, int y) {
        shoter->OnDispose();
        // The square is visible only during the capture and hidden before the screen is drawn, so
        // red can come only from the kept picture.
        square->setEnabled(true);
        const Value picture = scripts->run("return shoter:CaptureCamera(" + capture + ")", "test");
        // Without arguments the capture itself fills the sprite under the camera, so only the
        // other calls need the returned texture put there.
        if (!capture.empty()) kept->sprite = Sprite::whole(picture.as<Ref<Texture>>());
        square->setEnabled(false);
        look("kept view");
        return at(x, y) == "ff0000";
    };
    EXPECT_TRUE(isRedAt("", 150, 75));
    // A 100 x 50 picture is drawn around the screen's centre at (100, 50), so the square's offset
    // of (50, 25) halves to about (25, 12).
    EXPECT_TRUE(isRedAt("shoter.m_Camera, Rect(0, 0, 100, 50)", 125, 62));
    // A plain table works as a rectangle too; its corner at (100, 50) shifts the square from (150,
    // 75) to (50, 25).
    EXPECT_TRUE(isRedAt("shoter.m_Camera, {x = 100, y = 50, width = 200, height = 100}", 50, 25));
    EXPECT_FALSE(isRedAt("shoter.m_Camera, Rect(0, 0, -1, 0)", 150, 75));
    EXPECT_THROW(isRedAt("shoter.m_Camera, Rect(0, 0, 1, 1e30)", 150, 75), Error);
    scripts->close();

    theWindow().resize(1920, 1080);
    camera_->orthographicSize = 2.55f;
    shoter->CaptureCamera();
    // The height is 2.55 * 2 * 100 = 510; the width, 510 * 1920 / 1080 = 906.67, is cut to 906
    // rather than rounded.
    EXPECT_EQ(Vector2(kept->sprite->width, kept->sprite->height), Vector2(906, 510));
}

}  // namespace
