/*
 * Passes an actor's animation events on to the state object that fits them. Entering picks the
 * state, starts it and draws it at once, update keeps it running, and leaving ends it. State
 * objects are made once for each type and kept, so whatever must not carry over has to be reset by
 * the state itself.
 */
#include "actor_state_manager.hpp"
#include "client/world/actors/actor_base.hpp"
#include "engine/core/names.hpp"

DESCRIBE(VyActorStateManager) { READONLY(Progress, Progress); }

void VyActorStateManager::Init(const Ref<VyActorBase>& actor) {
    HOT(Init, actor);
    mVyActorBase = actor;
}
void VyActorStateManager::OnActorStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                            bool bIsSubState) {
    HOT(OnActorStateEnter, data, animator, bIsSubState);
    // A dead actor accepts no state but death, so a late animation event can't make it stand up.
    if (!mVyActorBase || (mVyActorBase->IsDie() && data->stateType != emStateType::emDeath)) return;
    m_CurActorState = GetActorStateObject(data->stateType);
    if (!m_CurActorState) return;
    m_CurActorState->OnStateEnter(data, animator, mVyActorBase.get(), bIsSubState);
    bindData = data;
    isStateUpdate = true;
    // Draws the first frame now instead of on the next update. It needs bindData, which is why
    // that is stored first.
    OnActorStateUpdate();
    mVyActorBase->SortRenderLayer(mVyActorBase->ActorBindData()->grid, mVyActorBase->IsDie(), false);
}
void VyActorStateManager::OnActorStateExit(const Ref<BindData>& data, bool bIsSubState) {
    HOT(OnActorStateExit, data, bIsSubState);
    if (!m_CurActorState) return;
    isStateUpdate = false;
    m_CurActorState->OnStateExit(data, mVyActorBase.get(), bIsSubState);
    m_CurActorState = nullptr;
}
void VyActorStateManager::update() {
    HOT(update);
    if (isStateUpdate) OnActorStateUpdate();
}
/// Animators that are put to sleep don't tell of their state's end.
void VyActorStateManager::recycled() {
    HOT(recycled);
    // Ends a state that is still running; if it has ended already, this does nothing. The actor
    // link is cleared afterwards because the exit still passes it on.
    OnActorStateExit(bindData, false);
    mVyActorBase = nullptr;
}
void VyActorStateManager::OnActorStateUpdate() {
    HOT(OnActorStateUpdate);
    if (bindData && m_CurActorState && mVyActorBase && !mVyActorBase->isDespawn)
        m_CurActorState->OnStateUpdate(bindData, mVyActorBase.get());
}

bool VyActorStateManager::IsState(emStateType state) const {
    HOT(IsState, state);
    return m_CurActorState && m_CurActorState->stateType() == state;
}
bool VyActorStateManager::BehaviorCheck(emBehavior behavior) const {
    HOT(BehaviorCheck, behavior);
    // Between states nothing is forbidden.
    return !m_CurActorState || m_CurActorState->Checker(behavior);
}
float VyActorStateManager::Progress() const {
    HOT(Progress);
    return m_CurActorState ? m_CurActorState->Progress() : 0;
}
void VyActorStateManager::OnRefreshFeature() {
    HOT(OnRefreshFeature);
    if (m_CurActorState) m_CurActorState->OnFeatureUpdate(mVyActorBase.get());
}
void VyActorStateManager::UnLoadSprite() {
    HOT(UnLoadSprite);
    if (m_CurActorState) m_CurActorState->UnLoad();
}
Ref<VyActorStateBase> VyActorStateManager::GetActorStateObject(emStateType t) {
    HOT(GetActorStateObject, t);
    if (const auto there = m_actorStates.get(t)) return there;
    // The class is found by the text of the enum value, so a new state type needs a class
    // registered under that text.
    const Class* what = Names::findClass(std::string(textOf(t)));
    const auto state = what ? what->make().as<VyActorStateBase>() : nullptr;
    // Only a state that could be made is kept; a failed one is looked for again next time.
    if (state) m_actorStates.set(t, state);
    return state;
}
