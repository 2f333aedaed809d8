// The first thing that a player sees: the start picture, and what the updates of code and content ask and tell. Both
// sides talk through the model DataUpdate.
#pragma once
#include "client/flow/loading/loading_com_pos_update.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/label.hpp"

class DialogNUpdate : public Component, public VyIObserver {
    CLASS(DialogNUpdate, Component);

public:
    void started() override;
    void destroyed() override;
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

    void ShowMe();
    void Reset();
    /// A text, '|' and a percentage.
    void UpdataInfo(const std::string& info);
    void DownError();

    void BtnDownConfrimClick();
    void BtnDownConfrimClick2();
    void BtnDownCancleClick();
    void BtnDownCancleClick2();
    void BtnErrorConfrimClick();
    void BtnErrorCancleClick();
    void ReStartAPP();
    void QuitGame();

    FIELD(Ref<CanvasGroup>, canvasGroup);
    FIELD(Ref<Label>, labTips);
    FIELD(Ref<Label>, labPerCent);
    FIELD(Ref<SceneObject>, progressObj);
    FIELD(Ref<SceneObject>, downError);
    FIELD(Ref<SceneObject>, downPanel);   // before the download
    FIELD(Ref<SceneObject>, downPanel2);  // once the files are there that the game can't do without
    FIELD(Ref<SceneObject>, reStartPanel);
    FIELD(Ref<SceneObject>, quitGamePanel);
    FIELD(Ref<SceneObject>, waitingPanel);
    FIELD(Ref<SceneObject>, jiazaizhong);
    FIELD(Ref<Label>, labDownTip);
    FIELD(Ref<Label>, labDownTip2);
    FIELD(Ref<Button>, btnDownConfirm);
    FIELD(Ref<Button>, btnDownCancle);
    FIELD(Ref<Button>, btnDownCancle3);
    FIELD(Ref<Button>, btnDownConfirm2);
    FIELD(Ref<Button>, btnDownCancle2);
    FIELD(Ref<Button>, btnReStartGame);
    FIELD(Ref<Button>, btnQuitGame);
    FIELD(Ref<Button>, btnErrorConfirm);
    FIELD(Ref<Button>, btnErrorCancle);
    FIELD(Ref<Image>, m_StartBgImage);
    FIELD(Ref<LoadingComPosUpdate>, ctrl);

private:
    void bindButtons();
    void showStartPicture(const Ref<Texture>& picture);
    void tell(DataUpdate::EventType event) const;
};
