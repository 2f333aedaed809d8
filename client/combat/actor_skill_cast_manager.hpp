// Turns what the player wants to cast into steps and a request.
#pragma once
#include "engine/scene/component.hpp"

class VyActorBase;

class VyActorSkillCastManager : public Component {
    CLASS(VyActorSkillCastManager, Component);

public:
    void Init(const Ref<VyActorBase>& owner);
    void OnCastSkill(u32 skillID, const Ref<VyActorBase>& target);
    FIELD(Link<VyActorBase>, actor);
};
