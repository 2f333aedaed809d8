// What behaviours are made of. Their classes are found by name: who, what, which part: "PlayerMoveDo".
#pragma once
#include "client/world/actors/actor_bind_data.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/behavior_params.hpp"

class VyActorBase;
class VyActorDoBase;

class VyActorBaseTemplate : public Object {
    CLASS(VyActorBaseTemplate, Object);
};

/// Says whether it may start now.
class VyBehaviorCheckerBase : public VyActorBaseTemplate {
    CLASS(VyBehaviorCheckerBase, VyActorBaseTemplate);

public:
    virtual emBehavior behaviorType() const = 0;
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual bool Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) = 0;
    FIELD(Link<VyActorBase>, actorBase);
};

/// Prepares the request and runs the other two.
class VyActorBehaviorBase : public VyActorBaseTemplate {
    CLASS(VyActorBehaviorBase, VyActorBaseTemplate);

public:
    virtual emBehavior behaviorType() const = 0;
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual bool DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck, const Ref<VyActorDoBase>& actrDo,
                            const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args);
    FIELD(Link<VyActorBase>, actorBase);
};

/// Does it: moves the actor, sets its animation, plays sounds.
class VyActorDoBase : public VyActorBaseTemplate {
    CLASS(VyActorDoBase, VyActorBaseTemplate);

public:
    virtual emBehavior behaviorType() const = 0;
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual void Release();
    virtual void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args);
    void InitCom(const Ref<VyActorBase>& actor);
    FIELD(Link<VyActorBase>, actorBase);
    FIELD(bool, isInitOK);
};
