/*
 * Lets an object tell its listeners what happened, with itself as the sender. VyEventDispatcher
 * makes new arguments for each dispatch, while the component version refills one object that it
 * keeps. ArgumentsInUse makes that reuse work when dispatches nest.
 */
#include "event_dispatcher.hpp"

DESCRIBE(VyEventArgs) {}
void VyEventArgs::construct(VyEventDispatchType type, const Data& values) {
    HOT(construct, type, values);
    eventType = type;
    data = values;
}

DESCRIBE(VyEventDispatcher) {}
void VyEventDispatcher::RegistEvent(const OnEventDelegate& fuc) {
    HOT(RegistEvent, fuc);
    eventListener.addOnce(fuc);
}
void VyEventDispatcher::UnRegistEvent(const OnEventDelegate& fuc) {
    HOT(UnRegistEvent, fuc);
    eventListener.remove(fuc);
}
void VyEventDispatcher::DispatchEvent(VyEventDispatchType eventType, const VyEventArgs::Data& data) {
    HOT(DispatchEvent, eventType, data);
    if (!eventListener.empty()) eventListener(this, make<VyEventArgs>(eventType, data));
}

DESCRIBE(VyEventDispatcherFrameBehaviour) {}
void VyEventDispatcherFrameBehaviour::RegistEvent(const OnEventDelegate& fuc) {
    HOT(RegistEvent, fuc);
    eventListener.addOnce(fuc);
}
void VyEventDispatcherFrameBehaviour::UnRegistEvent(const OnEventDelegate& fuc) {
    HOT(UnRegistEvent, fuc);
    eventListener.remove(fuc);
}
void VyEventDispatcherFrameBehaviour::ClearEvent() {
    HOT(ClearEvent);
    eventListener.clear();
}

namespace {
/// Fills the arguments for one dispatch, then gives them back what they held: a listener may dispatch, too.
class ArgumentsInUse {
public:
    ArgumentsInUse(VyEventArgs& args, VyEventDispatchType eventType, VyEventArgs::Data data)
        : args_(args),
          outerType_(std::exchange(args.eventType, eventType)),
          outerData_(std::exchange(args.data, std::move(data))) {}
    // Runs also when a listener throws, so the earlier values come back then too.
    ~ArgumentsInUse() {
        args_.eventType = outerType_;
        args_.data = outerData_;
    }
    ArgumentsInUse(const ArgumentsInUse&) = delete;
    ArgumentsInUse& operator=(const ArgumentsInUse&) = delete;

private:
    VyEventArgs& args_;
    VyEventDispatchType outerType_;
    VyEventArgs::Data outerData_;
};
}  // namespace

void VyEventDispatcherFrameBehaviour::DispatchEvent(VyEventDispatchType eventType, const VyEventArgs::Data& data) {
    HOT(DispatchEvent, eventType, data);
    if (eventListener.empty()) return;
    // If a listener of ActorMove dispatches Timer, the arguments hold Timer for the inner call and
    // ActorMove again for the listeners that follow. After the outermost call they are back to
    // what they held before it, at first Max without data.
    const ArgumentsInUse inUse(*args_, eventType, data);
    eventListener(this, args_);
}
