// What tables, templates and scripts may say though it makes no sense: none of it holds or ends the game.
#include <gmock/gmock.h>
#include <ctime>
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/flow/login/server_list_new.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/saturated.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/silence.hpp"
#include "tests/support/ui_test.hpp"

namespace {

TEST(Saturated, WhatDoesntFitIsTheNearestThatDoes) {
    // Floats just below 2^31 are 128 apart, so 2^31 - 128 is the largest that fits an int: INT_MAX
    // - 127. 2^31 itself is already one too many and becomes INT_MAX, while NaN, which is near
    // nothing, becomes 0.
    const std::pair<float, int> cases[] = {{-2.9f, -2},       {0x1p31f, INT_MAX},  {0x1p31f - 128, INT_MAX - 127},
                                           {-1e30f, INT_MIN}, {INFINITY, INT_MAX}, {NAN, 0}};
    for (const auto& [x, whole] : cases) EXPECT_EQ(saturated<int>(x), whole) << x;
    EXPECT_EQ(saturated<u8>(-3.0), 0);
    // 2^64 is one more than the largest u64, and a double holds it exactly.
    EXPECT_EQ(saturated<u64>(0x1p64), UINT64_MAX);
}

// One thing to try with absurd numbers. The script finds x as a local that the test puts in front
// of it.
struct Case {
    const char* name;
    const char* script;  // add(class, parent) gives a component on the canvas; each runs with x = NaN, huge and -huge
};
// Where a case asserts nothing, the sanitizer does.
const Case cases[] = {
    {"Colour", "add(Image).color = {r = x, g = x, b = x, a = 1}"},
    {"ColourAsText",
     "assert(HyperLinkText.ColorToUint{r = x, g = 0, b = 1, a = 1} == (x > 0 and '#ff' or '#00') .. '00ffff')"},
    {"FontSize", "local l = add(Label); l.text, l.fontSize = 'words', x"},
    {"ShrinkingText", "local l = add(Label); l.text, l.fontSize, l.smallestSize = 'words', x, 10"},
    {"SmallestText", "local l = add(Label); l.text, l.smallestSize = 'words', x"},
    {"Grid", "local g = add(GridLayout); add(Image, g); g.transform.sizeDelta = {x = x, y = x}"},
    {"Mask", "local m = add(RectMask); add(Image, m); m.transform.sizeDelta = {x = x, y = x}"},
    {"PlaceInTheWorld", "sprite().transform.localPosition = {x = x, y = x, z = 0}"},
    {"KeyFrames",
     "local a = add(UGUIAnimation); a.keyFrames, a.frameDuration = {Sprite(), Sprite()}, 0.1 "
     "assert(a:IsAnimationFinished(x) == (x > 0))"},
    {"Frames", "local a = add(UIAnimation); a.lstFrames, a.stateTime = {Sprite()}, x * math.huge"},
    {"Direction", "VyCommonHander.DirToEFace{x = x, y = 1}"},
    {"Volume", "play(x)"},
    {"Progress", "ResourceOrCodeUpdateUIMgr():OnResourceProcessUpdate(math.maxinteger, 1, x, 1)"},
    {"NoFacing", "for _, d in ipairs{0, 5, 7, -1} do assert(ActionHashCode.EFaceDirHashCode(d) == -1) end"},
    {"TextureSize",
     "local models = add(AddRenderTexture) "
     "local made, why = pcall(models.CreateRenderTexture, models, 40000, 40000) "
     "assert(not made and why:find('40000 x 40000'), why)"},
};

class AbsurdNumbers : public UiTest, public testing::WithParamInterface<Case> {};

// Runs the script of a case three times in the same environment and on the same canvas, so what an
// earlier number left behind is still there when the next one comes.
TEST_P(AbsurdNumbers, AreSurvived) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("add", Callback<Ref<Component>(Ref<Class>, Ref<Component>)>(
                                  [&](const Ref<Class>& kind, const Ref<Component>& parent) {
                                      // Without a parent the component goes on the canvas itself;
                                      // with one it becomes a child of that object, as a grid or
                                      // mask needs.
                                      const auto around = parent ? parent->object() : canvas->object();
                                      const auto rect = add<RectTransform>(around, "it", {50, 50}, {80, 40});
                                      return rect->object()->addComponent(kind);
                                  }));
    scripts->setGlobal("sprite", Callback<Ref<Component>()>([] { return placeSquare(Color(), 0, 0, 10); }));
    scripts->setGlobal("play", Callback<void(float)>([](float x) {
                           const auto clip = make<AudioClip>();
                           clip->data = silence(0.01);
                           // The number serves both as volume and as side, so the mixer meets it
                           // in two places with a single sound.
                           theMixer().play(clip, {.volume = x, .side = x});
                       }));
    // These are pieces of Lua, not numbers: 0/0 is how a script gets NaN. The declaration stays on
    // the script's line, so that both are one chunk and the local is seen.
    for (const std::string x : {"0/0", "1e30", "-1e30"}) {
        scripts->run("local x = " + x + " " + GetParam().script, "case");
        // Setting a value may do little by itself; the frames and the look after them let layout
        // and drawing work with it too.
        frames(2);
        look(GetParam().name);
    }
    scripts->close();
}
// The case's name becomes part of the test's name, so it may hold letters and digits but no
// spaces.
INSTANTIATE_TEST_SUITE_P(, AbsurdNumbers, testing::ValuesIn(cases), [](const auto& one) { return one.param.name; });
// Without this, GoogleTest would print a case as its raw bytes. It must stay in the namespace of
// Case to be found.
void PrintTo(const Case& one, std::ostream* out) { *out << one.name; }

// Each change shortens a text of 1.5 million marks to one character a mark. Moving the rest of the
// text at each mark would take time that grows with the square of the length, and miss the limit
// of five seconds.
TEST(LongTexts, AreChangedInOnePass) {
    static constexpr std::size_t times = 1'500'000;  // half a minute and more for who moves the rest each time
    const auto check = [](const std::string& mark, char becomes, const auto& change) {
        std::string text;
        for (std::size_t i = 0; i < times; ++i) text += mark;
        const std::clock_t before = std::clock();  // only the own work counts
        // Compared inside EXPECT_TRUE, because EXPECT_EQ would print both texts, millions of
        // characters, when they differ.
        EXPECT_TRUE(change(text) == std::string(times, becomes)) << mark;
        EXPECT_LT(std::clock() - before, 5 * CLOCKS_PER_SEC) << mark;
    };
    // The outer quotes make it a quoted field, in which a doubled quote stands for a single one.
    check("\"\"", '"', [](const std::string& text) { return CsvStream::GetHandleData('"' + text + '"'); });
    // The mark is two characters, a backslash and an n, as a table has it, and becomes one real
    // line break.
    check("\\n", '\n', [](const std::string& text) {
        const auto item = make<ItemBase>();
        item->m_strItemDis = text;
        item->Init();
        return item->m_strItemDis;
    });
    check("<br>", '\n', [](const std::string& text) {
        const auto notices = make<ContentData>();
        notices->title = "news";
        notices->context = text;
        // The notices come back as a dictionary by title, so the text is found under the title set
        // above.
        return notices->M_Titie_Content_Dic()->get("news");
    });
}

}  // namespace
