// Lua's own libraries, without what downloaded scripts could do harm with: they get the language, but neither files,
// processes nor native code, and nothing that runs where no time limit reaches.
#include <cstring>
#include "binding.hpp"

namespace {

/// Calls the library's function that ours replaces, with the same arguments.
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
    if (finalizes) {  // Lua looks for it only now
        lua_pushnil(L);
        setFinalizer(4);
    }
    lua_pushvalue(L, 2);
    lua_setmetatable(L, 1);
    if (finalizes) setFinalizer(3);
    lua_settop(L, 1);
    return 1;
}

/// Looks at the clock itself: each coroutine counts its own instructions, so many short ones would never get to it.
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

/// string.rep and table.move do all in one instruction, which no time limit ends: large numbers are refused.
int refuseHuge(lua_State* L) {
    ScriptState::checkTime(L);
    constexpr lua_Integer most = 100'000'000;
    for (int i = 2; i <= lua_gettop(L); ++i)
        if (const lua_Integer x = lua_tointeger(L, i); x > most || x < -most)
            return luaL_argerror(L, i, "the number is too large");
    return callStock(L, 1);
}

/// Lua's functions for tables work through as many entries as the length says, which may be any number when a table has
/// gaps or a metatable. The same work written in Lua obeys the time limit.
int workThrough(lua_State* L) {
    const int given = lua_gettop(L);
    const bool isPlain = !lua_istable(L, 1) || (!lua_getmetatable(L, 1) && lua_rawlen(L, 1) <= 100'000);
    lua_settop(L, given);
    if (isPlain) return callStock(L, 1);
    lua_pushvalue(L, lua_upvalueindex(2));
    lua_insert(L, 1);
    lua_call(L, lua_gettop(L) - 1, LUA_MULTRET);
    return lua_gettop(L);
}
int forAnyLength(lua_State* L) {
    lua_pushcclosure(L, workThrough, 2);
    return 1;
}

/// load(text, name, mode, environment): a function, or nil and what is wrong with the text.
int load(lua_State* L) {
    std::size_t size;
    const char* text = luaL_checklstring(L, 1, &size);
    const int status = ScriptState::load(L, {text, size}, luaL_optstring(L, 2, text));
    if (status != LUA_OK) {
        lua_pushnil(L);
        lua_insert(L, -2);
        return 2;
    }
    if (lua_gettop(L) > 4) {
        lua_pushvalue(L, 4);
        lua_setupvalue(L, -2, 1);  // upvalue 1 is the environment: the function made from a text always has it
    }
    return 1;
}

int print(lua_State* L) {
    std::string line;
    for (int i = 1, count = lua_gettop(L); i <= count; ++i) {
        ScriptState::checkTime(L);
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

        local forAnyLength, load = ...
        local concat, insert, sort, select, max = table.concat, table.insert, table.sort, select, math.max
        local type, rawget, pcall = type, rawget, pcall

        _G.load = function(text, name, ...)
            if type(text) ~= 'function' then return load(text, name, ...) end
            local fine, whole = pcall(function()
                local pieces, piece = {}, text()
                while piece and piece ~= '' do pieces[#pieces + 1], piece = piece, text() end
                return concat(pieces)
            end)
            if not fine then return nil, whole end
            return load(whole, name or '=(load)', ...)
        end

        table.concat = forAnyLength(concat, function(t, separator, first, last)
            local texts = {}
            first, last = first or 1, last or #t
            for i = first, last do texts[i - first + 1] = t[i] end
            return concat(texts, separator, 1, last - first + 1)
        end)
        table.insert = forAnyLength(insert, function(t, ...)
            local place, value = ...
            if select('#', ...) ~= 2 then return insert(t, ...) end
            for i = #t + 1, place + 1, -1 do t[i] = t[i - 1] end
            t[place] = value
        end)
        table.remove = forAnyLength(table.remove, function(t, place)
            local size = #t
            place = place or size
            local value = t[place]
            for i = place, size - 1 do t[i] = t[i + 1] end
            t[max(place, size)] = nil
            return value
        end)
        local sortAny = forAnyLength(sort, function(t, before)
            return sort(t, before and function(a, b) return before(a, b) end or function(a, b) return a < b end)
        end)
        table.sort = function(t, before)  -- to compare long texts may take hours
            local hasTexts = type(t) == 'table' and type(rawget(t, 1)) == 'string'
            return sortAny(t, before or hasTexts and function(a, b) return a < b end or nil)
        end
    )";
    luaL_loadbuffer(L, closed, std::strlen(closed), "=libraries");
    lua_pushcfunction(L, forAnyLength);
    lua_pushcfunction(L, load);
    if (lua_pcall(L, 2, 0, 0) != LUA_OK) throw ScriptError(lua_tostring(L, -1));
    lua_register(L, "print", print);
    lua_register(L, "setmetatable", setMetatable);
    replace(L, LUA_DBLIBNAME, "getinfo", getInfo);
    replace(L, LUA_COLIBNAME, "resume", resume);
    replace(L, LUA_COLIBNAME, "wrap", wrap);
    replace(L, LUA_STRLIBNAME, "rep", refuseHuge);
    replace(L, LUA_TABLIBNAME, "move", refuseHuge);
    replacePatternFunctions(L);
}
