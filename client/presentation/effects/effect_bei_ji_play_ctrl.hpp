// The hit effect of monsters: there for a second.
#pragma once
#include "engine/render/renderer.hpp"

class VyEffectBeiJiPlayCtrl : public Component {
    CLASS(VyEffectBeiJiPlayCtrl, Component);

public:
    void SetLayerOrder(int order);
    void enabled() override;
    FIELD(List<Link<Renderer>>, m_Particle);
};
