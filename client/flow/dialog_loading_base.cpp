/*
 * Starts a loading cover by storing the two callbacks and showing the dialog, and keeps the number
 * of steps for the bar.
 */
#include "dialog_loading_base.hpp"

DESCRIBE(DialogLoadingBase) {
    METHODS(ShowLoading, CloseLoading, SetProgressRatio);
    ABSTRACT(UpdateProgressBar);
}

void DialogLoadingBase::ShowLoading(const Callback<void()>& onSceneLoad, const Callback<void()>& onLoad) {
    HOT(ShowLoading, onSceneLoad, onLoad);
    onSceneLoadDone = onSceneLoad;
    onLoadDone = onLoad;
    // Both flags are cleared before the dialog appears, so that nothing is left over from an
    // earlier loading.
    isProgress100 = isSceneReady = false;
    ShowDlg(true, true);
}
void DialogLoadingBase::CloseLoading() {
    HOT(CloseLoading);
    logOnce("DialogLoadingBase::CloseLoading isn't built yet");
}
void DialogLoadingBase::SetProgressRatio(int ratio) {
    HOT(SetProgressRatio, ratio);
    progressRatio = ratio;
}
