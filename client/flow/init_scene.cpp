/*
 * Identifies itself as INIT_STAGE, the stage that VyUserRoleData changes to after a login and
 * tests for when it decides whether the characters are already shown. Its other methods only write
 * a log line.
 */
#include "init_scene.hpp"

DESCRIBE(InitScene) {
    METHODS(PreInitLoadScene, OnOnePhaseComplete, OnInitOK);
    READONLY(SceneType, SceneType);
    STATICS(isPhaseCompleted);
    // OpenDoor exists twice, so each form is described with its own parameter types; the name
    // alone would be ambiguous.
    OVERLOAD(OpenDoor);
    OVERLOAD(OpenDoor, bool, bool);
}

EnumSceneType InitScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::INIT_STAGE;
}
void InitScene::PreInitLoadScene() {
    HOT(PreInitLoadScene);
    logOnce("InitScene::PreInitLoadScene isn't built yet");
}
void InitScene::OnOnePhaseComplete() {
    HOT(OnOnePhaseComplete);
    logOnce("InitScene::OnOnePhaseComplete isn't built yet");
}
void InitScene::OpenDoor() {
    HOT_OVERLOAD(OpenDoor);
    logOnce("InitScene::OpenDoor isn't built yet");
}
void InitScene::OpenDoor(bool sceneReady, bool loadingDialogClose) {
    HOT_OVERLOAD(OpenDoor, sceneReady, loadingDialogClose);
    logOnce("InitScene::OpenDoor isn't built yet");
}
void InitScene::OnInitOK() {
    HOT(OnInitOK);
    logOnce("InitScene::OnInitOK isn't built yet");
}
