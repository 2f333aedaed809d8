#include "text_renderer.hpp"
#include <cmath>
#include "engine/render/camera.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(TextRenderer) {}

/// As large as the main camera shows it, so that it is sharp; in steps, since glyphs are drawn anew for each.
float TextRenderer::pixelsPerUnit() const {
    const Ref<Camera> camera = Camera::main();
    if (!camera) return 1;
    const Vector3 from = transform()->toWorld({}), to = transform()->toWorld({0, 1, 0});
    const float pixels = (camera->toScreen(to) - camera->toScreen(from)).xy().length() / Sprite::pixelsPerUnit;
    return std::clamp(std::ceil(pixels * 4 - 0.01f) / 4, 0.25f, 4.0f);
}

void TextRenderer::shape(DrawList& list) {
    if (text.empty()) return;
    TextStyle style;
    style.font = font;
    style.size = fontSize;
    style.color = color;
    style.sprites = sprites;
    style.horizontal = horizontal;
    style.vertical = vertical;
    style.wrap = false;
    style.scale = pixelsPerUnit();
    layout_.update(text, style, 0, 0);  // in a box without size, lines are aligned around its place

    static Mesh& mesh = *new Mesh;
    const auto add = [&](const Mesh& part, const Ref<Texture>& texture) {
        mesh = part;
        for (Vertex& v : mesh.vertices) v.x /= Sprite::pixelsPerUnit, v.y /= Sprite::pixelsPerUnit;
        list.add(mesh, 0, 0, texture);
    };
    add(layout_.mesh(), layout_.texture());
    for (const TextLayout::ImageMesh& image : layout_.images()) add(image.mesh, image.texture);
}
