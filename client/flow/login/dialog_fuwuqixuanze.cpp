/*
 * Lets the player choose a version and then one of its servers, and enters that server.
 * UpdateData() builds the version rows and selects the first, whose check box calls
 * OnPlathformClick() to fill the server list. A tap on a server asks the web service for its
 * address, SaveInfo() looks that up and stores it, and goOn() either logs in or starts the content
 * update. The rows reach the dialog through the static Instance, and the answers that arrive later
 * hold it weakly, so it may be closed at any step.
 */
#include "dialog_fuwuqixuanze.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/login/chosen_server.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(Dialogfuwuqixuanze) { STATICS(Instance, cdnUrl); }
DESCRIBE(Dialogfuwuqixuanze::ViewItemBase) {}
DESCRIBE(Dialogfuwuqixuanze::ItemPlathform) {}
DESCRIBE(Dialogfuwuqixuanze::ItemService) {}
DESCRIBE(Dialogfuwuqixuanze::ItemRecent) {}

// ---- Rows ----

void Dialogfuwuqixuanze::ViewItemBase::Init() {
    HOT(Init);
    VyUGUIListViewItem::Init();
    tog = GetCtrlByName("tog").as<VyUGUICheckBox>();
    txtVersionName = GetCtrlByName("Label").as<VyUGUITextPro>();
    // Bound once here for all kinds of rows; the call is virtual, so each row's own OnTogClick()
    // answers.
    tog->OnValueChanged(on<&ViewItemBase::OnTogClick>(this));
}
void Dialogfuwuqixuanze::ViewItemBase::OnTogClick(bool isOn) { HOT(OnTogClick, isOn); }

void Dialogfuwuqixuanze::ItemPlathform::SetData(const Ref<VersionData>& version) {
    HOT(SetData, version);
    versionData = version;
    txtVersionName->setText(version->version_name);
}
void Dialogfuwuqixuanze::ItemPlathform::SetSelect(bool isOn) {
    HOT(SetSelect, isOn);
    // If the box is already on, setting it on again would tell nothing, and the servers of this
    // version wouldn't be listed.
    tog->setIsOn(!isOn);  // the box tells only of changes
    tog->setIsOn(isOn);
}
void Dialogfuwuqixuanze::ItemPlathform::OnTogClick(bool isOn) {
    HOT(OnTogClick, isOn);
    // Being switched off is ignored, so only the row that is chosen fills the server list.
    if (const auto dialog = Instance.get(); isOn && dialog) dialog->OnPlathformClick(versionData);
}
void Dialogfuwuqixuanze::ItemService::SetData(const Ref<ServerData>& server) {
    HOT(SetData, server);
    serverItemData = server;
    txtVersionName->setText(server->server_name);
}
void Dialogfuwuqixuanze::ItemService::OnTogClick(bool isOn) {
    HOT(OnTogClick, isOn);
    if (const auto dialog = Instance.get(); isOn && dialog) dialog->OnServiceClick(tog, serverItemData);
}

// ---- The lists ----

void Dialogfuwuqixuanze::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    togAgreement = GetCtrlByName<VyUGUICheckBox>("CheckBoxgouxuan");
    listViewRecently = GetCtrlByName<VyUGUIListView>("ListViewzuo");
    listViewPlatform = GetCtrlByName<VyUGUIListView>("ListViewzhong");
    listViewService = GetCtrlByName<VyUGUIListView>("ListViewyou");
    itemRecent = GetCtrlByName("Panelzuo")->object();
    itemPlatform = GetCtrlByName("Panelzhong")->object();
    // Server rows are reused and get their data by index in OnServiceUpdate(), whereas
    // UpdateData() adds a row of its own for each version.
    listViewService->InitItemForReUse<ItemService>(GetCtrlByName("Panelyou")->object());
    listViewService->onUpdateItem = on<&Dialogfuwuqixuanze::OnServiceUpdate>(this);
    Instance = this;  // UpdateData() chooses the first version, which asks for it
    UpdateRecently();
    UpdateData();
}
void Dialogfuwuqixuanze::UpdateRecently() { HOT(UpdateRecently); }

void Dialogfuwuqixuanze::UpdateData() {
    HOT(UpdateData);
    // The old rows go even when there is no answer yet, so the list is then empty.
    listViewPlatform->RemoveAll();
    const auto answer = WWWPostServer::Instance()->Res_Data();
    if (!answer) return;
    Ref<ItemPlathform> first;
    for (const Ref<VersionData>& version : answer->data) {
        if (!version) continue;
        const auto row = listViewPlatform->AddItemForUnReUse<ItemPlathform>(itemPlatform);
        row->SetData(version);
        if (!first) first = row;
    }
    // Selected only after all rows are there. This runs through the check box to
    // OnPlathformClick(), just as a tap would.
    if (first) first->SetSelect(true);
}
void Dialogfuwuqixuanze::OnPlathformClick(const Ref<VersionData>& version) {
    HOT(OnPlathformClick, version);
    listViewService->RemoveAll();
    // Missing entries are left out, so that the row count equals the number of usable servers and
    // each index leads to one. The list must be filled before setDataCount(), as the rows read
    // from it.
    serverDatas = {};
    for (const Ref<ServerData>& server : version->server_list)
        if (server) serverDatas.add(server);
    listViewService->setDataCount(serverDatas.size());
    listViewService->SetViewPosition(0);
}
void Dialogfuwuqixuanze::OnServiceUpdate(const Ref<VyUGUIListViewItem>& row, int index) {
    HOT(OnServiceUpdate, row, index);
    // An index outside the present list leaves the row unchanged.
    if (index >= 0 && index < serverDatas.size()) row.as<ItemService>()->SetData(serverDatas[index]);
}

// ---- Into the game ----

void Dialogfuwuqixuanze::OnServiceClick(const Ref<VyUGUICheckBox>& box, const Ref<ServerData>& server) {
    HOT(OnServiceClick, box, server);
    // This reports a change to off, which the row's OnTogClick() ignores, so it doesn't lead back
    // here.
    box->setIsOn(false);  // the next tap counts again
    // Without the agreement ticked nothing is requested, and the box can be tapped again.
    if (!togAgreement->IsOn()) return;
    // Locked while the request runs, so that a second tap can't send another; the answer unlocks
    // it whether it failed or not.
    box->setInteractable(false);
    if (!server) return;
    WWWPostServer::Instance()->GetServerItemData(
        server->server_id,
        [self = Weak(this), box, server](const Ref<ServerItemData>& address, const std::string& error) {
            const auto me = self.get();
            if (!me) return;
            box->setInteractable(true);
            if (error.empty()) return me->OnEnterGame(address, server);
            VyShowMessageMgr::ShowMe({}, formatText("获取服务器信息异常:{0}", {error}));
        });
}
void Dialogfuwuqixuanze::OnEnterGame(const Ref<ServerItemData>& address, const Ref<ServerData>& server) {
    HOT(OnEnterGame, address, server);
    SaveInfo(address, server, [self = Weak(this), address](bool isKnown) {
        // The lookup takes at least a frame, in which the dialog may have been closed or hidden;
        // then the player isn't taken any further.
        if (const auto me = self.get(); me && isKnown && me->IsVisible()) me->goOn(address);
    });
}
void Dialogfuwuqixuanze::SaveInfo(const Ref<ServerItemData>& address, const Ref<ServerData>& server,
                                  const Callback<void(bool)>& done) {
    HOT(SaveInfo, address, server, done);
    // Answers at once, and with false, so goOn() is never reached without an address.
    if (!address) return done(false);
    // The zone is the server's id and the trueId its tid; numbers are turned into text because
    // ChosenServer holds only strings.
    rememberServer({.name = server->server_name,
                    .tradeId = std::to_string(address->tradeid),
                    .zone = std::to_string(address->server_id),
                    .trueId = std::to_string(address->tid),
                    .address = address->server_address,
                    .port = std::to_string(address->port)},
                   done);
}
// Needs an address that isn't null, and a server already stored by SaveInfo(), because the login
// takes no address from here.
void Dialogfuwuqixuanze::goOn(const Ref<ServerItemData>& address) {
    if (isContentHere()) return DoLogin(address);
    // An empty content address leaves the manager's present one and cdnUrl untouched.
    if (!address->cdn.empty()) {
        CodeUpdateMgr::Get()->SetCDN(address->cdn);
        cdnUrl = address->cdn;
    }
    ShowDlg(false, true);
    // The new content address has to be set before this starts.
    CodeUpdateMgr::Get()->ResourceUpdateDo();
}
void Dialogfuwuqixuanze::DoLogin(const Ref<ServerItemData>& address) {
    HOT(DoLogin, address);
    if (!address) return logError("服务器信息是空的，无法进入游戏！");
    // The address is only tested, not passed on: the connection is made with what storeServer()
    // prepared.
    VyConnecter::Instance()->ConnectLoginServer();
}

// ---- Its end ----

void Dialogfuwuqixuanze::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog(dlgName);
}
void Dialogfuwuqixuanze::destroyed() {
    HOT(destroyed);
    // From here on, rows that still report a tap find no dialog and do nothing.
    Instance = nullptr;
    VyUGUIDialogBase::destroyed();
}
