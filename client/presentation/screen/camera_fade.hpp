// The world's picture as a whole: dark for a moment on the way to another map, grey while the player is dead.
#pragma once
#include "engine/scene/component.hpp"

class Camera;
class Material;

/// Changes what the camera beside it sees, while it is enabled.
class BrightnessSaturationAndContrast : public Component {
    CLASS(BrightnessSaturationAndContrast, Component);

public:
    INNER_ENUM(EffectType, int, Brightness, Saturation, Contrast)

    void DoStart();
    void DoEnd();
    /// Changes the value until it is `to`, where it stays; without `from` it begins with the present one.
    void Do(EffectType effectType, std::optional<float> from, float to, float duration, const Callback<void()>& cb);
    /// Sets the value at once, and disables this component: the picture is left alone from then on.
    void Do(EffectType effectType, float to);
    /// Changes the value to `to` and back.
    void DoPingPong(EffectType effectType, std::optional<float> from, float to, float duration,
                    const Callback<void()>& cb);

    void created() override;
    void enabled() override;
    void lateUpdate() override;
    void disabled() override;

    FIELD(std::string, briSatConShader) = "adjusted";  // none: the picture is never changed
    FIELD(Ref<Material>, briSatConMaterial);
    FIELD(float, brightness) = 1;
    FIELD(float, saturation) = 1;
    FIELD(float, contrast) = 1;
    FIELD(int, objectID);  // the number by which its tweens are found

private:
    static inline int lastID_ = 0;
    float* member(EffectType effectType);
    void run(float* value, float from, float to, float duration, const Callback<void()>& then);
};

class VyCameraFade : public Component {
    CLASS(VyCameraFade, Component);

public:
    void DoFade();
    void DoShads(bool b);

    void created() override;
    void started() override;
    void destroyed() override;

    FIELD(bool, doFade);   // on the way to another map
    FIELD(bool, doShads);  // while the player is dead
    FIELD(Link<BrightnessSaturationAndContrast>, m_brightnessSaturationAndContrast);
};
