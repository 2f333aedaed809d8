#include "render_classes.hpp"
#include "engine/core/names.hpp"
#include "material.hpp"
#include "sprite.hpp"

void addRenderClasses() { Names::add<Color, Material, Sprite, Texture>(); }
