#include "classes.hpp"
#include "engine/render/render_classes.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/text/text_classes.hpp"
#include "engine/ui/ui_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addRenderClasses();
    addTextClasses();
    addUiClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
