// What carries a single file from the network to the device.
#pragma once
#include "client/content/download/download_info.hpp"

class WebRequest;

class DownloadClientConfig : public Object {
    CLASS(DownloadClientConfig, Object);

public:
    static inline int HighTaskMaxRunningCount = 4;
    static inline int LowTaskMaxRunningCount = 1;
    static void InitConfig();  // does nothing: there to be patched
};

/// Has time for the largest file, but none for a connection that is dead for so many seconds.
Ref<WebRequest> contentRequest(const std::string& url, double patience = 60);
/// For the small files that a start waits for.
constexpr double impatience = 15;

/// A slot of the download manager: one file after the other.
class DownloadClient_HttpWebRequest : public Object {
    CLASS(DownloadClient_HttpWebRequest, Object);

public:
    /// Seconds for a whole file, however large.
    static inline int TimeoutMsLimit = 5000;

    /// One attempt. `info` gets its outcome, then DownloadMgr gets `info`.
    void Download(const std::string& url, const std::string& savePath, const Ref<DownloadInfo>& info);
    void Dispose();

    FIELD(std::string, m_url);
    FIELD(std::string, m_savePath);
    FIELD(bool, IsDisposed) = true;  // free for the next file

private:
    void ended(const WebRequest& request, const Ref<DownloadInfo>& info);
};

/// Another kind of slot, which tells how far it is. Only for scripts.
class DownloadClient_WebClient : public Object {
    CLASS(DownloadClient_WebClient, Object);

public:
    using Completed = Callback<void(DownloadInfo::Exception)>;
    using Progress = Callback<void(i64, i64)>;  // bytes received and expected
    void Download(const std::string& url, const std::string& savePath, const Completed& completed,
                  const Progress& progress);
    bool IsDisposed() const;

private:
    void ended(const WebRequest& request, const Completed& completed);
    Ref<WebRequest> running_;
};
