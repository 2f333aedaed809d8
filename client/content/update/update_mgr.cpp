#include "update_mgr.hpp"
#include <unordered_set>
#include "bundle_tables.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/bundles/resource_log.hpp"
#include "client/content/download/download_mgr.hpp"
#include "client/content/paths/utility.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/flow/stages/main_scene.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "engine/core/clock.hpp"
#include "engine/device/place.hpp"
#include "engine/scene/application.hpp"
#include "engine/web/web.hpp"

using ResourceManager::Utility;
using UpdateEvent = DataUpdate::EventType;

DESCRIBE(UpdateMgr) {
    READONLY(IsNewGame, IsNewGame);
    READONLY(isComplete, isComplete);
    READONLY(step, step);
}

static void tellScreen(UpdateEvent event, const Value& what = {}) {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event), what);
}
/// Asks before more than a megabyte; false when it isn't that much.
static bool askFor(UpdateEvent question, i64 bytes) {
    const float megabytes = static_cast<float>(bytes) / 1024 / 1024;
    if (megabytes < 1) return false;
    tellScreen(question, fixedText(megabytes, 2));
    return true;
}
static std::string marker() { return Utility::GetCachePath() + "download.txt"; }
static Bytes packagedTable() {
    return Place::installation().read(Utility::GetStreamingAssetsABPath() + Utility::GetPlatformName() + ".bin");
}
/// All at once: asking the system for each of 20,000 bundles takes seconds on some devices.
static std::unordered_set<std::string> cachedFiles() {
    std::unordered_set<std::string> files;
    guarded("the cache", [&] {
        for (std::string& file : Place::cache().filesIn(Utility::GetCachePath())) files.insert(std::move(file));
    });
    return files;
}
static float secondsSince(double start) { return static_cast<float>(theClock().realTime() - start); }
static void quit() { theApplication().quit(0); }
constexpr const char* downloadFailed = "下载文件出错,是否重新下载?";
constexpr const char* cannotWrite = "无法保存文件，请检查存储空间和写入权限。";

Ref<UpdateMgr> UpdateMgr::Get() {
    HOT_STATIC(Get);
    return instance_.get();
}
void UpdateMgr::created() {
    HOT(created);
    instance_ = this;
    Utility::Init();
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::DataUpdate, this);
}
void UpdateMgr::started() {
    HOT(started);
    if (const auto loader = ResourceLoader::Get(); loader && loader->LOCAL_RES) GetLocalSetting();
}

void UpdateMgr::SetCDN(const std::string& cdn) {
    HOT(SetCDN, cdn);
    Utility::CDN_PATH = cdn;
    DownloadClient_HttpWebRequest::TimeoutMsLimit = lowerCase(cdn).starts_with("https") ? 20000 : 10000;
}

void UpdateMgr::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    if (eventData->dataType() != VyDataType::DataUpdate) return;
    // A second tap would count every file twice.
    if (type == static_cast<int>(UpdateEvent::BeginDownload) && state_ == State::Asks) StartDownLoad();
    if (type == static_cast<int>(UpdateEvent::BeginDownload2)) StartDownloadBackGround();
    if (type == static_cast<int>(UpdateEvent::CancelDownload)) OnDownloadOK();
}

// ---- Which files are missing ----

Steps UpdateMgr::BeginUpdate() {
    HOT(BeginUpdate);
    return [self = Ref(this)] {
        self->fetchTables();
        return Wait::done();
    };
}

void UpdateMgr::askToTryAgain(const std::string& question) {
    state_ = State::HasFailed;
    VyShowMessageMgr::ShowMe2([self = Ref(this)] { self->tryAgain(); }, quit, question);
}
void UpdateMgr::tryAgain() {
    if (state_ != State::HasFailed) return;
    state_ = State::Looks;
    FrameEvent::Instance()->object()->startRoutine(BeginUpdate());
}
/// A box or question may have gone unanswered, with the screen it was on.
void UpdateMgr::enterAgain() {  // C++ only
    if (state_ == State::IsComplete) OnDownLoadStepOK();
    else if (state_ == State::Asks) DownLoadConfirem();
    else tryAgain();
}

void UpdateMgr::playerLeft() {  // C++ only
    isAwaited = isComplete();
}
void UpdateMgr::filesAreGone() {  // C++ only
    if (isComplete()) state_ = State::Looks;
    else mustLookAgain_ = true;
}
bool UpdateMgr::isComplete() const {
    HOT(isComplete);
    return state_ == State::IsComplete;
}
u8 UpdateMgr::step() const {
    HOT(step);
    return state_ == State::Downloads ? 1 : state_ == State::Follows || state_ == State::IsComplete ? 2 : 0;
}

void UpdateMgr::fetchTables() {
    state_ = State::Looks;
    tellScreen(UpdateEvent::ShowDownloadBG);
    if (SDKDataManager::Instance()->fenbushiMode != "1") return fetchBundleTable({});
    const std::string address = Utility::CDN_PATH + Utility::GetPlatformName() + "/mapResTable.bin";
    theWeb().send(contentRequest(address, impatience), [self = Ref(this)](const Ref<WebRequest>& r) {
        Maps maps;
        if (!r->failed()) guarded(r->address(), [&] { maps = readMapTable(r->text); });
        self->fetchBundleTable(maps);
    });
}

void UpdateMgr::fetchBundleTable(const Maps& maps) {
    const std::string platform = Utility::GetPlatformName();
    theWeb().send(contentRequest(Utility::CDN_PATH + platform + "/" + platform + ".bin", impatience),
                  [self = Ref(this), maps](const Ref<WebRequest>& r) {
                      BundleTable table;
                      if (r->failed()) logError(r->address() + ": " + r->failure());
                      if (r->failed() || !guarded(r->address(), [&] { table = readBundleTable(r->text); }))
                          return self->askToTryAgain(downloadFailed);
                      AssetBundleMgr::Get()->SetDicBundleInfo(table);
                      self->CheckUpdate(table, maps);
                  });
}

void UpdateMgr::CheckUpdate(const BundleTable& table, const Maps& maps) {
    HOT(CheckUpdate, table, maps);
    Bytes packagedBytes;
    std::unordered_set<std::string_view> packaged;
    guarded("the packaged bundles", [&] {
        packagedBytes = packagedTable();
        packaged = readBundleFiles(packagedBytes);
    });
    const auto cached = cachedFiles();
    mustLookAgain_ = false;
    listToDownLoad.clear();
    listToDownLoadBackGround.clear();
    totalNeedDownBytes = 0;
    for (const auto& [name, info] : table) {
        const std::string& file = info->abNameWithHash;
        const bool onDemand = lowerCase(file).ends_with(Utility::DOWNLOAD_SUFFIX);
        if (onDemand) info->pathType = 1;
        if (packaged.contains(file)) continue;
        info->pathType = 1;
        if (onDemand || !IsDownLoadTable(name, maps) || cached.contains(file)) continue;
        listToDownLoad.add(file);
        totalNeedDownBytes += info->fs;
        Log::V("需要更新" + file);
    }
    totalNeedDownloadNum = listToDownLoad.size();
    totalNeedDownloadNum2 = listToDownLoadBackGround.size();
    DownLoadConfirem();
}

bool UpdateMgr::IsDownLoadTable(const std::string& abName, const Maps& maps) {
    HOT(IsDownLoadTable, abName, maps);
    if (SDKDataManager::Instance()->fenbushiMode == "0") return true;
    if (abName.starts_with("resourcesab/android/monster")) return false;  // fetched when they appear
    const std::string name = lowerCase(abName);
    if (!maps || !name.starts_with("resourcesab/mapfile/")) return true;
    for (const std::string& map : *maps)
        if (name.starts_with(lowerCase(map))) return true;
    return false;
}

// ---- Files that the game can't do without ----

void UpdateMgr::DownLoadConfirem() {
    HOT(DownLoadConfirem);
    if (listToDownLoad.empty()) {
        Log::V("不需要更新正常进入游戏");
        OnDownLoadStepOK();
    } else {
        state_ = State::Asks;
        if (!askFor(UpdateEvent::DownWarning, totalNeedDownBytes)) StartDownLoad();
    }
}

void UpdateMgr::StartDownLoad() {
    HOT(StartDownLoad);
    state_ = State::Downloads;
    download(listToDownLoad);
}

void UpdateMgr::download(const Names& names) {
    since_ = theClock().realTime();
    question_ = nullptr;
    for (const std::string& name : names) {
        const auto info = make<DownloadInfo>();
        info->abName = name;
        info->callBack = [self = Ref(this), ended = Weak(info)](const DownloadInfo::Exception& error, i64 size) {
            if (error) self->fileFailed(*ended.get());
            self->fileEnded(size);
        };
        DownloadMgr::Get()->AddToDownloadList(info, false);
    }
}

/// Whether the way to the characters reads this file.
static bool isNeededAtOnce(const std::string& file) {
    constexpr const char* first[] = {UtilityConfig::csvDataBundleName, UtilityConfig::luaDataBundleName,
                                     UtilityConfig::scriptableBundleName, "resourcesab/templates/ui/denglujiemian/"};
    return std::ranges::any_of(first, [&](const char* begin) { return file.starts_with(begin); });
}

void UpdateMgr::fileFailed(const DownloadInfo& file) {
    if (file.isUnwritten) question_ = cannotWrite;
    else if (!isNeededAtOnce(file.abName)) logWarning(file.abName + " is fetched when it's needed");
    else if (!question_) question_ = downloadFailed;
}
void UpdateMgr::fileEnded(i64 size) {
    ++nowCompleteNum;
    receivedBytes += size;
    callBack.callGuarded("the update's progress", receivedBytes, totalNeedDownBytes, secondsSince(since_), 1);
    if (nowCompleteNum != totalNeedDownloadNum) return;
    if (!question_ || state_ != State::Downloads || mustLookAgain_) return UpdateComplete();
    ClearDownloadData();
    askToTryAgain(question_);
}

void UpdateMgr::UpdateComplete() {
    HOT(UpdateComplete);
    if (state_ == State::Downloads) OnDownLoadStepOK();
    else OnDownloadOK();
}

// ---- Files that may follow ----

void UpdateMgr::OnDownLoadStepOK() {
    HOT(OnDownLoadStepOK);
    totalNeedDownloadNum = nowCompleteNum = 0;
    totalNeedDownBytes = receivedBytes = 0;
    listToDownLoad.clear();
    if (mustLookAgain_) fetchTables();
    else DownLoadConfiremBackGround();
}

void UpdateMgr::DownLoadConfiremBackGround() {
    HOT(DownLoadConfiremBackGround);
    state_ = State::Follows;
    if (listToDownLoadBackGround.empty()) Log::V("不需要更新正常进入游戏");
    const bool atOnce = IsNewGame() && SDKDataManager::Instance()->resourceMode == "3";
    if (listToDownLoadBackGround.empty() || !atOnce) UpdateComplete();
    else if (!askFor(UpdateEvent::DownWarning2, totalNeedDownBytes2)) StartDownloadBackGround();
}

void UpdateMgr::StartDownloadBackGround() {
    HOT(StartDownloadBackGround);
    totalNeedDownBytes = totalNeedDownBytes2;
    totalNeedDownloadNum = totalNeedDownloadNum2;
    download(listToDownLoadBackGround);
    listToDownLoadBackGround.clear();
    CreateFlagToCache();
}

// ---- The end ----

void UpdateMgr::OnDownloadOK() {
    HOT(OnDownloadOK);
    state_ = State::IsComplete;
    CreateFlagToCache();
    for (const std::string& name : listToDownLoadBackGround) DownloadMgr::Get()->AddToBackgroundQue(name);
    ResourceLoader::Get()->InitLoad();
    contentArrived.callGuarded("after the update");
    Log::V("进入游戏");
    tellScreen(UpdateEvent::CloseMe);
    OnPhaseComplete();
    ClearDownloadData();
}

bool UpdateMgr::IsNewGame() const {
    HOT(IsNewGame);
    return !Place::cache().exists(marker());
}
bool UpdateMgr::isContentToCome() {  // C++ only
    const auto updates = Get();
    return updates && !updates->isComplete();
}
void UpdateMgr::CreateFlagToCache() {
    HOT(CreateFlagToCache);
    if (IsNewGame() && !guarded("the end of the update", [] { Place::cache().write(marker(), ""); }))
        VyShowMessageMgr::ShowMe({}, cannotWrite);  // the game goes on, but keeps nothing
}

void UpdateMgr::OnPhaseComplete() {
    HOT(OnPhaseComplete);
    const auto loader = ResourceLoader::Get();
    if (loader->EDITOR_MODEL || loader->LOCAL_RES)
        VySceneManager::Instance()->ChangeScene<MainScene>(nullptr, EnumLoadType::NONE, 1, true);
    else if (isAwaited) VyConnecter::Instance()->ConnectLoginServer();
}

void UpdateMgr::ClearDownloadData() {
    HOT(ClearDownloadData);
    totalNeedDownloadNum = nowCompleteNum = 0;
    totalNeedDownBytes = receivedBytes = 0;
    listToDownLoad.clear();
    listToDownLoadBackGround.clear();
}

void UpdateMgr::GetLocalSetting() {
    HOT(GetLocalSetting);
    try {
        AssetBundleMgr::Get()->SetDicBundleInfo(readBundleTable(packagedTable()));
    } catch (const Error& e) {
        return VyShowMessageMgr::ShowMe(quit, std::string("获取本地bin文件出错:") + e.what());
    }
    OnDownLoadStepOK();
}

// ---- Maps ----

/// One request of the map manager.
struct UpdateMgr::MapFiles {
    OnProgress progress;
    Callback<void(bool)> finished;
    double since;
    int expected = 0, ended = 0;
    i64 expectedBytes = 0, received = 0;
};

void UpdateMgr::AddMapResToDownloadList(const Names& bundles, const OnProgress& progress,
                                        const Callback<void(bool)>& finished) {
    HOT(AddMapResToDownloadList, bundles, progress, finished);
    const auto map = std::make_shared<MapFiles>(MapFiles{progress, finished, theClock().realTime()});
    for (const std::string& name : bundles) {
        const auto manager = AssetBundleMgr::Get();
        const auto info = manager->GetAssetBundleInfo(lowerCase(name));
        if (!info || info->pathType == 0 || manager->IsDownloadABExist(info)) continue;
        ++map->expected;
        map->expectedBytes += info->fs;
        downloadForMap(info->abNameWithHash, 0, map);
    }
    if (map->expected == 0 && finished) finished(true);
}

void UpdateMgr::downloadForMap(const std::string& name, int attempts, const std::shared_ptr<MapFiles>& map) {
    const auto info = make<DownloadInfo>();
    info->abName = name;
    info->nCurDownNum = attempts;
    info->callBack = [=, self = Ref(this), ended = Weak(info)](const DownloadInfo::Exception& error, i64 size) {
        if (error && ended->nCurDownNum < 4) return self->downloadForMap(name, ended->nCurDownNum, map);
        if (error) logError("超过三次都无法下载-----------" + name);
        map->received += size;
        ++map->ended;
        const auto tell = [&] { map->progress(map->received, map->expectedBytes, secondsSince(map->since), 2); };
        if (map->progress) guarded("a map's progress", tell);
        if (map->ended == map->expected && map->finished) map->finished(true);
    };
    DownloadMgr::Get()->AddToDownloadList(info, false);
}
