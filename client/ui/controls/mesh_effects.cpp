/*
 * Two effects that rewrite a graphic's mesh in their change method. GradientColor keeps the shape
 * and multiplies each vertex colour by a gradient across the mesh's box. PolygonEffect throws the
 * mesh away and builds a new one from its own lists.
 */
#include "mesh_effects.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(VyUGUI::GradientColor) { ENUMS(Direction); }
DESCRIBE_ALL(PolygonEffect)

namespace VyUGUI {

// ---- GradientColor ----

/// The colour at `way` on a way of length `whole` from one colour to the other; the first one if there is no way.
static Color between(Color from, Color to, float way, float whole) {
    // A flat mesh has no length to divide by; the clamp keeps rounding from leaving the two
    // colours.
    const float part = whole > 0 ? std::clamp(way / whole, 0.0f, 1.0f) : 0;
    const auto mix = [part](float a, float b) { return a + (b - a) * part; };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

void GradientColor::change(Mesh& mesh) {
    // Starting at 0 matters for a mesh off its pivot: with y from 20 to 60, the vertex at 20 is
    // already a third of the way up.
    float left = 0, right = 0, bottom = 0, top = 0;  // the mesh's box, which includes the pivot
    for (const Vertex& v : mesh.vertices) {
        left = std::min(left, v.x);
        right = std::max(right, v.x);
        bottom = std::min(bottom, v.y);
        top = std::max(top, v.y);
    }
    for (Vertex& v : mesh.vertices) {
        const Color up = between(colorBottom, colorTop, v.y - bottom, top - bottom);
        const Color across = between(colorLeft, colorRight, v.x - left, right - left);
        const bool both = direction == Direction::Both;
        Color by = direction == Direction::Horizontal ? across : up;
        if (both) by = up * across;
        // With both directions the colours multiply but the opacities are averaged: 1 and 0.5 give
        // 0.75, so a vertex alpha of 200 becomes 150.
        const float opacity = both ? (up.a + across.a) / 2 : by.a;
        const auto part = [&](int shift) { return static_cast<float>(v.color >> shift & 0xFF) / 255; };
        // Packed with alpha 0, which leaves the top byte free for the alpha added below.
        const u32 rgb = Color(part(0) * by.r, part(8) * by.g, part(16) * by.b, 0).packed();
        const float alpha = static_cast<float>(v.color >> 24) * std::clamp(opacity, 0.0f, 1.0f);
        v.color = rgb | saturated<u32>(alpha) << 24;
    }
}

}  // namespace VyUGUI

// ---- PolygonEffect ----

void PolygonEffect::change(Mesh& mesh) {
    mesh.clear();
    for (int i = 0; i < vertPos.size(); ++i) {
        if (i >= vertColor.size() || i >= vertUV.size()) return;  // no triangles then
        mesh.vertices.push_back({vertPos[i].x, vertPos[i].y, vertUV[i].x, vertUV[i].y, vertColor[i].packed()});
    }
    const auto exists = [end = static_cast<float>(vertPos.size())](float corner) {
        // Tested as a float before the cast, which cuts towards zero: with 4 vertices, 3.9 means 3
        // and -0.5 means 0. NaN fails both tests.
        return corner > -1 && corner < end;
    };
    // A triangle with one missing corner is dropped whole, so the indices stay in groups of three.
    for (const Vector3 corners : triangle)
        if (exists(corners.x) && exists(corners.y) && exists(corners.z))
            for (const float corner : {corners.x, corners.y, corners.z})
                mesh.indices.push_back(static_cast<u32>(static_cast<int>(corner)));
}
