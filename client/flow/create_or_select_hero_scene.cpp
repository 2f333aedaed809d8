/*
 * Identifies itself as CREATEORSELECTHERO_STAGE and hands its disposal to the base scene. The
 * other hooks only write a log line.
 */
#include "create_or_select_hero_scene.hpp"

DESCRIBE(CreateOrSelectHeroScene) {
    METHODS(Init, OnLoadingCompleted, OnDispose, OnCreateNetWorkTemplate);
    READONLY(SceneType, SceneType);
}

EnumSceneType CreateOrSelectHeroScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::CREATEORSELECTHERO_STAGE;
}
void CreateOrSelectHeroScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    logOnce("CreateOrSelectHeroScene::Init isn't built yet");
}
void CreateOrSelectHeroScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    logOnce("CreateOrSelectHeroScene::OnLoadingCompleted isn't built yet");
}
void CreateOrSelectHeroScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    // The base receives true whatever isDeep says, so a caller can't ask for a shallow disposal of
    // this stage.
    BaseScene::OnDispose(true);
}
void CreateOrSelectHeroScene::OnCreateNetWorkTemplate() {
    HOT(OnCreateNetWorkTemplate);
    logOnce("CreateOrSelectHeroScene::OnCreateNetWorkTemplate isn't built yet");
}
