// Stretches a sliced sprite to a part of its first size.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/render/sprite_renderer.hpp"

class SpriteSliderCtrl : public Component {
    CLASS(SpriteSliderCtrl, Component);

public:
    void FillMount(float per_width, float per_height);
    void created() override;

    FIELD(Ref<SpriteRenderer>, sr);
    FIELD(Vector2, size);
    FIELD(Vector2, v_sizeOld);
};
