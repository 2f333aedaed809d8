#include "classes.hpp"
#include "engine/animation/animation_classes.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/web/web_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addAnimationClasses();
    addWebClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
