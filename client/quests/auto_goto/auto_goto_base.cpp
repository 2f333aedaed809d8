/*
 * Carries out single steps of leading the player: walking to a map's gate, walking to a goal, or
 * pressing a control in a dialog. A step is filled by Init or InitForLua and started by Go, whose
 * routine calls watch frame by frame. Once GotoChecker agrees, watch calls DoGo; when a walk ends,
 * its callback asks walkEnded, which may set setsOut_ so that watch sets out again. Checker tells
 * separately whether the step has reached its aim.
 */
#include "auto_goto_base.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(VyAutoGotoBase) {}
DESCRIBE(VyAutoMapGoto) { READONLY(m_GotoType, m_GotoType); }
DESCRIBE(VyMoveGoto) { READONLY(m_GotoType, m_GotoType); }
DESCRIBE(VyAutoUIGoto) { READONLY(m_GotoType, m_GotoType); }

/// Tells those who show it whether the player is led.
static void tellWay(bool isLed, const Ref<VyAutoParam>& param = nullptr) {
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, isLed, param);
}

// ---- VyAutoGotoBase ----

void VyAutoGotoBase::construct(int safe, int safeWaitGo) {
    HOT(construct, safe, safeWaitGo);
    safeTime = safe;
    safeTimeWaitGo = safeWaitGo;
}
void VyAutoGotoBase::Go() {
    HOT(Go);
    bLocked = true;
    // Without a remembered map, watch accepts whichever map the player is on when first setting
    // out.
    mapID_.reset();
    startTimers();
    setsOut_ = true;
    // The first call only waits a frame, so watching_ is assigned before watch can reach DoGo. A
    // walk that ends at once needs it, because walkEnded tries again only while watching_ is set.
    // The captured reference keeps the step alive as long as the routine.
    const Steps steps = [self = Ref(this), isFirst = true]() mutable {
        if (!isFirst) return self->watch();
        isFirst = false;
        return Wait::nextFrame();
    };
    watching_ = FrameEvent::Instance()->object()->startRoutine(steps);
}
void VyAutoGotoBase::startTimers() {
    timer->Start(static_cast<float>(safeTime));
    timerWaitGo->Start(static_cast<float>(safeTimeWaitGo));
}
static bool hasWay(GridIndex from, GridIndex to) {
    const auto map = VyGameMapMgr::Instance()->CurMapData;
    return map && make<AStarPath>()->PathFinder(map->roadPointUnder(from), map->GetRoadPoint(to), 0);
}
static bool isLineLost() { return VyNetworkEngine::Instance()->IsOfflineReConnecting(); }
/// A walk that was cut short, say because somebody was faster on the next cell, begins again while this step has time.
/// Not when the player wants something else or there is no way, nor from another map.
bool VyAutoGotoBase::walkEnded(GridIndex goal, int reach) {  // C++ only
    const auto player = VyPlayerActor::Instance();
    // A lost connection decides nothing here: watch notices it too and arranges the new start
    // itself.
    if (!player || isLineLost()) return false;
    const u32 here = VyMapManager::Instance()->CurMapID();
    // The goal's cell means something only on the map where the walk began. After going from map 3
    // to map 5, standing on a cell with the same numbers isn't an arrival.
    const bool isSameMap = mapID_.value_or(here) == here;
    if (isSameMap && player->isWithin(reach, goal)) return true;
    // A player who is already moving again follows another walk, which this one mustn't replace.
    if (player->IsMoveState()) return false;
    // After Clear a late callback finds no routine and starts nothing. On another map no way is
    // searched, since the goal's cell belongs to the old one.
    if (watching_ && (!isSameMap || hasWay(player->ActorBindData()->grid, goal))) {
        // Only the time for setting out starts afresh. The step's own timer runs on, so repeated
        // tries don't prolong it.
        timerWaitGo->Start(static_cast<float>(safeTimeWaitGo));
        setsOut_ = true;  // if the player has gone through the gate, the step is over by then
    } else {
        tellWay(false);
    }
    return false;
}
/// Runs until the step is over. Its time counts only once the map is loaded, however long that takes. Without a
/// connection the player walks on, but is then put back to where the server last saw it, and has to set out anew.
Wait VyAutoGotoBase::watch() {
    if (isLineLost() || UserInfo::Instance()->WaitClientIsReady) {
        startTimers();
        // Only a lost connection asks for a new start; waiting for the map alone just holds the
        // timers back. The old value is kept, so a pending start isn't forgotten.
        setsOut_ = setsOut_ || isLineLost();
        return Wait::nextFrame();
    }
    if (!setsOut_) return timer->IsSafe() ? Wait::nextFrame() : Wait::done();
    if (GotoChecker()) {  // before the time: one frame behind a new map may take all of it
        // Cleared before DoGo, because a walk that ends at once may set it again through
        // walkEnded. Clearing it afterwards would lose that new try.
        setsOut_ = false;
        const u32 here = VyMapManager::Instance()->CurMapID();
        // The first time there is no remembered map and DoGo runs. If the player set out on map 3
        // and is now on 5, the way is reported as ended instead, and the step just waits out its
        // timer.
        if (mapID_.value_or(here) == here) DoGo();
        else tellWay(false);
        mapID_ = here;
        return m_GotoType() == AutoGotoType::emDialogType ? Wait::done() : Wait::nextFrame();  // dialogs: only once
    }
    if (timerWaitGo->IsSafe()) return Wait::nextFrame();
    // If the step never set out, it hasn't reported a way, so there is nothing to take back.
    if (mapID_) tellWay(false);
    return Wait::done();
}
void VyAutoGotoBase::Clear() {
    HOT(Clear);
    // Ends the watching only; a walk that has already begun isn't stopped here.
    if (watching_) watching_->stop();
    watching_ = nullptr;
}
bool VyAutoGotoBase::IsSafe() const {
    HOT(IsSafe);
    // Until Go has locked the step, the timer has no say.
    return !bLocked || timer->IsSafe();
}

/// Nothing for a value of another kind.
template<class T> static Ref<T> objectIn(const Value& value) { return Ref<Object>(value.object()).as<T>(); }

/// A walk asked for while the player is held would be refused, and nobody would ask again.
static bool canSetOut() {
    const auto player = VyPlayerActor::Instance();
    return VyMapManager::Instance()->CurMapInfo() && !VySceneManager::Instance()->IsChanging() && player &&
           player->Visible() && !player->IsDie() && !player->IsLock() &&
           !player->mVyPlayerActorGridMoveCtrl->bBreakGridMoveFlag;
}

// ---- VyAutoMapGoto ----

AutoGotoType VyAutoMapGoto::m_GotoType() const {
    HOT(m_GotoType);
    return AutoGotoType::emMapType;
}
void VyAutoMapGoto::Init(const List<Value>& args) {
    HOT(Init, args);
    // The list must hold the route point first and the parameter second.
    InitForLua(args[0], args[1], {});
}
void VyAutoMapGoto::InitForLua(const Value& first, const Value& second, const Value& third) {
    HOT(InitForLua, first, second, third);
    routePoint = objectIn<MapRouteSingleInfo>(first);
    param = objectIn<VyAutoParam>(second);
}
bool VyAutoMapGoto::GotoChecker() {
    HOT(GotoChecker);
    // DoGo uses the player and the route point without testing them again, so both must be
    // established here.
    return canSetOut() && routePoint && VyMapManager::Instance()->CurMapID() == routePoint->mapID;
}
void VyAutoMapGoto::DoGo() {
    HOT(DoGo);
    const auto player = VyPlayerActor::Instance();
    if (player->BehaviorStateChecker(emBehavior::emMove)) tellWay(true, param);
    const GridIndex gate = routePoint->mapTrans->ToGrid();
    // A reach of 0 demands the gate's own cell. The result isn't needed, as Checker judges this
    // step by the map; the call is there for the new try after a walk cut short.
    player->walk({.to = gate, .ended = [self = Ref(this), gate] { self->walkEnded(gate, 0); }, .evenBusy = true});
}
bool VyAutoMapGoto::Checker() {
    HOT(Checker);
    return routePoint && !VySceneManager::Instance()->IsChanging() &&
           routePoint->mapTrans->MapChecker(VyMapManager::Instance()->CurMapID());
}

// ---- VyMoveGoto ----

AutoGotoType VyMoveGoto::m_GotoType() const {
    HOT(m_GotoType);
    return AutoGotoType::emMoveType;
}
void VyMoveGoto::Init(const List<Value>& args) {
    HOT(Init, args);
    InitForLua(args[0], {}, {});
}
void VyMoveGoto::InitForLua(const Value& first, const Value& second, const Value& third) {
    HOT(InitForLua, first, second, third);
    param = objectIn<VyAutoParam>(first);
}
bool VyMoveGoto::GotoChecker() {
    HOT(GotoChecker);
    // The parameter is tested first because DoGo and OnReached read the goal from it without
    // asking again.
    return param && canSetOut() && !VyPlayerActor::Instance()->IsState(emStateType::emAttack);
}
void VyMoveGoto::DoGo() {
    HOT(DoGo);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AUTOSTATE_UPDATE, false);
    tellWay(true, param);
    // The walk gets the same reach that OnReached gives to walkEnded. If they differed, a walk
    // could end properly and still count as cut short.
    VyPlayerActor::Instance()->walk({.to = param->grid,
                                     .within = param->offsetRatio,
                                     .stepped = on<&VyMoveGoto::OnReached>(this),
                                     .failed = [](MoveFailType) { tellWay(false); },
                                     .evenBusy = true});
}
void VyMoveGoto::OnReached(bool b) {
    HOT(OnReached, b);
    // walkEnded does more than answer: when the goal isn't reached, it may arrange the next try. A
    // false b skips it.
    if (!b || !walkEnded(param->grid, param->offsetRatio)) return;
    bReached = true;
    // The step can be over while the way stays shown. With a reach of 2, stopping one cell short
    // sets bReached, but the way is reported as ended only on the goal's own cell and on the
    // target map.
    if (VyMapManager::Instance()->CurMapID() == param->targetMapID &&
        VyPlayerActor::Instance()->isWithin(0, param->grid))
        tellWay(false);
}
bool VyMoveGoto::Checker() {
    HOT(Checker);
    return bReached;
}

// ---- VyAutoUIGoto ----

AutoGotoType VyAutoUIGoto::m_GotoType() const {
    HOT(m_GotoType);
    return AutoGotoType::emDialogType;
}
void VyAutoUIGoto::Init(const List<Value>& args) {
    HOT(Init, args);
    InitForLua(args[0], args[1], args[2]);
}
void VyAutoUIGoto::InitForLua(const Value& first, const Value& second, const Value& third) {
    HOT(InitForLua, first, second, third);
    // A value of another kind becomes an empty name instead of an error.
    const auto text = [](const Value& value) { return value.kind() == Value::Kind::Text ? value.text() : ""; };
    dlgName = text(first);
    ctrlName = text(second);
    targetDlgName = text(third);
}
bool VyAutoUIGoto::GotoChecker() {
    HOT(GotoChecker);
    // Needs neither player nor map, so watch presses on its first chance and then ends, as it does
    // for dialogs.
    return true;
}
// A check box is switched on, not toggled, so a second press leaves it on. Controls of other kinds
// are left alone.
static void press(const Ref<VyUGUI::VyUGUICtrlBase>& control) {
    if (const auto button = control.as<VyUGUIButton>()) button->getclickEvent();
    else if (const auto box = control.as<VyUGUICheckBox>()) box->setIsOn(true);
    else if (const auto picture = control.as<VyUGUIImage>())
        if (const auto tap = picture->object()->get<MainChatClick>()) tap->OnPointerClick(nullptr);
}
void VyAutoUIGoto::DoGo() {
    HOT(DoGo);
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // A dialog takes precedence over a tab panel of the same name. The control's name is copied
    // into the callbacks, so they don't depend on this step. If neither exists, nothing is pressed
    // and the step still ends.
    if (dialogs->ContainsInstance(dlgName))
        dialogs->GetDialog(dlgName, [name = ctrlName](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) {
            if (dialog) press(dialog->Item(name));
        });
    else if (dialogs->ContainsInstanceTab(dlgName))
        dialogs->GetTabPanel(dlgName, [name = ctrlName](const Ref<VyUGUITabPanel>& panel) {
            if (panel) press(panel->GetCtrlByName(name));
        });
}
bool VyAutoUIGoto::Checker() {
    HOT(Checker);
    // Without a target there is nothing to wait for, and the step counts as done even before the
    // press.
    if (targetDlgName.empty()) return true;
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (dialogs->ContainsInstance(targetDlgName)) return dialogs->IsDialogVisible(targetDlgName);
    // A panel that doesn't exist yet counts as not reached, so the question can be asked again
    // later.
    const auto panel = dialogs->GetTabOfExsit(targetDlgName);
    return panel && panel->object()->isActive();
}
