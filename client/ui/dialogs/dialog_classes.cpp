/*
 * Registers the dialog classes by name in one call, and then allows a smaller group of them for
 * content.
 */
#include "client/classes.hpp"
#include "client/ui/dialogs/attack_tip_manager.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/function_utility.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_dialog_lua.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addUiDialogClasses() {
    Names::add<AttackTipsCtrl, DialogMessageTips, MsgDlg, TipManager, TipManager::CommonTip, UIDialogParams,
               VyAttackTipManager, VyFunctionUtility, VyUGUI::VyUGUIDialogBase, VyUGUI::VyUGUIHelper,
               VyUGUIDialogLua>();
    // Each class here is also in the list above. Those that stay out, such as MsgDlg and
    // VyAttackTipManager, are registered by name but not allowed here.
    Content::allow<AttackTipsCtrl, TipManager::CommonTip, UIDialogParams, VyUGUIDialogLua>();
}
