// Any bytes as a text of the servers, and any bytes as one of ours.
#include "engine/core/code_page.hpp"
#include <cstdint>
#include <cstdlib>
#include "engine/core/text.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string bytes(reinterpret_cast<const char*>(data), size);
    const std::string text = fromCodePage(bytes), back = toCodePage(text);
    if (!isUtf8(text) || back.size() > size || fromCodePage(back) != text) std::abort();
    if (fromCodePage(untilZero(bytes)) != text.substr(0, text.find('\0'))) std::abort();
    toCodePage(bytes);
    return 0;
}
