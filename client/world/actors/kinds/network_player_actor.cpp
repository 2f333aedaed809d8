// What other players do.
#include "network_player_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"

DESCRIBE(VyNetworkPlayerActor) {
    OVERLOAD(RefreshFeature, const Ref<msg::stCretFeature>&, bool);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyNetworkPlayerActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NETWORKPLAYER;
}
EmMapLoadObjType VyNetworkPlayerActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
// Tells a summoned fighter from a real player; speed, taps, targeting and looks all branch on
// this.
bool VyNetworkPlayerActor::isFighter() const { return VyActorCreaterManager::Instance()->IsZhanShenType(actorData()); }
bool VyNetworkPlayerActor::isOthersFighter() const {
    // A master of 0 means none. With the player's own id 7, a fighter of master 7 or 0 gives false
    // and one of master 9 gives true.
    const u32 master = isFighter() ? data->feature->dwMasterTmpID : 0;
    return master && master != UserInfo::Instance()->m_uTempID;
}

// ---- Its life ----

void VyNetworkPlayerActor::InitCom() {
    HOT(InitCom);
    const auto moved = on<&VyActorBase::ShowShadowOrNot>(this);
    // Removing first keeps a single registration when InitCom runs again on the same actor.
    // Otherwise one message would call the handler twice.
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_ACTORMOVE_UPDATE, moved);
    Messenger::Instance()->AddEventListener(MessageEventType::STR_ACTORMOVE_UPDATE, moved);
    ServerMovedActor::InitCom();
}
void VyNetworkPlayerActor::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    // The manager comes from OnLoadOKInit and is null when that was given no object.
    if (mVyActorStateManager) mVyActorStateManager->Init(this);
    VyActorBase::OnLoadOKInitCom();
}
void VyNetworkPlayerActor::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    // Set before the base goes on, so that whatever it calls already finds the manager of the new
    // object.
    mVyActorStateManager = g ? g->getOrAdd<VyActorStateManager>() : nullptr;
    VyActorBase::OnLoadOKInit(g);
}
void VyNetworkPlayerActor::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    // Comes before the base's despawn, while the data and the visibility can still be read. It
    // matches the OnVisible that setVisible reported.
    if (data && data->isNormalShow && Visible()) VyNetWorkActorCreater::OnDisVisible();
    ServerMovedActor::OnDespawn(isDisposeData);
    // The waiting blow holds a bare pointer to this actor and must not outlive its stay in the
    // world.
    onForceAttack_ = nullptr;
    footGhostFlag = true;
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_ACTORMOVE_UPDATE,
                                               on<&VyActorBase::ShowShadowOrNot>(this));
}
void VyNetworkPlayerActor::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    // The dead and other players' fighters take no taps. The player's own fighter and those
    // without a master still do.
    SetDispatcherIsActive(!IsDie() && !isOthersFighter());
}

// ---- Walking and fighting ----

void VyNetworkPlayerActor::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    VyActorBase::AddMove(move);
    // Asked before the new move is handed on, so isWalking() tells of the earlier moves only.
    if (!isWalking()) onForceAttack_ = nullptr;  // the player walks away from where it would have struck again
    mActorGridMoveCtrl->AddMove(move);
}
void VyNetworkPlayerActor::WarpToServerTarget() {
    HOT(WarpToServerTarget);
    mActorGridMoveCtrl->FinishAll();
}
float VyNetworkPlayerActor::MoveSpeedRatio() const {
    HOT(MoveSpeedRatio);
    const auto constants = GameConst::_Instance();
    return isFighter() ? constants->ZHANSHEN_MOVESPEED_RATIO : constants->NETWORK_MOVESPEED_RATIO;
}
bool VyNetworkPlayerActor::DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck,
                                      const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, inAnyCase, bCheck, args);
    // False only when an attack is asked for during an attack; every other pairing gives true. It
    // is set before the base call, so that the checks made there see the new value.
    actorBindData->bAttackKeep = behavior != emBehavior::emAttack || !IsState(emStateType::emAttack);
    return VyActorBase::DoBehavior(behavior, inAnyCase, bCheck, args);
}
bool VyNetworkPlayerActor::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    actorBindData->bAttackKeep = behavior != emBehavior::emAttack || !IsState(emStateType::emAttack);
    // A real player may move or attack at any time here, whereas a fighter must be in
    // emAttackKeep. The remaining behaviors are left to the state manager, and are refused while
    // there is none.
    if (behavior == emBehavior::emMove || behavior == emBehavior::emAttack)
        return !isFighter() || IsState(emStateType::emAttackKeep);
    return mVyActorStateManager && mVyActorStateManager->BehaviorCheck(behavior);
}
void VyNetworkPlayerActor::OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                                       const Ref<VyEffectCastInfo>& info) {
    HOT(OnPlaySkill, sender, eventType, info);
    if (eventType != VyEventDispatchType::EVENT_PLAY_SKILL) return;
    // Without an action id, or on a dead actor, no blow is shown, but the sound below may still
    // play.
    if (info->nActionID && !IsDie()) {
        // Ends the walking first, so that the blow is struck from where the moves lead and not
        // from a spot on the way.
        WarpToServerTarget();
        attack(*this, *info, false);
    }
    if (info->nSoundID && isSettingOn(PlayerGameSettingType::SkillAudio, true))
        VySoundPlayerManager::Instance()->PlaySound(info->nSoundID, transform()->position());
}
void VyNetworkPlayerActor::OnCastSkill(const Ref<VyEffectCastInfo>& info, bool nPlaySkillEffect, bool isSplitDo) {
    HOT(OnCastSkill, info, nPlaySkillEffect, isSplitDo);
    VyActorBase::OnCastSkill(info, nPlaySkillEffect, isSplitDo);
    // Holds this without owning it, which is why despawning and dropMoves() both empty
    // onForceAttack_.
    const Callback<void()> again = [this, info] { skillCom->CastSkill(info); };
    // While walking, the cast waits for the arrival. A common attack with flame or without magic
    // is also remembered, so that ForceAttack() can bring it forward; other skills can't be
    // hurried.
    if (isWalking()) {
        if (info->skillID == SkillId::commonAttack && (info->magicID == SkillId::flame || !info->magicID))
            onForceAttack_ = again;
        return castOnArrival(info);
    }
    // A split blow is cast now and once more through ForceAttack().
    onForceAttack_ = isSplitDo ? again : nullptr;  // a blow that still waits comes too late
    OnCastSkillDo(info);
}
void VyNetworkPlayerActor::dropMoves() {
    ServerMovedActor::dropMoves();
    // The waiting blow belonged to the moves that are being dropped.
    onForceAttack_ = nullptr;
}
void VyNetworkPlayerActor::ForceAttack() {
    HOT(ForceAttack);
    // Taken out before it runs, so it strikes at most once. If the cast stores a new blow, that
    // one isn't wiped out afterwards.
    const auto act = onForceAttack_;
    onForceAttack_ = nullptr;
    if (act) act();
}

void VyNetworkPlayerActor::OnActorDeadthDo() {
    HOT(OnActorDeadthDo);
    // Taken before the base handles the death, so the direction comes from where the actor stood
    // when it was struck down.
    const EFaceDir away = awayFromPlayer(*this);
    VyActorBase::OnActorDeadthDo();
    InitVisible();  // whom the player doesn't want to see stays hidden
    // Tries a slide of 2 first and a slide of 1 only if that fails. If both fail, the body stays
    // where it is.
    if (!slideAway(*this, away, 2)) slideAway(*this, away, 1);
    SetHudHpVisible(false);
}
void VyNetworkPlayerActor::OnAlive() {
    HOT(OnAlive);
    VyActorBase::OnAlive();
    SetHudHpVisible(true);
}

// ---- Whether it may be aimed at ----

bool VyNetworkPlayerActor::canBeHit() const {
    // The common condition of both filters below: alive, active in the scene, enabled and visible.
    return !IsDie() && object()->isActiveInScene() && isEnabled() && Visible();
}
bool VyNetworkPlayerActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    if (!data || !Visible()) return false;
    const auto player = VyPlayerActor::Instance();
    // In a normal battle without a wanted type, a real player is accepted only if it is the one in
    // lastTmepID, so others nearby aren't picked by chance. Fighters skip this test. In the other
    // cases the type must be CRET_NONE or CRET_NETWORKPLAYER.
    if (bIsNormalBattle && type == emMapObjType::CRET_NONE && !isFighter()) {
        if (!player || player->lastTmepID != data->tempID) return false;
    } else if (type != emMapObjType::CRET_NONE && type != emMapObjType::CRET_NETWORKPLAYER) {
        return false;
    }
    return AttackFilter(bIsNormalBattle, skillData ? skillData->nSkillID : 0);
}
bool VyNetworkPlayerActor::AttackFilter(bool bIsNormalBattle, u32 skillID) {
    HOT(AttackFilter, bIsNormalBattle, skillID);
    if (!data) return false;
    // Decided before the player's mode is looked at: a fighter with a master is never a target,
    // and one without is a target even in peace mode.
    if (isFighter()) return !data->feature->dwMasterTmpID && canBeHit();
    const auto player = VyPlayerActor::Instance();
    const auto own = player ? player->getActorDataForLua() : nullptr;
    if (!own || !own->feature || !data->feature) return false;  // a stranger
    const auto &me = *own->feature, &it = *data->feature;
    // The player's own mode decides, not that of the other one. In team mode, with the player in
    // group 5, someone of group 8 may be hit and someone of group 5 may not.
    switch (own->pkModel) {
        case emPkModel::PKMODEL_PEACEMODE: return false;
        case emPkModel::PKMODEL_TEAMMODE: return !isSame(it.dwGroupId, me.dwGroupId) && canBeHit();
        case emPkModel::PKMODEL_GUILDMODE: return !isSame(it.dwClanId, me.dwClanId) && canBeHit();
        case emPkModel::PKMODEL_GUILDWARMODE:
            // Guild war spares the union guild as well as the player's own.
            return !isSame(it.dwClanId, me.dwClanId) &&
                   !isSame(it.dwClanId, VyBaseData::GetData<VySimpFeatureData>()->UnionGuildId) && canBeHit();
        case emPkModel::PKMODEL_GOODANDEVILMODE: return !isSame(it.btBattleCamp, me.btBattleCamp) && canBeHit();
        // Modes not listed above are settled by a script, and canBeHit() still has to agree.
        default: return VyLuaHelper::CheckAttackFilter(data) && canBeHit();
    }
}
bool VyNetworkPlayerActor::Skill3003Or3004Check() {
    HOT(Skill3003Or3004Check);
    const auto player = VyPlayerActor::Instance();
    const auto own = player ? player->getActorDataForLua() : nullptr;
    if (!own || !own->feature || !data || !data->feature) return false;
    const auto &me = *own->feature, &it = *data->feature;
    // The mirror of AttackFilter: a shared group, clan or camp allows the skill where it would
    // forbid a blow. Peace mode accepts anyone who can be hit, and modes not listed, guild war
    // among them, accept no one.
    switch (own->pkModel) {
        case emPkModel::PKMODEL_PEACEMODE: return canBeHit();
        case emPkModel::PKMODEL_TEAMMODE: return isSame(it.dwGroupId, me.dwGroupId) && canBeHit();
        case emPkModel::PKMODEL_GUILDMODE: return isSame(it.dwClanId, me.dwClanId) && canBeHit();
        case emPkModel::PKMODEL_GOODANDEVILMODE: return isSame(it.btBattleCamp, me.btBattleCamp) && canBeHit();
        default: return false;
    }
}
