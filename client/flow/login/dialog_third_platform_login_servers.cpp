// The servers of the older platform login: which one is chosen, and the lists to choose from.
#include "client/content/update/code_update_mgr.hpp"
#include "client/flow/login/dialog_third_platform_login.hpp"
#include "engine/device/preferences.hpp"

// ---- The chosen one ----

void DialogThirdPlatformLogin::SelectServer(const Server& info) {
    HOT(SelectServer, info);
    // Set before ShowState, which would otherwise find no choice and load a remembered server
    // instead. The server must not be null, since its cdn is read next; ShowState then writes its
    // name.
    selectServer = info;
    SetPackageVer(info->cdn);
    ShowState(LoginState::EnterGame);
}
void DialogThirdPlatformLogin::SetServerName() {
    HOT(SetServerName);
    // Both labels get the title with the status in brackets. Without a choice they are cleared, so
    // no earlier name stays.
    const std::string name =
        selectServer
            ? formatText("{0}({1})", {selectServer->title, ServerListSubItemPanel::servertStatus(selectServer->state)})
            : "";
    m_isRecommendText->setText(name);
    m_CurChooseServerNameLabel->setText(name);
}
// Chooses the first server in state 101, or the first one listed if none is in it: states 102,
// 101, 101 give the second. With an empty list the present choice stays. It also runs as the
// listener that Init registers, and replaces a choice without writing the labels.
void DialogThirdPlatformLogin::UpdateNewServer() {
    HOT(UpdateNewServer);
    const Servers all = ServerListManager::Instance()->listServer;
    Server first;
    for (const Server& server : all) {
        if (!server) continue;
        if (!first) first = server;
        if (server->state != "101") continue;
        selectServer = server;
        return;
    }
    if (first) selectServer = first;
}

// ---- Those entered last: "id+address&", the newest first ----

void DialogThirdPlatformLogin::LoadLastServerInfo() {
    HOT(LoadLastServerInfo);
    // Emptied first, so that repeated loads don't add the same servers twice.
    lstLastServerInfo.clear();
    const auto stored = thePreferences().get<std::string>(LAST_LOGION_INFO);
    if (stored.empty()) return UpdateNewServer();
    const auto known = ServerListManager::Instance();
    for (const std::string_view entry : split(stored, '&')) {
        const auto parts = split(entry, '+');
        // The text ends with a separator, and an empty piece after it is skipped here. Only the id
        // is used for the lookup; the address just has to be present.
        if (parts.size() != 2) continue;
        const Server server = known->GetServerInfo(std::string(parts[0]));
        // The newest entry comes first, so with nothing chosen "7+hostA&5+hostB&" selects server 7
        // if it is listed, and 5 is only remembered.
        if (!selectServer) selectServer = server;
        if (server) lstLastServerInfo.add(server);
        else if (!known->listServer.empty()) selectServer = known->listServer[0];
    }
    if (!selectServer) UpdateNewServer();  // nothing in it could be read
}
void DialogThirdPlatformLogin::SaveLastServerLst(int count) {
    HOT(SaveLastServerLst, count);
    // The chosen server must not be null and leads the list; older ones follow until count is
    // reached, without repeating it. Choosing 5 with 7, 5, 3 remembered and a count of 2 stores 5
    // and 7.
    Servers newest{selectServer};
    for (const Server& server : lstLastServerInfo)
        if (newest.size() < count && server && server->truezoneid != selectServer->truezoneid) newest.add(server);
    std::string text;
    for (const Server& server : newest) text += server->truezoneid + "+" + server->ip + "&";
    thePreferences().set(std::string(LAST_LOGION_INFO), text);
}

// ---- The lists ----

void DialogThirdPlatformLogin::SetSeverInfo() {
    HOT(SetSeverInfo);
    const auto regions = ServerListManager::Instance()->listRegion;
    m_ServerNameListView->RemoveAll();
    m_ServerNameListView->setDataCount(regions.size());
    // The second list starts with the first region that has servers; empty ones are passed over
    // here but still count as rows.
    for (const auto& region : regions) {
        if (!region || region->list.empty()) continue;
        SetSubSeverInfo(region->list);
        break;
    }
    m_ServerNameListView->SetViewPosition(0);
}
void DialogThirdPlatformLogin::lstViewServerUpDate(const Ref<VyUGUIListViewItem>& item, int index) {
    HOT(lstViewServerUpDate, item, index);
    const auto regions = ServerListManager::Instance()->listRegion;
    if (index < 0 || index >= regions.size() || !regions[index]) return;
    const auto row = item.as<ServerListItemPanel>();
    row->SetData(regions[index], on<&DialogThirdPlatformLogin::OnServerListItemClick>(this));
    // Set on each update, not just for the chosen row, because a reused row may still carry the
    // highlight of another region.
    row->SetChecked(index == theClickItem);
}
void DialogThirdPlatformLogin::OnServerListItemClick(const Ref<ServerListItemPanel>& row) {
    HOT(OnServerListItemClick, row);
    theClickItem = row->Index();
}

void DialogThirdPlatformLogin::SetSubSeverInfo(const Servers& servers) {
    HOT(SetSubSeverInfo, servers);
    lstSubServerInfo = {};
    for (const Server& server : servers)
        if (server && (CodeUpdateMgr::Get() || server->cdn == cdnUrl)) lstSubServerInfo.add(server);
    m_ServerSubListView->RemoveAll();
    m_ServerSubListView->setDataCount(lstSubServerInfo.size());
    m_ServerSubListView->SetViewPosition(0);
    // The list scrolls only when it is too long to be seen as a whole.
    m_ServerSubListView->scrollView->horizontal = false;
    // Measured after the count is set, as the content's height depends on the rows.
    m_ServerSubListView->scrollView->vertical =
        m_ServerSubListView->GetContentSize().y > m_ServerSubListView->GetViewRealSize().y;
}
void DialogThirdPlatformLogin::lstViewSubServerUpDate(const Ref<VyUGUIListViewItem>& item, int index) {
    HOT(lstViewSubServerUpDate, item, index);
    if (index >= 0 && index < lstSubServerInfo.size())
        item.as<ServerListSubItemPanel>()->SetData(lstSubServerInfo[index]);
}
