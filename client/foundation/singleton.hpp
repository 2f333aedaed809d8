// The bases of the managers: one instance each, created on first use, there until the program ends.
#pragma once
#include "engine/scene/scenes.hpp"

/// A manager with frame hooks: a component on a scene object of its own that outlives every scene.
template<class T> class Singleton : public Component {
public:
    /// Nothing new is created once the program is quitting.
    static Ref<T> Instance() {
        HOT_(nullptr, &Singleton::Instance);
        if (applicationIsQuitting || _instance) return _instance;
        _instance = theScenes().find<T>();
        if (!_instance) _instance = make<SceneObject>("(singleton) " + T::classInfo().name)->template add<T>();
        _instance->object()->keepAcrossScenes();
        return _instance;
    }
    void applicationQuit() override { applicationIsQuitting = true; }
    /// Scripts know T.Instance.
    template<std::same_as<T> Self> static void describeBase(Class& c_) { READONLY(Instance, Instance); }

protected:
    static inline Ref<T> _instance;
    static inline bool applicationIsQuitting = false;
};

/// A manager that is a plain object.
template<class T> class SingletonTemplate : public Object {
public:
    static Ref<T> Instance() {
        HOT_(nullptr, &SingletonTemplate::Instance);
        if (!instance) instance = make<T>();
        return instance;
    }
    template<std::same_as<T> Self> static void describeBase(Class& c_) { READONLY(Instance, Instance); }

protected:
    static inline Ref<T> instance;
};
// Objects belong to the main thread, so these are all the same.
template<class T> using SingletonUnSafeTemplate = SingletonTemplate<T>;
template<class T> using VySingleton = SingletonTemplate<T>;
