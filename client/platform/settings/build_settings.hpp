// What differs from one operator's build of the client to the next: where the services are, and the keys that the
// client shares with them. Part of the program's own content.
#pragma once
#include "engine/core/describe.hpp"

class BuildSettings : public Object {
    CLASS(BuildSettings, Object);

public:
    /// Loaded when first asked for; the defaults when the program comes without any.
    static Ref<BuildSettings> Instance();

    FIELD(std::string, gameName) = "vyclient";  // on the window

    // ---- Web services. Without other words they are the stand-in server's ----
    FIELD(std::string, updateUrl) = "http://127.0.0.1:8000/getUpdate.php";  // says where the content is
    FIELD(std::string, noticeUrl) = "http://127.0.0.1:8000/getNotices.php";
    FIELD(std::string, serverListUrl) = "http://127.0.0.1:8000/getServerList.php";
    FIELD(std::string, orderUrl) = "http://127.0.0.1:8000/InitOrder.php";
    FIELD(std::string, identityUrl) = "http://127.0.0.1:8000/checkCertification.php";
    FIELD(std::string, serverAddressUrl) = "http://127.0.0.1:8000/clients/serveraddress";
    FIELD(std::string, versionUrl) = "http://127.0.0.1:8000/sdk.php/Version/version_detail";
    FIELD(std::string, localcdnUrl) = "http://127.0.0.1:8000/cdn/";  // content, when nobody is asked where it is

    // ---- Downloaded code ----
    /// Ed25519, URL-safe Base64 without padding. Without it nothing that was downloaded runs.
    FIELD(std::string, publicKey);
    FIELD(std::string, scriptKey);     // 16 characters that scrambled scripts are mixed with
    FIELD(std::string, scriptMarker);  // 12 characters by which they are known

    // ---- What the login servers expect. Never to be logged ----
    FIELD(u32, checkCode);
    FIELD(std::string, signingKey);
    FIELD(std::string, invKey);
    FIELD(std::string, time);
    FIELD(std::string, openId);
};

/// What signatures are checked with: `publicKey` as it was before any downloaded script ran.
std::string& trustedKey();
