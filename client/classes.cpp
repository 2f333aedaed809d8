#include "classes.hpp"
#include "engine/input/input_classes.hpp"
#include "engine/render/render_classes.hpp"
#include "engine/scene/scene_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addRenderClasses();
    addInputClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
