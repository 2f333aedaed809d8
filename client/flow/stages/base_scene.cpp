/*
 * Supplies the default behaviour of a stage: Init() records the depth of the change,
 * AddUnloadResource() holds on to assets, and OnDispose() lets them go after telling the dialogs.
 */
#include "base_scene.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(BaseScene) { ABSTRACT(SceneType); }

void BaseScene::GetPreLoadResources(const List<std::string>& resourceList, const Ref<MapInfo>& mapInfo) {
    HOT(GetPreLoadResources, resourceList, mapInfo);
}
void BaseScene::PreInitLoadScene() { HOT(PreInitLoadScene); }
void BaseScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    bDeepLoadScene = isDeep;
}
void BaseScene::OnPreLoadResourcesLoaded() { HOT(OnPreLoadResourcesLoaded); }
void BaseScene::OnLoadingCompleted(bool isDeep) { HOT(OnLoadingCompleted, isDeep); }
void BaseScene::OnUpdate(float deltaTime) { HOT(OnUpdate, deltaTime); }
void BaseScene::OnDispose(bool isDeep) {
    HOT(OnDispose, isDeep);
    // The dialogs hear of a whole new scene after a deep change and only of a new map after a
    // shallow one. An override that skips this base call leaves them untold.
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (isDeep) dialogs->OnChangeScene();
    else dialogs->OnChangeMap();
    m_TextureUnUsedCache.clear();
}
void BaseScene::AddUnloadResource(const Ref<Object>& asset) {
    HOT(AddUnloadResource, asset);
    m_TextureUnUsedCache.add(asset);
}
