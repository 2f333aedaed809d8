// The objects below one parent, or all those without one, in their order.
#pragma once
#include "engine/core/describe.hpp"

class SceneObject;

class Siblings {
public:
    const List<Ref<SceneObject>>& all() const;
    void add(SceneObject& o);
    /// Leaves a gap, which all() closes: thousands of objects may leave together.
    void remove(SceneObject& o);
    /// Visits all of them, even if `visit` adds or removes some.
    template<class F> void each(F&& visit) const {
        const List<Ref<SceneObject>> those = all();
        for (int i = 0; i < those.size(); ++i)
            if (const Ref<SceneObject> o = those[i]; o.asObject().get()) visit(*o.get());
    }

private:
    List<Ref<SceneObject>> all_;
    mutable bool gaps_ = false;
};
