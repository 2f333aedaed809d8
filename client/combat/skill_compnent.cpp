/*
 * Runs the effect items of an actor's casts. CastSkill makes an item, listens to it and loads it;
 * the item's events come back through OnPlaySkill, which passes them on to this component's own
 * listeners. Items stay in m_effects until update finds them disposed or at their end, or until
 * Clear drops them all.
 */
#include "skill_compnent.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(VySkillEffectItem) {}
bool VySkillEffectItem::Check(const Ref<SceneObject>& effect) {
    HOT(Check, effect);
    return static_cast<bool>(effect);
}

DESCRIBE(VySkillCompnent) { STATICS(MaxCheckTime); }

void VySkillCompnent::Init(const Ref<VyActorBase>& owner) {
    HOT(Init, owner);
    Owner = owner;
}
void VySkillCompnent::CastSkill(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(CastSkill, castInfo);
    skillCastInfo = castInfo;
    skillEffectQuality = VySkillEffectQuality::High;
    const bool isSeen = Owner ? Owner->Visible() : isRunning();  // the player's follower is no actor
    // An unseen caster gets no effect item, so the play event is sent at once; otherwise the
    // listeners would wait for it in vain.
    if (!isSeen) return DispatchEvent(VyEventDispatchType::EVENT_PLAY_SKILL, castInfo);
    const auto item = make<VySkillEffectItem>(castInfo, skillEffectQuality);
    m_effects.add(item);
    // Listening starts before Load, so that an event raised while loading already finds its
    // listener.
    item->RegistEvent(on<&VySkillCompnent::OnPlaySkill>(this));
    item->Load();
}
void VySkillCompnent::OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                                  const Ref<VyEffectCastInfo>& data) {
    HOT(OnPlaySkill, sender, eventType, data);
    const auto player = Owner.get().as<VyPlayerActor>();
    if (player && player->IsMoveState()) return Clear();
    DispatchEvent(eventType, data);
}

void VySkillCompnent::update() {
    HOT(update);
    m_fCurTime += static_cast<float>(theClock().delta());
    if (m_fCurTime <= MaxCheckTime) return;
    m_fCurTime = 0;
    // The index moves on only past an item that stays: removing one shifts the next into the same
    // place.
    for (int i = 0; i < m_effects.size();) {
        const Ref<VyEffectItemBase> item = m_effects[i];
        if (!item->IsDisposed && !item->IsLifeEnd()) {
            ++i;
            continue;
        }
        m_effects.removeAt(i);
        end(item);
    }
}
void VySkillCompnent::end(const Ref<VyEffectItemBase>& item) {
    // Unregistering comes first, so that nothing sent while disposing gets back into OnPlaySkill.
    item->UnRegistEvent(on<&VySkillCompnent::OnPlaySkill>(this));
    if (!item->IsDisposed) item->Dispose();
}
void VySkillCompnent::Clear() {
    HOT(Clear);
    // The list is emptied before the items end, and the loop runs over a copy, so a nested Clear
    // finds nothing to end twice.
    const auto ended = m_effects.copy();
    m_effects.clear();
    for (const Ref<VyEffectItemBase>& item : ended) end(item);
}
void VySkillCompnent::BreakOffAllSkillEffect() {
    HOT(BreakOffAllSkillEffect);
    Clear();
}
void VySkillCompnent::disabled() {
    HOT(disabled);
    Clear();
}
