#pragma once
#include "members.hpp"

/// {"name": "Hero", "active": true, "layer": 0, "components": [{"class": "Walker", "speed": 3}], "children": [...]};
/// all but the name may be missing. The root gets its asset's name instead. What members hold: members.hpp.
class TemplateDraft : public Draft {
public:
    ~TemplateDraft() override;

private:
    void decode(std::string bytes) override;
    Ref<Object> build(const Needed& needed) override;

    struct Planned {
        const JsonTree* json;
        Ref<SceneObject> parent;  // none for the root
    };
    struct Node {
        const JsonTree* json;
        Ref<SceneObject> object;
        std::vector<std::pair<Ref<Component>, const JsonTree*>> components;
    };
    void make(const Planned& planned);
    void fill(const Node& node, const Needed& needed);

    JsonTree tree_;
    std::vector<Planned> planned_;  // the next one last
    std::vector<Node> nodes_;       // each before all below it: in a deep tree, neighbours are still at hand
    std::optional<Paths> paths_;
    std::size_t filled_ = 0;  // members come last: they may refer to any other object
};

/// {"class": "GameConst", "speed": 3}: what isn't mentioned keeps the default of its class.
class SettingsDraft : public Draft {
    void decode(std::string bytes) override {
        json_ = parseJsonTree(bytes);
        findAssets(json_, needs_);
    }
    Ref<Object> build(const Needed& needed) override { return MemberReader(needed, nullptr, origin_).object(json_); }
    JsonTree json_;
};
