#include "scene_manager.hpp"

DESCRIBE(BaseScene) { ABSTRACT(SceneType); }
DESCRIBE(VySceneManager) {
    READONLY(Instance, Instance);
    READONLY(CurScene, CurScene);
}

Ref<BaseScene> VySceneManager::CurScene() const {
    HOT(CurScene);
    return m_CurScene;
}
