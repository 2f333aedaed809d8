/*
 * Checks how presses, moves, long frames and keys turn into events for the world, and how the
 * joystick and dialogs take their share of them. The tests queue raw input events, let frames pass
 * and compare a text of what was heard. Ear writes that text: one stands for the ground and a
 * small one in the middle of the window for an NPC, and both add to the same string, so the order
 * between them is tested too. Time matters throughout, since the gap between two presses decides
 * what the second one means. The last tests drive the joystick itself and collect what its
 * listeners say.
 */
#include "client/combat/auto_battle_manager.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"
#include "client/world/input/custom_joy_stick_ctrl.hpp"
#include "client/world/input/input_manager.hpp"
#include "client/world/input/keyboard_event_moudle.hpp"
#include "client/world/layers.hpp"
#include "engine/input/box_collider.hpp"
#include "engine/scene/layers.hpp"
#include "engine/ui/event_trigger.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/ui_test.hpp"

namespace {

/// Writes down what it hears of.
struct Ear : VyClickDispatcherBase {
    CLASS(Ear, VyClickDispatcherBase);
    void OnPressDownEvent(const Args& args) override {
        note("down", args);
        // An ear that plays an actor tells the manager that the press has hit somebody, which is
        // what makes the NPC's presses differ from those on the ground.
        if (isActor) VyInputManager::Instance()->OnActorClick();
    }
    void OnPressDownDoubleEvent(const Args& args) override { note("double", args); }
    void OnPressUpEvent(const Args& args) override { note("up", args); }
    void OnPressedEvent(const Args& args) override { note("held", args); }
    void OnPressedDeepEvent(const Args& args) override { note("deep", args); }
    void OnPressedDeepDownEvent(const Args& args) override { note("deep down", args); }
    void note(const std::string& what, const Args& args) const {
        // The first argument is the place that was hit. The window's middle has x = 0 and gets no
        // addition, so a press further right reads "Ground down right, ".
        const std::string line = object()->name + " " + what + ((*args)[0].as<Vector3>().x > 0 ? " right, " : ", ");
        // An entry equal to the last one is dropped, so an event that comes with each frame, like
        // held, is written once however many frames pass. Two equal presses in a row show up
        // separately only if heard() was called between them.
        if (!heard.ends_with(line)) heard += line;
    }
    bool isActor = false;
    // Shared by the ears, so that the text keeps the order in which different objects were told.
    static inline std::string heard;
};
DESCRIBE_UNNAMED(Ear) {}

class InputManagerTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        // The layers need their names before ear() looks them up.
        nameLayers();
        const auto camera = make<SceneObject>("camera")->add<Camera>();
        camera->isMain = true;
        camera->transform()->localPosition = {0, 0, -10};
        // Both colliders are centred on the origin, so the middle of the window lies over the NPC
        // and the ground, and a place far enough out lies over the ground alone.
        ear("Ground", 100);
        npc = ear("NPC", 2);
        npc->isActor = true;
        manager = VyInputManager::Instance();
        manager->EnableTouch = true;
        // One frame for the new objects to get going; whatever they heard in it doesn't count.
        frames(1);
        Ear::heard.clear();
    }
    void TearDown() override {
        // The manager is reached through Instance and doesn't belong to the fixture, so the switch
        // set in SetUp is turned back.
        manager->EnableTouch = false;
        UiTest::TearDown();
    }
    static Ref<Ear> ear(const std::string& layer, float size) {
        // The object is named after its layer, and that name begins each entry that Ear writes.
        const auto object = make<SceneObject>(layer);
        object->layer = objectLayers().find(layer);
        object->add<BoxCollider>()->size = {size, size};
        return object->add<Ear>();
    }
    // Queues one event and lets a frame of 0.05 seconds handle it. Tests that add up gaps between
    // presses have to count this time.
    void pointer(InputKind kind, Vector2 at, PointerButton button = PointerButton::Primary) {
        soon(kind, at, button);
        frames(1, 0.05);
    }
    // Queues the event without a frame, so several calls in a row land in the same one.
    static void soon(InputKind kind, Vector2 at, PointerButton button = PointerButton::Primary,
                     int finger = InputEvent::mouse) {
        InputEvent event;
        event.pointer = finger;
        event.kind = kind;
        event.position = at;
        event.button = button;
        theInput().add(event);
    }
    /// All of it comes before the next frame.
    void quickTaps(Vector2 at, int number) {
        for (; number > 0; --number) {
            soon(InputKind::Press, at);
            soon(InputKind::Release, at);
        }
        frames(2, 0.05);
    }
    // Hands over the text and empties it, so each check sees what came since the last one.
    static std::string heard() { return std::exchange(Ear::heard, ""); }
    Ref<VyInputManager> manager;
    Ref<Ear> npc;
    const Vector2 middle = theWindow().size() * 0.5f, right = theWindow().size() * 0.9f;
};

TEST_F(InputManagerTest, APressBelongsToWhatWasHit) {
    pointer(InputKind::Press, right);
    frames(1);
    pointer(InputKind::Release, right);
    EXPECT_EQ(heard(), "Ground down right, Ground held right, Ground up right, ");
    EXPECT_TRUE(manager->IsClick);

    // Long enough that the next press doesn't count as the second half of a double press.
    frames(20);
    pointer(InputKind::Press, middle);
    pointer(InputKind::Move, right);  // still the NPC's press: nobody walks
    // A release is told first to the one that was pressed and then to the one under the pointer,
    // here the ground. If both are the same, one entry is left.
    pointer(InputKind::Release, right);
    EXPECT_EQ(heard(), "NPC down, NPC up right, Ground up right, ");

    frames(20);
    pointer(InputKind::Press, right);
    pointer(InputKind::Release, middle);  // over somebody, or over a button: who walks has to stop
    EXPECT_EQ(heard(), "Ground down right, Ground up, NPC up, ");
}

/// Its press does nothing but what all do.
struct Somebody : VyClickActorDispatcher {
    CLASS(Somebody, VyClickActorDispatcher);
    // Goes straight to VyClickDispatcherBase and passes over what VyClickActorDispatcher would do
    // on a press.
    void OnPressDownEvent(const Args& args) override { VyClickDispatcherBase::OnPressDownEvent(args); }
};
DESCRIBE(Somebody) {}

TEST_F(InputManagerTest, AnAutomaticAttackDoesntEndTheSteeringOnTheGround) {
    const auto wolf = make<SceneObject>("wolf")->add<Somebody>();
    // Called directly and with no place at all, as an attack without a finger would be: once
    // before the press on the ground and once during it. The ground must go on hearing that it's
    // held.
    wolf->OnPressDownEvent({});
    pointer(InputKind::Press, right);
    wolf->OnPressDownEvent({});
    frames(1);
    EXPECT_EQ(heard(), "Ground down right, Ground held right, ");
    pointer(InputKind::Release, right);
}

TEST_F(InputManagerTest, TwoQuickPressesAreOneDoublePress) {
    pointer(InputKind::Press, right);
    pointer(InputKind::Release, right);
    // The second press comes 0.1 seconds after the first, two frames of 0.05. It's told as double
    // in place of down, not in addition to it.
    pointer(InputKind::Press, right);
    EXPECT_EQ(heard(), "Ground down right, Ground up right, Ground double right, ");
    frames(40);
    heard();
    pointer(InputKind::Release, right);
    // The button was down for more than 40 frames, which is too long for a click.
    EXPECT_FALSE(manager->IsClick);
    // The secondary button has events of its own, deep down and deep, instead of down and held.
    pointer(InputKind::Press, right, PointerButton::Secondary);
    frames(1);
    EXPECT_EQ(heard(), "Ground up right, Ground deep down right, Ground deep right, ");
    pointer(InputKind::Release, right, PointerButton::Secondary);
}

// Each row is a series of presses at one place. Two presses on the ground are a double press at
// 0.15 seconds but not at 0.25; in automatic battle 0.45 still counts and 0.55 doesn't. After a
// press on the NPC the ground stays deaf at 0.35 and hears again at 0.45. A silent press doesn't
// prolong this: with a gap of 0.35 the third press is 0.70 after the NPC's and is heard.
TEST_F(InputManagerTest, WhatAPressMeansBehindAnotherOneAtTheSamePlace) {
    bool isAutomatic = false;
    // Reads the local variable by reference, so each row can switch automatic battle without a new
    // patch.
    replace<&VyAutoBattleManager::IsAutoBattleState>(Callback<bool()>([&] { return isAutomatic; }));
    struct {
        bool isAutomatic;
        double gap;           // seconds from press to press
        // One character for each press; a space means that the ground lies bare.
        std::string present;  // n: the NPC is there at that press, d: a dialog
        // What was heard right at each press, with a dash where nothing was.
        std::string heard;
    } const cases[] = {
        {false, 0.15, "    ", "Ground down, Ground double, Ground down, Ground double, "},
        {false, 0.25, "  ", "Ground down, Ground down, "},
        {false, 0.15, "n  ", "NPC down, -, -, "},  // the picture has moved: the NPC is meant
        {false, 0.35, "n  ", "NPC down, -, Ground down, "},
        {false, 0.45, "n ", "NPC down, Ground down, "},
        {false, 0.15, "nn  ", "NPC down, NPC double, -, -, "},
        {true, 0.45, "   ", "Ground down, Ground double, Ground down, "},
        {true, 0.55, "  ", "Ground down, Ground down, "},
        {true, 0.35, "n  ", "NPC down, -, Ground down, "},
        {true, 0.45, "n ", "NPC down, Ground down, "},       // who attacks somebody fights on
        {true, 0.45, " n", "Ground down, Ground double, "},  // somebody has run under the finger
        {false, 0.35, "d  ", "-, -, Ground down, "},
        {true, 0.15, "d   ", "-, -, -, -, "},  // who closes a dialog in haste fights on
    };
    const auto dialog = add<Image>("dialog", middle, {50, 50})->object();
    for (const auto& [automatic, gap, present, expected] : cases) {
        isAutomatic = automatic;
        std::string all;
        for (const char who : present) {
            npc->object()->setActive(who == 'n');
            dialog->setActive(who == 'd');
            // Lets the change of objects take effect without using up time, which would falsify
            // the gap.
            frames(1, 0);
            pointer(InputKind::Press, middle);
            const std::string now = heard();
            all += now.empty() ? "-, " : now;
            soon(InputKind::Release, middle);
            // The press has already taken 0.05 seconds, so the rest brings the next one to exactly
            // gap after it.
            frames(1, gap - 0.05);
            // Throws away the release and the like, since the table holds the presses alone.
            heard();
        }
        EXPECT_EQ(all, expected) << automatic << " " << gap << " " << present;
        frames(40);
    }
    // The patch refers to isAutomatic, which ends with this function.
    dropAllPatches();
}

// A press soon after a tap is at first kept back or taken for the second half of a double press.
// Once it rests or is drawn it has to become an ordinary down followed by held, whatever the first
// tap hit: the NPC, a dialog or the ground.
TEST_F(InputManagerTest, APressThatIsHeldOrDrawnIsNoClickAndSteers) {
    const auto dialog = add<Image>("dialog", middle, {50, 50})->object();
    for (const char first : {'n', 'd', ' '}) {
        for (const float drawn : {0.0f, 40.0f}) {
            npc->object()->setActive(first == 'n');
            dialog->setActive(first == 'd');
            frames(40);
            quickTaps(middle, 1);
            // What the tap hit is gone, so the next press, 0.1 seconds later, finds the ground.
            npc->object()->setActive(false);
            dialog->setActive(false);
            pointer(InputKind::Press, middle);
            heard();
            pointer(InputKind::Move, middle + Vector2(drawn, 0));
            // Ten frames of 0.05 are half a second of rest; a finger drawn by 40 needs one frame.
            frames(drawn > 0 ? 1 : 10, 0.05);
            EXPECT_TRUE(
                heard().ends_with(drawn > 0 ? "Ground down right, Ground held right, " : "Ground down, Ground held, "))
                << first << drawn;
            pointer(InputKind::Release, middle);
        }
    }
    dialog->setActive(true);
    // The dialog goes at the press already, so for the remaining time the bare ground lies under a
    // finger that is still down.
    dialog->add<EventTrigger>()->add(UiEvent::PointerDown, [&](const Ref<PointerEvent>&) { dialog->setActive(false); });
    frames(40);
    heard();
    pointer(InputKind::Press, middle);
    frames(40);
    pointer(InputKind::Release, middle);
    EXPECT_EQ(heard(), "");  // it was the dialog's
}

// Runs once with the mouse and once with a finger. Events that share a frame must be handled one
// by one and in their order; looking at the last state alone would lose the first tap.
TEST_F(InputManagerTest, ALongFrameHoldsSeveralTaps) {
    for (const int finger : {InputEvent::mouse, 0}) {
        const auto soonBy = [&](InputKind kind, Vector2 at, int which) {
            soon(kind, at, PointerButton::Primary, which);
        };
        soonBy(InputKind::Press, right, finger);
        soonBy(InputKind::Release, right, finger);
        soonBy(InputKind::Press, middle, finger);
        // Moves on within the same frame: the press still has to hit what lay under it when it
        // came, the NPC.
        soonBy(InputKind::Move, right, finger);
        frames(1, 0.1);
        EXPECT_EQ(heard(), "Ground down right, Ground up right, NPC down, ");
        soonBy(InputKind::Release, middle, finger);
        soonBy(InputKind::Press, right, finger);
        frames(1, 0.1);
        EXPECT_EQ(heard(), "NPC up, Ground down right, ");
        // The first finger is still down, so a tap by the second one is ignored and the ground
        // hears held as before.
        soonBy(InputKind::Press, right, 1);  // another finger beside it
        soonBy(InputKind::Release, right, 1);
        frames(1, 0.1);
        EXPECT_EQ(heard(), "Ground held right, ");
        soonBy(InputKind::Release, right, finger);
        // Keeps the second round's first press from pairing with this one.
        frames(40);
        heard();
    }
}

TEST_F(InputManagerTest, ATapThatClosesADialogIsntForTheGroundBehindIt) {
    const auto dialog = add<Image>("dialog", right, {50, 50})->object();
    // Closes at the click, thus at the release, and leaves the ground bare for the tap that
    // follows.
    dialog->add<EventTrigger>()->add(UiEvent::PointerClick,
                                     [&](const Ref<PointerEvent>&) { dialog->setActive(false); });
    frames(2);
    quickTaps(right, 1);
    EXPECT_FALSE(dialog->isActive());
    quickTaps(right, 1);  // who taps twice means the button
    EXPECT_EQ(heard(), "");
    frames(20);
    quickTaps(right, 1);
    EXPECT_EQ(heard(), "Ground down right, Ground up right, ");
    frames(20);
    // Both taps fall into one frame and still make a down and a double, each with its up.
    quickTaps(right, 2);
    EXPECT_EQ(heard(), "Ground down right, Ground up right, Ground double right, Ground up right, ");
}

TEST_F(InputManagerTest, WhereTheStickComesTheGroundHearsOfTapsAndOfFingersThatRest) {
    const auto stick = add<ETCJoystick>("stick", {100, 100}, {100, 100});
    stick->touchArea = rectOf(add<CanvasGroup>("area", {200, 200}, {400, 400}));
    const auto control = stick->object()->add<VyCustomJoyStickCtrl>();
    bool hasSteered = false;
    control->AddListener([&] { hasSteered = true; }, {}, {});
    // Presses inside the touch area, rests for some frames, goes along the given x values and
    // lifts where it began. The answer is what the ground heard, plus "steered" if the stick has
    // started.
    const auto thumb = [&](int restsFor, std::initializer_list<float> way) {
        frames(20);
        hasSteered = false;
        pointer(InputKind::Press, {250, 250});
        frames(restsFor);
        for (const float x : way) pointer(InputKind::Move, {x, 250});
        pointer(InputKind::Release, {250, 250});
        return heard() + (hasSteered ? "steered" : "");
    };
    // Drawn far enough, the finger is the stick's and the ground hears nothing, even after a rest
    // of 20 frames.
    EXPECT_EQ(thumb(0, {270, 300, 350}), "steered");
    EXPECT_EQ(thumb(20, {270, 300, 350}), "steered");
    // A shift of 15 doesn't steer. The ground learns of the tap afterwards, down and up together,
    // with no held between them.
    EXPECT_EQ(thumb(1, {265}), "Ground down, Ground up, ");
    EXPECT_EQ(thumb(30, {255}), "Ground down, Ground held, Ground up, ");
    // After 30 frames of rest the ground has already been told of the press, and the stick can
    // still take over from there.
    EXPECT_EQ(thumb(30, {270, 300, 350}), "Ground down, Ground held, Ground up, steered");
    // With the stick put away nothing holds the press back: the same short tap now has a held in
    // it.
    control->SetActive(false);
    EXPECT_EQ(thumb(1, {}), "Ground down, Ground held, Ground up, ");
}

TEST_F(InputManagerTest, AKeyWithItsModifierIsTakenFromTheWorld) {
    const auto keyboard = make<SceneObject>("keyboard")->add<KeyboardEventMoudle>();
    frames(1);
    auto wanted = KeyModifiers::Control;
    int calls = 0;
    const Callback<void()> listener = [&] {
        ++calls;
        KeyboardEventMoudle::IsCombinationKey(wanted, Key::Space, InputKind::KeyDown);
    };
    // Added twice, the listener must still be called once for each event: the five events below
    // make five calls.
    for (int i = 0; i < 2; ++i) KeyboardEventMoudle::Instance()->AddKeyboardEvent(listener);
    const auto isTaken = [](InputKind kind, Key key, KeyModifiers held) {
        InputEvent event;
        event.kind = kind;
        event.key = key;
        event.modifiers = held;
        return happens(event);
    };
    // More modifiers than wanted do no harm: Control with Shift counts as Control. With None
    // wanted, further down, Shift may be held as well.
    EXPECT_TRUE(isTaken(InputKind::KeyDown, Key::Space, KeyModifiers::Control | KeyModifiers::Shift));
    EXPECT_FALSE(isTaken(InputKind::KeyDown, Key::Space, KeyModifiers::Shift));
    EXPECT_FALSE(isTaken(InputKind::KeyUp, Key::Space, KeyModifiers::Control));
    EXPECT_FALSE(isTaken(InputKind::KeyDown, Key::Enter, KeyModifiers::Control));
    wanted = KeyModifiers::None;
    EXPECT_TRUE(isTaken(InputKind::KeyDown, Key::Space, KeyModifiers::Shift));
    EXPECT_EQ(calls, 5);
}

// A static joystick with its icon. The listeners write start, walk, run and stop into said, so a
// test can compare the whole course at once.
class StickTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        stick = add<ETCJoystick>("stick", {100, 100}, {100, 100});
        stick->joystickType = ETCJoystick::JoystickType::Static;
        stick->object()->add<Image>();
        icon = stick->object()->add<VyJoystickStateCtrl>();
        icon->moveStateImg = add<Image>("icon", {500, 500}, {10, 10});
        icon->moveStateImg->object()->setActive(false);
        // Two separate sprites without content; the test tells them apart by identity.
        icon->walksp = make<Sprite>();
        icon->runsp = make<Sprite>();
        control = stick->object()->add<VyCustomJoyStickCtrl>();
        control->AddListener(Callback<void()>([this] { said += "start "; }),
                             Callback<void(Vector2, emMoveType)>([this](Vector2 way, emMoveType type) {
                                 // The type that arrives is emMoveDynamic whether the push is
                                 // small or large, so walking or running has to be worked out from
                                 // the vector's length.
                                 said += control->CalcETCJoyStickRadius(way) == emMoveType::emMove ? "walk " : "run ";
                                 EXPECT_EQ(type, emMoveType::emMoveDynamic);
                             }),
                             Callback<void()>([this] { said += "stop "; }));
        frames(2);
    }
    Ref<ETCJoystick> stick;
    Ref<VyCustomJoyStickCtrl> control;
    Ref<VyJoystickStateCtrl> icon;
    std::string said;
};

TEST_F(StickTest, PushedALittleThePlayerWalksPushedFarItRuns) {
    // Gives null while the icon is hidden, so a leftover sprite isn't mistaken for a shown one.
    const auto shown = [&] { return icon->moveStateImg->object()->isActive() ? icon->moveStateImg->sprite : nullptr; };
    touch(InputKind::Press, 0, {100, 100});
    // Pushed 20 from the centre the player walks. Pushed 90, beyond the edge of a stick that is
    // 100 wide, it runs.
    touch(InputKind::Move, 0, {120, 100});
    frames(1);
    EXPECT_EQ(shown(), icon->walksp);
    touch(InputKind::Move, 0, {190, 100});
    frames(1);
    EXPECT_EQ(shown(), icon->runsp);
    touch(InputKind::Release, 0, {190, 100});
    frames(1);
    EXPECT_FALSE(shown());
    EXPECT_EQ(said, "start walk run stop ");
}

TEST_F(StickTest, PutAwayForAMomentItStillBelongsToTheFingerThatHeldIt) {
    for (const bool isLifted : {false, true}) {
        touch(InputKind::Press, 0, {100, 100});
        touch(InputKind::Move, 0, {190, 100});
        frames(1);
        // Putting the stick away counts as a stop even though the finger is still down.
        control->SetActive(false);
        frames(1);
        if (isLifted) {
            touch(InputKind::Release, 0, {190, 100});
            // The same finger number, but a new press made while the stick was away: it mustn't
            // start the stick when that comes back.
            touch(InputKind::Press, 0, {100, 100});
        }
        control->SetActive(true);
        frames(1);
        touch(InputKind::Release, 0, {190, 100});
        frames(1);
        // Held throughout, the finger steers again without a new press, hence the second start,
        // run and stop. Once lifted, nothing follows the first stop.
        EXPECT_EQ(std::exchange(said, ""), isLifted ? "start run stop " : "start run stop start run stop ");
    }
}

}  // namespace
