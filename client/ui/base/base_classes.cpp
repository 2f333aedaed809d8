#include "client/classes.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/core/names.hpp"

void addUiBaseClasses() {
    Names::add<emJoyStickMode, VyUGUI::VyUGUICtrlBase, VyUGUI::VyUGUIExtend, VyUGUI::VyUGUIFrameBehaviour,
               VyUGUI::VyUGUIPanel, VyUGUI::VyUGUIRoot, VyUGUICtrlType, VyUGUITabPanel, VyUGUITools>();
}
