// Attributes as lines for the player to read.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/data/config/rows/displays.hpp"

// clang-format off
ENUM(emAbilityDisplay, int,
    ABILITY_TYPE_NULL                 TEXT("空属性"),
    ABILITY_TYPE_MAXHP                TEXT("生命"),
    ABILITY_TYPE_MAXSP                TEXT("魔法"),
    ABILITY_TYPE_ATK                  TEXT("物理攻击"),
    ABILITY_TYPE_MATK                 TEXT("魔法攻击"),
    ABILITY_TYPE_TATK                 TEXT("道术攻击"),
    ABILITY_TYPE_DEF                  TEXT("物理防御"),
    ABILITY_TYPE_MDEF                 TEXT("魔法防御"),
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
    ABILITY_TYPE_MAXRESTORESP         TEXT("魔法回复"),
    ABILITY_TYPE_SHIELDATTACK         TEXT("盾灵攻击"),
    ABILITY_TYPE_CURSE                TEXT("诅　　咒"),
    ABILITY_TYPE_CURSEODDS            TEXT("诅咒几率"),
    ABILITY_TYPE_SWALLO               TEXT("吞　　噬"),
    ABILITY_TYPE_MONSTERATTACK        TEXT("对怪物伤害加成"),
    ABILITY_TYPE_MONSTERMAXCRIT       TEXT("对怪物暴击加成"),
    ABILITY_TYPE_HPPERCENT            TEXT("百分比生命"),
    ABILITY_TYPE_ATTACKPERCENT        TEXT("百分比攻击"),
    ABILITY_TYPE_DEFENSEPERCENT       TEXT("百分比防御"),
    ABILITY_TYPE_BOSSAVOIDINJURY      TEXT("BOSS免伤"),
    ABILITY_TYPE_PARALYSISPROBABILITY TEXT("麻痹几率"),
    ABILITY_TYPE_MAX                  TEXT("MAX"))
// clang-format on

class AbilityUtility : public Object {
    // All methods are static and keep no state. Two steps make up the whole: GetAbilityDic gathers
    // items into Values, and GetAbilityDisplayDic makes Lines of them.
    CLASS(AbilityUtility, Object);

public:
    /// One line.
    class Pair : public Object {
        // Plain data, made anew for each line by GetAbilityPair.
        CLASS(Pair, Object);

    public:
        // The text that emAbilityDisplay gives for the line, spaces inside it included.
        FIELD(std::string, name);
        // Without a value when one number can't tell what the line shows, so test it before
        // reading.
        FIELD(std::optional<std::string>, value);
    };
    using Values = Dict<emAbilityType, int>;
    using Lines = Dict<emAbilityDisplay, Ref<Pair>>;

    // Several kinds can share a line: MINATK and MAXATK both give ATK. A kind without a line gives
    // ABILITY_TYPE_NULL.
    static emAbilityDisplay GetAbilityDisplay(emAbilityType type);
    // Runs both steps at once; an empty list gives no lines.
    static Lines GetAbilityDisplay(const List<Ref<addAttributeItem>>& items);
    // For kinds that stand alone. The value is the raw number, which is turned into a percentage
    // where the line asks for one.
    static Ref<Pair> GetAbilityPair(emAbilityType type, int value);
    // For a line with a least and a most value; the caller chooses the line, and it isn't checked
    // against the two kinds.
    static Ref<Pair> GetAbilityPair(emAbilityDisplay line, emAbilityType typeMin, emAbilityType typeMax, int valueMin,
                                    int valueMax);
    // Holds one number for each kind that occurs, whatever the number of items.
    static Values GetAbilityDic(const List<Ref<addAttributeItem>>& items);
    // Kinds that are missing from the values leave no empty lines behind.
    static Lines GetAbilityDisplayDic(const Values& values);
};
