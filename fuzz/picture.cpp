// Every file is a whole picture or an Error.
#include "engine/assets/picture.hpp"
#include "engine/core/errors.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        const Picture picture = decodePicture({reinterpret_cast<const char*>(data), size});
        if (picture.pixels.size() != std::size_t(4) * std::size_t(picture.width) * std::size_t(picture.height))
            std::abort();
    } catch (const Error&) {}
    return 0;
}
