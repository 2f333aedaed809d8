/*
 * Carries out the player's casts. A skill id becomes a data row; a hit skill is then only asked
 * for, while any other makes the player step off a shared cell if need be, plays its effect,
 * starts cooldowns and sends the request. A split normal attack takes two casts, told apart by the
 * target's phase: the second one plays the effect again and shows the damage left in the stored
 * reply. Init() must run first, as the casts use bindData without a test.
 */
#include "actor_skill_cast_manager.hpp"
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VyActorSkillCastManager) {
    OVERLOAD(OnCastSkill, u32, const Ref<VyActorBase>&);
    OVERLOAD(OnCastSkill, const Ref<SkillBaseData>&, const Ref<VyActorBase>&, bool);
}

static u32 ownID() { return UserInfo::Instance()->m_uTempID; }

void VyActorSkillCastManager::Init(const Ref<VyPlayerActor>& player) {
    HOT(Init, player);
    playerActor = player;
    bindData = player->ActorBindData();
}

void VyActorSkillCastManager::OnCastSkill(u32 skillID, const Ref<VyActorBase>& actor) {
    HOT_OVERLOAD(OnCastSkill, skillID, actor);
    const auto row = SkillDataManager::Instance()->GetSkillBaseData(skillID);
    // An unknown skill ends here, before the poison mark is set.
    if (!row) return;
    CastSkill(row, actor);
    FlagPosionBuff(skillID, actor);
}
void VyActorSkillCastManager::CastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor) {
    HOT(CastSkill, skillData, actor);
    if (skillData->nHitSkill)  // goes with the normal attack: the server switches it over
        return ClientQuestCmdGlobal::stCretAttack(skillData->nSkillID, 0, bindData->gridServer, ownID());
    // Of two casts of a split attack only the first one is asked for; the other shows the rest of its damage.
    const bool isSecond = actor && actor->Phase() == 1 && isSplit(*skillData);
    if (!isSecond) return DoCastSkill(skillData, actor, skillData->nAttackRange > 0);
    // The phase is also the damage step, so it must be read in here before Process() is called on
    // the actor.
    ProcessDamage(skillData, actor);
    actor->Process();
}
// A magic that goes with the blow decides in place of the normal attack's own row. If the magic
// has no row, the blow counts as whole.
bool VyActorSkillCastManager::isSplit(const SkillBaseData& skillData) const {
    if (skillData.nSkillID != SkillId::commonAttack) return false;
    const u32 magic = VySkillHelper::Instance()->HitMagicId();
    const auto with = magic ? SkillDataManager::Instance()->GetSkillBaseData(magic) : nullptr;
    return magic ? with && with->isSplitDo : skillData.isSplitDo;
}
void VyActorSkillCastManager::ProcessDamage(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor) {
    HOT(ProcessDamage, skillData, actor);
    // With true only the effect is played: no cooldown starts and nothing is asked for again.
    OnCastSkill(skillData, actor, true);
    VyActorStruckCtrlManager::Instance()->OnCastSkillDamageDelay(ownID(), skillData, actor->Phase());
}

void VyActorSkillCastManager::DoCastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor,
                                          bool bNeedTarget) {
    HOT(DoCastSkill, skillData, actor, bNeedTarget);
    if (!skillData) return logError("DoCastSkill skillData == null");
    if (!playerActor) return logError("DoCastSkill playerActor == null");
    // A skill that needs no target is aimed at the player when none is given; one that needs a
    // target keeps the null.
    const Ref<VyActorBase> aim = actor || bNeedTarget ? actor : Ref<VyActorBase>(playerActor.get());
    // Compares the target's server cell with the cell where the player is seen. The player itself
    // never counts as being on top.
    const bool isOnTop = skillData->nAttackRange > 0 && aim && aim->actorData() &&
                         aim->actorData()->tempID != ownID() && aim->ActorBindData() &&
                         aim->ActorBindData()->gridServer == bindData->grid;
    const GridIndex beside = isOnTop ? GetNextCanMoveGrid(bindData->grid) : bindData->grid;
    // GetNextCanMoveGrid() gives the same cell back when no neighbour is free, so the cast then
    // happens on the spot, just as when nobody shares the cell.
    if (beside == bindData->grid) return OnCastSkill(skillData, aim, false);
    // Runs after the step, when this component or the target may be gone, hence the weak
    // references. A target that has left arrives as null, and then ask() isn't reached.
    const auto cast = [self = Weak<VyActorSkillCastManager>(this), skillData,
                       there = Weak<VyActorBase>(aim)](const auto&...) {
        const auto still = self.get();
        if (!still || !still->playerActor) return;
        still->playerActor->dropWalk();  // one cast, wherever this step has led
        still->OnCastSkill(skillData, there.get(), false);
    };
    playerActor->walk({.to = beside, .stepped = cast, .failed = cast});
}
GridIndex VyActorSkillCastManager::GetNextCanMoveGrid(GridIndex grid) {
    HOT(GetNextCanMoveGrid, grid);
    using enum EFaceDir;
    // The first free neighbour in this order wins: with Left and Up blocked, LeftUp is taken if it
    // can be walked on.
    for (const EFaceDir face : {Left, Up, LeftUp, Right, RightUp, Down, LeftDown, RightDown}) {
        const GridIndex next = VyCommonHander::GetNextMoveGrid(grid, face, 1);
        if (VyCommonHander::GridMoveChecker(next)) return next;
    }
    return grid;
}

// ---- The cast itself ----

Ref<VyEffectCastInfo> VyActorSkillCastManager::describe(const Ref<SkillBaseData>& skillData,
                                                        const Ref<VyActorBase>& actor) {
    const auto cast = VyEffectCastInfo::GetMe();
    cast->skillID = skillData->nSkillID;
    cast->nCasterBaseLayer = bindData->sortLayerBase;
    if (actor) {
        const Vector3 way = actor->transform()->position() - playerActor->transform()->position();
        cast->skillDir = VyCommonHander::DirToEFace(way.xy());
        cast->nMasterBaseLayer = actor->ActorBindData() ? actor->ActorBindData()->sortLayerBase : 0;
        cast->masterTrm = actor->transform();
    }
    cast->magicID = skillData->nEffectID;
    const auto helper = VySkillHelper::Instance();
    // The effect of a magic on the blow comes from the row of its current level. At level 0, or
    // without such a row, the magic's own id is used.
    if (const u32 magic = skillData->nSkillID == SkillId::commonAttack ? helper->HitMagicId() : 0) {
        const int level = helper->BuffLevel(magic);
        const auto row = level > 0 ? SkillDataManager::Instance()->GetSkillBaseData(magic, level) : nullptr;
        cast->magicID = row ? row->nEffectID : magic;
    }
    cast->casterTrm = playerActor->transform();
    const auto data = playerActor->actorData();
    cast->nAtkSpeed = data && data->feature ? data->feature->nAtkSpeed : 0;
    cast->nActionID = skillData->nActionID;
    cast->nSoundID = skillData->nSoundID;
    // A direction that is still None by now becomes the one the player faces.
    if (cast->skillDir == EFaceDir::None) cast->skillDir = bindData->eFaceDir;
    return cast;
}
void VyActorSkillCastManager::OnCastSkill(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor,
                                          bool isForceDamage) {
    HOT_OVERLOAD(OnCastSkill, skillData, actor, isForceDamage);
    // A skill that relies on the server shows no effect here, yet its cooldown and request follow
    // all the same. The second half of a split attack is shown in any case.
    if (!skillData->nRelyOnServer || isForceDamage) playerActor->CastSkillEffect(describe(skillData, actor));
    if (isForceDamage) return;
    const auto helper = VySkillHelper::Instance();
    // The normal attack gets no timer of its own, only the one for attack speed, which every other
    // skill starts here as well.
    if (skillData->nSkillID != SkillId::commonAttack)
        helper->SetSkillTimer(skillData->nSkillID, skillData->nTrueCdTime, 0);
    helper->SetCDByAttackSpeed();
    if (skillData->nSkillID == SkillId::charge) charge();
    else if (actor && actor->ActorBindData() && actor->actorData()) ask(skillData, actor);
}
// The request waits until the walk has stopped, since cell and facing are read only then. The goal
// is two cells ahead of the player's server cell, and the player's own id goes along as the
// target.
void VyActorSkillCastManager::charge() {
    playerActor->stopWalkingSilently([self = Weak<VyActorSkillCastManager>(this)](bool) {
        const auto still = self.get();
        if (!still || !still->playerActor) return;
        const auto bind = still->bindData;
        ClientQuestCmdGlobal::stCretAttack(
            SkillId::charge, 0, VyCommonHander::GetNextMoveGrid(bind->gridServer, bind->eFaceDir, 2), ownID());
        still->playerActor->StartCollideLocker();
    });
}
void VyActorSkillCastManager::ask(const Ref<SkillBaseData>& skillData, const Ref<VyActorBase>& actor) {
    const auto there = actor->ActorBindData();
    const u32 id = skillData->nSkillID, target = actor->actorData()->tempID;
    if (id == SkillId::aimedAhead) {
        VySkillHelper::Instance()->IsNextSkill2008 = false;
        // Goes to the cell in front of the target, by the target's facing and not the player's,
        // but still names the target.
        const GridIndex front = VyCommonHander::GetNextMoveGrid(there->gridServer, there->eFaceDir, 1);
        return ClientQuestCmdGlobal::stCretAttack(id, 0, front, target);
    }
    u32 magic = 0;
    if (id == SkillId::commonAttack) {
        magic = VySkillHelper::Instance()->HitMagicId();
        // Clearing comes first, so that the halves are counted anew for this attack; Process()
        // then prepares the phase that CastSkill() looks for next time.
        actor->ClearPhase();
        if (isSplit(*skillData)) actor->Process();  // its other half comes next
        // A blow with a magic leaves this sound out.
        if (!magic) VySoundPlayerManager::Instance()->PlaySound(20019);
    }
    ClientQuestCmdGlobal::stCretAttack(id, magic, there->gridServer, target);
}

// ---- Questions and marks ----

bool VyActorSkillCastManager::NeedTargetOrNot(const Ref<SkillBaseData>& skillData) {
    HOT(NeedTargetOrNot, skillData);
    return !skillData->nHitSkill && skillData->nAttackRange > 0;
}
// Marks the target right after the cast, without waiting for a reply.
void VyActorSkillCastManager::FlagPosionBuff(u32 skillID, const Ref<VyActorBase>& actor) {
    HOT(FlagPosionBuff, skillID, actor);
    if (skillID == SkillId::poison && actor && actor->ActorBindData()) actor->ActorBindData()->boPosionState = true;
}
