// Listeners may send an event again while they hear of one, but not without end.
#pragma once
#include "engine/core/event.hpp"

/// Stands while one event is sent. Once there are too many inside each other, all of them refuse whatever else is to be
/// sent until the outermost has ended: with two listeners that send again, each level would double the rest.
class Sending {
public:
    explicit Sending(const std::string& what);  // for the log
    ~Sending();
    Sending(const Sending&) = delete;
    Sending& operator=(const Sending&) = delete;
    bool isRefused() const { return isRefused_; }

private:
    bool isRefused_;
};

/// Calls the listeners, whose faults the sender never notices. `what` is one of them, for the log.
template<class E, class... A> void sendTo(E&& listeners, const std::string& what, A&&... a) {
    if (const Sending sending(what); !sending.isRefused()) listeners.callGuarded(what, std::forward<A>(a)...);
}
