/*
 * Opens the program's own content and puts its scenes in place. openProgram() has to come first,
 * since sceneOf() reads from the content that it sets. startGame() registers all three named
 * scenes before it loads the first, and a scene that is missing throws.
 */
#include "start.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/loom.hpp"
#include "client/world/layers.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/device.hpp"
#include "engine/scene/scenes.hpp"
#include "options.hpp"

static Ref<SceneObject> sceneOf(const std::string& name) {
    const auto scene = builtIn()->load("Scenes/" + name).as<SceneObject>();
    if (!scene) throw Error("the program's own content lacks the scene " + name);
    return scene;
}

void openProgram() {
    setBuiltIn(theDevice().packagedFolder + "/BuiltIn");
    nameLayers();
    Loom::Initialize();  // threads may hand it work before anybody asks for it
}

void startGame(const Options& options) {
    const auto first = sceneOf("UpdateScene");
    // Set before the scene is loaded, so that the loaders have the choice when they start.
    for (const auto& loader : first->getInChildren<ResourceLoader>(true)) loader->LOCAL_RES = options.local;
    theScenes().add("UpdateScene", first);
    for (const char* name : {"GameMain", "InitScene"}) theScenes().add(name, sceneOf(name));
    // A copy that stays while the scenes around it change.
    sceneOf("UIScene")->clone(nullptr)->keepAcrossScenes();
    theScenes().load("UpdateScene");
}
