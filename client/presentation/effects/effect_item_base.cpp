/*
 * Takes one effect from request to return. Load starts the timer and asks the pool for the object,
 * or goes straight to OnLoadOK with nothing if the effect isn't to be shown. OnLoadOK plays what
 * came in time, restarts the timer for the effect's own life, and tells the listeners. One timer
 * serves both phases, so loadTimeout and IsLifeEnd make the same test at different moments.
 */
#include "effect_item_base.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"

DESCRIBE(VyEffectLoader) {}

void VyEffectLoader::Load(const Ref<VyEffectCastInfo>& castInfo, const OnLoadOKCallBack& callBack) {
    HOT(Load, castInfo, callBack);
    VyPoolManagerNew::Instance()->Spawn(
        EmMapLoadObjType::ActorSkillAnimation, castInfo->magicID, false, false, LoadOptions::LowPriority,
        [callBack](const Ref<SceneObject>& effect, const List<Value>&) { callBack(effect); });
}
void VyEffectLoader::UnLoad(const Ref<SceneObject>& effect) {
    HOT(UnLoad, effect);
    if (!effect) return;
    // Ends the parts before the object goes back, so that they let go of their targets and the
    // cast's record.
    if (const auto component = effect->get<VyEffectComponent>()) component->OnDispose();
    VyPoolManagerNew::Instance()->Despawn(effect, EmMapLoadObjType::ActorSkillAnimation, false);
}

DESCRIBE(VyEffectItemBase) {
    ABSTRACT(Check);
    READONLY(loadTimeout, loadTimeout);
}

/// The player may switch off what others cast.
static bool isShown(const VyEffectCastInfo& cast) {
    if (!cast.magicID) return false;
    // An effect without a caster and the player's own casts are shown whatever the setting says.
    if (!cast.casterID || cast.casterID == UserInfo::Instance()->m_uTempID) return true;
    return isSettingOn(PlayerGameSettingType::SkillEffect, true);
}

void VyEffectItemBase::construct(const Ref<VyEffectCastInfo>& castInfo, VySkillEffectQuality quality) {
    HOT(construct, castInfo, quality);
    m_effectLoader = make<VyEffectLoader>();
    m_cLifeTimer = make<VySafeTimer>();
    skillCastInfo = castInfo;
    m_nQuality = quality;
}
void VyEffectItemBase::Load() {
    HOT(Load);
    IsDisposed = false;
    m_cLifeTimer->Start(m_fLoadAllowTime);
    if (isShown(*skillCastInfo)) m_effectLoader->Load(skillCastInfo, on<&VyEffectItemBase::OnLoadOK>(this));
    else OnLoadOK(nullptr);
}
void VyEffectItemBase::OnLoadOK(const Ref<SceneObject>& effect) {
    HOT(OnLoadOK, effect);
    // Kept even when it came too late to be played, because Dispose finds the object to return
    // through this link.
    if (effect) m_gmobjEffect = effect;
    if (IsDisposed) return UnLoadEffect();
    // The order matters: Check is asked only about an object that exists and came in time.
    const auto component = effect && !loadTimeout() && Check(effect) ? effect->get<VyEffectComponent>() : nullptr;
    if (component) {
        effCom = component;
        component->SetInfo(skillCastInfo, m_nQuality);
        m_fSkillEffectMaxLifeTime = component->m_fEffectSafeTime;
        component->Play();
        // Replaces the time allowed for loading: from 0.5 seconds to, say, the component's default
        // of 3, counted from now.
        m_cLifeTimer->Start(m_fSkillEffectMaxLifeTime);
    }
    DispatchEvent(VyEventDispatchType::EVENT_PLAY_SKILL, skillCastInfo);
}
void VyEffectItemBase::UnLoadEffect() {
    HOT(UnLoadEffect);
    m_effectLoader->UnLoad(m_gmobjEffect.get());
    m_gmobjEffect = nullptr;
}
void VyEffectItemBase::Dispose() {
    HOT(Dispose);
    // With nothing loaded yet there is nothing to return; the flag below makes OnLoadOK do it
    // later.
    if (m_gmobjEffect) UnLoadEffect();
    IsDisposed = true;
}
bool VyEffectItemBase::IsLifeEnd() const {
    HOT(IsLifeEnd);
    return !m_cLifeTimer->IsSafe();
}
bool VyEffectItemBase::loadTimeout() const {
    HOT(loadTimeout);
    return !m_cLifeTimer->IsSafe();
}
