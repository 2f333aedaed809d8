/*
 * Shows and hides the cover over a stage change and remembers when the new stage is ready.
 * ShowLoading begins a run with fresh callbacks and flags, the OnSceneAllReady message sets one
 * flag, and the derived bar sets the other and calls CloseLoading once both hold.
 */
#include "dialog_loading_base.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/base/ugui_tools.hpp"

DESCRIBE(DialogLoadingBase) {
    ABSTRACT(UpdateProgressBar);
    OVERLOAD(ShowDlg, bool, bool);
}

void DialogLoadingBase::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog,
                           false);  // in front of the login, which may be there yet
    Messenger::Instance()->AddEventListener(MessageEventType::OnSceneAllReady,
                                            on<&DialogLoadingBase::OnSceneAllReady>(this));
}
void DialogLoadingBase::destroyed() {
    HOT(destroyed);
    // Takes away the listener that Init added; the message and the method have to be the same pair
    // in both places.
    Messenger::Instance()->RemoveEventListener(MessageEventType::OnSceneAllReady,
                                               on<&DialogLoadingBase::OnSceneAllReady>(this));
    VyUGUIDialogBase::destroyed();
}
void DialogLoadingBase::OnSceneAllReady() {
    HOT(OnSceneAllReady);
    isSceneReady = true;
}
void DialogLoadingBase::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    // The sound argument is ignored and false is passed on, so the cover stays silent even though
    // ShowLoading asks for true.
    VyUGUIDialogBase::ShowDlg(bShow, false);
    if (bShow) transform()->setAsLastSibling();
}

void DialogLoadingBase::ShowLoading(const Callback<void()>& onSceneLoad, const Callback<void()>& onLoad) {
    HOT(ShowLoading, onSceneLoad, onLoad);
    onSceneLoadDone = onSceneLoad;
    onLoadDone = onLoad;
    isProgress100 = isSceneReady = false;
    ShowDlg(true, true);
}
void DialogLoadingBase::CloseLoading() {
    HOT(CloseLoading);
    // DialogNLoading::update may call this several times in one frame, once for each step. The
    // test lets only the first call through, so the message below goes out once for each showing.
    if (!object()->isActive()) return;
    ShowDlg(false, true);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_LOAD100DISABLE);
}
void DialogLoadingBase::SetProgressRatio(int ratio) {
    HOT(SetProgressRatio, ratio);
    progressRatio = ratio;
}
