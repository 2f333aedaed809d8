/*
 * Drives the toolkit's UI controls the way a player would: a control is added beside an engine
 * component on a test canvas, then taps, touches and timed frames act on it. ToolkitControlsTest
 * puts a VyUGUITools with its own gray material on the canvas, which the disabling and button
 * tests compare against. Callbacks write to local logs and counters, so one string shows both what
 * ran and in which order. The bundle tests swap the resource loader's load call for a queue, so
 * they choose when an answer comes. UIAnimationTest extends the same fixture with sprites named by
 * their index.
 */
#include <gmock/gmock.h>
#include "client/content/bundles/resource_loader.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "client/ui/controls/drag_item.hpp"
#include "client/ui/controls/event_trigger_listener.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/controls/mesh_effects.hpp"
#include "client/ui/controls/transform_tool.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/render/material.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// Tests compare materials by reference, so grayMa has to be a real material here: left null, a
// gray image would look the same as one without a material.
class ToolkitControlsTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        tools = canvas->object()->add<VyUGUITools>();
        tools->grayMa = make<Material>();
    }
    void TearDown() override {
        // The reference is let go before the base class takes the scene apart, so the fixture
        // doesn't hold the tools beyond it.
        tools = nullptr;
        UiTest::TearDown();
    }
    /// A control beside the engine's component, at 100, 100.
    template<class T, class Engine> Ref<T> control(Vector2 size = {200, 40}) {
        // The engine's component goes on first, so the toolkit's control finds it on the same
        // object when it is added.
        return add<Engine>("control", {100, 100}, size)->object()->template add<T>();
    }
    Ref<VyUGUITools> tools;
};

TEST_F(ToolkitControlsTest, BarsFillByTheirSizeUnlessTheImageDoesIt) {
    // The control is 200 by 40, so a fraction of 0.25 is a width of 50.
    const auto bar = control<VyUGUIImage, Image>();
    EXPECT_EQ(bar->FillAmount(), 0);  // its whole size isn't known yet
    bar->Init();
    // Values outside 0 to 1 are clamped: 1.5 gives the full 200 and -1 gives 0. Going from 0 back
    // to 200 shows that the width comes from the size kept by Init and not from the current one.
    // Ending with 1 leaves the full width for the checks below.
    for (const auto& [set, width] : {std::pair(0.25f, 50.0f), {1.5f, 200.0f}, {-1.0f, 0.0f}, {1.0f, 200.0f}}) {
        bar->setFillAmount(set);
        EXPECT_EQ(bar->image()->rect()->size(), Vector2(width, 40));
        EXPECT_FLOAT_EQ(bar->FillAmount(), width / 200);
    }
    // With dir at 1 the height shrinks instead: half of 40 is 20, and the width stays at 200.
    bar->dir = 1;
    bar->setFillAmount(0.5f);
    EXPECT_EQ(bar->image()->rect()->size(), Vector2(200, 20));
    // A Filled image cuts its own picture, so only its fillAmount changes and the rectangle keeps
    // the 200 by 20 of the step before.
    bar->image()->type = ImageType::Filled;
    bar->setFillAmount(0.75f);
    EXPECT_EQ(bar->image()->fillAmount, 0.75f);
    EXPECT_EQ(bar->image()->rect()->size(), Vector2(200, 20));
}

TEST_F(ToolkitControlsTest, ImagesTurnAboutTheirSpritesPivot) {
    const auto image = control<VyUGUIImage, Image>();
    image->SetNativePivot();  // no sprite: only a log line
    EXPECT_EQ(image->RectTrans()->pivot, Vector2(0.5f, 0.5f));
    const auto sprite = make<Sprite>();
    // The sprite's pivot is in pixels and the transform's is a fraction: 2.5 of 10 is 0.25, and 20
    // of 20 is 1.
    sprite->width = 10, sprite->height = 20, sprite->pivot = {2.5f, 20};
    image->SetSprite(sprite);
    image->SetNativePivot();
    EXPECT_EQ(image->RectTrans()->pivot, Vector2(0.25f, 1));
}

TEST_F(ToolkitControlsTest, DisabledImagesAreGrayAndIgnoreClicks) {
    const auto image = control<VyUGUIImageExtend, Image>();
    // The child shows that the gray material reaches the images below the control as well.
    const auto child = add<Image>(image->object(), "child", {10, 10}, {10, 10});
    int clicks = 0;
    image->AddOnClickListener([&](const Ref<PointerEvent>&) { ++clicks; });
    frames(1);
    // Disabling comes first, so the count must stay at 0 and then reach 1. The second round also
    // proves that the listener outlives the disabled state and that the material goes back to
    // none.
    for (const bool off : {true, false}) {
        image->Disable(off);
        tap({100, 100});
        EXPECT_EQ(clicks, off ? 0 : 1);
        EXPECT_EQ(child->material, off ? tools->grayMa : nullptr);
    }
}

TEST_F(ToolkitControlsTest, TappedLinksSayTheirTargetAndText) {
    const auto text = control<VyUGUITextPro, Label>({400, 40});
    // The link holds a nested bold tag, which must not show up in the text that the listener gets.
    text->setText("<link=shop>to the <b>shop</b></link> and far away from it");
    std::string log;
    text->AddOnLinkListener([&](const std::string& id, const std::string& shown) { log += id + ":" + shown + ";"; });
    frames(1);
    const Area area = text->textpro()->rect()->area();
    // The area is relative to the label, which stands at 100, 100. A tap therefore lands x to the
    // right of the text area's left edge and 8 inside its top edge, on the first line.
    const auto place = [&](float x) { return Vector2(100 + area.left + x, 100 + area.top - 8); };
    tap(place(10));
    EXPECT_EQ(log, "shop:to the shop;");
    // 250 from the left is past the link's words, so the log must stay as it was.
    tap(place(250));
    EXPECT_EQ(log, "shop:to the shop;");
    // Numbers are written as one sprite tag for each character, the minus sign included.
    text->setNumberText(-50);
    EXPECT_EQ(text->Text(), "<sprite=-><sprite=5><sprite=0>");
}

TEST_F(ToolkitControlsTest, InputFieldsKeepOneListener) {
    const auto field = control<VyUGUIInputField, InputField>();
    std::string log;
    // The second listener takes the place of the first; if both were kept, the log would be
    // "axbx". The name is captured by value because the loop's variable is gone by the time the
    // text changes.
    for (const std::string name : {"a", "b"})
        field->OnValueChanged([&log, name](const std::string& text) { log += name + text; });
    field->setText("x");
    EXPECT_EQ(log, "bx");
}

TEST_F(ToolkitControlsTest, RawImagesAndScrollbarsLeadToTheEnginesOwn) {
    const auto raw = control<VyUGUIRawImage, RawImage>();
    const auto image = raw->object()->get<RawImage>();
    const auto picture = make<Texture>();
    raw->setTexture(picture);
    EXPECT_EQ(image->picture, picture);
    EXPECT_EQ(raw->texture(), picture);
    // The type is compared as a number, so the test also fails when the values behind the names
    // shift.
    EXPECT_EQ(static_cast<int>(raw->ctrlType()), 3);
    // This destroys the control and not the object. The engine's image is held in its own
    // reference, so it can still be asked whether the picture was let go.
    raw->destroyNow();
    EXPECT_FALSE(image->picture);

    const auto bar = control<VyUGUIScrollbar, ScrollBar>();
    EXPECT_EQ(bar->scrollbar(), bar->object()->get<ScrollBar>());
    EXPECT_EQ(static_cast<int>(bar->ctrlType()), 11);
}

TEST_F(ToolkitControlsTest, ThingsArePlacedByTheirAnchorsOrInTheWorld) {
    const auto parent = add<RectTransform>("parent", {300, 200}, {100, 100});
    const auto rect = add<RectTransform>(parent->object(), "child", {0, 0}, {10, 10});
    frames(1);
    TransformTool::SetAnchoredPosition(rect, 1, 2);
    // Setting one axis must leave the other alone: y stays 2 here, and x stays 3 in the next step.
    TransformTool::SetAnchoredPositionX(rect, 3);
    EXPECT_EQ(rect->anchoredPosition(), Vector2(3, 2));
    TransformTool::SetAnchoredPositionY(rect, 4);
    EXPECT_EQ(rect->anchoredPosition(), Vector2(3, 4));

    TransformTool::SetPostion(rect->object(), 5, 6, 7);
    frames(1);  // the layout leaves it there
    EXPECT_NEAR((rect->position() - Vector3(5, 6, 7)).length(), 0, 0.01);
    // Taking over the parent's world position puts the child at an anchored 50, 50, which is half
    // of the parent's 100 by 100.
    TransformTool::SetPostionWithTransform(rect->object(), parent);
    EXPECT_NEAR((rect->anchoredPosition() - Vector2(50, 50)).length(), 0, 0.01);
    TransformTool::SetEuler(parent->object(), 0, 0, 30);
    // The angles are set in world space: with the parent turned by 30, a world angle of 90 leaves
    // 60 for the child's local rotation.
    TransformTool::SetEuler(rect->object(), 0, 0, 90);
    EXPECT_NEAR(rect->localRotation.eulerAngles().z, 60, 0.01);
}

TEST_F(ToolkitControlsTest, CamerasSeeMoreOnTallScreens) {
    // The factor depends on the shape of the window and multiplies a field of view of 60: 1000 by
    // 1200 gives 120, and 750 by 1334 gives 180. Both wide windows keep 60.
    for (const auto& [width, height, factor] :
         {std::tuple(1334, 750, 1), {2048, 1536, 1}, {1000, 1200, 2}, {750, 1334, 3}}) {
        theWindow().resize(width, height);
        // A new camera for each window, so that no round starts from a field of view which the
        // round before has already scaled.
        const auto camera = make<SceneObject>("camera")->add<Camera>();
        camera->object()->add<VyUGUICameraScale>();
        frames(1);
        EXPECT_EQ(camera->fieldOfView, 60 * static_cast<float>(factor)) << width;
        camera->object()->destroyNow();
    }
}

// ---- Buttons ----

TEST_F(ToolkitControlsTest, ButtonsPlayTheSharedEffectWhereTheyAre) {
    const auto image = control<Button, Image>();
    const auto button = image->object()->add<VyUGUIButton>();
    const auto label = add<Label>(button->object(), "label", {10, 10}, {10, 10});
    // The label must not take the tap meant for the button it belongs to.
    label->catchesPointer = false;
    tools->clickEffectAnim = add<UIAnimation>(canvas->object(), "effect", {5, 5}, {10, 10});
    int clicks = 0;
    // The two amounts tell the listeners apart. The second replaces the first, so the first tap
    // adds 1 and not 101; after RemoveListener the second tap adds nothing, which leaves 1 at the
    // end.
    button->AddOnClickListener([&] { clicks += 100; });
    button->AddOnClickListener([&] { ++clicks; });
    frames(1);
    tap({100, 100});
    EXPECT_FALSE(tools->clickEffectAnim->object()->isActive());
    // The effect belongs to the tools and is shared. A button with bClickEffect set moves it to
    // its own position and switches it on, even when no listener is left.
    button->bClickEffect = true;
    button->RemoveListener();
    tap({100, 100});
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(tools->clickEffectAnim->object()->isActive());
    EXPECT_EQ(tools->clickEffectAnim->transform()->position(), button->transform()->position());

    button->setName("Buy");
    EXPECT_EQ(label->text, "Buy");
    // The flag has the opposite sense of the one in VyUGUIImageExtend: false turns the button off
    // and grays it, while the image's Disable is given true for that.
    button->Disable(false);
    EXPECT_FALSE(button->Interactable());
    EXPECT_EQ(button->img()->material, tools->grayMa);
}

TEST_F(ToolkitControlsTest, HeldButtonsRepeatUntilTheyAreLetGo) {
    const auto button = control<RepeatButton, Image>();
    int presses = 0, releases = 0;
    button->onPress.add([&] { ++presses; });
    button->onRelease.add([&] { ++releases; });
    // The counters start again with each hold, so the checks below speak of one press alone. The
    // finger stays down when this returns, and the caller decides how the hold ends.
    const auto hold = [&](int count) {
        presses = releases = 0;
        frames(1);
        touch(InputKind::Press, 0, {100, 100});
        frames(count, 0.03);
    };
    const auto lift = [&] { touch(InputKind::Release, 0, {100, 100}); };
    // Two frames of 0.03 are too short for a repeat, yet letting go is still reported.
    hold(2);
    lift();
    EXPECT_EQ(std::pair(presses, releases), std::pair(0, 1));
    // Three frames make 0.09 and bring nothing; from the fourth, at 0.12, there is one press a
    // frame, which gives 7 out of 10.
    hold(10);  // the first three are too early
    lift();
    EXPECT_EQ(std::pair(presses, releases), std::pair(7, 1));
    button->invokeOnce = true;
    hold(10);
    lift();
    EXPECT_EQ(presses, 1);
    button->invokeOnce = false;
    hold(5);
    // Switching the object off counts as letting go, though the finger is still down. Switching it
    // on again must not resume the repeats, so ten more frames bring no press.
    button->object()->setActive(false);
    EXPECT_EQ(releases, 1);
    presses = 0;
    button->object()->setActive(true);
    frames(10);
    EXPECT_EQ(presses, 0);
    // Ends the touch, so that no finger is left down when the test is over.
    lift();
}

TEST_F(ToolkitControlsTest, CheckBoxesKeepOneListenerAndSwitchTheirLabels) {
    const auto box = control<Toggle, Image>()->object()->add<VyUGUICheckBox>();
    // The loop goes over pointers to the two fields, so the new labels are stored in the check box
    // itself.
    for (auto* label : {&box->label1, &box->label2})
        *label = add<Label>(box->object(), "label", {10, 10}, {10, 10})->object()->add<VyUGUITextPro>();
    box->isTextCheck = true;
    std::string log;
    for (const std::string name : {"a", "b"})
        box->OnValueChanged([&log, name](bool on) { log += name + (on ? "+" : "-"); });
    box->setIsOn(true);
    EXPECT_TRUE(box->label1->object()->isActive());
    EXPECT_FALSE(box->label2->object()->isActive());
    box->SetStateSprite("bundle", "atlas", "off", "on");  // it has no pictures for them
    EXPECT_TRUE(box->isTextCheck);
    // The engine's toggle is fetched while the control still exists, because it is switched after
    // the control has gone. A listener left behind on it would add "b-" to the log.
    const Ref<Toggle> toggle = box->checkBox();
    box->destroyNow();
    toggle->setOn(false);
    EXPECT_EQ(log, "b+");
}

// ---- Pointers ----

TEST_F(ToolkitControlsTest, TransparentObjectsPassClicksOn) {
    std::string log;
    for (const std::string name : {"a", "b", "c"}) {  // the last one is in front
        const auto hub = EventTriggerListener::Get(add<EmptyCast>(name, {100, 100}, {50, 50})->object());
        hub->onClick = [&log](const Ref<SceneObject>& object) { log += object->name; };
        // With this set, a click goes on to the object behind once its own handler has run, so the
        // log runs from front to back.
        hub->bPassClickEvent = true;
    }
    frames(1);
    tap({100, 100});
    EXPECT_EQ(log, "cba");
}

// The tap brings one "up". The swipe brings another, followed by "end", so the release is reported
// before the end of the drag.
TEST_F(ToolkitControlsTest, HubsHearOfWhatAPressLeadsTo) {
    const auto hub = EventTriggerListener::Get(add<EmptyCast>("pad", {100, 100}, {50, 50})->object());
    std::string log;
    hub->onUp = [&](const Ref<SceneObject>&) { log += "up "; };
    hub->onEndDrag = [&](const Ref<SceneObject>&) { log += "end "; };
    frames(1);
    tap({100, 100});
    swipe({100, 100}, {150, 100});
    EXPECT_EQ(log, "up up end ");
}

TEST_F(ToolkitControlsTest, PlainHubsHearOfPointerAndSelectionInsteadOfTheirEntries) {
    const auto pad = add<EmptyCast>("pad", {100, 100}, {50, 50})->object();
    const auto hub = VyUGUIEventListener::Get(pad);
    EXPECT_EQ(VyUGUIEventListener::Get(pad), hub);
    std::string log;
    const auto says = [&](const std::string& what) {
        // The handler outlives this call, so it keeps its own copy of the word; the log is shared
        // by reference.
        return [&log, what](const Ref<SceneObject>& object) { log += object->name + "." + what + " "; };
    };
    hub->onEnter = says("enter");
    hub->onDown = says("down");
    hub->onUp = says("up");
    hub->onClick = says("click");
    hub->onExit = says("exit");
    // An entry for the same event is added on purpose: the hub's own onClick is called instead,
    // and "entry" must not turn up in the log.
    hub->add(UiEvent::PointerClick, [&](const Ref<PointerEvent>&) { log += "entry "; });
    frames(1);
    tap({100, 100});
    EXPECT_EQ(std::exchange(log, ""), "pad.enter pad.down pad.up pad.click pad.exit ");
    hub->onSelect = says("select");
    hub->onUpdateSelect = says("still");
    // Selection reports once, and the update then comes with each of the two frames.
    theEvents().select(pad);
    frames(2);
    EXPECT_EQ(log, "pad.select pad.still pad.still ");
}

// The copies are kept in dicDragItem under the number of their finger. Finger 0 ends over the slot
// at 400, 100, while the others are 300 and 600 away from it.
TEST_F(ToolkitControlsTest, EachFingerDragsItsOwnCopyToASlot) {
    const auto item = control<DragItem, Image>({40, 40});
    const auto slot = add<Image>("slot", {400, 100}, {60, 60})->object()->add<DropItem>();
    int drops = 0;
    std::string ends;  // how many copies there were
    slot->DropEvent = [&](const Ref<DragItem>& dropped) { drops += dropped == item; };
    item->OnDragEndEvent = [&] {
        ends += std::to_string(item->dicDragItem.size());
        // Switching the item off inside its own callback tests that ending a drag copes with the
        // remaining drags being ended at the same time.
        if (item->dicDragItem.size() == 2) item->object()->setActive(false);  // under the last finger
    };
    frames(1);
    // Taken before the first touch, so the last check can tell whether a copy was left on the
    // canvas.
    const int objects = canvas->transform()->childCount();
    for (const int finger : {0, 1, 2}) {
        touch(InputKind::Press, finger, {100, 100});
        touch(InputKind::Move, finger, {400, 100 + 300 * static_cast<float>(finger)});
    }
    frames(1);
    ASSERT_EQ(item->dicDragItem.size(), 3);
    // A copy is placed 20 left of and 20 above its finger, half of its 40 by 40: a finger at 400,
    // 100 gives 380, 120.
    EXPECT_EQ(item->dicDragItem[0]->position().xy(), Vector2(380, 120));
    EXPECT_EQ(item->dicDragItem[1]->position().xy(), Vector2(380, 420));
    touch(InputKind::Release, 0, {400, 100});
    EXPECT_EQ(drops, 1);
    EXPECT_EQ(item->dicDragItem.size(), 2);
    for (const int finger : {1, 2}) touch(InputKind::Release, finger, {400, 400});
    frames(1);
    // The callback runs before its copy is taken out, so finger 0 still sees 3. Finger 1 sees 2
    // and switches the item off, and the last callback counts 2 as well. A fourth digit would mean
    // that a drag had ended twice.
    EXPECT_EQ(ends, "322");
    EXPECT_EQ(canvas->transform()->childCount(), objects);
}

TEST_F(ToolkitControlsTest, PanelsFollowTheFingerAfterALongPress) {
    // The finger goes down at 110, 100, which is 10 beside the panel's position. The panel moves
    // by the same 100, 50 as the finger and so ends at 200, 150; jumping to the finger would give
    // 210.
    const auto panel = control<UIDragEvent, Image>();
    const auto hold = [&](int count) {
        touch(InputKind::Press, 0, {110, 100});
        frames(count, 0.1);
        touch(InputKind::Move, 0, {210, 150});
        frames(1, 0.01);
        touch(InputKind::Release, 0, {210, 150});
        return panel->transform()->position().xy();
    };
    frames(1);
    // Eleven frames of 0.1 are too short for a long press and thirteen are enough, so the limit
    // lies between 1.1 and 1.3.
    EXPECT_EQ(hold(11), Vector2(100, 100));
    EXPECT_EQ(hold(13), Vector2(200, 150));
}

// ---- Sprites from bundles ----

TEST_F(ToolkitControlsTest, LateSpritesFindTheirImageOrNobody) {
    make<SceneObject>("loader")->add<ResourceLoader>();
    using Answer = ResourceLoader::OnLoaded;
    std::vector<std::pair<std::string, Answer>> waiting;
    const Callback<void(std::string, std::string, Answer, LoadOptions, Value)> load =
        [&](const std::string&, const std::string& name, const Answer& answer, LoadOptions, const Value&) {
            // Requests are only noted down. Nothing is answered until the test says so, which
            // makes room for destroying the image in between.
            waiting.emplace_back(name, answer);
        };
    replace<&ResourceLoader::LoadResource>(load);
    const auto res = make<LoadedRes>();
    res->sprites = make<VySpriteAtlas>();
    // The atlas has no "shield", so asking for that one has to end with "nosprite" and a callback
    // of false.
    for (const std::string name : {"sword", "nosprite"}) {
        const auto sprite = make<Sprite>();
        sprite->name = name, sprite->width = sprite->height = 20;
        res->sprites->AddSprite(name, sprite);
    }
    // The list is emptied before an answer runs, so a request made from within that answer is
    // queued anew and gets its turn in the next round.
    const auto answerAll = [&] {
        while (!waiting.empty()) std::exchange(waiting, {})[0].second(res, {});
    };
    const auto image = add<Image>("image", {100, 100}, {40, 40});
    std::string log;
    const Callback<void(bool)> finished = [&](bool found) { log += found ? "+" : "-"; };
    for (const std::string name : {"sword", "shield"}) {
        ImageExtend::SetRes(image, "icons", "icons", name, true, true, finished, LoadOptions::Auto);
        answerAll();
        EXPECT_EQ(image->sprite->name, name == "sword" ? name : "nosprite");
    }
    // Size and pivot were taken from the sprite: 20 by 20 instead of the image's own 40 by 40.
    EXPECT_EQ(image->rect()->size(), Vector2(20, 20));
    EXPECT_EQ(image->rect()->pivot, Vector2(0, 0));
    // The sprite exists this time, but its image is gone when the answer comes. The callback must
    // still be called, with false, which is the last "-" in the log.
    ImageExtend::SetRes(image, "icons", "icons", "sword", true, true, finished, LoadOptions::Auto);
    image->object()->destroyNow();
    answerAll();
    EXPECT_EQ(log, "+--");
    // The replacement refers to locals of this test, so it has to go before they do.
    dropAllPatches();
}

TEST_F(ToolkitControlsTest, ImagesShowWhatWasAskedForLast) {
    make<SceneObject>("loader")->add<ResourceLoader>();
    // Answers are kept by name, so they can arrive in another order than they were asked for.
    std::map<std::string, ResourceLoader::OnLoaded> waiting;
    const Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)> load =
        [&](const std::string&, const std::string& name, const ResourceLoader::OnLoaded& answer, LoadOptions,
            const Value&) { waiting[name] = answer; };
    replace<&ResourceLoader::LoadResource>(load);
    const auto arrives = [&](const std::string& name) {
        const auto res = make<LoadedRes>();
        res->sprites = make<VySpriteAtlas>();
        res->sprites->AddSprite(name, make<Sprite>());
        // The sprite is put in the atlas and in obj, so the same answer serves SetSprite and
        // SetSingleSprite.
        res->obj = res->sprites->GetSprite(name);
        res->obj.as<Sprite>()->name = name;
        waiting[name](res, {});
    };
    const auto image = control<VyUGUIImage, Image>();
    const auto shown = [&] { return image->image()->sprite ? image->image()->sprite->name : ""; };
    int found = 0;
    const Callback<void(bool)> finished = [&](bool isFound) { found += isFound; };
    image->SetSprite("portraits", "first", "first", false, false, finished, LoadOptions::Auto);
    image->SetSingleSprite("portrait", "second");
    arrives("second");
    arrives("first");  // its bundle took longer
    EXPECT_EQ(shown(), "second");
    // Only the first request carries the callback. It is told true, although its sprite is not the
    // one shown.
    EXPECT_EQ(found, 1);
    image->SetNULL();
    image->SetSprite(nullptr);
    // Null was set last, so an answer that comes now must not bring a picture back.
    arrives("nosprite");
    EXPECT_EQ(shown(), "");
    dropAllPatches();
}

// ---- Mesh effects ----

TEST_F(ToolkitControlsTest, GradientsReachFromTheBottomToTheTop) {
    const auto gradient = make<SceneObject>("text")->add<VyUGUI::GradientColor>();
    gradient->colorBottom = {0, 0, 0};
    // White with an alpha of 0, so the left side changes transparency and not colour.
    gradient->colorLeft = {1, 1, 1, 0};
    Mesh mesh;
    const auto colors = [&](std::initializer_list<Vector2> places) {
        mesh.clear();
        // The vertices start white with an alpha of 0xC8, or 200, so the results show that the
        // gradient multiplies the colour already there instead of replacing it.
        for (const Vector2 at : places) mesh.vertices.push_back({at.x, at.y, 0, 0, 0xC8FFFFFF});
        gradient->change(mesh);
        std::vector<u32> found;
        for (const Vertex& v : mesh.vertices) found.push_back(v.color);
        return found;
    };
    EXPECT_THAT(colors({{0, -10}, {0, 10}}), testing::ElementsAre(0xC8000000, 0xC8FFFFFF));
    // A single vertex has no span from bottom to top to be placed in, and it takes the bottom
    // colour.
    EXPECT_THAT(colors({{5, 0}}), testing::ElementsAre(0xC8000000));  // no height
    gradient->direction = VyUGUI::GradientColor::Direction::Both;
    // With both directions the transparent left side takes away only half of the alpha: 200
    // becomes 100, or 0x64. The right side keeps its 200.
    EXPECT_THAT(colors({{0, 10}, {10, 10}}), testing::ElementsAre(0x64FFFFFF, 0xC8FFFFFF));
}

TEST_F(ToolkitControlsTest, PolygonsLeaveOutTrianglesWithoutCorners) {
    const auto polygon = make<SceneObject>("shape")->add<PolygonEffect>();
    for (int i = 0; i < 4; ++i) {
        polygon->vertPos.add({static_cast<float>(i), 0, 0});
        polygon->vertColor.add(Color());
        // One texture coordinate fewer than there are positions and colours, so the lists don't
        // match at first.
        if (i < 3) polygon->vertUV.add({0, 0});
    }
    polygon->triangle = {{0, 1, 2}, {1, 2, 4}, {-1, 0, 1}, {3, 2, 1}};
    Mesh mesh;
    polygon->change(mesh);
    // The shortest list decides, which gives 3 vertices. No triangle is made while the lists
    // differ, not even 0, 1, 2, whose corners are all there.
    EXPECT_EQ(mesh.vertices.size(), 3u);
    EXPECT_TRUE(mesh.indices.empty());
    polygon->vertUV.add({0, 0});
    polygon->change(mesh);
    // Now corners 0 to 3 exist. The triangle with corner 4 and the one with -1 are left out whole,
    // and the others keep their order.
    EXPECT_THAT(mesh.indices, testing::ElementsAre(0, 1, 2, 3, 2, 1));
}

// ---- UIAnimation ----

class UIAnimationTest : public ToolkitControlsTest {
protected:
    Ref<UIAnimation> animation(int count) {
        const auto animation = control<UIAnimation, Image>();
        List<Ref<Sprite>> sprites;
        // The name is the index, so the sprites shown over several frames can be read as a row of
        // digits.
        for (int i = 0; i < count; ++i) sprites.add(make<Sprite>()), sprites[i]->name = std::to_string(i);
        animation->SetFrames(sprites);
        return animation;
    }
    static std::string shown(const Ref<UIAnimation>& animation) {
        return animation->object()->get<Image>()->sprite->name;
    }
};

TEST_F(UIAnimationTest, PlaysItsFramesAndEndsWithTheLast) {
    const auto run = animation(3);
    run->Duration = 0.025f;
    run->ReplayTimes = 1;
    run->AutoHide = true;
    int ends = 0;
    run->animFinish = [&] { ++ends; };
    std::string log;
    for (int i = 0; i < 8; ++i) {
        frames(1, 0.02);
        log += shown(run);
    }
    // One run and one replay give 012 twice, then the last sprite stays for the two frames that
    // are left. The end is reported once, after the replay and not after the first run.
    EXPECT_EQ(log, "01201222");
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(run->object()->isActive());
    // Replaying has to work after AutoHide has switched the object off, and it starts at the first
    // sprite again.
    run->Replay();
    frames(1, 0.02);
    EXPECT_EQ(shown(run), "0");
}

TEST_F(UIAnimationTest, SkipsNothingAfterALongFrameAndNeedsADuration) {
    const auto run = animation(3);
    run->Loop = true;
    run->Duration = 0.03f;
    frames(1, 0.5);
    EXPECT_EQ(shown(run), "1");
    // A Duration of 0 gives no time to count by; the animation shows its first sprite instead.
    run->Duration = 0;
    frames(1);
    EXPECT_EQ(shown(run), "0");
}

}  // namespace
