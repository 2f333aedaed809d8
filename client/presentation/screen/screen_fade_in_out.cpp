/*
 * Covers the screen in two ways. The first changes the alpha of one image by a tween: every kind
 * of fade goes through the same private method, and the end of the tween hides the object if
 * little is left to see, then calls back. The second loads a numbered series of pictures once,
 * keeps them as sprites and replays them whenever it is enabled.
 */
#include "screen_fade_in_out.hpp"
#include <cstdio>
#include <memory>
#include "client/content/paths/packaged_picture.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/ui/image.hpp"

// ---- ScreenFadeInOut ----

DESCRIBE(ScreenFadeInOut) {}

/// Hides the cover at first, unless a fade has just woken it.
void ScreenFadeInOut::started() {
    HOT(started);
    if (isUsed_) return;
    imgFade->color.a = 0.01f;
    IsShow = false;
    object()->setActive(false);
}
void ScreenFadeInOut::SetScene(bool bBlack) {
    HOT(SetScene, bBlack);
    // Sets only the alpha. It neither wakes the object nor stops a running fade, which would write
    // its own alpha over this one.
    imgFade->color.a = bBlack ? 1 : 0;
}
void ScreenFadeInOut::FadeIn(float fDuration, float fDelay, const Callback<void()>& callBack) {
    HOT(FadeIn, fDuration, fDelay, callBack);
    IsShow = true;
    fade(0, 1, fDuration, fDelay, callBack);
}
void ScreenFadeInOut::FadeOut(float fDuration, float fDelay, const Callback<void()>& callBack) {
    HOT(FadeOut, fDuration, fDelay, callBack);
    // IsShow stays as it is while the cover fades, and turns false only when OnFadeOK finds it
    // almost gone.
    fade(1, 0, fDuration, fDelay, callBack);
}
void ScreenFadeInOut::FSMFade(float fDuration, float fDelay, const Callback<void()>& callBack, float alpheFrom,
                              float alpheTo) {
    HOT(FSMFade, fDuration, fDelay, callBack, alpheFrom, alpheTo);
    IsShow = true;
    fade(alpheFrom, alpheTo, fDuration, fDelay, callBack);
}
/// A new fade takes the place of one that is still running.
void ScreenFadeInOut::fade(float from, float to, float duration, float delay, const Callback<void()>& then) {
    isUsed_ = true;
    OnOK = then;
    object()->setActive(true);
    // Tweens are found by their owner, so the old one has to go before the new one starts, or both
    // would be killed.
    theTweens().kill(this);
    const auto tween = theTweens().start(this, from, to, duration, [this](float alpha) { imgFade->color.a = alpha; });
    tween->delay = delay;
    tween->finished = on<&ScreenFadeInOut::OnFadeOK>(this);
}
void ScreenFadeInOut::OnFadeOK() {
    HOT(OnFadeOK);
    // Decided by the alpha that was reached, not by the kind of fade: one that ends at 0.05 hides
    // the object, one that ends at 0.5 leaves it showing.
    if (imgFade->color.a < 0.1f) {
        IsShow = false;
        object()->setActive(false);
    }
    // OnOK is emptied before the call, so the callback may start another fade, whose own callback
    // then isn't lost.
    if (const auto then = std::exchange(OnOK, {})) then();
}

// ---- VyGuoChangDongHuaSpriteCtrl ----

DESCRIBE(VyGuoChangDongHuaSpriteCtrl) { CONSTANTS(sprite_Count); }

void VyGuoChangDongHuaSpriteCtrl::created() {
    HOT(created);
    com = object()->get<UIAnimation>();
    com->Playing = false;
}
void VyGuoChangDongHuaSpriteCtrl::enabled() {
    HOT(enabled);
    // Pictures that are there already are played at once. While they are still loading nothing is
    // started, so they aren't asked for twice.
    if (isInitOK) InitOK();
    else if (!isLoadingState) LoadSprite();
}
/// The pictures arrive in any order; those that are missing are left out.
void VyGuoChangDongHuaSpriteCtrl::LoadSprite() {
    HOT(LoadSprite);
    isLoadingState = true;
    const auto pictures = std::make_shared<std::vector<Ref<Texture>>>(sprite_Count);
    // Shared by all the callbacks. It counts from 18 down to 0, and whichever picture comes last
    // does the rest.
    const auto waiting = std::make_shared<int>(sprite_Count);
    for (int i = 0; i < sprite_Count; ++i) {
        char name[20];
        std::snprintf(name, sizeof name, "seq/%05d.png", i + 1);
        loadPackagedPicture(name, [=, this, self = Ref(this)](const Ref<Texture>& picture) {
            (*pictures)[static_cast<std::size_t>(i)] = picture;
            // Missing pictures count too, or the wait would never end. The sprites are made only
            // now, by index, so they are in order however the pictures arrived.
            if (--*waiting || !self) return;
            for (const Ref<Texture>& one : *pictures)
                if (one) m_SpriteCache.add(Sprite::whole(one));
            InitOK();
        });
    }
}
void VyGuoChangDongHuaSpriteCtrl::InitOK() {
    HOT(InitOK);
    isInitOK = true;
    isLoadingState = false;
    // If it was switched off while loading, the sprites are kept and the next enabled() comes back
    // here to play them.
    if (!isRunning()) return;
    com->SetFrames(m_SpriteCache);
    com->Replay();
}
