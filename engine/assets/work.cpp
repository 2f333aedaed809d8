/*
 * Runs functions on a few background threads. startWork() queues an item and the workers take
 * items from the front, but whoever calls wait() on one that nobody has begun runs it there and
 * then. An atomic state lets only one thread run the body; an exception derived from
 * std::exception becomes the error text.
 */
#include "work.hpp"
#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>
#include "engine/core/names.hpp"

void Work::run() {
    int expected = New;
    // Only one thread gets from New to Running. The others return at once, even if the body is
    // still running.
    if (!state_.compare_exchange_strong(expected, Running)) return;
    try {
        const auto body = std::exchange(body_, nullptr);  // ends before anybody hears that it's done
        body();
    } catch (const std::exception& e) {
        error_ = e.what();
    }
    // error_ has to be written before this: whoever sees Done reads it without a lock.
    state_ = Done;
    state_.notify_all();
}

void Work::wait() {
    run();
    // After run() the state can't be New any more, so anything but Running means Done.
    state_.wait(Running);
}

namespace {

class Workers {
public:
    Workers() {
        Names::allClasses();  // described by this thread, before others ask for one
        // Gives 1 to 4 threads: 8 cores make 4, and an unknown number, reported as 0, makes 1.
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < count; ++i) std::thread([this] { work(); }).detach();
    }
    void add(std::shared_ptr<Work> work) {
        const std::lock_guard lock(mutex_);
        queue_.push_back(std::move(work));
        ++left_;
        added_.notify_one();
    }
    void finish() {
        std::unique_lock lock(mutex_);
        finished_.wait(lock, [&] { return left_ == 0; });
    }

private:
    [[noreturn]] void work() {
        while (true) {
            std::unique_lock lock(mutex_);
            added_.wait(lock, [&] { return !queue_.empty(); });
            const std::shared_ptr<Work> next = std::move(queue_.front());
            queue_.pop_front();
            // The body runs without the lock, so others can add and take work meanwhile.
            lock.unlock();
            next->run();
            lock.lock();
            if (--left_ == 0) finished_.notify_all();
        }
    }
    std::mutex mutex_;
    std::condition_variable added_, finished_;
    int left_ = 0;  // waiting or being done
    std::deque<std::shared_ptr<Work>> queue_;
};

Workers& theWorkers() {
    static Workers& workers = *new Workers;  // never destroyed: its threads run until the program ends
    return workers;
}

}  // namespace

std::shared_ptr<Work> startWork(std::function<void()> body) {
    auto work = std::make_shared<Work>(std::move(body));
    theWorkers().add(work);
    return work;
}
void finishWork() { theWorkers().finish(); }
