// What the player can set, and where each setting is kept.
#pragma once
#include "engine/core/describe.hpp"

/// What lies on the ground: whether it is shown and picked up.
class PlayerSettingPickupInfo : public Object {
    CLASS(PlayerSettingPickupInfo, Object);

public:
    FIELD(int, m_Index, "编号");
    FIELD(int, m_ItemType, "物品类型");
    FIELD(u8, m_PickupType, "类型区分");  // PlayerSettingPickupType
    FIELD(std::string, m_SettingItemName, "物品名称");
    FIELD(std::string, m_SettingItemNameDes, "物品名描述");
    // Places in the settings' list of bytes.
    FIELD(int, m_AutoPickupIndex, "挂机索引");
    FIELD(int, m_PickupIndex, "拾取索引");
    FIELD(int, m_DisplayIndex, "显示索引");
    FIELD(int, m_RedNameIndex, "标红索引");
    FIELD(bool, m_Bdelete, "是否删除");
};

class PlayerGameSettingInfo : public Object {
    CLASS(PlayerGameSettingInfo, Object);

public:
    FIELD(int, m_Index, "编号");  // PlayerGameSettingType
    FIELD(std::string, m_SettingItemNameDes, "设置描述");
    FIELD(int, m_SettingIndex, "设置索引");  // what the scripts are asked for
    FIELD(bool, m_Bdelete, "是否删除");
};
