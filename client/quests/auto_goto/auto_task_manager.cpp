/*
 * Carries on with the main quest when the player has been idle for a while, and sends out hints
 * about what to do next. Two timers drive it: one calls Checker, which goes on to AutoTask if
 * nothing speaks against it, the other calls Checker2, which picks the hint. Init starts both and
 * listens for input and movement, which put the timers back; Clear undoes that when the character
 * leaves. AutoTask either turns on the automatic fight or hands the quest to the navigator, and
 * isAutoTasking tells Checker2 that this has happened.
 */
#include "auto_task_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/quests/quest_ids.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(VyAutoTaskManager) { PROPERTY(StopAutoTask, StopAutoTask, setStopAutoTask); }

// The long wait comes first. AutoTask sets the short one, so the next part of a quest follows
// sooner, until ResetTimerCD brings the long one back.
static constexpr int patience = 10000, patienceOnTheWay = 3000;  // milliseconds
static Ref<VyAutoBattleManager> battle() { return VyAutoBattleManager::Instance(); }
static void tell(BusEvent<> event) { Messenger::Instance()->BroadCastEventMsg(event); }

// ---- On and off ----

void VyAutoTaskManager::created() {
    HOT(created);
    characterLeft().add(on<&VyAutoTaskManager::Clear>(this));
}
void VyAutoTaskManager::listen(bool begins) {
    using Manager = VyAutoTaskManager;
    const auto bus = Messenger::Instance();
    // One table serves both adding and removing, so the two can't drift apart. A move puts both
    // timers back; the start of a drag just restores the long wait.
    for (const auto& [event, listener] :
         {std::pair(MessageEventType::STR_INPUT_CLICKDOUBLEDOWN, on<&Manager::ResetChecker>(this)),
          {MessageEventType::STR_INPUT_CLICKDOUBLEDOWN, on<&Manager::ResetTimerCD>(this)},
          {MessageEventType::STR_ACTORMOVE_UPDATE, on<&Manager::ResetChecker>(this)},
          {MessageEventType::STR_ACTORMOVE_UPDATE, on<&Manager::ResetChecker2>(this)},
          {MessageEventType::STR_DRAGMOVE_START, on<&Manager::ResetTimerCD>(this)},
          {MessageEventType::STR_INPUT_PRESSDOWN, on<&Manager::ResetChecker2>(this)}}) {
        if (begins) bus->AddEventListener(event, listener);
        else bus->RemoveEventListener(event, listener);
    }
}
void VyAutoTaskManager::Init() {
    HOT(Init);
    // Init may be called again: the listeners and timers are set up once until Clear, but a
    // pending request below is looked at on each call.
    if (!bIsInited) {
        bIsInited = true;
        listen(true);
        timer->addEventListener(on<&VyAutoTaskManager::Checker>(this));
        timer->Start();
        timerTaskGuilde->addEventListener(on<&VyAutoTaskManager::Checker2>(this));
        timerTaskGuilde->Start();
    }
    // The request is taken back before AutoTask runs, so it is served once.
    const bool isAsked = isNeedProcessAutoTask;
    isNeedProcessAutoTask = false;
    if (isAsked) AutoTask();
}
void VyAutoTaskManager::Clear() {
    HOT(Clear);
    if (bIsInited) listen(false);
    // From here on ResetChecker and ResetChecker2 leave the timers standing, so a late call can't
    // start them again.
    bIsInited = false;
    timer->Stop();
    timer->removeEventListener(on<&VyAutoTaskManager::Checker>(this));
    timerTaskGuilde->Stop();
    timerTaskGuilde->removeEventListener(on<&VyAutoTaskManager::Checker2>(this));
    ClearDeleGate();
    ResetTimerCD();  // the next character isn't on the way anywhere
    isNeedProcessAutoTask = false;
}
/// The timer counts anew, but stands still unless `isWatching`.
static void restart(const Ref<Timer>& timer, bool isWatching) {
    timer->ReSet();
    if (isWatching) timer->Start();
}
void VyAutoTaskManager::ResetChecker() {
    HOT(ResetChecker);
    isAutoTasking = false;
    restart(timer, bIsInited);
}
void VyAutoTaskManager::ResetChecker2() {
    HOT(ResetChecker2);
    restart(timerTaskGuilde, bIsInited);
}
void VyAutoTaskManager::ResetTimerCD() {
    HOT(ResetTimerCD);
    timer->setDelay(patience);
}
// Ends the walk and the fight under way but doesn't switch the automatism off: the timer starts
// anew with the long wait, and Checker may take up the quest again.
void VyAutoTaskManager::BreakAutoTask() {
    HOT(BreakAutoTask);
    if (const auto player = VyPlayerActor::Instance()) {
        player->forgetWish();
        player->stopWalkingSilently();
    }
    battle()->Clear(false, false);
    VyAutoGotoManager::Instance()->Clear();
    ResetChecker();
    ResetTimerCD();
}
// The action runs once, in place of handing on the quest, the next time AutoTask gets that far. A
// second one replaces the first.
void VyAutoTaskManager::AddDeleGate(const Callback<void()>& action) {
    HOT(AddDeleGate, action);
    aAction = action;
    ResetChecker();
}
void VyAutoTaskManager::ClearDeleGate() {
    HOT(ClearDeleGate);
    aAction = nullptr;
}
bool VyAutoTaskManager::StopAutoTask() const {
    HOT(StopAutoTask);
    return m_StopAutoTask;
}
// Makes AutoTask return at once; a walk or fight that has already begun goes on.
void VyAutoTaskManager::setStopAutoTask(bool stop) {
    HOT(setStopAutoTask, stop);
    m_StopAutoTask = stop;
}

// ---- The quest goes on ----

static bool isIdle() {
    // Needs a player; both callers check for one first.
    return VyPlayerActor::Instance()->IsState(emStateType::emIdle) && !battle()->IsAutoBattleState() &&
           !VyGuideManager::Instance()->isbGuiding();
}
// The followed quest is preferred if its type suits, else the SYSTEM quest is taken, which may be
// null. Checker doesn't accept RANSYSTEM but AutoTask does: with a RANSYSTEM quest followed,
// Checker judges the SYSTEM quest, and AutoTask then hands on the followed one.
static Ref<msg::stQuestInfo> mainQuest(bool alsoRandom) {
    const auto followed = VyTaskMain::Instance()->NavMain()->m_stQuestInfo;
    const bool suits = followed && (followed->questType() == emTaskType::SYSTEM ||
                                    (alsoRandom && followed->questType() == emTaskType::RANSYSTEM));
    return suits ? followed : VyTaskMain::Instance()->Data()->GetTask(emTaskType::SYSTEM);
}
void VyAutoTaskManager::Checker(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(Checker, sender, args);
    if (!VyPlayerActor::Instance() || !VyNetworkEngine::Instance()->Connected()) return;
    // A reason to wait starts the count anew, so the full delay must pass again once it is gone.
    // The level limit itself is already too high.
    if (!isIdle() || UserInfo::Instance()->m_nLevel >= GameConst::_Instance()->N_AUTOTASK_MAXLEVEL || stopAutoTask() ||
        VyGuideManager::Instance()->specialIsGuilding)
        return ResetChecker();
    const auto map = VyMapManager::Instance()->CurMapInfo();
    if (!map || textLists(10237, '+', map->mapID)) return;
    const auto quest = mainQuest(false);
    if (!quest) return;
    // A listed quest is left to the player while it is QUESTDOING; in another state it goes on by
    // itself.
    if (textLists(10254, '+', quest->id) && quest->nState() == emTaskState::QUESTDOING) ResetChecker();
    else AutoTask();
}
// Not the switch that StopAutoTask reads: this works out whether a certain completed quest or an
// open dialog stands in the way.
bool VyAutoTaskManager::stopAutoTask() {
    HOT(stopAutoTask);
    u32 id = 0;
    parseText(LoadGameConstMsg::Instance()->GetGameConstText(210013), id);
    const auto quest = VyTaskMain::Instance()->Data()->FindDoingTask(id);
    if (quest && quest->nState() == emTaskState::QUESTCOMPLETED) return true;
    if (_dialogName.empty()) _dialogName = textParts(10258, '+');
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    for (const std::string& entry : _dialogName) {
        // "Bag-ui" gives "Bag". Without a dash, find returns npos and substr keeps the whole
        // entry.
        const std::string name = entry.substr(0, entry.find('-'));  // a folder may follow
        if (dialogs->ContainsInstance(name) || dialogs->ContainsInstanceTab(name)) return true;
    }
    return false;
}
void VyAutoTaskManager::AutoTask() {
    HOT(AutoTask);
    if (m_StopAutoTask) return;
    const auto map = VyMapManager::Instance()->CurMapInfo();
    // Without map data the player is treated as on a checkpoint map: fight, and leave the quest
    // alone.
    if (!map || map->ischeckpoint) {
        battle()->SetAutoBattleState(true, false);
        tell(MessageEventType::STR_CLOSETASKBATTLEGUIDE);
        return ResetChecker2();
    }
    timer->setDelay(patienceOnTheWay);
    const auto quest = mainQuest(true);
    if (!quest) return;
    // Emptied before the call, so the action can add its successor through AddDeleGate without
    // losing it.
    if (const auto action = std::exchange(aAction, nullptr)) return action();
    const auto target = quest->TargetEvent()->m_enTarget;
    if (target == TaskTargrType::OPENDIALOG || target == TaskTargrType::PARALLEL) return;
    VyTaskMain::Instance()->NavMain()->AutoHandTask(quest);
    // Set after AutoHandTask, because a move reported during that call would clear it through
    // ResetChecker.
    isAutoTasking = true;
    tell(MessageEventType::STR_CLOSETASKBATTLEGUIDE);
    ResetChecker2();
}

// ---- Hints ----

bool VyAutoTaskManager::IsWeiZhiAnDian() const {
    HOT(IsWeiZhiAnDian);
    return VyMapManager::Instance()->CurMapID() == 5102;
}
void VyAutoTaskManager::Checker2(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(Checker2, sender, args);
    if (!VyPlayerActor::Instance() || !VyNetworkEngine::Instance()->Connected() || IsWeiZhiAnDian()) return;
    if (!isIdle()) return ResetChecker2();
    mapInfo = VyMapManager::Instance()->CurMapInfo();
    if (!mapInfo) return;
    // The map comes first: with isAutoFight at 1 the battle hint is sent even while a quest is
    // being carried on. Elsewhere isAutoTasking closes the hint, and otherwise the main quest is
    // pointed out.
    tell(mapInfo->isAutoFight == 1 ? MessageEventType::STR_AUTOBATTLEGUIDE
         : isAutoTasking           ? MessageEventType::STR_CLOSETASKBATTLEGUIDE
                                   : MessageEventType::STR_MAINTASKGUIDE);
}
