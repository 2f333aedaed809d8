// A stage of its own for the choice of a character.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/flow/stages/base_scene.hpp"

class CreateOrSelectHeroScene : public BaseScene {
    CLASS(CreateOrSelectHeroScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
    void Init(const Ref<MapInfo>& mapInfo, bool isDeep) override;
    void OnLoadingCompleted(bool isDeep) override;
    void OnDispose(bool isDeep) override;
    void OnCreateNetWorkTemplate();
};
