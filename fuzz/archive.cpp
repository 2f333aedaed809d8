// Whatever an archive holds, it is read or refused with an Error.
#include "engine/assets/archive.hpp"
#include "engine/core/errors.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        const auto archive = Archive::fromBytes({reinterpret_cast<const char*>(data), size});
        for (const auto& [name, length] : archive->sizes()) {
            try {
                if (archive->read(name).size() != length) std::abort();
            } catch (const Error&) {  // the next one may be whole
            }
        }
    } catch (const Error&) {}
    return 0;
}
