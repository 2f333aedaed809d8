/*
 * Holds a guide manager whose isbGuiding() rests on the bWaitFunctionFly flag alone, which nothing
 * here changes; LoadFile() and Clear() only log.
 */
#include "guide_manager.hpp"

DESCRIBE(VyGuideManager) {
    METHODS(LoadFile, Clear);
    READONLY(isbGuiding, isbGuiding);
    READONLY(Instance, Instance);
}

void VyGuideManager::LoadFile(const Bytes& bytes) {
    HOT(LoadFile, bytes);
    logOnce("VyGuideManager::LoadFile isn't built yet");
}
bool VyGuideManager::isbGuiding() {
    HOT(isbGuiding);
    return bWaitFunctionFly;
}
void VyGuideManager::Clear() {
    HOT(Clear);
    logOnce("VyGuideManager::Clear isn't built yet");
}
