// What bounds a script: the time of one call, Lua's memory, and that of the whole program.
#include <cstdlib>
#include <ctime>
#include "binding.hpp"
#include "engine/core/memory.hpp"

namespace {

constexpr int hookInterval = 1000;             // instructions between two looks at the clock
constexpr i64 second = 1'000'000'000;          // in nanoseconds
constexpr i64 betweenLooks = second / 100;     // between two looks at what takes longer to find out
constexpr std::size_t mostMemory = 512 << 20;  // far more than the game's scripts need

i64 timeOf(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return time.tv_sec * second + time.tv_nsec;
}

/// Thrown to stop a script: for a foreign exception Lua calls no error handler, which might run for ever in its turn.
struct Stopped {};

void onHook(lua_State* L, lua_Debug*) { ScriptState::checkTime(L); }

/// From now on every instruction fails: a script that catches the error in a loop ends, too.
[[noreturn]] void stop(lua_State* L, i64& nextLook, const char* why) {
    lua_sethook(L, onHook, LUA_MASKCOUNT, 1);
    nextLook = 0;
    luaL_traceback(L, L, why, 0);
    throw Stopped();
}

}  // namespace

/// Only work counts: a call may wait for a slow disk, and the device may sleep meanwhile.
bool ScriptState::isLate(const ScriptEnvironment& e) {
    if (e.timeLimit_ <= 0) return false;
    const i64 worked = timeOf(CLOCK_THREAD_CPUTIME_ID);
    if (!workEnd_) workEnd_ = worked + e.timeLimit_;
    return worked >= workEnd_;
}

void ScriptState::checkTime(lua_State* L) {
    ScriptEnvironment& e = environmentOf(L);
    if (e.timeLimit_ <= 0) return;
    const i64 now = timeOf(CLOCK_MONOTONIC);
    if (lua_gethookcount(L) == 1) lua_sethook(L, onHook, LUA_MASKCOUNT, hookInterval);  // back to normal after stop()
    if (now < e.nextLook_) return;
    e.nextLook_ = now + betweenLooks;
    if (memoryInUse() > mostOfAll) {
        lua_gc(L, LUA_GCCOLLECT);  // frees the client's objects that scripts have dropped when this frame ends
        stop(L, e.nextLook_, "stopped: the program has no memory left for scripts");
    }
    if (!isLate(e)) return;
    const double seconds = static_cast<double>(e.timeLimit_) / second;
    stop(L, e.nextLook_, lua_pushfstring(L, "stopped after %f seconds in one call", seconds));
}

void ScriptEnvironment::setTimeLimit(double seconds) {
    timeLimit_ = static_cast<i64>(seconds * second);
    lua_sethook(state_, onHook, seconds > 0 ? LUA_MASKCOUNT : 0, hookInterval);
}

void* ScriptEnvironment::allocate(void* environment, void* block, std::size_t before, std::size_t size) {
    auto& e = *static_cast<ScriptEnvironment*>(environment);
    if (!block) before = 0;  // for a new block Lua gives its kind instead of its old size
    // The client's own code must not fail half-way: what it needs is counted, but never refused.
    if (e.scriptRuns_ && size > before && e.memory_ + size - before > mostMemory) return nullptr;
    // Late scripts end here, too: on long texts the thousand instructions between two looks would take minutes.
    if (e.scriptRuns_ && size > before + 100'000 && ScriptState::isLate(e)) return nullptr;
    void* const moved = size ? std::realloc(block, size) : (std::free(block), nullptr);
    if (moved || !size) e.memory_ += size - before;
    return moved;
}
