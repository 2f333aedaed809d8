/*
 * Feeds made-up SDL events through the real event queue and checks what the input tells its
 * listeners and what it reports as held. The fixture opens a window of 200 x 100 pixels and
 * collects what it hears in heard_. A test pushes events, lets frames(1) take them in and then
 * reads heard_ by index, so its checks depend on the order of the pushes. Input and window are
 * shared between tests, so changes to them are undone. The last test asks a scene for the
 * colliders at a point instead.
 */
#include "engine/input/input.hpp"
#include <SDL.h>
#include "engine/device/device.hpp"
#include "engine/input/box_collider.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/layers.hpp"
#include "tests/support/picture_test.hpp"

namespace {

class Inputs : public PictureTest {
protected:
    void SetUp() override {
        PictureTest::SetUp();
        theWindow().open("test", 200, 100, true);
        theInput().events.add(listener_);
    }
    void TearDown() override {
        // The listener captures this fixture, so it must be out of the shared input before the
        // fixture is gone.
        theInput().events.remove(listener_);
        PictureTest::TearDown();
    }
    void push(SDL_Event e) { SDL_PushEvent(&e); }
    // x and y are fractions of the window counted from its upper left corner, as in SDL. In 200 x
    // 100 pixels, 0.25 and 0.25 become 0.25 * 200 = 50 from the left and (1 - 0.25) * 100 = 75
    // from below.
    void pushFinger(u32 type, SDL_FingerID id, float x, float y) {
        SDL_Event e{};
        e.type = type;
        e.tfinger.fingerId = id;
        e.tfinger.x = x;
        e.tfinger.y = y;
        push(e);
    }

    std::vector<InputEvent> heard_;
    Callback<void(InputEvent&)> listener_ = [this](InputEvent& e) { heard_.push_back(e); };
};

TEST_F(Inputs, FollowSeveralFingers) {
    // This id doesn't fit into 32 bits, so it would be damaged if it were kept in a smaller type.
    pushFinger(SDL_FINGERDOWN, 7'000'000'000, 0.25f, 0.25f);
    pushFinger(SDL_FINGERDOWN, 42, 0.5f, 1);
    frames(1);
    ASSERT_EQ(heard_.size(), 2u);
    EXPECT_EQ(heard_[0].position, Vector2(50, 75));  // from the lower left corner
    EXPECT_EQ(heard_[1].pointer, 1);
    EXPECT_TRUE(theInput().isHeld(PointerButton::Secondary));
    EXPECT_TRUE(theInput().fingers()[0].isNew);

    // heard_[2] is this lift and heard_[3] the move, in which finger 42 keeps its number 1.
    pushFinger(SDL_FINGERUP, 7'000'000'000, 0.25f, 0.25f);
    pushFinger(SDL_FINGERMOTION, 42, 1, 0);
    frames(1);
    EXPECT_EQ(heard_[3].pointer, 1);
    EXPECT_TRUE(theInput().fingers()[0].isGone);
    // Finger 42 is still down as pointer 1, so the secondary button hangs on two fingers being
    // down, not on the number.
    EXPECT_FALSE(theInput().isHeld(PointerButton::Secondary));
    // A lifted finger stays listed, marked isGone, for the frame of its lift and drops out with
    // the next one. The pointer then follows finger 42 at (1, 0), which is 1 * 200 and (1 - 0) *
    // 100.
    frames(1);
    ASSERT_EQ(theInput().fingers().size(), 1u);
    EXPECT_EQ(theInput().pointer(), Vector2(200, 100));

    pushFinger(SDL_FINGERDOWN, 43, 0, 0);  // takes the free number
    pushFinger(SDL_FINGERUP, 43, 0, 0);
    pushFinger(SDL_FINGERUP, 42, 0, 0);
    frames(1);
    EXPECT_EQ(heard_[4].pointer, 0);
    EXPECT_TRUE(theInput().isHeld(PointerButton::Primary));  // a tap within one frame isn't lost
    frames(1);
    EXPECT_FALSE(theInput().isHeld(PointerButton::Primary));
}

TEST_F(Inputs, ComeWithTheSystemsWishForMemory) {
    int heard = 0;
    const Callback<void()> listener = [&] { ++heard; };
    theDevice().lowMemory.add(listener);
    SDL_Event e{};
    e.type = SDL_APP_LOWMEMORY;
    push(e);
    // The second frame shows that one event calls the listener once and not again later.
    frames(2);
    theDevice().lowMemory.remove(listener);
    EXPECT_EQ(heard, 1);
}

TEST_F(Inputs, TellMouseAndKeysWithTheirModifiers) {
    SDL_Event e{};
    e.type = SDL_MOUSEBUTTONDOWN;
    e.button.button = SDL_BUTTON_RIGHT;
    e.button.x = 10;
    e.button.y = 0;
    push(e);
    // SDL_Event is a union: without clearing it, bytes of the mouse event would turn up in the
    // fields of the key.
    e = {};
    e.type = SDL_KEYDOWN;
    e.key.keysym.sym = SDLK_v;
    // Left and right variants count as the same modifier, and Num Lock is not passed on.
    e.key.keysym.mod = KMOD_LCTRL | KMOD_RSHIFT | KMOD_NUM;
    push(e);
    e = {};
    e.type = SDL_TEXTINPUT;
    // The character takes three bytes in UTF-8; the zero that ends the text comes from clearing e.
    std::string("龙").copy(e.text.text, 4);
    push(e);
    frames(1);
    ASSERT_EQ(heard_.size(), 3u);
    EXPECT_EQ(heard_[0].button, PointerButton::Secondary);
    // Mouse rows run from 0 at the top to 99, so row 0 becomes 100 - 1 - 0 = 99.
    EXPECT_EQ(heard_[0].position, Vector2(10, 99));
    EXPECT_EQ(heard_[1].key, static_cast<Key>('v'));
    EXPECT_EQ(heard_[1].modifiers, KeyModifiers::Control | KeyModifiers::Shift);
    EXPECT_EQ(heard_[2].text, "龙");
    EXPECT_TRUE(theInput().isHeld(static_cast<Key>('v')));
    e = {};
    e.type = SDL_KEYUP;
    e.key.keysym.sym = SDLK_v;
    push(e);
    e = {};
    e.type = SDL_MOUSEBUTTONUP;
    e.button.button = SDL_BUTTON_RIGHT;
    push(e);
    frames(1);
}

TEST_F(Inputs, AreLetGoWhenTheWindowIsMinimised) {
    SDL_Event button{}, key{}, window{};
    button.type = SDL_MOUSEBUTTONDOWN;
    button.button.button = SDL_BUTTON_LEFT;
    key.type = SDL_KEYDOWN;
    key.key.keysym.sym = SDLK_w;
    window.type = SDL_WINDOWEVENT;
    push(button);
    push(key);
    pushFinger(SDL_FINGERDOWN, 1, 0, 0);
    pushFinger(SDL_FINGERDOWN, 2, 0, 0);
    // Finger 2 is already lifted when the window is minimised, so it must not be cancelled as
    // well.
    pushFinger(SDL_FINGERUP, 2, 0, 0);
    frames(1);
    heard_.clear();
    for (const auto change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
        window.window.event = static_cast<u8>(change);
        push(window);
        frames(1);
    }
    EXPECT_FALSE(theInput().isHeld(PointerButton::Primary));
    EXPECT_FALSE(theInput().isHeld(static_cast<Key>('w')));
    std::vector<InputKind> kinds;
    for (const InputEvent& e : heard_) kinds.push_back(e.kind);
    // Still held were the mouse button, the key and finger 1, which makes two cancels and one
    // key-up over both window events together.
    EXPECT_EQ(kinds, (std::vector{InputKind::Cancel, InputKind::KeyUp, InputKind::Cancel}));  // no click
    pushFinger(SDL_FINGERUP, 1, 0, 0);
    frames(1);
}

TEST_F(Inputs, PointIntoThePictureAlsoWhenItIsStretched) {
    theWindow().setPictureHeight(50);
    pushFinger(SDL_FINGERDOWN, 1, 0.25f, 0.25f);
    pushFinger(SDL_FINGERUP, 1, 0.25f, 0.25f);
    SDL_Event e{};
    e.type = SDL_MOUSEMOTION;
    e.motion.x = 100;
    e.motion.y = 99;
    push(e);
    frames(1);
    // Comes before the ASSERT, which leaves the test at once when it fails and would keep the
    // picture height for later tests.
    theWindow().setPictureHeight(0);
    ASSERT_EQ(heard_.size(), 3u);
    // The picture has 100 x 50 pixels in a window of 200 x 100, so positions are halved: (50, 75)
    // becomes (25, 37.5).
    EXPECT_EQ(heard_[0].position, Vector2(25, 37.5f));
    EXPECT_EQ(heard_[2].position, Vector2(50, 0));
}

TEST_F(Inputs, LetTheFirstListenerUseAnEvent) {
    int others = 0;
    const Callback<void(InputEvent&)> first = [](InputEvent& e) { e.used = true; };
    // Counts only events that arrive unused, so it makes no difference whether a used event is
    // kept from this listener or merely marked.
    const Callback<void(InputEvent&)> second = [&](InputEvent& e) { others += !e.used; };
    theInput().events.add(first);
    theInput().events.add(second);
    theInput().add({});  // as tests do
    frames(1);
    EXPECT_EQ(others, 0);
    theInput().events.remove(first);
    theInput().add({});
    frames(1);
    EXPECT_EQ(others, 1);
    theInput().events.remove(second);
}

using Colliders = SceneTest;

TEST_F(Colliders, AreFoundFrontFirstOnTheirLayer) {
    objectLayers().name(9, "NPC");
    // The sorting order sits on a renderer in a child, so the collider's place in front or behind
    // must be found by looking below its object.
    const auto box = [](const char* name, float x, float z, int order) {
        const auto object = make<SceneObject>(name);
        object->layer = 9;
        object->transform()->localPosition = {x, 0, z};
        const auto body = make<SceneObject>("body");
        body->transform()->setParent(object->transform(), false);
        body->add<SpriteRenderer>()->sortingOrder = order;
        return object->add<BoxCollider>();
    };
    // Distance decides before the order: far has the highest order but comes last. Cut to 16 bits,
    // -40000 would turn into 25536 and put low before high.
    const auto low = box("low", 0, 1, -40000), high = box("high", 0.4f, 1, -32768), far = box("far", 0, 2, 99);
    const auto names = [](Vector2 point) {
        std::string all;
        for (const auto& c : collidersAt(point, "NPC")) all += c->object()->name + " ";
        return all;
    };
    EXPECT_EQ(names({0.1f, 0}), "high low far ");
    // Boxes are 1 x 1 around their object unless told otherwise. high reaches from -0.1 to 0.9 and
    // misses -0.2, and 0.49 is just below the upper edge at 0.5.
    EXPECT_EQ(names({-0.2f, 0.49f}), "low far ");
    EXPECT_EQ(names({0, 0.51f}), "");
    EXPECT_FALSE(colliderAt({0, 0}, "Default"));
    EXPECT_FALSE(colliderAt({0, 0}, "no such layer"));

    low->setEnabled(false);
    high->transform()->localScale = {0, 0, 0};  // hidden that way
    far->offset = {5, 0};
    far->size = {0.5f, 4};
    // The scale applies to offset and size: the middle is at 5 * 2 = 10 and the width 0.5 * 2 = 1,
    // so the box covers x from 9.5 to 10.5 and y from -2 to 2.
    far->transform()->localScale = {2, 1, 1};
    EXPECT_EQ(names({0, 0}), "");
    EXPECT_EQ(names({9.6f, 1.9f}), "far ");
    EXPECT_EQ(names({10.6f, 0}), "");
}

}  // namespace
