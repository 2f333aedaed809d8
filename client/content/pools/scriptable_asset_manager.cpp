#include "scriptable_asset_manager.hpp"

DESCRIBE(VyScriptableAssetManager) {
    METHODS(Init, GetScriptableObject);
    READONLY(Instance, Instance);
}

void VyScriptableAssetManager::Init(const Callback<void()>& done) {
    HOT(Init, done);
    logOnce("VyScriptableAssetManager::Init isn't built yet");
    if (done) done();
}
Ref<Object> VyScriptableAssetManager::GetScriptableObject(const std::string& name) {
    HOT(GetScriptableObject, name);
    return m_ScriptableObjectDic.get(name);
}
