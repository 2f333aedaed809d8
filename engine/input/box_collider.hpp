// Makes an object pressable: a box that point queries find.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/listed.hpp"
#include "engine/scene/vector.hpp"

class BoxCollider : public Component, public Listed<BoxCollider> {
    CLASS(BoxCollider, Component);

public:
    FIELD(Vector2, size) = Vector2(1, 1);  // in units, before its object's scale
    FIELD(Vector2, offset);                // of its middle

    bool contains(Vector2 world) const;

    void enabled() final { list(); }
    void disabled() final { unlist(); }
};

/// The colliders on the named object layer that contain the point, front first. In front is what is nearer to the
/// camera (smaller z), then what a renderer on the object or below it draws later.
List<Ref<BoxCollider>> collidersAt(Vector2 world, const std::string& layer);
/// The first of them, or nothing.
Ref<BoxCollider> colliderAt(Vector2 world, const std::string& layer);
