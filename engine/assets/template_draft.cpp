#include "template_draft.hpp"
#include "work.hpp"

/// Forgetting a large text takes as long as building what it says: nothing for the main thread.
TemplateDraft::~TemplateDraft() {
    startWork([tree = std::move(tree_)] {});
}

void TemplateDraft::decode(std::string bytes) {
    tree_ = parseJsonTree(bytes);
    findAssets(tree_, needs_);
    nodes_.push_back({&tree_, 0, nullptr, {}});
}

Ref<Object> TemplateDraft::build(const Needed& needed) {
    const bool making = made_ < nodes_.size();
    const std::size_t index = making ? made_++ : filled_++;
    try {
        if (making) make(index);
        else fill(index, needed);
    } catch (const std::exception& e) {
        throw Error(nodes_[index].json->value("name", "an object without a name") + ": " + e.what());
    }
    return filled_ == nodes_.size() ? nodes_[0].object : nullptr;
}

void TemplateDraft::make(std::size_t index) {
    const JsonTree& json = *nodes_[index].json;
    for (const auto& [key, item] : json.items())
        if (key != "name" && key != "active" && key != "layer" && key != "components" && key != "children")
            throw Error("a scene object has no " + key);

    // The root is called like its asset: pools tell templates by it.
    const auto object = ::make<SceneObject>(index == 0 ? name_ : json.at("name").get<std::string>());
    if (index == 0) object->becomeTemplate();
    else object->transform()->setParent(nodes_[nodes_[index].parent].object->transform(), false);
    if (json.contains("layer")) object->layer = valueOf(json["layer"]).as<int>();
    if (object->layer < 0 || object->layer > 31) throw Error("layers go from 0 to 31");
    object->setActive(json.value("active", true));
    nodes_[index].object = object;

    constexpr std::size_t mostComponents = 100;  // many look through all that is below them
    if (json.contains("components")) {
        if (json["components"].size() > mostComponents) throw Error("it has absurdly many components");
        for (const JsonTree& members : json["components"]) {
            const Class& c = classToMake(members, origin_);
            if (!c.isA(Component::classInfo())) throw Error(c.name + " is no component");
            const bool isPlain = &c == &Transform::classInfo();  // each object has one from the start
            nodes_[index].components.emplace_back(isPlain ? object->transform() : object->addComponent(c.ref()),
                                                  &members);
        }
    }
    if (json.contains("children"))
        for (const JsonTree& child : json["children"]) nodes_.push_back({&child, index, nullptr, {}});
}

void TemplateDraft::fill(std::size_t index, const Needed& needed) {
    if (!paths_) paths_.emplace(nodes_[0].object);
    for (const auto& [component, members] : nodes_[index].components)
        MemberReader(needed, &*paths_, origin_).fill(*component, *members);
}
