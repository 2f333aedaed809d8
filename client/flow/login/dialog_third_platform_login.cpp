/*
 * Runs a login screen as a small state machine: taps lead to ShowState, which picks the visible
 * panel, looks for a server if none is chosen and, in StateOver, starts the entry. Init has to
 * come first, as it finds the controls and prepares the two lists that the other methods use. The
 * choice lives in the static selectServer, so a dialog built later still has it. A tapped region
 * row hands its servers to the dialog for the second list. Entry looks the server up afresh,
 * stores it, and then either connects or starts a content update.
 */
#include "dialog_third_platform_login.hpp"
#include "client/content/paths/utility.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/flow/login/chosen_server.hpp"
#include "client/flow/login/dialog_login.hpp"
#include "client/flow/packaged_looks.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/random.hpp"

DESCRIBE(ServerListItemPanel) {}
DESCRIBE(DialogThirdPlatformLogin) {
    OVERLOAD(ShowDlg, bool, bool);
    STATICS(selectServer, cdnUrl);
    CONSTANTS(LAST_LOGION_INFO);
    ENUMS(LoginState);
}

// ---- A region's row ----

void ServerListItemPanel::Init() {
    HOT(Init);
    VyUGUIListViewItem::Init();
    m_ServerIndexText = GetCtrlByName("Textqu").as<VyUGUITextPro>();
    m_HightImage = GetCtrlByName("ImageHightBG")->object();
    m_HightImage->setActive(false);
}
void ServerListItemPanel::SetData(const Ref<ServerRegionInfo>& region,
                                  const Callback<void(Ref<ServerListItemPanel>)>& chosen) {
    HOT(SetData, region, chosen);
    m_ServerIndexText->setText(region->name);
    // The row keeps the region's servers, so a later tap can pass them on without looking the
    // region up again.
    data = region->list;
    m_Action = chosen;
}
void ServerListItemPanel::SetChecked(bool value) {
    HOT(SetChecked, value);
    VyUGUIListViewItem::SetChecked(value);
    m_HightImage->setActive(value);
}
ServerListItemPanel::Servers ServerListItemPanel::GetServerInfo() {
    HOT(GetServerInfo);
    return data;
}
void ServerListItemPanel::OnPointerClick(const Ref<PointerEvent>& event) {
    HOT(OnPointerClick, event);
    // A tap on the row already chosen ends here, so the server list isn't rebuilt and keeps its
    // scroll position.
    if (isChecked) return;
    SetChecked(true);
    // The callback goes first: it records this row's index in theClickItem, by which rows are
    // highlighted when the list updates them. Only then does the dialog get the servers. If no
    // dialog of this type is found under the name, the second list stays as it is.
    if (m_Action) m_Action(this);
    const auto dialog = VyUGUI::VyUGUIHelper::Instance()->GetDialogOfExsit("DialogThirdPlatformLogin");
    if (const auto login = dialog.as<DialogThirdPlatformLogin>()) login->SetSubSeverInfo(data);
}

// ---- The dialog ----

void DialogThirdPlatformLogin::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    transform()->setAsLastSibling();
    m_LoginPanel = GetCtrlByName("LoginPanel");
    m_ChooseServerPanel = GetCtrlByName("ChooseServerPanel");
    m_NoticePanel = GetCtrlByName("NoticeContentPanel");
    m_LoginBtn = GetCtrlByName<VyUGUIButton>("LoginBtn");
    m_EnterGameBtn = GetCtrlByName<VyUGUIButton>("EnterGame");
    m_CurChooseServerNameLabel = GetCtrlByName<VyUGUITextPro>("CurChooseServerNameLabel");
    m_isRecommendText = GetCtrlByName<VyUGUITextPro>("RecommendText");
    m_ServerNameListView = GetCtrlByName<VyUGUIListView>("ServerNameList");
    m_ServerSubListView = GetCtrlByName<VyUGUIListView>("ServerList");
    m_PackageVerText = GetCtrlByName<VyUGUITextPro>("BanHaoText");
    // These start hidden, and ShowState brings up the panel that fits. The names must exist in the
    // layout, because the result is used without a check.
    for (const char* hidden :
         {"Textbanben", "LoginBtn", "LoginPanel", "ChooseServerPanel", "NoticeContentPanel", "NoticeContentLabel"})
        GetCtrlByName(hidden)->SetActive(false);
    bindButtons();
    SetVerText();
    SetPackageVer("");
    SetLoginLogo();
    SetLoadingBG();
    // Each list gets its row type and template here and then asks for a row's content by index
    // through onUpdateItem. This happens before SetSeverInfo or SetSubSeverInfo gives the lists a
    // count.
    m_ServerNameListView->InitItemForReUse<ServerListItemPanel>(GetCtrlByName("ServerNmaePanel")->object());
    m_ServerNameListView->onUpdateItem = on<&DialogThirdPlatformLogin::lstViewServerUpDate>(this);
    m_ServerSubListView->InitItemForReUse<ServerListSubItemPanel>(GetCtrlByName("ServerPanel")->object());
    m_ServerSubListView->onUpdateItem = on<&DialogThirdPlatformLogin::lstViewSubServerUpDate>(this);
    // The listener is bound to this dialog, so destroyed has to remove the same pair of event and
    // method; otherwise the messenger would still hold a callback to a dialog that is gone.
    Messenger::Instance()->AddEventListener(MessageEventType::STR_SETNEWSERVER_UPDATE,
                                            on<&DialogThirdPlatformLogin::UpdateNewServer>(this));
}
void DialogThirdPlatformLogin::destroyed() {
    HOT(destroyed);
    // Removed before the base class takes the dialog down, so that an event raised meanwhile
    // doesn't reach it.
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_SETNEWSERVER_UPDATE,
                                               on<&DialogThirdPlatformLogin::UpdateNewServer>(this));
    VyUGUIDialogBase::destroyed();
}
void DialogThirdPlatformLogin::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    // The helper drops the dialog by its name, so a region row can't find it there afterwards.
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog(dlgName);
}
void DialogThirdPlatformLogin::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    VyUGUIDialogBase::ShowDlg(bShow, havsSound);
    // Hiding the dialog drops a partial count, so the taps on ButtonGM have to come within one
    // showing.
    if (!bShow) m_ClickCount = 0;
}

void DialogThirdPlatformLogin::bindButtons() {
    using Screen = DialogThirdPlatformLogin;
    const auto bind = [this](const char* name, const Callback<void()>& click) {
        GetCtrlByName<VyUGUIButton>(name)->AddOnClickListener(click);
    };
    bind("LoginBtn", on<&Screen::LoginClick>(this));
    bind("CurChooseServerBtn", on<&Screen::ChooseServerBtnClick>(this));
    bind("EnterGame", on<&Screen::EnterGameClick>(this));
    bind("LogoutLoginBtn", on<&Screen::LogoutLoginClick>(this));
    bind("ButtonRecommendBtn", on<&Screen::IsReconmendItemClick>(this));
    // Both buttons of the notice close it in the same way.
    bind("CloseNoticeBtn", on<&Screen::CloseNoticeClick>(this));
    bind("NoticeSubmitBtn", on<&Screen::CloseNoticeClick>(this));
    bind("ButtonGM", on<&Screen::GMLoginClick>(this));
}

void DialogThirdPlatformLogin::SetLoadingBG() {
    HOT(SetLoadingBG);
    showPackagedPicture(GetCtrlByName<VyUGUIImage>("ImageBg"), "login_ui.png");
}
void DialogThirdPlatformLogin::SetLoginLogo() {
    HOT(SetLoginLogo);
    showPackagedPicture(GetCtrlByName<VyUGUIImage>("ImageLogo"), "logo.png", true);
}
void DialogThirdPlatformLogin::SetVerText() {
    HOT(SetVerText);
    // This control's name differs from BanHaoText, which Init takes for the package version, only
    // in its letter case.
    showPackagedText(GetCtrlByName<VyUGUITextPro>("banhaoText"), "verText.txt");
}
void DialogThirdPlatformLogin::SetPackageVer(const std::string& cdn) {
    HOT(SetPackageVer, cdn);
    // Without an address of the server's own, the version at the common CDN_PATH is shown.
    // SelectServer passes the chosen server's cdn, so the text follows the choice.
    const std::string address = cdn.empty() ? ResourceManager::Utility::CDN_PATH : cdn;
    if (m_PackageVerText)
        m_PackageVerText->setText(
            formatText("版本号:{0}   资源版本号:{1}", {SDKDataManager::Instance()->version, contentVersion(address)}));
}

// ShowState turns on exactly one of the three in each call, so a change of state can't leave an
// earlier panel open. The notice is handled apart, as showing it leaves the panel behind it as it
// was.
void DialogThirdPlatformLogin::showPanels(bool login, bool panel, bool chooser) {
    m_LoginBtn->SetActive(login);
    m_LoginPanel->SetActive(panel);
    m_ChooseServerPanel->SetActive(chooser);
}
void DialogThirdPlatformLogin::ShowState(LoginState state) {
    HOT(ShowState, state);
    switch (state) {
        // Returns at once, because the last line of the method would hide the notice again.
        case LoginState::ShowNotice: ShowNoticeContent(); return m_NoticePanel->SetActive(true);
        case LoginState::InputAccount: showPanels(true, false, false); break;
        case LoginState::InputAccountSuccess:
            // A choice already made is kept; only without one is the last server looked up.
            // SetServerName has to follow, as it writes whatever is chosen by then.
            if (!selectServer) LoadLastServerInfo();
            SetServerName();
            showPanels(false, true, false);
            break;
        case LoginState::SelectServer:
            // This state reads the remembered servers even when one is chosen, and SetSeverInfo
            // refills the lists before the panel appears. The name comes after the reload, which
            // can change the choice.
            LoadLastServerInfo();
            SetSeverInfo();
            showPanels(false, false, true);
            SetServerName();
            break;
        case LoginState::EnterGame:
            if (!selectServer) LoadLastServerInfo();
            showPanels(false, true, false);
            SetServerName();
            break;
        // The panel is set first, because OnEnterGameClick may return without entering, and the
        // player then stays on it.
        case LoginState::StateOver: showPanels(false, true, false); return OnEnterGameClick();
        default: return;
    }
    m_NoticePanel->SetActive(false);
}
void DialogThirdPlatformLogin::ShowNoticeContent() { HOT(ShowNoticeContent); }

// ---- Taps ----

void DialogThirdPlatformLogin::LoginClick() {
    HOT(LoginClick);
    // While bExecute is false a tap only shows the tip to try again later. RecoverBtn is reached
    // only by an accepted tap, so refused ones don't start the wait again.
    if (!m_LoginBtn->bExecute) return TipManager::Instance()->ShowTip("操作过快，请稍后再试");
    SDKFunction::Instance()->Login();
    m_LoginBtn->RecoverBtn(2);
}
void DialogThirdPlatformLogin::LogoutLoginClick() {
    HOT(LogoutLoginClick);
    SDKFunction::Instance()->Logout();
}
void DialogThirdPlatformLogin::ChooseServerBtnClick() {
    HOT(ChooseServerBtnClick);
    ShowState(LoginState::SelectServer);
}
void DialogThirdPlatformLogin::EnterGameClick() {
    HOT(EnterGameClick);
    ShowState(LoginState::StateOver);
}
void DialogThirdPlatformLogin::IsReconmendItemClick() {
    HOT(IsReconmendItemClick);
    ShowState(LoginState::EnterGame);
}
void DialogThirdPlatformLogin::GoBackLoginClick() {
    HOT(GoBackLoginClick);
    ShowState(LoginState::EnterGame);
}
void DialogThirdPlatformLogin::CloseNoticeClick() {
    HOT(CloseNoticeClick);
    m_NoticePanel->SetActive(false);
}
void DialogThirdPlatformLogin::GMLoginClick() {
    HOT(GMLoginClick);
    // The count is raised before it is compared: taps 1 to 15 return here, and the 16th resets the
    // count and opens the developers' login.
    if (++m_ClickCount <= 15) return;
    m_ClickCount = 0;
    openDeveloperLogin();
}

// ---- Into the game ----

void DialogThirdPlatformLogin::OnEnterGameClick() {
    HOT(OnEnterGameClick);
    if (!selectServer) return;
    // Scripts may have filled the lists anew since the choice was made, so the server is fetched
    // again by its truezoneid to get its present state, address and ports. If it is no longer
    // listed, LoadLastServerInfo looks for another, and with none at all nothing further happens.
    selectServer = ServerListManager::Instance()->GetServerInfo(selectServer->truezoneid);
    if (!selectServer) LoadLastServerInfo();
    if (!selectServer) return;
    if (selectServer->state == "111") TipManager::Instance()->ShowTip("当前服务器正在维护中，请稍后再试");
    // Stored before the branch, so the choice is kept whether the client connects now or has to
    // update first.
    SaveInfo();
    if (isContentHere()) return DoLogin();
    // A server with its own address directs the update there, and cdnUrl remembers it for the
    // filter in SetSubSeverInfo. An empty cdn leaves both as they were. This path starts the
    // update and doesn't connect.
    if (!selectServer->cdn.empty()) {
        CodeUpdateMgr::Get()->SetCDN(selectServer->cdn);
        cdnUrl = selectServer->cdn;
    }
    CodeUpdateMgr::Get()->ResourceUpdateDo();
}
void DialogThirdPlatformLogin::DoLogin() {
    HOT(DoLogin);
    VyConnecter::Instance()->ConnectLoginServer();
}
void DialogThirdPlatformLogin::SaveInfo() {
    HOT(SaveInfo);
    if (!selectServer) return;
    // Two are remembered: this server and the newest other one.
    SaveLastServerLst(2);
    const auto& ports = selectServer->port;
    // One port is drawn at random, so with 8001 and 8002 listed either may be stored, and another
    // entry may get the other. The check for an empty list comes first, as there would be nothing
    // to draw from; an empty port is stored then.
    storeServer({.name = selectServer->title,
                 .tradeId = selectServer->tradeID,
                 .zone = selectServer->id,
                 .trueId = selectServer->truezoneid,
                 .address = selectServer->ip,
                 .port = ports.empty() ? "" : ports[theRandom().below(0, ports.size())]});
}
