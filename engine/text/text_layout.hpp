// A text ready to be drawn. It is sharp when its box's upper left corner stands on a whole pixel of the screen.
//
// Character i owns the vertices 4i to 4i+3, in addQuad()'s order, tags included; four more stand at the end. What shows
// nothing has a quad without height at its place on the line; characters that are cut off have none. Characters are
// those of charactersOf(): texts are UTF-8 here, so nobody counts 16-bit units.
#pragma once
#include "engine/render/mesh.hpp"
#include "glyph_atlas.hpp"
#include "text_lines.hpp"

class TextLayout : public TextLines {
public:
    /// Works only when something changed, so call it before every drawing: it follows the glyph atlas, too.
    /// True when it worked.
    bool update(std::string_view text, const TextStyle& style, float width, float height);

    const Mesh& mesh() const { return mesh_; }
    /// The same glyphs a bit larger, to be drawn behind the text in another colour: makes it readable on any ground.
    const Mesh& shade() const { return shade_; }
    Ref<Texture> texture() const { return theGlyphAtlas().texture(generation_); }
    /// The images among the text, to be drawn after it.
    struct ImageMesh {
        Ref<Texture> texture;
        Mesh mesh;
    };
    const std::vector<ImageMesh>& images() const { return images_; }

private:
    /// This layout's part of the bytes that all layouts may hold together.
    class Share {
    public:
        Share() = default;
        Share(const Share&) = delete;
        Share& operator=(const Share&) = delete;
        ~Share() { taken -= bytes_; }
        /// Takes `wanted` bytes, or as many as are left, instead of what it had. Short texts always get theirs.
        std::size_t take(std::size_t wanted);

    private:
        static std::size_t taken;
        std::size_t bytes_ = 0;
    };
    using TextLines::set;
    using Glyphs = std::vector<const Font::Glyph*>;  // one for each letter, or null
    void prepareGlyphs();
    void prepareGlyphs(Glyphs& glyphs, u8 slant);
    void drawLetters(Mesh& mesh, const Glyphs& glyphs) const;
    void drawImages();

    Share share_;
    std::string source_;
    float width_ = -1;
    float height_ = -1;
    Glyphs glyphs_, shadeGlyphs_;
    u32 generation_ = 0;  // the glyph atlas's
    Mesh mesh_, shade_;
    std::vector<ImageMesh> images_;
};
