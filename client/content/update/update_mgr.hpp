// Brings the cache up to date with the content network, asks the player before anything large, and then goes on to the
// login server. Its screen is told and answers through DataUpdate.
#pragma once
#include "client/foundation/data_subject_manager.hpp"
#include "engine/scene/schedule.hpp"

class UpdateMgr : public Component, public VyIObserver {
    CLASS(UpdateMgr, Component);

public:
    /// Bytes received, bytes expected, seconds, and 1 for the update or 2 for a map.
    using OnProgress = Callback<void(i64, i64, float, int)>;
    static Ref<UpdateMgr> Get();

    /// The content network's address, with a slash at its end.
    void SetCDN(const std::string& cdn);
    Steps BeginUpdate();
    /// What is left to do when everything needed at once is there.
    void OnDownLoadStepOK();
    /// Fetches what a map needs, by the bundles' plain names. `finished` always hears true, once.
    void AddMapResToDownloadList(const List<std::string>& bundles, const OnProgress& progress,
                                 const Callback<void(bool)>& finished);
    void OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) override;

    using ProgressEvent = Event<i64, i64, float, int>;
    FIELD(ProgressEvent, callBack);

    void created() override;

private:
    static inline Weak<UpdateMgr> instance_;
};

/// Turns progress into what the update's screen shows.
class ResourceOrCodeUpdateUIMgr : public Component {
    CLASS(ResourceOrCodeUpdateUIMgr, Component);

public:
    void OnResourceProcessUpdate(i64 received, i64 total, float seconds, int kind);
};
