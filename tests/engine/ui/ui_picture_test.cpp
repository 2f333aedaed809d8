// One of each control on a page, at the sizes of three screens.
#include <cmath>
#include "engine/render/painter.hpp"
#include "engine/ui/drop_down.hpp"
#include "engine/ui/input_field.hpp"
#include "engine/ui/joystick.hpp"
#include "engine/ui/layout.hpp"
#include "engine/ui/scroll_area.hpp"
#include "tests/support/ui_test.hpp"

namespace {

/// A rounded panel with a light edge, whose borders keep their size.
Ref<Sprite> panelSprite(float radius, Color inside, Color edge, int side = 32) {
    // The centres of the outermost pixels lie this far from the middle: 15.5 for a side of 32.
    const float half = static_cast<float>(side - 1) / 2;
    Picture picture{side, side, {}};
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            // How far a pixel lies beyond the centre of a corner's arc along one axis, and 0
            // between the arcs. The hypot of both axes therefore measures straight edges and round
            // corners alike.
            const auto off = [&](int i) {
                return std::max(0.0f, std::abs(static_cast<float>(i) - half) - half + radius);
            };
            // With a radius of 8 the outermost row is 8 off, so out is 0.5 and the row is half
            // transparent. The next two have -0.5 and -1.5, where rim is still 1; at -2.5 the
            // inside colour begins. In the very corner hypot(8, 8) makes out about 3.8, which is
            // fully clear.
            const float out = std::hypot(off(x), off(y)) - radius + 0.5f;
            const float rim = std::clamp(out + 2.5f, 0.0f, 1.0f);
            const auto mix = [&](float a, float b) { return a + (b - a) * rim; };
            const Color c(mix(inside.r, edge.r), mix(inside.g, edge.g), mix(inside.b, edge.b),
                          inside.a * std::clamp(1 - out, 0.0f, 1.0f));
            // Four bytes a pixel, the lowest byte of the packed colour first.
            for (int i = 0; i < 4; ++i) picture.pixels.push_back(static_cast<u8>(c.packed() >> (8 * i)));
        }
    const auto texture = make<Texture>();
    texture->setPicture(std::move(picture));
    const auto sprite = Sprite::whole(texture);
    // Of a side of 32 only the 8 pixels between the borders stretch.
    sprite->borderLeft = sprite->borderRight = sprite->borderTop = sprite->borderBottom = 12;
    return sprite;
}

// Each build method makes one titled part of the page and fills it through the small helpers,
// which return what they made so that the caller can change it further. Places are given from the
// parent's lower left corner to the middle of the new rectangle.
class UiPicture : public UiTest {
protected:
    Ref<SceneObject> page;  // as large as the reference screen, in the middle of the real one

    void SetUp() override {
        UiTest::SetUp();
        canvas->referenceSize = {1280, 768};
        // Matching the height keeps the canvas 768 high. It is then about 1365 wide on a screen of
        // 1280 by 720 and 1664 on one of 2340 by 1080, so a page of 1280 fits on both.
        canvas->matchWidthOrHeight = 1;
        const auto rect = make<SceneObject>("Page")->add<RectTransform>();
        rect->setParent(canvas->transform(), false);
        rect->sizeDelta = canvas->referenceSize;
        page = rect->object();
    }
    const Color gold{0.95f, 0.8f, 0.45f}, ink{0.1f, 0.11f, 0.15f}, paper{0.92f, 0.9f, 0.84f};
    // These are made when the fixture is constructed, before SetUp runs.
    const Ref<Sprite> panel = panelSprite(8, {0.16f, 0.18f, 0.25f, 0.95f}, {0.55f, 0.47f, 0.3f}),
                      button = panelSprite(10, {0.62f, 0.28f, 0.16f}, {0.95f, 0.75f, 0.4f}),
                      box = panelSprite(5, {0.08f, 0.09f, 0.13f}, {0.45f, 0.45f, 0.5f}),
                      round = panelSprite(16, {0.85f, 0.75f, 0.5f}, {1, 0.95f, 0.8f});

    static Ref<Image> image(const Ref<SceneObject>& parent, const std::string& name, const Ref<Sprite>& sprite,
                            Vector2 at, Vector2 size) {
        const auto made = add<Image>(parent, name, at, size);
        made->sprite = sprite;
        // Callers that want the picture whole or partly filled set another type afterwards.
        made->type = ImageType::Sliced;
        return made;
    }
    /// Fills its parent, less a margin.
    Ref<Label> label(const Ref<SceneObject>& parent, const std::string& text, float size, float margin = 0) const {
        const auto made = add<Label>(parent, "Text", {0, 0}, {0, 0});
        made->rect()->fillParent();
        // With both sides anchored, a negative delta makes the text narrower than its parent, by
        // one margin on either side.
        made->rect()->sizeDelta = {-2 * margin, 0};
        made->text = text;
        made->fontSize = size;
        made->color = paper;
        made->vertical = VerticalAlignment::Middle;
        // The text lies over its control and would otherwise take the pointer from it.
        made->catchesPointer = false;
        return made;
    }
    Ref<SceneObject> part(const std::string& title, Vector2 at, Vector2 size) {
        const auto made = image(page, title, panel, at, size)->object();
        const auto head = label(made, title, 22, 16);
        head->vertical = VerticalAlignment::Top;
        head->color = gold;
        // Leaves 10 free above and below; the width keeps the margin of 16 set by label.
        head->rect()->sizeDelta.y = -20;
        return made;
    }
    Ref<Button> pushButton(const Ref<SceneObject>& parent, const std::string& text, Vector2 at, Vector2 size) {
        const auto made = image(parent, text, button, at, size)->object()->add<Button>();
        label(made->object(), text, 24)->horizontal = HorizontalAlignment::Center;
        return made;
    }
    Ref<Toggle> checkBox(const Ref<SceneObject>& parent, const std::string& text, Vector2 at, Vector2 size) {
        const auto made = add<Toggle>(parent, text, at, size);
        // The box reaches from 2 to 34, so the words, which begin at 42, keep a gap of 8.
        const auto square = image(made->object(), "Box", box, {18, size.y / 2}, {32, 32});
        const auto mark = image(square->object(), "Mark", round, {16, 16}, {18, 18});
        // Two borders of 12 have no room in a width of 18, so the mark isn't sliced.
        mark->type = ImageType::Simple;
        made->mark = mark;
        made->targetGraphic = square;
        const auto words = label(made->object(), text, 20);
        words->rect()->setOffsetMin({42, 0});
        return made;
    }

    void buildTexts() {
        const auto at = part("文字与图片", {230, 600}, {420, 310});
        const auto text = add<Label>(at, "Rich", {210, 190}, {380, 110});
        text->color = paper;
        text->fontSize = 20;
        text->text =
            "“装备”【传说】<color=#ff7e15>裁决之杖</color>（+12）攻击：120-245，<b>粗体</b>、<i>斜体</i>，恭喜玩家 "
            "<color=#66ddff>Dragon Slayer</color> 获得 1,000,000 金币！";
        const FillMethod methods[] = {FillMethod::Horizontal, FillMethod::Vertical, FillMethod::Radial,
                                      FillMethod::Radial};
        // The sockets stand 100 apart, and a fill of 68 leaves 6 of each socket visible all round.
        // The two radial fills differ in direction as well as in amount.
        for (int i = 0; i < 4; ++i) {
            const float x = 60 + 100 * static_cast<float>(i);
            image(at, "Socket", box, {x, 72}, {80, 80});
            const auto filled = image(at, "Filled", button, {x, 72}, {68, 68});
            filled->type = ImageType::Filled;
            filled->fillMethod = methods[i];
            filled->clockwise = i == 2;
            filled->fillAmount = i == 3 ? 0.3f : 0.7f;
        }
    }

    void buildControls() {
        const auto at = part("按钮与开关", {650, 600}, {400, 310});
        pushButton(at, "确定", {105, 225}, {170, 60});
        pushButton(at, "不可用", {295, 225}, {170, 60})->interactable = false;
        const auto group = at->add<ToggleGroup>();
        for (int i = 0; i < 3; ++i) {
            const auto toggle = checkBox(at, std::array{"战士", "法师", "道士"}[static_cast<std::size_t>(i)],
                                         {80 + 120 * static_cast<float>(i), 155}, {110, 36});
            // Each joins the group before it is switched, so the group is in place when the second
            // one goes on.
            toggle->group = group;
            toggle->setOn(i == 1);
        }
        const auto track = image(at, "Slider", box, {200, 100}, {340, 22});
        const auto slider = track->object()->add<Slider>();
        // An unseen rail, 320 by 14 inside the track. Fill and knob are its children, so their
        // anchors count from its ends and not from those of the track.
        const auto rail = add<Image>(track->object(), "Rail", {0, 0}, {0, 0});
        rail->rect()->fillParent();
        rail->rect()->sizeDelta = {-20, -8};
        rail->color.a = 0;
        const auto fill = image(rail->object(), "Fill", button, {0, 0}, {0, 0});
        fill->rect()->fillParent();
        slider->fill = fill->rect();
        const auto knob = image(rail->object(), "Knob", round, {0, 0}, {34, 34});
        // Both y anchors go to the middle, so that a knob of 34 stands evenly over the lower rail;
        // the offset of 0 then counts from there.
        knob->rect()->anchorMin.y = knob->rect()->anchorMax.y = 0.5f;
        knob->rect()->setAnchoredPosition({0, 0});
        slider->knob = knob->rect();
        slider->setValue(0.65f);
        // Label, placeholder and content are set before setText, so that the text meets a complete
        // field.
        const auto field = [&](float x, const std::string& text, FieldContent content) {
            const auto input = image(at, "Input", box, {x, 45}, {170, 44})->object()->add<InputField>();
            input->label = label(input->object(), "", 20, 10);
            const auto hint = label(input->object(), "输入名字", 20, 10);
            hint->color = {0.5f, 0.5f, 0.55f};
            input->placeholder = hint;
            input->content = content;
            input->setText(text);
            return input;
        };
        // Twelve wide characters of size 20 need about 240, and the label has 150. The check for
        // room covers this label too, so the field must not let its text run over.
        field(110, "屠龙勇士是一个很长的名字", FieldContent::Anything);
        field(290, "", FieldContent::Anything);
    }

    void buildLists() {
        const auto at = part("列表", {1055, 600}, {380, 310});
        const auto view = image(at, "View", box, {175, 130}, {310, 230});
        const auto window = add<RectMask>(view->object(), "Window", {0, 0}, {0, 0});
        rectOf(window)->fillParent();
        // Three less on each side leaves the rim of the box uncovered.
        rectOf(window)->sizeDelta = {-6, -6};
        const auto area = view->object()->add<ScrollArea>();
        area->horizontal = false;
        area->viewport = rectOf(window);
        const auto content = add<LineLayout>(window->object(), "Content", {0, 0}, {0, 0});
        content->isColumn = true;
        content->spacing = 6;
        content->paddingTop = content->paddingLeft = content->paddingRight = 8;
        content->setsWidths = content->stretches = true;
        content->object()->add<SizeFitter>()->fitsHeight = true;
        area->content = rectOf(content);
        // The content hangs from the upper edge of the window and takes its width, while its
        // height comes from the fitter. Twenty rows of 46, 19 gaps of 6 and 8 on top make at least
        // 1042, against a window of 224, so there is something to scroll.
        area->content->pivot = area->content->anchorMin = {0, 1};
        area->content->anchorMax = {1, 1};
        area->content->sizeDelta = {0, 0};
        area->content->setAnchoredPosition({0, 0});
        for (int i = 1; i <= 20; ++i) {
            const auto row = image(content->object(), "Row", panel, {0, 0}, {0, 46});
            label(row->object(), std::to_string(i) + " 区　龙城争霸", 20, 14);
        }
        const auto bar = image(at, "Bar", box, {350, 130}, {18, 230})->object()->add<ScrollBar>();
        bar->direction = TrackDirection::BottomToTop;
        const auto knob = image(bar->object(), "Knob", round, {0, 0}, {0, 0});
        knob->rect()->fillParent();
        bar->knob = knob->rect();
        area->verticalBar = bar;
        // Rows and content get their sizes while frames run, and a share of the way, such as 0.6,
        // needs the final height.
        frames(2);
        area->setNormalizedPosition({0, 0.6f});
    }

    void buildBottom() {
        const auto at = part("下拉与摇杆", {633, 230}, {1225, 370});
        const auto down = image(at, "Down", box, {160, 290}, {240, 44})->object()->add<DropDown>();
        down->caption = label(down->object(), "", 20, 12);
        const auto list = image(down->object(), "List", panel, {120, -2}, {240, 56});
        // The pivot on the upper edge lets the list hang from 2 below the control. An item of 40
        // in the middle of a list of 56 leaves 8 above and below.
        list->rect()->pivot = {0.5f, 1};
        list->rect()->setAnchoredPosition({120, -2});
        const auto item = checkBox(list->object(), "Item", {120, 28}, {220, 40});
        // Can't be seen, but gives the item a graphic over its whole width and not just at the
        // box.
        item->object()->getOrAdd<Image>()->color.a = 0;
        list->object()->setActive(false);
        down->list = list->rect();
        down->options = {"全部服务器", "推荐服务器", "我的角色", "已满"};
        down->setValue(2);
        frames(1);
        // It stays open, so that the pictures taken later show the list as well.
        down->open();

        const auto stick =
            image(at, "Stick", panelSprite(110, {0.3f, 0.32f, 0.4f, 0.6f}, paper, 220), {1080, 170}, {220, 220});
        stick->type = ImageType::Simple;
        const auto thumb = image(stick->object(), "Thumb", panelSprite(45, {0.85f, 0.75f, 0.5f}, {1, 0.95f, 0.8f}, 90),
                                 {110, 110}, {90, 90});
        thumb->type = ImageType::Simple;
        // Anchored to the middle of the stick, where an offset of 0 is the place of rest.
        thumb->rect()->anchorMin = thumb->rect()->anchorMax = {0.5f, 0.5f};
        thumb->rect()->setAnchoredPosition({0, 0});
        stick->object()->add<Joystick>()->thumb = thumb->rect();

        const auto grid = add<GridLayout>(at, "Bag", {610, 160}, {520, 280});
        // Six cells of 80 and five gaps of 8 are exactly 520 wide, so 18 slots make three rows.
        // These are 256 high, which leaves 12 above and below.
        grid->cellSize = {80, 80};
        grid->spacing = {8, 8};
        grid->alignment = ChildAlignment::MiddleCenter;
        const auto gray = make<Material>();
        gray->shader = "gray";
        for (int i = 0; i < 18; ++i) {
            // Every fourth slot has the coloured frame, and of those 4 and 12 are drawn with the
            // gray material, so both looks of the same sprite stand in one picture.
            const auto slot = image(grid->object(), "Slot", i % 4 ? box : button, {0, 0}, {0, 0});
            if (i % 8 == 4) slot->material = gray;
            const auto count = label(slot->object(), std::to_string(i * 7 + 1), 18, 8);
            count->horizontal = HorizontalAlignment::Right;
            count->vertical = VerticalAlignment::Bottom;
            count->rect()->sizeDelta.y = -8;
        }
    }
};

// The page is built once and only the window changes, so the layouts also have to follow a resize.
TEST_F(UiPicture, EveryTextHasRoomOnThreeScreens) {
    camera_->background = {0.25f, 0.3f, 0.28f};
    buildTexts();
    buildControls();
    buildLists();
    buildBottom();
    for (const auto& [width, height] : {std::pair(1280, 720), {1920, 1080}, {2340, 1080}}) {
        theWindow().resize(width, height);
        frames(2);
        // The name is made of the width alone, so two screens of the same width would share one.
        look("controls" + std::to_string(width), width, height);
        // The counter is read before and after, since only the difference belongs to this one
        // drawing.
        const int before = thePainter().drawCalls;
        theScreen().draw();
        EXPECT_LT(thePainter().drawCalls - before, 40);
        for (const Ref<Label>& text : canvas->object()->getInChildren<Label>(false)) {
            if (text->text.empty() || !text->mesh().vertices.size()) continue;
            // Both sizes are in the label's own units, so the same limit holds at each scale; 1 is
            // left for rounding.
            EXPECT_LE(text->layout().size().x, text->rect()->size().x + 1) << text->text;
            EXPECT_LE(text->layout().size().y, text->rect()->size().y + 1) << text->text;
        }
    }
}

/// Texts are half transparent here, so that a place which two characters cover is brighter than any other.
TEST_F(UiPicture, CharactersDontTouch) {
    const std::string text =
        "屠龙宝刀，点击就送！“装备”【传说】（+12）攻击：120-245　恭喜玩家 Dragon Slayer 获得裁决之杖，"
        "<b>粗体文字 Bold</b>，<i>斜体 Italic</i>。1234567890 Wavy fijgq @#%&";
    float top = 760;
    for (const float size : {12.f, 14.f, 16.f, 18.f, 20.f, 24.f, 30.f, 36.f, 40.f}) {
        const auto line = add<Label>("text", {680, 0}, {1340, 200});
        line->text = text;
        line->fontSize = size;
        line->color.a = 0.5f;
        // With the pivot on the upper edge, top is where the text begins. The next one starts 6
        // below the height this one needs when it wraps at 1340.
        line->rect()->pivot.y = 1;
        line->rect()->setAnchoredPosition({680, top});
        top -= line->preferredSize(1340).y + 6;
    }
    look("texts", 1280, 720);
    int drawn = 0, collisions = 0;
    // One byte of each pixel is enough. White at half alpha over black gives about 128, and about
    // 191 where two layers meet, so 150 tells them apart.
    for (std::size_t i = 0; i < picture_.pixels.size(); i += 4) {
        drawn += picture_.pixels[i] > 64;
        collisions += picture_.pixels[i] > 150;
    }
    // Without this an empty picture would pass as free of collisions.
    EXPECT_GT(drawn, 30000);
    EXPECT_EQ(collisions, 0);
}

}  // namespace
