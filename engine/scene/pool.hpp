// Pools of scene trees that are used again and again. Their instances may be destroyed by anybody: pools notice.
#pragma once
#include "scene_object.hpp"

/// The instances of one template in a pool, and how many of them it keeps.
class PooledTemplate : public Object {
    CLASS(PooledTemplate, Object);

public:
    FIELD(Ref<SceneObject>, tree);
    FIELD(int, preloadAmount);  // so many are made before anybody asks
    // Spread over frames: after so many seconds, in so many frames.
    FIELD(bool, preloadTime);
    FIELD(int, preloadFrames) = 2;
    FIELD(float, preloadDelay);
    // While more than cullAbove exist, sleeping ones are destroyed: each cullDelay seconds, so many at once.
    FIELD(bool, cullDespawned);
    FIELD(int, cullAbove) = 50;
    FIELD(float, cullDelay) = 60;
    FIELD(int, cullMaxPerPass) = 5;
    // No more than limitAmount exist: spawning beyond gives nothing.
    FIELD(bool, limitInstances);
    FIELD(int, limitAmount) = 100;

    /// Those that still exist, asleep or in use.
    int count();

private:
    friend class Pool;
    std::vector<Link<SceneObject>> sleeping_, used_;
    bool preloading_ = false;
    bool culling_ = false;
};

/// Destroying its scene object ends it with all its instances, wherever they are.
class Pool : public Component {
    CLASS(Pool, Component);

public:
    /// By its name; nothing when there is none.
    static Ref<Pool> find(const std::string& name);
    /// A new one, on a scene object of that name. Throws Error when there is one already.
    static Ref<Pool> create(const std::string& name);

    /// Whether the pool stays when another scene is loaded, with all instances that are below it.
    bool survivesScenes() const { return object()->keptAcrossScenes_; }
    void setSurvivesScenes(bool survives);
    /// Its templates are its own copies, which end with it.
    FIELD(bool, ownsTemplates);

    using Templates = Dict<std::string, Ref<PooledTemplate>>;
    FIELD(Templates, templates);  // by name
    /// Adds a template and makes the instances that its settings ask for; to be called again when these have changed.
    /// Throws Error when another template has the same name.
    void add(const Ref<PooledTemplate>& one);

    /// An awake instance, named like its template, at this place relative to `parent`, or to the pool without one.
    /// Nothing when the limit is reached.
    Ref<SceneObject> spawn(const Ref<SceneObject>& tree, Vector3 position, Quaternion rotation,
                           const Ref<SceneObject>& parent);
    /// The same by the name of a template that was added; throws Error for others.
    Ref<SceneObject> spawnNamed(const std::string& name, Vector3 position, Quaternion rotation,
                                const Ref<SceneObject>& parent);
    /// Whether it's in use and came from here.
    bool isSpawned(const Ref<SceneObject>& instance) const;
    /// Takes an instance back; it sleeps where it is. Others are ignored. With a delay it may come back earlier, too.
    void despawn(const Ref<SceneObject>& instance, float afterSeconds);

    void destroyed() override;

private:
    void makeSleeping(PooledTemplate& one, int count);
    void preload(const Ref<PooledTemplate>& one);
    void cull(const Ref<PooledTemplate>& one);

    Ref<SceneObject> bed_;  // always asleep: where instances lie that nobody has used yet
};
