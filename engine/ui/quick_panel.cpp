/*
 * Shows texts and buttons that are asked for anew each frame, and reuses their objects. The n-th
 * call for a text or a button gets the n-th piece of that kind, so a click is remembered by number
 * until button() is called for it again. lateUpdate() hides the pieces nobody asked for and starts
 * counting afresh.
 */
#include "quick_panel.hpp"
#include "canvas.hpp"
#include "image.hpp"

DESCRIBE(QuickPanel) { METHODS(construct, space); }

void QuickPanel::construct() { object()->getOrAdd<Canvas>()->sortingOrder = 1'000'000; }

QuickPanel::Piece& QuickPanel::next(bool isButton) {
    auto& all = pieces_[isButton];
    const std::size_t number = said_[isButton]++;
    // The reference holds until a new piece of the same kind is added, which may move the others.
    if (number < all.size()) return all[number];
    Piece piece;
    const auto outer = make<SceneObject>(isButton ? "Button" : "Text");
    outer->transform()->setParent(transform(), false);
    Ref<SceneObject> inner = outer;
    if (isButton) {
        outer->add<Image>()->color = {0.1f, 0.1f, 0.1f, 0.7f};
        piece.button = outer->add<Button>();
        // It keeps the number rather than the piece's address, as the list may move when it grows.
        // The weak reference doesn't keep the panel alive.
        piece.button->clicked.add([self = Weak<QuickPanel>(this), number] {
            if (self) self->pieces_[1][number].clicked = true;
        });
        inner = make<SceneObject>("Text");
        inner->transform()->setParent(outer->transform(), false);
    }
    piece.text = inner->add<Label>();
    piece.text->catchesPointer = false;
    piece.text->vertical = VerticalAlignment::Middle;
    if (isButton) {
        piece.text->rect()->fillParent();
        piece.text->horizontal = HorizontalAlignment::Center;
    }
    return all.emplace_back(std::move(piece));
}

static void show(const Ref<SceneObject>& object, Vector2 corner, Vector2 size) {
    const auto rect = object->transform().as<RectTransform>();
    rect->hang(false, corner.x, size.x);
    rect->hang(true, corner.y, size.y);
    object->setActive(true);
}

void QuickPanel::label(const std::string& text, Vector2 corner, Vector2 size, float fontSize, Color color) {
    const Ref<Label> shown = next(false).text;
    shown->text = text;
    shown->fontSize = fontSize;
    shown->color = color;
    show(shown->object(), corner, size);
}

bool QuickPanel::button(const std::string& text, Vector2 corner, Vector2 size) {
    Piece& piece = next(true);
    piece.text->text = text;
    // A button 30 high gets letters of 18; from 40 on they stay at 24.
    piece.text->fontSize = std::min(24.0f, size.y * 0.6f);
    show(piece.button->object(), corner, size);
    // Reading the click also clears it, so one click isn't reported in the next frame again.
    return std::exchange(piece.clicked, false);
}

void QuickPanel::lateUpdate() {
    for (const int kind : {0, 1}) {
        auto& all = pieces_[kind];
        for (std::size_t i = said_[kind]; i < all.size(); ++i)
            (kind ? all[i].button->object() : all[i].text->object())->setActive(false);
        // Without this the next frame would go on counting and add new pieces instead of reusing
        // these.
        said_[kind] = 0;
    }
    top_ = 0;
}

void QuickPanel::disabled() {
    // Otherwise a click from before would be reported when the panel is used again.
    for (Piece& button : pieces_[1]) button.clicked = false;
}
