/*
 * Turns a label's text into meshes and draws them, the shade beneath the text and the text's
 * images last. lookChanged() brings the layout up to date, fillMesh() copies its meshes and shifts
 * them to the rectangle's corner, and draw() uses what those two left behind.
 */
#include "label.hpp"
#include <cmath>

DESCRIBE(Label) {
    METHODS(preferredSize);
    describeTextSettings<Label>(c_);
}

Vector2 Label::preferredSize(float width) const {
    std::string now = shownText();
    const TextStyle s = style();
    if (now != measured_.text || width != measured_.width || !(s == measured_.style)) {
        measured_.size = TextLines::measure(now, s, width);
        measured_.text = std::move(now);
        measured_.style = s;
        measured_.width = width;
    }
    return measured_.size;
}

bool Label::lookChanged() {
    // Compared before the layout's update, which stands first in the || below so that a changed
    // shade can't skip it.
    const bool otherShade = !(shade == drawnShade_);
    drawnShade_ = shade;
    return layout_.update(shownText(), style(), size().x, size().y) || otherShade;
}

void Label::fillMesh(Mesh& mesh) {
    mesh = layout_.mesh();
    shadeMesh_ = layout_.shade();
    const Vector2 to = corner();
    for (Mesh* part : {&mesh, &shadeMesh_})
        for (Vertex& v : part->vertices) {
            v.x += to.x;
            v.y += to.y;
        }
    for (Vertex& v : shadeMesh_.vertices) v.color = shade.packed();
}

Placement Label::sharp(const Placement& place) const {
    Placement moved = place;
    if (place.isUpright()) {
        // A corner that lands on 10.3 moves the placement by -0.3. Turned texts stay where they
        // are.
        const Vector2 at = place(corner());
        moved.x += std::round(at.x) - at.x;
        moved.y += std::round(at.y) - at.y;
    }
    return moved;
}
void Label::draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const {
    Placement images = sharp(place);
    if (shade.a > 0) drawMesh(list, shadeMesh_, images, alpha, texture(), clip);
    Graphic::draw(list, images, alpha, clip);
    if (layout_.images().empty()) return;
    // fillMesh() doesn't shift the image meshes, so here the placement's origin moves to the
    // corner instead.
    const Vector2 from = images(corner());
    images.x = from.x;
    images.y = from.y;
    for (const TextLayout::ImageMesh& image : layout_.images())
        drawMesh(list, image.mesh, images, alpha, image.texture, clip);
}
