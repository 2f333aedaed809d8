// The tables that content comes with. They come from the network: whatever is wrong with one is an Error.
#pragma once
#include <unordered_set>
#include "client/content/bundles/asset_bundle_info.hpp"

/// Which bundles there are: <platform>.bin.
BundleTable readBundleTable(std::string_view bytes);
/// Only the names of their files, as they stand in `bytes`: a third of the time.
std::unordered_set<std::string_view> readBundleFiles(std::string_view bytes);
/// The beginnings of the names of maps that are fetched in advance: mapResTable.bin.
List<std::string> readMapTable(std::string_view bytes);
