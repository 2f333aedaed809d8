// The game's one way to files. Paths come from scripts, tables and servers; around the game's folders lie the player's
// own files and the passwords.
#pragma once
#include "engine/core/describe.hpp"

class Bundle;

/// Some of the game's files. A path counts by where it leads, however it is spelled; one that leads elsewhere is an
/// Error, unless the method says otherwise.
class Place {
public:
    /// What was downloaded.
    static Place cache();
    /// What came with the program; it is only read.
    static Place installation();
    /// The one of these two that the path leads into, if any.
    static Place of(const std::string& path);
    /// A file, or with a closing slash a folder, beside the cache: for paths that no script chooses.
    static Place own(const char* name);

    /// The file's, or the folder's with its slash.
    const std::string& path() const { return path_; }
    bool holds(const std::string& path) const;
    /// Without detours: the spelling to hand to the system.
    std::string checked(const std::string& path) const;

    bool exists(const std::string& path) const;  // false for what lies elsewhere
    bool isFile(const std::string& path) const;  // the same, and for folders
    std::string read(const std::string& path) const;
    /// All files below a folder, by their paths from there; none when it is missing.
    std::vector<std::string> filesIn(const std::string& folder) const;
    /// Like Bundle's methods of these names; a path that leads elsewhere gives a bundle that can't be read.
    Ref<Bundle> openBundle(const std::string& path) const;
    void openBundleLater(const std::string& path, Callback<void(Ref<Bundle>)> answer) const;

    void write(const std::string& path, std::string_view contents) const;
    void createFolder(const std::string& folder) const;
    /// The archive may also be part of the installation.
    void unpackInto(const std::string& folder, const std::string& archive) const;
    void remove(const std::string& path) const;
    /// Removes files of earlier content that stand where this path needs a folder.
    void clearWay(const std::string& path) const;
    /// Removes everything in the folder, but not the folder itself.
    void empty(const std::string& folder) const;

private:
    Place(const std::string& folder, const std::string& below, bool isChangeable);
    std::string toChange(const std::string& path) const;

    std::string path_;  // empty: it holds nothing
    bool isChangeable_;
};
