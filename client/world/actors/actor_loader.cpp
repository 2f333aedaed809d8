/*
 * Hands ClearAllRes to HOT_STATIC, then logs once; it holds no pictures itself.
 */
#include "actor_loader.hpp"

DESCRIBE(VyActorLoader) { METHODS(ClearAllRes); }

void VyActorLoader::ClearAllRes() {
    HOT_STATIC(ClearAllRes);
    logOnce("VyActorLoader::ClearAllRes isn't built yet");
}
