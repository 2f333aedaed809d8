// Listeners may send an event again while they hear of one, but not without end.
#pragma once
#include <string>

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
