// Hands over to the character dialog, and clears all of them away when the stage changes.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogSelectOrCreateHero : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogSelectOrCreateHero, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    void OnChangeScene() override;
    // The scripts' dialog does both.
    void ShowCreateHeroDlg();
    void ShowSelectHeroDlg();

private:
    void showHeroDialog();
};
