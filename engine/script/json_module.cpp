// The module "rapidjson" for scripts: decode, encode, null, array and object. Integers keep all their 64 bits.
#include "binding.hpp"
#include "engine/core/json_tree.hpp"

namespace {

using Json = nlohmann::json;  // sorted: the same table gives the same text
constexpr int deepest = 200;
constexpr lua_Integer longest = 10'000'000;  // the longest array: a table with gaps may say any length
char arrayMark, objectMark;                  // registry keys of the metatables that say what an empty table is

void markAs(lua_State* L, const char& mark) {
    lua_rawgetp(L, LUA_REGISTRYINDEX, &mark);
    lua_pushliteral(L, "__gc");  // scripts may have put one there, but theirs never run
    lua_pushnil(L);
    lua_rawset(L, -3);
    lua_setmetatable(L, -2);
}
bool isMarked(lua_State* L, int table, const char& mark) {
    if (!lua_getmetatable(L, table)) return false;
    lua_rawgetp(L, LUA_REGISTRYINDEX, &mark);
    const bool same = lua_rawequal(L, -1, -2);
    lua_pop(L, 2);
    return same;
}

void push(lua_State* L, const JsonTree& json) {
    ScriptState::checkTime(L);
    luaL_checkstack(L, 6, nullptr);
    switch (json.type()) {
        case JsonTree::value_t::boolean: return lua_pushboolean(L, json.get<bool>());
        case JsonTree::value_t::number_integer:
        case JsonTree::value_t::number_unsigned: return lua_pushinteger(L, static_cast<i64>(json.get<u64>()));
        case JsonTree::value_t::number_float: return lua_pushnumber(L, json.get<double>());
        case JsonTree::value_t::string: {
            const auto& text = json.get_ref<const std::string&>();
            lua_pushlstring(L, text.data(), text.size());
            return;
        }
        case JsonTree::value_t::array: {
            lua_createtable(L, static_cast<int>(json.size()), 0);
            lua_Integer i = 0;
            for (const JsonTree& item : json) {
                push(L, item);
                lua_rawseti(L, -2, ++i);
            }
            return markAs(L, arrayMark);
        }
        case JsonTree::value_t::object:
            lua_createtable(L, 0, static_cast<int>(json.size()));
            for (const auto& [key, item] : json.items()) {
                lua_pushlstring(L, key.data(), key.size());
                push(L, item);
                lua_rawset(L, -3);
            }
            return markAs(L, objectMark);
        default: return lua_pushlightuserdata(L, nullptr);
    }
}

Json jsonAt(lua_State* L, int index, int depth);

Json tableAt(lua_State* L, int table, int depth) {
    if (depth > deepest) throw Error("a table nested too deeply for JSON, or inside itself");
    luaL_checkstack(L, 6, nullptr);
    const auto length = static_cast<lua_Integer>(lua_rawlen(L, table));
    if (length > longest) throw Error("a table too long for JSON");
    if (isMarked(L, table, arrayMark) || (length > 0 && !isMarked(L, table, objectMark))) {
        Json array = Json::array();
        for (lua_Integer i = 1; i <= length; ++i) {
            lua_rawgeti(L, table, i);
            array.push_back(jsonAt(L, lua_gettop(L), depth));
            lua_pop(L, 1);
        }
        return array;
    }
    Json object = Json::object();
    for (lua_pushnil(L); lua_next(L, table); lua_pop(L, 1)) {
        const Value key = valueAt(L, -2);
        object[key.kind() == Value::Kind::Integer ? std::to_string(key.integer()) : key.text()] =
            jsonAt(L, lua_gettop(L), depth);
    }
    return object;
}

Json jsonAt(lua_State* L, int index, int depth) {
    ScriptState::checkTime(L);  // one table may stand at thousands of places
    switch (lua_type(L, index)) {
        case LUA_TTABLE: return tableAt(L, index, depth + 1);
        case LUA_TBOOLEAN: return lua_toboolean(L, index) != 0;
        case LUA_TNUMBER:
            if (lua_isinteger(L, index)) return static_cast<i64>(lua_tointeger(L, index));
            return static_cast<double>(lua_tonumber(L, index));
        case LUA_TSTRING: return valueAt(L, index).text();
        case LUA_TNIL: return nullptr;
        case LUA_TLIGHTUSERDATA:
            if (!lua_touserdata(L, index)) return nullptr;
            [[fallthrough]];
        default: throw CastError(std::string("JSON has no ") + luaL_typename(L, index));
    }
}

/// decode(text): the value, or nil and what is wrong.
int decode(lua_State* L) {
    return ScriptState::entry(L, [&] {
        const std::string text = valueAt(L, 1).text();
        try {
            push(L, parseJsonTree(text));
            return 1;
        } catch (const Error& e) {
            lua_pushnil(L);
            lua_pushstring(L, e.what());
            return 2;
        }
    });
}

int encode(lua_State* L) {
    return ScriptState::entry(L, [&] {
        luaL_checkany(L, 1);
        const std::string text = jsonAt(L, 1, 0).dump(-1, ' ', false, Json::error_handler_t::replace);
        lua_pushlstring(L, text.data(), text.size());
        return 1;
    });
}

/// array(t) and object(t) say how an empty table is written.
template<const char& mark> int marked(lua_State* L) {
    if (lua_isnoneornil(L, 1)) {
        lua_settop(L, 0);
        lua_newtable(L);
    }
    luaL_checktype(L, 1, LUA_TTABLE);
    if (luaL_getmetafield(L, 1, "__metatable") != LUA_TNIL) return luaL_error(L, "cannot change a protected metatable");
    lua_settop(L, 1);
    markAs(L, mark);
    return 1;
}

}  // namespace

int openJsonModule(lua_State* L) {
    for (const auto& [mark, name] : {std::pair(&arrayMark, "array"), std::pair(&objectMark, "object")}) {
        lua_createtable(L, 0, 1);
        lua_pushstring(L, name);
        lua_setfield(L, -2, "__jsontype");
        lua_rawsetp(L, LUA_REGISTRYINDEX, mark);
    }
    static constexpr luaL_Reg functions[] = {{"decode", decode},
                                             {"encode", encode},
                                             {"array", marked<arrayMark>},
                                             {"object", marked<objectMark>},
                                             {nullptr, nullptr}};
    luaL_newlib(L, functions);
    lua_pushlightuserdata(L, nullptr);
    lua_setfield(L, -2, "null");
    return 1;
}
