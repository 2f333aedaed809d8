/*
 * Describes the two plain asset classes that assets.hpp declares.
 */
#include "assets.hpp"

DESCRIBE_ALL(DataAsset, SpriteSheet)
