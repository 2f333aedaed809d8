#include "environment.hpp"
#include "binding.hpp"

DESCRIBE(ScriptEnvironment) { METHODS(run, global, setGlobal, tick); }

namespace {

constexpr int hookInterval = 100'000;  // instructions between two looks at the budget

/// debug.getinfo without the function itself, so that nobody gets at those of the binding.
int getInfo(lua_State* L) {
    const int results = lua_tocfunction(L, lua_upvalueindex(1))(L);  // on this level of the stack
    if (!lua_istable(L, -1)) return results;
    lua_pushnil(L);
    lua_setfield(L, -2, "func");
    return results;
}

/// Scripts come with downloaded content: they get the language, but neither files, processes nor native code.
void openLibraries(lua_State* L) {
    static constexpr luaL_Reg libraries[] = {
        {LUA_GNAME, luaopen_base},       {LUA_LOADLIBNAME, luaopen_package}, {LUA_COLIBNAME, luaopen_coroutine},
        {LUA_TABLIBNAME, luaopen_table}, {LUA_STRLIBNAME, luaopen_string},   {LUA_MATHLIBNAME, luaopen_math},
        {LUA_UTF8LIBNAME, luaopen_utf8}, {LUA_OSLIBNAME, luaopen_os},        {LUA_DBLIBNAME, luaopen_debug},
    };
    for (const auto& [name, open] : libraries) {
        luaL_requiref(L, name, open, 1);
        lua_pop(L, 1);
    }
    constexpr const char* closed = R"(
        local function keep(library, ...)
            local kept = {}
            for _, name in ipairs {...} do kept[name] = true end
            for name in pairs(library) do if not kept[name] then library[name] = nil end end
        end
        keep(os, 'clock', 'date', 'difftime', 'time')
        keep(debug, 'traceback', 'getinfo')
        keep(package, 'loaded', 'preload', 'searchers')
        package.searchers[4], package.searchers[3], package.searchers[2] = nil, nil, nil
        dofile, loadfile, string.dump = nil, nil, nil
        local load = load
        _G.load = function(text, name, _, ...) return load(text, name, 't', ...) end
    )";
    if (luaL_dostring(L, closed) != LUA_OK) throw ScriptError(lua_tostring(L, -1));
    lua_getglobal(L, LUA_DBLIBNAME);
    lua_getfield(L, -1, "getinfo");
    lua_pushcclosure(L, getInfo, 1);
    lua_setfield(L, -2, "getinfo");
    lua_pop(L, 1);
}

/// An error that already went through C++ has the traceback of the place where it began.
bool hasTraceback(std::string_view error) { return error.find("\nstack traceback:") != std::string_view::npos; }

int addTraceback(lua_State* L) {
    const char* text = luaL_tolstring(L, 1, nullptr);
    if (!hasTraceback(text)) luaL_traceback(L, L, text, 1);
    return 1;
}

int print(lua_State* L) {
    return ScriptState::entry(L, [&] {
        std::string line;
        for (int i = 1, count = lua_gettop(L); i <= count; ++i) {
            std::size_t size;
            const char* text = luaL_tolstring(L, i, &size);
            line.append(i > 1 ? "\t" : "").append(text, size);
            lua_pop(L, 1);
        }
        logInfo(line);
        return 0;
    });
}

}  // namespace

void ScriptEnvironment::construct() {
    thisIsTheMainThread();
    state_ = running_ = luaL_newstate();
    if (!state_) throw ScriptError("no memory for the scripts");
    *static_cast<ScriptEnvironment**>(lua_getextraspace(state_)) = this;
    for (const char* key :
         {&Registry::objects, &Registry::held, &Registry::holders, &Registry::metatables, &Registry::enums}) {
        lua_newtable(state_);
        lua_rawsetp(state_, LUA_REGISTRYINDEX, key);
    }
    openLibraries(state_);
    lua_register(state_, "print", print);
    bindClasses(state_);
    addModule("rapidjson", openJsonModule);
    setInstructionLimit(limit_);
}

void ScriptEnvironment::close() {
    if (!state_) return;
    dropAllPatches();
    loaders_.clear();
    lua_close(std::exchange(state_, nullptr));
    running_ = nullptr;
}

Value ScriptEnvironment::run(const std::string& text, const std::string& chunkName) {
    HOT(run, text, chunkName);
    ScriptState state(*this);
    lua_State* L = state.L;
    luaL_checkstack(L, 4, nullptr);
    if (luaL_loadbufferx(L, text.data(), text.size(), ('@' + chunkName).c_str(), "t") != LUA_OK) {
        const std::string error = lua_tostring(L, -1);
        lua_pop(L, 1);
        throw ScriptError(error);
    }
    state.call(0, 1);
    Value result = valueAt(L, -1);
    lua_pop(L, 1);
    return result;
}

Value ScriptEnvironment::global(const std::string& name) {
    HOT(global, name);
    lua_State* L = ScriptState(*this).L;
    luaL_checkstack(L, 4, nullptr);
    lua_pushglobaltable(L);
    lua_pushlstring(L, name.data(), name.size());
    lua_rawget(L, -2);
    Value found = valueAt(L, -1);
    lua_pop(L, 2);
    return found;
}

void ScriptEnvironment::setGlobal(const std::string& name, const Value& value) {
    HOT(setGlobal, name, value);
    lua_State* L = ScriptState(*this).L;
    luaL_checkstack(L, 8, nullptr);
    lua_pushglobaltable(L);
    lua_pushlstring(L, name.data(), name.size());
    pushValue(L, value);
    lua_rawset(L, -3);
    lua_pop(L, 1);
}

void ScriptEnvironment::addLoader(Loader loader) {
    loaders_.add(std::move(loader));
    if (loaders_.size() > 1) return;
    lua_State* L = ScriptState(*this).L;
    const auto search = [](lua_State* state) {
        return ScriptState::entry(state, [&] {
            std::string name = luaL_checkstring(state, 1);
            for (const Loader& load : ScriptState::environmentOf(state).loaders_) {
                const std::optional<std::string> text = load(name);
                if (!text) continue;
                if (luaL_loadbufferx(state, text->data(), text->size(), ('@' + name).c_str(), "t") != LUA_OK)
                    throw ScriptError(lua_tostring(state, -1));
                lua_pushlstring(state, name.data(), name.size());
                return 2;
            }
            lua_pushstring(state, ("no script '" + name + "'").c_str());
            return 1;
        });
    };
    lua_getglobal(L, "package");
    lua_getfield(L, -1, "searchers");
    lua_pushcfunction(L, search);
    lua_rawseti(L, -2, 2);  // after the built-in modules
    lua_pop(L, 2);
}

void ScriptEnvironment::addModule(const std::string& name, int (*open)(lua_State*)) {
    lua_State* L = ScriptState(*this).L;
    luaL_getsubtable(L, LUA_REGISTRYINDEX, LUA_PRELOAD_TABLE);
    lua_pushcfunction(L, open);
    lua_setfield(L, -2, name.c_str());
    lua_pop(L, 1);
}

void ScriptEnvironment::tick() {
    HOT(tick);
    if (state_) lua_gc(state_, LUA_GCSTEP, 200);  // kB
}

ScriptState::ScriptState(ScriptEnvironment& environment) : L(environment.running_), environment_(environment) {
    if (!L) throw ScriptError("the scripts have ended");
}

void ScriptState::pushError(lua_State* L, const char* text) {
    if (hasTraceback(text)) lua_pushliteral(L, "");
    else luaL_where(L, 1);  // the script's line that called
    lua_pushstring(L, text);
    lua_concat(L, 2);
}

/// The outermost call from C++ gets the whole budget; what it calls shares it.
struct ScriptState::Budget {
    explicit Budget(ScriptEnvironment& e) : environment(e) {
        if (environment.depth_++ == 0) environment.used_ = 0;
    }
    ~Budget() { --environment.depth_; }
    ScriptEnvironment& environment;
};

void ScriptState::countInstructions(lua_State* L, lua_Debug*) {
    ScriptEnvironment& e = environmentOf(L);
    e.used_ += hookInterval;
    const bool over = e.limit_ > 0 && e.used_ >= e.limit_;
    // Once over, every instruction fails: a script that catches the error in a loop ends, too.
    lua_sethook(L, countInstructions, LUA_MASKCOUNT, over ? 1 : hookInterval);
    if (over) luaL_error(L, "stopped after %I instructions in one call", e.limit_);
}

void ScriptEnvironment::setInstructionLimit(i64 limit) {
    limit_ = limit;
    lua_sethook(state_, ScriptState::countInstructions, limit > 0 ? LUA_MASKCOUNT : 0, hookInterval);
}

void ScriptState::call(int args, int results) {
    const Budget budget(environment_);
    const int handler = lua_gettop(L) - args;
    lua_pushcfunction(L, addTraceback);
    lua_insert(L, handler);
    const int status = lua_pcall(L, args, results, handler);
    lua_remove(L, handler);
    if (status == LUA_OK) return;
    const std::string error = lua_tostring(L, -1) ? lua_tostring(L, -1) : "an error without a text";
    lua_pop(L, 1);
    throw ScriptError(error);
}
