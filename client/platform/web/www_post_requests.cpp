/*
 * Puts the questions to the single web services and reads their answers. Each construct sets an
 * address and a query, whose places the values given to Send fill in order; each GetMsg reads the
 * text, stores what it found and calls callBackS. An empty text stands for a failed request.
 * Whether the callback then still runs, and with what, differs from class to class.
 */
#include "www_post_requests.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/login/server_list_new.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/sdk/utility.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(WWWPostNotice) { READONLY(Instance, Instance); }
DESCRIBE(WWWPostResource) { READONLY(Instance, Instance); }
DESCRIBE(WWWPostServerOurs) { READONLY(Instance, Instance); }
DESCRIBE(WWWPostRealNameInspect) { READONLY(Instance, Instance); }
DESCRIBE(WWWPostPay) { READONLY(Instance, Instance); }
DESCRIBE(WWWPostPay::OrderInfo) {}

using Members = Dict<std::string, Value>;

/// Nothing when the text is no JSON object.
static std::optional<Members> membersOf(const std::string& text) {
    // Both the parsing and the conversion can throw, so text that is broken and JSON of another
    // kind end alike. A JSON null gives nothing, too, but without the warning.
    try {
        const Value value = parseJson(text);
        if (!value.isNil()) return value.as<Members>();
    } catch (const Error&) {
        logWarning("a web service's answer is no JSON object");  // it may be personal
    }
    return {};
}

// ---- WWWPostNotice ----

void WWWPostNotice::construct() {
    HOT(construct);
    ask(BuildSettings::Instance()->noticeUrl, SDKDataManager::Instance()->postNotice, "{0}?appid={1}&appver={2}");
}
void WWWPostNotice::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    if (!text.empty()) {
        // An unreadable answer clears the notices, while a failed request leaves the earlier ones
        // in place.
        const auto notices = VyUtility::JsonToObject<NoticeData>(text);
        VyServerListNew::noticeData = notices ? notices->Content() : std::nullopt;
    }
    if (callBackS) callBackS(text);
}

// ---- WWWPostResource ----

void WWWPostResource::construct() {
    HOT(construct);
    ask(BuildSettings::Instance()->updateUrl, SDKDataManager::Instance()->postGetUpdate, "{0}?appid={1}&appver={2}");
    patience_ = 0;  // no limit: CodeUpdateMgr watches the time itself, and takes a late answer, too
}
// The callback gets the content's address instead of the raw answer, and it runs in each case: an
// empty address tells it of the failure.
void WWWPostResource::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    std::string address;
    if (text.empty()) {
        logError("无法获取cdn地址 : " + sendUrl);
    } else {
        // An unreadable answer becomes an empty set, which has no Data and so ends in the error
        // branch.
        const Members answer = membersOf(text).value_or(Members());
        const std::string code = memberText(answer, "ErrorCode");
        if (code == "0" && answer.has("Data")) address = memberText(answer, "Data");
        else logError("获取cdn地址失败: errorCode = " + code + " , message = " + memberText(answer, "Message"));
    }
    if (callBackS) callBackS(address);
}

// ---- WWWPostServerOurs ----

void WWWPostServerOurs::construct() {
    HOT(construct);
    ask(BuildSettings::Instance()->serverListUrl, SDKDataManager::Instance()->postServer,
        "{0}?appid={1}&appver={2}&account={3}&dviceid={4}&extend={5}");
}
// The callback gets the raw text even when the list couldn't be read, possibly while the player is
// still being asked about another try.
void WWWPostServerOurs::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    if (!readList(text) && SDKFunction::isBeforeGame()) askAgain(text.empty());
    if (callBackS) callBackS(text);
}
// Tells whether the answer was usable. Only a good one reaches VyServerListNew, so after a failure
// the list there stays as it was.
bool WWWPostServerOurs::readList(const std::string& text) {
    if (text.empty()) return false;
    const auto isUnfit = [](const std::string& why) {
        logError(why);
        return false;
    };
    const auto answer = VyUtility::JsonToObject<ServerMsgData>(text);
    if (!answer) return isUnfit("数据解析出错，" + text);
    // With this code Data holds the error's text instead of a list.
    if (answer->ErrorCode == -1) return isUnfit(answer->Data);
    if (answer->ErrorCode != 0) return isUnfit("未知错误, 错误码:" + std::to_string(answer->ErrorCode));
    // Data is JSON packed as a string inside the JSON answer, hence the second parsing.
    const auto list = VyUtility::JsonToObject<Data>(answer->Data);
    if (!list) return isUnfit("数据解析出错, Data = " + answer->Data);
    // An answer without server_list still counts as read and leaves the known list alone.
    if (list->server_list) VyServerListNew::SetData(*list->server_list);
    return true;
}
// An unreachable service leads back to the login stage. An unreadable answer, or a failure in that
// stage itself, asks the player: the first choice fetches the list again, the second quits.
void WWWPostServerOurs::askAgain(bool isUnreachable) {
    // The login stage asks for the list by itself: going there from there would never end.
    if (isUnreachable && !VySceneManager::Instance()->isAt(EnumSceneType::LOGIN_STAGE))
        return VyNetworkEngine::Instance()->GoLoginStage();
    VyShowMessageMgr::ShowMe2([] { SDKFunction::Instance()->GetServerList(); }, [] { theApplication().quit(0); },
                              "获取服务器列表异常,是否重试?");
}

// ---- WWWPostRealNameInspect ----

void WWWPostRealNameInspect::construct() {
    HOT(construct);
    ask(BuildSettings::Instance()->identityUrl, "",
        "{0}?appId={1}&account={2}&appVer={3}&game_id={4}&channel_id={5}&game_channel_id={6}");
}
void WWWPostRealNameInspect::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    // Neither a failed request nor an unreadable answer reaches the callback, so whoever asked
    // mustn't wait for it. What was known of the player stays.
    if (text.empty()) return;
    const std::optional<Members> answer = membersOf(text);
    if (!answer) return;
    const bool isKnown = memberText(*answer, "ErrorCode") == "0";
    // An ErrorCode other than "0" is stored as unknown with the number 0, and the callback still
    // runs.
    SDKFunction::setRealName(isKnown, isKnown ? ValueComFunc::ToSafeInt32(memberText(*answer, "Data"), 0) : 0);
    if (callBackS) callBackS(text);
}

// ---- WWWPostPay ----

void WWWPostPay::construct() {
    HOT(construct);
    ask(BuildSettings::Instance()->orderUrl, SDKDataManager::Instance()->postPay,
        "{0}?userId={1}&userName={2}&zoneId={3}&appId={4}&appVer={5}&idfa={6}&idfv={7}");
}
void WWWPostPay::PaySend(const OnText& callBack) {
    HOT(PaySend, callBack);
    // Forgets the last number first, so that it can't be taken for this order's.
    order = "";
    const auto sdk = SDKDataManager::Instance();
    // The sequence must match the query: account goes to {1} as userId, roleName to {2}, and so on
    // up to {7}.
    Send(callBack, {sdk->account, sdk->roleName, std::to_string(UserInfo::Instance()->m_nServerId), sdk->identifier,
                    sdk->version, sdk->DeviceId(), ""});
}
void WWWPostPay::GetMsg(const std::string& text) {
    HOT(GetMsg, text);
    // A failed request skips the check and goes to the callback, with order still as PaySend left
    // it.
    if (!text.empty()) {
        const auto answer = VyUtility::JsonToObject<OrderInfo>(text);
        // Without a number nobody could tell afterwards what was paid for.
        if (!answer || answer->code != 1 || answer->orderId.empty())
            return TipManager::Instance()->ShowTip("获取订单号失败!!!");
        order = answer->orderId;
    }
    if (callBackS) callBackS(text);
}
