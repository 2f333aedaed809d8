// Maps that are entered on terms.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

/// Instance maps with their boss, pass count, reward, NPC and exit position.
class SWYFubenInfo : public Object {
    CLASS(SWYFubenInfo, Object);

public:
    FIELD(int, mapID, "地图ID");
    FIELD(std::string, mapName, "地图名");
    FIELD(std::string, bossName, "BOSS名");
    FIELD(int, materialNum, "通行证数量");
    FIELD(std::string, reward, "奖励物品");
    FIELD(int, npcID, "NPCID");
    FIELD(std::string, outPosition, "退出位置");
};

/// Instance difficulties offered by the instance envoy.
class FubenShizheData : public Object {
    CLASS(FubenShizheData, Object);

public:
    FIELD(int, fubenLevel, "副本难度");
    FIELD(std::string, fubenName, "副本名字");
    FIELD(std::string, fubenDescribe, "副本说明");
    FIELD(int, needLevel, "等级需求");
    FIELD(int, needMaterial3, "钻石消耗");
    FIELD(std::string, btnMessage, "按钮消息");
};

/// Maps of a map event with entry, awards, completion, material and end texts.
class CangHaiData : public Object {
    CLASS(CangHaiData, Object);

public:
    FIELD(int, mapid, "mapid");
    FIELD(std::string, name, "name");
    FIELD(std::string, enter, "enter");
    FIELD(std::string, awardsID, "awardsID");
    FIELD(std::string, complete, "complete");
    FIELD(std::string, material, "material");
    FIELD(std::string, over, "over");
    FIELD(u8, maptype, "maptype");
};

/// Levelled maps with their NPC and the level range in which they are listed.
class LevelMapData : public Object {
    CLASS(LevelMapData, Object);

public:
    FIELD(int, id, "ID");
    FIELD(std::string, mapName, "地图名");
    FIELD(u32, mapID, "地图ID");
    FIELD(std::string, mapDescribe, "界面显示");
    FIELD(u32, npcid, "NPCID");
    FIELD(int, showMinLevel, "显示所需最小等级");
    FIELD(int, showMaxLevel, "显示所需最大等级");
};

/// Idle-farming scenes with their opening condition and experience texts.
class GuajiData : public Object {
    CLASS(GuajiData, Object);

public:
    FIELD(int, sceneID, "sceneID");
    FIELD(std::string, sceneName, "sceneName");
    FIELD(int, openConditionInt, "openConditionInt");
    FIELD(std::string, experience, "经验");
    FIELD(std::string, neigongExp, "内功经验");
};
