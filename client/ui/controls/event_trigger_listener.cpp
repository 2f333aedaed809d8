/*
 * Connects pointer and selection events to callbacks in two ways: EventExtend adds listeners to an
 * EventTrigger, while the two hubs, VyUGUIEventListener and EventTriggerListener, extend
 * EventTrigger with delegates of their own. In a hub, handles() says which kinds are wanted,
 * judging mainly by the delegates that are set, and handle() calls the matching one with the hub's
 * object instead of the event. Kinds that have no delegate are left to EventTrigger.
 * EventTriggerListener can also send a click on to what lies behind it.
 */
#include "event_trigger_listener.hpp"
#include "client/ui/controls/ugui_image.hpp"

DESCRIBE(EventExtend) {}
DESCRIBE(VyUGUIEventListener) {}
DESCRIBE(EventTriggerListener) {}

// ---- EventExtend ----

void EventExtend::AddListerner(const Ref<Graphic>& graphic, UiEvent eventType,
                               const EventTrigger::Listener& eventCall) {
    HOT_STATIC(AddListerner, graphic, eventType, eventCall);
    graphic->catchesPointer = true;
    // Repeated calls for an object use the same EventTrigger.
    graphic->object()->getOrAdd<EventTrigger>()->add(eventType, eventCall);
}
void EventExtend::AddImageOnClik(const Ref<VyUGUIImage>& image, const Callback<void()>& eventCall) {
    HOT_STATIC(AddImageOnClik, image, eventCall);
    // The event is dropped, as eventCall takes no argument. It is called unchecked, so pass one
    // that is set.
    AddListerner(image->image(), UiEvent::PointerClick, [eventCall](const Ref<PointerEvent>&) { eventCall(); });
}

// ---- What both hubs listen for ----

/// Who wants to hear of a press's end must take the press, too; who wants the frames after a selection, the selection.
template<class Hub> static bool listens(const Hub& hub, UiEvent kind) {
    switch (kind) {
        case UiEvent::PointerEnter: return !!hub.onEnter;
        case UiEvent::PointerExit: return !!hub.onExit;
        case UiEvent::PointerDown: return hub.onDown || hub.onUp;
        case UiEvent::PointerUp: return !!hub.onUp;
        case UiEvent::PointerClick: return !!hub.onClick;
        case UiEvent::Select: return hub.onSelect || hub.onUpdateSelect;
        case UiEvent::UpdateSelected: return !!hub.onUpdateSelect;
        // The class name is needed: a plain handles() would reach the hub's override, which calls
        // listens() again without end.
        default: return hub.EventTrigger::handles(kind);
    }
}

// ---- VyUGUIEventListener ----

Ref<VyUGUIEventListener> VyUGUIEventListener::Get(const Ref<SceneObject>& go) {
    HOT_STATIC(Get, go);
    // A second call for the same object returns the same listener, so its users share one set of
    // delegates.
    return go->getOrAdd<VyUGUIEventListener>();
}
bool VyUGUIEventListener::handles(UiEvent kind) const { return listens(*this, kind); }
// The seven kinds named below go only to this hub's delegates; listeners added to the EventTrigger
// hear of the others.
void VyUGUIEventListener::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    const auto tell = [this](const EventDelegate& listener) {
        if (listener) listener(object());
    };
    switch (kind) {
        case UiEvent::PointerEnter: return tell(onEnter);
        case UiEvent::PointerExit: return tell(onExit);
        case UiEvent::PointerDown: return tell(onDown);
        case UiEvent::PointerUp: return tell(onUp);
        case UiEvent::PointerClick: return tell(onClick);
        case UiEvent::Select: return tell(onSelect);
        case UiEvent::UpdateSelected: return tell(onUpdateSelect);
        default: EventTrigger::handle(kind, event);
    }
}

// ---- EventTriggerListener ----

Ref<EventTriggerListener> EventTriggerListener::Get(const Ref<SceneObject>& go) {
    HOT_STATIC(Get, go);
    return go->getOrAdd<EventTriggerListener>();
}
void EventTriggerListener::PassEvent(const Ref<PointerEvent>& data, UiEvent kind) {
    HOT(PassEvent, data, kind);
    // Looks behind both the object that was hit and this one. So several objects that pass events on never call each
    // other in turn.
    const List<Ref<SceneObject>> hits = EventSystem::hits(data->position);
    // This ends up one past the later of the two. With the hits icon, button and panel, the icon
    // hit and this listener on the button, it becomes 1, then 2, and the panel gets the event. If
    // neither is among the hits, it stays 0 and the first hit is chosen.
    int next = 0;
    for (int i = 0; i < hits.size(); ++i)
        if (hits[i] == data->hit() || hits[i] == object()) next = i + 1;
    // With nothing behind, the event ends here.
    if (next < hits.size()) EventSystem::send(hits[next], kind, data);
}
void EventTriggerListener::tell(const VoidDelegate& listener) const {
    if (listener) listener(object());
}
void EventTriggerListener::OnPointerEnter(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerEnter, eventData);
    tell(onEnter);
}
void EventTriggerListener::OnPointerExit(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerExit, eventData);
    tell(onExit);
}
void EventTriggerListener::OnPointerDown(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerDown, eventData);
    tell(onDown);
}
void EventTriggerListener::OnPointerUp(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerUp, eventData);
    tell(onUp);
}
void EventTriggerListener::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    tell(onClick);
    // onClick may have destroyed this object, in which case the click isn't passed on.
    if (bPassClickEvent && object()) PassEvent(eventData, UiEvent::PointerClick);
}
void EventTriggerListener::OnSelect(const Ref<PointerEvent>& eventData) {
    HOT(OnSelect, eventData);
    tell(onSelect);
}
void EventTriggerListener::OnUpdateSelected(const Ref<PointerEvent>& eventData) {
    HOT(OnUpdateSelected, eventData);
    tell(onUpdateSelect);
}
void EventTriggerListener::OnBeginDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnBeginDrag, eventData);
    // Drags reach the EventTrigger's own listeners first and the delegate afterwards, unlike
    // presses, which go to the delegate alone.
    EventTrigger::handle(UiEvent::BeginDrag, eventData);
    tell(onBeginDrag);
}
void EventTriggerListener::OnDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnDrag, eventData);
    EventTrigger::handle(UiEvent::Drag, eventData);
    tell(onDrag);
}
void EventTriggerListener::OnEndDrag(const Ref<PointerEvent>& eventData) {
    HOT(OnEndDrag, eventData);
    EventTrigger::handle(UiEvent::EndDrag, eventData);
    tell(onEndDrag);
}

bool EventTriggerListener::handles(UiEvent kind) const {
    switch (kind) {
        // Not left to listens(), because an object without onClick must still take the click if it
        // is to pass it on.
        case UiEvent::PointerClick: return onClick || bPassClickEvent;
        case UiEvent::BeginDrag:
        case UiEvent::Drag:
        case UiEvent::EndDrag:  // who wants one of the three must take them all
            return onBeginDrag || onDrag || onEndDrag || EventTrigger::handles(kind);
        default: return listens(*this, kind);
    }
}
// The drag methods call EventTrigger::handle() themselves, so the default is only for kinds not
// named here.
void EventTriggerListener::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    switch (kind) {
        case UiEvent::PointerEnter: return OnPointerEnter(event);
        case UiEvent::PointerExit: return OnPointerExit(event);
        case UiEvent::PointerDown: return OnPointerDown(event);
        case UiEvent::PointerUp: return OnPointerUp(event);
        case UiEvent::PointerClick: return OnPointerClick(event);
        case UiEvent::Select: return OnSelect(event);
        case UiEvent::UpdateSelected: return OnUpdateSelected(event);
        case UiEvent::BeginDrag: return OnBeginDrag(event);
        case UiEvent::Drag: return OnDrag(event);
        case UiEvent::EndDrag: return OnEndDrag(event);
        default: EventTrigger::handle(kind, event);
    }
}
