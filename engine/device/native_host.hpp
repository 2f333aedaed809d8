// The native part of the application around the client: on a phone its activity with the channel's SDK, on a desktop a
// stand-in that answers what it can.
#pragma once
#include "engine/core/describe.hpp"

class NativeHost : public Object {
    CLASS(NativeHost, Object);

public:
    /// Returns at once. An operation that has an answer gets it as a message, in a later frame.
    virtual void call(const std::string& operation, const std::optional<std::string>& argument) = 0;

    /// Takes the messages: {"funcName": the operation or event, "strData": a text}.
    FIELD(Callback<void(std::string)>, onMessage);
};

/// The desktop's, until another one is put in its place.
Ref<NativeHost>& theNativeHost();
