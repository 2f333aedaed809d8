// What each kind of actors does when it stands, walks, attacks, dies, is hit or charges. These parts are found by their
// classes' names; a kind of actors without such a class can't do the thing.
#pragma once
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/behaviors/behavior_parts.hpp"

// SkillBaseData is only passed by reference here, so this declaration is enough and the header
// needs no include for it.
class SkillBaseData;

/// Walks on: first computes where the actor will be after this frame.
class StepBehavior : public VyActorBehaviorBase {
    CLASS(StepBehavior, VyActorBehaviorBase);

public:
    // Stores the computed position in bindData->deltaTargetPos before the checker is asked, so
    // checker and acting part both see this frame's target. After a refusal the target stays
    // stored, but the acting part is not run.
    bool DoBehavior(const Ref<VyBehaviorCheckerBase>& checker, bool bCheck, const Ref<VyActorDoBase>& actrDo,
                    const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
/// Always allows the behaviour.
class FreeChecker : public VyBehaviorCheckerBase {
    CLASS(FreeChecker, VyBehaviorCheckerBase);

public:
    // Reads neither argument, so it consents even when both are null.
    bool Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};

// ---- The player's own character ----

class PlayerIdleBehavior : public VyActorBehaviorBase {
    CLASS(PlayerIdleBehavior, VyActorBehaviorBase);
};
// With this checker a request to stand is never refused, whether or not it was made with bCheck.
class PlayerIdleChecker : public FreeChecker {
    CLASS(PlayerIdleChecker, FreeChecker);
};
class PlayerIdleDo : public VyActorDoBase {
    CLASS(PlayerIdleDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
// Built on StepBehavior, so the character follows curMoveDir instead of its facing, and a slow
// frame's step is shortened.
class PlayerMoveBehavior : public StepBehavior {
    CLASS(PlayerMoveBehavior, StepBehavior);
};
// Asked only if the request was made with bCheck. When it refuses, PlayerMoveDo does not run,
// OnActorMove is not called and DoBehavior returns false.
class PlayerMoveChecker : public VyBehaviorCheckerBase {
    CLASS(PlayerMoveChecker, VyBehaviorCheckerBase);

public:
    bool Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PlayerMoveDo : public VyActorDoBase {
    CLASS(PlayerMoveDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
    // Kept between calls, so the same object has to serve successive steps; a new one would start
    // again with true.
    FIELD(bool, bLeftState) = true;  // which foot is in front
};
class PlayerAttackBehavior : public VyActorBehaviorBase {
    CLASS(PlayerAttackBehavior, VyActorBehaviorBase);
};
// The only attack checker among these kinds. Attacks of other players, monsters and pets have no
// checker, and the shared DoBehavior takes that as consent.
class PlayerAttackChecker : public VyBehaviorCheckerBase {
    CLASS(PlayerAttackChecker, VyBehaviorCheckerBase);

public:
    bool Checker(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PlayerAttackDo : public VyActorDoBase {
    CLASS(PlayerAttackDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
    void ShakeCamera(const Ref<SkillBaseData>& skillData);
};
class PlayerDeadthBehavior : public VyActorBehaviorBase {
    CLASS(PlayerDeadthBehavior, VyActorBehaviorBase);
};
// Dying has no checker for any kind here, so it can't be refused even with bCheck. The spelling is
// part of a name used for the lookup, so a rename has to cover both sides.
class PlayerDeadthDo : public VyActorDoBase {
    CLASS(PlayerDeadthDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PlayerBeatenBehavior : public VyActorBehaviorBase {
    CLASS(PlayerBeatenBehavior, VyActorBehaviorBase);
};
// A blow is never refused: the checker's answer is true whatever the character is doing.
class PlayerBeatenChecker : public FreeChecker {
    CLASS(PlayerBeatenChecker, FreeChecker);
};
class PlayerBeatenDo : public VyActorDoBase {
    CLASS(PlayerBeatenDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
// Adds nothing to the shared path, and since there is no checker for it, PlayerDashDo runs on
// every request.
class PlayerDashBehavior : public VyActorBehaviorBase {
    CLASS(PlayerDashBehavior, VyActorBehaviorBase);
};
class PlayerDashDo : public VyActorDoBase {
    CLASS(PlayerDashDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};

// ---- Other players ----

class NetWorkIdleBehavior : public VyActorBehaviorBase {
    CLASS(NetWorkIdleBehavior, VyActorBehaviorBase);
};
// Gives the same answer as having no checker at all; the difference is that a lookup finds an
// object.
class NetWorkIdleChecker : public FreeChecker {
    CLASS(NetWorkIdleChecker, FreeChecker);
};
class NetWorkIdleDo : public VyActorDoBase {
    CLASS(NetWorkIdleDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
// Takes the direction from eFaceDir and uses the whole frame time, because the cut in StepBehavior
// applies to the player's own character alone.
class NetWorkMoveBehavior : public StepBehavior {
    CLASS(NetWorkMoveBehavior, StepBehavior);
};
// Unlike the steps of the player's own character, those of other players are not put to any test.
class NetWorkMoveChecker : public FreeChecker {
    CLASS(NetWorkMoveChecker, FreeChecker);
};
class NetWorkMoveDo : public VyActorDoBase {
    CLASS(NetWorkMoveDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
    // Flips only when a request has bSwitchStep set, and must survive between requests for the
    // feet to alternate.
    FIELD(bool, bLeftState) = true;  // which foot is in front
};
class NetWorkAttackBehavior : public VyActorBehaviorBase {
    CLASS(NetWorkAttackBehavior, VyActorBehaviorBase);
};
// Needs args, since actionID and skillDir are read from it without a null test.
class NetWorkAttackDo : public VyActorDoBase {
    CLASS(NetWorkAttackDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class NetWorkDeadthBehavior : public VyActorBehaviorBase {
    CLASS(NetWorkDeadthBehavior, VyActorBehaviorBase);
};
// Accepts null args and then lets the actor fall; only doDeadth set to false shows it lying at
// once.
class NetWorkDeadthDo : public VyActorDoBase {
    CLASS(NetWorkDeadthDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class NetWorkBeatenBehavior : public VyActorBehaviorBase {
    CLASS(NetWorkBeatenBehavior, VyActorBehaviorBase);
};
class NetWorkBeatenChecker : public FreeChecker {
    CLASS(NetWorkBeatenChecker, FreeChecker);
};
// Differs from the monsters' and pets' parts in that the index of the hit animation is never below
// 1.
class NetWorkBeatenDo : public VyActorDoBase {
    CLASS(NetWorkBeatenDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class NetWorkDashBehavior : public VyActorBehaviorBase {
    CLASS(NetWorkDashBehavior, VyActorBehaviorBase);
};
// Reads nothing from args, so null will do. Other players and the player's own character are the
// only kinds here with classes for dashing.
class NetWorkDashDo : public VyActorDoBase {
    CLASS(NetWorkDashDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};

// ---- Monsters ----

class MonsterIdleBehavior : public VyActorBehaviorBase {
    CLASS(MonsterIdleBehavior, VyActorBehaviorBase);
};
// Its work is shared with pets through one helper, but monsters with a 3D body are also turned to
// their facing by the base class.
class MonsterIdleDo : public VyActorDoBase {
    CLASS(MonsterIdleDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class MonsterMoveBehavior : public StepBehavior {
    CLASS(MonsterMoveBehavior, StepBehavior);
};
// Reads nothing from args. The position comes from bindData->deltaTargetPos, which
// MonsterMoveBehavior has filled before this part is called.
class MonsterMoveDo : public VyActorDoBase {
    CLASS(MonsterMoveDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class MonsterAttackBehavior : public VyActorBehaviorBase {
    CLASS(MonsterAttackBehavior, VyActorBehaviorBase);
};
// Needs args. A non-zero skillDir replaces the facing before the body is turned, so model and
// animation show the same direction.
class MonsterAttackDo : public VyActorDoBase {
    CLASS(MonsterAttackDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class MonsterDeadthBehavior : public VyActorBehaviorBase {
    CLASS(MonsterDeadthBehavior, VyActorBehaviorBase);
};
class MonsterDeadthDo : public VyActorDoBase {
    CLASS(MonsterDeadthDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
    // Extends the base Init to fetch the monster's data as well, so it must run before DoActor if
    // a death is to be heard.
    void Init(const Ref<VyActorBase>& actor) override;
    // Used for the death sound alone; when it is null the monster still dies, but silently.
    FIELD(Ref<VyMonsterData>, monData);
};
class MonsterBeatenBehavior : public VyActorBehaviorBase {
    CLASS(MonsterBeatenBehavior, VyActorBehaviorBase);
};
class MonsterBeatenChecker : public FreeChecker {
    CLASS(MonsterBeatenChecker, FreeChecker);
};
// Ignores a small random share of the blows, so a request does not guarantee an animation or a
// sound.
class MonsterBeatenDo : public VyActorDoBase {
    CLASS(MonsterBeatenDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};

// ---- Pets ----

class PetIdleBehavior : public VyActorBehaviorBase {
    CLASS(PetIdleBehavior, VyActorBehaviorBase);
};
// No pet behaviour here has a checker, so pets carry out each of these requests even when bCheck
// is set.
class PetIdleDo : public VyActorDoBase {
    CLASS(PetIdleDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PetMoveBehavior : public StepBehavior {
    CLASS(PetMoveBehavior, StepBehavior);
};
// Moves the pet to the target that PetMoveBehavior computed from its facing, then shares the
// walking animation with monsters.
class PetMoveDo : public VyActorDoBase {
    CLASS(PetMoveDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PetAttackBehavior : public VyActorBehaviorBase {
    CLASS(PetAttackBehavior, VyActorBehaviorBase);
};
// Needs args; skillDir 0 leaves the pet facing as before.
class PetAttackDo : public VyActorDoBase {
    CLASS(PetAttackDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PetDeadthBehavior : public VyActorBehaviorBase {
    CLASS(PetDeadthBehavior, VyActorBehaviorBase);
};
// Works as for monsters, with null args meaning a fall, but plays no sound.
class PetDeadthDo : public VyActorDoBase {
    CLASS(PetDeadthDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class PetBeatenBehavior : public VyActorBehaviorBase {
    CLASS(PetBeatenBehavior, VyActorBehaviorBase);
};
// Each blow shows, with no random exception, and args is not read, so audioFile has no effect for
// pets.
class PetBeatenDo : public VyActorDoBase {
    CLASS(PetBeatenDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};

// ---- NPCs ----

class NPCIdleBehavior : public VyActorBehaviorBase {
    CLASS(NPCIdleBehavior, VyActorBehaviorBase);
};
// Replaces facing number 0 by that of Up, so an NPC without a usable facing still gets a
// direction.
class NPCIdleDo : public VyActorDoBase {
    CLASS(NPCIdleDo, VyActorDoBase);

public:
    void DoActor(const Ref<VyActorBindData>& bindData, const Ref<BehaviorParams>& args) override;
};
class NPCMoveBehavior : public VyActorBehaviorBase {
    CLASS(NPCMoveBehavior, VyActorBehaviorBase);
};
class NPCMoveDo : public VyActorDoBase {
    CLASS(NPCMoveDo, VyActorDoBase);
};
