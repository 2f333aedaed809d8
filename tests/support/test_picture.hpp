// Draws texts and draw lists without a renderer, so that tests can look at their pixels and people at a file.
#pragma once
#include <array>
#include "engine/render/draw_list.hpp"
#include "engine/text/text_layout.hpp"

class TestPicture {
public:
    TestPicture(int width, int height, Color background);
    /// (x, y) is the box's upper left corner, counted from the picture's.
    void draw(const TextLayout& text, int x, int y);
    /// Pixels are counted from the lower left corner. Its textures are the glyph atlas and those of texture().
    void draw(const DrawList& list);
    /// A texture whose pixels a draw list can be drawn with here.
    static Ref<Texture> texture(const Picture& pixels);
    /// Red, green and blue; counted from the lower left corner.
    u32 pixel(int x, int y) const;
    void save(const std::string& path) const;

    /// Pixels that two characters have both more than half covered.
    int collisions = 0;
    int drawn = 0;  // pixels more than half covered

private:
    void triangle(const Vertex& a, const Vertex& b, const Vertex& c, const DrawList::Batch& batch);
    void blend(int x, int y, const std::array<float, 4>& color);
    Picture picture_;
};
