// Everything that can go wrong is an Error; whoever lets outside work in catches it once, with guarded().
#pragma once
#include <exception>
#include <stdexcept>
#include <string>
#include <string_view>
#include "log.hpp"

struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};
struct NullError : Error {
    using Error::Error;
};  // an object was expected, but there is none
struct IndexError : Error {
    using Error::Error;
};  // no such element or key
struct CastError : Error {
    using Error::Error;
};  // a value of another kind was expected
struct CodecError : Error {
    using Error::Error;
};  // a message is broken or can't be written; names the record and the member, never the value
struct ScriptError : Error {
    using Error::Error;
};  // a script failed; the text holds its traceback

/// Runs work that comes from outside (a packet, an input event, one component's update): a failure costs one log
/// line, never the frame. False when it failed.
template<class F> bool guarded(std::string_view what, F&& work) {
    try {
        work();
        return true;
    } catch (const std::exception& e) {
        logError(std::string(what) + ": " + e.what());
        return false;
    }
}
