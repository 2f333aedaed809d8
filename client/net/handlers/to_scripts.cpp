/*
 * Calls OnMsg in Lua for a message, keyed by number for records and raw bytes, or by class name
 * for JSON. Nothing is returned to the caller.
 */
#include "to_scripts.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "engine/core/json.hpp"

void toScripts(u16 id, const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(id), record);
}
void toScripts(u16 id, const Bytes& payload) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(id), payload);
}
void toScriptsAsJson(const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", record->classOf().name, toJson(record));
}
