// What happens to the whole picture.
#include <thread>
#include "client/data/config/game_const.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/screen/camera_fade.hpp"
#include "client/presentation/screen/screen_fade_in_out.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "engine/device/device.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/screen.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

// Tests call makeCamera first when they need camera and picture; both references stay null until
// then.
class ScreenFadesTest : public SceneTest {
protected:
    /// A camera that reacts to both events, unless told otherwise.
    void makeCamera(bool fades = true) {
        // The object is inactive while it is put together, so the fade first wakes with its two
        // flags already set. The frame at the end lets all three components run once before an
        // event is sent.
        const auto object = make<SceneObject>("camera");
        object->setActive(false);
        camera = object->add<Camera>();
        picture = object->add<BrightnessSaturationAndContrast>();
        const auto fade = object->add<VyCameraFade>();
        fade->doFade = fade->doShads = fades;
        object->setActive(true);
        frames(1);
    }
    static void changeMap() { Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SCNENE_FADE); }
    static void die(bool isDead) {
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_SCNENE_SHADS, isDead);
    }
    // Needs a camera that has an effect at the moment. The tests expect none once the picture is
    // back to normal, so this is only called in the middle of a fade.
    float number(const std::string& name) const { return camera->effect->numbers[name]; }

    Ref<Camera> camera;
    Ref<BrightnessSaturationAndContrast> picture;
};

TEST_F(ScreenFadesTest, AnotherMapIsDarkForAMoment) {
    makeCamera();
    EXPECT_FALSE(camera->effect);
    changeMap();
    frames(13);
    EXPECT_LT(number("_Brightness"), 0.05f);
    frames(14);
    EXPECT_FALSE(camera->effect);
    EXPECT_EQ(picture->brightness, 1);
}

TEST_F(ScreenFadesTest, DeathIsGreyUntilRevival) {
    makeCamera();
    // After 75 frames the picture is still turning grey, after 400 it has got there. Revival is
    // thus tried from a half finished fade as well as from a finished one.
    for (const int dead : {75, 400}) {
        die(true);
        frames(dead);
        EXPECT_EQ(number("_Saturation") == 0, dead == 400);
        EXPECT_LT(number("_Saturation"), 0.9f);
        die(false);
        frames(100);
        EXPECT_FALSE(camera->effect);
        EXPECT_EQ(picture->saturation, 1);
    }
}

TEST_F(ScreenFadesTest, NeitherDeathNorRevivalKeepsAMapDark) {
    makeCamera();
    // Each message arrives 12 frames into the map's fade, close to the darkest moment. The first
    // round leaves the camera dead, so the second one is a real revival.
    for (const bool isDead : {true, false}) {
        changeMap();
        frames(12);
        die(isDead);
        frames(50);
        EXPECT_EQ(picture->brightness, 1) << isDead;
    }
}

TEST_F(ScreenFadesTest, OnlyCamerasThatAreMeantReact) {
    makeCamera(false);
    changeMap();
    die(true);
    frames(5);
    EXPECT_FALSE(camera->effect);
}

TEST_F(ScreenFadesTest, AnOverlayComesAndGoes) {
    const auto object = make<SceneObject>("overlay");
    object->setActive(false);
    const auto image = object->add<Image>();
    const auto fade = object->add<ScreenFadeInOut>();
    fade->imgFade = image;
    int ended = 0;
    const Callback<void()> count = [&ended] { ++ended; };
    fade->FadeIn(1, 0.5f, count);  // also wakes it for the first time
    frames(80);
    EXPECT_TRUE(object->isActive());
    EXPECT_EQ(image->color.a, 1);
    EXPECT_EQ(ended, 1);
    // This fade is cut short after 20 frames and its callback is not expected: the count goes from
    // 1 to 2 by the fade that takes over, not to 3.
    fade->FadeOut(1, 0, count);
    frames(20);
    fade->FSMFade(1, 0, count, 1, 0.5f);  // takes over
    frames(60);
    EXPECT_EQ(image->color.a, 0.5f);
    EXPECT_TRUE(object->isActive());
    EXPECT_EQ(ended, 2);
    fade->FadeOut(1, 0, count);
    frames(60);
    EXPECT_FALSE(object->isActive() || fade->IsShow);
    EXPECT_EQ(ended, 3);
}

TEST_F(ScreenFadesTest, TheTransitionPlaysItsPicturesByNumber) {
    const TemporaryFolder packaged;
    std::filesystem::create_directory(packaged / "seq");
    // Each picture is as wide as its number, so the width tells which file was loaded. The names
    // are padded to five digits, as in seq/00010.png, and the gap between 2 and 10 must not end
    // the search.
    for (const int i : {1, 2, 10}) {
        char name[20];
        std::snprintf(name, sizeof name, "seq/%05d.png", i);
        savePng(Picture::empty(i, 1), packaged / name);
    }
    const std::string before = std::exchange(theDevice().packagedFolder, packaged.path());
    const auto object = make<SceneObject>("transition");
    object->add<Image>();
    object->add<UIAnimation>();
    const auto transition = object->add<VyGuoChangDongHuaSpriteCtrl>();
    // The wait has a limit, so that pictures that never load fail the check of the size below
    // instead of hanging the test.
    for (int i = 0; i < 5000 && !transition->isInitOK; ++i) {
        frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // Put back before the first ASSERT, which leaves the test when it fails and would keep the
    // device on this test's folder.
    theDevice().packagedFolder = before;
    ASSERT_EQ(transition->m_SpriteCache.size(), 3);
    EXPECT_EQ(transition->m_SpriteCache[2]->texture->width(), 10);
    EXPECT_TRUE(transition->com->Playing);
}

}  // namespace
