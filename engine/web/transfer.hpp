// One request on its way. It is plain data, so it can run on the thread of all transfers.
#pragma once
#include <atomic>
#include <chrono>
#include <optional>
#include "engine/core/files.hpp"
#include "engine/core/value.hpp"

class WebRequest;

class Transfer {
public:
    explicit Transfer(const WebRequest& request);
    ~Transfer();
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    /// Here and now; returns when it is over.
    void run();
    /// On the thread of all transfers. The transfer must stay until it is over.
    void start();

    // Any thread may look at these ...
    std::atomic<bool> isOver = false;
    std::atomic<i64> received = 0, expected = 0;
    // ... and at the answer once it is over.
    std::string text;
    int status = 0;
    std::string error;
    bool isUnwritten = false;

private:
    friend class TransferThread;
    template<class F> bool attempt(F&& work);
    void setEnds(const WebRequest& request);
    bool begin();
    void end(int curlResult);
    static std::size_t write(const char* bytes, std::size_t, std::size_t count, Transfer* transfer);
    int statusSoFar() const;
    static int watch(Transfer* transfer, i64, i64 down, i64, i64 up);

    void* curl_;
    void* headers_ = nullptr;
    std::string path_;  // the file that gets the answer; empty: `text` gets it
    i64 length_;        // how long the answer must be; negative: nobody knows
    u64 older_ = 0;     // the number of the file that was there before
    std::optional<NewFile> file_;

    using Clock = std::chrono::steady_clock;
    double patience_;  // how many seconds it may be silent
    i64 moved_ = 0;    // bytes sent and received when it was last alive
    Clock::time_point aliveAt_;
};
