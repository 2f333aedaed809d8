/*
 * Looks up a script function by table and name and keeps the hit under a key such as "Bag.Open".
 * What was found belongs to one environment, so a changed environment empties the store first.
 */
#include "script_questions.hpp"
#include "client/content/lua/lua_engine.hpp"

const ScriptQuestions::Found* ScriptQuestions::find(const char* table, const std::string& function) {
    const Ref<ScriptEnvironment> environment = VyLuaEngine::Instance()->mLuaEnv;
    if (environment != environment_) clear();
    environment_ = environment;
    if (!environment || !environment->isOpen()) return nullptr;
    const std::string key = std::string(table) + "." + function;
    const auto known = found_.find(key);
    if (known != found_.end()) return &known->second;

    Found found;
    found.table = Ref<Object>(environment->global(table).object()).as<Keyed>();
    if (found.table) found.function = Ref<Object>(found.table->get(function).object()).as<Callable>();
    // A miss is not stored, so a function the scripts define later is still found.
    if (!found.function) return nullptr;
    return &found_.emplace(key, found).first->second;
}
