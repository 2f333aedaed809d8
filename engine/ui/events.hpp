// How components on a canvas hear of fingers, mouse and keys.
#pragma once
#include "engine/input/input.hpp"
#include "engine/render/area.hpp"
#include "engine/scene/scene_object.hpp"

class Canvas;

// clang-format off
ENUM(UiEvent, int,
    PointerEnter,    // each object from the one that was hit up to the root hears of these two
    PointerExit,
    PointerDown,     // all others go to the nearest one upwards that handles them
    PointerUp,       // to whoever got the press, wherever the pointer is now
    PointerClick,    // released over the object that was pressed, without dragging anything
    PressToDrag,     // a press on something that can be dragged
    BeginDrag,
    Drag,
    EndDrag,
    Drop,            // something was dragged here
    Scroll,          // the mouse's wheel
    Select,          // now keys go here
    Deselect,
    UpdateSelected)  // every frame
// clang-format on

/// A finger or the mouse on its way over the screen. Objects that are gone or back in their pool read as none.
class PointerEvent : public Object {
    CLASS(PointerEvent, Object);

public:
    FIELD(int, pointerId) = InputEvent::mouse;
    FIELD(Vector2, position);  // pixels from the screen's lower left corner, like all of them
    FIELD(Vector2, pressPosition);
    FIELD(Vector2, delta);   // since the last event
    FIELD(Vector2, scroll);  // steps of the wheel
    FIELD(bool, dragging) = false;

    Ref<SceneObject> hit() const { return hit_.get(); }  // what is under the pointer
    Ref<SceneObject> pressed() const { return pressed_.get(); }
    Ref<SceneObject> dragged() const { return dragged_.get(); }
    bool isDown() const { return down_; }
    /// The canvas that was pressed, or else the one under the pointer: it converts points.
    Ref<Canvas> canvas() const;
    /// Where the pointer is, in the coordinates of an object on that canvas.
    Vector2 positionIn(const Ref<SceneObject>& object) const;
    /// Where it was pressed.
    Vector2 pressPositionIn(const Ref<SceneObject>& object) const;

private:
    friend class EventSystem;
    Weak<SceneObject> hit_, pressed_, clickable_, dragged_;
    Weak<Canvas> canvas_;
    std::vector<Weak<SceneObject>> entered_;  // inner ones first
    bool down_ = false;
    bool isOurs_ = false;  // it was pressed over the interface, not over the world
};

/// A component that hears of pointers and selections.
struct EventHandler {
    virtual ~EventHandler() = default;
    virtual bool handles(UiEvent kind) const = 0;
    virtual void handle(UiEvent kind, const Ref<PointerEvent>& event) = 0;
};

/// A component that gets what is typed while its object is selected.
struct TypingTarget {
    virtual ~TypingTarget() = default;
    /// KeyDown, Type or Compose.
    virtual void typed(const InputEvent& event) = 0;
    virtual Area caretOnScreen() const = 0;
};

/// Comes to life with the first canvas and hears of everything that the player does before the world below. It marks as
/// used what the interface took: presses with all that follows them, and keys while somebody types.
class EventSystem {
public:
    EventSystem();

    /// All objects under a point that catch pointers, front first.
    static List<Ref<SceneObject>> hits(Vector2 screen);
    /// Whether the mouse or a finger is over something.
    bool isPointerOverUi() const;

    /// Hands an event to the components of exactly this object; false when none of them handles it.
    static bool send(const Ref<SceneObject>& object, UiEvent kind, const Ref<PointerEvent>& event);
    /// The object or the nearest one above it that handles the event; none when nobody does.
    static Ref<SceneObject> handlerOf(const Ref<SceneObject>& object, UiEvent kind);
    /// Every finger on the screen, and the mouse.
    List<Ref<PointerEvent>> pointers() const;
    /// As if the pointer had been pressed on this object: it gets the press and everything that follows.
    void grab(const Ref<PointerEvent>& event, const Ref<SceneObject>& object);

    Ref<SceneObject> selected() const { return selected_.get(); }
    void select(const Ref<SceneObject>& object);
    /// The component that gets what is typed; none while nothing waits for it: then no keyboard is needed.
    Ref<TypingTarget> typingTarget() const;

    float dragThreshold = 10;  // pixels that a finger may tremble
    /// Presses nearer to each other are at the same place: some millimetres, in pixels.
    static float samePlace();
    /// Who presses there again within these seconds hasn't seen what has changed since, and doesn't mean it.
    static constexpr double tooSoonToSee = 0.4;

private:
    struct Press {
        double time = -1;
        Vector2 place;
        Weak<SceneObject> target;  // none: it went to the world, or to nobody
    };
    void take(InputEvent& input);
    bool takePointer(const InputEvent& input);
    bool takeKey(const InputEvent& input) const;
    Ref<PointerEvent> eventOf(int pointer, Vector2 position);
    void look(PointerEvent& event);
    void enter(const Ref<PointerEvent>& event, const Ref<SceneObject>& object);
    void press(const Ref<PointerEvent>& event);
    bool isMeant(const PointerEvent& press);
    void drag(const Ref<PointerEvent>& event);
    void release(const Ref<PointerEvent>& event, bool cancelled);
    void eachFrame();
    void followCaret();

    std::vector<Ref<PointerEvent>> pointers_;
    Press lastPress_;
    Weak<SceneObject> selected_;
    std::optional<Area> caret_;  // where the system was told that somebody types
};

EventSystem& theEvents();
