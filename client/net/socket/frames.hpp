// Messages in the byte stream between the client and a server. Knows only bytes: any thread may use it.
//
// A frame is {i32 length, 0, flags, data} filled up with zeros to a multiple of 8 bytes. Its data is a message, or with
// any flag an i32 with the message's length and then `length` bytes of zlib stream.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

std::string plainFrame(std::string_view message);
std::string packedFrame(std::string_view message);

/// Cuts received bytes into messages. What a plain frame was filled up with stays at the end of its message.
class FrameSplitter {
public:
    void put(std::string_view bytes);
    /// The next message; nothing until more bytes come. Throws Error for a broken stream: there is no way on from
    /// there.
    std::optional<std::string> next();
    /// What came after the last message.
    std::string_view rest() const { return std::string_view(bytes_).substr(start_); }

private:
    std::string bytes_;
    std::size_t start_ = 0;
};

/// As zlib streams.
std::string pack(std::string_view bytes);
/// Throws Error when the stream is broken or doesn't give exactly this many bytes.
std::string unpack(std::string_view stream, std::uint64_t length);
/// The message's length and its stream, as they stand in a frame.
std::string packBlock(std::string_view message);
std::string unpackBlock(std::string_view block);
