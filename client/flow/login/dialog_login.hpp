// The login with an account of the operator's own: for developers, and wherever no channel knows the player.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class VyUGUIButton;
class VyUGUIInputField;
class VyUGUITextPro;

struct ServerList : Object {
    CLASS(ServerList, Object);
    FIELD(std::string, m_ServerName);
    FIELD(std::string, m_strServerIP);
    FIELD(std::string, m_strServerQID);
    FIELD(std::string, m_strServerTID);
    FIELD(std::string, m_strServerPort);
};
struct IDList : Object {
    CLASS(IDList, Object);
    FIELD(std::string, m_UserName);
    FIELD(std::string, m_UserPwd);
};

/// What the dialog offers. Part of the program's own content; without it the lists are empty.
class DeveloperLogin : public Object {
    CLASS(DeveloperLogin, Object);

public:
    FIELD(List<Ref<ServerList>>, servers);
    FIELD(List<Ref<IDList>>, accounts);
    FIELD(std::string, password);     // in the field at first
    FIELD(std::string, platformKey);  // the same
};

class DialogLogin : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogLogin, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    /// From now on the client isn't on a channel's platform.
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnChangeScene() override;

    void InitServerListPanel();
    void InitIDListPanel();
    void InitSampleCtrl();
    Ref<SceneObject> CreateItem(const Ref<SceneObject>& button);
    void EnterGameBtnClick();

    FIELD(Ref<VyUGUIInputField>, m_UserNameInput);
    FIELD(Ref<VyUGUIInputField>, m_UserPassWordInput);
    FIELD(Ref<VyUGUIInputField>, m_QidInput);
    FIELD(Ref<VyUGUIInputField>, m_TidInput);
    FIELD(Ref<VyUGUIInputField>, m_IPInput);
    FIELD(Ref<VyUGUIInputField>, m_PFInput);
    FIELD(Ref<VyUGUIInputField>, m_PortInput);
    FIELD(Ref<VyUGUIInputField>, m_PFKeyInput);
    FIELD(Ref<VyUGUIButton>, m_EnterGameBtn);
    FIELD(Ref<VyUGUIButton>, m_ChooseServerDownDownBtn);
    FIELD(Ref<VyUGUITextPro>, m_ChooseServerDownDownName);
    FIELD(Ref<VyUGUI::VyUGUICtrlBase>, m_ServerListPanel);
    FIELD(Ref<VyUGUIButton>, m_ServerBtn);
    FIELD(List<Ref<ServerList>>, m_ServerList);
    FIELD(List<Ref<IDList>>, m_IDList);
    FIELD(Ref<VyUGUIButton>, m_ChooseIDDownDownBtn);
    FIELD(Ref<VyUGUI::VyUGUICtrlBase>, m_IDListPanel);
    FIELD(Ref<VyUGUIButton>, m_IDBtn);

private:
    void findControls();
    void choose(const ServerList& server);
    void storeInputs();
};

/// Repeated taps on the other login screens lead here.
void openDeveloperLogin();
