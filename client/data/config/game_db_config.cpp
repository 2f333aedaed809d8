/*
 * Loads the table files and looks rows up in them. Init() lists the files and LoadDataFile()
 * requests each; a file's loader reports through LoadOneCSVDone(), which runs onCallBack when the
 * count reaches MAXCSVFile. Rows of large tables are then read on demand by way of
 * GameCsvBaseData::find(), while those of small tables are taken straight from their dictionaries.
 */
#include "game_db_config.hpp"
#include "client/data/config/csv_loader.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "engine/assets/assets.hpp"
#include "engine/device/device.hpp"
#include "engine/web/web.hpp"

DESCRIBE_ALL(FileConfig, GameDBLoadingParam)

DESCRIBE(GameDBConfig) {
    OVERLOAD(AddLoadFile);
    OVERLOAD(AddLoadFile, const std::string&, const std::string&, const ResourceLoader::OnLoaded&, EmLoadType);
}

// ---- Loading ----

void GameDBConfig::Init(const Callback<void()>& callback) {
    HOT(Init, callback);
    onCallBack = callback;
    // The count and the lists start afresh, or a second Init() would count on from the first and
    // request its files again.
    loadDoneCSVAmount = 0;
    loadingList.clear();
    listLoadFile.clear();
    AddLoadFile();
    LoadDataFile();
}
/// The file's loader, which scripts may have replaced. It counts the file as done, unless it fails before that.
static ResourceLoader::OnLoaded loaderOf(const Ref<FileConfig>& file) {
    return [file](const Ref<LoadedRes>& res, const Value& userData) {
        const auto config = GameDBConfig::Instance();
        // Tells a loader that failed before it counted its file from one that failed after. With 4
        // files done, a failure that leaves the count at 4 makes it 5 here; if the loader had
        // already made it 5, nothing is added. Without this, one bad file would keep the count
        // below MAXCSVFile and onCallBack would never run.
        const int before = config->loadDoneCSVAmount;
        const bool worked = guarded("loading " + file->resName, [&] { file->callBack(res, userData); });
        if (!worked && config->loadDoneCSVAmount == before) config->LoadOneCSVDone();
    };
}
void GameDBConfig::LoadDataFile() {
    HOT(LoadDataFile);
    // Set before the first request, because a loader that finishes at once already compares its
    // count with it.
    MAXCSVFile = listLoadFile.size();
    // Without files no loader would ever call LoadOneCSVDone(), so the end is reported here.
    if (MAXCSVFile == 0 && onCallBack) onCallBack();
    const auto loader = ResourceLoader::Get();
    for (const auto& file : listLoadFile) {
        // Only a Csv file goes through CSVLoader, and only when neither LOCAL_RES nor EDITOR_MODEL
        // is set.
        if (file->loadType == EmLoadType::Bundle || loader->LOCAL_RES || loader->EDITOR_MODEL) request(file);
        else CSVLoader::Instance()->Load(file->resName, loaderOf(file), {});
    }
}
void GameDBConfig::request(const Ref<FileConfig>& file) {
    // The last argument repeats abName, the value that LoadCvsFile() gives a loader as its
    // userData.
    ResourceLoader::Get()->LoadResource(file->abName, file->resName, loaderOf(file), LoadOptions::LowPriority,
                                        file->abName);
}
void GameDBConfig::LoadOneCSVDone() {
    HOT(LoadOneCSVDone);
    ++loadDoneCSVAmount;
    // Without the casts this would be a division of ints, and 5 files of 20 would give 0 instead
    // of 0.25.
    const float share = static_cast<float>(loadDoneCSVAmount) / static_cast<float>(MAXCSVFile);
    // Guarded so that a failure in the display can't skip the check below, which ends the loading.
    guarded("showing how much is loaded", [&] { VySceneManager::Instance()->OnSceneLoadProgress(share, true); });
    // Tested for equality, so that a count beyond the total doesn't run the callback a second
    // time.
    if (loadDoneCSVAmount == MAXCSVFile && onCallBack) onCallBack();
}
Steps GameDBConfig::LoadCvsFile(const Ref<FileConfig>& fileConfig) {
    HOT(LoadCvsFile, fileConfig);
    // Thrown at the call itself, before the name becomes part of a path and before any step runs.
    if (!isTableName(fileConfig->resName)) throw Error("no table is called " + fileConfig->resName);
    const std::string path = "file://" + theDevice().packagedFolder + "/" + fileConfig->resName + ".csv";
    const auto download = make<WebRequest>(path);
    // Runs in two rounds, told apart by asked: the first sends the request and waits, the second
    // uses the answer. The captured references keep the config, the file and the download alive in
    // between.
    return [self = Ref(this), fileConfig, path, download, asked = false]() mutable {
        if (!asked) {
            asked = true;
            // The callback is empty because the wait below watches done instead.
            theWeb().send(download, [](const Ref<WebRequest>&) {});
            return Wait::until([download] { return download->done; });
        }
        if (download->failed()) TipManager::Instance()->ShowTip("配置表读取失败, " + path);
        // An empty file falls back to the resource loader as a failed one does, but without the
        // tip.
        if (download->failed() || download->text.empty()) {
            self->request(fileConfig);
        } else {
            // Wrapped as a loaded resource, since the file's callback takes its bytes in that
            // form.
            const auto res = make<LoadedRes>();
            res->obj = make<DataAsset>();
            res->obj.as<DataAsset>()->bytes = download->text;
            fileConfig->callBack(res, fileConfig->abName);
        }
        return Wait::done();
    };
}
void GameDBConfig::InitTipsCSV() { HOT(InitTipsCSV); }

// ---- Large tables ----

static Value whole(const Ref<Object>& row) { return row; }
/// Runs the row's Init(). A row whose Init() fails is used as it is.
template<class Row> static Value finished(const Ref<Object>& row) {
    // Runs once for a row, as the table keeps what this returns.
    guarded(Row::classInfo().name, [&] { row.as<Row>()->Init(); });
    return row;
}
template<class Row>
static Ref<Row> find(const GameDBConfig& config, GameCsvDataType type, const RowKey& key,
                     Value (*finish)(const Ref<Object>&) = whole) {
    // A table that isn't there yet gives the same empty result as an unknown key, so callers can't
    // tell the two apart.
    const auto table = config.dicGameCsvData.get(type);
    const Value row = table ? table->find(key, Row::classInfo(), finish) : Value();
    return Ref<Object>(row.object()).as<Row>();
}

Ref<ItemBase> GameDBConfig::GetItemBase(int id) {
    HOT(GetItemBase, id);
    // Number keys are unsigned, so a negative id wraps round: -1 looks for 4294967295.
    return find<ItemBase>(*this, GameCsvDataType::ItemBase, static_cast<u32>(id), finished<ItemBase>);
}
Ref<EffectBase> GameDBConfig::GetEffectBase(int id) {
    HOT(GetEffectBase, id);
    return find<EffectBase>(*this, GameCsvDataType::EffectBase, static_cast<u32>(id));
}
Ref<MapInfo> GameDBConfig::GetMapInfo(u32 id) {
    HOT(GetMapInfo, id);
    return find<MapInfo>(*this, GameCsvDataType::MapInfo, id);
}
Ref<MapPreLoadInfo> GameDBConfig::GetMapPreLoadInfo(u32 id) {
    HOT(GetMapPreLoadInfo, id);
    return find<MapPreLoadInfo>(*this, GameCsvDataType::MapPreLoadInfo, id);
}
Ref<VyGameData::MonsterInfo> GameDBConfig::GetMonsterInfo(u32 monsterID) {
    HOT(GetMonsterInfo, monsterID);
    return find<VyGameData::MonsterInfo>(*this, GameCsvDataType::MonsterInfo, monsterID);
}
Ref<VyGameData::NPCInfo> GameDBConfig::GetNpcInfo(u32 id) {
    HOT(GetNpcInfo, id);
    return find<VyGameData::NPCInfo>(*this, GameCsvDataType::NPC, id);
}
Ref<VyGameData::StruckInfo> GameDBConfig::getDamageHud(const std::string& key) {
    HOT(getDamageHud, key);
    // This key stays text inside RowKey, so "5" here and the number 5 would be two different keys.
    return find<VyGameData::StruckInfo>(*this, GameCsvDataType::StruckInfo, key);
}
Ref<TaskInfo> GameDBConfig::getTaskInfo(u32 id) {
    HOT(getTaskInfo, id);
    return find<TaskInfo>(*this, GameCsvDataType::TaskInfo, id, finished<TaskInfo>);
}
Ref<VyGameData::MagicBuffInfo> GameDBConfig::getMagicBuffInfo(u32 id) {
    HOT(getMagicBuffInfo, id);
    return find<VyGameData::MagicBuffInfo>(*this, GameCsvDataType::MagicBuff, id);
}
Ref<ChatTransLateData> GameDBConfig::GetChatTranslateData(u32 mapid) {
    HOT(GetChatTranslateData, mapid);
    return find<ChatTransLateData>(*this, GameCsvDataType::ChatTransLate, mapid);
}
Ref<NeigongData> GameDBConfig::GetNeigongData(int id) {
    HOT(GetNeigongData, id);
    return find<NeigongData>(*this, GameCsvDataType::NeigongInfo, static_cast<u32>(id));
}
Ref<GameCsvBaseData> GameDBConfig::GetAllMessage() {
    HOT(GetAllMessage);
    // Gives the table itself, not a row; the caller picks the row class when it calls find() on
    // it.
    return dicGameCsvData.get(GameCsvDataType::AllMessage);
}
Ref<GameCsvBaseData> GameDBConfig::GetGameConst() {
    HOT(GetGameConst);
    return dicGameCsvData.get(GameCsvDataType::GameConst);
}
int GameDBConfig::getDicCount(GameCsvDataType type) {
    HOT(getDicCount, type);
    const auto table = dicGameCsvData.get(type);
    // Goes down as rows are read: of 100 lines, 97 are left after 3 different rows were asked for.
    return table ? table->dicBase.size() : 0;
}

// ---- Small tables ----

Ref<VyGameData::DrugBuffInfo> GameDBConfig::getDrugBuffInfo(u32 id) {
    HOT(getDrugBuffInfo, id);
    // These rows are already objects, so a lookup here neither reads a line nor changes the table.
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
