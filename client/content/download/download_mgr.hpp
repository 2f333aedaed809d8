// Fetches files of the content network into the cache, a few at a time.
#pragma once
#include "client/content/download/download_client.hpp"
#include "engine/scene/component.hpp"

class DownloadMgr : public Component {
    CLASS(DownloadMgr, Component);

public:
    static Ref<DownloadMgr> Get();

    /// Answers in a later frame. Whoever wants the same file meanwhile shares the download and its outcome.
    void AddToDownloadList(const Ref<DownloadInfo>& info, bool isLowThread);
    /// Without hurry, five times at most, and nobody is told.
    void AddToBackgroundQue(const std::string& abNameWithHash);
    /// From its order until those who wait for it are told.
    bool IsDownloading(const std::string& fileName);

    void created() override;
    void started() override;
    void update() override;
    void destroyed() override;

    // ---- Steps ----
    using Slot = DownloadClient_HttpWebRequest;
    void AddQueFinishDone(const Ref<DownloadInfo>& info);
    void OnDownloadUpdate();
    void OnLowThreadUpdate();
    void OnDownload(const Ref<Slot>& client, const Ref<DownloadInfo>& info);
    void OnLowThreadDownload(const Ref<DownloadInfo>& info);  // does nothing: there to be patched
    Ref<Slot> DownloadClient() const;                         // a free one, or none
    Ref<Slot> DownloadLowClient() const;

    /// While something urgent is under way, nothing of low priority starts.
    static inline bool mainThreadWorking = false;

private:
    void reportFinished();
    void feedBackground();

    using Queue = List<Ref<DownloadInfo>>;
    using Waiters = Dict<std::string, Queue>;
    using Slots = List<Ref<Slot>>;
    FIELD(Waiters, dicDownloading);  // who waits, by file
    FIELD(Queue, queToDownload);
    FIELD(Queue, queLowLevelToDownload);
    FIELD(Queue, queFinishDone);
    FIELD(Queue, queBackgroundDownload);
    FIELD(Slots, m_DownloadClient);
    FIELD(Slots, m_LowDownloadClient);

    static inline Weak<DownloadMgr> instance_;
};
