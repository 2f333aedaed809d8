/*
 * Turns a sprite into quads for the draw list. shape() has cut() divide both sides at the borders,
 * which gives two to four cuts a side, then makes a quad of each cell between neighbouring cuts. A
 * plain sprite is one quad, a sliced one with four borders nine.
 */
#include "sprite_renderer.hpp"

DESCRIBE(SpriteRenderer) {}

namespace {
/// Where the parts of a sprite begin and end along one side, in units and in the texture.
struct Cuts {
    int count = 0;
    float place[4];
    float texture[4];
    void add(float p, float t) { place[count] = p, texture[count++] = t; }
};
/// `first` and `second` are the borders in pixels, or 0.
Cuts cut(float length, float pivot, float pixels, float first, float second, float textureFrom, float textureTo) {
    const float borders = (first + second) / Sprite::pixelsPerUnit;
    // Two borders of 30 pixels need 0.6 units; on a length of 0.3 both are halved and meet in the
    // middle.
    const float squeeze = borders > length && borders > 0 ? length / borders : 1;  // too small for its borders
    // The pivot keeps its share of the side: at 25 of 100 pixels, a length of 4 runs from -1 to 3.
    const float start = -pivot / pixels * length, perPixel = (textureTo - textureFrom) / pixels;
    Cuts cuts;
    cuts.add(start, textureFrom);
    if (first > 0) cuts.add(start + first / Sprite::pixelsPerUnit * squeeze, textureFrom + first * perPixel);
    if (second > 0) cuts.add(start + length - second / Sprite::pixelsPerUnit * squeeze, textureTo - second * perPixel);
    cuts.add(start + length, textureTo);
    return cuts;
}
}  // namespace

void SpriteRenderer::shape(DrawList& list) {
    if (!sprite || !sprite->texture || sprite->width <= 0 || sprite->height <= 0) return;
    const Sprite& s = *sprite;
    const auto wide = static_cast<float>(s.texture->width()), high = static_cast<float>(s.texture->height());
    const Vector2 drawn = sliced ? size : Vector2(s.width, s.height) * (1 / Sprite::pixelsPerUnit);
    const float border = sliced ? 1 : 0;
    Cuts x = cut(drawn.x, s.pivot.x, s.width, s.borderLeft * border, s.borderRight * border, s.x / wide,
                 (s.x + s.width) / wide);
    // Places go up while texture rows go down, so the texture's ends are swapped and perPixel is
    // negative in cut().
    Cuts y = cut(drawn.y, s.pivot.y, s.height, s.borderBottom * border, s.borderTop * border, (s.y + s.height) / high,
                 s.y / high);
    if (flipX) std::ranges::for_each(x.place, [](float& p) { p = -p; });
    if (flipY) std::ranges::for_each(y.place, [](float& p) { p = -p; });

    static Mesh& mesh = *new Mesh;
    mesh.clear();
    const u32 packed = color.packed();
    const auto corner = [&](int i, int j) {
        return Vertex{x.place[i], y.place[j], x.texture[i], y.texture[j], packed};
    };
    for (int j = 0; j + 1 < y.count; ++j)
        for (int i = 0; i + 1 < x.count; ++i)
            mesh.addQuad(corner(i, j), corner(i, j + 1), corner(i + 1, j + 1), corner(i + 1, j));
    list.add(mesh, 0, 0, s.texture);
}
