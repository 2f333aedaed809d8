// Sounds and music. Without any device everything plays just as well, unheard.
#pragma once
#include <climits>
#include <memory>
#include "engine/core/describe.hpp"

struct Mix_Chunk;  // the library's decoded sound
class SoundStream;

/// A short sound, decoded; nothing for one of two seconds or more, which is decoded while it plays. Throws Error for
/// broken data. Any thread may do this once theMixer() exists.
std::shared_ptr<Mix_Chunk> decodeSound(std::string_view data);

class AudioClip : public Object {
    CLASS(AudioClip, Object);

public:
    FIELD(std::string, name);
    FIELD(std::string, group);           // sounds that can be stopped together
    std::string data;                    // what soundIn() found in a file; music is played from it
    std::shared_ptr<Mix_Chunk> samples;  // without these it is decoded while it plays
};

struct SoundOptions {
    float volume = 1;
    float side = 0;  // -1: left, 1: right
    bool loop = false;
    double delay = 0;          // seconds of game time
    int mostAtOnce = INT_MAX;  // of the same clip
    bool ignoresMute = false;  // muteSounds() spares it
};

/// One sound on its way.
class Sound : public Object {
    CLASS(Sound, Object);

public:
    bool isPlaying() const;
    void stop();

private:
    friend class Mixer;
    Ref<AudioClip> clip_;
    std::shared_ptr<SoundStream> stream_;  // of a clip without samples
    SoundOptions options_;
    bool waiting_ = true;
    int channel_ = -1;
};

class Mixer {
public:
    Mixer();
    ~Mixer();
    Mixer(const Mixer&) = delete;
    Mixer& operator=(const Mixer&) = delete;

    /// Makes a clip known by its name.
    void add(const Ref<AudioClip>& clip) { clips_.set(clip->name, clip); }

    /// Nothing comes back when there is no such clip, or when enough of it are playing.
    Ref<Sound> play(const std::string& name, const SoundOptions& options = {});
    Ref<Sound> play(const Ref<AudioClip>& clip, const SoundOptions& options = {});
    void stop(const std::string& name);
    void stopGroup(const std::string& group);

    /// Again and again, in place of the music before it; the same music just goes on.
    void playMusic(const std::string& name);
    void stopMusic();

    // 0 to 1, on top of each sound's own volume.
    void setSoundVolume(float volume);
    void setMusicVolume(float volume);
    void muteSounds(bool muted);
    void muteMusic(bool muted);

    /// Everything that is asked for, in words, whether it can be played or not: "play step volume 0.5", "music 10002".
    Event<std::string> log;
    /// What really begins to sound: "play step", "music 10002".
    Event<std::string> began;

private:
    void begin(const Ref<Sound>& sound);
    template<class F> void stopThose(F&& which);
    void endMusic();
    void applyVolume(const Sound& sound) const;
    void applyVolumes();

    Dict<std::string, Ref<AudioClip>> clips_;
    std::vector<Ref<Sound>> sounds_;
    Ref<AudioClip> musicClip_;
    std::unique_ptr<SoundStream> music_;
    float soundVolume_ = 1, musicVolume_ = 1;
    bool soundsMuted_ = false, musicMuted_ = false;
};

Mixer& theMixer();
