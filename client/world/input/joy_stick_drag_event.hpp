// On a stick's object: a drag over it counts as a drop.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/ui/controls/event_trigger_listener.hpp"
#include "engine/ui/rect_transform.hpp"

class JoyStickDragEvent : public EventTriggerListener {
    CLASS(JoyStickDragEvent, EventTriggerListener);

public:
    FIELD(Ref<RectTransform>, joystickRectTransform);
    FIELD(Vector2, anchoredPosition);

    void OnDrag(const Ref<PointerEvent>& eventData) override;
    bool handles(UiEvent kind) const override;
};
