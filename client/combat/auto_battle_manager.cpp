#include "auto_battle_manager.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyAutoBattleManager) {
    METHODS(Init, Clear, OnActorDispatched, ActorMissDo, SetColletState);
    READONLY(IsAutoBattleState, IsAutoBattleState);
    READONLY(Instance, Instance);
    OVERLOAD(SetAutoBattleState, bool, bool);
    OVERLOAD(SetAutoBattleState, emAutoBattleType);
}

void VyAutoBattleManager::Init(bool bDeepLoadScene) {
    HOT(Init, bDeepLoadScene);
    logOnce("VyAutoBattleManager::Init isn't built yet");
}
bool VyAutoBattleManager::IsAutoBattleState() const {
    HOT(IsAutoBattleState);
    return false;  // nothing can begin it yet
}
void VyAutoBattleManager::SetAutoBattleState(bool value, bool boShowXFX) {
    HOT_OVERLOAD(SetAutoBattleState, value, boShowXFX);
    logOnce("VyAutoBattleManager::SetAutoBattleState isn't built yet");
}
void VyAutoBattleManager::SetAutoBattleState(emAutoBattleType autoBattleType) {
    HOT_OVERLOAD(SetAutoBattleState, autoBattleType);
    logOnce("VyAutoBattleManager::SetAutoBattleState isn't built yet");
}
void VyAutoBattleManager::Clear(bool boShowUIState, bool boShowXFX) {
    HOT(Clear, boShowUIState, boShowXFX);
    logOnce("VyAutoBattleManager::Clear isn't built yet");
}
void VyAutoBattleManager::OnActorDispatched(const Ref<VyActorBase>& actor) {
    HOT(OnActorDispatched, actor);
    logOnce("VyAutoBattleManager::OnActorDispatched isn't built yet");
}
void VyAutoBattleManager::ActorMissDo(const Ref<VyActorBase>& actor) {
    HOT(ActorMissDo, actor);
    logOnce("VyAutoBattleManager::ActorMissDo isn't built yet");
}
void VyAutoBattleManager::SetColletState(bool value) {
    HOT(SetColletState, value);
    isColletState = value;
}
