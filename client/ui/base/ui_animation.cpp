/*
 * Steps through lstFrames by elapsed time and puts the sprite on the Image, or on the
 * SpriteRenderer if there is no Image. update() adds up the time and frameNow() turns it into an
 * index. Without Loop, reaching the last frame leads to endPlay(), which replays or finishes.
 */
#include "ui_animation.hpp"
#include <cmath>
#include "engine/core/clock.hpp"
#include "engine/core/saturated.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(UIAnimation) {}

void UIAnimation::created() {
    HOT(created);
    image = object()->get<Image>();
    spriteRender = object()->get<SpriteRenderer>();
}
void UIAnimation::started() {
    HOT(started);
    SetFrame(0);
}

void UIAnimation::SetFrames(const List<Ref<Sprite>>& sprites) {
    HOT(SetFrames, sprites);
    // A copy, so later changes to the caller's list don't reach the animation.
    lstFrames = sprites.copy();
    SetFrame(0);
}
void UIAnimation::SetFrame(int index) {
    HOT(SetFrame, index);
    // A bad index is quietly ignored, so SetFrame(0) on an empty list does nothing.
    if (index < 0 || index >= lstFrames.size()) return;
    nowFrame = index;
    if (image) image->sprite = lstFrames[index];
    else if (spriteRender) spriteRender->sprite = lstFrames[index];
}
void UIAnimation::Replay() {
    HOT(Replay);
    const bool wasHidden = !object()->isActive();
    object()->setActive(true);
    if (wasHidden) SetFrame(0);  // this frame is drawn before the next update
    Playing = true;
    stateTime = 0;
}
void UIAnimation::Stop(bool isResetFrame) {
    HOT(Stop, isResetFrame);
    currPlayTimes = 0;
    if (AutoHide) object()->setActive(false);
    Playing = false;
    if (isResetFrame) SetFrame(0);
}

int UIAnimation::frameNow() const {
    if (!(Duration > 0)) return 0;
    // With Duration 0.1 and five frames, 0.72 seconds are seven whole steps, and 7 mod 5 gives
    // frame 2.
    const double played = std::floor(static_cast<double>(stateTime) / static_cast<double>(Duration));
    return saturated<int>(std::fmod(played, lstFrames.size()));
}
void UIAnimation::update() {
    HOT(update);
    if (!Playing || lstFrames.size() == 0) return;
    stateTime += std::min(static_cast<float>(theClock().delta()), 0.033f);  // a stalled frame skips nothing
    const int frame = frameNow();
    if (frame != nowFrame) SetFrame(frame);
    if (!Loop && frame == lstFrames.size() - 1) endPlay();
}
void UIAnimation::endPlay() {
    // ReplayTimes of 2 gives three plays: counts 1 and 2 replay, 3 ends.
    if (++currPlayTimes <= ReplayTimes) return Replay();
    Playing = false;
    currPlayTimes = 0;
    if (animFinish) animFinish();
    const Ref<SceneObject> on = object();
    if (!on) return;  // the callback destroyed it
    on->setActive(!AutoHide);
    if (AutoDestory) on->destroyLater();
}
