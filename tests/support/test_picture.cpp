/*
 * Draws text and draw lists into a picture in memory, computing each pixel on the processor, so
 * that tests can check the result without a graphics card. Text is copied from the glyph atlas
 * pixel by pixel, while draw lists go through triangle(), which clips, samples, tints and passes
 * each pixel to blend(). Their textures should come from texture(), which remembers the pixels; a
 * texture not found there is read as the glyph atlas. Rows are stored from the top, and text is
 * placed that way, but triangles and pixel() count y from the bottom.
 */
#include "test_picture.hpp"
#include <png.h>
#include <cmath>
#include <map>
#include <set>
#include "engine/text/glyph_atlas.hpp"

TestPicture::TestPicture(int width, int height, Color background) : picture_{width, height, {}} {
    for (int i = 0; i < width * height; ++i)
        for (int byte = 0; byte < 4; ++byte)
            picture_.pixels.push_back(static_cast<u8>(background.packed() >> (8 * byte)));
}

void TestPicture::draw(const TextLayout& text, int x, int y) {
    // Positions are scaled by the text's own texture but index the current atlas's coverage, so
    // the two must be the same.
    if (text.texture() != theGlyphAtlas().texture()) throw Error("the text stands in an older atlas");
    const auto side = static_cast<float>(text.texture()->width());
    const auto whole = [](float f) { return static_cast<int>(std::lround(f)); };
    // Pixels inked during this call; one inked again counts as a collision. Overlaps between two
    // calls aren't counted.
    std::set<int> covered;
    const auto& vertices = text.mesh().vertices;
    // Four vertices make a glyph, and two opposite corners are enough to know its rectangle.
    for (std::size_t i = 0; i < vertices.size(); i += 4) {
        const Vertex &upperLeft = vertices[i + 1], &lowerRight = vertices[i + 3];
        // The layout's y grows upward and the picture's rows downward, hence the minus.
        const int left = x + whole(upperLeft.x), top = y - whole(upperLeft.y);
        const int u = whole(upperLeft.u * side), v = whole(upperLeft.v * side);
        for (int dy = 0; dy < whole(upperLeft.y - lowerRight.y); ++dy) {
            for (int dx = 0; dx < whole(lowerRight.x - upperLeft.x); ++dx) {
                const int px = left + dx, py = top + dy;
                if (px < 0 || py < 0 || px >= picture_.width || py >= picture_.height) continue;
                const int at = py * picture_.width + px;
                const int coverage =
                    theGlyphAtlas().coverage()[static_cast<std::size_t>((v + dy) * whole(side) + u + dx)];
                // Only pixels more than half covered count as ink, so the faint edges of
                // neighboring glyphs may overlap without a collision.
                if (coverage > 127) {
                    ++drawn;
                    collisions += !covered.insert(at).second;
                }
                // The alpha byte stays as it was, and the alpha of the text's color isn't used.
                for (int byte = 0; byte < 3; ++byte) {
                    u8& pixel = picture_.pixels[static_cast<std::size_t>(4 * at + byte)];
                    const int color = upperLeft.color >> (8 * byte) & 0xFF;
                    pixel = static_cast<u8>((color * coverage + pixel * (255 - coverage)) / 255);
                }
            }
        }
    }
}

// ---- Draw lists ----

namespace {

std::map<const Texture*, Picture>& pictures() {
    static auto& all = *new std::map<const Texture*, Picture>;
    return all;
}

using Rgba = std::array<float, 4>;

Rgba texel(const Texture& texture, int x, int y) {
    // Places outside the texture take the nearest border texel, which sample() relies on at the
    // edges.
    x = std::clamp(x, 0, texture.width() - 1);
    y = std::clamp(y, 0, texture.height() - 1);
    const auto at = static_cast<std::size_t>(y * texture.width() + x);
    const auto found = pictures().find(&texture);
    if (found == pictures().end()) {  // the glyph atlas; an older one has the same glyphs in the same places
        const int side = theGlyphAtlas().texture()->width();
        // White with the coverage as alpha, so the vertex color alone decides the glyph's color.
        // The index uses the current atlas's side because its coverage is laid out by that,
        // whatever the width of the given texture.
        return {1, 1, 1, static_cast<float>(theGlyphAtlas().coverage()[static_cast<std::size_t>(y * side + x)]) / 255};
    }
    Rgba color{};
    for (std::size_t i = 0; i < 4; ++i) color[i] = static_cast<float>(found->second.pixels[4 * at + i]) / 255;
    return color;
}

Rgba sample(const Texture& texture, float u, float v) {
    // Texel centers lie at halves: in a texture 4 wide, u = 0.125 gives x = 0, purely texel 0, and
    // u = 0.5 gives 1.5, an even mix of texels 1 and 2.
    const float x = u * static_cast<float>(texture.width()) - 0.5f, y = v * static_cast<float>(texture.height()) - 0.5f;
    // A plain cast would round -0.5 up to 0; floor gives -1, which keeps the weights between 0 and
    // 1.
    const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
    const float right = x - static_cast<float>(left), down = y - static_cast<float>(top);
    const Rgba a = texel(texture, left, top), b = texel(texture, left + 1, top);
    const Rgba c = texel(texture, left, top + 1), d = texel(texture, left + 1, top + 1);
    Rgba mixed{};
    for (std::size_t i = 0; i < 4; ++i)
        mixed[i] = (a[i] * (1 - right) + b[i] * right) * (1 - down) + (c[i] * (1 - right) + d[i] * right) * down;
    return mixed;
}

}  // namespace

Ref<Texture> TestPicture::texture(const Picture& pixels) {
    const auto made = make<Texture>();
    made->setPicture(pixels);
    static auto& kept = *new std::vector<Ref<Texture>>;  // its address stays its own
    kept.push_back(made);
    pictures()[made.get()] = pixels;
    return made;
}

u32 TestPicture::pixel(int x, int y) const {
    const auto at = static_cast<std::size_t>(4 * ((picture_.height - 1 - y) * picture_.width + x));
    // Packed as 0xRRGGBB, without alpha.
    return static_cast<u32>(picture_.pixels[at] << 16 | picture_.pixels[at + 1] << 8 | picture_.pixels[at + 2]);
}

void TestPicture::draw(const DrawList& list) {
    const Mesh& mesh = list.mesh();
    // Batches are painted in list order, so later ones cover earlier ones; every three indices
    // make a triangle.
    for (const DrawList::Batch& batch : list.batches())
        for (u32 i = batch.firstIndex; i < batch.firstIndex + batch.indexCount; i += 3)
            triangle(mesh.vertices[mesh.indices[i]], mesh.vertices[mesh.indices[i + 1]],
                     mesh.vertices[mesh.indices[i + 2]], batch);
}

/// Where p is seen from the line through a and b: exactly opposite numbers when these are swapped.
static double side(const Vertex& a, const Vertex& b, double px, double py) {
    // Both triangles at a shared edge compute it from the same end, so rounding can't leave a gap
    // there or paint a pixel twice.
    if (std::pair(b.x, b.y) < std::pair(a.x, a.y)) return -side(b, a, px, py);
    // Positive when p lies to the left of the way from a to b, and twice the area of the triangle
    // they form: (0, 0), (2, 0) and p = (0, 2) give 4.
    return (double(b.x) - a.x) * (py - a.y) - (double(b.y) - a.y) * (px - a.x);
}

void TestPicture::triangle(const Vertex& a, const Vertex& b, const Vertex& c, const DrawList::Batch& batch) {
    const double area = side(a, b, c.x, c.y);
    // A triangle without area covers nothing, and the area is a divisor below.
    if (area == 0) return;
    // Swapping two corners turns it counterclockwise, so that inside means positive weights on all
    // three edges.
    if (area < 0) return triangle(a, c, b, batch);
    // Of two triangles that share an edge, one owns it.
    const auto owns = [](const Vertex& from, const Vertex& to) {
        // The shared edge runs in opposite directions in the two triangles, so this holds for just
        // one of them. With counterclockwise corners it picks left and bottom edges: a square from
        // 0.5 to 2.5 gets the pixels 0 and 1, not 2.
        return to.y < from.y || (to.y == from.y && to.x > from.x);
    };
    const bool ownsA = owns(b, c), ownsB = owns(c, a), ownsC = owns(a, b);
    const auto width = static_cast<float>(picture_.width), height = static_cast<float>(picture_.height);
    const Clip clip = batch.clip.value_or(Clip{0, 0, width, height});
    // The first pixel whose center isn't before the bound: 1.5 gives pixel 1, and 1.6 gives pixel
    // 2. The 0 keeps it inside the picture.
    const int left = static_cast<int>(std::ceil(std::max({std::min({a.x, b.x, c.x}), clip.left, 0.0f}) - 0.5f));
    const int bottom = static_cast<int>(std::ceil(std::max({std::min({a.y, b.y, c.y}), clip.bottom, 0.0f}) - 0.5f));
    const float right = std::min({std::max({a.x, b.x, c.x}), clip.right, width});
    const float top = std::min({std::max({a.y, b.y, c.y}), clip.top, height});
    // A center exactly on the upper or right bound is left out, so adjoining clips don't both
    // paint it.
    for (int y = bottom; static_cast<float>(y) + 0.5f < top; ++y) {
        for (int x = left; static_cast<float>(x) + 0.5f < right; ++x) {
            const auto weight = [&](const Vertex& from, const Vertex& to) { return side(from, to, x + 0.5, y + 0.5); };
            const auto isOutside = [](double w, bool owned) { return owned ? w < 0 : w <= 0; };
            // Each weight belongs to the corner opposite its edge, and together they make up
            // `area`; mix() divides by that to get a weighted mean of the corners.
            const double da = weight(b, c), db = weight(c, a), dc = weight(a, b);
            if (isOutside(da, ownsA) || isOutside(db, ownsB) || isOutside(dc, ownsC)) continue;
            const auto mix = [&](auto&& part) {
                return static_cast<float>((da * part(a) + db * part(b) + dc * part(c)) / area);
            };
            Rgba color{1, 1, 1, 1};
            if (batch.texture)
                color = sample(*batch.texture, mix([](const Vertex& v) { return v.u; }),
                               mix([](const Vertex& v) { return v.v; }));
            for (int i = 0; i < 4; ++i)
                color[static_cast<std::size_t>(i)] *=
                    mix([&](const Vertex& v) { return v.color >> (8 * i) & 0xFF; }) / 255;
            // Applied after the tint, so colored vertices turn gray too. The factors add up to 1,
            // which keeps white white.
            if (batch.material && batch.material->shader == "gray")
                color[0] = color[1] = color[2] = 0.3f * color[0] + 0.59f * color[1] + 0.11f * color[2];
            blend(x, y, color);
        }
    }
}

void TestPicture::blend(int x, int y, const std::array<float, 4>& color) {
    const auto at = static_cast<std::size_t>(4 * ((picture_.height - 1 - y) * picture_.width + x));
    for (std::size_t i = 0; i < 3; ++i) {
        const float below = static_cast<float>(picture_.pixels[at + i]) / 255;
        // The 0.5 rounds to the nearest value: white at alpha 0.5 over black gives 128. The
        // picture's own alpha isn't touched.
        picture_.pixels[at + i] = static_cast<u8>((color[i] * color[3] + below * (1 - color[3])) * 255 + 0.5f);
    }
}

void TestPicture::save(const std::string& path) const {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(picture_.width);
    png.height = static_cast<png_uint_32>(picture_.height);
    png.format = PNG_FORMAT_RGBA;
    // The stride of 0 means rows without gaps, topmost first, just as the picture stores them.
    if (!png_image_write_to_file(&png, path.c_str(), 0, picture_.pixels.data(), 0, nullptr))
        throw Error("can't write " + path);
}
