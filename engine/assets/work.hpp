// Work on plain data for other threads. It never touches objects, scripts or patched methods.
#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <string>

class Work {
public:
    explicit Work(std::function<void()> body) : body_(std::move(body)) {}
    bool isDone() const { return state_ == Done; }
    /// Why it failed; empty when it didn't, or isn't done.
    std::string error() const { return isDone() ? error_ : ""; }
    /// Does it, unless somebody else has begun.
    void run();
    /// Returns when it is done, and does it right here if nobody has begun.
    void wait();

private:
    enum State : int { New, Running, Done };
    std::atomic<int> state_ = New;
    std::function<void()> body_;
    std::string error_;
};

/// Has a worker thread do it: first come, first served.
std::shared_ptr<Work> startWork(std::function<void()> body);
/// Returns when all that was started is done.
void finishWork();
