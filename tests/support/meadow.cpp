/*
 * Builds a meadow to draw in tests without needing picture files. Shapes, given as distance
 * functions, are painted into atlases whose sprites are then kept by name; the constructor sets
 * ground tiles, trees and figures from them. Painting comes first, since everything later looks
 * its sprite up by name. Monsters show a plain sprite, while heroes are layered renderers that get
 * their parts through a property block, and animate() moves both kinds on by exchanging pictures.
 */
#include "meadow.hpp"
#include <cmath>
#include <functional>
#include "engine/core/random.hpp"
#include "engine/scene/scene_object.hpp"

namespace {

struct Point {
    float x, y;
};
/// How far a point is outside of a shape, in pixels.
using Shape = std::function<float(Point)>;

// The distance from the centre in radii, less 1, scaled by the smaller radius: 0 on the edge and
// negative inside. With a radius of 30, a point 33 away gives (1.1 - 1) * 30 = 3. This is exact
// for circles and an estimate for other ellipses.
Shape ellipse(float x, float y, float rx, float ry) {
    return [=](Point p) { return (std::hypot((p.x - x) / rx, (p.y - y) / ry) - 1) * std::min(rx, ry); };
}
// Finds the nearest point of the segment; clamping t to 0..1 makes the ends round. From (0, 0) to
// (10, 0) with thickness 2, the point (5, 3) has t = 0.5 and lies 3 - 1 = 2 outside. The ends must
// differ, as their squared distance is a divisor.
Shape line(Point a, Point b, float thick) {
    return [=](Point p) {
        const Point d{b.x - a.x, b.y - a.y};
        const float t = std::clamp(((p.x - a.x) * d.x + (p.y - a.y) * d.y) / (d.x * d.x + d.y * d.y), 0.0f, 1.0f);
        return std::hypot(p.x - a.x - t * d.x, p.y - a.y - t * d.y) - thick / 2;
    };
}

// A square with round corners, measured from a smaller square inside it and then reduced by the
// rounding. For a half side of 20 and a rounding of 11, a point 22 to the right of the centre
// gives 22 - 20 + 11 - 11 = 2.
Shape box(float x, float y, float half, float round) {
    return [=](Point p) {
        const float dx = std::max(std::abs(p.x - x) - half + round, 0.0f);
        return std::hypot(dx, std::max(std::abs(p.y - y) - half + round, 0.0f)) - round;
    };
}

/// A picture whose sprites are laid out in rows, each with a repeated edge so that neighbours don't shine in.
class Atlas {
public:
    Atlas(int width, int height) : picture_(Picture::empty(width, height)) {}

    /// Coordinates grow to the right and down.
    void begin(const std::string& name, int width, int height, Point pivot) {
        // Starts a new row below the highest sprite of the last one. A sprite 60 wide takes 64
        // with its edges, so exactly four fit into a width of 256. The height isn't checked, so
        // the picture must be made large enough.
        if (x_ + width + 4 > picture_.width) x_ = 0, y_ += std::exchange(row_, 0);
        row_ = std::max(row_, height + 4);
        left_ = x_ + 2, top_ = y_ + 2, width_ = width, height_ = height;
        x_ += width + 4;
        const auto s = make<Sprite>();
        s->name = name;
        s->x = static_cast<float>(left_), s->y = static_cast<float>(top_);
        s->width = static_cast<float>(width), s->height = static_cast<float>(height);
        // Painting counts down from the top, but the pivot is stored from the bottom: 84 in a
        // sprite 90 high becomes 6.
        s->pivot = {pivot.x, s->height - pivot.y};
        made.push_back(s);
    }
    // Paints onto the sprite that begin() started last. Later shapes cover earlier ones, so the
    // order of the calls is the order from back to front.
    void fill(const Shape& shape, Color color, float grain = 0) {
        for (int y = -2; y < height_ + 2; ++y)
            for (int x = -2; x < width_ + 2; ++x) {
                // Positions in the two-pixel edge are clamped to the nearest pixel of the sprite,
                // which repeats its border. The half aims at the pixel's middle.
                const Point p{static_cast<float>(std::clamp(x, 0, width_ - 1)) + 0.5f,
                              static_cast<float>(std::clamp(y, 0, height_ - 1)) + 0.5f};
                // Softens the outline over one pixel: half a pixel inside covers fully, the
                // outline itself by half, and half a pixel outside not at all.
                const float cover = std::clamp(0.5f - shape(p), 0.0f, 1.0f) * color.a;
                // The noise runs from 0 to 1, so a grain of 0.2 changes the brightness by at most
                // a tenth either way.
                const float light = 1 + grain * (noise(p) - 0.5f);
                blend(left_ + x, top_ + y, {color.r * light, color.g * light, color.b * light, cover});
            }
    }
    // Comes after all painting. The sprites of an atlas share one texture and have none until now,
    // yet show() needs its size.
    void finish() {
        const auto texture = make<Texture>();
        texture->setPicture(picture_);
        for (const auto& s : made) s->texture = texture;
    }

    std::vector<Ref<Sprite>> made;

private:
    // Blocks of 3 by 2 pixels share a value. It depends on nothing but the place in the sprite, so
    // painting again gives the same grain.
    static float noise(Point p) {
        const float n = std::sin(std::floor(p.x / 3) * 12.9898f + std::floor(p.y / 2) * 78.233f) * 43758.5453f;
        return n - std::floor(n);
    }
    // Lays a colour over what is there, where both may be partly transparent. Dividing by the
    // resulting alpha keeps soft edges from darkening: half a cover on an empty pixel gives alpha
    // 0.5 and the full colour.
    void blend(int x, int y, Color c) {
        u8* pixel = &picture_.pixels[static_cast<std::size_t>(4 * (y * picture_.width + x))];
        const float before = static_cast<float>(pixel[3]) / 255, after = c.a + before * (1 - c.a);
        // Nothing there and nothing added: the division below would be by zero.
        if (after <= 0) return;
        const float parts[] = {c.r, c.g, c.b};
        for (int i = 0; i < 3; ++i) {
            const float old = static_cast<float>(pixel[i]) / 255;
            const float mixed = (parts[i] * c.a + old * before * (1 - c.a)) / after;
            pixel[i] = static_cast<u8>(std::clamp(mixed, 0.0f, 1.0f) * 255 + 0.5f);
        }
        pixel[3] = static_cast<u8>(after * 255 + 0.5f);
    }

    Picture picture_;
    int x_ = 0, y_ = 0, row_ = 0;
    int left_ = 0, top_ = 0, width_ = 0, height_ = 0;
};

// Far enough inside at every point to cover each pixel fully.
const Shape everywhere = [](Point) { return -9.0f; };

void paintGround(Atlas& a) {
    for (int i = 0; i < 4; ++i) {
        a.begin("grass" + std::to_string(i), 60, 40, {0, 40});
        a.fill(everywhere, {0.36f, 0.55f, 0.24f}, 0.12f);
        const float at = 12 * static_cast<float>(i);
        if (i % 2) a.fill(line({10 + at, 24}, {13 + at, 14}, 2), {0.45f, 0.68f, 0.3f});
        if (i == 3)
            for (const float x : {18.0f, 30.0f}) a.fill(ellipse(x, x / 2, 2.5f, 2.5f), {0.95f, 0.9f, 0.5f});
    }
}
void paintPath(Atlas& a) {
    a.begin("path", 60, 40, {0, 40});
    a.fill(everywhere, {0.66f, 0.56f, 0.4f}, 0.15f);
    a.fill(ellipse(20, 15, 5, 3), {0.58f, 0.49f, 0.36f});
    a.begin("water", 60, 40, {0, 40});
    a.fill(everywhere, {0.2f, 0.42f, 0.62f}, 0.05f);
    a.fill(line({8, 12}, {24, 12}, 2), {0.4f, 0.62f, 0.78f});
    a.fill(line({34, 28}, {48, 28}, 2), {0.4f, 0.62f, 0.78f});
}
// The pivot lies at the foot of the trunk, so a tree's position is where it stands on the ground,
// and the shadow is painted first to lie under it.
void paintThings(Atlas& a) {
    a.begin("tree", 120, 150, {60, 142});
    a.fill(ellipse(60, 140, 34, 9), {0, 0, 0, 0.3f});
    a.fill(line({60, 138}, {60, 90}, 14), {0.4f, 0.27f, 0.16f}, 0.3f);
    for (const auto& [x, y, r] : {std::tuple(38.0f, 72.0f, 30.0f), {82, 72, 30}, {60, 48, 38}}) {
        a.fill(ellipse(x, y, r, r), {0.16f, 0.36f, 0.15f}, 0.2f);
        a.fill(ellipse(x - 5, y - 6, r * 0.7f, r * 0.7f), {0.24f, 0.48f, 0.2f}, 0.2f);
    }
    a.begin("bubble", 40, 40, {20, 40});
    a.fill(box(20, 20, 20, 11), {0.3f, 0.2f, 0.12f});
    // Being 3 pixels smaller on each side, it leaves the dark box visible as a frame.
    a.fill(box(20, 20, 17, 8), {0.98f, 0.95f, 0.85f});
}
/// Four steps of each part.
void paintFigures(Atlas& a, Color coat, const std::string& kind) {
    for (int i = 0; i < 4; ++i) {
        // The sine gives about 0, 7, 0 and -7: legs together, apart, together, and apart the other
        // way. In the two wide steps the body sinks by 1.5 pixels, as y grows downwards.
        const float swing = 7 * std::sin(static_cast<float>(i) * 1.57f), bob = i % 2 ? 1.5f : 0;
        const std::string step = std::to_string(i);
        a.begin(kind + step, 60, 90, {30, 84});
        a.fill(line({26, 58}, {26 - swing, 80}, 8), {0.25f, 0.2f, 0.2f});
        a.fill(line({34, 58}, {34 + swing, 80}, 8), {0.3f, 0.24f, 0.22f});
        a.fill(line({30, 36 + bob}, {30, 56 + bob}, 24), coat, 0.15f);
        a.fill(line({19, 34 + bob}, {14 + swing / 2, 52 + bob}, 7), {coat.r * 0.8f, coat.g * 0.8f, coat.b * 0.8f});
        a.fill(ellipse(30, 17 + bob, 11, 12), {0.93f, 0.76f, 0.6f});
        a.fill(ellipse(30, 11 + bob, 12, 8), {0.3f, 0.18f, 0.1f});
        for (const float x : {26.0f, 34.0f}) a.fill(ellipse(x, 19 + bob, 1.5f, 2), {0.1f, 0.1f, 0.1f});
    }
}
void paintGear(Atlas& a) {
    for (int i = 0; i < 4; ++i) {
        const float swing = 5 * std::sin(static_cast<float>(i) * 1.57f);
        // As large as a figure, but with its pivot at x = 10 instead of 30, which moves the sword
        // 20 pixels to the right of the body.
        a.begin("sword" + std::to_string(i), 60, 90, {10, 84});
        a.fill(line({20, 50}, {46 + swing, 12}, 5), {0.55f, 0.6f, 0.7f});
        a.fill(line({17, 42}, {27, 50}, 4), {0.8f, 0.6f, 0.2f});
        // The pivot lies 14 pixels below the picture, as the wings are only 70 high; this lifts
        // them to the figure's back.
        a.begin("wings" + std::to_string(i), 120, 70, {60, 84});
        for (const float side : {-1.0f, 1.0f})
            for (int feather = 0; feather < 4; ++feather) {
                const float f = static_cast<float>(feather);
                // Feathers get shorter and thinner downwards: the first reaches 50 pixels out and
                // is 9 thick, the last 32 and 6.
                a.fill(line({60 + side * 8, 40}, {60 + side * (50 - 6 * f), 12 + 14 * f - swing}, 9 - f),
                       {0.95f - 0.06f * f, 0.9f, 1.0f, 0.95f});
            }
    }
}
}  // namespace

void Meadow::paint() {
    // Sprites from all atlases go into one dictionary, so their names must differ between atlases,
    // too.
    const auto take = [&](Atlas& atlas) {
        atlas.finish();
        for (const auto& s : atlas.made) sprites_.set(s->name, s);
    };
    Atlas ground(256, 64), path(128, 64), things(256, 256), hero(256, 128), monster(256, 128), gear(512, 256);
    paintGround(ground);
    paintPath(path);
    paintThings(things);
    paintFigures(hero, {0.25f, 0.35f, 0.7f}, "hero");
    paintFigures(monster, {0.6f, 0.25f, 0.2f}, "monster");
    paintGear(gear);
    for (Atlas* atlas : {&ground, &path, &things, &hero, &monster, &gear}) take(*atlas);
    const Ref<Sprite> bubble = sprites_["bubble"];
    // Leaves 12 of the 40 pixels in the middle to stretch, while the rounded corners stay inside
    // the borders.
    bubble->borderLeft = bubble->borderRight = bubble->borderTop = bubble->borderBottom = 14;
}

Ref<SpriteRenderer> Meadow::add(const std::string& sprite, float x, float y, const std::string& layer,
                                int order) const {
    const auto object = make<SceneObject>(sprite);
    object->transform()->localPosition = {x, y};
    const auto renderer = object->add<SpriteRenderer>();
    renderer->sprite = sprites_[sprite];
    renderer->sortingLayer = layer;
    renderer->sortingOrder = order;
    return renderer;
}

Meadow::Meadow(int columns, int rows, int figures) {
    paint();
    heroMaterial_ = make<Material>();
    heroMaterial_->shader = "layered";
    heroMaterial_->numbers.set("_Shadow", 1);

    // A tile of 60 by 40 pixels measures 0.6 by 0.4 units. Rows go down, and the extra 1 is there
    // because the pivot is the lower left corner: row 0 reaches from -0.4 up to 0.
    const auto at = [](int column, int row) {
        return Vector2(static_cast<float>(column) * 0.6f, static_cast<float>(-row - 1) * 0.4f);
    };
    // Tiles further right or down get higher numbers. The one at (0.6, -0.4) gets 60 + 40 - 32768
    // = -32668.
    const auto order = [](Vector2 p) { return static_cast<int>(p.x * 100) - static_cast<int>(p.y * 100) - 32768; };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // Makes the path wind by up to three rows. At column 4 the sine is nearly 1 and the
            // bend 3, so with 20 rows the path takes rows 13 and 14 there.
            const int bend = static_cast<int>(std::lround(3 * std::sin(static_cast<float>(column) * 0.4f)));
            const int fromPath = row - rows / 2 - bend;
            // The path is tested first and so crosses the water. The water depends on the column
            // alone, and the last case spreads the four kinds of grass without using random
            // numbers.
            const std::string kind = fromPath == 0 || fromPath == 1 ? "path"
                                     : column > columns - 5 + bend
                                         ? "water"
                                         : "grass" + std::to_string((column * 7 + row * 5) % 4);
            const Vector2 p = at(column, row);
            const auto tile = add(kind, p.x, p.y, "map_bg", order(p));
            tile->transform()->localScale = {60.3f / 60, 40.3f / 40, 1};  // closes the seams
        }
    Random random;
    // A fixed seed gives the same places in every run. Trees draw from the sequence before the
    // figures, so another number of trees also moves the figures.
    random.seed(7);
    const auto anywhere = [&] {
        return Vector2(random.between(0, static_cast<float>(columns) * 0.6f),
                       -random.between(0.2f, static_cast<float>(rows) * 0.4f));
    };
    for (int i = 0; i < columns * rows / 40; ++i) {
        const Vector2 p = anywhere();
        // Whoever stands lower is in front: y = -4 gives 500 - 32768. Monsters and heroes use the
        // same formula and layer, so that they sort correctly among the trees.
        add("tree", p.x, p.y, "Actor", static_cast<int>(-p.y * 125) - 32768);
    }
    for (int i = 0; i < figures; ++i) {
        const Vector2 p = anywhere();
        // Odd figures are heroes, and every second hero has wings; of six figures, 1, 3 and 5 are
        // heroes, and 1 and 5 have wings. Exactly one of a walker's two members is set, which
        // animate() uses to tell them apart.
        if (i % 2) walkers_.push_back({nullptr, addHero(p.x, p.y, true, i % 4 == 1)});
        else walkers_.push_back({add("monster0", p.x, p.y, "Actor", static_cast<int>(-p.y * 125) - 32768), nullptr});
    }
}

// Describes one part of a layered figure. The rectangle names the far corner before the near one,
// as fractions of the texture. The offset leads from the pivot to the sprite's middle in units of
// 100 pixels: a sword's is (30 - 10) / 100 = 0.2 across.
void Meadow::show(const Ref<PropertyBlock>& block, const std::string& slot, const Ref<Sprite>& s) {
    const auto set = [&](const std::string& name, float value) { block->setNumber(propertyId(name), value); };
    const auto wide = static_cast<float>(s->texture->width()), high = static_cast<float>(s->texture->height());
    block->setTexture(propertyId("_Tex" + slot), s->texture);
    block->setColor(propertyId("_UvRectTex" + slot),
                    {(s->x + s->width) / wide, (s->y + s->height) / high, s->x / wide, s->y / high});
    set("_ScaleTex" + slot + "X", s->width / 512);
    set("_ScaleTex" + slot + "Y", s->height / 512);
    set("_PosOffsetTex" + slot + "X", (s->width / 2 - s->pivot.x) / 100);
    set("_PosOffsetTex" + slot + "Y", (s->height / 2 - s->pivot.y) / 100);
}

// One renderer draws the whole hero, with the body in slot G, the sword in R and the wings in B.
// The hero doesn't join walkers_ here; the constructor does that for its own.
Ref<LayeredRenderer> Meadow::addHero(float x, float y, bool hasSword, bool hasWings) {
    const auto object = make<SceneObject>("hero");
    object->transform()->localPosition = {x, y};
    const auto hero = object->add<LayeredRenderer>();
    hero->sortingLayer = "Actor";
    hero->sortingOrder = static_cast<int>(-y * 125) - 32768;
    hero->material = heroMaterial_;
    const auto block = make<PropertyBlock>();
    show(block, "G", sprites_["hero0"]);
    if (hasSword) show(block, "R", sprites_["sword0"]);
    if (hasWings) show(block, "B", sprites_["wings0"]);
    block->setNumber(propertyId("_ShadowAlpha"), 0.4f);
    hero->setProperties(block);
    return hero;
}
void Meadow::dress(const Ref<LayeredRenderer>& hero, const std::string& property, float value) {
    const auto block = make<PropertyBlock>();
    // Reads the present values first, because setting a block with nothing but the new number
    // could lose the hero's pictures.
    hero->getProperties(block);
    block->setNumber(propertyId(property), value);
    hero->setProperties(block);
}

void Meadow::animate() {
    // Made once and used for all heroes in turn. It is never freed, so no destructor runs for it
    // when the program ends.
    static const auto& block = *new Ref<PropertyBlock>(make<PropertyBlock>());
    // The picture changes at every eighth call: calls 1 to 7 show step 0, 8 to 15 step 1, and call
    // 32 begins again with 0.
    const std::string step = std::to_string(++step_ / 8 % 4);
    for (const Walker& w : walkers_) {
        if (w.sprite) {
            w.sprite->sprite = sprites_["monster" + step];
            continue;
        }
        // Fetches this hero's own block before changing it, so that its shadow and what dress()
        // has set stay, and nothing of the hero before it is passed on.
        w.hero->getProperties(block);
        show(block, "G", sprites_["hero" + step]);
        show(block, "R", sprites_["sword" + step]);
        w.hero->setProperties(block);
    }
}
