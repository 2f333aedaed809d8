// The scripts' world: one Lua state that sees every class and enumeration known by name.
#pragma once
#include "engine/core/describe.hpp"

struct lua_State;

class ScriptEnvironment : public Object {
    CLASS(ScriptEnvironment, Object);

public:
    void construct();
    /// Ends the scripts: their patches end, and functions and tables that C++ still holds are dead. The owner must
    /// call it, since scripts and objects may hold each other in circles.
    void close();
    bool isOpen() const { return state_; }

    /// Runs a text; gives what it returns. The chunk's name stands in error messages.
    Value run(const std::string& text, const std::string& chunkName);
    /// What the scripts defined under a global name: never a class of the same name. Nil when there is nothing.
    Value global(const std::string& name);
    void setGlobal(const std::string& name, const Value& value);

    /// Asked for the text of a module that a script requires; may rewrite the name that errors show. The first loader
    /// that gives a text wins.
    using Loader = Callback<std::optional<std::string>(std::string&)>;
    void addLoader(Loader loader);
    /// A module that is part of the program; `open` leaves its table on the stack.
    void addModule(const std::string& name, int (*open)(lua_State*));

    /// Collects a share of what the scripts dropped, once in a frame however often it is called.
    void tick();
    /// Collects everything that the scripts dropped: for moments when nobody minds a pause.
    void collectAll();
    /// A call from C++ that works longer fails; 0 = never.
    void setTimeLimit(double seconds);

private:
    friend class ScriptState;
    friend class ScriptHandle;
    lua_State* state_ = nullptr;
    lua_State* running_ = nullptr;  // the coroutine from which C++ was called last
    List<Loader> loaders_;
    static void* allocate(void* environment, void* block, std::size_t before, std::size_t size);
    std::size_t memory_ = 0;
    long ticked_ = -1;         // the frame of the last tick()
    bool scriptRuns_ = false;  // Lua itself, not the client's code that it called
    int depth_ = 0;            // calls into Lua inside each other
    i64 timeLimit_ = 0;        // both in nanoseconds
    i64 nextLook_ = 0;
};
