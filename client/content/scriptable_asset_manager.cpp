#include "scriptable_asset_manager.hpp"

DESCRIBE(VyScriptableAssetManager) {
    METHODS(GetScriptableObject);
    READONLY(Instance, Instance);
}

Ref<Object> VyScriptableAssetManager::GetScriptableObject(const std::string& name) {
    HOT(GetScriptableObject, name);
    return m_ScriptableObjectDic.get(name);
}
