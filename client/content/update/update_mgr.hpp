// Brings the cache up to date with the content network, asks the player before anything large, and then goes on to the
// login server. Its screen is told and answers through DataUpdate. Fetches what maps need, too.
#pragma once
#include <memory>
#include "client/content/bundles/asset_bundle_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "engine/scene/schedule.hpp"

class DownloadInfo;

class UpdateMgr : public Component, public VyIObserver {
    CLASS(UpdateMgr, Component);

public:
    /// Bytes received, bytes expected, seconds, and 1 for the update or 2 for a map.
    using OnProgress = Callback<void(i64, i64, float, int)>;
    using Names = List<std::string>;
    static Ref<UpdateMgr> Get();

    /// The content network's address, with a slash at its end.
    void SetCDN(const std::string& cdn);
    Steps BeginUpdate();
    /// What is left to do when everything needed at once is there.
    void OnDownLoadStepOK();
    /// The player wants to enter once more: whatever was asked and never answered is asked again, a finished update
    /// goes on, and one that runs isn't disturbed.
    void enterAgain();
    /// The player has logged out: an update that still runs won't lead the next player into this account.
    void playerLeft();
    /// Fetches what a map needs, by the bundles' plain names. `finished` always hears true, once.
    void AddMapResToDownloadList(const Names& bundles, const OnProgress& progress,
                                 const Callback<void(bool)>& finished);
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;
    bool IsNewGame() const;  // no update was ever completed here
    /// Until the update's end nothing can be had from a bundle.
    static bool isContentToCome();

    /// Files that the update has counted on are gone: it looks again before its end. A finished one has to begin anew.
    void filesAreGone();
    bool isComplete() const;
    u8 step() const;        // 0 before any download, 1 while the game waits for files, 2 from what follows them on
    bool isAwaited = true;  // by the player who began it

    using ProgressEvent = Event<i64, i64, float, int>;
    FIELD(ProgressEvent, callBack);
    /// After each update: whoever wanted something earlier asks again.
    Event<> contentArrived;

    void created() override;
    void started() override;

    // ---- Its steps ----
    /// Without `maps`, the beginnings of their names, all of them are fetched.
    using Maps = std::optional<Names>;
    void CheckUpdate(const BundleTable& table, const Maps& maps);
    bool IsDownLoadTable(const std::string& abName, const Maps& maps);
    void DownLoadConfirem();
    void StartDownLoad();
    void UpdateComplete();
    void DownLoadConfiremBackGround();
    void StartDownloadBackGround();
    void OnDownloadOK();
    void CreateFlagToCache();
    void OnPhaseComplete();
    void ClearDownloadData();
    void GetLocalSetting();

private:
    enum class State { Looks, Asks, Downloads, Follows, HasFailed, IsComplete };

    void fetchTables();
    void askToTryAgain(const std::string& question);
    void tryAgain();
    void fetchBundleTable(const Maps& maps);
    void download(const Names& names);
    void fileFailed(const DownloadInfo& file);
    void fileEnded(i64 size);
    struct MapFiles;
    void downloadForMap(const std::string& name, int attempts, const std::shared_ptr<MapFiles>& map);

    FIELD(Names, listToDownLoad);
    FIELD(Names, listToDownLoadBackGround);  // nothing fills it yet but scripts
    FIELD(int, totalNeedDownloadNum);
    FIELD(int, totalNeedDownloadNum2);  // with a 2: of listToDownLoadBackGround
    FIELD(int, nowCompleteNum);
    FIELD(i64, totalNeedDownBytes);
    FIELD(i64, totalNeedDownBytes2);
    FIELD(i64, receivedBytes);

    State state_ = State::Looks;  // also while nobody has begun the update yet
    bool mustLookAgain_ = false;
    double since_ = 0;                // when the download began
    const char* question_ = nullptr;  // to the player, when a file failed that the game can't begin without
    static inline Weak<UpdateMgr> instance_;
};
