#include <gmock/gmock.h>
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/render/material.hpp"
#include "tests/support/ui_test.hpp"

namespace {

class ToolkitControlsTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        tools = canvas->object()->add<VyUGUITools>();
        tools->grayMa = make<Material>();
    }
    void TearDown() override {
        tools = nullptr;
        UiTest::TearDown();
    }
    /// A control beside the engine's component, at 100, 100.
    template<class T, class Engine> Ref<T> control(Vector2 size = {200, 40}) {
        return add<Engine>("control", {100, 100}, size)->object()->template add<T>();
    }
    Ref<VyUGUITools> tools;
};

TEST_F(ToolkitControlsTest, BarsFillByTheirSizeUnlessTheImageDoesIt) {
    const auto bar = control<VyUGUIImage, Image>();
    EXPECT_EQ(bar->FillAmount(), 0);  // its whole size isn't known yet
    bar->Init();
    for (const auto& [set, width] : {std::pair(0.25f, 50.0f), {1.5f, 200.0f}, {-1.0f, 0.0f}, {1.0f, 200.0f}}) {
        bar->setFillAmount(set);
        EXPECT_EQ(bar->image()->rect()->size(), Vector2(width, 40));
        EXPECT_FLOAT_EQ(bar->FillAmount(), width / 200);
    }
    bar->dir = 1;
    bar->setFillAmount(0.5f);
    EXPECT_EQ(bar->image()->rect()->size(), Vector2(200, 20));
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
    sprite->width = 10, sprite->height = 20, sprite->pivot = {2.5f, 20};
    image->SetSprite(sprite);
    image->SetNativePivot();
    EXPECT_EQ(image->RectTrans()->pivot, Vector2(0.25f, 1));
}

TEST_F(ToolkitControlsTest, DisabledImagesAreGrayAndIgnoreClicks) {
    const auto image = control<VyUGUIImageExtend, Image>();
    const auto child = add<Image>(image->object(), "child", {10, 10}, {10, 10});
    int clicks = 0;
    image->AddOnClickListener([&](const Ref<PointerEvent>&) { ++clicks; });
    frames(1);
    for (const bool off : {true, false}) {
        image->Disable(off);
        tap({100, 100});
        EXPECT_EQ(clicks, off ? 0 : 1);
        EXPECT_EQ(child->material, off ? tools->grayMa : nullptr);
    }
}

TEST_F(ToolkitControlsTest, TappedLinksSayTheirTargetAndText) {
    const auto text = control<VyUGUITextPro, Label>({400, 40});
    text->setText("<link=shop>to the <b>shop</b></link> and far away from it");
    std::string log;
    text->AddOnLinkListener([&](const std::string& id, const std::string& shown) { log += id + ":" + shown + ";"; });
    frames(1);
    const Area area = text->textpro()->rect()->area();
    const auto place = [&](float x) { return Vector2(100 + area.left + x, 100 + area.top - 8); };
    tap(place(10));
    EXPECT_EQ(log, "shop:to the shop;");
    tap(place(250));
    EXPECT_EQ(log, "shop:to the shop;");
    text->setNumberText(-50);
    EXPECT_EQ(text->Text(), "<sprite=-><sprite=5><sprite=0>");
}

TEST_F(ToolkitControlsTest, InputFieldsKeepOneListener) {
    const auto field = control<VyUGUIInputField, InputField>();
    std::string log;
    for (const std::string name : {"a", "b"})
        field->OnValueChanged([&log, name](const std::string& text) { log += name + text; });
    field->setText("x");
    EXPECT_EQ(log, "bx");
}

TEST_F(ToolkitControlsTest, CamerasSeeMoreOnTallScreens) {
    for (const auto& [width, height, factor] :
         {std::tuple(1334, 750, 1), {2048, 1536, 1}, {1000, 1200, 2}, {750, 1334, 3}}) {
        theWindow().resize(width, height);
        const auto camera = make<SceneObject>("camera")->add<Camera>();
        camera->object()->add<VyUGUICameraScale>();
        frames(1);
        EXPECT_EQ(camera->fieldOfView, 60 * static_cast<float>(factor)) << width;
        camera->object()->destroyNow();
    }
}

// ---- UIAnimation ----

class UIAnimationTest : public ToolkitControlsTest {
protected:
    Ref<UIAnimation> animation(int count) {
        const auto animation = control<UIAnimation, Image>();
        List<Ref<Sprite>> sprites;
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
    EXPECT_EQ(log, "01201222");
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(run->object()->isActive());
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
    run->Duration = 0;
    frames(1);
    EXPECT_EQ(shown(run), "0");
}

}  // namespace
