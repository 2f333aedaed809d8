/*
 * Keeps the channel's settings and the device's identity for the rest of the client. The
 * application's id and version are there from construction, but the channel's values are defaults
 * until the packaged file has been read, so code that depends on them has to wait for the callback
 * of GetPlatformSettings.
 */
#include "sdk_data_manager.hpp"
#include "client/platform/sdk/utility.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"
#include "engine/web/web.hpp"

DESCRIBE(SDKDataManager) { READONLY(DeviceId, DeviceId); }

void SDKDataManager::construct() {
    HOT(construct);
    identifier = theDevice().applicationId;
    version = theDevice().applicationVersion;
}
void SDKDataManager::GetPlatformSettings(const Callback<void()>& callBack) {
    HOT(GetPlatformSettings, callBack);
    theWeb().send(make<WebRequest>("file://" + theDevice().packagedFolder + "/PlatformSettings.txt"),
                  [self = Ref(this), callBack](const Ref<WebRequest>& file) {
                      // When the file can't be read the defaults stay, and the callback still
                      // runs, so that startup isn't held up.
                      if (!file->failed()) self->readSettings(file->text);
                      if (callBack) callBack();
                  });
}
void SDKDataManager::readSettings(const std::string& text) {
    try {
        const auto members = parseJson(text).as<Dict<std::string, Value>>();
        const auto read = [&](const char* name) {
            if (!members.has(name)) throw Error(std::string("no member ") + name);
            return memberText(members, name);
        };
        u32 channel;
        const std::string id = read("platformid");
        // A member that is null passes the check in read as empty text, and is stopped here.
        // "1002" gives Platform::_Pellan.
        if (id.empty() || !parseText(id, channel)) throw Error("platformid is no number");
        platformId = static_cast<Platform>(channel);
        // The order matters when a member is missing: without postPay, the fields above it have
        // the file's values, while postServer, postNotice and fenbushiMode keep what they had.
        accountFlag = read("accountflag");
        resourceMode = read("resourceMode");
        mapResourceMode = read("mapResourceMode");
        postGetUpdate = read("postGetUpdate");
        postPay = read("postPay");
        postServer = read("postServer");
        postNotice = read("postNotice");
        fenbushiMode = read("fenbushiMode");
    } catch (const Error& e) {
        logError(std::string(e.what()) + "------------" + text);  // what was read until here stays
    }
}
std::string SDKDataManager::DeviceId() {
    HOT(DeviceId);
    // Asked of the device once and then kept; an empty answer is asked for again next time.
    if (deviceId.empty()) deviceId = GetDeviceNumber();
    return deviceId;
}
std::string SDKDataManager::GetDeviceNumber() {
    HOT_STATIC(GetDeviceNumber);
    return theDevice().id();
}
void SDKDataManager::GetAllData() { HOT(GetAllData); }
