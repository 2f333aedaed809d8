// The places on an actor's body that others attach to, filled in by its template.
#pragma once
#include "engine/animation/animator.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/transform.hpp"

class VyActorTrmBindData : public Component {
    CLASS(VyActorTrmBindData, Component);

public:
    FIELD(Weak<Transform>, m_ShadowTrm);
    FIELD(Weak<Transform>, m_ArrowTrm);  // shows who is aimed at
    FIELD(Weak<Transform>, m_AttackTrm);
    FIELD(Weak<Transform>, m_AttackBttomTrm);  // at the feet
    FIELD(Weak<Transform>, body3d);
    FIELD(Weak<Transform>, m_HudBindTrm);
    FIELD(Weak<Transform>, m_MonsterSpeakBindTrm);
    FIELD(Weak<Transform>, m_EffectBindTrm);
    FIELD(Weak<Transform>, m_GuangQuanBindTrm);
    FIELD(Weak<SpriteRenderer>, boothRoot);  // the sign of a stall
    FIELD(Weak<Animator>, alive_Root);
    FIELD(Weak<Animator>, convey_Root);
    FIELD(Weak<Animator>, pickEffect);
    FIELD(Weak<Animator>, body_effect_Animator);
    FIELD(Weak<Animator>, body_effect_Animator2);
    FIELD(Weak<Animator>, m_BeiShi_Animator);  // what hangs on the back
};
