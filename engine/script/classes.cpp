// Classes, their objects and their patches, as scripts see them.
#include <array>
#include "binding.hpp"
#include "engine/core/names.hpp"

namespace {

/// The arguments of one call: few of them need no memory of their own.
class Arguments {
public:
    explicit Arguments(int count) : count_(count) {
        if (count > static_cast<int>(few_.size())) many_.resize(static_cast<std::size_t>(count));
    }
    Value* data() { return many_.empty() ? few_.data() : many_.data(); }
    Call call() { return {data(), count_}; }

private:
    std::array<Value, 6> few_;
    std::vector<Value> many_;
    int count_;
};

/// Reading a text copies it: many long ones could fill the memory between two looks at the clock.
Value argumentAt(lua_State* L, int index) {
    if (lua_type(L, index) == LUA_TSTRING && lua_rawlen(L, index) > 1000) ScriptState::checkTime(L);
    return valueAt(L, index);
}

/// Pushes a call's results: first what it returns, then the new values of its T& parameters.
int pushResults(lua_State* L, const Call& call) {
    int results = 0;
    luaL_checkstack(L, call.count + 4, nullptr);
    const auto push = [&](const Value& value) {
        pushValue(L, value);
        ++results;
    };
    if (call.returns) push(call.result);
    for (unsigned outs = call.outs, i = 0; outs; outs >>= 1, ++i)
        if (outs & 1) push(call.args[i]);
    return results;
}

[[noreturn, gnu::cold]] void throwSelf(const Object* self, const Class& expected) {
    if (!self) throw NullError(expected.name + " needs its object: call methods with ':'");
    throw CastError(expected.name + " expected, got a " + self->classOf().name);
}

/// The object that a function of the binding works on. A script may call it without one, with a foreign one, or with
/// one that it dropped already and found again in a weak table.
inline Object* selfAt(lua_State* L, const Class& expected) {
    Object* self = objectAt(L, 1);
    const Class* found = self ? &self->classOf() : nullptr;
    if (found != &expected && (!found || !found->isA(expected))) throwSelf(self, expected);
    return self;
}
Object* selfAt(lua_State* L) { return selfAt(L, Object::classInfo()); }

template<class T> const T& upvalue(lua_State* L, int i) {
    return *static_cast<const T*>(lua_touserdata(L, lua_upvalueindex(i)));
}

/// Whether a call is meant for an object. If a name has static methods, too: when an ordinary one suits the call.
bool meansObject(lua_State* L, const Method& named) {
    const Method* other = &named;
    while (other && other->isStatic == named.isStatic) other = other->next;
    if (!other) return !named.isStatic;
    const Object* self = objectAt(L, 1);
    if (!self || !self->classOf().isA(*named.owner)) return false;
    Arguments arguments(lua_gettop(L));
    const Call call = arguments.call();
    for (int i = 0; i < call.count; ++i) call.args[i] = argumentAt(L, i + 1);
    return named.findOverload(call);
}

/// When the arguments are at fault, the error says which ones the method takes.
void runMethod(const Method& method, Call& call) {
    try {
        method.run(call);
    } catch (const CastError& e) {
        if (method.fit(call)) throw;
        throw CastError(std::string(e.what()) + ": " + method.forms());
    }
}

/// Runs a method for a script. As the original of a patch (upvalue 2) it runs the method's own body.
template<bool constructs> int callMethod(lua_State* L) {
    return ScriptState::entry(L, [&] {
        const Method& named = upvalue<Method>(L, 1);
        const int first = meansObject(L, named) ? 0 : 1;
        const int given = std::max(lua_gettop(L), 1 - first);
        Arguments arguments(std::max(given + first, 1 + named.mostParameters()));
        Value* args = arguments.data();
        if (first == 0) args[0] = Ref<Object>(selfAt(L, *named.owner));
        for (int i = 1; i < given + first; ++i) args[i] = argumentAt(L, i + 1 - first);
        Object* const self = args[0].object();
        if (constructs && self->isConstructed())
            throw Error("this " + self->classOf().name + " is constructed already");
        Call call{args, given + first};
        const Method& method = named.overload(call);
        call.leftOut = std::max(0, 1 + method.parameters - call.count);  // T& parameters may be left out, too
        call.count += call.leftOut;
        if (lua_toboolean(L, lua_upvalueindex(2))) {
            const PassPatch pass(method.hot);
            runMethod(method, call);
        } else {
            runMethod(method, call);
        }
        if (constructs) self->endConstruction();
        return pushResults(L, call);
    });
}

void pushMethod(lua_State* L, const Method& method, bool original) {
    lua_pushlightuserdata(L, const_cast<Method*>(&method));
    lua_pushboolean(L, original);
    lua_pushcclosure(L, std::string_view(method.name) == "construct" ? callMethod<true> : callMethod<false>, 2);
}

// ---- Members: each class has a table of those that scripts used before ----

const Field* findField(const Class& c, std::string_view name, bool ofClass) {
    const Field* field = c.field(name);
    return field && (field->isStatic || !ofClass) ? field : nullptr;
}

/// Keeps scripts from reading and changing the metatable on top of the stack.
void lockMetatable(lua_State* L) {
    lua_pushboolean(L, false);
    lua_setfield(L, -2, "__metatable");
}

void pushEnum(lua_State* L, const EnumInfo& e) {
    lua_createtable(L, 0, static_cast<int>(e.members.size()));
    for (const EnumInfo::Member& m : e.members) {
        lua_pushlstring(L, m.name.data(), m.name.size());
        lua_pushinteger(L, m.value);
        lua_rawset(L, -3);
    }
    lua_createtable(L, 0, 2);
    lua_createtable(L, 0, 1);  // C++ that gets the enumeration as a value asks for its __name
    lua_pushstring(L, e.name.c_str());
    lua_setfield(L, -2, "__name");
    lua_setfield(L, -2, "__index");
    lockMetatable(L);
    lua_setmetatable(L, -2);
    pushRegistry(L, Registry::enums);
    lua_pushvalue(L, -2);
    lua_pushlightuserdata(L, const_cast<EnumInfo*>(&e));
    lua_rawset(L, -3);
    lua_pop(L, 1);
}

/// Pushes what a member's name means: a function, a constant, or a Field as light userdata; false when it's unknown.
bool pushMember(lua_State* L, const Class& c, std::string_view name, bool ofClass) {
    if (const Field* field = findField(c, name, ofClass)) {
        lua_pushlightuserdata(L, const_cast<Field*>(field));
        return true;
    }
    if (const Method* method = c.method(name)) {
        pushMethod(L, *method, false);
        return true;
    }
    for (const Class* k = &c; k; k = k->base) {
        for (const auto& [constant, value] : k->constants) {
            if (constant != name) continue;
            pushValue(L, value);
            return true;
        }
        for (const EnumInfo* e : k->enums) {
            if (e->name != name) continue;
            pushEnum(L, *e);
            return true;
        }
    }
    const Class* nested = Names::findClass(c.name + "." + std::string(name));
    if (nested) pushObject(L, nested->ref());
    return nested;
}

/// The object whose member is wanted: one of the metatable's class, or the class itself.
template<bool ofClass> Object* ownerOfMember(lua_State* L) {
    return selfAt(L, ofClass ? Class::classInfo() : upvalue<Class>(L, 2));
}

/// Finds the member named by the key at index 2; leaves it on the stack.
void findMember(lua_State* L, bool ofClass) {
    lua_pushvalue(L, 2);
    lua_rawget(L, lua_upvalueindex(1));
    if (!lua_isnil(L, -1)) return;
    lua_pop(L, 1);
    const Class& c = upvalue<Class>(L, 2);
    const std::string name = valueAt(L, 2).kind() == Value::Kind::Text ? valueAt(L, 2).text() : "of that kind of key";
    if (!pushMember(L, c, name, ofClass)) throw IndexError(c.name + " has no member " + name);
    lua_pushvalue(L, 2);
    lua_pushvalue(L, -2);
    lua_rawset(L, lua_upvalueindex(1));
}

template<bool ofClass> int readMember(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* self = ownerOfMember<ofClass>(L);
        if (auto* items = lua_isinteger(L, 2) ? dynamic_cast<Items*>(self) : nullptr) {
            pushValue(L, items->get(valueAt(L, 2).as<int>()));
            return 1;
        }
        findMember(L, ofClass);
        if (lua_islightuserdata(L, -1)) pushValue(L, static_cast<const Field*>(lua_touserdata(L, -1))->get(self));
        return 1;
    });
}

template<bool ofClass> int writeMember(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* self = ownerOfMember<ofClass>(L);
        if (auto* items = lua_isinteger(L, 2) ? dynamic_cast<Items*>(self) : nullptr) {
            items->set(valueAt(L, 2).as<int>(), argumentAt(L, 3));
            return 0;
        }
        findMember(L, ofClass);
        if (!lua_islightuserdata(L, -1)) throw Error("a method or constant can't be changed; patch() replaces methods");
        static_cast<const Field*>(lua_touserdata(L, -1))->set(self, argumentAt(L, 3));
        return 0;
    });
}

// ---- Objects as userdata ----

int releaseObject(lua_State* L) {
    *static_cast<Ref<Object>*>(lua_touserdata(L, 1)) = nullptr;  // weak keys may still lead to the userdata
    return 0;
}

int describeObject(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* object = selfAt(L);
        const auto* c = dynamic_cast<Class*>(object);
        lua_pushstring(L, (c ? c->name : "a " + object->classOf().name).c_str());
        return 1;
    });
}

int countOf(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* object = selfAt(L);
        if (auto* items = dynamic_cast<Items*>(object)) lua_pushinteger(L, items->count());
        else if (auto* keyed = dynamic_cast<Keyed*>(object)) lua_pushinteger(L, keyed->count());
        else throw CastError("a list or dictionary expected, got a " + object->classOf().name);
        return 1;
    });
}

/// What pairs(list) asks for the element after the last one.
int nextElement(lua_State* L) {
    return ScriptState::entry(L, [&] {
        auto* items = dynamic_cast<Items*>(selfAt(L));
        const int next = valueAt(L, 2).as<int>() + 1;
        if (!items || next < 0 || next >= items->count()) return 0;
        lua_pushinteger(L, next);
        pushValue(L, items->get(next));
        return 2;
    });
}
int walkElements(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* self = selfAt(L);
        if (!dynamic_cast<Items*>(self)) throw CastError("a list expected, got a " + self->classOf().name);
        lua_pushcfunction(L, nextElement);
        lua_pushvalue(L, 1);
        lua_pushinteger(L, -1);
        return 3;
    });
}

/// Class(args...) creates; a C++ callback runs.
int callObject(lua_State* L) {
    return ScriptState::entry(L, [&] {
        Object* object = selfAt(L);
        const int count = lua_gettop(L);
        Arguments arguments(count);
        for (int i = 1; i < count; ++i) arguments.data()[i] = argumentAt(L, i + 1);
        Call call = arguments.call();
        if (auto* c = dynamic_cast<Class*>(object)) {
            pushObject(L, c->make(call));
            return 1;
        }
        auto* callable = dynamic_cast<Callable*>(object);
        if (!callable) throw CastError("a function expected, got a " + object->classOf().name);
        callable->call(call);
        return pushResults(L, call);
    });
}

/// Pushes the metatable for objects of a class, or for the class itself.
void pushMetatable(lua_State* L, const Class& c, bool ofClass) {
    pushRegistry(L, Registry::metatables);
    const void* key = ofClass ? static_cast<const void*>(&c.name) : &c;
    if (lua_rawgetp(L, -1, key) == LUA_TNIL) {
        lua_pop(L, 1);
        lua_newtable(L);
        static constexpr luaL_Reg always[] = {{"__gc", releaseObject}, {"__tostring", describeObject},
                                              {"__len", countOf},      {"__pairs", walkElements},
                                              {"__call", callObject},  {nullptr, nullptr}};
        luaL_setfuncs(L, always, 0);
        lua_newtable(L);  // the class's members that were used before; reading and writing share the table
        lua_pushlightuserdata(L, const_cast<Class*>(&c));
        const luaL_Reg members[] = {{"__index", ofClass ? readMember<true> : readMember<false>},
                                    {"__newindex", ofClass ? writeMember<true> : writeMember<false>},
                                    {nullptr, nullptr}};
        luaL_setfuncs(L, members, 2);
        lockMetatable(L);
        lua_pushvalue(L, -1);
        lua_rawsetp(L, -3, key);
    }
    lua_remove(L, -2);
}

// ---- What the globals fall back to: classes.Bag, classes.SDK.Product, classes.emTaskState ----

void pushNamespace(lua_State* L, const std::string& prefix);

int findClass(lua_State* L) {
    return ScriptState::entry(L, [&] {
        luaL_checktype(L, 1, LUA_TTABLE);
        if (lua_type(L, 2) != LUA_TSTRING) return 0;
        const std::string name = lua_tostring(L, lua_upvalueindex(1)) + valueAt(L, 2).text();
        if (const Class* c = Names::findClass(name)) pushObject(L, c->ref());
        else if (const EnumInfo* e = Names::findEnum(name)) pushEnum(L, *e);
        else if (Names::hasNamespace(name)) pushNamespace(L, name + ".");
        else return 0;
        lua_pushvalue(L, 2);
        lua_pushvalue(L, -2);
        lua_rawset(L, 1);
        return 1;
    });
}

/// A table that finds the classes and enumerations whose names begin with the prefix.
void pushNamespace(lua_State* L, const std::string& prefix) {
    lua_newtable(L);
    lua_createtable(L, 0, 1);
    lua_pushstring(L, prefix.c_str());
    lua_pushcclosure(L, findClass, 1);
    lua_setfield(L, -2, "__index");
    lockMetatable(L);
    lua_setmetatable(L, -2);
}

// ---- Functions for scripts ----

/// original = patch(Class, "method", f): f replaces the method's body; patch(Class, "method", nil) ends that.
int patch(lua_State* L) {
    return ScriptState::entry(L, [&] {
        const Value given = valueAt(L, 1);
        const auto* c = dynamic_cast<Class*>(given.object());
        if (!c) throwCast(given, typeid(Class));
        const auto replacement = valueAt(L, 3).as<Ref<Callable>>();
        const Method& method =
            setPatch(*c, valueAt(L, 2).as<std::string>(), replacement, &ScriptState::environmentOf(L));
        pushMethod(L, method, true);
        return 1;
    });
}

/// Whether there is an object that isn't destroyed.
int alive(lua_State* L) {
    const Object* object = objectAt(L, 1);
    lua_pushboolean(L, lua_type(L, 1) == LUA_TUSERDATA ? object && !object->isDestroyed() : !lua_isnoneornil(L, 1));
    return 1;
}

/// textOf(PoolKind, value): the text at the enumeration's member.
int textAt(lua_State* L) {
    return ScriptState::entry(L, [&] {
        pushRegistry(L, Registry::enums);
        lua_pushvalue(L, 1);
        const auto* e = lua_rawget(L, -2) != LUA_TNIL ? static_cast<const EnumInfo*>(lua_touserdata(L, -1)) : nullptr;
        if (!e) throw CastError("an enumeration expected");
        const EnumInfo::Member* member = e->find(valueAt(L, 2).integer());
        lua_pushstring(L, member ? member->text.c_str() : "");
        return 1;
    });
}

}  // namespace

Object* objectAt(lua_State* L, int index) {
    // There is no other userdata: scripts get no library that makes any. JSON's null is the address 0.
    const auto* held = static_cast<Ref<Object>*>(lua_touserdata(L, index));
    return held ? held->get() : nullptr;
}

void pushObject(lua_State* L, const Ref<Object>& object) {
    if (!object.get()) return lua_pushnil(L);
    luaL_checkstack(L, 12, nullptr);
    for (const char* known : {&Registry::objects, &Registry::held}) {
        pushRegistry(L, *known);
        const bool found = lua_rawgetp(L, -1, object.get()) != LUA_TNIL;
        lua_remove(L, -2);
        if (found) return;
        lua_pop(L, 1);
    }
    new (lua_newuserdatauv(L, sizeof(Ref<Object>), 0)) Ref<Object>(object);
    if (auto* c = dynamic_cast<Class*>(object.get())) pushMetatable(L, *c, true);
    else pushMetatable(L, object->classOf(), false);
    lua_setmetatable(L, -2);
    pushRegistry(L, Registry::objects);
    lua_pushvalue(L, -2);
    lua_rawsetp(L, -2, object.get());
    lua_pop(L, 1);
}

void bindClasses(lua_State* L) {
    Names::allClasses();  // described now, not in the time that a script has
    for (const auto& [table, weak] : {std::pair(&Registry::objects, "v"), std::pair(&Registry::enums, "k")}) {
        pushRegistry(L, *table);  // forgets what no script holds
        lua_createtable(L, 0, 1);
        lua_pushstring(L, weak);
        lua_setfield(L, -2, "__mode");
        lua_setmetatable(L, -2);
        lua_pop(L, 1);
    }

    lua_pushglobaltable(L);
    lua_createtable(L, 0, 1);
    pushNamespace(L, "");
    lua_pushvalue(L, -1);
    lua_setfield(L, -4, "classes");
    lua_setfield(L, -2, "__index");
    lua_setmetatable(L, -2);
    lua_pop(L, 1);

    lua_register(L, "patch", patch);
    lua_register(L, "alive", alive);
    lua_register(L, "textOf", textAt);
}
