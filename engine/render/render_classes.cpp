#include "render_classes.hpp"
#include "camera.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "layered_renderer.hpp"
#include "particle_renderer.hpp"
#include "sprite_renderer.hpp"

void addRenderClasses() {
    Names::add<Camera, Color, LayeredRenderer, Material, ParticleRenderer, PropertyBlock, Renderer, Sprite,
               SpriteRenderer, Texture>();
    Content::allowKinds<Renderer>();
    Content::allow<Camera, Color, Material, PropertyBlock, Sprite>();
}
