/*
 * Tracks the player's cooldowns and picks the skill to use next. Cooldown messages come in through
 * OnDataChange and end up as timers in m_SkillTimerDic, which Checker reads. GetDefaultSkillIntel
 * first asks GetNextSkillID, which chooses by job, and falls back on GetDefaultSkill when that
 * gives 0. HitMagicId works apart from them: it finds what goes with a normal attack from the
 * active buffs and the opened skills.
 */
#include "skill_helper.hpp"
#include "client/combat/drug_buff_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/character_left.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"

DESCRIBE(VySkillHelper) {
    PROPERTY(NextUseSkillID, NextUseSkillID, setNextUseSkillID);
    READONLY(HitMagicId, HitMagicId);
    READONLY(Data, Data);
}

void VySkillHelper::construct() {
    HOT(construct);
    InitNormalSkillID();
    // This subscription is what brings skill data changes, and with them the cooldowns, to
    // OnDataChange.
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::emSkillData, Ref<VyIObserver>(this));
    characterLeft().add(on<&VySkillHelper::ClearData>(this));
}
void VySkillHelper::InitNormalSkillID() { HOT(InitNormalSkillID); }
void VySkillHelper::InitData() {
    HOT(InitData);
    defaultSkillID = PlayerPreference::Instance()->GetDefaultSkillID();
}
void VySkillHelper::ClearData() {
    HOT(ClearData);
    // The zero stays when there is no player actor, for a warrior, or when SetDefaultSkill refuses
    // the skill; GetDefaultSkill then reads the saved preference again. For a mage or monk,
    // SetDefaultSkill also overwrites that preference.
    defaultSkillID = 0;
    if (VyPlayerActor::Instance()) {
        if (UserInfo::Instance()->job == emJobType::MAGE_JOB) SetDefaultSkill(SkillId::lightning);
        if (UserInfo::Instance()->job == emJobType::MONK_JOB) SetDefaultSkill(SkillId::talisman);
    }
    m_SkillTimerDic.clear();
    IsNextSkill3003 = false;
}
Ref<VySkillInfoData> VySkillHelper::Data() {
    HOT(Data);
    return VyBaseData::GetData<VySkillInfoData>();
}
List<Ref<SkillBaseData>> VySkillHelper::GetCurAllSkillData() {
    HOT(GetCurAllSkillData);
    return SkillDataManager::Instance()->GetAllSkillDataByJob(UserInfo::Instance()->job);
}

// ---- Cooldowns ----

bool VySkillHelper::Checker(u32 skillID) {
    HOT(Checker, skillID);
    const auto timer = m_SkillTimerDic.get(skillID);
    // A skill whose timer was never asked for has no cooldown of its own, but the shared one can
    // still hold it back.
    return timer ? timer->Checker() : SkillTimer::CheckerSkillPublic();
}
void VySkillHelper::SetSkillTimer(u32 skillID, int skillCD, int skillPublicCD) {
    HOT(SetSkillTimer, skillID, skillCD, skillPublicCD);
    GetSkillTiemr(skillID)->Start(skillID, skillCD, skillPublicCD);
}
Ref<SkillTimer> VySkillHelper::GetSkillTiemr(u32 skillID) {
    HOT(GetSkillTiemr, skillID);
    // The timer is made on first use and then kept, so later starts reuse the same object.
    if (!m_SkillTimerDic.has(skillID)) m_SkillTimerDic.set(skillID, make<SkillTimer>());
    return m_SkillTimerDic[skillID];
}
bool VySkillHelper::CheckeCDByAttackSpeed() {
    HOT(CheckeCDByAttackSpeed);
    const auto timer = m_SkillTimerDic.get(uKey_Special);
    // Before the first attack there is no such timer, and the answer is yes.
    return !timer || timer->Checker();
}
void VySkillHelper::SetCDByAttackSpeed() {
    HOT(SetCDByAttackSpeed);
    const auto player = VyPlayerActor::Instance();
    const auto feature = player && player->actorData() ? player->actorData()->feature : nullptr;
    // The wait between attacks follows the player's attack speed, or the configured initial value
    // while the player's feature is absent. The closing 0 is the shared cooldown, so this wait
    // adds none for the skills.
    SetSkillTimer(uKey_Special,
                  feature ? VyCommonHander::GetAttackSpeed(feature->nAtkSpeed, false)
                          : GameConst::_Instance()->m_InitialAttackSpeed,
                  0);
}
void VySkillHelper::SetMagicCDTime(const Ref<msg::stMagicCDTime>& cmd) {
    HOT(SetMagicCDTime, cmd);
    // The common attack is left out because its pace is kept under uKey_Special by
    // SetCDByAttackSpeed.
    if (cmd->dwMagicId != SkillId::commonAttack)
        SetSkillTimer(cmd->dwMagicId, static_cast<int>(cmd->dwSelfTick), static_cast<int>(cmd->dwPublicTick));
}
void VySkillHelper::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    if (type != static_cast<int>(VySkillInfoData::SkillInfoChildEnum::RefreshSkillCDTime)) return;
    // An object of another type becomes null in the cast and is ignored.
    if (const auto cooldown = Ref(obj.object()).as<msg::stMagicCDTime>()) SetMagicCDTime(cooldown);
}

// ---- What goes with the next attack ----

u32 VySkillHelper::HitMagicId() {
    HOT(HitMagicId);
    const auto buffs = VyDrugBuffManager::Instance();
    // The order is the priority: with 1005 and 1004 both active, 1005 is returned.
    for (const u32 magic : {1008u, 1005u, 1004u})
        if (buffs->IsBuffExsit(magic)) return magic;
    // This buff counts only when the actor attacked last is exactly one cell away; at 0, 2 or -1
    // the search goes on.
    if (buffs->IsBuffExsit(1007) && GetAttackGridDis() == 1) return 1007;
    const auto skills = Data();
    const auto isOn = [&](u32 magic) { return skills->SkillBuffCheck(magic) && skills->aiSkill->IsOpen(magic); };
    // Flame is tested twice. With both skills on, three actors in reach give flame, while two give
    // thrust. If only flame is on, the last line returns it whatever the number.
    if (isOn(SkillId::flame) && GetActorNumCanAttack() > 2) return SkillId::flame;
    return isOn(SkillId::thrust) ? SkillId::thrust : isOn(SkillId::flame) ? SkillId::flame : 0;
}
int VySkillHelper::BuffLevel(u32 magicID) {
    HOT(BuffLevel, magicID);
    return VyDrugBuffManager::Instance()->GetBuffLevel(magicID);
}
int VySkillHelper::GetAttackGridDis() {
    HOT(GetAttackGridDis);
    const auto player = VyPlayerActor::Instance();
    // An id of 0 means that nobody was attacked yet. The result is then 0, the same as for an
    // actor in the player's own cell.
    const auto last =
        player && player->lastTmepID ? VyActorCreaterManager::Instance()->GetActorBase(player->lastTmepID) : nullptr;
    return last ? VyCommonHander::CalcDisGridAB(last->ActorBindData()->grid, player->ActorBindData()->grid) : 0;
}
int VySkillHelper::GetActorNumCanAttack() {
    HOT(GetActorNumCanAttack);
    const auto player = VyPlayerActor::Instance();
    if (!player) return 0;
    const auto bind = player->ActorBindData();
    int count = 0;
    // The cells depend on where the player stands and faces, so the count can change with a mere
    // turn. An actor that passes the filter adds one.
    for (const GridIndex cell : VyCommonHander::GetAllTargetGridRange(bind->grid, bind->eFaceDir, 1, false))
        for (const auto& [id, actor] : VyActorCreaterManager::Instance()->GetGridAllActorDic(cell))
            count += actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false);
    return count;
}

// ---- The next skill ----

/// Learned, and automatic fighting may use it.
bool VySkillHelper::isReadyToGo(u32 skillID) {
    return Data()->IsStudyThisSkill(skillID) && Data()->aiSkill->IsOpen(skillID);
}
/// Whoever is poisoned already isn't worth another one.
bool VySkillHelper::suitsPoisonCloud(const Ref<VyActorBase>& actor) {
    // Having no target doesn't rule the cloud out.
    if (!actor) return true;
    // Either sign of poison, the flag in the actor's data or the buff, is enough to refuse. So is
    // missing data or a missing buff controller, and pets are refused outright.
    return actor->actorType() != emMapObjType::CRET_PET &&
           actor->ActorFilter(emMapObjType::CRET_NONE, nullptr, false) && actor->ActorBindData() && actor->BuffCtrl() &&
           !actor->ActorBindData()->boPosionState && !actor->BuffCtrl()->CheckBuff(FeatureType::STATE_Poisoning);
}
u32 VySkillHelper::nextOfMage(const Ref<VyActorBase>& actor) {
    // This flag isn't reset here, unlike IsNextSkill3003: the answer stays the same until it is
    // cleared elsewhere.
    if (IsNextSkill2008) return SkillId::aimedAhead;
    // The fire wall needs the skill, the player's setting, a monster as target and at least three
    // actors in reach. With two the result is 0, and GetDefaultSkillIntel goes on to the default
    // skill.
    const bool burns = Data()->IsStudyThisSkill(SkillId::fireWall) && PlayerPreference::Instance()->IsAutoSkill2007 &&
                       actor && actor->actorType() == emMapObjType::CRET_MONSTER && GetActorNumCanAttack() >= 3;
    return burns ? SkillId::fireWall : 0;
}
u32 VySkillHelper::nextOfOthers(const Ref<VyActorBase>& actor) {
    // These four come before everything else, in this order. One that is cooling down doesn't
    // block the rest: if 6400 has to wait and 6401 is ready, 6401 is returned.
    for (const u32 first : {6400u, 6401u, 6404u, 6405u})
        if (isReadyToGo(first) && Checker(first)) return first;
    // The request is good for one call and is cleared before returning. Asking for the next skill
    // is therefore no mere query: a call made just to look uses the request up.
    if (IsNextSkill3003) {
        IsNextSkill3003 = false;
        return SkillId::charm;
    }
    if (isReadyToGo(SkillId::poisonCloud) && Checker(SkillId::poisonCloud) && suitsPoisonCloud(actor))
        return SkillId::poisonCloud;
    // Only when hurt: else players who can heal would do nothing but that.
    const auto data = VyPlayerActor::Instance()->actorData();
    // 99 of 100 health counts as hurt; full health or missing data doesn't.
    const bool isHurt = data && data->nowHP < data->maxHP;
    return isHurt && isReadyToGo(SkillId::healing) && Checker(SkillId::healing) ? SkillId::healing : 0;
}
u32 VySkillHelper::GetNextSkillID(const Ref<VyActorBase>& actor) {
    HOT(GetNextSkillID, actor);
    // This check must stay ahead of the switch, because nextOfOthers uses the player without
    // testing for it.
    if (!VyPlayerActor::Instance()) return 0;
    switch (UserInfo::Instance()->job) {
        case emJobType::MAGE_JOB: return nextOfMage(actor);
        case emJobType::WARRIOR_JOB:
        case emJobType::MONK_JOB: return nextOfOthers(actor);
        default: return 0;
    }
}
u32 VySkillHelper::GetDefaultSkill() {
    HOT(GetDefaultSkill);
    const emJobType job = UserInfo::Instance()->job;
    if (VyPlayerActor::Instance() && job != emJobType::NO_JOB) {
        // The choice in memory wins; the preference is read only while that is 0.
        const u32 chosen = defaultSkillID ? defaultSkillID : PlayerPreference::Instance()->GetDefaultSkillID();
        // The choice must be worn to count, and is then kept in memory. One that was taken off
        // isn't erased: the fallbacks below stand in, and it returns once it is worn again.
        if (chosen && Data()->IsWearThisSkill(chosen)) return defaultSkillID = chosen;
    }
    // The job's fallback has to be learned, else the common attack is used, so the result is never
    // 0.
    if (job == emJobType::MONK_JOB && Data()->IsStudyThisSkill(SkillId::charm)) return SkillId::charm;
    if (job == emJobType::MAGE_JOB && Data()->IsStudyThisSkill(SkillId::lightning)) return SkillId::lightning;
    return SkillId::commonAttack;
}
u32 VySkillHelper::GetDefaultSkillIntel(const Ref<VyActorBase>& actor) {
    HOT(GetDefaultSkillIntel, actor);
    const u32 next = GetNextSkillID(actor);
    return next ? next : GetDefaultSkill();
}
void VySkillHelper::SetDefaultSkill(u32 skillID) {
    HOT(SetDefaultSkill, skillID);
    const auto row = SkillDataManager::Instance()->GetSkillBaseData(skillID);
    // The row is looked up at the player's current level. Without a row, or with nLockSkill at 0,
    // the earlier choice stays, both in memory and in the preference.
    if (!row || !row->nLockSkill) return;
    defaultSkillID = skillID;
    PlayerPreference::Instance()->SetDefaultSkillID(skillID);
}
u32 VySkillHelper::NextUseSkillID() const {
    HOT(NextUseSkillID);
    return m_NextUseSkillID;
}
void VySkillHelper::setNextUseSkillID(u32 skillID) {
    HOT(setNextUseSkillID, skillID);
    m_NextUseSkillID = skillID;
}
