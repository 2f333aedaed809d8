/*
 * Plays requested effects and keeps an item for each until it ends. ToTrigger makes the item,
 * files it under the record's objId or a made-up key, and loads it; the item's event then comes
 * back to OnPlayEffect, which passes the damage on. update looks through the items at intervals
 * and removes ended ones by the same BreakOffEffect that serves an early end.
 */
#include "effect_gun.hpp"
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VyEffectGunAmmunition) {}
bool VyEffectGunAmmunition::Check(const Ref<SceneObject>& effect) {
    HOT(Check, effect);
    return static_cast<bool>(effect);
}

DESCRIBE(VyEffectGun) {
    STATICS(s_globleID);
    STATICS(MaxCheckTime);
}

void VyEffectGun::ToTrigger(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(ToTrigger, castInfo);
    skillCastInfo = castInfo;
    skillEffectQuality = VySkillEffectQuality::High;
    const auto item = make<VyEffectGunAmmunition>(castInfo, skillEffectQuality);
    const u32 id = castInfo->objId;
    // Records with an objId of 0 meet here as well: the first is filed under 0, and one that comes
    // while it is there gets a made-up key.
    if (const auto there = mVyEffectItemBaseDic.get(id)) {
        // Counts up to the next free key: after 4, with 5 taken, it tries 5 and settles on 6.
        do m_nCurUnUsedID = ++s_globleID;
        while (mVyEffectItemBaseDic.has(m_nCurUnUsedID));
        // The server ends a map effect by its id: another effect that has this number, as it was free, gets a new one.
        const bool isDouble = there->skillCastInfo->objId == id;
        mVyEffectItemBaseDic.set(m_nCurUnUsedID, isDouble ? item : there);
        if (!isDouble) mVyEffectItemBaseDic.set(id, item);
    } else {
        mVyEffectItemBaseDic.set(id, item);
    }
    // Registered before Load, which can send the event within the same call when nothing is to be
    // shown.
    item->RegistEvent(on<&VyEffectGun::OnPlayEffect>(this));
    item->Load();
}
void VyEffectGun::OnPlayEffect(const Ref<Object>& sender, VyEventDispatchType eventType,
                               const Ref<VyEffectCastInfo>& castInfo) {
    HOT(OnPlayEffect, sender, eventType, castInfo);
    if (!castInfo->isNeedDoHurt) return;
    const auto skill = SkillDataManager::Instance()->GetSkillBaseData(castInfo->skillID, -1);
    VyActorStruckCtrlManager::Instance()->OnCastSkillDamageDelay(castInfo->casterID, skill, -1);
}
void VyEffectGun::BreakOffEffect(u32 objId) {
    HOT(BreakOffEffect, objId);
    const auto item = mVyEffectItemBaseDic.get(objId);
    if (!item) return;
    mVyEffectItemBaseDic.remove(objId);
    item->UnRegistEvent(on<&VyEffectGun::OnPlayEffect>(this));
    // Also covers a load still on its way: OnLoadOK then finds IsDisposed set and only hands the
    // object back.
    item->Dispose();
}
void VyEffectGun::BreakOffAllEffects() {
    HOT(BreakOffAllEffects);
    for (const auto& [key, item] : mVyEffectItemBaseDic) BreakOffEffect(key);
}
void VyEffectGun::update() {
    HOT(update);
    m_fCurTime += static_cast<float>(theClock().delta());
    if (m_fCurTime <= MaxCheckTime) return;
    m_fCurTime = 0;
    for (const auto& [key, item] : mVyEffectItemBaseDic)
        if (item->IsDisposed || item->IsLifeEnd()) BreakOffEffect(key);
}
