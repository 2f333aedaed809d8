// Turns what the player wants to cast into what is seen at once, cooldowns and a request.
#pragma once
#include "client/world/map/grid_index.hpp"
#include "engine/scene/component.hpp"

class SkillBaseData;
class VyActorBase;
class VyActorBindData;
class VyEffectCastInfo;
class VyPlayerActor;

class VyActorSkillCastManager : public Component {
    CLASS(VyActorSkillCastManager, Component);

public:
    void Init(const Ref<VyPlayerActor>& player);
    // The actor may be absent. Each of these leads to the next one.
    void OnCastSkill(u32 skillID, const Ref<VyActorBase>& actor);
    void CastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor);
    void DoCastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor, bool bNeedTarget);
    /// isForceDamage: it is only seen again, for the second half of a split attack.
    void OnCastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor, bool isForceDamage);

    void ProcessDamage(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor);
    bool NeedTargetOrNot(const Ref<SkillBaseData>& skillData);
    void FlagPosionBuff(u32 skillID, const Ref<VyActorBase>& actor);
    GridIndex GetNextCanMoveGrid(GridIndex grid);  // the same one when there is none

    FIELD(Link<VyPlayerActor>, playerActor);
    FIELD(Ref<VyActorBindData>, bindData);

private:
    bool isSplit(const SkillBaseData& skillData) const;
    Ref<VyEffectCastInfo> describe(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor);
    void ask(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor);
    void charge();
};
