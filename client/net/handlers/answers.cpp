#include "answers.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "engine/core/json.hpp"

Answers::Answers(std::initializer_list<Answers> all) {
    for (const Answers& some : all) answers_.insert(some.answers_.begin(), some.answers_.end());
}
bool Answers::has(const Bytes& message) const { return answers_.contains(ClientCmdBase::idOf(message)); }
void Answers::hear(const Bytes& message) const {
    const auto found = answers_.find(ClientCmdBase::idOf(message));
    if (found == answers_.end()) ClientCmdBase::unknown(message);
    else found->second(message);
}

void toScripts(u16 id, const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(id), record);
}
void toScripts(u16 id, const Bytes& message) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(id), message);
}
void toScriptsAsJson(const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", record->classOf().name, toJson(record));
}
