/*
 * One shared object that takes calls to start effects or break them off; each call only logs a
 * note and leaves effects as they are.
 */
#include "effect_gun.hpp"

DESCRIBE(VyEffectGun) {
    METHODS(ToTrigger, BreakOffEffect, BreakOffAllEffects);
    READONLY(Instance, Instance);
}

void VyEffectGun::ToTrigger(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(ToTrigger, castInfo);
    logOnce("VyEffectGun::ToTrigger isn't built yet");
}
void VyEffectGun::BreakOffEffect(u32 objId) {
    HOT(BreakOffEffect, objId);
    logOnce("VyEffectGun::BreakOffEffect isn't built yet");
}
void VyEffectGun::BreakOffAllEffects() {
    HOT(BreakOffAllEffects);
    logOnce("VyEffectGun::BreakOffAllEffects isn't built yet");
}
