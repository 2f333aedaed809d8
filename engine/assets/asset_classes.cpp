#include "asset_classes.hpp"
#include "assets.hpp"
#include "bundle.hpp"
#include "engine/core/names.hpp"

DESCRIBE_ALL(DataAsset, FontAsset, SoundAsset, SpriteArea, SpriteSheet)
DESCRIBE(PictureAsset) {
    READONLY(width, width);
    READONLY(height, height);
}

void addAssetClasses() {
    Names::add<Bundle, DataAsset, FontAsset, PictureAsset, SoundAsset, SpriteArea, SpriteSheet>();
}
