// Finds the scripts' texts in their bundle.
#pragma once
#include "client/foundation/singleton.hpp"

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
};
