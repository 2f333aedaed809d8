// What is loaded: the objects without a parent, and the engine scene that most of them came with.
#pragma once
#include "scene_object.hpp"

/// A scene on its way.
class SceneLoad : public Object {
    CLASS(SceneLoad, Object);

public:
    FIELD(std::string, name);
    /// While false, loading stops at 0.9 and the old scene stays.
    FIELD(bool, allowActivation) = true;
    FIELD(float, progress);
    FIELD(bool, done);
};

class Scenes {
public:
    /// Makes an engine scene known; `build` creates its objects each time it's loaded.
    void add(const std::string& name, Callback<void()> build);
    /// The same from a template: copies of its children become the scene's objects.
    void add(const std::string& name, const Ref<SceneObject>& tree);
    /// Replaces the loaded scene in one of the next frames; objects kept across scenes stay. Throws for an unknown
    /// name, and while another scene is on its way.
    Ref<SceneLoad> load(const std::string& name);
    const std::string& current() const { return current_; }

    const List<Ref<SceneObject>>& roots() const { return roots_.all(); }
    /// The first active object of that name, in the order of the tree.
    Ref<SceneObject> findObject(const std::string& name) const;
    /// The first component of that class on an active object.
    Ref<Component> findComponent(const Class& what) const;
    template<class T> Ref<T> find() const { return findComponent(T::classInfo()).template as<T>(); }

    /// Moves a load on; the frame calls it.
    void step();
    void destroyAll();

private:
    friend class SceneObject;
    Dict<std::string, Callback<void()>> known_;
    Siblings roots_;
    Ref<SceneLoad> loading_;
    std::string current_;
};

Scenes& theScenes();
