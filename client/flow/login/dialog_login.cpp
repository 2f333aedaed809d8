#include "dialog_login.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/flow/login/chosen_server.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/text.hpp"

DESCRIBE_ALL(ServerList, IDList, DeveloperLogin)
DESCRIBE(DialogLogin) { OVERLOAD(ShowDlg, bool, bool); }

static Ref<DeveloperLogin> offered() {
    const auto settings = builtIn()->load("DeveloperLogin").as<DeveloperLogin>();
    return settings ? settings : make<DeveloperLogin>();
}

void DialogLogin::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    transform()->setAsLastSibling();
    findControls();

    m_ServerList = offered()->servers.copy();
    m_IDList = offered()->accounts.copy();
    const auto stored = PlayerPreference::Instance();
    const auto last = make<ServerList>();
    last->m_ServerName = "上次登录";
    last->m_strServerIP = stored->theIP();
    last->m_strServerQID = stored->theQID();
    last->m_strServerTID = stored->theTID();
    last->m_strServerPort = stored->thePort();
    m_ServerList.add(last);
    InitServerListPanel();
    InitIDListPanel();
    InitSampleCtrl();
}

void DialogLogin::findControls() {
    m_UserNameInput = GetCtrlByName<VyUGUIInputField>("UserNameInputCtr");
    m_UserPassWordInput = GetCtrlByName<VyUGUIInputField>("UserPassWordInputCtr");
    m_QidInput = GetCtrlByName<VyUGUIInputField>("QZoneIDInputCtr");
    m_TidInput = GetCtrlByName<VyUGUIInputField>("TIDInputCtr");
    m_IPInput = GetCtrlByName<VyUGUIInputField>("IPInputCtr");
    m_PFInput = GetCtrlByName<VyUGUIInputField>("PFInputCtr");
    m_PortInput = GetCtrlByName<VyUGUIInputField>("PortInputCtr");
    m_PFKeyInput = GetCtrlByName<VyUGUIInputField>("PFKeyInputCtr");
    m_ChooseServerDownDownName = GetCtrlByName<VyUGUITextPro>("ServerNameText");
    m_ServerListPanel = GetCtrlByName("ServerListPanel");
    m_IDListPanel = GetCtrlByName("IDListPanel");
    m_ServerBtn = GetCtrlByName<VyUGUIButton>("ServerBtn");
    m_IDBtn = GetCtrlByName<VyUGUIButton>("IDBtn");
    m_EnterGameBtn = GetCtrlByName<VyUGUIButton>("EnterGameBtn");
    m_ChooseServerDownDownBtn = GetCtrlByName<VyUGUIButton>("ChooseServerDropDownCtr");
    m_ChooseIDDownDownBtn = GetCtrlByName<VyUGUIButton>("IDDropDownCtr");

    const auto flip = [](const Ref<VyUGUI::VyUGUICtrlBase>& panel) {
        return [list = Weak<SceneObject>(panel->object())] { list->setActive(!list->isActive()); };
    };
    m_EnterGameBtn->AddOnClickListener(on<&DialogLogin::EnterGameBtnClick>(this));
    m_ChooseServerDownDownBtn->AddOnClickListener(flip(m_ServerListPanel));
    m_ChooseIDDownDownBtn->AddOnClickListener(flip(m_IDListPanel));
}

// ---- The two lists ----

Ref<SceneObject> DialogLogin::CreateItem(const Ref<SceneObject>& button) {
    HOT(CreateItem, button);
    return button->clone(nullptr);
}

/// A button for each entry, in the order of the list.
template<class F>
static void fill(DialogLogin& dialog, const Ref<VyUGUIButton>& pattern, const Ref<VyUGUI::VyUGUICtrlBase>& panel,
                 const std::string& name, F&& click) {
    const auto item = dialog.CreateItem(pattern->object());
    item->transform()->setParent(panel->transform(), false);
    if (const auto text = item->transform()->find("Text")) text->object()->get<Label>()->text = name;
    item->setActive(true);
    item->get<VyUGUIButton>()->AddOnClickListener(std::forward<F>(click));
}

void DialogLogin::choose(const ServerList& server) {
    m_IPInput->setText(server.m_strServerIP);
    m_QidInput->setText(server.m_strServerQID);
    m_TidInput->setText(server.m_strServerTID);
    m_PortInput->setText(server.m_strServerPort);
    m_ChooseServerDownDownName->setText(server.m_ServerName);
}

void DialogLogin::InitServerListPanel() {
    HOT(InitServerListPanel);
    for (const Ref<ServerList>& server : m_ServerList)
        fill(*this, m_ServerBtn, m_ServerListPanel, server->m_ServerName, [this, self = Ref(this), server] {
            choose(*server);
            m_ServerListPanel->object()->setActive(false);
        });
}
void DialogLogin::InitIDListPanel() {
    HOT(InitIDListPanel);
    for (const Ref<IDList>& account : m_IDList)
        fill(*this, m_IDBtn, m_IDListPanel, account->m_UserName, [this, self = Ref(this), account] {
            m_UserNameInput->setText(account->m_UserName);
            m_UserPassWordInput->setText(account->m_UserPwd);
            m_IDListPanel->object()->setActive(false);
            choose(*m_ServerList[0]);
        });
}

// ---- The fields ----

void DialogLogin::InitSampleCtrl() {
    HOT(InitSampleCtrl);
    const auto set = [](const Ref<VyUGUIInputField>& field, const std::string& stored, const std::string& usual) {
        field->setText(stored.empty() ? usual : stored);
    };
    const auto stored = PlayerPreference::Instance();
    set(m_UserNameInput, stored->theAccountName(), "");
    set(m_UserPassWordInput, stored->thePassword(), offered()->password);
    set(m_QidInput, stored->theQID(), "1");
    set(m_TidInput, stored->theTID(), "1");
    set(m_IPInput, stored->theIP(), m_ServerList[0]->m_strServerIP);
    set(m_PFInput, stored->thePF(), "");
    set(m_PortInput, stored->thePort(), "8001");
    set(m_PFKeyInput, stored->thePFKey(), offered()->platformKey);
}

void DialogLogin::storeInputs() {
    const auto stored = PlayerPreference::Instance();
    stored->set_theAccountName(m_UserNameInput->Text());
    stored->set_thePassword(m_UserPassWordInput->Text());
    stored->set_theQID(m_QidInput->Text());
    stored->set_theTID(m_TidInput->Text());
    stored->set_thePF(m_PFInput->Text());
    stored->set_theIP(m_IPInput->Text());
    stored->set_thePort(m_PortInput->Text());
}

void DialogLogin::EnterGameBtnClick() {
    HOT(EnterGameBtnClick);
    if (!m_EnterGameBtn->bExecute) return;
    m_EnterGameBtn->RecoverBtn(2);
    VyNetworkEngine::Instance()->Close();
    storeInputs();
    VyConnecter::takeStoredLogin();
    if (isContentHere()) VyConnecter::Instance()->ConnectLoginServer();
    else CodeUpdateMgr::Get()->ResourceUpdateDo();
}

// ---- Shown and gone ----

void DialogLogin::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    VyUGUIDialogBase::ShowDlg(bShow, havsSound);
    if (bShow) SDKDataManager::Instance()->platformId = Platform::None;
}
void DialogLogin::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog(dlgName);
}

void openDeveloperLogin() {
    if (const auto login = VyUGUI::VyUGUIHelper::Instance()->GetDialogFromLocal("DialogLogin"))
        login->ShowDlg(true, true);
}
