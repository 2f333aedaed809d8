// How much of an effect is shown.
#pragma once
#include "engine/scene/scene_object.hpp"

ENUM(VySkillEffectQuality, int, None, Low, Good, High)

namespace VyBaseModule {

/// A template's objects by the quality from which on they are shown; those of the low one always are.
class VyEffectQuality : public Component {
    CLASS(VyEffectQuality, Component);

public:
    using Objects = List<Link<SceneObject>>;
    FIELD(Objects, m_effectQualityListLow);
    FIELD(Objects, m_effectQualityListGood);
    FIELD(Objects, m_effectQualityListHigh);
};

}  // namespace VyBaseModule
