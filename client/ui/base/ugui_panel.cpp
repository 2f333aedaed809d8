/*
 * Reports PANEL as the type instead of the base's UNKNOW.
 */
#include "ugui_panel.hpp"

DESCRIBE(VyUGUI::VyUGUIPanel) { READONLY(ctrlType, ctrlType); }

namespace VyUGUI {

VyUGUICtrlType VyUGUIPanel::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::PANEL;
}

}  // namespace VyUGUI
