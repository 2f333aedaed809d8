// Texts on a canvas.
#pragma once
#include "engine/text/text_layout.hpp"
#include "graphic.hpp"

class Label : public Graphic {
    CLASS(Label, Graphic);

public:
    FIELD(std::string, text);
    FIELD(Ref<Font>, font);  // none: defaultFont()
    FIELD(float, fontSize) = 24;
    FIELD(bool, bold) = false;
    FIELD(bool, italic) = false;
    FIELD(bool, tags) = true;  // off for what players typed
    FIELD(HorizontalAlignment, horizontal) = HorizontalAlignment::Left;
    FIELD(VerticalAlignment, vertical) = VerticalAlignment::Top;
    FIELD(float, lineSpacing) = 1;
    FIELD(bool, wrap) = true;
    FIELD(bool, cut) = false;                      // leaves out lines that have no room
    FIELD(float, smallestSize) = 0;                // above 0: shrinks down to this until it fits
    FIELD(std::optional<SpritesByName>, sprites);  // for <sprite=name>

    TextStyle style() const;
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

    void fillMesh(Mesh& mesh) override;
    bool lookChanged() override;
    Ref<Texture> texture() const override { return layout_.texture(); }
    void draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const override;

private:
    TextLayout layout_;
    struct Measured {
        std::string text;
        TextStyle style;
        float width = -1;
        Vector2 size;
    };
    mutable Measured measured_;  // layouts ask again and again
};
