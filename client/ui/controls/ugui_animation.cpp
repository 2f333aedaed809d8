/*
 * Three components that change the sprite of a graphic over time. UGUIAnimation adds up the time
 * and works out the frame for its play mode from the total, so it can land on any frame directly.
 * ImageAnimation steps through sprites picked from a loaded atlas by the start of their names, one
 * at most per update. UITwinkleImage shows another sprite for a while and then puts the normal one
 * back.
 */
#include "ugui_animation.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/ui/controls/atlas.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/random.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(UGUIAnimation) { ENUMS(PlayMode); }
DESCRIBE(ImageAnimation) { PROPERTY(framesPerSecond, framesPerSecond, setFramesPerSecond); }
DESCRIBE(UITwinkleImage) {}

// ---- UGUIAnimation ----

void UGUIAnimation::created() {
    HOT(created);
    img = object()->get<Image>();
    spRender = object()->get<SpriteRenderer>();
}
void UGUIAnimation::enabled() {
    HOT(enabled);
    animTime = 0;
    isUnlock = false;
}
void UGUIAnimation::started() {
    HOT(started);
    ResetAnimation();
}
void UGUIAnimation::update() {
    HOT(update);
    if (keyFrames.empty()) return;
    animTime += static_cast<float>(theClock().delta());
    UpdateSprite();
}
void UGUIAnimation::ResetAnimation() {
    HOT(ResetAnimation);
    animTime = 0;
    isUnlock = false;
    if (!keyFrames.empty()) UpdateSprite();
}
void UGUIAnimation::UpdateSprite() {
    HOT(UpdateSprite);
    const int frame = GetKeyFrameIndex(animTime);
    if (frame == lastKeyFrameIndex) return;
    lastKeyFrameIndex = frame;
    // Checked only now, as GetKeyFrameIndex may have run OnEnd, and that can change keyFrames.
    if (frame >= keyFrames.size()) return;
    if (img) img->sprite = keyFrames[frame];
    if (spRender) spRender->sprite = keyFrames[frame];
}

// Whole frames that have passed: 0.35 seconds at 0.1 each give 3. Without a positive duration time
// stands still at 0.
i64 UGUIAnimation::framesSince(float stateTime) const {
    return frameDuration > 0 ? saturated<i64>(stateTime / frameDuration) : 0;
}
int UGUIAnimation::GetKeyFrameIndex(float stateTime) {
    HOT(GetKeyFrameIndex, stateTime);
    // Also protects frameAt, which divides by the number of frames and by twice the last index.
    if (keyFrames.size() < 2 || !(frameDuration > 0)) return 0;
    lastFrameNumber = frameAt(stateTime);
    // Stored after frameAt, which compares the new time with the previous one for LOOP_RANDOM.
    lastStateTime = stateTime;
    return lastFrameNumber;
}
int UGUIAnimation::frameAt(float stateTime) {
    const i64 since = framesSince(stateTime), count = keyFrames.size();
    // `once` stops at the last frame, `around` starts over: with 4 frames and 5 passed, they are 3
    // and 1.
    const auto once = static_cast<int>(std::min(since, count - 1));
    const auto around = static_cast<int>(since % count);
    const int last = keyFrames.size() - 1;
    switch (playMode) {
        case PlayMode::NORMAL:
            // OnEnd runs at each call past the end, not just at the first.
            if (IsAnimationFinished(stateTime) && OnEnd) OnEnd();
            return once;
        case PlayMode::REVERSED: return last - once;
        case PlayMode::LOOP: return around;
        case PlayMode::LOOP_REVERSED: return last - around;
        // With 4 frames this runs 0, 1, 2, 3, 2, 1 and then starts over, so neither end is shown
        // twice in a row.
        case PlayMode::LOOP_PINGPONG: return last - std::abs(last - static_cast<int>(since % (2 * last)));
        case PlayMode::LOOP_RANDOM:  // the last picture is never drawn
            // Draws a new number only when a frame boundary was crossed since the last call;
            // otherwise the picture would change at every update.
            return since == framesSince(lastStateTime) ? lastFrameNumber : theRandom().below(0, last);
        // Holds the first frame until UnlockThis, then plays through once.
        case PlayMode::UNLOCK: return isUnlock ? once : 0;
    }
    return once;
}
bool UGUIAnimation::IsAnimationFinished(float stateTime) {
    HOT(IsAnimationFinished, stateTime);
    // The last frame gets its full time: 4 frames of 0.1 seconds finish at 0.4, not at 0.3.
    return framesSince(stateTime) > keyFrames.size() - 1;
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
// The time so far is kept and divided anew: 1 second in, going from 0.25 to 0.5 moves the count
// from 4 back to 2.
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
    // Lasts until enabled or ResetAnimation locks it again.
    isUnlock = true;
    animTime = 0;
}

// ---- ImageAnimation ----

void ImageAnimation::created() {
    HOT(created);
    m_image = object()->get<Image>();
}
void ImageAnimation::getSpriteList(const std::string& path, const std::string& atlasName,
                                   const std::string& namePrefix) {
    HOT(getSpriteList, path, atlasName, namePrefix);
    // A list already filled for this prefix is kept; path and atlas name aren't compared.
    if (!spriteList.empty() && !namePrefix.empty() && m_namePrefix == namePrefix) return;
    spriteList.clear();
    m_namePrefix = namePrefix;
    // The request number lets a late answer be dropped when a newer call has been made meanwhile.
    // Until an answer comes, spriteList is empty and update does nothing.
    const auto use = [=, this, self = Ref(this), request = ++request_](const Ref<LoadedRes>& res, const Value&) {
        const Ref<SceneObject> tree = res ? res->obj.as<SceneObject>() : nullptr;
        const Ref<Atlas> atlas = tree ? tree->get<Atlas>() : nullptr;
        if (!atlas || !self || request != request_) return;
        allSpriteList = atlas->listSprite;
        for (const Ref<Sprite>& sprite : allSpriteList)
            if (sprite && sprite->name.starts_with(namePrefix)) spriteList.add(sprite);
    };
    ResourceLoader::Get()->LoadResource(lowerCase(path + atlasName + ".template"), atlasName, use);
}
void ImageAnimation::addSprite(int index, const std::string& spritename) {
    HOT(addSprite, index, spritename);
    // Searches the whole atlas, so it also finds sprites that the prefix left out.
    for (const Ref<Sprite>& sprite : allSpriteList)
        if (sprite && sprite->name == spritename) spriteList.insert(index, sprite);
}
void ImageAnimation::Play(const Callback<void()>& callback) {
    HOT(Play, callback);
    resetToBeginning();
    // Without a callback, one that is still waiting from an earlier call stays.
    if (callback) Onfinish = callback;
}
void ImageAnimation::resetToBeginning() {
    HOT(resetToBeginning);
    m_Index = 0;
    m_isActive = true;
    if (!spriteList.empty()) show(0);
}
void ImageAnimation::Pause() {
    HOT(Pause);
    m_isActive = false;
}
int ImageAnimation::framesPerSecond() {
    HOT(framesPerSecond);
    return m_framesPerSecond;
}
void ImageAnimation::setFramesPerSecond(int frames) {
    HOT(setFramesPerSecond, frames);
    m_framesPerSecond = frames;
    m_onePictime = frames > 0 ? 1 / static_cast<float>(frames) : 0;
}
// The index must be within spriteList; both callers check its size first.
void ImageAnimation::show(int index) {
    if (!m_image) return;
    m_image->sprite = spriteList[index];
    if (snap) m_image->setNativeSize();
}
void ImageAnimation::update() {
    HOT(update);
    if (!m_isActive || spriteList.size() < 2 || m_framesPerSecond <= 0) return;
    m_deltaCount += static_cast<float>(theClock().delta());
    if (m_deltaCount < m_onePictime) return;
    // The remainder carries over so that the pace holds: with 0.04 per picture, a count of 0.05
    // leaves 0.01.
    m_deltaCount = m_onePictime > 0 ? m_deltaCount - m_onePictime : 0;
    if (++m_Index >= spriteList.size()) {
        m_Index = 0;
        // When it doesn't loop, it stops here and the last picture stays, as show is skipped.
        m_isActive = isLoop;
    }
    if (m_isActive) show(m_Index);
    // Called as the last picture appears, not when its time is up. It is emptied before the call,
    // so a callback that calls Play can set a new one.
    if (m_Index == spriteList.size() - 1 && Onfinish) std::exchange(Onfinish, nullptr)();
}

// ---- UITwinkleImage ----

void UITwinkleImage::created() {
    HOT(created);
    image = object()->get<Image>();
}
void UITwinkleImage::show(const Ref<Sprite>& sprite) const {
    if (image) image->sprite = sprite;
}
void UITwinkleImage::TwinkleImage() {
    HOT(TwinkleImage);
    show(twinkleSp);
    // Each call starts its own wait, and the first to end brings normalSp back.
    object()->startRoutine(WaitForChangeNormal(duration));
}
Steps UITwinkleImage::WaitForChangeNormal(float seconds) {
    HOT(WaitForChangeNormal, seconds);
    // `self` holds a reference to the component for as long as the wait may need it.
    return FrameEvent::Instance()->WaitForSecondsCallBack(seconds, [this, self = Ref(this)] { show(normalSp); });
}
void UITwinkleImage::disabled() {
    HOT(disabled);
    // Restores the picture at once, so it doesn't depend on the wait reaching its end.
    show(normalSp);
}
