/*
 * Builds a tree of scene objects from JSON in small pieces. decode() parses the text and collects
 * the assets; after that each call of build() either makes one planned object with its components
 * or, once none is planned, fills the members of one object. The plans and nodes point into tree_,
 * so it must not change until the last one is filled.
 */
#include "template_draft.hpp"
#include <ranges>
#include "work.hpp"

/// Forgetting a large text takes as long as building what it says: nothing for the main thread.
TemplateDraft::~TemplateDraft() {
    // The body does nothing. Work::run() destroys it after the call, and the tree with it, on the
    // thread that ran it.
    startWork([tree = std::move(tree_)] {});
}

void TemplateDraft::decode(std::string bytes) {
    tree_ = parseJsonTree(bytes);
    findAssets(tree_, needs_);
    planned_.push_back({&tree_, nullptr});
}

Ref<Object> TemplateDraft::build(const Needed& needed) {
    // Chosen before anything moves on, since the message below needs the name of the object that
    // failed.
    const JsonTree& json = planned_.empty() ? *nodes_[filled_].json : *planned_.back().json;
    try {
        if (planned_.empty()) {
            fill(nodes_[filled_++], needed);
        } else {
            // Taken out before make() is called, which adds the children to the same vector and
            // may move its elements.
            const Planned next = std::move(planned_.back());
            planned_.pop_back();
            make(next);
        }
    } catch (const std::exception& e) {
        throw Error(json.value("name", "an object without a name") + ": " + e.what());
    }
    // With three objects, the first three calls make them and the next three fill them; only the
    // sixth returns the root.
    return filled_ == nodes_.size() ? nodes_[0].object : nullptr;
}

void TemplateDraft::make(const Planned& planned) {
    const JsonTree& json = *planned.json;
    const Ref<SceneObject>& parent = planned.parent;
    for (const auto& [key, item] : json.items())
        if (key != "name" && key != "active" && key != "layer" && key != "components" && key != "children")
            throw Error("a scene object has no " + key);

    // The root is called like its asset: pools tell templates by it.
    const auto object = ::make<SceneObject>(parent ? json.at("name").get<std::string>() : name_);
    if (parent) object->transform()->setParent(parent->transform(), false);
    else object->becomeTemplate();
    if (json.contains("layer")) object->layer = valueOf(json["layer"]).as<int>();
    if (object->layer < 0 || object->layer > 31) throw Error("layers go from 0 to 31");
    object->setActive(json.value("active", true));
    // The reference stays valid because nothing else is added to nodes_ in this method.
    Node& node = nodes_.emplace_back(Node{&json, object, {}});

    constexpr std::size_t mostComponents = 100;  // many look through all that is below them
    constexpr std::size_t mostObjects = 50'000;  // the game may want all of it in one frame
    if (json.contains("components")) {
        if (json["components"].size() > mostComponents) throw Error("it has absurdly many components");
        for (const JsonTree& members : json["components"]) {
            const Class& c = classToMake(members, origin_);
            if (!c.isA(Component::classInfo())) throw Error(c.name + " is no component");
            const bool isPlain = &c == &Transform::classInfo();  // each object has one from the start
            node.components.emplace_back(isPlain ? object->transform() : object->addComponent(c.ref()), &members);
        }
    }
    // The last one planned is made next. With children A and B, B is pushed first, so A and all
    // below it are made before B.
    if (json.contains("children"))
        for (const JsonTree& child : std::views::reverse(json["children"])) planned_.push_back({&child, object});
    if (nodes_.size() + planned_.size() > mostObjects) throw Error("the template has absurdly many objects");
}

void TemplateDraft::fill(const Node& node, const Needed& needed) {
    // Paths remembers children when it first looks, so it begins only now that every object is in
    // its place.
    if (!paths_) paths_.emplace(nodes_[0].object);
    for (const auto& [component, members] : node.components)
        MemberReader(needed, &*paths_, origin_).fill(*component, *members);
}
