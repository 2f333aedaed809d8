/*
 * Finds the function for a message by its id and runs it, and passes records or bytes on to the
 * scripts. Tables can be nested: the list constructor copies the entries of each into one flat
 * map.
 */
#include "answers.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "engine/core/json.hpp"

Answers::Answers(std::initializer_list<Answers> all) {
    // An id that two tables share throws, instead of one function silently hiding the other.
    for (const Answers& some : all)
        for (const auto& [id, answer] : some.answers_)
            if (!answers_.emplace(id, answer).second) throw Error("two functions for message " + std::to_string(id));
}
bool Answers::has(const Bytes& message) const { return answers_.contains(ClientCmdBase::idOf(message)); }
Ref<ICMD> Answers::hear(const Bytes& message) const {
    const auto found = answers_.find(ClientCmdBase::idOf(message));
    if (found != answers_.end()) return found->second(message);
    ClientCmdBase::unknown(message);
    return nullptr;
}

Answers onBytes(u16 id, const std::function<void(const Bytes&)>& act) {
    // The null result tells the caller that there is no record to give back: scripts may still
    // hold theirs.
    return {id, [act](const Bytes& message) {
                act(message);
                return nullptr;
            }};
}

void toScripts(const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(record->classOf().commandId), record);
}
void toScripts(const Bytes& message) {
    VyLuaEngine::Instance()->CallLuaBridgeFunctionStruct("OnMsg", u32(ClientCmdBase::idOf(message)), message);
}
void toScriptsAsJson(const Ref<ICMD>& record) {
    VyLuaEngine::Instance()->CallLuaBridgeFunction("OnMsg", record->classOf().name, toJson(record));
}
