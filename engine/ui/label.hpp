// Texts on a canvas.
#pragma once
#include "engine/text/text_layout.hpp"
#include "graphic.hpp"

class Label : public Graphic, public TextSettings {
    CLASS(Label, Graphic);

public:
    FIELD(std::string, text);
    FIELD(Color, shade) = Color(0, 0, 0, 0);  // around it: makes it readable on any ground

    TextStyle style() const { return {*this, color, pixelsPerUnit(), shade.a > 0}; }
    /// Of the text as it is now, in lines of at most `width`.
    Vector2 preferredSize(float width) const override;
    /// As it was last laid out: its links, lines and characters, from the upper left corner on.
    const TextLayout& layout() const { return layout_; }
    /// The link at a point of the rectangle's own coordinates; null when there is none.
    const RichText::Link* linkAt(Vector2 local) const { return layout_.linkAt(local - corner()); }

protected:
    /// What is laid out instead of `text`, for labels with a notation of their own.
    virtual std::string shownText() const { return text; }
    /// The upper left corner, where the layout's coordinates begin.
    Vector2 corner() const { return {area().left, area().top}; }
    /// Upright texts begin on a whole pixel: there they are sharp.
    Placement sharp(const Placement& place) const;

    void fillMesh(Mesh& mesh) override;
    bool lookChanged() override;
    Ref<Texture> texture() const override { return layout_.texture(); }
    void draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const override;

private:
    TextLayout layout_;
    Mesh shadeMesh_;
    Color drawnShade_;
    struct Measured {
        std::string text;
        TextStyle style;
        float width = -1;
        Vector2 size;
    };
    mutable Measured measured_;  // kept, as layout groups ask for it again and again
};
