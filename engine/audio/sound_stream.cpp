/*
 * Plays a sound from its file's bytes: libsndfile decodes it piece by piece, and an SDL audio
 * stream turns the pieces into the device's format. The constructor opens both; read then lets
 * decodeSome fill the converter until it holds enough for the device. Decoding has a budget of
 * worked time, and once that is used up, the decoder is told that the file ends.
 */
#include "sound_stream.hpp"
#include <SDL_mixer.h>
#include <sndfile.h>
#include <algorithm>
#include <array>
#include <cstring>
#include <string>
#include <vector>
#include "engine/core/errors.hpp"
#include "engine/core/worked.hpp"
#include "sound_file.hpp"

/// An MP3 need not say its length. Then the decoder guesses it from the file's and the first frame's, and stops there;
/// no frame is 20 times shorter than another.
static int stretchOf(std::string_view file) {
    const std::string_view begin = file.substr(0, 64);
    const bool saysLength = begin.find("Xing") != begin.npos || begin.find("Info") != begin.npos;
    return begin.starts_with('\xFF') && !saysLength ? 20 : 1;
}

SoundStream::SoundStream(std::string_view file, bool loop)
    : source_{file, 0, stretchOf(file), workedSeconds() + mostWork},
      loop_(loop),
      file_(nullptr, sf_close),
      converted_(nullptr, SDL_FreeAudioStream) {
    // One table serves all streams. What differs comes in through s, which is this object's
    // source_, so that has to stay in place while file_ is open.
    static SF_VIRTUAL_IO reading{
        .get_filelen = [](void* s) { return static_cast<sf_count_t>(static_cast<Source*>(s)->bytes.size()); },
        .seek =
            [](sf_count_t by, int from, void* s) {
                auto& [bytes, at, stretch, workEnd] = *static_cast<Source*>(s);
                const auto end = static_cast<sf_count_t>(bytes.size());
                at = std::clamp<sf_count_t>(by + (from == SEEK_SET ? 0 : from == SEEK_CUR ? at : end), 0, end);
                // Only the answer is stretched, the place stays real: at the end of 1000 bytes
                // with a stretch of 20, the decoder hears 20000 while at is 1000.
                return static_cast<sf_count_t>(from == SEEK_END ? at * stretch : at);
            },
        .read =
            [](void* to, sf_count_t size, void* s) {
                auto& [bytes, at, stretch, workEnd] = *static_cast<Source*>(s);
                if (workedSeconds() > workEnd) return sf_count_t(0);
                const std::size_t got =
                    bytes.copy(static_cast<char*>(to), static_cast<std::size_t>(size), static_cast<std::size_t>(at));
                at += static_cast<std::int64_t>(got);
                return static_cast<sf_count_t>(got);
            },
        .write = nullptr,
        .tell = [](void* s) { return static_cast<sf_count_t>(static_cast<Source*>(s)->at); }};
    SF_INFO sound{};
    file_.reset(sf_open_virtual(&reading, SFM_READ, &sound, &source_));
    if (!file_) throw Error(std::string("can't play the sound: ") + sf_strerror(nullptr));
    // Later steps rely on this: they divide by the rate, and decodeSome's buffer has room for 8
    // channels.
    refuseAbsurd(static_cast<std::size_t>(sound.samplerate), static_cast<std::size_t>(sound.channels));
    if ((sound.format & SF_FORMAT_TYPEMASK) == SF_FORMAT_OGG && (sound.format & SF_FORMAT_SUBMASK) != SF_FORMAT_VORBIS)
        throw Error("can't play the sound: it isn't Vorbis");
    channels_ = sound.channels;
    rate_ = sound.samplerate;
    length_ = sound.frames / source_.stretch;

    int channels = 0;
    SDL_AudioFormat format = 0;
    Mix_QuerySpec(&deviceRate_, &format, &channels);
    deviceMoment_ = channels * SDL_AUDIO_BITSIZE(format) / 8;
    converted_.reset(SDL_NewAudioStream(AUDIO_F32SYS, static_cast<Uint8>(channels_), rate_, format,
                                        static_cast<Uint8>(channels), deviceRate_));
    if (!converted_) throw Error(std::string("can't play the sound: ") + SDL_GetError());
}

bool SoundStream::decodeSome() {
    constexpr int most = 576;  // an MP3's shortest frame: the end of a cut-off one takes all that is read with it along
    std::array<float, most * 8> piece;
    const auto decode = [&](bool fromStart) {
        const double begin = workedSeconds();
        source_.workEnd = begin + mayWork_;
        const bool isThere = !fromStart || sf_seek(file_.get(), 0, SEEK_SET) == 0;
        const sf_count_t moments = isThere ? sf_readf_float(file_.get(), piece.data(), most) : 0;
        // 576 moments at 44100 a second sound for 13 ms and so earn 2.6 ms of work. What the call
        // took is subtracted, and savings stop at mostWork.
        const double earned = static_cast<double>(moments) / rate_ * mostShare;
        mayWork_ = std::min(mayWork_ + earned - (workedSeconds() - begin), mostWork);
        return moments;
    };
    sf_count_t moments = decode(false);
    // A used-up budget gives no moments either, so a loop restarts only while some is left. If the
    // restart brings nothing, the sound is over, or a loop without moments would go on forever.
    if (moments <= 0 && loop_ && mayWork_ > 0) moments = decode(true);
    if (moments <= 0) return false;
    decoded_ += moments;
    const auto size = static_cast<std::size_t>(moments * channels_) * sizeof(float);
    return SDL_AudioStreamPut(converted_.get(), piece.data(), static_cast<int>(size)) == 0;
}

int SoundStream::read(void* to, int size) {
    while (!isDecoded_ && SDL_AudioStreamAvailable(converted_.get()) < size) {
        isDecoded_ = !decodeSome();
        if (!isDecoded_) continue;
        // The last moments come out only when others follow; those are left out again.
        const std::vector<float> silence(static_cast<std::size_t>(rate_ / 10 * channels_));
        SDL_AudioStreamPut(converted_.get(), silence.data(), static_cast<int>(silence.size() * sizeof(float)));
        SDL_AudioStreamFlush(converted_.get());
    }
    sf_count_t got = SDL_AudioStreamGet(converted_.get(), to, size);
    // Cuts off the added silence: 22050 moments at 22050 a second become 44100 on a device of that
    // rate, which is 176400 bytes at 4 each, less what was handed out before.
    if (isDecoded_) got = std::min(got, decoded_ * deviceRate_ / rate_ * deviceMoment_ - read_);
    // SDL returns -1 on failure, which must not reach the memset.
    got = std::max<sf_count_t>(got, 0);
    read_ += got;
    std::memset(static_cast<char*>(to) + got, 0, static_cast<std::size_t>(size - got));
    // A sound that ends exactly with a piece is marked at the next call, which gets 0 bytes.
    if (got < size) hasEnded_ = true;
    return static_cast<int>(got);
}
