/*
 * Keeps objects in order; removal only empties a slot, and the next all() closes the gaps in one
 * pass.
 */
#include "siblings.hpp"
#include "scene_object.hpp"

const List<Ref<SceneObject>>& Siblings::all() const {
    if (!gaps_) return all_;
    gaps_ = false;
    int kept = 0;
    for (int i = 0; i < all_.size(); ++i) {
        if (!all_[i].get()) continue;
        if (kept != i) all_[kept] = std::move(all_[i]);
        // With A, a gap and C, C moves to slot 1 and gets 1 as its place_.
        all_[kept].get()->place_ = kept;
        ++kept;
    }
    all_.resize(kept);
    return all_;
}
void Siblings::add(SceneObject& o) {
    o.place_ = all_.size();
    all_.add(&o);
}
void Siblings::remove(SceneObject& o) {
    int at = o.place_;  // only a guess: scripts may have changed the order
    if (at >= all_.size() || all_[at].get() != &o) at = all_.indexOf(&o);
    if (at < 0) return;
    all_[at] = nullptr;
    gaps_ = true;
}
