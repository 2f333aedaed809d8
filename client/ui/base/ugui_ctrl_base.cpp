/*
 * Carries what dialogs and controls share: a cached RectTransform, the bound flag, a default type
 * and showing or hiding. The Init() with an object registers the behaviour with VyUGUIHelper,
 * while the one without arguments does not and only marks a control as bound.
 */
#include "ugui_ctrl_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(VyUGUI::VyUGUIFrameBehaviour) { READONLY(RectTrans, RectTrans); }
DESCRIBE(VyUGUI::VyUGUICtrlBase) {
    OVERLOAD(Init);
    READONLY(ctrlType, ctrlType);
    PROPERTY(isInit, isInit, setIsInit);
}
DESCRIBE(VyUGUIExtend) {}

namespace VyUGUI {

// ---- VyUGUIFrameBehaviour ----

Ref<RectTransform> VyUGUIFrameBehaviour::RectTrans() {
    HOT(RectTrans);
    // While the transform is no RectTransform the cache stays empty, and the next call looks
    // again.
    if (!rectTrans) rectTrans = transform().as<RectTransform>();
    return rectTrans;
}
void VyUGUIFrameBehaviour::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIHelper::Instance()->AddInstance(this);
}

// ---- VyUGUICtrlBase ----

VyUGUICtrlType VyUGUICtrlBase::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::UNKNOW;
}
bool VyUGUICtrlBase::isInit() const {
    HOT(isInit);
    return isInit_;
}
void VyUGUICtrlBase::setIsInit(bool value) {
    HOT(setIsInit, value);
    isInit_ = value;
}
void VyUGUICtrlBase::Init() {
    HOT_OVERLOAD(Init);
    // controlNamed() tests this flag, so an override that leaves it false would be run again at
    // every lookup.
    isInit_ = true;
}
void VyUGUICtrlBase::SetActive(bool active) {
    HOT(SetActive, active);
    object()->setActive(active);
}

}  // namespace VyUGUI

// ---- VyUGUIExtend ----

void VyUGUIExtend::SetActive(const Ref<VyUGUI::VyUGUICtrlBase>& Ctrlbase, bool value) {
    HOT_STATIC(SetActive, Ctrlbase, value);
    Ctrlbase->object()->setActive(value);
}
