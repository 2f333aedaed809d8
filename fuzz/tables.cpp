// Any bytes as the tables of the content network: they are read, with harmless names only, or refused with an Error.
#include "client/content/update/bundle_tables.hpp"
#include "engine/assets/archive.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    try {
        for (const auto& [name, info] : readBundleTable(bytes))
            if (!isPlainName(info->abNameWithHash) || info->fs < 0) std::abort();
    } catch (const Error&) {}
    try {
        readMapTable(bytes);
    } catch (const Error&) {}
    Object::sweep();
    return 0;
}
