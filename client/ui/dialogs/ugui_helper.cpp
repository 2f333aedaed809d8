#include "ugui_helper.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

DESCRIBE(VyUGUI::VyUGUIHelper) {
    METHODS(GetDialog, GetDialogFromLocal, GetDialogOfExsit, HideDialog, IsDialogVisible,
            IsContainsDialog, RemoveDialog, GetTabPanel, GetPanel, GetTabOfExsit, RemoveTab, OnChangeMap, OnChangeScene,
            ClearAllUI, closeAllOtherDlg, GetIcon, AddInstance);
    OVERLOAD(GetInstance, const Ref<Class>&, LoadOptions);
    OVERLOAD(DialogVisible, const Ref<Class>&);
    OVERLOAD(ContainsInstance, const std::string&);
    OVERLOAD(ContainsInstance, const Ref<Class>&);
    OVERLOAD(ContainsInstanceTab, const std::string&);
    OVERLOAD(ContainsInstanceTab, const Ref<Class>&);
    READONLY(AllDialogName, AllDialogName);
    READONLY(AllTabPanelName, AllTabPanelName);
    READONLY(Instance, Instance);
}

namespace VyUGUI {

/// Dialogs are registered under their class's name without its namespace.
static std::string plainName(const Class& type) { return type.name.substr(type.name.rfind('.') + 1); }

template<class T> static List<std::string> namesOf(const Dict<std::string, T>& all) {
    List<std::string> names;
    for (const auto& [name, one] : all) names.add(name);
    return names;
}

void VyUGUIHelper::GetDialog(const std::string& dlgName, const OnDialog& callBack, const std::string& sub_path) {
    HOT(GetDialog, dlgName, callBack, sub_path);
    if (const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName)) callBack(dialog);
    else logOnce("VyUGUIHelper::GetDialog can't load dialogs yet: " + dlgName);
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetDialogFromLocal(const std::string& dlgName, const std::string& sub_path) {
    HOT(GetDialogFromLocal, dlgName, sub_path);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName);
    if (!dialog) logOnce("VyUGUIHelper::GetDialogFromLocal can't load dialogs yet: " + dlgName);
    return dialog;
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetDialogOfExsit(const std::string& dlgName) {
    HOT(GetDialogOfExsit, dlgName);
    return dicDialog.get(dlgName);
}
Ref<VyUGUIDialogBase> VyUGUIHelper::GetInstance(const Ref<Class>& type, LoadOptions options) {
    HOT_OVERLOAD(GetInstance, type, options);
    logOnce("VyUGUIHelper::GetInstance isn't built yet");
    return {};
}
void VyUGUIHelper::HideDialog(const std::string& dlgName) {
    HOT(HideDialog, dlgName);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName);
    if (dialog && dialog->isRunning()) dialog->ShowDlg(false, true);
}
bool VyUGUIHelper::IsDialogVisible(const std::string& dlgName) {
    HOT(IsDialogVisible, dlgName);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName);
    return dialog && dialog->IsVisible();
}
bool VyUGUIHelper::DialogVisible(const Ref<Class>& type) {
    HOT_OVERLOAD(DialogVisible, type);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(plainName(*type));
    return dialog && dialog->isRunning();
}
bool VyUGUIHelper::ContainsInstance(const std::string& dlgName) {
    HOT_OVERLOAD(ContainsInstance, dlgName);
    return static_cast<bool>(dicDialog.get(dlgName));  // what is destroyed doesn't count
}
bool VyUGUIHelper::ContainsInstance(const Ref<Class>& type) {
    HOT_OVERLOAD(ContainsInstance, type);
    return ContainsInstance(plainName(*type));
}
bool VyUGUIHelper::IsContainsDialog(const Ref<Class>& type) {
    HOT(IsContainsDialog, type);
    return ContainsInstance(type);
}
void VyUGUIHelper::RemoveDialog(const std::string& dlgName) {
    HOT(RemoveDialog, dlgName);
    const Ref<VyUGUIDialogBase> dialog = dicDialog.get(dlgName);
    dicDialog.remove(dlgName);
    if (dialog) dialog->object()->destroyNow();
}
List<std::string> VyUGUIHelper::AllDialogName() {
    HOT(AllDialogName);
    return namesOf(dicDialog);
}
void VyUGUIHelper::GetTabPanel(const std::string& tabName, const OnTab& callBack, const std::string& sub_path) {
    HOT(GetTabPanel, tabName, callBack, sub_path);
    logOnce("VyUGUIHelper::GetTabPanel isn't built yet");
}
void VyUGUIHelper::GetPanel(const std::string& panelName, const std::string& path, const OnTab& callBack) {
    HOT(GetPanel, panelName, path, callBack);
    logOnce("VyUGUIHelper::GetPanel isn't built yet");
}
Ref<VyUGUITabPanel> VyUGUIHelper::GetTabOfExsit(const std::string& tabName) {
    HOT(GetTabOfExsit, tabName);
    return dicTab.get(tabName);
}
bool VyUGUIHelper::ContainsInstanceTab(const std::string& name) {
    HOT_OVERLOAD(ContainsInstanceTab, name);
    return static_cast<bool>(dicTab.get(name));
}
bool VyUGUIHelper::ContainsInstanceTab(const Ref<Class>& type) {
    HOT_OVERLOAD(ContainsInstanceTab, type);
    return ContainsInstanceTab(plainName(*type));
}
void VyUGUIHelper::RemoveTab(const std::string& name) {
    HOT(RemoveTab, name);
    const Ref<VyUGUITabPanel> panel = dicTab.get(name);
    dicTab.remove(name);
    if (panel) panel->object()->destroyNow();
}
List<std::string> VyUGUIHelper::AllTabPanelName() {
    HOT(AllTabPanelName);
    return namesOf(dicTab);
}
void VyUGUIHelper::OnChangeMap() {
    HOT(OnChangeMap);
    logOnce("VyUGUIHelper::OnChangeMap isn't built yet");
}
void VyUGUIHelper::OnChangeScene() {
    HOT(OnChangeScene);
    logOnce("VyUGUIHelper::OnChangeScene isn't built yet");
}
void VyUGUIHelper::ClearAllUI() {
    HOT(ClearAllUI);
    logOnce("VyUGUIHelper::ClearAllUI isn't built yet");
}
void VyUGUIHelper::closeAllOtherDlg(const List<std::string>& dlgName) {
    HOT(closeAllOtherDlg, dlgName);
    logOnce("VyUGUIHelper::closeAllOtherDlg isn't built yet");
}
void VyUGUIHelper::GetIcon(const Ref<SceneObject>& parentobj, int dwbaseid, int itemCount, int qianghua, int zhuling,
                           bool showEffect) {
    HOT(GetIcon, parentobj, dwbaseid, itemCount, qianghua, zhuling, showEffect);
    logOnce("VyUGUIHelper::GetIcon isn't built yet");
}
void VyUGUIHelper::AddInstance(const Ref<VyUGUIFrameBehaviour>& instance) { HOT(AddInstance, instance); }

}  // namespace VyUGUI
