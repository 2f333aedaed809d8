// The border between C++ and Lua, for the files of this folder. Whatever Lua calls goes through entry(); whatever
// calls into Lua goes through ScriptState::call().
#pragma once
#include <lua.hpp>
#include "environment.hpp"

/// A running Lua state with the environment it belongs to.
class ScriptState {
public:
    /// The coroutine on which calls into Lua run now; throws ScriptError when the environment has ended.
    explicit ScriptState(ScriptEnvironment& environment);
    static ScriptEnvironment& environmentOf(lua_State* L) {
        return **static_cast<ScriptEnvironment**>(lua_getextraspace(L));
    }

    lua_State* L;
    /// Calls the function below `args` arguments; a Lua error becomes a ScriptError with its traceback.
    void call(int args, int results);
    /// Ends the script when its call has worked for too long.
    static void checkTime(lua_State* L);
    static bool isLate(const ScriptEnvironment& environment);
    /// Pushes the function that a script's text makes, or what is wrong with it; gives Lua's status.
    static int load(lua_State* L, std::string_view text, const std::string& chunkName);

    /// Runs C++ code for Lua: exceptions become Lua errors once everything local is gone.
    template<class F> static int entry(lua_State* L, F&& f) {
        {
            const Running running(L);
            try {
                return f();
            } catch (const std::exception& e) {
                pushError(L, e.what());
            }
        }
        return lua_error(L);
    }

private:
    /// While Lua runs C++ code: calls back into Lua use the coroutine that the code was called from.
    struct Running {
        explicit Running(lua_State* L)
            : environment(environmentOf(L)),
              before(std::exchange(environment.running_, L)),
              scriptRan(std::exchange(environment.scriptRuns_, false)) {}
        ~Running() {
            environment.running_ = before;
            environment.scriptRuns_ = scriptRan;
        }
        ScriptEnvironment& environment;
        lua_State* before;
        bool scriptRan;
    };
    struct Turn;
    static inline int running_ = 0;  // how many environments work: a script may start another one
    static inline i64 workEnd_ = 0;  // when the outermost call from C++, with all inside it, must end; in nanoseconds
    static void pushError(lua_State* L, const char* text);
    ScriptEnvironment& environment_;
};

/// A Lua value held by a C++ object. The object is found again by the value, so one function always has one object.
class ScriptHandle {
public:
    ScriptHandle() = default;
    ScriptHandle(const ScriptHandle&) = delete;
    ScriptHandle& operator=(const ScriptHandle&) = delete;
    ~ScriptHandle();
    /// Takes the value at this index into `owner`.
    void hold(lua_State* L, int index, Object* owner);
    /// Pushes the value where scripts run now.
    ScriptState push() const;

private:
    Ref<ScriptEnvironment> environment_;
    Object* owner_ = nullptr;
};

void pushValue(lua_State* L, const Value& value);
Value valueAt(lua_State* L, int index);

// Keys of the binding's tables in Lua's registry: the address of each is the key.
struct Registry {
    static inline char objects, held, holders, metatables, enums;
};
/// Pushes one of these tables.
void pushRegistry(lua_State* L, const char& which);

/// Pushes the userdata of a C++ object: always the same one while a script holds it.
void pushObject(lua_State* L, const Ref<Object>& object);
/// The C++ object at this index, or null for any other value.
Object* objectAt(lua_State* L, int index);

/// The table `classes` and the functions patch, alive and textOf.
void bindClasses(lua_State* L);
int openJsonModule(lua_State* L);
/// Lua's own libraries, as far as scripts get them.
void openLibraries(lua_State* L);
void replacePatternFunctions(lua_State* L);
