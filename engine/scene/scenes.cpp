/*
 * Keeps a builder for each scene name and swaps the loaded scene for another in steps. load() only
 * notes what is wanted; step() brings it to 0.9 and, in a later call, ends the old roots and runs
 * the builder. Searches walk the roots in tree order and see active objects only.
 */
#include "scenes.hpp"

DESCRIBE(SceneLoad) {}

void Scenes::add(const std::string& name, Callback<void()> build) { known_.set(name, std::move(build)); }

void Scenes::add(const std::string& name, const Ref<SceneObject>& tree) {
    tree->setActive(false);  // the copies wake outside of it, each a root of its own
    add(name, [tree] {
        // The copy takes over the inactive flag, so its children don't wake while they still hang
        // below it.
        const Ref<SceneObject> holder = tree->clone(nullptr);
        const List<Ref<SceneObject>> roots = holder->children();
        // Uses place() rather than attach(), which would wake each root before the others have
        // left the holder.
        for (const Ref<SceneObject>& root : roots) root->place(nullptr);
        holder->destroyNow();
        std::vector<Ref<SceneObject>> awake;
        // Marks all roots before any hook runs, so the first root's hooks already find the last
        // root active.
        for (const Ref<SceneObject>& root : roots) root->markActive(awake);
        SceneObject::tellActive(awake);
    });
}

Ref<SceneLoad> Scenes::load(const std::string& name) {
    if (!known_.has(name)) throw Error("there is no scene " + name);
    if (loading_) throw Error("the scene " + loading_->name + " is still being loaded");
    loading_ = make<SceneLoad>();
    loading_->name = name;
    return loading_;
}

void Scenes::step() {
    if (!loading_) return;
    // A load below 0.9f spends one step getting there. The same constant then no longer compares
    // as less, so the next step goes on if activation is allowed.
    if (loading_->progress < 0.9f || !loading_->allowActivation) {
        loading_->progress = 0.9f;
        return;
    }
    // Cleared first, so that hooks and the builder may call load() themselves without being
    // refused.
    const Ref<SceneLoad> arrived = std::exchange(loading_, nullptr);
    // Works on a copy, since destroyNow() takes roots out of the list.
    for (const Ref<SceneObject>& root : roots().copy())
        if (!root->keptAcrossScenes_) root->destroyNow();
    current_ = arrived->name;
    guarded("scene " + current_, known_[current_]);
    arrived->progress = 1;
    arrived->done = true;
}

Ref<SceneObject> Scenes::findObject(const std::string& name) const {
    Ref<SceneObject> found;
    for (const Ref<SceneObject>& root : roots())
        root->eachBelow([&](SceneObject& o) {
            // The walk can't be broken off, so `!found` keeps the first match.
            if (!found && o.activeInScene_ && o.name == name) found = &o;
        });
    return found;
}
Ref<Component> Scenes::findComponent(const Class& what) const {
    for (const Ref<SceneObject>& root : roots()) {
        const auto found = root->getComponentsInChildren(what.ref(), false);
        if (!found.empty()) return found[0];
    }
    return nullptr;
}

void Scenes::destroyAll() {
    loading_ = nullptr;
    while (!roots().empty()) {  // hooks may make new ones
        const List<Ref<SceneObject>> last = roots().copy();
        // Goes from the last root to the first; one that a hook has already ended returns at once
        // from destroyNow().
        for (int i = last.size(); i-- > 0;) last[i]->destroyNow();
    }
}

Scenes& theScenes() {
    // Never deleted, so it is still there for whatever runs during program exit.
    static Scenes& scenes = *new Scenes;
    return scenes;
}
