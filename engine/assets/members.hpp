// Objects filled from readable JSON. Beside plain values it knows
//   {"class": "Walker", "speed": 3}            an object of that class
//   {"$object": "Body/Head", "class": "Text"}  an object of the same template by its path, "" for the root; with a
//                                              class: its component
//   {"$asset": "figures", "sprite": "hero"}    an asset, or a sprite of it; "bundle" names another open bundle
#pragma once
#include "draft.hpp"
#include "engine/scene/scene_object.hpp"

/// Adds the assets that are mentioned anywhere inside.
void findAssets(const JsonTree& json, std::set<AssetName>& found);

class MemberReader {
public:
    /// `root` is none where there is no tree.
    MemberReader(const Needed& needed, Ref<SceneObject> root, Origin origin)
        : needed_(needed), root_(std::move(root)), origin_(origin) {}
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
    Ref<SceneObject> root_;
    Origin origin_;
};

/// The one that is named inside. Throws Error when it is unknown, or nothing that may come from there.
const Class& classToMake(const JsonTree& json, Origin origin);
