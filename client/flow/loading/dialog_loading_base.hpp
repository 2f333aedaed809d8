// Covers a change of the stage: a bar that climbs steadily, whatever loading does.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogLoadingBase : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogLoadingBase, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    /// Silent, and in front of its neighbours.
    void ShowDlg(bool bShow, bool havsSound) override;
    void destroyed() override;
    void OnSceneAllReady();
    /// onSceneLoad: the bar has passed the half that stands for the engine scene; onLoad: it is full.
    virtual void ShowLoading(const Callback<void()>& onSceneLoad, const Callback<void()>& onLoad);
    virtual void CloseLoading();
    /// From 0 to 1. value: climb there; else be there.
    virtual void UpdateProgressBar(float progress, bool value) = 0;
    void SetProgressRatio(int ratio);

    FIELD(Callback<void()>, onSceneLoadDone);
    FIELD(Callback<void()>, onLoadDone);
    FIELD(int, progressRatio) = 1;  // steps of the bar in each frame
    FIELD(bool, isProgress100);
    FIELD(bool, isSceneReady);  // the new stage has said so
};
