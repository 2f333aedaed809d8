#include "classes.hpp"
#include "engine/scene/scene_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addContentClasses();
    addDataClasses();
    addFlowClasses();
    addFoundationClasses();
    addNetClasses();
    addProtocolClasses();
}
