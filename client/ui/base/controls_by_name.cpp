/*
 * Maps object names to controls and initialises a control on its first lookup.
 */
#include "controls_by_name.hpp"

using VyUGUI::VyUGUICtrlBase;

void collectControls(const SceneObject& root, const ControlsByName& into) {
    for (const Ref<VyUGUICtrlBase>& control : root.getInChildren<VyUGUICtrlBase>(true))
        into.set(control->object()->name, control);
}

Ref<VyUGUICtrlBase> controlNamed(const std::string& name, const ControlsByName& controls) {
    const Ref<VyUGUICtrlBase> control = controls.get(name).get();
    // The flag keeps later lookups from running Init() on the same control again.
    if (control && !control->isInit()) control->Init();
    return control;
}
