#include "client/classes.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "engine/core/names.hpp"

void addPresentationClasses() { Names::add<VySpriteAtlas>(); }
