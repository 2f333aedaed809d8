// Callbacks for events on an object that has no component of its own for them.
#pragma once
#include "events.hpp"

class EventTrigger : public Component, public EventHandler {
    CLASS(EventTrigger, Component);

public:
    using Listener = Callback<void(Ref<PointerEvent>)>;
    void add(UiEvent kind, const Listener& listener);
    void clear() { entries_.clear(); }

    /// True for events that have a listener; all others go on to the objects above.
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void destroyed() override { clear(); }

private:
    std::vector<std::pair<UiEvent, Listener>> entries_;
};
