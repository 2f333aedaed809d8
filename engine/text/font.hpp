// A font file's characters, drawn into the glyph atlas when they are first shown.
#pragma once
#include <unordered_map>
#include "engine/core/describe.hpp"
#include "line_break.hpp"

struct FT_FaceRec_;

class Font : public Object {
    CLASS(Font, Object);

public:
    /// TrueType, OpenType or a collection of them, of which `face` is one; both throw Error for anything else.
    static Ref<Font> fromFile(const std::string& path, int face = 0);
    static Ref<Font> fromBytes(std::string bytes, int face = 0);
    ~Font() override;

    /// Whether this font or one of its fallbacks can draw the character.
    bool has(char32_t character) { return find(character).exists; }
    /// Adds a font that is asked for characters that this one lacks; several are asked in the order of adding.
    void addFallback(const Ref<Font>& font);
    /// The font for this one's bold characters. Without it they are thickened, which makes dense ones unreadable.
    void setBold(const Ref<Font>& font);

    // What follows serves the layout. Lengths are in parts of the font's size, y grows upwards.
    struct Character {
        Font* font;  // the one that draws it; null when there is nothing to draw
        u32 glyph;   // its number in that font
        float advance;
        Breaking breaking;
        bool exists;  // else it is drawn as the font's empty box
    };
    const Character& find(char32_t character, bool bold = false);
    float ascent() const { return ascent_; }
    float descent() const { return descent_; }  // a positive number

    enum Slant : u8 { Upright = 0, Bold = 1, Italic = 2, Shade = 4 };  // grown all round, to lie behind the others
    /// In pixels.
    struct Glyph {
        i16 left, top;  // of its upper left corner, from the pen on the base line
        u16 width, height;
        u16 x, y;  // in the atlas
        u32 generation;
    };
    /// The glyph in the atlas, drawn now if need be. `size` is in pixels, `slant` made of Slant's bits.
    const Glyph& glyph(u32 number, int size, u8 slant);

private:
    void take(FT_FaceRec_* face);
    Character look(char32_t character, bool bold);
    void lookAgain();
    void draw(Glyph& glyph, u32 number, int size, u8 slant);

    FT_FaceRec_* face_ = nullptr;
    std::string bytes_;
    float ascent_ = 0;
    float descent_ = 0;
    int size_ = 0;
    bool isSlow_ = false;  // given up
    std::vector<Ref<Font>> fallbacks_;
    Ref<Font> bold_;
    std::unordered_map<char32_t, Character> characters_[2];  // usual and bold ones
    std::unordered_map<u64, Glyph> glyphs_;
};

/// Simplified Chinese and everything European; throws Error when its package is missing.
Ref<Font> defaultFont();
