/*
 * Finds servers by id among labelled groups and picks the notices out of a reply. The groups
 * belong to the class rather than to an object, so all callers share them. NoticeData checks the
 * reply and then leaves the rest to its first entry.
 */
#include "server_list_new.hpp"

DESCRIBE(ServerItemData_Ours) {}

DESCRIBE(Data) {}

DESCRIBE(ServerMsgData) {}

DESCRIBE(ContentData) {
    METHODS(ToString);
    READONLY(M_Titie_Content_Dic, M_Titie_Content_Dic);
}

std::optional<ContentData::Notices> ContentData::M_Titie_Content_Dic() {
    HOT(M_Titie_Content_Dic);
    logOnce("ContentData::M_Titie_Content_Dic isn't built yet");
    return {};
}
std::string ContentData::ToString() const {
    HOT(ToString);
    // Title "A" and context "B" give "title:A    context:B".
    return formatText("title:{0}    context:{1}", {title, context});
}

DESCRIBE(NoticeData) { READONLY(Content, Content); }

std::optional<ContentData::Notices> NoticeData::Content() {
    HOT(Content);
    // An error code, an empty list and an empty first entry all give the same answer, none. The
    // order matters, as Data[0] may be read only once the list is known to have an entry.
    if (ErrorCode != 0 || Data.empty() || !Data[0]) return {};
    return Data[0]->M_Titie_Content_Dic();
}

DESCRIBE(VyServerListNew) {
    METHODS(SetData, GetServerItemData_OursById, TryGet_RecentServerItemData, Set_RecentServerItemData);
    READONLY(M_ServerItemData_OursDic, M_ServerItemData_OursDic);
    STATICS(m_CurSelServerItemData, cdnUrl, noticeData);
}

void VyServerListNew::SetData(const List<Server>& server_list) {
    HOT_STATIC(SetData, server_list);
    logOnce("VyServerListNew::SetData isn't built yet");
}
VyServerListNew::Groups VyServerListNew::M_ServerItemData_OursDic() {
    HOT_STATIC(M_ServerItemData_OursDic);
    return groups_;
}
VyServerListNew::Server VyServerListNew::GetServerItemData_OursById(int tid) {
    HOT_STATIC(GetServerItemData_OursById, tid);
    // An id below 1 is never looked up, so 0 can stand for no server.
    if (tid < 1) return nullptr;
    // Stops at the first match, so a server listed under two labels is found through the earlier
    // one.
    for (const auto& [label, servers] : groups_)
        for (const auto& server : servers)
            if (server->tid == tid) return server;
    return nullptr;
}
void VyServerListNew::TryGet_RecentServerItemData(Server& first, Server& second) {
    HOT_STATIC(TryGet_RecentServerItemData, first, second);
    logOnce("VyServerListNew::TryGet_RecentServerItemData isn't built yet");
}
void VyServerListNew::Set_RecentServerItemData(const Server& item) {
    HOT_STATIC(Set_RecentServerItemData, item);
    logOnce("VyServerListNew::Set_RecentServerItemData isn't built yet");
}
