/*
 * Keeps a renderer's settings in a plain list that is searched from the front, under numbers that
 * propertyId() gives out for the whole program. Reading goes through find() and accepts a missing
 * entry; setting goes through entry(), which creates it.
 */
#include "property_block.hpp"
#include <unordered_map>

DESCRIBE(PropertyBlock) {
    METHODS(setNumber, setColor, setTexture, number, color, texture, has, isEmpty, remove, clear, copyFrom);
}

namespace {
struct PropertyNames {
    std::unordered_map<std::string, int> ids;
    std::deque<std::string> names;  // their places in memory stay
};
PropertyNames& propertyNames() {
    static PropertyNames& all = *new PropertyNames;
    return all;
}
}  // namespace

int propertyId(const std::string& name) {
    PropertyNames& all = propertyNames();
    // The new number is the count of names so far, so it is also the name's place in `names`. For
    // a known name, emplace changes nothing and returns the old entry.
    const auto [entry, isNew] = all.ids.emplace(name, static_cast<int>(all.names.size()));
    if (isNew) all.names.push_back(name);
    return entry->second;
}
// Throws std::out_of_range for a number that was not given out.
const std::string& propertyName(int id) { return propertyNames().names.at(static_cast<std::size_t>(id)); }
int mainTexture() {
    static const int id = propertyId("_MainTex");
    return id;
}

const PropertyBlock::Entry* PropertyBlock::find(int id) const {
    const auto found = std::ranges::find(entries_, id, &Entry::id);
    return found == entries_.end() ? nullptr : &*found;
}
PropertyBlock::Entry& PropertyBlock::entry(int id) {
    const Entry* found = find(id);
    // The reference holds only until entries are next added or removed, since the vector may move
    // them.
    return found ? const_cast<Entry&>(*found) : entries_.emplace_back(Entry{id, {0, 0, 0, 0}, nullptr});
}
void PropertyBlock::remove(int id) {
    std::erase_if(entries_, [id](const Entry& e) { return e.id == id; });
}
Color PropertyBlock::color(int id) const {
    const Entry* found = find(id);
    return found ? found->value : Color(0, 0, 0, 0);
}
Ref<Texture> PropertyBlock::texture(int id) const {
    const Entry* found = find(id);
    return found ? found->texture : nullptr;
}
