// Taps on actors: selects them, walks up, attacks or talks.
#pragma once
#include "client/world/input/click_dispatcher_base.hpp"
#include "client/world/map/grid_index.hpp"

class SkillBaseData;
class VyActorBase;
enum class MoveFailType : int;

class VyClickActorDispatcher : public VyClickDispatcherBase {
    CLASS(VyClickActorDispatcher, VyClickDispatcherBase);

public:
    void Init(const Ref<VyActorBase>& value);
    void SetDispatcherIsActive(bool active);
    bool IsActiveDispatcher() const;
    Ref<VyActorBase> GetActor() const;
    void OnSelected();
    bool IsMonsterType() const;    // somebody to fight with
    bool IsStaticActor() const;    // something to gather
    bool SkillCastChecker();       // whether the player is near enough for the skill
    int GetCurSkillAttackRange();  // in cells

    /// `args` holds the place, or, from automatic fighting, the skill to use.
    void OnPressDownEvent(const Args& args) override;
    void OnAStarCallBack(bool b);  // called on the way up to the actor; `b`: that has ended
    void OnTrackTargetMissing(MoveFailType moveFailType);
    void OnVisitNPC();
    void VisitNPC();
    void ProcessNPCTalk();
    void OnVisitFail(MoveFailType moveFailType);
    void DoTurnTo();  // towards the player

    FIELD(Link<VyActorBase>, actor);
    FIELD(Ref<SkillBaseData>, skillData);
    FIELD(bool, isActiveDispatcher) = true;

private:
    void gather();
    void attack();
    void approach(GridIndex goal, const Callback<void(MoveFailType)>& onFailed);
    void breakAndCast();
    void visit();
    GridIndex approachedFrom_, approachedTo_;  // the last walk up to the actor
};
