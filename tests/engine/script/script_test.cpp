/*
 * Runs short Lua scripts in an environment made anew for each test and checks, from both sides,
 * how they work with C++ objects: values, calls, patches, errors, modules and JSON. Many checks
 * are asserts inside the Lua text; a failed one leaves run as an exception and so fails the test,
 * while expected messages are read through errorOf. Patches change how C++ objects of the whole
 * process behave until their environment is closed, so the fixture closes it after each test,
 * before the next one uses the same classes.
 */
#include <gmock/gmock.h>
#include <thread>
#include "engine/script/environment.hpp"
#include "tests/support/shelf.hpp"

namespace {

using testing::HasSubstr;
using testing::Not;

class ScriptTest : public testing::Test {
protected:
    // Some tests have closed the environment themselves, so close must bear a second call. The
    // sweep comes after it, when the scripts no longer hold on to objects.
    void TearDown() override {
        scripts->close();
        Object::sweep();
    }
    // The chunk name turns up in error positions, which tests compare, as in "test.lua:1: broken".
    Value run(const std::string& text) { return scripts->run(text, "test.lua"); }
    // Catches ScriptError alone, so an exception of another type fails the test that called this.
    // A script that succeeds gives "no error", which can itself be the expected result.
    std::string errorOf(const std::string& text) {
        try {
            run(text);
        } catch (const ScriptError& e) {
            return e.what();
        }
        return "no error";
    }

    Ref<ScriptEnvironment> scripts = make<ScriptEnvironment>();
};

// The numbers in the script follow from earlier lines. small keeps only the low byte, so 300
// becomes 300 - 256 = 44. Lists count from 0, so the keys of the three marks add 0 + 100 + 200,
// and the one mark set to 5 makes 305. pen:add(2) lifts the level from 1 to 3, and take adds that
// to its count: 10 comes back as 13, a missing count as 3. The listener added twice and removed
// once still hears 5 and 2, together 7.
TEST_F(ScriptTest, EveryKindOfValueCrossesTheBorderAndComesBack) {
    // Reading a struct member gives a copy, so changing shelf.cell.x has no effect on the shelf,
    // while a list or map that was read stays tied to it. Assigning a table to numbers puts a new
    // list in place, and the one read earlier keeps its 2 elements. Insert returns 1 for a new
    // key, 2 for a changed value and 3 for an equal one, where 6.0 counts as 6.
    run(R"(
        local shelf = Shelf()
        for _, value in ipairs {true, false, 7, math.mininteger, 0.5, 'a\0b', print, shelf, Shelf, {1}, coroutine.create(print)} do
            assert(rawequal(shelf:echo(value), value), tostring(value))
        end
        assert(shelf:echo(nil) == nil and shelf:echo() == nil)
        assert(math.type(shelf:echo(2^53)) == 'float')

        -- members of every type
        shelf.big = math.mininteger; assert(shelf.big == math.mininteger)
        shelf.small = 300;           assert(shelf.small == 44)
        shelf.weight = 0.25;         assert(shelf.weight == 0.25)
        assert(shelf.maybe == nil);  shelf.maybe = 0; assert(shelf.maybe == 0)
        shelf.cell = {x = 3, y = 4}; assert(shelf.cell:sum() == 7 and shelf.cell.x == 3)
        shelf.cell.x = 9;            assert(shelf.cell.x == 3, 'a struct is a copy')
        shelf.best = {name = 'axe', level = 8, rarity = Rarity.Unique}
        assert(shelf.best:label() == 'axe 8' and shelf.best.rarity == 5)
        assert(shelf.best == shelf.best and shelf.best ~= Item('axe', 8))
        shelf.best = nil;            assert(shelf.best == nil)

        -- containers are live
        local numbers = shelf.numbers
        numbers:Add(5); numbers:Add(6); numbers[0] = 4
        assert(shelf.numbers[0] == 4 and #shelf.numbers == 2 and shelf.numbers.Count == 2)
        shelf.numbers = {1, 2, 3};   assert(shelf.numbers[2] == 3 and #numbers == 2)
        assert(shelf.marks.Count == 3); shelf.marks[2] = 5
        local sum = 0
        for i, mark in pairs(shelf.marks) do sum = sum + i * 100 + mark end
        assert(sum == 305)
        shelf.items = {Item('a', 1), {name = 'b', level = 2}}
        assert(Item.best(shelf.items).name == 'b' and Item.best {Item('c', 1)}.name == 'c')
        shelf.prices = {axe = 3};    shelf.prices:Set('pen', 1)
        assert(shelf.prices:Get('axe') == 3 and shelf.prices:Get('nothing') == nil and #shelf.prices == 2)
        assert(shelf.prices:Keys().Count == 2 and shelf.prices:ContainsKey('pen'))
        local prices = shelf.prices
        assert(prices:Insert('cup', 5) == 1 and prices:Insert('cup', 6) == 2 and prices:Insert('cup', 6.0) == 3)
        assert(prices:GetValue('cup') == 6 and prices:GetValue('nothing') == 0)
        assert(select(2, prices:TryGValue('cup', nil)) == 6 and not prices:TryGValue('nothing', nil))

        -- calls: overloads, T& parameters, missing arguments, properties, statics, constants, functions both ways
        local pen = Item('pen', 1)
        assert(pen:add(2) == 3 and pen:add('cil') == 'pencil')
        local possible, count = pen:take(10)
        assert(possible == true and count == 13)
        possible, count = pen:take(); assert(possible and count == 3)
        assert(pen:use() == true and Item().level == 0)
        pen.Doubled = 20;            assert(pen.level == 10 and pen.Doubled == 20)
        assert(Shelf.Instance == Shelf.Instance and Shelf.size == 7 and Shelf.Wood.Pine == 1)
        Shelf.count = Shelf.count + 3
        assert(Shelf.count == 3 and Shelf().count == 3)
        assert(Shelf.Instance:ask(function(x) return x * 2 end) == 42)
        assert(Sword('axe', 2):label() == 'sword axe 2' and Item.label(Sword('axe', 2)) == 'axe 2')
        assert(shelf:put(Sword):label() == 'sword  0')
        assert(textOf(Rarity, 0) == '普通' and tostring(Shelf) == 'Shelf')

        -- events: the same function is the same listener
        local calls = 0
        local function used(times) calls = calls + times end
        pen.used:Add(used); pen.used:Add(used); pen.used:Remove(used)
        pen:use(5); pen.used(2);     assert(calls == 7)
        shelf.done = function() calls = 0 end
        shelf.done();                assert(calls == 0)
    )");
}

TEST_F(ScriptTest, ACallMeansTheMethodThatSuitsItBest) {
    // A float with a whole value that fits an int takes the int form: 3 + 2.0 gives 5. 2.5 and
    // 2^40 don't fit, so they go to the string form and are appended to the name as text. A patch
    // of add stands in for both forms at once, and the function that patch returns still chooses
    // between them.
    run(R"(
        local pen = Item('pen', 1)
        assert(pen:add(2) == 3 and pen:add('s') == 'pens')
        assert(pen:add(2.0) == 5 and pen:add(2.5) == 'pens2.5' and pen:add(2^40) == 'pens2.51099511627776.0')
        local axe = Sword('axe', 1)
        assert(axe:add(2) == 5 and axe:add('s') == 'axes', 'what the base has besides')

        local add = patch(Sword, 'add', function(self, x) return x end)
        assert(axe:add(2) == 2 and axe:add('!') == '!' and pen:add('!') ~= '!')
        assert(add(axe, 1) == 7 and add(axe, '!') == 'axes!')
    )");
    // With several forms the message lists them all, since none can be called the intended one.
    // With a single form, as in the next check, it says which type was expected and what came.
    EXPECT_THAT(errorOf("Item():add({})"),
                HasSubstr("no Item.add takes these arguments, only Item:add(int), Item:add(string)"));
    EXPECT_THAT(errorOf("Shelf():fail({})"), HasSubstr("string expected, got a Keyed: Shelf:fail(string)"));
}

TEST_F(ScriptTest, ScriptsReachWhatACallInCppWould) {
    // The scripts share one environment, so a patch made by one is still there for the next and
    // the order counts. With setDoubled patched, 8 is passed on as 16 and the level becomes 8;
    // were that script moved up, the check for Doubled == 8 before it would read 16. The patch of
    // sum comes last for the same reason: it negates both the ordinary form and the static one,
    // where 1 + 2 gives -3.
    for (const char* script : {
             // what is left out is the declaration's default, and never a reason to take another form
             "local to, gold = Item():sell(2, 1); assert(to == 'shop' and gold == 7)",
             "local to, gold = Item():sell(2, 1, 'smith'); assert(to == 'smith' and gold == 7)",
             "local to, gold = Item():sell(2, 1, '', 0); assert(to == '' and gold == 1)",
             // a property's overrides, also where the class names only the reading again
             "local axe = Sword(); axe.Doubled = 8; assert(axe.name == 'sharpened' and axe.Doubled == 8)",
             "local set; set = patch(Item, 'setDoubled', function(self, x) set(self, 2 * x) end)"
             "local axe = Sword(); axe.Doubled = 8; assert(axe.level == 8)",
             // a static and an ordinary form of one name
             "local a = Shelf().cell; a.x = 5; assert(a:sum() == 4 and Cell.sum(a, a) == 10)",
             "local sum; sum = patch(Cell, 'sum', function(...) return -sum(...) end)"
             "assert(Cell():sum() == 2 and Cell.sum({x = 1}, {x = 2}) == -3)",
         })
        EXPECT_EQ(errorOf(script), "no error") << script;
}

TEST_F(ScriptTest, AFunctionTakesAnyNumberOfArguments) {
    // Slot 0 is set to nil below and is not passed on to the function, so of 41 slots the script
    // counts 40 arguments.
    std::vector<Value> arguments(41, 1);
    arguments[0] = {};
    Call call{arguments.data(), 41, 0, true};
    run("return function(...) return select('#', ...) end").as<Ref<Callable>>()->call(call);
    EXPECT_EQ(call.result.as<int>(), 40);
}

TEST_F(ScriptTest, PointsAndColoursAreMadeFromTheirNumbers) {
    // What is left out has a default that need not be 0: Color() is white and opaque, and a colour
    // of three numbers has alpha 1. Quaternion takes w last, so Quaternion(1, 0, 0, 0) has w = 0,
    // while the empty one has w = 1.
    run(R"(
        local v, turn, white, red = Vector3(1, 2, 3), Quaternion(), Color(), Color(1, 0, 0)
        assert(v.x == 1 and v.y == 2 and v.z == 3 and Vector2(4, 5).y == 5 and Vector2().x == 0)
        assert(turn.w == 1 and Quaternion(1, 0, 0, 0).w == 0)
        assert(white.b == 1 and white.a == 1 and red.g == 0 and red.a == 1 and Color(1, 0, 0, 0.5).a == 0.5)
    )");
}

TEST_F(ScriptTest, AGlobalNamedLikeAClassHidesItOnlyForScripts) {
    // The script's own global wins over the class of that name, which stays within reach through
    // classes.
    run("assert(Item == classes.Item); Item = {own = true}; assert(Item.own and classes.Item('pen', 1).level == 1)");
    EXPECT_TRUE(scripts->global("Item").as<Ref<Keyed>>()->get("own").as<bool>());
    // Scripts can write Shelf without having set it, yet it is no global: from C++ only what was
    // really set is found.
    EXPECT_TRUE(scripts->global("Shelf").isNil());
    scripts->setGlobal("level", 5);
    EXPECT_EQ(run("return level").as<int>(), 5);
}

TEST_F(ScriptTest, WhatIsWrongIsAnErrorThatCanBeCaught) {
    // The scripts with drop get hold of an Item after its end. Lua removes a finalized object from
    // weak keys only in the cycle after its finalizer has run, so after one collectgarbage
    // next(drop) still returns it. Calling, indexing or measuring it must then raise an error and
    // not touch the object that is gone.
    const std::pair<const char*, const char*> cases[] = {
        {"Shelf().nothing = 1", "Shelf has no member nothing"},
        {"return Shelf().best.level", "attempt to index a nil value"},
        {"return Shelf().numbers[0]", "no element 0 in a list of 0"},
        {"Shelf().best = Shelf()", "Item expected, got a Shelf"},
        {"Shelf().best = {colour = 1}", "Item has no member colour"},
        {"Shelf().big = 'many'", "long expected, got a text"},
        {"Shelf().numbers = {[1] = 1, [3] = 3}", "a list expected"},
        {"Item.label(Shelf())", "Item expected, got a Shelf"},
        {"Item.label()", "needs its object"},
        {"local drop = setmetatable({}, {__mode = 'k'}); drop[Item()] = 1; collectgarbage(); Item.label(next(drop))",
         "needs its object"},
        {"local drop = setmetatable({}, {__mode = 'k'}); drop[Item()] = 1; collectgarbage(); return next(drop).name",
         "needs its object"},
        {"local drop = setmetatable({}, {__mode = 'k'}); drop[Item()] = 1; collectgarbage(); return #next(drop)",
         "needs its object"},
        {"getmetatable(Rarity).__index = 1", "attempt to index a boolean"},
        {"textOf(setmetatable({}, {__enum = require('rapidjson').null}), 0)", "an enumeration expected"},
        {"setmetatable(classes, nil)", "protected metatable"},
        {"Item().label = 1", "can't be changed"},
        {"Shelf.Instance = 1", "can't be changed"},
        {"Item.level = 1", "Item has no member level"},
        {"Shelf():fail('broken')", "test.lua:1: broken"},
        {"Shelf():put(nil)", "Class expected, but there is none"},
        {"patch(Item, 'nothing', print)", "Item has no method nothing"},
        {"patch(Sword, 'best', print)", "patch that of Item"},
        {"patch(SceneObject, 'clone', print)", "SceneObject.clone can't be patched"},
        {"patch(5, 'use', print)", "Class expected"},
        {"error({})", "table"},
        {"x = = 1", "test.lua:1:"},
        {"\x1bLua", "attempt to load a binary chunk"},
        {"assert(load(string.char(27) .. 'Lua'))", "attempt to load a binary chunk"},
        {"local f; f = function() return Shelf():ask(f) end f()", "overflow"},
    };
    for (const auto& [script, message] : cases) {
        EXPECT_THAT(errorOf(script), HasSubstr(message)) << script;
        // The same script again, now caught inside Lua. If it doesn't compile, load returns nil
        // and pcall gets error itself, which raises too, so false is right in both cases. The long
        // brackets let a script keep its quotes.
        EXPECT_EQ(run("return pcall(load([==[" + std::string(script) + "]==]) or error)").as<bool>(), false) << script;
    }
    // What would reach files, the shell, native libraries or the registry is absent. The tables
    // os, package and debug are there themselves, or indexing them would raise an error.
    EXPECT_TRUE(
        run("return not io and not os.execute and not os.getenv and not package.loadlib and not debug.getregistry")
            .as<bool>());
}

TEST_F(ScriptTest, ErrorsPassThroughCallsBothWaysAndLeaveNothingBehind) {
    const auto shelf = make<Shelf>();
    scripts->setGlobal("shelf", shelf);
    // The error starts in C++ (fail), crosses the Lua function ask, then the C++ method that
    // called it, and is caught by pcall in the outermost script. The later calls that expect 21
    // show that a call cut short in this way doesn't disturb the next one, in a coroutine or
    // outside.
    run(R"(
        local function ask(x) if x == 1 then shelf:fail('deep') end return x end
        local ok, text = pcall(shelf.ask, shelf, ask)
        assert(not ok and text:find('deep'), text)

        -- the same inside a coroutine, which goes on
        local co = coroutine.wrap(function()
            local fine, why = pcall(shelf.ask, shelf, ask)
            coroutine.yield(fine)
            assert(shelf:ask(function(x) return x end) == 21)
            shelf:fail('from a coroutine')
        end)
        assert(co() == false)
        local fine, why = pcall(co)
        assert(not fine and why:find('from a coroutine'), why)
        assert(shelf:ask(function(x) return x end) == 21)
    )");
    EXPECT_THAT(errorOf("shelf:ask(function() error('in the callback') end)"), HasSubstr("in the callback"));
    EXPECT_THAT(errorOf("shelf:ask(function() error('in the callback') end)"), HasSubstr("stack traceback"));
    // Lua needs two collections for an object with a finalizer: the first runs the finalizer, the
    // second frees the object.
    run("shelf, ask = nil; collectgarbage() collectgarbage()");
    Object::sweep();
    // The reference held by this test must be the last one. An error that left the shelf on a
    // stack or in a call that was never unwound would show here.
    EXPECT_TRUE(shelf.sole());
}

TEST_F(ScriptTest, PatchesReplaceMethodsOfEveryKindAndReachTheOriginal) {
    // Both objects are made before construct is patched, so their names have no "!" at the end,
    // unlike those of objects made later.
    const auto sword = make<Sword>("axe", 2);
    const auto item = make<Item>("pen", 1);
    run(R"(
        local label, best, addNumber, secret, take, construct, shelfMade
        label = patch(Item, 'label', function(self) return '<' .. label(self) .. '>' end)
        best = patch(Item, 'best', function(items) return best(items) or Item('none', 0) end)
        local add
        add = patch(Item, 'add', function(self, x) return add(self, x == 1 and 100 or x) end)
        secret = patch(Item, 'secret', function(self) return secret(self) + 1 end)
        take = patch(Item, 'take', function(self, count) local ok, n = take(self, count); return ok, n + 1000 end)
        construct = patch(Item, 'construct', function(self, name, level) construct(self, name .. '!', level) end)
        shelfMade = patch(Shelf, 'construct', function(self) shelfMade(self); self.big = 77 end)
        patch(Cell, 'sum', function(self) return self.x * 100 end)
    )");
    EXPECT_EQ(item->label(), "<pen 1>");
    EXPECT_EQ(sword->label(), "sword <axe 2>");  // the override runs, and what it calls is patched
    // The original finds nothing in an empty list, so the patch makes Item('none', 0), and that
    // runs the patched construct.
    EXPECT_EQ(Item::best({})->name, "none!");
    // The patch turns 1 into 100, so the level goes from 1 to 101. The checks below build on this
    // and can't be moved above it.
    EXPECT_EQ(item->add(1), 101);
    EXPECT_EQ(item->add("!"), "pen!");
    EXPECT_EQ(item->callSecret(), 43);
    int count = 5;
    EXPECT_TRUE(item->take(count));
    // 5 plus the level 101 is 106 from the original, and the patch adds 1000. The changed second
    // result of the script is written back to the C++ reference.
    EXPECT_EQ(count, 1106);
    EXPECT_EQ(make<Sword>("saw", 1)->name, "saw!");
    EXPECT_EQ(make<Shelf>()->big, 77);
    EXPECT_EQ(Cell().sum(), -100);
    // The price is ten times the level, 101. join comes at once, so that the thread and the next
    // script don't overlap.
    std::thread([&] { EXPECT_EQ(item->price(), 1010); }).join();

    run("patch(Item, 'price', function() return 1 end)");
    EXPECT_EQ(item->price(), 1);
    std::thread([&] { EXPECT_EQ(item->price(), 1010); }).join();  // a patch never runs off the main thread
    run("patch(Item, 'price', nil)");
    EXPECT_EQ(item->price(), 1010);
    run("patch(Item, 'price', function() error('bad patch') end)");
    // An error in a patch reaches the C++ caller as an exception; the original is not run in its
    // place.
    EXPECT_THROW((void)item->price(), ScriptError);
    scripts->close();
    // Closing brings the original label back, without the angle brackets, but what the patched
    // calls did to the item stays: the name has its "!" and the level its 100.
    EXPECT_EQ(item->label(), "pen! 101");
}

TEST_F(ScriptTest, AnInheritedMethodIsPatchedForOneClass) {
    const auto sword = make<Sword>("axe", 2);
    const auto item = make<Item>("pen", 2);
    // Both objects have level 2, and use(3) asks for more than that. The sword's patch passes on
    // 2, which succeeds, while the item still gets 3 and fails.
    run("use = patch(Sword, 'use', function(self, times) return use(self, times - 1) end)");
    EXPECT_TRUE(sword->use(3));
    EXPECT_FALSE(item->use(3));
    run("patch(Item, 'use', function() return false end)");
    // The function kept by the sword's patch leads to the original method, not to the patch just
    // made on Item, so this still succeeds.
    EXPECT_TRUE(sword->use(3));
    EXPECT_FALSE(item->use(1));
    run("patch(Sword, 'use', nil)");
    // Without a patch of its own, Sword falls back to the one on Item, which returns false even
    // for a number that the original would accept.
    EXPECT_FALSE(sword->use(1));
}

TEST_F(ScriptTest, ClosingOneEnvironmentLeavesThePatchesOfOthers) {
    const auto item = make<Item>("pen", 1);
    // TearDown knows nothing of this second environment, so the test closes it itself.
    const auto others = make<ScriptEnvironment>();
    const std::string patches =
        "patch(Item, 'label', function() return NAME end)"
        "patch(Item, 'best', function() return Item(NAME, 0) end)";
    run("NAME = 'mine' " + patches);
    others->run("NAME = 'theirs' " + patches + "patch(Item, 'price', function() return 5 end)", "test.lua");
    // The patch made last wins. Closing its environment uncovers the earlier one, and price,
    // patched only there, returns to the original: level 1 gives 10.
    EXPECT_EQ(item->label(), "theirs");
    EXPECT_EQ(Item::best({})->name, "theirs");
    others->close();
    EXPECT_EQ(item->label(), "mine");
    EXPECT_EQ(Item::best({})->name, "mine");
    EXPECT_EQ(item->price(), 10);
}

TEST_F(ScriptTest, AScriptThatRunsForEverIsStoppedEvenWhenItCatchesTheError) {
    scripts->setTimeLimit(0.1);
    for (const char* endless : {"while true do end", "while true do pcall(function() while true do end end) end",
                                "while true do coroutine.wrap(function() while true do end end)() end"})
        EXPECT_THAT(errorOf(endless), HasSubstr("stopped after 0.1 seconds"));
    // The limit counts anew for each run; time used up by the endless scripts before is not held
    // against this one.
    EXPECT_EQ(run("local n = 0 for i = 1, 100000 do n = n + 1 end return n").as<int>(), 100000);
}

TEST_F(ScriptTest, ModulesComeFromTheLoadersAsText) {
    // A loader returns the text of a module, or an empty optional if it doesn't know the name. It
    // may also change the name: the new one is passed to the module as its second argument and
    // stands in error positions. "broken" keeps its name, hence "broken:1:".
    scripts->addLoader([](std::string& name) -> std::optional<std::string> {
        if (name == "broken") return "return +";
        if (name != "shop") return {};
        name = "scripts/shop.lua";
        return "local name, file = ... return {file = file, fail = function() error('no money') end}";
    });
    // Comparing the two results shows that the module is kept after the first require, as running
    // it again would give a new table.
    run("local shop = require 'shop'; assert(shop == require 'shop' and shop.file == 'scripts/shop.lua')");
    EXPECT_THAT(errorOf("require('shop').fail()"), HasSubstr("scripts/shop.lua:1: no money"));
    EXPECT_THAT(errorOf("require 'broken'"), HasSubstr("broken:1:"));
    EXPECT_THAT(errorOf("require 'missing'"), HasSubstr("missing"));
}

TEST_F(ScriptTest, JsonKeepsIntegersExactAndSaysWhatIsWrong) {
    // The largest integer would lose digits as a double, so the round trip must keep it whole.
    // 18446744073709551615 is 2^64 - 1 and wraps to -1. Keys are written in order, and an array
    // read as empty is written as [] again, while a plain empty table becomes {}. decode reports
    // bad input by returning nil and a reason; encode raises an error, also for a table that
    // contains itself.
    run(R"(
        local json = require 'rapidjson'
        local text = '{"big":9223372036854775807,"empty":{},"list":[1,2.5,"刀",null,true],"none":[]}'
        local value = json.decode(text)
        assert(value.big == math.maxinteger and value.list[4] == json.null and #value.list == 5)
        assert(json.encode(value) == text, json.encode(value))
        assert(json.decode('18446744073709551615') == -1 and json.decode('-5') == -5)
        assert(json.encode({}) == '{}' and json.encode(json.array()) == '[]' and json.encode {b = 1, a = 2} == '{"a":2,"b":1}')
        local nothing, why = json.decode('{"a":')
        assert(nothing == nil and why:find('parse error'))
        local circle = {}; circle.self = circle
        assert(not pcall(json.encode, circle) and not pcall(json.encode, print))
        assert(not json.decode(('['):rep(100000) .. (']'):rep(100000)))
    )");
}

TEST_F(ScriptTest, FunctionsHeldByCppAreDeadOnceTheScriptsHaveEnded) {
    const auto item = make<Item>("pen", 1);
    scripts->setGlobal("item", item);
    run("item.used:Add(function() end)");
    scripts->close();
    // The item outlives the environment and still has the listener, so calling it must throw
    // instead of entering Lua that has ended.
    EXPECT_THROW(item->use(1), ScriptError);
    EXPECT_THROW(run("return 1"), ScriptError);
}

}  // namespace
