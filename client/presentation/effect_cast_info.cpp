#include "effect_cast_info.hpp"
#include "engine/scene/transform.hpp"

DESCRIBE_ALL(VyEffectCastInfo)
