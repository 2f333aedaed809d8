#include "lua_file_manager.hpp"

DESCRIBE(VyLuaFileManager) {
    METHODS(Init, ContainsLuaFile, GetFileString, DecodeLua, XOR);
    READONLY(Instance, Instance);
}

void VyLuaFileManager::Init(const Callback<void()>& callback) {
    HOT(Init, callback);
    if (callback) callback();
}
bool VyLuaFileManager::ContainsLuaFile(const std::string& path) {
    HOT(ContainsLuaFile, path);
    logOnce("VyLuaFileManager::ContainsLuaFile isn't built yet");
    return false;
}
std::optional<std::string> VyLuaFileManager::GetFileString(const std::string& path) {
    HOT(GetFileString, path);
    logOnce("VyLuaFileManager::GetFileString isn't built yet");
    return {};
}
std::string VyLuaFileManager::DecodeLua(const std::string& bytes) {
    HOT(DecodeLua, bytes);
    logOnce("VyLuaFileManager::DecodeLua isn't built yet");
    return {};
}
u8 VyLuaFileManager::XOR(int position, u8 byte) {
    HOT(XOR, position, byte);
    logOnce("VyLuaFileManager::XOR isn't built yet");
    return 0;
}
