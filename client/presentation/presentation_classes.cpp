#include "client/classes.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/presentation/effect_gun.hpp"
#include "client/presentation/sound_player_manager.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "engine/core/names.hpp"

void addPresentationClasses() { Names::add<VyEffectCastInfo, VyEffectGun, VySoundPlayerManager, VySpriteAtlas>(); }
