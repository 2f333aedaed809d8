/*
 * Reports itself as the login stage and passes setup on to the base scene; the end of loading just
 * logs a notice.
 */
#include "login_scene.hpp"

DESCRIBE(LoginScene) {
    METHODS(Init, OnLoadingCompleted);
    READONLY(SceneType, SceneType);
}

EnumSceneType LoginScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::LOGIN_STAGE;
}
void LoginScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    // The base gets true whatever the caller gave for isDeep.
    BaseScene::Init(mapInfo, true);
}
void LoginScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    logOnce("LoginScene::OnLoadingCompleted isn't built yet");
}
