/*
 * Gives dialogs their common behaviour: controls found by name, an opening sound, and the hiding
 * of the main screen. Init has to run first, since it fetches the parameters, the control table
 * and the sound that the other methods use. ShowDlg switches the object on or off, notifies the
 * guide and ends in CheckDialogParamsOnShow, which reaches the main screen through VyUGUIHelper.
 * Destruction takes that last step as well, so it counts as closing.
 */
#include "ugui_dialog_base.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/panels/guide/guide_data_event.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"

DESCRIBE(VyUGUI::VyUGUIDialogBase) {
    OVERLOAD(GetCtrlByName, const std::string&);
    OVERLOAD(ShowDlg, bool, bool, bool);
    OVERLOAD(ShowDlg, bool, bool);
}
DESCRIBE_ALL(UIDialogParams)

namespace VyUGUI {

static constexpr const char* mainScreen = "DialogMainCity";

/// Goes on with the main quest, which has waited for the newcomers' guide.
static void goOnWithQuest() {
    const Ref<VyGuideManager> guide = VyGuideManager::Instance();
    // Without either guide flag there is nothing to resume. specialIsGuilding is cleared after
    // AutoTask has run, so this flag resumes the quest once.
    if (!guide->isbGuiding() && !guide->specialIsGuilding) return;
    VyAutoTaskManager::Instance()->AutoTask();
    guide->specialIsGuilding = false;
}

void VyUGUIDialogBase::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIFrameBehaviour::Init(obj);
    dlgParams = object()->get<UIDialogParams>();
    collectControls(*object(), m_ctrlDic);
    // If there are several panels, the last one decides the sound; with none, the fields keep
    // their values.
    for (const Ref<VyUGUIPanel>& panel : object()->getInChildren<VyUGUIPanel>(true)) {
        nSoundID = panel->nSoundID;
        isKillOldSound = panel->isKillOldSound;
    }
}
Ref<VyUGUICtrlBase> VyUGUIDialogBase::Item(const std::string& ctrlName) {
    HOT(Item, ctrlName);
    return controlNamed(ctrlName, m_ctrlDic);
}
Ref<VyUGUICtrlBase> VyUGUIDialogBase::GetCtrlByName(const std::string& ctrlName) {
    HOT_OVERLOAD(GetCtrlByName, ctrlName);
    return Item(ctrlName);
}
void VyUGUIDialogBase::ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound, isAutoTaskOnCloseHaveGuide);
    object()->setActive(bShow);
    if (const auto player = VyPlayerActor::Instance(); bShow && player && holdsPlayer(dlgName)) player->forgetWish();
    if (bShow && nSoundID > 0) VySoundPlayerManager::Instance()->PlayUISound(nSoundID, isKillOldSound);
    if (!bShow && isAutoTaskOnCloseHaveGuide) goOnWithQuest();
    const auto guide = VyBaseData::GetData<VyGuideDataEvent>();
    // Goes out for closing as well as opening, and the empty value doesn't tell the two apart.
    VyDataSubjectManager::Instance()->Notify(guide, static_cast<int>(VyGuideDataEvent::DataNotifyType::ShowDlg), {});
    CheckDialogParamsOnShow(bShow);
}
void VyUGUIDialogBase::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    // Passes through the virtual overload with three arguments, so a class that overrides just
    // that one sees these calls, too.
    ShowDlg(bShow, havsSound, false);
}
bool VyUGUIDialogBase::IsVisible() const {
    HOT(IsVisible);
    return object()->isActive();
}
void VyUGUIDialogBase::CheckDialogParamsOnShow(bool bShow) {
    HOT(CheckDialogParamsOnShow, bShow);
    // The main screen is left out because it would otherwise hide itself on being shown.
    if (!dlgParams || !dlgParams->bMuteMainDlg || dlgName == mainScreen) return;
    const Ref<VyUGUIHelper> dialogs = VyUGUIHelper::Instance();
    if (!dialogs) return;  // the program ends
    if (bShow) return dialogs->HideDialog(mainScreen);
    const Ref<VyUGUIDialogBase> screen = dialogs->GetDialogOfExsit(mainScreen);
    // A screen that is already visible isn't shown again, which would repeat its sound and
    // notification.
    if (screen && !screen->IsVisible()) screen->ShowDlg(true, true);
}
void VyUGUIDialogBase::OnChangeScene() { HOT(OnChangeScene); }
void VyUGUIDialogBase::OnChangeMap() { HOT(OnChangeMap); }
void VyUGUIDialogBase::ClearUI() { HOT(ClearUI); }
void VyUGUIDialogBase::destroyed() {
    HOT(destroyed);
    CheckDialogParamsOnShow(false);
}

}  // namespace VyUGUI
