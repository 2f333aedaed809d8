/*
 * Checks how texts find the links in their markup, hide the tags, and turn links into areas to
 * tap, underlines and small pictures. Most tests set a text, let a frame pass so that the layout
 * and the link boxes exist, and then tap or read places worked out from the layout. Two notations
 * are covered, the one with href and the shorter one for templates, which also has its own
 * control.
 */
#include "client/data/config/game_db_config.hpp"
#include "client/ui/text/href_link_text.hpp"
#include "client/ui/text/hyper_link_text.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// A literal rather than a constant, so that it joins the strings beside it. The output has
// no-break spaces where the text had plain ones; an expected text with plain spaces would not
// match.
#define NB "\u00A0"

class LinkTextsTest : public UiTest {
protected:
    /// Its upper left corner is at 100, 300.
    template<class T> Ref<T> text(const std::string& shown, Vector2 size = {200, 200}) {
        const auto label = add<T>("text", {100 + size.x / 2, 300 - size.y / 2}, size);
        label->text = shown;
        label->fontSize = 20;
        // Notes each picture asked for, in order. "none" has a name but yields no picture, which
        // is the case of a file that can't be had.
        label->createEmoji = [this](const std::string& name) -> Ref<Image> {
            asked += name + " ";
            return name == "none" ? nullptr : make<SceneObject>(name)->add<Image>();
        };
        return label;
    }
    // Writes each link with the number of its boxes, one for each line it covers.
    static std::string areas(const Ref<LinkText>& label) {
        std::string all;
        for (const auto& link : label->m_HrefInfos())
            all += link->name + ":" + std::to_string(link->boxes.size()) + " ";
        return all;
    }
    std::string asked;
};

TEST_F(LinkTextsTest, LinksAreFoundAndTheirTagsHidden) {
    const auto label = text<HrefLinkText>("");
    // The indices count vertices, four for each visible character: the 7 characters of "one two"
    // are 0 to 27, and the second character of the next text is 4 to 7. A target with a space, an
    // empty one or a missing end tag makes no link, and the tags stay readable.
    const struct {
        std::string from, to, links;
    } cases[] = {
        {"a b", "a" NB "b", ""},
        {"<a href=x>one two</a>", "one" NB "two", "x 0-27 "},
        {"中<ahref=x>文</a><a" NB "href=y>b</a>", "中文b", "x 4-7 y 8-11 "},  // servers' texts have such spaces
        {"<a href=x y>b</a><a href=>c</a><a href=z>d", "<a" NB "href=x" NB "y>b</a><a" NB "href=>c</a><a" NB "href=z>d",
         ""},
    };
    for (const auto& c : cases) {
        label->text = c.from;
        EXPECT_EQ(label->GetOutputText(), c.to);
        std::string links;
        for (const auto& link : label->m_HrefInfos())
            links += link->name + " " + std::to_string(link->startIndex) + "-" + std::to_string(link->endIndex) + " ";
        EXPECT_EQ(links, c.links);
    }
}

TEST_F(LinkTextsTest, EveryLineOfALinkCanBeTapped) {
    const auto label = text<HrefLinkText>(
        "这是 <a href=ItemId@1><color=#00ff00>一把非常非常非常非常非常非常非常非常长的剑</color></a> 吗");
    std::string log;
    label->onHrefClick.add([&](const std::string& target) { log += target + " "; });
    frames(1);
    EXPECT_EQ(areas(label), "ItemId@1:3 ");
    const float line = label->layout().caret(0).height();
    // Gives the middle of a row, measured down from the label's upper edge, so a tap can't fall
    // between two lines.
    const auto at = [&](float x, int row) { return Vector2(100 + x, 300 - line * (static_cast<float>(row) + 0.5f)); };
    tap(at(20, 0));   // before it
    tap(at(190, 2));  // behind it
    EXPECT_EQ(log, "");
    for (const int row : {0, 1, 2}) tap(at(60, row));
    EXPECT_EQ(log, "ItemId@1 ItemId@1 ItemId@1 ");
    // The same words may lead elsewhere.
    label->text = std::string(label->text).replace(label->text.find("@1"), 2, "@2");
    frames(1);
    EXPECT_EQ(areas(label), "ItemId@2:3 ");
}

TEST_F(LinkTextsTest, LinksFromTheLeftEdgeHaveABoxForEachLine) {
    // Twenty characters of 20 fill a width of 200 twice. A height below 24 shows that the first
    // box covers one line and not both.
    const auto label = text<HrefLinkText>("<a href=x>一二三四五六七八九十一二三四五六七八九十</a>");
    frames(1);
    EXPECT_EQ(areas(label), "x:2 ");
    EXPECT_LT(label->m_HrefInfos()[0]->boxes[0].height(), 24);
}

TEST_F(LinkTextsTest, UnderlinesHaveTheLinksColour) {
    text<HrefLinkText>("<a href=x><color=#ff0000>    一    </color></a>");
    text<HrefLinkText>("\n<a href=PlayerName@x><color=#ff0000>    一    </color></a>\n<a href=y>    一    </a>");
    look("links", 400, 400);
    int red = 0;
    // This column runs through the spaces that begin the links, where no character leaves a mark,
    // so red can only come from an underline. Of the two red links just one leaves a row, one
    // pixel high.
    for (int y = 200; y < 300; ++y) red += at(103, y) == "ff0000";
    EXPECT_EQ(red, 1);
}

TEST_F(LinkTextsTest, FacesThatAreMissingCostOnlyThemselves) {
    // The names stand for four cases: 1, 2 and 3 have pictures, "none" is listed but has no
    // picture, and "unknown" isn't listed, so it must not even be asked for. The faces after a bad
    // one still have to appear.
    for (const char* known : {"1", "none", "2", "3"})
        GameDBConfig::Instance()->m_FaceImageDataDic.set(known, make<FaceImageData>());
    const auto label = text<HrefLinkText>(
        "a<a href=Emoji@-1>　</a><a href=Emoji@>　</a><a href=Emoji@-none>　</a><a href=Emoji@-unknown>　</a><a href=Emoji@-2>　</a>");
    frames(2);
    EXPECT_EQ(asked, "1 none 2 ");
    ASSERT_EQ(label->listImage.size(), 2);
    const auto first = label->listImage[0];
    EXPECT_EQ(first->rect()->size(), Vector2(20, 20));
    EXPECT_NEAR(first->transform()->position().x, 100 + label->layout().caret(1).left, 1);
    label->text = "b<a href=Emoji@-3>　</a>";
    // A picture that no longer fits the text goes in two steps, invisible in the first frame and
    // destroyed in the next.
    frames(1);
    EXPECT_EQ(first->color.a, 0);  // it would stand beside its place
    frames(1);
    EXPECT_FALSE(first->object());
    EXPECT_EQ(label->transform()->childCount(), 1);
}

TEST_F(LinkTextsTest, TemplatesHaveASimplerNotation) {
    const auto label = text<HyperLinkText>("");
    const auto control = label->object()->add<VyUGUIHyperLinkText>();
    EXPECT_EQ(static_cast<int>(control->ctrlType()), 16);
    control->setText("<a=shop>buy</a> <a=x y>no</a><a=e-3>[a long smile]</a>b");
    label->hyperlinkColor = {1, 0.5f, 0, 1};
    // Colour and emoji setting change after the text was set, so the output has to be built anew.
    // The half green becomes 7f: 127.5 is cut, not rounded.
    control->setParseEmoji(true);
    EXPECT_EQ(label->GetOutputText(), "<color=#ff7f00ff>buy</color> <a=x y>no</a><color=#ff7f00ff>　 </color>b");
    frames(2);
    EXPECT_EQ(asked, "3 ");
    const auto tapAt = [&](int character) {
        const Area caret = label->layout().caret(character);
        tap({100 + caret.left + 2, 300 + caret.top - 5});
    };
    // The opening colour tag is 17 characters long and tags keep their places in the layout, so 17
    // is the first letter of "buy". The vertices are counted the same way below.
    tapAt(17);  // nobody listens
    frames(1, 1);
    std::string log;
    label->hrefClick = [&](const std::string& target) { log += target + " "; };
    tapAt(17);
    tapAt(static_cast<int>(charactersOf(label->GetOutputText()).size()) - 1);
    EXPECT_EQ(log, "shop ");
    label->hyperlinkColor = {0, 0, 1, 1};
    frames(1);
    EXPECT_EQ(label->mesh().vertices[4 * 17].color, 0xFFFF0000);
}

TEST_F(LinkTextsTest, ControlsFitTheirText) {
    const auto label = text<HrefLinkText>("一二三四五六七八九十一二三四五六七八九十");
    label->SetRectTransformHeightSizeDelta();
    // The given width holds 10 of the 20 characters, so the height is that of two lines. At 1000
    // they fit into one, which gives the height of a single line.
    EXPECT_EQ(label->rect()->size(), Vector2(200, 2 * label->preferredSize(1000).y));
    label->SetRectTransformWidthSizeDelta();
    EXPECT_EQ(label->rect()->size().x, 400);
}

}  // namespace
