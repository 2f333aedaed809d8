// What becomes of each file of the tables.
#include "client/combat/skill_data_manager.hpp"
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/flow/roles/name_class.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "engine/assets/assets.hpp"

void GameDBConfig::AddLoadFile() {
    HOT_OVERLOAD(AddLoadFile);
    const auto table = [this](const char* name, const ResourceLoader::OnLoaded& loader) {
        AddLoadFile(UtilityConfig::csvDataBundleName, name, loader, EmLoadType::Bundle);
    };
    const auto looks = [this](const std::string& name, const ResourceLoader::OnLoaded& loader) {
        AddLoadFile(lowerCase(UtilityConfig::strPlayerAvatarJsonPath + name + ".bytes"), name, loader,
                    EmLoadType::Bundle);
    };
    table("allMessage", on<&GameDBConfig::LoadAllMsgDone>(this));
    table("clientdb_gameConst", on<&GameDBConfig::LoadGameConstDone>(this));
    table("mydb_item_base_tbl", on<&GameDBConfig::LoadItemBase>(this));
    table("mydb_effect_base_tbl", on<&GameDBConfig::LoadItemEffect>(this));
    table("mydb_mappreloadinfo_tbl", on<&GameDBConfig::LoadMapPreLoadInfoDone>(this));
    table("mydb_mapinfo_tbl", on<&GameDBConfig::LoadMapInfoDone>(this));
    table("mydb_monster_tbl", on<&GameDBConfig::LoadMonsterInfoDone>(this));
    table("mydb_npcgen_tbl", on<&GameDBConfig::LoadNPCInfoDone>(this));
    table("mydb_struckhub_tbl", on<&GameDBConfig::LoadStruckInfoDone>(this));
    table("mydb_uisound_tbl", on<&GameDBConfig::LoadUISoundInfoDone>(this));
    table("mydb_soundlist_tbl", on<&GameDBConfig::LoadSoundInfoDone>(this));
    table("mydb_questdata_tbl", on<&GameDBConfig::LoadTaskInfoCsvDone>(this));
    table("mydb_magicbuff_tbl", on<&GameDBConfig::LoadMagicBuffDataDone>(this));
    table("mydb_magic_tbl", on<&GameDBConfig::LoadMagicInfoDataDone>(this));
    table("clientdb_chat_translate_tbl", on<&GameDBConfig::LoadChatTransLateDone>(this));
    table("mydb_randomname_tbl", on<&GameDBConfig::LoadNameTable>(this));
    table("clientdb_minimapgate_tbl", on<&GameDBConfig::LoadMiniMapGate>(this));
    table("mydb_PlayerSettingPickup", on<&GameDBConfig::LoadPlayerSettingPickupInfo>(this));
    table("mydb_PlayerSettingGame", on<&GameDBConfig::LoadPlayerSettingGameInfo>(this));
    table("mydb_questtarget_tbl", on<&GameDBConfig::LoadqusttionTarget>(this));
    table("mydb_product_tbl", on<&GameDBConfig::LoadProductDone>(this));
    table("mydb_minimapgen_tbl", on<&GameDBConfig::LoadMiniBossInfoDone>(this));
    table("mydb_drugbuff_tbl", on<&GameDBConfig::LoadDrugBuffDataDone>(this));
    looks("bodyfemale", on<&GameDBConfig::LoadBodyFemaleAnimaFrameInfo>(this));
    looks("bodymale", on<&GameDBConfig::LoadBodyMaleAnimaFrameInfo>(this));
    looks("weaponfemale", on<&GameDBConfig::LoadWeaponFemaleAnimaFrameInfo>(this));
    looks("weaponmale", on<&GameDBConfig::LoadWeaponMaleAnimaFrameInfo>(this));
    looks("doulifemale", on<&GameDBConfig::LoadDouLiFemaleliAnimaFrameInfo>(this));
    looks("doulimale", on<&GameDBConfig::LoadDouLiMaleliAnimaFrameInfo>(this));
    AddLoadFile("resourcesab/config/guide.bytes", "guide", on<&GameDBConfig::LoadAllGuide>(this), EmLoadType::Bundle);
}
void GameDBConfig::AddLoadFile(const std::string& abName, const std::string& resName,
                               const ResourceLoader::OnLoaded& callBack, EmLoadType loadType) {
    HOT_OVERLOAD(AddLoadFile, abName, resName, callBack, loadType);
    const auto file = make<FileConfig>();
    file->abName = abName;
    file->resName = resName;
    file->callBack = callBack;
    file->loadType = loadType;
    listLoadFile.add(file);
}

/// Hands over the file, if it came. It counts as done in any case: the game waits for all of them.
template<class F>
static void takeFile(GameDBConfig& config, const Ref<LoadedRes>& res, std::string_view loader, F&& store) {
    guarded(loader, [&] {
        if (const auto file = res ? res->obj.as<DataAsset>() : nullptr) store(file);
    });
    config.LoadOneCSVDone();
}
template<class F>
static void take(GameDBConfig& config, const Ref<LoadedRes>& res, std::string_view loader, F&& store) {
    takeFile(config, res, loader, [&](const Ref<DataAsset>& file) { store(file->bytes); });
}

/// Each line that has an end; what follows the last one stays. No table of the game is nearly as long as may be.
template<class F> static void eachEndedLine(std::string_view& text, F&& use) {
    constexpr int most = 200'000;
    int count = 0;
    while (const auto line = takeLine(text)) {
        if (++count > most) {
            logWarning("a table has more than " + std::to_string(most) + " rows: the others are left out");
            text = {};
            return;
        }
        use(*line);
    }
}

// ---- Large tables: their rows stay as they are until somebody asks for them ----

static Ref<GameCsvBaseData> tableOf(const Ref<DataAsset>& file, bool keyBoUnit32) {
    const auto table = make<GameCsvBaseData>();
    std::string_view rest = file->bytes;
    const auto titles = takeLine(rest);
    if (!titles) return table;
    table->title = CsvStream::ToArry(std::string(*titles));
    constexpr std::size_t shortLine = 128;
    table->dicBase.reserve(static_cast<int>(rest.size() / shortLine));
    int unfit = 0;
    eachEndedLine(rest, [&](std::string_view line) {
        const std::size_t comma = line.find(',');
        if (comma == line.npos) return;
        std::string key(line.substr(0, comma));
        u32 number;
        if (!keyBoUnit32) {
            std::ranges::replace_if(
                key, [](char c) { return static_cast<signed char>(c) < 0; }, '?');
            table->dicBase.set(key, {file, line});
        } else if (!trimmed(key).empty() && parseText(key, number)) {
            table->dicBase.set(number, {file, line});
        } else {
            ++unfit;
        }
    });
    if (unfit) logWarning("a table has " + std::to_string(unfit) + " rows whose keys are no numbers");
    return table;
}
Ref<GameCsvBaseData> GameDBConfig::ToGameCsvBaseData(const Bytes& bytes, bool keyBoUnit32) {
    HOT_STATIC(ToGameCsvBaseData, bytes, keyBoUnit32);
    const auto file = make<DataAsset>();
    file->bytes = bytes;
    return tableOf(file, keyBoUnit32);
}
void GameDBConfig::keepLines(const Ref<LoadedRes>& res, GameCsvDataType type) {  // C++ only
    takeFile(*this, res, enumInfo(type).find(static_cast<i64>(type))->name, [&](const Ref<DataAsset>& file) {
        const bool byNumber = type != GameCsvDataType::StruckInfo;
        // The largest have 12 MB: copying them would take longer than the rest of the work.
        const auto table = hot<&GameDBConfig::ToGameCsvBaseData>.patch ? ToGameCsvBaseData(file->bytes, byNumber)
                                                                       : tableOf(file, byNumber);
        table->type = type;
        dicGameCsvData.set(type, table);
    });
}

void GameDBConfig::LoadAllMsgDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadAllMsgDone, res, userData);
    keepLines(res, GameCsvDataType::AllMessage);
}
void GameDBConfig::LoadGameConstDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadGameConstDone, res, userData);
    keepLines(res, GameCsvDataType::GameConst);
}
void GameDBConfig::LoadItemBase(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadItemBase, res, userData);
    keepLines(res, GameCsvDataType::ItemBase);
}
void GameDBConfig::LoadItemEffect(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadItemEffect, res, userData);
    keepLines(res, GameCsvDataType::EffectBase);
}
void GameDBConfig::LoadMapPreLoadInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMapPreLoadInfoDone, res, userData);
    keepLines(res, GameCsvDataType::MapPreLoadInfo);
}
void GameDBConfig::LoadMapInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMapInfoDone, res, userData);
    keepLines(res, GameCsvDataType::MapInfo);
}
void GameDBConfig::LoadMonsterInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMonsterInfoDone, res, userData);
    keepLines(res, GameCsvDataType::MonsterInfo);
}
void GameDBConfig::LoadNPCInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadNPCInfoDone, res, userData);
    keepLines(res, GameCsvDataType::NPC);
}
void GameDBConfig::LoadStruckInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadStruckInfoDone, res, userData);
    keepLines(res, GameCsvDataType::StruckInfo);
}
void GameDBConfig::LoadTaskInfoCsvDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadTaskInfoCsvDone, res, userData);
    keepLines(res, GameCsvDataType::TaskInfo);
}
void GameDBConfig::LoadMagicBuffDataDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMagicBuffDataDone, res, userData);
    keepLines(res, GameCsvDataType::MagicBuff);
}
void GameDBConfig::LoadChatTransLateDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadChatTransLateDone, res, userData);
    keepLines(res, GameCsvDataType::ChatTransLate);
}

// ---- Small tables: read at once ----

/// Each line but the first. Here the last one needs no end.
template<class F> static void eachLine(std::string_view text, F&& use) {
    if (!takeLine(text)) return;
    eachEndedLine(text, [&](std::string_view line) { use(std::string(line)); });
    if (!text.empty()) use(std::string(text));
}
template<class Row, class F> static void eachRow(std::string_view text, F&& use) {
    std::string_view rest = text;
    const Columns columns(Row::classInfo(), CsvStream::ToArry(std::string(takeLine(rest).value_or(""))));
    eachLine(text, [&](const std::string& line) { use(rowFromLine(columns, line).template as<Row>()); });
}

void GameDBConfig::LoadUISoundInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadUISoundInfoDone, res, userData);
    take(*this, res, "LoadUISoundInfoDone", [&](const Bytes& bytes) {
        eachRow<VyGameData::SoundInfo>(bytes, [&](const auto& row) { m_UISoundInfoDic.set(row->id, row); });
    });
}
void GameDBConfig::LoadSoundInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadSoundInfoDone, res, userData);
    take(*this, res, "LoadSoundInfoDone", [&](const Bytes& bytes) {
        eachRow<VyGameData::SoundInfo>(bytes, [&](const auto& row) { m_SoundInfoDic.set(row->id, row); });
    });
}
void GameDBConfig::LoadMagicInfoDataDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMagicInfoDataDone, res, userData);
    take(*this, res, "LoadMagicInfoDataDone", [&](const Bytes& bytes) {
        const auto skills = SkillDataManager::Instance();
        eachRow<SkillBaseData>(bytes, [&](const auto& row) {
            m_SkillBaseDataDic.set(skills->GetKeyBySkillID(row->nSkillID, row->nLevel), row);
        });
    });
}
void GameDBConfig::LoadNameTable(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadNameTable, res, userData);
    take(*this, res, "LoadNameTable", [](const Bytes& bytes) {
        eachLine(bytes, [](const std::string& line) {
            const auto cells = CsvStream::ToArry(line);
            if (cells.size() < 4) return;
            const auto names = NameClass::Instance();
            names->xing = cells[1];
            names->nan = cells[2];
            names->nv = cells[3];
        });
    });
}
void GameDBConfig::LoadMiniMapGate(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMiniMapGate, res, userData);
    take(*this, res, "LoadMiniMapGate", [&](const Bytes& bytes) {
        eachRow<MiniMapGate>(bytes, [&](const auto& row) { m_MiniMapGate.set(row->sortID, row); });
    });
}
void GameDBConfig::LoadPlayerSettingPickupInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadPlayerSettingPickupInfo, res, userData);
    take(*this, res, "LoadPlayerSettingPickupInfo", [&](const Bytes& bytes) {
        m_PlayerSettingPickupInfoDic.clear();
        eachRow<PlayerSettingPickupInfo>(bytes, [&](const auto& row) {
            if (!m_PlayerSettingPickupInfoDic.has(row->m_PickupType))
                m_PlayerSettingPickupInfoDic.set(row->m_PickupType, {});
            m_PlayerSettingPickupInfoDic[row->m_PickupType].set(row->m_Index, row);
        });
    });
}
void GameDBConfig::LoadPlayerSettingGameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadPlayerSettingGameInfo, res, userData);
    take(*this, res, "LoadPlayerSettingGameInfo", [&](const Bytes& bytes) {
        m_PlayerGameSettingInfoDic.clear();
        eachRow<PlayerGameSettingInfo>(bytes,
                                       [&](const auto& row) { m_PlayerGameSettingInfoDic.set(row->m_Index, row); });
    });
}
void GameDBConfig::LoadqusttionTarget(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadqusttionTarget, res, userData);
    take(*this, res, "LoadqusttionTarget", [&](const Bytes& bytes) {
        m_TaskTargetDic.clear();
        eachRow<VyGameData::TaskTarget>(bytes, [&](const auto& row) { m_TaskTargetDic.set(row->questID, row); });
    });
}
void GameDBConfig::LoadProductDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadProductDone, res, userData);
    take(*this, res, "LoadProductDone", [](const Bytes& bytes) {
        const ProductManager::Products products;
        eachLine(bytes, [&](const std::string& line) {
            const auto cells = CsvStream::ToArry(line);
            if (cells.size() < 7) return;
            const auto number = [&](int i) { return ValueComFunc::ToSafeInt32(cells[i], 0); };
            const auto text = [&](int i) { return ValueComFunc::ToSafeString(cells[i], ""); };
            if (number(2) != static_cast<int>(SDKDataManager::Instance()->platformId)) return;
            products.set(number(5),
                         make<Product>(text(4), text(1), number(5), text(6), static_cast<ProductType>(number(3))));
        });
        ProductManager::Instance()->SetProducts(products);
    });
}
void GameDBConfig::LoadMiniBossInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMiniBossInfoDone, res, userData);
    take(*this, res, "LoadMiniBossInfoDone", [&](const Bytes& bytes) {
        eachRow<MiniMapInitShow>(bytes, [&](const auto& row) { m_MiniBossDic.add(row); });
    });
}
void GameDBConfig::LoadDrugBuffDataDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadDrugBuffDataDone, res, userData);
    take(*this, res, "LoadDrugBuffDataDone", [&](const Bytes& bytes) {
        eachRow<VyGameData::DrugBuffInfo>(bytes, [&](const auto& row) { m_DrugBuffInfoDic.set(row->buffid, row); });
    });
}
void GameDBConfig::LoadAllGuide(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadAllGuide, res, userData);
    take(*this, res, "LoadAllGuide", [](const Bytes& bytes) { VyGuideManager::Instance()->LoadFile(bytes); });
}
