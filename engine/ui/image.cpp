/*
 * Turns a sprite or a texture into the vertices that Graphic keeps. lookChanged() compares the
 * settings with those of the last build, and fillMesh() then picks the shape: one quad, nine
 * parts, a quad that is cut off, or a fan of triangles. Positions come from area() and texture
 * coordinates from uv(), and both are cut or interpolated by the same shares so that the picture
 * stays in place.
 */
#include "image.hpp"
#include <cmath>
#include <numbers>

DESCRIBE(Image) { METHODS(setNativeSize); }
DESCRIBE(RawImage) {}

void Image::setNativeSize() {
    if (sprite) rect()->setSize({sprite->width, sprite->height});
}
Vector2 Image::preferredSize(float) const {
    if (!sprite) return {0, 0};
    // A sliced image asks just for the room of its borders, since its middle may shrink to
    // nothing.
    if (type == ImageType::Sliced)
        return {sprite->borderLeft + sprite->borderRight, sprite->borderTop + sprite->borderBottom};
    return {sprite->width, sprite->height};
}
Ref<Texture> Image::texture() const { return sprite ? sprite->texture : nullptr; }

// Asking also stores the new look, so a second call without a change in between returns false.
bool Image::lookChanged() {
    Look now{sprite, type, fillMethod, fillOrigin, keepsAspect, clockwise, fillAmount};
    if (now == drawn_) return false;
    drawn_ = std::move(now);
    return true;
}

/// The sprite's rectangle in its texture; top is the smaller number.
Area Image::uv() const {
    const Ref<Texture> picture = texture();
    // Without a texture, or with one that has no width yet, the whole range from 0 to 1 is used,
    // which also avoids dividing by zero.
    if (!picture || picture->width() == 0) return {0, 1, 1, 0};
    const auto w = static_cast<float>(picture->width()), h = static_cast<float>(picture->height());
    // For a sprite with y 32 and height 64 in a texture 256 high, bottom is 96 / 256 = 0.375 and
    // top is 32 / 256 = 0.125.
    return {sprite->x / w, (sprite->y + sprite->height) / h, (sprite->x + sprite->width) / w, sprite->y / h};
}

void Image::quad(Mesh& mesh, const Area& to, const Area& from) const {
    const u32 c = color.packed();
    mesh.addQuad({to.left, to.bottom, from.left, from.bottom, c}, {to.left, to.top, from.left, from.top, c},
                 {to.right, to.top, from.right, from.top, c}, {to.right, to.bottom, from.right, from.bottom, c});
}

void Image::fillMesh(Mesh& mesh) {
    Area to = area();
    if (type == ImageType::Sliced && sprite) return slice(mesh, to);
    if (keepsAspect && sprite && sprite->width > 0 && sprite->height > 0) {
        // The smaller ratio wins and the rest is split between both sides. A sprite of 50 by 50 in
        // 200 by 100 gets scale 2 and leaves 50 free at the left and at the right.
        const float scale = std::min(to.width() / sprite->width, to.height() / sprite->height);
        const float x = (to.width() - sprite->width * scale) / 2, y = (to.height() - sprite->height * scale) / 2;
        to = {to.left + x, to.bottom + y, to.right - x, to.top - y};
    }
    Area from = uv();
    if (type == ImageType::Filled) {
        const float amount = std::clamp(fillAmount, 0.0f, 1.0f);
        if (amount == 0) return;
        if (fillMethod == FillMethod::Radial && amount < 1) return fillRound(mesh, to);
        // Cuts position and texture by the same share, so the picture is uncovered and not
        // squeezed. With an amount of 0.25 from the end, 0 to 200 becomes 150 to 200 and 0 to 1
        // becomes 0.75 to 1.
        const auto cut = [&](float& begin, float& end, float& uvBegin, float& uvEnd, bool fromEnd) {
            if (fromEnd) {
                begin = end - (end - begin) * amount;
                uvBegin = uvEnd - (uvEnd - uvBegin) * amount;
            } else end = begin + (end - begin) * amount, uvEnd = uvBegin + (uvEnd - uvBegin) * amount;
        };
        // An origin that doesn't fit the direction counts as the near end: Bottom, the default,
        // fills a horizontal image from the left.
        if (fillMethod == FillMethod::Horizontal)
            cut(to.left, to.right, from.left, from.right, fillOrigin == FillOrigin::Right);
        if (fillMethod == FillMethod::Vertical)
            cut(to.bottom, to.top, from.bottom, from.top, fillOrigin == FillOrigin::Top);
    }
    quad(mesh, to, from);
}

/// Nine parts; when there is no room for the borders, these shrink.
void Image::slice(Mesh& mesh, const Area& to) const {
    // Borders of 20 and 40 in a room of 30 get scale 0.5, so the cuts are 0, 10, 10 and 30: the
    // middle has no width left, and the loop below leaves it out.
    const auto cuts = [](float begin, float end, float first, float last) {
        const float room = end - begin, scale = first + last > room ? room / (first + last) : 1;
        return std::array{begin, begin + first * scale, end - last * scale, end};
    };
    const Sprite& s = *sprite;
    const Area from = uv();
    // Keeps the divisions below defined for a sprite without a size.
    const auto w = s.width > 0 ? s.width : 1, h = s.height > 0 ? s.height : 1;
    const auto x = cuts(to.left, to.right, s.borderLeft, s.borderRight);
    const auto y = cuts(to.bottom, to.top, s.borderBottom, s.borderTop);
    const std::array u{from.left, from.left + from.width() * s.borderLeft / w,
                       from.right - from.width() * s.borderRight / w, from.right};
    const std::array v{from.bottom, from.bottom + from.height() * s.borderBottom / h,
                       from.top - from.height() * s.borderTop / h, from.top};
    for (std::size_t i = 0; i < 3; ++i)
        for (std::size_t j = 0; j < 3; ++j)
            if (x[i] < x[i + 1] && y[j] < y[j + 1])
                quad(mesh, {x[i], y[j], x[i + 1], y[j + 1]}, {u[i], v[j], u[i + 1], v[j + 1]});
}

/// Triangles around the centre. On the edge they meet where the filling begins, at the corners and where it ends.
void Image::fillRound(Mesh& mesh, const Area& to) const {
    const Area from = uv();
    const u32 c = color.packed();
    const auto add = [&](float x, float y) {  // -1 to 1 each way
        const float fx = (x + 1) / 2, fy = (y + 1) / 2;
        mesh.vertices.push_back({to.left + to.width() * fx, to.bottom + to.height() * fy, from.left + from.width() * fx,
                                 from.bottom + from.height() * fy, c});
    };
    // In eighths of a turn from straight up, clockwise; corners are the odd ones.
    const float begin = std::array{4.0f, 2.0f, 0.0f, 6.0f}[static_cast<std::size_t>(fillOrigin)];
    // A full turn is 8, so an amount of 0.5 sweeps 4. The table above follows the order of
    // FillOrigin: Bottom, Right, Top, Left.
    const float sweep = 8 * std::clamp(fillAmount, 0.0f, 1.0f);
    // Dividing by the longer coordinate pushes the point from the circle out to the square's edge.
    // Half an eighth clockwise from the top, sine 0.38 and cosine 0.92 become about 0.41 and 1.
    const auto edge = [&](float along) {
        const float angle = (begin + (clockwise ? along : -along)) * std::numbers::pi_v<float> / 4;
        const float x = std::sin(angle), y = std::cos(angle), reach = std::max(std::abs(x), std::abs(y));
        add(x / reach, y / reach);
    };
    add(0, 0);
    edge(0);
    // Corners are at odd distances because every origin is an even number. A sweep of 4 adds
    // corners 1 and 3 between the edge points 0 and 4, which makes three triangles. The strict
    // comparison avoids adding a corner twice when the sweep ends on it.
    for (float corner = 1; corner < sweep; corner += 2) edge(corner);
    edge(sweep);
    // The indices count from 0, so the mesh must be empty when filling begins; refresh() clears
    // it.
    for (u32 i = 2; i < mesh.vertices.size(); ++i) mesh.indices.insert(mesh.indices.end(), {0, i - 1, i});
}

// The picture isn't compared here: the mesh doesn't depend on it, and refresh() notices another
// texture by its id.
bool RawImage::lookChanged() {
    if (partCorner == drawnCorner_ && partSize == drawnSize_) return false;
    drawnCorner_ = partCorner;
    drawnSize_ = partSize;
    return true;
}
void RawImage::fillMesh(Mesh& mesh) {
    const Area to = area();
    const Vector2 a = partCorner, b = partCorner + partSize;
    const u32 c = color.packed();
    mesh.addQuad({to.left, to.bottom, a.x, b.y, c}, {to.left, to.top, a.x, a.y, c}, {to.right, to.top, b.x, a.y, c},
                 {to.right, to.bottom, b.x, b.y, c});
}
