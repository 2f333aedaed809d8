/*
 * Chooses a picture by how much of the state's length has passed, and writes it to the object only
 * when it changes.
 */
#include "sprite_frames.hpp"
#include <cmath>
#include "engine/core/saturated.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/ui/image.hpp"

DESCRIBE(SpriteFrames) {}

void SpriteFrames::entered(const Ref<Animator>& animator) {
    // Another state may have shown its own pictures meanwhile, so the first one is written again.
    shown_ = -1;
    stayed(animator);
}

void SpriteFrames::stayed(const Ref<Animator>& animator) {
    // Drops the finished rounds: way 2.5 leaves 0.5, which is index 2 of 4 sprites.
    const double way = animator->way() - std::floor(animator->way());
    const int now = saturated<int>(way * sprites.size());
    if (now == shown_) return;
    shown_ = now;
    const Ref<Sprite> sprite = sprites.empty() ? nullptr : sprites[now];
    if (const auto renderer = animator->object()->get<SpriteRenderer>()) renderer->sprite = sprite;
    if (const auto image = animator->object()->get<Image>()) {
        image->sprite = sprite;
        image->tint.a = sprite ? 1 : 0;  // it would be a plain rectangle
    }
}
