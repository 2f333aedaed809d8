/*
 * Collects actions from any thread in one locked queue and runs those that are due at each
 * update(). Initialize() puts the component on an object that outlives scenes; created() and
 * update() copy the game clock into the queue, and QueueOnMainThread() reckons due times from that
 * copy. disabled() closes the queue for good.
 */
#include "loom.hpp"
#include <limits>
#include <mutex>
#include "engine/assets/work.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(Loom) {
    READONLY(Current, Current);
    OVERLOAD(QueueOnMainThread, const Callback<void(Value)>&, const Value&, float);
}

namespace {

struct Item {
    double due;
    std::function<void()> action;
};

/// What the threads share. Never destroyed: workers may outlive everything else.
struct Queue {
    std::mutex mutex;
    std::vector<Item> items;
    double now = 0;  // copied here, since only the main thread may ask the clock
    bool ended = false;
};
Queue& queue() {
    static Queue& queue = *new Queue;
    return queue;
}

Ref<Loom> current;
bool initialized = false;

}  // namespace

void Loom::Initialize() {
    HOT_STATIC(Initialize);
    // initialized stays true after the end, so no second component is made then.
    if (initialized || !theApplication().isPlaying()) return;
    const auto object = make<SceneObject>("Loom");
    object->add<Loom>();
    object->keepAcrossScenes();
}
Ref<Loom> Loom::Current() {
    HOT_STATIC(Current);
    Initialize();
    return current;
}

void Loom::created() {
    HOT(created);
    current = this;
    initialized = true;
    const std::lock_guard lock(queue().mutex);
    queue().now = theClock().time();
}
void Loom::disabled() {
    HOT(disabled);
    if (current != this) return;
    current = nullptr;
    const std::lock_guard lock(queue().mutex);
    queue().ended = true;
    queue().items.clear();
}

void Loom::QueueOnMainThread(std::function<void()> action, float time) {
    Queue& q = queue();
    const std::lock_guard lock(q.mutex);
    if (q.ended) return logWarning("work for the main thread came after its end and is dropped");
    // With now at 10, a time of 2.5 is due at 12.5; a time of 0 is due whatever the clock says.
    q.items.push_back({time == 0 ? std::numeric_limits<double>::lowest() : q.now + time, std::move(action)});
}
void Loom::QueueOnMainThread(const Callback<void(Value)>& taction, const Value& tparam, float time) {
    HOT_OVERLOAD_STATIC(QueueOnMainThread, taction, tparam, time);
    Initialize();
    QueueOnMainThread([taction, tparam] { taction(tparam); }, time);
}

/// What the actions queue waits for the next frame.
void Loom::update() {
    HOT(update);
    std::vector<Item> due;
    {
        Queue& q = queue();
        const std::lock_guard lock(q.mutex);
        q.now = theClock().time();
        // Stable, so actions that fall due together run in the order they were queued.
        const auto later =
            std::stable_partition(q.items.begin(), q.items.end(), [&](const Item& i) { return i.due <= q.now; });
        due.assign(std::make_move_iterator(q.items.begin()), std::make_move_iterator(later));
        q.items.erase(q.items.begin(), later);
    }
    // Runs after the lock is released, since an action may queue another and would otherwise lock
    // the same mutex twice.
    for (const Item& item : due) guarded("work for the main thread", item.action);
}

void Loom::RunAsync(std::function<void()> a) {  // C++ only
    Initialize();
    startWork([a = std::move(a)] { guarded("worker", a); });
}
