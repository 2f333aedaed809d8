/*
 * Breaks a text into lines and answers where its characters stand. set() reads the tags, then
 * fill() measures the letters, breaks them into lines and stacks these, several times if the text
 * has to shrink; cutting and aligning come last. The questions about links, boxes and carets read
 * the places and lines that the last set() left behind. Inside, lengths are pixels with y
 * downwards; size() and box() turn them into the canvas's units.
 */
#include "text_lines.hpp"
#include <cmath>
#include "engine/core/saturated.hpp"

namespace {
constexpr int largestSize = 256;  // pixels; tags may ask for anything
constexpr float slack = 0.5f;     // a box made to measure may be a hair too narrow

/// Whether it may stand beyond the line's end.
bool hangs(char32_t c) { return c == ' ' || c == '\t' || c == '\r' || c == 0xA0; }
}  // namespace

std::string_view TextLines::beginningOf(std::string_view text, std::size_t most) {
    // Bytes of the form 10xxxxxx continue a UTF-8 character, so the cut moves back to a first
    // byte. With the bytes 61 C3 A9 and room for 2, it moves from 2 to 1 and leaves just the 61.
    std::size_t end = std::min(text.size(), most);
    while (end < text.size() && end > 0 && (text[end] & 0xC0) == 0x80) --end;
    return text.substr(0, end);
}

void TextLines::set(std::string_view text, const TextStyle& style, float width, float height) {
    style_ = style;
    font_ = style.font ? style.font : defaultFont();
    const int slant = (style.bold ? Font::Bold : 0) | (style.italic ? Font::Italic : 0);
    text_.read(beginningOf(text, longest), {style.fontSize, style.color.packed(), static_cast<u8>(slant)}, style.tags,
               style.sprites);
    width *= style.scale;
    height *= style.scale;
    // Starts from full size, or the factor of the last text would shrink this one, too.
    shrunk_ = 1;
    // fill() has to run in any case, since it makes the lines. Shrinking needs a smallest size
    // above 0 and below the font's.
    if (!fill(width, height) && style.smallestSize > 0 && style.smallestSize < style.fontSize)
        shrinkToFit(width, height);
    shown_ = static_cast<u32>(text_.letters.size());
    if (style.cut) cutBelow(height);
    // Comes after cutting, because the vertical alignment needs the height of the lines that
    // remain.
    align(width, height);
}

/// Whether everything fits and no word is torn.
bool TextLines::fill(float width, float height) {
    // Everything is measured again on each call, since the letters' sizes depend on shrunk_.
    measureLetters();
    const bool whole = breakLines(width);
    stackLines();
    const Vector2 room = size() * style_.scale;
    return whole && room.x <= width + slack && room.y <= height + slack;
}

void TextLines::shrinkToFit(float width, float height) {
    const auto inPixels = [&](float size) { return std::max<int>(1, saturated<i16>(std::ceil(size * style_.scale))); };
    const int full = inPixels(style_.fontSize);
    int fitting = inPixels(style_.smallestSize);
    const auto fits = [&](int size) {
        // The factor that brings the style's own font size to `size` pixels; sizes from tags
        // shrink in the same proportion.
        shrunk_ = static_cast<float>(size) / (style_.fontSize * style_.scale);
        return fill(width, height);
    };
    // Halves the range between a size taken as fitting and one that is too large; fill() has
    // already failed at full size. From 10 and 24 it tries 17, then 20 if that fits or 13 if it
    // doesn't.
    for (int tooLarge = full; tooLarge - fitting > 1;) {
        const int middle = (fitting + tooLarge) / 2;
        if (fits(middle)) fitting = middle;
        else tooLarge = middle;
    }
    // The last size tried may have been too large, so the lines are made once more. The smallest
    // size is used even if the text doesn't fit at that either.
    fits(fitting);
}

int TextLines::pixels(u32 look) const {
    // At least one pixel, even if a tag asks for nothing or less.
    return std::clamp(saturated<int>(text_.looks[look].size * shrunk_ * style_.scale + 0.5f), 1, largestSize);
}

/// Whole pixels, so that every glyph looks the same wherever it stands.
void TextLines::measureLetters() {
    places_.clear();
    u32 look = ~0u;
    float size = 0;
    for (const RichText::Letter& letter : text_.letters) {
        if (letter.look != look) size = static_cast<float>(pixels(look = letter.look));
        const bool shown = letter.kind == RichText::Kind::Shown, bold = text_.looks[look].slant & Font::Bold;
        const Font::Character* character = shown ? &font_->find(letter.character, bold) : nullptr;
        places_.push_back({character, 0, shown ? std::round(character->advance * size) : 0});
    }
    // An image is as high as its letter's size and as wide as its proportions ask: a sprite of 32
    // by 16 takes 48 pixels at size 24. A height of 0 counts as 1, to avoid dividing by zero.
    for (const RichText::Image& image : text_.images) {
        Place& place = places_[image.letter];
        const float height = image.sprite->height > 0 ? image.sprite->height : 1;
        place.advance =
            std::round(static_cast<float>(pixels(text_.letters[image.letter].look)) * image.sprite->width / height);
    }
}

/// False when a word had to be torn.
bool TextLines::breakLines(float width) {
    // Fills each line until a letter no longer fits, then goes back to the last good place. With a
    // width of 100 and letters of 10, "aaaa bbbbbbb" overflows at the sixth b; if a break is
    // allowed after the space, the line ends there and all the b's move down. As the largest u32,
    // `none` also lets min() below pick the letter when no tag waits.
    constexpr u32 none = ~0u;
    bool whole = true;
    u32 begin = 0;
    u32 good = none, poor = none;  // where the line may end
    u32 tags = none;  // where the start tags before this letter begin: they go to the same line as the letter
    const Font::Character* before = nullptr;
    float x = 0;
    const auto startLine = [&](u32 at, bool wrapped) {
        endLine(begin, at, wrapped);
        begin = at;
        good = poor = tags = none;
        before = nullptr;
        x = 0;
    };
    lines_.clear();
    const auto count = static_cast<u32>(text_.letters.size());
    for (u32 i = 0; i < count; ++i) {
        const RichText::Letter& letter = text_.letters[i];
        Place& place = places_[i];
        place.x = x;
        if (isTag(i)) {
            // An end tag stays with the letters before it, and so do start tags in front of it.
            if (letter.kind == RichText::Kind::ClosingTag) tags = none;
            else if (tags == none) tags = i;
            // `before` stays as it is, so whether a break is allowed depends on the shown letters
            // on both sides of the tags.
            continue;
        }
        if (letter.character == '\n') {
            // The line break belongs to the line it ends. When it is the text's last character, an
            // empty line follows.
            startLine(i + 1, false);
            continue;
        }
        const u32 here = std::min(i, tags);
        tags = none;
        // The first shown letter of a line has no `before` and is accepted however wide it is. So
        // each wrapped line keeps at least one, and the loop ends even in a box without width.
        if (before && style_.wrap) {
            if (mayBreak(before->breaking, place.character->breaking)) good = here;
            else if (before->breaking == Breaking::NoBreakSpace) poor = here;
            if (x + place.advance > width + slack && !hangs(letter.character)) {
                whole = whole && (good != none || poor != none);
                // In order of preference: a regular break, a no-break space, or right here, which
                // tears the word.
                startLine(good != none ? good : poor != none ? poor : here, true);
                // The loop's ++i leads to `begin`; letters already placed beyond the break get new
                // places from 0.
                i = begin - 1;  // goes on with the first letter of the new line
                continue;
            }
        }
        x += place.advance;
        before = place.character;
    }
    endLine(begin, count, false);
    return whole;
}

void TextLines::endLine(u32 begin, u32 end, bool wrapped) {
    Line line{begin, end, 0, 0, 0, 0, 0};
    // Skip
    u32 last = end;
    while (wrapped && last > begin && (isTag(last - 1) || hangs(text_.letters[last - 1].character))) --last;
    if (last > begin) line.width = places_[last - 1].x + places_[last - 1].advance;
    const auto makeRoomFor = [&](u32 look) {
        const auto size = static_cast<float>(pixels(look));
        line.ascent = std::max(line.ascent, std::ceil(font_->ascent() * size));
        line.descent = std::max(line.descent, std::ceil(font_->descent() * size));
    };
    u32 look = ~0u;
    for (u32 i = begin; i < end; ++i) {
        const RichText::Letter& letter = text_.letters[i];
        if (!isTag(i) && letter.look != look) makeRoomFor(look = letter.look);
    }
    // Without a shown letter, as in an empty text, the line still needs a height for the caret and
    // takes it from a look nearby.
    if (look == ~0u)
        makeRoomFor(end < text_.letters.size() ? text_.letters[end].look : static_cast<u32>(text_.looks.size() - 1));
    lines_.push_back(line);
}

void TextLines::stackLines() {
    float top = 0;
    for (Line& line : lines_) {
        line.baseLine = top + line.ascent;
        // Rounded so that the next line starts on a whole pixel: ascent 20, descent 5 and spacing
        // 1.5 give 37.5, so it starts 38 lower.
        top += std::round((line.ascent + line.descent) * style_.lineSpacing);
    }
}

Vector2 TextLines::size() const {
    float width = 0;
    for (const Line& line : lines_) width = std::max(width, line.width);
    const Line &first = lines_.front(), &last = lines_.back();
    // Counts from the top of the first line, so the shift that align() adds to all base lines
    // cancels out.
    return Vector2(width, last.baseLine + last.descent - first.baseLine + first.ascent) * (1 / style_.scale);
}

Vector2 TextLines::measure(std::string_view text, const TextStyle& style, float width) {
    TextLines lines;
    // The height stays unlimited, but a style with a smallest size can still shrink the text to
    // fit the width.
    lines.set(text, style, width);
    return lines.size();
}

/// Leaves out the lines that the box has no room for, except the first.
void TextLines::cutBelow(float height) {
    while (lines_.size() > 1 && lines_.back().baseLine + lines_.back().descent > height + slack) lines_.pop_back();
    // The letters beyond stay in text_ and places_, so whoever goes through those has to stop at
    // shown_.
    shown_ = lines_.back().end;
}

void TextLines::align(float width, float height) {
    // The alignments count 0, 1, 2, so half of that is the part of the free room that goes before
    // the text. A line of 40 in a width of 101 is centred at 30; in a width of 0 it starts at -20.
    // floor() keeps whole pixels.
    const float down = std::floor((height - size().y * style_.scale) * static_cast<float>(style_.vertical) / 2);
    for (Line& line : lines_) {
        line.left = std::floor((width - line.width) * static_cast<float>(style_.horizontal) / 2);
        line.baseLine += down;
    }
}

u32 TextLines::lineOf(u32 letter) const {
    // Finds the last line that begins at or before the letter. With lines from 0, 5 and 9, letter
    // 5 is in the second; a letter beyond the end gives the last line.
    const auto after = std::ranges::upper_bound(lines_, letter, {}, &Line::begin);
    return static_cast<u32>(after - lines_.begin()) - 1;
}

/// From the box's left edge; `letter` may be the line's end.
float TextLines::xOf(const Line& line, u32 letter) const {
    if (letter < line.end) return line.left + places_[letter].x;
    if (line.begin == line.end) return line.left;
    return line.left + places_[line.end - 1].x + places_[line.end - 1].advance;
}

Area TextLines::box(const Line& line, float left, float right) const {
    const float unit = 1 / style_.scale;
    return {left * unit, -(line.baseLine + line.descent) * unit, right * unit, (line.ascent - line.baseLine) * unit};
}

std::vector<Area> TextLines::boxes(int begin, int end) const {
    std::vector<Area> all;
    for (const Line& line : lines_) {
        const u32 from = std::max(line.begin, static_cast<u32>(std::max(begin, 0)));
        const u32 to = std::min(line.end, static_cast<u32>(std::max(end, 0)));
        // Parts without width, such as tags alone, get no box.
        if (from < to && xOf(line, from) < xOf(line, to)) all.push_back(box(line, xOf(line, from), xOf(line, to)));
    }
    return all;
}

const RichText::Link* TextLines::linkAt(Vector2 point) const {
    // Asks line by line, so a link that wraps doesn't catch the empty room beside its parts.
    for (const RichText::Link& link : text_.links)
        for (const Area& part : boxes(static_cast<int>(link.begin), static_cast<int>(link.end)))
            if (part.has(point)) return &link;
    return nullptr;
}

Area TextLines::caret(int character) const {
    // Numbers out of range go to the nearest end. Where a line wraps, the caret stands at the
    // beginning of the next one.
    const u32 letter = std::min(static_cast<u32>(std::max(character, 0)), shown_);
    const Line& line = lines_[lineOf(letter)];
    return box(line, xOf(line, letter), xOf(line, letter));
}

int TextLines::characterAt(Vector2 point) const {
    const float x = point.x * style_.scale, y = -point.y * style_.scale;
    auto line = lines_.begin();
    while (line + 1 != lines_.end() && y > line->baseLine + line->descent) ++line;
    // A caret at the end of a line that goes on would stand at the beginning of the next one.
    const u32 last = line + 1 == lines_.end() ? line->end : line->end - 1;
    // The middle of a letter decides: with its left edge at 10 and an advance of 8, a point at 13
    // goes before it, one at 14 behind it.
    u32 letter = line->begin;
    while (letter < last && line->left + places_[letter].x + places_[letter].advance / 2 <= x) ++letter;
    return static_cast<int>(letter);
}
