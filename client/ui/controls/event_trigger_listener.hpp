// Callbacks for pointers on objects that are no controls. The callbacks get the object.
#pragma once
#include "engine/ui/event_trigger.hpp"
#include "engine/ui/graphic.hpp"

// A forward declaration is enough here, since the header only names the type inside a Ref
// parameter.
class VyUGUIImage;

class EventExtend : public Object {
    CLASS(EventExtend, Object);

public:
    /// Adds one more listener; listeners end with the object.
    static void AddListerner(const Ref<Graphic>& graphic, UiEvent eventType, const EventTrigger::Listener& eventCall);
    static void AddImageOnClik(const Ref<VyUGUIImage>& image, const Callback<void()>& eventCall);
};

// Has slots for click, press, release, enter, exit and selection, but none for dragging;
// EventTriggerListener below has those. A callback's only argument is the object, so it can't read
// the pointer's position from what it is given.
class VyUGUIEventListener : public EventTrigger {
    CLASS(VyUGUIEventListener, EventTrigger);

public:
    using EventDelegate = Callback<void(Ref<SceneObject>)>;
    static Ref<VyUGUIEventListener> Get(const Ref<SceneObject>& go);
    // A single slot: assigning a second callback replaces the first one, whereas AddListerner
    // above adds to what is there.
    FIELD(EventDelegate, onClick);
    FIELD(EventDelegate, onDown);
    FIELD(EventDelegate, onEnter);
    FIELD(EventDelegate, onExit);
    FIELD(EventDelegate, onUp);
    FIELD(EventDelegate, onSelect);
    FIELD(EventDelegate, onUpdateSelect);

    // Overridden as a pair with handle: both take the kind, so a new kind of event has to be
    // considered in both.
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
};

// Besides the delegates, each kind has a virtual method that takes the whole event, so a subclass
// can use the pointer data that the delegates leave out. It shares only the EventTrigger base with
// VyUGUIEventListener, so an object's listener of one type can't be used as the other.
class EventTriggerListener : public EventTrigger {
    CLASS(EventTriggerListener, EventTrigger);

public:
    using VoidDelegate = Callback<void(Ref<SceneObject>)>;
    static Ref<EventTriggerListener> Get(const Ref<SceneObject>& go);
    FIELD(VoidDelegate, onClick);
    FIELD(VoidDelegate, onDown);
    FIELD(VoidDelegate, onEnter);
    FIELD(VoidDelegate, onExit);
    FIELD(VoidDelegate, onUp);
    FIELD(VoidDelegate, onSelect);
    FIELD(VoidDelegate, onUpdateSelect);
    FIELD(VoidDelegate, onBeginDrag);
    FIELD(VoidDelegate, onDrag);
    FIELD(VoidDelegate, onEndDrag);
    FIELD(bool, bPassClickEvent);  // what is behind it is clicked, too
    /// Gives the event to the next object behind this one.
    void PassEvent(const Ref<PointerEvent>& data, UiEvent kind);

    virtual void OnPointerEnter(const Ref<PointerEvent>& eventData);
    virtual void OnPointerExit(const Ref<PointerEvent>& eventData);
    virtual void OnDrag(const Ref<PointerEvent>& eventData);
    virtual void OnPointerDown(const Ref<PointerEvent>& eventData);
    virtual void OnPointerUp(const Ref<PointerEvent>& eventData);
    virtual void OnPointerClick(const Ref<PointerEvent>& eventData);
    virtual void OnSelect(const Ref<PointerEvent>& eventData);
    virtual void OnUpdateSelected(const Ref<PointerEvent>& eventData);
    virtual void OnBeginDrag(const Ref<PointerEvent>& eventData);
    virtual void OnEndDrag(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    void tell(const VoidDelegate& listener) const;
};
