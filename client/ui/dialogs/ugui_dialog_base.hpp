// What every dialog is: a tree of objects whose controls are found by name.
#pragma once
#include "client/ui/base/controls_by_name.hpp"

/// On a dialog's template: what showing it does to others.
class UIDialogParams : public Component {
    CLASS(UIDialogParams, Component);

public:
    FIELD(bool, bMuteMainDlg) = true;  // the main screen hides as long as this dialog is shown
};

namespace VyUGUI {

class VyUGUIDialogBase : public VyUGUIFrameBehaviour {
    CLASS(VyUGUIDialogBase, VyUGUIFrameBehaviour);

public:
    FIELD(int, nSoundID);
    FIELD(bool, isKillOldSound);
    FIELD(std::string, dlgName);
    FIELD(std::string, dlgAbName);  // the bundle it came from; empty for the program's own
    FIELD(Ref<UIDialogParams>, dlgParams);

    /// Called once by the registry. Dialogs call this first, then fetch their controls.
    void Init(const Ref<SceneObject>& obj) override;
    /// Nothing for an unknown name; ready to use.
    virtual Ref<VyUGUICtrlBase> Item(const std::string& ctrlName);
    Ref<VyUGUICtrlBase> GetCtrlByName(const std::string& ctrlName);
    /// The same as a T; nothing when it is another kind.
    template<class T> Ref<T> GetCtrlByName(const std::string& ctrlName) {
        return GetCtrlByName(ctrlName).template as<T>();
    }

    virtual void ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide);
    virtual void ShowDlg(bool bShow, bool havsSound);
    bool IsVisible() const;
    /// Hides the main screen while this dialog is shown, when its template says so.
    void CheckDialogParamsOnShow(bool bShow);

    // ---- For dialogs to react to ----
    virtual void OnChangeScene();
    virtual void OnChangeMap();
    virtual void ClearUI();
    /// Dialogs with an end of their own call this, too.
    void destroyed() override;

private:
    FIELD(ControlsByName, m_ctrlDic);
};

}  // namespace VyUGUI
