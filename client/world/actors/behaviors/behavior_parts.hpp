// What behaviours are made of. Their classes are found by name: who, what, which part: "PlayerMoveDo".
#pragma once
#include "client/presentation/get_animator.hpp"
#include "client/world/actors/actor_enums.hpp"
#include "client/world/actors/behaviors/behavior_params.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"

class VyActorBase;
class VyActorDoBase;

class VyActorBaseTemplate : public Object {
    CLASS(VyActorBaseTemplate, Object);
};

/// Says whether the behaviour may start now.
class VyBehaviorCheckerBase : public VyActorBaseTemplate {
    CLASS(VyBehaviorCheckerBase, VyActorBaseTemplate);

public:
    emBehavior behaviorType() const;  // told by its class' name
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual bool Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) = 0;
    FIELD(Link<VyActorBase>, actorBase);
    FIELD(emBehavior, behavior);
};

/// Prepares the request, then asks the checker and lets the third part act.
class VyActorBehaviorBase : public VyActorBaseTemplate {
    CLASS(VyActorBehaviorBase, VyActorBaseTemplate);

public:
    emBehavior behaviorType() const;  // told by its class' name
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual bool DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck, const Ref<VyActorDoBase>& actrDo,
                            const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args);
    FIELD(Link<VyActorBase>, actorBase);
    FIELD(emBehavior, behavior);
};

/// Does it: moves the actor, sets its animation, plays sounds.
class VyActorDoBase : public VyActorBaseTemplate {
    CLASS(VyActorDoBase, VyActorBaseTemplate);

public:
    emBehavior behaviorType() const;  // told by its class' name
    virtual void Init(const Ref<VyActorBase>& actor);
    virtual void ResetAllComponent();
    virtual void Release();
    virtual void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args);
    void InitCom(const Ref<VyActorBase>& actor);
    List<Ref<VyGetAnimator>> AnimatorCom();  // those of the body, once it has come
    void SetDirFor3DModel(EFaceDir dir);
    static Vector3 CalcDirByEFaceDir3DModel(EFaceDir dir);
    FIELD(Link<VyActorBase>, actorBase);
    FIELD(emBehavior, behavior);
    FIELD(bool, isInitOK);

protected:
    /// Each of the body's animation machines.
    std::vector<Ref<Animator>> machines();
    /// The actor's facing, as animations number it.
    static int facing(const Ref<VyActorBindData>& bindData);
    /// The actor falls, or lies there already.
    void die(const Ref<VyActorBindData>& bindData, bool falls);

private:
    std::optional<List<Ref<VyGetAnimator>>> animator_;
};
