/*
 * Answers the server's messages about the player: money, experience, level, abilities, fighting
 * power and the account. playerAnswers pairs them with functions that store the new value in
 * shared data and then tell those who show it, so that listeners read the new one. takeBaseInfo
 * keeps its record as playerBaseInfo; the money functions later write into that record and do
 * nothing before it has come. levelUp serves other actors, too, and tells the player from them by
 * m_uTempID.
 */
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/foundation/common_func.hpp"
#include "client/net/handlers/map_news.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/panels/hero_attibute_change_manager.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/daily/daily_task_data.hpp"
#include "client/quests/task_main.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "engine/core/json.hpp"
#include "game_cmd.hpp"

namespace {

Ref<VySimpFeatureData> own() { return VyBaseData::GetData<VySimpFeatureData>(); }

/// None before the player stands on its first map.
Ref<VyPlayerActorData> playerData() {
    const auto player = VyPlayerActor::Instance();
    return player ? player->GetActorData<VyPlayerActorData>() : nullptr;
}

// ---- Money; nothing before the first base values have come ----

void setMoney(u32 msg::stPlayerBaseInfo::*which, u32 amount) {
    // The record that takeBaseInfo has kept. `which` picks the field in it, so that five kinds of
    // money share this way.
    const auto base = own()->playerBaseInfo;
    if (!base) return;
    (*base).*which = amount;
    // Only after the write, since the call carries no amount and listeners have to read it from
    // the record.
    own()->OnRefGoldData();
}
void setGold(const Ref<msg::stCretGoldChanged>& now) { setMoney(&msg::stPlayerBaseInfo::dwGold, now->dwGold); }
void setRmbGold(const Ref<msg::stCretRmbGoldChanged>& now) {
    setMoney(&msg::stPlayerBaseInfo::dwRmbGold, now->dwRmbGold);
}
void setGiftGold(const Ref<msg::stCretGiftRmbGoldChanged>& now) {
    setMoney(&msg::stPlayerBaseInfo::dwGiftsGold, now->dwGiftRmbGold);
}
void setBoundRmb(const Ref<msg::stCretBindRmbGoldChanged>& now) {
    setMoney(&msg::stPlayerBaseInfo::dwBindRmb, now->dwBindRmbGold);
}
void setBoundGold(const Ref<msg::stCretBindGoldChangeCmd>& now) {
    setMoney(&msg::stPlayerBaseInfo::dwBindGold, now->dwBindGold);
}

// ---- Experience and level ----

void gainExperience(const Ref<msg::stCretExpChanged>& change) {
    // The struck manager and the scripts hear of the change even when there is no player yet; only
    // the steps after the test need one.
    VyActorStruckCtrlManager::Instance()->OnActorExpChange(change);
    toScripts(change);
    const auto data = playerData();
    if (!data) return;
    // The message carries the new total, not the gain, so it replaces the old value.
    data->i64NowExp = change->i64Exp;
    VyPlayerActor::Instance()->OnActorDataUpdate(SimpFeatureEventType::emActorExpData);
}

void ownLevelUp(const msg::stCretLevelUp& up) {
    const auto constants = GameConst::_Instance();
    const int level = static_cast<int>(up.level);
    // Without a player's data the experience is skipped, but everything after it still happens.
    if (const auto data = playerData()) {
        data->i64NowExp = up.leftexp;
        data->i64MaxExp = up.maxexp;
    }
    own()->OnLevelUp();
    // Both ends belong to the range: with limits 30 and 40, reaching 30 or 40 refreshes the daily
    // task, and 41 doesn't.
    if (constants->minTaskLevelFre <= level && level <= constants->maxTaskLevelFre)
        VyBaseData::GetData<VydailyTaskData>()->refreshDailyTask();
    // Asked again at each level from m_level_4 on, as long as the quest isn't among those being
    // done.
    if (level >= constants->m_level_4 && !VyTaskMain::Instance()->Data()->FindDoingTask(constants->m_wakuangQuestID))
        ClientQuestCmdScript::Instance()->SendQuestClientData("wakuangnumget(wakuang-1)");

    // Set before SDKFunction's LevelUp, which is given only the time and not the level.
    SDKDataManager::Instance()->level = level;
    // One reading for both uses, so the stored time and the reported one are the same.
    const i64 now = CommonFunc::GetTimeStamp();
    PlayerPreference::Instance()->set_RoleUpdateTime(now);
    SDKFunction::Instance()->LevelUp(now);
}
/// An actor that isn't made yet will appear with its new level.
void comeWithLevel(u32 id, u32 level) {
    const auto coming = VyActorCreaterBase::messageOf(id);
    if (!coming) return;
    coming->dwLevel = level;
    // The level stands twice in the waiting message, and the feature may be absent.
    if (coming->feature) coming->feature->nLevel = static_cast<int>(level);
}
void levelUp(const Ref<msg::stCretLevelUp>& up) {
    const auto actor = VyActorCreaterManager::Instance()->GetActorBase(up->objid);
    if (!actor) return comeWithLevel(up->objid, up->level);
    // The level is stored before ownLevelUp, whose listeners may read it. The actor's own update
    // comes last, when the player's experience is in place as well.
    actor->actorData()->takeLevel(static_cast<int>(up->level));
    if (up->objid == UserInfo::Instance()->m_uTempID) ownLevelUp(*up);
    actor->OnActorDataUpdate(SimpFeatureEventType::emRefLevelData);
}

// ---- Abilities, base values, fighting power ----

void takeAbilities(const Ref<msg::stRefreshAbility>& now) {
    // Only the player's own abilities are taken; those of another actor leave just a line in the
    // log.
    if (now->objid != UserInfo::Instance()->m_uTempID) return logInfo("不要忘记修改实现!");
    // Comes before OnAbilityRefresh, so VyPlayerBaseData hasn't been given the new abilities yet
    // when the manager gets them.
    HeroAttibuteChangeManager::Instance()->addRefreshAbilityItem(now->ability);
    VyBaseData::GetData<VyPlayerBaseData>()->OnAbilityRefresh(now->ability);
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u16(msg::stRefreshAbility::__value), toJson(now));
}
/// The hero was here before this login, or came from another server: what happened meanwhile counts, death too.
void takeOver(const Ref<VyPlayerActor>& player, const Ref<msg::stPlayerBaseInfo>& now) {
    // Has to be read before UpdateBaseInfo, which may change the health. Either sign of death is
    // enough.
    const bool wasDead = player->IsDie() || player->BIsDeadState();  // the new health may be known already
    if (const auto data = player->GetActorData<VyPlayerActorData>()) data->UpdateBaseInfo(now);
    // Nothing to do when dead stays dead or alive stays alive. From dead to alive the player gets
    // up; from alive to dead it goes through its death.
    if (player->IsDie() == wasDead) return;
    if (wasDead) getUp(player);
    else player->OnActorDeadthDo();
}
void takeBaseInfo(const Ref<msg::stPlayerBaseInfo>& now) {
    // The record itself is kept, not single values, and setMoney later changes it in place.
    own()->playerBaseInfo = now;
    const auto player = VyPlayerActor::Instance();
    if (player) takeOver(player, now);  // first: whoever hears of the rest looks at the player, and may drink a potion
    SDKDataManager::Instance()->roleGold = static_cast<int>(now->dwRmbGold);
    own()->OnRefGoldData();
    // Without a player the level waits in UserInfo.
    if (const auto data = playerData()) data->takeLevel(static_cast<int>(now->dwLevel));
    else UserInfo::Instance()->m_nLevel = static_cast<int>(now->dwLevel);
    own()->OnRefLevelData();
    // The first base values set off the making of the player. That comes last, when the money and
    // level it may ask for are stored.
    if (player) player->OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
    else VyActorCreaterManager::Instance()->CreatePlayerProcess(true, std::nullopt);
}
void changeFightNumber(const Ref<msg::stCretFightNumChange>& change) {
    VyBaseData::GetData<VyUserRoleData>()->SetPlayerFight(change);
}

// ---- The account ----

void tellBan(const Ref<msg::LoginBanPlayer>& ban) {
    // A time of 0 means that there is no ban to tell of.
    if (!ban->dwBanTime) return;
    MsgDlg::Show2("该账号被封至" + CommonFunc::SecondsToYearMonthDay(ban->dwBanTime) + "！", {}, "确定");
}

}  // namespace

Answers playerAnswers() {
    // This message is known by its bare number and its payload isn't read, so it needs no record
    // class.
    static constexpr u16 sdkLogout = 0x4B02;
    return {on(setGold),
            on(setRmbGold),
            on(setGiftGold),
            on(setBoundRmb),
            on(setBoundGold),
            on(gainExperience),
            onMap(levelUp, &msg::stCretLevelUp::objid),
            on(takeAbilities),
            on(takeBaseInfo),
            on(changeFightNumber),
            on(tellBan),
            onBytes(sdkLogout, [](const Bytes&) { SDKFunction::Instance()->Logout(); }),
            forScripts<msg::stTipMsg, msg::stCretGetChatItemMsgRet>(),
            forScriptsAsBytes<msg::stCretChat, msg::stCretClientSet>()};
}
