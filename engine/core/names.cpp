#include "names.hpp"
#include <map>

namespace {
struct Known {
    std::map<std::string, const Class*, std::less<>> classes;
    std::map<std::string, const EnumInfo*, std::less<>> enums;
};
Known& known() {
    static Known& known = *new Known;
    return known;
}
template<class Map> typename Map::mapped_type find(const Map& map, std::string_view name) {
    const auto found = map.find(name);
    return found == map.end() ? nullptr : found->second;
}
void refuseTwice(const std::string& name, bool same) {
    if (!same && (Names::findClass(name) || Names::findEnum(name)))
        throw Error("two classes or enumerations are named " + name);
}
}  // namespace

const Class* Names::findClass(std::string_view name) { return find(known().classes, name); }
const EnumInfo* Names::findEnum(std::string_view name) { return find(known().enums, name); }

bool Names::hasNamespace(const std::string& name) {
    const std::string prefix = name + ".";
    const auto begins = [&](const auto& map) {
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

void Names::addClass(const Class& c) {
    refuseTwice(c.name, findClass(c.name) == &c);
    known().classes[c.name] = &c;
}
void Names::addEnum(const EnumInfo& e) {
    refuseTwice(e.name, findEnum(e.name) == &e);
    known().enums[e.name] = &e;
}
