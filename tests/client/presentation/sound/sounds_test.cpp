/*
 * Plays sounds and music through the one sound manager and compares what the mixer reports, as
 * text, with what is expected. The fixture fills the sound tables and a group of clips, and a
 * listener collects the mixer's reports until takeLog fetches them. One test encodes real files
 * and listens to the mixed output instead of the reports. The last two set the picture's size and
 * the limit for too few frames. Tables, preferences, mixer, window and constants outlive a test,
 * so each change to them is undone in TearDown or at the test's end.
 */
#include <SDL_mixer.h>
#include <sndfile.h>
#include <atomic>
#include <thread>
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/presentation/screen/quality_setting.hpp"
#include "client/presentation/sound/sound_clips.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/files.hpp"
#include "engine/device/preferences.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/window.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/silence.hpp"
#include "tests/support/zip.hpp"

namespace {

class SoundsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        thePreferences().clear();
        // Number 1 exists only in the table for the interface and number 2 only in the other one,
        // so a lookup in the wrong table finds nothing.
        for (const auto& [id, file] : {std::pair(1, "tap"), {2, "bell"}}) {
            const auto info = make<VyGameData::SoundInfo>();
            info->fileName = file;
            (id == 1 ? GameDBConfig::Instance()->m_UISoundInfoDic : GameDBConfig::Instance()->m_SoundInfoDic)
                .set(id, info);
        }
        const auto group = make<SceneObject>("clips");
        // Kept inactive until the group's name and clips are in place, so that SoundClips wakes
        // with all of them.
        group->setActive(false);
        const auto clips = group->add<SoundClips>();
        clips->group = "NPC";
        for (const std::string name : {"tap", "bell"}) {
            const auto clip = make<AudioClip>();
            clip->data = silence(1);
            clips->clips.set(name, clip);
        }
        group->setActive(true);
        // Added last and followed by an empty log, so a test sees only its own reports.
        theMixer().log.add(listener);
        log = "";
    }
    void TearDown() override {
        // The listener refers to this fixture while the mixer lives on, so it has to go before the
        // fixture does. Going first also keeps the stopping of the group out of the log.
        theMixer().log.remove(listener);
        theMixer().stopGroup("NPC");
        GameDBConfig::Instance()->m_UISoundInfoDic.clear();
        GameDBConfig::Instance()->m_SoundInfoDic.clear();
        thePreferences().clear();
        SceneTest::TearDown();
    }
    // Empties the log as well, so each expectation covers just what happened since the one before.
    std::string takeLog() { return std::exchange(log, ""); }

    const Ref<VySoundPlayerManager> sounds = VySoundPlayerManager::Instance();
    std::string log;
    // Kept as a member because the same callback is needed again to remove it.
    Callback<void(std::string)> listener = [this](const std::string& what) { log += what + "; "; };
};

TEST_F(SoundsTest, NumbersAreLookedUpInTheirOwnTable) {
    // Number 1 sounds only by the first call and number 2 only by the second. Number 3 is in
    // neither table and is passed over without a report.
    for (const int id : {1, 2, 3}) {
        sounds->PlayUISound(id, false);
        sounds->PlaySound(id, {}, false, 0, VySoundPlayerManager::usualVolume, 2);
    }
    EXPECT_EQ(takeLog(), "play tap; play bell; ");
    // With true, the tap that is still playing is stopped before the new one starts. Number 9 has
    // no entry, and stopping it reports nothing.
    sounds->PlayUISound(1, true);
    sounds->StopSound(sounds->GetSoundInfo(2));
    sounds->StopSound(sounds->GetSoundInfo(9));
    EXPECT_EQ(takeLog(), "stop tap; play tap; stop bell; ");
    const Ref<Sound> last = sounds->PlayUISound("tap", false);
    EXPECT_TRUE(last->isPlaying());
    sounds->StopSFXGroup("NPC");
    EXPECT_FALSE(last->isPlaying());
}

TEST_F(SoundsTest, PlacesAreHeardFromTheCamera) {
    const auto camera = make<SceneObject>("camera")->add<Camera>();
    camera->isMain = true;
    camera->transform()->setPosition({50, 7, 0});
    // The expected sides of 45 and 90 are their distance from the camera's 50, divided by 10 and
    // cut at 1: -5 gives -0.5 and 40 gives 1. For 1 and -1 the side is a tenth of x itself,
    // without the camera, and 0 has none. Distance leaves the volume at 0.5.
    for (const float x : {0.0f, 1.0f, -1.0f, 45.0f, 90.0f}) sounds->PlaySound("tap", {x, 0, 0}, false, 0, 0.5f, 9);
    EXPECT_EQ(takeLog(),
              "play tap volume 0.5; play tap volume 0.5 side 0.1; play tap volume 0.5 side -0.1; "
              "play tap volume 0.5 side -0.5; play tap volume 0.5 side 1; ");
}

TEST_F(SoundsTest, PlayersSwitchSoundsAndMusicOff) {
    const auto player = PlayerPreference::Instance();
    // With sounds off, the calls by number and by name report nothing, and the one by name returns
    // null. Music has its own switch and still starts.
    player->set_PlaySound(false);
    sounds->PlayUISound(1, true);
    EXPECT_FALSE(sounds->PlayUISound("tap", true));
    sounds->PlaySound(2, {}, false, 0, 1, 2);
    sounds->PlayBGM(10002);
    EXPECT_EQ(takeLog(), "music 10002; ");
    const auto own = make<SceneObject>("own")->add<VyAudioClip>();  // what a template brings along plays on
    own->clip = make<AudioClip>();
    own->clip->name = "own";
    own->clip->data = silence(1);
    own->PlayAudio();
    EXPECT_EQ(takeLog(), "play own; ");
    // The null object only has to be survived; what this and the two switches report is thrown
    // away by takeLog below.
    VyPlaySoundCtrl::Instance()->Play(nullptr, 1, true);
    player->set_PlaySound(true);
    player->set_PlayBackgroundMusic(false);
    takeLog();
    sounds->PlayBGM(10002);
    sounds->PlayUISound(1, false);
    EXPECT_EQ(takeLog(), "play tap; ");
    sounds->ToggleBGM(false);  // what plays already
    EXPECT_EQ(takeLog(), "volume 1, music 0; ");
    sounds->ToggleSFX(false);
    EXPECT_EQ(takeLog(), "volume 0, music 0; ");
    // Brings both volumes back, which shows in the next report: music is at 1 again when only the
    // sounds' volume is set.
    sounds->ToggleSound(true);
    takeLog();
    sounds->SetVolumeSFX(0.25f);
    sounds->SetVolumeBGM(0.5f);
    EXPECT_EQ(takeLog(), "volume 0.25, music 1; volume 0.25, music 0.5; ");
    // The manager is shared with the other tests, so both volumes go back to full.
    sounds->SetVolumeSFX(1);
    sounds->SetVolumeBGM(1);
}

/// A loud tone, as such a file.
std::string toneOf(int seconds, int format) {
    constexpr int rate = 8000;
    const TestFolder folder;
    SF_INFO about{.frames = 0, .samplerate = rate, .channels = 1, .format = format, .sections = 0, .seekable = 0};
    SNDFILE* const file = sf_open((folder.path + "/x").c_str(), SFM_WRITE, &about);
    // One second is built once and written as often as needed, so an hour takes no more memory
    // than a second until the file is read.
    std::vector<short> second(rate);
    // The sign changes every 10 samples: 0 to 9 are -20000, 10 to 19 are 20000. A period of 20
    // samples at a rate of 8000 is a square wave of 400 Hz.
    for (std::size_t i = 0; i < second.size(); ++i) second[i] = i / 10 % 2 ? 20000 : -20000;
    while (seconds-- > 0) sf_writef_short(file, second.data(), rate);
    // Closing writes what is still buffered and completes the header, so it must come before the
    // file is read.
    sf_close(file);
    return readFile(folder.path + "/x");
}

TEST_F(SoundsTest, AnHourOfEachFormatIsHeardAsASoundAndAsMusic) {
    constexpr int hour = 3600;
    // Encoded once and packed twice. As 1004.ogg it has the wrong ending for its content, and it
    // must still play.
    const std::string mp3 = toneOf(hour, SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III);
    const TestFiles files = {{"1001.wav", toneOf(hour, SF_FORMAT_WAV | SF_FORMAT_PCM_U8)},
                             {"1002.mp3", mp3},
                             {"1003.ogg", toneOf(hour, SF_FORMAT_OGG | SF_FORMAT_VORBIS)},
                             {"1004.ogg", mp3},
                             {"1005.mp3", toneOf(1, SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III)},
                             {"broken.mp3", "ID3"},
                             {"other.flac", "fLaC"},
                             {"all.template.json", R"({"components": [{"class": "SoundClips", "clips": {
                                 "broken": {"$asset": "broken"}, "other": {"$asset": "other"},
                                 "1001": {"$asset": "1001"}, "1002": {"$asset": "1002"}, "1003": {"$asset": "1003"},
                                 "1004": {"$asset": "1004"}, "1005": {"$asset": "1005"}}}]})"}};
    const TestFolder folder;
    const auto tree = Bundle::open(folder.write("sounds", zipOf(files)))->load("all").as<SceneObject>();
    ASSERT_TRUE(tree);
    // The clone is made for its SoundClips, which offers the clips under the names that the loop
    // below asks for.
    tree->clone(nullptr);

    // Static because a plain function pointer is needed below, and a lambda with captures does not
    // convert to one. Atomic because the mixer calls it from the audio thread while this one
    // waits.
    static std::atomic<bool> isHeard;
    // A buffer counts as heard when less than half of its bytes are zero. Once set, the flag stays
    // until expectHeard clears it, so a later quiet buffer does not hide a loud one.
    Mix_SetPostMix(
        [](void*, Uint8* samples, int size) { isHeard = isHeard || std::count(samples, samples + size, 0) < size / 2; },
        nullptr);
    const auto expectHeard = [](const std::string& what) {
        isHeard = false;
        for (int i = 0; i < 5000 && !isHeard; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_TRUE(isHeard) << what;
    };
    for (const int id : {1001, 1002, 1003, 1004, 1005}) {
        const std::string name = std::to_string(id);
        const auto sound = sounds->PlayUISound(name, false);
        ASSERT_TRUE(sound) << name;
        expectHeard("the sound " + name);
        // Stopped before the music starts, or the sound itself could pass for the music.
        sound->stop();
        sounds->PlayBGM(id);
        expectHeard("the music " + name);
        sounds->StopBGM();
    }
    Mix_SetPostMix(nullptr, nullptr);
    for (const std::string name : {"broken", "other"}) EXPECT_FALSE(sounds->PlayUISound(name, false));
}

// ---- Graphics quality ----

TEST_F(SoundsTest, PicturesAreNoLargerThanTheirLevelOrTheScreen) {
    struct Case {
        Vector2 screen;
        int level;
        Vector2 picture;
    };
    // The expected heights are 640, 750 and 1080 for levels 1 to 3, and 640 again for 7. The width
    // follows in proportion and is rounded down: 2400 * 750 / 1080 gives 1666. At level 2 a screen
    // of 720 rows keeps its own size, while 640 holds even on one of 600 rows.
    for (const Case& c : {Case{{2400, 1080}, 3, {2400, 1080}},
                          {{2400, 1080}, 2, {1666, 750}},
                          {{2400, 1080}, 1, {1422, 640}},
                          {{1280, 720}, 2, {1280, 720}},
                          {{1280, 720}, 7, {1137, 640}},
                          {{1000, 600}, 7, {1066, 640}},
                          {{3840, 2160}, 3, {1920, 1080}}}) {
        // Clears the height the case before has set, so that each case starts from the plain
        // window.
        theWindow().setPictureHeight(0);
        theWindow().resize(static_cast<int>(c.screen.x), static_cast<int>(c.screen.y));
        const auto quality = make<SceneObject>("quality")->add<VyQualitySetting>();
        frames(1);
        quality->SetQuality(static_cast<GameGraphic>(c.level));
        quality->applicationPaused(false);
        EXPECT_EQ(theWindow().size(), c.picture);
        // Destroyed at once, so only one of them is there when the next case sets its level.
        quality->object()->destroyNow();
    }
    theWindow().setPictureHeight(0);
    theWindow().resize(1280, 720);
}

TEST_F(SoundsTest, HowManyFramesAreTooFewDependsOnTheWantedOnes) {
    const auto constants = GameConst::_Instance();
    constants->fpsCompare2 = 30;
    const auto watcher = VyAutoFPSOrganizationGame::Instance();
    // 60 wanted frames are measured against 30, the number just given to fpsCompare2, and 45
    // against 20. The rate of 25 lies between the two limits.
    for (const auto& [wanted, few] : {std::pair(60, 30.0f), {45, 20.0f}}) {
        PlayerPreference::Instance()->set_TargetFrameRate(wanted);
        watcher->setFps(25);
        EXPECT_EQ(watcher->fpsCompare, few);
    }
    // Constants and preference are shared, so neither keeps this test's last value.
    constants->fpsCompare2 = 20;
    PlayerPreference::Instance()->set_TargetFrameRate(60);
}

}  // namespace
