/*
 * Starts the script environment, keeps it running and carries calls from the client into it. A
 * start makes the environment with its loader, waits for the file manager, runs LuaMain, hands the
 * environment to the update loop and then tells the caller. Later calls look up a global or a
 * table entry by name and do nothing when it isn't there; bridge functions are remembered after
 * the first find. Destroying drops the environment together with what was remembered from it,
 * after which a new start makes a fresh one.
 */
#include "lua_engine.hpp"
#include "client/content/lua/lua_data_host_caller.hpp"
#include "client/content/lua/lua_file_manager.hpp"

DESCRIBE(VyLuaEngine) {}

static Ref<Keyed> tableIn(const Value& value) { return Ref<Object>(value.object()).as<Keyed>(); }
/// False when there is no such function.
static bool call(const Value& function, const List<Value>& args) {
    const auto target = Ref<Object>(function.object()).as<Callable>();
    // Anything that can't be called, nil included, ends here. True therefore means that the
    // function was called, not that it returned something.
    if (!target) return false;
    std::vector<Value> given(1);  // the first value is the object, and here there is none
    for (const Value& arg : args) given.push_back(arg);
    Call call{given.data(), static_cast<int>(given.size())};
    target->call(call);
    return true;
}

void VyLuaEngine::StartLuaEngine(const Callback<void()>& done) {
    HOT(StartLuaEngine, done);
    // Stored before Init, because Init may call OnLuaFileInitOK before it returns.
    callback = done;
    if (!mLuaEnv) {
        mLuaEnv = make<ScriptEnvironment>();
        mLuaEnv->addLoader(VyLuaBaseFileLoader::GetCustomLoader());
    }
    VyLuaFileManager::Instance()->Init(on<&VyLuaEngine::OnLuaFileInitOK>(this));
}
void VyLuaEngine::OnLuaFileInitOK() {
    HOT(OnLuaFileInitOK);
    LuaRequire("LuaMain");
    StartLooper();
    // The field is emptied before the call, so a callback that starts the engine again can store a
    // new one without losing it.
    if (const auto done = std::exchange(callback, nullptr)) done();
}
void VyLuaEngine::StartLooper() {
    HOT(StartLooper);
    if (!mLoop) mLoop = object()->add<LuaUpdate>();
    // A second start with the same environment leaves the loop alone; after a destroy the
    // environment is a new one and the loop has to begin again.
    if (mLoop->Env != mLuaEnv) mLoop->Begin(mLuaEnv);
}
void VyLuaEngine::LuaRequire(const std::string& name) {
    HOT(LuaRequire, name);
    if (mLuaEnv) call(mLuaEnv->global("require"), {name});
}
Ref<Keyed> VyLuaEngine::GetLuaTable(const std::string& fileName, const std::string& tableName) {
    HOT(GetLuaTable, fileName, tableName);
    if (!mLuaEnv) return nullptr;
    LuaRequire(fileName);
    return tableIn(mLuaEnv->global(tableName));
}
void VyLuaEngine::Destroy() {
    HOT(Destroy);
    LuaDataHostCaller::Instance()->Clear();
    destroyed();
}
void VyLuaEngine::destroyed() {
    HOT(destroyed);
    // The loop lets go of the environment before it is closed. The bridge table and functions
    // below belong to it too: if they stayed, calls after a new start would still go to the old
    // scripts.
    if (mLoop) mLoop->Begin(nullptr);
    if (mLuaEnv) mLuaEnv->close();
    mLuaEnv = nullptr;
    LuaBridgeTable = nullptr;
    LuaBridgeFuns.clear();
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
    if (!mLuaEnv) return;
    BridgeFunction function = LuaBridgeFuns.get(name);
    if (!function) {
        if (!LuaBridgeTable) LuaBridgeTable = tableIn(mLuaEnv->global("LuaBridgeCtrl"));
        if (LuaBridgeTable) function = LuaBridgeTable->get(name).as<BridgeFunction>();
        if (!function) return;
        // Only a function that was found is remembered, so a missing one is looked for again at
        // the next call. One that the scripts replace later stays in use here until destroyed()
        // clears it.
        LuaBridgeFuns.set(name, function);
    }
    function(arg1, arg2, arg3, arg4);
}
bool VyLuaEngine::CallVoidLuaFunction(const std::string& funcName, const List<Value>& args) {
    HOT(CallVoidLuaFunction, funcName, args);
    return mLuaEnv && call(mLuaEnv->global(funcName), args);
}
void VyLuaEngine::CallTableVoidFunction(const std::string& name, const List<Value>& args) {
    HOT(CallTableVoidFunction, name, args);
    const auto parts = split(name, '.');
    // "Open" is one part and goes to the global function, "Bag.Open" is two and goes to the table
    // below, and "A.B.C" is three and does nothing.
    if (parts.size() == 1) CallVoidLuaFunction(name, args);
    if (parts.size() != 2 || !mLuaEnv) return;
    const Ref<Keyed> table = tableIn(mLuaEnv->global(std::string(parts[0])));
    if (table) call(table->get(std::string(parts[1])), args);
}
void VyLuaEngine::LoadStringAndExecuteFunction(const std::string& funcName, const std::string& script,
                                               const List<Value>& args) {
    HOT(LoadStringAndExecuteFunction, funcName, script, args);
    // The script runs only if the first call found no function. It is expected to define that
    // function, which is then called once more.
    if (CallVoidLuaFunction(funcName, args) || !mLuaEnv) return;
    mLuaEnv->run(script, "chunk");
    CallVoidLuaFunction(funcName, args);
}
