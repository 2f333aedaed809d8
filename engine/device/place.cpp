/*
 * Gives access to files only below one folder, or to one single file. Paths are normalized and
 * compared with path_ as text before the file system is asked. Reading goes through holds() or
 * checked(), changing through toChange(), which also requires that the place is changeable. A
 * path_ that ends with a slash stands for a folder and all below it, any other for exactly that
 * file.
 */
#include "place.hpp"
#include <filesystem>
#include "device.hpp"
#include "engine/assets/archive.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/files.hpp"

namespace fs = std::filesystem;

// Resolves dots without touching the disk, so it also works for files yet to be created:
// "/d/w/../x" becomes "/d/x" and no longer seems to lie in "/d/w/".
static std::string plain(const std::string& path) { return fs::path(path).lexically_normal(); }

// The folders come from theDevice(), not from the game's own variables, which scripts can change.
Place Place::cache() { return {theDevice().persistentFolder, theDevice().platform + "/", true}; }
Place Place::installation() { return {theDevice().packagedFolder, "", false}; }
Place Place::own(const char* name) { return {theDevice().persistentFolder, name, true}; }
// A path in neither place gets the installation, whose own check then refuses it.
Place Place::of(const std::string& path) { return cache().holds(path) ? cache() : installation(); }

Place::Place(const std::string& folder, const std::string& below, bool isChangeable)
    : path_(folder.empty() ? "" : plain(folder + "/" + below)), isChangeable_(isChangeable) {}

bool Place::holds(const std::string& path) const {
    if (path_.empty() || path.find('\0') != path.npos) return false;  // for the system a path ends there
    // The slash at the end of path_ keeps neighbours out: "/d/w2/a" doesn't start with "/d/w/".
    // Nor does "/d/w", which is why callers add a slash to folders.
    return path_.ends_with('/') ? plain(path).starts_with(path_) : plain(path) == path_;
}
std::string Place::checked(const std::string& path) const {
    if (!holds(path)) throw Error("out of the game's reach: " + path);
    return plain(path);
}
std::string Place::toChange(const std::string& path) const {
    if (!isChangeable_) throw Error("not for the game to change: " + path);
    return checked(path);
}

// ---- Reading ----

bool Place::exists(const std::string& path) const { return holds(path) && fs::exists(plain(path)); }
bool Place::isFile(const std::string& path) const { return holds(path) && fs::is_regular_file(plain(path)); }
std::string Place::read(const std::string& path) const { return readFile(checked(path)); }

std::vector<std::string> Place::filesIn(const std::string& folder) const {
    // The slash is also cut off with the folder, so "/d/w/a/b.txt" in "/d/w/a" is listed as
    // "b.txt".
    const std::string top = checked(folder + "/");
    std::vector<std::string> files;
    // With it, a folder that can't be opened gives an empty list instead of an exception.
    std::error_code missing;
    for (const auto& file : fs::recursive_directory_iterator(top, missing))
        if (!file.is_directory()) files.push_back(file.path().string().substr(top.size()));
    return files;
}

Ref<Bundle> Place::openBundle(const std::string& path) const { return Bundle::open(holds(path) ? plain(path) : ""); }
void Place::openBundleLater(const std::string& path, Callback<void(Ref<Bundle>)> answer) const {
    Bundle::openLater(holds(path) ? plain(path) : "", std::move(answer));
}

// ---- Changing ----

void Place::write(const std::string& path, std::string_view contents) const { writeFile(toChange(path), contents); }
void Place::createFolder(const std::string& folder) const { fs::create_directories(toChange(folder + "/")); }
void Place::unpackInto(const std::string& folder, const std::string& archive) const {
    // The archive may lie in the cache or the installation, but the target must be in this place.
    unpack(of(archive).checked(archive), toChange(folder + "/"));
}
void Place::remove(const std::string& path) const { fs::remove(toChange(path)); }
void Place::clearWay(const std::string& path) const {
    std::error_code ignored;  // whoever writes there reports what went wrong
    // Climbs from the parent folder to the top of the place and removes files that stand where
    // folders are needed. For "/d/w/a/b" in "/d/w/" it looks at "/d/w/a" and "/d/w", then stops at
    // "/d".
    for (fs::path way = fs::path(toChange(path)).parent_path(); holds(way / ""); way = way.parent_path())
        if (fs::is_regular_file(way, ignored)) fs::remove(way, ignored);
}

void Place::empty(const std::string& folder) const {
    // Because of the slash at the end, parent_path() below is the folder itself, so the search for
    // links starts there.
    const fs::path top = toChange(folder + "/");
    // Leaves the folder alone when a link leads there: what lies behind a link isn't ours.
    for (fs::path way = top.parent_path(); holds(way / ""); way = way.parent_path())
        if (fs::is_symlink(way)) return;
    std::error_code missing;
    // Only the entries go, the folder stays. For an entry that is a link, remove_all() deletes the
    // link and not its target.
    for (const auto& entry : fs::directory_iterator(top, missing)) fs::remove_all(entry.path());
}
