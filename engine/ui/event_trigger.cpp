/*
 * Keeps pairs of event kind and callback, and calls the matching ones in the order they were
 * added.
 */
#include "event_trigger.hpp"

DESCRIBE(EventTrigger) { METHODS(add, clear); }

void EventTrigger::add(UiEvent kind, const Listener& listener) { entries_.emplace_back(kind, listener); }

bool EventTrigger::handles(UiEvent kind) const {
    return std::ranges::any_of(entries_, [&](const auto& entry) { return entry.first == kind; });
}
void EventTrigger::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    // Runs over a copy, since a listener may add or clear entries.
    for (const auto& [listened, listener] : std::vector(entries_))
        if (listened == kind) listener(event);
}
