// What may cover the whole screen: a colour that comes and goes, and the pictures on the way to another place.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"

class Image;
class Sprite;
class UIAnimation;

class ScreenFadeInOut : public Component {
    CLASS(ScreenFadeInOut, Component);

public:
    void SetScene(bool bBlack);
    void FadeIn(float fDuration, float fDelay, const Callback<void()>& callBack);
    void FadeOut(float fDuration, float fDelay, const Callback<void()>& callBack);
    void FSMFade(float fDuration, float fDelay, const Callback<void()>& callBack, float alpheFrom, float alpheTo);
    void OnFadeOK();
    void started() override;

    FIELD(Link<Image>, imgFade);
    FIELD(Callback<void()>, OnOK);  // once, after the fade
    FIELD(bool, IsShow);            // it is meant to cover the screen

private:
    void fade(float from, float to, float duration, float delay, const Callback<void()>& then);

    bool isUsed_ = false;
};

/// Plays the pictures "seq/00001.png" to "seq/00018.png" that came with the program, each time it is enabled.
class VyGuoChangDongHuaSpriteCtrl : public Component {
    CLASS(VyGuoChangDongHuaSpriteCtrl, Component);

public:
    static constexpr int sprite_Count = 18;
    void LoadSprite();
    void InitOK();
    void created() override;
    void enabled() override;

    FIELD(List<Ref<Sprite>>, m_SpriteCache);
    FIELD(bool, isInitOK);
    FIELD(bool, isLoadingState);
    FIELD(Link<UIAnimation>, com);
};
