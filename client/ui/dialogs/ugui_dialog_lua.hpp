// A dialog written in Lua: it passes on what happens to it.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class VyUGUIDialogLua : public VyUGUI::VyUGUIDialogBase {
    CLASS(VyUGUIDialogLua, VyUGUI::VyUGUIDialogBase);

public:
    using OnInit = Callback<void(Ref<VyUGUIDialogLua>)>;
    using OnShowDlg = Callback<void(bool, bool)>;
    FIELD(OnInit, onInit);
    FIELD(OnShowDlg, onShowDlg);
    FIELD(Callback<void()>, onChangeScene);
    FIELD(Callback<void()>, onChangeMap);
    FIELD(Callback<void()>, onDestroy);

    /// Lets the script that has the dialog's name make its object, which sets the callbacks above.
    void create();
    void Clear();

    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    void ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide) override;
    void OnChangeScene() override;
    void OnChangeMap() override;
    void destroyed() override;
};
