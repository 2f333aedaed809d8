#include "lua_engine.hpp"

DESCRIBE(VyLuaEngine) {
    METHODS(StartLuaEngine, LuaRequire, GetLuaTable, Destroy, CallLuaBridgeFunction, CallLuaBridgeFunctionStruct,
            CallVoidLuaFunction, CallTableVoidFunction, LoadStringAndExecuteFunction);
    READONLY(Instance, Instance);
}

/// False when there is no such function.
static bool call(const Value& function, const List<Value>& args) {
    const auto target = function.as<Ref<Callable>>();
    if (!target) return false;
    std::vector<Value> given(1);  // it belongs to no object
    for (const Value& arg : args) given.push_back(arg);
    Call call{given.data(), static_cast<int>(given.size())};
    target->call(call);
    return true;
}

void VyLuaEngine::StartLuaEngine(const Callback<void()>& done) {
    HOT(StartLuaEngine, done);
    logOnce("VyLuaEngine::StartLuaEngine isn't built yet");
}
void VyLuaEngine::LuaRequire(const std::string& name) {
    HOT(LuaRequire, name);
    if (mLuaEnv) call(mLuaEnv->global("require"), {name});
}
Ref<Keyed> VyLuaEngine::GetLuaTable(const std::string& fileName, const std::string& tableName) {
    HOT(GetLuaTable, fileName, tableName);
    if (!mLuaEnv) return nullptr;
    LuaRequire(fileName);
    return mLuaEnv->global(tableName).as<Ref<Keyed>>();
}
void VyLuaEngine::Destroy() {
    HOT(Destroy);
    logOnce("VyLuaEngine::Destroy isn't built yet");
}
void VyLuaEngine::CallLuaBridgeFunction(const std::string& name, const std::optional<std::string>& arg1,
                                        const std::optional<std::string>& arg2, const std::optional<std::string>& arg3,
                                        const std::optional<std::string>& arg4) {
    HOT(CallLuaBridgeFunction, name, arg1, arg2, arg3, arg4);
    CallLuaBridgeFunctionStruct(name, arg1, arg2, arg3, arg4);
}
void VyLuaEngine::CallLuaBridgeFunctionStruct(const std::string& name, const Value& arg1, const Value& arg2,
                                              const Value& arg3, const Value& arg4) {
    HOT(CallLuaBridgeFunctionStruct, name, arg1, arg2, arg3, arg4);
    const Ref<Keyed> bridge = mLuaEnv ? mLuaEnv->global("LuaBridgeCtrl").as<Ref<Keyed>>() : nullptr;
    const Value function = bridge ? bridge->get(name) : Value();
    if (!function.isNil()) function.as<Callback<void(Value, Value, Value, Value)>>()(arg1, arg2, arg3, arg4);
}
bool VyLuaEngine::CallVoidLuaFunction(const std::string& funcName, const List<Value>& args) {
    HOT(CallVoidLuaFunction, funcName, args);
    return mLuaEnv && call(mLuaEnv->global(funcName), args);
}
void VyLuaEngine::CallTableVoidFunction(const std::string& name, const List<Value>& args) {
    HOT(CallTableVoidFunction, name, args);
    const auto parts = split(name, '.');
    if (parts.size() == 1) CallVoidLuaFunction(name, args);
    if (parts.size() != 2 || !mLuaEnv) return;
    const auto table = mLuaEnv->global(std::string(parts[0])).as<Ref<Keyed>>();
    if (table) call(table->get(std::string(parts[1])), args);
}
void VyLuaEngine::LoadStringAndExecuteFunction(const std::string& funcName, const std::string& script,
                                               const List<Value>& args) {
    HOT(LoadStringAndExecuteFunction, funcName, script, args);
    if (CallVoidLuaFunction(funcName, args) || !mLuaEnv) return;
    mLuaEnv->run(script, "chunk");
    CallVoidLuaFunction(funcName, args);
}
