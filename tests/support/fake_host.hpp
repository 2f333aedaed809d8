// A native part of the application that answers when the test wants it to.
#pragma once
#include "engine/core/json.hpp"
#include "engine/device/native_host.hpp"

class FakeHost : public NativeHost {
    CLASS(FakeHost, NativeHost);

public:
    /// Puts a new one in its place. The client must not have talked to another one in this scene.
    static Ref<FakeHost> install() {
        const auto host = make<FakeHost>();
        theNativeHost() = host;
        return host;
    }
    void call(const std::string& operation, const std::optional<std::string>& argument) override {
        calls += operation + (argument ? ":" + *argument : "") + " ";
    }
    void says(const std::string& operation, const std::string& text) {
        const Dict<std::string, std::string> message;
        message.set("funcName", operation);
        message.set("strData", text);
        onMessage(toJson(message));
    }
    std::string takeCalls() { return std::exchange(calls, ""); }

    std::string calls;
};
