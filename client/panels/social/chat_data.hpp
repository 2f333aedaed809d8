// What was said.
#pragma once
#include "client/foundation/base_data.hpp"
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "engine/ui/image.hpp"

class Chat : public Object {
    CLASS(Chat, Object);

public:
    FIELD(std::string, PlayerName);
    FIELD(std::string, ChatMsg);
    FIELD(int, ChatType) = static_cast<int>(emChatType::CHAT_TYPE_All);
    FIELD(std::string, TargetName);  // of a private line
    FIELD(u32, PlayerVipLevel);
    FIELD(u8, PlayerLevel);
    FIELD(u8, PlayerZSLevel);
};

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
    void AddSystemNoticeMsg(const std::string& text);
    void AddSystemNoticeStaticMsg(const std::string& text);
    /// A face for a text; nothing while its template isn't loaded.
    Ref<Image> CreateEmoji(const std::string& emojiName);
    void InitData() override;

private:
    Ref<SceneObject> face_;
};

/// What the player and each of the others have said to each other.
class ChatLogManger : public SingletonTemplate<ChatLogManger> {
    CLASS(ChatLogManger, SingletonTemplate<ChatLogManger>);

public:
    static constexpr int MAX_BUFF_COUNT = 50;
    void BuffChatData(const Ref<Chat>& chat);
    // `key` stands for the conversation: the check sum of both names, CRC32.GetCRC32(own .. other).
    void AddChat(u32 key, const Ref<Chat>& chat);
    void CheckKeyContained(u32 key);  // begins a conversation that is new
    bool BUp(u32 key);                // whether it is full
    void RemoveChat(u32 key);         // its oldest line
    std::optional<List<Ref<Chat>>> GetTargetQueue(u32 key);
    void ClearChatLog();

    using Logs = Dict<u32, List<Ref<Chat>>>;
    FIELD(Logs, BuffChatLog);
};
