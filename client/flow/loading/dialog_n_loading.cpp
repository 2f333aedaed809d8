/*
 * Moves a loading bar in steps of one percent towards queued targets, so that it climbs evenly
 * even when progress arrives in jumps. UpdateProgressBar queues a target or jumps to it, and
 * update takes the steps and picks the next target once one is reached. Reaching a target is also
 * the point where the two callbacks fire and the bar is marked as full.
 */
#include "dialog_n_loading.hpp"
#include "client/flow/packaged_looks.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(DialogNLoading) {}

static int percentOf(float progress) { return saturated<int>(progress * 100); }

void DialogNLoading::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    DialogLoadingBase::Init(obj);
    labPercent = GetCtrlByName<VyUGUITextPro>("Lab_LoadNum");
    labTips = GetCtrlByName<VyUGUITextPro>("Lab_LoadTips");
    imgProgress = GetCtrlByName<VyUGUIImage>("Fill");
    imgBG = GetCtrlByName<VyUGUIImage>("Img_Bg");
    // If there are several such bars, the last one found is kept; with none, ctrl stays as it was
    // and SetProgress skips it.
    for (const auto& bar : obj->getInChildren<LoadingComPosUpdate>(true)) ctrl = bar;
    if (imgBG) showPackagedPicture(imgBG, "loading_ui.png");
}

void DialogNLoading::ShowLoading(const Callback<void()>& onSceneLoad, const Callback<void()>& onLoad) {
    HOT(ShowLoading, onSceneLoad, onLoad);
    m_ProgressQueue.clear();
    toProgress.reset();
    DialogLoadingBase::ShowLoading(onSceneLoad, onLoad);
    SetProgress(displayProgress = 0);
}

void DialogNLoading::UpdateProgressBar(float progress, bool value) {
    HOT(UpdateProgressBar, progress, value);
    if (value) return m_ProgressQueue.add(progress);
    // With target and display equal, the next step in update goes straight to targetReached, so a
    // jump fires the callbacks there and not here.
    toProgress = displayProgress = percentOf(progress);
    SetProgress(displayProgress);
}

void DialogNLoading::SetTips(const std::string& tips) {
    HOT(SetTips, tips);
    if (labTips) labTips->setText(tips);
}
void DialogNLoading::Unload() { HOT(Unload); }

void DialogNLoading::SetProgress(int per) {
    HOT(SetProgress, per);
    // Without the cast the integer division would give 0 for every value below 100.
    const float share = static_cast<float>(per) / 100;
    if (imgProgress) imgProgress->setFillAmount(share);
    if (labPercent) labPercent->setText(std::to_string(per) + "%");
    if (ctrl) ctrl->UpdateProgress(share);
}

// ---- Climbing ----

void DialogNLoading::update() {
    HOT(update);
    // Each pass does one thing: fetch a target, climb one percent or finish. With a ratio of 2 and
    // an empty target, the first pass fetches and the second climbs.
    for (int i = 0; i < progressRatio; ++i) {
        if (!toProgress) {
            takeNextTarget();
        } else if (displayProgress < *toProgress) {
            SetProgress(displayProgress = std::min(displayProgress + 1, 100));
        } else {
            SetProgress(*toProgress);
            targetReached();
        }
        // A full bar waits here for the stage, and a ready stage waits for the bar.
        if (isProgress100 && isSceneReady) CloseLoading();
    }
}

void DialogNLoading::takeNextTarget() {
    while (!toProgress && !m_ProgressQueue.empty()) {
        const int target = percentOf(m_ProgressQueue[0]);
        m_ProgressQueue.removeAt(0);
        // With the bar at 45 and 30, 45 and 60 queued, the first two are dropped and 60 becomes
        // the target.
        if (displayProgress < target) toProgress = target;  // the bar has passed the others already
    }
}

void DialogNLoading::targetReached() {
    toProgress.reset();
    // A scene that waits to be shown reports 45 % at most: from there the bar goes on by itself.
    if (displayProgress >= 45 - progressRatio) UpdateProgressBar(0.5f, true);
    // The threshold allows for one frame's steps: with a ratio of 1 it is 49, with 5 it is 45.
    if (displayProgress >= 50 - progressRatio && onSceneLoadDone) {
        const auto done = onSceneLoadDone;
        // Cleared before the call, so it fires once, and a callback that starts a new loading
        // doesn't lose the one it has just set.
        onSceneLoadDone = nullptr;
        done();
    }
    if (displayProgress != 100) return;
    if (const auto done = onLoadDone) {
        onLoadDone = nullptr;
        done();
    }
    // Set after the callback; from here on update closes the dialog as soon as the stage is ready.
    isProgress100 = true;
    Unload();
}
