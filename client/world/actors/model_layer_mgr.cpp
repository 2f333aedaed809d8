/*
 * Answers layer requests with fixed values: past its HOT_STATIC line each method logs its own name
 * and, where a result is due, returns false or 0. No layer is computed or remembered, so the order
 * of calls doesn't matter.
 */
#include "model_layer_mgr.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(Vy3DModelLayerMgr) {
    METHODS(TryGetLayer, RecoverLayer, GetLayerSelf, OnAddGroup, OnRemoveGroup, OnReform, ClearData);
}

// Returns false and doesn't write newLayer, so the caller's variable keeps the value it had
// before.
bool Vy3DModelLayerMgr::TryGetLayer(int nYaxis, int oldYaxis, int oldLayer, bool sequence, bool bLossLayer,
                                    int& newLayer) {
    HOT_STATIC(TryGetLayer, nYaxis, oldYaxis, oldLayer, sequence, bLossLayer, newLayer);
    logOnce("Vy3DModelLayerMgr::TryGetLayer isn't built yet");
    return {};
}
void Vy3DModelLayerMgr::RecoverLayer(int nYaxis, int oldLayer) {
    HOT_STATIC(RecoverLayer, nYaxis, oldLayer);
    logOnce("Vy3DModelLayerMgr::RecoverLayer isn't built yet");
}
// Gives 0 for every row, so actors can't be put in order by this value.
int Vy3DModelLayerMgr::GetLayerSelf(int gridY) {
    HOT_STATIC(GetLayerSelf, gridY);
    logOnce("Vy3DModelLayerMgr::GetLayerSelf isn't built yet");
    return {};
}
void Vy3DModelLayerMgr::OnAddGroup(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnAddGroup, actor);
    logOnce("Vy3DModelLayerMgr::OnAddGroup isn't built yet");
}
void Vy3DModelLayerMgr::OnRemoveGroup(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnRemoveGroup, actor);
    logOnce("Vy3DModelLayerMgr::OnRemoveGroup isn't built yet");
}
void Vy3DModelLayerMgr::OnReform() {
    HOT_STATIC(OnReform);
    logOnce("Vy3DModelLayerMgr::OnReform isn't built yet");
}
void Vy3DModelLayerMgr::ClearData() {
    HOT_STATIC(ClearData);
    logOnce("Vy3DModelLayerMgr::ClearData isn't built yet");
}
