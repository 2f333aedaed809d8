#include "font.hpp"
#include <ft2build.h>
#include <unicode/uchar.h>
#include <cstdlib>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_MODULE_H
#include FT_OUTLINE_H
#include "engine/core/worked.hpp"
#include "glyph_atlas.hpp"

DESCRIBE(Font) {}

// ---- The library, and how long it may work ----
// A small hostile font keeps it busy for hours, with parts made of parts and the like.

namespace {

constexpr double mostForOne = 0.5;  // seconds for one use of the library; a glyph takes 16 µs
constexpr double slow = 0.01;       // what takes longer is counted ...
constexpr double slowToOpen = 0.1;  // ... when it's the opening, from here on ...
constexpr double mostForSlow = 1;   // ... and then each font that does it again is given up ...
constexpr double mostForAll = 3;    // ... and in the end all that came with content
double slowWork = 0;

class TimeLimit {
public:
    TimeLimit() { end_ = begin_ + mostForOne; }
    double seconds() const { return workedSeconds() - begin_; }
    static bool isLate() { return workedSeconds() >= end_; }

private:
    static inline double end_ = 0;
    const double begin_ = workedSeconds();
};

/// The font library's memory. It needs some again and again: when its time is over it gets none, which ends its work.
FT_MemoryRec_ memory = {
    nullptr,
    [](FT_Memory, long size) { return TimeLimit::isLate() ? nullptr : std::malloc(static_cast<std::size_t>(size)); },
    [](FT_Memory, void* block) { std::free(block); },
    [](FT_Memory, long, long size, void* block) {
        return TimeLimit::isLate() ? nullptr : std::realloc(block, static_cast<std::size_t>(size));
    }};

FT_Library library() {
    static const FT_Library library = [] {
        FT_Library made;
        if (FT_New_Library(&memory, &made)) throw Error("FreeType doesn't start");
        FT_Add_Default_Modules(made);
        FT_Set_Default_Properties(made);
        return made;
    }();
    return library;
}

/// Only TTF, OTF and TTC are for games. Whatever else the library knows may be packed once more or be a little program,
/// and nothing limits how long those take.
FT_Face openFace(FT_Open_Args source, int number) {
    source.flags |= FT_OPEN_DRIVER;
    for (const char* kind : {"truetype", "cff"}) {
        source.driver = FT_Get_Module(library(), kind);
        if (FT_Face face; !FT_Open_Face(library(), &source, number, &face)) return face;
    }
    return nullptr;
}

/// Whether it can be drawn in time: the library compares each crossing of a line and a row with all others in the row.
bool isDrawable(const FT_Outline& outline) {
    FT_BBox box;
    FT_Outline_Get_CBox(&outline, &box);
    const FT_Pos size = std::max(box.xMax - box.xMin, box.yMax - box.yMin);
    FT_Pos length = 0;
    for (int contour = 0, i = 0; contour < outline.n_contours; ++contour)
        for (++i; i <= outline.contours[contour]; ++i) {
            const FT_Vector from = outline.points[i - 1], to = outline.points[i];
            length += std::abs(to.x - from.x) + std::abs(to.y - from.y);
        }
    return size <= FT_Pos(GlyphAtlas::largestGlyph) * 64 && length <= size * 400;
}

}  // namespace

Ref<Font> Font::fromFile(const std::string& path, int face) {
    const TimeLimit limit;
    const auto font = make<Font>();
    FT_Open_Args file = {};
    file.flags = FT_OPEN_PATHNAME;
    file.pathname = const_cast<char*>(path.c_str());
    FT_Face opened = openFace(file, face);
    if (!opened) throw Error("can't read the font " + path);
    font->take(opened);
    return font;
}

Ref<Font> Font::fromBytes(std::string bytes, int face) {
    if (bytes.starts_with("wOF")) throw Error("a font for web pages");  // packed, too
    if (slowWork >= mostForAll) throw Error("fonts have taken too long");
    const TimeLimit limit;
    const auto font = make<Font>();
    font->bytes_ = std::move(bytes);
    FT_Open_Args source = {};
    source.flags = FT_OPEN_MEMORY;
    source.memory_base = reinterpret_cast<const FT_Byte*>(font->bytes_.data());
    source.memory_size = static_cast<FT_Long>(font->bytes_.size());
    FT_Face opened = openFace(source, face);
    if (const double seconds = limit.seconds(); seconds >= slowToOpen) slowWork += seconds;
    if (!opened) throw Error("can't read a font");
    font->take(opened);
    return font;
}

void Font::take(FT_Face face) {
    face_ = face;
    if (!FT_IS_SCALABLE(face) || !face->units_per_EM) throw Error("a font without outlines");
    // Some old fonts, which the library knows by name, are put together by programs of their own. Nothing limits those.
    if (FT_IS_TRICKY(face)) throw Error("a font whose glyphs are programs");
    const auto unit = static_cast<float>(face->units_per_EM);
    ascent_ = static_cast<float>(face->ascender) / unit;
    descent_ = static_cast<float>(-face->descender) / unit;
}

Font::~Font() {
    if (face_) FT_Done_Face(face_);
}

void Font::addFallback(const Ref<Font>& font) {
    fallbacks_.push_back(font);
    lookAgain();
}
void Font::setBold(const Ref<Font>& font) {
    bold_ = font;
    lookAgain();
}
void Font::lookAgain() {
    for (const bool bold : {false, true})
        for (auto& [character, known] : characters_[bold]) known = look(character, bold);
}

const Font::Character& Font::find(char32_t character, bool bold) {
    auto& all = characters_[bold];
    const auto known = all.find(character);
    return known != all.end() ? known->second : all.emplace(character, look(character, bold)).first->second;
}

Font::Character Font::look(char32_t character, bool bold) {
    const TimeLimit limit;
    Character c{this, FT_Get_Char_Index(face_, character), 0, breakingOf(character), true};
    for (std::size_t i = 0; !c.glyph && i < fallbacks_.size(); ++i) {
        c.font = &*fallbacks_[i];
        c.glyph = FT_Get_Char_Index(c.font->face_, character);
    }
    if (!c.glyph) {
        c.font = this;
        c.exists = false;
    }
    if (const Ref<Font>& other = c.font->bold_; bold && other)
        if (const u32 glyph = FT_Get_Char_Index(other->face_, character)) {
            c.font = &*other;
            c.glyph = glyph;
        }
    // Line ends, joiners and the like are never drawn, whatever the font has for them.
    const auto icu = static_cast<UChar32>(character);
    if (u_iscntrl(icu) || character == imageCharacter || u_hasBinaryProperty(icu, UCHAR_DEFAULT_IGNORABLE_CODE_POINT)) {
        c.font = nullptr;
        if (character == '\t') c.advance = find(' ', bold).advance * 4;
        return c;
    }
    FT_Fixed advance = 0;
    if (!FT_Get_Advance(c.font->face_, c.glyph, FT_LOAD_NO_SCALE, &advance))
        c.advance = static_cast<float>(advance) / static_cast<float>(c.font->face_->units_per_EM);
    return c;
}

const Font::Glyph& Font::glyph(u32 number, int size, u8 slant) {
    Glyph& glyph = glyphs_[u64(number) << 32 | u64(size) << 8 | slant];
    if (glyph.generation != theGlyphAtlas().generation()) draw(glyph, number, size, slant);
    return glyph;
}

/// A glyph that can't be drawn stays empty: one broken character mustn't cost the text.
void Font::draw(Glyph& glyph, u32 number, int size, u8 slant) {
    glyph = {};
    glyph.generation = theGlyphAtlas().generation();
    if (isSlow_ || (slowWork >= mostForAll && !bytes_.empty())) return;
    const TimeLimit limit;
    if (size != size_) FT_Set_Pixel_Sizes(face_, 0, static_cast<FT_UInt>(size));
    size_ = size;
    if (!FT_Load_Glyph(face_, number, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) {
        FT_GlyphSlot slot = face_->glyph;
        const auto thicken = [&](FT_Pos by) {
            FT_Outline_Embolden(&slot->outline, by);
            FT_Outline_Translate(&slot->outline, -by / 2, -by / 2);
        };
        if (slant & Bold && !(face_->style_flags & FT_STYLE_FLAG_BOLD)) thicken(size * 64 / 24);
        if (slant & Shade) thicken(2 * 64 * std::max(1, (size + 12) / 24));
        if (slant & Italic) {
            const FT_Matrix leaning{0x10000, 0x3400, 0, 0x10000};
            FT_Outline_Transform(&slot->outline, &leaning);
        }
        const FT_Bitmap& bitmap = slot->bitmap;
        if (isDrawable(slot->outline) && !FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) && bitmap.width && bitmap.rows &&
            std::max(bitmap.width, bitmap.rows) <= GlyphAtlas::largestGlyph) {
            const auto spot = theGlyphAtlas().add(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows),
                                                  bitmap.buffer, bitmap.pitch);
            glyph = {static_cast<i16>(slot->bitmap_left),
                     static_cast<i16>(slot->bitmap_top),
                     static_cast<u16>(bitmap.width),
                     static_cast<u16>(bitmap.rows),
                     spot.x,
                     spot.y,
                     0};
        }
    }
    glyph.generation = theGlyphAtlas().generation();  // there may be a new one
    if (const double seconds = limit.seconds(); seconds < slow || (slowWork += seconds) < mostForSlow) return;
    isSlow_ = true;
    logError(slowWork < mostForAll ? "a font takes too long: what else it has isn't drawn"
                                   : "fonts take too long: what else came with content isn't drawn");
}

Ref<Font> defaultFont() {
    // Where Debian's fonts-noto-cjk puts it; the third face prefers the simplified forms.
    static const Ref<Font> font = [] {
        const std::string folder = "/usr/share/fonts/opentype/noto/";
        const Ref<Font> made = Font::fromFile(folder + "NotoSansCJK-Regular.ttc", 2);
        made->setBold(Font::fromFile(folder + "NotoSansCJK-Bold.ttc", 2));
        return made;
    }();
    return font;
}
