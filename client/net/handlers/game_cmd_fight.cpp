/*
 * Applies what the game server tells about fights: attacks and casts become effects, changes of
 * health, magic and inner power go into the actors' data, and skills, buffs and shortcuts go to
 * their managers. fightAnswers() ties the functions to their messages. Changes for an actor that
 * isn't made yet go through comeWith() into the message it will be made from. The own player's
 * damage takes two ways: skills bring theirs with the cast, plain blows come through showHit().
 */
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/drug_buff_manager.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_ids.hpp"
#include "client/combat/skill_info_data.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/handlers/map_news.hpp"
#include "client/presentation/effects/effect_gun.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "game_cmd.hpp"

namespace {

Ref<VyActorBase> actorOf(u32 id) { return VyActorCreaterManager::Instance()->GetActorBase(id); }
Ref<VyActorStruckCtrlManager> hits() { return VyActorStruckCtrlManager::Instance(); }
Ref<VySkillInfoData> skills() { return VyBaseData::GetData<VySkillInfoData>(); }
bool isPlayer(const Ref<VyActorBase>& actor) { return actor->actorType() == emMapObjType::CRET_PLAYER; }
// A zero vector means that the server named no place.
std::optional<Vector3> placeUnlessZero(Vector3 at) { return at == Vector3() ? std::nullopt : std::optional(at); }
int attackSpeedOf(const Ref<VyActorBase>& actor) {
    // An actor without data or feature counts as speed 0.
    const auto data = actor->actorData();
    return data && data->feature ? data->feature->nAtkSpeed : 0;
}

// ---- Casts ----

/// The first half of a split attack: the second one shows the rest of the damage. A deadly attack isn't split.
bool isFirstHalf(const SkillBaseData& skill, const msg::stCretAttackRet& reply) {
    if (!skill.isSplitDo) return false;
    bool isAwaited = false;
    for (const Ref<msg::stCretAttackHurt>& hurt : reply.AttackHurt) {
        const auto victim = actorOf(hurt->dwtmpid);
        // A victim that isn't on the client, or has no data yet, has no say in this.
        if (!victim || !victim->actorData()) continue;
        // One death decides for the whole attack: 120 damage against 100 health, or exactly 100,
        // returns false even if other victims survive. nowHP has to be the health from before the
        // attack.
        if (hurt->hurtValue >= victim->actorData()->nowHP) return false;
        // One victim in phase 1 is enough, but the loop goes on, as a later one may still die of
        // the attack.
        isAwaited |= victim->Phase() == 1;
    }
    return isAwaited;
}

void showAttack(const Ref<msg::stCretAttackRet>& reply) {
    if (reply->btErrorCode) return;
    const auto caster = actorOf(reply->dwtmpid);
    // Looked up by the original id, before dwMagicid may become commonAttack below: effect, action
    // and sound still come from this skill.
    const auto skill = SkillDataManager::Instance()->GetSkillBaseData(reply->dwMagicid, reply->btMagicLevel);
    if (!caster || !skill) return;
    // A skill that goes with the common attack is seen as one, with an effect of its own.
    if (skill->nHitSkill == 1) reply->dwMagicid = SkillId::commonAttack;

    const auto cast = VyEffectCastInfo::GetMe();
    cast->skillID = reply->dwMagicid;
    cast->casterID = reply->dwtmpid;
    cast->magicID = skill->nEffectID;
    cast->posX = reply->ncurx;
    cast->posY = reply->ncury;
    cast->skillDir = reply->eFaceDir();
    cast->nActionID = skill->nActionID;
    cast->nSoundID = skill->nSoundID;
    cast->nCasterBaseLayer = caster->ActorBindData()->sortLayerBase;
    // Rows lie a hundred layers apart: row 12 gives 1200, row 13 gives 1300.
    cast->nBaseLayer = reply->ncury * 100;
    cast->targetPos = placeUnlessZero(reply->vStartPos());
    cast->nAtkSpeed = attackSpeedOf(caster);
    cast->casterTrm = caster->transform();
    if (isPlayer(caster)) {
        cast->isNeedDoHurt = reply->dwMagicid == SkillId::commonAttack;
        // Handed over before OnCastSkill(), so that the numbers are there when the cast begins.
        // This is why showHit() leaves out the own player's skills.
        hits()->SetDamageDic(reply);
    }
    // Only the own player's attacks can be split; for others isFirstHalf() isn't even asked.
    caster->OnCastSkill(cast, skill->nRelyOnServer == 1, isPlayer(caster) && isFirstHalf(*skill, *reply));
}

/// Where a cast without a direction of its own looks.
EFaceDir facingOf(const msg::stCretActionRet& cast, const Ref<VyActorBase>& caster, const Ref<VyActorBase>& target) {
    // The server's direction comes first, then the way from the caster's cell to the target's or,
    // only without a target, to the cell of the target position. If that still gives None, the
    // caster keeps facing as it does. A target that yields None is therefore not followed by the
    // position.
    EFaceDir face = VyCommonHander::FaceServerToLocalDir(cast.btDir);
    const GridIndex from = caster->ActorBindData()->grid;
    if (face == EFaceDir::None && target)
        face = VyCommonHander::GridBetweenToEFace(target->ActorBindData()->grid, from);
    else if (face == EFaceDir::None && placeUnlessZero(cast.vTargetPos()))
        face = VyCommonHander::GridBetweenToEFace(VyGameMapMgr::Instance()->Pos2Grid(cast.vTargetPos()), from);
    return face == EFaceDir::None ? caster->ActorBindData()->eFaceDir : face;
}
void showCast(const Ref<msg::stCretActionRet>& action) {
    const auto caster = actorOf(action->dwTempId), target = actorOf(action->dwTargetId);
    const auto skill = SkillDataManager::Instance()->GetSkillBaseData(action->dwMagicId);
    if (!caster || !skill || action->dwMagicId == SkillId::fireWall) return;  // the fire comes as effects of the map

    const auto cast = VyEffectCastInfo::GetMe();
    cast->casterID = action->dwTempId;
    // The magic's id serves as the effect's id, too, where showAttack() takes nEffectID from the
    // skill.
    cast->skillID = cast->magicID = action->dwMagicId;
    cast->targetPos = placeUnlessZero(action->vTargetPos());
    cast->skillDir = action->eFaceDir = facingOf(*action, caster, target);
    cast->nSoundID = skill->nSoundID;
    cast->nCasterBaseLayer = caster->ActorBindData()->sortLayerBase;
    cast->nBaseLayer = action->nY * 100;
    // A target is optional: a cast may also aim at a place or just in a direction.
    if (target) {
        cast->masterTrm = target->transform();
        cast->nMasterBaseLayer = target->ActorBindData()->sortLayerBase;
    }
    cast->casterTrm = caster->transform();
    cast->nAtkSpeed = attackSpeedOf(caster);
    cast->isNeedDoHurt = true;
    // Goes straight to the effect gun, while an attack passes through the caster's OnCastSkill().
    VyEffectGun::Instance()->ToTrigger(cast);
}

// ---- Health, magic, inner power ----

using Coming = msg::stMapCreateCret;
/// An actor that isn't made yet will appear with its newest values.
void comeWith(u32 id, int Coming::*which, int now, int Coming::*limit, int most) {
    // The member pointers choose the pair of fields, so health, magic and inner power share this
    // code. A change to 40 of 100 health writes 40 to nNowHp and 100 to nMaxHp. Without a waiting
    // message for the id, the change is dropped.
    const auto coming = VyActorCreaterBase::messageOf(id);
    if (!coming) return;
    (*coming).*which = now;
    (*coming).*limit = most;
}
void changeHealth(const Ref<msg::stCreatureChangeHealth>& change) {
    const auto actor = actorOf(change->dwtmpid);
    if (!actor) return comeWith(change->dwtmpid, &Coming::nNowHp, change->nNowHP, &Coming::nMaxHp, change->nMaxHp);
    const auto data = actor->actorData();
    // Only a living own player shows healing: from 80 to 95 it shows 15, but from 0 to 95 nothing,
    // as that is no healing but a return to life. This has to come before nowHP is overwritten, or
    // the difference would be 0.
    if (isPlayer(actor) && data->nowHP >= 1 && change->nNowHP > data->nowHP) {
        static constexpr int healing = 1000;
        hits()->DamageDo(nullptr, actor, healing, change->nNowHP - data->nowHP);
    }
    data->nowHP = change->nNowHP;
    data->maxHP = change->nMaxHp;
    actor->OnActorDataUpdate(SimpFeatureEventType::emActorHealthData);
}
void changeMagic(const Ref<msg::stCretSpellChange>& change) {
    const auto actor = actorOf(change->dwTempId);
    if (!actor) return comeWith(change->dwTempId, &Coming::nNowMp, change->nMp, &Coming::nMaxMp, change->nMaxMp);
    actor->actorData()->nowMp = change->nMp;
    actor->actorData()->maxMp = change->nMaxMp;
    // Magic is announced by the same event as health.
    actor->OnActorDataUpdate(SimpFeatureEventType::emActorHealthData);
}
void changeInnerPower(const Ref<msg::stCretNeiGongChange>& change) {
    const auto actor = actorOf(change->objid);
    if (!actor)
        return comeWith(change->objid, &Coming::nneigongnum, change->Nowneigong, &Coming::nNeigongmax,
                        change->maxneigong);
    if (!actor->actorData()) return;
    actor->actorData()->nNeigongMax = change->maxneigong;
    actor->actorData()->nNeigongnum = change->nowneigong();
    actor->OnActorDataUpdate(SimpFeatureEventType::emActorNeiGongData);
}
void gainInnerPower(const Ref<msg::stCretChuanNeiGongAddExp>& gain) { hits()->OnActorNeiGongExpChange(gain); }

/// A blow of the own player or its pet. The player's skills don't count here: their numbers came with the cast.
bool isOwnHit(const Ref<VyActorBase>& attacker, u32 magic) {
    // The blow of an attacker that the client doesn't know counts as somebody else's.
    if (!attacker || !attacker->actorData()) return false;
    const u32 own = UserInfo::Instance()->m_uTempID;
    const auto data = attacker->actorData();
    // Magic 0 is a plain blow. With magic 7 the own player fails this test, while a pet still
    // passes the next one by its master's id, whatever magic it used.
    if (data->tempID == own && !magic) return true;
    return data->feature && data->feature->dwMasterTmpID == own;
}
void showHit(const Ref<msg::stCretOnStruck>& struck) {
    const auto attacker = actorOf(struck->dwAcTmpID), victim = actorOf(struck->dwTempId);
    if (!victim) return comeWith(struck->dwTempId, &Coming::nNowHp, struck->nHp, &Coming::nMaxHp, struck->nMaxhp);
    // Comes before the filter below: blows between others go no further, but the victim's health
    // has to change all the same.
    victim->actorData()->nowHP = struck->nHp;
    victim->actorData()->maxHP = struck->nMaxhp;
    victim->OnActorDataUpdate(SimpFeatureEventType::emActorHealthData);
    // Hits on the own player pass whoever struck; hits on others pass only if the player or its
    // pet struck them.
    if (!isPlayer(victim) && !isOwnHit(attacker, struck->dwMagicID)) return;
    // Another player who strikes the own one is made to show before the hit itself is handled.
    if (isPlayer(victim) && attacker && attacker->actorType() == emMapObjType::CRET_NETWORKPLAYER)
        VyNetWorkActorCreater::OnForceShow(attacker);
    hits()->OnActorStruck(attacker, victim, struck, struck->dwMagicID != 0);
}

// ---- Skills, buffs, whom to fight ----

void changeBuffs(const Ref<msg::stCretBuffState>& state) {
    VyDrugBuffManager::Instance()->OnCretBuffStateUpdate(state);
}
void takeSkills(const Ref<msg::stSendAllMagicCmd>& all) { skills()->setAllSkillData(all->magic_list); }
void learn(const Ref<msg::stAddMagicCmd>& learned) { skills()->addSkillData(learned->magicdata); }
void forget(const Ref<msg::stSkillDeleteCmd>& gone) { skills()->DeleteSkillData(gone); }
void coolDown(const Ref<msg::stMagicCDTime>& cooldown) { skills()->SetMagicCDTime(cooldown); }
void setShortcut(const Ref<msg::stSetShortCuts>& shortcut) { skills()->wearSkillAndGoods(shortcut); }
void removeShortcut(const Ref<msg::stDelShortCuts>& shortcut) { skills()->removeSkillAndGoods(shortcut); }
void changeFightMode(const Ref<msg::stCretPkModel>& mode) {
    // The player's actor may not be there yet; then only the feature data below learns the mode.
    if (const auto player = VyPlayerActor::Instance(); player && player->actorData())
        player->GetActorData<VyPlayerActorData>()->pkModel = static_cast<emPkModel>(mode->btPkModel);
    VyBaseData::GetData<VySimpFeatureData>()->OnPlayerPKModelUpdate(mode->btPkModel);
}

}  // namespace

// Functions marked Last run before the scripts hear of the message, so a script that then asks for
// the skills or buffs finds them changed already. The others never reach the scripts from here.
// For onMap the second argument names the member that holds the actor's id, which differs from
// record to record.
Answers fightAnswers() {
    using enum Scripts;
    return {onMap(changeHealth, &msg::stCreatureChangeHealth::dwtmpid),
            onMap(showHit, &msg::stCretOnStruck::dwTempId),
            on(showAttack),
            on(showCast),
            onMap(changeMagic, &msg::stCretSpellChange::dwTempId),
            onMap(changeInnerPower, &msg::stCretNeiGongChange::objid),
            on(gainInnerPower),
            on(setShortcut),
            on(removeShortcut),
            on(changeFightMode),
            on(changeBuffs, Last),
            on(takeSkills, Last),
            on(learn, Last),
            on(forget, Last),
            on(coolDown, Last)};
}
