/*
 * Plays a sound when an animator enters a state. The effect component above the animator supplies
 * the cast's record, from which isHeard tells whose cast it is before entered picks the sound.
 */
#include "effect_animation_state.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/effects/effect_component.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"

DESCRIBE(VyEffectAnimaStateBindInfo) {}
DESCRIBE(VyEffectAnimationState) {}

/// The player may mute what others cast.
static bool isHeard(const Ref<Animator>& animator) {
    const auto effect =
        animator->object()->getComponentInParent(VyEffectComponent::classInfo().ref()).as<VyEffectComponent>();
    const auto cast = effect ? effect->skillCastInfo : nullptr;
    // Without a record, without a caster, or for the player's own cast, the setting isn't asked.
    if (!cast || !cast->casterID || cast->casterID == UserInfo::Instance()->m_uTempID) return true;
    return isSettingOn(PlayerGameSettingType::SkillAudio, true);
}
void VyEffectAnimationState::entered(const Ref<Animator>& animator) {
    HOT(entered, animator);
    if (!nBundSoundID || !isHeard(animator)) return;
    const bool isOther = nBundSoundID2 && UserInfo::Instance()->sex != emSexType::Male;
    VySoundPlayerManager::Instance()->PlaySound(isOther ? nBundSoundID2 : nBundSoundID);
}
