// The renderer's side of textures: their pixels on the graphics card, where colours are multiplied by their opacity.
#pragma once
#include "texture.hpp"

class TextureStore {
public:
    TextureStore();
    /// Lets shaders see the texture at that unit. None is a white pixel at unit 0, an empty one at others.
    void bind(int unit, const Ref<Texture>& texture);
    /// Makes the texture the one that is drawn on.
    void attach(const Ref<Texture>& texture);
    /// Takes over at most so many rows of new pixels; true when none are left. Drawing takes the rest.
    bool takeSome(Texture& texture, int rows);
    /// Frees what belonged to deleted textures.
    void clean();

private:
    u32 take(Texture& texture);

    u32 white_ = 0, empty_ = 0;
    u32 samplers_[2] = {};  // blending neighbouring pixels, and not
};
