// Fetches files of the content network into the cache, a few at a time.
#pragma once
#include "client/content/download/download_info.hpp"
#include "engine/scene/component.hpp"

class DownloadMgr : public Component {
    CLASS(DownloadMgr, Component);

public:
    static Ref<DownloadMgr> Get();

    /// Answers in a later frame. Whoever wants the same file meanwhile shares the download and its outcome.
    void AddToDownloadList(const Ref<DownloadInfo>& info, bool isLowThread);
    /// Without hurry, five times at most, and nobody is told.
    void AddToBackgroundQue(const std::string& abNameWithHash);
    bool IsDownloading(const std::string& fileName);

    static constexpr int HighTaskMaxRunningCount = 4;
    static constexpr int LowTaskMaxRunningCount = 1;
    /// Seconds for a whole file, however large.
    static inline int TimeoutMsLimit = 5000;

    void created() override;

private:
    static inline Weak<DownloadMgr> instance_;
};
