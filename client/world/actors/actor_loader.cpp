#include "actor_loader.hpp"

DESCRIBE(VyActorLoader) { METHODS(ClearAllRes); }

void VyActorLoader::ClearAllRes() {
    HOT_STATIC(ClearAllRes);
    logOnce("VyActorLoader::ClearAllRes isn't built yet");
}

DESCRIBE(Vy3DModelLayerMgr) { METHODS(ClearData); }

void Vy3DModelLayerMgr::ClearData() {
    HOT_STATIC(ClearData);
    logOnce("Vy3DModelLayerMgr::ClearData isn't built yet");
}
