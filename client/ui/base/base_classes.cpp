/*
 * Enters the interface's base types in two registers: Names, which takes enums as well as classes,
 * and Content, which takes fewer of them. VyUGUIRoot, for one, gets a name but no entry in Content
 * here.
 */
#include "client/classes.hpp"
#include "client/ui/base/canvas_math_size.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/base/ugui_ctrl_container.hpp"
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/base/ugui_resources_handle.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addUiBaseClasses() {
    Names::add<CanvasMathSize, CheckFonts, emJoyStickMode, UIAnimation, UICompatibility, UIRoutineCom,
               VyUGUI::eRESOURCETYPE, VyUGUI::eSTORAGETYPE, VyUGUI::ResourceItemBase, VyUGUI::VyUGUICtrlBase,
               VyUGUIExtend, VyUGUI::VyUGUIFrameBehaviour, VyUGUI::VyUGUIPanel, VyUGUI::VyUGUIResourcesHandle,
               VyUGUI::VyUGUIRoot, VyUGUICtrlContainer, VyUGUI::VyUGUICtrlType, VyUGUITabPanel, VyUGUITools>();
    // The control base is entered as a kind; VyUGUIPanel, which derives from it, is therefore
    // absent from the list of single classes below.
    Content::allowKinds<VyUGUI::VyUGUICtrlBase>();
    Content::allow<CanvasMathSize, CheckFonts, UIAnimation, UICompatibility, UIRoutineCom, VyUGUICtrlContainer>();
}
