/*
 * Darkens or greys a camera's whole picture. VyCameraFade turns two messages into calls on the
 * BrightnessSaturationAndContrast beside it. That one lets a tween change one of its three
 * numbers, copies the numbers to a material each frame, and hangs the material on the camera only
 * while it is enabled. All its tweens carry the same id, so a new change ends the one before, even
 * if that was of another number.
 */
#include "camera_fade.hpp"
#include "client/data/config/game_const.hpp"
#include "client/foundation/messenger.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/render/camera.hpp"
#include "engine/scene/scene_object.hpp"

// ---- BrightnessSaturationAndContrast ----

DESCRIBE(BrightnessSaturationAndContrast) {
    OVERLOAD(Do, EffectType, std::optional<float>, float, float, const Callback<void()>&);
    OVERLOAD(Do, EffectType, float);
    ENUMS(EffectType);
}

void BrightnessSaturationAndContrast::created() {
    HOT(created);
    // Counts up from 1, so killing tweens by this number leaves those of another camera's
    // component alone.
    objectID = ++lastID_;
    setEnabled(false);
}
void BrightnessSaturationAndContrast::enabled() {
    HOT(enabled);
    // The material is made when first needed and kept. Without a shader there is none: the
    // camera's effect is then empty and lateUpdate has nothing to write.
    if (!briSatConMaterial && !briSatConShader.empty()) {
        briSatConMaterial = make<Material>();
        briSatConMaterial->shader = briSatConShader;
    }
    if (const auto camera = object()->get<Camera>()) camera->effect = briSatConMaterial;
}
void BrightnessSaturationAndContrast::lateUpdate() {
    HOT(lateUpdate);
    if (!briSatConMaterial) return;
    briSatConMaterial->numbers.set("_Brightness", brightness);
    briSatConMaterial->numbers.set("_Saturation", saturation);
    briSatConMaterial->numbers.set("_Contrast", contrast);
}
void BrightnessSaturationAndContrast::disabled() {
    HOT(disabled);
    if (const auto camera = object()->get<Camera>()) camera->effect = nullptr;
}

void BrightnessSaturationAndContrast::DoStart() {
    HOT(DoStart);
    setEnabled(true);
    // The killed tween leaves its number where it had got to; nothing here sets it back.
    theTweens().killId(objectID);
}
void BrightnessSaturationAndContrast::DoEnd() {
    HOT(DoEnd);
    setEnabled(false);
    theTweens().killId(objectID);
}
void BrightnessSaturationAndContrast::Do(EffectType effectType, std::optional<float> from, float to, float duration,
                                         const Callback<void()>& cb) {
    HOT_OVERLOAD(Do, effectType, from, to, duration, cb);
    DoStart();
    // The component stays enabled when the tween ends, so the final value remains in the picture
    // until DoEnd or another change.
    if (float* value = member(effectType)) run(value, from.value_or(*value), to, duration, cb);
}
void BrightnessSaturationAndContrast::Do(EffectType effectType, float to) {
    HOT_OVERLOAD(Do, effectType, to);
    DoStart();
    // The number keeps this value though the effect goes off, and a later Do without `from` begins
    // there.
    if (float* value = member(effectType)) *value = to;
    DoEnd();
}
void BrightnessSaturationAndContrast::DoPingPong(EffectType effectType, std::optional<float> from, float to,
                                                 float duration, const Callback<void()>& cb) {
    HOT(DoPingPong, effectType, from, to, duration, cb);
    DoStart();
    float* value = member(effectType);
    if (!value) return;
    // Read before the first tween changes the number, because the way back has to end here. From 1
    // to 0 with a duration of 2 takes one second down and one second up.
    const float start = from.value_or(*value);
    run(value, start, to, duration / 2, [=, this] {
        run(value, to, start, duration / 2, [=, this] {
            // DoEnd goes before cb: the other way round, it would kill and disable a change that
            // cb had just begun.
            DoEnd();
            if (cb) cb();
        });
    });
}
float* BrightnessSaturationAndContrast::member(EffectType effectType) {
    switch (effectType) {
        case EffectType::Brightness: return &brightness;
        case EffectType::Saturation: return &saturation;
        case EffectType::Contrast: return &contrast;
    }
    return nullptr;
}
void BrightnessSaturationAndContrast::run(float* value, float from, float to, float duration,
                                          const Callback<void()>& then) {
    const auto tween = theTweens().start(this, from, to, duration, [value](float now) { *value = now; });
    // DoStart and DoEnd find the tween by this id; without it an old tween would go on writing
    // beside the new one.
    tween->id = objectID;
    tween->finished = then;
}

// ---- VyCameraFade ----

DESCRIBE(VyCameraFade) {}

// The two flags are read only here, so setting them later adds no listener.
void VyCameraFade::created() {
    HOT(created);
    const auto events = Messenger::Instance();
    if (doFade) events->AddEventListener(MessageEventType::STR_SCNENE_FADE, on<&VyCameraFade::DoFade>(this));
    if (doShads) events->AddEventListener(MessageEventType::STR_SCNENE_SHADS, on<&VyCameraFade::DoShads>(this));
}
void VyCameraFade::started() {
    HOT(started);
    m_brightnessSaturationAndContrast = object()->get<BrightnessSaturationAndContrast>();
}
void VyCameraFade::destroyed() {
    HOT(destroyed);
    const auto events = Messenger::Instance();
    // Both are taken off whatever the flags say now, since they may have changed after created().
    events->RemoveEventListener(MessageEventType::STR_SCNENE_FADE, on<&VyCameraFade::DoFade>(this));
    events->RemoveEventListener(MessageEventType::STR_SCNENE_SHADS, on<&VyCameraFade::DoShads>(this));
}
void VyCameraFade::DoFade() {
    HOT(DoFade);
    using Effect = BrightnessSaturationAndContrast;
    // The time covers both halves, down to black and back to 1; then the effect is off again.
    if (const auto picture = m_brightnessSaturationAndContrast.get())
        picture->DoPingPong(Effect::EffectType::Brightness, 1, 0, GameConst::_Instance()->FSceneFadeTime, {});
}
void VyCameraFade::DoShads(bool b) {
    HOT(DoShads, b);
    using Effect = BrightnessSaturationAndContrast;
    const auto picture = m_brightnessSaturationAndContrast.get();
    if (!picture) return;
    // Has to be set by hand: both calls below kill the fade's tween, and a half-dark picture would
    // otherwise stay.
    picture->brightness = 1;  // a map's fade ends here, wherever it was
    // Begins with the present saturation and stays grey at 0 until a call with false sets it to 1
    // and switches the effect off.
    if (b) picture->Do(Effect::EffectType::Saturation, {}, 0, GameConst::_Instance()->FSceneShadsTime, {});
    else picture->Do(Effect::EffectType::Saturation, 1);
}
