// After-images: whoever charges leaves copies behind that fade.
#pragma once
#include "client/presentation/materials/one_draw_call_mat_ctrl.hpp"

/// One after-image, until it has faded.
class GhostItem : public Component {
    CLASS(GhostItem, Component);

public:
    void Do(const Ref<VyOneDrawCallMatCtrl>& ctrl);
    void update() override;

    FIELD(double, duration);
    FIELD(double, deleteTime);
    FIELD(Link<VyOneDrawCallMatCtrl>, matCtrl);
    FIELD(float, startAlpha) = 1;
};

/// Makes after-images, if possible out of those that have faded.
class GhostItemCreater : public Object {
    CLASS(GhostItemCreater, Object);

public:
    static Ref<SceneObject> GetMe(const Ref<SceneObject>& body, Ref<VyOneDrawCallMatCtrl>& matCtrl,
                                  Ref<GhostItem>& item);
    static void DisposeMe(const Ref<SceneObject>& ghost);

    static inline List<Ref<SceneObject>> m_ObjItem;  // free ones; those of earlier scenes are gone
};

/// The trail behind the player.
class VyPlayerGhostShadow : public Component {
    CLASS(VyPlayerGhostShadow, Component);

public:
    void Do(bool start);
    void CreateGhostShadow();
    void update() override;
    void recycled() override;

    FIELD(Link<SceneObject>, body);  // what is copied
    FIELD(double, duration) = 0.4;
    FIELD(double, interval) = 0.02;
    FIELD(int, number);
    FIELD(double, lastTime);
    FIELD(Link<VyOneDrawCallMatCtrl>, matCtrl);
    FIELD(bool, bStart);
};
