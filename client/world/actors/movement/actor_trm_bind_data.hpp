// The places on an actor's body that others attach to, filled in by its template.
#pragma once
#include "engine/animation/animator.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/transform.hpp"

class VyActorTrmBindData : public Component {
    CLASS(VyActorTrmBindData, Component);

public:
    FIELD(Link<Transform>, m_ShadowTrm);
    FIELD(Link<Transform>, m_ArrowTrm);  // shows who is aimed at
    FIELD(Link<Transform>, m_AttackTrm);
    FIELD(Link<Transform>, m_AttackBttomTrm);  // at the feet
    FIELD(Link<Transform>, body3d);
    FIELD(Link<Transform>, m_HudBindTrm);
    FIELD(Link<Transform>, m_MonsterSpeakBindTrm);
    FIELD(Link<Transform>, m_EffectBindTrm);
    FIELD(Link<Transform>, m_GuangQuanBindTrm);
    FIELD(Link<SpriteRenderer>, boothRoot);  // the sign of a stall
    FIELD(Link<Animator>, alive_Root);
    FIELD(Link<Animator>, convey_Root);
    FIELD(Link<Animator>, pickEffect);
    FIELD(Link<Animator>, body_effect_Animator);
    FIELD(Link<Animator>, body_effect_Animator2);
    FIELD(Link<Animator>, m_BeiShi_Animator);  // what hangs on the back
};
