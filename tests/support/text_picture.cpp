/*
 * Paints laid-out glyphs into an RGBA picture on the CPU, reading the glyph atlas's coverage bytes
 * where a renderer would sample its texture. The constructor fills the background, each draw
 * blends over what is there and adds to the two counters, and save writes the result as a PNG.
 */
#include "text_picture.hpp"
#include <png.h>
#include <cmath>
#include <set>
#include "engine/text/glyph_atlas.hpp"

TextPicture::TextPicture(int width, int height, Color background) : picture_{width, height, {}} {
    for (int i = 0; i < width * height; ++i)
        for (int byte = 0; byte < 4; ++byte)
            picture_.pixels.push_back(static_cast<u8>(background.packed() >> (8 * byte)));
}

void TextPicture::draw(const TextLayout& text, int x, int y) {
    // The quads' u and v are looked up in the current atlas, so a layout made with another one
    // would pick the wrong glyphs.
    if (text.texture() != theGlyphAtlas().texture()) throw Error("the text stands in an older atlas");
    const auto side = static_cast<float>(text.texture()->width());
    const auto whole = [](float f) { return static_cast<int>(std::lround(f)); };
    // Starts empty with each draw, so overlaps between two draw calls don't count as collisions.
    std::set<int> covered;
    const auto& vertices = text.mesh().vertices;
    for (std::size_t i = 0; i < vertices.size(); i += 4) {
        const Vertex &upperLeft = vertices[i + 1], &lowerRight = vertices[i + 3];
        // Layout y grows upwards and picture rows grow downwards, hence the minus.
        const int left = x + whole(upperLeft.x), top = y - whole(upperLeft.y);
        const int u = whole(upperLeft.u * side), v = whole(upperLeft.v * side);
        for (int dy = 0; dy < whole(upperLeft.y - lowerRight.y); ++dy) {
            for (int dx = 0; dx < whole(lowerRight.x - upperLeft.x); ++dx) {
                const int px = left + dx, py = top + dy;
                if (px < 0 || py < 0 || px >= picture_.width || py >= picture_.height) continue;
                const int at = py * picture_.width + px;
                const int coverage =
                    theGlyphAtlas().coverage()[static_cast<std::size_t>((v + dy) * whole(side) + u + dx)];
                if (coverage > 127) {
                    ++drawn;
                    collisions += !covered.insert(at).second;
                }
                for (int byte = 0; byte < 3; ++byte) {
                    u8& pixel = picture_.pixels[static_cast<std::size_t>(4 * at + byte)];
                    const int color = upperLeft.color >> (8 * byte) & 0xFF;
                    // A channel of 200 over 100 at coverage 51 gives (200 * 51 + 100 * 204) / 255
                    // = 120; the picture's alpha stays.
                    pixel = static_cast<u8>((color * coverage + pixel * (255 - coverage)) / 255);
                }
            }
        }
    }
}

void TextPicture::save(const std::string& path) const {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(picture_.width);
    png.height = static_cast<png_uint_32>(picture_.height);
    png.format = PNG_FORMAT_RGBA;
    if (!png_image_write_to_file(&png, path.c_str(), 0, picture_.pixels.data(), 0, nullptr))
        throw Error("can't write " + path);
}
