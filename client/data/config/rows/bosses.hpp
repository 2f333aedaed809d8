// Lists of bosses in the scripts' dialogs. Anchor, scale and rotation place a boss's picture there.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

/// World bosses.
class BossData : public Object {
    CLASS(BossData, Object);

public:
    // The quoted label can differ from the member's name, as monid does here, so renaming a member
    // is no reason to change its label.
    FIELD(int, monsterId, "monid");
    FIELD(int, onlyid, "onlyid");
    FIELD(std::string, mapName, "mapName");
    FIELD(std::string, name, "name");
    FIELD(int, dressid, "dressid");
    FIELD(int, faceid, "faceid");
    FIELD(int, level, "level");
    // By its label a description of the boss, despite the member's name; the condition has a field
    // of its own below.
    FIELD(std::string, gotoCondition, "boss说明");
    FIELD(std::string, bossImgname, "boss图片名称");
    FIELD(int, X, "X");
    FIELD(int, Y, "Y");
    // The row has two map numbers, and nothing in the class keeps them in step.
    FIELD(int, realmapid, "realmapid");
    FIELD(int, mapid, "mapid");
    // A text, unlike the other ids of this row, so it must be parsed before it can serve as a
    // number.
    FIELD(std::string, dropid, "dropid");
    FIELD(std::string, dropExplain, "掉落说明");
    FIELD(int, time, "time");
    FIELD(float, anchorX, "anchorX");
    FIELD(float, anchorY, "anchorY");
    FIELD(float, anchorZ, "anchorZ");
    FIELD(float, scale, "scale");
    FIELD(float, RotationX, "RotationX");
    FIELD(float, RotationY, "RotationY");
    FIELD(float, RotationZ, "RotationZ");
    FIELD(std::string, findNpc, "findNpc");
    FIELD(int, paixudengji, "paixudengji");
    FIELD(int, isShow, "是否可见");
    // Can be absent, which differs from an empty text: test it before reading the value.
    FIELD(std::optional<std::string>, condition, "条件");
    FIELD(int, conditionType, "类别");
};

/// Boss map entry conditions.
class BossInfoConfig : public Object {
    CLASS(BossInfoConfig, Object);

public:
    FIELD(int, m_mapID, "地图id");
    FIELD(std::optional<std::string>, m_mapName, "地图名称");
    // The entry condition as a number. By its label conditionShow is that condition as displayed,
    // so change the two together.
    FIELD(int, enterCondition, "进入条件");
    // By its label the colour display for a condition that is met.
    FIELD(std::optional<std::string>, colorStrFomat, "条件满足颜色显示");
    FIELD(int, contionType, "条件类型");
    FIELD(std::string, msg, "msg");
    FIELD(int, bianhao, "编号");
    // Unsigned, unlike the other numbers of this row: -1 stored here reads as 4294967295.
    FIELD(u32, npcID, "npcID");
    FIELD(std::optional<std::string>, conditionShow, "进入条件显示");
};

/// Boss maps by map type with level, realm, zodiac and VIP conditions and the NPC position.
class BossInfoMapOT : public Object {
    CLASS(BossInfoMapOT, Object);

public:
    FIELD(int, rowID, "行号");
    FIELD(int, mapID, "地图id");
    FIELD(std::string, mapName, "地图名");
    // The label speaks of the map's type, so this doesn't classify the boss.
    FIELD(int, bossType, "地图类型");
    FIELD(int, contiditionType, "条件类型");
    FIELD(int, levelCondition, "等级条件");
    FIELD(int, jingjieCondition, "境界条件");
    FIELD(int, shengxiaoCondition, "生肖条件");
    FIELD(int, VIPCondition, "VIP条件");
    // One text instead of two numbers, so it must be parsed before it can serve as coordinates.
    FIELD(std::string, NpcPosition, "Npc位置");
};

/// Bosses of one tab of the boss dialog.
class BossInfoOneTab : public Object {
    CLASS(BossInfoOneTab, Object);

public:
    FIELD(int, rowID, "行号");
    // Number and name of the tab are repeated in the rows of that tab, so rows with the same
    // bossType should agree in bossTypeName.
    FIELD(int, bossType, "页签类别");
    FIELD(std::string, bossTypeName, "页签名");
    FIELD(int, bossID, "怪物ID");
    FIELD(std::string, bossName, "怪物名称");
    // By the labels this is the number of the lettering for the boss's name, while resourceName is
    // the picture.
    FIELD(std::string, bossImgName, "怪物名称美术字编号");
    FIELD(std::string, resourceName, "图片名称");
    FIELD(int, sortNum, "排序");
    FIELD(float, anchorX, "anchorX");
    FIELD(float, anchorY, "anchorY");
    FIELD(float, anchorZ, "anchorZ");
    FIELD(float, scale, "scale");
    FIELD(float, RotationX, "RotationX");
    FIELD(float, RotationY, "RotationY");
    FIELD(float, RotationZ, "RotationZ");
    // A text here, while the map ids of BossInfoMapOT and BossMapInfo are numbers.
    FIELD(std::string, mapID, "所在地图ID");
};

/// Boss maps by map category.
class BossMapInfo : public Object {
    // Has the same four conditions as BossInfoMapOT but no condition type. The two classes share
    // no base for them, so a change to one doesn't reach the other.
    CLASS(BossMapInfo, Object);

public:
    FIELD(int, rowID, "行号");
    FIELD(int, mapType, "地图类别");
    FIELD(std::string, mapTypeName, "类别名");
    FIELD(int, mapID, "地图id");
    FIELD(std::string, mapName, "地图名");
    FIELD(int, levelCondition, "等级条件");
    FIELD(int, jingjieCondition, "境界条件");
    FIELD(int, shengxiaoCondition, "生肖条件");
    FIELD(int, VIPCondition, "VIP条件");
    FIELD(std::string, NpcPosition, "Npc位置");
    // A stored count: nothing in the class derives it, so it has to follow the data by hand.
    FIELD(int, bossNum, "BOSS数量");
};

/// Levels of the boss-points system.
class BossJifenData : public Object {
    CLASS(BossJifenData, Object);

public:
    // The level serves as the row's id, so two rows of one level would share an id.
    FIELD(int, level, "id");
    FIELD(std::string, name, "name");
    FIELD(int, type, "type");
    // The last letter of these three members is the initial of the label: Z for zhan, F for fa, D
    // for dao.
    FIELD(std::string, attributeZ, "zhan");
    FIELD(std::string, attributeF, "fa");
    FIELD(std::string, attributeD, "dao");
    // The one field of this row without a label.
    FIELD(std::string, backgroundImg);
    FIELD(std::string, altaName, "图集名");
};

/// Bosses with the map they live on, the teleport target and the refresh time.
class JYBossData : public Object {
    CLASS(JYBossData, Object);

public:
    FIELD(int, monsterID, "怪物ID");
    FIELD(std::string, monsterName, "怪物名称");
    FIELD(std::string, liveMapName, "所在地图名称");
    FIELD(int, mapLevel, "地图等级");
    // By its label the map to teleport to, while liveMapName is the map the boss lives on; don't
    // take the name for that of this id.
    FIELD(int, liveMapID, "传送地图ID");
    // By the labels X and Y are where the teleport leads, not where the boss stands.
    FIELD(int, livMmapPositionX, "传送坐标X");
    FIELD(int, livMmapPositionY, "传送坐标Y");
    FIELD(int, refreshTime, "刷新时间");
};

/// Personal bosses.
class PersonBossData : public Object {
    CLASS(PersonBossData, Object);

public:
    FIELD(int, index, "index");
    // A text here, though bosses have numeric ids in most of the other lists.
    FIELD(std::string, BossID, "BossID");
    FIELD(std::string, name, "name");
    FIELD(int, level, "level");
    FIELD(std::string, condition, "condition");
    FIELD(std::string, dropID, "dropID");
    FIELD(int, type, "type");
    FIELD(int, need, "need");
    FIELD(int, BOSSCD, "BOSSCD");
    FIELD(int, privilege, "特权");
};

/// Bosses with recommended attack and drops.
class SGBossData : public Object {
    CLASS(SGBossData, Object);

public:
    FIELD(int, bossID, "BOSSID");
    FIELD(std::string, bossName, "BOSS名字");
    // A text, so compare it as a number after parsing: as texts, "100" sorts before "90".
    FIELD(std::string, bossLevel, "BOSS等级");
    FIELD(std::string, featureID, "外观ID");
    // By its label a recommended attack, not a limit that the row enforces.
    FIELD(int, attackMin, "推荐攻击");
    FIELD(std::string, dropGoods, "掉落物品");
    FIELD(float, anchorX, "anchorX");
    FIELD(float, anchorY, "anchorY");
    FIELD(float, anchorZ, "anchorZ");
    FIELD(float, scale, "scale");
    FIELD(float, RotationX, "RotationX");
    FIELD(float, RotationY, "RotationY");
    FIELD(float, RotationZ, "RotationZ");
    // A second boss id beside bossID: by its label the one for the kill, so the two must not be
    // swapped.
    FIELD(int, killBossID, "击杀BOSSID");
};

/// Bosses listed by type with their reward items, model view and how to go there.
class YBXSbossData : public Object {
    CLASS(YBXSbossData, Object);

public:
    FIELD(int, rowID, "rowID");
    FIELD(int, bossType, "boss类别");
    FIELD(std::string, bossTypeName, "类别名称");
    FIELD(int, bossID, "bossID");
    FIELD(std::string, bossName, "boss名称");
    FIELD(std::string, bossResourceName, "boss资源名称");
    FIELD(std::string, rewardID, "奖励物品");
    FIELD(std::string, buttonName, "按钮名称");
    // By the labels this is the kind of way to go, and the next two fields name an NPC and a
    // panel.
    FIELD(std::string, gotoType, "前往类别");
    FIELD(std::string, NpcID, "NPCID");
    FIELD(std::string, dialogName, "面板名称");
    FIELD(float, anchorX, "anchorX");
    FIELD(float, anchorY, "anchorY");
    FIELD(float, anchorZ, "anchorZ");
    FIELD(float, scale, "scale");
    FIELD(float, RotationX, "RotationX");
    FIELD(float, RotationY, "RotationY");
    FIELD(float, RotationZ, "RotationZ");
    // By its label this scales the picture; scale above is a separate value.
    FIELD(float, imgScale, "图片缩放");
    // The one field of this row without a label.
    FIELD(int, killMonster);
};
