/*
 * Plays generated sounds through a Mixer that finds no audio driver, and checks what can be seen
 * from outside: the handles that play returns, the channels of SDL_mixer, the mixed samples and
 * the log. The fixture gives each test a fresh mixer with clips that are found by name or group.
 * Sounds run out in real time, so the tests poll for their end with a limit, whereas delays pass
 * with the frames. Decoding and streaming are also tried apart from the mixer.
 */
#include "engine/audio/mixer.hpp"
#include <SDL_mixer.h>
#include <atomic>
#include <cstdlib>
#include <thread>
#include "engine/audio/sound_file.hpp"
#include "engine/audio/sound_stream.hpp"
#include "engine/core/files.hpp"
#include "engine/core/worked.hpp"
#include "tests/support/project.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/silence.hpp"

namespace {

class MixerTest : public SceneTest {
protected:
    MixerTest() {
        setenv("SDL_AUDIODRIVER", "no such driver", 1);  // as on a machine without sound
        // SDL reads the driver's name when audio is opened, so the variable has to be set before
        // the mixer exists; the optional lets it be made here.
        mixer.emplace();
        mixer->log.add([this](const std::string& what) { log += what + "\n"; });
        add("long", "npc", silence(15));
        add("short", "", silence(0.01));
        add("other", "npc", silence(15));
        add("broken", "", "RIFF");
    }
    void add(const std::string& name, const std::string& group, std::string data) {
        const auto clip = make<AudioClip>();
        clip->name = name;
        clip->group = group;
        clip->data = std::move(data);
        mixer->add(clip);
    }
    std::optional<Mixer> mixer;
    std::string log;
};

TEST_F(MixerTest, PlaysAtMostSoManyAndStopsByNameAndGroup) {
    const SoundOptions two{.mostAtOnce = 2};
    const auto a = mixer->play("long", two), b = mixer->play("long", two), other = mixer->play("other");
    EXPECT_FALSE(mixer->play("long", two));
    ASSERT_TRUE(a && b && other);
    a->stop();
    EXPECT_FALSE(a->isPlaying());
    EXPECT_TRUE(b->isPlaying());
    // a has stopped, but b and other still sound and share the group npc. That a third may start
    // shows that the limit of two counts by name and not by group.
    EXPECT_TRUE(mixer->play("long", two));
    mixer->stop("long");
    EXPECT_FALSE(b->isPlaying());
    EXPECT_TRUE(other->isPlaying());
    mixer->stopGroup("npc");
    EXPECT_FALSE(other->isPlaying());

    EXPECT_FALSE(mixer->play("broken"));
    EXPECT_FALSE(mixer->play("unknown"));
}

TEST_F(MixerTest, SoundsEndByThemselvesUnlessTheyLoop) {
    const auto short_ = make<AudioClip>();
    short_->data = silence(0.01);
    for (const bool isDecoded : {false, true}) {
        if (isDecoded) short_->samples = decodeSound(short_->data);
        const auto once = mixer->play(short_), again = mixer->play(short_, {.loop = true});
        for (int i = 0; i < 2000 && once->isPlaying(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_FALSE(once->isPlaying());
        EXPECT_TRUE(again->isPlaying());
        const auto next = mixer->play("long");  // perhaps on the same channel
        EXPECT_FALSE(once->isPlaying());
        // A handle to a sound that has ended mustn't stop whatever has taken over its channel
        // since.
        once->stop();
        EXPECT_TRUE(next->isPlaying());
    }
}

TEST_F(MixerTest, DecodesWhatIsShortAndOfAKnownKindBeforehand) {
    const std::string tag("ID3\4\0\0\0\0\0\4none", 14);
    const auto sound = decodeSound(soundIn(tag + tag + silence(1.5, 22050)));
    ASSERT_TRUE(sound);
    // 22050 moments a second become 44100, at four bytes each: 1.5 * 44100 * 4 = 264600 bytes.
    EXPECT_EQ(sound->alen, 1.5 * 44100 * 4) << "its end, too";
    EXPECT_FALSE(decodeSound(silence(2)));

    std::string piped = silence(1.5, 22050);  // who writes into a pipe can't say the length
    // Bytes 4 to 7 and 40 to 43 of the WAV header hold the sizes of the file and of its samples;
    // both now claim 4294967295.
    piped.replace(4, 4, 4, '\xFF').replace(40, 4, 4, '\xFF');
    // The first frame is 1044 bytes long and the 59 others 104, 7180 in all. Whoever divides by
    // the first frame's size expects about 7 frames instead of 60.
    std::string changing = "\xFF\xFB\xE0" + std::string(1041, '\0');  // the first frame has ten times as many bits
    for (int i = 1; i < 60; ++i) changing += "\xFF\xFB\x10" + std::string(101, '\0');
    for (const auto& [file, moments] : {std::pair(piped, 1.5 * 44100), {changing, 60.0 * 1152}}) {
        const auto whole = decodeSound(soundIn(file));
        ASSERT_TRUE(whole);
        EXPECT_EQ(whole->alen, moments * 4);
    }

    // Begins like an MP3, and is music of another kind: three kilobytes that become hundreds of megabytes.
    std::string notes = "\xff\xe4" + std::string(3'098, '\0');
    notes[43] = 4;
    notes[45] = 64;
    notes.replace(950, 2, "\x80\x7f").replace(1080, 8, "M.K.\1\xac\x10\1");
    EXPECT_THROW(decodeSound(soundIn(notes)), Error);
    // Without its first byte the part behind the tag no longer begins like an MP3, so soundIn
    // itself has to refuse it.
    EXPECT_THROW(soundIn(tag + notes.substr(1)), Error);
}

TEST_F(MixerTest, HidingASoundInRubbishHoldsNobody) {
    std::string file = readFile((projectFolder() / "fuzz/inputs/sound/tone.ogg").string());
    // Adds seven million bytes that look like a million beginnings of Ogg pages, which a search
    // for the next page would stumble over one by one.
    for (int i = 0; i < 1'000'000; ++i) file += "OggS\xff\xff\xff";
    const double begin = workedSeconds();
    SoundStream stream(file, true);
    std::array<char, 4000> piece;
    for (int i = 0; i < 200; ++i) stream.read(piece.data(), piece.size());
    EXPECT_LT(workedSeconds() - begin, 2);
}

TEST_F(MixerTest, WaitsInGameTime) {
    const auto late = mixer->play("short", {.delay = 0.1}), stopped = mixer->play("long", {.delay = 0.1});
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_TRUE(late->isPlaying());  // waiting counts, too
    stopped->stop();
    frames(10);
    EXPECT_FALSE(stopped->isPlaying());
    for (int i = 0; i < 2000 && late->isPlaying(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_FALSE(late->isPlaying());
}

TEST_F(MixerTest, MutingSparesWhatIgnoresIt) {
    const auto heard = [] {
        std::vector<int> volumes;
        for (int channel = 0; channel < 4; ++channel)
            if (Mix_Playing(channel)) volumes.push_back(Mix_Volume(channel, -1));
        return volumes;
    };
    mixer->play("long");
    mixer->play("long", {.volume = 0.5f, .ignoresMute = true});
    mixer->muteSounds(true);
    mixer->play("other");
    // Volumes go up to 128, so 0.5 is 64. other began while muted but still runs on its channel at
    // volume 0, so it can become audible at 128 below.
    EXPECT_EQ(heard(), (std::vector{0, 64, 0}));
    mixer->muteSounds(false);
    EXPECT_EQ(heard(), (std::vector{128, 64, 128}));
}

TEST_F(MixerTest, MusicHasNoSeamAndAVolumeOfItsOwn) {
    std::string even = silence(0.05, 44100);
    // The samples behind the 44 bytes of header are unsigned bytes around 0x80: 0xC0 is 64 above
    // it, and 64 * 256 = 16384 in 16 bits. With such a constant level, a gap where the 0.05
    // seconds start over shows as a lower least.
    std::fill(even.begin() + 44, even.end(), '\xC0');
    add("even", "", even);
    // Static, because SDL_mixer takes a plain function pointer, to which a lambda with captures
    // doesn't convert; atomic, because the mixing calls it from another thread.
    static std::atomic<int> pieces, least, most;
    const auto listen = [](void*, Uint8* piece, int size) {
        const auto [low, high] =
            std::minmax_element(reinterpret_cast<Sint16*>(piece), reinterpret_cast<Sint16*>(piece + size));
        least = std::min<int>(least, *low);
        most = std::max<int>(most, *high);
        ++pieces;
    };
    const auto wait = [](int count) {
        pieces = 0;
        for (int i = 0; i < 5000 && pieces < count; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };
    const auto expectHeard = [&](int value) {
        wait(2);  // one may have been under way
        least = 1 << 15;
        most = -1 << 15;
        wait(5);
        EXPECT_NEAR(least, value, 1);
        EXPECT_NEAR(most, value, 1);
    };
    Mix_SetPostMix(listen, nullptr);
    mixer->playMusic("even");
    mixer->setSoundVolume(0);
    expectHeard(16384);
    mixer->setMusicVolume(0.5f);
    expectHeard(8192);
    mixer->muteMusic(true);
    expectHeard(0);
    mixer->muteMusic(false);
    expectHeard(8192);
    mixer->playMusic("broken");
    expectHeard(0);
    Mix_SetPostMix(nullptr, nullptr);
}

TEST_F(MixerTest, LogsWhatIsAskedForAndTellsWhatSounds) {
    std::string heard;
    mixer->began.add([&](const std::string& what) { heard += what + "; "; });
    mixer->play("unknown");
    mixer->play("long", {.volume = 0.5f, .side = -1});
    mixer->playMusic("long");
    mixer->playMusic("long");  // goes on
    mixer->setSoundVolume(0.25f);
    mixer->muteSounds(true);
    mixer->muteSounds(false);
    mixer->stopMusic();
    EXPECT_EQ(log,
              "play unknown\nplay long volume 0.5 side -1\nmusic long\nmusic long\n"
              "volume 0.25, music 1\nvolume 0, music 1\nvolume 0.25, music 1\nmusic off\n");
    // The unknown sound above was logged as asked for, yet neither it nor these two reach began.
    mixer->playMusic("unknown");
    mixer->play("broken");
    EXPECT_EQ(heard, "play long; music long; ");
}

}  // namespace
