// Sprites that a template brings along.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/render/sprite.hpp"
#include "engine/scene/component.hpp"

class Atlas : public Component {
    CLASS(Atlas, Component);

public:
    FIELD(std::string, atlasName);
    FIELD(List<Ref<Sprite>>, listSprite);
    FIELD(List<Ref<Sprite>>, spArra);  // four rows of four

    Ref<Sprite> GetSprite(const std::string& name);
    void TidyToList();
};
