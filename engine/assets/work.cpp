#include "work.hpp"
#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

void Work::run() {
    int expected = New;
    if (!state_.compare_exchange_strong(expected, Running)) return;
    try {
        const auto body = std::exchange(body_, nullptr);  // ends before anybody hears that it's done
        body();
    } catch (const std::exception& e) {
        error_ = e.what();
    }
    state_ = Done;
    state_.notify_all();
}

void Work::wait() {
    run();
    state_.wait(Running);
}

namespace {

class Workers {
public:
    Workers() {
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < count; ++i) std::thread([this] { work(); }).detach();
    }
    void add(std::shared_ptr<Work> work) {
        const std::lock_guard lock(mutex_);
        queue_.push_back(std::move(work));
        added_.notify_one();
    }

private:
    [[noreturn]] void work() {
        while (true) {
            std::unique_lock lock(mutex_);
            added_.wait(lock, [&] { return !queue_.empty(); });
            const std::shared_ptr<Work> next = std::move(queue_.front());
            queue_.pop_front();
            lock.unlock();
            next->run();
        }
    }
    std::mutex mutex_;
    std::condition_variable added_;
    std::deque<std::shared_ptr<Work>> queue_;
};

}  // namespace

std::shared_ptr<Work> startWork(std::function<void()> body) {
    static Workers& workers = *new Workers;  // never destroyed: its threads run until the program ends
    auto work = std::make_shared<Work>(std::move(body));
    workers.add(work);
    return work;
}
