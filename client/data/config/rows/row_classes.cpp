/*
 * Makes the row classes known to the rest of the program. One call of addRowClasses passes the
 * whole list to a helper, which registers each class by name and then permits it in content. The
 * check for unknown columns in the table loaders goes through the classes that Names holds, so
 * this has to run before the first table is read.
 */
#include "client/classes.hpp"
#include "client/data/config/rows/bosses.hpp"
#include "client/data/config/rows/crafting.hpp"
#include "client/data/config/rows/creatures.hpp"
#include "client/data/config/rows/displays.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/functions.hpp"
#include "client/data/config/rows/growth.hpp"
#include "client/data/config/rows/growth_values.hpp"
#include "client/data/config/rows/instances.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/data/config/rows/settings.hpp"
#include "client/data/config/rows/tasks.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

/// Rows are what content is made of.
template<class... Row> static void addRows() {
    // Both calls get the same list, so a row class can't be permitted in content without having a
    // name as well.
    Names::add<Row...>();
    Content::allow<Row...>();
}

// Adding a row class takes two steps here: the include of its header and an entry in the list.
void addRowClasses() {
    // The list is alphabetical without regard to case, with the members of VyGameData sorted under
    // V. This makes a missing or doubled entry easy to spot.
    addRows<addAttributeItem, AttributeName, BaozangItemData, BossData, BossInfoConfig, BossInfoMapOT, BossInfoOneTab,
            BossJifenData, BossMapInfo, BranchTaskData, CangHaiData, ChenghaoData, DailyActivity, DailyTask,
            DengjidanData, EffectBase, ExchangeBaseData, ExchangeXiuwei, FaceImageData, FaceInfo, FenJieItemData,
            FenJieItemInfo, FubenShizheData, FunctionLingQuData, FunctionOpenData, GodwingsData, GongNengDaoJiShiData,
            GongNengKaiFuDaoJiShiData, GongNengKaiQiData, GuajiData, GuildMaxCount, HechengBaseData,
            HeChengTypeInfoData, HonourRankData, ItemBase, jsonBossJifenData, jsonChenghaoData, jsonGodwingData,
            jsonLiantiData, JsonLunhuiData, jsonMoshiData, JsonNeigongData, JsonRuyiData, JsonShenluData, JsonWuhunData,
            JsonXiuweiData, jsonZhanshenData, Jsonzhuansheng1Data, JsonZhulingData, JYBossData, KaiqiInfo, LevelMapData,
            LoadingTips, LunhuiData, MoshiBaseData, NeigongData, NPCOpenDialog, PersonBossData, PetInfo,
            PlayerGameSettingInfo, PlayerSettingPickupInfo, PVP3v3Info, QianghuaData, RecycleActivity, RuyiNewData,
            RuYiRankData, SGBossData, ShenBingInfo, ShenluData, ShenluGotoData, ShenqiInfo, SomeConsumableDatas,
            SWYFubenInfo, TaoZhuangDatas, TimeActivity, TiShengData, ToStrongData, TradingInfo, UpgradeReward,
            VIPDescritionInfo, VyGameData::DrugBuffInfo, VyGameData::MagicBuffInfo, VyGameData::MonsterInfo,
            VyGameData::MonsterSpeak, VyGameData::NPCInfo, VyGameData::Playerability, VyGameData::ResourceInfo,
            VyGameData::SoundInfo, VyGameData::stItemIdNum, VyGameData::StruckInfo, VyGameData::TaskTarget,
            VyGameData::VoiceJsonData, WeiMingDataInfo, WuhunNeigongzhi, YBXSbossData, ZhanshenData, ZhulingData>();
    // Gets a name but isn't passed to Content::allow, which is why it stands apart from the list.
    Names::add<SpecailEffectProerty>();
}
