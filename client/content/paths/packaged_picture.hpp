// Pictures that lie beside the packaged content.
#pragma once
#include "engine/render/texture.hpp"

/// The answer comes in a later frame; nothing when there is no such picture.
void loadPackagedPicture(const std::string& path, const Callback<void(Ref<Texture>)>& answer);
/// The same for who cares why: `noFile` is called instead when there isn't even a file.
void loadPackagedPicture(const std::string& path, const Callback<void(Ref<Texture>)>& answer,
                         const Callback<void()>& noFile);
