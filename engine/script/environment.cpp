#include "environment.hpp"
#include "binding.hpp"
#include "engine/core/clock.hpp"

DESCRIBE_UNNAMED(ScriptEnvironment) {}

namespace {

/// An error that already went through C++ has the traceback of the place where it began.
bool hasTraceback(std::string_view error) { return error.find("\nstack traceback:") != std::string_view::npos; }

int addTraceback(lua_State* L) {
    const char* text = luaL_tolstring(L, 1, nullptr);
    if (!hasTraceback(text)) luaL_traceback(L, L, text, 1);
    return 1;
}

/// Errors outside of any protected call would end the program.
int panic(lua_State* L) {
    const char* text = lua_tostring(L, -1);
    throw ScriptError(text ? text : "an error without a text");
}

/// Lua's state ends between frames, like all objects: the script that made the client close it may still be running.
struct EndOfScripts : Object {
    EndOfScripts(ScriptEnvironment* e, lua_State* s) : environment(e), state(s) {}
    ~EndOfScripts() override { lua_close(state); }
    Ref<ScriptEnvironment> environment;
    lua_State* state;
};

}  // namespace

/// While a script works for C++.
struct ScriptState::Turn {
    explicit Turn(ScriptEnvironment& e) : environment(e), before(e.scriptRuns_) {
        // Lua limits how deep calls go within one environment. How many environments call each other is limited here.
        if (e.depth_ == 0 && running_ == 3) throw ScriptError("scripts start each other without end");
        if (e.depth_++ == 0 && running_++ == 0) workEnd_ = 0;
        e.scriptRuns_ = true;
    }
    ~Turn() {
        environment.scriptRuns_ = before;
        if (--environment.depth_ == 0) --running_;
    }
    ScriptEnvironment& environment;
    bool before;
};

/// The compiler takes the text in small pieces, since some take it very long.
int ScriptState::load(lua_State* L, std::string_view text, const std::string& chunkName) {
    const auto next = [](lua_State* state, void* data, std::size_t* size) {
        checkTime(state);
        auto& rest = *static_cast<std::string_view*>(data);
        const std::string_view piece = rest.substr(0, 1000);
        rest.remove_prefix(piece.size());
        *size = piece.size();
        return piece.data();
    };
    const Turn turn(environmentOf(L));
    return lua_load(L, next, &text, chunkName.c_str(), "t");
}

void ScriptEnvironment::construct() {
    thisIsTheMainThread();
    state_ = running_ = lua_newstate(allocate, this);
    if (!state_) throw ScriptError("no memory for the scripts");
    lua_atpanic(state_, panic);
    *static_cast<ScriptEnvironment**>(lua_getextraspace(state_)) = this;
    for (const char* key :
         {&Registry::objects, &Registry::held, &Registry::holders, &Registry::metatables, &Registry::enums}) {
        lua_newtable(state_);
        lua_rawsetp(state_, LUA_REGISTRYINDEX, key);
    }
    openLibraries(state_);
    bindClasses(state_);
    addModule("rapidjson", openJsonModule);
    setTimeLimit(10);
    // A lazier collector would let small values pile up: to Lua a client's object is a mere pointer, whatever its size.
    lua_gc(state_, LUA_GCINC, 130, 0, 0);
}

void ScriptEnvironment::close() {
    if (!state_) return;
    dropPatches(this);
    loaders_.clear();
    const Ref<Object> end = new EndOfScripts(this, std::exchange(state_, nullptr));
    running_ = nullptr;
}

Value ScriptEnvironment::run(const std::string& text, const std::string& chunkName) {
    HOT(run, text, chunkName);
    ScriptState state(*this);
    lua_State* L = state.L;
    luaL_checkstack(L, 4, nullptr);
    if (ScriptState::load(L, text, '@' + chunkName) != LUA_OK) {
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
                if (ScriptState::load(state, *text, '@' + name) != LUA_OK) throw ScriptError(lua_tostring(state, -1));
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
    if (!state_ || ticked_ == theClock().frame()) return;
    ticked_ = theClock().frame();
    lua_gc(state_, LUA_GCSTEP, 200);  // kB
}

void ScriptEnvironment::collectAll() {
    HOT(collectAll);
    if (!state_) return;
    lua_gc(state_, LUA_GCCOLLECT);  // drops the last references to the client's objects
    lua_gc(state_, LUA_GCCOLLECT);  // frees the Lua values that stood for them
}

ScriptState::ScriptState(ScriptEnvironment& environment) : L(environment.running_), environment_(environment) {
    if (!environment.isOpen()) throw ScriptError("the scripts have ended");
}

void ScriptState::pushError(lua_State* L, const char* text) {
    if (hasTraceback(text)) lua_pushliteral(L, "");
    else luaL_where(L, 1);  // the script's line that called
    lua_pushstring(L, text);
    lua_concat(L, 2);
}

void ScriptState::call(int args, int results) {
    const Turn turn(environment_);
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
