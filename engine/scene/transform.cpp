/*
 * Converts between local and world places by walking up the parents, and holds the part of
 * SceneObject that moves objects within the tree. Moving goes from setParent() through attach() to
 * place(), which changes the lists and parent_, and then to updateActive(), which may run hooks.
 * siblings() chooses the list by the current parent, so an object has to leave its list before
 * parent_ changes and join the new one after.
 */
#include "transform.hpp"
#include <algorithm>
#include "engine/core/text.hpp"
#include "scene_object.hpp"
#include "scenes.hpp"

DESCRIBE(Transform) {
    METHODS(toWorld, toLocal, setParent, childCount, child, siblingIndex, setSiblingIndex, find);
    PROPERTY(position, position, setPosition);
    PROPERTY(rotation, rotation, setRotation);
    READONLY(worldScale, worldScale);
    READONLY(parent, parent);
}

Ref<Transform> Transform::parent() const {
    const Ref<SceneObject> above = object()->parent();
    return above ? above->transform() : nullptr;
}

// ---- Places ----

Vector3 Transform::toWorld(Vector3 local) const {
    settle();
    // Scales, then turns, then shifts. Without a turn, the point (1, 0, 0) at scale 2 and
    // localPosition (5, 0, 0) becomes (7, 0, 0), which the parent then takes further.
    const Vector3 inParent = localPosition + localRotation * (localScale * local);
    const Ref<Transform> above = parent();
    return above ? above->toWorld(inParent) : inParent;
}
Vector3 Transform::toLocal(Vector3 world) const {
    settle();
    const Ref<Transform> above = parent();
    // Undoes toWorld() in reverse: parents first, then the shift, the turn and last the scale. (7,
    // 0, 0) turns into (2, 0, 0) and, at scale 2, into (1, 0, 0).
    const Vector3 turned = localRotation.inverse() * ((above ? above->toLocal(world) : world) - localPosition);
    const auto undo = [](float x, float scale) { return scale == 0 ? 0 : x / scale; };  // flattened: any point will do
    return {undo(turned.x, localScale.x), undo(turned.y, localScale.y), undo(turned.z, localScale.z)};
}
Vector3 Transform::position() const { return toWorld({}); }
void Transform::setPosition(Vector3 world) {
    const Ref<Transform> above = parent();
    // The new place is expressed in the parent's space, so the object's own turn and scale play no
    // part.
    localPosition = above ? above->toLocal(world) : world;
    moved();
}
Quaternion Transform::rotation() const {
    const Ref<Transform> above = parent();
    return above ? above->rotation() * localRotation : localRotation;
}
void Transform::setRotation(Quaternion world) {
    const Ref<Transform> above = parent();
    // Takes the parents' turn off from the left, as rotation() puts it on there.
    localRotation = above ? above->rotation().inverse() * world : world;
}
Vector3 Transform::worldScale() const {
    const Ref<Transform> above = parent();
    return above ? above->worldScale() * localScale : localScale;
}

// ---- The tree ----

void Transform::setParent(const Ref<Transform>& newParent, bool keepWorld) {
    const Ref<SceneObject> self = object();
    const Ref<SceneObject> above = newParent ? newParent->object() : nullptr;
    // Starts at the new parent itself, so an object can't become its own parent either. It throws
    // before anything has changed.
    for (Ref<SceneObject> o = above; o; o = o->parent())
        if (o == self) throw Error(self->name + " can't be moved below itself");
    // Measured before attach(), since all three depend on the old parents.
    const Vector3 worldPosition = position(), scale = worldScale();
    const Quaternion worldRotation = rotation();
    self->attach(above);
    if (!keepWorld) return;
    setPosition(worldPosition);
    setRotation(worldRotation);
    const Vector3 outer = newParent ? newParent->worldScale() : Vector3(1, 1, 1);
    // A world scale of 6 below a parent of 2 becomes 3. Below a parent flattened to 0 no value
    // could restore it, so the local one stays.
    const auto undo = [](float x, float by, float before) { return by == 0 ? before : x / by; };
    localScale = {undo(scale.x, outer.x, localScale.x), undo(scale.y, outer.y, localScale.y),
                  undo(scale.z, outer.z, localScale.z)};
}

int Transform::childCount() const { return object()->children_.all().size(); }
Ref<Transform> Transform::child(int index) const { return object()->children_.all()[index]->transform(); }

// Searches instead of reading place_, which setSiblingIndex() doesn't update.
int Transform::siblingIndex() const { return object()->siblings().all().indexOf(object()); }
void Transform::setSiblingIndex(int index) {
    const List<Ref<SceneObject>> siblings = object()->siblings().all();
    const Ref<SceneObject> self = object();
    siblings.removeAt(siblingIndex());
    // Clamped after the removal: of four siblings three are left, so INT32_MAX becomes 3, the end,
    // and a negative index becomes 0.
    siblings.insert(std::clamp(index, 0, siblings.size()), self);
    self->noteTreeChange();
}

Ref<Transform> Transform::find(const std::string& path) const {
    Ref<SceneObject> at = object();
    for (const std::string_view name : split(path, '/')) {
        const List<Ref<SceneObject>> children = at->children_.all();
        at = nullptr;
        for (const Ref<SceneObject>& child : children)
            if (!at && child->name == name) at = child;
        if (!at) return nullptr;
    }
    return at->transform();
}

Siblings& SceneObject::siblings() const {
    const Ref<SceneObject> above = parent();
    return above ? above->children_ : theScenes().roots_;
}
void SceneObject::detach() {
    // Tells the old parents while parent_ still leads to them; place() tells the new ones at its
    // end.
    noteTreeChange();
    siblings().remove(*this);
}
int SceneObject::levels() const {
    int below = 0;
    children_.each([&](const SceneObject& child) { below = std::max(below, child.levels()); });
    // An object without children counts as 1.
    return below + 1;
}
// The scene builder calls place() alone when waking has to wait.
void SceneObject::attach(const Ref<SceneObject>& newParent) {
    place(newParent);
    updateActive();
}
void SceneObject::place(const Ref<SceneObject>& newParent) {
    refuseDestroyed();
    if (newParent) newParent->refuseDestroyed();
    // Adds the levels of the moved tree to the parents above it: three levels below an object that
    // has one parent make 5. All checks come before detach(), so a refused move leaves the tree as
    // it was.
    int depth = levels();
    for (const SceneObject* above = newParent.get(); above; above = above->parent_.get().get()) ++depth;
    if (depth > 500) throw Error(name + " would be nested too deeply");  // much walks the tree by calling itself
    detach();
    parent_ = newParent;
    siblings().add(*this);
    noteTreeChange();
}
