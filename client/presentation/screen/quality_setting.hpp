// How many pixels are drawn, and whether the frames come fast enough.
#pragma once
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/singleton.hpp"

ENUM(GameGraphic, int, Low = 1, Common, High)

class VyQualitySetting : public Component {
    CLASS(VyQualitySetting, Component);

public:
    void SetQuality(GameGraphic qua);
    void SetResolution(GameGraphic qua);
    /// Pictures of that height, in the screen's shape.
    void SetDesignContentScale(int sWidth, int sHeight);

    void created() override;
    void started() override;
    void applicationPaused(bool paused) override;

private:
    FIELD(int, oWidth);  // the screen's
    FIELD(int, oHeight);
    FIELD(int, tW);  // the size that was set last
    FIELD(int, tH);
};

/// Scripts patch the empty methods here: they measure the frame rate and react to it.
class VyAutoFPSOrganizationGame : public Singleton<VyAutoFPSOrganizationGame> {
    CLASS(VyAutoFPSOrganizationGame, Singleton<VyAutoFPSOrganizationGame>);

public:
    FIELD(float, updateInterval) = 3;
    FIELD(float, accum);
    FIELD(int, frames);
    FIELD(float, timeleft);
    FIELD(float, fpsCompare);
    FIELD(float, fps) = -1;  // until it is measured
    FIELD(Ref<VyPlayerSettingData>, data);
    FIELD(bool, bIsAutoFPSOrganizationGame);

    float Fps();
    void setFps(float value);
    float FpsCompare();  // fewer frames a second are too few

    void Init();
    void Release();
    void OnFPSCheck(bool b);
    void PlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3);
    void update() override;
};
