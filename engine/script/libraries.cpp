// Lua's own libraries, without what downloaded scripts could do harm with: they get the language, but neither files,
// processes nor native code, and nothing that runs where no time limit reaches.
#include "binding.hpp"

namespace {

/// The library's function that a function of ours stands for; it runs on the same arguments.
int callStock(lua_State* L, int upvalue) { return lua_tocfunction(L, lua_upvalueindex(upvalue))(L); }

/// debug.getinfo without the function itself, so that nobody gets at those of the binding.
int getInfo(lua_State* L) {
    const int results = callStock(L, 1);
    if (!lua_istable(L, -1)) return results;
    lua_pushnil(L);
    lua_setfield(L, -2, "func");
    return results;
}

/// setmetatable without finalizers: no time limit holds in them, and what they work on may be gone.
int setMetatable(lua_State* L) {
    luaL_checktype(L, 1, LUA_TTABLE);
    luaL_argexpected(L, lua_isnil(L, 2) || lua_istable(L, 2), 2, "nil or table");
    if (luaL_getmetafield(L, 1, "__metatable") != LUA_TNIL) return luaL_error(L, "cannot change a protected metatable");
    lua_settop(L, 2);
    if (lua_istable(L, 2)) {
        lua_pushliteral(L, "__gc");
        lua_rawget(L, 2);
    }
    const bool finalizes = lua_gettop(L) == 3 && !lua_isnil(L, 3);
    const auto setFinalizer = [L](int value) {
        lua_pushliteral(L, "__gc");
        lua_pushvalue(L, value);
        lua_rawset(L, 2);
    };
    if (finalizes) lua_pushnil(L), setFinalizer(4);  // Lua looks for it only now
    lua_pushvalue(L, 2);
    lua_setmetatable(L, 1);
    if (finalizes) setFinalizer(3);
    lua_settop(L, 1);
    return 1;
}

/// Each coroutine counts its own instructions, so many short ones would never look at the clock.
int resume(lua_State* L) {
    ScriptState::checkTime(L);
    return callStock(L, 1);
}
int resumeWrapped(lua_State* L) {  // the coroutine is upvalue 1, where the library's function expects it
    ScriptState::checkTime(L);
    return callStock(L, 2);
}
int wrap(lua_State* L) {
    callStock(L, 1);
    lua_getupvalue(L, -1, 1);
    lua_insert(L, -2);
    lua_pushcclosure(L, resumeWrapped, 2);
    return 1;
}

/// string.rep and table.move do as much as a number says, in one instruction.
int refuseHuge(lua_State* L) {
    ScriptState::checkTime(L);
    constexpr lua_Integer most = 100'000'000;
    for (int i = 2; i <= lua_gettop(L); ++i)
        if (const lua_Integer x = lua_tointeger(L, i); x > most || x < -most)
            return luaL_argerror(L, i, "the number is too large");
    return callStock(L, 1);
}

int print(lua_State* L) {
    std::string line;
    for (int i = 1, count = lua_gettop(L); i <= count; ++i) {
        std::size_t size;
        const char* text = luaL_tolstring(L, i, &size);  // may call a script
        line.append(i > 1 ? "\t" : "").append(text, size);
        lua_pop(L, 1);
    }
    return ScriptState::entry(L, [&] { return logInfo(line), 0; });
}

/// Puts ours in the place of a library's function, which becomes its upvalue.
void replace(lua_State* L, const char* library, const char* name, lua_CFunction ours) {
    lua_getglobal(L, library);
    lua_getfield(L, -1, name);
    lua_pushcclosure(L, ours, 1);
    lua_setfield(L, -2, name);
    lua_pop(L, 1);
}

}  // namespace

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
    lua_register(L, "print", print);
    lua_register(L, "setmetatable", setMetatable);
    replace(L, LUA_DBLIBNAME, "getinfo", getInfo);
    replace(L, LUA_COLIBNAME, "resume", resume);
    replace(L, LUA_COLIBNAME, "wrap", wrap);
    replace(L, LUA_STRLIBNAME, "rep", refuseHuge);
    replace(L, LUA_TABLIBNAME, "move", refuseHuge);
    replacePatternFunctions(L);
}
