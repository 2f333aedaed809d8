// Dialogs, tab panels, rows of lists and scripts' slots find their controls by the names of the objects they are on.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"

/// The controls belong to their objects; one may be in a map of its own.
using ControlsByName = Dict<std::string, Link<VyUGUI::VyUGUICtrlBase>>;

/// All on the object and below it, sleeping ones too; of two with one name the later one counts.
void collectControls(const SceneObject& root, const ControlsByName& into);
/// A control that is ready to use: it is initialised when it is first asked for. Nothing for an unknown name.
Ref<VyUGUI::VyUGUICtrlBase> controlNamed(const std::string& name, const ControlsByName& controls);
