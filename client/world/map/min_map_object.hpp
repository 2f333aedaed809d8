// A mark on the small map. Scripts move it.
#pragma once
#include "engine/render/color.hpp"
#include "engine/scene/component.hpp"

class MinMapObject : public Component {
    CLASS(MinMapObject, Component);

public:
    void Init(Color color, float size, u32 actor);
    void SetPosition(float x, float y, float d);  // d: the seconds that it takes
    void Despawn();

    FIELD(float, time);  // since it last looked whether its actor is there
    FIELD(u32, tmpid);   // the actor, 0: none

    void update() override;
};
