/*
 * Enters the combat module's types in the Names registry and admits a few of them to Content. It
 * is a single function without state of its own, and the types are passed as template arguments,
 * so each must be declared by one of the headers included here.
 */
#include "client/classes.hpp"
#include "client/combat/actor_buff_ctrl.hpp"
#include "client/combat/actor_buff_despown.hpp"
#include "client/combat/actor_buff_kinds.hpp"
#include "client/combat/actor_buff_manager.hpp"
#include "client/combat/actor_cast_skill_indicate.hpp"
#include "client/combat/actor_skill_cast_manager.hpp"
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/auto_battle_manager.hpp"
#include "client/combat/drug_buff_manager.hpp"
#include "client/combat/feature_type.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/combat/skill_compnent.hpp"
#include "client/combat/skill_data_manager.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/combat/skill_info_data.hpp"
#include "client/combat/skill_timer.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addCombatClasses() {
    // Enums such as FeatureType and emAutoBattleType are entered in the same way as classes. A new
    // type needs both its header above and its name in one of these lists.
    Names::add<CreateStruckInfo, VyActorSkillCastManager, FeatureType, VyActorBuffCtrl, VyActorBuffManager,
               VySkillCompnent, VySKillComponetEventDispatcherFrameBehavior, AiSkill, emAutoBattleType,
               VyDrugBuffManager, SkillBaseData, SkillData, SkillDataManager, SkillTimer, VyActorStruckCtrlManager,
               VyAutoBattleManager, VyAutoBattleBase, VyNormalAutoBattleBase, VySkillHelper, VySkillInfoData>();
    Names::add<SkillIndicateCtrl, VyActorCastSkillIndicate>();
    Names::add<VySkillEffectItem, VySKillComponetEventDispatcher>();
    // The common buff classes; the single kinds of buff follow in the next call.
    Names::add<VyActorBuffBase, EffectBuff, LastingBuff, OneShotBuff, BurnBuff, VyActorBuffDespown>();
    Names::add<VyActorViscosityBuff, VyActorJinZhongZhaoBuff, VyActorFireBuff, VyActorYuShiJuFenBuff,
               VyActorBingDongBuff, VyActorXueJiZhiRenBuff, VyActorJingGangHuTiBuff, VyActorJinHunZhiLiBuff,
               VyActorXieWangBiZhangBuff, VyActorFeiXueZhiMaoBuff, VyActorKuangZhanShiZhiXueBuff, VyActorRenZheWuDiBuff,
               VyActorWuJiZhiLiBuff, VyActorBreakBuff, VyActorBlockBuff, VyActorPoisonBuff, VyActorPetrificationBuff,
               VyActorStealthBuff, VyActorMagicShieldBuff, VyActorBodyShieldBuff>();

    // A narrower list than the ones above: all five types here are also entered in Names.
    Content::allow<SkillIndicateCtrl, VyActorBuffCtrl, VyActorBuffDespown, VyActorCastSkillIndicate, VySkillCompnent>();
}
