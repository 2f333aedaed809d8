/*
 * Carries out operations that the client requests by name. Some are handed to the device or the
 * application, others get a text made up from what the device knows. Answers and the back key
 * leave by the same way: send() packs name and text into one JSON message and leaves its delivery
 * to the schedule, so call() returns before its answer arrives.
 */
#include "native_host.hpp"
#include "device.hpp"
#include "engine/core/json.hpp"
#include "engine/input/input.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/schedule.hpp"

namespace {

using Members = Dict<std::string, Value>;
std::string record(std::initializer_list<std::pair<const char*, Value>> members) {
    const Members all;
    for (const auto& [name, value] : members) all.set(name, value);
    return toJson(all);
}

/// Stands in for a channel, which desktops don't have: the player for whom the program was started is logged in, nobody
/// can pay, and nobody's identity is known.
class DesktopHost : public NativeHost {
    CLASS(DesktopHost, NativeHost);

public:
    void construct() { theInput().unused.add(on<&DesktopHost::listenForBackKey>(this)); }
    void call(const std::string& operation, const std::optional<std::string>& argument) override {
        // A missing argument is treated like an empty text.
        const std::string text = argument.value_or("");
        if (operation == "SetPasteboard") theDevice().setClipboard(text);
        else if (operation == "OpenUrl" || operation == "OpenUrlWithWebView") theDevice().openAddress(text);
        else if (operation == "RestartApp") theApplication().restart();
        else if (const auto reply = answer(operation)) send(operation, *reply);
    }

private:
    /// The answer to an operation; nothing for those that only report something.
    static std::optional<std::string> answer(const std::string& operation) {
        const Device& device = theDevice();
        if (operation == "SdkInit" || operation == "Logout") return "YES";
        if (operation == "Pay" || operation == "ExitGame" || operation == "TBLaladui") return "false";
        // This JSON becomes the text in strData of another JSON record, so the receiver has to
        // parse twice.
        if (operation == "Login") return record({{"IsSuccess", true}, {"Uid", device.user}});
        if (operation == "PellanGetRealNameInfo") return record({{"retCode", 40}});  // unknown
        if (operation == "GetDeviceInfo")
            return record({{"BundleVersion", device.applicationVersion},
                           {"Version", device.applicationVersion},
                           {"DeviceId", device.id()}});
        if (operation == "GetDeviceStatus") return record({{"Power", device.battery()}});
        // Sends the position in the enumeration: None is "0" and LocalNetwork "2". Reordering
        // Reachability would change what the receiver gets.
        if (operation == "GetNetWorkChanged") return std::to_string(static_cast<int>(device.reachability()));
        if (operation == "GetPasteboard") return device.clipboard();
        return {};
    }

    void listenForBackKey(InputEvent& e) {
        // Events that are turned away here, such as the repeats of a held key, aren't marked as
        // used.
        if (e.kind != InputKind::KeyDown || e.key != Key::Escape || e.repeated) return;
        e.used = true;
        send("BackPressedEvent", "");
    }

    void send(const std::string& what, const std::string& text) {
        // The message is composed now, but onMessage is looked up at delivery: a receiver set in
        // between still gets it, and without one it is dropped.
        theSchedule().afterReal(0, this, [this, message = record({{"funcName", what}, {"strData", text}})] {
            if (onMessage) onMessage(message);
        });
    }
};
DESCRIBE_UNNAMED(DesktopHost) {}

}  // namespace

DESCRIBE_UNNAMED(NativeHost) {}

Ref<NativeHost>& theNativeHost() {
    // Callers get a reference to the Ref itself, so assigning to it replaces the host for everyone
    // who asks afterwards.
    static auto& host = *new Ref<NativeHost>(make<DesktopHost>());
    return host;
}
