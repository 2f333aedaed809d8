/*
 * Plays sounds on SDL_mixer's channels and one piece of music through its music hook. play() makes
 * a Sound and passes it to begin(), at once or after its delay; begin() gets a channel and sets
 * volume and sides. Long clips and music are read from a SoundStream while the device's thread
 * mixes, so a channel must be halted, or the music unhooked, before its stream goes away. Channels
 * are used again, so a Sound has to forget its number once another one has it.
 */
#include "mixer.hpp"
#include <SDL.h>
#include <SDL_mixer.h>
#include "engine/core/saturated.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/schedule.hpp"
#include "sound_stream.hpp"

DESCRIBE(AudioClip) {}
DESCRIBE(Sound) { METHODS(isPlaying, stop); }

namespace {
constexpr SDL_AudioFormat format = AUDIO_S16SYS;  // the device may have another rate and more channels, not this
// Half the volume is 64 of the library's 128; values outside of 0 to 1 are cut off.
int loudness(float volume) { return saturated<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME); }
}  // namespace

std::shared_ptr<Mix_Chunk> decodeSound(std::string_view data) {
    SoundStream stream(data, false);
    const auto samples = std::make_shared<std::vector<Uint8>>();
    while (!stream.hasEnded()) {
        if (stream.seconds() >= 2) return nullptr;
        // 1680 can be divided by the 2 bytes of a sample times 1 to 8 channels, so a full piece
        // never ends within a moment: for 8 channels it's 105 times 16 bytes.
        constexpr int piece = 1680 * 20;  // whole moments of any device
        const std::size_t before = samples->size();
        // Makes room for a whole piece, then cuts it down to what was really read.
        samples->resize(before + piece);
        samples->resize(before + static_cast<std::size_t>(stream.read(&(*samples)[before], piece)));
    }
    // This may move the bytes, so it has to happen before their address is given away.
    samples->shrink_to_fit();
    Mix_Chunk* const chunk = Mix_QuickLoad_RAW(samples->data(), static_cast<Uint32>(samples->size()));
    if (!chunk) throw Error(std::string("can't play the sound: ") + Mix_GetError());
    // The chunk only points to the samples and doesn't own them. The deleter holds on to the
    // vector, so both last equally long.
    return {chunk, [samples](Mix_Chunk* c) { Mix_FreeChunk(c); }};
}

/// On a channel of its own, in place of silence that never ends.
static int playStream(SoundStream& stream) {
    static Uint8 nothing[1 << 14] = {};
    static Mix_Chunk silence{0, nothing, sizeof nothing, MIX_MAX_VOLUME};
    // The channel loops for ever and the effect writes the stream's sound over the silence. It
    // doesn't end with the stream: isPlaying() has to ask the stream, and stop() has to free the
    // channel.
    const int channel = Mix_PlayChannel(-1, &silence, -1);
    const auto read = [](int, void* to, int size, void* from) { static_cast<SoundStream*>(from)->read(to, size); };
    if (channel >= 0) Mix_RegisterEffect(channel, read, nullptr, &stream);
    return channel;
}

/// By hand: on a channel the sounds' volume would turn it down.
static void mixMusic(void* stream, Uint8* to, int size) {
    std::vector<Uint8> piece(static_cast<std::size_t>(size));
    static_cast<SoundStream*>(stream)->read(piece.data(), size);
    // -1 only asks for the music's volume, so a change is heard from the next piece on.
    SDL_MixAudioFormat(to, piece.data(), format, static_cast<Uint32>(size), Mix_VolumeMusic(-1));
}

// ---- One sound ----

bool Sound::isPlaying() const {
    // A sound that waits for its delay counts as playing. So does one with a channel, unless its
    // stream has ended and just the silence goes on.
    return waiting_ || (channel_ >= 0 && Mix_Playing(channel_) && !(stream_ && stream_->hasEnded()));
}
void Sound::stop() {
    // The scheduled call looks at this, so a sound stopped during its delay never begins.
    waiting_ = false;
    if (channel_ >= 0) Mix_HaltChannel(channel_);
    // Without this, a second stop() could halt another sound that has got the channel since.
    channel_ = -1;
}

// ---- The mixer ----

Mixer::Mixer() {
    SDL_SetHint(SDL_HINT_AUDIO_RESAMPLING_MODE, "fast");  // the usual one clicks between two pieces
    const auto open = [] { return Mix_OpenAudio(44100, format, 2, 1024) == 0; };
    if (!open()) {
        logInfo(std::string("no sound device: ") + Mix_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);  // it keeps the driver it began with
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        if (!open()) logError(std::string("no sound: ") + Mix_GetError());
    }
    Mix_AllocateChannels(64);
    // The library prepares conversions at the first one. Workers that decode their first sounds together would fail.
    SDL_AudioCVT first;
    SDL_BuildAudioCVT(&first, AUDIO_S16SYS, 1, 22050, AUDIO_S16SYS, 2, 44100);
}
Mixer::~Mixer() {
    endMusic();
    stopThose([](const Sound&) { return true; });
    Mix_CloseAudio();
}

Ref<Sound> Mixer::play(const std::string& name, const SoundOptions& options) {
    if (const Ref<AudioClip> clip = clips_.get(name)) return play(clip, options);
    log("play " + name);
    return nullptr;
}
Ref<Sound> Mixer::play(const Ref<AudioClip>& clip, const SoundOptions& options) {
    const auto unless = [](float usual, float x, const char* what) { return x == usual ? "" : what + numberText(x); };
    log("play " + clip->name + unless(1, options.volume, " volume ") + unless(0, options.side, " side ") +
        (options.loop ? " again and again" : ""));

    // Sounds that are over are dropped here, at the next play(), not when they end. Streamed ones
    // still hold a channel with silence until then.
    std::erase_if(sounds_, [](const Ref<Sound>& s) {
        if (s->isPlaying()) return false;
        s->stop();  // its channel is somebody else's from now on
        return true;
    });
    const auto same = std::ranges::count_if(sounds_, [&](const Ref<Sound>& s) { return s->clip_ == clip; });
    // Waiting sounds count, too: with at most 2, one playing and one still delayed, a third is
    // refused.
    if (same >= options.mostAtOnce) return nullptr;
    std::shared_ptr<SoundStream> stream;
    // Only clips without samples need a stream, and each sound gets its own, so that two of the
    // same clip can be at different places.
    const auto open = [&] { stream = std::make_shared<SoundStream>(clip->data, options.loop); };
    if (!clip->samples && !guarded(clip->name, open)) return nullptr;

    const auto sound = make<Sound>();
    sound->clip_ = clip;
    sound->stream_ = stream;
    sound->options_ = options;
    sounds_.push_back(sound);
    if (options.delay > 0)
        theSchedule().after(options.delay, sound, [this, sound] {
            if (sound->waiting_) begin(sound);
        });
    else begin(sound);
    return sound;
}

void Mixer::begin(const Ref<Sound>& sound) {
    sound->waiting_ = false;
    const SoundOptions& options = sound->options_;
    const int channel = sound->stream_ ? playStream(*sound->stream_)
                                       : Mix_PlayChannel(-1, sound->clip_->samples.get(), options.loop ? -1 : 0);
    // No channel was free. The sound stays silent, isn't announced by began, and is dropped at the
    // next play().
    if (channel < 0) return;
    began("play " + sound->clip_->name);
    // A finished sound may still have this number, and its stop() or a change of volume would then
    // hit the new one.
    for (const Ref<Sound>& s : sounds_)
        if (s->channel_ == channel) s->channel_ = -1;  // that one is over
    sound->channel_ = channel;
    applyVolume(*sound);
    const auto share = [](float part) { return saturated<u8>(part * 255); };
    // In the middle both sides get 255. At side 0.5 the left gets about half while the right would
    // be 1.5 times 255 and stays at 255, so a sound moves by getting quieter on the other side.
    Mix_SetPanning(channel, share(1 - options.side), share(1 + options.side));
}

template<class F> void Mixer::stopThose(F&& which) {
    // Stopped sounds stay in the list, so it doesn't change during the loop; play() clears them
    // out later.
    for (const Ref<Sound>& s : sounds_)
        if (which(*s)) s->stop();
}
void Mixer::stop(const std::string& name) {
    log("stop " + name);
    stopThose([&](const Sound& s) { return s.clip_->name == name; });
}
void Mixer::stopGroup(const std::string& group) {
    log("stop group " + group);
    stopThose([&](const Sound& s) { return s.clip_->group == group; });
}

// ---- Music ----

void Mixer::playMusic(const std::string& name) {
    log("music " + name);
    const Ref<AudioClip> clip = clips_.get(name);
    // music_ is there whenever musicClip_ is, since the clip is only set once its stream is open.
    // The same music begins anew only if its stream has ended.
    if (!clip || (clip == musicClip_ && !music_->hasEnded())) return;
    // The old music ends before the new one is opened, so data that can't be opened leaves
    // silence.
    endMusic();
    if (!guarded(name, [&] { music_ = std::make_unique<SoundStream>(clip->data, true); })) return;
    musicClip_ = clip;  // the stream reads from it
    Mix_HookMusic(mixMusic, music_.get());
    began("music " + name);
}
void Mixer::stopMusic() {
    log("music off");
    endMusic();
}
void Mixer::endMusic() {
    Mix_HookMusic(nullptr, nullptr);  // waits until the device's thread has left it
    music_ = nullptr;
    musicClip_ = nullptr;
}

// ---- Volumes ----

void Mixer::applyVolume(const Sound& sound) const {
    // Muting works on single channels and not on the master volume, or sounds with ignoresMute
    // would fall silent as well.
    const bool muted = soundsMuted_ && !sound.options_.ignoresMute;
    if (sound.channel_ >= 0) Mix_Volume(sound.channel_, muted ? 0 : loudness(sound.options_.volume));
}
void Mixer::applyVolumes() {
    const float music = musicMuted_ ? 0 : musicVolume_;
    log("volume " + numberText(soundsMuted_ ? 0 : soundVolume_) + ", music " + numberText(music));
    for (const Ref<Sound>& s : sounds_) applyVolume(*s);
    // Multiplies with each channel's own volume: 0.5 here and 0.5 for the sound make a quarter.
    // The music hook mixes apart from the channels and has its own volume.
    Mix_MasterVolume(loudness(soundVolume_));
    Mix_VolumeMusic(loudness(music));
}
void Mixer::setSoundVolume(float volume) {
    soundVolume_ = volume;
    applyVolumes();
}
void Mixer::setMusicVolume(float volume) {
    musicVolume_ = volume;
    applyVolumes();
}
void Mixer::muteSounds(bool muted) {
    soundsMuted_ = muted;
    applyVolumes();
}
void Mixer::muteMusic(bool muted) {
    musicMuted_ = muted;
    applyVolumes();
}

Mixer& theMixer() {
    // Made at the first call, which opens the device, and never destroyed.
    static Mixer& mixer = *new Mixer;
    return mixer;
}
