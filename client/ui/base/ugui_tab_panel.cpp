#include "ugui_tab_panel.hpp"

DESCRIBE(VyUGUITabPanel) {
    METHODS(Show, OnChangeScene, OnChangeMap, GetCtrlByName);
    OVERLOAD(Init);
    READONLY(ctrlType, ctrlType);
}

VyUGUICtrlType VyUGUITabPanel::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::TABPANEL;
}
void VyUGUITabPanel::Init() {
    HOT_OVERLOAD(Init);
    logOnce("VyUGUITabPanel::Init isn't built yet");
}
void VyUGUITabPanel::Show(bool value) {
    HOT(Show, value);
    logOnce("VyUGUITabPanel::Show isn't built yet");
}
void VyUGUITabPanel::OnChangeScene() { HOT(OnChangeScene); }
void VyUGUITabPanel::OnChangeMap() { HOT(OnChangeMap); }
Ref<VyUGUI::VyUGUICtrlBase> VyUGUITabPanel::GetCtrlByName(const std::string& ctrlName) {
    HOT(GetCtrlByName, ctrlName);
    logOnce("VyUGUITabPanel::GetCtrlByName isn't built yet");
    return {};
}
