// Objects filled from readable JSON. Beside plain values it knows
//   {"class": "Walker", "speed": 3}            an object of that class
//   {"$object": "Body/Head", "class": "Text"}  an object of the same template by its path, "" for the root; with a
//                                              class: its component
//   {"$asset": "figures", "sprite": "hero"}    an asset, or a sprite of it; "bundle" names another open bundle
#pragma once
#include <unordered_map>
#include "draft.hpp"
#include "engine/scene/scene_object.hpp"

/// Adds the assets that are mentioned anywhere inside.
void findAssets(const JsonTree& json, std::set<AssetName>& found);

/// The objects of a tree by their paths. Thousands may refer to each other, so nobody searches for each.
class Paths {
public:
    explicit Paths(Ref<SceneObject> root) : root_(std::move(root)) {}
    Ref<SceneObject> find(const std::string& path);

private:
    Ref<SceneObject> root_;
    std::unordered_map<SceneObject*, std::unordered_map<std::string, Ref<SceneObject>>> children_;
};

class MemberReader {
public:
    /// `tree` is null where there is none.
    MemberReader(const Needed& needed, Paths* tree, Origin origin) : needed_(needed), tree_(tree), origin_(origin) {}
    /// Sets every member that is mentioned. Throws Error for unknown ones and unfit values.
    void fill(Object& object, const JsonTree& json) const;
    /// A new object of the class that is named inside.
    Ref<Object> object(const JsonTree& json) const;

    Value value(const JsonTree& json) const;

private:
    template<class Members> Members members(const JsonTree& json) const;
    Value inTree(const std::string& path, const std::string& className) const;
    Value asset(const JsonTree& json) const;

    const Needed& needed_;
    Paths* const tree_;
    const Origin origin_;
    mutable int values_ = 0;  // so far
};

/// The one that is named inside. Throws Error when it is unknown, or nothing that may come from there.
const Class& classToMake(const JsonTree& json, Origin origin);
