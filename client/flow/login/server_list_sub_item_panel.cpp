/*
 * Shows one server as a list row, its title followed by a status word in brackets, and on a click
 * hands that server to the third-platform login dialog. Init finds the label once, SetData fills
 * it and keeps the server, and the click handler passes the kept server on. Init has to run before
 * SetData, which writes to the label straight away.
 */
#include "server_list_sub_item_panel.hpp"
#include "client/flow/login/dialog_third_platform_login.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(ServerListSubItemPanel) {}

void ServerListSubItemPanel::Init() {
    HOT(Init);
    VyUGUIListViewItem::Init();
    m_ServerIndexText = GetCtrlByName("Textqu").as<VyUGUITextPro>();
}
void ServerListSubItemPanel::SetData(const Ref<ServerItemInfo>& server) {
    HOT(SetData, server);
    data = server;
    // A server titled "A" in state "111" reads "A(例行维护)"; a state without a word leaves the
    // brackets empty, "A()".
    m_ServerIndexText->setText(formatText("{0}({1})", {server->title, servertStatus(server->state)}));
}
Ref<ServerItemInfo> ServerListSubItemPanel::GetServerInfo() {
    HOT(GetServerInfo);
    return data;
}

void ServerListSubItemPanel::OnPointerClick(const Ref<PointerEvent>& event) {
    HOT(OnPointerClick, event);
    const auto dialog = VyUGUI::VyUGUIHelper::Instance()->GetDialogOfExsit("DialogThirdPlatformLogin");
    // A dialog of another type gives nothing here, and the click then has no effect.
    if (const auto login = dialog.as<DialogThirdPlatformLogin>()) login->SelectServer(data);
}

std::string ServerListSubItemPanel::servertStatus(const std::string& state) {
    HOT_STATIC(servertStatus, state);
    // Codes are compared as whole text, not as numbers, so "0101" matches no entry and ends at the
    // empty string below.
    static constexpr std::pair<std::string_view, const char*> words[] = {{"101", "<color=#8dca3f>新区</color>"},
                                                                         {"102", "<color=#8dca3f>畅通</color>"},
                                                                         {"103", "<color=#ffff00>拥挤</color>"},
                                                                         {"104", "<color=#ff0000>繁忙</color>"},
                                                                         {"105", "<color=#9933FF>未开</color>"},
                                                                         {"111", "例行维护"},
                                                                         {"112", "临时维护"},
                                                                         {"113", "数据互通"},
                                                                         {"201", "内部测试服"},
                                                                         {"202", "待开放新区"}};
    for (const auto& [code, word] : words)
        if (state == code) return word;
    return "";
}
