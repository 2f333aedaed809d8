/*
 * Builds the content folders from the device's folders and the platform name, and hands them out
 * through getters. Init must run before the getters give anything useful, and it settles the
 * platform first because the name is part of the paths.
 */
#include "utility.hpp"
#include "engine/device/device.hpp"

DESCRIBE(ResourceManager::Utility) {
    STATICS(PLATEFORM_NAME, CACHE_PATH, STREAMINGASSETS_AB_PATH, STREAMINGASSETS_PATH, CDN_PATH);
    CONSTANTS(DOWNLOAD_SUFFIX);
}

namespace ResourceManager {

void Utility::Init() {
    HOT_STATIC(Init);
    InitPlateformName();
    const std::string folder = "/" + PLATEFORM_NAME + "/";
    // A path that is already set is kept. With /data and ios the cache becomes /data/ios/.
    if (CACHE_PATH.empty()) CACHE_PATH = theDevice().persistentFolder + folder;
    if (!STREAMINGASSETS_AB_PATH.empty()) return;
    STREAMINGASSETS_AB_PATH = theDevice().packagedFolder + folder;
    STREAMINGASSETS_PATH = theDevice().packagedFolder + "/";
}
void Utility::InitPlateformName() {
    HOT_STATIC(InitPlateformName);
    std::string& platform = theDevice().platform;
    if (platform != "android" && platform != "ios" && platform != "windows") {
        logError("该平台没有实现");
        // `platform` is a reference, so the fallback also changes the device's own value.
        platform = "windows";
    }
    PLATEFORM_NAME = platform;
}
std::string Utility::GetPlatformName() {
    HOT_STATIC(GetPlatformName);
    return PLATEFORM_NAME;
}
std::string Utility::GetCachePath() {
    HOT_STATIC(GetCachePath);
    return CACHE_PATH;
}
std::string Utility::GetStreamingAssetsABPath() {
    HOT_STATIC(GetStreamingAssetsABPath);
    return STREAMINGASSETS_AB_PATH;
}
std::string Utility::GetStreamingAssetsPath() {
    HOT_STATIC(GetStreamingAssetsPath);
    return STREAMINGASSETS_PATH;
}

}  // namespace ResourceManager
