/*
 * Creates folders in the cache and joins paths as plain text, without looking at what exists.
 */
#include "path_tool.hpp"
#include "engine/device/place.hpp"

DESCRIBE(PathTool) {}

void PathTool::CreateDir(const std::string& path) {
    HOT_STATIC(CreateDir, path);
    Place::cache().createFolder(path);
}
void PathTool::CreateDirWithFilePath(const std::string& filePath) {
    HOT_STATIC(CreateDirWithFilePath, filePath);
    // Without a slash rfind gives npos, and npos + 1 is 0, so the folder is empty. "a/b.txt" gives
    // "a/".
    const std::string folder = filePath.substr(0, filePath.rfind('/') + 1);
    if (!folder.empty()) CreateDir(folder);
}
std::string PathTool::Combine(const std::string& path1, const std::string& path2) {
    HOT_STATIC(Combine, path1, path2);
    std::string second = path2;
    if (lowerCase(path1).starts_with("http")) std::ranges::replace(second, '\\', '/');
    // A second path with a leading slash replaces the first.
    if (path1.empty() || second.starts_with('/')) return second;
    return path1 + (path1.ends_with('/') ? "" : "/") + second;
}
