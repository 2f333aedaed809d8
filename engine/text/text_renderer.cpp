#include "text_renderer.hpp"
#include <cmath>
#include "engine/render/camera.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(TextRenderer) {
    METHODS(construct);
    describeTextSettings<TextRenderer>(c_);
}

void TextRenderer::construct() {
    horizontal = HorizontalAlignment::Center;
    vertical = VerticalAlignment::Middle;
}

/// As large as the main camera shows the text, so that it is sharp; in steps, since each size is drawn anew.
float TextRenderer::pixelsPerUnit() const {
    const Ref<Camera> camera = Camera::main();
    if (!camera) return 1;
    const Vector3 from = transform()->toWorld({}), to = transform()->toWorld({0, 1, 0});
    const float pixels = (camera->toScreen(to) - camera->toScreen(from)).xy().length() / Sprite::pixelsPerUnit;
    return std::clamp(std::ceil(pixels * 4 - 0.01f) / 4, 0.25f, 4.0f);
}

/// How far to move it so that its glyphs meet the screen's pixels: between them they blur.
Vector2 TextRenderer::toWholePixels(const Mesh& mesh) const {
    const Ref<Camera> camera = Camera::main();
    if (!camera || mesh.vertices.empty()) return {};
    const auto onScreen = [&](float x, float y) { return camera->toScreen(transform()->toWorld({x, y})).xy(); };
    const Vector2 first = onScreen(mesh.vertices[0].x, mesh.vertices[0].y);
    const float pixels = (onScreen(0, 1) - onScreen(0, 0)).length();
    if (pixels <= 0) return {};
    return Vector2(std::round(first.x) - first.x, std::round(first.y) - first.y) * (1 / pixels);
}

void TextRenderer::shape(DrawList& list) {
    if (text.empty()) return;
    TextStyle style{*this, color, pixelsPerUnit(), shade.a > 0};
    style.wrap = style.cut = false;
    style.smallestSize = 0;
    layout_.update(text, style, 0, 0);  // in a box without size, lines are aligned around its place

    static Mesh& mesh = *new Mesh;
    const auto take = [&](const Mesh& part) {
        mesh = part;
        for (Vertex& v : mesh.vertices) {
            v.x /= Sprite::pixelsPerUnit;
            v.y /= Sprite::pixelsPerUnit;
        }
    };
    const auto add = [&](Vector2 by, const Ref<Texture>& texture) {
        for (Vertex& v : mesh.vertices) {
            v.x += by.x;
            v.y += by.y;
        }
        list.add(mesh, 0, 0, texture);
    };
    if (style.shaded) take(layout_.shade());
    else take(layout_.mesh());
    const Vector2 by = toWholePixels(mesh);
    if (style.shaded) {
        for (Vertex& v : mesh.vertices) v.color = shade.packed();
        add(by, layout_.texture());
        take(layout_.mesh());
    }
    add(by, layout_.texture());
    for (const TextLayout::ImageMesh& image : layout_.images()) {
        take(image.mesh);
        add(by, image.texture);
    }
}
