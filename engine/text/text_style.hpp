// How a text looks and fills its box. Lengths are in the canvas's units.
#pragma once
#include "font.hpp"
#include "rich_text.hpp"

ENUM(HorizontalAlignment, int, Left, Center, Right)
ENUM(VerticalAlignment, int, Top, Middle, Bottom)

/// The settings that people make: members of everything that shows a text.
struct TextSettings {
    Ref<Font> font;  // none: defaultFont()
    float fontSize = 24;
    bool bold = false;
    bool italic = false;
    bool tags = true;                      // off for what players typed
    std::optional<SpritesByName> sprites;  // for <sprite=name>
    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Top;
    float lineSpacing = 1;   // in heights of a line
    bool wrap = true;        // else lines end only where the text says so
    bool cut = false;        // leaves out the lines that the box has no room for, except the first
    float smallestSize = 0;  // above 0: shrinks the text down to this size until it fits into its box

    bool operator==(const TextSettings&) const = default;
};

/// To be called in the DESCRIBE block of a class with TextSettings: makes them known to scripts, templates and copies.
template<class Owner> void describeTextSettings(Class& c) {
#define SETTING_(name) c.add(#name, static_cast<decltype(Owner::name) Owner::*>(&Owner::name));
    EACH(SETTING_, font, fontSize, bold, italic, tags, sprites, horizontal, vertical, lineSpacing, wrap, cut,
         smallestSize)
#undef SETTING_
}

struct TextStyle : TextSettings {
    Color color;
    float scale = 1;      // pixels for each unit: glyphs are drawn for the screen's pixels
    bool shaded = false;  // TextLayout::shade() is wanted, too

    bool operator==(const TextStyle&) const = default;
};
