#include "classes.hpp"
#include "engine/assets/asset_classes.hpp"
#include "engine/scene/scene_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addAssetClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
