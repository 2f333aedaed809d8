// The game's functions: when they open, and what is said about them.
#pragma once
#include "engine/core/describe.hpp"
#include "engine/scene/vector.hpp"

/// The function that opens after a quest.
class GongNengKaiQiData : public Object {
    CLASS(GongNengKaiQiData, Object);

public:
    FIELD(int, nCondition, "开启条件");
    FIELD(bool, bWaitOver, "是否等待开启完毕");
    // A flag for whoever reads the row; TargetPos() answers the same whether it is set or not.
    FIELD(bool, bDelete, "是否删除");
    // The position is stored as two plain numbers, one per label, and TargetPos() puts them
    // together.
    FIELD(float, TargetXIndex, "目标位置X");
    FIELD(float, TargetYIndex, "目标位置Y");
    FIELD(std::string, CurImageIconName, "当前开启图片名");
    FIELD(int, FunctionType, "函数类型");
    FIELD(std::string, DialogPath, "面板路径");
    FIELD(std::string, Desc, "备注");
    Vector3 TargetPos() const;
};

/// The reward for opening a function.
class FunctionLingQuData : public Object {
    CLASS(FunctionLingQuData, Object);

public:
    FIELD(int, FunctionIndex);
    FIELD(bool, bFinish);
    // This level and LingQuLevel are separate thresholds, so one must not be used in place of the
    // other.
    FIELD(int, FirstOpenLevel);
    FIELD(int, LingQuLevel);
    FIELD(bool, bSplitJob);
    // Three image names, one each for warrior, mage and Taoist.
    FIELD(std::string, ZhanShiImageName);
    FIELD(std::string, FaShiImageName);
    FIELD(std::string, DaoShiImageName);
    FIELD(std::string, StrOpenDescription);
    FIELD(bool, bJumpFunction);
    FIELD(std::string, StrDescription);
    FIELD(std::string, AutoOpenUiStr);
};

/// A countdown until a function opens.
class FunctionOpenData : public Object {
    CLASS(FunctionOpenData, Object);

public:
    FIELD(int, m_Level);
    // Kept as its own value; nothing here derives it from m_Level, so the two must be set
    // together.
    FIELD(int, m_SurplusLevel);
    FIELD(int, m_FunctionIdex);
    FIELD(std::string, m_Descript);
};

/// Feature openings.
class KaiqiInfo : public Object {
    CLASS(KaiqiInfo, Object);

public:
    FIELD(int, id, "ID");
    FIELD(std::string, systemname, "功能名");
    // The outer picture of the feature; the next field names the inner one.
    FIELD(std::string, systemImagewai, "功能图片外");
    FIELD(std::string, systemImagenei, "功能图片内");
    // The level that opens the feature. The level for the hint about it is systemkaiqitishi, a
    // separate number, so the hint need not coincide with the opening.
    FIELD(int, systemopen, "开启等级");
    FIELD(std::string, systemintroduce, "系统介绍");
    FIELD(std::string, systempanel, "打开面板");
    FIELD(int, systemkaiqitishi, "开启提示等级");
    // The number of the function opening, distinct from the row's own id.
    FIELD(int, functionOpenIndex, "功能开启编号");
};

/// Entries of the become-stronger guide.
class ToStrongData : public Object {
    CLASS(ToStrongData, Object);

public:
    FIELD(int, rowID, "rowID");
    FIELD(int, strongType, "变强类别");
    FIELD(std::string, strongTypeName, "变强类别名");
    FIELD(std::string, strongFunName, "变强方式名");
    FIELD(int, starNum, "星级");
    // Tells the kinds of destination apart; the fields below hold an NPC, a UI name and a base id
    // as possible targets.
    FIELD(int, gotoType, "前往区分");
    FIELD(std::string, gotoTypeName, "区分名字");
    FIELD(int, npcID, "NPCID");
    FIELD(std::string, uiName, "UI名称");
    FIELD(int, baseID, "BaseID");
    FIELD(int, special, "特殊");
    // The pathfinding point is text, so it must be parsed before it can serve as a position.
    FIELD(std::string, NpcPosition, "寻路点");
};

/// Improvement buttons.
class TiShengData : public Object {
    CLASS(TiShengData, Object);

public:
    FIELD(int, m_Index, "编号");
    FIELD(std::string, m_BtnName, "按钮名称");
    FIELD(std::string, m_GotoDesc, "路径");
    FIELD(bool, m_Bdelete, "是否删除");
    FIELD(bool, m_BLua);
};

/// Feature countdown by level.
class GongNengDaoJiShiData : public Object {
    CLASS(GongNengDaoJiShiData, Object);

public:
    FIELD(int, m_Level, "等级条件");
    FIELD(bool, bDelete, "是否删除");
    // Levels still to go, stored in the row and not worked out from m_Level.
    FIELD(int, m_SurplusLevel, "剩余开启等级");
    FIELD(std::string, IconImageName, "ICON图片");
    FIELD(std::string, m_Descript, "备注");
    FIELD(std::string, IconDesImageName, "ICON图片字");
    FIELD(std::string, DlgTitleImageName, "抬头图片");
    // The description exists twice, as a picture here and as text in DlgDescStr.
    FIELD(std::string, DlgDescImageName, "描述图");
    FIELD(std::string, DlgModelImageName, "模型图");
    // Both coordinates feed DlgModelImagePos(), so a row with X 12.5 and Y -40 yields the position
    // (12.5, -40).
    FIELD(float, ModelImagePosX, "模型图坐标X");
    FIELD(float, ModelImagePosY, "模型图坐标Y");
    FIELD(std::string, DlgDescStr, "描述");
    Vector3 DlgModelImagePos() const;
};

/// Feature countdown by server-opening day.
class GongNengKaiFuDaoJiShiData : public Object {
    CLASS(GongNengKaiFuDaoJiShiData, Object);

public:
    // Days since the server opened take the place of the level condition in GongNengDaoJiShiData;
    // the picture fields are the same in both.
    FIELD(int, m_OpenServerDay, "开服天数");
    FIELD(bool, bDelete, "是否删除");
    // A level still matters here, but for showing the countdown, while the day decides the
    // opening.
    FIELD(int, m_ShowLevel, "开启显示等级");
    // Days still to go, stored like the remaining levels of the other countdown.
    FIELD(int, m_SurplusDay, "剩余开启天数");
    FIELD(std::string, IconImageName, "ICON图片");
    FIELD(std::string, m_Descript, "备注");
    FIELD(std::string, IconDesImageName, "ICON图片字");
    FIELD(std::string, DlgTitleImageName, "抬头图片");
    FIELD(std::string, DlgDescImageName, "描述图");
    FIELD(std::string, DlgModelImageName, "模型图");
    FIELD(float, ModelImagePosX, "模型图坐标X");
    FIELD(float, ModelImagePosY, "模型图坐标Y");
    FIELD(std::string, DlgDescStr, "描述");
    Vector3 DlgModelImagePos() const;
};
