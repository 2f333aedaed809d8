/*
 * Finds script texts for the environment. Its loader asks VyLuaFileManager first, which opens the
 * scripts' bundle at the first lookup, checks the signature of a downloaded one and turns
 * scrambled texts into plain ones. Names that the bundle doesn't have are looked for among the
 * program's built-in assets instead. Once opened, the bundle is kept for later lookups; until then
 * each lookup tries again.
 */
#include "lua_file_manager.hpp"
#include "client/foundation/common_func.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/signature.hpp"
#include "engine/device/place.hpp"

DESCRIBE(VyLuaFileManager) {
    READONLY(luaBundle, luaBundle);
    CONSTANTS(luaBundleName, LUA_FILE_SUFFIX);
}
DESCRIBE(VyLuaBaseFileLoader) {}

// Without a slash rfind gives npos, and npos + 1 is 0, so the whole name stays. "ui/Main" gives
// "Main", and "ui/" gives an empty name.
static std::string lastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

void VyLuaFileManager::Init(const Callback<void()>& callback) {
    HOT(Init, callback);
    // Nothing is loaded ahead: the callback runs before Init returns, and the bundle is opened
    // when the first script is looked for.
    if (callback) callback();
}

// ---- The bundle ----

Ref<LoadedAssetBundle> VyLuaFileManager::luaBundle() {
    HOT(luaBundle);
    if (!lBundle) open();
    return lBundle;
}

/// The name of a downloaded file ends with its signature.
static bool isSignedFile(const std::string& path, const std::string& bytes) {
    constexpr std::size_t length = 86;
    // The size is tested first, or the index would wrap below zero. In a path of 100 characters
    // the '_' must be at index 13 and the signature fills 14 to 99.
    const bool hasSignature = path.size() > length && path[path.size() - length - 1] == '_';
    return hasSignature && isSigned(bytes, path.substr(path.size() - length), trustedKey());
}

/// Not through AssetBundleMgr, where others may have opened the file before it was checked: what runs must be the very
/// bytes that were. Scripts that came with the program need no signature.
void VyLuaFileManager::open() {
    const auto manager = AssetBundleMgr::Get();
    const Ref<AssetBundleInfo> info = manager ? manager->GetAssetBundleInfo(luaBundleName) : nullptr;
    const std::string path = info ? manager->GetABPath(info->abNameWithHash) : "";
    const Place place = Place::of(path);
    if (!place.isFile(path)) return;
    const bool isPackaged = !Place::cache().holds(path);  // whatever the table and the folders' variables say
    if (!isPackaged && trustedKey().empty())
        return logOnce("downloaded scripts don't run: this program has no public key to check them with");
    // Read once: the signature is checked on these bytes, and the same bytes are moved into the
    // bundle below. Reading the file again for opening would break that tie.
    std::string bytes = place.read(path);
    if (!isPackaged && !isSignedFile(path, bytes)) {
        logError("the downloaded scripts aren't signed as they should be: they are deleted");
        place.remove(path);
        return;
    }
    const auto loaded = make<LoadedAssetBundle>();
    loaded->abNameWithHash = info->abNameWithHash;
    loaded->assetBundle = Bundle::open(path, std::move(bytes));
    loaded->options = LoadOptions::DontAutoUnload;
    // A bundle that didn't open isn't kept, so luaBundle() goes on returning nothing and the next
    // lookup tries again.
    if (loaded->assetBundle) lBundle = loaded;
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
    const Ref<LoadedAssetBundle> scripts = luaBundle();
    const auto data = scripts ? scripts->assetBundle->load(lastPart(path)).as<DataAsset>() : nullptr;
    return data ? std::optional(DecodeLua(data->bytes)) : std::nullopt;
}

// ---- Scrambled texts: each byte is mixed with one of the key, and the first bytes are a marker ----

std::string VyLuaFileManager::DecodeLua(const std::string& bytes) {
    HOT(DecodeLua, bytes);
    const std::string marker = BuildSettings::Instance()->scriptMarker;
    const auto plain = [&](std::size_t from, std::size_t end) {
        std::string text(bytes, from, end - from);
        // The key's position counts from the start of the file, not of the text. With a marker of
        // 4 bytes and a key of 3, the first byte of the text is at position 4 and takes key byte 4
        // % 3 = 1.
        for (char& c : text) c = static_cast<char>(XOR(static_cast<int>(from++), static_cast<u8>(c)));
        return text;
    };
    // The marker is compared after unmixing. A file no longer than the marker, or one whose start
    // doesn't match, is taken as plain text.
    const bool scrambled = !marker.empty() && bytes.size() > marker.size() && plain(0, marker.size()) == marker;
    return CommonFunc::RemoveUTF8Bom(scrambled ? plain(marker.size(), bytes.size()) : bytes);
}
u8 VyLuaFileManager::XOR(int position, u8 byte) {
    HOT(XOR, position, byte);
    const std::string& key = BuildSettings::Instance()->scriptKey;
    // The test for an empty key also keeps the remainder from dividing by zero.
    return key.empty() ? byte : byte ^ static_cast<u8>(key[static_cast<std::size_t>(position) % key.size()]);
}

// ---- VyLuaBaseFileLoader ----

ScriptEnvironment::Loader VyLuaBaseFileLoader::GetCustomLoader() {
    HOT_STATIC(GetCustomLoader);
    // Made once and never destroyed, so it can still be copied while the program's static objects
    // are being torn down.
    static const ScriptEnvironment::Loader& loader = *new ScriptEnvironment::Loader(&VyLuaBaseFileLoader::Load);
    return loader;
}
std::optional<std::string> VyLuaBaseFileLoader::Load(std::string& name) {
    HOT_STATIC(Load, name);
    const Ref<VyLuaFileManager> files = VyLuaFileManager::Instance();
    if (files->ContainsLuaFile(name)) {
        std::string asset = name;
        const std::string suffix = VyLuaFileManager::LUA_FILE_SUFFIX;
        // Removes the suffix wherever it occurs, not just at the end. Each pass shortens the name,
        // so the loop ends.
        for (auto at = asset.find(suffix); at != asset.npos; at = asset.find(suffix)) asset.erase(at, suffix.size());
        // Once the bundle has the name, its answer is final: if the text can't be loaded, the
        // built-in scripts aren't tried.
        return files->GetFileString(asset);
    }
    // The name is the caller's own string, so the added ending is visible there afterwards.
    // Built-in texts are returned as they are, without DecodeLua.
    if (!name.ends_with(".lua")) name += ".lua";
    const auto text = builtIn()->load("Lua/" + name).as<DataAsset>();
    return text ? std::optional(text->bytes) : std::nullopt;
}
