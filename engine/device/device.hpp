// What the program knows of the device it runs on and of its own installation, and what it asks of the device. This is
// the only place: tests set here what they need.
#pragma once
#include "engine/core/describe.hpp"

enum class ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };
enum class Reachability { None, CarrierNetwork, LocalNetwork };

/// Applications that payment pages may open, by the beginning of their addresses: "weixin://..."
constexpr std::string_view paymentApplications[] = {"weixin", "alipays", "alipay"};

struct Device {
    // ---- The application ----
    std::string applicationId = "vyclient";
    std::string applicationVersion = "1.0.0";
    std::string programFolder;     // where it is installed
    std::string packagedFolder;    // files that came with it
    std::string persistentFolder;  // its own files, kept from run to run

    std::string user = "test";  // who is logged in when there is no channel to ask

    // ---- The device ----
    std::string platform = "windows";  // "android", "ios" or "windows": whose content it loads
    std::string model;
    int memoryMegabytes;
    ScreenOrientation orientation = ScreenOrientation::LandscapeLeft;
    /// A text that no other device has; made up at the first call and kept in the persistent folder.
    Callback<std::string()> id;
    Callback<Reachability()> reachability;
    Callback<double()> battery;      // 0 to 100
    Callback<i64()> allocatedBytes;  // memory that the program itself uses, without that of the graphics card
    Event<> lowMemory;               // the system wants some of it back; the window passes it on

    // ---- Requests ----
    Callback<std::string()> clipboard;
    Callback<void(std::string)> setClipboard;
    /// Hands a web address, or that of a payment application ("weixin://..."), to the system.
    Callback<void(std::string)> openAddress;
};

Device& theDevice();
