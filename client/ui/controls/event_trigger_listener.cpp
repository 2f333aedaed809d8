#include "event_trigger_listener.hpp"
#include "client/ui/controls/ugui_image.hpp"

DESCRIBE(EventExtend) { METHODS(AddListerner, AddImageOnClik); }
DESCRIBE(VyUGUIEventListener) { METHODS(Get); }
DESCRIBE(EventTriggerListener) { METHODS(Get, PassEvent); }

// ---- EventExtend ----

void EventExtend::AddListerner(const Ref<Graphic>& graphic, UiEvent eventType,
                               const EventTrigger::Listener& eventCall) {
    HOT_STATIC(AddListerner, graphic, eventType, eventCall);
    graphic->catchesPointer = true;
    graphic->object()->getOrAdd<EventTrigger>()->add(eventType, eventCall);
}
void EventExtend::AddImageOnClik(const Ref<VyUGUIImage>& image, const Callback<void()>& eventCall) {
    HOT_STATIC(AddImageOnClik, image, eventCall);
    AddListerner(image->image(), UiEvent::PointerClick, [eventCall](const Ref<PointerEvent>&) { eventCall(); });
}

// ---- VyUGUIEventListener ----

Ref<VyUGUIEventListener> VyUGUIEventListener::Get(const Ref<SceneObject>& go) {
    HOT_STATIC(Get, go);
    return go->getOrAdd<VyUGUIEventListener>();
}

// ---- EventTriggerListener ----

Ref<EventTriggerListener> EventTriggerListener::Get(const Ref<SceneObject>& go) {
    HOT_STATIC(Get, go);
    return go->getOrAdd<EventTriggerListener>();
}
void EventTriggerListener::PassEvent(const Ref<PointerEvent>& data, UiEvent kind) {
    HOT(PassEvent, data, kind);
    logOnce("EventTriggerListener::PassEvent isn't built yet");
}
