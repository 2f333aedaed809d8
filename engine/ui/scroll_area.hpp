// A window onto something larger that players push about.
#pragma once
#include "slider.hpp"

class ScrollArea : public Component, public EventHandler {
    CLASS(ScrollArea, Component);

public:
    FIELD(Ref<RectTransform>, content);   // a child of the viewport
    FIELD(Ref<RectTransform>, viewport);  // none: the area itself
    FIELD(bool, horizontal) = true;
    FIELD(bool, vertical) = true;
    FIELD(bool, elastic) = true;              // it may be pulled beyond its end, and springs back
    FIELD(bool, inertia) = true;              // it glides on
    FIELD(float, decelerationRate) = 0.135f;  // what is left of its speed after a second
    FIELD(float, wheelStep) = 60;
    // Set before it is first active.
    FIELD(Ref<ScrollBar>, horizontalBar);
    FIELD(Ref<ScrollBar>, verticalBar);
    FIELD(Event<Vector2>, valueChanged);  // at every movement of the content, whoever moved it

    /// 0 at the left and lower end, 1 at the others.
    Vector2 normalizedPosition() const;
    void setNormalizedPosition(Vector2 position);
    Vector2 velocity;

    void created() override;
    void disabled() override;
    void lateUpdate() override;
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    Ref<RectTransform> view() const;
    Area contentArea() const;  // in the viewport's coordinates, at least as large as the viewport
    Vector2 beyond(Vector2 moved = {}) const;
    void drag(const PointerEvent& event);
    void glide(float seconds);
    void push(Vector2 by);
    void showBars() const;
    void barMoved(float);

    Ref<PointerEvent> finger_;  // the finger that drags the content: others don't disturb
    Vector2 grabbed_;           // where the finger was then, in the viewport
    Vector2 start_;             // where the content was then
    Vector2 last_;              // where the content was in the last frame
    Area seenContent_{};        // the content and the viewport that listeners were told last
    Area seenView_{};
};
