// Where a scene object stands: relative to its parent, or in the world.
#pragma once
#include "component.hpp"
#include "vector.hpp"

class Transform : public Component {
    CLASS(Transform, Component);

public:
    FIELD(Vector3, localPosition);
    FIELD(Quaternion, localRotation);
    FIELD(Vector3, localScale) = Vector3(1, 1, 1);

    Vector3 position() const;
    void setPosition(Vector3 world);
    Quaternion rotation() const;
    void setRotation(Quaternion world);
    /// All scales up to the root together; exact as long as no parent both turns and stretches.
    Vector3 worldScale() const;
    /// toWorld() takes a point relative to this object into the world, toLocal() back.
    Vector3 toWorld(Vector3 local) const;
    Vector3 toLocal(Vector3 world) const;

    Ref<Transform> parent() const;
    /// keepWorld: it stays where it is seen; otherwise its local values stay.
    void setParent(const Ref<Transform>& parent, bool keepWorld);
    int childCount() const;
    Ref<Transform> child(int index) const;
    /// Its place among its siblings; larger numbers are drawn later.
    int siblingIndex() const;
    void setSiblingIndex(int index);
    void setAsFirstSibling() { setSiblingIndex(0); }
    void setAsLastSibling() { setSiblingIndex(INT32_MAX); }
    /// The child at a path like "Panel/Title"; nothing when there is none.
    Ref<Transform> find(const std::string& path) const;

    // ---- For transforms whose place follows from something else ----

    /// Brings localPosition up to date; called before it is used.
    virtual void settle() const {}

protected:
    /// localPosition was set to move the object to a place in the world.
    virtual void moved() {}
};
