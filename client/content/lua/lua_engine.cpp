#include "lua_engine.hpp"

DESCRIBE(VyLuaEngine) {
    METHODS(StartLuaEngine, LuaRequire, GetLuaTable, Destroy, CallLuaBridgeFunction, CallLuaBridgeFunctionStruct,
            CallVoidLuaFunction, CallTableVoidFunction, LoadStringAndExecuteFunction);
    READONLY(Instance, Instance);
}

void VyLuaEngine::StartLuaEngine(const Callback<void()>& done) {
    HOT(StartLuaEngine, done);
    logOnce("VyLuaEngine::StartLuaEngine isn't built yet");
}
void VyLuaEngine::LuaRequire(const std::string& name) {
    HOT(LuaRequire, name);
    logOnce("VyLuaEngine::LuaRequire isn't built yet");
}
Ref<Keyed> VyLuaEngine::GetLuaTable(const std::string& fileName, const std::string& tableName) {
    HOT(GetLuaTable, fileName, tableName);
    logOnce("VyLuaEngine::GetLuaTable isn't built yet");
    return {};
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
    logOnce("VyLuaEngine::CallVoidLuaFunction isn't built yet");
    return false;
}
void VyLuaEngine::CallTableVoidFunction(const std::string& name, const List<Value>& args) {
    HOT(CallTableVoidFunction, name, args);
    logOnce("VyLuaEngine::CallTableVoidFunction isn't built yet");
}
void VyLuaEngine::LoadStringAndExecuteFunction(const std::string& funcName, const std::string& script,
                                               const List<Value>& args) {
    HOT(LoadStringAndExecuteFunction, funcName, script, args);
    logOnce("VyLuaEngine::LoadStringAndExecuteFunction isn't built yet");
}
