// Scene objects: a tree of named things that carry components.
#pragma once
#include "component.hpp"
#include "siblings.hpp"
#include "transform.hpp"

class Routine;
class Wait;
/// A routine: each call does one step and returns what the next step waits for.
using Steps = Callback<Wait()>;

class SceneObject : public Object {
    CLASS(SceneObject, Object);

public:
    /// A new active object without a parent, in the scene that is loaded.
    void construct(std::string name);

    FIELD(std::string, name);
    FIELD(int, layer);

    bool isActive() const { return active_; }                // its own flag
    bool isActiveInScene() const { return activeInScene_; }  // and all its parents'
    void setActive(bool active);
    /// It outlives the loading of other scenes, with everything under its root.
    void keepAcrossScenes();
    /// From now on it's only there to be cloned: it sleeps whatever its flag says, belongs to no scene, and ends with
    /// its last owner.
    void becomeTemplate();

    /// Usually a plain Transform. Adding a component derived from it, such as a RectTransform, replaces it.
    Ref<Transform> transform() const { return transform_; }
    Ref<SceneObject> parent() const { return parent_.get(); }
    List<Ref<SceneObject>> children() const { return children_.all().copy(); }
    List<Ref<Component>> components() const { return components_.copy(); }

    Ref<Component> addComponent(const Ref<Class>& what);
    Ref<Component> getComponent(const Ref<Class>& what) const;  // the first that is one; nothing when there is none
    Ref<Component> getOrAddComponent(const Ref<Class>& what);
    /// Of this object and all below it, root first, in the order of children.
    List<Ref<Component>> getComponentsInChildren(const Ref<Class>& what, bool includeInactive) const;
    /// The nearest one, this object first, then its parents.
    Ref<Component> getComponentInParent(const Ref<Class>& what) const;

    template<class T> Ref<T> add() { return addComponent(T::classInfo().ref()).template as<T>(); }
    /// T may be an interface.
    template<class T> Ref<T> get() const {
        for (const Ref<Component>& c : components_)
            if (auto found = c.template as<T>()) return found;
        return nullptr;
    }
    template<class T> Ref<T> getOrAdd() { return getOrAddComponent(T::classInfo().ref()).template as<T>(); }
    template<class T> List<Ref<T>> getInChildren(bool includeInactive) const {
        List<Ref<T>> found;
        eachBelow([&](SceneObject& o) {
            if (!includeInactive && !o.activeInScene_) return;
            for (const Ref<Component>& c : o.components_)
                if (auto t = c.template as<T>()) found.add(t);
        });
        return found;
    }

    /// A copy named "... (Clone)", its members and active flag included, references inside the tree leading to the
    /// copy. Creation hooks run before the call returns.
    Ref<SceneObject> clone(const Ref<SceneObject>& parent);
    /// So many copies, or none at all when there isn't memory for each, or they are absurdly many.
    std::vector<Ref<SceneObject>> clones(int count, const Ref<SceneObject>& parent);

    /// Goes on step by step, the first one at once, until the object is destroyed, asleep or back in its pool.
    Ref<Routine> startRoutine(Steps steps);
    void stopRoutines();
    /// How often it fell asleep: routines end when that changes.
    int timesAsleep() const { return timesAsleep_; }
    /// Grows with each change of this object and of all below it: which there are, their order, their components, and
    /// which of these are running. Members don't count.
    unsigned treeVersion() const { return treeVersion_; }

    /// Ends the whole tree now: hooks run before the call returns.
    void destroyNow();
    /// Ends it in this frame, after the updates and before it would be drawn again.
    void destroyLater();
    /// Ends this use of a pooled tree: it sleeps, its components are recycled, weak references to it are dead.
    void recycle();

private:
    friend class Component;
    friend class Pool;
    friend class Transform;
    friend class Scenes;
    friend class Siblings;
    friend class TreeCopy;
    template<class F> void eachBelow(F&& visit) const {
        visit(const_cast<SceneObject&>(*this));
        children_.each([&](SceneObject& child) { child.eachBelow(visit); });
    }
    void noteTreeChange();
    int levels() const;  // from this object down to its deepest descendant
    void replaceTransform(const Ref<Transform>& by);
    void attach(const Ref<SceneObject>& parent);
    void detach();
    void place(const Ref<SceneObject>& parent);
    void updateActive();
    void markActive(std::vector<Ref<SceneObject>>& changed);
    static void tellActive(const std::vector<Ref<SceneObject>>& changed);
    void wake(Component& component);
    void forget(Component& component);
    Siblings& siblings() const;
    void refuseDestroyed() const;

    Ref<Transform> transform_;
    Link<SceneObject> parent_;
    Siblings children_;
    int place_ = 0;  // among its siblings
    List<Ref<Component>> components_;
    bool active_ = true;
    bool activeInScene_ = false;
    bool keptAcrossScenes_ = false;
    bool template_ = false;
    int timesAsleep_ = 0;
    unsigned treeVersion_ = 1;
};
