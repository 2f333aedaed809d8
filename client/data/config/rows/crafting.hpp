// What items can be exchanged for, made from or taken apart into.
#pragma once
#include "engine/core/describe.hpp"

namespace VyGameData {

/// So many of an item.
class stItemIdNum : public Object {
    CLASS(stItemIdNum, Object);

public:
    FIELD(u32, itemid);
    FIELD(int, num);
    void construct();
    // The separator is the caller's choice, so it must match the text; with another one the text
    // stays in one piece and nothing is set.
    void construct(const std::string& text, char32_t separator);
    void construct(int id, int n);
};

}  // namespace VyGameData

/// Pills that give levels or experience; with autoUse 1 the bag offers them.
class DengjidanData : public Object {
    CLASS(DengjidanData, Object);

public:
    FIELD(int, id, "ID");
    FIELD(std::string, itemName, "物品名称");
    FIELD(bool, bIsJingYanDan, "是否是经验丹");
    // By the labels the lower and upper limit of the level at which the pill can be used.
    FIELD(int, minLevel, "使用等级下限");
    FIELD(int, maxLevel, "使用等级上限");
    FIELD(int, autoUse, "是否自动使用");
};

/// njob and nNeedSex 0: for everybody.
class ExchangeBaseData : public Object {
    CLASS(ExchangeBaseData, Object);

public:
    FIELD(int, onlyKey);
    FIELD(int, njob, "职业");
    // By its label a category shown as a tab, not an upper limit.
    FIELD(int, ntypeMax, "分类（页签）");
    FIELD(int, nEquipmentID, "ID");
    FIELD(std::string, sEquipmentName, "物品名");
    // This goes with the item received, nNeedSex2 with the item given for it.
    FIELD(int, nNeedSex, "物品使用性别");
    FIELD(int, nNeedEquipmentID, "所需物品ID");
    FIELD(std::string, sNeedEquipmentName, "所需物品名");
    FIELD(int, nNeedSex2, "所需物使用性别");
    FIELD(int, nNeedJifen, "所需积分");
};

/// A recipe; the scripts set ntypeMax, a SynthesisEnum.
class HechengBaseData : public Object {
    CLASS(HechengBaseData, Object);

public:
    FIELD(u32, nrecordID, "id");
    FIELD(int, ntypeMax);
    FIELD(std::string, strItemName, "小类别名称");
    // By its label the number of the sub-category, not a minimum.
    FIELD(int, ntypeMin, "小类别");
    FIELD(int, equipmentID, "目标物品ID");
    FIELD(std::string, sNeedEquipmentIDNum, "合成所需材料");
    FIELD(std::string, sDescribe, "合成说明");
    // The labels alone tell these five apart: 1 and 2 are the first and last day counted from the
    // server's opening, 3 the level that opens the sub-category, 4 and 5 the levels that open and
    // close the item.
    FIELD(int, openCondition1, "开服起始天");
    FIELD(int, openCondition2, "开服结束天");
    FIELD(int, openCondition3, "小类别开启等级");
    FIELD(int, openCondition4, "物品开启等级");
    FIELD(int, openCondition5, "物品关闭等级");
    // A text, so it must be parsed before it can be used in a calculation.
    FIELD(std::string, strChengGongLv, "成功率");
};

/// A scroll to forge with.
class MoshiBaseData : public Object {
    CLASS(MoshiBaseData, Object);

public:
    FIELD(int, ijob, "职业");
    FIELD(int, itabID, "页签id");
    FIELD(std::string, strtabName, "页签名");
    FIELD(int, ireelID, "卷轴ID");
    FIELD(std::string, strMaterial, "材料");
    FIELD(int, nTargetEquipmentID, "合成装备");
    FIELD(std::string, strprobability, "概率");
};

/// Item decomposition entries.
class FenJieItemInfo : public Object {
    CLASS(FenJieItemInfo, Object);

public:
    FIELD(int, m_Index, "编号");
    FIELD(std::string, m_FenJiePageName, "页签名");
    FIELD(int, m_FenJieGroup, "分解类型");
    FIELD(int, m_FenJieItemId, "物品ID");
    // A row has room for one product and its count, so an item that yields two products takes two
    // rows.
    FIELD(int, m_HuoDeItemId, "分解物品获得ID");
    FIELD(int, m_HuoDeItemCount, "分解物品获得数量");
    FIELD(bool, m_bDelete, "是否删除");
    FIELD(int, m_OpenServerDay, "开服起始天");
    FIELD(int, m_CloseServerDay, "开服结束天");
    // By its label the level that opens the sub-category; the item's own levels are the two fields
    // below.
    FIELD(int, m_MinTypeOpenLevel, "小类别开启等级");
    FIELD(int, m_ItemOpenLevel, "物品开启等级");
    FIELD(int, m_ItemCloseLevel, "物品关闭等级");
};

/// One decomposition page.
class FenJieItemData : public Object {
    // Its fields have no labels. Apart from the list they match fields of FenJieItemInfo, so the
    // page and its rows should agree.
    CLASS(FenJieItemData, Object);

public:
    FIELD(std::string, m_PagName);
    FIELD(int, m_MinTypeOpenLevel);
    FIELD(int, m_OpenServerDay);
    FIELD(int, m_CloseServerDay);
    // Holds references, so a change to an entry shows wherever else that entry is kept.
    FIELD(List<Ref<FenJieItemInfo>>, m_fenJieInfos);
};

/// One synthesis sub-type group.
class HeChengTypeInfoData : public Object {
    CLASS(HeChengTypeInfoData, Object);

public:
    FIELD(std::string, ItemGroupName);
    FIELD(int, ItemMinType);
    // The same name and type as in HechengBaseData, where the label makes it the level that opens
    // the sub-category; here one value stands for the whole group.
    FIELD(int, openCondition3);
    FIELD(List<Ref<HechengBaseData>>, m_Itemlist);
};
