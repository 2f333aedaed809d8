// Picked up, an item flies to the player.
#pragma once
#include "engine/scene/component.hpp"
#include "engine/scene/vector.hpp"

class VyMapDropItemCtrl;

class VyDropItemFlyCtrl : public Component {
    CLASS(VyDropItemFlyCtrl, Component);

public:
    void StartFly(const Ref<VyMapDropItemCtrl>& item);
    void StopFly();  // it is there

    FIELD(float, m_fFlySpeed) = 3;  // units in a second
    FIELD(float, m_fSafeFlyTime) = 2;
    FIELD(Vector3, m_OffsetEnd);
    FIELD(float, m_flyTime);
    FIELD(Weak<VyMapDropItemCtrl>, owner);
    FIELD(bool, m_bIsStart);

    void update() override;
};
