// find, match, gmatch and gsub of Lua's string library. A short pattern can keep the library's own busy for hours, and
// nothing can stop them; these obey the time limit of the call.
#include <cctype>
#include <cstring>
#include "binding.hpp"

namespace {

constexpr char escape = '%';
constexpr int mostCaptures = 32;
constexpr int deepest = 200;  // calls of match() inside each other

/// One pattern on one text. Both end with a zero byte, as all texts of Lua do.
class Matcher {
public:
    Matcher(lua_State* L, std::string_view text, std::string_view pattern)
        : L_(L), text_(text.data()), textEnd_(text_ + text.size()), patternEnd_(pattern.data() + pattern.size()) {}

    /// The end of the match that begins at `s`; null when there is none.
    const char* match(const char* s, const char* pattern) {
        captured_ = depth_ = 0;
        return run(s, pattern);
    }
    /// Pushes what was captured; without any captures the whole match, if wanted.
    int pushCaptures(const char* s, const char* end, bool orWhole) const {
        const int count = captured_ == 0 && orWhole ? 1 : captured_;
        luaL_checkstack(L_, count, "too many captures");
        for (int i = 0; i < count; ++i) pushCapture(i, s, end);
        return count;
    }
    /// Pushes one capture; number 0 of a pattern without any is the whole match.
    void pushCapture(int i, const char* s, const char* end) const {
        if (i >= captured_) {
            if (i != 0) luaL_error(L_, "invalid capture index %%%d", i + 1);
            lua_pushlstring(L_, s, static_cast<std::size_t>(end - s));
            return;
        }
        const Capture& c = captures_[i];
        if (c.length == open) luaL_error(L_, "unfinished capture");
        if (c.length == place) lua_pushinteger(L_, c.begin - text_ + 1);
        else lua_pushlstring(L_, c.begin, static_cast<std::size_t>(c.length));
    }

private:
    static constexpr std::ptrdiff_t open = -1, place = -2;  // instead of a capture's length
    struct Capture {
        const char* begin;
        std::ptrdiff_t length;
    };

    const char* run(const char* s, const char* p) {
        if (++depth_ > deepest) luaL_error(L_, "pattern too complex");
        const char* end = runItems(s, p);
        --depth_;
        return end;
    }

    const char* runItems(const char* s, const char* p) {
        while (p != patternEnd_) {
            if (*p == '(') return p[1] == ')' ? beginCapture(s, p + 2, place) : beginCapture(s, p + 1, open);
            if (*p == ')') return endCapture(s, p + 1);
            if (*p == '$' && p + 1 == patternEnd_) return s == textEnd_ ? s : nullptr;
            if (*p == escape && (p[1] == 'b' || p[1] == 'f' || std::isdigit(byte(p[1])))) {
                s = p[1] == 'b' ? balanced(s, p) : p[1] == 'f' ? frontier(s, p) : sameAgain(s, p);
                if (!s) return nullptr;
                continue;
            }
            const char* const next = itemEnd(p);
            switch (*next) {
                case '?':
                    if (fits(s, p, next))
                        if (const char* end = run(s + 1, next + 1)) return end;
                    p = next + 1;
                    break;
                case '+': return fits(s, p, next) ? longest(s + 1, p, next) : nullptr;
                case '*': return longest(s, p, next);
                case '-': return shortest(s, p, next);
                default:
                    if (!fits(s, p, next)) return nullptr;
                    ++s;
                    p = next;
            }
        }
        return s;
    }

    const char* longest(const char* s, const char* item, const char* itemEnd) {
        const char* last = s;
        while (fits(last, item, itemEnd)) ++last;
        for (; last >= s; --last)
            if (const char* end = run(last, itemEnd + 1)) return end;
        return nullptr;
    }
    const char* shortest(const char* s, const char* item, const char* itemEnd) {
        while (true) {
            if (const char* end = run(s, itemEnd + 1)) return end;
            if (!fits(s, item, itemEnd)) return nullptr;
            ++s;
        }
    }

    const char* beginCapture(const char* s, const char* p, std::ptrdiff_t length) {
        if (captured_ >= mostCaptures) luaL_error(L_, "too many captures");
        captures_[captured_++] = {s, length};
        const char* end = run(s, p);
        if (!end) --captured_;
        return end;
    }
    const char* endCapture(const char* s, const char* p) {
        int i = captured_ - 1;
        while (i >= 0 && captures_[i].length != open) --i;
        if (i < 0) luaL_error(L_, "invalid pattern capture");
        captures_[i].length = s - captures_[i].begin;
        const char* end = run(s, p);
        if (!end) captures_[i].length = open;
        return end;
    }

    // The items that look at more than one character move `p` behind themselves.

    const char* sameAgain(const char* s, const char*& p) {  // %1
        const int i = p[1] - '1';
        if (i < 0 || i >= captured_ || captures_[i].length == open) luaL_error(L_, "invalid capture index %%%d", i + 1);
        p += 2;
        const auto [begin, length] = captures_[i];
        if (length < 0 || textEnd_ - s < length) return nullptr;
        work(length);
        return std::memcmp(begin, s, static_cast<std::size_t>(length)) == 0 ? s + length : nullptr;
    }
    const char* balanced(const char* s, const char*& p) {  // %b()
        if (patternEnd_ - p < 4) luaL_error(L_, "malformed pattern (missing arguments to '%%b')");
        const char opening = p[2], closing = p[3];
        p += 4;
        if (s == textEnd_ || *s != opening) return nullptr;
        for (int depth = 1; ++s < textEnd_;) {
            work(1);
            if (*s == closing && --depth == 0) return s + 1;
            if (*s == opening && *s != closing) ++depth;
        }
        return nullptr;
    }
    const char* frontier(const char* s, const char*& p) {  // %f[set]
        p += 2;
        if (*p != '[') luaL_error(L_, "missing '[' after '%%f' in pattern");
        const char *const set = p, *const last = itemEnd(p) - 1;
        p = last + 1;
        return !inSet(s == text_ ? '\0' : s[-1], set, last) && inSet(*s, set, last) ? s : nullptr;
    }

    /// Where the single item at `p` ends; behind it may stand how often it repeats.
    const char* itemEnd(const char* p) {
        if (*p == escape) {
            if (p + 1 == patternEnd_) luaL_error(L_, "malformed pattern (ends with '%%')");
            return p + 2;
        }
        if (*p++ != '[') return p;
        if (*p == '^') ++p;
        for (bool first = true; first || *p != ']'; first = false) {
            if (p == patternEnd_) luaL_error(L_, "malformed pattern (missing ']')");
            if (*p++ == escape && p != patternEnd_) ++p;
        }
        return p + 1;
    }
    bool fits(const char* s, const char* item, const char* itemEnd) {
        work(1);
        if (s == textEnd_) return false;
        switch (*item) {
            case '.': return true;
            case escape: return ofKind(*s, item[1]);
            case '[': return inSet(*s, item, itemEnd - 1);
            default: return *s == *item;
        }
    }
    /// `set` is its '[', `last` its ']'.
    bool inSet(char c, const char* set, const char* last) {
        work(last - set);
        const bool found = set[1] != '^';
        if (!found) ++set;
        while (++set < last) {
            if (*set == escape) {
                if (ofKind(c, *++set)) return found;
            } else if (set[1] == '-' && set + 2 < last) {
                set += 2;
                if (byte(set[-2]) <= byte(c) && byte(c) <= byte(*set)) return found;
            } else if (*set == c) {
                return found;
            }
        }
        return !found;
    }
    static bool ofKind(char c, char kind) {
        const int x = byte(c);
        int is;
        switch (std::tolower(byte(kind))) {
            case 'a': is = std::isalpha(x); break;
            case 'c': is = std::iscntrl(x); break;
            case 'd': is = std::isdigit(x); break;
            case 'g': is = std::isgraph(x); break;
            case 'l': is = std::islower(x); break;
            case 'p': is = std::ispunct(x); break;
            case 's': is = std::isspace(x); break;
            case 'u': is = std::isupper(x); break;
            case 'w': is = std::isalnum(x); break;
            case 'x': is = std::isxdigit(x); break;
            case 'z': is = x == 0; break;  // of older scripts
            default: return kind == c;
        }
        return std::isupper(byte(kind)) ? !is : is;
    }
    static unsigned char byte(char c) { return static_cast<unsigned char>(c); }

    void work(std::ptrdiff_t amount) {
        if ((untilLook_ -= amount) > 0) return;
        untilLook_ = betweenLooks;
        ScriptState::checkTime(L_);
    }

    static constexpr std::ptrdiff_t betweenLooks = 100'000;
    lua_State* L_;
    const char *text_, *textEnd_, *patternEnd_;
    std::ptrdiff_t untilLook_ = betweenLooks;
    int depth_ = 0, captured_ = 0;
    Capture captures_[mostCaptures];
};

std::string_view textAt(lua_State* L, int index) {
    std::size_t size;
    const char* text = luaL_checklstring(L, index, &size);
    return {text, size};
}
/// The place in a text of this size that argument 3 names; behind its end when there is no such place.
std::size_t startAt(lua_State* L, std::size_t size) {
    const lua_Integer at = luaL_optinteger(L, 3, 1);
    if (at > 0) return static_cast<std::size_t>(at) - 1;
    return at == 0 || at < -static_cast<lua_Integer>(size) ? 0 : size - static_cast<std::size_t>(-at);
}

int search(lua_State* L, bool find) {
    const std::string_view text = textAt(L, 1), pattern = textAt(L, 2);
    const std::size_t start = startAt(L, text.size());
    const auto notFound = [L] {
        lua_pushnil(L);
        return 1;
    };
    if (start > text.size()) return notFound();
    const char* s = text.data() + start;
    const char* const end = text.data() + text.size();
    const auto pushPlace = [&](const char* from, const char* to) {
        lua_pushinteger(L, from - text.data() + 1);
        lua_pushinteger(L, to - text.data());
        return 2;
    };
    if (find && (lua_toboolean(L, 4) || pattern.find_first_of("^$*+?.([%-") == std::string_view::npos)) {
        const void* found = memmem(s, static_cast<std::size_t>(end - s), pattern.data(), pattern.size());
        if (!found) return notFound();
        const char* at = static_cast<const char*>(found);
        return pushPlace(at, at + pattern.size());
    }
    Matcher matcher(L, text, pattern);
    const bool anchored = pattern.starts_with('^');
    do {
        const char* matchEnd = matcher.match(s, pattern.data() + anchored);
        if (!matchEnd) continue;
        if (!find) return matcher.pushCaptures(s, matchEnd, true);
        const int places = pushPlace(s, matchEnd);
        return places + matcher.pushCaptures(s, matchEnd, false);
    } while (s++ < end && !anchored);
    return notFound();
}
int find(lua_State* L) { return search(L, true); }
int match(lua_State* L) { return search(L, false); }

/// The iterator: text, pattern, where it goes on, and where the last match ended (an empty one there doesn't count).
int nextMatch(lua_State* L) {
    const std::string_view text = textAt(L, lua_upvalueindex(1)), pattern = textAt(L, lua_upvalueindex(2));
    const char* const lastEnd = text.data() + lua_tointeger(L, lua_upvalueindex(4));
    Matcher matcher(L, text, pattern);
    for (auto at = static_cast<std::size_t>(lua_tointeger(L, lua_upvalueindex(3))); at <= text.size(); ++at) {
        const char* const s = text.data() + at;
        const char* const end = matcher.match(s, pattern.data());
        if (!end || end == lastEnd) continue;
        for (const int place : {3, 4}) {
            lua_pushinteger(L, end - text.data());
            lua_replace(L, lua_upvalueindex(place));
        }
        return matcher.pushCaptures(s, end, true);
    }
    return 0;
}
int gmatch(lua_State* L) {
    const std::size_t size = textAt(L, 1).size();
    textAt(L, 2);
    const std::size_t start = std::min(startAt(L, size), size + 1);
    lua_settop(L, 2);
    lua_pushinteger(L, static_cast<lua_Integer>(start));
    lua_pushinteger(L, -1);
    lua_pushcclosure(L, nextMatch, 4);
    return 1;
}

/// Adds the replacement text, where %1 stands for a capture.
void addText(lua_State* L, luaL_Buffer& to, const Matcher& matcher, const char* s, const char* end) {
    const std::string_view with = textAt(L, 3);
    for (std::size_t i = 0; i < with.size(); ++i) {
        if (with[i] != escape) {
            luaL_addchar(&to, with[i]);
        } else if (++i < with.size() && with[i] == escape) {
            luaL_addchar(&to, escape);
        } else if (i < with.size() && with[i] == '0') {
            luaL_addlstring(&to, s, static_cast<std::size_t>(end - s));
        } else if (i < with.size() && std::isdigit(static_cast<unsigned char>(with[i]))) {
            matcher.pushCapture(with[i] - '1', s, end);
            luaL_tolstring(L, -1, nullptr);  // a place is a number
            lua_remove(L, -2);
            luaL_addvalue(&to);
        } else {
            luaL_error(L, "invalid use of '%%' in replacement string");
        }
    }
}

/// Adds what argument 3 makes of a match: a text, a table's entry or a function's result. False when the match stays.
bool addReplacement(lua_State* L, luaL_Buffer& to, const Matcher& matcher, const char* s, const char* end) {
    switch (lua_type(L, 3)) {
        case LUA_TTABLE:
            matcher.pushCapture(0, s, end);
            lua_gettable(L, 3);
            break;
        case LUA_TFUNCTION:
            lua_pushvalue(L, 3);
            lua_call(L, matcher.pushCaptures(s, end, true), 1);
            break;
        default: addText(L, to, matcher, s, end); return true;
    }
    if (!lua_toboolean(L, -1)) {
        lua_pop(L, 1);
        luaL_addlstring(&to, s, static_cast<std::size_t>(end - s));
        return false;
    }
    if (!lua_isstring(L, -1)) luaL_error(L, "invalid replacement value (a %s)", luaL_typename(L, -1));
    luaL_addvalue(&to);
    return true;
}

int gsub(lua_State* L) {
    const std::string_view text = textAt(L, 1), pattern = textAt(L, 2);
    const int with = lua_type(L, 3);
    luaL_argexpected(L, with == LUA_TNUMBER || with == LUA_TSTRING || with == LUA_TTABLE || with == LUA_TFUNCTION, 3,
                     "string/function/table");
    const lua_Integer most = luaL_optinteger(L, 4, static_cast<lua_Integer>(text.size()) + 1);
    const bool anchored = pattern.starts_with('^');
    const char *s = text.data(), *lastEnd = nullptr;
    const char* const textEnd = s + text.size();
    Matcher matcher(L, text, pattern);
    lua_Integer count = 0;
    bool changed = false;
    luaL_Buffer result;
    luaL_buffinit(L, &result);
    while (count < most) {
        const char* const end = matcher.match(s, pattern.data() + anchored);
        if (end && end != lastEnd) {
            ++count;
            changed |= addReplacement(L, result, matcher, s, end);
            s = lastEnd = end;
        } else if (s < textEnd) {
            luaL_addchar(&result, *s++);
        } else {
            break;
        }
        if (anchored) break;
    }
    if (changed) {
        luaL_addlstring(&result, s, static_cast<std::size_t>(textEnd - s));
        luaL_pushresult(&result);
    } else {
        lua_pushvalue(L, 1);  // the same text, not a copy
    }
    lua_pushinteger(L, count);
    return 2;
}

}  // namespace

void replacePatternFunctions(lua_State* L) {
    static constexpr luaL_Reg functions[] = {
        {"find", find}, {"match", match}, {"gmatch", gmatch}, {"gsub", gsub}, {nullptr, nullptr}};
    lua_getglobal(L, LUA_STRLIBNAME);
    luaL_setfuncs(L, functions, 0);
    lua_pop(L, 1);
}
