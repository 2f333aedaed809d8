#include "lua_file_manager.hpp"
#include <filesystem>
#include "client/content/bundles/resource_loader.hpp"
#include "client/foundation/common_func.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/files.hpp"
#include "engine/core/signature.hpp"

DESCRIBE(VyLuaFileManager) {
    METHODS(Init, ContainsLuaFile, GetFileString, DecodeLua, XOR);
    READONLY(Instance, Instance);
    READONLY(luaBundle, luaBundle);
    CONSTANTS(luaBundleName, LUA_FILE_SUFFIX);
}
DESCRIBE(VyLuaBaseFileLoader) { METHODS(GetCustomLoader, Load); }

static std::string lastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

void VyLuaFileManager::Init(const Callback<void()>& callback) {
    HOT(Init, callback);
    if (callback) callback();
}

// ---- The bundle ----

Ref<LoadedAssetBundle> VyLuaFileManager::luaBundle() {
    HOT(luaBundle);
    const auto manager = AssetBundleMgr::Get();
    if (!lBundle && manager && mayRun())
        manager->GetBundle(
            luaBundleName,
            [self = Ref(this)](const Ref<LoadedAssetBundle>& loaded) {
                if (loaded && loaded->assetBundle) self->lBundle = loaded;
            },
            LoadOptions::DontAutoUnload | LoadOptions::HightPriority);
    return lBundle;
}

/// Scripts that came with the program may. The name of others ends with the signature of their file.
bool VyLuaFileManager::mayRun() {
    const auto manager = AssetBundleMgr::Get();
    const Ref<AssetBundleInfo> info = manager->GetAssetBundleInfo(luaBundleName);
    if (!info || info->pathType == 0) return info != nullptr;
    const std::string& file = info->abNameWithHash;
    const std::string path = manager->GetABPath(file), key = BuildSettings::Instance()->publicKey;
    if (!std::filesystem::exists(path)) return false;
    if (key.empty()) {
        logOnce("downloaded scripts don't run: this program has no public key to check them with");
        return false;
    }
    constexpr std::size_t length = 86;
    const bool hasSignature = file.size() > length && file[file.size() - length - 1] == '_';
    if (hasSignature && isSigned(readFile(path), file.substr(file.size() - length), key)) return true;
    logError("the downloaded scripts aren't signed as they should be: they are deleted");
    std::filesystem::remove(path);
    return false;
}

// ---- Its files ----

bool VyLuaFileManager::ContainsLuaFile(const std::string& path) {
    HOT(ContainsLuaFile, path);
    const std::string name = lastPart(path);
    const Ref<LoadedAssetBundle> scripts = name.empty() ? nullptr : luaBundle();
    return scripts && scripts->assetBundle->has(name);
}
std::optional<std::string> VyLuaFileManager::GetFileString(const std::string& path) {
    HOT(GetFileString, path);
    if (!luaBundle()) return {};
    const auto text = std::make_shared<std::optional<std::string>>();  // an answer may come too late
    ResourceLoader::Get()->LoadResource(
        luaBundleName, lastPart(path),
        [text, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            if (const auto data = res ? res->obj.as<DataAsset>() : nullptr) *text = self->DecodeLua(data->bytes);
        },
        LoadOptions::HightPriority);
    return *text;
}

// ---- Scrambled texts: each byte is mixed with one of the key, and the first bytes are a marker ----

std::string VyLuaFileManager::DecodeLua(const std::string& bytes) {
    HOT(DecodeLua, bytes);
    const std::string marker = BuildSettings::Instance()->scriptMarker;
    const auto plain = [&](std::size_t from, std::size_t end) {
        std::string text(bytes, from, end - from);
        for (char& c : text) c = static_cast<char>(XOR(static_cast<int>(from++), static_cast<u8>(c)));
        return text;
    };
    const bool scrambled = !marker.empty() && bytes.size() > marker.size() && plain(0, marker.size()) == marker;
    return CommonFunc::RemoveUTF8Bom(scrambled ? plain(marker.size(), bytes.size()) : bytes);
}
u8 VyLuaFileManager::XOR(int position, u8 byte) {
    HOT(XOR, position, byte);
    const std::string& key = BuildSettings::Instance()->scriptKey;
    return key.empty() ? byte : byte ^ static_cast<u8>(key[static_cast<std::size_t>(position) % key.size()]);
}

// ---- VyLuaBaseFileLoader ----

ScriptEnvironment::Loader VyLuaBaseFileLoader::GetCustomLoader() {
    HOT_STATIC(GetCustomLoader);
    static const ScriptEnvironment::Loader& loader = *new ScriptEnvironment::Loader(&VyLuaBaseFileLoader::Load);
    return loader;
}
std::optional<std::string> VyLuaBaseFileLoader::Load(std::string& name) {
    HOT_STATIC(Load, name);
    const Ref<VyLuaFileManager> files = VyLuaFileManager::Instance();
    if (files->ContainsLuaFile(name)) {
        std::string asset = name;
        const std::string suffix = VyLuaFileManager::LUA_FILE_SUFFIX;
        for (auto at = asset.find(suffix); at != asset.npos; at = asset.find(suffix)) asset.erase(at, suffix.size());
        return files->GetFileString(asset);
    }
    if (!name.ends_with(".lua")) name += ".lua";
    const auto text = builtIn()->load("Lua/" + name).as<DataAsset>();
    return text ? std::optional(text->bytes) : std::nullopt;
}
