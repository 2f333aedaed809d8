// Pictures that change by themselves.
#pragma once
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/schedule.hpp"
#include "engine/ui/image.hpp"

class UGUIAnimation : public Component {
    CLASS(UGUIAnimation, Component);

public:
    // clang-format off
    INNER_ENUM(PlayMode, int,
        NORMAL, REVERSED, LOOP, LOOP_REVERSED, LOOP_PINGPONG, LOOP_RANDOM,
        UNLOCK);  // holds its first picture until UnlockThis()
    // clang-format on
    FIELD(bool, autoRelease) = true;
    FIELD(List<Ref<Sprite>>, keyFrames);
    FIELD(float, frameDuration);
    FIELD(PlayMode, playMode) = PlayMode::NORMAL;
    FIELD(Callback<void()>, OnEnd);

    void ResetAnimation();
    void UpdateSprite();
    int GetKeyFrameIndex(float stateTime);
    bool IsAnimationFinished(float stateTime);
    List<Ref<Sprite>> GetKeyFrames();
    PlayMode GetPlayMode();
    void SetPlayMode(PlayMode mode);
    void SetFrameDuration(float seconds);
    float GetFrameDuration();
    float GetAnimationDuration();
    void UnlockThis();
};

/// The sprites of a template's atlas whose names begin alike.
class ImageAnimation : public Component {
    CLASS(ImageAnimation, Component);

public:
    FIELD(bool, isLoop) = true;
    FIELD(bool, snap) = true;  // each picture in its own size
    FIELD(Callback<void()>, Onfinish);
    void getSpriteList(const std::string& path, const std::string& atlasName, const std::string& namePrefix);
    void addSprite(int index, const std::string& spritename);
    void Play(const Callback<void()>& callback);
    void resetToBeginning();
    void Pause();
    int framesPerSecond();
    void setFramesPerSecond(int frames);

private:
    FIELD(int, m_framesPerSecond) = 30;
};

class UITwinkleImage : public Component {
    CLASS(UITwinkleImage, Component);

public:
    FIELD(Ref<Sprite>, normalSp);
    FIELD(Ref<Sprite>, twinkleSp);
    FIELD(float, duration);
    void TwinkleImage();
};
