/*
 * Enters the rendering classes in two registers, Names and Content. Both lists are written by
 * hand, so a new class doesn't join them by itself.
 */
#include "render_classes.hpp"
#include "camera.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "layered_renderer.hpp"
#include "particle_renderer.hpp"
#include "pixel_perfect.hpp"
#include "rect.hpp"
#include "sprite_renderer.hpp"

void addRenderClasses() {
    Names::add<Camera, Color, LayeredRenderer, Material, ParticleRenderer, PixelPerfect, PropertyBlock, Rect, Renderer,
               Sprite, SpriteRenderer, Texture>();
    Content::allowKinds<Renderer>();
    // Texture has a name above but is not in this list.
    Content::allow<Camera, Color, Material, PixelPerfect, PropertyBlock, Rect, Sprite>();
}
