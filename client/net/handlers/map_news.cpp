/*
 * Keeps messages about a map, each with the function that answers it, until the map has loaded,
 * and then plays them back in the order they came. keep() fills the queue, hear() empties it over
 * one or more frames, and forget() drops it. The byte count in size has to change together with
 * the queue.
 */
#include "map_news.hpp"
#include <deque>
#include "client/data/player/user_info.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/schedule.hpp"

namespace {

struct News {
    // The record itself counts too, so even empty messages use up the limit.
    std::size_t size() const { return sizeof *this + message.size(); }
    Bytes message;
    Answers::Answer answer;
};
std::deque<News> all;
std::size_t size = 0;

/// No honest server says so much, not even of a great battle while the map's pictures are downloaded.
constexpr std::size_t largest = 32 << 20;

bool isLoading() { return UserInfo::Instance()->WaitClientIsReady; }

}  // namespace

// Waiting news also count after loading has ended, or a fresh message would overtake older ones.
bool MapNews::isKept() { return isLoading() || !all.empty(); }
bool MapNews::isOfPlayer(u32 tempID) { return tempID == UserInfo::Instance()->m_uTempID; }
void MapNews::keep(const Bytes& message, const Answers::Answer& answer) {
    // The message that crosses the limit is still kept and causes the one warning; later ones are
    // dropped silently.
    if (size > largest) return;
    size += all.emplace_back(message, answer).size();
    if (size > largest) logWarning("the server says too much of a map that still loads");
}
void MapNews::hear() {
    const double end = theClock().realTime() + theFrame().share(0.004);
    while (!isLoading() && !all.empty() && theClock().realTime() <= end) {
        const News next = std::move(all.front());
        // Taken out and subtracted before it is answered, so queue and size agree even if the
        // answer fails or calls forget().
        all.pop_front();
        size -= next.size();
        guarded("news of a map", [&] { next.answer(next.message); });
    }
    // If loading has begun again, nothing is scheduled, and hear() must be called anew afterwards.
    if (!isLoading() && !all.empty()) theSchedule().after(0, VyMapManager::Instance(), [] { hear(); });
}
void MapNews::forget() {
    all.clear();
    size = 0;
}
