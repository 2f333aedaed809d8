// The older login screen of a channel's players: regions of servers, which scripts fill, and the way into the game.
// Only scripts open it.
#pragma once
#include "client/flow/login/server_list_sub_item_panel.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

/// A region's row.
class ServerListItemPanel : public VyUGUIListViewItem, public EventHandler {
    CLASS(ServerListItemPanel, VyUGUIListViewItem);

public:
    using Servers = List<Ref<ServerItemInfo>>;
    void Init() override;
    void SetData(const Ref<ServerRegionInfo>& region, const Callback<void(Ref<ServerListItemPanel>)>& chosen);
    void SetChecked(bool value) override;
    Servers GetServerInfo();
    void OnPointerClick(const Ref<PointerEvent>& event);

    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick; }
    void handle(UiEvent, const Ref<PointerEvent>& event) override { OnPointerClick(event); }

    FIELD(Ref<VyUGUITextPro>, m_ServerIndexText);
    FIELD(Ref<SceneObject>, m_HightImage);
    FIELD(Servers, data);
    FIELD(Callback<void(Ref<ServerListItemPanel>)>, m_Action);
};

class DialogThirdPlatformLogin : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogThirdPlatformLogin, VyUGUI::VyUGUIDialogBase);

public:
    // clang-format off
    INNER_ENUM(LoginState, int,
        None, ShowNotice = 2, InputAccount, InputAccountSuccess, SelectServer, EnterGame, StateOver);
    // clang-format on
    using Server = Ref<ServerItemInfo>;
    using Servers = List<Server>;
    using Control = Ref<VyUGUI::VyUGUICtrlBase>;
    static constexpr const char* LAST_LOGION_INFO = "lastlogin";

    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnChangeScene() override;
    void destroyed() override;

    void ShowState(LoginState state);
    void SelectServer(const Server& info);
    void SetSubSeverInfo(const Servers& servers);
    void SetSeverInfo();
    void SetServerName();
    void SetPackageVer(const std::string& cdn);
    void UpdateNewServer();
    void LoadLastServerInfo();
    void SaveLastServerLst(int count);
    void ShowNoticeContent();  // does nothing: there to be patched

    // ---- What the operator packs beside the content; it is shown in a later frame ----
    void SetLoadingBG();
    void SetLoginLogo();
    void SetVerText();

    // ---- Taps ----
    void LoginClick();
    void LogoutLoginClick();
    void ChooseServerBtnClick();
    void EnterGameClick();
    void IsReconmendItemClick();
    void GoBackLoginClick();
    void CloseNoticeClick();
    void GMLoginClick();
    void OnServerListItemClick(const Ref<ServerListItemPanel>& row);

    // ---- Into the game ----
    void OnEnterGameClick();
    void SaveInfo();
    void DoLogin();

    static inline Server selectServer;  // stays when the dialog goes
    static inline std::string cdnUrl;   // of the server entered last

    FIELD(Control, m_LoginPanel);
    FIELD(Control, m_ChooseServerPanel);
    FIELD(Control, m_NoticePanel);
    FIELD(Ref<VyUGUIButton>, m_LoginBtn);
    FIELD(Ref<VyUGUIButton>, m_EnterGameBtn);
    FIELD(Ref<VyUGUITextPro>, m_CurChooseServerNameLabel);
    FIELD(Ref<VyUGUITextPro>, m_isRecommendText);
    FIELD(Ref<VyUGUIListView>, m_ServerNameListView);  // regions
    FIELD(Ref<VyUGUIListView>, m_ServerSubListView);   // the servers of one
    FIELD(Ref<VyUGUITextPro>, m_PackageVerText);
    FIELD(int, m_ClickCount);  // on what leads developers on
    FIELD(Servers, lstSubServerInfo);
    FIELD(Servers, lstLastServerInfo);  // entered last, and still there
    FIELD(int, theClickItem);           // the chosen region

private:
    void bindButtons();
    void lstViewServerUpDate(const Ref<VyUGUIListViewItem>& item, int index);
    void lstViewSubServerUpDate(const Ref<VyUGUIListViewItem>& item, int index);
    void showPanels(bool login, bool panel, bool chooser);
};
