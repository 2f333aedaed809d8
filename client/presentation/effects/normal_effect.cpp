/*
 * Starts its animation from the beginning on each play, picks a facing where one is needed, and
 * calls FollowTarget on each update.
 */
#include "normal_effect.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/random.hpp"

DESCRIBE(VyNormalEffect) {}
void VyNormalEffect::DoPlay() {
    HOT(DoPlay);
    VyEffectMode2DBase::DoPlay();
    playFromStart();
    if (animator && bNeedEightDir)
        animator->set(Animator::hash("magicindex"), VyCommonHander::GetIntEFaceDir(castInfo->skillDir));
}
void VyNormalEffect::update() {
    HOT(update);
    FollowTarget();
}

DESCRIBE(VyNormalDelayEffect) {}
void VyNormalDelayEffect::Reset(const Ref<VyEffectCastInfo>& info) {
    HOT(Reset, info);
    VyNormalEffect::Reset(info);
    // Drawn anew at each Reset, so that parts reset together needn't start together.
    m_fDelayStart = theRandom().between(f_PlayDelayMin, f_PlayDelayMax);
}
