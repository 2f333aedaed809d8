// The stages that the client goes through, from the update to the playable world.
#pragma once
#include "client/foundation/singleton.hpp"

ENUM(EnumSceneType, u8, UPDATE_STAGE, MAIN_STAGE, INIT_STAGE, LOGIN_STAGE, CREATEORSELECTHERO_STAGE, MAINCITY_STAGE)

class BaseScene : public Object {
    CLASS(BaseScene, Object);

public:
    virtual EnumSceneType SceneType() const = 0;
};

class VySceneManager : public Singleton<VySceneManager> {
    CLASS(VySceneManager, Singleton<VySceneManager>);

public:
    Ref<BaseScene> CurScene() const;  // none before the first stage
    FIELD(Ref<BaseScene>, m_CurScene);
};
