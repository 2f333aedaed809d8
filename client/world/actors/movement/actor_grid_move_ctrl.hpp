// Plays the steps that the server reports.
#pragma once
#include <deque>
#include "client/world/actors/actor_base.hpp"

class VyActorGridMoveCtrl : public Component {
    CLASS(VyActorGridMoveCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& owner);
    void AddMove(const Ref<msg::stCretMoveRet>& move);
    void WarpToTarget();  // to the end of all steps that the server has told
    void FinishAll();     // the same, also while the actor is being pushed
    void ClearMoveRetQueue();
    void BreakMoveRet();
    void OnMoveQuickSwitch(bool on);
    bool IsMove() const;
    bool MoveChecker();  // scripts may hold the next step back
    bool IsReachTargetPos();
    emMoveType TryGetNextMoveType();
    void SetNextCretMoveRet();
    void UpdateMoveParam();
    float GetBuffMoveRatio();
    void update() override;

    using OnTarget = Event<int, int>;
    FIELD(OnTarget, onMoveTarget);  // a step has ended on this cell
    FIELD(Link<VyActorBase>, actor);
    FIELD(Ref<msg::stCretMoveRet>, mCretMoveRet);  // the step under way
    FIELD(bool, bIsMoveLockState);                 // pushed or charging
    FIELD(bool, boQuickMove);

private:
    void beginNext();
    void moved();
    void slide(bool isCharge);
    void slideEnded(bool isCharge);
    void chargeEnded();
    void stepEnded(const msg::stCretMoveRet& step);
    std::deque<Ref<msg::stCretMoveRet>> mCretMoveRetQueue;
};
