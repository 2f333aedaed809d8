/*
 * Makes a name by joining a random entry of xing with one of nan or nv, depending on the sex. The
 * source texts are split again at each call, so a change to them counts from the next name on.
 */
#include "name_class.hpp"
#include "engine/core/random.hpp"
#include "engine/core/text.hpp"

DESCRIBE(NameClass) {}

static List<std::string> entries(const std::string& all) {
    List<std::string> names;
    for (const std::string_view name : split(all, '|')) names.add(std::string(name));
    return names;
}
// Needs at least one name in the list, as an empty one has no valid index.
static std::string any(const List<std::string>& names) { return names[theRandom().below(0, names.size())]; }

std::string NameClass::GetRandomName(int sexType) {
    HOT(GetRandomName, sexType);
    listXing = entries(xing);
    listManName = entries(nan);
    listWomenName = entries(nv);
    switch (static_cast<emSexType>(sexType)) {
        // With xing "A|B" and nan "C|D" this can give "AC", "AD", "BC" or "BD".
        case emSexType::Male: return any(listXing) + any(listManName);
        case emSexType::Female: return any(listXing) + any(listWomenName);
        default: return "";
    }
}
