#include "ugui_animation.hpp"

DESCRIBE(UGUIAnimation) {
    METHODS(ResetAnimation, UpdateSprite, GetKeyFrameIndex, IsAnimationFinished, GetKeyFrames, GetPlayMode, SetPlayMode,
            SetFrameDuration, GetFrameDuration, GetAnimationDuration, UnlockThis);
    ENUMS(PlayMode);
}
DESCRIBE(ImageAnimation) {
    METHODS(getSpriteList, addSprite, Play, resetToBeginning, Pause);
    PROPERTY(framesPerSecond, framesPerSecond, setFramesPerSecond);
}
DESCRIBE(UITwinkleImage) { METHODS(TwinkleImage); }

// ---- UGUIAnimation ----

void UGUIAnimation::ResetAnimation() {
    HOT(ResetAnimation);
    logOnce("UGUIAnimation::ResetAnimation isn't built yet");
}
void UGUIAnimation::UpdateSprite() {
    HOT(UpdateSprite);
    logOnce("UGUIAnimation::UpdateSprite isn't built yet");
}
int UGUIAnimation::GetKeyFrameIndex(float stateTime) {
    HOT(GetKeyFrameIndex, stateTime);
    logOnce("UGUIAnimation::GetKeyFrameIndex isn't built yet");
    return 0;
}
bool UGUIAnimation::IsAnimationFinished(float stateTime) {
    HOT(IsAnimationFinished, stateTime);
    logOnce("UGUIAnimation::IsAnimationFinished isn't built yet");
    return false;
}
List<Ref<Sprite>> UGUIAnimation::GetKeyFrames() {
    HOT(GetKeyFrames);
    return keyFrames;
}
UGUIAnimation::PlayMode UGUIAnimation::GetPlayMode() {
    HOT(GetPlayMode);
    return playMode;
}
void UGUIAnimation::SetPlayMode(PlayMode mode) {
    HOT(SetPlayMode, mode);
    playMode = mode;
}
void UGUIAnimation::SetFrameDuration(float seconds) {
    HOT(SetFrameDuration, seconds);
    frameDuration = seconds;
}
float UGUIAnimation::GetFrameDuration() {
    HOT(GetFrameDuration);
    return frameDuration;
}
float UGUIAnimation::GetAnimationDuration() {
    HOT(GetAnimationDuration);
    return frameDuration * static_cast<float>(keyFrames.size());
}
void UGUIAnimation::UnlockThis() {
    HOT(UnlockThis);
    logOnce("UGUIAnimation::UnlockThis isn't built yet");
}

// ---- ImageAnimation ----

void ImageAnimation::getSpriteList(const std::string& path, const std::string& atlasName,
                                   const std::string& namePrefix) {
    HOT(getSpriteList, path, atlasName, namePrefix);
    logOnce("ImageAnimation::getSpriteList isn't built yet");
}
void ImageAnimation::addSprite(int index, const std::string& spritename) {
    HOT(addSprite, index, spritename);
    logOnce("ImageAnimation::addSprite isn't built yet");
}
void ImageAnimation::Play(const Callback<void()>& callback) {
    HOT(Play, callback);
    logOnce("ImageAnimation::Play isn't built yet");
}
void ImageAnimation::resetToBeginning() {
    HOT(resetToBeginning);
    logOnce("ImageAnimation::resetToBeginning isn't built yet");
}
void ImageAnimation::Pause() {
    HOT(Pause);
    logOnce("ImageAnimation::Pause isn't built yet");
}
int ImageAnimation::framesPerSecond() {
    HOT(framesPerSecond);
    return m_framesPerSecond;
}
void ImageAnimation::setFramesPerSecond(int frames) {
    HOT(setFramesPerSecond, frames);
    m_framesPerSecond = frames;
}

// ---- UITwinkleImage ----

void UITwinkleImage::TwinkleImage() {
    HOT(TwinkleImage);
    logOnce("UITwinkleImage::TwinkleImage isn't built yet");
}
