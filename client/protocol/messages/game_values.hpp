// What numbers in messages and tables mean.
#pragma once
#include "engine/core/enum.hpp"

// clang-format off
ENUM(emSexType, int,
    None,
    Male,
    Female)

ENUM(emJobType, int,
    NO_JOB,
    WARRIOR_JOB,
    MAGE_JOB,
    MONK_JOB,
    MAX_JOB)

ENUM(eLifeState, int,
    NOTDIE,
    ISDIE,
    ISSKELETON,
    ISROTSKELETON,
    ISDELAY2GHOST)

ENUM(emMoveType, int,
    emMove,
    emCollision,
    emReverse,
    emMove_Run,
    emMoveDynamic = 999,
    emNone)

ENUM(EmHealthChangeType, int,
    HEALTHCHANGE_INSCENE,
    HEALTHCHANGE_INFIGHT,
    HEALTHCHANGE_HP,
    HEALTHCHANGE_MP = 4)

/// Kinds of values that items and characters have.
ENUM(emAbilityType, int,
    ABILITY_TYPE_NULL                 TEXT("空属性"),
    ABILITY_TYPE_MAXHP                TEXT("生命"),
    ABILITY_TYPE_MAXSP                TEXT("魔法"),
    ABILITY_TYPE_MAXATK               TEXT("攻击上限"),
    ABILITY_TYPE_MINATK               TEXT("攻击下限"),
    ABILITY_TYPE_MAXTATK              TEXT("道术攻击上限"),
    ABILITY_TYPE_MINTATK              TEXT("道术攻击下限"),
    ABILITY_TYPE_MAXMATK              TEXT("魔法攻击上限"),
    ABILITY_TYPE_MINMATK              TEXT("魔法攻击下限"),
    ABILITY_TYPE_MAXDEF               TEXT("防御上限"),
    ABILITY_TYPE_MINDEF               TEXT("防御下限"),
    ABILITY_TYPE_MAXMDEF              TEXT("魔法防御上限"),
    ABILITY_TYPE_MINMDEF              TEXT("魔法防御下限"),
    ABILITY_TYPE_SUNDERDEF            TEXT("穿　　透"),
    ABILITY_TYPE_MAXHITDC             TEXT("命　　中"),
    ABILITY_TYPE_MAXJUCK              TEXT("闪　　避"),
    ABILITY_TYPE_MAXCRIT              TEXT("暴　　击"),
    ABILITY_TYPE_MAXCRITRESI          TEXT("暴　　抗"),
    ABILITY_TYPE_MAXCRITHURT          TEXT("暴　　伤"),
    ABILITY_TYPE_MAXTENACITY          TEXT("韧　　性"),
    ABILITY_TYPE_MAXREDUCEHURT        TEXT("减　　伤"),
    ABILITY_TYPE_MAXLUCK              TEXT("幸　　运"),
    ABILITY_TYPE_MAXRESTOREHP         TEXT("生命回复"),
    ABILITY_TYPE_MAXRESTORESP         TEXT("法力回复"),
    ABILITY_TYPE_SHIELDATTACK         TEXT("盾灵攻击"),
    ABILITY_TYPE_CURSE                TEXT("诅咒"),
    ABILITY_TYPE_CURSEODDS            TEXT("诅咒几率"),
    ABILITY_TYPE_SWALLO               TEXT("吞噬"),
    ABILITY_TYPE_MONSTERATTACK        TEXT("对怪物伤害加成"),
    ABILITY_TYPE_MONSTERMAXCRIT       TEXT("对怪物暴击加成"),
    ABILITY_TYPE_HPPERCENT            TEXT("百分比生命"),
    ABILITY_TYPE_ATTACKPERCENT        TEXT("百分比攻击"),
    ABILITY_TYPE_DEFENSEPERCENT       TEXT("百分比防御"),
    ABILITY_TYPE_BOSSAVOIDINJURY      TEXT("BOSS免伤"),
    ABILITY_TYPE_PARALYSISPROBABILITY TEXT("麻痹几率"),
    ABILITY_TYPE_MAX                  TEXT("MAX"))

/// Kinds of quests.
ENUM(emTaskType, int,
    SYSTEM,
    EVERYDAY,
    LIFEEXP,
    CLAN,
    RANSYSTEM,
    RUNRING,
    LOOP,
    RUNWEEKRING,
    QUESTTYPE_RANDOM,
    WANTED,
    WST,
    BOSS,
    ACHIEVEMENT = 50,
    ONLINEREWARD)

ENUM(emTaskState, int,
    QUESTNO = -1,
    QUESTNEW,
    QUESTDOING,
    QUESTCOMPLETED,
    QUESTFINISH,
    QUESTFAIL,
    QUESTMALLCOMPLETED,
    QUESTGOTOCLONEMAP = 100,
    QUESTDEFAULT = 255)

/// The mark over an NPC.
ENUM(NpcState, int,
    ONETASKNORECEIV,
    ONETASKCOMPLETE,
    ONETASKNOT,
    REPEATTASKNORECEIV,
    REPEATTASKCOMPLETE,
    NOTASKALL)

ENUM(emListType, int,
    LIST_FRIEND,
    LIST_BLOCK,
    LIST_ENEMY,
    LIST_ALL,
    None)

ENUM(AuctionSort, int,
    Auction_Price_Aes = 1,
    Auction_Price_Desc,
    Auction_Level_Aes,
    Auction_Level_Desc,
    Auction_Time_Aes,
    Auction_Time_Desc,
    Auction_Rare_Aes,
    Auction_Rare_Desc)

ENUM(emConsignSellType, int,
    Sell_Consign_Gold,
    Sell_Consign_Rmb,
    Sell_Consign_All)

ENUM(emConsignSortType, int,
    eConsign_OnePrice_Aes = 1,
    eConsign_OnePrice_Desc,
    eConsign_Level_Aes,
    eConsign_Level_Desc,
    eConsign_Time_Aes,
    eConsign_Time_Desc,
    eConsign_Quality_Aes,
    eConsign_Quality_Desc)

/// Lists of the consignment market.
ENUM(emSearchType, int,
    em_Consignment_SearchNow,
    em_Consignment_SearchMySell,
    em_Consignment_Max)

ENUM(emPlayerActiveState, int,
    _PLAYERAS_OFFLINE_,
    _PLAYERAS_ACTIVE_,
    _PLAYERAS_GUAJI_,
    _PLAYERAS_DAZUO_)

ENUM(emGroupType, int,
    emGroup_Add,
    emGroup_Del,
    emGroup_Part,
    emGroup_All,
    emGroup_Space)

ENUM(emGuildMemberPowerLvl, int,
    _GUILDMEMBER_POWERLVL_NULL        TEXT("会员"),
    _GUILDMEMBER_POWERLVL_GUARDIAN    TEXT("护法"),
    _GUILDMEMBER_POWERLVL_ELDERS      TEXT("长老"),
    _GUILDMEMBER_POWERLVL_BIGGUARDIAN TEXT("大护法"),
    _GUILDMEMBER_POWERLVL_BIGELDERS   TEXT("大长老"),
    _GUILDMEMBER_POWERLVL_FITMASTER   TEXT("副会长"),
    _GUILDMEMBER_POWERLVL_MASTER      TEXT("会长"))

ENUM(emGuildJob, int,
    Magic  TEXT("法师"),
    Fight  TEXT("战士"),
    Taoist TEXT("道士"))

/// Orders of the list of members.
ENUM(GuildListType, int,
    GuildMemInfoComparer_Guildpowerlvl,
    GuildMemInfoComparer_Lvl,
    GuildMemInfoComparer_Dedication,
    GuildMemInfoComparer_Fightnum)

ENUM(emRankType, int,
    Cret_Level_Rank,
    Cret_Warrior_Level_Rank,
    Cret_Mage_Level_Rank,
    Cret_Monk_Level_Rank,
    Cret_EquipScore_Rank,
    Cret_Gold_Rank,
    Cret_Arena_Rank,
    Cret_Warrior_EquipScore_Rank,
    Cret_Mage_EquipScore_Rank,
    Cret_Monk_EquipScore_Rank,
    Cret_Fengshen_Rank,
    Cret_Warrior_Fengshen_Rank,
    Cret_Mage_Fengshen_Rank,
    Cret_Monk_Fengshen_Rank,
    Cret_Att_Rank,
    Cret_Warrior_Att_Rank,
    Cret_Mage_Att_Rank,
    Cret_Monk_Att_Rank,
    Cret_Kills_Rank,
    Cret_Finish_Rank,
    Cret_PreKills_Rank,
    Cret_PreFinish_Rank,
    Cret_ShenYiLevel_Rank,
    Cret_ShenZhuangLevel_Rank,
    Cret_RuYiLevel_Rank,
    Cret_GuanZhiLevel_Rank,
    Cret_PrestigeScore_Rank,
    Rank_Max_Count)
// clang-format on
