#include "mesh_effects.hpp"

DESCRIBE(VyUGUI::GradientColor) { ENUMS(Direction); }
DESCRIBE_ALL(PolygonEffect)

namespace VyUGUI {

// ---- GradientColor ----

void GradientColor::change(Mesh& mesh) {
    static_cast<void>(mesh);
    logOnce("GradientColor isn't built yet");
}

}  // namespace VyUGUI

// ---- PolygonEffect ----

void PolygonEffect::change(Mesh& mesh) {
    static_cast<void>(mesh);
    logOnce("PolygonEffect isn't built yet");
}
