/*
 * Moves content behind a viewport by finger, wheel, scroll bars or its own momentum. Each of these
 * ends in push(), which shifts the content's anchored position, and beyond() tells how far a move
 * would uncover the viewport's edge. While a finger holds the content, lateUpdate() measures its
 * speed; without one, glide() carries it on or brings it back. Bars and listeners hear of it at
 * the end of lateUpdate(), once for all the changes of a frame.
 */
#include "scroll_area.hpp"
#include <cmath>
#include "engine/core/clock.hpp"

DESCRIBE(ScrollArea) { PROPERTY(normalizedPosition, normalizedPosition, setNormalizedPosition); }

void ScrollArea::created() {
    // The bars have to be set by now, since they are subscribed to here.
    for (const Ref<ScrollBar>& bar : {horizontalBar, verticalBar})
        if (bar) bar->valueChanged.add(on<&ScrollArea::barMoved>(this));
}
void ScrollArea::disabled() {
    // Without its finger the rest of a drag is ignored, and with no speed nothing glides on later.
    finger_ = nullptr;
    velocity = {};
}

// ---- Where the content is ----

Ref<RectTransform> ScrollArea::view() const { return viewport ? viewport : transform().as<RectTransform>(); }

Area ScrollArea::contentArea() const {
    content->settle();
    const Area own = content->area(), window = view()->area();
    const Vector3 at = content->localPosition, scale = content->localScale;
    Area area{at.x + own.left * scale.x, at.y + own.bottom * scale.y, at.x + own.right * scale.x,
              at.y + own.top * scale.y};
    // Content smaller than the window counts as just as large, so there is nothing to scroll. The
    // pivot says where the extra goes: 200 units in a window of 300 grow by 100 to the right with
    // a pivot of 0, to the left with 1.
    const float x = std::max(0.0f, window.width() - area.width());
    const float y = std::max(0.0f, window.height() - area.height());
    area.left -= x * content->pivot.x;
    area.right += x * (1 - content->pivot.x);
    area.bottom -= y * content->pivot.y;
    area.top += y * (1 - content->pivot.y);
    return area;
}

/// After a move by `moved`: how far the content must go back so that it fills the viewport again.
Vector2 ScrollArea::beyond(Vector2 moved) const {
    const Area all = contentArea(), window = view()->area();
    // Content that begins 20 inside the window gives -20, and one that ends 50 short of its far
    // edge gives 50. The beginning is checked first.
    const auto axis = [](float begin, float end, float from, float to) {
        return begin > from ? from - begin : end < to ? to - end : 0;
    };
    return {horizontal ? axis(all.left + moved.x, all.right + moved.x, window.left, window.right) : 0,
            vertical ? axis(all.bottom + moved.y, all.top + moved.y, window.bottom, window.top) : 0};
}

Vector2 ScrollArea::normalizedPosition() const {
    if (!content) return {};
    const Area all = contentArea(), window = view()->area();
    // `from` is what is hidden before the window, `hidden` all that doesn't fit: 500 units in a
    // window of 200 hide 300, so 150 before it give 0.5. With next to nothing hidden, a division
    // would be meaningless, and the answer is 0 or 1.
    const auto axis = [](float from, float hidden) { return hidden > 0.01f ? from / hidden : from > 0 ? 1 : 0; };
    return {axis(window.left - all.left, all.width() - window.width()),
            axis(window.bottom - all.bottom, all.height() - window.height())};
}
void ScrollArea::setNormalizedPosition(Vector2 position) {
    if (!content) return;
    const Area all = contentArea(), window = view()->area();
    // The reverse of normalizedPosition(): the wanted edge less the present one. Positions outside
    // 0 to 1 aren't clamped here; glide() brings the content back.
    push({window.left - position.x * (all.width() - window.width()) - all.left,
          window.bottom - position.y * (all.height() - window.height()) - all.bottom});
    velocity = {};
}
void ScrollArea::push(Vector2 by) { content->setAnchoredPosition(content->anchoredPosition() + by); }

// ---- Pushing it ----

bool ScrollArea::handles(UiEvent kind) const {
    using enum UiEvent;
    return kind == PressToDrag || kind == BeginDrag || kind == Drag || kind == EndDrag || kind == Scroll;
}

void ScrollArea::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (!content) return;
    if (kind == UiEvent::PressToDrag && !finger_) velocity = {};  // a finger stops it
    // The first finger keeps the content until its drag ends; drags of others are ignored
    // meanwhile.
    if (kind == UiEvent::BeginDrag && !finger_) {
        finger_ = event;
        grabbed_ = event->positionIn(view()->object());
        start_ = content->anchoredPosition();
    }
    if (kind == UiEvent::Drag && event == finger_) drag(*event);
    if (kind == UiEvent::EndDrag && event == finger_) finger_ = nullptr;
    if (kind == UiEvent::Scroll) {
        Vector2 by = event->scroll * -wheelStep;
        // If it doesn't scroll vertically, the wheel's vertical steps move it sideways.
        if (!vertical) by = {-by.y, 0};
        else if (!horizontal) by.x = 0;
        // The wheel stops at the edge, even with elastic content.
        push(by + beyond(by));
    }
}

void ScrollArea::drag(const PointerEvent& event) {
    // Measured from where the drag began, not from the last event, so what the edges hold back
    // doesn't add up and the finger finds the same spot again on its way back.
    Vector2 by = event.positionIn(view()->object()) - grabbed_ + start_ - content->anchoredPosition();
    if (!horizontal) by.x = 0;
    if (!vertical) by.y = 0;
    const Vector2 back = beyond(by), room = view()->size();
    by = by + back;
    if (elastic) {  // the further it is pulled, the harder it gets
        const auto stretched = [](float over, float length) {
            if (length <= 0) return 0.0f;
            // The overshoot nears `length` but doesn't reach it: pulled 100 too far in a room of
            // 300, the content gives way by about 46.
            return (1 - 1 / (std::abs(over) * 0.55f / length + 1)) * length * (over < 0 ? -1.0f : 1.0f);
        };
        by = by - Vector2(stretched(back.x, room.x), stretched(back.y, room.y));
    }
    push(by);
}

/// After the finger let go.
void ScrollArea::glide(float seconds) {
    const Vector2 back = beyond();
    const auto axis = [&](float over, float& speed) {
        if (elastic && over != 0) {
            speed = 0;
            // The exponential makes the way back independent of the frame rate: about 18% of the
            // rest in a sixtieth of a second. The last half unit is done at once, as the curve
            // alone would never arrive.
            return std::abs(over) < 0.5f ? over : over * (1 - std::exp(-12 * seconds));
        }
        // The rate is the part of the speed that is left after one second: 0.25 leaves half of it
        // after half a second.
        speed = inertia ? speed * std::pow(decelerationRate, seconds) : 0;
        if (std::abs(speed) < 1) speed = 0;
        return speed * seconds;
    };
    Vector2 by;
    by.x = axis(back.x, velocity.x);
    by.y = axis(back.y, velocity.y);
    // Stops the glide at the edge, and also pulls the content back if it has shrunk.
    if (!elastic) by = by + beyond(by);
    if (!(by == Vector2())) push(by);
}

void ScrollArea::lateUpdate() {
    if (!content || !view()) return;
    const auto seconds = static_cast<float>(theClock().unscaledDelta());
    if (!finger_) {
        glide(seconds);
    } else if (seconds > 0) {
        // The speed follows the measured one gradually, by a fifth in a frame of 0.02 seconds, so
        // that a single uneven frame doesn't decide how it glides on.
        const Vector2 now = (content->anchoredPosition() - last_) * (1 / seconds);
        velocity = velocity + (now - velocity) * std::min(1.0f, seconds * 10);
    }
    // Noted in frames without a finger too, so that a new drag isn't measured from an old place.
    last_ = content->anchoredPosition();
    const Area all = contentArea(), window = view()->area();
    // Nothing is reported while both areas stay the same. A change of size counts as well as a
    // move.
    if (all == seenContent_ && window == seenView_) return;
    seenContent_ = all;
    seenView_ = window;
    showBars();
    valueChanged(normalizedPosition());
}

void ScrollArea::showBars() const {
    const Vector2 at = normalizedPosition(), window = view()->size();
    const Area all = contentArea();
    if (horizontalBar) horizontalBar->show(at.x, all.width() > 0 ? window.x / all.width() : 1);
    if (verticalBar) verticalBar->show(at.y, all.height() > 0 ? window.y / all.height() : 1);
}
void ScrollArea::barMoved(float) {
    // A direction without a bar keeps its present position.
    const Vector2 at = normalizedPosition();
    setNormalizedPosition({horizontalBar ? horizontalBar->value() : at.x, verticalBar ? verticalBar->value() : at.y});
}
