// What happens when the player taps on something in the world.
#pragma once
#include "client/foundation/event_dispatcher.hpp"

// The handlers are virtual and not pure, so a dispatcher can be made without overriding them. They
// share one Args type, passed by const reference, so a handler reads the event but doesn't change
// it.
class VyClickDispatcherBase : public VyEventDispatcherFrameBehaviour {
    CLASS(VyClickDispatcherBase, VyEventDispatcherFrameBehaviour);

public:
    using Args = VyEventArgs::Data;
    virtual void OnPressDownEvent(const Args& args);
    virtual void OnPressDownDoubleEvent(const Args& args);
    virtual void OnPressUpEvent(const Args& args);
    virtual void OnPressedEvent(const Args& args);
    virtual void OnPressedDeepEvent(const Args& args);
    virtual void OnPressedDeepDownEvent(const Args& args);
    virtual void OnPressedDeepDownDoubleEvent(const Args& args);
};
