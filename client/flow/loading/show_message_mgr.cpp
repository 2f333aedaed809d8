/*
 * Finds the message box in the loaded scenes and passes questions on to it. The box is held
 * weakly, so the manager doesn't keep it alive; without one, a question is logged and its
 * callbacks aren't run.
 */
#include "show_message_mgr.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "engine/scene/scenes.hpp"

DESCRIBE(VyShowMessageMgr) { READONLY(Dlg, Dlg); }

Ref<VyShowMessageDialog> VyShowMessageMgr::Dlg() {
    HOT_STATIC(Dlg);
    // Searches again when the box is gone, for example with its scene, and otherwise reuses the
    // one found before.
    if (!dlg) dlg = theScenes().find<VyShowMessageDialog>();
    return dlg.get();
}

void VyShowMessageMgr::ShowMe(const Callback<void()>& onConfirm, const std::string& strMessageTips) {
    HOT_STATIC(ShowMe, onConfirm, strMessageTips);
    if (const auto box = Dlg()) box->ShowMe(onConfirm, strMessageTips);
    else logError("there is no box to say: " + strMessageTips);
}
void VyShowMessageMgr::ShowMe2(const Callback<void()>& onConfirm, const Callback<void()>& onCancel,
                               const std::string& strMessageTips) {
    HOT_STATIC(ShowMe2, onConfirm, onCancel, strMessageTips);
    if (const auto box = Dlg()) box->ShowMe2(onConfirm, onCancel, strMessageTips);
    else logError("there is no box to ask: " + strMessageTips);
}
void VyShowMessageMgr::Close() {
    HOT_STATIC(Close);
    if (const auto box = Dlg()) box->target->setActive(false);
}
