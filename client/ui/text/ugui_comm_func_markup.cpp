// Texts in the servers' notation.
#include "client/protocol/messages/records/shared.hpp"
#include "ugui_comm_func.hpp"

std::string UGUICommFunc::RemoveCDKFlag(const std::string& message) {
    HOT_STATIC(RemoveCDKFlag, message);
    logOnce("UGUICommFunc::RemoveCDKFlag isn't built yet");
    return message;
}
std::string UGUICommFunc::getEmailDetailCDK(const std::string& message) {
    HOT_STATIC(getEmailDetailCDK, message);
    logOnce("UGUICommFunc::getEmailDetailCDK isn't built yet");
    return {};
}
std::string UGUICommFunc::RemoveHrefClickTags(const std::string& message) {
    HOT_STATIC(RemoveHrefClickTags, message);
    logOnce("UGUICommFunc::RemoveHrefClickTags isn't built yet");
    return message;
}
std::string UGUICommFunc::RePlaceHtmlTags(const std::string& message, bool noBreak) {
    HOT_STATIC(RePlaceHtmlTags, message, noBreak);
    logOnce("UGUICommFunc::RePlaceHtmlTags isn't built yet");
    return message;
}
std::string UGUICommFunc::RePlacePointClickTags(const std::string& message, bool noBreak) {
    HOT_STATIC(RePlacePointClickTags, message, noBreak);
    logOnce("UGUICommFunc::RePlacePointClickTags isn't built yet");
    return message;
}
std::string UGUICommFunc::getSysItemstr(const std::string& message) {
    HOT_STATIC(getSysItemstr, message);
    logOnce("UGUICommFunc::getSysItemstr isn't built yet");
    return message;
}
std::string UGUICommFunc::GetGuidItemTipstr(const std::string& message) {
    HOT_STATIC(GetGuidItemTipstr, message);
    logOnce("UGUICommFunc::GetGuidItemTipstr isn't built yet");
    return message;
}
Ref<msg::stChatItemMsgStr> UGUICommFunc::GetBase64ChatItem(const std::string& text) {
    HOT_STATIC(GetBase64ChatItem, text);
    logOnce("UGUICommFunc::GetBase64ChatItem isn't built yet");
    return {};
}
std::string UGUICommFunc::ReplaceFaceImageFlag(const std::string& text) {
    HOT_STATIC(ReplaceFaceImageFlag, text);
    logOnce("UGUICommFunc::ReplaceFaceImageFlag isn't built yet");
    return text;
}
