// What the player does with fingers, mouse and keys.
#pragma once
#include "engine/core/event.hpp"
#include "engine/scene/vector.hpp"
#include "keys.hpp"

// clang-format off
ENUM(InputKind, int,
    Press,      // of a finger or a mouse button
    Move,
    Release,
    Cancel,     // instead of a release: the system took the finger away
    Wheel,
    KeyDown,    // again and again while it is held
    KeyUp,
    Type,       // characters for whoever is being written in
    Compose)    // characters not yet chosen from the system's list: the next ones replace them
ENUM(PointerButton, int, Primary, Secondary, Middle)
// clang-format on

struct InputEvent {
    STRUCT(InputEvent);
    FIELD(InputKind, kind) = InputKind::Press;
    FIELD(bool, used) = false;  // set by the first who acts on it: others then leave it alone

    static constexpr int mouse = -1;
    FIELD(int, pointer) = mouse;  // or a finger, from 0
    FIELD(PointerButton, button) = PointerButton::Primary;
    FIELD(bool, alone) = false;  // a press while no other finger or button was down
    FIELD(Vector2, position);    // in pixels from the window's lower left corner
    FIELD(Vector2, wheel);       // up and to the right

    FIELD(Key, key) = Key::None;
    FIELD(bool, repeated) = false;  // the key was down already
    FIELD(KeyModifiers, modifiers) = KeyModifiers::None;
    FIELD(std::string, text);
};

/// A finger on the screen.
struct Finger {
    int pointer;
    Vector2 position;
    bool isNew;   // came in this frame
    bool isGone;  // left in this frame, and no other one came since
};

/// The keys or buttons that are held. One that was pressed and released within a frame counts as held in it.
template<class T> class HeldOnes {
public:
    void set(T what, bool down) {
        const auto found = std::ranges::find(all_, what, &One::what);
        if (found != all_.end()) found->isGone = !down;
        else if (down) all_.push_back({what, true, false});
    }
    bool has(T what) const {
        return std::ranges::any_of(all_, [&](const One& o) { return o.what == what && (o.isNew || !o.isGone); });
    }
    bool areDown() const { return !std::ranges::all_of(all_, &One::isGone); }  // now
    void nextFrame() {
        std::erase_if(all_, [](const One& o) { return o.isGone; });
        for (One& o : all_) o.isNew = false;
    }

private:
    struct One {
        T what;
        bool isNew, isGone;
    };
    std::vector<One> all_;
};

class Input {
public:
    Input();
    /// Listeners hear of it when the next frame begins.
    void add(InputEvent event) { waiting_.push_back(std::move(event)); }
    Event<InputEvent&> events;
    /// Called after that, with the events that nobody has marked as used.
    Event<InputEvent&> unused;

    // How things are in this frame.
    bool isHeld(Key key) const { return keys_.has(key); }
    /// Primary: the mouse's left button or a finger. Secondary: the right one, or two fingers.
    bool isHeld(PointerButton button) const;
    Vector2 pointer() const { return pointer_; }  // the mouse or the first finger, where it was last
    const std::vector<Finger>& fingers() const { return fingers_; }

    /// Adds what the system has to report; called first in each frame.
    Callback<void()> source;

private:
    void take();
    void follow(InputEvent& event);
    void followFinger(const InputEvent& event);

    std::vector<InputEvent> waiting_;
    HeldOnes<Key> keys_;
    HeldOnes<PointerButton> buttons_;
    std::vector<Finger> fingers_;
    Vector2 pointer_;
};

Input& theInput();
