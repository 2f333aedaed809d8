// Copies of scene trees.
#include <unordered_map>
#include "scene_object.hpp"

/// Copies one tree; references inside it lead to the copies.
class TreeCopy {
public:
    Ref<SceneObject> copy(const SceneObject& from, const Ref<SceneObject>& parent) {
        const Ref<SceneObject> root = build(from, nullptr);
        for (const auto& [original, made] : pairs_) copyMembers(*original.get(), *made.get());
        root->name = from.name + "(Clone)";
        root->attach(parent);
        root->setActive(from.active_);
        return root;
    }

private:
    /// The same objects and components, all asleep.
    Ref<SceneObject> build(const SceneObject& from, const Ref<SceneObject>& parent) {
        const auto made = make<SceneObject>(from.name);
        made->setActive(false);
        if (parent) made->attach(parent);
        pair(from, made);
        for (const Ref<Component>& c : from.components_) {
            const Ref<Component> plain = made->transform_;
            const bool isPlain = &c->classOf() == &plain->classOf();
            const Ref<Component> twin = isPlain ? plain : made->addComponent(c->classOf().ref());
            twin->enabled_ = c->enabled_;
            pair(*c, twin);
        }
        for (const Ref<SceneObject>& child : from.children_) build(*child, made)->active_ = child->active_;
        return made;
    }
    void pair(const Object& original, const Ref<Object>& made) {
        pairs_.emplace_back(const_cast<Object*>(&original), made);
        copies_[&original] = made;
    }

    void copyMembers(Object& from, Object& to) {
        for (const Class* c = &from.classOf(); c; c = c->base)
            for (const Field& f : c->fields)
                if (!f.getter && !f.type->dropListeners) copyMember(f, from, to);
    }
    void copyMember(const Field& f, Object& from, Object& to) {
        const Value value = f.get(&from), into = f.get(&to);  // an optional list may have nothing to copy into
        if (auto* items = dynamic_cast<Items*>(value.object()); items && into.object()) {
            auto& copies = dynamic_cast<Items&>(*into.object());
            copies.clear();
            for (int i = 0; i < items->count(); ++i) copies.add(twinOf(items->get(i)));
        } else if (auto* keyed = dynamic_cast<Keyed*>(value.object()); keyed && into.object()) {
            auto& copies = dynamic_cast<Keyed&>(*into.object());
            copies.clear();
            for (const Value& key : keyed->keys()) copies.set(twinOf(key), twinOf(keyed->get(key)));
        } else {
            f.set(&to, twinOf(value));
        }
    }
    Value twinOf(const Value& value) const {
        const auto found = copies_.find(value.object());
        return found == copies_.end() ? value : Value(found->second);
    }

    std::vector<std::pair<Ref<Object>, Ref<Object>>> pairs_;
    std::unordered_map<const Object*, Ref<Object>> copies_;
};

Ref<SceneObject> SceneObject::clone(const Ref<SceneObject>& parent) {
    refuseDestroyed();
    return TreeCopy().copy(*this, parent);
}
