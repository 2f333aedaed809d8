// Holds the settings assets by name, once they are loaded.
#pragma once
#include "client/foundation/singleton.hpp"

class VyScriptableAssetManager : public Singleton<VyScriptableAssetManager> {
    CLASS(VyScriptableAssetManager, Singleton<VyScriptableAssetManager>);

public:
    /// Loads them all, by their list, then calls `done`, also when some or all are missing.
    void Init(const Callback<void()>& done);
    Ref<Object> GetScriptableObject(const std::string& name);  // nothing before it is loaded

private:
    void loadListed(const std::string& list);
    void finish();

    using Assets = Dict<std::string, Ref<Object>>;
    FIELD(Callback<void()>, onInitOK);
    FIELD(List<std::string>, m_ScriptableFileList);
    FIELD(Assets, m_ScriptableObjectDic);
    FIELD(int, m_nAssetFileCount);  // those still on their way
};
