// The stages of the program's start, before anybody has logged in.
#pragma once
#include "client/flow/stages/base_scene.hpp"
#include "engine/scene/component.hpp"

/// Never entered: the program begins in its engine scene.
class UpdateScene : public BaseScene {
    CLASS(UpdateScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
};

class MainScene : public BaseScene {
    CLASS(MainScene, BaseScene);

public:
    EnumSceneType SceneType() const override;
};

/// Scenes may carry it; it does nothing.
class LoadLevelScript : public Component {
    CLASS(LoadLevelScript, Component);
};
