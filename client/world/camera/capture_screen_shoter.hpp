// Keeps the last view before the camera while the next map is made behind it.
#pragma once
#include "engine/render/camera.hpp"
#include "engine/render/rect.hpp"
#include "engine/render/sprite_renderer.hpp"

class CaptureScreenShoter : public Component {
    CLASS(CaptureScreenShoter, Component);

public:
    void CaptureCamera();
    /// What the camera sees now, of this size in pixels; another corner than (0, 0) shifts the view.
    Ref<Texture> CaptureCamera(const Ref<Camera>& camera, Rect rectangle);
    void OnDispose();

    FIELD(Weak<SpriteRenderer>, sr);
    FIELD(Weak<Camera>, m_Camera);

    void created() override;
};
