// What the scripts know of the character's growth; they fill it in.
#pragma once
#include "engine/core/describe.hpp"

/// Divine-weapon upgrade step.
class RuyiNewData : public Object {
    CLASS(RuyiNewData, Object);

public:
    FIELD(int, level);
    FIELD(std::string, curData);
    FIELD(std::string, nextData);
    // ParseData() writes the four cost fields, so call it after id_num is set and before reading
    // them.
    FIELD(int, costID1);
    FIELD(int, costNum1);
    FIELD(int, costID2);
    FIELD(int, costNum2);
    // Up to two costs joined with '-', each written as id=amount.
    FIELD(std::string, id_num);
    FIELD(int, maxlvl);
    FIELD(int, jilv);
    FIELD(int, Nextjilv);
    FIELD(bool, m_bOpenEwaiJiLv);
    void ParseData();  // the costs, from id_num
};

/// Prestige state.
class WeiMingDataInfo : public Object {
    CLASS(WeiMingDataInfo, Object);

public:
    FIELD(int, curexp);
    // ClearData() sets this to 100.
    FIELD(int, nextexp);
    FIELD(std::string, m_currentAttribute);
    FIELD(std::string, m_nextAttribute);
    // Levels start at 1, and ClearData() returns to the same value; keep the two in step.
    FIELD(int, WeiMingLevel) = 1;
    FIELD(int, jiejiNum);
    // ClearData() leaves the star and stage numbers as they are.
    FIELD(int, starNum);
    FIELD(int, RankingNum);
    FIELD(int, Additionaldamage);
    FIELD(int, AttenuationNum);
    void ClearData();
};

// Inner-power progress. The experience is 64 bits wide to match maxExperience in NeigongData.
class JsonNeigongData : public Object {
    CLASS(JsonNeigongData, Object);

public:
    FIELD(int, level);
    FIELD(i64, nowExperience);
};

// One upgrade step with its attributes and cost as text; the quick-buy id and price belong
// together.
class Jsonzhuansheng1Data : public Object {
    CLASS(Jsonzhuansheng1Data, Object);

public:
    FIELD(int, level);
    FIELD(std::string, currentAttribute);
    FIELD(std::string, nextAttribute);
    FIELD(std::string, consumlevelUp);
    FIELD(int, levelCondition);
    FIELD(int, quickBuyID);
    FIELD(int, quickBuyPrice);
    FIELD(int, maxLevel);
};

// Player level and the count that is left.
class JsonXiuweiData : public Object {
    CLASS(JsonXiuweiData, Object);

public:
    FIELD(int, playerLevel);
    FIELD(int, overplusCount);
};

// The level of the growth itself and the player's level are separate here.
class JsonLunhuiData : public Object {
    CLASS(JsonLunhuiData, Object);

public:
    FIELD(int, level);
    FIELD(int, nowExperience);
    FIELD(int, playerLevel);
};

// A single amount, wrapped in a class so that it is described like the others.
class JsonZhulingData : public Object {
    CLASS(JsonZhulingData, Object);

public:
    FIELD(int, lingliNum);
};

// Holds both the fragments needed and those owned, so a reader can compare the two without another
// lookup.
class JsonShenluData : public Object {
    CLASS(JsonShenluData, Object);

public:
    FIELD(std::string, iconSpriteName);
    FIELD(std::string, name);
    FIELD(std::string, m_currentAttribute);
    FIELD(std::string, m_nextAttribute);
    FIELD(int, level);
    FIELD(int, jiejiNum);
    FIELD(int, starNum);
    FIELD(int, needSuipian);
    FIELD(int, Suipian);
    FIELD(std::string, fight);
    FIELD(std::string, quickBuy);
};

// Pairs needed with owned prestige, and the current equipment with the next.
class JsonRuyiData : public Object {
    CLASS(JsonRuyiData, Object);

public:
    FIELD(int, level);
    FIELD(int, needWeiwang);
    FIELD(int, haveWeiwang);
    FIELD(int, equipID);
    FIELD(int, nextEquipID);
    FIELD(int, MaxLevel);
    FIELD(int, weiwangLevel);
    FIELD(int, starNum);
};

// Shows the current attributes beside the next ones; compare level with maxLevel to see whether a
// next step exists.
class JsonWuhunData : public Object {
    CLASS(JsonWuhunData, Object);

public:
    FIELD(int, id);
    FIELD(int, level);
    FIELD(std::string, nowAttribute);
    FIELD(std::string, nextAttribute);
    FIELD(int, needWuhun);
    FIELD(int, hasWuhun);
    FIELD(int, maxLevel);
};

// Carries the next level beside the current one, so readers needn't assume that it is level + 1.
class jsonChenghaoData : public Object {
    CLASS(jsonChenghaoData, Object);

public:
    FIELD(int, level);
    FIELD(i64, nowExperience);
    FIELD(int, levelNext);
};

// Carries its own maxExperience, so progress can be shown from this object alone.
class jsonGodwingData : public Object {
    CLASS(jsonGodwingData, Object);

public:
    FIELD(int, level);
    FIELD(int, nowExperience);
    FIELD(int, maxExperience);
    FIELD(int, waiguanbianhao);
};

// The positions and attributes are lists of text, and ismaxJie is an int used as a flag, so test
// it against 0.
class jsonLiantiData : public Object {
    CLASS(jsonLiantiData, Object);

public:
    FIELD(List<std::string>, allPositionJie);
    FIELD(int, nowJie);
    FIELD(int, activeJie);
    FIELD(List<std::string>, attributeInfo);
    FIELD(int, nowExp);
    FIELD(int, maxExp);
    FIELD(std::string, needGoods);
    FIELD(int, ismaxJie);
    FIELD(List<std::string>, activeAttributeInfo);
};

// The current and maximum attributes are text, so their progress can't be computed without parsing
// them.
class jsonMoshiData : public Object {
    CLASS(jsonMoshiData, Object);

public:
    FIELD(std::string, jingdingchen);
    FIELD(std::string, chiyangjingshi);
    FIELD(std::string, currentAttribute);
    FIELD(std::string, maxAttribute);
    FIELD(int, isCallBack);
};

// The five heroes are separate text fields, not a list, so code that goes through them must name
// each one.
class jsonZhanshenData : public Object {
    CLASS(jsonZhanshenData, Object);

public:
    FIELD(int, overPlusCount);
    FIELD(int, hasPassTime);
    FIELD(int, callHeroID);
    FIELD(std::string, heroOne);
    FIELD(std::string, heroTwo);
    FIELD(std::string, heroThree);
    FIELD(std::string, heroFour);
    FIELD(std::string, heroFive);
};

// Both point amounts are 64 bits wide; compare them without narrowing to int.
class jsonBossJifenData : public Object {
    CLASS(jsonBossJifenData, Object);

public:
    FIELD(int, level);
    FIELD(i64, consumeJifen);
    FIELD(i64, hasJifen);
    FIELD(int, maxLevel);
};
