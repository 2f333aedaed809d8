// A long sound, decoded piece by piece while it plays.
#pragma once
#include <algorithm>
#include <atomic>
#include <cstdint>
#include <memory>
#include <string_view>

struct sf_private_tag;    // NOLINT: the decoder
struct _SDL_AudioStream;  // NOLINT: what turns its pieces into those of the device

class SoundStream {
public:
    /// From a file's bytes, which are needed as long as this. Throws Error for broken ones. The device is open already.
    SoundStream(std::string_view file, bool loop);

    /// The next piece, on the device's thread; silence behind the end. Returns how many bytes are before that.
    int read(void* to, int size);
    bool hasEnded() const { return hasEnded_; }
    /// As the file says, or more if more of it has been read.
    double seconds() const { return static_cast<double>(std::max(length_, decoded_)) / rate_; }

private:
    // The game may have to wait for the device's thread. What takes longer than this to decode is over.
    static constexpr double mostWork = 0.2;   // seconds in a row ...
    static constexpr double mostShare = 0.2;  // ... and of the time that it sounds; usual is a hundredth
    /// False behind the end.
    bool decodeSome();

    struct Source {
        std::string_view bytes;
        std::int64_t at;
        int stretch;     // so many times longer the decoder believes it
        double workEnd;  // nothing is read any more once the thread has worked so long
    } source_;
    const bool loop_;
    int rate_ = 0, channels_ = 0;
    int deviceRate_ = 0, deviceMoment_ = 0;  // moments a second, and bytes of one
    std::int64_t length_ = 0, decoded_ = 0;  // in moments of the file
    std::int64_t read_ = 0;                  // bytes
    std::unique_ptr<sf_private_tag, int (*)(sf_private_tag*)> file_;
    std::unique_ptr<_SDL_AudioStream, void (*)(_SDL_AudioStream*)> converted_;
    double mayWork_ = mostWork;
    bool isDecoded_ = false;  // to its end, which may not have sounded yet
    std::atomic<bool> hasEnded_ = false;
};
