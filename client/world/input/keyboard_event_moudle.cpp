/*
 * Passes input events on to whoever registered with AddKeyboardEvent. While enabled, the component
 * subscribes hear() to the input; hear() publishes the event in the static current_ for as long as
 * the listeners run, and they test it with IsCombinationKey.
 */
#include "keyboard_event_moudle.hpp"

DESCRIBE(KeyboardEventMoudle) { READONLY(Instance, Instance); }

Ref<KeyboardEventMoudle> KeyboardEventMoudle::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void KeyboardEventMoudle::started() {
    HOT(started);
    instance_ = this;
}
void KeyboardEventMoudle::enabled() {
    HOT(enabled);
    theInput().events.addOnce(on<&KeyboardEventMoudle::hear>(this));
}
void KeyboardEventMoudle::disabled() {
    HOT(disabled);
    theInput().events.remove(on<&KeyboardEventMoudle::hear>(this));
}

void KeyboardEventMoudle::AddKeyboardEvent(const Callback<void()>& action) {
    HOT(AddKeyboardEvent, action);
    onKeyboardEvent.addOnce(action);
}
void KeyboardEventMoudle::hear(InputEvent& event) {
    current_ = &event;
    onKeyboardEvent.callGuarded("a listener for keys");
    // The pointer is borrowed from the caller, so it must not outlive this call; outside it
    // IsCombinationKey answers false.
    current_ = nullptr;
}
bool KeyboardEventMoudle::IsCombinationKey(KeyModifiers preKey, Key postKey, InputKind postKeyEvent) {
    HOT_STATIC(IsCombinationKey, preKey, postKey, postKeyEvent);
    if (!current_ || current_->kind != postKeyEvent || current_->key != postKey) return false;
    // One shared bit is enough: asking for two modifiers accepts either. None skips the test,
    // whatever is held.
    if (preKey != KeyModifiers::None && (current_->modifiers & preKey) == KeyModifiers::None) return false;
    // An assignment, not a comparison: it marks the event as used and returns true.
    return current_->used = true;
}
