#include "classes.hpp"
#include "engine/scene/scene_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
    addRecordClasses();
}
