/*
 * Gathers pointers to info functions while static variables are initialised and turns them into
 * two sorted maps at the first lookup. nameClass() and nameEnum() only store their function; the
 * lookups go through known(), which calls all of them once. What is registered after that first
 * lookup is not found, so registration must be finished by then.
 */
#include "names.hpp"
#include <map>

namespace {

/// What was said before main() began: a class may only be built when all of its HOT lines are known.
struct Said {
    std::vector<const Class& (*)()> classes;
    std::vector<const EnumInfo& (*)()> enums;
};
// Made at the first call, so registering works in whatever order the files are initialised.
Said& said() {
    static Said& said = *new Said;
    return said;
}

struct Known {
    std::map<std::string, const Class*, std::less<>> classes;
    std::map<std::string, const EnumInfo*, std::less<>> enums;
    Known() noexcept {  // noexcept: if two classes or enumerations share a name, the program ends
        for (const auto info : said().classes) add(classes, info());
        for (const auto info : said().enums) add(enums, info());
    }
    template<class Map, class T> void add(Map& map, const T& what) {
        if (classes.contains(what.name) || enums.contains(what.name))
            throw Error("two things are named " + what.name + " (DESCRIBE_UNNAMED keeps a class out)");
        // Only the address is kept: what info() returns must live as long as the program.
        map[what.name] = &what;
    }
};
const Known& known() {
    static const Known& known = *new Known;
    return known;
}
template<class Map> typename Map::mapped_type find(const Map& map, std::string_view name) {
    const auto found = map.find(name);
    return found == map.end() ? nullptr : found->second;
}

}  // namespace

bool nameClass(const Class& (*info)()) {
    said().classes.push_back(info);
    return true;
}
bool nameEnum(const EnumInfo& (*info)()) {
    said().enums.push_back(info);
    return true;
}

const Class* Names::findClass(std::string_view name) { return find(known().classes, name); }
const EnumInfo* Names::findEnum(std::string_view name) { return find(known().enums, name); }

bool Names::hasNamespace(const std::string& name) {
    const std::string prefix = name + ".";
    const auto begins = [&](const auto& map) {
        // Names are sorted, so the first one not below the prefix decides: for "UI." that may be
        // "UI.Button", while "UIPanel" sorts behind it and doesn't count.
        const auto at = map.lower_bound(prefix);
        return at != map.end() && at->first.starts_with(prefix);
    };
    return begins(known().classes) || begins(known().enums);
}

std::vector<const Class*> Names::allClasses() {
    std::vector<const Class*> all;
    for (const auto& [name, c] : known().classes) all.push_back(c);
    return all;
}
