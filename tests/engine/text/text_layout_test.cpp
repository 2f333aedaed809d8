/*
 * Checks how a text with tags becomes lines, carets, quads, links and sprite images. A layout
 * takes text, style and box in update, and its carets, mesh and links then describe that call
 * until the next one. The y axis points up with 0 at the top of the box, so places inside it have
 * a negative y. Character indexes count the characters of tags and line ends too, so an index
 * means the same in the source text and in the layout.
 */
#include "engine/text/text_layout.hpp"
#include <gtest/gtest.h>
#include "engine/core/text.hpp"
#include "engine/text/glyph_atlas.hpp"

namespace {

/// Chinese characters are as wide as the size: 20.
TextStyle styled(float size = 20) {
    TextStyle style;
    style.fontSize = size;
    return style;
}

std::string asText(std::u32string_view characters) {
    std::string text;
    for (const char32_t c : characters) appendCharacter(text, c);
    return text;
}

/// The text with a | where a new line begins.
std::string linesOf(const std::string& text, float width, const TextStyle& style = styled()) {
    TextLines lines;
    lines.set(text, style, width);
    std::u32string marked;
    const std::u32string characters = charactersOf(text);
    for (int i = 0; i < lines.characterCount(); ++i) {
        // A new line shows in the caret's top being lower than that of the character before. A
        // line end still belongs to the line it closes, so "一二\n\n三" becomes "一二\n|\n|三".
        if (i && lines.caret(i).top < lines.caret(i - 1).top) marked += U'|';
        marked += characters[static_cast<std::size_t>(i)];
    }
    return asText(marked);
}

TEST(TextLayout, EveryCharacterHasFourVerticesInTextOrderAndFourMoreStandAtTheEnd) {
    const std::string unknown = "\xF4\x80\x80\x80";  // no font has it
    for (const std::string& text :
         {std::string(), std::string("一二"), std::string("<color=red>一</color><b>二</b> x"), std::string("a\nb\n"),
          std::string("<color=red <<b>x</b></b> <sprite=7><link=1>"), std::string("\xFF\xC0 \t\r"), unknown,
          std::string("😀👨‍👩‍👧e\u0301")}) {
        TextLayout layout;
        layout.update(text, styled(), 1000, 100);
        const auto& vertices = layout.mesh().vertices;
        // Tags, line ends and broken bytes keep their quad as well, so the quad of character i
        // begins at 4 * i without a lookup. The empty text has just the four at the end: 4 * (0 +
        // 1).
        ASSERT_EQ(vertices.size(), 4 * (charactersOf(text).size() + 1)) << text;
        for (int i = 0; i < layout.characterCount(); ++i)  // the quad stands where the character does
            EXPECT_NEAR(vertices[static_cast<std::size_t>(4 * i)].x, layout.caret(i).left, 4) << text << " at " << i;
    }
}

TEST(TextLayout, TagsShowNothingThemselves) {
    TextLayout layout;
    // The colour tag fills 0 to 14, so 一 is 15. The size tag fills 16 to 24, so 二 is 25. The two
    // closing tags fill 26 to 40, which leaves 41 for 三.
    layout.update("<color=#ff0000>一<size=40>二</size></color>三", styled(), 1000, 100);
    const auto heightOf = [&](int i) {
        const Vertex* quad = &layout.mesh().vertices[static_cast<std::size_t>(4 * i)];
        // The second vertex stands above the first, so this is the height, and 0 means that
        // nothing is drawn.
        return quad[1].y - quad[0].y;
    };
    const auto colorOf = [&](int i) { return layout.mesh().vertices[static_cast<std::size_t>(4 * i)].color; };
    EXPECT_EQ(heightOf(0), 0);
    EXPECT_EQ(heightOf(14), 0);
    // The packed colour has alpha in its top byte and red in its lowest, so blue would be
    // 0xFFFF0000.
    EXPECT_EQ(colorOf(15), 0xFF0000FFu);
    EXPECT_GT(heightOf(25), 25);  // 二 at 40
    EXPECT_EQ(colorOf(41), 0xFFFFFFFFu);
    EXPECT_EQ(layout.size().x, 20 + 40 + 20);
}

TEST(TextLayout, ReadsTagsAndLeavesTheRestAsText) {
    struct Case {
        const char *text, *shown;
        u32 color = 0xFFFFFFFF;  // of the last shown character
    };
    // A tag left open holds to the end, and a closing tag without an opening one vanishes without
    // effect. A colour that can't be read changes nothing but still opens a level: its closing tag
    // ends only that, so the c after it stays red. Sizes that are negative, no number or nan leave
    // the 20. What is unknown, incomplete or lacks its value stays as text.
    for (const Case& c : std::initializer_list<Case>{
             {"<color=#0000ff>a", "a", 0xFFFF0000},
             {"<color='red'>a<color=#00ff00>b</color>c", "abc", 0xFF0000FF},
             {"<color=red>a<color=nonsense>b</color>c", "abc", 0xFF0000FF},
             {"<color=red>a</color></color>b", "ab"},
             {"a</color></size></b></link>b", "ab"},
             {"1<2 and 3>2", "1<2 and 3>2"},
             {"<<b>a</b>", "<a"},
             {"<color>a<b=1><font x>", "<color>a<b=1><font x>"},
             {"<size=-3>a<size=x>b<size=nan>", "ab"},
             {"a<color=red", "a<color=red"},
             {"<>", "<>"},
         }) {
        RichText text;
        text.read(c.text, {20, 0xFFFFFFFF, 0}, true, {});
        std::u32string shown;
        u32 color = 0;
        for (const auto& letter : text.letters) {
            if (letter.kind != RichText::Kind::Shown) continue;
            shown += letter.character;
            color = text.looks[letter.look].color;
            EXPECT_EQ(text.looks[letter.look].size, 20) << c.text;
        }
        EXPECT_EQ(asText(shown), c.shown);
        EXPECT_EQ(color, c.color) << c.text;
    }
    // With tags off the same three characters are ordinary text and take up room.
    TextStyle typed = styled();
    typed.tags = false;
    EXPECT_EQ(linesOf("<b>", 1000, typed), "<b>");
    EXPECT_GT(TextLayout::measure("<b>", typed).x, 20);
}

TEST(TextLayout, WrapsWhereAReaderExpectsIt) {
    struct Case {
        const char* text;
        float width;
        const char* lines;
    };
    // A comma may not begin a line, so it takes 二 along although 一二 would fit. An opening bracket
    // may not end one, so （ moves on although it would fit in the 60. Spaces stay at the end of
    // their line. A run without a place to break is torn where the line is full: 24 times i gives
    // ten, ten and four. Even a box of width 1 gets one character per line.
    for (const Case& c : std::initializer_list<Case>{
             {"一二三四五", 40, "一二|三四|五"},
             {"一二，三四", 40, "一|二，|三四"},
             {"一二（三）四", 60, "一二|（三）|四"},
             {"一二\n\n三", 40, "一二\n|\n|三"},
             {"one two three", 80, "one two |three"},
             {"one\u00A0two\u00A0three", 80, "one\u00A0two\u00A0|three"},
             {"获得 Dragon 一", 80, "获得 |Dragon |一"},
             {"iiiiiiiiiiiiiiiiiiiiiiii", 60, "iiiiiiiiii|iiiiiiiiii|iiii"},
             {"一<b>二</b><i>三</i>", 40, "一<b>二</b>|<i>三</i>"},  // tags stay with what they mark
             {"一二", 1, "一|二"},
         })
        EXPECT_EQ(linesOf(c.text, c.width), c.lines);
    TextStyle single = styled();
    single.wrap = false;
    EXPECT_EQ(linesOf("一二三\n四", 20, single), "一二三\n|四");
}

TEST(TextLayout, ABoxOfThePreferredSizeHoldsTheText) {
    // The uneven scales lead to sizes that aren't whole. If measure came out a hair too small, the
    // first line would wrap or the second would be cut, and the count of two would fail.
    for (const float scale : {1.0f, 1.439f, 0.7f}) {
        TextStyle style = styled(18);
        style.scale = scale;
        style.cut = true;
        const std::string text = "屠龙宝刀 Dragon，点击就送！\n第二行";
        const Vector2 size = TextLayout::measure(text, style);
        TextLayout layout;
        layout.update(text, style, size.x, size.y);
        EXPECT_EQ(layout.lineCount(), 2) << scale;
        const Vector2 narrow = TextLayout::measure(text, style, size.x / 2);
        // More than 1.4 times the height of two lines means that at least a third was needed.
        EXPECT_GT(narrow.y, size.y * 1.4f);
        EXPECT_LE(narrow.x, size.x / 2 + 1);
    }
}

TEST(TextLayout, AlignsInItsBox) {
    TextStyle style = styled();
    style.horizontal = HorizontalAlignment::Center;
    style.vertical = VerticalAlignment::Bottom;
    TextLayout layout;
    layout.update("一二\n三", style, 100, 200);
    // The lines are 40 and 20 wide in a box of 100, so half of what is left is 30 and 40. Aligned
    // right, the second begins at 100 - 20 = 80.
    EXPECT_EQ(layout.caret(0).left, 30);
    EXPECT_EQ(layout.caret(3).left, 40);
    EXPECT_EQ(layout.caret(3).bottom, -200);
    style.horizontal = HorizontalAlignment::Right;
    style.lineSpacing = 2;
    EXPECT_TRUE(layout.update("一二\n三", style, 100, 200));
    EXPECT_EQ(layout.caret(3).left, 80);
    // The spacing is a factor: with 2 the lines begin two line heights apart.
    EXPECT_EQ(layout.caret(0).top - layout.caret(3).top, 2 * (layout.caret(0).top - layout.caret(0).bottom));
}

TEST(TextLayout, CutsAndShrinksToItsBox) {
    TextStyle style = styled();
    style.cut = true;
    TextLayout layout;
    // Two characters fit beside each other, which makes three lines, but only two fit in the
    // height of 65. Four characters remain, and with them 4 * 4 + 4 vertices.
    layout.update("一二三四五六", style, 40, 65);
    EXPECT_EQ(layout.lineCount(), 2);
    EXPECT_EQ(layout.mesh().vertices.size(), 4u * 4 + 4);
    // One line stays even if the box is lower than it.
    layout.update("一二三四五六", style, 40, 5);
    EXPECT_EQ(layout.lineCount(), 1);

    // With a smallest size set, shrinking comes before cutting: nothing is lost, and three
    // characters of 13 take 39 of the 40.
    style.smallestSize = 8;
    layout.update("一二三四五六", style, 40, 65);
    EXPECT_EQ(layout.characterCount(), 6);
    EXPECT_EQ(layout.caret(1).left, 13);  // two lines of three
    layout.update("Unbreakable", style, 70, 100);
    EXPECT_EQ(layout.lineCount(), 1);  // rather smaller than torn
}

TEST(TextLayout, FindsLinksAndCarets) {
    TextLayout layout;
    layout.update("一<link=\"7\">二<b>三</b>四</link>五", styled(), 60, 100);  // 一二三|四五
    ASSERT_EQ(layout.links().size(), 1u);
    const RichText::Link& link = layout.links()[0];
    EXPECT_EQ(link.id, "7");
    EXPECT_EQ(link.text, "二三四");
    // A range that crosses a line break gives one box per line: 二三 from 20 to 60, then 四 from 0 to
    // 20.
    const auto boxes = layout.boxes(static_cast<int>(link.begin), static_cast<int>(link.end));
    ASSERT_EQ(boxes.size(), 2u);
    EXPECT_EQ(boxes[0].left, 20);
    EXPECT_EQ(boxes[0].right, 60);
    EXPECT_EQ(boxes[1].right, 20);
    EXPECT_EQ(layout.linkAt({30, -10}), &link);
    // Adding the top of the second box, which is negative, moves the point from the first line
    // into the second.
    EXPECT_EQ(layout.linkAt({10, -10 + boxes[1].top}), &link);
    EXPECT_EQ(layout.linkAt({10, -10}), nullptr);
    EXPECT_EQ(layout.linkAt({30, -10 + boxes[1].top}), nullptr);

    const std::string text = "一二三四 abc\n";
    layout.update(text, styled(), 60, 100);
    // The loop includes the index behind the last character, since a caret can stand there too. A
    // point just right of a caret must lead back to the same index, even on the empty last line.
    for (int i = 0; i <= layout.characterCount(); ++i) {
        const Area caret = layout.caret(i);
        EXPECT_EQ(layout.characterAt({caret.left + 1, (caret.top + caret.bottom) / 2}), i);
    }
    EXPECT_EQ(layout.caret(9).left, 0);  // after the last line end
    // Points outside the text go to the nearest end instead of failing, and so does a caret index
    // that is too large.
    EXPECT_EQ(layout.characterAt({-50, 50}), 0);
    EXPECT_EQ(layout.characterAt({500, -500}), 9);
    EXPECT_EQ(layout.caret(99).top, layout.caret(9).top);
}

TEST(TextLayout, PlacesSpritesAmongTheText) {
    const auto texture = make<Texture>();
    texture->setPicture({4, 2, std::vector<u8>(32)});
    const auto digit = make<Sprite>();
    digit->texture = texture;
    // The sprite is the right half of the upper row: two by one pixels, so u begins at 2 / 4.
    digit->x = 2, digit->width = 2, digit->height = 1;
    TextStyle style = styled();
    style.sprites.emplace().set("1", digit);
    TextLayout layout;
    layout.update("一<sprite=1><sprite=2>二", style, 1000, 100);
    // The sprite is as high as the text and keeps its proportions, hence 40 wide. The name 2 isn't
    // in the set, so that tag takes no room and makes no image.
    EXPECT_EQ(layout.size().x, 20 + 40 + 20);
    ASSERT_EQ(layout.images().size(), 1u);
    const Mesh& mesh = layout.images()[0].mesh;
    ASSERT_EQ(mesh.vertices.size(), 4u);
    EXPECT_EQ(mesh.vertices[0].x, 20);
    EXPECT_EQ(mesh.vertices[2].x, 60);
    EXPECT_EQ(mesh.vertices[1].u, 0.5f);
    EXPECT_EQ(mesh.vertices[3].v, 0.5f);
}

TEST(TextLayout, WorksOnlyWhenSomethingChanged) {
    TextLayout layout;
    EXPECT_TRUE(layout.update("一", styled(), 100, 100));
    // The style is compared by its values: this is another object with the same content.
    EXPECT_FALSE(layout.update("一", styled(), 100, 100));
    EXPECT_TRUE(layout.update("一", styled(21), 100, 100));
    EXPECT_TRUE(layout.update("二", styled(21), 100, 100));
    EXPECT_TRUE(layout.update("二", styled(21), 50, 100));
}

TEST(TextLayout, ManyLongTextsShareWhatTheyMayTake) {
    const std::string notice(20'000, 'a'), endless(300'000, 'b');
    const auto shown = [](TextLayout& layout, const std::string& text) {
        layout.update(text, styled(), 1000, 1e9f);
        return layout.characterCount();
    };
    TextLayout late;
    {
        std::vector<TextLayout> crowd(100);
        int all = 0;
        // Together they ask for 30 million characters and get less than 2 million, because the
        // layouts draw on a common supply.
        for (TextLayout& one : crowd) all += shown(one, endless);
        EXPECT_LT(all, 2'000'000);
        EXPECT_GT(shown(crowd[0], endless), 20'000);  // it gave back what it had
        EXPECT_LT(shown(late, notice), 20'000);
        // A short text still gets through whole when the supply is low. It also changes the text
        // of late, without which the last update would find nothing new and keep the shortened
        // notice.
        EXPECT_EQ(shown(late, "确定"), 2);
    }
    EXPECT_EQ(shown(late, notice), 20'000);
}

TEST(TextLayout, FollowsWhenTheGlyphAtlasWasFull) {
    TextLayout before, layout;
    before.update("国", styled(), 100, 100);
    const Ref<Texture> old = before.texture();
    // Each turn adds a large character the atlas hasn't seen, until the layout gets another
    // texture than the old one.
    for (char32_t c = 0x4E00; layout.texture() == nullptr || layout.texture() == old; ++c)
        layout.update(asText({&c, 1}), styled(250), 300, 300);
    EXPECT_EQ(before.texture(), old);  // still good for what was drawn
    // Text, style and box are the same as before, yet it works again, because its glyphs lie in a
    // generation that is over.
    EXPECT_TRUE(before.update("国", styled(), 100, 100));
    EXPECT_EQ(before.texture(), layout.texture());
    EXPECT_GT(before.mesh().vertices[1].y, before.mesh().vertices[0].y);
}

}  // namespace
