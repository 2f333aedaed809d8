#include "ui_animation.hpp"

DESCRIBE(UIAnimation) { METHODS(SetFrames, SetFrame, Replay, Stop); }

void UIAnimation::SetFrames(const List<Ref<Sprite>>& sprites) {
    HOT(SetFrames, sprites);
    logOnce("UIAnimation::SetFrames isn't built yet");
}
void UIAnimation::SetFrame(int index) {
    HOT(SetFrame, index);
    logOnce("UIAnimation::SetFrame isn't built yet");
}
void UIAnimation::Replay() {
    HOT(Replay);
    logOnce("UIAnimation::Replay isn't built yet");
}
void UIAnimation::Stop(bool isResetFrame) {
    HOT(Stop, isResetFrame);
    logOnce("UIAnimation::Stop isn't built yet");
}
