/*
 * Supplies a HUD that shows nothing: Init keeps the actor, and the other virtual methods are empty
 * for derived classes to fill. The loader makes no HUD either.
 */
#include "hud_ctrl_base.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(VyHUDCtrlBase) { METHODS(Init, UpdateHUDInfo, OnSelected, SetVisible, SetHpVisible, OnDispose); }

void VyHUDCtrlBase::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    actor = value;
}
void VyHUDCtrlBase::UpdateHUDInfo(SimpFeatureEventType type) { HOT(UpdateHUDInfo, type); }
void VyHUDCtrlBase::OnSelected(bool b) { HOT(OnSelected, b); }
void VyHUDCtrlBase::SetVisible(bool visible) { HOT(SetVisible, visible); }
void VyHUDCtrlBase::SetHpVisible(bool value) { HOT(SetHpVisible, value); }
void VyHUDCtrlBase::OnDispose() { HOT(OnDispose); }

DESCRIBE(VyActorHUDLoader) { METHODS(HUDLoader, HUDUnLoader); }

void VyActorHUDLoader::HUDLoader(emMapObjType actorType, u32 mapID, u32 tempID, const OnLoadOK& onLoadOK) {
    HOT_STATIC(HUDLoader, actorType, mapID, tempID, onLoadOK);
    // Answers before HUDLoader returns, and with no HUD, so the callback must cope with null and
    // with being called at once.
    onLoadOK(mapID, tempID, nullptr);
}
void VyActorHUDLoader::HUDUnLoader(const Ref<VyHUDCtrlBase>& ctrl) { HOT_STATIC(HUDUnLoader, ctrl); }
