// Effects that the server asks for, until they end or are broken off.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/presentation/effect_cast_info.hpp"

class VyEffectGun : public Singleton<VyEffectGun> {
    CLASS(VyEffectGun, Singleton<VyEffectGun>);

public:
    virtual void ToTrigger(const Ref<VyEffectCastInfo>& castInfo);
    void BreakOffEffect(u32 objId);
    void BreakOffAllEffects();
};
