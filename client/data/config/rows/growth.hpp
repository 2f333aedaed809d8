// How characters grow: levels of all that can be raised.
#pragma once
#include "engine/core/describe.hpp"

namespace VyGameData {

/// Player level table with the warrior values.
class Playerability : public Object {
    CLASS(Playerability, Object);

public:
    FIELD(u32, level, "等级");
    // 64 bits wide, since experience can pass 2,147,483,647, the limit of a 32-bit int. Keep sums
    // and comparisons in i64 too.
    FIELD(i64, needExp, "升级所需经验");
    FIELD(int, warriorHP, "战士HP");
    // Minimum and maximum are the two ends of one range, here for AC and below for DC.
    FIELD(int, warriorMinAC, "战士minAC");
    FIELD(int, warriorMaxAC, "战士maxAc");
    FIELD(int, warriorMinDC, "战士minDc");
    FIELD(int, warriorMaxDC, "战士maxDc");
    FIELD(int, warriorHit, "战士hit");
    FIELD(int, warriorJuck, "战士juck");
};

}  // namespace VyGameData

/// Title levels.
class ChenghaoData : public Object {
    CLASS(ChenghaoData, Object);

public:
    FIELD(std::string, job, "职业");
    // Levels are text in this row. Convert them before comparing, because as text "10" sorts
    // before "9".
    FIELD(std::string, level, "称号等级");
    FIELD(std::string, needLevel, "需要等级");
    FIELD(std::string, name, "称号名");
    // By its label this is the price of the upgrade in dragon coins, not an upper limit as the
    // name suggests.
    FIELD(int, gongxueMax, "升级需要龙币");
    FIELD(int, hp, "生命");
    FIELD(int, wugongMin, "物攻下限");
    FIELD(int, wugongMax, "物攻上限");
    FIELD(int, diaoluo, "装备掉落率");
    FIELD(std::string, ImageName, "图片名字");
};

/// Inner power by level.
class NeigongData : public Object {
    CLASS(NeigongData, Object);

public:
    FIELD(int, itemLevel, "等级");
    // Wide for the same reason as needExp above; JsonNeigongData carries the current experience in
    // the same type.
    FIELD(i64, maxExperience, "经验");
    // The endings Z, F and D stand for warrior, mage and Taoist, as the labels show. A lookup has
    // to choose the field by the character's job.
    FIELD(int, neigongzhiZ, "战士内功");
    FIELD(int, neigongzhiF, "法师内功");
    FIELD(int, neigongzhiD, "道士内功");
    FIELD(int, jianshang, "减伤");
    FIELD(int, recovery, "回复");
};

/// Strengthening levels per position.
class QianghuaData : public Object {
    CLASS(QianghuaData, Object);

public:
    FIELD(std::string, position, "部位");
    FIELD(int, wugongMin, "物攻下限");
    FIELD(int, wugongMax, "物攻上限");
    FIELD(int, wufangMin, "物防下限");
    FIELD(int, wufangMax, "物防上限");
    // Text, unlike the integer attack and defense values around it.
    FIELD(std::string, level, "强化等级");
    FIELD(std::string, successPro, "强化成功率");
    // The diamonds it costs when the strengthening is done at 100 percent, so it belongs to the
    // guaranteed attempt and not to the ordinary one.
    FIELD(std::string, needRmb, "100%时消耗钻石");
    // Counts strengthening stones, despite its name.
    FIELD(std::string, needMoney, "消耗强化石");
    // Names the picture for the position; the position itself is the field at the top.
    FIELD(std::string, positionName, "强化部位图片名");
    // Materials that protect the stars, kept as text.
    FIELD(std::string, materialIDNum, "保星材料");
};

/// Spirit-infusion levels per job and position.
class ZhulingData : public Object {
    CLASS(ZhulingData, Object);

public:
    // Job, position and level are all text here, so a search must compare strings or convert
    // first.
    FIELD(std::string, job, "职业");
    FIELD(std::string, position, "部位");
    FIELD(std::string, level, "注灵等级");
    // Three attack ranges, physical, magic and Taoist, come before the two defense ranges. All
    // three are in each row, whatever its job.
    FIELD(int, wugongMin, "物攻下限");
    FIELD(int, wugongMax, "物攻上限");
    FIELD(int, mogongMin, "魔攻下限");
    FIELD(int, mogongMax, "魔攻上限");
    FIELD(int, daogongMin, "道攻下限");
    FIELD(int, daogongMax, "道攻上限");
    FIELD(int, wufangMin, "物防下限");
    FIELD(int, wufangMax, "物防上限");
    FIELD(int, mofangMin, "魔防下限");
    FIELD(int, mofangMax, "魔防上限");
    FIELD(int, needLingqi, "注灵消耗灵气");
    // What is given back on recycling, separate from the cost above, so neither may be computed
    // from the other.
    FIELD(int, getLingqi, "注灵回收灵气");
};

/// Reincarnation stages per job.
class LunhuiData : public Object {
    CLASS(LunhuiData, Object);

public:
    FIELD(std::string, job, "职业");
    // The name of the stage is shown as a picture, and this holds the picture's id as text.
    FIELD(std::string, pictureName, "轮回道名（图片ID）");
    // The layer and the level below it are two separate steps of the same progress.
    FIELD(std::string, ceng, "轮回层");
    FIELD(std::string, level, "轮回等级");
    // Text, although other rows keep experience as a number. JsonLunhuiData has the current
    // experience as an int, so a comparison needs a conversion.
    FIELD(std::string, maxExprience, "升级所需最大经验");
    FIELD(std::string, neigong, "内功值");
    FIELD(std::string, wugong, "物理攻击");
    FIELD(std::string, fagong, "法术攻击");
    FIELD(std::string, daogong, "道术攻击");
};

/// Internal power per level for the three jobs.
class WuhunNeigongzhi : public Object {
    CLASS(WuhunNeigongzhi, Object);

public:
    FIELD(int, level, "等级");
    // Uses the same Z, F and D endings as NeigongData, but these are separate values in a separate
    // table.
    FIELD(int, neigongzhiZ, "战士内功值");
    FIELD(int, neigongzhiF, "法师内功值");
    FIELD(int, neigongzhiD, "道士内功值");
};

/// Cultivation exchange per level.
class ExchangeXiuwei : public Object {
    CLASS(ExchangeXiuwei, Object);

public:
    FIELD(int, level, "等级");
    FIELD(std::string, exchangxiuweiZS, "兑换修为（轮回）");
    // Amounts and prices are text throughout this row; only the level can be used in arithmetic
    // directly.
    FIELD(std::string, useMoney, "消耗元宝（轮回）");
    FIELD(std::string, exchangxiuweiLH, "兑换修为（轮回）");
    FIELD(std::string, useMoneyBossJifen, "消耗元宝（boss积分）");
    // Boss points gained, paid for with the price in the field above.
    FIELD(std::string, exchangxBossJifen, "兑换boss积分");
};

/// God-wing levels.
class GodwingsData : public Object {
    CLASS(GodwingsData, Object);

public:
    FIELD(int, wingsLevel, "神翼等级");
    // The stage of the wings is text while the level is a number.
    FIELD(std::string, layerNum, "神翼阶数");
    // A picture name; the name of the wings that players read is showName.
    FIELD(std::string, wingsName, "对应图片名字");
    FIELD(std::string, showName, "对应翅膀名字");
    // Feathers for a single training step, not for the whole level.
    FIELD(int, needFeather, "培养一次消耗羽毛");
    // Experience needed for the level, an int here as in jsonGodwingData, so the two compare
    // without conversion.
    FIELD(int, maxExperinence, "升级最大需要经验");
    FIELD(int, wugongMin, "物攻下限");
    FIELD(int, wugongMax, "物攻上限");
    FIELD(int, wufangMin, "物防下限");
    FIELD(int, wufangMax, "物防上限");
    FIELD(int, maxHP, "生命");
    // The number of the wings' look. The script-side class jsonGodwingData spells this field
    // waiguanbianhao, so a lookup by field name does not carry over.
    FIELD(int, waiguanbiaohao, "外观编号");
};

/// Furnace items by type and level.
class ShenluData : public Object {
    CLASS(ShenluData, Object);

public:
    FIELD(int, type, "类别");
    FIELD(int, level, "等级");
    // An icon id chosen by type and level, not the id of the item.
    FIELD(int, ItemIconID, "物品icon");
};

/// Furnace navigation targets with the level range in which they are listed.
class ShenluGotoData : public Object {
    CLASS(ShenluGotoData, Object);

public:
    FIELD(int, rowID, "ID");
    // The category of the function that lists the target; gotoType below is the category of the
    // target itself.
    FIELD(int, functionType, "功能类别");
    FIELD(std::string, functionName, "功能类别名称");
    FIELD(std::string, targetName, "名称");
    FIELD(int, gotoType, "类别");
    FIELD(int, npcID, "NPCID");
    FIELD(std::string, dialogName, "面板名");
    // Lower end of the player levels that see this entry, with the upper end below. Keep it no
    // greater than showMaxLevel, or the range is empty.
    FIELD(int, showMinLevel, "显示所需最小等级");
    FIELD(int, showMaxLevel, "显示所需最大等级");
};

/// Artifacts.
class ShenqiInfo : public Object {
    CLASS(ShenqiInfo, Object);

public:
    FIELD(int, id, "神器ID");
    // By the labels this holds the artifact's name, while itemName and mainIconName hold the
    // pictures that show it. Go by the labels here, not by the field names.
    FIELD(std::string, itemIconName, "神器名字");
    FIELD(std::string, itemName, "名字对应图片1");
    FIELD(std::string, mainIconName, "名字对应图片2");
    FIELD(std::string, shenqiIcon, "神器ICON");
    FIELD(std::string, skillIcon, "技能ICON");
    FIELD(std::string, mainaddtype, "特殊技能字");
    FIELD(std::string, condition, "开启条件");
    FIELD(std::string, teshumiaoshu, "神器技能描述");
    // The four values from here to huifu are text, so they can't be added to a character's numbers
    // as they stand.
    FIELD(std::string, attack, "攻击");
    FIELD(std::string, fangyu, "防御");
    FIELD(std::string, hp, "血量");
    FIELD(std::string, huifu, "恢复");
    FIELD(u32, castCall, "花费钻石提示");
};

/// Divine-weapon levels.
class ShenBingInfo : public Object {
    CLASS(ShenBingInfo, Object);

public:
    // The id is the weapon's level, so a lookup by level uses this field.
    FIELD(int, id, "神兵等级");
    FIELD(std::string, zhansha, "斩杀");
    FIELD(std::string, tigu, "剔骨");
};

/// Divine-weapon ranks.
class RuYiRankData : public Object {
    CLASS(RuYiRankData, Object);

public:
    FIELD(int, m_RuYiLevel, "神兵等级");
    // The same two values as in ShenBingInfo, but as numbers instead of text, with a third one
    // added.
    FIELD(int, zhansha, "斩杀");
    FIELD(int, tigu, "剔骨");
    FIELD(int, guanyin, "官印");
};

/// War-god heroes.
class ZhanshenData : public Object {
    CLASS(ZhanshenData, Object);

public:
    // The number of the row. Heroes are identified by heroID, so don't pass one where the other is
    // expected.
    FIELD(int, rowNum, "id");
    FIELD(std::string, name, "name");
    FIELD(int, heroID, "heroId");
    FIELD(int, shengming, "hp");
    FIELD(int, huifu, "regeneration");
    FIELD(int, gongji, "attack");
    FIELD(int, famgyu, "defense");
    // Text, whereas the figure and weapon ids below are numbers.
    FIELD(std::string, equipID, "equipID");
    FIELD(int, figureID, "figureID");
    FIELD(int, weaponId, "weaponId");
    FIELD(std::string, pictureT1, "pictureT1");
    FIELD(std::string, pictureT2, "pictureT2");
    FIELD(std::string, pictureF1, "pictureF1");
    FIELD(std::string, pictureF2, "pictureF2");
    FIELD(std::string, condition, "Conditions");
};

/// Pet levels and what a pet adds to its owner.
class PetInfo : public Object {
    CLASS(PetInfo, Object);

public:
    FIELD(int, id, "ID");
    // The level is a field of its own beside the row's id; use this one when searching by level.
    FIELD(int, chongwulvl, "宠物等级");
    FIELD(std::string, chongwumiaoshu, "宠物等级描述");
    // From here to recovery are the pet's own values. What the owner gains starts at minattack, so
    // the two groups must not be mixed.
    FIELD(std::string, chongwuattack, "宠物攻击");
    FIELD(std::string, chongwuhp, "宠物生命");
    FIELD(std::string, chongwufangyu, "宠物防御");
    FIELD(std::string, chongwuhuifu, "宠物生命恢复");
    FIELD(int, chongwumabi, "宠物麻痹几率");
    // The price of one star, not of a whole level.
    FIELD(std::string, chongwucost, "每星升级所需元宝");
    FIELD(std::string, minattack, "宠物给角色所加最小攻击");
    FIELD(std::string, maxattack, "宠物给角色所加最大攻击");
    FIELD(std::string, minfangyu, "宠物给角色所加最小防御");
    FIELD(std::string, maxfangyu, "宠物给角色所加最大防御");
    FIELD(std::string, maxhp, "宠物给角色所加生命");
    FIELD(std::string, petlvlimage, "阶数图片");
    // The look of the pet as a number; petneiguanID at the end is another id, kept as text.
    FIELD(int, huahuanID, "外观序号");
    FIELD(std::string, petimage, "名字图片");
    FIELD(std::string, petneiguanID, "内观ID");
};

/// Equipment sets.
class TaoZhuangDatas : public Object {
    CLASS(TaoZhuangDatas, Object);

public:
    FIELD(int, ItemID, "物品id");
    // Item ids joined with '+', the source of the list below.
    FIELD(std::string, TaoZhuangId, "套装组成");
    // Filled by m_TaoZhuangIdList() on first use. Empty it after changing TaoZhuangId, or the old
    // ids stay.
    FIELD(List<int>, TaoZhuangIdList);
    // A piece count and the effect that goes with it. The second pair below has the same form, so
    // a row describes at most two steps of a set.
    FIELD(int, TaoZhuang1Num, "套装1数量");
    FIELD(int, TaoZhuang1EffectId, "套装1属性");
    FIELD(int, TaoZhuang2Num, "套装2数量");
    FIELD(int, TaoZhuang2EffectId, "套装2属性");
    FIELD(int, TaoZhuangType, "类型");
    List<int> m_TaoZhuangIdList() const;  // split on first use
};

/// VIP levels.
class VIPDescritionInfo : public Object {
    CLASS(VIPDescritionInfo, Object);

public:
    FIELD(int, VIPLevel, "VIP等级");
    FIELD(int, VIPMaxLevel, "VIP最大等级");
    FIELD(std::string, VIPName, "VIP类型");
    FIELD(std::string, VIPCaifu, "VIP财富值");
    FIELD(std::string, VIPChongZhi, "所需充值");
    // Lines joined with '&': "a&b" becomes two entries in VIPDesList().
    FIELD(std::string, VIPDes, "描述");
    // Holds the split lines of VIPDes and, like the set ids above, is not refreshed while it has
    // entries.
    FIELD(List<std::string>, itemmsg);
    List<std::string> VIPDesList() const;  // split on first use
};

/// Equipment by equipment level, job, sex and position.
class UpgradeReward : public Object {
    CLASS(UpgradeReward, Object);

public:
    // Of the fields here only the equipment id is a number; level, amount, job, sex and position
    // are text.
    FIELD(std::string, level, "装备等级");
    FIELD(int, equipID, "装备ID");
    FIELD(std::string, equipNum, "数量");
    FIELD(std::string, equipJob, "职业");
    FIELD(std::string, sex, "性别");
    FIELD(std::string, position, "装备位置");
};
