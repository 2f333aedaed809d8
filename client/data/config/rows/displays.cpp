/*
 * Describes the row classes of displays.hpp, which hold fields and no computed values.
 */
#include "displays.hpp"

DESCRIBE_ALL(VyGameData::SoundInfo, VyGameData::ResourceInfo, FaceImageData, FaceInfo, LoadingTips, AttributeName,
             addAttributeItem, VyGameData::VoiceJsonData, HonourRankData, PVP3v3Info, TradingInfo, GuildMaxCount,
             SomeConsumableDatas)
