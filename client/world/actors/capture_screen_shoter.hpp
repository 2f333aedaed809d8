// Keeps the last view before the camera while the next map is made behind it.
#pragma once
#include "engine/render/camera.hpp"
#include "engine/render/sprite_renderer.hpp"

class CaptureScreenShoter : public Component {
    CLASS(CaptureScreenShoter, Component);

public:
    void CaptureCamera();
    /// What the camera sees now, of this size in pixels.
    Ref<Texture> CaptureCamera(const Ref<Camera>& camera, int width, int height);
    void OnDispose();

    FIELD(Weak<SpriteRenderer>, sr);
    FIELD(Weak<Camera>, m_Camera);

    void created() override;
};
