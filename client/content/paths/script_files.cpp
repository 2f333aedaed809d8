/*
 * Decides by path which files scripts may write or read: the cache alone for writing, the cache or
 * the packaged folder for reading. All checks end in isBelow.
 */
#include "script_files.hpp"
#include <filesystem>
#include "engine/core/errors.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"

static bool isBelow(const std::string& path, const std::string& folder) {
    // Normalizing resolves ".." before the comparison, and the added slash keeps /data/ios2 from
    // counting as below /data/ios.
    const auto plain = [](const std::string& x) { return std::filesystem::path(x).lexically_normal().string(); };
    return !folder.empty() && plain(path).starts_with(plain(folder + "/"));
}
/// Not Utility's: scripts can change that.
static std::string cache() {
    const Device& device = theDevice();
    return device.persistentFolder.empty() ? "" : device.persistentFolder + "/" + device.platform;
}

void mustBeInCache(const std::string& path) {
    if (!isBelow(path, cache())) throw Error("scripts write only into the cache, not to " + path);
}
bool isOpenToScripts(const std::string& path) {
    return isBelow(path, cache()) || isBelow(path, theDevice().packagedFolder);
}
void mustBeOpenToScripts(const std::string& address) {
    if (!lowerCase(address).starts_with("file:")) return;
    if (!address.starts_with("file:///") || !isOpenToScripts(address.substr(7)))
        throw Error("scripts may not read " + address);
}
