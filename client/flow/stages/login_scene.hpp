// The stage that logout and lost connections lead back to.
#pragma once
#include "client/flow/stages/base_scene.hpp"

class LoginScene : public BaseScene {
    CLASS(LoginScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
    void Init(const Ref<MapInfo>& mapInfo, bool isDeep) override;
    void OnLoadingCompleted(bool isDeep) override;
};
