// A server's row in the older platform login dialog.
#pragma once
#include "client/flow/server_list_manager.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/controls/ugui_text.hpp"

class ServerListSubItemPanel : public VyUGUIListViewItem {
    CLASS(ServerListSubItemPanel, VyUGUIListViewItem);

public:
    void Init() override;
    void SetData(const Ref<ServerItemInfo>& server);
    Ref<ServerItemInfo> GetServerInfo();
    /// A word for an EmServerState, given as text; empty for any other.
    static std::string servertStatus(const std::string& state);

    FIELD(Ref<VyUGUITextPro>, m_ServerIndexText);
    FIELD(Ref<ServerItemInfo>, data);
};
