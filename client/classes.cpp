#include "classes.hpp"
#include "engine/animation/animation_classes.hpp"
#include "engine/scene/scene_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addAnimationClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
