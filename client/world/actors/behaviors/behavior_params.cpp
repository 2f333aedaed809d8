/*
 * Hands out parameter objects oldest first from a shared pool; after Dispose the caller must no
 * longer use its object.
 */
#include "behavior_params.hpp"
#include <deque>

DESCRIBE(BehaviorParams) {}

static std::deque<Ref<BehaviorParams>> pool;

Ref<BehaviorParams> BehaviorParams::GetMe() {
    HOT_STATIC(GetMe);
    if (pool.empty()) return make<BehaviorParams>();
    const auto oldest = pool.front();
    pool.pop_front();
    return oldest;
}
void BehaviorParams::Dispose() {
    HOT(Dispose);
    pool.push_back(this);
}
