// A badge over the player who has reached a new level.
#pragma once
#include "client/foundation/data_subject_manager.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "engine/animation/animator.hpp"

class DialogPlayerLevelUp : public VyUGUI::VyUGUIDialogBase, public VyIObserver {
    CLASS(DialogPlayerLevelUp, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnChangeScene() override;
    void OnDataChange(const Ref<VyBaseData>& data, int code, const Value& payload) override;

    void showAnima();
    Vector2 WordToScenePoint(Vector3 world);                             // in the dialog's coordinates
    void callBackEvent(const Value& a, const Value& b, const Value& c);  // some animation has ended
    void EngineTimer(float seconds, const Callback<void()>& callback);   // as long as the dialog is there
    void EngineTimer(const Callback<void()>& callback);                  // in the next frame

    void enabled() override;
    void disabled() override;

private:
    void celebrate();
    FIELD(Ref<VyUGUIImage>, m_levelUpImg);
    FIELD(Weak<Animator>, m_animator);
    double celebrated_ = -1;
};

/// On the last state of the level-up pill's animation.
class ShengjidanClose : public StateBehaviour {
    CLASS(ShengjidanClose, StateBehaviour);

public:
    void left(const Ref<Animator>& animator) override;
};
