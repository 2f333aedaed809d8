#include "game_db_config.hpp"

DESCRIBE_ALL(FileConfig)

DESCRIBE(GameDBConfig) {
    EACH(METHOD_, TABLE_LOADERS)
    OVERLOAD(AddLoadFile);
    OVERLOAD(AddLoadFile, const std::string&, const std::string&, const ResourceLoader::OnLoaded&, EmLoadType);
    METHODS(Init, LoadDataFile, LoadCvsFile, ToGameCsvBaseData, LoadOneCSVDone, InitTipsCSV, GetItemBase, GetEffectBase,
            GetMapInfo, GetMapPreLoadInfo, GetMonsterInfo, GetNpcInfo, getDamageHud, getTaskInfo, getMagicBuffInfo,
            GetChatTranslateData, GetNeigongData, GetAllMessage, GetGameConst, getDicCount, getDrugBuffInfo, GetMapGate,
            GetPlayerGameSettingInfo);
    READONLY(Instance, Instance);
}

void GameDBConfig::Init(const Callback<void()>& callback) {
    HOT(Init, callback);
    logOnce("GameDBConfig::Init isn't built yet");
    if (callback) callback();
}
void GameDBConfig::LoadOneCSVDone() {
    HOT(LoadOneCSVDone);
    logOnce("GameDBConfig::LoadOneCSVDone isn't built yet");
}
void GameDBConfig::AddLoadFile() {
    HOT_OVERLOAD(AddLoadFile);
    logOnce("GameDBConfig::AddLoadFile isn't built yet");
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
void GameDBConfig::LoadDataFile() {
    HOT(LoadDataFile);
    logOnce("GameDBConfig::LoadDataFile isn't built yet");
}
#define TABLE_LOADER_(name)                                                     \
    void GameDBConfig::name(const Ref<LoadedRes>& res, const Value& userData) { \
        HOT(name, res, userData);                                               \
        logOnce("GameDBConfig::" #name " isn't built yet");                     \
        LoadOneCSVDone();                                                       \
    }
EACH(TABLE_LOADER_, TABLE_LOADERS)
Steps GameDBConfig::LoadCvsFile(const Ref<FileConfig>& fileConfig) {
    HOT(LoadCvsFile, fileConfig);
    logOnce("GameDBConfig::LoadCvsFile isn't built yet");
    return {};
}
Ref<GameCsvBaseData> GameDBConfig::ToGameCsvBaseData(const Bytes& bytes, bool keyBoUnit32) {
    HOT_STATIC(ToGameCsvBaseData, bytes, keyBoUnit32);
    logOnce("GameDBConfig::ToGameCsvBaseData isn't built yet");
    return make<GameCsvBaseData>();
}
void GameDBConfig::InitTipsCSV() { HOT(InitTipsCSV); }

Ref<GameCsvBaseData> GameDBConfig::GetAllMessage() {
    HOT(GetAllMessage);
    return dicGameCsvData.get(GameCsvDataType::AllMessage);
}
Ref<GameCsvBaseData> GameDBConfig::GetGameConst() {
    HOT(GetGameConst);
    return dicGameCsvData.get(GameCsvDataType::GameConst);
}
int GameDBConfig::getDicCount(GameCsvDataType type) {
    HOT(getDicCount, type);
    const auto table = dicGameCsvData.get(type);
    return table ? table->dicBase.size() : 0;
}
Ref<VyGameData::DrugBuffInfo> GameDBConfig::getDrugBuffInfo(u32 id) {
    HOT(getDrugBuffInfo, id);
    return m_DrugBuffInfoDic.get(id);
}
Ref<MiniMapGate> GameDBConfig::GetMapGate(u32 id) {
    HOT(GetMapGate, id);
    return m_MiniMapGate.get(id);
}
Ref<PlayerGameSettingInfo> GameDBConfig::GetPlayerGameSettingInfo(int index) {
    HOT(GetPlayerGameSettingInfo, index);
    return m_PlayerGameSettingInfoDic.get(index);
}

Ref<ItemBase> GameDBConfig::GetItemBase(int id) {
    HOT(GetItemBase, id);
    logOnce("GameDBConfig::GetItemBase isn't built yet");
    return nullptr;
}
Ref<EffectBase> GameDBConfig::GetEffectBase(int id) {
    HOT(GetEffectBase, id);
    logOnce("GameDBConfig::GetEffectBase isn't built yet");
    return nullptr;
}
Ref<MapInfo> GameDBConfig::GetMapInfo(u32 id) {
    HOT(GetMapInfo, id);
    logOnce("GameDBConfig::GetMapInfo isn't built yet");
    return nullptr;
}
Ref<MapPreLoadInfo> GameDBConfig::GetMapPreLoadInfo(u32 id) {
    HOT(GetMapPreLoadInfo, id);
    logOnce("GameDBConfig::GetMapPreLoadInfo isn't built yet");
    return nullptr;
}
Ref<VyGameData::MonsterInfo> GameDBConfig::GetMonsterInfo(u32 monsterID) {
    HOT(GetMonsterInfo, monsterID);
    logOnce("GameDBConfig::GetMonsterInfo isn't built yet");
    return nullptr;
}
Ref<VyGameData::NPCInfo> GameDBConfig::GetNpcInfo(u32 id) {
    HOT(GetNpcInfo, id);
    logOnce("GameDBConfig::GetNpcInfo isn't built yet");
    return nullptr;
}
Ref<VyGameData::StruckInfo> GameDBConfig::getDamageHud(const std::string& key) {
    HOT(getDamageHud, key);
    logOnce("GameDBConfig::getDamageHud isn't built yet");
    return nullptr;
}
Ref<TaskInfo> GameDBConfig::getTaskInfo(u32 id) {
    HOT(getTaskInfo, id);
    logOnce("GameDBConfig::getTaskInfo isn't built yet");
    return nullptr;
}
Ref<VyGameData::MagicBuffInfo> GameDBConfig::getMagicBuffInfo(u32 id) {
    HOT(getMagicBuffInfo, id);
    logOnce("GameDBConfig::getMagicBuffInfo isn't built yet");
    return nullptr;
}
Ref<ChatTransLateData> GameDBConfig::GetChatTranslateData(u32 mapid) {
    HOT(GetChatTranslateData, mapid);
    logOnce("GameDBConfig::GetChatTranslateData isn't built yet");
    return nullptr;
}
Ref<NeigongData> GameDBConfig::GetNeigongData(int id) {
    HOT(GetNeigongData, id);
    logOnce("GameDBConfig::GetNeigongData isn't built yet");
    return nullptr;
}
