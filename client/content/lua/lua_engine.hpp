// The game's scripts: one environment for all of them, and every way from the client into them.
#pragma once
#include "client/content/lua/lua_update.hpp"
#include "client/foundation/singleton.hpp"
#include "engine/script/environment.hpp"

class VyLuaEngine : public Singleton<VyLuaEngine> {
    CLASS(VyLuaEngine, Singleton<VyLuaEngine>);

public:
    /// Runs the main script, then calls `done`.
    void StartLuaEngine(const Callback<void()>& done);
    void LuaRequire(const std::string& name);
    /// The global table of that name, once the module was required; nothing when there is none.
    Ref<Keyed> GetLuaTable(const std::string& fileName, const std::string& tableName);
    void Destroy();

    // ---- Calls into the scripts. Without the function nothing happens ----
    /// A function of the scripts' table "LuaBridgeCtrl".
    void CallLuaBridgeFunction(const std::string& name, const std::optional<std::string>& arg1 = {},
                               const std::optional<std::string>& arg2 = {}, const std::optional<std::string>& arg3 = {},
                               const std::optional<std::string>& arg4 = {});
    void CallLuaBridgeFunctionStruct(const std::string& name, const Value& arg1 = {}, const Value& arg2 = {},
                                     const Value& arg3 = {}, const Value& arg4 = {});
    /// False when there is no such global function.
    bool CallVoidLuaFunction(const std::string& funcName, const List<Value>& args);
    /// "Function" or "Table.Function".
    void CallTableVoidFunction(const std::string& name, const List<Value>& args);
    /// Runs `script` first when the function doesn't exist yet.
    void LoadStringAndExecuteFunction(const std::string& funcName, const std::string& script, const List<Value>& args);

    FIELD(Ref<ScriptEnvironment>, mLuaEnv);  // none before the start
    FIELD(Ref<LuaUpdate>, mLoop);

    void destroyed() override;

private:
    void OnLuaFileInitOK();
    void StartLooper();

    using BridgeFunction = Callback<void(Value, Value, Value, Value)>;
    using BridgeFunctions = Dict<std::string, BridgeFunction>;
    FIELD(Callback<void()>, callback);  // of the start under way
    FIELD(Ref<Keyed>, LuaBridgeTable);
    FIELD(BridgeFunctions, LuaBridgeFuns);  // those that were found
};
