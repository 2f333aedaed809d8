#include "skill_compnent.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VySKillComponetEventDispatcherFrameBehavior) {
    METHODS(RegistEvent, UnRegistEvent, DispatchEvent, ClearEvent);
}

void VySKillComponetEventDispatcherFrameBehavior::RegistEvent(const OnEventDelegate& fuc) {
    HOT(RegistEvent, fuc);
    eventListener.remove(fuc);
    eventListener.add(fuc);
}
void VySKillComponetEventDispatcherFrameBehavior::UnRegistEvent(const OnEventDelegate& fuc) {
    HOT(UnRegistEvent, fuc);
    eventListener.remove(fuc);
}
void VySKillComponetEventDispatcherFrameBehavior::DispatchEvent(VyEventDispatchType eventType,
                                                                const Ref<VyEffectCastInfo>& data) {
    HOT(DispatchEvent, eventType, data);
    eventListener(this, eventType, data);
}
void VySKillComponetEventDispatcherFrameBehavior::ClearEvent() {
    HOT(ClearEvent);
    eventListener.clear();
}

DESCRIBE(VySkillCompnent) { METHODS(Init, CastSkill, BreakOffAllSkillEffect); }

void VySkillCompnent::Init(const Ref<VyActorBase>& owner) {
    HOT(Init, owner);
    Owner = owner;
}
void VySkillCompnent::CastSkill(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(CastSkill, castInfo);
    DispatchEvent(VyEventDispatchType::EVENT_PLAY_SKILL, castInfo);
}
void VySkillCompnent::BreakOffAllSkillEffect() { HOT(BreakOffAllSkillEffect); }
