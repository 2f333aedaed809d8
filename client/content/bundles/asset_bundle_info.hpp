// A line of the table of bundles.
#pragma once
#include "engine/core/describe.hpp"

class AssetBundleInfo : public Object {
    CLASS(AssetBundleInfo, Object);

public:
    FIELD(std::string, abNameWithHash);  // its file
    FIELD(List<std::string>, de);        // the files of those that it needs
    FIELD(i64, fs);                      // bytes
    FIELD(u8, pathType);                 // 0: it came with the program; else it is in the cache
};

/// By plain name: "resourcesab/csvdata/csvdata.package".
using BundleTable = Dict<std::string, Ref<AssetBundleInfo>>;
