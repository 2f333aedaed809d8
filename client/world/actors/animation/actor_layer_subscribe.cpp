/*
 * Puts a renderer into the draw order of its owner. The three-argument SortLayer answers only to
 * the id given to Init and remembers the last base, so a repeated call costs nothing; the
 * one-argument SortLayer sets the renderer directly, without either check.
 */
#include "actor_layer_subscribe.hpp"

DESCRIBE(VyActorLayerSubscribe) {
    OVERLOAD(SortLayer, EFaceDir, int, u32);
    OVERLOAD(SortLayer, int);
}

void VyActorLayerSubscribe::Init(u32 id) {
    HOT(Init, id);
    layerID = id;
}
void VyActorLayerSubscribe::SortLayer(EFaceDir eFaceDir, int layerBase, u32 id) {
    HOT_OVERLOAD(SortLayer, eFaceDir, layerBase, id);
    if (id != layerID || layerBase == order) return;
    // The base is kept without layerOffset, since the test above compares bare bases.
    order = layerBase;
    if (mSMCtrl && mSMCtrl->smType() == SMTYPE::ONE_DRAWCALL) SortLayerOneDrawCall(eFaceDir, layerOffset + order);
    else if (sr) sr->sortingOrder = layerOffset + order;
}
void VyActorLayerSubscribe::SortLayer(int baseLayer) {
    HOT_OVERLOAD(SortLayer, baseLayer);
    if (sr) sr->sortingOrder = baseLayer + layerOffset;
}
void VyActorLayerSubscribe::SortLayerOneDrawCall(EFaceDir eFaceDir, int newOrder) {
    HOT(SortLayerOneDrawCall, eFaceDir, newOrder);
    if (mSMCtrl) mSMCtrl->SetBodyOrder(newOrder);
}
void VyActorLayerSubscribe::recycled() {
    HOT(recycled);
    order = -1;
    layerID = 0;
}
