// As long as it lives, a folder counts as the game's cache.
#pragma once
#include "engine/device/device.hpp"
#include "temporary_folder.hpp"

class AsCache {
public:
    explicit AsCache(const TemporaryFolder& folder) {
        const std::filesystem::path path = folder.path();
        theDevice().persistentFolder = path.parent_path();
        theDevice().platform = path.filename();
    }
    ~AsCache() {
        theDevice().persistentFolder = persistentFolder_;
        theDevice().platform = platform_;
    }

private:
    const std::string persistentFolder_ = theDevice().persistentFolder, platform_ = theDevice().platform;
};
