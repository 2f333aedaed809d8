// Patterns mean what they mean in Lua itself: both try the same random ones on the same texts.
#include <gtest/gtest.h>
#include <lua.hpp>
#include "engine/script/environment.hpp"

namespace {

// The script brings its own random numbers, so both runs see the same cases. random(n) gives 1 to
// n: the first state is 1406932606, shifted 5495830, so random(12) gives 11 and the first subject
// has 10 picks. Errors are compared too, but without their "chunk:line: " prefix, as the two runs
// name the chunk differently.
constexpr const char* trial = R"(
    local state = 12345
    local function random(n)
        state = (state * 1103515245 + 12345) & 0x7fffffff
        return (state >> 8) % n + 1
    end
    local function pick(list) return list[random(#list)] end
    local items = {'a', 'b', '.', '%a', '%d', '%S', '%w', '%.', '[ab]', '[^a]', '[%d-]', '[a-c%]]', '[]]', '[^]a]', '%', '[a', ' ',
                   '(', ')', '()', '(a', 'b)', '%1', '%2', '%bab', '%b()', '%f[%w]', '%f[^a]', '%f', '%b', '$', '^', '\0', '%z', '%G',
                   '(.)', '(%a*)', '-', 'é', '%0'}
    local counts = {'', '', '', '', '*', '+', '-', '?'}
    local letters = {'a', 'b', 'a', 'b', 'c', '(', ')', '1', ' ', '.', '-', ']', '\0', 'é', 'A'}
    local function text(most, from, tail)
        local t = {}
        for i = 1, random(most) - 1 do t[i] = pick(from) .. (tail and pick(tail) or '') end
        return table.concat(t)
    end
    local seen, failed = {}, 0
    local function note(ok, ...)
        if not ok then failed = failed + 1 end
        for i = 1, select('#', ...) do
            local x = select(i, ...)
            seen[#seen + 1] = ok and tostring(x) or (tostring(x):gsub('^.-:%d+: ', '', 1))
        end
        seen[#seen + 1] = '\n'
    end
    local replacements = {'<%0>', '%1', '%2x', '', '%%', '%', '%x', 7, {a = 'A', ab = false, [1] = 'one'},
                          function(a, b) return a == 'a' and 'x' or nil end, function() return {} end, true}
    for round = 1, 30000 do
        local subject, pattern = text(12, letters), (random(5) == 1 and '^' or '') .. text(5, items, counts)
        local start = random(3) == 1 and random(20) - 10 or nil
        seen[#seen + 1] = subject .. '|' .. pattern .. '|' .. tostring(start) .. ': '
        note(pcall(string.find, subject, pattern, start, random(9) == 1))
        note(pcall(string.match, subject, pattern, start))
        note(pcall(string.gsub, subject, pattern, pick(replacements), random(4) == 1 and random(4) - 1 or nil))
        note(pcall(function()
            for a, b in string.gmatch(subject, pattern, start) do seen[#seen + 1] = tostring(a) .. tostring(b) end
        end))
    end
    return table.concat(seen, '\t') .. failed
)";

std::string resultInPlainLua() {
    lua_State* L = luaL_newstate();
    luaL_openlibs(L);
    EXPECT_EQ(luaL_dostring(L, trial), LUA_OK) << lua_tostring(L, -1);
    // The subjects contain zero bytes, so the length has to come from Lua. The text belongs to the
    // state and is copied before lua_close.
    std::size_t size;
    const char* text = lua_tolstring(L, -1, &size);
    const std::string result(text, size);
    lua_close(L);
    return result;
}

TEST(Patterns, GiveWhatLuaItselfGives) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->setTimeLimit(0);
    const auto ours = scripts->run(trial, "trial").as<std::string>(), expected = resultInPlainLua();
    scripts->close();
    const auto differs = static_cast<std::size_t>(
        std::mismatch(ours.begin(), ours.end(), expected.begin(), expected.end()).first - ours.begin());
    // Shows up to 150 characters before the first difference and 100 from it on: a difference at
    // 1000 gives 850 to 1099. As differs is at most the shorter length, from lies within both
    // texts and substr can't throw.
    const std::size_t from = differs < 150 ? 0 : differs - 150;
    // Compared as a bool because EXPECT_EQ would print both texts whole.
    EXPECT_TRUE(ours == expected) << "ours: " << ours.substr(from, 250) << "\nLua's: " << expected.substr(from, 250);
}

}  // namespace
