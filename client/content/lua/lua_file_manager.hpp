// Finds the scripts' texts in their bundle.
#pragma once
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/foundation/singleton.hpp"
#include "engine/script/environment.hpp"

class VyLuaFileManager : public Singleton<VyLuaFileManager> {
    CLASS(VyLuaFileManager, Singleton<VyLuaFileManager>);

public:
    void Init(const Callback<void()>& callback);
    /// By the last part of the path.
    bool ContainsLuaFile(const std::string& path);
    std::optional<std::string> GetFileString(const std::string& path);
    /// Plain text from either form of a script's file.
    std::string DecodeLua(const std::string& bytes);
    u8 XOR(int position, u8 byte);

    /// The scripts' bundle; nothing while it can't be had, or when it was downloaded and isn't signed.
    Ref<LoadedAssetBundle> luaBundle();

    static constexpr const char* luaBundleName = "resourcesab/luadata/luadata.package";
    static constexpr const char* LUA_FILE_SUFFIX = ".bytes";

private:
    void open();
    FIELD(Ref<LoadedAssetBundle>, lBundle);
};

/// Gives the environment its modules: from the scripts' bundle, else from what comes with the program.
class VyLuaBaseFileLoader : public Object {
    CLASS(VyLuaBaseFileLoader, Object);

public:
    static ScriptEnvironment::Loader GetCustomLoader();
    static std::optional<std::string> Load(std::string& name);
};
