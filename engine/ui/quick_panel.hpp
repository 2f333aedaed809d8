// Texts and buttons for developers' tools, which aren't built but said again in each frame's update().
//   if (panel->button("reset", {0, 0}, {100, 40})) reset();
#pragma once
#include "control.hpp"
#include "label.hpp"

/// Covers the whole screen, in front of everything else; a unit is a pixel. What isn't said any more disappears.
class QuickPanel : public Component {
    CLASS(QuickPanel, Component);

public:
    void construct();  // gives its object a canvas

    // Corners are counted from the upper left one, downwards.
    void label(const std::string& text, Vector2 corner, Vector2 size, float fontSize = 20, Color color = {});
    /// True once after each click.
    bool button(const std::string& text, Vector2 corner, Vector2 size);

    // One below the other, from the upper left corner on.
    void label(const std::string& text) { label(text, {0, take(line_)}, {line_ * 10, line_}); }
    bool button(const std::string& text) { return button(text, {0, take(line_)}, {line_ * 10, line_}); }
    void space(float height) { take(height); }

    void lateUpdate() override;
    void disabled() override;

private:
    struct Piece {
        Ref<Label> text;
        Ref<Button> button;  // none for a mere text
        bool clicked = false;
    };
    Piece& next(bool isButton);
    float take(float height) { return std::exchange(top_, top_ + height); }

    static constexpr float line_ = 30;
    float top_ = 0;
    std::vector<Piece> pieces_[2];  // texts, buttons
    std::size_t said_[2] = {};      // how many of both this frame's update() has said so far
};
