// A server's row in the older platform login dialog.
#pragma once
#include "client/flow/login/server_list_manager.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/controls/ugui_text.hpp"

class ServerListSubItemPanel : public VyUGUIListViewItem, public EventHandler {
    CLASS(ServerListSubItemPanel, VyUGUIListViewItem);

public:
    void Init() override;
    void SetData(const Ref<ServerItemInfo>& server);
    Ref<ServerItemInfo> GetServerInfo();
    void OnPointerClick(const Ref<PointerEvent>& event);  // chooses it
    /// A word for an EmServerState, given as text; empty for any other.
    static std::string servertStatus(const std::string& state);

    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick; }
    void handle(UiEvent, const Ref<PointerEvent>& event) override { OnPointerClick(event); }

    FIELD(Ref<VyUGUITextPro>, m_ServerIndexText);
    FIELD(Ref<ServerItemInfo>, data);
};
