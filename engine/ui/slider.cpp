/*
 * Turns a pointer's position into a value and the value back into anchors. Track::handle() follows
 * one finger and passes its place on the track to follow(), from which Slider and ScrollBar work
 * out their value. Their setValue() stores it, then redraws through showState(), and tells the
 * listeners last.
 */
#include "slider.hpp"
#include <cmath>

DESCRIBE(Track) {}
DESCRIBE(Slider) { PROPERTY(value, value, setValue); }
DESCRIBE(ScrollBar) {
    METHODS(show);
    PROPERTY(value, value, setValue);
}

// ---- The track ----

float Track::along(const RectTransform& track, const PointerEvent& event) const {
    const Vector2 at = event.positionIn(track.object());
    const Area area = track.area();
    const float length = isVertical() ? area.height() : area.width();
    const float from = isVertical() ? at.y - area.bottom : at.x - area.left;
    const float part = length > 0 ? from / length : 0;
    // Measured from the left or bottom, so backward directions mirror it: 0.2 from the left is 0.8
    // for RightToLeft. A pointer beyond the track gives less than 0 or more than 1; setValue()
    // clamps that.
    return direction == TrackDirection::RightToLeft || direction == TrackDirection::TopToBottom ? 1 - part : part;
}

void Track::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    if (kind == UiEvent::PointerDown && !finger_) finger_ = event;
    if (event != finger_) return;
    // Comes before the check for isUsable(), so that a control switched off during a drag still
    // lets go of its finger.
    if (kind == UiEvent::PointerUp) finger_ = nullptr;
    const Ref<RectTransform> track = knob ? knob->parent().as<RectTransform>() : transform().as<RectTransform>();
    if (!isUsable() || !track || (kind != UiEvent::PointerDown && kind != UiEvent::Drag)) return;
    if (kind == UiEvent::PointerDown) {
        grip_ = 0;
        if (knob && knob->area().has(event->positionIn(knob->object()))) {
            const Area a = knob->area();
            const Vector2 middle = track->toLocal(knob->toWorld({(a.left + a.right) / 2, (a.bottom + a.top) / 2})).xy();
            const Vector2 off = event->positionIn(track->object()) - middle;
            const Vector2 room = track->size();
            grip_ = isVertical() ? off.y / room.y : off.x / room.x;
            // The grip must count the same way as along(), which runs backwards here.
            if (direction == TrackDirection::RightToLeft || direction == TrackDirection::TopToBottom) grip_ = -grip_;
            return;  // a press on the knob doesn't move it yet
        }
    }
    follow(along(*track, *event), grip_);
}

void Track::disabled() {
    Control::disabled();
    finger_ = nullptr;
}

void Track::span(const Ref<RectTransform>& part, float from, float to) const {
    if (!part) return;
    const bool backwards = direction == TrackDirection::RightToLeft || direction == TrackDirection::TopToBottom;
    // Mirroring also swaps the ends, which keeps begin below end: 0 to 0.3 becomes 0.7 to 1.
    const float begin = backwards ? 1 - to : from, end = backwards ? 1 - from : to;
    const auto place = isVertical() ? &Vector2::y : &Vector2::x;
    part->anchorMin.*place = begin;
    part->anchorMax.*place = end;
}

// ---- Sliders ----

void Slider::setValue(float value) {
    if (wholeNumbers) value = std::round(value);
    // std::clamp needs ordered limits; with a maximum below the minimum the value becomes the
    // minimum.
    value = std::clamp(value, minimum, std::max(minimum, maximum));
    if (value == value_) return;
    value_ = value;
    showState();
    valueChanged(value);
}
void Slider::follow(float along, float grip) { setValue(minimum + (along - grip) * (maximum - minimum)); }
void Slider::showState() {
    Control::showState();
    const float part = maximum > minimum ? std::clamp((value_ - minimum) / (maximum - minimum), 0.0f, 1.0f) : 0;
    span(fill, 0, part);
    span(knob, part, part);
}

// ---- Scroll bars ----

void ScrollBar::setValue(float value) {
    value = std::clamp(value, 0.0f, 1.0f);
    if (value == value_) return;
    value_ = value;
    showState();
    valueChanged(value);
}
void ScrollBar::show(float value, float visible) {
    value_ = std::clamp(value, 0.0f, 1.0f);
    size = std::clamp(visible, 0.0f, 1.0f);
    showState();
}
void ScrollBar::follow(float along, float grip) {
    // The reverse of showState(): with size 0.2 and no grip, 0.5 along the track gives (0.5 - 0.1)
    // / 0.8 = 0.5. A knob of size 1 has no room to move, and the division would be by zero.
    if (size < 1) setValue((along - grip - size / 2) / (1 - size));
}
void ScrollBar::showState() {
    Control::showState();
    const float from = value_ * (1 - size);
    span(knob, from, from + size);
}
