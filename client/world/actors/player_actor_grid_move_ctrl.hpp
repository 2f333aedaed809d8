// The player's own steps: taken at once, announced to the server, corrected by it.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/world/actors/actor_bind_data.hpp"

class VyPlayerActor;

ENUM(MoveFailType, int, emNone, emMoveStateCanNot, emMoveTargetCanNot, emMoveLockCanNot)
/// Where a step comes from.
ENUM(OperateMode, int, emNone, emETCMoveType, emRouteMoveType)

class VyPlayerActorGridMoveCtrl : public Component {
    CLASS(VyPlayerActorGridMoveCtrl, Component);

public:
    using OnStep = Callback<void(bool)>;  // true: there
    using OnFailed = Callback<void(MoveFailType)>;
    void Init(const Ref<VyPlayerActor>& actor, const Ref<VyActorBindData>& bindData);
};
