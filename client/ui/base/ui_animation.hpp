// Plays sprites one after another, on an image or in the world.
#pragma once
#include "engine/render/sprite_renderer.hpp"
#include "engine/ui/image.hpp"

class UIAnimation : public Component {
    CLASS(UIAnimation, Component);

public:
    FIELD(List<Ref<Sprite>>, lstFrames);
    FIELD(float, Duration) = 0.1f;  // seconds a frame
    FIELD(bool, Loop);
    FIELD(bool, Playing) = true;
    FIELD(bool, AutoHide);     // its object sleeps when it has ended
    FIELD(bool, AutoDestory);  // or is destroyed
    FIELD(int, ReplayTimes);   // after the first time
    FIELD(Callback<void()>, animFinish);

    void SetFrames(const List<Ref<Sprite>>& sprites);
    void SetFrame(int index);
    void Replay();
    void Stop(bool isResetFrame);

    void created() override;
    void started() override;
    void update() override;

private:
    int frameNow() const;
    void endPlay();

    FIELD(Ref<Image>, image);  // or else:
    FIELD(Ref<SpriteRenderer>, spriteRender);
    FIELD(float, stateTime);  // seconds of this play
    FIELD(int, nowFrame);
    FIELD(int, currPlayTimes);
};
