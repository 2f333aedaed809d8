// A text's lines in a box: where each character stands, for measuring, pointing and editing. Coordinates are the
// canvas's units from the box's upper left corner; y grows upwards, so the text stands below 0.
#pragma once
#include "engine/render/area.hpp"
#include "text_style.hpp"

class TextLines {
public:
    static constexpr float unlimited = 1e6f;

    void set(std::string_view text, const TextStyle& style, float width = unlimited, float height = unlimited);

    Vector2 size() const;  // of what is shown
    /// The size that the text would like to have, when its lines are at most this long.
    static Vector2 measure(std::string_view text, const TextStyle& style, float width = unlimited);
    int lineCount() const { return static_cast<int>(lines_.size()); }
    /// Tags included. Numbers of characters count what charactersOf() gives.
    int characterCount() const { return static_cast<int>(shown_); }

    const std::vector<RichText::Link>& links() const { return text_.links; }
    const RichText::Link* linkAt(Vector2 point) const;  // null when there is none
    /// What the characters from `begin` up to, but without, `end` cover: a box for each line. For links and selections.
    std::vector<Area> boxes(int begin, int end) const;
    /// Where the caret stands before this character, or after the last one; it has no width.
    Area caret(int character) const;
    /// The character before which the caret goes when somebody points here.
    int characterAt(Vector2 point) const;

protected:
    // In pixels, y downwards.
    struct Place {
        const Font::Character* character;  // null for what isn't a glyph
        float x;                           // from its line's beginning
        float advance;
    };
    struct Line {
        u32 begin, end;
        float width;  // without the spaces at its end
        float ascent, descent;
        float left, baseLine;
    };
    static constexpr std::size_t longest = 100'000;  // bytes: nobody reads on, and each letter takes half a kilobyte
    /// The beginning of the text: at most so many bytes, in whole characters.
    static std::string_view beginningOf(std::string_view text, std::size_t most);
    int pixels(u32 look) const;
    u32 lineOf(u32 letter) const;
    bool isTag(u32 letter) const { return text_.letters[letter].kind != RichText::Kind::Shown; }

    TextStyle style_;
    RichText text_;
    std::vector<Place> places_;        // one for each letter
    std::vector<Line> lines_{Line{}};  // never empty
    u32 shown_ = 0;                    // letters that aren't cut off

private:
    void measureLetters();
    bool breakLines(float width);
    void endLine(u32 begin, u32 end, bool wrapped);
    void stackLines();
    bool fill(float width, float height);
    void shrinkToFit(float width, float height);
    void cutBelow(float height);
    void align(float width, float height);
    float xOf(const Line& line, u32 letter) const;
    Area box(const Line& line, float left, float right) const;

    Ref<Font> font_;
    float shrunk_ = 1;
};
