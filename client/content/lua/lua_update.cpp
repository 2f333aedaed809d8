/*
 * Calls the scripts' OnUpdate on each update and ticks the environment once more than GCInterval
 * has passed. Begin sets environment, table and callback together, and destroyed() empties all
 * three through Begin(nullptr).
 */
#include "lua_update.hpp"
#include "engine/core/clock.hpp"

DESCRIBE(LuaUpdate) {
    STATICS(lastGCTime);
    CONSTANTS(GCInterval);
}

void LuaUpdate::Begin(const Ref<ScriptEnvironment>& env) {
    HOT(Begin, env);
    Env = env;
    table = env ? Ref<Object>(env->global("UpdateEvent").object()).as<Keyed>() : nullptr;
    OnUpdate = table ? table->get("OnUpdate").as<Callback<void(Ref<Keyed>)>>() : nullptr;
}
void LuaUpdate::update() {
    HOT(update);
    if (OnUpdate) guarded("UpdateEvent.OnUpdate", [&] { OnUpdate(table); });
    // lastGCTime is static, so all instances share one interval.
    if (!Env || theClock().time() - lastGCTime <= GCInterval) return;
    Env->tick();
    lastGCTime = theClock().time();
}
void LuaUpdate::destroyed() {
    HOT(destroyed);
    Begin(nullptr);
}
