// The playable world: each change of the map is a new one.
#pragma once
#include "client/flow/stages/base_scene.hpp"

class MainCityScene : public BaseScene {
    CLASS(MainCityScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
    void Init(const Ref<MapInfo>& mapInfo, bool isDeep) override;
    void GetPreLoadResources(const List<std::string>& resourceList, const Ref<MapInfo>& mapInfo) override;
    void OnLoadingCompleted(bool isDeep) override;
    void OnDispose(bool isDeep) override;

    void OnPlayeBGM(bool b);
    void onLineSendMsg();
    // These do nothing: there to be patched.
    void DisposeRes();
    void NotIndulgeFun();
};
