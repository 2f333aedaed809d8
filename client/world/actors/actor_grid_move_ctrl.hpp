// Plays the steps that the server reports.
#pragma once
#include "client/world/actors/actor_base.hpp"

class VyActorGridMoveCtrl : public Component {
    CLASS(VyActorGridMoveCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& actor);
    void AddMove(const Ref<msg::stCretMoveRet>& move);
    void WarpToTarget();
    void BreakMoveRet();
    void OnMoveQuickSwitch(bool on);
    bool IsMove() const;

    using OnTarget = Event<int, int>;
    FIELD(OnTarget, onMoveTarget);  // a step has ended on this cell
    FIELD(bool, boQuickMove);
};
