#include "classes.hpp"
#include "engine/render/render_classes.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/text/text_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addRenderClasses();
    addTextClasses();
    addContentClasses();
    addDataClasses();
    addFlowClasses();
    addFoundationClasses();
    addNetClasses();
    addProtocolClasses();
}
