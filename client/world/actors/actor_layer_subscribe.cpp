/*
 * Defines the layer methods of the component, each of which goes through HOT and then logOnce. No
 * layer is changed in these bodies.
 */
#include "actor_layer_subscribe.hpp"

DESCRIBE(VyActorLayerSubscribe) {
    METHODS(Init, SortLayerOneDrawCall);
    // SortLayer has two forms, so each is listed with its parameter types: the name alone wouldn't
    // tell them apart.
    OVERLOAD(SortLayer, EFaceDir, int, u32);
    OVERLOAD(SortLayer, int);
}

void VyActorLayerSubscribe::Init(u32 id) {
    HOT(Init, id);
    logOnce("VyActorLayerSubscribe::Init isn't built yet");
}
void VyActorLayerSubscribe::SortLayer(EFaceDir eFaceDir, int layerBase, u32 id) {
    HOT_OVERLOAD(SortLayer, eFaceDir, layerBase, id);
    logOnce("VyActorLayerSubscribe::SortLayer isn't built yet");
}
void VyActorLayerSubscribe::SortLayer(int baseLayer) {
    HOT_OVERLOAD(SortLayer, baseLayer);
    logOnce("VyActorLayerSubscribe::SortLayer isn't built yet");
}
void VyActorLayerSubscribe::SortLayerOneDrawCall(EFaceDir eFaceDir, int newOrder) {
    HOT(SortLayerOneDrawCall, eFaceDir, newOrder);
    logOnce("VyActorLayerSubscribe::SortLayerOneDrawCall isn't built yet");
}
