/*
 * Leads the player through the channel's SDK: start, login, server list, real-name check, payment,
 * logout and exit. Init() starts the SDK and goes on to Login(); a good answer fills UserInfo and
 * SDKDataManager, from which the later requests take their ids. Without a third-party channel, the
 * client's own login dialog takes the SDK's place. Answers come late and may find the player
 * elsewhere, so the handlers test the stage or the login flag before they act. The role reports
 * copy the current values into records and send them on.
 */
#include "sdk_function.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/login/dialog_fuwuqixuanzexin.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/platform/sdk/base_sdk_proxy.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/platform/web/www_post_requests.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(SDKFunction) { READONLY(isThirdPlatform, isThirdPlatform); }

static void quit() { theApplication().quit(0); }
/// Takes away what covers the change to a stage.
static void sceneIsReady() { Messenger::Instance()->BroadCastEventMsg(MessageEventType::OnSceneAllReady); }
/// Shows the server dialog and returns it; none in the game, where late answers are only kept.
static Ref<Dialogfuwuqixuanzexin> serverDialog() {
    if (!SDKFunction::isBeforeGame()) return nullptr;
    const auto dialog = VyUGUI::VyUGUIHelper::Instance()->GetDialogFromLocal("Dialogfuwuqixuanzexin");
    if (!dialog) return nullptr;
    // Shown for whichever answer comes first, the notice or the server list, so neither has to
    // wait for the other.
    dialog->ShowDlg(true, true);
    return dialog.as<Dialogfuwuqixuanzexin>();
}
// A fresh record for each report, with numbers as decimal text. The times are left to the caller,
// as SDKDataManager isn't asked for them here.
static Ref<RoleInfo> currentRole() {
    const auto sdk = SDKDataManager::Instance();
    const auto role = make<RoleInfo>();
    role->RoleId = sdk->roleId;
    role->RoleName = sdk->roleName;
    role->RoleLevel = std::to_string(sdk->level);
    role->RoleGold = std::to_string(sdk->roleGold);
    role->RoleVipLevel = std::to_string(sdk->roleVip);
    return role;
}

// Registers the three events that the native part raises by itself. The handlers hold a Ref to
// this object, which keeps it alive as long as they are registered.
void SDKFunction::construct() {
    HOT(construct);
    const auto sdk = VySdkProxyFactory::SdkProxy();
    sdk->RegisterEvent(sdk->BackPressedEvent, [self = Ref(this)](const std::string&) {
        // An open question is refused first: Exit() would ask in its place, and a yes to the old question would quit.
        if (!MsgDlg::refuse()) self->Exit();
    });
    sdk->RegisterEvent(sdk->ReSetLoginUI, [self = Ref(this)](const std::string&) { self->ReSetLoginUI(); });
    sdk->RegisterEvent(sdk->SdkLogoutEvent, [self = Ref(this)](const std::string&) { self->LogoutSuccess(); });
}
// No stage yet counts as MAIN_STAGE, and so as before the game. LOGIN_STAGE is tested by itself,
// since the comparison need not cover it.
bool SDKFunction::isBeforeGame() {  // C++ only
    const Ref<BaseScene> stage = VySceneManager::Instance()->CurScene();
    const EnumSceneType type = stage ? stage->SceneType() : EnumSceneType::MAIN_STAGE;
    return type <= EnumSceneType::MAIN_STAGE || type == EnumSceneType::LOGIN_STAGE;
}
// None and Normal are the two values without an SDK login.
bool SDKFunction::isThirdPlatform() const {
    HOT(isThirdPlatform);
    const Platform channel = SDKDataManager::Instance()->platformId;
    return channel != Platform::None && channel != Platform::Normal;
}
// If the SDK can't start, the only way on is the message whose confirmation quits. If it can,
// ResetUIState() comes first; it opens the client's own login dialog where there is no third-party
// channel.
void SDKFunction::Init() {
    HOT(Init);
    VySdkProxyFactory::SdkProxy()->SdkInit([self = Ref(this)](bool isReady) {
        if (!isReady) return VyShowMessageMgr::ShowMe(quit, "初始化失败，点击确定退出游戏");
        self->ResetUIState();
        self->Login();
    });
}
// Asks the SDK only for a third-party channel that isn't logged in yet. Otherwise it just brings
// the login screen up and lifts the cover.
void SDKFunction::Login() {
    HOT(Login);
    if (!isThirdPlatform() || isSDKLogin) return ShowLoginDialog(true);
    VySdkProxyFactory::SdkProxy()->Login([self = Ref(this)](const Ref<LoginInfoRet>& reply) { self->loggedIn(reply); });
}
void SDKFunction::loggedIn(const Ref<LoginInfoRet>& reply) {
    // Null stands for an answer that couldn't be read; it is treated like a refused login.
    if (!reply || !reply->IsSuccess) {
        // Confirming the message tries again, with no limit on the number of tries.
        VyShowMessageMgr::ShowMe(on<&SDKFunction::Login>(this), "SDK登陆失败,请重试");
        // ShowLoginDialog(true), which otherwise lifts the cover, isn't reached on this path.
        return sceneIsReady();
    }
    // The bridge keeps the login callback, so a second message named "Login" ends up here as well.
    // It must not overwrite the ids or start the requests again.
    if (isSDKLogin || VySceneManager::Instance()->isAt(EnumSceneType::MAINCITY_STAGE)) return;
    isSDKLogin = true;
    // These have to be filled before the requests below: the server list sends the user id, and
    // the real-name request sends the game and channel ids.
    const auto user = UserInfo::Instance();
    user->game_id = reply->game_id;
    user->channel_id = reply->channel_id;
    user->game_channel_id = reply->game_channel_id;
    user->game_secret = reply->game_secret;
    user->channel = reply->channel;
    const auto sdk = SDKDataManager::Instance();
    sdk->userId = reply->Uid;
    sdk->token = reply->Token;
    sdk->productCode = reply->productCode;
    // A flag "ab" and the user id "42" give "ab_42". GetServerList() builds the same text, so a
    // change has to be made in both places.
    sdk->account = sdk->accountFlag + "_" + sdk->userId;
    PlayerPreference::Instance()->set_theAccountName(sdk->account);
    Float(true);
    ShowLoginDialog(true);
    GetServerNotice();
    GetServerList();
    GetRealNameInfo();
}
// Doesn't clear isSDKLogin. As long as it is set, Login() shows the login screen without asking
// the SDK again.
void SDKFunction::SwitchAcount() {
    HOT(SwitchAcount);
    ResetUIState();
    Login();
}
void SDKFunction::Logout() {
    HOT(Logout);
    // The answer's value isn't looked at: yes and no both end the login here.
    VySdkProxyFactory::SdkProxy()->Logout([self = Ref(this)](bool) { self->LogoutSuccess(); });
}
// Reached from Logout() and from the SDK's own logout event. The flag has to be cleared, or the
// next Login() would skip the SDK.
void SDKFunction::LogoutSuccess() {
    HOT(LogoutSuccess);
    isSDKLogin = false;
    isSwitchAcount = true;
    Float(false);
    // There may be no UpdateMgr at this point.
    if (const auto updates = UpdateMgr::Get()) updates->playerLeft();
    VyNetworkEngine::Instance()->GoLoginStage();
}
// Does nothing for a third-party channel, whose screen comes from the SDK.
void SDKFunction::ResetUIState() {
    HOT(ResetUIState);
    if (!isThirdPlatform()) ShowLoginDialog(false);
}
void SDKFunction::ReSetLoginUI() {
    HOT(ReSetLoginUI);
    // Lifted first, so that the login dialog isn't opened beneath the cover.
    sceneIsReady();
    Float(false);
    ResetUIState();
}
// Without a third-party channel it opens the client's login dialog, whatever the argument. With
// one, false fetches the server list, whose answer opens the server dialog; true fetches nothing
// and leaves that to loggedIn().
void SDKFunction::ShowLoginDialog(bool isNeedNotice) {
    HOT(ShowLoginDialog, isNeedNotice);
    if (!isThirdPlatform()) {
        if (const auto dialog = VyUGUI::VyUGUIHelper::Instance()->GetDialogFromLocal("DialogLogin"))
            dialog->ShowDlg(true, true);
    } else if (!isNeedNotice) {
        GetServerList();
    }
    if (isNeedNotice) sceneIsReady();
    // Sent on each path, so the update screen goes even if the login dialog couldn't be had.
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(),
                                             static_cast<int>(DataUpdate::EventType::CloseMe), {});
}
// Sorts the SDK's answer three ways: AUTHENTICATION_NEVER passes the question to the web request,
// OK and UNKNOWN are stored and reported, and any other code only leaves its number in m_retCode.
void SDKFunction::GetRealNameInfo() {
    HOT(GetRealNameInfo);
    VySdkProxyFactory::SdkProxy()->PellanGetRealNameInfo([self = Ref(this)](const Ref<PellanRealNameInfo>& reply) {
        // An unreadable answer leaves what was known before.
        if (!reply) return;
        using Code = PellanRealNameInfo::SDKRetCode;
        UserInfo::Instance()->m_retCode = reply->retCode;
        const auto code = static_cast<Code>(reply->retCode);
        if (code == Code::AUTHENTICATION_NEVER) return self->GetRealNameNetWork();
        if (code != Code::AUTHENTICATION_OK && code != Code::AUTHENTICATION_UNKNOWN) return;
        // OK with the flag set and age 20 gives known, 20. OK without the flag, or UNKNOWN, gives
        // not known, 0, even if the record has an age.
        const bool isKnown = code == Code::AUTHENTICATION_OK && reply->real_name_authentication;
        setRealName(isKnown, isKnown ? reply->age : 0);
    });
}
void SDKFunction::GetServerNotice() {
    HOT(GetServerNotice);
    const auto sdk = SDKDataManager::Instance();
    // The handler ignores the text it is given and has the dialog fetch the notice itself; in the
    // game serverDialog() is null and nothing opens.
    WWWPostNotice::Instance()->Send(
        [](const std::string&) {
            if (const auto dialog = serverDialog()) dialog->SetGongGaoNotice();
        },
        {sdk->identifier, sdk->version});
}
void SDKFunction::GetServerList() {
    HOT(GetServerList);
    const auto sdk = SDKDataManager::Instance();
    WWWPostServerOurs::Instance()->Send(
        [](const std::string&) {
            // Rebuilds the dialog once the list is there. The same test keeps a late list from
            // opening it during play.
            if (const auto dialog = serverDialog()) dialog->InitUI();
        },
        {sdk->identifier, sdk->version, sdk->accountFlag + "_" + sdk->userId, sdk->DeviceId(), ""});
}
// Sent with an empty callback, so nothing in this class reacts to the answer. It needs the ids
// that loggedIn() stored.
void SDKFunction::GetRealNameNetWork() {
    HOT(GetRealNameNetWork);
    const auto sdk = SDKDataManager::Instance();
    const auto user = UserInfo::Instance();
    WWWPostRealNameInspect::Instance()->Send(
        {}, {sdk->identifier, sdk->userId, sdk->version, user->game_id, user->channel_id, user->game_channel_id});
}
void SDKFunction::setRealName(bool isKnown, int age) {  // C++ only
    // Kept even without a connection, when the message below isn't sent.
    UserInfo::Instance()->m_isRealName = isKnown;
    UserInfo::Instance()->m_RealNameAge = age;
    // Sending without a connection would begin a new login.
    if (VyNetworkEngine::Instance()->Connected())
        ClientQuestCmdScript::Instance()->SendQuestClientData(
            formatText("realNameAge({0},{1})", {std::to_string(isKnown), std::to_string(age)}));
}
void SDKFunction::SetThirdPlatFormLoginState(int loginstate) { HOT(SetThirdPlatFormLoginState, loginstate); }
// Reports a new role. Its name, level and gold come from SDKDataManager, which has to hold the new
// role by then.
void SDKFunction::CreateRole(i64 createRoleTime) {
    HOT(CreateRole, createRoleTime);
    const auto role = currentRole();
    role->RoleCreateTime = std::to_string(createRoleTime);
    VySdkProxyFactory::SdkProxy()->CreateRole(role);
}
// Goes out as SelectRole, with both times set.
void SDKFunction::LoginRole(i64 createRoleTime, i64 updateRoleTime) {
    HOT(LoginRole, createRoleTime, updateRoleTime);
    const auto role = currentRole();
    role->RoleCreateTime = std::to_string(createRoleTime);
    role->RoleUpdateTime = std::to_string(updateRoleTime);
    VySdkProxyFactory::SdkProxy()->SelectRole(role);
}
// SDKDataManager must have the new level before this is called, or the old one is reported.
void SDKFunction::LevelUp(i64 updateRoleTime) {
    HOT(LevelUp, updateRoleTime);
    const auto role = currentRole();
    role->RoleUpdateTime = std::to_string(updateRoleTime);
    VySdkProxyFactory::SdkProxy()->LevelUp(role);
}
void SDKFunction::SelectServer() {
    HOT(SelectServer);
    const auto server = make<ServerInfo>();
    // Taken from UserInfo, so the chosen server has to be stored there first.
    server->ServerId = std::to_string(UserInfo::Instance()->m_nServerId);
    server->ServerName = UserInfo::Instance()->m_ServerName;
    VySdkProxyFactory::SdkProxy()->SelectServer(server);
}
// What was spent arrives as text already; only the two remaining amounts are converted.
void SDKFunction::UpdateUserGoods(const std::string& consumeCoin, u32 remainCoin, const std::string& consumeBind,
                                  u32 remainBind, const std::string& itemName, const std::string& itemCount,
                                  const std::string& itemDesc) {
    HOT(UpdateUserGoods, consumeCoin, remainCoin, consumeBind, remainBind, itemName, itemCount, itemDesc);
    const auto goods = make<UserGoodsInfo>();
    goods->ConsumCoin = consumeCoin;
    goods->RemainCoin = std::to_string(remainCoin);
    goods->ConsumeBind = consumeBind;
    goods->RemainBind = std::to_string(remainBind);
    goods->ItemName = itemName;
    goods->ItemCount = itemCount;
    goods->ItemDes = itemDesc;
    VySdkProxyFactory::SdkProxy()->UpdateUserGoods(goods);
}
// Pays in two steps: PaySend() asks for an order, and only its answer starts the SDK's payment
// with that order's id.
void SDKFunction::Pay(const Ref<Product>& product) {
    HOT(Pay, product);
    if (!product) return logInfo("Pay fail product == null");
    const auto orders = WWWPostPay::Instance();
    // One order at a time: the id is read from the shared request when the answer comes, and a
    // second order could have changed it by then.
    if (orders->isWaiting()) return logInfo("Pay: the last order is still on its way");
    orders->PaySend([=](const std::string& text) {
        // An empty answer means no order, so the SDK isn't asked for money.
        if (text.empty()) return;
        const auto info = make<PayInfo>();
        info->OrderId = orders->order;
        info->paymentType = std::to_string(static_cast<int>(product->type));
        info->ProductId = product->productID;
        info->Title = product->productName;
        info->Price = std::to_string(product->money);
        info->Des = product->descri;
        info->Count = std::to_string(product->itemCount);
        info->Vcname = "钻石";
        info->AddVCount = std::to_string(product->yuanbaoCount);
        info->ExtraInfo = "";
        // The outcome isn't awaited here: the callback is empty.
        VySdkProxyFactory::SdkProxy()->Pay(info, {});
    });
}
void SDKFunction::Float(bool show) {
    HOT(Float, show);
    const auto sdk = VySdkProxyFactory::SdkProxy();
    if (show) sdk->ShowFloat();
    else sdk->HideFloat();
}
void SDKFunction::ShowGameCenter() {
    HOT(ShowGameCenter);
    VySdkProxyFactory::SdkProxy()->ShowGameCenter();
}
// Lets the SDK ask first, as some channels show an exit question of their own; OnExitGameBack()
// decides by its answer.
void SDKFunction::Exit() {
    HOT(Exit);
    VySdkProxyFactory::SdkProxy()->ExitGame(on<&SDKFunction::OnExitGameBack>(this));
}
void SDKFunction::OnExitGameBack(bool isSdkExit) {
    HOT(OnExitGameBack, isSdkExit);
    // True quits without another question. False, which an unreadable answer gives too, leads to
    // the client's own question, where only a yes quits.
    if (isSdkExit) return quit();
    MsgDlg::Show("是否退出游戏？", quit, {}, "确定", "取消");
    // Otherwise the question could lie beneath another dialog.
    MsgDlg::bringToFront();
}
void SDKFunction::GetDeviceStatus(const Callback<void(Ref<DeviceStatusRet>)>& callback) {
    HOT(GetDeviceStatus, callback);
    // The callback stays with the bridge until another takes its place, so it can run more than
    // once.
    VySdkProxyFactory::SdkProxy()->GetDeviceStatus(callback);
}
void SDKFunction::GetNetWorkChanged(const Callback<void(Reachability)>& callback) {
    HOT(GetNetWorkChanged, callback);
    VySdkProxyFactory::SdkProxy()->GetNetWorkChanged(callback);
}
void SDKFunction::SetPasteboard(const std::string& text) {
    HOT(SetPasteboard, text);
    // Uses the device's clipboard directly and not the proxy's operation of the same name.
    theDevice().setClipboard(text);
}
void SDKFunction::GetPasteboard(const Callback<void(std::string)>& callback) {
    HOT(GetPasteboard, callback);
    // Answers before it returns, unlike the proxy's GetPasteboard(), so the caller mustn't count
    // on a delay.
    if (callback) callback(theDevice().clipboard());
}
