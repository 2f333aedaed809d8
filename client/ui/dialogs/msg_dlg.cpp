/*
 * Offers message boxes through static calls, so that callers needn't know the dialog behind them.
 * Each Show method fetches the one box, opening it if necessary, and hands it the question; a new
 * question therefore replaces the one being shown. Closing, refusing and raising work on a box
 * that is already there and don't create one.
 */
#include "msg_dlg.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(MsgDlg) {}

// Opening, finding and testing the box all use this name, so they mean the same dialog.
static constexpr const char* boxName = "DialogMessageTips";

/// The one that is open, or a new one; nothing as long as there is no interface.
static Ref<DialogMessageTips> box() {
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // Callers must expect null: a Show call then does nothing, and neither of its callbacks is
    // called.
    if (!dialogs || !VyUGUITools::Instance()) return nullptr;
    return dialogs->GetDialogFromLocal(boxName).as<DialogMessageTips>();
}

void MsgDlg::Show(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack,
                  const std::string& submitText, const std::string& cancelText) {
    HOT_STATIC(Show, tips, SubmitCallBack, CancelCallBack, submitText, cancelText);
    if (const auto asking = box()) asking->SetMessageTips(tips, SubmitCallBack, CancelCallBack, submitText, cancelText);
}
void MsgDlg::Show2(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(Show2, tips, SubmitCallBack, submitText);
    if (const auto asking = box()) asking->SetMessageTips2(tips, SubmitCallBack, submitText);
}
void MsgDlg::ShowUpper(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(ShowUpper, tips, SubmitCallBack, submitText);
    const auto asking = box();
    if (!asking) return;
    asking->SetMessageTips2(tips, SubmitCallBack, submitText);
    // Has to come after the question is set, because asking moves the box back under the usual
    // parent. For the same reason the raised place lasts only until the next question.
    asking->transform()->setParent(VyUGUITools::Instance()->rectTipsParent, true);
    asking->transform()->setAsLastSibling();
}
void MsgDlg::Show2WithClose(const std::string& tips, const Action& SubmitCallBack, const std::string& submitText) {
    HOT_STATIC(Show2WithClose, tips, SubmitCallBack, submitText);
    if (const auto asking = box()) asking->SetMessageTips2WithClose(tips, SubmitCallBack, submitText);
}
void MsgDlg::ShowWithVIP(const std::string& title, const std::string& tips, const Action& SubmitCallBack,
                         const std::string& submitText) {
    HOT_STATIC(ShowWithVIP, title, tips, SubmitCallBack, submitText);
    if (const auto asking = box()) asking->SetMessageTipsWithVIP(title, tips, SubmitCallBack, submitText);
}
// Has no text of its own: the tick is expected to write it. With a time of zero or less it just
// waits for a tap.
void MsgDlg::ShowTimeTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                          const Tick& callBack) {
    HOT_STATIC(ShowTimeTips, SubmitCallBack, CancelCallBack, TimeOut, callBack);
    if (const auto asking = box()) asking->SetTimeMessageTips(SubmitCallBack, CancelCallBack, TimeOut, callBack);
}
void MsgDlg::ShowTimeTipsCountDown(const std::string& tips, const Action& SubmitCallBack, const Action& CancelCallBack,
                                   int TimeOut, const Tick& callBack, const std::string& submitText,
                                   const std::string& cancelText) {
    HOT_STATIC(ShowTimeTipsCountDown, tips, SubmitCallBack, CancelCallBack, TimeOut, callBack, submitText, cancelText);
    if (const auto asking = box())
        asking->SetTimeMessageTipsCountDown(tips, SubmitCallBack, CancelCallBack, TimeOut, callBack, submitText,
                                            cancelText);
}
void MsgDlg::CloseDlg() {
    HOT_STATIC(CloseDlg);
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // Looks only for an existing box, so closing never creates one.
    const auto open = dialogs ? dialogs->GetDialogOfExsit(boxName) : nullptr;
    // Hides the box without calling either callback, so the question ends unanswered. Hiding
    // differs from a tap on the cross, which removes the dialog.
    if (open) open->ShowDlg(false, true);
}
bool MsgDlg::isOpen() {
    HOT_STATIC(isOpen);
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    return dialogs && dialogs->IsDialogVisible(boxName);
}
bool MsgDlg::refuse() {
    HOT_STATIC(refuse);
    // The order matters: box() would open a new box if none were there. The result is false when
    // nothing is open or the question has no cancel button.
    return isOpen() && box()->refuse();
}
void MsgDlg::bringToFront() {
    HOT_STATIC(bringToFront);
    // Also protects the box() call below from creating a box just to raise it.
    if (!isOpen()) return;
    const Ref<Transform> place = box()->transform();
    // If the dialog of VyShowMessageMgr exists, the box becomes its child, so that it can stand in
    // front of that dialog's content. The parent is compared first to avoid moving it again.
    if (const auto first = VyShowMessageMgr::Dlg(); first && place->parent() != first->transform())
        place->setParent(first->transform(), true);
    // Among five children, a box at index 2 is moved to the end, while one at index 4 is already
    // last and stays.
    if (place->siblingIndex() < place->parent()->childCount() - 1) place->setAsLastSibling();  // a move isn't cheap
}
