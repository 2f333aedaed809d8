#include "device.hpp"
#include <ifaddrs.h>
#include <net/if.h>
#include <SDL.h>
#include <sys/utsname.h>
#include <unistd.h>
#include <filesystem>
#include <random>
#include "engine/core/files.hpp"
#include "engine/core/memory.hpp"
#include "engine/core/text.hpp"

namespace {

std::string persistentFolderOf(const std::string& application) {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/')
        return std::string(data) + "/" + application;
    const char* home = std::getenv("HOME");
    return std::string(home ? home : "/tmp") + "/.local/share/" + application;
}

std::string newId() {
    std::string id;
    std::random_device random;  // never the game's generator, which may repeat
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[random() % 16];
    return id;
}
std::string deviceId() {
    static std::string unsaved;  // the id of this run, as long as none can be written
    const std::string& folder = theDevice().persistentFolder;
    const auto saved = [&] { return readFileIfThere(folder + "/device-id").value_or(""); };
    if (unsaved.empty()) unsaved = newId();
    try {
        if (const std::string id = saved(); !id.empty()) return id;  // first without the lock, which writes a file
        const FolderLock lock(folder);  // two clients that start at once are on the same device
        if (const std::string id = saved(); !id.empty()) return id;
        writeFile(folder + "/device-id", unsaved, FileAccess::OwnerOnly);
        return std::exchange(unsaved, "");
    } catch (const Error& e) {
        logWarning(std::string("the device's id: ") + e.what());
        return unsaved;
    }
}

Reachability reachability() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Reachability::None;
    bool connected = false;
    for (const ifaddrs* i = all; i; i = i->ifa_next)
        connected |= i->ifa_addr && (i->ifa_addr->sa_family == AF_INET || i->ifa_addr->sa_family == AF_INET6) &&
                     (i->ifa_flags & IFF_RUNNING) && !(i->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(all);
    return connected ? Reachability::LocalNetwork : Reachability::None;
}

double battery() {
    int percent = -1;
    SDL_GetPowerInfo(nullptr, &percent);
    return percent < 0 ? 100 : percent;  // plugged in
}

std::string clipboard() {
    char* const text = SDL_GetClipboardText();
    std::string copy = text;
    SDL_free(text);
    return copy;
}
void setClipboard(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) throw Error(std::string("no clipboard: ") + SDL_GetError());
}

/// Opens only web addresses and payment applications. Addresses come from servers and web pages, and the system would
/// open anything they name: a file, a program with options, a shell on another computer.
void openAddress(const std::string& address) {
    const std::string scheme = lowerCase(address.substr(0, address.find("://")));
    const bool isWeb = scheme == "http" || scheme == "https";
    if (scheme.size() == address.size() || !(isWeb || std::ranges::count(paymentApplications, scheme)))
        throw Error("won't open the address " + address);
    if (SDL_OpenURL(address.c_str()) != 0) throw Error("can't open the address " + address + ": " + SDL_GetError());
}

Device& found() {
    Device& device = *new Device;
    device.programFolder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    device.packagedFolder = device.programFolder + "/packaged";
    device.persistentFolder = persistentFolderOf(device.applicationId);
    utsname system;
    if (uname(&system) == 0) device.model = std::string(system.sysname) + " " + system.machine;
    device.memoryMegabytes = SDL_GetSystemRAM();
    device.id = deviceId;
    device.reachability = reachability;
    device.battery = battery;
    device.allocatedBytes = memoryInUse;
    device.clipboard = clipboard;
    device.setClipboard = setClipboard;
    device.openAddress = openAddress;
    return device;
}

}  // namespace

Device& theDevice() {
    static Device& device = found();
    return device;
}
