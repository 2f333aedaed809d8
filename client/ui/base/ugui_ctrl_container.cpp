/*
 * Collects the controls below its object on creation; a later Init() adds or replaces names but
 * removes none.
 */
#include "ugui_ctrl_container.hpp"

DESCRIBE(VyUGUICtrlContainer) {}

void VyUGUICtrlContainer::Init() {
    HOT(Init);
    collectControls(*object(), m_ctrlDic);
}
Ref<VyUGUI::VyUGUICtrlBase> VyUGUICtrlContainer::GetCtrlByName(const std::string& ctrlName) {
    HOT(GetCtrlByName, ctrlName);
    return controlNamed(ctrlName, m_ctrlDic);
}
void VyUGUICtrlContainer::created() {
    HOT(created);
    Init();
}
