/*
 * Draws sprites and layered figures and compares single pixels, to pin down their place, blending,
 * order, batching and settings. The helpers place a sprite or a coloured square, draw it with
 * look() at 100 pixels per unit and read colours with at() from the lower left. Textures come from
 * rows of letters, the upper row first, with one letter for each pixel. Where several cases share
 * a test, the objects of one are destroyed before the next, or they would cover it.
 */
#include "engine/render/sprite_renderer.hpp"
#include "engine/render/layered_renderer.hpp"
#include "engine/render/painter.hpp"
#include "engine/scene/layers.hpp"
#include "tests/support/picture_test.hpp"

namespace {

using Sprites = PictureTest;

TEST_F(Sprites, StandOnTheirPivotAndCanBeMirrored) {
    const auto texture = drawTexture({"kkkk", "krgk", "kbwk", "kkkk"});
    struct Case {
        bool flipX, flipY;
        std::string lowerLeft, upperLeft, upperRight;
    };
    for (const Case& c :
         {Case{false, false, "0000ff", "ff0000", "00ff00"}, Case{true, false, "ffffff", "00ff00", "ff0000"},
          Case{false, true, "ff0000", "0000ff", "ffffff"}}) {
        // The rectangle leaves out the black frame, and the four inner pixels differ, so each kind
        // of mirroring gives another pattern.
        const auto sprite = Sprite::whole(texture);  // its inner pixels
        sprite->x = sprite->y = 1;
        sprite->width = sprite->height = 2;
        // Counted in pixels of the sprite, (1, 1) is the middle of 2 x 2. The sprite therefore
        // covers 140 to 160 by 40 to 60 around pixel (150, 50), and mirroring must not move it.
        sprite->pivot = {1, 1};
        const auto renderer = place(sprite, 0.5f, 0);
        renderer->transform()->localScale = {10, 10, 1};
        renderer->flipX = c.flipX;
        renderer->flipY = c.flipY;
        look("mirrored");
        EXPECT_EQ(at(141, 41), c.lowerLeft);
        EXPECT_EQ(at(141, 58), c.upperLeft);
        EXPECT_EQ(at(158, 58), c.upperRight);
        EXPECT_EQ(at(138, 50) + at(161, 50) + at(150, 38) + at(150, 61), std::string(24, '0'));
        renderer->object()->destroyNow();
    }
}

TEST_F(Sprites, BlendTheirColorWithWhatIsBehind) {
    placeSquare(Color(0, 0, 1), 0, 0, 50);
    // Reaches from 85 to 135 over the blue from 75 to 125, which leaves blue alone at 80, both at
    // 100 and half red on black at 130.
    placeSquare(Color(1, 0, 0, 0.5f), 0.1f, 0, 50);
    look("blended");
    EXPECT_EQ(at(80, 50), "0000ff");
    EXPECT_EQ(at(100, 50), "80007f");
    EXPECT_EQ(at(130, 50), "800000");
}

TEST_F(Sprites, KeepTheirBordersWhenSliced) {
    const auto sprite = Sprite::whole(drawTexture({"rrrrr", "rgggr", "rgggr", "rgggr", "rrrrr"}));
    sprite->borderLeft = sprite->borderRight = sprite->borderTop = sprite->borderBottom = 1;
    const auto renderer = place(sprite, 0, 0);
    renderer->sliced = true;
    // Makes 100 x 40 pixels of a 5 x 5 texture. The border keeps its single pixel, so green begins
    // at (51, 31); plain stretching would make it 20 pixels wide.
    renderer->size = {1, 0.4f};
    look("sliced");
    EXPECT_EQ(at(50, 50) + at(149, 50) + at(100, 30) + at(100, 69), "ff0000ff0000ff0000ff0000");
    EXPECT_EQ(at(51, 31) + at(148, 68), "00ff0000ff00");
    EXPECT_EQ(at(49, 50) + at(100, 70), "000000000000");
}

TEST_F(Sprites, AreDrawnByLayerThenOrderThenDistanceThenAge) {
    sortingLayers().set({"ground", "", "top"});
    struct Look {
        const char* layer;
        int order;
        float z;
    };
    // Numbers are chosen to break shortcuts. Subtracting INT32_MIN from INT32_MAX overflows, and
    // cut to 16 bits -65536 would become 0 and rise above -32768. Where layer or order decides,
    // the upper one is never nearer, so distance can't help it.
    const std::pair<Look, Look> cases[] = {
        // the second one is on top
        {{"ground", INT32_MAX, 0}, {"", INT32_MIN, 5}},
        {{"unknown", 7, 0}, {"top", 0, 0}},
        {{"", INT32_MIN, 0}, {"", INT32_MAX, 5}},
        {{"", -65536, 0}, {"", -32768, 5}},
        {{"", 3, 2}, {"", 3, 1}},
        {{"", 0, 0}, {"", 0, 0}},
    };
    for (const auto& [below, above] : cases) {
        std::vector<Ref<SpriteRenderer>> both;
        const bool sameLook =
            std::tuple(below.layer, below.order, below.z) == std::tuple(above.layer, above.order, above.z);
        // When the looks differ, the upper one is made first, so that age alone would put it
        // below. When they are the same, age is all that decides and the later one must win.
        for (const bool isAbove : {!sameLook, sameLook}) {  // otherwise the wrong order
            const Look& l = isAbove ? above : below;
            both.push_back(placeSquare(isAbove ? Color(0, 1, 0) : Color(1, 0, 0), 0, 0, 20));
            both.back()->sortingLayer = l.layer;
            both.back()->sortingOrder = l.order;
            both.back()->transform()->localPosition.z = l.z;
        }
        look("sorted");
        EXPECT_EQ(at(100, 50), "00ff00") << above.layer << above.order;
        for (const auto& r : both) r->object()->destroyNow();
    }
    sortingLayers().set({""});
}

TEST_F(Sprites, AreDrawnInFewCallsWithoutChangingWhatCoversWhat) {
    const auto red = Sprite::whole(drawTexture({"r"})), green = Sprite::whole(drawTexture({"g"}));
    for (int i = 0; i < 40; ++i) {
        const auto tile = place(i % 2 ? red : green, -0.95f + 0.1f * static_cast<float>(i % 20), i < 20 ? 0.2f : 0.1f);
        // Tiles stand 10 pixels apart and are 10.3 wide. So thin an overlap must not count as
        // covering, or the alternating colours would need far more than two calls.
        tile->transform()->localScale = {10.3f, 10.3f, 1};  // covers the seams
        tile->sortingOrder = i;
    }
    look("tiles");
    // drawCalls runs on from frame to frame, so only the difference around one more drawing tells
    // anything.
    int before = thePainter().drawCalls;
    theScreen().draw();
    EXPECT_EQ(thePainter().drawCalls - before, 2);
    EXPECT_EQ(at(5, 70) + at(15, 70), "00ff00ff0000");

    for (int i = 0; i < 4; ++i) {  // a pile: each covers the one before
        // Cards are 30 pixels wide and 10 apart, so each hides part of the one before: green shows
        // at 70, red at 80 and green again at 90.
        const auto card = place(i % 2 ? red : green, -0.2f + 0.1f * static_cast<float>(i), -0.3f);
        card->transform()->localScale = {30, 20, 1};
        card->sortingOrder = 100 + i;
    }
    look("pile");
    EXPECT_EQ(at(70, 20) + at(80, 20) + at(90, 20) + at(120, 20), "00ff00ff000000ff00ff0000");
    before = thePainter().drawCalls;
    theScreen().draw();
    // The third card has to come after the red one it covers, and the fourth after the third, so
    // these two need calls of their own.
    EXPECT_EQ(thePainter().drawCalls - before, 4);  // the pile's first two join the tiles
}

// ---- Materials ----

TEST_F(Sprites, TakeSettingsFromTheirMaterialAndTheirOwnProperties) {
    const auto renderer = placeSquare(Color(), 0, 0, 20);
    renderer->sprite = Sprite::whole(drawTexture({"g"}));
    renderer->material = make<Material>();
    const auto own = make<PropertyBlock>();
    const auto show = [&](const char* shader) {
        renderer->material->shader = shader;
        renderer->setProperties(own);
        look("properties");
        return at(100, 50);
    };
    // Green weighs 0.587 in the grey: 0.587 * 255 is about 150, or 96 in hexadecimal.
    EXPECT_EQ(show("gray"), "969696");
    EXPECT_EQ(show("tinted"), "00ff00");
    renderer->material->numbers.set("_Alpha", 0.2f);
    EXPECT_EQ(show("tinted"), "003300");
    // The renderer's own value goes before the 0.2 of the material.
    own->setNumber(propertyId("_Alpha"), 1);
    own->setNumber(propertyId("_GrayColorToggle"), 1);
    EXPECT_EQ(show("tinted"), "969696");
    own->clear();
    // A texture set this way replaces that of the sprite.
    own->setTexture(propertyId("_MainTex"), drawTexture({"b"}));
    EXPECT_EQ(show("default"), "0000ff");
    // An unknown shader name still draws, with the same result as "default".
    EXPECT_EQ(show("no such shader"), "0000ff");

    own->clear();  // the renderer has its own copy
    const auto read = make<PropertyBlock>();
    renderer->getProperties(read);
    EXPECT_TRUE(read->has(mainTexture()));
    // The copy holds no alpha since own was cleared before; reading it gives 0 and not the
    // material's 0.2.
    EXPECT_EQ(read->number(propertyId("_Alpha")), 0);
}

TEST_F(Sprites, CanBeLayeredIntoOneFigure) {
    const auto object = make<SceneObject>("figure");
    const auto figure = object->add<LayeredRenderer>();
    figure->size = 1;
    figure->material = make<Material>();
    figure->material->shader = "layered";
    const auto p = make<PropertyBlock>();
    const auto set = [&](const std::string& name, float value) { p->setNumber(propertyId(name), value); };
    const std::pair<std::string, const char*> layers[] = {{"R", "r."}, {"G", "gg"}, {"B", "bbb"}};
    float width = 0.2f;
    // Widths of 0.2, 0.4 and 0.6 put R at 90 to 110, G at 80 to 120 and B, moved by 0.1, at 80 to
    // 140. The right half of R is empty, so red ends at 100.
    for (const auto& [letter, row] : layers) {  // R covers the left of G, G the middle of B
        p->setTexture(propertyId("_Tex" + letter), drawTexture({row}));
        p->setColor(propertyId("_UvRectTex" + letter), Color(1, 1, 0, 0));
        set("_ScaleTex" + letter + "X", width);
        set("_ScaleTex" + letter + "Y", 0.4f);
        width += 0.2f;
    }
    set("_PosOffsetTexBX", 0.1f);
    const auto colors = [&] {
        figure->setProperties(p);
        look("figure");
        return at(82, 50) + " " + at(95, 50) + " " + at(105, 50) + " " + at(125, 50) + " " + at(138, 50);
    };
    EXPECT_EQ(colors(), "00ff00 ff0000 00ff00 0000ff 0000ff");
    set("_FlipXToggle", 1);
    // The figure is mirrored as a whole around 100, the offset included: B now covers 60 to 120
    // and is missing at 125 and 138.
    EXPECT_EQ(colors(), "00ff00 00ff00 ff0000 000000 000000");
    set("_FlipXToggle", 0);
    set("_GShowToggle", 0);
    set("_Alpha", 0.2f);  // as one: nothing shines through
    EXPECT_EQ(colors(), "000033 330000 000033 000033 000033");

    set("_Alpha", 1);
    set("_ShadowAlpha", 1);
    placeSquare(Color(), 0, 0, 200)->sortingOrder = -1;
    // Skips four colours of six digits with their spaces, 4 * 7 = 28, and leaves the one at 138.
    EXPECT_EQ(colors().substr(28), "0000ff");
    // _ShadowAlpha alone draws no shadow; the material must also switch it on with _Shadow.
    EXPECT_EQ(at(150, 55), "ffffff");
    figure->material->numbers.set("_Shadow", 1);
    EXPECT_EQ(colors().substr(28), "0000ff");
    EXPECT_EQ(at(146, 57), "000000");  // it leans to the right
    set("_ShadowAlpha", 0);
    // Called to hand over the properties and draw again; the next line reads the new picture.
    colors();
    EXPECT_EQ(at(146, 57), "ffffff");
    figure->material->numbers.set("_ShadowAlpha", 1);
    const auto fromPool = make<PropertyBlock>();  // says nothing of the shadow
    for (const char* name : {"_TexB", "_UvRectTexB"}) {
        fromPool->setTexture(propertyId(name), p->texture(propertyId(name)));
        fromPool->setColor(propertyId(name), p->color(propertyId(name)));
    }
    for (const char* name : {"_ScaleTexBX", "_ScaleTexBY", "_PosOffsetTexBX"})
        fromPool->setNumber(propertyId(name), p->number(propertyId(name)));
    // Replaces all that p held. If the old _ShadowAlpha of 0 stayed, it would hide the material's
    // 1 and the shadow would be missing.
    p->copyFrom(fromPool);
    colors();
    EXPECT_EQ(at(146, 57), "000000");
}

}  // namespace
