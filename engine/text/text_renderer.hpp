// Texts in the world, among the sprites.
#pragma once
#include "engine/render/renderer.hpp"
#include "text_layout.hpp"

class TextRenderer : public Renderer {
    CLASS(TextRenderer, Renderer);

public:
    FIELD(std::string, text);
    FIELD(Ref<Font>, font);       // none: defaultFont()
    FIELD(float, fontSize) = 24;  // in hundredths of a unit, as a sprite's pixels
    FIELD(Color, color);
    FIELD(Color, shade) = Color(0, 0, 0, 0);  // makes it readable on any ground
    // Where it stands beside its object's place: Left begins there, Right ends there.
    FIELD(HorizontalAlignment, horizontal) = HorizontalAlignment::Center;
    FIELD(VerticalAlignment, vertical) = VerticalAlignment::Middle;
    FIELD(std::optional<SpritesByName>, sprites);  // for <sprite=name>

    void shape(DrawList& list) override;

private:
    float pixelsPerUnit() const;
    Vector2 toWholePixels(const Mesh& mesh) const;
    TextLayout layout_;
};
