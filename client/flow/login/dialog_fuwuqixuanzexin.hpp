// The login screen of players whose channel has logged them in: notices, the choice of a server, the way into the game.
#pragma once
#include "client/flow/login/dialog_set_server_item_ctrl.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class Dialogfuwuqixuanzexin : public VyUGUI::VyUGUIDialogBase {
    CLASS(Dialogfuwuqixuanzexin, VyUGUI::VyUGUIDialogBase);

public:
    using Server = VyServerListNew::Server;
    using Servers = List<Server>;
    using Control = Ref<VyUGUI::VyUGUICtrlBase>;

    struct VyUGUIListViewItem_ServerGroup : VyUGUIListViewItem {
        CLASS(VyUGUIListViewItem_ServerGroup, VyUGUIListViewItem);
        void show(const std::string& label, const Callback<void()>& click);
        void choose();
        FIELD(Ref<VyUGUICheckBox>, CheckBoxzuo);
    };
    struct VyUGUIListViewItem_ServerItem : VyUGUIListViewItem {
        CLASS(VyUGUIListViewItem_ServerItem, VyUGUIListViewItem);
        void show(const Server& server, const Callback<void(Server)>& click);
        FIELD(Server, itemData);
    };
    struct VyUGUIListViewItem_NoticeTitle : VyUGUIListViewItem {
        CLASS(VyUGUIListViewItem_NoticeTitle, VyUGUIListViewItem);
        void show(const std::string& title, bool isFirst, const Callback<void()>& click);
        void choose();
        FIELD(Ref<VyUGUICheckBox>, toggle);
    };

    using VyUGUIDialogBase::ShowDlg;
    void Init(const Ref<SceneObject>& obj) override;
    /// Never in the game, where quests may name any dialog.
    void ShowDlg(bool bShow, bool havsSound) override;
    void InitUI();  // chooses a server
    Server CurServerItemData();
    std::string ParseCDN(const std::string& cdn);  // the version in a content address

    // ---- What the operator packs beside the content; it is shown in a later frame ----
    void SetLoadingBG();
    void SetLoginLogo();
    void SetVerText();
    void GetConfigText();  // the agreements

    // ---- Notices and agreements ----
    void SetGongGaoNotice();  // shows the notices that VyServerListNew has
    void ClearNotice();
    void SetGonggaoNoticeDetail(const std::string& text);
    void SetXieyiDetail(const std::string& text);
    void RefreshTextBound(const Ref<VyUGUITextPro>& text);

    // ---- The list of servers ----
    void ShowServerGroupListView();
    void RefreshServerListItem(const std::string& label, const Servers& servers);
    void OnSelCurLoginServer(const Server& server);
    void SetSlider();

    // ---- Into the game ----
    void OnEnterGame(const Server& server);
    /// The answer says whether the server's address is known; nothing is saved without one.
    void SaveInfo(const Server& server, const Callback<void(bool)>& done);
    void DoLogin(const Server& server);

    /// Deletes what was downloaded and all settings, when the player wants that.
    void ClearCache();
    static void DelectDir(const std::string& folder);

    FIELD(Ref<VyUGUIListView>, m_ListView_Left);   // groups
    FIELD(Ref<VyUGUIListView>, m_ListView_Right);  // the servers of one
    FIELD(Ref<VyUGUIListView>, m_ListViewanniu);   // notices
    FIELD(Control, m_Panelzuo);                    // their rows' templates
    FIELD(Control, m_Panelyou);
    FIELD(Control, m_Panelanniu);
    FIELD(Control, Imagegonggaokuang);
    FIELD(Ref<VyUGUITextPro>, Texonggaoneirou);
    FIELD(Ref<VyUGUITextPro>, Textxieyi);
    FIELD(Control, Imageditu);  // the list of servers
    FIELD(Ref<DialogSetServerItemCtrl>, m_ZuiJinDengLuCtrl);
    FIELD(Ref<VyUGUIButton>, Buttonjinruyouxi);
    FIELD(Ref<VyUGUIButton>, Buttonzuijindenglu);   // the server entered last
    FIELD(Ref<VyUGUIButton>, Buttonzuijindenglu2);  // and the one before
    FIELD(int, nClickCount);                        // on the logo
    FIELD(Ref<VyUGUITextPro>, Textziyuanbanbenhao);
    FIELD(Ref<VyUGUICheckBox>, checkXuanze);
    FIELD(Control, yonghuxieyi);
    FIELD(Control, yonghuxieyiNode);
    FIELD(Ref<VyUGUIListView>, ListViewxieyi);
    FIELD(bool, bDragFlag);  // the groups are being dragged
    FIELD(Ref<VyUGUISlider>, liebiaoSlider);
    FIELD(Control, Imageditu2);
    FIELD(std::string, textUserAgreement);
    FIELD(std::string, textPrivacyPolicy);
    FIELD(std::string, textShilingTishi);

private:
    void bindButtons();
    void joinSliderAndGroups();
    void enter();
    void goOn(const Server& server);
    static std::string agreementKey();  // says that this version's agreements were accepted
    void logoTapped();
    void setUpPackaged();
    void textsLoaded();
    void showRecent();
};
