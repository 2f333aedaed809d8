/*
 * Serves as the parent of DialogCreateHero, which is used both for choosing and for creating a
 * character. Either entry point asks the helper for that dialog, hangs it under this one and shows
 * both. A scene change removes the three character dialogs.
 */
#include "dialog_select_or_create_hero.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(DialogSelectOrCreateHero) {}

void DialogSelectOrCreateHero::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    // The last sibling is drawn last, so this one lies above the others under rectDialog.
    transform()->setAsLastSibling();
}
void DialogSelectOrCreateHero::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    // Its own name stands last, so the other two are dealt with before it removes itself.
    for (const char* name : {"DialogSelectHero", "DialogCreateHero", "DialogSelectOrCreateHero"})
        VyUGUI::VyUGUIHelper::Instance()->RemoveDialog(name);
}
void DialogSelectOrCreateHero::showHeroDialog() {
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        "DialogCreateHero",
        [self = Weak(this)](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            const auto me = self.get();
            // This dialog may be gone by the time the other arrives, as the callback holds it only
            // weakly.
            if (!me || !dialog) return;
            dialog->transform()->setParent(me->transform(), false);
            dialog->transform()->setAsLastSibling();
            dialog->ShowDlg(true, true);
        },
        "denglujiemian/");
    ShowDlg(true, true);
}
void DialogSelectOrCreateHero::ShowCreateHeroDlg() {
    HOT(ShowCreateHeroDlg);
    showHeroDialog();
}
void DialogSelectOrCreateHero::ShowSelectHeroDlg() {
    HOT(ShowSelectHeroDlg);
    showHeroDialog();
}
