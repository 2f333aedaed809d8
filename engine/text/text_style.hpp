// How a text looks and fills its box. Lengths are in the canvas's units.
#pragma once
#include "font.hpp"
#include "rich_text.hpp"

ENUM(HorizontalAlignment, int, Left, Center, Right)
ENUM(VerticalAlignment, int, Top, Middle, Bottom)

struct TextStyle {
    Ref<Font> font;  // none: defaultFont()
    float size = 14;
    Color color;
    bool bold = false;
    bool italic = false;
    bool tags = true;                      // off for what is typed in
    std::optional<SpritesByName> sprites;  // for <sprite=name>
    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Top;
    float lineSpacing = 1;  // in heights of a line
    bool wrap = true;       // else lines end only where the text says so
    bool cut = false;       // leaves out the lines that the box has no room for, except the first
    float smallest = 0;     // above 0: shrinks the text down to this size until it fits into its box
    float scale = 1;        // pixels for each unit: glyphs are drawn for the screen's pixels

    bool operator==(const TextStyle&) const = default;
};
