/*
 * Gives the two start stages their types, from which the scene manager takes the engine scene's
 * name on a deep change.
 */
#include "main_scene.hpp"

DESCRIBE_ALL(LoadLevelScript)

DESCRIBE(UpdateScene) { READONLY(SceneType, SceneType); }
EnumSceneType UpdateScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::UPDATE_STAGE;
}

DESCRIBE(MainScene) { READONLY(SceneType, SceneType); }
EnumSceneType MainScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::MAIN_STAGE;
}
