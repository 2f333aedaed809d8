// A door that opens in front of the game.
#pragma once
#include "client/presentation/sound/sound_clips.hpp"
#include "client/ui/base/ui_animation.hpp"

class WelcomeCtrl : public Component {
    CLASS(WelcomeCtrl, Component);

public:
    static Ref<WelcomeCtrl> Instance();  // none without the overlay
    void created() override;
    /// `done` runs when the door is open, or at once when there is nothing to show.
    void StartPlay(const Callback<void()>& done);
    /// At once, or as a fade. With `executeCallBack` the end of the fade calls OnPlayFinish().
    void SetAlpha(float value, bool bFadeOutOrIn, bool executeCallBack);
    void DoPlay();
    void OnPlayFinish();

    // For scripts.
    void SetBg();  // plays in front of a packaged picture
    void UnLoadRes();

    FIELD(Ref<Image>, m_BgImage);
    FIELD(Ref<UIAnimation>, ui_Animat);  // on an object of its own, which sleeps meanwhile
    FIELD(List<Ref<Texture>>, m_T2dCache);
    FIELD(Ref<VyAudioClip>, clip);  // on its own object
    FIELD(Callback<void()>, callback);

private:
    static inline Weak<WelcomeCtrl> instance_;
};
