// Pictures that change by themselves.
// The game itself doesn't use it: scripts and other content do.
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
    FIELD(Callback<void()>, OnEnd);  // in each frame after a NORMAL one has ended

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

    void created() override;
    void enabled() override;
    void started() override;
    void update() override;

private:
    i64 framesSince(float stateTime) const;
    int frameAt(float stateTime);
    FIELD(Ref<Image>, img);  // both, or one of them
    FIELD(Ref<SpriteRenderer>, spRender);
    FIELD(bool, isUnlock);
    FIELD(float, animTime);
    FIELD(float, lastStateTime);
    FIELD(int, lastFrameNumber);
    FIELD(int, lastKeyFrameIndex) = -1;
};

/// The sprites of a template's atlas whose names begin alike.
class ImageAnimation : public Component {
    CLASS(ImageAnimation, Component);

public:
    FIELD(bool, isLoop) = true;
    FIELD(bool, snap) = true;           // each picture in its own size
    FIELD(Callback<void()>, Onfinish);  // once, with the last picture
    void getSpriteList(const std::string& path, const std::string& atlasName, const std::string& namePrefix);
    void addSprite(int index, const std::string& spritename);
    void Play(const Callback<void()>& callback);
    void resetToBeginning();
    void Pause();
    int framesPerSecond();
    void setFramesPerSecond(int frames);  // until then a picture a frame

    void created() override;
    void update() override;

private:
    void show(int index);
    FIELD(int, m_framesPerSecond) = 30;
    FIELD(float, m_onePictime);
    FIELD(float, m_deltaCount);
    FIELD(bool, m_isActive);
    FIELD(int, m_Index);
    FIELD(std::string, m_namePrefix);
    FIELD(List<Ref<Sprite>>, allSpriteList);
    FIELD(List<Ref<Sprite>>, spriteList);  // what is played
    FIELD(Ref<Image>, m_image);
    int request_ = 0;  // the newest getSpriteList()
};

class UITwinkleImage : public Component {
    CLASS(UITwinkleImage, Component);

public:
    FIELD(Ref<Sprite>, normalSp);
    FIELD(Ref<Sprite>, twinkleSp);
    FIELD(float, duration);
    void TwinkleImage();
    Steps WaitForChangeNormal(float seconds);

    void created() override;
    void disabled() override;

private:
    void show(const Ref<Sprite>& sprite) const;
    FIELD(Ref<Image>, image);
};
