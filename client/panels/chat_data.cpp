/*
 * Passes system notices on to the observers of the chat data, and empties the stored chat lines. A
 * notice is not kept here: its text goes straight to the data subject manager, with this object as
 * the subject and a ChatEventType number that tells normal notices from static ones.
 */
#include "chat_data.hpp"
#include "client/foundation/data_subject_manager.hpp"

DESCRIBE(VyChatData) {
    METHODS(ClearData, PutData, AddChatMsg, AddSystemNoticeMsg, AddSystemNoticeStaticMsg, CreateEmoji);
    READONLY(dataType, dataType);
    CONSTANTS(MAXDATACOUNT);
    ENUMS(ChatEventType);
}
DESCRIBE_ALL(Chat)

// ---- VyChatData ----

VyDataType VyChatData::dataType() const {
    HOT(dataType);
    return VyDataType::emChatData;
}
void VyChatData::ClearData() {
    HOT(ClearData);
    chatData.clear();
}
void VyChatData::PutData(const Ref<msg::stCretChat>& message) {
    HOT(PutData, message);
    logOnce("VyChatData::PutData isn't built yet");
}
void VyChatData::AddChatMsg(const Ref<Chat>& chat) {
    HOT(AddChatMsg, chat);
    logOnce("VyChatData::AddChatMsg isn't built yet");
}
void VyChatData::AddSystemNoticeMsg(const std::string& text) {
    HOT(AddSystemNoticeMsg, text);
    // The event goes out as a plain int: UPDATENOTICE is 1, as the enum counts from UPDATECHAT at
    // 0.
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(ChatEventType::UPDATENOTICE), text);
}
void VyChatData::AddSystemNoticeStaticMsg(const std::string& text) {
    HOT(AddSystemNoticeStaticMsg, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(ChatEventType::UPDATESTATICNOTICE), text);
}
Ref<Image> VyChatData::CreateEmoji(const std::string& emojiName) {
    HOT(CreateEmoji, emojiName);
    logOnce("VyChatData::CreateEmoji isn't built yet");
    return {};
}
