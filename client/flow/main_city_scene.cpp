/*
 * Reports itself as the main city stage. Several of its steps just log a notice; the one that
 * leads on to another is OnLoadingCompleted, which calls NotIndulgeFun.
 */
#include "main_city_scene.hpp"

DESCRIBE(MainCityScene) {
    METHODS(Init, GetPreLoadResources, OnLoadingCompleted, OnDispose, OnPlayeBGM, onLineSendMsg, DisposeRes,
            NotIndulgeFun);
    READONLY(SceneType, SceneType);
}

EnumSceneType MainCityScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::MAINCITY_STAGE;
}
void MainCityScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    logOnce("MainCityScene::Init isn't built yet");
}
void MainCityScene::GetPreLoadResources(const List<std::string>& resourceList, const Ref<MapInfo>& mapInfo) {
    HOT(GetPreLoadResources, resourceList, mapInfo);
    logOnce("MainCityScene::GetPreLoadResources isn't built yet");
}
void MainCityScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    // Called after every completed load, whatever isDeep says, so anything put into NotIndulgeFun
    // has to bear being run more than once.
    NotIndulgeFun();
}
void MainCityScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    logOnce("MainCityScene::OnDispose isn't built yet");
}
void MainCityScene::OnPlayeBGM(bool b) {
    HOT(OnPlayeBGM, b);
    logOnce("MainCityScene::OnPlayeBGM isn't built yet");
}
void MainCityScene::onLineSendMsg() {
    HOT(onLineSendMsg);
    logOnce("MainCityScene::onLineSendMsg isn't built yet");
}
// Unlike the steps that log a notice, these two return without leaving a trace in the log.
void MainCityScene::DisposeRes() { HOT(DisposeRes); }
void MainCityScene::NotIndulgeFun() { HOT(NotIndulgeFun); }
