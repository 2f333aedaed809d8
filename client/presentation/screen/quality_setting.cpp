/*
 * Fits the height of the drawn picture to a quality level and the window, and keeps the frame rate
 * setting's limit for comparison. The window's size is read once in created(), and each later
 * choice is measured against it, so that has to come before SetQuality.
 */
#include "quality_setting.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_preference.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/render_target.hpp"
#include "engine/render/window.hpp"

DESCRIBE(VyQualitySetting) {}
DESCRIBE(VyAutoFPSOrganizationGame) {
    PROPERTY(Fps, Fps, setFps);
    READONLY(FpsCompare, FpsCompare);
}

// ---- VyQualitySetting ----

void VyQualitySetting::created() {
    HOT(created);
    oWidth = theWindow().outerWidth();
    oHeight = theWindow().outerHeight();
}
void VyQualitySetting::started() {
    HOT(started);
    SetQuality(GameGraphic::High);
}
void VyQualitySetting::SetQuality(GameGraphic qua) {
    HOT(SetQuality, qua);
    SetResolution(qua);
}
void VyQualitySetting::SetResolution(GameGraphic qua) {
    HOT(SetResolution, qua);
    // Each level has a ceiling, and the window's height limits it further: with a height of 900,
    // Low gives 640, Common 750 and High 900.
    int height = 640;
    if (qua == GameGraphic::Low) height = std::min(oHeight, 640);
    if (qua == GameGraphic::Common) height = std::min(oHeight, 750);
    if (qua == GameGraphic::High) height = std::min(oHeight, 1080);
    SetDesignContentScale(oWidth, height);
}
void VyQualitySetting::SetDesignContentScale(int sWidth, int sHeight) {
    HOT(SetDesignContentScale, sWidth, sHeight);
    // Also keeps the division below from dividing by zero.
    if (oHeight == 0) return;
    // Keeps the window's proportions and ignores sWidth: 1600 x 900 with sHeight 750 gives a tW of
    // 1333.
    tW = saturated<int>(static_cast<float>(oWidth) / static_cast<float>(oHeight) * static_cast<float>(sHeight));
    tH = sHeight;
    theWindow().setPictureHeight(
        sHeight == oHeight ? 0 : std::min(sHeight, longestTargetSide));  // 0 stays sharp when the window grows
}
void VyQualitySetting::applicationPaused(bool paused) {
    HOT(applicationPaused, paused);
    // Applies the last size again after a pause; the proportions still come from oWidth and
    // oHeight.
    if (!paused) SetDesignContentScale(tW, tH);
}

// ---- VyAutoFPSOrganizationGame ----

float VyAutoFPSOrganizationGame::Fps() {
    HOT(Fps);
    return fps;
}
void VyAutoFPSOrganizationGame::setFps(float value) {
    HOT(setFps, value);
    // Renewed with each new value, so the limit follows a changed target frame rate.
    fpsCompare = FpsCompare();
    fps = value;
}
float VyAutoFPSOrganizationGame::FpsCompare() {
    HOT(FpsCompare);
    const auto constants = GameConst::_Instance();
    // A target of 60 takes fpsCompare2; 30, and 45 itself, take fpsCompare1.
    return PlayerPreference::Instance()->TargetFrameRate() > 45 ? constants->fpsCompare2 : constants->fpsCompare1;
}
void VyAutoFPSOrganizationGame::Init() { HOT(Init); }
void VyAutoFPSOrganizationGame::Release() { HOT(Release); }
void VyAutoFPSOrganizationGame::OnFPSCheck(bool b) { HOT(OnFPSCheck, b); }
void VyAutoFPSOrganizationGame::PlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(PlayerSettingValueChange, o1, o2, o3);
}
void VyAutoFPSOrganizationGame::update() { HOT(update); }
