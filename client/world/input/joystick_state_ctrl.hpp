// Shows whether the stick is pushed far enough to run.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/ui/image.hpp"

class VyJoystickStateCtrl : public Component {
    CLASS(VyJoystickStateCtrl, Component);

public:
    void Show(emMoveType movetype);
    void Hide();
    FIELD(Ref<Image>, moveStateImg);
    FIELD(Ref<Sprite>, runsp);
    FIELD(Ref<Sprite>, walksp);
    FIELD(emMoveType, curtype) = emMoveType::emNone;
};
