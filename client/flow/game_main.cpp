#include "game_main.hpp"

DESCRIBE(VyGameMain) { METHODS(created, applicationPaused, SdkInit, RestPauseTime); }

void VyGameMain::created() {
    HOT(created);
    logOnce("VyGameMain::created isn't built yet");
}
void VyGameMain::applicationPaused(bool pause) {
    HOT(applicationPaused, pause);
    logOnce("VyGameMain::applicationPaused isn't built yet");
}
void VyGameMain::SdkInit() {
    HOT(SdkInit);
    logOnce("VyGameMain::SdkInit isn't built yet");
}
void VyGameMain::RestPauseTime(float time) { HOT(RestPauseTime, time); }
