// Monsters, NPCs, and what is seen and heard of them.
#pragma once
#include "engine/core/describe.hpp"

namespace VyGameData {

/// Keyed by id.
class MonsterInfo : public Object {
    CLASS(MonsterInfo, Object);

public:
    FIELD(u32, id, "怪物编号");
    FIELD(std::string, name, "怪物名称");
    FIELD(int, namecolorstate, "怪物名称颜色");
    // Separate from id, so several monsters can have the same look.
    FIELD(u32, featureID, "造型图档编号");
    FIELD(std::string, headIcon, "头像图档编号");
    FIELD(int, type, "怪物类型");
    FIELD(int, level, "等级");
    // A text, unlike id and featureID, so it must be parsed before it can serve as a number.
    FIELD(std::string, skillID, "技能编号");
    FIELD(int, howlAudioID, "待机音效ID");
    FIELD(u32, audioID, "音效编号");
    // By the labels the shortest and longest pause between idle sounds; keep this one no greater
    // than playAudioMaxT.
    FIELD(int, playAudioMinT, "待机最小间隔时间");
    FIELD(int, playAudioMaxT, "待机最大间隔时间");
    FIELD(int, dieAudioType, "死亡音效类型");
    FIELD(int, attackAudioType, "攻击音效类型");
    FIELD(int, beatenAudioType, "受创音效类型");
    // By its label this thins out the idle sound; it has nothing to do with light.
    FIELD(int, strobeRatio, "待机音效稀释");
    FIELD(bool, bIsBoss, "是否BOSS");
    FIELD(std::string, strDropItems, "掉落物品");
    // A byte where bIsBoss is a bool, so it can hold values above 1.
    FIELD(u8, bIsHumanMonster, "是否人形怪");
    // By its label the monster's wings.
    FIELD(u32, dwShenJia, "翅膀");
    FIELD(int, gongxuntile, "称号");
    FIELD(bool, oldtitle, "上古称号");
    FIELD(u32, magicID);
    FIELD(std::string, buffID, "buffID");
    FIELD(u32, monChenghao, "boss称号");
    // Has no label, though mofa beside it has one.
    FIELD(u32, shengming);
    FIELD(u32, mofa, "最大蓝量");
    // Attack and defence come in pairs of a lower and an upper limit. They are unsigned, so a
    // difference taken the wrong way round wraps: 3 - 5 gives 4294967294.
    FIELD(u32, wuligongjiMin, "物理攻击下限值");
    FIELD(u32, wuligongjiMax, "物理攻击上限值");
    FIELD(u32, mofagongjiMin, "魔法攻击下限值");
    FIELD(u32, mofagongjiMax, "魔法攻击上限值");
    FIELD(u32, wulifangyuMin, "物理防御下限值");
    FIELD(u32, wulifangyuMax, "物理防御上限值");
    FIELD(u32, zhunque, "准确");
    FIELD(u32, shanbi, "闪避");
    FIELD(u32, yidongsudu, "移动速度");
    // By its label the amount restored each time; the row doesn't say how often.
    FIELD(u32, huifushengming, "每次恢复血量");
    FIELD(u32, huifumofa, "每次恢复蓝量");
    FIELD(u32, xingyun, "幸运");
};

/// Keyed by id.
class NPCInfo : public Object {
    CLASS(NPCInfo, Object);

public:
    FIELD(u32, id, "NPC编号");
    FIELD(std::string, name, "NPC名字");
    FIELD(int, sayID, "话语编号");
    FIELD(u32, mapID, "刷新地图编号");
    FIELD(std::string, mapName, "刷新地图");
    FIELD(int, posX, "坐标X");
    FIELD(int, posY, "坐标Y");
    // By the labels the coordinates for a visit, separate from the NPC's own in posX and posY.
    FIELD(int, visitPosX, "访问时坐标X");
    FIELD(int, visitPosY, "访问时坐标Y");
    FIELD(int, monsterID, "怪物ID");
    FIELD(int, dir, "怪物方向");
    FIELD(int, boThrough, "是否穿透");
    FIELD(int, boNpcType, "NPC类型");
    FIELD(std::string, strNpcTexture, "HUD图片");
    FIELD(u8, hiddenName, "隐藏名字");
    // By its label this puts the NPC on the lowest layer.
    FIELD(bool, lossLayer, "最底层");
    FIELD(bool, bOnlyDir, "固定方向");
    // The one flag here that starts as true: an NPC responds to events until this is set to false.
    FIELD(bool, isClick, "是否响应事件") = true;
};

/// What the own player's pet says; only with an intervalMin above 0.
class MonsterSpeak : public Object {
    CLASS(MonsterSpeak, Object);

public:
    FIELD(u32, monsterID, "id");
    FIELD(int, intervalMin, "intervalMin");
    FIELD(int, intervalMax, "intervalMax");
    FIELD(int, peakValue, "peakValue");
    FIELD(std::string, talking, "talking");
};

/// Which template shows a damage number: keyed by the struck object's type and the kind of damage, one behind the
/// other.
class StruckInfo : public Object {
    CLASS(StruckInfo, Object);

public:
    FIELD(int, objKeye, "键值");
    FIELD(int, objType, "地图对象类型");
    FIELD(int, struckType, "HUB类型");
    FIELD(std::string, templateName, "预设名称");
    // 64 bits wide, while the buff ids in the classes below have 32: a cast to u32 would drop the
    // upper half.
    FIELD(i64, buffType, "触发buff");
};

/// Keyed by buffid.
class MagicBuffInfo : public Object {
    CLASS(MagicBuffInfo, Object);

public:
    FIELD(u32, buffid, "buffid");
    FIELD(std::string, buffname, "buffname");
    FIELD(int, bufflevel, "bufflevel");
    FIELD(std::string, bufftips, "bufftips");
    FIELD(int, bufficon, "bufficon");
};

/// Keyed by buffid.
class DrugBuffInfo : public Object {
    // MagicBuffInfo has a buffid of its own, so a number means something only together with its
    // table.
    CLASS(DrugBuffInfo, Object);

public:
    FIELD(u32, buffid, "BUFFID");
    FIELD(std::string, buffname, "BUFF名字");
    FIELD(i64, time, "持续时间");
    FIELD(std::string, bufftips, "Bufftips");
    // By the labels this decides whether the buff is shown, and showtype how.
    FIELD(u8, show, "是否显示");
    // By its label the icon, not a kind of buff. A byte ends at 255, while bufficon in
    // MagicBuffInfo is an int.
    FIELD(u8, bufftype, "BUFF图标");
    FIELD(int, buffShowId, "显示ID");
    FIELD(u8, showtype, "显示类型");
};

}  // namespace VyGameData

/// What opens when an NPC is visited. sendMsg: commands for the server's scripts, separated by #.
class NPCOpenDialog : public Object {
    CLASS(NPCOpenDialog, Object);

public:
    // The number of the row itself; the NPC is in npcid.
    FIELD(int, rowID, "id");
    FIELD(int, npcid, "npcid");
    FIELD(std::string, Uiname, "Uiname");
    // By its label the path of a folder, so it belongs with Uiname.
    FIELD(std::string, UinamePatch, "文件夹路径");
    FIELD(std::string, des1, "des1");
    FIELD(int, dialogType, "面板区分");
    FIELD(std::string, sendMsg, "NPC消息");
};
