// The game's tables.
#pragma once
#include "client/combat/skill_base_data.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_csv_base_data.hpp"
#include "client/data/config/rows/crafting.hpp"
#include "client/data/config/rows/creatures.hpp"
#include "client/data/config/rows/displays.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/functions.hpp"
#include "client/data/config/rows/growth.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/data/config/rows/settings.hpp"
#include "client/data/config/rows/tasks.hpp"
#include "client/flow/login/notice_go_data.hpp"
#include "client/foundation/singleton.hpp"
#include "client/panels/social/chat_trans_late_data.hpp"
#include "client/quests/runtime/task_guide.hpp"
#include "client/quests/task_info.hpp"
#include "client/world/actors/animation/anim_frame_info.hpp"
#include "client/world/map/tiles/map_rows.hpp"
#include "engine/scene/schedule.hpp"

ENUM(EmLoadType, int, Bundle, Csv)  // whether a file comes with the content, or may be newer

class FileConfig : public Object {
    CLASS(FileConfig, Object);

public:
    FIELD(EmLoadType, loadType);
    FIELD(std::string, abName);
    FIELD(std::string, resName);
    FIELD(ResourceLoader::OnLoaded, callBack);
};

/// A file that is wanted as bytes. Scripts may keep a list of them; the client has none.
class GameDBLoadingParam : public Object {
    CLASS(GameDBLoadingParam, Object);

public:
    using OnBytes = Callback<void(std::string, Bytes)>;  // the file's name and what it holds
    FIELD(std::string, path);
    FIELD(OnBytes, finishDelegate);
};

/// The tables and their loaders, which scripts may replace. LINES stay as they are until somebody asks for one; ROWS
/// are read at once, in table_loaders.cpp.
#define GAME_TABLES(LINES, ROWS)                                               \
    LINES(LoadAllMsgDone, "allMessage", AllMessage)                            \
    LINES(LoadGameConstDone, "clientdb_gameConst", GameConst)                  \
    LINES(LoadItemBase, "mydb_item_base_tbl", ItemBase)                        \
    LINES(LoadItemEffect, "mydb_effect_base_tbl", EffectBase)                  \
    LINES(LoadMapPreLoadInfoDone, "mydb_mappreloadinfo_tbl", MapPreLoadInfo)   \
    LINES(LoadMapInfoDone, "mydb_mapinfo_tbl", MapInfo)                        \
    LINES(LoadMonsterInfoDone, "mydb_monster_tbl", MonsterInfo)                \
    LINES(LoadNPCInfoDone, "mydb_npcgen_tbl", NPC)                             \
    LINES(LoadStruckInfoDone, "mydb_struckhub_tbl", StruckInfo)                \
    ROWS(LoadUISoundInfoDone, "mydb_uisound_tbl")                              \
    ROWS(LoadSoundInfoDone, "mydb_soundlist_tbl")                              \
    LINES(LoadTaskInfoCsvDone, "mydb_questdata_tbl", TaskInfo)                 \
    LINES(LoadMagicBuffDataDone, "mydb_magicbuff_tbl", MagicBuff)              \
    ROWS(LoadMagicInfoDataDone, "mydb_magic_tbl")                              \
    LINES(LoadChatTransLateDone, "clientdb_chat_translate_tbl", ChatTransLate) \
    ROWS(LoadNameTable, "mydb_randomname_tbl")                                 \
    ROWS(LoadMiniMapGate, "clientdb_minimapgate_tbl")                          \
    ROWS(LoadPlayerSettingPickupInfo, "mydb_PlayerSettingPickup")              \
    ROWS(LoadPlayerSettingGameInfo, "mydb_PlayerSettingGame")                  \
    ROWS(LoadqusttionTarget, "mydb_questtarget_tbl")                           \
    ROWS(LoadProductDone, "mydb_product_tbl")                                  \
    ROWS(LoadMiniBossInfoDone, "mydb_minimapgen_tbl")                          \
    ROWS(LoadDrugBuffDataDone, "mydb_drugbuff_tbl")

class GameDBConfig : public SingletonTemplate<GameDBConfig> {
    CLASS(GameDBConfig, SingletonTemplate<GameDBConfig>);

public:
    /// Loads all files; `callback` runs once, when the last one is done, whatever became of them.
    void Init(const Callback<void()>& callback);
    void AddLoadFile();
    void AddLoadFile(const std::string& abName, const std::string& resName, const ResourceLoader::OnLoaded& callBack,
                     EmLoadType loadType);
    void LoadDataFile();
    void LoadOneCSVDone();

    // ---- What becomes of each file ----
#define LOADER_(name, ...) void name(const Ref<LoadedRes>& res, const Value& userData);
    GAME_TABLES(LOADER_, LOADER_)
    EACH(LOADER_, LoadBodyFemaleAnimaFrameInfo, LoadBodyMaleAnimaFrameInfo, LoadWeaponFemaleAnimaFrameInfo,
         LoadWeaponMaleAnimaFrameInfo, LoadDouLiFemaleliAnimaFrameInfo, LoadDouLiMaleliAnimaFrameInfo, LoadAllGuide,
         LoadWingFemaleAnimaFrameInfo, LoadWingMaleAnimaFrameInfo, LoadMonsterBodyAnimaFrameInfo)
#undef LOADER_

    Steps LoadCvsFile(const Ref<FileConfig>& fileConfig);  // from the packaged folder; for scripts
    static Ref<GameCsvBaseData> ToGameCsvBaseData(const Bytes& bytes, bool keyBoUnit32);
    void InitTipsCSV();  // does nothing: there to be patched

    // ---- Large tables: a row is read when it is first asked for. None when there is no such row ----
    Ref<ItemBase> GetItemBase(int id);
    Ref<EffectBase> GetEffectBase(int id);
    Ref<MapInfo> GetMapInfo(u32 id);
    Ref<MapPreLoadInfo> GetMapPreLoadInfo(u32 id);
    Ref<VyGameData::MonsterInfo> GetMonsterInfo(u32 monsterID);
    Ref<VyGameData::NPCInfo> GetNpcInfo(u32 id);
    Ref<VyGameData::StruckInfo> getDamageHud(const std::string& key);
    Ref<TaskInfo> getTaskInfo(u32 id);
    Ref<VyGameData::MagicBuffInfo> getMagicBuffInfo(u32 id);
    Ref<ChatTransLateData> GetChatTranslateData(u32 mapid);
    Ref<NeigongData> GetNeigongData(int id);  // no file fills that table: scripts may patch it
    Ref<GameCsvBaseData> GetAllMessage();
    Ref<GameCsvBaseData> GetGameConst();
    int getDicCount(GameCsvDataType type);  // rows not yet read

    // ---- Small tables ----
    Ref<VyGameData::DrugBuffInfo> getDrugBuffInfo(u32 id);
    Ref<MiniMapGate> GetMapGate(u32 id);
    Ref<PlayerGameSettingInfo> GetPlayerGameSettingInfo(int index);

    template<class K, class Row> using Table = Dict<K, Ref<Row>>;
    using Tables = Table<GameCsvDataType, GameCsvBaseData>;
    using Skills = Table<std::string, SkillBaseData>;
    using Sounds = Table<int, VyGameData::SoundInfo>;
    using DrugBuffs = Table<u32, VyGameData::DrugBuffInfo>;
    using TaskTargets = Table<u32, VyGameData::TaskTarget>;
    using Gates = Table<u32, MiniMapGate>;
    using Pickups = Dict<int, Table<int, PlayerSettingPickupInfo>>;
    using GameSettings = Table<int, PlayerGameSettingInfo>;
    FIELD(Tables, dicGameCsvData);
    FIELD(Skills, m_SkillBaseDataDic);  // by id and level, one behind the other: SkillDataManager::GetKeyBySkillID
    FIELD(Sounds, m_UISoundInfoDic);
    FIELD(Sounds, m_SoundInfoDic);
    FIELD(DrugBuffs, m_DrugBuffInfoDic);
    FIELD(TaskTargets, m_TaskTargetDic);
    FIELD(Gates, m_MiniMapGate);
    FIELD(Pickups, m_PlayerSettingPickupInfoDic);  // by type, then by index
    FIELD(GameSettings, m_PlayerGameSettingInfoDic);
    FIELD(List<Ref<MiniMapInitShow>>, m_MiniBossDic);

    // ---- The pictures of each look, by its id, then by animation ----
    using Looks = Dict<std::string, Table<std::string, VyAnimFrameInfo>>;
    FIELD(Looks, m_DicBodyMaleAnimaFrameInfo);
    FIELD(Looks, m_DicBodyFemaleAnimaFrameInfo);
    FIELD(Looks, m_DicWeaponMaleAnimaFrameInfo);
    FIELD(Looks, m_DicWeaponFemaleAnimaFrameInfo);
    FIELD(Looks, m_DicWingMaleAnimaFrameInfo);
    FIELD(Looks, m_DicWingFemaleAnimaFrameInfo);
    FIELD(Looks, m_DicDouliMaleAnimaFrameInfo);
    FIELD(Looks, m_DicDouliFemaleAnimaFrameInfo);
    FIELD(Looks, m_DicMonsterBodyAnimaFrameInfo);

    // ---- Filled by the scripts ----
    using Recipes = Table<int, HechengBaseData>;
    using Titles = Table<std::string, ChenghaoData>;
    using Activities = Table<int, DailyActivity>;
    using Speeches = Table<u32, VyGameData::MonsterSpeak>;
    using DailyTasks = Table<int, DailyTask>;
    using NpcDialogs = Table<int, NPCOpenDialog>;
    using TaskGuides = Table<int, TaskGuide>;
    using NoticeLinks = Table<int, NoticeGoData>;
    using Faces = Table<std::string, FaceImageData>;
    using Pills = Table<int, DengjidanData>;
    using Functions = Table<int, GongNengKaiQiData>;
    FIELD(List<std::string>, m_strMaskWordArray) = {""};  // banned
    FIELD(Recipes, m_EquipSynDataDic);
    FIELD(List<Ref<ExchangeBaseData>>, m_ExchangeDataDic);
    FIELD(List<Ref<MoshiBaseData>>, m_MoshiDataList);
    FIELD(Titles, m_chenghaoDatadic);
    FIELD(Activities, m_dailyActivityDic);
    FIELD(Speeches, m_MonsterSpeakDataDic);  // by the pet's base id
    FIELD(DailyTasks, m_dailyTaskDic);       // by NPC
    FIELD(NpcDialogs, m_NPCOpenDialogDic);   // by NPC
    FIELD(TaskGuides, m_taskGuideDic);
    FIELD(NoticeLinks, m_NoticeGoDataDic);
    FIELD(Faces, m_FaceImageDataDic);
    FIELD(Pills, m_dengjidanDic);              // by item
    FIELD(Functions, m_GongNengKaiQiDataDic);  // by quest
    FIELD(List<Ref<VyGameData::ResourceInfo>>, m_ResourceList);

    FIELD(int, MAXCSVFile);
    FIELD(int, loadDoneCSVAmount);
    FIELD(List<Ref<FileConfig>>, listLoadFile);
    FIELD(List<Ref<GameDBLoadingParam>>, loadingList);
    FIELD(Callback<void()>, onCallBack);

private:
    void request(const Ref<FileConfig>& file);
    void keepLines(const Ref<LoadedRes>& res, GameCsvDataType type);
    void keepLooks(const Ref<LoadedRes>& res, Looks GameDBConfig::*);
};
