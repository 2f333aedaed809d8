/*
 * Hands out copies of template trees and takes them back for reuse. Each template has a list of
 * sleeping and a list of used instances: spawning moves one from the first to the second, making a
 * copy when none sleeps, and despawning moves it back. Preloading fills the sleeping list ahead of
 * need, and culling shortens it later; both can run over time through the schedule. The lists hold
 * links that turn empty when somebody else destroys an instance, so count() clears these before it
 * counts.
 */
#include "pool.hpp"
#include <map>
#include "schedule.hpp"

DESCRIBE(PooledTemplate) { METHODS(count); }
DESCRIBE(Pool) {
    METHODS(find, create, add, spawn, spawnNamed, isSpawned, despawn);
    PROPERTY(survivesScenes, survivesScenes, setSurvivesScenes);
}

using Instances = std::vector<Link<SceneObject>>;

static void forgetDestroyed(Instances& instances) {
    std::erase_if(instances, [](const Link<SceneObject>& i) { return !i; });
}
int PooledTemplate::count() {
    forgetDestroyed(sleeping_);
    forgetDestroyed(used_);
    return static_cast<int>(sleeping_.size() + used_.size());
}

// ---- Pools by name ----

static auto& pools() {
    static auto& all = *new std::map<std::string, Link<Pool>>;
    return all;
}
Ref<Pool> Pool::find(const std::string& name) {
    const auto found = pools().find(name);
    // The entry of a destroyed pool stays in the map with an empty link, so this gives nothing and
    // create() can use the name again.
    return found == pools().end() ? nullptr : found->second.get();
}
Ref<Pool> Pool::create(const std::string& name) {
    if (find(name)) throw Error("there is already a pool " + name);
    const auto pool = make<SceneObject>(name)->add<Pool>();
    pools()[name] = pool;
    pool->bed_ = make<SceneObject>("sleeping");
    pool->bed_->setActive(false);
    pool->bed_->transform()->setParent(pool->transform(), false);
    return pool;
}
void Pool::setSurvivesScenes(bool survives) { object()->keptAcrossScenes_ = survives; }

// Instances may hang below foreign parents, where the end of the pool's own object wouldn't reach
// them. The braces copy both lists, so hooks that change them don't disturb the walk.
void Pool::destroyed() {
    for (const auto& [name, one] : templates) {
        for (const Instances& some : {one->sleeping_, one->used_})
            for (const Link<SceneObject>& instance : some)
                if (instance) instance->destroyNow();
        if (ownsTemplates && one->tree) one->tree->destroyNow();
    }
}

// ---- Instances ----

void Pool::makeSleeping(PooledTemplate& one, int count) {
    // A count of zero or less makes nothing, so callers may pass a difference without checking it.
    for (const Ref<SceneObject>& made : one.tree->clones(count, bed_)) one.sleeping_.push_back(made);
}

Ref<SceneObject> Pool::spawn(const Ref<SceneObject>& tree, Vector3 position, Quaternion rotation,
                             const Ref<SceneObject>& parent) {
    // A tree that was not added gets an entry with default settings here, and nothing is preloaded
    // for it.
    Ref<PooledTemplate> one = templates.get(tree->name);
    if (!one) {
        one = make<PooledTemplate>();
        templates.set(tree->name, one);
    }
    one->tree = tree;  // the template may have been loaded anew
    return spawnNamed(tree->name, position, rotation, parent);
}

Ref<SceneObject> Pool::spawnNamed(const std::string& name, Vector3 position, Quaternion rotation,
                                  const Ref<SceneObject>& parent) {
    const Ref<PooledTemplate> one = templates[name];
    const int count = one->count();
    // The limit matters only when a new copy is needed: with a limit of 3, two used and one
    // asleep, the sleeping one is still handed out. The count above has cleared empty links, so
    // the last entry exists.
    if (one->sleeping_.empty()) {
        if (one->limitInstances && count >= one->limitAmount) return nullptr;
        makeSleeping(*one, 1);
    }
    const Ref<SceneObject> instance = one->sleeping_.back().get();
    one->sleeping_.pop_back();
    one->used_.push_back(instance);

    instance->name = name;
    const Ref<Transform> place = instance->transform();
    place->localPosition = position;
    place->localRotation = rotation;
    // Set anew from the template, as the last user may have changed it.
    place->localScale = one->tree->transform()->localScale;
    place->setParent((parent ? parent : object())->transform(), false);
    // Woken last, so that enabled() finds the name, place and parent already set.
    instance->setActive(true);
    return instance;
}

bool Pool::isSpawned(const Ref<SceneObject>& instance) const {
    for (const auto& [name, one] : templates)
        for (const Link<SceneObject>& used : one->used_)
            if (instance && used.get() == instance) return true;
    return false;
}

void Pool::despawn(const Ref<SceneObject>& instance, float afterSeconds) {
    if (!isSpawned(instance)) return;
    if (afterSeconds > 0) {  // the instance owns the call: if it comes back earlier, the call is dropped
        theSchedule().after(afterSeconds, instance, [pool = Weak<Pool>(this), late = Weak<SceneObject>(instance)] {
            if (pool) pool->despawn(late.get(), 0);
        });
        return;
    }
    for (const auto& [name, one] : templates) {
        // Leaves the used list before recycle(), so a despawn() of the same instance from inside
        // finds it not spawned and returns.
        if (!std::erase_if(one->used_, [&](const Link<SceneObject>& i) { return i.get() == instance; })) continue;
        instance->recycle();
        if (instance) one->sleeping_.push_back(instance);
        cull(one);
    }
}

// ---- How many there are ----

void Pool::add(const Ref<PooledTemplate>& one) {
    const std::string& name = one->tree->name;
    const Ref<PooledTemplate> known = templates.get(name);
    // Adding the same template again is allowed and only makes what is missing by now.
    if (known && known != one) throw Error("the pool " + object()->name + " already has a template " + name);
    templates.set(name, one);
    preload(one);
}

void Pool::preload(const Ref<PooledTemplate>& one) {
    if (!one->preloadTime) return makeSleeping(*one, one->preloadAmount - one->count());
    if (one->preloading_) return;
    one->preloading_ = true;
    // At least one, since the missing number is divided by it.
    int framesLeft = std::max(1, one->preloadFrames);
    theSchedule().start(object(), [pool = Ref<Pool>(this), one, framesLeft, waited = false]() mutable {
        if (!waited) {
            waited = true;
            return Wait::seconds(one->preloadDelay);
        }
        const int missing = one->preloadAmount - one->count();
        // Counts again in each frame, so copies that spawning made meanwhile are included, and
        // rounds up: 10 missing in 3 frames are made as 4, 3 and 3.
        pool->makeSleeping(*one, missing / framesLeft + (missing % framesLeft > 0));
        if (--framesLeft > 0) return Wait::nextFrame();
        one->preloading_ = false;
        return Wait::done();
    });
}

void Pool::cull(const Ref<PooledTemplate>& one) {
    // culling_ keeps one pass pending for each template, however many instances come back
    // meanwhile.
    if (!one->cullDespawned || one->count() <= one->cullAbove || one->culling_) return;
    one->culling_ = true;
    theSchedule().after(one->cullDelay, this, [pool = Weak<Pool>(this), one] {
        // With 58 instances, at least 8 of them asleep, cullAbove 50 and 5 for each pass, the
        // first pass leaves 53 and the second 50. Used instances are not touched.
        for (int i = 0; i < one->cullMaxPerPass && one->count() > one->cullAbove && !one->sleeping_.empty(); ++i) {
            one->sleeping_.back()->destroyNow();
            one->sleeping_.pop_back();
        }
        one->culling_ = false;
        // Without sleeping ones the passes stop, and the next despawn() may start them again.
        if (pool && !one->sleeping_.empty()) pool->cull(one);
    });
}
