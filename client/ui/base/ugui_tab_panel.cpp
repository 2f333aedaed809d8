/*
 * Keeps a dialog page's controls for lookup by name and reports when the page is shown, hidden or
 * destroyed. created() runs Init(), which fills the m_ctrlDic that GetCtrlByName() reads, so a
 * lookup belongs after creation. Show() switches the object first, then notifies the guide and
 * lastly calls OnShow.
 */
#include "ugui_tab_panel.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/panels/guide/guide_data_event.hpp"

DESCRIBE(VyUGUITabPanel) {
    OVERLOAD(Init);
    READONLY(ctrlType, ctrlType);
}

VyUGUI::VyUGUICtrlType VyUGUITabPanel::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::TABPANEL;
}
void VyUGUITabPanel::Init() {
    HOT_OVERLOAD(Init);
    VyUGUICtrlBase::Init();
    collectControls(*object(), m_ctrlDic);
}
void VyUGUITabPanel::Show(bool value) {
    HOT(Show, value);
    object()->setActive(value);
    const auto guide = VyBaseData::GetData<VyGuideDataEvent>();
    VyDataSubjectManager::Instance()->Notify(guide, static_cast<int>(VyGuideDataEvent::DataNotifyType::ShowTab), {});
    if (OnShow) OnShow(value);
}
void VyUGUITabPanel::OnChangeScene() { HOT(OnChangeScene); }
void VyUGUITabPanel::OnChangeMap() { HOT(OnChangeMap); }
Ref<VyUGUI::VyUGUICtrlBase> VyUGUITabPanel::GetCtrlByName(const std::string& ctrlName) {
    HOT(GetCtrlByName, ctrlName);
    return controlNamed(ctrlName, m_ctrlDic);
}
void VyUGUITabPanel::created() {
    HOT(created);
    Init();
}
void VyUGUITabPanel::destroyed() {
    HOT(destroyed);
    if (!onDestroy) return;
    // Copied and cleared before the call, so a callback that leads back here isn't told twice.
    const Callback<void()> tell = onDestroy;
    onDestroy = nullptr;
    OnShow = nullptr;
    tell();
}
