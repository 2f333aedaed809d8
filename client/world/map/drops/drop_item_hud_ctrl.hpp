// A name plate over something on the ground.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/label.hpp"

class ItemBase;

class VyDropItemHUDCtrl : public Component {
    CLASS(VyDropItemHUDCtrl, Component);

public:
    void Init(const Ref<SceneObject>& over, int baseID, int itemCount);
    void SetInfo(const Ref<ItemBase>& item, int itemcount);
    void OnDespawnSelf();

    FIELD(Weak<SceneObject>, objBase);
    FIELD(Ref<Label>, t_Name);
    FIELD(Vector3, vv) = Vector3(0, 1.1f, 0);  // above it

    void lateUpdate() override;
};
