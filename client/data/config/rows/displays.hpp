// Names, sounds and pictures, ranks and limits.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/core/describe.hpp"

namespace VyGameData {

/// Keyed by id.
class SoundInfo : public Object {
    CLASS(SoundInfo, Object);

public:
    FIELD(int, id, "音效编号");
    FIELD(std::string, fileName, "音效文件名称");
    FIELD(std::string, desc, "功能描述");
};

/// A template that the main city loads in advance.
class ResourceInfo : public Object {
    CLASS(ResourceInfo, Object);

public:
    FIELD(std::string, templatePath, "资源路径");
};

/// A chat line with a voice message; it travels as JSON.
class VoiceJsonData : public Object {
    CLASS(VoiceJsonData, Object);

public:
    FIELD(std::string, voiceID);
    FIELD(int, voicetime);
    FIELD(std::string, msg);
};

}  // namespace VyGameData

/// Emojis of the chat.
class FaceImageData : public Object {
    CLASS(FaceImageData, Object);

public:
    FIELD(std::string, FaceId, "ID");
    FIELD(std::string, ImageName, "图片名称");
    FIELD(std::string, HrefTextStr, "超链接内容");
    FIELD(std::string, TextStr, "显示文字");
};

/// Emote texts.
class FaceInfo : public Object {
    CLASS(FaceInfo, Object);

public:
    FIELD(int, faceType, "type");
    FIELD(std::optional<std::string>, facetext, "facetext");
    FIELD(std::optional<std::string>, detailtext, "detailtext");
};

/// Tips shown while loading.
class LoadingTips : public Object {
    CLASS(LoadingTips, Object);

public:
    FIELD(int, id, "id");
    FIELD(std::optional<std::string>, tips, "tips");
};

/// Attribute names, value ranges, display format and multiplier.
class AttributeName : public Object {
    CLASS(AttributeName, Object);

public:
    FIELD(int, attributeID, "属性ID");
    FIELD(std::string, attributeName, "属性名");
    FIELD(int, attributeMin, "属性下限");
    FIELD(int, attributeMax, "属性上限");
    FIELD(int, showType, "显示格式");
    FIELD(int, beilv, "倍率");
};

/// One change of an attribute.
class addAttributeItem : public Object {
    CLASS(addAttributeItem, Object);

public:
    FIELD(emAbilityType, abilitytype);
    FIELD(std::string, abilityStr);
    FIELD(float, abliityValue);
    FIELD(int, idx);
};

/// Honour ranking entries with their layout size.
class HonourRankData : public Object {
    CLASS(HonourRankData, Object);

public:
    FIELD(int, id, "id");
    FIELD(std::string, name, "name");
    FIELD(std::string, op, "op");
    FIELD(int, width, "width");
    FIELD(int, height, "height");
    FIELD(std::string, pro1, "pro1");
    FIELD(std::string, pro2, "pro2");
    FIELD(std::string, pro3, "pro3");
};

/// 3v3 ranks with their star counts and images.
class PVP3v3Info : public Object {
    CLASS(PVP3v3Info, Object);

public:
    FIELD(int, m_DuanWeiIndex, "段位索引");
    FIELD(std::string, m_DuanWeiName, "段位");
    FIELD(int, m_StarNum, "星数");
    FIELD(std::string, m_DuanWeiImage, "图片名");
};

/// Trading-house categories and query types.
class TradingInfo : public Object {
    CLASS(TradingInfo, Object);

public:
    FIELD(int, m_Index, "编号");
    FIELD(int, m_TradingGroup, "大类");
    FIELD(std::string, TradingItemName, "子类名");
    FIELD(int, TradingItemType, "查询类型");
};

/// Member limit per guild level.
class GuildMaxCount : public Object {
    CLASS(GuildMaxCount, Object);

public:
    FIELD(u32, guildlvl, "行会等级");
    FIELD(u32, maxCount, "行会人数上限");
};

/// Consumables offered by systems, with price and where to get them.
class SomeConsumableDatas : public Object {
    CLASS(SomeConsumableDatas, Object);

public:
    FIELD(std::string, systemName, "systemName");
    FIELD(int, itemID, "id");
    FIELD(std::string, itemName, "itemName");
    FIELD(std::string, moneyIcon, "moneyIcon");
    FIELD(int, needMoney, "needMoney");
    FIELD(std::string, getPath, "getPath");
};
