/*
 * Keeps the servers by group, remembers the last two entered, and splits notices into texts by
 * title. SetData has to run before the lookups can find anything, since they search only the
 * groups it builds. Preferences hold ids alone, so a remembered server appears only while it is
 * listed and its content fits this run.
 */
#include "server_list_new.hpp"
#include "engine/core/text.hpp"
#include "engine/device/preferences.hpp"

DESCRIBE(ServerItemData_Ours) {}

DESCRIBE(Data) {}

DESCRIBE(ServerMsgData) {}

DESCRIBE(ContentData) {
    MEMBERS(m_Title_Content_Dic);
    READONLY(M_Titie_Content_Dic, M_Titie_Content_Dic);
}

std::optional<ContentData::Notices> ContentData::M_Titie_Content_Dic() {
    HOT(M_Titie_Content_Dic);
    // The result is built once and kept, so later changes to title or context don't show. An empty
    // title isn't remembered as a result, and the next call tries again.
    if (m_Title_Content_Dic || title.empty()) return m_Title_Content_Dic;
    // A named local, because the pieces of split become strings of their own only in the loop.
    const std::string lines = replaced(context, "<br>", "\n");
    const auto titles = split(title, '^'), texts = split(lines, '^');
    m_Title_Content_Dic = Notices();
    // Titles and texts are paired by position, and the shorter side sets the end: titles A^B^C
    // with texts x^y give A with x and B with y, and C is dropped.
    for (std::size_t i = 0; i < std::min(titles.size(), texts.size()); ++i)
        m_Title_Content_Dic->set(std::string(titles[i]), std::string(texts[i]));
    return m_Title_Content_Dic;
}
std::string ContentData::ToString() const {
    HOT(ToString);
    return formatText("title:{0}    context:{1}", {title, context});
}

DESCRIBE(NoticeData) { READONLY(Content, Content); }

std::optional<ContentData::Notices> NoticeData::Content() {
    HOT(Content);
    // An error, an empty list or a null first entry gives no value at all, unlike an empty set of
    // notices.
    if (ErrorCode != 0 || Data.empty() || !Data[0]) return {};
    return Data[0]->M_Titie_Content_Dic();
}

DESCRIBE(VyServerListNew) {
    READONLY(M_ServerItemData_OursDic, M_ServerItemData_OursDic);
    STATICS(m_CurSelServerItemData, cdnUrl, noticeData);
}

/// Whether its content is of the kind that this run has: everybody's, or a server's own.
static bool fits(const ServerItemData_Ours& server) {
    const std::string& mode = VyServerListNew::cdnUrl;
    // With no mode set, every server fits. "normal" admits those with an empty CDN, and any other
    // mode those with one of their own.
    return mode.empty() || server.CDN.empty() == (mode == "normal");
}

void VyServerListNew::SetData(const List<Server>& server_list) {
    HOT_STATIC(SetData, server_list);
    // Reverses the list that was passed in, in place, so each group lists its servers from last to
    // first.
    for (int i = 0, j = server_list.size() - 1; i < j; ++i, --j) std::swap(server_list[i], server_list[j]);
    groups_.clear();
    for (const Server& server : server_list) {
        if (!server || !fits(*server)) continue;
        const std::string label = server->labelName.empty() ? "其他" : server->labelName;
        // A group is made when its first fitting server arrives, so filtering leaves no empty
        // groups.
        if (!groups_.has(label)) groups_.set(label, {});
        groups_[label].add(server);
    }
    // The same server as it is now: it may have moved, or be in maintenance.
    if (m_CurSelServerItemData) m_CurSelServerItemData = GetServerItemData_OursById(m_CurSelServerItemData->tid);
}
VyServerListNew::Groups VyServerListNew::M_ServerItemData_OursDic() {
    HOT_STATIC(M_ServerItemData_OursDic);
    return groups_;
}
VyServerListNew::Server VyServerListNew::GetServerItemData_OursById(int tid) {
    HOT_STATIC(GetServerItemData_OursById, tid);
    // Ids below 1 stand for no server, so a stored 0 finds nothing.
    if (tid < 1) return nullptr;
    for (const auto& [label, servers] : groups_)
        for (const auto& server : servers)
            if (server->tid == tid) return server;
    return nullptr;
}

// ---- The servers entered last ----

static constexpr auto newestKey = "m_RecentServerItemData1", beforeKey = "m_RecentServerItemData2";

void VyServerListNew::TryGet_RecentServerItemData(Server& first, Server& second) {
    HOT_STATIC(TryGet_RecentServerItemData, first, second);
    const int newest = thePreferences().get<int>(newestKey), before = thePreferences().get<int>(beforeKey);
    first = GetServerItemData_OursById(newest);
    // Equal ids would show one server twice, so the second stays empty. Either result can be null
    // if its server isn't listed.
    second = before == newest ? nullptr : GetServerItemData_OursById(before);
}
void VyServerListNew::Set_RecentServerItemData(const Server& item) {
    HOT_STATIC(Set_RecentServerItemData, item);
    const int newest = thePreferences().get<int>(newestKey);
    // Entering the same server again must not push out the one before. With 5 and 3 stored,
    // entering 8 leaves 8 and 5, and a second entry of 8 changes nothing.
    if (newest == item->tid) return;
    thePreferences().set(beforeKey, newest);
    thePreferences().set(newestKey, item->tid);
}
