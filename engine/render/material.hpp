// How something is drawn: one of the renderer's few shaders, with its settings.
#pragma once
#include "color.hpp"
#include "texture.hpp"

class Material : public Object {
    CLASS(Material, Object);

public:
    FIELD(std::string, shader) = "default";  // "gray" draws without colours; the renderer lists them all
    using Numbers = Dict<std::string, float>;
    using Colors = Dict<std::string, Color>;
    using Textures = Dict<std::string, Ref<Texture>>;
    FIELD(Numbers, numbers);
    FIELD(Colors, colors);
    FIELD(Textures, textures);
};
