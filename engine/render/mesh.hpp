// Triangles on their way to the screen: what sprites, texts and controls produce.
#pragma once
#include "color.hpp"
#include "engine/scene/vector.hpp"

struct Vertex {
    float x, y;  // relative to whoever draws it
    float u, v;  // 0 to 1, from the texture's upper left corner
    u32 color;   // Color::packed()
};

/// Reused from frame to frame: clear() keeps the memory.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<u32> indices;  // three for each triangle

    void clear() {
        vertices.clear();
        indices.clear();
    }
    /// Four corners: lower left, upper left, upper right, lower right.
    void addQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
        const auto first = static_cast<u32>(vertices.size());
        for (const Vertex& v : {a, b, c, d}) vertices.push_back(v);
        for (const u32 corner : {0u, 1u, 2u, 2u, 3u, 0u}) indices.push_back(first + corner);
    }
};
