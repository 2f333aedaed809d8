// Looks at the scene, along z, and draws what it sees on the window or on a texture.
// Points of a picture are in pixels from its lower left corner, as those of fingers and the mouse are.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/listed.hpp"
#include "engine/scene/vector.hpp"
#include "material.hpp"

class Camera : public Component, public Listed<Camera> {
    CLASS(Camera, Component);

public:
    FIELD(bool, isMain);                 // the one that main() finds
    FIELD(float, orthographicSize) = 5;  // half the height that it sees, in units
    FIELD(bool, perspective);            // what is farther away is smaller
    FIELD(float, fieldOfView) = 60;      // the height that it sees then, in degrees
    FIELD(float, nearPlane) = 0.3f;      // only what stands between the two is seen
    FIELD(float, farPlane) = 1000;
    FIELD(int, depth);             // cameras with larger ones draw later
    FIELD(int, cullingMask) = -1;  // a bit for each object layer that it sees
    FIELD(bool, clears) = true;    // else it draws over what is there
    FIELD(Color, background) = Color(0, 0, 0, 1);
    FIELD(Ref<Texture>, target);   // none: the window
    FIELD(Ref<Material>, effect);  // changes its finished picture

    static Ref<Camera> main();  // nothing when there is none

    /// z is the distance from the camera.
    Vector3 toScreen(Vector3 world) const;
    Vector3 toWorld(Vector3 screen) const;
    /// Draws at once; otherwise each frame does it.
    void render();

    void enabled() final { list(); }
    void disabled() final { unlist(); }

private:
    Vector2 pictureSize() const;
};

/// How a camera sees the world right now: as places on the plane before it.
class Lens {
public:
    Lens(const Camera& camera, Vector2 pictureSize);
    /// x and y on the plane, z is the distance.
    Vector3 see(Vector3 world) const;
    Vector3 unsee(Vector3 seen) const;

    float width, height;  // the picture reaches from -width to width
    float nearPlane, farPlane;

private:
    Vector3 place_;
    Quaternion turn_, turnBack_;
    bool perspective_;
};
