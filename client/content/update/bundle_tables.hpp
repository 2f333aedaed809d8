// The tables that content comes with. They come from the network: whatever is wrong with one is an Error.
#pragma once
#include "client/content/bundles/asset_bundle_info.hpp"

/// Which bundles there are: <platform>.bin.
BundleTable readBundleTable(std::string_view bytes);
/// The beginnings of the names of maps that are fetched in advance: mapResTable.bin.
List<std::string> readMapTable(std::string_view bytes);
