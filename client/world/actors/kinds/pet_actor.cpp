/*
 * Runs a pet, which follows the server's moves, strikes, and speaks now and then if it belongs to
 * this player. Moves queue up in AddMove and are taken by update once no attack is under way.
 * Speech is a loop: MonSpeak waits and starts a timer with a random delay, and UpdateOnSpeak arms
 * the next round and shows the bubble. Listeners and timer taken up in Init and InitCom are given
 * up in OnRemoveFromMap.
 */
#include "pet_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/displays/monster_talk_ctrl.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "engine/core/random.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyPetActor) {
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyPetActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PET;
}
EmMapLoadObjType VyPetActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NormalMonster;
}
bool VyPetActor::isOwn() const {
    // Ownership is decided by the master's temporary ID; without feature data the pet counts as
    // somebody else's.
    return data && data->feature && data->feature->dwMasterTmpID == UserInfo::Instance()->m_uTempID;
}

// ---- Its life ----

void VyPetActor::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    part = VyActorAvatarPart::GetTempAvatarLoader();
    part->Init(loadType(), transform(), false);
    hearSettings(true);
    ServerMovedActor::Init(actorData);
}
void VyPetActor::hearSettings(bool begins) {
    const auto bus = Messenger::Instance();
    const auto setting = on<&VyPetActor::PlayerSettingValueChange>(this);
    // Removing first keeps a repeated Init from registering the same listener twice.
    bus->RemoveEventListener(MessageEventType::PlayerSettingValueChange, setting);
    if (begins) bus->AddEventListener(MessageEventType::PlayerSettingValueChange, setting);
}
void VyPetActor::PlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(PlayerSettingValueChange, o1, o2, o3);
}
void VyPetActor::InitCom() {
    HOT(InitCom);
    const auto rows = GameDBConfig::Instance()->m_MonsterSpeakDataDic;
    // Only the player's own pet speaks, and only while the server is young: day 7 still counts,
    // day 8 does not.
    speakInfo = isOwn() && UserInfo::Instance()->m_serverOpenDays <= 7 ? rows.get(data->baseID) : nullptr;
    if (speakInfo && speakInfo->intervalMin > 0) {
        // The timer is made once and used again later. Its 1000 is only a starting value, as
        // MonSpeak sets a new delay before each start.
        if (!speakTimer) speakTimer = make<Timer>(1000, Timer::endless);
        speakTimer->addEventListener(on<&VyPetActor::UpdateOnSpeak>(this));
        MonSpeak();
    }
    ServerMovedActor::InitCom();
}
void VyPetActor::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    SetDispatcherIsActive(false);
}
void VyPetActor::InitVisible() {
    HOT(InitVisible);
    setVisible(true);
    SetHUDVisible(true);
}
void VyPetActor::setVisible(bool visible) {
    HOT(setVisible, visible);
    ServerMovedActor::setVisible(visible);
    // The bound effects hang on a transform of their own, so they are switched along with the pet.
    if (trmBindData && trmBindData->m_EffectBindTrm) trmBindData->m_EffectBindTrm->object()->setActive(visible);
}
std::string VyPetActor::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    return Visible() ? GetFeatureID() : "";
}
void VyPetActor::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    // The state manager sits on the actor itself and not on the loaded body, so one is enough for
    // later bodies too.
    if (!mVyActorStateManager) mVyActorStateManager = GetOrAddCom<VyActorStateManager>();
    VyActorBase::OnLoadOKInit(g);
}
void VyPetActor::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    if (mVyActorStateManager) mVyActorStateManager->Init(this);  // none when it is revived before its body is there
    VyActorBase::OnLoadOKInitCom();
    // A pet that is already dead when its body arrives goes straight to the death behaviour
    // instead of standing idle.
    DoBehavior(IsDie() ? emBehavior::emDeadth : emBehavior::emIdle, false, true, nullptr);
    PlaySoundOnBorn();
}
void VyPetActor::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    ServerMovedActor::OnRemoveFromMap();
    hearSettings(false);
    if (!speakTimer) return;
    speakTimer->Stop();
    // InitCom adds this listener each time the pet may speak, so it has to go here or one tick
    // would be answered twice.
    speakTimer->removeEventListener(on<&VyPetActor::UpdateOnSpeak>(this));
}
void VyPetActor::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    ServerMovedActor::OnDespawn(isDisposeData);
    // Otherwise a pet removed in the middle of a line could stay silent when it is next used.
    isTalking = false;
}

// ---- Walking and fighting ----

bool VyPetActor::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    return mVyActorStateManager && mVyActorStateManager->BehaviorCheck(behavior);
}
void VyPetActor::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    VyActorBase::AddMove(move);
    moveRetQueue.push_back(move);
}
void VyPetActor::update() {
    HOT(update);
    // Moves that arrive during an attack stay queued in order until it is over.
    if (!moveRetQueue.empty() && mActorGridMoveCtrl && !IsState(emStateType::emAttack)) AddMoveInner();
}
float VyPetActor::MoveSpeedRatio() const {
    HOT(MoveSpeedRatio);
    return GameConst::_Instance()->PET_MOVESPEED_RATIO;
}
void VyPetActor::OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                             const Ref<VyEffectCastInfo>& info) {
    HOT(OnPlaySkill, sender, eventType, info);
    if (eventType != VyEventDispatchType::EVENT_PLAY_SKILL) return;
    // A pet that strikes on arrival still counts as walking.
    const bool mayStrike = IsState(emStateType::emMove) || BehaviorStateChecker(emBehavior::emAttack);
    if (info->nActionID && mayStrike) attack(*this, *info, true);
    // The sound does not depend on the strike, so it is heard even if the state forbids attacking.
    if (info->nSoundID) VySoundPlayerManager::Instance()->PlaySound(info->nSoundID, transform()->position());
}
void VyPetActor::OnCastSkill(const Ref<VyEffectCastInfo>& info, bool nPlaySkillEffect, bool isSplitDo) {
    HOT(OnCastSkill, info, nPlaySkillEffect, isSplitDo);
    VyActorBase::OnCastSkill(info, nPlaySkillEffect, isSplitDo);
    // The base has already handled the cast, so only the second half waits for the end of the
    // walk.
    if (isWalking()) return castOnArrival(info);
    OnCastSkillDo(info);
}
bool VyPetActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    return false;
}
void VyPetActor::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    VyActorBase::SetArrowOrNot(arrow);
    showArrow(*this, arrow);
}
void VyPetActor::OnAttackedOrNot(bool attacked) {
    HOT(OnAttackedOrNot, attacked);
    VyActorBase::OnAttackedOrNot(attacked);
    // The HUD shows only while the pet counts as attacked.
    SetHUDVisible(attacked);
}

// ---- Speaking ----

void VyPetActor::PlaySoundOnBorn() {
    HOT(PlaySoundOnBorn);
    if (isOwn()) VySoundPlayerManager::Instance()->PlaySound(40007);
}
void VyPetActor::MonSpeak() {
    HOT(MonSpeak);
    speakTimer->ReSet();
    theSchedule().after(5, this, [this] {
        // Drawn anew for each round, so with a minimum of 20 and a maximum of 60 the pauses vary
        // within that range.
        speakTimer->setDelay(theRandom().below(speakInfo->intervalMin, speakInfo->intervalMax));
        speakTimer->Start();
    });
}
void VyPetActor::UpdateOnSpeak(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(UpdateOnSpeak, sender, args);
    // The next round is armed before the line is shown, so a line that OnSpeak drops does not end
    // the loop.
    MonSpeak();
    OnSpeak(speakInfo->talking);
}
void VyPetActor::OnSpeak(const std::string& text) {
    HOT(OnSpeak, text);
    // A line that comes while another is still up is dropped and not queued.
    if (isTalking) return;
    isTalking = true;
    theSchedule().after(5, this, [this] { isTalking = false; });
    VyPoolManagerNew::Instance()->Spawn(
        EmMapLoadObjType::ActorHUD, "Monstertalk", true, false, LoadOptions::LowPriority,
        [text, pet = Weak<VyActorBase>(this)](const Ref<SceneObject>& bubble, const List<Value>&) {
            // The bubble may come after the pet is gone. It is filled only if both are there, and
            // otherwise returned to the pool.
            const auto talk = bubble ? bubble->get<VyMonsterTalkCtrl>() : nullptr;
            const auto speaker = pet.get();
            if (talk && speaker) talk->Init(text, speaker);
            else VyPoolManagerNew::Instance()->Despawn(bubble, EmMapLoadObjType::ActorHUD, false);
        });
}
