// Runs what an actor is asked to do.
#pragma once
#include "client/world/actors/behavior_parts.hpp"

class VyActorBehaviorCtrl : public Component {
    CLASS(VyActorBehaviorCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& actor);
    void InitCom(const Ref<VyActorBase>& actor);  // its body has come
    void Release();
    bool DoBehavior(emBehavior behavior, bool bCheck, const Ref<VyActorBindData>& bindData,
                    const Ref<BehaviorParams>& args);
    Ref<VyBehaviorCheckerBase> GetBehaviorChecker(emBehavior behavior, bool b);
};
