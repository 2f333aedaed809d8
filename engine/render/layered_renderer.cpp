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
        if (!p.texture(l.texture) || (p.has(l.show) && p.number(l.show) == 0)) continue;
        const float x = p.number(l.offsetX), halfWidth = p.number(l.scaleX) * size / 2;
        const float y = p.number(l.offsetY), halfHeight = p.number(l.scaleY) * size / 2;
        bounds.include(x - halfWidth, y - halfHeight);
        bounds.include(x + halfWidth, y + halfHeight);
    }
    return bounds;
}

/// The whole figure's shape lying on the ground.
struct Shadow {
    float alpha, scaleX, scaleY, offsetX, offsetY, skewX, skewY;
    explicit Shadow(const PropertyBlock& p) {
        static const int ids[] = {propertyId("_ShadowAlpha"), propertyId("_ShadowScaleX"), propertyId("_ShadowScaleY"),
                                  propertyId("_OffsetX"),     propertyId("_OffsetY"),      propertyId("_SkewX"),
                                  propertyId("_SkewY")};
        alpha = p.number(ids[0]);
        scaleX = p.has(ids[1]) ? p.number(ids[1]) : 1;
        scaleY = p.has(ids[2]) ? p.number(ids[2]) : 0.6f;
        offsetX = p.number(ids[3]);
        offsetY = p.number(ids[4]);
        skewX = p.has(ids[5]) ? p.number(ids[5]) : 0.6f;
        skewY = p.number(ids[6]);
    }
    Vector2 place(Vector2 p) const {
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

    static Mesh& mesh = *new Mesh;
    mesh.clear();
    const Vector2 mirror(p.number(flipXId) != 0 ? -1.0f : 1.0f, p.number(flipYId) != 0 ? -1.0f : 1.0f);
    const auto add = [&](u32 color, auto&& place) {
        const auto corner = [&](float x, float y) {
            const Vector2 at = place(Vector2(x * mirror.x, y * mirror.y));
            return Vertex{at.x, at.y, x, y, color};
        };
        mesh.addQuad(corner(bounds.left, bounds.bottom), corner(bounds.left, bounds.top),
                     corner(bounds.right, bounds.top), corner(bounds.right, bounds.bottom));
    };
    const Shadow shadow(p);
    if (shadow.alpha > 0 && material && material->numbers.get("_Shadow") != 0)
        add(Color(0, 0, 0, shadow.alpha).packed(), [&](Vector2 at) { return shadow.place(at); });
    add(Color().packed(), [](Vector2 at) { return at; });

    static const auto& usual = *new Ref<Material>([] {
        auto m = make<Material>();
        m->shader = "layered";
        return m;
    }());
    list.add(mesh, 0, 0, nullptr, material ? material : usual);
}
