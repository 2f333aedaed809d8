// Draws laid-out texts without a renderer, so that tests can look at their pixels and people at a file.
#pragma once
#include "engine/text/text_layout.hpp"

class TextPicture {
public:
    TextPicture(int width, int height, Color background);
    /// (x, y) is the box's upper left corner, counted from the picture's.
    void draw(const TextLayout& text, int x, int y);
    void save(const std::string& path) const;

    /// Pixels that two characters have both more than half covered.
    int collisions = 0;
    int drawn = 0;  // pixels more than half covered

private:
    Picture picture_;
};
