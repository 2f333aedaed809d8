#include "members.hpp"
#include "assets.hpp"
#include "engine/core/names.hpp"

static AssetName assetName(const JsonTree& json) {
    return {json.value("bundle", ""), json.at("$asset").get<std::string>()};
}

void findAssets(const JsonTree& json, std::set<AssetName>& found) {
    if (json.is_object() && json.contains("$asset")) found.insert(assetName(json));
    else if (json.is_structured())
        for (const JsonTree& item : json) findAssets(item, found);
}

const Class& classNamed(const std::string& name) {
    const Class* found = Names::findClass(name);
    if (!found) throw Error("there is no class " + name);
    return *found;
}

Ref<Object> MemberReader::object(const JsonTree& json) const {
    const Class& c = classNamed(json.at("class").get<std::string>());
    c.refuseFromMembers();
    const Ref<Object> made = c.make();
    fill(*made, json);
    return made;
}

Dict<std::string, Value> MemberReader::members(const JsonTree& json) const {
    const Dict<std::string, Value> all;
    for (const auto& [name, item] : json.items())
        if (name != "class") all.set(name, value(item));
    return all;
}

Value MemberReader::value(const JsonTree& json) const {
    if (json.is_array()) {
        const List<Value> items;
        for (const JsonTree& item : json) items.add(value(item));
        return items;
    }
    if (!json.is_object()) return valueOf(json);
    if (json.contains("$object")) return inTree(json["$object"].get<std::string>(), json.value("class", ""));
    if (json.contains("$asset")) return asset(json);
    if (json.contains("class")) return object(json);
    return members(json);
}

Value MemberReader::inTree(const std::string& path, const std::string& className) const {
    if (!root_) throw Error("there are no scene objects around");
    const Ref<Transform> found = path.empty() ? root_->transform() : root_->transform()->find(path);
    if (!found) throw Error("there is no object " + path);
    if (className.empty()) return found->object();
    const Ref<Component> component = found->object()->getComponent(classNamed(className).ref());
    if (!component) throw Error((path.empty() ? "the root" : path) + " has no " + className);
    return component;
}

Value MemberReader::asset(const JsonTree& json) const {
    const Ref<Object> found = needed_.at(assetName(json));
    if (!json.contains("sprite")) return found;
    const auto sheet = found.as<SpriteSheet>();
    const auto sprite = json["sprite"].get<std::string>();
    if (sheet && sheet->sprites.has(sprite)) return sheet->sprites[sprite];
    logError("there is no sprite " + sprite + " in " + assetName(json).asset);
    return {};
}
