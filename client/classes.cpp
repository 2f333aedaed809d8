#include "classes.hpp"
#include "engine/animation/animation_classes.hpp"
#include "engine/audio/audio_classes.hpp"
#include "engine/scene/scene_classes.hpp"
#include "engine/web/web_classes.hpp"

void addClientClasses() {
    addSceneClasses();
    addAnimationClasses();
    addAudioClasses();
    addWebClasses();
    addContentClasses();
    addFoundationClasses();
    addProtocolClasses();
}
