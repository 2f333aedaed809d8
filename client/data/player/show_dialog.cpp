/*
 * Asks the dialog helper for a dialog by name and runs the continuation after showing it, or
 * without showing when none comes back.
 */
#include "show_dialog.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

void showDialog(const std::string& name, const Callback<void()>& then, bool withSound, const std::string& folder) {
    const auto shown = [then, withSound](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
        if (dialog) dialog->ShowDlg(true, withSound);
        if (then) then();
    };
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(name, shown, folder);
}
