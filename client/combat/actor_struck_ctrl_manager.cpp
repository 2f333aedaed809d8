/*
 * Collects damage and gains and shows them as pop-ups. The reply to an attack is stored by
 * attacker until the blow lands; other hits come in directly and pass only if they concern the
 * player. Both ways queue a number and let the victim react at once. Each frame takes at most one
 * number from the queue and, if enough time has passed, one gain from each of two lists. Pop-ups
 * start in a callback from the pool, so until then the actors are held weakly.
 */
#include "actor_struck_ctrl_manager.hpp"
#include "client/combat/actor_buff_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/pop_ups/gain_pop_ups.hpp"
#include "client/presentation/pop_ups/struck_ctrl_base.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/map_manager.hpp"

DESCRIBE(CreateStruckInfo) {}
DESCRIBE(VyActorStruckCtrlManager) {
    OVERLOAD(DamageDo, const CreateStruckInfo&);
    OVERLOAD(DamageDo, const Ref<VyActorBase>&, const Ref<VyActorBase>&, int, int);
    READONLY(ShowNumberDamageHUD, ShowNumberDamageHUD);
    READONLY(ShowNumberRestoreHUD, ShowNumberRestoreHUD);
    STATICS(fExpOffset, n_MaxStruckCount);
}

namespace {

// Damage that is shown in another way, too.
enum DamageType { Critical = 1, Tick = 6, Blocked = 13, BrokenThrough = 14, Restored = 1000 };

bool isPlayer(const Ref<VyActorBase>& actor) { return actor && actor->actorType() == emMapObjType::CRET_PLAYER; }

}  // namespace

// ---- The player's attacks ----

void VyActorStruckCtrlManager::SetDamageDic(const Ref<msg::stCretAttackRet>& ret) {
    HOT(SetDamageDic, ret);
    // Must come before the new reply is stored: showRest() looks the old one up by attacker, and a
    // new reply from the same attacker would have replaced it.
    showRest();
    // Prepares each hurt now, since damageValue() is read from it when the blow lands.
    for (const Ref<msg::stCretAttackHurt>& hurt : ret->AttackHurt) hurt->SetDamage();
    m_stCretAttackHurtArray.set(ret->dwtmpid, ret);
}
void VyActorStruckCtrlManager::OnCastSkillDamageDelay(u32 attackerID, const Ref<SkillBaseData>& skillData, int step) {
    HOT(OnCastSkillDamageDelay, attackerID, skillData, step);
    const auto reply = m_stCretAttackHurtArray.get(attackerID);
    // No reply, or one that is used up already, shows nothing.
    if (!reply) return;
    for (int i = 0; i < reply->AttackHurt.size(); ++i)
        DamageDelay(attackerID, reply->AttackHurt[i]->dwtmpid, reply, i, skillData, step);
    // Step 0 leaves the reply in place for the second half. Steps -1 and 1 use it up, so a late
    // second call can't show the same damage twice.
    if (step != 0) m_stCretAttackHurtArray.remove(attackerID);
    // Remembers a reply only between its halves: step 0 sets it, step 1 or -1 clears it.
    halfShown_ = step == 0 ? reply : nullptr;
}
void VyActorStruckCtrlManager::OnDeath(u32 victimID) {
    HOT(OnDeath, victimID);
    if (!halfShown_) return;
    // One dead victim brings out the rest for all victims of that attack. The return is needed, as
    // showRest() lets go of the reply that this loop runs over.
    for (const Ref<msg::stCretAttackHurt>& hurt : halfShown_->AttackHurt)
        if (hurt->dwtmpid == victimID) return showRest();
}
void VyActorStruckCtrlManager::showRest() {
    if (halfShown_) OnCastSkillDamageDelay(halfShown_->dwtmpid, nullptr, 1);
}
void VyActorStruckCtrlManager::DamageDelay(u32 attackerID, u32 beAttackerID, const Ref<msg::stCretAttackRet>& ret,
                                           int idx, const Ref<SkillBaseData>& skillData, int step) {
    HOT(DamageDelay, attackerID, beAttackerID, ret, idx, skillData, step);
    const auto actors = VyActorCreaterManager::Instance();
    const auto attacker = actors->GetActorBase(attackerID), victim = actors->GetActorBase(beAttackerID);
    // If either side has left, only this hurt is dropped; the others of the same reply still show.
    if (!attacker || !victim) return;
    const Ref<msg::stCretAttackHurt> hurt = ret->AttackHurt[idx];
    // A negative step takes the whole hurt, 0 and 1 take one half each. Other steps have no value
    // here.
    OnDamage(attacker, victim, hurt->damageType, step < 0 ? hurt->hurtValue : hurt->damageValue()[step]);
    BeatenDo(attacker, victim, hurt->damageType);
}

// ---- Everything else that hurts ----

bool VyActorStruckCtrlManager::Checker(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker) {
    HOT(Checker, attacker, beAttacker);
    if (!beAttacker || !beAttacker->data || beAttacker->isDespawn) return false;
    const u32 own = UserInfo::Instance()->m_uTempID;
    // Tested before the attacker, so that a hit on the player counts even when the attacker is
    // unknown.
    if (beAttacker->data->tempID == own) return true;
    if (!attacker || !attacker->data) return false;
    const auto feature = attacker->data->feature;
    return attacker->data->tempID == own || (feature && feature->dwMasterTmpID == own);
}
void VyActorStruckCtrlManager::OnActorStruck(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                                             const Ref<msg::stCretOnStruck>& struck, bool needBeaten) {
    HOT(OnActorStruck, attacker, beAttacker, struck, needBeaten);
    static constexpr u32 arena = 3081;  // there players fight back by themselves
    // Hits between others get neither a number nor a reaction from here.
    if (Checker(attacker, beAttacker)) {
        OnDamage(attacker, beAttacker, struck->nDamageType, struck->npower);
        if (needBeaten) BeatenDo(attacker, beAttacker, struck->nDamageType);
    }
    // Switched on only while it is off, so that further hits don't start it again.
    const auto fight = VyAutoBattleManager::Instance();
    if (VyMapManager::Instance()->CurMapID() == arena && isPlayer(beAttacker) && !fight->IsAutoBattleState())
        fight->SetAutoBattleState(true, false);
}
void VyActorStruckCtrlManager::OnDamage(const Ref<VyActorBase>& Attacker, const Ref<VyActorBase>& beAttacker,
                                        int nDamageType, int nDamageValue) {
    HOT(OnDamage, Attacker, beAttacker, nDamageType, nDamageValue);
    // The entry holds both actors weakly, so a long queue doesn't keep any of them alive.
    CreateStruckInfo one;
    one.attacker = Attacker;
    one.beAttacker = beAttacker;
    one.nDamageType = nDamageType;
    one.nDamageValue = nDamageValue;
    m_sInfo.add(one);
}
void VyActorStruckCtrlManager::BeatenDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                                        int nDamageType) {
    HOT(BeatenDo, attacker, beAttacker, nDamageType);
    // The dead don't flinch, and damage that ticks would make the victim flinch again and again.
    if (beAttacker->IsDie() || nDamageType == Tick) return;
    // Only players have to be in a state that allows the beaten behavior; the hit effect below is
    // for every victim.
    if (isPlayer(beAttacker) && beAttacker->BehaviorStateChecker(emBehavior::emBeaten))
        beAttacker->DoBehavior(emBehavior::emBeaten, true, true, nullptr);
    beAttacker->SetEffectOnHit(nDamageType == Critical, isPlayer(attacker));
}

// ---- Its number ----

void VyActorStruckCtrlManager::DamageDo(const CreateStruckInfo& s_info) {
    HOT_OVERLOAD(DamageDo, s_info);
    // An actor that left while the number waited comes out as null: without a victim nothing is
    // shown, without an attacker the number has no direction.
    DamageDo(s_info.attacker.get(), s_info.beAttacker.get(), s_info.nDamageType, s_info.nDamageValue);
}
void VyActorStruckCtrlManager::DamageDo(const Ref<VyActorBase>& attacker, const Ref<VyActorBase>& beAttacker,
                                        int nDamageType, int nDamageValue) {
    HOT_OVERLOAD(DamageDo, attacker, beAttacker, nDamageType, nDamageValue);
    // Restored health needs both switches on, other numbers only the first.
    if (!beAttacker || !ShowNumberDamageHUD() || (nDamageType == Restored && !ShowNumberRestoreHUD())) return;
    // The key is both numbers written one after the other: actor type 2 with damage type 13 looks
    // for "213". Without an entry there is no pop-up.
    info = GameDBConfig::Instance()->getDamageHud(std::to_string(static_cast<int>(beAttacker->actorType())) +
                                                  std::to_string(nDamageType));
    if (!info) return;
    const auto states = VyActorBuffManager::Instance();
    // These two states belong to the number and are added only once its look has been found.
    if (nDamageType == Blocked) states->AddBuff(FeatureType::STATE_Godbless, beAttacker, true, false);
    if (nDamageType == BrokenThrough) states->AddBuff(FeatureType::STATE_Thorns, beAttacker, true, false);
    // Called when the pool has the object ready, which may be later. Weak references let it notice
    // who has left by then.
    const auto play = [=, from = Weak<VyActorBase>(attacker), to = Weak<VyActorBase>(beAttacker)](
                          const Ref<SceneObject>& instance, const List<Value>&) {
        const auto popUp = instance ? instance->get<VyActorStruckCtrlBase>() : nullptr;
        if (!popUp) return;
        const auto by = from.get(), victim = to.get();
        // The pop-up has been taken from the pool already, so it must be sent back here, or it
        // would stay without a victim.
        if (!victim || VySceneManager::Instance()->IsChanging()) return popUp->OnDespawn();
        popUp->Init(victim);
        if (!by) return popUp->OnPlay(nDamageValue, EFaceDir::None, emMapObjType::CRET_NONE);
        // Taken from the cells at the time of showing, not at the time of the hit.
        const EFaceDir away =
            VyCommonHander::GridBetweenToEFace(victim->ActorBindData()->grid, by->ActorBindData()->grid);
        popUp->OnPlay(nDamageValue, away, by->actorType());
    };
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorHUD, info->templateName, true, false,
                                        LoadOptions::HightPriority, play);
}

// ---- What the player gains ----

void VyActorStruckCtrlManager::OnActorExpChange(const Ref<msg::stCretExpChanged>& change) {
    HOT(OnActorExpChange, change);
    // Losses and changes of zero aren't shown.
    if (change->nAdd > 0) m_stCretExpChanged.add(change);
}
void VyActorStruckCtrlManager::OnActorNeiGongExpChange(const Ref<msg::stCretChuanNeiGongAddExp>& change) {
    HOT(OnActorNeiGongExpChange, change);
    if (change->nNeiGongExp) m_stCretChuanNeiGongAddExp.add(change);
}
void VyActorStruckCtrlManager::DoExpChange(const Ref<msg::stCretExpChanged>& change) {
    HOT(DoExpChange, change);
    // Closes the gate that update() looks at; the timer opens it again whether or not the pop-up
    // could be made. With 0.3 seconds between gains, three that arrive together show at about 0,
    // 0.3 and 0.6 seconds.
    bIsExpChangeState = false;
    theSchedule().after(fExpOffset, this, [this] { bIsExpChangeState = true; });
    const auto play = [change](const Ref<SceneObject>& instance, const List<Value>&) {
        const auto popUp = instance ? instance->get<VyActorExpHUDCtrl>() : nullptr;
        if (!popUp) return;
        popUp->Init();
        popUp->DoPlay(change->i64Exp, change->nAdd, change->nType);
    };
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorHUD, "playerExpHUDCtrl", true, false,
                                        LoadOptions::LowPriority, play);
}
void VyActorStruckCtrlManager::DoNeigongExp(const Ref<msg::stCretChuanNeiGongAddExp>& change) {
    HOT(DoNeigongExp, change);
    // A gate of its own, so the two kinds of gains don't hold each other up.
    bIsNeiGongAdd = false;
    theSchedule().after(fExpOffset, this, [this] { bIsNeiGongAdd = true; });
    const auto play = [change](const Ref<SceneObject>& instance, const List<Value>&) {
        const auto popUp = instance ? instance->get<VyActorNeiGongExpHUDCtrl>() : nullptr;
        if (!popUp) return;
        popUp->Init();
        popUp->DoPlay(change->nNeiGongExp);
    };
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorHUD, "playerPowerExpHUDCtrl", true, false,
                                        LoadOptions::LowPriority, play);
}

// ---- Each frame ----

void VyActorStruckCtrlManager::update() {
    HOT(update);
    // Copies the first entry before removing it, as a reference into the list wouldn't outlast the
    // removal.
    const auto next = [](auto& queue) {
        const auto first = queue[0];
        queue.removeAt(0);
        return first;
    };
    if (m_sInfo.size() >= n_MaxStruckCount) {  // the oldest go unseen, all at once: there may be thousands
        // With a maximum of 20 and 25 waiting, 19 are kept: entries 6 to 24 move to the front and
        // 0 to 5 are lost. The clamp keeps a maximum of 0 or less from giving a negative size.
        const int kept = std::clamp(n_MaxStruckCount - 1, 0, m_sInfo.size());
        // Each entry moves towards the front, so going upwards never overwrites one that is still
        // to be read.
        for (int i = 0; i < kept; ++i) m_sInfo[i] = m_sInfo[m_sInfo.size() - kept + i];
        m_sInfo.resize(kept);
    }
    if (!m_sInfo.empty()) DamageDo(next(m_sInfo));
    if (bIsExpChangeState && !m_stCretExpChanged.empty()) DoExpChange(next(m_stCretExpChanged));
    if (bIsNeiGongAdd && !m_stCretChuanNeiGongAddExp.empty()) DoNeigongExp(next(m_stCretChuanNeiGongAddExp));
}
void VyActorStruckCtrlManager::SetMaxStruckCount(int nMaxCount) {
    HOT_STATIC(SetMaxStruckCount, nMaxCount);
    // Holds from the next frame on. At 1 or less no number is shown, since the queue is emptied
    // before one is taken; 2 is the least that shows any.
    n_MaxStruckCount = nMaxCount;
}
void VyActorStruckCtrlManager::ClearData() {
    HOT(ClearData);
    // Reply and half-shown attack go together, or the rest of an attack would be looked for after
    // its reply is gone. Gains that wait are left alone.
    m_stCretAttackHurtArray.clear();
    halfShown_ = nullptr;
    m_sInfo.clear();
    // Empty again, so the next question reads the setting anew.
    bShowNumberDamageHUD.reset();
}

// ---- The player's switches ----

static bool isOn(std::optional<bool>& known, PlayerGameSettingType setting) {
    // The setting is read once and then remembered; OnSettingChange() keeps the remembered value
    // up to date.
    if (!known) known = isSettingOn(setting);
    return *known;
}
bool VyActorStruckCtrlManager::ShowNumberDamageHUD() {
    HOT(ShowNumberDamageHUD);
    return isOn(bShowNumberDamageHUD, PlayerGameSettingType::ShowNumberDamageHUD);
}
bool VyActorStruckCtrlManager::ShowNumberRestoreHUD() {
    HOT(ShowNumberRestoreHUD);
    return isOn(bShowNumberRestoreHUD, PlayerGameSettingType::ShowNumberBloodUp);
}
void VyActorStruckCtrlManager::created() {
    HOT(created);
    Messenger::Instance()->AddEventListener(MessageEventType::PlayerSettingValueChange,
                                            on<&VyActorStruckCtrlManager::OnSettingChange>(this));
}
void VyActorStruckCtrlManager::OnSettingChange(const Value& index, const Value& value, const Value& other) {
    HOT(OnSettingChange, index, value, other);
    const auto changed = index.as<PlayerGameSettingType>();
    const auto isNowOn = [&value] { return value.as<int>() != 0; };
    // Stores the new value even if nobody has asked for it yet, which saves the first reading.
    if (changed == PlayerGameSettingType::ShowNumberDamageHUD) bShowNumberDamageHUD = isNowOn();
    if (changed == PlayerGameSettingType::ShowNumberBloodUp) bShowNumberRestoreHUD = isNowOn();
}
