#include "ugui_ctrl_container.hpp"

DESCRIBE(VyUGUICtrlContainer) { METHODS(Init, GetCtrlByName); }

void VyUGUICtrlContainer::Init() {
    HOT(Init);
    logOnce("VyUGUICtrlContainer::Init isn't built yet");
}
Ref<VyUGUI::VyUGUICtrlBase> VyUGUICtrlContainer::GetCtrlByName(const std::string& ctrlName) {
    HOT(GetCtrlByName, ctrlName);
    logOnce("VyUGUICtrlContainer::GetCtrlByName isn't built yet");
    return {};
}
