/*
 * Keeps one event for each message type that somebody has observed and sends a notice to the
 * observers of its type alone; a type without an entry is passed over.
 */
#include "message_notify.hpp"
#include "client/foundation/sending.hpp"

DESCRIBE(VyMessageNotify) {}

void VyMessageNotify::AddOnChangedCallback(VyMessageType messageType, const Ref<VyMsgIObserver>& observer) {
    HOT(AddOnChangedCallback, messageType, observer);
    if (!m_subjectDic.has(messageType)) m_subjectDic.set(messageType, {});
    // RemoveOnChangedCallback() has to build this same binding, or it wouldn't find the observer
    // again.
    m_subjectDic[messageType].addOnce(on<&VyMsgIObserver::OnDataChange>(&*observer));
}
void VyMessageNotify::RemoveOnChangedCallback(VyMessageType messageType, const Ref<VyMsgIObserver>& observer) {
    HOT(RemoveOnChangedCallback, messageType, observer);
    if (m_subjectDic.has(messageType)) m_subjectDic[messageType].remove(on<&VyMsgIObserver::OnDataChange>(&*observer));
}
void VyMessageNotify::Notify(VyMessageType messageType, int type, const Value& obj) {
    HOT(Notify, messageType, type, obj);
    if (!m_subjectDic.has(messageType)) return;
    sendTo(m_subjectDic[messageType], "an observer of messages", messageType, type, obj);
}
