// Keys: listeners hear of each event and read it here.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/input/input.hpp"
#include "engine/scene/component.hpp"

class KeyboardEventMoudle : public Component {
    CLASS(KeyboardEventMoudle, Component);

public:
    static Ref<KeyboardEventMoudle> Instance();
    FIELD(Event<>, onKeyboardEvent);  // keys, mouse buttons and the wheel
    void AddKeyboardEvent(const Callback<void()>& action);
    /// Whether this event is that key with one of those modifiers; nobody else acts on it then.
    static bool IsCombinationKey(KeyModifiers preKey, Key postKey, InputKind postKeyEvent);

    void started() override;
    void enabled() override;
    void disabled() override;

private:
    void hear(InputEvent& event);
    static inline Weak<KeyboardEventMoudle> instance_;
    static inline InputEvent* current_ = nullptr;  // the event that listeners are just being told of
};
