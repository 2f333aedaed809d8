/*
 * Lets a stick's object treat a drag over it as a drop, through the triggers registered for Drop.
 */
#include "joy_stick_drag_event.hpp"

DESCRIBE(JoyStickDragEvent) {}

void JoyStickDragEvent::OnDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnDrag, eventData);
    EventTrigger::handle(UiEvent::Drop, eventData);
}
bool JoyStickDragEvent::handles(UiEvent kind) const {
    // Drag is claimed only where a Drop trigger exists, as OnDrag forwards to nothing else.
    return EventTriggerListener::handles(kind) || (kind == UiEvent::Drag && EventTrigger::handles(UiEvent::Drop));
}
