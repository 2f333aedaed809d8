/*
 * Describes the fields of AssetBundleInfo; it has no logic.
 */
#include "asset_bundle_info.hpp"

DESCRIBE_ALL(AssetBundleInfo)
