/*
 * Turns the numbers in a property block into one quad around the visible layers, preceded by a
 * shadow quad when one is asked for. shape() takes the box from boundsOf(), reads flips and shadow
 * through Settings, and sends each corner through a placing function.
 */
#include "layered_renderer.hpp"

DESCRIBE(LayeredRenderer) {}

namespace {
struct Layer {
    int texture, show, scaleX, scaleY, offsetX, offsetY;
    explicit Layer(const std::string& letter)
        : texture(propertyId("_Tex" + letter)),
          show(propertyId("_" + letter + "ShowToggle")),
          scaleX(propertyId("_ScaleTex" + letter + "X")),
          scaleY(propertyId("_ScaleTex" + letter + "Y")),
          offsetX(propertyId("_PosOffsetTex" + letter + "X")),
          offsetY(propertyId("_PosOffsetTex" + letter + "Y")) {}
};

/// Around all layers that show something.
Area boundsOf(const PropertyBlock& p, float size) {
    static const Layer layers[] = {Layer("R"), Layer("G"), Layer("B")};
    Area bounds = Area::nothing();
    for (const Layer& l : layers) {
        // An unset toggle counts as shown, which has() must tell apart from a set 0. An unset X
        // scale reads as 0 and so skips the layer.
        if (!p.texture(l.texture) || p.number(l.scaleX) == 0 || (p.has(l.show) && p.number(l.show) == 0)) continue;
        const float x = p.number(l.offsetX), halfWidth = p.number(l.scaleX) * size / 2;
        const float y = p.number(l.offsetY), halfHeight = p.number(l.scaleY) * size / 2;
        // Scale 0.5 and size 5.12 give a half width of 1.28, so offset 1 spans -0.28 to 2.28.
        bounds.include(x - halfWidth, y - halfHeight);
        bounds.include(x + halfWidth, y + halfHeight);
    }
    return bounds;
}

/// The figure's numbers: from its own properties, or else from its material.
class Settings {
public:
    Settings(const PropertyBlock& own, const Ref<Material>& material) : own_(own), material_(material.get()) {}
    float operator()(int id, float usual = 0) const {
        // A property that is set wins even when it is 0.
        if (own_.has(id)) return own_.number(id);
        const std::string& name = propertyName(id);
        return material_ && material_->numbers.has(name) ? material_->numbers[name] : usual;
    }

private:
    // Borrowed, like the material below: both must outlive this object.
    const PropertyBlock& own_;
    const Material* material_;
};

/// The whole figure's shape lying on the ground.
struct Shadow {
    float alpha, scaleX, scaleY, offsetX, offsetY, skewX, skewY;
    explicit Shadow(const Settings& of) {
        static const int ids[] = {propertyId("_ShadowAlpha"), propertyId("_ShadowScaleX"), propertyId("_ShadowScaleY"),
                                  propertyId("_OffsetX"),     propertyId("_OffsetY"),      propertyId("_SkewX"),
                                  propertyId("_SkewY")};
        // Unset, this is 0, and shape() then adds no shadow.
        alpha = of(ids[0]);
        scaleX = of(ids[1], 1);
        scaleY = of(ids[2], 0.6f);
        offsetX = of(ids[3]);
        offsetY = of(ids[4]);
        skewX = of(ids[5], 0.6f);
        skewY = of(ids[6]);
    }
    Vector2 place(Vector2 p) const {
        // The skew shifts higher points further sideways. With the usual numbers, (1, 2) lands on
        // (1 + 2 * 0.6, 2 * 0.6) = (2.2, 1.2).
        return {p.x * scaleX + p.y * skewX + offsetX, p.y * scaleY + p.x * skewY + offsetY};
    }
};
}  // namespace

void LayeredRenderer::shape(DrawList& list) {
    if (!properties_) return;
    static const int sizeId = propertyId("_Size"), flipXId = propertyId("_FlipXToggle"),
                     flipYId = propertyId("_FlipYToggle");
    const PropertyBlock& p = *properties_;
    const Area bounds = boundsOf(p, size);
    if (bounds.left > bounds.right) return;
    properties_->setNumber(sizeId, size);

    // Shared by all figures. That works because list.add() copies the vertices before the next
    // figure clears them.
    static Mesh& mesh = *new Mesh;
    mesh.clear();
    const Settings settings(p, material);
    const Vector2 mirror(settings(flipXId) != 0 ? -1.0f : 1.0f, settings(flipYId) != 0 ? -1.0f : 1.0f);
    const auto add = [&](u32 color, auto&& place) {
        const auto corner = [&](float x, float y) {
            // Mirrored around the object's origin, not the box's middle: a box from 1 to 3 goes to
            // -1 to -3. Mirroring before placing keeps the shadow's direction the same for flipped
            // figures. The texture coordinates keep the unmirrored position.
            const Vector2 at = place(Vector2(x * mirror.x, y * mirror.y));
            return Vertex{at.x, at.y, x, y, color};
        };
        mesh.addQuad(corner(bounds.left, bounds.bottom), corner(bounds.left, bounds.top),
                     corner(bounds.right, bounds.top), corner(bounds.right, bounds.bottom));
    };
    static const int shadowId = propertyId("_Shadow");
    // The shadow's quad goes in first, so the figure, later in the same batch, covers it.
    if (settings(shadowId) != 0)
        if (const Shadow shadow(settings); shadow.alpha > 0)
            add(Color(0, 0, 0, shadow.alpha).packed(), [&](Vector2 at) { return shadow.place(at); });
    add(Color().packed(), [](Vector2 at) { return at; });

    // SceneView would fill an empty material with the renderer's own, which is empty here too, so
    // the layered shader has to be named.
    static const auto& usual = *new Ref<Material>([] {
        auto m = make<Material>();
        m->shader = "layered";
        return m;
    }());
    list.add(mesh, 0, 0, nullptr, material ? material : usual);
}
