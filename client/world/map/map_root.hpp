// Carries the map: a parent for each of its layers, and what tiles are made from.
#pragma once
#include "engine/scene/scene_object.hpp"

class VyMapTile;

class VyMapRoot : public Component {
    CLASS(VyMapRoot, Component);

public:
    static Ref<VyMapRoot> Instance();  // none before the world's scene
    /// A new tile, none without a template.
    Ref<VyMapTile> Creater(bool bMapRoot, bool isBGTile);
    void SetRootLayer();
    void SetMapObjRootOffset(float x, float y);

    FIELD(Ref<SceneObject>, bgTile);
    FIELD(Ref<SceneObject>, objTile);
    FIELD(Weak<Transform>, layerRoot);
    FIELD(Weak<Transform>, mid);
    FIELD(Weak<Transform>, bg);
    FIELD(Weak<Transform>, obj1);
    FIELD(Weak<Transform>, objectLayer);
    FIELD(Weak<Transform>, midObjectLayer);
    FIELD(Weak<Transform>, topObjectLayer);

    void created() override;

private:
    static inline Weak<VyMapRoot> instance_;
};
