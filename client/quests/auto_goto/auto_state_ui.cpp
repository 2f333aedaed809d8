/*
 * Keeps what the client is doing by itself as one state and shows the sign for it. Messages from
 * the bus reach VyAutoStateUIManager, pass through change or straight to SetState, and end in
 * VyAutoStateUICtrl, which switches the parts of the template on and off. The template comes some
 * time after it was asked for, so the manager stores the last state and arrived applies it.
 * VyAutoNavgationCtrl looks after the button shown while the player is led.
 */
#include "auto_state_ui.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(VyAutoNavgationCtrl) { PROPERTY(param, param, setParam); }
DESCRIBE(VyAutoStateUICtrl) {}
DESCRIBE(VyAutoStateUIManager) {}

// ---- VyAutoNavgationCtrl ----

void VyAutoNavgationCtrl::created() {
    HOT(created);
    if (!goTrm) return;
    // The listener holds the control weakly, so the button doesn't keep it alive. A click without
    // a destination does nothing.
    goTrm->AddOnClickListener([self = Weak(this)] {
        if (self && self->_param)
            VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", "AutoNavgationgoTrmClick", self.get());
    });
}
void VyAutoNavgationCtrl::Init(const Ref<VyAutoParam>& param) {
    HOT(Init, param);
    _param = param;
    const auto map = VyMapManager::Instance()->CurMapInfo();
    if (!goTrm) return;
    // The condition asks whether the optional holds anything, not what it holds: a stored false
    // hides the button, and an empty one leaves the choice to the map. With neither, the button
    // stays as it was.
    if (param && param->bisShowXiaofeixie) goTrm->SetActive(*param->bisShowXiaofeixie);
    else if (map) goTrm->SetActive(map->isShowXFX == 1);
}
Ref<VyAutoParam> VyAutoNavgationCtrl::param() const {
    HOT(param);
    return _param;
}
// Changes what a click hands to the script, but not whether the button is shown; Init decides
// that.
void VyAutoNavgationCtrl::setParam(const Ref<VyAutoParam>& param) {
    HOT(setParam, param);
    _param = param;
}
void VyAutoNavgationCtrl::ClearState() {
    HOT(ClearState);
    // The manager hears the first and the last of these as the end of a walk and of a fight. A
    // quest or an escort that is shown stays.
    const auto bus = Messenger::Instance();
    bus->BroadCastEventMsg(MessageEventType::STR_AUTONAVGATIONSTATE, false, nullptr);
    bus->BroadCastEventMsg(MessageEventType::STR_AUTOUISTATE_UPDATE, false);
    bus->BroadCastEventMsg(MessageEventType::STR_AUTOSTATE_UPDATE, false);
}

// ---- VyAutoStateUICtrl ----

void VyAutoStateUICtrl::UpdateState(EmAutoState state, emTaskState taskState, const Ref<VyAutoParam>& param) {
    HOT(UpdateState, state, taskState, param);
    using enum EmAutoState;
    const auto show = [](const Ref<SceneObject>& part, bool shown) {
        if (part) part->setActive(shown);
    };
    // At most one of these three is shown; emNone and emTask hide them all.
    show(yabiao, state == emYabiao);
    show(battle, state == emBattle);
    show(nav, state == emNav);
    if (m_NavCtrl) {
        show(m_NavCtrl->object(), state == emNav);
        if (state == emNav) m_NavCtrl->Init(param);
    }
    if (!aniTask || state != emTask || taskState != emTaskState::QUESTCOMPLETED) return;
    show(aniTask->object(), false);  // the animation forgets the last quest when it sleeps
    show(aniTask->object(), true);
    // Set after the restart, or the sleep would wipe it out again.
    aniTask->set(Animator::hash("state"), static_cast<int>(taskState));
}

// ---- VyAutoStateUIManager ----

void VyAutoStateUIManager::construct() {
    HOT(construct);
    using Manager = VyAutoStateUIManager;
    characterLeft().add(on<&Manager::showNothing>(this));
    const auto bus = Messenger::Instance();
    // The listeners are in place before the load begins, so a message that comes meanwhile is
    // recorded.
    bus->AddEventListener(MessageEventType::STR_AUTOSTATE_UPDATE, on<&Manager::AutoBattleState>(this));
    bus->AddEventListener(MessageEventType::STR_AUTONAVGATIONSTATE, on<&Manager::AutoNavgationState>(this));
    bus->AddEventListener(MessageEventType::STR_StopAUTONAVGATIONSTATE, on<&Manager::StopAutoNavgationState>(this));
    bus->AddEventListener(MessageEventType::STR_QUESTSTATE_UPDATE, on<&Manager::AutoTaskState>(this));
    bus->AddEventListener(MessageEventType::STR_YABIAO_UPDATE, on<&Manager::AutoYaBiaoState>(this));
    ResourceLoader::Get()->LoadResource(
        "resourcesab/templates/uitemplate/autotemplate.template", "autoTemplate",
        [this](const Ref<LoadedRes>& res, const Value&) {
            // When the load brings no scene object, m_Ctrl stays empty and states are just
            // recorded.
            if (const auto tree = res ? res->obj.as<SceneObject>() : nullptr) arrived(tree);
        },
        LoadOptions::Auto);
}
void VyAutoStateUIManager::arrived(const Ref<SceneObject>& tree) {
    const auto made = tree->clone(nullptr);
    made->transform()->setParent(VyUGUITools::Instance()->tempLayerRoot, false);
    made->transform()->localScale = {1, 1, 1};
    if (const auto place = made->transform().as<RectTransform>()) place->setAnchoredPosition({});
    m_Ctrl = made->get<VyAutoStateUICtrl>();
    if (m_Ctrl) m_Ctrl->UpdateState(m_State, m_TaskState, m_Param);
}
void VyAutoStateUIManager::Init() { HOT(Init); }
void VyAutoStateUIManager::showNothing() {  // C++ only
    SetState(EmAutoState::emNone, emTaskState::QUESTNO, nullptr);
}

/// What ends takes away only its own sign: a fight begins with the news that nobody is led any more.
void VyAutoStateUIManager::change(EmAutoState state, bool isOn, const Ref<VyAutoParam>& param) {
    // For example, a walk is shown and a fight begins: m_State becomes emBattle. The walk's end
    // then finds another state and changes nothing. The fight's end gives emNone; the walk's sign
    // doesn't come back, as no earlier state is kept.
    if (isOn) SetState(state, emTaskState::QUESTNO, param);
    else if (m_State == state) SetState(EmAutoState::emNone, emTaskState::QUESTNO, nullptr);
}
void VyAutoStateUIManager::AutoBattleState(bool b) {
    HOT(AutoBattleState, b);
    change(EmAutoState::emBattle, b);
}
void VyAutoStateUIManager::AutoNavgationState(bool b, const Ref<VyAutoParam>& param) {
    HOT(AutoNavgationState, b, param);
    change(EmAutoState::emNav, b, param);
}
void VyAutoStateUIManager::StopAutoNavgationState() {
    HOT(StopAutoNavgationState);
    AutoNavgationState(false, nullptr);
}
void VyAutoStateUIManager::AutoYaBiaoState(const Value& o1, const Value& o2, const Value& o3) {
    HOT(AutoYaBiaoState, o1, o2, o3);
    change(EmAutoState::emYabiao, o1.as<bool>());
}
// Any quest state, not just a completed one, replaces the sign shown before. There is no message
// that ends emTask; it lasts until another sign or showNothing.
void VyAutoStateUIManager::AutoTaskState(emTaskState taskState) {
    HOT(AutoTaskState, taskState);
    SetState(EmAutoState::emTask, taskState, nullptr);
}
void VyAutoStateUIManager::SetState(EmAutoState state, emTaskState taskState, const Ref<VyAutoParam>& param) {
    HOT(SetState, state, taskState, param);
    m_State = state;
    m_TaskState = taskState;
    m_Param = param;
    if (m_Ctrl) m_Ctrl->UpdateState(state, taskState, param);
}
