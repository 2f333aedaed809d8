/*
 * Keeps a built mesh between frames and builds it anew only when its size, pivot, look or colour
 * has changed or setDirty() was called. refresh() takes the layout first, because area() is worked
 * out from it, lets the subclass fill the mesh, then passes it through the running effects. Its
 * result tells whether to draw again. draw() works on a placed copy, so moving, tinting or fading
 * leaves the built mesh as it is.
 */
#include "graphic.hpp"
#include "canvas.hpp"
#include "engine/core/saturated.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(Graphic) { METHODS(construct, setDirty); }
DESCRIBE(MeshEffect) { METHODS(setDirty); }

void Graphic::construct() { object()->getOrAdd<RectTransform>(); }

float Graphic::pixelsPerUnit() const {
    if (pixelsPerUnit_ > 0) return pixelsPerUnit_;
    const Ref<Canvas> canvas = Canvas::around(*object());
    return canvas ? canvas->pixelsPerUnit() : 1;
}
void Graphic::setPixelsPerUnit(float pixels) {
    if (pixels == pixelsPerUnit_) return;
    pixelsPerUnit_ = pixels;
    setDirty();
}

bool Graphic::refresh(Vector2 size, Vector2 pivot) {
    const bool stretched = !(size == size_) || !(pivot == pivot_);
    size_ = size;
    pivot_ = pivot;
    // lookChanged() may remember what it saw, so it is asked on each refresh. Behind dirty_ in the
    // next line it could be skipped, and the same change would cause a second rebuild a frame
    // later.
    const bool otherLook = lookChanged() || !(color == drawnColor_);
    const bool rebuilt = dirty_ || stretched || otherLook;
    // Cleared before filling, so that a setDirty() during fillMesh() or an effect still counts for
    // the next refresh.
    dirty_ = false;
    if (rebuilt) {
        mesh_.clear();
        guarded(classOf().name, [&] { fillMesh(mesh_); });
        for (const Ref<Component>& c : object()->components())
            if (const auto effect = c.as<MeshEffect>(); effect && effect->isRunning())
                guarded(c->classOf().name, [&] { effect->change(mesh_); });
    }
    const Ref<Texture> shown = texture();
    const int now = shown ? shown->id() : 0;
    const bool redrawn = rebuilt || !(tint == drawnTint_) || material != drawnMaterial_ || now != drawnTexture_;
    drawnColor_ = color;
    drawnTint_ = tint;
    drawnMaterial_ = material;
    drawnTexture_ = now;
    return redrawn;
}

void Graphic::draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const {
    drawMesh(list, mesh_, place, alpha, texture(), clip);
}

void Graphic::drawMesh(DrawList& list, const Mesh& mesh, const Placement& place, float alpha,
                       const Ref<Texture>& texture, const std::optional<Area>& clip) const {
    static Mesh& placed = *new Mesh;  // its memory is used again and again
    const Color shade(tint.r, tint.g, tint.b, tint.a * alpha);
    const bool plain = shade == Color();
    placed.vertices.resize(mesh.vertices.size());
    auto next = placed.vertices.begin();
    for (Vertex v : mesh.vertices) {
        const Vector2 at = place({v.x, v.y});
        v.x = at.x;
        v.y = at.y;
        if (!plain) {
            // A channel of 255 with a factor of 0.5 gives 127.5 + 0.5 = 128. Clamping the factor
            // keeps a channel from spilling into its neighbour's bits.
            const auto part = [&](int shift, float by) {
                return saturated<u32>(static_cast<float>(v.color >> shift & 0xFF) * std::clamp(by, 0.0f, 1.0f) + 0.5f)
                       << shift;
            };
            v.color = part(0, shade.r) | part(8, shade.g) | part(16, shade.b) | part(24, shade.a);
        }
        *next++ = v;
    }
    placed.indices = mesh.indices;
    list.add(placed, 0, 0, texture, material, clip);
}

void MeshEffect::setDirty() {
    if (const Ref<Graphic> graphic = object() ? object()->get<Graphic>() : nullptr) graphic->setDirty();
}
