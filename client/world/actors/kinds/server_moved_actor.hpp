// Whoever walks and casts as the server says: other players, monsters, pets.
#pragma once
#include "client/combat/skill_compnent.hpp"
#include "client/world/actors/animation/actor_state_manager.hpp"
#include "client/world/actors/movement/actor_grid_move_ctrl.hpp"

class ServerMovedActor : public VyActorBase {
    CLASS(ServerMovedActor, VyActorBase);

public:
    void Init(const Ref<VyActorDataBase>& actorData) override;
    void InitCom() override;
    void ResetAllComponent() override;
    void BreakMoveRet(Vector3 target, EFaceDir face) override;
    void OnRemoveFromMap() override;
    void OnDespawn(bool isDisposeData) override;
    bool IsState(emStateType state) const override;
    void InitVisible() override;
    void setVisible(bool visible) override;
    using VyActorBase::RefreshFeature;
    void RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) override;
    virtual void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                             const Ref<VyEffectCastInfo>& info) = 0;

    /// A cast waits until its actor has come to the cell from where it was made.
    void OnMoveToTarget(int x, int y);
    virtual void OnCastSkillDo(const Ref<VyEffectCastInfo>& info);
    void AddMoveInner();  // the next step that was held back

    FIELD(Ref<VyActorGridMoveCtrl>, mActorGridMoveCtrl);
    FIELD(Ref<VySkillCompnent>, skillCom);
    FIELD(Ref<VyActorStateManager>, mVyActorStateManager);
    FIELD(Ref<VyEffectCastInfo>, castInfo);

protected:
    bool isHiddenBody() const;
    virtual void dropMoves();
    bool isWalking() const;
    void castOnArrival(const Ref<VyEffectCastInfo>& info);
    void forgetCast();
    std::deque<Ref<msg::stCretMoveRet>> moveRetQueue;  // held back while something else goes on
};
