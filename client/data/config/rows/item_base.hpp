// The item table.
#pragma once
#include "engine/core/describe.hpp"

// One row of the item table, together with a test for equipment and a step that prepares the
// description text. The third argument of FIELD is the title of the column. Table headings are
// compared with these titles as they stand, so a title changed here has to be changed in the table
// too. The prefixes of the member names don't always tell the type, so go by the first argument of
// FIELD. Init changes only m_strItemDis.
class ItemBase : public Object {
    CLASS(ItemBase, Object);

public:
    // Tests the item type alone: an item of another type is no equipment, even if its equipment
    // columns are filled.
    bool isEquipment() const { return m_btItemType == 2; }

    // Rows of large tables are indexed by the number before the first comma, so this column has to
    // come first in a table kept that way.
    FIELD(int, m_nItemId, "物品编号");
    FIELD(int, m_nItemUpId, "物品升级编号");
    FIELD(std::string, m_strItemName, "物品名称");
    FIELD(bool, m_bDeleted, "deleted");
    FIELD(int, m_nNeedPlayerLv, "等级需求");
    FIELD(int, m_nChildType, "展示子类型");
    FIELD(u8, m_btItemType, "类型区分");
    FIELD(int, m_minPrice, "最低售价");
    FIELD(int, m_nItemjieNum, "道具阶数");
    FIELD(u8, m_btEquipQuality, "装备品质");
    FIELD(int, m_nEquipReserve, "装备储备");
    FIELD(int, m_nEquipNotGet, "防装备爆出");
    // A plain int in spite of the prefix, unlike m_btSex and m_btJob, which are bytes.
    FIELD(int, m_btEquipStation, "穿戴位置");
    FIELD(u8, m_btSex, "使用性别");
    FIELD(u8, m_btJob, "使用职业");
    FIELD(int, m_nUseAttribute, "使用属性");
    FIELD(int, m_nNeedAttributeNum, "所需属性数值");
    FIELD(int, m_nZhuanshengLevel, "转生等级");
    FIELD(int, m_qianghuaMax, "强化上限");
    FIELD(int, m_zhulingMax, "注灵上限");
    FIELD(int, m_nHistoryPrestige, "所需历史声望");
    FIELD(bool, m_bBinding, "是否天生绑定");
    FIELD(int, m_nHasBestNum, "可拥有极品属性数");
    FIELD(int, m_nEffectId, "物品效果ID");
    FIELD(int, m_nDrugBuffId, "药水BUFFID");
    FIELD(int, m_nWholeEffectID, "套装效果ID");
    FIELD(int, m_btWholeEffectType, "套装类型");
    FIELD(int, m_nDropGoodsEffectID, "掉落极品效果ID");
    // Text, although the prefix suggests a number: don't compare it with a numeric skill ID
    // without converting it.
    FIELD(std::string, m_nSkillID, "技能编号");
    FIELD(int, m_nCoolTime, "物品冷却时间");
    FIELD(int, m_nBuyPrice, "购买价格");
    FIELD(int, m_nSellPrice, "卖出价格");
    FIELD(std::string, m_strLooksId, "外观编号");
    FIELD(std::string, m_strLooksBrightId, "发光外观编号");
    FIELD(std::string, m_strItemIcon, "ICON编号");
    FIELD(int, m_nMaxCount, "最大叠加数量");
    FIELD(int, m_nMaxDurable, "最大耐久");
    FIELD(int, m_nScriptID, "脚本编号");
    FIELD(int, m_nDeleteTime, "物品消失时间");
    FIELD(u8, m_btEffectiveTimeType, "物品有效时间类型");
    FIELD(int, m_nEffectiveTime, "物品有效使用时间");
    // This flag and the next three forbid something when true. m_boBatchUse further down works the
    // other way round and permits it.
    FIELD(bool, m_boNoStreng, "不能强化");
    FIELD(bool, m_boNoDestory, "不能摧毁");
    FIELD(bool, m_boNoWarehouse, "不能放入仓库");
    FIELD(bool, m_boNoPunch, "不能打孔");
    FIELD(int, m_nGodEquipID, "神装编号");
    // Holds a number in spite of the prefix, as does m_strNameColor.
    FIELD(int, m_strGodEquipColor, "神装颜色");
    FIELD(int, m_strNameColor, "名字颜色");
    FIELD(bool, m_boNotice, "是否公告");
    FIELD(std::string, m_strLogRecord, "日志记录");
    FIELD(int, m_njifenLimit, "物品积分限制");
    FIELD(bool, m_boBatchUse, "是否可以批量使用");
    FIELD(std::string, m_strRequestMsg, "请求信息");
    FIELD(u8, m_btExtendItemType, "扩展类型区分");
    FIELD(int, m_transactionsType, "交易行类型");
    FIELD(int, m_transactionsChildType, "交易行子类型");
    // The table has to write a line break as \n, because a real one would end the row. Init
    // replaces it.
    FIELD(std::string, m_strItemDis, "物品说明");
    // Init leaves this text alone, so a \n written in it stays two characters.
    FIELD(std::string, m_strItemDis2, "物品扩展说明");
    FIELD(std::string, m_strItemMallTips, "商城简介");
    FIELD(int, m_nEffectShow, "特效显示");
    FIELD(int, m_nContributionNum, "贡献值");
    FIELD(int, m_nRecoveryExp, "回收经验");
    FIELD(int, m_nRecoveryXF, "回收血符");
    FIELD(int, m_nEquipWuliDemand, "装备攻击需求");
    FIELD(int, m_nEquipMofaDemand, "装备魔法需求");
    FIELD(int, m_nEquipDaoshuDemand, "装备道术需求");
    FIELD(int, m_nEquipYuanshenDemand, "装备元神需求");
    FIELD(int, m_nUserNumOneDay, "日用次数");
    FIELD(int, m_nEquipStrenfEffect, "装备强化效果");
    FIELD(int, m_nEquipLengthFlag, "装备长短标示");
    FIELD(int, m_nEquipFightDemand, "装备战斗力需求");
    FIELD(std::string, m_strDropDis, "掉落描述");
    FIELD(std::string, m_strBGDis, "背景描述");
    FIELD(int, m_uDropID, "物品拾取种类");
    FIELD(int, m_PinZhiPaiXu, "品质排序");
    FIELD(int, m_TeshuBiaoji, "特殊标记");
    FIELD(int, dropItemEffect_zhu, "掉落地面光柱编号");
    FIELD(int, dropItemEffect_zi, "掉落地面光柱文字编号");
    FIELD(int, itemBoxEffect, "icon框特效显示");
    void Init();  // once, when the row is first used
};
