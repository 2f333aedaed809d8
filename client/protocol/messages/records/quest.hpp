// Command group 9: quests, and texts between the scripts of both sides.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/protocol/messages/record.hpp"

class TaskEvent;
class TaskReward;

namespace msg {

struct stQuestInfo : Record {
    CLASS(stQuestInfo, Record);
    FIELD(u32, id);
    FIELD(u32, questsection);
    FIELD(u32, uiquestType);  // emTaskType
    FIELD(u32, questsubtype);
    FIELD(u32, questlv);
    FIELD(u32, timelimit);
    FIELD(u32, beginnpcid);
    FIELD(Text<48>, beginnpcname);
    FIELD(u32, endnpcid);
    FIELD(u32, endnpcfaceid);
    FIELD(Text<48>, endnpcname);
    FIELD(Text<48>, questname);
    FIELD(Text<512>, dis);
    FIELD(Text<512>, targetdis);
    FIELD(Text<1024>, strReward);
    FIELD(u8, btStar);
    FIELD(u8, bitemChoose);  // not 0: the player chooses a reward
    FIELD(u8, byteState);    // emTaskState

    emTaskType questType() const;
    void setQuestType(emTaskType value);
    emTaskState nState() const;
    void setNState(emTaskState value);
    bool itemchoose() const;
    u32 nTaskTargetID() const;  // from the tables; 0: none
    int taskSort() const;       // its place among the quests: what was set, or else from the tables
    void setTaskSort(int value);
    bool showFinishEffect = true;
    bool showGuideWZAD = true;
    bool isFromServer = false;  // others are built by the client

    // What the texts say, read when it is first asked for.
    Ref<TaskEvent> TargetEvent();
    void setTargetEvent(const Ref<TaskEvent>& event);
    List<Ref<TaskReward>> lstRewards();
    void decoded() override;

private:
    int taskSort_ = -1;
    Ref<TaskEvent> event_;
    std::optional<List<Ref<TaskReward>>> rewards_;
};

struct stQuestAchieveMent : Record {
    CLASS(stQuestAchieveMent, Record);
    FIELD(int, nAmId);
    FIELD(int, nAmNow);
    FIELD(u8, btState);
};

/// A choice in the dialog with an NPC.
struct stQuestSubmit : Record {
    MESSAGE(stQuestSubmit, 0x0109);  // sent
    FIELD(u8, questType);
    FIELD(Text<116>, funcname);  // the server's function
    FIELD(u8, byteShoeOne);
    FIELD(Text<48>, szinput);
    FIELD(u32, chooseidx);
    FIELD(int, ndialogng);
    FIELD(u8, btCostType);

    bool boShowOne() const;
};

/// A new quest.
struct stQuestCreate : Record {
    MESSAGE(stQuestCreate, 0x0209);  // received
    FIELD(Ref<stQuestInfo>, questInfo);
};

/// Progress of a quest.
struct stQuestDoing : Record {
    MESSAGE(stQuestDoing, 0x0309);  // received
    FIELD(u32, id);
    FIELD(u8, btQuestStatus);  // emTaskState
    FIELD(Text<300>, szExtendsData);
    FIELD(Blob, btMenuarr);  // what to do now, in the servers' code page

    emTaskState queststatus() const;
    std::string menuarr() const;
    Ref<TaskEvent> m_TaskEvent();  // what menuarr says
    void decoded() override;

private:
    Ref<TaskEvent> event_;
};

struct stQuestFinish : Record {
    MESSAGE(stQuestFinish, 0x0409);  // received
    FIELD(u32, id);
    FIELD(u8, queststatus);
};

/// An NPC speaks.
struct stQuestDialog : Record {
    MESSAGE(stQuestDialog, 0x0509);  // received
    FIELD(u32, dwtmpid);
    FIELD(u32, dwscript);
    FIELD(Blob, btMenuArr);  // text and choices, in the servers' code page

    std::string menuArr() const;
};

struct stQuestDelete : Record {
    MESSAGE(stQuestDelete, 0x0609);  // received
    FIELD(u8, bterrorcode);
    FIELD(u32, id);
};

/// All quests of the character.
struct stQuestLogin : Record {
    MESSAGE(stQuestLogin, 0x0709);  // received
    FIELD(List<Ref<stQuestInfo>>, questinfos);

    static constexpr u16 _value = __value;  // scripts know it by this name
};

/// The quests that could be taken; an empty one asks for them.
struct stQuestRefresh : Record {
    MESSAGE(stQuestRefresh, 0x0809);  // both ways
    FIELD(List<Ref<stQuestInfo>>, refreshinfos);
};

/// The mark over an NPC.
struct stQuestTips : Record {
    MESSAGE(stQuestTips, 0x0909);  // received
    FIELD(u32, npcid);
    FIELD(u8, btnpcshowstatus);  // NpcState

    NpcState npcshowstatus() const;
};

/// A text of the server's scripts.
struct stQuestScriptData : Record {
    MESSAGE(stQuestScriptData, 0x1909);  // received
    FIELD(u32, dwDataType);              // 1: asks for a change of map
    FIELD(Blob, DataArr);
};

/// A text for the server's scripts.
struct stQuestClientData : Record {
    MESSAGE(stQuestClientData, 0x1A09);  // sent
    FIELD(u32, type);                    // 1
    FIELD(Blob, data);
};

struct stQuestSendQuestInfo : Record {
    MESSAGE(stQuestSendQuestInfo, 0x1B09);  // received
    FIELD(u8, btType);                      // 0: could be taken, 1: an NPC was visited
    FIELD(Ref<stQuestInfo>, info);
};

struct stQuestFilmDialogugData : Record {
    MESSAGE(stQuestFilmDialogugData, 0x1C09);  // for scripts
    FIELD(u32, dwQuestId);
    FIELD(int, nStatus);
    FIELD(int, nType);
    FIELD(Blob, btDataArr);

    std::string DataArr() const;
};

struct stQuestClientFinish : Record {
    MESSAGE(stQuestClientFinish, 0x1D09);  // for scripts
    FIELD(u32, dwQuestId);
};

/// The finished quests of a type; an empty one asks for them.
struct stQuestClientGetByType : Record {
    MESSAGE(stQuestClientGetByType, 0x1E09);  // both ways
    FIELD(u8, byteType);                      // emTaskType
    FIELD(List<Ref<stQuestInfo>>, questinfos);

    emTaskType btType() const;
};

struct stAllQuestAchieveMent : Record {
    MESSAGE(stAllQuestAchieveMent, 0x3209);  // for scripts
};

struct stAllQuestAchieveMentRet : Record {
    MESSAGE(stAllQuestAchieveMentRet, 0x3309);  // for scripts
    FIELD(List<Ref<stQuestAchieveMent>>, questinfos);
};

struct stEveryDayQuestRefresh : Record {
    MESSAGE(stEveryDayQuestRefresh, 0x3409);  // for scripts
    FIELD(int, nType);
    FIELD(List<Ref<stQuestInfo>>, refreshinfos);
};

struct stWstQuestRefresh : Record {
    MESSAGE(stWstQuestRefresh, 0x3509);  // for scripts
    FIELD(int, nType);
    FIELD(List<Ref<stQuestInfo>>, refreshinfos);
};

/// Widths of texts, as scripts know them. Some members are wider.
struct stQuestNameLenDefine : Object {
    CLASS(stQuestNameLenDefine, Object);
    static constexpr int MAX_QUEST_NAME_LEN = 48;
    static constexpr int MAX_QUEST_DESC_LEN = 512;
    static constexpr int MAX_QUEST_REWARD_LEN = 512;
    static constexpr int MAX_QUEST_FUNC_LEN = 128;
    static constexpr int MAX_GUILD_NAME_LEN_ = 48;
    static constexpr int MAX_GUILD_NOTICE_LEN_ = 512;
    static constexpr int MAX_MEMBER_LVL_COUNT_ = 10;
    static constexpr int MAX_GUILD_EVENTS_LEN_ = 512;
    static constexpr int MAX_GUILD_LEVEL_ = 6;
    static constexpr int MAX_GUILD_WAR_TIME_ = 3600;
    static constexpr int MAX_GUILD_RELATION_LEN = 8192;
    static constexpr int MAX_TEAM_NAME_LEN = 48;
    static constexpr int MAX_USER_NAME_LEN = 48;
};

}  // namespace msg
