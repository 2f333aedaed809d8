/*
 * Turns chat messages from the server into Chat records, keeps the latest of them and tells
 * observers and the Lua scripts of each. PutData() sorts by channel: some texts become notices,
 * those for the center become tips, and the rest go to AddChatMsg(). ChatLogManger keeps a
 * separate log for each conversation under a checksum of both names; it is filled through
 * BuffChatData(), not by AddChatMsg(), yet ClearData() empties both stores. Faces are cloned from
 * a template that InitData() loads beforehand.
 */
#include "chat_data.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/crc32.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/text_encoding.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(VyChatData) {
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
    ChatLogManger::Instance()->ClearChatLog();
}
void VyChatData::PutData(const Ref<msg::stCretChat>& message) {
    HOT(PutData, message);
    const std::string text =
        RuduzuDedoVazire::Socket::MsgProcess::BytesToString(message->szZeroChatMsg, TextEncoding::GB2312());
    const auto channel = static_cast<emChatType>(message->btChatType);
    // There is no return here: a notice goes on to the tests below and can stand in the chat as
    // well.
    if (channel == emChatType::CHAT_TYPE_SYSTEMNOTICE || message->boBanner == 1) AddSystemNoticeMsg(text);
    // These end as a tip and reach neither chatData nor the scripts.
    if (channel == emChatType::CHAT_TYPE_CENTER) return TipManager::Instance()->ShowTip(text);
    const auto chat = make<Chat>();
    chat->PlayerName = message->szName;
    chat->TargetName = message->szTargetName;
    chat->ChatMsg = text;
    chat->ChatType = message->btChatType;
    chat->PlayerVipLevel = message->VipLevel();
    AddChatMsg(chat);
}
void VyChatData::AddChatMsg(const Ref<Chat>& chat) {
    HOT(AddChatMsg, chat);
    // Tested before adding, so the list settles at MAXDATACOUNT + 1: with a limit of 100 it grows
    // to 101, and from then on each new message pushes out the oldest.
    if (chatData.size() > MAXDATACOUNT) chatData.removeAt(0);
    chatData.add(chat);
    // The record is already in chatData, so an observer that reads the list finds it there.
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(ChatEventType::UPDATECHAT), chat);
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "SendChatForLuaProcess", chat);
}
void VyChatData::AddSystemNoticeMsg(const std::string& text) {
    HOT(AddSystemNoticeMsg, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(ChatEventType::UPDATENOTICE), text);
}
void VyChatData::AddSystemNoticeStaticMsg(const std::string& text) {
    HOT(AddSystemNoticeStaticMsg, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(ChatEventType::UPDATESTATICNOTICE), text);
}

// ---- Faces ----

/// Loads the template of the faces, which CreateEmoji() needs at once.
void VyChatData::InitData() {
    HOT(InitData);
    const auto loader = ResourceLoader::Get();
    if (!loader) return;
    loader->LoadResource(
        "resourcesab/templates/uitemplate/imgface.template", "ImgFace",
        [self = Weak<VyChatData>(this)](const Ref<LoadedRes>& res, const Value&) {
            // The link is weak because the answer may come after this data is gone. If loading
            // fails, face_ stays empty and CreateEmoji() gives null.
            if (const auto still = self.get(); still && res) still->face_ = res->obj.as<SceneObject>();
        },
        LoadOptions::HightPriority);
}
Ref<Image> VyChatData::CreateEmoji(const std::string& emojiName) {
    HOT(CreateEmoji, emojiName);
    const auto image = face_ ? face_->clone(nullptr)->get<Image>() : nullptr;
    const auto& rows = GameDBConfig::Instance()->m_FaceImageDataDic;
    // A name without a row still gives an image, with the picture that the template came with.
    if (image && rows.has(emojiName))
        ImageExtend::SetRes(image, "resourcesab/sprite/ui_liaotian.package", "ui_liaotian", rows[emojiName]->ImageName,
                            false, false, {}, LoadOptions::HightPriority);
    return image;
}

// ---- Conversations ----

DESCRIBE(ChatLogManger) { CONSTANTS(MAX_BUFF_COUNT); }
void ChatLogManger::BuffChatData(const Ref<Chat>& chat) {
    HOT(BuffChatData, chat);
    if (!chat) return;
    const std::string& own = UserInfo::Instance()->m_strName;
    // The other side's name is used whichever way the message went: if the player is Red, both Red
    // to Blue and Blue to Red are filed under the checksum of "RedBlue". Whoever asks
    // GetTargetQueue() must build the key in the same order, own name first.
    AddChat(CRC32::GetCRC32(own + (chat->PlayerName == own ? chat->TargetName : chat->PlayerName)), chat);
}
void ChatLogManger::AddChat(u32 key, const Ref<Chat>& chat) {
    HOT(AddChat, key, chat);
    // Makes sure that there is a list to add to, as the first message of a conversation finds
    // none.
    CheckKeyContained(key);
    if (BUp(key)) RemoveChat(key);
    BuffChatLog[key].add(chat);
}
void ChatLogManger::CheckKeyContained(u32 key) {
    HOT(CheckKeyContained, key);
    if (!BuffChatLog.has(key)) BuffChatLog.set(key, {});
}
bool ChatLogManger::BUp(u32 key) {
    HOT(BUp, key);
    // Like chatData, a conversation may go one past its limit before the oldest message is
    // dropped.
    return BuffChatLog.has(key) && BuffChatLog[key].size() > MAX_BUFF_COUNT;
}
void ChatLogManger::RemoveChat(u32 key) {
    HOT(RemoveChat, key);
    if (BuffChatLog.has(key) && !BuffChatLog[key].empty()) BuffChatLog[key].removeAt(0);
}
std::optional<List<Ref<Chat>>> ChatLogManger::GetTargetQueue(u32 key) {
    HOT(GetTargetQueue, key);
    // An unknown key gives nullopt, which tells a conversation without a log from one whose list
    // is empty.
    return BuffChatLog.has(key) ? std::optional(BuffChatLog[key]) : std::nullopt;
}
void ChatLogManger::ClearChatLog() {
    HOT(ClearChatLog);
    BuffChatLog.clear();
}
