// What was said.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "engine/ui/image.hpp"

// One chat line together with what is known of its sender: name, level and VIP level travel with
// the text.
class Chat : public Object {
    CLASS(Chat, Object);

public:
    FIELD(std::string, PlayerName);
    FIELD(std::string, ChatMsg);
    // Kept as a plain int, hence the cast. A line whose type nobody sets counts as CHAT_TYPE_All.
    FIELD(int, ChatType) = static_cast<int>(emChatType::CHAT_TYPE_All);
    FIELD(std::string, TargetName);  // of a private line
    FIELD(u32, PlayerVipLevel);
    FIELD(u8, PlayerLevel);
    FIELD(u8, PlayerZSLevel);
};

// Holds the chat lines as one of the client's data objects; dataType() tells it from the others.
class VyChatData : public VyBaseData {
    CLASS(VyChatData, VyBaseData);

public:
    // clang-format off
    INNER_ENUM(ChatEventType, int,
        UPDATECHAT, UPDATENOTICE, UPDATESTATICNOTICE, BEGINGVOICE, ENDVOICE, SENDVOICECALLBACK, PLAYMYVOICE,
        PLAYOTHERVOICE,
        ONVOICEENTER = 9, ONVOICEEXIT, PLAYVOICEOVER, CHATLOG, CANTCHATSET);
    // clang-format on
    static constexpr int MAXDATACOUNT = 20;
    FIELD(List<Ref<Chat>>, chatData);  // the oldest first

    VyDataType dataType() const override;
    void ClearData() override;
    void PutData(const Ref<msg::stCretChat>& message);
    void AddChatMsg(const Ref<Chat>& chat);
    // Neither kind of notice enters chatData, so ClearData() has no effect on them.
    void AddSystemNoticeMsg(const std::string& text);
    void AddSystemNoticeStaticMsg(const std::string& text);
    /// A face for a text; nothing while its template isn't loaded.
    Ref<Image> CreateEmoji(const std::string& emojiName);
};
