#include "ugui_dialog_base.hpp"

DESCRIBE(VyUGUI::VyUGUIDialogBase) {
    METHODS(Init, Item, IsVisible, CheckDialogParamsOnShow, OnChangeScene, OnChangeMap, ClearUI);
    OVERLOAD(GetCtrlByName, const std::string&);
    OVERLOAD(ShowDlg, bool, bool, bool);
    OVERLOAD(ShowDlg, bool, bool);
}
DESCRIBE_ALL(UIDialogParams)

namespace VyUGUI {

// ---- VyUGUIDialogBase ----

void VyUGUIDialogBase::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    logOnce("VyUGUIDialogBase::Init isn't built yet");
}
Ref<VyUGUICtrlBase> VyUGUIDialogBase::Item(const std::string& ctrlName) {
    HOT(Item, ctrlName);
    logOnce("VyUGUIDialogBase::Item isn't built yet");
    return {};
}
Ref<VyUGUICtrlBase> VyUGUIDialogBase::GetCtrlByName(const std::string& ctrlName) {
    HOT_OVERLOAD(GetCtrlByName, ctrlName);
    return Item(ctrlName);
}
void VyUGUIDialogBase::ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound, isAutoTaskOnCloseHaveGuide);
    logOnce("VyUGUIDialogBase::ShowDlg isn't built yet");
}
void VyUGUIDialogBase::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    ShowDlg(bShow, havsSound, false);
}
bool VyUGUIDialogBase::IsVisible() const {
    HOT(IsVisible);
    return object()->isActive();
}
void VyUGUIDialogBase::CheckDialogParamsOnShow(bool bShow) {
    HOT(CheckDialogParamsOnShow, bShow);
    logOnce("VyUGUIDialogBase::CheckDialogParamsOnShow isn't built yet");
}
void VyUGUIDialogBase::OnChangeScene() { HOT(OnChangeScene); }
void VyUGUIDialogBase::OnChangeMap() { HOT(OnChangeMap); }
void VyUGUIDialogBase::ClearUI() { HOT(ClearUI); }

}  // namespace VyUGUI
