/*
 * Registers the quality groups that VyEffectComponent switches on and off.
 */
#include "effect_quality.hpp"

DESCRIBE(VyBaseModule::VyEffectQuality) {}
