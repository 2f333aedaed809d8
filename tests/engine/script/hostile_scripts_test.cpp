// Scripts are downloaded: whatever they do, the program goes on and ends in time. Each runs in a process of its own.
#include <gmock/gmock.h>
#include <unistd.h>
#include "engine/core/clock.hpp"
#include "engine/core/names.hpp"
#include "engine/scene/application.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/shelf.hpp"

namespace {

// A Lua table given for next is turned into a Chain, and a table that holds itself under next
// would be turned into Chains for ever. The case with t.next = t expects the error "inside itself"
// instead.
struct Chain : Object {
    CLASS(Chain, Object);
    FIELD(Ref<Chain>, next);
};
DESCRIBE_ALL(Chain)

/// Scripts that start others, which do the same.
void startScripts() {
    // The script calls the global set below, which is this same function, so a further environment
    // opens inside the run of the one before. An error has to break the chain; the case that
    // starts it expects one with "without end".
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("startScripts", Callback<void()>(startScripts));
    // A shared_ptr runs its deleter even for a null pointer, so the environment is closed on
    // return and also when run throws. The throw is the path that counts here, as it unwinds
    // through all the nested levels.
    const std::shared_ptr<void> end(nullptr, [&](void*) { scripts->close(); });
    scripts->run("startScripts()", "hostile");
}

/// Says how the script ended, and ends the program in the usual way.
[[noreturn]] void play(const std::string& script, double timeLimit) {
    // SIGALRM kills the process, so a script that hangs ends by a signal and not with exit code 0.
    // The 200 seconds lie above the longest time limit in use, 100, so that the limit comes first.
    alarm(200);  // it hangs
    const auto scripts = make<ScriptEnvironment>();
    scripts->setTimeLimit(timeLimit);
    // Lets a script close the environment it is running in and then go on, so the calls after run
    // must also work on a closed one.
    scripts->setGlobal("closeScripts", Callback<void()>([scripts] { scripts->close(); }));
    scripts->setGlobal("startScripts", Callback<void()>(startScripts));
    std::string outcome = "went fine";
    try {
        scripts->run(script, "hostile");
    } catch (const Error& e) {
        // Other exceptions are not caught here. They leave play before the outcome is printed,
        // which fails the case.
        outcome = e.what();
    }
    // The outcome is settled by now, so a finalizer that runs here can't change it, but it can
    // still fail the case by crashing or hanging.
    scripts->collectAll();
    Object::sweep();
    // An environment that is still open must be usable after the script. This stands outside the
    // try, so a failed assert fails the case. A closed one is left out because run throws on it.
    if (scripts->isOpen()) scripts->run("assert(#tostring(SceneObject) > 0)", "afterwards");
    scripts->close();
    Object::sweep();
    theApplication().shutDown();
    // The death test matches its expectation against the child's stderr, which is unbuffered, so
    // quick_exit loses nothing of it.
    std::fprintf(stderr, "%s\n", outcome.c_str());
    std::quick_exit(0);  // threads of other tests confuse the leak check in a forked process
}

TEST(HostileScripts, NeitherEndNorFreezeTheProgram) {
    Names::allClasses();  // described once, not in each process
    // A case is a script and a text that its outcome must contain; "went fine" means that run
    // returned. In the first list case, making the Item for Add runs the patched construct, which
    // adds 100 nils, so 'x' lands at index 100. The assignment to items[0] makes another Item and
    // adds 100 more, hence a count of 201. The first JSON case nests {t, t} sixty times: little
    // memory, but 2^60 leaves to write.
    const std::pair<const char*, const char*> cases[] = {
        // finalizers
        {"local kept; setmetatable({}, {__gc = function() return kept.name, #kept, kept() end}); kept = Item('pen', 1)",
         "went fine"},
        {"setmetatable({}, {__gc = function() while true do end end}); collectgarbage()", "went fine"},
        {"local meta = {__gc = true}; local t = setmetatable({}, meta); meta.__gc = function() while true do end end; t = "
         "nil; collectgarbage()",
         "went fine"},

        // the binding's own functions
        {"for level = 0, 9 do local i = debug.getinfo(level, 'f'); assert(not i or not i.func) end", "went fine"},
        {"assert(not debug.getinfo(print).func and debug.getinfo(1).currentline == 1)", "went fine"},
        {"for _, x in pairs {Item, Item(), Rarity, classes} do assert(not getmetatable(x)) end", "went fine"},
        {"Item().label(Shelf(), table.unpack({}, 1, 200))", "Item expected, got a Shelf"},
        {"assert(Item().label(Item('a', 1), table.unpack({}, 1, 200)) == 'a 1')", "went fine"},

        // lists whose new element changes them
        {"local items = Shelf().items; "
         "patch(Item, 'construct', function() for i = 1, 100 do items:Add(nil) end end); items:Add({name = 'x'}) "
         "items[0] = {name = 'y'}; assert(items.Count == 201 and items[0].name == 'y' and items[100].name == 'x')",
         "went fine"},
        {"local items = Shelf().items; pcall(items.Add, items, Shelf()); assert(items.Count == 0)", "went fine"},

        // time
        {"while true do end", "stopped after 0.1 seconds"},
        {"while true do pcall(function() while true do end end) end", "stopped after"},
        {"xpcall(function() while true do end end, function() while true do end end)", "stopped after"},
        {"xpcall(error, function() while true do end end)", "stopped after"},
        {"while true do xpcall(function() while true do end end, function() while true do end end) end",
         "stopped after"},
        {"while true do coroutine.wrap(function() while true do end end)() end", "stopped after"},
        {"while true do pcall(coroutine.wrap(function() while true do end end)) end", "stopped after"},
        {"local function nest(depth) for i = 1, 99 do if depth > 0 then coroutine.wrap(nest)(depth - 1) end end end nest(90)",
         "stopped after"},
        {"local function nest(depth) for i = 1, 99 do if depth > 0 then "
         "coroutine.resume(coroutine.create(nest), depth - 1) end end end nest(90)",
         "stopped after"},
        {"local t <close> = setmetatable({}, {__close = function() while true do end end}) while true do end",
         "stopped after"},
        {"while true do pcall(Shelf().ask, Shelf(), function() while true do end end) end", "stopped after"},
        {"(('a'):rep(30000)):find(('.-'):rep(20) .. 'b')", "stopped after"},
        {"(('a'):rep(60)):match(('a?'):rep(60) .. ('a'):rep(60))", "stopped after"},
        {"while true do pcall(string.gsub, ('a'):rep(30000), ('.-'):rep(20) .. 'b', '') end", "stopped after"},
        {"for _ in (('a'):rep(30000)):gmatch(('.*'):rep(20) .. 'b') do end", "stopped after"},
        {"local s = ('a'):rep(10000000) s:find(('a'):rep(5000000) .. 'b', 1, true)", "went fine"},
        {"(''):rep(1 << 60)", "too large"},
        {"table.move({}, 1, 1 << 60, 2)", "too large"},
        {"table.insert(setmetatable({}, {__len = function() return 1 << 40 end, __index = rawlen, __newindex = rawequal}), "
         "1, 1)",
         "stopped after"},
        {"table.sort(setmetatable({}, {__len = function() return 1 << 30 end, __index = rawlen, __newindex = rawequal}))",
         "stopped after"},
        {"local s = 'return {1, 2, 3, 4, [5] = 1' for i = 3, 40 do s = s .. ', [' .. (1 << i) .. '] = 1' end "
         "table.remove(load(s .. '}')(), 1)",
         "stopped after"},

        {"load('return ' .. ('a or '):rep(20000000) .. 'a')", "stopped after"},
        {"while true do pcall(function() return ('x'):rep(50000000):upper() end) end", "stopped after"},

        {"local s, t = ('x'):rep(1000000), {} for i = 1, 100000 do t[i] = s end table.sort(t)", "stopped after"},

        // memory and stack
        {"local s = 'x' while true do s = s .. s end", "not enough memory"},
        {"local t = {} while true do pcall(function() t[#t + 1] = ('x'):rep(90000000) end) end", "stopped after"},
        {"local s = ('x'):rep(90000000) local t = {} for i = 1, 100 do t[i] = Item(s, i) end", "no memory left"},
        {"local t = {} t.next = t; Chain().next = t", "inside itself"},
        {"local top = SceneObject('a'); for i = 1, 200000 do local next = SceneObject('a'); "
         "next.transform:setParent(top.transform, false); top = next end",
         "nested too deeply"},
        {"local top = SceneObject('a'); for i = 1, 200000 do local next = SceneObject('a'); "
         "top.transform:setParent(next.transform, false); top = next end",
         "nested too deeply"},

        {"local s, t = ('x'):rep(1000000), {} for i = 1, 100000 do t[i] = s end Item():label(table.unpack(t))",
         "stopped after"},
        {"local s, t = ('x'):rep(1000000), {} for i = 1, 100000 do t[i] = s end print(table.unpack(t))",
         "stopped after"},

        // JSON
        {"local t = {} for i = 1, 60 do t = {t, t} end require('rapidjson').encode(t)", "stopped after"},
        {"local s, t = ('x'):rep(1000000), {} for i = 1, 100000 do t[i] = s end require('rapidjson').encode(t)",
         "stopped after"},
        {"local json = require('rapidjson'); getmetatable(json.array()).__gc = function() while true do end end; "
         "json.array(); collectgarbage()",
         "went fine"},
        {"require('rapidjson').array(classes)", "protected metatable"},
        {"local t = {} for i = 1, 60000 do t[i] = ('\"%d\":1'):format(i) end "
         "assert(not require('rapidjson').decode('{' .. table.concat(t, ',') .. '}'))",
         "went fine"},
        {"local t = {} for i = 1, 20000 do t['a' .. i] = i end assert(#require('rapidjson').encode(t) > 20000)",
         "went fine"},

        // what the client's own code is made to do
        {"patch(Item, 'take', function() return true, 'many' end) Item():take(1)", "expected, got a text"},
        {"startScripts()", "without end"},
        {"SceneObject('a'):construct('b')", "constructed already"},
        {"local make; make = patch(Item, 'construct', function(self, ...) make(self, ...) make(self, ...) end) Item('a', 1)",
         "constructed already"},
        {"local ring = Item().used; ring:Add(ring); ring(1)", "calls without end"},
        {"closeScripts(); local t = {} for i = 1, 1000 do t[i] = Item('a', i) end assert(#t == 1000)", "went fine"},
        {"closeScripts(); Shelf():ask(function(x) return x end)", "the scripts have ended"},
    };
    for (const auto& [script, outcome] : cases) {
        const bool isLate = std::string_view(outcome).starts_with("stopped");
        // A script that is over its time may fail on an allocation before the stop is reported, so
        // both texts are accepted for it. The other cases get the same text twice, which is as
        // strict as giving it once.
        const char* const other = isLate ? "not enough memory" : outcome;  // the late get no more of it
        // The 0.1 also stands in the text expected of the first endless loop, "stopped after 0.1
        // seconds", so the two change together.
        const double timeLimit = isLate ? 0.1 : 100;                       // busy machines are slow
        // A crash, an abort or the alarm fails ExitedWithCode(0) whatever was printed, and a
        // normal exit with another text fails the matcher.
        EXPECT_EXIT(play(script, timeLimit), testing::ExitedWithCode(0),
                    testing::AnyOf(testing::HasSubstr(outcome), testing::HasSubstr(other)))
            << script;
    }
}

}  // namespace
