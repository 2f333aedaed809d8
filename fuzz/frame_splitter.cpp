// A stream gives the same messages however it is cut. The first byte says into which pieces.
#include <cstdlib>
#include <vector>
#include "client/net/socket/frames.hpp"
#include "engine/core/errors.hpp"

static std::vector<std::string> split(std::string_view stream, std::size_t piece) {
    FrameSplitter splitter;
    std::vector<std::string> messages;
    try {
        for (; !stream.empty(); stream.remove_prefix(std::min(piece, stream.size()))) {
            splitter.put(stream.substr(0, piece));
            while (auto message = splitter.next()) messages.push_back(std::move(*message));
        }
    } catch (const Error&) {
        messages.emplace_back();  // no message is empty
    }
    return messages;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size < 2) return 0;
    const std::string_view stream(reinterpret_cast<const char*>(data) + 1, size - 1);
    if (split(stream, data[0] + 1u) != split(stream, stream.size())) std::abort();
    return 0;
}
