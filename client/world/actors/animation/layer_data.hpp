// Which of body, weapon and douli is drawn before which, for each facing and frame of a state.
#pragma once
#include "client/world/actors/actor_enums.hpp"
#include "client/world/map/face_dir.hpp"
#include "engine/core/describe.hpp"

class LayerData : public Object {
    CLASS(LayerData, Object);

public:
    /// Ranks from 0, in front, to 2. part: 0 body, 1 weapon, 2 douli. -1 when there is no such frame.
    int Item(int frame, int part, EFaceDir dir) const;
    static Ref<LayerData> of(emStateType state);

private:
    int frames_ = 0;
};
