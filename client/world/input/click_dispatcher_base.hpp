// What happens when the player taps on something in the world.
#pragma once
#include "client/foundation/event_dispatcher.hpp"

class VyClickDispatcherBase : public VyEventDispatcherFrameBehaviour {
    CLASS(VyClickDispatcherBase, VyEventDispatcherFrameBehaviour);

public:
    using Args = VyEventArgs::Data;  // where in the world
    void RegistClickEvent(const Ref<Object>& sender, const Ref<VyEventArgs>& data);
    virtual void OnPressDownEvent(const Args& args);
    virtual void OnPressDownDoubleEvent(const Args& args);
    virtual void OnPressUpEvent(const Args& args);
    virtual void OnPressedEvent(const Args& args);
    virtual void OnPressedDeepEvent(const Args& args);
    virtual void OnPressedDeepDownEvent(const Args& args);
    virtual void OnPressedDeepDownDoubleEvent(const Args& args);

    void created() override;
    void destroyed() override;
};

/// A way to another map: takes the tap, so that nothing moves; stepping on it is what counts.
class VyClickMapTransDispatcher : public VyClickDispatcherBase {
    CLASS(VyClickMapTransDispatcher, VyClickDispatcherBase);
};
