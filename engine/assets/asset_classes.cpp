/*
 * Makes bundles, data assets and sprite sheets known to Names in one call.
 */
#include "asset_classes.hpp"
#include "assets.hpp"
#include "bundle.hpp"
#include "engine/core/names.hpp"

DESCRIBE_ALL(DataAsset, SpriteSheet)

void addAssetClasses() { Names::add<Bundle, DataAsset, SpriteSheet>(); }
