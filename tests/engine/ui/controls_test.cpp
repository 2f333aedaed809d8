/*
 * Drives the controls with made-up input and checks what they announce and where things end up.
 * Input goes in through touch, tap, swipe and happens, while frames lets time pass, which layout,
 * tints and gliding need before a check can see them. Listeners write to logs or counters, so the
 * tests see the order and number of announcements and not just the final state. The fixtures for
 * scrolling and for input fields build on ControlsTest, which places a control on an image.
 */
#include <SDL.h>
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"
#include "engine/ui/drop_down.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/input_field.hpp"
#include "engine/ui/quick_panel.hpp"
#include "engine/ui/scroll_area.hpp"
#include "tests/support/ui_test.hpp"

namespace {

class ControlsTest : public UiTest {
protected:
    template<class T> Ref<T> control(const Ref<SceneObject>& parent, Vector2 at, Vector2 size) {
        // The image is added first, so the object has something to see and touch when the control
        // joins it.
        return add<Image>(parent, "control", at, size)->object()->template add<T>();
    }
    template<class T> Ref<T> control(Vector2 at, Vector2 size) { return control<T>(canvas->object(), at, size); }
};

TEST_F(ControlsTest, ButtonsClickWhileTheyMayBeUsed) {
    const auto button = control<Button>({100, 100}, {80, 40});
    const auto group = canvas->object()->add<CanvasGroup>();
    int clicks = 0;
    button->clicked.add([&] { ++clicks; });
    frames(1);
    touch(InputKind::Press, 0, {100, 100});
    // The press only changes the tint; the click comes with the release.
    EXPECT_EQ(button->targetGraphic->tint, button->pressedTint);
    touch(InputKind::Release, 0, {100, 100});
    EXPECT_EQ(button->targetGraphic->tint, Color());
    EXPECT_EQ(clicks, 1);
    // Either lock is enough: first the button's own, then that of the group above it. The count
    // stays at 1 through both taps.
    button->interactable = false;
    tap({100, 100});
    button->interactable = true;
    group->interactable = false;
    frames(2);
    tap({100, 100});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(button->targetGraphic->tint, button->disabledTint);
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOnAndOnlyChangesAreAnnounced) {
    const auto group = canvas->object()->add<ToggleGroup>();
    std::string log;
    std::vector<Ref<Toggle>> toggles;
    for (int i = 0; i < 3; ++i) {
        toggles.push_back(control<Toggle>({100 + 100 * static_cast<float>(i), 100}, {40, 40}));
        toggles[static_cast<std::size_t>(i)]->group = group;
        toggles[static_cast<std::size_t>(i)]->valueChanged.add(
            [&log, i](bool on) { log += std::to_string(i) + (on ? "+" : "-"); });
    }
    frames(1);
    // Setting what is already set is silent. When another toggle takes over, the old one reports
    // off before the new one reports on, hence "0-1+".
    toggles[0]->setOn(true);
    toggles[0]->setOn(true);
    tap({200, 100});
    tap({200, 100});  // stays on: it's the last one
    EXPECT_EQ(log, "0+0-1+");
    group->allowsNone = true;
    tap({200, 100});
    EXPECT_EQ(log, "0+0-1+1-");
}

TEST_F(ControlsTest, SlidersFollowTheFinger) {
    const auto slider = control<Slider>({200, 100}, {200, 20});
    const auto knob = add<Image>(slider->object(), "knob", {0, 10}, {20, 20});
    slider->knob = rectOf(knob);
    slider->maximum = 10;
    slider->wholeNumbers = true;
    std::string log;
    slider->valueChanged.add([&](float value) { log += numberText(value) + " "; });
    frames(1);
    // The track runs from 100 to 300, so 160 is 0.3 of it, which is 3 of 10.
    tap({160, 100});
    EXPECT_EQ(log, "3 ");
    // The knob takes its new place only with the next frame.
    frames(1);
    EXPECT_EQ(knob->transform()->position().x, 160);
    // The finger is 8 right of the knob's middle and keeps that distance: at 248 the knob is at
    // 240, which gives 7. The height of the finger doesn't matter, and beyond the track the value
    // stops at 10.
    touch(InputKind::Press, 0, {168, 100});  // the knob's edge: it doesn't jump
    touch(InputKind::Move, 0, {248, 300});
    touch(InputKind::Move, 0, {900, 100});
    touch(InputKind::Release, 0, {900, 100});
    EXPECT_EQ(log, "3 7 10 ");
    slider->direction = TrackDirection::RightToLeft;
    // A tenth of the way from the left is nine tenths from the right.
    tap({120, 100});
    EXPECT_EQ(slider->value(), 9);
}

TEST_F(ControlsTest, FingersOnSeveralControlsDontDisturbEachOther) {
    const auto one = control<Slider>({200, 100}, {200, 20}), two = control<Slider>({200, 300}, {200, 20});
    const auto button = control<Button>({500, 100}, {80, 40});
    int clicks = 0;
    button->clicked.add([&] { ++clicks; });
    frames(1);
    touch(InputKind::Press, 0, {120, 100});
    touch(InputKind::Press, 1, {120, 300});
    touch(InputKind::Press, 2, {280, 100});  // comes too late
    // The slider stays with the finger that pressed it first: 50 of 200 is 0.25, and finger 2 on
    // the same track changes nothing.
    touch(InputKind::Move, 0, {150, 100});
    touch(InputKind::Move, 1, {200, 300});
    touch(InputKind::Move, 2, {260, 100});
    tap({500, 100}, 3);
    EXPECT_NEAR(one->value(), 0.25f, 1e-4f);
    EXPECT_NEAR(two->value(), 0.5f, 1e-4f);
    EXPECT_EQ(clicks, 1);

    // Going to sleep lets go of the finger. Its later moves must not drag the slider again, though
    // it never left the screen.
    one->object()->setActive(false);  // it sleeps under the finger
    one->object()->setActive(true);
    frames(1);
    touch(InputKind::Move, 0, {250, 100});
    EXPECT_NEAR(one->value(), 0.25f, 1e-4f);
    // The fingers are lifted first, so that the next tap is a fresh press.
    for (const int finger : {0, 1, 2}) touch(InputKind::Release, finger, {600, 600});
    tap({220, 100});
    EXPECT_NEAR(one->value(), 0.6f, 1e-4f);
}

class ScrollTest : public ControlsTest {
protected:
    void SetUp() override {
        ControlsTest::SetUp();
        area = control<ScrollArea>({200, 200}, {200, 200});
        area->horizontal = false;
        area->content = rectOf(add<Image>(area->object(), "content", {0, 0}, {200, 1000}));
        // Content and area are tied at their upper left corners, so the anchored y is 0 at the
        // start and grows as the content moves up. With 1000 in a window of 200 it can go 800.
        area->content->anchorMin = area->content->anchorMax = area->content->pivot = {0, 1};
        area->content->setAnchoredPosition({0, 0});
        frames(2);
        // Listening starts after the first frames, so what happens while the area settles isn't
        // counted.
        area->valueChanged.add([this](Vector2 at) { last = at, ++changes; });
    }
    float y() const { return area->content->anchoredPosition().y; }

    Ref<ScrollArea> area;
    Vector2 last;
    int changes = 0;
};

TEST_F(ScrollTest, TheContentFollowsGlidesAndStopsAtItsEnds) {
    touch(InputKind::Press, 0, {200, 150});
    // The first 15 only turn the press into a drag and move nothing. The content counts from 165,
    // so the last move to 215 gives 50. Sideways movement is ignored, as horizontal is off.
    touch(InputKind::Move, 0, {200, 165});
    for (int i = 0; i < 5; ++i) {
        touch(InputKind::Move, 0, {500, 175 + 10 * static_cast<float>(i)});
        frames(1);
    }
    EXPECT_EQ(y(), 50);
    EXPECT_EQ(changes, 5);
    EXPECT_NEAR(last.y, 1 - 50 / 800.0f, 1e-4f);
    EXPECT_EQ(area->content->anchoredPosition().x, 0);
    touch(InputKind::Release, 0, {200, 215});
    frames(20);
    EXPECT_GT(y(), 60);  // it glides
    // A finger put down stops the gliding at once.
    touch(InputKind::Press, 0, {200, 150});
    const float held = y();
    frames(5);
    EXPECT_EQ(y(), held);
    touch(InputKind::Release, 0, {200, 150});

    swipe({200, 290}, {200, 110});
    swipe({200, 290}, {200, 110});
    EXPECT_LT(y(), -5);  // pulled beyond its end
    EXPECT_GT(y(), -200);
    // Time alone brings the content back to its end, and once there it announces nothing more.
    frames(100);
    EXPECT_NEAR(y(), 0, 0.01f);
    changes = 0;
    frames(5);
    EXPECT_EQ(changes, 0);
    // The position is changed from outside, past the area's own methods. The area notices by
    // itself and announces it once, not in both frames.
    area->content->localPosition.y += 100;  // as a tween does
    frames(2);
    EXPECT_EQ(changes, 1);
    EXPECT_NEAR(area->normalizedPosition().y, 1 - 100 / 800.0f, 1e-4f);
}

TEST_F(ScrollTest, ASecondFingerDoesntMakeTheContentJump) {
    touch(InputKind::Press, 0, {200, 150});
    touch(InputKind::Move, 0, {200, 170});
    // The content stays with the finger that began the drag. It counts from 170, where the drag
    // started, so 180 gives 10 whatever the second finger does, and lifting that one doesn't shift
    // the count.
    touch(InputKind::Press, 1, {200, 250});
    touch(InputKind::Move, 1, {200, 280});
    touch(InputKind::Move, 0, {200, 180});
    EXPECT_EQ(y(), 10);
    touch(InputKind::Release, 1, {200, 280});
    touch(InputKind::Move, 0, {200, 190});
    EXPECT_EQ(y(), 20);
    touch(InputKind::Release, 0, {200, 190});
}

TEST_F(ScrollTest, BarsAndWheelMoveItAndShortContentStays) {
    area->verticalBar = control<ScrollBar>({320, 200}, {20, 200});
    const auto knob = add<Image>(area->verticalBar->object(), "knob", {0, 0}, {0, 0});
    knob->rect()->fillParent();
    area->verticalBar->knob = knob->rect();
    area->verticalBar->direction = TrackDirection::BottomToTop;
    area->object()->setActive(false);
    // The bar lies outside the copied object, so original and copy refer to the same one, while
    // the content is the copy's own. With the original asleep again, the bar must move the copy.
    const auto copy = area->object()->clone(canvas->object())->get<ScrollArea>();
    area->object()->setActive(true);
    copy->object()->setActive(true);  // a dialog's template is copied with its references
    area->object()->setActive(false);
    frames(2);
    // The knob shows the visible part: 200 of 1000 is a fifth of the 200 long track.
    EXPECT_NEAR(knob->rect()->size().y, 40, 0.01f);
    tap({320, 200});  // the middle of the track
    frames(1);
    EXPECT_NEAR(copy->normalizedPosition().y, 0.5f, 1e-3f);
    InputEvent wheel;
    wheel.kind = InputKind::Wheel;
    wheel.position = {200, 200};
    wheel.wheel = {0, -1};
    EXPECT_TRUE(happens(wheel));
    frames(1);
    // The middle was at 400, so one notch down moves the content by 60.
    EXPECT_NEAR(copy->content->anchoredPosition().y, 460, 0.1f);
    // Content shorter than its window has nowhere to go: it returns to the start, and a swipe
    // can't leave it elsewhere.
    copy->content->sizeDelta.y = 100;
    frames(100);
    swipe({200, 290}, {200, 250});
    frames(100);
    EXPECT_NEAR(copy->content->anchoredPosition().y, 0, 0.01f);
}

TEST_F(ControlsTest, ADropDownUnfoldsAboveEverythingAndFoldsUpAgain) {
    const auto down = control<DropDown>({200, 400}, {200, 40});
    down->caption = add<Label>(down->object(), "caption", {100, 20}, {200, 40});
    const auto list = add<Image>(down->object(), "list", {100, -20}, {200, 40});
    list->rect()->pivot = {0.5f, 1};   // it grows downwards
    list->rect()->anchorMax = {1, 0};  // and is as wide as the control
    list->rect()->sizeDelta = {0, 40};
    list->rect()->setAnchoredPosition({0, 0});
    const auto item = control<Toggle>(list->object(), {100, 20}, {200, 40});
    add<Label>(item->object(), "text", {100, 20}, {200, 40});
    // The list is only a template and stays asleep; opening shows a copy of it, found below as
    // "list(Clone)".
    list->object()->setActive(false);
    down->list = rectOf(list);
    down->options = {"战士", "法师", "道士"};
    // This image comes later and covers the place of the list, which must still be drawn and
    // touched above it. It reaches up to 400, so the taps on the control go to 410, where it is
    // free.
    add<Image>("later", {200, 300}, {200, 200});
    std::string log;
    down->valueChanged.add([&](int value) { log += std::to_string(value); });
    frames(2);
    EXPECT_EQ(down->caption->text, "战士");
    tap({200, 410});
    frames(1);
    ASSERT_TRUE(down->isOpen());
    EXPECT_EQ(theScenes().findObject("list(Clone)")->get<Image>()->rect()->size().x, 200);
    // The list hangs from 380 down with 40 for each option, so the second one lies between 340 and
    // 300.
    tap({200, 320});  // the second one
    EXPECT_FALSE(down->isOpen());
    EXPECT_EQ(down->caption->text, "法师");
    tap({200, 410});
    frames(1);
    down->transform()->localPosition.x += 100;  // it goes along
    frames(2);
    // The point is outside the list's old place, which ended at 300, and inside the new one.
    tap({350, 320});
    EXPECT_FALSE(down->isOpen());
    down->transform()->localPosition.x -= 100;
    frames(1);
    tap({200, 410});
    frames(1);
    tap({900, 400});  // beside it
    EXPECT_FALSE(down->isOpen());
    tap({200, 410});
    frames(1);
    // Choosing the current option closes the list but announces nothing, and so does a tap beside
    // it. The log holds just the first choice.
    tap({200, 320});  // the same again
    EXPECT_FALSE(down->isOpen());
    EXPECT_EQ(log, "1");
}

struct Tool : Component {
    CLASS(Tool, Component);
    Ref<QuickPanel> panel;
    bool open = false;
    int resets = 0;
    void update() override {
        // The panel is told its content anew in each update, and the call that places the button
        // also answers whether it was clicked. Because open changes before the rest is said, the
        // same frame already shows the result.
        if (panel->button("open", {10, 20}, {100, 50})) open = !open;
        // What isn't said in a frame disappears, so returning here is enough to hide the label and
        // the reset button.
        if (!open) return;
        panel->label("FPS");
        panel->space(100);
        if (panel->button("reset")) ++resets;
    }
};
DESCRIBE(Tool) {}

TEST_F(ControlsTest, AQuickPanelShowsWhatIsSaidInEachFrame) {
    const auto tool = make<SceneObject>("tool")->add<Tool>();
    tool->panel = make<SceneObject>("panel")->add<QuickPanel>();
    const auto texts = [&] {
        frames(1);
        std::string all;
        for (const auto& label : tool->panel->object()->getInChildren<Label>(false)) all += label->text + " ";
        return all;
    };
    EXPECT_EQ(texts(), "open ");
    // The panel counts from the top and touches from the bottom of a height of 720. The button
    // covers 20 to 70 from the top, so 30 hits it.
    tap({20, 720 - 30});
    EXPECT_EQ(texts(), "open FPS reset ");
    tap({20, 720 - 140});
    frames(2);
    // Two frames have passed, but one tap counts only once.
    EXPECT_EQ(tool->resets, 1);
    tap({20, 720 - 30});
    EXPECT_EQ(texts(), "open ");
}

class InputFieldTest : public ControlsTest {
protected:
    void SetUp() override {
        ControlsTest::SetUp();
        field = control<InputField>({200, 200}, {120, 40});
        // The label spans 145 to 255 on the canvas. Its 110 hold five Chinese characters of 20, on
        // which the caret tests rely.
        field->label = add<Label>(field->object(), "label", {60, 20}, {110, 40});
        field->label->fontSize = 20;
        field->valueChanged.add([this](const std::string& text) { log += text + "|"; });
        field->endEdit.add([this](const std::string& text) { log += "end " + text; });
        frames(1);
    }
    static bool key(Key k) {
        InputEvent event;
        event.kind = InputKind::KeyDown;
        event.key = k;
        // The answer tells whether somebody took the event, which the tests use to see if a key is
        // left for others.
        return happens(event);
    }
    static bool type(const std::string& text, InputKind kind = InputKind::Type) {
        InputEvent event;
        event.kind = kind;
        event.text = text;
        return happens(event);
    }
    Ref<InputField> field;
    std::string log;
};

TEST_F(InputFieldTest, ChineseIsComposedAndThenTyped) {
    type("lost");
    tap({200, 200});
    ASSERT_TRUE(field->isEditing());
    // Unfinished input shows in the label but isn't part of the text, so no change is announced
    // for it.
    type("tu'long", InputKind::Compose);
    EXPECT_EQ(field->label->text, "tu'long");
    EXPECT_EQ(field->text(), "");
    type("屠龙");
    // The caret goes between the two characters, so 宝 lands in the middle, Backspace removes it
    // again and Delete takes the 龙 behind the caret.
    key(Key::Left);
    type("宝");
    key(Key::Backspace);
    key(Key::Delete);
    EXPECT_EQ(field->text(), "屠");
    tap({700, 600});
    EXPECT_EQ(log, "屠龙|屠宝龙|屠龙|屠|end 屠");
    type("lost");
    EXPECT_EQ(field->text(), "屠");
    tap({200, 200});
    // Falling asleep ends the editing, and waking doesn't resume it; that takes another tap.
    field->object()->setActive(false);
    field->object()->setActive(true);
    frames(1);
    EXPECT_FALSE(field->isEditing());
    tap({200, 200});
    EXPECT_TRUE(field->isEditing());
    field->entered.add([this] { log = "entered"; });  // not when the player only taps elsewhere
    tap({700, 600});
    EXPECT_NE(log, "entered");
    tap({200, 200});
    key(Key::Enter);
    // The log is exactly this word, so the end of editing, which appends to it, can't be announced
    // after entered.
    EXPECT_EQ(log, "entered");
}

TEST_F(InputFieldTest, TakesWhatWasCopiedAsIfItWereTyped) {
    // The device is shared by the tests, so its clipboard is kept here and put back at the end.
    const auto before = std::exchange(theDevice().clipboard, [] { return std::string("屠龙\r\n刀"); });
    tap({200, 200});
    type("宝");
    InputEvent event;
    event.kind = InputKind::KeyDown;
    event.key = static_cast<Key>('v');
    event.modifiers = KeyModifiers::Control;
    EXPECT_TRUE(happens(event));
    // The field holds a single line, so the line end in the copied text is dropped and its two
    // halves join.
    EXPECT_EQ(field->text(), "宝屠龙刀");
    theDevice().clipboard = before;
}

TEST_F(InputFieldTest, TheSystemHelpsWhereTheCaretIs) {
    theWindow().open("test", 1280, 720, true);
    EXPECT_FALSE(key(static_cast<Key>('w')));  // the world may walk
    EXPECT_FALSE(SDL_IsTextInputActive());
    tap({200, 200});
    type("屠龙");
    frames(1);
    EXPECT_TRUE(SDL_IsTextInputActive());
    EXPECT_TRUE(key(static_cast<Key>('w')));
    const Area caret = field->caretOnScreen();
    // The label begins at 145 and the two characters before the caret take 40. Its height must
    // stay about within the field, which reaches from 180 to 220.
    EXPECT_EQ(caret.left, 145 + 40);
    EXPECT_GT(caret.bottom, 180);
    EXPECT_GT(caret.height(), 20);
    EXPECT_LT(caret.top, 221);
    // A field destroyed while in use must also end the system's text input, or it would stay on
    // with nobody to type into.
    field->object()->destroyNow();
    frames(1);
    EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(InputFieldTest, OnlyWhatItAcceptsGetsInAndTheCaretStaysInSight) {
    struct Case {
        FieldContent content;
        int limit;
        const char *typed, *text;
    };
    // A minus counts only in front and a point only once, and only for decimals. Letters include
    // digits and Chinese characters. The limit counts characters and not bytes, and 0 means none.
    // Even a field for anything drops line ends and tabs.
    for (const Case& c :
         {Case{FieldContent::Integer, 0, "-1-2.3a", "-123"}, Case{FieldContent::Decimal, 0, "1.5.2", "1.52"},
          Case{FieldContent::Letters, 0, "a b-1龙", "ab1龙"}, Case{FieldContent::Anything, 3, "龙龙龙龙", "龙龙龙"},
          Case{FieldContent::Anything, 0, "a\nb\t", "ab"}}) {
        field->setText("");
        field->content = c.content;
        field->characterLimit = c.limit;
        tap({200, 200});
        type(c.typed);
        EXPECT_EQ(field->text(), c.text);
    }
    field->content = FieldContent::Password;
    field->setText("龙1");
    // One star stands for each character, not for each byte.
    EXPECT_EQ(field->label->text, "**");
    field->content = FieldContent::Anything;
    field->setText("一二三四五六七八九");
    // Nine characters are 180 wide and only five fit, so the label shows the part around the
    // caret: the end after setText, the beginning after Home.
    EXPECT_EQ(field->label->text, "五六七八九");
    key(Key::Home);
    EXPECT_EQ(field->label->text, "一二三四五");
    tap({145 + 40, 200});  // between the second and the third
    type("x");
    EXPECT_EQ(field->text(), "一二x三四五六七八九");
    // Destroying the field in the middle of editing still announces the end, with the text as it
    // was.
    field->object()->destroyNow();
    EXPECT_TRUE(log.ends_with("end 一二x三四五六七八九"));
}

}  // namespace
