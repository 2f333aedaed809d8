// Folders and paths of files.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

class PathTool : public Object {
    CLASS(PathTool, Object);

public:
    /// Creates a folder of the cache, with those above it, when it doesn't exist.
    static void CreateDir(const std::string& path);
    /// The same for the folder of a file.
    static void CreateDirWithFilePath(const std::string& filePath);
    /// Joins both; in a web address backslashes become slashes.
    static std::string Combine(const std::string& path1, const std::string& path2);
};
