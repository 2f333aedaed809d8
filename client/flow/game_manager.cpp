#include "game_manager.hpp"

DESCRIBE(VyGameManager) {
    METHODS(PreHandle, PreLoadRes, ResetGameData, ClearGameData);
    READONLY(Instance, Instance);
}

void VyGameManager::PreHandle() {
    HOT(PreHandle);
    logOnce("VyGameManager::PreHandle isn't built yet");
}
void VyGameManager::PreLoadRes() {
    HOT(PreLoadRes);
    logOnce("VyGameManager::PreLoadRes isn't built yet");
}
void VyGameManager::ResetGameData() {
    HOT(ResetGameData);
    logOnce("VyGameManager::ResetGameData isn't built yet");
}
void VyGameManager::ClearGameData() {
    HOT(ClearGameData);
    logOnce("VyGameManager::ClearGameData isn't built yet");
}
