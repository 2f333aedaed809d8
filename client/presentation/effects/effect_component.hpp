// The root of an effect's template: starts the parts below it and ends them in time.
#pragma once
#include "client/foundation/safe_timer.hpp"
#include "client/presentation/effects/effect_base.hpp"
#include "client/presentation/effects/effect_quality.hpp"

class VyEffectComponent : public Component {
    CLASS(VyEffectComponent, Component);

public:
    // Call before Play. It also clears isDisposed, so that update watches the timer again.
    void SetInfo(const Ref<VyEffectCastInfo>& castInfo, VySkillEffectQuality qualityTarget);
    void SetQuality(VySkillEffectQuality qualityTarget);
    void Play();
    // Ends the parts but doesn't despawn the object; that is left to the caller.
    void OnDispose();
    void EnableLow(bool bShow);
    void EnableGood(bool bShow);
    void EnableHigh(bool bShow);

    void created() override;
    void update() override;

    // Seconds. The item that loaded the effect takes its own life time from here.
    FIELD(float, m_fEffectSafeTime) = 3;
    FIELD(Ref<VySafeTimer>, m_cLifeTimer);
    FIELD(VySkillEffectQuality, m_nQuality);
    FIELD(Link<VyBaseModule::VyEffectQuality>, m_eFFectQuality);
    // While this is true, update leaves the object alone.
    FIELD(bool, isDisposed);
    FIELD(Ref<VyEffectCastInfo>, skillCastInfo);
    FIELD(List<Link<VyEffectBase>>, SkillEffects);
};
