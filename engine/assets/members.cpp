/*
 * Turns JSON into member values and objects. Reading is recursive: fill() gathers a dictionary
 * through members(), whose entries go through value(), which picks a case by the marker key and
 * may come back to object() and fill(). Assets are only looked up in the map that the reader was
 * given, so findAssets() has to go over the same tree beforehand. What doesn't fit is thrown as an
 * Error, but a missing sprite is only logged.
 */
#include "members.hpp"
#include "assets.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

static AssetName assetName(const JsonTree& json) {
    return {json.value("bundle", ""), json.at("$asset").get<std::string>()};
}

// An object with "$asset" ends the search, whatever else it holds. Other objects and arrays are
// searched further, and plain values add nothing.
void findAssets(const JsonTree& json, std::set<AssetName>& found) {
    if (json.is_object() && json.contains("$asset")) found.insert(assetName(json));
    else if (json.is_structured())
        for (const JsonTree& item : json) findAssets(item, found);
}

static const Class& classNamed(const std::string& name) {
    const Class* found = Names::findClass(name);
    if (!found) throw Error("there is no class " + name);
    return *found;
}

const Class& classToMake(const JsonTree& json, Origin origin) {
    const Class& c = classNamed(json.at("class").get<std::string>());
    if (origin == Origin::Content) Content::mustAllow(c);
    return c;
}

// Fills a map of an object's children when a path first leads through it, so "Body/Head" takes two
// lookups however many siblings there are. A filled map isn't refreshed: names and children must
// stay as they are while paths are being looked up.
Ref<SceneObject> Paths::find(const std::string& path) {
    Ref<SceneObject> at = root_;
    if (path.empty()) return at;
    for (const std::string_view name : split(path, '/')) {
        auto& children = children_[at.get()];
        if (children.empty())
            for (const Ref<SceneObject>& child : at->children())
                children.emplace(child->name, child);  // the first counts
        const auto found = children.find(std::string(name));
        if (found == children.end()) return nullptr;
        at = found->second;
    }
    return at;
}

Ref<Object> MemberReader::object(const JsonTree& json) const {
    const Class& c = classToMake(json, origin_);
    c.refuseFromMembers();
    const Ref<Object> made = c.make();
    fill(*made, json);
    return made;
}

template<class Members> Members MemberReader::members(const JsonTree& json) const {
    const Members all;
    // "class" says what to make and is no member, so it's left out here.
    for (const auto& [name, item] : json.items())
        if (name != "class") all.set(name, value(item));
    return all;
}

void MemberReader::fill(Object& object, const JsonTree& json) const {
    setMembers(object, members<Dict<std::string, Value>>(json).keyed());
}

Value MemberReader::value(const JsonTree& json) const {
    constexpr int most = 500'000;  // all in one frame
    // Counts nested values, too, over the whole life of this reader. TemplateDraft makes a new
    // reader for each component, so there the limit is for one component.
    if (++values_ > most) throw Error("absurdly many values");
    if (json.is_array()) {
        const List<Value> items;
        for (const JsonTree& item : json) items.add(value(item));
        return items;
    }
    if (!json.is_object()) return valueOf(json);
    // Has to come before the test for "class": a reference may name a class as well, and would
    // otherwise make a new object.
    if (json.contains("$object")) return inTree(json["$object"].get<std::string>(), json.value("class", ""));
    if (json.contains("$asset")) return asset(json);
    if (json.contains("class")) return object(json);
    if (origin_ == Origin::Content) return members<Content::Members>(json);
    return members<Dict<std::string, Value>>(json);
}

Value MemberReader::inTree(const std::string& path, const std::string& className) const {
    if (!tree_) throw Error("there are no scene objects around");
    const Ref<SceneObject> found = tree_->find(path);
    if (!found) throw Error("there is no object " + path);
    if (className.empty()) return found;
    const Ref<Component> component = found->getComponent(classNamed(className).ref());
    if (!component) throw Error((path.empty() ? "the root" : path) + " has no " + className);
    return component;
}

Value MemberReader::asset(const JsonTree& json) const {
    const Ref<Object> found = needed_.at(assetName(json));
    if (!json.contains("sprite")) return found;
    // An asset of another type gives null here and ends like an unknown sprite: with a line in the
    // log and an empty value instead of an exception.
    const auto sheet = found.as<SpriteSheet>();
    const auto sprite = json["sprite"].get<std::string>();
    if (sheet && sheet->sprites.has(sprite)) return sheet->sprites[sprite];
    logError("there is no sprite " + sprite + " in " + assetName(json).asset);
    return {};
}
