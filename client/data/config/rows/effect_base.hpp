// What an item does for whoever wears it.
#pragma once
#include "engine/core/describe.hpp"

// clang-format off
ENUM(SpecailEffectProerty, int,
    emLuck, emMaxHp, emMaxMp, emHit, emDodge, emcrit, emcritresi, ematkcrit, emtoughness, empenetrate, emreduceinjuries,
    emrebound, emhpresume, emmpresume, ematkspeed, ematkvampire, ematkvammp, emneigong, emhpjiacheng, emPKShangHai,
    emPKMianShang)
// clang-format on

class EffectBase : public Object {
    CLASS(EffectBase, Object);

public:
    FIELD(int, m_nEffectId, "效果ID");
    FIELD(bool, m_bDeleted, "deleted");
    FIELD(std::string, m_strEffectName, "效果名字");
    // Links to another effect by id, the one that replaces this effect after an upgrade.
    FIELD(int, m_nNextEffectId, "升级后效果ID");
    FIELD(int, m_score, "装备评分");
    FIELD(int, m_nMaxHP, "最大血量");
    FIELD(int, m_nMaxMP, "最大蓝量");
    // Attack and defense come as five Max and Min pairs. getmaxvalue reads the Max halves as
    // numbers 1 to 5 and getminvalue the Min halves under the same numbers, so a change to the
    // numbering must be made in both.
    FIELD(int, m_nPhysicsAttackMax, "物理攻击上限值");
    FIELD(int, m_nPhysicsAttackMin, "物理攻击下限值");
    FIELD(int, m_nNatureMagicAttackMax, "魔法攻击上限值");
    FIELD(int, m_nNatureMagicAttackMin, "魔法攻击下限值");
    FIELD(int, m_nSoulMagicAttackMax, "道术攻击上限值");
    FIELD(int, m_nSoulMagicAttackMin, "道术攻击下限值");
    FIELD(int, m_nPhysicsDefenseMax, "物理防御上限值");
    FIELD(int, m_nPhysicsDefenseMin, "物理防御下限值");
    FIELD(int, m_nMagicDefenseMax, "魔法防御上限值");
    FIELD(int, m_nMagicDefenseMin, "魔法防御下限值");
    FIELD(int, m_nAttackHit, "准确");
    FIELD(int, m_nDodge, "闪避");
    FIELD(int, m_nHpResume, "每次恢复血量");
    FIELD(int, m_nMpResume, "每次恢复蓝量");
    // Magic dodge is kept apart from m_nDodge, and none of the three lookups returns it, so it has
    // to be read directly.
    FIELD(int, m_mofashanbi, "魔法躲避");
    // Answers to numbers 6 and 23 in getmaxvalue.
    FIELD(int, m_nLucky, "幸运");
    FIELD(int, m_nCurse, "诅咒");
    FIELD(int, m_nAttackSpeed, "攻击速度");
    FIELD(int, m_nAttackVampire, "攻击吸血");
    FIELD(int, m_nAttackVammp, "攻击吸蓝");
    // Four critical-hit values follow: chance, resistance, damage, and reduction of critical
    // damage. The names mislead a little, as m_nAttackcrit is the damage and m_nToughness the
    // reduction.
    FIELD(int, m_nCrit, "暴击率");
    FIELD(int, m_nCritresi, "暴击抗性");
    FIELD(int, m_nAttackcrit, "暴击伤害");
    FIELD(int, m_nToughness, "暴击免伤");
    FIELD(int, m_AddJiNengShangHai, "增强技能伤害");
    FIELD(int, m_WuShiJiNengShangHai, "无视技能伤害");
    FIELD(int, m_hurtjiacheng, "伤害加成");
    FIELD(int, m_nPenetrate, "穿透");
    // General damage reduction, which the lookups return; the physical and magic reductions below
    // are separate fields that they don't.
    FIELD(int, m_nReduceinjuries, "减伤");
    FIELD(int, m_WuLiJianShang, "物理伤害减少");
    FIELD(int, m_MoFaJianShang, "魔法伤害减少");
    FIELD(int, m_nRebound, "所有伤害反弹");
    FIELD(int, m_nHushen, "护身");
    FIELD(int, m_nFuhuo, "复活");
    // The last entry of the getmaxvalue table, number 25. The bonuses after it, from mana to magic
    // defense, have neither a number nor an enumerator.
    FIELD(int, m_nHpJiaCheng, "生命加成");
    FIELD(int, m_nFaliJiaCheng, "蓝量加成");
    // One bonus for physical, magic and Taoist attack together, beside the separate ones below.
    FIELD(int, m_GongMoDao, "攻魔道加成");
    FIELD(int, m_nGongjiJiaCheng, "攻击加成");
    FIELD(int, m_nMofaJiaCheng, "魔法加成");
    FIELD(int, m_nDaoshuJiaCheng, "道术加成");
    FIELD(int, m_nFangyuJiaCheng, "防御加成");
    FIELD(int, m_nMofangJiaCheng, "魔防加成");
    FIELD(int, m_AddBaoLv, "打怪爆率提升");
    FIELD(int, m_nNeiGong, "内功值");
    // Recovery of inner power, not its amount; only the amount above can be looked up, as number
    // 24.
    FIELD(int, m_nNeiGongHuifu, "内功回复值");
    FIELD(int, m_nPKhurt, "PK伤害");
    FIELD(int, m_nPKNothurt, "PK免伤");
    // A chance and the chance to resist it, paired in the same way as the freezing fields further
    // down.
    FIELD(int, m_nMabi, "麻痹几率");
    FIELD(int, m_nMabiMianYi, "麻痹免疫几率");
    FIELD(int, m_BossShangHai, "对BOSS额外伤害");
    FIELD(int, m_HuShiFangYu, "忽视防御");
    FIELD(int, m_zhenshishanghai, "真实伤害");
    FIELD(int, m_shenshengshanghai, "神圣伤害");
    FIELD(int, m_AddTiLi, "人物体力增加");
    // Skill power is five separate fields, not a list, so a sixth skill would need a new field
    // here.
    FIELD(int, m_StrengthenSkill1, "技能一威力");
    FIELD(int, m_StrengthenSkill2, "技能二威力");
    FIELD(int, m_StrengthenSkill3, "技能三威力");
    FIELD(int, m_StrengthenSkill4, "技能四威力");
    FIELD(int, m_StrengthenSkill5, "技能五威力");
    FIELD(int, m_bindongjilv, "冰冻几率");
    FIELD(int, m_bindongkangxing, "冰冻免疫几率");
    FIELD(int, m_dengjishangsheng, "等级上升");
    FIELD(int, m_AddBaoJiWeiLi, "暴击威力加成");
    FIELD(int, m_AddXiXueXiaoGuo, "吸血效果提升");
    FIELD(int, m_AddMuBiaoBaoLv, "增加目标爆率");
    FIELD(int, m_MasterMianShang, "怪物免伤");
    FIELD(int, m_nShiHua, "石化");
    FIELD(int, m_nShiHuaMianYi, "石化免疫");
    // The special attributes are text, so the integer lookups can't return them.
    FIELD(std::string, m_spacialAttribute, "特殊属性");
    FIELD(std::string, m_TZspacialAttribute, "套装特殊属性");

    int getmaxvalue(int n) const;  // by property number; 0 for an unknown one
    // Nonzero results are possible only for 1 to 5 and 31 to 35.
    int getminvalue(int n) const;
    // Takes the enum, whose order differs from the property numbers above.
    int GetEffectValue(SpecailEffectProerty type) const;
};
