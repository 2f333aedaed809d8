/*
 * Applies device and player settings when the main object is created, then follows pause and
 * resume. A pause lowers the frame rate to 5; a resume brings back the player's own rate and
 * reconnects a lost line.
 */
#include "game_main.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/world/input/input_manager.hpp"
#include "engine/device/device.hpp"
#include "engine/render/screen.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(VyGameMain) {}

void VyGameMain::created() {
    HOT(created);
    SdkInit();
    theScreen().antiAliasing = 0;
    UserInfo::Instance()->systemMemorySize = theDevice().memoryMegabytes;
    VyInputManager::Instance()->EnableTouch = true;
    theApplication().targetFrameRate = PlayerPreference::Instance()->TargetFrameRate();
}
void VyGameMain::applicationPaused(bool pause) {
    HOT(applicationPaused, pause);
    const auto line = VyNetworkEngine::Instance();
    theApplication().targetFrameRate = pause ? 5 : PlayerPreference::Instance()->TargetFrameRate();
    // m_bPauseState still holds the value from the call before, so a false that follows no pause
    // starts no reconnect. It may be overwritten only after this test.
    if (!pause && m_bPauseState && !line->Connected()) line->OffLineReConnect();
    m_bPauseState = pause;
}
void VyGameMain::SdkInit() {
    HOT(SdkInit);
    SDKFunction::Instance()->Init();
}
void VyGameMain::update() { HOT(update); }
void VyGameMain::RestPauseTime(float time) { HOT(RestPauseTime, time); }
