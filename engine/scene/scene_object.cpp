/*
 * Runs the life of scene objects: getting components, waking, sleeping, being recycled and ending.
 * A change of activity takes two passes: markActive() settles the flags down the tree, then
 * tellActive() has wake() run the component hooks. Destruction is split likewise: the whole tree
 * is ended first and finished afterwards. Hooks may change the tree while these methods run, so
 * references are held and state is looked at again after them.
 */
#include "scene_object.hpp"
#include <deque>
#include "engine/core/memory.hpp"
#include "frame.hpp"
#include "scenes.hpp"
#include "schedule.hpp"

DESCRIBE(SceneObject) {
    c_.livesInScene = true;
    METHODS(construct, setActive, keepAcrossScenes, children, components, addComponent, getComponent, getOrAddComponent,
            getComponentsInChildren, getComponentInParent, clone, startRoutine, stopRoutines, destroyNow, destroyLater,
            recycle);
    READONLY(active, isActive);
    READONLY(activeInScene, isActiveInScene);
    READONLY(transform, transform);
    READONLY(parent, parent);
}

void SceneObject::construct(std::string objectName) {
    name = std::move(objectName);
    // Set before the transform is added, so that wake() creates and starts the transform at once.
    activeInScene_ = true;
    transform_ = addComponent(Transform::classInfo().ref()).as<Transform>();
    siblings().add(*this);  // last, so that the scene has none without a transform
}

void SceneObject::refuseDestroyed() const {
    if (isEnding()) throw Error("the scene object " + name + " is destroyed");
}

// ---- Activity ----

void SceneObject::setActive(bool active) {
    refuseDestroyed();
    active_ = active;
    updateActive();
}

void SceneObject::updateActive() {
    std::vector<Ref<SceneObject>> changed;
    markActive(changed);
    tellActive(changed);
}
/// Marks the whole tree before any hook runs: so a hook finds each object that wakes together with its own.
void SceneObject::markActive(std::vector<Ref<SceneObject>>& changed) {
    const Ref<SceneObject> above = parent();
    const bool active = active_ && !template_ && (!above || above->activeInScene_);
    // What is below depends on this flag alone, so an unchanged one ends the walk. Setting the
    // flag of a child whose parent sleeps gives false again, and nothing happens until the parent
    // wakes.
    if (active == activeInScene_) return;
    activeInScene_ = active;
    noteTreeChange();
    // Routines compare this count with the one they started with, so even a short sleep between
    // two frames ends them.
    if (!active) ++timesAsleep_;
    changed.emplace_back(this);
    // Comes after activeInScene_ is set, because the children read it through their parent.
    children_.each([&](SceneObject& child) { child.markActive(changed); });
}
/// Runs the hooks. A hook may change what is active, so each step looks at how things are now.
void SceneObject::tellActive(const std::vector<Ref<SceneObject>>& changed) {
    for (const Ref<SceneObject>& o : changed)
        for (const Ref<Component>& c : o.get()->components_) o.get()->wake(*c);
}

// Counts up this object and all its parents, so a change is noticed by looking at the root alone.
void SceneObject::noteTreeChange() {
    for (SceneObject* o = this; o; o = o->parent_.get().get()) ++o->treeVersion_;
}

// Creates a component the first time its object is active in the scene; later calls only switch it
// between running and not running.
void SceneObject::wake(Component& c) {
    if (c.isEnding()) return;
    if (activeInScene_ && !c.created_) {
        static unsigned woken = 0;  // counted, as some created() take memory for all that is below them
        if (++woken % 256 == 0) needMemory();
        // Set before the hook: if created() changes the activity and leads back here, it isn't run
        // twice.
        c.created_ = true;
        c.hook([&] { c.created(); });
        theFrame().add(&c);
    }
    // Asked again, since created() may have ended the component or put its object to sleep.
    if (!c.isEnding()) c.setRunning(activeInScene_ && c.enabled_);
}

void SceneObject::keepAcrossScenes() {
    SceneObject* root = this;
    while (root->parent_) root = root->parent_.get().get();
    // Only the root is marked, as Scenes::step() looks at no other flag. An object that later
    // leaves this root doesn't take the mark along.
    root->keptAcrossScenes_ = true;
}

void SceneObject::becomeTemplate() {
    refuseDestroyed();
    // Must come before parent_ is cleared: detach() finds the list to leave through parent_. The
    // object isn't added to the roots afterwards, so no scene holds it.
    detach();
    parent_ = nullptr;
    template_ = true;
    updateActive();
}

// ---- Components ----

Ref<Component> SceneObject::addComponent(const Ref<Class>& what) {
    // The order matters: the component is linked to its object before its constructor runs, and
    // woken after it. On a sleeping object created() waits until the object wakes.
    refuseDestroyed();
    const Ref<Component> made = what->allocate().as<Component>();
    if (!made) throw CastError(what->name + " is no component");
    made->object_ = this;
    const Ref<Transform> transform = made.as<Transform>();
    // The first Transform arrives from construct() while transform_ is still empty, and is added
    // like any other component.
    if (transform && transform_) replaceTransform(transform);
    else components_.add(made);
    noteTreeChange();
    Value self = made;
    Call call{&self, 1};
    what->runConstruct(call);
    wake(*made);
    return made;
}
void SceneObject::replaceTransform(const Ref<Transform>& by) {
    const Ref<Transform> old = std::exchange(transform_, by);
    by->localPosition = old->localPosition;
    by->localRotation = old->localRotation;
    by->localScale = old->localScale;
    // Takes over the old one's index, so the order of the components stays as it was.
    components_[components_.indexOf(old)] = by;
    old->destroy([&] { old->end(); });
}
Ref<Component> SceneObject::getComponent(const Ref<Class>& what) const {
    for (const Ref<Component>& c : components_)
        if (c->classOf().isA(*what)) return c;
    return nullptr;
}
Ref<Component> SceneObject::getOrAddComponent(const Ref<Class>& what) {
    const Ref<Component> found = getComponent(what);
    return found ? found : addComponent(what);
}
List<Ref<Component>> SceneObject::getComponentsInChildren(const Ref<Class>& what, bool includeInactive) const {
    List<Ref<Component>> found;
    eachBelow([&](SceneObject& o) {
        // Leaves only this visit, not the walk; objects below a sleeping one sleep too and are
        // skipped in turn.
        if (!includeInactive && !o.activeInScene_) return;
        for (const Ref<Component>& c : o.components_)
            if (c->classOf().isA(*what)) found.add(c);
    });
    return found;
}
Ref<Component> SceneObject::getComponentInParent(const Ref<Class>& what) const {
    Ref<Component> found = getComponent(what);
    // Doesn't ask whether a parent is active, so components of sleeping ones are found too.
    for (Ref<SceneObject> above = parent(); !found && above; above = above->parent()) found = above->getComponent(what);
    return found;
}
void SceneObject::forget(Component& component) {
    components_.removeLast(Ref<Component>(&component));
    noteTreeChange();
}

// ---- The end ----

void SceneObject::destroyNow() {
    if (isEnding()) return;
    const Ref<SceneObject> self = this;  // keeps this object, and `tree` those below it, in case hooks move things
    std::deque<Ref<Object>> tree;        // in small blocks: it must go well when there is no memory left
    const auto endOne = [&](SceneObject& o, const auto& again) -> void {
        // False for an object whose end has already begun, for instance through a hook further up;
        // its tree is then left alone.
        if (!o.beginEnd()) return;
        tree.push_back(&o);
        // An object's components end before its children do, and parents before what is below
        // them.
        for (const Ref<Component>& c : o.components_) {
            if (!c->beginEnd()) continue;
            tree.push_back(c);
            c->end();
        }
        o.children_.each([&](SceneObject& child) { again(child, again); });
    };
    endOne(*this, endOne);
    // Finishing waits until the hooks of the whole tree have run, and follows the same order.
    for (const Ref<Object>& o : tree) o.get()->finishEnd();
    // Only the top leaves its parent's list; those below stay linked to parents that have ended
    // with them.
    detach();
}
void SceneObject::destroyLater() { theFrame().destroyLater(Ref<SceneObject>(this)); }

void SceneObject::recycle() {
    refuseDestroyed();
    // Sleep comes first, so components have stopped running before recycled() is called on them.
    setActive(false);
    eachBelow([](SceneObject& o) {
        for (const Ref<Component>& c : o.components_) {
            c->hook([&] { c->recycled(); });
            c->endUse();
        }
        o.endUse();
    });
}
