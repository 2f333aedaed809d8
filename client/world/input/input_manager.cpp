/*
 * Turns the state of the pointer into presses and hands them to the dispatcher of whatever lies
 * under the finger. hear() collects landings between frames, and ProcessTouch() compares the touch
 * state with that of the last frame to call land(), hold() or lift(). interpret() decides whether
 * a press is single, the second of two or to be ignored, and OnPressTrigger() broadcasts it and
 * finds who gets it. A press that may turn into a push of a stick is kept in thumb_ until it
 * proves to be a tap or a rest. pressed_ holds the dispatcher of the press until the lift.
 */
#include "input_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/foundation/messenger.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"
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
    // The second button is asked first, so both together make a deep press.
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
    const Vector2 place = place_.value_or(theInput().pointer());
    // Callers read vv right after this call to test the same place against the interface. Without
    // a camera it keeps its former value.
    vv = Vector3(place.x, place.y, 0);
    return camera->toWorld(vv);
}
Vector3 InputInfo::pointAt(Vector2 place) {  // C++ only
    // GetTouchPoint() takes this place instead of the pointer's, and leaves it in vv as well.
    place_ = place;
    const Vector3 point = GetTouchPoint();
    place_.reset();
    return point;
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
    // Holds until lift(); up to then held presses look for somebody before the ground.
    onClickActorFlag = true;
}
bool VyInputManager::beganOn(const VyClickDispatcherBase& dispatcher) const {  // C++ only
    // Already false while the end of the press is being told, because OnPressTrigger() empties
    // pressed_ first.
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
    // Also done while EnableTouch is off, so that old presses aren't made up for when it is
    // switched on.
    landings_.clear();
}

// ---- From the pointer to presses ----

static constexpr double longestClick = 0.5;

static bool mayBeThumb(Vector2 landing) {
    return std::ranges::any_of(ETCJoystick::running(), [&](const auto& stick) { return stick->mayComeTo(landing); });
}
static bool steers(Vector2 way, double seconds) {
    // These are the limits by which a stick of the Drag kind comes to a finger, so that stick and
    // world judge a movement alike.
    return (way.length() > EventSystem::samePlace() && seconds > ETCJoystick::longEnough) ||
           std::ranges::any_of(ETCJoystick::running(), [](const auto& stick) { return stick->isDragged(); });
}

/// Somebody or something that stands before the ground at this point.
static Ref<BoxCollider> somebodyAt(Vector2 point) {
    auto found = colliderAt(point, "NPC");
    // While IsDragSkill2008 is set, actors don't stand in the way of the ground behind them.
    if (!found && !VySkillHelper::Instance()->IsDragSkill2008) found = colliderAt(point, "Actor");
    return found ? found : colliderAt(point, "Default");
}

void VyInputManager::setState(bool isDown, bool isHeld, bool isUp) {
    IsPressDown = isDown;
    IsPressed = isHeld;
    IsPressUp = isUp;
    // lift() sets it after this call, so it can be true only together with IsPressUp.
    IsClick = false;
}
void VyInputManager::hear(const InputEvent& event) {
    if (event.kind == InputKind::Press && event.alone && event.button != PointerButton::Middle)
        landings_.push_back({event.position, event.used});
}
void VyInputManager::ProcessTouch() {
    HOT(ProcessTouch);
    const TouchState now = m_inputInfo->GetCurrTouch(this), last = std::exchange(m_lastTouch, now);
    auto landings = std::exchange(landings_, {});
    bool isDown = last != TouchState::NONE;
    if (now == TouchState::NONE) {
        if (isDown) lift(theInput().pointer());
        return;
    }
    // The pointer is down but no landing was noted, so one is made up at its present place.
    if (!isDown && landings.empty()) landings.push_back({theInput().pointer(), false});
    if (landings.empty()) return hold(last);
    for (const Landing& landing : landings) {  // a long frame may hold several taps
        // With a finger still down from the last frame and two landings, the order is lift, land,
        // lift, land; the last press stays open. Where the finger left in between isn't known, so
        // the place of its press is used.
        if (std::exchange(isDown, true)) lift(press_.place);
        land(now, landing);
    }
}
void VyInputManager::land(TouchState touch, const Landing& landing) {
    // Has to come first, as it sets vv for the interface test below.
    const Vector3 point = m_inputInfo->pointAt(landing.place);
    const bool isDeep = touch == TouchState::TWOTOUCH;
    const Target target = landing.isUsed || IsTouchOnUI(m_inputInfo->vv) ? Target::Interface
                          : somebodyAt(point.xy())                       ? Target::Somebody
                                                                         : Target::Ground;
    // An ignored press on the world doesn't become the reference, so the time goes on counting
    // from the press before it.
    if (press_.wasHeard()) heard_ = press_;
    press_ = {theClock().time(), landing.place, target};
    interpret(heard_, isDeep);
    // Must exist before tellPress(), or the world would get the press at once. Deep presses are
    // never held back.
    if (!isDeep && mayBeThumb(landing.place)) thumb_.emplace();
    tellPress(isDeep, point);
}
void VyInputManager::tellPress(bool isDeep, Vector3 point) {
    using Kind = VyEventDispatchType;
    // pressedAt() and OnPressTrigger() read IsPressDown, so the state is set before the event goes
    // out.
    setState(true, false, false);
    OnPressTrigger(press_.meaning == Meaning::SecondOfTwo ? Kind::EventInputPressDownDouble
                   : isDeep                               ? Kind::EventInputPressDeepDown
                                                          : Kind::EventInputPressDown,
                   point);
}
void VyInputManager::hold(TouchState last) {
    using Kind = VyEventDispatchType;
    const Vector3 point = m_inputInfo->GetTouchPoint();
    const double seconds = theClock().time() - press_.time;
    const bool isDrawn = steers(m_inputInfo->vv.xy() - press_.place, seconds), isResting = seconds >= longestClick;
    // This is no click, and so has nothing to do with the one before it.
    if ((isDrawn || isResting) && press_.meaning != Meaning::Single && press_.target != Target::Interface) {
        // A press that was ignored or the second of two is told anew as a single one, at the point
        // where the finger is now.
        press_.meaning = Meaning::Single;
        tellPress(last == TouchState::TWOTOUCH, point);
    }
    // Comes after tellPress(), which may have stored a new tap. Without its tap, thumb_ stays
    // until the lift and keeps the rest of the press from the world.
    if (thumb_ && isDrawn) thumb_->tap = nullptr;
    // A finger that rests doesn't push the stick: the world gets its press.
    if (thumb_ && thumb_->tap && isResting) std::exchange(thumb_, {})->tap();
    setState(false, true, false);
    OnPressTrigger(last == TouchState::ONETOUCH ? Kind::EventInputPressed : Kind::EventInputPressedDeep, point);
}
void VyInputManager::lift(Vector2 place) {
    // The tap goes out before the end of the press, and with thumb_ emptied that end reaches the
    // world too.
    if (thumb_ && thumb_->tap) std::exchange(thumb_, {})->tap();
    setState(false, false, true);
    onClickActorFlag = false;
    // Set before the event, so that handlers can read it: 0.3 seconds make a click, 0.5 don't.
    IsClick = theClock().time() - press_.time < longestClick;
    OnPressTrigger(VyEventDispatchType::EventInputPressedUp, m_inputInfo->pointAt(place));
    thumb_.reset();  // only now: what never heard of the press must not hear of its end
}

/// Whether the player's character fights by itself, and no tap has told it to leave.
static bool fightsOn() {
    const auto player = VyPlayerActor::Instance();
    return VyAutoBattleManager::Instance()->IsAutoBattleState() && !(player && player->wantsSomething());
}
/// Finds out what the newest press means behind the last one that somebody got. Since then a dialog may have closed or
/// the picture moved: the player doesn't mean the ground that has appeared there.
void VyInputManager::interpret(const Press& before, bool isDeep) {
    static constexpr double quick = 0.2, behindInterface = 0.5;  // a third click, too, was meant for what has closed
    const double since = press_.time - before.time;
    const auto secondWithin = [&](double seconds) {
        // Three quick taps at 0, 0.1 and 0.2 seconds are single, second of two and single again,
        // as a pair can't be extended.
        return before.meaning == Meaning::Single && since <= seconds ? Meaning::SecondOfTwo : Meaning::Single;
    };
    if (press_.target == Target::Interface) {
        press_.meaning = Meaning::Ignored;
    } else if ((press_.place - before.place).length() >= EventSystem::samePlace()) {
        press_.meaning = Meaning::Single;
    } else if (before.target == Target::Interface) {
        // After a press on the interface at 0 seconds, one at 0.3 in the same place is ignored.
        // The next at 0.6 is still measured from 0, and so counts.
        press_.meaning = since > behindInterface ? Meaning::Single : Meaning::Ignored;
    } else if (before.target == Target::Ground && fightsOn()) {
        // Taps 0.4 seconds apart are a pair here, but not outside such a fight, where 0.2 is the
        // limit. Deep presses count here too.
        press_.meaning = secondWithin(slowDoublePress);
        // Two taps on the ground end the fight, even if somebody has run under the finger since.
        if (press_.meaning == Meaning::SecondOfTwo) press_.target = Target::Ground;
    } else if (!isDeep) {
        const bool isGone = before.target == Target::Somebody && press_.target == Target::Ground;
        // If somebody was pressed and the ground is there an instant later, the tap was still
        // meant for them.
        press_.meaning = isGone && since <= EventSystem::tooSoonToSee ? Meaning::Ignored : secondWithin(quick);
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
    // Without the area or a canvas around it the answer is false.
    return canvas && rect && rect->hasPoint(canvas->toWorld(mousePosition.xy()));
}

/// What gets this kind of press at the point.
Ref<Object> VyInputManager::pressedAt(VyEventDispatchType kind, Vector2 point) const {
    using Kind = VyEventDispatchType;
    // A held press keeps to the ground even if somebody walks under the finger, unless it began on
    // somebody. For a new press, the target that interpret() has settled on decides.
    const bool isGroundFirst = kind == Kind::EventInputPressedDeep ||
                               (kind == Kind::EventInputPressed && !onClickActorFlag) ||
                               (IsPressDown && press_.target == Target::Ground);
    Ref<BoxCollider> found;
    if (isGroundFirst) found = colliderAt(point, "Ground");
    if (!found) found = somebodyAt(point);
    // Relies on the order of the enum: kinds before EventInputPressDown don't fall back to the
    // ground.
    if (!found && kind >= Kind::EventInputPressDown) found = colliderAt(point, "Ground");
    // The collider may belong to a child, so the dispatcher is looked for upwards from it.
    return found ? found->object()->getComponentInParent(VyClickDispatcherBase::classInfo().ref()) : nullptr;
}

static void handTo(const Ref<VyClickDispatcherBase>& dispatcher, VyEventDispatchType kind, Vector3 v) {
    if (const auto somebody = dispatcher.as<VyClickActorDispatcher>()) {
        if (!somebody->isActiveDispatcher) return;
        const bool isNew = kind == VyEventDispatchType::EventInputPressDown;
        // Selecting belongs to the plain press alone, not to the double, deep or held one.
        if (isNew) somebody->OnSelected();
        if (somebody->IsMonsterType()) {
            // Monsters get no event of their own: the automatic fight hears of the press instead.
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
    // These messages go out even if the interface covers the place or nobody is there.
    if (kind == Kind::EventInputPressDown) events->BroadCastEventMsg(MessageEventType::STR_INPUT_PRESSDOWN);
    if (kind == Kind::EventInputPressedUp) events->BroadCastEventMsg(MessageEventType::STR_INPUT_PRESSUP);
    if (kind == Kind::EventInputPressDownDouble) events->BroadCastEventMsg(MessageEventType::STR_INPUT_CLICKDOUBLEDOWN);
    // Tests vv, the place on the screen, and not v, so vv must belong to this same event.
    const bool isCovered = !Camera::main() || press_.meaning == Meaning::Ignored || IsTouchOnUI(m_inputInfo->vv);
    const auto dispatcher = isCovered ? nullptr : pressedAt(kind, v.xy()).as<VyClickDispatcherBase>();
    if (kind == Kind::EventInputPressedUp) {  // who was pressed hears of the end, wherever the finger is now
        const auto began = std::exchange(pressed_, nullptr).get();
        // If the finger is still on the same dispatcher, that one gets the end through handTo()
        // below, and so hears it once. After steering, thumb_ is still set and nobody hears it.
        if (began && began != dispatcher && !thumb_) began->DispatchEvent(kind, List<Value>{Value(v)});
    }
    if (isCovered) return events->BroadCastEventMsg(MessageEventType::STR_CLOSETASKCHOOSEPANEL);
    if (!dispatcher) return;
    // Noted even if the press itself is held back, so beganOn() may be true before the dispatcher
    // has heard of it.
    if (IsPressDown) pressed_ = dispatcher;
    if (!thumb_) return handTo(dispatcher, kind, v);
    // While thumb_ is set, held presses and the end are dropped; only the beginning is stored.
    if (!IsPressDown) return;
    // The call may come much later, so it holds the dispatcher weakly and does nothing if that is
    // gone. The point stays that of the press, wherever the finger has moved since.
    thumb_->tap = [whom = pressed_, kind, v] {
        if (whom) handTo(whom.get(), kind, v);
    };
}
