/*
 * Turns the source text of an enumeration's members into a table of names, values and texts that
 * can be searched at run time. The EnumInfo constructor drives a Cursor once from left to right,
 * and each successful read shortens the text still to come. Whatever can't be read ends in an
 * Error, so a finished table covers the whole declaration. The lookups then go through the table
 * in order of declaration.
 */
#include "enum.hpp"
#include <cctype>
#include <charconv>
#include "errors.hpp"
#include "text.hpp"

namespace {

/// Walks the text of a declaration as the preprocessor hands it over: comments gone, white space folded.
struct Cursor {
    std::string_view left;

    void skipSpace() {
        while (!left.empty() && std::isspace(static_cast<unsigned char>(left[0]))) left.remove_prefix(1);
    }
    // Leading white space is gone even when the token doesn't match, so a failed try can be
    // followed by another.
    bool take(std::string_view token) {
        skipSpace();
        if (!left.starts_with(token)) return false;
        left.remove_prefix(token.size());
        return true;
    }
    std::string word() {
        skipSpace();
        std::size_t n = 0;
        while (n < left.size() && (std::isalnum(static_cast<unsigned char>(left[n])) || left[n] == '_' || left[n] < 0))
            ++n;
        std::string taken(left.substr(0, n));
        left.remove_prefix(n);
        return taken;
    }
    std::int64_t number() {
        const bool negative = take("-");
        // from_chars knows no 0x prefix, so it is taken off here and only selects the base.
        const int base = take("0x") || take("0X") ? 16 : 10;
        std::int64_t value = 0;
        const auto [end, error] = std::from_chars(left.data(), left.data() + left.size(), value, base);
        if (error != std::errc())
            throw Error("an enumeration's value must be a plain number: " + std::string(left.substr(0, 20)));
        left.remove_prefix(static_cast<std::size_t>(end - left.data()));
        while (!left.empty() && std::string_view("uUlL").find(left[0]) != std::string_view::npos) left.remove_prefix(1);
        return negative ? -value : value;
    }
    std::string quoted() {
        std::string text;
        while (take("\"")) {  // adjacent texts are one
            for (; !left.empty() && left[0] != '"'; left.remove_prefix(1)) {
                const bool escaped = left[0] == '\\' && left.size() > 1;
                if (escaped) left.remove_prefix(1);
                // \n becomes a line break; after any other backslash the next character stands for
                // itself, so \" doesn't end the text.
                text += escaped && left[0] == 'n' ? '\n' : left[0];
            }
            take("\"");
        }
        return text;
    }
};

}  // namespace

EnumInfo::EnumInfo(const char* enumName, std::string_view declaration) : name(replaced(enumName, "::", ".")) {
    Cursor at{declaration};
    std::int64_t next = 0;
    for (std::string member = at.word(); !member.empty(); member = at.word()) {
        // A member without a value gets the previous one plus 1: None, Player = 4, Monster become
        // 0, 4, 5.
        if (at.take("=")) next = at.number();
        std::string text;
        if (at.take("TEXT(")) {
            text = at.quoted();
            at.take(")");
        }
        if (member == "NULL_") member.pop_back();  // C++ has that name for itself
        members.push_back({std::move(member), next++, std::move(text)});
        if (!at.take(",")) break;
    }
    at.skipSpace();
    // A value such as 1 << 3 ends up here: number() takes the 1, no comma follows, and "<< 3" is
    // left over.
    if (!at.left.empty()) throw Error("can't read the enumeration " + name + " from: " + std::string(at.left));
}

const EnumInfo::Member* EnumInfo::find(std::int64_t value) const {
    for (const Member& m : members)
        if (m.value == value) return &m;
    return nullptr;
}
const EnumInfo::Member* EnumInfo::find(std::string_view memberName) const {
    for (const Member& m : members)
        if (m.name == memberName) return &m;
    return nullptr;
}
