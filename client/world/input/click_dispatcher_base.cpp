/*
 * Connects an object in the world with the press events sent to it. From creation to destruction
 * RegistClickEvent is registered with the event dispatcher it inherits from; it picks the virtual
 * method for each type of event, and derived classes override those they care about. The other
 * methods do nothing, except that a press on an actor is reported to the input manager.
 */
#include "click_dispatcher_base.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"
#include "client/world/input/input_manager.hpp"

DESCRIBE(VyClickDispatcherBase) {}

// A derived class with its own created() has to call this one, or no event reaches it.
void VyClickDispatcherBase::created() {
    HOT(created);
    RegistEvent(on<&VyClickDispatcherBase::RegistClickEvent>(this));
}
void VyClickDispatcherBase::destroyed() {
    HOT(destroyed);
    // Has to name the same method and object as the registration in created().
    UnRegistEvent(on<&VyClickDispatcherBase::RegistClickEvent>(this));
}

void VyClickDispatcherBase::RegistClickEvent(const Ref<Object>& sender, const Ref<VyEventArgs>& data) {
    HOT(RegistClickEvent, sender, data);
    // Events without data stop here. Handlers still check their arguments, because they are also
    // called directly, sometimes with none.
    if (!data || !data->data) return;
    const Args args = data->data;
    switch (data->eventType) {
        case VyEventDispatchType::EventInputPressed: return OnPressedEvent(args);
        case VyEventDispatchType::EventInputPressedDeep: return OnPressedDeepEvent(args);
        case VyEventDispatchType::EventInputPressDown: return OnPressDownEvent(args);
        case VyEventDispatchType::EventInputPressDeepDown: return OnPressedDeepDownEvent(args);
        case VyEventDispatchType::EventInputPressDownDouble: return OnPressDownDoubleEvent(args);
        case VyEventDispatchType::EventInputPressDeepDownDouble: return OnPressedDeepDownDoubleEvent(args);
        case VyEventDispatchType::EventInputPressedUp: return OnPressUpEvent(args);
        default: return;
    }
}

// Overrides call this first. For the ground or an item the cast below gives nothing, so only
// actors are reported.
void VyClickDispatcherBase::OnPressDownEvent(const Args& args) {
    HOT(OnPressDownEvent, args);
    // Automatic fights and walks press actors, too: that mustn't end a finger's steering on the ground.
    const auto input = VyInputManager::Instance();
    if (Ref(this).as<VyClickActorDispatcher>() && input->beganOn(*this)) input->OnActorClick();
}
void VyClickDispatcherBase::OnPressDownDoubleEvent(const Args& args) { HOT(OnPressDownDoubleEvent, args); }
void VyClickDispatcherBase::OnPressUpEvent(const Args& args) { HOT(OnPressUpEvent, args); }
void VyClickDispatcherBase::OnPressedEvent(const Args& args) { HOT(OnPressedEvent, args); }
void VyClickDispatcherBase::OnPressedDeepEvent(const Args& args) { HOT(OnPressedDeepEvent, args); }
void VyClickDispatcherBase::OnPressedDeepDownEvent(const Args& args) { HOT(OnPressedDeepDownEvent, args); }
void VyClickDispatcherBase::OnPressedDeepDownDoubleEvent(const Args& args) { HOT(OnPressedDeepDownDoubleEvent, args); }

DESCRIBE_ALL(VyClickMapTransDispatcher)
