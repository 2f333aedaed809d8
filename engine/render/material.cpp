#include "material.hpp"
#include "sprite.hpp"

DESCRIBE(Material) {}
DESCRIBE(Sprite) { CONSTANTS(pixelsPerUnit); }
