/*
 * Answers for each kind of condition whether it holds right now. isMeet() reads live state, such
 * as the player, map, panels, quests or other guides, and stores nothing, so it can be asked again
 * at will. types() names the news after which VyGuideManager asks; conditions that list Time are
 * polled on the timer's ticks instead of waiting for an event of their own. News for one condition
 * has its whole guide asked, so the others may be read again, too.
 */
#include "guide_events.hpp"
#include "client/data/player/user_info.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/map_manager.hpp"

using News = VyGuideDataEvent::DataNotifyType;

DESCRIBE(VyGuideEventLevel) {}
std::vector<News> VyGuideEventLevel::types() const { return {News::LevelChange}; }  // C++ only
bool VyGuideEventLevel::isMeet() {
    HOT(isMeet);
    const int own = UserInfo::Instance()->m_nLevel;
    // For level 10 and state 1, a player at 10 is refused and one at 11 passes. Any state outside
    // -1 to 1 is never met.
    return (state == 0 && own == level) || (state == 1 && own > level) || (state == -1 && own < level);
}

DESCRIBE(VyGuideEventIsComplete) {}
std::vector<News> VyGuideEventIsComplete::types() const { return {News::GuideComplete}; }  // C++ only
bool VyGuideEventIsComplete::isMeet() {
    HOT(isMeet);
    Ref<OrmGuideData> guide = baseData.get();  // usually the condition asks for its own guide
    if (!guide || guide->id != id) guide = VyGuideManager::Instance()->getGuideData(id);
    // An id that no guide has fails for both values of isComplete.
    return guide && guide->isComplete == isComplete;
}

DESCRIBE(VyGuideMapChange) {}
std::vector<News> VyGuideMapChange::types() const { return {News::MapChange}; }  // C++ only
bool VyGuideMapChange::isMeet() {
    HOT(isMeet);
    const auto maps = VyMapManager::Instance();
    // Comparing the two flags serves both wishes: with id 5 and isMapChange false, map 7 gives
    // false == false and is met, while map 5 isn't.
    return maps && (maps->CurMapID() == id) == isMapChange;
}

DESCRIBE(VyGuideEventIsRun) {}
// setGuideDataIsRun() sends no news when the flag changes, so this has to be polled.
std::vector<News> VyGuideEventIsRun::types() const { return {News::Time}; }  // C++ only
bool VyGuideEventIsRun::isMeet() {
    HOT(isMeet);
    const auto guide = VyGuideManager::Instance()->getGuideData(id);
    return guide && guide->isRun == isRun;
}

DESCRIBE(VyGuideShowDlg) {}
std::vector<News> VyGuideShowDlg::types() const { return {News::ShowDlg, News::ShowTab}; }  // C++ only
bool VyGuideShowDlg::isMeet() {
    HOT(isMeet);
    const auto panels = VyUGUI::VyUGUIHelper::Instance();
    const auto tab = panels->GetTabOfExsit(strDialogName);
    const auto dialog = panels->GetDialogOfExsit(strDialogName);
    const Ref<SceneObject> panel = tab ? tab->object() : dialog ? dialog->object() : nullptr;
    // A panel that doesn't exist counts as closed, so isOpen false is met even before the panel is
    // first made. If a tab and a dialog share the name, the tab decides.
    return (panel && panel->isActiveInScene()) == isOpen;
}

DESCRIBE(VyGuideFunOpen) {}
std::vector<News> VyGuideFunOpen::types() const { return {News::Time}; }  // C++ only
bool VyGuideFunOpen::isMeet() {
    HOT(isMeet);
    return true;
}

DESCRIBE(VyGuideTaskGet) {}
std::vector<News> VyGuideTaskGet::types() const { return {News::TaskGet}; }  // C++ only
bool VyGuideTaskGet::isMeet() {
    HOT(isMeet);
    const auto quest = VyTaskMain::Instance()->Data()->FindTask(static_cast<u32>(id));
    const bool isGoingOn =
        quest && (quest->nState() == emTaskState::QUESTNEW || quest->nState() == emTaskState::QUESTDOING);
    // A quest that isn't found, or has reached another state such as QUESTCOMPLETED, counts as not
    // going on and so meets isOpen false.
    return isGoingOn == isOpen;
}

DESCRIBE(VyGuideTaskComplete) {}
std::vector<News> VyGuideTaskComplete::types() const { return {News::TaskComplete}; }  // C++ only
bool VyGuideTaskComplete::isMeet() {
    HOT(isMeet);
    const auto quest = VyTaskMain::Instance()->Data()->FindTask(static_cast<u32>(id));
    return quest && quest->nState() == emTaskState::QUESTCOMPLETED;
}

DESCRIBE(VyGuideTragetIsShow) {}
std::vector<News> VyGuideTragetIsShow::types() const { return {News::Time}; }  // C++ only
bool VyGuideTragetIsShow::isMeet() {
    HOT(isMeet);
    const auto panels = VyUGUI::VyUGUIHelper::Instance();
    const auto tab = panels->GetTabOfExsit(strDialogName);
    const auto dialog = panels->GetDialogOfExsit(strDialogName);
    Ref<VyUGUI::VyUGUICtrlBase> control;
    if (dialog && dialog->object()->isActiveInScene()) control = dialog->GetCtrlByName(strPreName);
    // When both are on screen, the tab's answer replaces the dialog's, even if the tab has no such
    // control.
    if (tab && tab->object()->isActiveInScene()) control = tab->GetCtrlByName(strPreName);
    // A closed panel, a missing control and a hidden one all meet isShow false.
    return (control && control->object()->isActiveInScene()) == isShow;
}

DESCRIBE(VyGuideEventIsMove) {}
std::vector<News> VyGuideEventIsMove::types() const { return {News::Time}; }  // C++ only
bool VyGuideEventIsMove::isMeet() {
    HOT(isMeet);
    const auto player = VyPlayerActor::Instance();
    // Without a player actor neither value of isMove is met: absence isn't taken for standing
    // still.
    return player && player->IsMoveState() == isMove;
}

DESCRIBE(VyGuideEventIsDead) {}
std::vector<News> VyGuideEventIsDead::types() const { return {News::Time}; }  // C++ only
bool VyGuideEventIsDead::isMeet() {
    HOT(isMeet);
    const auto player = VyPlayerActor::Instance();
    return player && player->bIsDeadState == isDead;
}
