// Where content lies: on the device, in the installation and on the network.
#pragma once
#include "engine/core/describe.hpp"

namespace ResourceManager {

class Utility : public Object {
    CLASS(Utility, Object);

public:
    static void Init();
    static void InitPlateformName();
    static std::string GetPlatformName();
    static std::string GetCachePath();
    static std::string GetStreamingAssetsABPath();
    static std::string GetStreamingAssetsPath();

    // All folders and addresses end with a slash.
    static inline std::string PLATEFORM_NAME;           // "android", "ios" or "windows"
    static inline std::string CACHE_PATH;               // what was downloaded
    static inline std::string STREAMINGASSETS_AB_PATH;  // bundles that came with the program
    static inline std::string STREAMINGASSETS_PATH;     // all that came with it
    static inline std::string CDN_PATH;                 // the content network; empty until UpdateMgr::SetCDN
    /// Bundles whose file ends with this, in any case, are fetched only when they are needed.
    static constexpr const char* DOWNLOAD_SUFFIX = ".download";
};

}  // namespace ResourceManager
