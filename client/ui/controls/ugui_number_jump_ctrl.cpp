/*
 * Shows a number by sliding a strip of digits at each place, and shows a score as a row of stars.
 * Reset() puts the strips in place at once; ToJump() sets timers that roll them one after another
 * and finally fade the group out. Timers run as routines of the object and can be stopped
 * together, while movements belong to the single digit and the fade to the control, so stopping
 * one kind leaves the others alone. The stars are copied from one template pair and then switched
 * on by count.
 */
#include "ugui_number_jump_ctrl.hpp"
#include "client/foundation/frame_event.hpp"
#include "engine/animation/tweens.hpp"

DESCRIBE(VyUGUINumberJumpItem) {}
DESCRIBE(VyUGUINumberJumpCtrl) {}
DESCRIBE(UGUIStarsManager::Star) {}
DESCRIBE(UGUIStarsManager) {
    OVERLOAD(construct);
    OVERLOAD(construct, const Ref<RectTransform>&, const Ref<RectTransform>&, Vector2, int);
    OVERLOAD(Init, const Ref<RectTransform>&, const Ref<RectTransform>&, Vector2, int);
    OVERLOAD(Init, const Ref<RectTransform>&, Vector2, int);
}

// ---- VyUGUINumberJumpItem ----

float VyUGUINumberJumpItem::placeOf(int digit) const {
    // The strip holds ten digits of equal height, so a strip 1000 high stands at 700 for a 7.
    // Digits are expected to be from 0 to 9.
    return target->rect()->size().y * static_cast<float>(digit) / 10;
}
void VyUGUINumberJumpItem::move(float y) const {
    target->rect()->setAnchoredPosition({target->rect()->anchoredPosition().x, y});
}
void VyUGUINumberJumpItem::SetValue(int digit) {
    HOT(SetValue, digit);
    move(placeOf(digit));
}
void VyUGUINumberJumpItem::JumpToValue(int digit, float seconds) {
    HOT(JumpToValue, digit, seconds);
    // Only this digit's movement is ended. The new one starts from where the strip stands, so a
    // roll that is interrupted goes on without a jump.
    theTweens().kill(this);
    theTweens().start(this, target->rect()->anchoredPosition().y, placeOf(digit), static_cast<double>(seconds),
                      [this](float y) { move(y); });
}

// ---- VyUGUINumberJumpCtrl ----

/// Hides the places without a digit; gives how many have one.
int VyUGUINumberJumpCtrl::showPlaces(const std::string& number) const {
    const int count = m_NumberJumpItemPool.size(), length = static_cast<int>(number.size());
    for (int i = 0; i < count; ++i) {
        // Unused places are scaled to nothing and stay active. With five places, "123" shows the
        // first three; "1234567" shows its first five digits and the rest is dropped.
        const float scale = i < length ? 1 : 0;
        m_NumberJumpItemPool[i]->transform()->localScale = {scale, scale, scale};
    }
    // The smaller count lets callers index both the places and the text without running past
    // either.
    return std::min(count, length);
}
/// One digit of the number's text; a character that is no digit counts as 0.
static int digitAt(const std::string& number, int i) {
    const char c = number[static_cast<std::size_t>(i)];
    return c >= '0' && c <= '9' ? c - '0' : 0;
}

void VyUGUINumberJumpCtrl::Reset(const std::string& number) {
    HOT(Reset, number);
    OnShow(true);
    const int count = showPlaces(number);
    for (int i = 0; i < count; ++i) m_NumberJumpItemPool[i]->SetValue(digitAt(number, i));
}
void VyUGUINumberJumpCtrl::ToJump(const std::string& number) {
    HOT(ToJump, number);
    // Drops the timers of an earlier jump, including its fade-out, which would otherwise hide the
    // group in the middle of this one.
    object()->stopRoutines();
    const int count = showPlaces(number);
    for (int i = 0; i < count; ++i) {
        // Digit and item are captured by value, because the roll starts after this loop has ended.
        const auto roll = [this, item = m_NumberJumpItemPool[i], digit = digitAt(number, i)] {
            item->JumpToValue(digit, f_RollSpeed);
        };
        // The last place starts first. With a duration of 0.5 and three digits, the delays are 1,
        // 0.5 and 0 seconds from left to right, and the fade-out follows at 2.5.
        EngineTimer(duration * static_cast<float>(count - 1 - i), roll);
    }
    EngineTimer(duration * static_cast<float>(count) + 1, [this] { OnShow(false); });
}
void VyUGUINumberJumpCtrl::OnShow(bool show) {
    HOT(OnShow, show);
    if (!group) return;
    // A fade still running would fight the new one over the alpha. The new fade starts at fully
    // hidden or fully shown, whatever the alpha is now.
    theTweens().kill(this);
    theTweens().start(this, show ? 0 : 1, show ? 1 : 0, 0.2, [this](float alpha) { group->alpha = alpha; });
}
void VyUGUINumberJumpCtrl::EngineTimer(float seconds, const Callback<void()>& callback) {
    HOT(EngineTimer, seconds, callback);
    // Started on the object, which is what lets ToJump() cancel it with stopRoutines().
    object()->startRoutine(FrameEvent::Instance()->WaitForSecondsCallBack(seconds, callback));
}

// ---- UGUIStarsManager ----

void UGUIStarsManager::Star::construct(const Ref<RectTransform>& dark, const Ref<RectTransform>& light) {
    HOT(construct, dark, light);
    darkStar = dark;
    lightStar = light;
}
void UGUIStarsManager::Star::SetLight(bool shown) {
    HOT(SetLight, shown);
    if (lightStar) lightStar->object()->setActive(shown);
}
void UGUIStarsManager::Star::SetAnLight(bool shown) {
    HOT(SetAnLight, shown);
    // Either half of a star may be missing; the Init() without a dark star depends on this.
    if (darkStar) darkStar->object()->setActive(shown);
}

void UGUIStarsManager::construct() { HOT_OVERLOAD(construct); }
void UGUIStarsManager::construct(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta,
                                 int starNum) {
    HOT_OVERLOAD(construct, darkStar, lightStar, delta, starNum);
    Init(darkStar, lightStar, delta, starNum);
}

/// Copies a star, into the same parent.
static Ref<RectTransform> copyOf(const Ref<RectTransform>& star, Vector2 by) {
    if (!star) return nullptr;
    const auto copy = star->object()->clone(star->object()->parent())->transform().as<RectTransform>();
    // Measured from the template and not from the last copy, so the caller passes the whole
    // distance.
    copy->setAnchoredPosition(star->anchoredPosition() + by);
    return copy;
}
void UGUIStarsManager::Init(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta,
                            int starNum) {
    HOT_OVERLOAD(Init, darkStar, lightStar, delta, starNum);
    // A count of zero or less leaves the present stars as they are.
    if (starNum <= 0) return;
    // The templates themselves are the first star, so four stars need three copies; with a delta
    // of (30, 0) those stand 30, 60 and 90 to the right.
    stars = {make<Star>(darkStar, lightStar)};
    for (int i = 1; i < starNum; ++i) {
        const Vector2 by = delta * static_cast<float>(i);
        const Ref<RectTransform> dark = copyOf(darkStar, by), light = copyOf(lightStar, by);
        // Puts the light star right after its dark one among the siblings. A dark template
        // therefore needs a light one with it.
        if (dark) light->setSiblingIndex(dark->siblingIndex() + 1);
        stars.add(make<Star>(dark, light));
    }
}
void UGUIStarsManager::Init(const Ref<RectTransform>& lightStar, Vector2 delta, int starNum) {
    HOT_OVERLOAD(Init, lightStar, delta, starNum);
    Init(nullptr, lightStar, delta, starNum);
}
void UGUIStarsManager::ShowStar(int num) {
    HOT(ShowStar, num);
    // With five stars, 3 lights the first three and turns the others off. Zero or less turns all
    // off, and more than five lights all.
    for (int i = 0; i < stars.size(); ++i) stars[i]->SetLight(i < num);
}
void UGUIStarsManager::ShowAnStar(int num) {
    HOT(ShowAnStar, num);
    // Counts like ShowStar() but switches the dark halves, independently of the light ones.
    for (int i = 0; i < stars.size(); ++i) stars[i]->SetAnLight(i < num);
}
