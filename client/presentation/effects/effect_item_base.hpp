// One effect on its way: loaded from its pool, played, and given back when its time is over.
#pragma once
#include "client/combat/skill_event_dispatcher.hpp"
#include "client/foundation/safe_timer.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/effects/effect_component.hpp"

class VyEffectLoader : public Object {
    CLASS(VyEffectLoader, Object);

public:
    using OnLoadOKCallBack = Callback<void(Ref<SceneObject>)>;  // nothing after a failure
    void Load(const Ref<VyEffectCastInfo>& castInfo, const OnLoadOKCallBack& callBack);
    void UnLoad(const Ref<SceneObject>& effect);
};

/// Tells its listeners when the effect begins, also when there is none to be seen.
class VyEffectItemBase : public VySKillComponetEventDispatcher {
    CLASS(VyEffectItemBase, VySKillComponetEventDispatcher);

public:
    void construct(const Ref<VyEffectCastInfo>& castInfo, VySkillEffectQuality quality);

    virtual void Load();
    virtual bool Check(const Ref<SceneObject>& effect) = 0;  // whether it can be played
    virtual void Dispose();
    void OnLoadOK(const Ref<SceneObject>& effect);
    void UnLoadEffect();
    bool IsLifeEnd() const;
    bool loadTimeout() const;

    FIELD(VySkillEffectQuality, m_nQuality);
    FIELD(Ref<VyEffectLoader>, m_effectLoader);
    FIELD(Ref<VySafeTimer>, m_cLifeTimer);  // for the loading, then for the effect
    FIELD(float, m_fLoadAllowTime) = 0.5f;  // an effect that takes longer to load isn't played
    FIELD(float, m_fSkillEffectMaxLifeTime) = 5;
    FIELD(Weak<SceneObject>, m_gmobjEffect);
    FIELD(Weak<VyEffectComponent>, effCom);
    FIELD(bool, IsDisposed);
    FIELD(Ref<VyEffectCastInfo>, skillCastInfo);
};
