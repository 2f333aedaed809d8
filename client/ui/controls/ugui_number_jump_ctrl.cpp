#include "ugui_number_jump_ctrl.hpp"

DESCRIBE(VyUGUINumberJumpItem) { METHODS(SetValue, JumpToValue); }
DESCRIBE(VyUGUINumberJumpCtrl) { METHODS(Reset, ToJump, OnShow); }
DESCRIBE(UGUIStarsManager) {
    METHODS(ShowStar, ShowAnStar);
    OVERLOAD(construct);
    OVERLOAD(construct, const Ref<RectTransform>&, const Ref<RectTransform>&, Vector2, int);
    OVERLOAD(Init, const Ref<RectTransform>&, const Ref<RectTransform>&, Vector2, int);
    OVERLOAD(Init, const Ref<RectTransform>&, Vector2, int);
}

// ---- VyUGUINumberJumpItem ----

void VyUGUINumberJumpItem::SetValue(int digit) {
    HOT(SetValue, digit);
    logOnce("VyUGUINumberJumpItem::SetValue isn't built yet");
}
void VyUGUINumberJumpItem::JumpToValue(int digit, float seconds) {
    HOT(JumpToValue, digit, seconds);
    logOnce("VyUGUINumberJumpItem::JumpToValue isn't built yet");
}

// ---- VyUGUINumberJumpCtrl ----

void VyUGUINumberJumpCtrl::Reset(const std::string& number) {
    HOT(Reset, number);
    logOnce("VyUGUINumberJumpCtrl::Reset isn't built yet");
}
void VyUGUINumberJumpCtrl::ToJump(const std::string& number) {
    HOT(ToJump, number);
    logOnce("VyUGUINumberJumpCtrl::ToJump isn't built yet");
}
void VyUGUINumberJumpCtrl::OnShow(bool show) {
    HOT(OnShow, show);
    logOnce("VyUGUINumberJumpCtrl::OnShow isn't built yet");
}

// ---- UGUIStarsManager ----

void UGUIStarsManager::construct() { HOT_OVERLOAD(construct); }
void UGUIStarsManager::construct(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta,
                                 int starNum) {
    HOT_OVERLOAD(construct, darkStar, lightStar, delta, starNum);
    Init(darkStar, lightStar, delta, starNum);
}
void UGUIStarsManager::Init(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta,
                            int starNum) {
    HOT_OVERLOAD(Init, darkStar, lightStar, delta, starNum);
    logOnce("UGUIStarsManager::Init isn't built yet");
}
void UGUIStarsManager::Init(const Ref<RectTransform>& lightStar, Vector2 delta, int starNum) {
    HOT_OVERLOAD(Init, lightStar, delta, starNum);
    logOnce("UGUIStarsManager::Init isn't built yet");
}
void UGUIStarsManager::ShowStar(int num) {
    HOT(ShowStar, num);
    logOnce("UGUIStarsManager::ShowStar isn't built yet");
}
void UGUIStarsManager::ShowAnStar(int num) {
    HOT(ShowAnStar, num);
    logOnce("UGUIStarsManager::ShowAnStar isn't built yet");
}
