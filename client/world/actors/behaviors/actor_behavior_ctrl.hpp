// Runs what an actor is asked to do.
#pragma once
#include "client/world/actors/behaviors/behavior_parts.hpp"

class VyActorBehaviorCtrl : public Component {
    CLASS(VyActorBehaviorCtrl, Component);

public:
    void Init(const Ref<VyActorBase>& actor);
    void InitCom(const Ref<VyActorBase>& actor);  // its body has come
    void Release();
    bool DoBehavior(emBehavior behavior, bool bCheck, const Ref<VyActorBindData>& bindData,
                    const Ref<BehaviorParams>& args);
    Ref<VyBehaviorCheckerBase> GetBehaviorChecker(emBehavior behavior, bool b);

    // ---- The names of the classes: who, what, which part ----
    static std::string GetBehavior(emBehavior behavior, emMapObjType type);
    static std::string GetBehaviorBase(emBehavior behavior, emMapObjType type);
    static std::string GetBehaviorChecker(emBehavior behavior, emMapObjType type);
    static std::string GetBehaviorDo(emBehavior behavior, emMapObjType type);

private:
    struct BehaviorContainer {
        Ref<VyActorBehaviorBase> behavior;
        Ref<VyBehaviorCheckerBase> checker;
        Ref<VyActorDoBase> actrDo;
    };
    std::vector<BehaviorContainer> containers_;  // by behaviour; made once
};
