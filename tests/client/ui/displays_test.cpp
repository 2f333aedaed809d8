// Bars, numbers, pictures and charts that show something by moving.
#include <gmock/gmock.h>
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/user_info.hpp"
#include "client/ui/controls/atlas.hpp"
#include "client/ui/controls/experience_anima.hpp"
#include "client/ui/controls/line_chart.hpp"
#include "client/ui/controls/ugui_animation.hpp"
#include "client/ui/controls/ugui_number_jump_ctrl.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/ui_test.hpp"

namespace {

using testing::ElementsAre;

// Fixture for controls that move. A test builds its control, starts it and then moves time on by
// hand with frames(count, seconds), so the texts and fill amounts it expects belong to exact
// moments. What a control reports as finished is counted in ends.
class DisplaysTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        // The replaced message table answers with the number it was asked for and a placeholder.
        // An expected "10015:8" therefore shows both which message a control chose and that 8 was
        // put into it.
        const Callback<std::string(int)> text = [](int id) { return std::to_string(id) + ":{0}"; };
        replace<&LoadAllMessageXML::GetAllMessageText>(text);
    }
    void TearDown() override {
        // The replacements go before the base class takes the scene down; left in place, they
        // would feed these message texts to later tests.
        dropAllPatches();
        UiTest::TearDown();
    }

    /// With a value, a level, and a bar that is a picture or a slider.
    template<class T> Ref<T> bar() {
        // The whole tree stands before T is added as the last component, so T finds its parts
        // whether it looks for them at once or in its first frame.
        const auto root = add<Image>("panel", {300, 300}, {200, 40})->object();
        root->add<VyUGUIImage>();
        fill = add<Image>(root, "bar", {0, 0}, {200, 20});
        fill->type = ImageType::Filled;
        fill->object()->add<VyUGUIImage>();
        slider = add<Slider>(root, "slider", {0, 0}, {200, 20});
        slider->object()->add<VyUGUISlider>();
        // This label comes before the visible ones and is inactive. A control that took the first
        // text below it, awake or not, would write here, and the checks of value would fail.
        add<Label>(root, "hidden", {0, 0}, {200, 20})->object()->add<VyUGUIText>()->object()->setActive(false);
        value = add<Label>(root, "value", {0, 0}, {200, 20});
        value->object()->add<VyUGUIText>();
        level = add<Label>(root, "level", {0, 0}, {200, 20});
        level->object()->add<VyUGUIText>();
        return root->add<T>();
    }
    // Makes one sprite for each character, named by it. A repeated character gives distinct
    // sprites of one name, which the atlas "abab" relies on. The size of 7 differs from the
    // images' 9, so a test can tell whether an image took over its picture's size.
    List<Ref<Sprite>> sprites(const std::string& names) {
        List<Ref<Sprite>> all;
        for (const char name : names) {
            all.add(make<Sprite>());
            all[all.size() - 1]->name = name;
            all[all.size() - 1]->width = all[all.size() - 1]->height = 7;
        }
        return all;
    }

    Ref<Image> fill;
    Ref<Slider> slider;
    Ref<Label> value, level;
    // Runs on through the whole test and isn't set back between runs, so expectations add up: the
    // second turn of a loop starts from what the first one left.
    int ends = 0;
    Callback<void()> ended = [this] { ++ends; };
};

// ---- Bars ----

TEST_F(DisplaysTest, BarsFillLevelAfterLevel) {
    // The call needs this->, because the variable being declared already hides the method of the
    // same name in its own initialiser.
    const auto bar = this->bar<ExperienceAnima>();
    for (int again = 0; again < 2; ++again) {
        // Of the first level's 100, 50 are there and 150 more come. The missing 50 take a second,
        // which gives 95 after 0.9 s; the next frame passes that end by 0.025 s, yet the text
        // stops at 100. The other 100 fill half of the second level's 200, hence 0.5, and the
        // level shown goes from 7 to 8.
        bar->initValue(true, {100, 200}, 50, 150, ended, StrFormatEnum::NumCurrentAndMax, 7, 0);
        frames(9, 0.1);
        EXPECT_EQ(value->text, "95/100");
        EXPECT_FLOAT_EQ(fill->fillAmount, 0.95f);
        frames(1, 0.125);
        EXPECT_EQ(value->text, "100/100");
        EXPECT_EQ(level->text, "10015:8");
        frames(9, 0.1);
        EXPECT_EQ(ends, again * 2);
        frames(1, 0.1);
        EXPECT_NEAR(fill->fillAmount, 0.5, 0.01);
        EXPECT_EQ(ends, again * 2 + 1);
        // More than the levels hold.
        bar->initValue(true, {100, 200}, 50, 300, ended, StrFormatEnum::NumProporrion, 7, 0);
        // After 5 x 0.0852 = 0.426 s at 50 points a second the bar stands at 71.3 of 100, shown as
        // 71%. The 300 that come exceed the 50 + 200 that fit, so the bar stays full at the end
        // and still reports once.
        frames(5, 0.0852);
        EXPECT_EQ(value->text, "71%");
        frames(200, 0.1);
        EXPECT_EQ(ends, again * 2 + 2);
        EXPECT_EQ(value->text, "100%");
    }
    // Without levels there is nothing to fill, but whoever waits for the end must still hear of
    // it: this is the fifth call, after two in each turn of the loop.
    bar->initValue(true, {}, 0, 10, ended, StrFormatEnum::NumInt, 7, 0);
    frames(2);
    EXPECT_EQ(ends, 5);
}

TEST_F(DisplaysTest, SlidersTakeTheSameTimeForEachLevel) {
    const auto bar = this->bar<ExperienceAnimaSlider>();
    // The speed follows the size of the level: 75 of 100 after 0.75 s, then, half a second into
    // the next level, 2000 of 4000. A speed taken from the 2900 still to come would give 1450
    // there.
    bar->initValue(true, {100, 4000}, 0, 3000, ended, StrFormatEnum::NumInt, 1, 1);
    frames(3, 0.25);
    EXPECT_FLOAT_EQ(slider->value(), 0.75f);
    frames(3, 0.25);
    EXPECT_FLOAT_EQ(slider->value(), 0.5f);
    EXPECT_EQ(value->text, "2000");
    // Stopping leaves the value where it was and doesn't count as an end, so ended must not be
    // called.
    bar->stopAnima();
    frames(9, 0.25);
    EXPECT_EQ(value->text, "2000");
    EXPECT_EQ(ends, 0);
}

TEST_F(DisplaysTest, SpentExperienceCountsDown) {
    const auto bar = this->bar<ExperienceAnimaMinus>();
    // The fourth number is the value to arrive at, not the amount spent: 800 goes down to 300. The
    // level shown is one above the 4 passed in.
    bar->initValue(true, 1000, 800, 300, ended, 4);
    EXPECT_EQ(level->text, "10015:5");
    frames(2, 0.25);
    EXPECT_EQ(value->text, "675/1000");
    // The fill can't be worked out from the text on the way: it is 0.25 beside 675/1000. The two
    // agree once the end is reached, with 300/1000 and 0.3.
    EXPECT_FLOAT_EQ(fill->fillAmount, 0.25f);
    frames(1, 0.125);
    EXPECT_EQ(value->text, "300/1000");
    EXPECT_FLOAT_EQ(fill->fillAmount, 0.3f);
    // Further frames after the end must not report it again.
    frames(5);
    EXPECT_EQ(ends, 1);
}

TEST_F(DisplaysTest, InnerPowerShowsWhatItGives) {
    // Each row's values follow from its number, so the texts tell which row was read: 300 and 3
    // belong to row 3, the one after the level 2 passed in.
    const Callback<Ref<NeigongData>(int)> find = [](int id) {
        const auto row = make<NeigongData>();
        row->neigongzhiF = 100 * id;
        row->jianshang = id;
        return row;
    };
    replace<&GameDBConfig::GetNeigongData>(find);
    // The job is kept in the shared UserInfo and would still be set in later tests, hence the
    // reset at the end of this one.
    UserInfo::Instance()->job = emJobType::MAGE_JOB;
    const auto bar = this->bar<ExperienceAnimaNeigong>();
    const auto power = add<Label>("power", {0, 0}, {9, 9})->object()->add<VyUGUIText>();
    const auto armour = add<Label>("armour", {0, 0}, {9, 9})->object()->add<VyUGUIText>();
    // Here the fourth number is the amount taken, unlike in ExperienceAnimaMinus: 900 - 400 leaves
    // 500, half of the 1000 that the slider spans.
    bar->initValue(true, 1000, 900, 400, 2, power, armour, ended);
    EXPECT_EQ(power->Text() + " " + armour->Text() + " " + level->text, "300 10016:3 10015:3");
    frames(1, 0.25);
    EXPECT_EQ(value->text, "800/1000");
    frames(3, 0.125);
    EXPECT_EQ(value->text, "500/1000");
    EXPECT_FLOAT_EQ(slider->value(), 0.5f);
    EXPECT_EQ(ends, 1);
    UserInfo::Instance()->job = {};
}

TEST_F(DisplaysTest, SectionsUnfold) {
    const auto bind = add<Image>("head", {300, 300}, {200, 40})->object()->add<TabelBind>();
    bind->toggle = bind->object()->add<Toggle>();
    bind->element = add<LayoutElement>("section", {300, 200}, {200, 40});
    frames(1);
    const auto isOpen = [&] { return bind->element->object()->isActive(); };
    // Halfway, after 0.12 s, the height lies strictly between the ends in both directions. A
    // closing section has to stay active until its height is 0; put to sleep at the start, it
    // would vanish instead of folding.
    for (const bool open : {true, false}) {
        bind->toggle->setOn(open);
        frames(6, 0.02);
        EXPECT_TRUE(isOpen());
        EXPECT_GT(bind->element->preferred.y, 0);
        EXPECT_LT(bind->element->preferred.y, 300);
        frames(6, 0.02);
        EXPECT_EQ(bind->element->preferred.y, open ? 300 : 0);
        EXPECT_EQ(isOpen(), open);
    }
    // Each change comes 0.06 s after the last, well before a movement is over. The last one has to
    // win: an earlier closing that ran on would put the section to sleep after it was opened
    // again.
    for (const bool open : {true, false, true}) bind->toggle->setOn(open), frames(3, 0.02);
    frames(20, 0.02);
    EXPECT_TRUE(isOpen());
    EXPECT_EQ(bind->element->preferred.y, 300);
}

// ---- Pictures ----

TEST_F(DisplaysTest, KeyFramesPlayInEachOrder) {
    const auto run = add<Image>("picture", {9, 9}, {9, 9})->object()->add<UGUIAnimation>();
    run->keyFrames = sprites("0123");
    run->OnEnd = ended;
    using enum UGUIAnimation::PlayMode;
    // Eight samples for four pictures show what happens after one pass: stay at the end, start
    // again, or turn round. PINGPONG shows each end once when it turns, so 3 is followed by 2 and
    // not by another 3.
    for (const auto& [mode, expected] : {std::pair(NORMAL, "01233333"),
                                         {REVERSED, "32100000"},
                                         {LOOP, "01230123"},
                                         {LOOP_REVERSED, "32103210"},
                                         {LOOP_PINGPONG, "01232101"},
                                         {UNLOCK, "00000000"}}) {
        run->SetPlayMode(mode);
        run->SetFrameDuration(0.25f);
        run->ResetAnimation();
        std::string log;
        for (int i = 0; i < 8; ++i) {
            // The picture is read before time moves on, so the first character is what
            // ResetAnimation shows by itself.
            log += run->object()->get<Image>()->sprite->name;
            frames(1, 0.25);
        }
        EXPECT_EQ(log, expected);
    }
    // The total covers all six modes. Four pictures of 0.25 s are over at 1 s, the fourth frame,
    // and one finished run seen from the fourth to the eighth frame makes five calls.
    EXPECT_EQ(ends, 5);  // in every frame
    // The last mode of the table was UNLOCK, which held the first picture. Once released, the
    // animation runs to its last picture and stays there.
    run->UnlockThis();
    frames(9, 0.25);
    EXPECT_EQ(run->object()->get<Image>()->sprite->name, "3");
    // The random choice leaves out the last picture. If it were one of four equally likely ones,
    // 50 draws would miss it less than once in a million runs.
    run->SetPlayMode(LOOP_RANDOM);
    for (int i = 0; i < 50; ++i) {
        frames(1, 0.25);
        EXPECT_NE(run->object()->get<Image>()->sprite->name, "3");
    }
    // A duration of 0 can't be divided by; the first picture is shown instead.
    run->SetFrameDuration(0);
    frames(1);
    EXPECT_EQ(run->object()->get<Image>()->sprite->name, "0");
}

TEST_F(DisplaysTest, AnimationsTakeTheirPicturesFromAnAtlas) {
    make<SceneObject>("loader")->add<ResourceLoader>();
    using Answer = ResourceLoader::OnLoaded;
    // Answers are kept back here so that two requests are open at once, as with slow loading.
    std::vector<Answer> waiting;
    std::string asked;
    const Callback<void(std::string, std::string, Answer, LoadOptions, Value)> load =
        [&](const std::string& bundle, const std::string& name, const Answer& answer, LoadOptions, const Value&) {
            asked = bundle + " " + name;
            waiting.push_back(answer);
        };
    replace<&ResourceLoader::LoadResource>(load);
    const auto atlas = make<SceneObject>("atlas");
    atlas->add<Atlas>()->listSprite = sprites("abab");
    const auto res = make<LoadedRes>();
    res->obj = atlas;

    const auto image = add<Image>("picture", {9, 9}, {9, 9});
    const auto run = image->object()->add<ImageAnimation>();
    run->getSpriteList("UI/", "Fire", "b");
    run->getSpriteList("UI/", "Fire", "a");
    EXPECT_EQ(asked, "ui/fire.template Fire");
    // The answer for b arrives first, the one for a second. The log starts with a, so the pictures
    // of the older request are not kept in front of the newer ones.
    for (const Answer& answer : waiting) answer(res, {});
    run->addSprite(2, "b");  // both of that name
    run->isLoop = false;
    run->setFramesPerSecond(4);
    run->Play(ended);
    std::string log;
    for (int i = 0; i < 7; ++i) {
        log += image->sprite->name + std::to_string(ends) + " ";
        frames(1, 0.25);
    }
    // The pictures are a, a, b, b at four a second. The end is reported when the last one appears,
    // not when its time is over, and only once because the animation doesn't loop.
    EXPECT_EQ(log, "a0 a0 b0 b1 b1 b1 b1 ");
    EXPECT_EQ(image->rect()->size(), Vector2(7, 7));
}

TEST_F(DisplaysTest, PicturesTwinkleForAWhile) {
    const auto image = add<Image>("picture", {9, 9}, {9, 9});
    const auto star = image->object()->add<UITwinkleImage>();
    const auto both = sprites("ab");
    star->normalSp = both[0], star->twinkleSp = both[1], star->duration = 0.5f;
    star->TwinkleImage();
    // The duration of 0.5 s lies between the two checks, at 0.4 s and 0.6 s.
    frames(4, 0.1);
    EXPECT_EQ(image->sprite, both[1]);
    frames(2, 0.1);
    EXPECT_EQ(image->sprite, both[0]);
    star->TwinkleImage();
    // No frame passes after this, so the normal picture has to come back as part of the
    // deactivation itself; otherwise the image would still twinkle when it is shown again.
    image->object()->setActive(false);
    EXPECT_EQ(image->sprite, both[0]);
}

// ---- Numbers and stars ----

TEST_F(DisplaysTest, DigitsRollOneAfterAnother) {
    const auto number = add<Image>("number", {300, 300}, {100, 20})->object()->add<VyUGUINumberJumpCtrl>();
    number->group = number->object()->add<CanvasGroup>();
    for (int i = 0; i < 4; ++i) {
        const auto strip = add<Image>(number->object(), "strip", {0, 0}, {20, 200});
        const auto digit = strip->object()->add<VyUGUINumberJumpItem>();
        digit->target = strip;
        number->m_NumberJumpItemPool.add(digit);
    }
    // Reads the number back from the strips: each is 200 high and holds ten digits of 20, so a
    // strip moved up by 160 shows 8. Items scaled to nothing count as -1. Rounding is needed
    // because positions are floats.
    const auto shown = [&] {
        std::vector<int> digits;
        for (const auto& digit : number->m_NumberJumpItemPool)
            digits.push_back(digit->transform()->localScale.x > 0
                                 ? static_cast<int>(std::lround(digit->target->rect()->anchoredPosition().y / 20))
                                 : -1);
        return digits;
    };
    number->Reset("128");
    EXPECT_THAT(shown(), ElementsAre(1, 2, 8, -1));
    // Five digits are more than the four items in the pool. The jump to 305 that follows must work
    // as if this one had not been asked for.
    number->ToJump("99999");
    number->ToJump("305");
    // The digits roll from the right, about a second each: 128 becomes 125, then 105, then 305.
    // The group stays opaque until the last has arrived and fades only afterwards.
    frames(11, 0.1);
    EXPECT_THAT(shown(), ElementsAre(1, 2, 5, -1));
    frames(10, 0.1);
    EXPECT_THAT(shown(), ElementsAre(1, 0, 5, -1));
    frames(11, 0.1);
    EXPECT_THAT(shown(), ElementsAre(3, 0, 5, -1));
    EXPECT_EQ(number->group->alpha, 1);
    frames(12, 0.1);
    EXPECT_EQ(number->group->alpha, 0);
}

TEST_F(DisplaysTest, StarsStandInARow) {
    const auto dark = add<Image>("dark", {100, 50}, {9, 9})->rect(),
               light = add<Image>("light", {100, 52}, {9, 9})->rect();
    const auto row = make<UGUIStarsManager>(dark, light, Vector2(40, 0), 5);
    row->ShowStar(3);
    row->ShowAnStar(4);
    std::string log;
    for (const auto& star : row->stars) {
        log += star->lightStar->object()->isActive() ? "*" : "-";
        log += star->darkStar->object()->isActive() ? "*" : "-";
        EXPECT_EQ(star->lightStar->siblingIndex(), star->darkStar->siblingIndex() + 1);
    }
    // Two characters for each star, the light one first: three stars are lit over their dark ones,
    // the fourth is only dark, and the fifth isn't shown at all.
    EXPECT_EQ(log, "******-*--");
    // The fifth star stands four steps of 40 from the first, 100 + 160, and keeps the light
    // picture's own height of 52 rather than the dark one's 50.
    EXPECT_EQ(row->stars[4]->lightStar->anchoredPosition(), Vector2(260, 52));
}

// ---- Charts ----

class LineChartTest : public DisplaysTest {
protected:
    void SetUp() override {
        DisplaysTest::SetUp();
        // The corners in the mesh count from the middle of the chart, so its 100 by 50 reach from
        // -50 to 50 and from -25 to 25.
        chart = add<LineChart>("chart", {100, 50}, {100, 50});
        look = chart->object()->add<LineChartData>();
    }
    /// What the chart is drawn with: the corners of each bar.
    std::vector<Area> bars() {
        chart->Refresh();
        frames(1);
        std::vector<Area> all;
        const auto& v = chart->mesh().vertices;
        // Four vertices make a bar. Taking the least and greatest of them makes the result
        // independent of the order of the corners; a slanting bar becomes the box around it.
        for (std::size_t i = 0; i < v.size(); i += 4) {
            const auto [left, right] = std::minmax({v[i].x, v[i + 1].x, v[i + 2].x, v[i + 3].x});
            const auto [bottom, top] = std::minmax({v[i].y, v[i + 1].y, v[i + 2].y, v[i + 3].y});
            all.push_back({left, bottom, right, top});
        }
        return all;
    }
    std::string points() {
        std::string text;
        for (const Vector2 at : look->GetLine(0)) text += fixedText(at.x, 2) + "," + fixedText(at.y, 2) + " ";
        return text;
    }
    Ref<LineChart> chart;
    Ref<LineChartData> look;
};

TEST_F(LineChartTest, PricesBecomePoints) {
    // A point's x is its place divided by the count, so it never reaches 1; its y is the price
    // between the lowest, 0, and the highest, 1: 150 between 100 and 200 gives 0.5. A single price
    // gets a 0 before it, equal prices lie at 0 instead of dividing by no range, and what isn't a
    // number counts as 0.
    for (const auto& [prices, expected] : {std::pair("100+200+150", "0.00,0.00 0.33,1.00 0.67,0.50 "),
                                           {"7", "0.00,0.00 0.50,1.00 "},
                                           {"0", "0.00,0.00 0.50,0.00 "},
                                           {"5+5+5", "0.00,0.00 0.33,0.00 0.67,0.00 "},
                                           {"x+4", "0.00,0.00 0.50,1.00 "},
                                           {"", ""}}) {
        LineChartHelper::Instance()->RefreshChart(prices, chart);
        EXPECT_EQ(points(), expected) << prices;
    }
    EXPECT_TRUE(bars().empty());  // no grid either
}

TEST_F(LineChartTest, DrawsGridAxesAndLines) {
    look->LineColors = {Color(1, 0, 0)};
    look->AddLine({{0, 0}, {0.5f, 1}, {0.5f, 1}, {1, 0}});
    // Cells of 25 give three level lines over a height of 50 and five upright ones over 100, then
    // come two axes. The repeated point adds no piece of its own: the line has two pieces and the
    // two bars of its bend.
    EXPECT_EQ(bars().size(), 3u + 5 + 2 + 4);  // lines at both edges; a bend of two
    EXPECT_EQ(chart->mesh().vertices.back().color, Color(1, 0, 0).packed());
    EXPECT_EQ(bars()[3], (Area{-51, -25, -49, 25}));
    // This takes the upright lines away. At a height of 10 one level line is left, in three
    // dashes, and the last of them ends exactly at the chart's edge, 12.5.
    look->IsDrawMeshY = look->IsDrawAxis = false;
    look->IsImaginaryLine = true;
    chart->rect()->sizeDelta = {25, 10};
    const auto dashes = bars();
    ASSERT_EQ(dashes.size(), 3u + 4);
    EXPECT_EQ(dashes[2], (Area{7.5f, -6, 12.5f, -4}));
    // A cell size of 0 means no lines in that direction; stepping by it would never get across the
    // chart.
    look->MeshCellYSize = 0;
    EXPECT_EQ(bars().size(), 4u);
    look->IsDrawAxis = look->ShowArrow = true;
    EXPECT_NEAR(bars()[2].right, 12.5 + 3.46, 0.01);
}

TEST_F(LineChartTest, AnEndlessOneHasAnEnd) {
    // A chart without any line draws no grid, but an empty line is enough for one.
    look->AddLine({});
    look->IsDrawAxis = false;
    // Cells of 1 would need a thousand million lines here. Near 5e8, where such a chart begins, a
    // float can't even hold a step of 1, so a loop that adds the cell size would stand still. The
    // count has to be limited, yet a grid must remain.
    look->MeshCellXSize = look->MeshCellYSize = 1;
    for (const Vector2 size : {Vector2(1e9f, 20), Vector2(20, 1e9f), Vector2(1e9f, 1e9f)})
        for (const bool dashed : {false, true}) {
            chart->rect()->sizeDelta = size;
            look->IsImaginaryLine = dashed;
            const std::size_t count = bars().size();
            EXPECT_GT(count, 100u);
            EXPECT_LT(count, 1'000'000u) << size.x << " x " << size.y << (dashed ? ", dashed" : "");
        }
}

TEST_F(LineChartTest, ScriptsFeedItTheirRecordsAndDrawPartsThemselves) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("chart", chart);
    scripts->setGlobal("look", look);
    scripts->run(R"(
        chart.lineChartType = LineChartType.Simple
        assert(chart.LineChartCreator ~= chart.LineChartCreator)
        look.MeshCellYSize = 10
        assert(look.MeshCellSize.x == 25 and look.MeshCellSize.y == 10)

        local mediator = LineChartDataMediator()
        local records = {{xValue = 0.5}, LineChart.ChartData(1, 0.25, 'tip')}
        local line = mediator:Inject(records)
        assert(mediator:Inject(line) == line)
        look:ReplaceLines({1, 0}, mediator:Inject{{{yValue = 1}}, records})
        assert(look:GetLine(1)[0].y == 1)

        patch(BaseLineChart, 'DrawMesh', function(self, vh)
            vh:AddQuad({self.origin, self:GetPos{y = 1}, self:GetPos{x = 1, y = 1}, self:GetPos{x = 1}}, look.MeshColor)
            return vh
        end))",
                 "test");
    EXPECT_EQ(points(), "0.50,0.00 1.00,0.25 ");
    const auto drawn = bars();
    // One ground, two axes and the single piece between the two points.
    ASSERT_EQ(drawn.size(), 1u + 2 + 1);  // a ground instead of the grid
    EXPECT_EQ(drawn[0], (Area{-50, -25, 50, 25}));
    scripts->close();
}

TEST_F(LineChartTest, TappedPointsShowTheirTip) {
    const auto node = add<Image>(chart->object(), "node", {0, 0}, {8, 8});
    look->LineNodeTemplate = node->object()->add<Button>();
    look->TipText = add<Label>("tip", {0, 0}, {50, 20});
    look->TipTransform = look->TipText->rect();
    const auto tip = look->TipTransform->object();
    const int objects = chart->transform()->childCount();
    LineChartHelper::Instance()->RefreshChart("100+200+150", chart);
    // The second chart has fewer points than the first. Two nodes must remain, not five, so the
    // earlier ones have to go.
    LineChartHelper::Instance()->RefreshChart("100+200", chart);
    frames(1);
    EXPECT_EQ(chart->transform()->childCount(), objects + 2);
    EXPECT_FALSE(tip->isActive());
    // The second of two points lies at x 0.5 and y 1, which is the middle of the upper edge of a
    // chart of 100 by 50 around (100, 50).
    tap({100, 75});  // in the middle, at the top
    EXPECT_TRUE(tip->isActive());
    EXPECT_EQ(look->TipText->text, "200");
    chart->Clear();
    EXPECT_FALSE(tip->isActive());
    EXPECT_EQ(chart->transform()->childCount(), objects);
}

}  // namespace
