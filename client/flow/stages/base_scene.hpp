// A stage of the game. The scene manager makes one for each change and calls these in the order of their listing.
#pragma once
#include "client/world/map/tiles/map_rows.hpp"

/// With the engine scene that a deep change loads.
ENUM(EnumSceneType, u8, UPDATE_STAGE TEXT("UpdateScene"), MAIN_STAGE TEXT("GameMain"), INIT_STAGE TEXT("InitScene"),
     LOGIN_STAGE, CREATEORSELECTHERO_STAGE, MAINCITY_STAGE)

class BaseScene : public Object {
    CLASS(BaseScene, Object);

public:
    virtual EnumSceneType SceneType() const = 0;

    virtual void GetPreLoadResources(const List<std::string>& resourceList, const Ref<MapInfo>& mapInfo);
    virtual void PreInitLoadScene();
    virtual void Init(const Ref<MapInfo>& mapInfo, bool isDeep);
    virtual void OnPreLoadResourcesLoaded();
    virtual void OnLoadingCompleted(bool isDeep);
    virtual void OnUpdate(float deltaTime);  // nobody calls it but scripts
    virtual void OnDispose(bool isDeep);

    virtual void AddUnloadResource(const Ref<Object>& asset);  // let go of at the stage's end

    FIELD(List<Ref<Object>>, m_TextureUnUsedCache);
    FIELD(bool, bDeepLoadScene);
};
