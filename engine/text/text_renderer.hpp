// Texts in the world, among the sprites.
#pragma once
#include "engine/render/renderer.hpp"
#include "text_layout.hpp"

/// The font's size is in hundredths of a unit, as a sprite's pixels. Left begins at its object's place, Right ends
/// there.
class TextRenderer : public Renderer, public TextSettings {
    CLASS(TextRenderer, Renderer);

public:
    void construct();  // its text stands around its place

    FIELD(std::string, text);
    FIELD(Color, color);
    FIELD(Color, shade) = Color(0, 0, 0, 0);  // around it: makes it readable on any ground

    void shape(DrawList& list) override;

private:
    float pixelsPerUnit() const;
    Vector2 toWholePixels(const Mesh& mesh) const;
    TextLayout layout_;
};
