// A text ready to be drawn. It is sharp when its box's upper left corner stands on a whole pixel of the screen.
//
// Character i owns the vertices 4i to 4i+3, in addQuad()'s order, tags included; four more stand at the end. What shows
// nothing has a quad without height at its place on the line; characters that are cut off have none. Characters are
// those of charactersOf(): texts are UTF-8 here, so nobody counts 16-bit units.
#pragma once
#include "engine/render/mesh.hpp"
#include "text_lines.hpp"

class TextLayout : public TextLines {
public:
    /// Works only when something changed, so call it before every drawing: it follows the glyph atlas, too.
    /// True when it worked.
    bool update(std::string_view text, const TextStyle& style, float width, float height);

    const Mesh& mesh() const { return mesh_; }
    const Ref<Texture>& texture() const { return texture_; }
    /// The images among the text, to be drawn after it.
    struct ImageMesh {
        Ref<Texture> texture;
        Mesh mesh;
    };
    const std::vector<ImageMesh>& images() const { return images_; }

private:
    using TextLines::set;
    void prepareGlyphs();
    void drawLetters();
    void drawImages();

    std::string source_;
    float width_ = -1;
    float height_ = -1;
    std::vector<const Font::Glyph*> glyphs_;  // one for each letter, or null
    Ref<Texture> texture_;
    Mesh mesh_;
    std::vector<ImageMesh> images_;
};
