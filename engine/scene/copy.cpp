// Copies of scene trees.
#include <unordered_map>
#include "engine/core/memory.hpp"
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
    /// Destroys what was made so far of a copy that failed.
    void drop() {
        for (const auto& [original, made] : pairs_)
            if (const auto object = made.as<SceneObject>()) object->destroyNow();
    }

private:
    /// Makes the same objects and components, all asleep.
    Ref<SceneObject> build(const SceneObject& from, const Ref<SceneObject>& parent) {
        const auto made = make<SceneObject>(from.name);
        pair(from, made);
        made->setActive(false);
        if (parent) made->attach(parent);
        for (const Ref<Component>& c : from.components_) {
            const Ref<Component> plain = made->transform_;
            const bool isPlain = &c->classOf() == &plain->classOf();
            const Ref<Component> twin = isPlain ? plain : made->addComponent(c->classOf().ref());
            twin->enabled_ = c->enabled_;
            pair(*c, twin);
        }
        from.children_.each([&](SceneObject& child) { build(child, made)->active_ = child.active_; });
        return made;
    }
    void pair(const Object& original, const Ref<Object>& made) {
        pairs_.emplace_back(const_cast<Object*>(&original), made);
        copies_[&original] = made;
    }

    void copyMembers(Object& from, Object& to) {
        for (const Class* c = &from.classOf(); c; c = c->base)
            for (const Field& f : c->fields) {
                if (f.getter || f.type->dropListeners) continue;
                if (f.type->copy) f.type->copy(f.in(to), f.in(from));
                else copyMember(f, from, to);
            }
    }
    void copyMember(const Field& f, Object& from, Object& to) {
        const Value value = f.get(&from);
        auto* items = dynamic_cast<Items*>(value.object());
        auto* keyed = dynamic_cast<Keyed*>(value.object());
        if ((items || keyed) && f.get(&to).object() == value.object())
            f.set(&to, {});  // the copy still has the original's list: gives it a new one
        const Value copy = f.get(&to);
        if (!copy.object() || (!items && !keyed)) return f.set(&to, copyOf(value));  // an optional list may be absent
        if (items) {
            auto& copies = dynamic_cast<Items&>(*copy.object());
            copies.clear();
            for (int i = 0; i < items->count(); ++i) copies.add(copyOf(items->get(i)));
        } else {
            auto& copies = dynamic_cast<Keyed&>(*copy.object());
            copies.clear();
            for (const Value& key : keyed->keys()) copies.set(copyOf(key), copyOf(keyed->get(key)));
        }
    }
    /// What stands for the value in the copied tree. Lists and structs with references inside are copied, other objects
    /// are shared.
    Value copyOf(const Value& value) {
        Object* object = value.object();
        if (!object) return value;
        if (const auto found = copies_.find(object); found != copies_.end()) return found->second;
        if (dynamic_cast<AnyBoxed*>(object)) copyMembers(*object, *object);  // the box is a copy already
        auto* items = dynamic_cast<Items*>(object);
        if (!items) return value;
        const List<Value> copies;
        for (int i = 0; i < items->count(); ++i) copies.add(copyOf(items->get(i)));
        return copies;
    }

    std::vector<std::pair<Ref<Object>, Ref<Object>>> pairs_;
    std::unordered_map<const Object*, Ref<Object>> copies_;
};

Ref<SceneObject> SceneObject::clone(const Ref<SceneObject>& parent) {
    refuseDestroyed();
    TreeCopy copy;
    try {
        return copy.copy(*this, parent);
    } catch (...) {
        copy.drop();
        throw;
    }
}
std::vector<Ref<SceneObject>> SceneObject::clones(int count, const Ref<SceneObject>& parent) {
    constexpr int most = 10'000;            // each frame looks at all of them
    constexpr long mostMemory = 256 << 20;  // the copies must not take the memory that others need meanwhile
    if (count > most) throw Error(std::to_string(count) + " copies of " + name);
    std::vector<Ref<SceneObject>> made;
    const long before = memoryInUse();
    try {
        while (std::ssize(made) < count) {
            made.push_back(clone(parent));
            if (memoryInUse() - before > mostMemory) throw Error("no memory is left for the copies of " + name);
        }
    } catch (...) {
        for (const Ref<SceneObject>& one : made) one->destroyNow();
        throw;
    }
    return made;
}
