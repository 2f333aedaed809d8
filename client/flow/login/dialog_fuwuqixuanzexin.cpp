#include "dialog_fuwuqixuanzexin.hpp"
#include "client/content/paths/utility.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/data/config/csv_loader.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/login/chosen_server.hpp"
#include "client/flow/packaged_looks.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/clock.hpp"
#include "engine/device/place.hpp"
#include "engine/device/preferences.hpp"

using ResourceManager::Utility;

DESCRIBE(Dialogfuwuqixuanzexin) {
    READONLY(CurServerItemData, CurServerItemData);
    OVERLOAD(ShowDlg, bool, bool);
}

std::string Dialogfuwuqixuanzexin::agreementKey() {
    const auto sdk = SDKDataManager::Instance();
    return sdk->identifier + "_" + sdk->version;
}

void Dialogfuwuqixuanzexin::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    m_ListView_Left = GetCtrlByName<VyUGUIListView>("ListViewzuo");
    m_ListView_Right = GetCtrlByName<VyUGUIListView>("ListViewyou");
    m_ListViewanniu = GetCtrlByName<VyUGUIListView>("ListViewanniu");
    m_Panelzuo = GetCtrlByName("Panelzuo");
    m_Panelyou = GetCtrlByName("Panelyou");
    m_Panelanniu = GetCtrlByName("Panelanniu");
    Imagegonggaokuang = GetCtrlByName("Imagegonggaokuang");
    Texonggaoneirou = GetCtrlByName<VyUGUITextPro>("Texonggaoneirou");
    Textxieyi = GetCtrlByName<VyUGUITextPro>("Textxieyi");
    Imageditu = GetCtrlByName("Imageditu");
    m_ZuiJinDengLuCtrl = GetCtrlByName("Buttonxuanzhongqufu")->object()->get<DialogSetServerItemCtrl>();
    Buttonjinruyouxi = GetCtrlByName<VyUGUIButton>("Buttonjinruyouxi");
    Buttonzuijindenglu = GetCtrlByName<VyUGUIButton>("Buttonzuijindenglu");
    Buttonzuijindenglu2 = GetCtrlByName<VyUGUIButton>("Buttonzuijindenglu2");
    Textziyuanbanbenhao = GetCtrlByName<VyUGUITextPro>("Textziyuanbanbenhao");
    checkXuanze = GetCtrlByName<VyUGUICheckBox>("CheckBoxxuanze");
    yonghuxieyi = GetCtrlByName("yonghuxieyi");
    yonghuxieyiNode = GetCtrlByName("yonghuxieyiNode");
    ListViewxieyi = GetCtrlByName<VyUGUIListView>("ListViewxieyi");
    liebiaoSlider = GetCtrlByName<VyUGUISlider>("liebiaoSlider");
    Imageditu2 = GetCtrlByName("Imageditu2");

    m_ListView_Right->InitItemForReUse<VyUGUIListViewItem_ServerItem>(m_Panelyou->object());
    bindButtons();
    joinSliderAndGroups();
    const auto sdk = SDKDataManager::Instance();
    GetCtrlByName<VyUGUITextPro>("Textbaomingbanbenhao")
        ->setText(formatText("包名:{0}   版本号:{1}", {sdk->identifier, sdk->version}));
    Imageditu->SetActive(false);
    yonghuxieyi->SetActive(false);
    setUpPackaged();
}

void Dialogfuwuqixuanzexin::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    if (!bShow || SDKFunction::isBeforeGame()) VyUGUIDialogBase::ShowDlg(bShow, havsSound);
}

void Dialogfuwuqixuanzexin::bindButtons() {
    const auto bind = [this](const char* name, const Callback<void()>& click) {
        // Quests and guides press buttons that nobody sees, too. These would log the player out of the game.
        GetCtrlByName<VyUGUIButton>(name)->AddOnClickListener([self = Weak(this), click] {
            if (self->IsVisible()) click();
        });
    };
    const auto hide = [](const Control& what) {
        return [panel = Weak<VyUGUI::VyUGUICtrlBase>(what)] { panel->SetActive(false); };
    };
    // Who double-clicks the box has agreed all the same.
    checkXuanze->OnValueChanged([self = Weak(this), agreed = -1.0](bool on) mutable {
        const double now = theClock().unscaledTime();
        if (on) agreed = now;
        else if (now < agreed + 0.6) self->checkXuanze->setIsOn(true);
    });
    bind("Buttonqufuxuanze", on<&Dialogfuwuqixuanzexin::ShowServerGroupListView>(this));
    bind("Buttonjinruyouxi", on<&Dialogfuwuqixuanzexin::enter>(this));
    bind("Buttonqiehuan", [] { SDKFunction::Instance()->Logout(); });
    bind("Buttongonggao", [self = Weak(this)] {
        if (VyServerListNew::noticeData) self->Imagegonggaokuang->SetActive(true);
    });
    bind("Buttonguanbi", hide(Imagegonggaokuang));
    bind("Buttonguanbi2", hide(yonghuxieyi));
    bind("Buttonguanbi3", hide(Imageditu));
    bind("Buttonxiufu", [self = Weak(this)] {
        const auto repair = [self] {
            self->ClearCache();
            TipManager::Instance()->ShowTip("修复完成", TipManager::MessageItemType::Common, FontColor::None, true);
        };
        VyShowMessageMgr::ShowMe2(repair, {}, "修复客户端会尝试清空所有缓存,是否继续?");
    });
    const auto recent = [self = Weak(this)](bool newest) {
        return [self, newest] {
            Server first, second;
            VyServerListNew::TryGet_RecentServerItemData(first, second);
            if (const Server server = newest ? first : second) self->OnSelCurLoginServer(server);
        };
    };
    bind("Buttonzuijindenglu", recent(true));
    bind("Buttonzuijindenglu2", recent(false));
}

// ---- The chosen server ----

Dialogfuwuqixuanzexin::Server Dialogfuwuqixuanzexin::CurServerItemData() {
    HOT(CurServerItemData);
    if (VyServerListNew::m_CurSelServerItemData) return VyServerListNew::m_CurSelServerItemData;
    Server first, second;
    VyServerListNew::TryGet_RecentServerItemData(first, second);
    const std::string& mode = VyServerListNew::cdnUrl;
    for (const Server& recent : {first, second})
        if (recent && (mode.empty() || mode == recent->CDN)) return recent;
    return nullptr;
}

void Dialogfuwuqixuanzexin::InitUI() {
    HOT(InitUI);
    Server server = CurServerItemData();
    for (const auto& [label, servers] : VyServerListNew::M_ServerItemData_OursDic())
        if (!server && !servers.empty()) server = servers[0];
    VyServerListNew::m_CurSelServerItemData = server;
    if (!server) return ShowServerGroupListView();
    Imageditu->SetActive(false);  // the list opened by itself if there was no server before
    m_ZuiJinDengLuCtrl->SetItemInfo(server);
    const std::string cdn = server->CDN.empty() ? Utility::CDN_PATH : server->CDN;
    Textziyuanbanbenhao->setText(
        formatText("AppVer:{0}        ResVer:{1}", {SDKDataManager::Instance()->version, ParseCDN(cdn)}));
}
std::string Dialogfuwuqixuanzexin::ParseCDN(const std::string& cdn) {
    HOT(ParseCDN, cdn);
    return contentVersion(cdn);
}

// ---- Into the game ----

void Dialogfuwuqixuanzexin::enter() {
    if (!checkXuanze->IsOn())
        return TipManager::Instance()->ShowTip("请同意用户协议和隐私政策", TipManager::MessageItemType::Common,
                                               FontColor::None, true);
    const Server server = CurServerItemData();
    if (!server) return VyShowMessageMgr::ShowMe({}, "请先选择一个区服!");
    OnEnterGame(server);
}

void Dialogfuwuqixuanzexin::OnEnterGame(const Server& server) {
    HOT(OnEnterGame, server);
    Buttonjinruyouxi->setInteractable(false);
    SaveInfo(server, [self = Weak(this), server](bool isKnown) {
        const auto me = self.get();
        if (!me) return;
        me->Buttonjinruyouxi->setInteractable(true);
        if (isKnown && me->IsVisible()) me->goOn(server);
    });
}
/// "host", "host:port", "[IPv6 address]:port", or that address alone.
static std::string hostOf(const std::string& address) {
    if (address.starts_with('[')) return address.substr(1, address.find(']') - 1);
    const auto colon = address.find(':');
    return colon == address.rfind(':') ? address.substr(0, colon) : address;
}
void Dialogfuwuqixuanzexin::SaveInfo(const Server& server, const Callback<void(bool)>& done) {
    HOT(SaveInfo, server, done);
    if (!server) return done(false);
    const ChosenServer chosen{.name = server->server_name,
                              .tradeId = std::to_string(server->tradeid),
                              .zone = std::to_string(server->server_id),
                              .trueId = std::to_string(server->tid),
                              .address = hostOf(server->server_address),
                              .port = server->port};
    rememberServer(chosen, [server, done](bool isKnown) {
        if (isKnown) VyServerListNew::Set_RecentServerItemData(server);
        done(isKnown);
    });
}
void Dialogfuwuqixuanzexin::goOn(const Server& server) {
    thePreferences().set(agreementKey(), 1);
    if (isContentHere()) return DoLogin(server);
    if (!server->CDN.empty()) CodeUpdateMgr::Get()->SetCDN(server->CDN);
    VyServerListNew::cdnUrl = server->CDN.empty() ? "normal" : server->CDN;
    ShowDlg(false, true);
    CodeUpdateMgr::Get()->ResourceUpdateDo();
}
void Dialogfuwuqixuanzexin::DoLogin(const Server& server) {
    HOT(DoLogin, server);
    if (!server) return logError("服务器信息是空的，无法进入游戏！");
    VyConnecter::Instance()->ConnectLoginServer();
}

// ---- Repair ----

void Dialogfuwuqixuanzexin::ClearCache() {
    HOT(ClearCache);
    thePreferences().clear();
    DelectDir(Utility::GetCachePath());
    CSVLoader::Instance()->forgetFiles();
    if (const auto update = CodeUpdateMgr::Get()) update->beginAnew();
}
void Dialogfuwuqixuanzexin::DelectDir(const std::string& folder) {
    HOT_STATIC(DelectDir, folder);
    if (!folder.empty()) Place::cache().empty(folder);
}
