// Dragging: items between slots, panels to another place.
#pragma once
#include "engine/ui/events.hpp"
#include "engine/ui/graphic.hpp"

/// A copy of it follows each finger that drags it.
class DragItem : public Component {
    CLASS(DragItem, Component);

public:
    using OnDrapEvent = Callback<void()>;
    FIELD(OnDrapEvent, OnDragBeginEvent);
    FIELD(OnDrapEvent, OnDragEvent);
    FIELD(OnDrapEvent, OnDragEndEvent);
};

/// Where it may be let go.
class DropItem : public Component {
    CLASS(DropItem, Component);

public:
    using OnDropEvent = Callback<void(Ref<DragItem>)>;  // nothing when it is no item
    FIELD(OnDropEvent, DropEvent);
};

class DragEvent : public Component {
    CLASS(DragEvent, Component);

public:
    using OnPointer = Callback<void(Ref<PointerEvent>)>;
    FIELD(OnPointer, onBeginDrag);
    FIELD(OnPointer, onDrag);
    FIELD(OnPointer, onEndDrag);
    FIELD(bool, isMutexJoystick);  // no joystick meanwhile
};

/// Moves its object once it has been held for a while.
class UIDragEvent : public Component {
    CLASS(UIDragEvent, Component);

public:
    INNER_ENUM(DragState, int, NORMAL, BEGAN, DRAG);
};

/// Invisible, but catches pointers.
class EmptyCast : public Graphic {
    CLASS(EmptyCast, Graphic);

protected:
    void fillMesh(Mesh&) override {}
};
