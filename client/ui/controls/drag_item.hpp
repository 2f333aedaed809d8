// Dragging: items between slots, panels to another place.
#pragma once
#include "engine/ui/events.hpp"
#include "engine/ui/graphic.hpp"

/// An item that can be dragged: a copy of it follows each finger that does.
class DragItem : public Component, public EventHandler {
    CLASS(DragItem, Component);

public:
    using OnDrapEvent = Callback<void()>;
    using Copies = Dict<int, Ref<RectTransform>>;
    FIELD(Copies, dicDragItem);  // by finger
    FIELD(OnDrapEvent, OnDragBeginEvent);
    FIELD(OnDrapEvent, OnDragEvent);
    FIELD(OnDrapEvent, OnDragEndEvent);

    void OnBeginDrag(const Ref<PointerEvent>& eventData);
    void OnDrag(const Ref<PointerEvent>& eventData);
    void OnEndDrag(const Ref<PointerEvent>& eventData);
    void SetItemPosition(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void disabled() override;

private:
    void end(int finger);
    List<int> ending_;  // fingers whose end is being told
};

/// A place where an item may be dropped.
class DropItem : public Component, public EventHandler {
    CLASS(DropItem, Component);

public:
    using OnDropEvent = Callback<void(Ref<DragItem>)>;  // nothing when it is no item
    FIELD(OnDropEvent, DropEvent);
    void OnDrop(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override { return kind == UiEvent::Drop; }
    void handle(UiEvent, const Ref<PointerEvent>& event) override { OnDrop(event); }
};

class DragEvent : public Component, public EventHandler {
    CLASS(DragEvent, Component);

public:
    using OnPointer = Callback<void(Ref<PointerEvent>)>;
    FIELD(OnPointer, onBeginDrag);
    FIELD(OnPointer, onDrag);
    FIELD(OnPointer, onEndDrag);
    FIELD(bool, isMutexJoystick);  // the joysticks are off while something is dragged

    void OnBeginDrag(const Ref<PointerEvent>& eventData);
    void OnDrag(const Ref<PointerEvent>& eventData);
    void OnEndDrag(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void disabled() override;

private:
    std::vector<Ref<PointerEvent>> drags_;  // the drags under way
};

/// Moves its object once it has been held for a while.
class UIDragEvent : public Component, public EventHandler {
    CLASS(UIDragEvent, Component);

public:
    INNER_ENUM(DragState, int, NORMAL, BEGAN, DRAG);
    void OnPointerDown(const Ref<PointerEvent>& eventData);
    void OnPointerUp(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void update() override;
    void disabled() override;

private:
    void letGo();
    Vector3 _offset;  // from the point that was grabbed
    DragState _state = DragState::NORMAL;
    float _time = 0;            // seconds held
    Ref<PointerEvent> finger_;  // the one that it follows
};

/// Invisible, but catches pointers.
class EmptyCast : public Graphic {
    CLASS(EmptyCast, Graphic);

protected:
    void fillMesh(Mesh&) override {}
};
