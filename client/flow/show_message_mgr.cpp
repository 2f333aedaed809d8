/*
 * Writes the text of a message to the log as a warning; neither the confirm nor the cancel
 * callback is called, so a caller can't count on an answer.
 */
#include "show_message_mgr.hpp"

DESCRIBE(VyShowMessageMgr) { METHODS(ShowMe, ShowMe2, Close); }

void VyShowMessageMgr::ShowMe(const Callback<void()>& onConfirm, const std::string& strMessageTips) {
    HOT_STATIC(ShowMe, onConfirm, strMessageTips);
    logOnce("VyShowMessageMgr::ShowMe isn't built yet");
    // Comes apart from the notice above, so that each message's own text reaches the log.
    logWarning(strMessageTips);
}
void VyShowMessageMgr::ShowMe2(const Callback<void()>& onConfirm, const Callback<void()>& onCancel,
                               const std::string& strMessageTips) {
    HOT_STATIC(ShowMe2, onConfirm, onCancel, strMessageTips);
    logOnce("VyShowMessageMgr::ShowMe2 isn't built yet");
    logWarning(strMessageTips);
}
void VyShowMessageMgr::Close() {
    HOT_STATIC(Close);
    logOnce("VyShowMessageMgr::Close isn't built yet");
}
