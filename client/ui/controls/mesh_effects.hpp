// Change how a graphic beside them is shaped or coloured.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/ui/graphic.hpp"

namespace VyUGUI {

class GradientColor : public MeshEffect {
    CLASS(GradientColor, MeshEffect);

public:
    INNER_ENUM(Direction, int, Vertical, Horizontal, Both);
    FIELD(Direction, direction) = Direction::Vertical;
    FIELD(Color, colorTop);
    FIELD(Color, colorBottom);
    FIELD(Color, colorLeft);
    FIELD(Color, colorRight);
    void change(Mesh& mesh) override;
};

}  // namespace VyUGUI

class PolygonEffect : public MeshEffect {
    CLASS(PolygonEffect, MeshEffect);

public:
    FIELD(List<Vector3>, vertPos);
    FIELD(List<Color>, vertColor);
    FIELD(List<Vector2>, vertUV);
    FIELD(List<Vector3>, triangle);  // three places in the lists above
    void change(Mesh& mesh) override;
};
