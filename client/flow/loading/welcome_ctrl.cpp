/*
 * Plays an opening animation with its sound and then runs a callback once. StartPlay() stores the
 * callback, shows the overlay and starts DoPlay(); the animation's end hides the overlay and leads
 * to OnPlayFinish(). SetBg() enters the same path once a packaged picture is loaded.
 */
#include "welcome_ctrl.hpp"
#include "client/content/paths/packaged_picture.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/ui/canvas_group.hpp"

DESCRIBE(WelcomeCtrl) { READONLY(Instance, Instance); }

Ref<WelcomeCtrl> WelcomeCtrl::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void WelcomeCtrl::created() {
    HOT(created);
    instance_ = this;
    clip = object()->get<VyAudioClip>();
}

void WelcomeCtrl::StartPlay(const Callback<void()>& done) {
    HOT(StartPlay, done);
    // Stored before the check below, since OnPlayFinish() runs it at once when there are no
    // frames.
    callback = done;
    if (!ui_Animat || ui_Animat->lstFrames.empty()) return OnPlayFinish();  // an empty animation never ends
    SetAlpha(1, false, false);
    DoPlay();
}
void WelcomeCtrl::SetAlpha(float value, bool bFadeOutOrIn, bool executeCallBack) {
    HOT(SetAlpha, value, bFadeOutOrIn, executeCallBack);
    const auto group = object()->get<CanvasGroup>();
    if (!group) return;
    if (!bFadeOutOrIn) {
        group->alpha = value;
        return;
    }
    // Fades from the present alpha over 0.3; the tween holds the group itself, not this component.
    const auto fade =
        theTweens().start(group, group->alpha, value, 0.3, [group](float alpha) { group->alpha = alpha; });
    if (executeCallBack) fade->finished = on<&WelcomeCtrl::OnPlayFinish>(this);
}
void WelcomeCtrl::DoPlay() {
    HOT(DoPlay);
    if (clip) clip->PlayAudio();
    if (!ui_Animat) return;
    // Set before Replay(), so that the end can't be missed.
    ui_Animat->animFinish = [self = Weak(this)] {
        const auto me = self.get();
        if (!me) return;
        me->SetAlpha(0, false, false);
        me->OnPlayFinish();
    };
    ui_Animat->Replay();
}
void WelcomeCtrl::OnPlayFinish() {
    HOT(OnPlayFinish);
    // Emptied before the call: a second finish does nothing, and the callback may start another
    // play without losing its new one.
    if (const auto done = std::exchange(callback, nullptr)) done();
}

void WelcomeCtrl::SetBg() {
    HOT(SetBg);
    const auto show = [self = Weak(this)](const Ref<Texture>& picture) {
        const auto me = self.get();
        if (!me) return;
        if (!picture) return me->OnPlayFinish();
        if (!me->m_BgImage) return;
        me->m_BgImage->sprite = Sprite::whole(picture);
        me->SetAlpha(1, false, false);
        me->DoPlay();
    };
    loadPackagedPicture("ui_doorBG.png", show, [] {});
}
void WelcomeCtrl::UnLoadRes() {
    HOT(UnLoadRes);
    m_T2dCache.clear();
    if (m_BgImage) m_BgImage->sprite = nullptr;
}
