#include "map_news.hpp"
#include "client/data/player/user_info.hpp"

namespace {

struct News {
    Bytes message;
    Answers::Answer answer;
};
std::vector<News> all;
std::size_t size = 0;

/// No honest server says so much, not even of a great battle while the map's pictures are downloaded.
constexpr std::size_t largest = 32 << 20;

}  // namespace

bool MapNews::isKept() { return UserInfo::Instance()->WaitClientIsReady; }
bool MapNews::isOfPlayer(u32 tempID) { return tempID == UserInfo::Instance()->m_uTempID; }
void MapNews::keep(const Bytes& message, const Answers::Answer& answer) {
    const std::size_t before = size;
    size += sizeof(News) + message.size();
    if (size <= largest) all.push_back({message, answer});
    else if (before <= largest) logWarning("the server says too much of a map that still loads");
}
void MapNews::hear() {
    size = 0;
    for (const News& news : std::exchange(all, {})) guarded("news of a map", [&] { news.answer(news.message); });
}
void MapNews::forget() {
    size = 0;
    all.clear();
}
