// The game's servers and notices, as the operator's web services send them.
#pragma once
#include "engine/core/describe.hpp"

// clang-format off
ENUM(EmServerState, int,
    emXinQu = 101,
    emChangTong,
    emYoungJi,
    emFanMang,
    emLiXingWeiHu = 111,
    emLinShiWeiHu,
    emShuJuHuTong,
    emNeiBuCeShi = 201,
    emDaiKaiFang)
// clang-format on

class ServerItemData_Ours : public Object {
    CLASS(ServerItemData_Ours, Object);

public:
    FIELD(int, tid);  // which server it really is
    FIELD(std::string, server_name);
    FIELD(int, tradeid);
    FIELD(int, server_status);  // EmServerState
    FIELD(int, server_id);      // its zone
    FIELD(int, server_suggest);
    FIELD(std::string, server_address);  // "host:port"; only the host counts
    FIELD(std::string, LoginPort);
    FIELD(std::string, labelName);  // its group
    FIELD(std::string, CDN);        // where its content lies; empty: where everybody's does
    FIELD(std::string, port);
};

/// What ServerMsgData::Data holds.
class Data : public Object {
    CLASS(Data, Object);

public:
    FIELD(std::string, Ver);
    FIELD(std::optional<List<Ref<ServerItemData_Ours>>>, server_list);
};

class ServerMsgData : public Object {
    CLASS(ServerMsgData, Object);

public:
    FIELD(int, ErrorCode);  // 0: fine; -1: Data says what is wrong
    FIELD(std::string, Message);
    FIELD(std::string, Data);  // JSON once more
};

class ContentData : public Object {
    CLASS(ContentData, Object);

public:
    using Notices = Dict<std::string, std::string>;  // texts by title
    std::optional<Notices> M_Titie_Content_Dic();
    std::string ToString() const;

    FIELD(std::string, title);    // several, separated by ^
    FIELD(std::string, context);  // the same
    FIELD(std::string, enableDate);
    FIELD(std::string, disableDate);
    FIELD(std::string, ad);
    FIELD(std::string, type);

    std::optional<Notices> m_Title_Content_Dic;  // once they were asked for
};

class NoticeData : public Object {
    CLASS(NoticeData, Object);

public:
    std::optional<ContentData::Notices> Content();

    FIELD(int, ErrorCode);
    FIELD(std::string, Message);
    FIELD(List<Ref<ContentData>>, Data);  // only the first one counts
};

/// All of it is static: it stays from login to login.
class VyServerListNew : public Object {
    CLASS(VyServerListNew, Object);

public:
    using Server = Ref<ServerItemData_Ours>;
    using Groups = Dict<std::string, List<Server>>;

    static void SetData(const List<Server>& server_list);
    static Groups M_ServerItemData_OursDic();
    static Server GetServerItemData_OursById(int tid);  // none when it isn't listed
    static void TryGet_RecentServerItemData(Server& first, Server& second);
    static void Set_RecentServerItemData(const Server& item);

    static inline Server m_CurSelServerItemData;  // chosen in the dialog
    static inline std::string cdnUrl;             // of the server entered in this run; "normal": it had none of its own
    static inline std::optional<ContentData::Notices> noticeData;

private:
    static inline Groups groups_;
};
