// What bounds a script: the time of one call, and the memory.
#include <ctime>
#include "binding.hpp"

namespace {

constexpr int hookInterval = 1000;             // instructions between two looks at the clock
constexpr i64 second = 1'000'000'000;          // in nanoseconds
constexpr i64 firstLook = second / 100;        // most calls end before
constexpr std::size_t mostMemory = 512 << 20;  // far more than the game's scripts need

i64 timeOf(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return time.tv_sec * second + time.tv_nsec;
}

/// Lua takes a foreign exception for an error, but calls no handler for it, which might run for ever in its turn.
struct Stopped {};

void onHook(lua_State* L, lua_Debug*) { ScriptState::checkTime(L); }

}  // namespace

void ScriptState::checkTime(lua_State* L) {
    ScriptEnvironment& e = environmentOf(L);
    if (e.timeLimit_ <= 0) return;
    const i64 now = timeOf(CLOCK_MONOTONIC);
    if (!e.nextLook_) e.nextLook_ = now + firstLook;
    if (lua_gethookcount(L) == 1) lua_sethook(L, onHook, LUA_MASKCOUNT, hookInterval);  // an earlier call was stopped
    if (now < e.nextLook_) return;
    // Only work counts: a call may wait for a slow disk, and the device may sleep meanwhile. This clock is slow to
    // read.
    const i64 worked = timeOf(CLOCK_THREAD_CPUTIME_ID);
    if (!e.workEnd_) e.workEnd_ = worked + e.timeLimit_;
    e.nextLook_ = now + e.workEnd_ - worked;
    if (worked < e.workEnd_) return;
    // From now on every instruction fails: a script that catches the error in a loop ends, too.
    lua_sethook(L, onHook, LUA_MASKCOUNT, 1);
    const double seconds = static_cast<double>(e.timeLimit_) / second;
    luaL_traceback(L, L, lua_pushfstring(L, "stopped after %f seconds in one call", seconds), 0);
    throw Stopped();
}

void ScriptEnvironment::setTimeLimit(double seconds) {
    timeLimit_ = static_cast<i64>(seconds * second);
    lua_sethook(state_, onHook, seconds > 0 ? LUA_MASKCOUNT : 0, hookInterval);
}

void* ScriptEnvironment::allocate(void* environment, void* block, std::size_t before, std::size_t size) {
    auto& e = *static_cast<ScriptEnvironment*>(environment);
    if (!block) before = 0;  // it said what the block is for
    // The client's own code must not fail half-way: what it needs is counted, but never refused.
    if (e.scriptRuns_ && size > before && e.memory_ + size - before > mostMemory) return nullptr;
    void* const moved = size ? std::realloc(block, size) : (std::free(block), nullptr);
    if (moved || !size) e.memory_ += size - before;
    return moved;
}
