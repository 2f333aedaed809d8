/*
 * Gets the list of versions and servers, single servers' records and hosts' addresses. Send waits
 * for its answer and keeps it in rData, where Res_Data finds it; a failure offers the player
 * another try or the way out. GetServerItemData returns at once and reports to its callback later.
 */
#include "www_post_server.hpp"
#include <netdb.h>
#include "client/content/download/http_helper.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/foundation/base64_helper.hpp"
#include "client/foundation/common_func.hpp"
#include "client/platform/sdk/utility.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/web/www_post.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/application.hpp"
#include "engine/web/web.hpp"

DESCRIBE(WWWPostServer) { READONLY(Res_Data, Res_Data); }
DESCRIBE_ALL(RequestData, ServerData, VersionData, ResponseData, ServerItemData)

void WWWPostServer::Send() {
    HOT(Send);
    const auto user = UserInfo::Instance();
    const auto request = make<RequestData>();
    request->game_id = user->game_id;
    // The signature is made from the request, so game_id must be set before it, and the JSON
    // written after it.
    request->md5_sign = CommonFunc::GetMd5_Sort(request, user->game_secret);
    std::string error;
    const std::string answer = HttpHelper::HttpRequst(
        BuildSettings::Instance()->versionUrl, Base64Helper::Base64Encode(toJson(request)), HttpHelper::POST, error);
    if (!error.empty()) return askAgain(formatText("获取服务器列表异常:{0},是否重试?", {error}));
    // From here on the old answer is gone: after an unreadable one Res_Data gives nothing, after a
    // refused one the refusal. A failed request has returned above and keeps the old answer.
    rData = VyUtility::JsonToObject<ResponseData>(Base64Helper::Base64Decode(answer));
    if (!rData) askAgain("获取服务器列表异常,是否重试?");
    else if (rData->status == 0) askAgain(formatText("获取服务器列表异常:{0},是否重试?", {rData->return_msg}));
}
void WWWPostServer::askAgain(const std::string& text) {
    VyShowMessageMgr::ShowMe2(
        on<&WWWPostServer::Send>(this), [] { theApplication().quit(0); }, text);
}
Ref<ResponseData> WWWPostServer::Res_Data() {
    HOT(Res_Data);
    return rData;
}

void WWWPostServer::GetServerItemData(const std::string& serverID,
                                      const Callback<void(Ref<ServerItemData>, std::string)>& callback) {
    HOT(GetServerItemData, serverID, callback);
    const auto request =
        make<WebRequest>(BuildSettings::Instance()->serverAddressUrl + "?serverid=" + escapedForUrl(serverID));
    request->timeout = 15;
    // Holds its own copy of the callback, since the answer comes after this method has returned.
    theWeb().send(request, [callback](const Ref<WebRequest>& r) {
        if (r->failed()) return callback(nullptr, r->failure());
        const auto server = VyUtility::JsonToObject<ServerItemData>(r->text);
        // For an unreadable record, the reason is the answer's own text.
        callback(server, server ? "" : r->text);
    });
}

std::string WWWPostServer::HostEntry(const std::string& host) {
    HOT_STATIC(HostEntry, host);
    return lookUp(host);
}
std::string WWWPostServer::lookUp(const std::string& host) {  // C++ only
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), nullptr, nullptr, &found) != 0) return "";
    char address[NI_MAXHOST] = "";
    // Only the first address found is used, of whichever family it is. NI_NUMERICHOST writes it in
    // digits instead of looking up a name for it.
    getnameinfo(found->ai_addr, found->ai_addrlen, address, sizeof address, nullptr, 0, NI_NUMERICHOST);
    // The list belongs to the caller of getaddrinfo; address is a copy and outlives it.
    freeaddrinfo(found);
    return address;
}
