#include "input_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/foundation/messenger.hpp"
#include "client/world/actors/actor_base.hpp"
#include "client/world/input/click_ground_dispatcher.hpp"
#include "client/world/input/etc_joystick.hpp"
#include "engine/core/clock.hpp"
#include "engine/input/box_collider.hpp"
#include "engine/render/camera.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/events.hpp"

DESCRIBE(InputInfo) {}
void InputInfo::Init(const Ref<Object>& owner) { HOT(Init, owner); }
TouchState InputInfo::GetCurrTouch(const Ref<Object>& owner) {
    HOT(GetCurrTouch, owner);
    currTouch = theInput().isHeld(PointerButton::Secondary) ? TouchState::TWOTOUCH
                : theInput().isHeld(PointerButton::Primary) ? TouchState::ONETOUCH
                                                            : TouchState::NONE;
    return currTouch;
}
void InputInfo::SetCurrTouch(TouchState value) {
    HOT(SetCurrTouch, value);
    currTouch = value;
}
Vector3 InputInfo::GetTouchPoint() {
    HOT(GetTouchPoint);
    const auto camera = Camera::main();
    if (!camera) return {100000, 100000, 0};
    vv = Vector3(theInput().pointer().x, theInput().pointer().y, 0);
    return camera->toWorld(vv);
}
void InputInfo::SetTouchPoint(Vector3 value) {
    HOT(SetTouchPoint, value);
    touchPoint = value;
}
Vector3 InputInfo::GetTouchDir() const {
    HOT(GetTouchDir);
    return touchDir;
}
void InputInfo::SetTouchDir(Vector3 value) {
    HOT(SetTouchDir, value);
    touchDir = value;
}

DESCRIBE(VyInputManager) {
    READONLY(Instance, Instance);
    READONLY(inputInfo, inputInfo);
}

Ref<VyInputManager> VyInputManager::Instance() {
    HOT_STATIC(Instance);
    if (const auto there = instance_.get()) return there;
    const auto made = make<SceneObject>("VyInputManager")->add<VyInputManager>();
    made->object()->keepAcrossScenes();
    instance_ = made;
    return made;
}
void VyInputManager::OnActorClick() {
    HOT(OnActorClick);
    onClickActorFlag = true;
}
bool VyInputManager::beganOn(const VyClickDispatcherBase& dispatcher) const {  // C++ only
    return pressed_.get().get() == &dispatcher;
}
Ref<InputInfo> VyInputManager::inputInfo() const {
    HOT(inputInfo);
    return m_inputInfo;
}
void VyInputManager::created() {
    HOT(created);
    VyEventDispatcherFrameBehaviour::created();
    theInput().events.add(on<&VyInputManager::hear>(this));
}
void VyInputManager::destroyed() {
    HOT(destroyed);
    theInput().events.remove(on<&VyInputManager::hear>(this));
    VyEventDispatcherFrameBehaviour::destroyed();
}
void VyInputManager::update() {
    HOT(update);
    if (EnableTouch) ProcessTouch();
}

// ---- From the pointer to presses ----

static bool mayBeThumb(Vector2 landing) {
    return std::ranges::any_of(ETCJoystick::running(), [&](const auto& stick) { return stick->mayComeTo(landing); });
}
static bool steers(Vector2 way, double seconds) {
    return (way.length() > ETCJoystick::farEnough() && seconds > ETCJoystick::longEnough) ||
           std::ranges::any_of(ETCJoystick::running(), [](const auto& stick) { return stick->isDragged(); });
}

void VyInputManager::setState(bool isDown, bool isHeld, bool isUp) {
    IsPressDown = isDown;
    IsPressed = isHeld;
    IsPressUp = isUp;
    IsClick = false;
}
void VyInputManager::hear(const InputEvent& event) {  // C++ only
    if (event.kind != InputKind::Press) return;
    ++presses_;
    before_ = std::exchange(landing_, event.position);
    if (event.used) uiPress_ = UiPress{theClock().time(), event.position};
}
static constexpr double doublePress = 0.2;
/// A tap on a dialog's button may have closed it already; the second one of a double tap comes too late for it, too.
/// What is still there covers the world only while the finger is on it.
bool VyInputManager::isMeantForUi(Vector2 onScreen) {  // C++ only
    return uiPress_ && theClock().time() - uiPress_->time <= doublePress &&
           (onScreen - uiPress_->place).length() < ETCJoystick::farEnough() && !IsTouchOnUI(m_inputInfo->vv);
}
void VyInputManager::ProcessTouch() {
    HOT(ProcessTouch);
    static constexpr double longestClick = 0.5;
    using Kind = VyEventDispatchType;
    const TouchState now = m_inputInfo->GetCurrTouch(this), last = std::exchange(m_lastTouch, now);
    const Vector3 point = m_inputInfo->GetTouchPoint();
    const double time = theClock().time();
    const bool isPressed = now != TouchState::NONE, wasPressed = last != TouchState::NONE;
    const Vector2 onScreen = m_inputInfo->vv.xy();
    if (isPressed && thumb_ && steers(onScreen - thumb_->landing, time - m_fPressedTime)) thumb_->tap = nullptr;
    const int presses = std::exchange(presses_, 0);
    const bool isLong = time - m_fPressedTime >= longestClick;
    if (isPressed && isLong && thumb_ && thumb_->tap) std::exchange(thumb_, {})->tap();  // it rests: no thumb
    if (isPressed && wasPressed) {
        setState(false, true, false);
        OnPressTrigger(last == TouchState::ONETOUCH ? Kind::EventInputPressed : Kind::EventInputPressedDeep, point);
    } else if (isPressed) {
        setState(true, false, false);
        const bool isSecond = (presses > 1 || (f_Time >= 0 && time - f_Time <= doublePress)) &&
                              (landing_ - before_).length() < ETCJoystick::farEnough();  // elsewhere it is a new wish
        isForUi_ = isMeantForUi(onScreen);
        f_Time = m_fPressedTime = time;
        if (now == TouchState::ONETOUCH && mayBeThumb(onScreen)) thumb_ = Thumb{onScreen, {}};
        OnPressTrigger(now == TouchState::TWOTOUCH ? Kind::EventInputPressDeepDown
                       : isSecond                  ? Kind::EventInputPressDownDouble
                                                   : Kind::EventInputPressDown,
                       point);
    } else if (wasPressed) {
        if (thumb_ && thumb_->tap) std::exchange(thumb_, {})->tap();
        setState(false, false, true);
        onClickActorFlag = false;
        IsClick = !isLong;
        OnPressTrigger(Kind::EventInputPressedUp, point);
        thumb_.reset();  // only now: who never heard of the press hears nothing of its end
    }
}

// ---- From presses to what is there ----

bool VyInputManager::IsTouchOnUI(Vector3 mousePosition) {
    HOT(IsTouchOnUI, mousePosition);
    return EventSystem::hits(mousePosition.xy()).size() > 0;
}
bool VyInputManager::IsTouchDragArea(Vector3 mousePosition) {
    HOT(IsTouchDragArea, mousePosition);
    const auto area = theScenes().findObject("JoystickDragArea");
    const auto canvas = area ? Canvas::around(*area) : nullptr;
    const auto rect = area ? area->transform().as<RectTransform>() : nullptr;
    return canvas && rect && rect->hasPoint(canvas->toWorld(mousePosition.xy()));
}

/// The first thing that wants to hear of it.
Ref<Object> VyInputManager::pressedAt(VyEventDispatchType kind, Vector2 point) const {
    using Kind = VyEventDispatchType;
    const bool isGroundFirst =
        kind == Kind::EventInputPressedDeep || (kind == Kind::EventInputPressed && !onClickActorFlag);
    const auto find = [&](const char* layer) { return colliderAt(point, layer); };
    Ref<BoxCollider> found;
    if (isGroundFirst) found = find("Ground");
    if (!found) found = find("NPC");
    if (!found && !VySkillHelper::Instance()->IsDragSkill2008) found = find("Actor");
    if (!found) found = find("Default");
    if (!found && kind >= Kind::EventInputPressDown) found = find("Ground");
    return found ? found->object()->getComponentInParent(VyClickDispatcherBase::classInfo().ref()) : nullptr;
}

static void handTo(const Ref<VyClickDispatcherBase>& dispatcher, VyEventDispatchType kind, Vector3 v) {
    if (const auto somebody = dispatcher.as<VyClickActorDispatcher>()) {
        if (!somebody->isActiveDispatcher) return;
        const bool isNew = kind == VyEventDispatchType::EventInputPressDown;
        if (isNew) somebody->OnSelected();
        if (somebody->IsMonsterType()) {
            if (isNew) VyAutoBattleManager::Instance()->OnActorDispatched(somebody->GetActor());
            return;
        }
    }
    dispatcher->DispatchEvent(kind, List<Value>{Value(v)});
}
void VyInputManager::OnPressTrigger(VyEventDispatchType kind, Vector3 v) {
    HOT(OnPressTrigger, kind, v);
    using Kind = VyEventDispatchType;
    const auto events = Messenger::Instance();
    if (kind == Kind::EventInputPressDown) events->BroadCastEventMsg(MessageEventType::STR_INPUT_PRESSDOWN);
    if (kind == Kind::EventInputPressedUp) events->BroadCastEventMsg(MessageEventType::STR_INPUT_PRESSUP);
    if (kind == Kind::EventInputPressDownDouble) events->BroadCastEventMsg(MessageEventType::STR_INPUT_CLICKDOUBLEDOWN);
    const bool isCovered = !Camera::main() || isForUi_ || IsTouchOnUI(m_inputInfo->vv);
    auto dispatcher = isCovered ? nullptr : pressedAt(kind, v.xy()).as<VyClickDispatcherBase>();
    const auto ground = VyClickGroundDispatcher::Instance();
    if (dispatcher && IsPressDown && ground && ground->awaits(m_inputInfo->vv.xy())) dispatcher = ground;
    if (kind == Kind::EventInputPressedUp) {  // who was pressed hears of the end, wherever the finger is now
        const auto began = std::exchange(pressed_, nullptr).get();
        if (began && began != dispatcher && !thumb_) began->DispatchEvent(kind, List<Value>{Value(v)});
    }
    if (isCovered) return events->BroadCastEventMsg(MessageEventType::STR_CLOSETASKCHOOSEPANEL);
    if (!dispatcher) return;
    if (IsPressDown) pressed_ = dispatcher;
    if (!thumb_) return handTo(dispatcher, kind, v);
    if (!IsPressDown) return;
    thumb_->tap = [whom = pressed_, kind, v] {
        if (whom) handTo(whom.get(), kind, v);
    };
}
