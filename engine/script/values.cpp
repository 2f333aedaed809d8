// Values across the border, and the Lua functions and tables that C++ holds.
#include "binding.hpp"

namespace {

// Lets C++ call a Lua function like any other Callable: what Lua returns is read back as the
// result first, then as the out arguments in their order.
class ScriptFunction final : public Callable {
public:
    ScriptHandle handle;
    void call(Call& call) override {
        ScriptState state = handle.push();
        lua_State* L = state.L;
        luaL_checkstack(L, call.count + 4, "too many arguments");
        // args[0] is read whatever the count, so it must exist. With three entries, the first of
        // them nil, Lua gets two arguments.
        const int first = call.args[0].isNil() ? 1 : 0;  // static methods and callbacks have no object
        for (int i = first; i < call.count; ++i) pushValue(L, call.args[i]);
        int outs = 0;
        for (int i = 0; i < call.count; ++i) outs += call.isOut(i);
        const int results = outs + call.returns;
        state.call(call.count - first, results);
        // With a return value and two out arguments there are three results: -3 is the return
        // value, then -2 and -1 go to the out arguments.
        int at = -results;
        if (call.returns) call.result = valueAt(L, at++);
        for (int i = 0; i < call.count; ++i)
            if (call.isOut(i)) call.args[i] = valueAt(L, at++);
        lua_pop(L, results);
    }
};

// C++ may walk through long tables, in which no script runs. That is part of the call's time, so the clock is checked.
int getEntry(lua_State* L) {
    ScriptState::checkTime(L);
    lua_gettable(L, 1);
    return 1;
}
int setEntry(lua_State* L) {
    ScriptState::checkTime(L);
    lua_settable(L, 1);
    return 0;
}

class ScriptTable final : public Keyed {
public:
    ScriptHandle handle;
    // Walks the whole table and builds the list of keys each time.
    int count() const override { return keys().size(); }
    Value get(const Value& key) const override {  // like a script would: metatables count
        ScriptState state = handle.push();
        lua_pushcfunction(state.L, getEntry);
        // Lua wants the function below its arguments, so it is slipped under the table that push()
        // left on top. An error in a metamethod then arises inside state.call.
        lua_insert(state.L, -2);
        pushValue(state.L, key);
        state.call(2, 1);
        Value found = valueAt(state.L, -1);
        lua_pop(state.L, 1);
        return found;
    }
    void set(const Value& key, const Value& value) override {
        ScriptState state = handle.push();
        lua_pushcfunction(state.L, setEntry);
        lua_insert(state.L, -2);
        pushValue(state.L, key);
        pushValue(state.L, value);
        state.call(3, 0);
    }
    bool remove(const Value& key) override {
        const bool had = has(key);
        if (had) set(key, Value());
        return had;
    }
    bool has(const Value& key) const override { return !get(key).isNil(); }
    void clear() override {
        // The keys are collected before the first one is set to nil, so no walk is under way while
        // the table changes.
        for (const Value& key : keys()) set(key, Value());
    }
    // Sees only the table's own entries. What a metatable's __index supplies is found by get() but
    // is missing here and in count().
    List<Value> keys() const override {
        List<Value> all;
        const ScriptState state = handle.push();
        // The key lies at -2 and its value at -1; popping only the value leaves the key from which
        // lua_next goes on. valueAt asks for the type first, so a numeric key is never turned into
        // a string in place, which would confuse lua_next. The last lua_next takes the key away,
        // and the table alone remains to be popped.
        for (lua_pushnil(state.L); lua_next(state.L, -2); lua_pop(state.L, 1)) all.add(valueAt(state.L, -2));
        lua_pop(state.L, 1);
        return all;
    }
    Ref<Keyed> another() const override;
};

/// A value that C++ can only keep and hand back: a coroutine, a foreign library's userdata.
class ScriptThing final : public Object {
public:
    ScriptHandle handle;
};

template<class T> Ref<Object> holdNew(lua_State* L, int index) {
    const Ref<T> made = new T;
    made->handle.hold(L, index, made.get());
    return made;
}

Ref<Keyed> ScriptTable::another() const {
    const ScriptState state = handle.push();
    lua_newtable(state.L);
    const auto made = holdNew<ScriptTable>(state.L, -1).as<Keyed>();
    // Takes off the new table and this one's own; the new one stays reachable through its handle.
    lua_pop(state.L, 2);
    return made;
}

/// The C++ object that already holds the value, or a new one.
Ref<Object> holderOf(lua_State* L, int index) {
    // The pushes below would shift an index counted from the top.
    index = lua_absindex(L, index);
    luaL_checkstack(L, 4, nullptr);
    // Tables and functions are looked up by identity, so while an object holds one, the same Lua
    // value leads to the same C++ object.
    pushRegistry(L, Registry::holders);
    lua_pushvalue(L, index);
    lua_rawget(L, -2);
    auto* known = static_cast<Object*>(lua_touserdata(L, -1));
    lua_pop(L, 2);
    if (known) return known;
    if (lua_isfunction(L, index)) return holdNew<ScriptFunction>(L, index);
    if (lua_istable(L, index)) return holdNew<ScriptTable>(L, index);
    return holdNew<ScriptThing>(L, index);
}

}  // namespace

// Writes two entries that belong together: held leads from the owner's address to the value,
// holders from the value to the owner's address. The address is a bare pointer that keeps no
// reference, so the destructor must remove both.
void ScriptHandle::hold(lua_State* L, int index, Object* owner) {
    index = lua_absindex(L, index);
    luaL_checkstack(L, 4, nullptr);
    pushRegistry(L, Registry::held);
    lua_pushvalue(L, index);
    lua_rawsetp(L, -2, owner);
    pushRegistry(L, Registry::holders);
    lua_pushvalue(L, index);
    lua_pushlightuserdata(L, owner);
    lua_rawset(L, -3);
    lua_pop(L, 2);
    environment_ = &ScriptState::environmentOf(L);
    owner_ = owner;
}

ScriptHandle::~ScriptHandle() {
    if (!environment_.get() || !environment_->isOpen()) return;
    lua_State* L = environment_->state_;
    if (!lua_checkstack(L, 6)) return;  // Lua's stack is full: the value stays held, which is better than an error here
    pushRegistry(L, Registry::holders);
    pushRegistry(L, Registry::held);
    // The value is the key in holders and is found only through held, so the holders entry has to
    // go first. At that rawset the stack is holders, held, value, nil, which makes holders -4.
    lua_rawgetp(L, -1, owner_);
    lua_pushnil(L);
    lua_rawset(L, -4);
    lua_pushnil(L);
    lua_rawsetp(L, -2, owner_);
    lua_pop(L, 2);
}

// Leaves the held value on top of the stack, and the caller has to use it up or pop it. hold()
// must have run before, since the environment is used unchecked.
ScriptState ScriptHandle::push() const {
    ScriptState state(*environment_);
    luaL_checkstack(state.L, 8, nullptr);
    pushRegistry(state.L, Registry::held);
    lua_rawgetp(state.L, -1, owner_);
    lua_remove(state.L, -2);
    return state;
}

void pushValue(lua_State* L, const Value& value) {
    switch (value.kind()) {
        case Value::Kind::Nil: return lua_pushnil(L);
        case Value::Kind::Integer:
            // Truth values share the Integer kind, but Lua must get a real boolean: to a script
            // the number 0 is true.
            if (value.is<bool>()) lua_pushboolean(L, value.integer() != 0);
            else lua_pushinteger(L, value.integer());
            return;
        case Value::Kind::Number: return lua_pushnumber(L, value.number());
        case Value::Kind::Text: lua_pushlstring(L, value.text().data(), value.text().size()); return;
        case Value::Kind::Object: pushObject(L, value.object());
    }
}

// Goes by the actual type and not by what Lua could convert: the string "10" stays text. The stack
// is left as it was.
Value valueAt(lua_State* L, int index) {
    switch (lua_type(L, index)) {
        case LUA_TNONE:
        case LUA_TNIL: return {};
        case LUA_TBOOLEAN: return lua_toboolean(L, index) != 0;
        case LUA_TNUMBER:
            // Integers are kept apart because a double can't hold all of them beyond 2^53.
            if (lua_isinteger(L, index)) return static_cast<i64>(lua_tointeger(L, index));
            return static_cast<double>(lua_tonumber(L, index));
        case LUA_TSTRING: {
            std::size_t size;
            const char* text = lua_tolstring(L, index, &size);
            return std::string(text, size);
        }
        case LUA_TUSERDATA:
            if (Object* object = objectAt(L, index)) return Ref<Object>(object);
            [[fallthrough]];
        default: return holderOf(L, index);
    }
}

// The address of `which` is the key and its content doesn't matter, so each table needs a variable
// of its own.
void pushRegistry(lua_State* L, const char& which) { lua_rawgetp(L, LUA_REGISTRYINDEX, &which); }
