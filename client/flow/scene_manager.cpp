/*
 * Tells which scene and map are current and whether a change is under way, reading each straight
 * from its field. ChangeScene and the loading steps log a notice here and leave those fields as
 * they are. The one answer that is worked out is IsConstantSceneType, which compares a stage with
 * that of the current scene.
 */
#include "scene_manager.hpp"

DESCRIBE(VySceneManager) {
    METHODS(IsConstantSceneType, OnSceneLoadProgress, OnPreloadResourceProgress, OnScreenFadeComplete, UpdateLoading,
            ChangePhase, UnloadResources, PreloadDone, OnPreLoadResourcesLoaded, OnSceneLoadComplete);
    READONLY(IsChanging, IsChanging);
    READONLY(CurScene, CurScene);
    READONLY(CurMap, CurMap);
    READONLY(Instance, Instance);
    ENUMS(LoadingFlowState);
    OVERLOAD(ChangeScene, const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool);
}

void VySceneManager::ChangeScene(const Ref<Class>& stage, const Ref<MapInfo>& levelDef, EnumLoadType type, int ratio,
                                 bool deepLoadScene) {
    HOT_OVERLOAD(ChangeScene, stage, levelDef, type, ratio, deepLoadScene);
    logOnce("VySceneManager::ChangeScene isn't built yet");
}
bool VySceneManager::IsChanging() const {
    HOT(IsChanging);
    return m_bIsChanging;
}
// Can be empty, so callers have to test it before use, as IsConstantSceneType does.
Ref<BaseScene> VySceneManager::CurScene() const {
    HOT(CurScene);
    return m_CurScene;
}
Ref<MapInfo> VySceneManager::CurMap() const {
    HOT(CurMap);
    return m_CurMapInfo;
}
// True when sceneType differs from the current stage: with LOGIN_STAGE current, LOGIN_STAGE gives
// false and MAINCITY_STAGE gives true.
bool VySceneManager::IsConstantSceneType(EnumSceneType sceneType) const {
    HOT(IsConstantSceneType, sceneType);
    // The test for no scene comes first, since the type can't be asked of an empty reference;
    // without a scene, every type gives true.
    return !m_CurScene || m_CurScene->SceneType() != sceneType;
}
void VySceneManager::OnSceneLoadProgress(float displayProgress, bool value) {
    HOT(OnSceneLoadProgress, displayProgress, value);
    logOnce("VySceneManager::OnSceneLoadProgress isn't built yet");
}
void VySceneManager::OnPreloadResourceProgress(const std::string& resName, float progress, const List<Value>& args) {
    HOT(OnPreloadResourceProgress, resName, progress, args);
    logOnce("VySceneManager::OnPreloadResourceProgress isn't built yet");
}
void VySceneManager::OnScreenFadeComplete() {
    HOT(OnScreenFadeComplete);
    logOnce("VySceneManager::OnScreenFadeComplete isn't built yet");
}
void VySceneManager::UpdateLoading(LoadingFlowState state) {
    HOT(UpdateLoading, state);
    logOnce("VySceneManager::UpdateLoading isn't built yet");
}
void VySceneManager::ChangePhase(LoadingFlowState state) {
    HOT(ChangePhase, state);
    logOnce("VySceneManager::ChangePhase isn't built yet");
}
void VySceneManager::UnloadResources() {
    HOT(UnloadResources);
    logOnce("VySceneManager::UnloadResources isn't built yet");
}
void VySceneManager::PreloadDone(const std::string& name, const List<Value>& args) {
    HOT(PreloadDone, name, args);
    logOnce("VySceneManager::PreloadDone isn't built yet");
}
void VySceneManager::OnPreLoadResourcesLoaded() {
    HOT(OnPreLoadResourcesLoaded);
    logOnce("VySceneManager::OnPreLoadResourcesLoaded isn't built yet");
}
void VySceneManager::OnSceneLoadComplete() {
    HOT(OnSceneLoadComplete);
    logOnce("VySceneManager::OnSceneLoadComplete isn't built yet");
}
