/*
 * Keeps the values in memory and, apart from them, the changes that aren't written yet. Saving
 * reads the file afresh and lays only those changes over it, so that what other clients wrote in
 * the meantime survives. The shared instance is made on first use and hooks its save() into the
 * frame.
 */
#include "preferences.hpp"
#include <filesystem>
#include "device.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json.hpp"
#include "engine/scene/frame.hpp"

Preferences::Preferences(std::string path) : path_(std::move(path)) {
    loaded_ = guarded("preferences", [&] {
        if (const auto text = readFileIfThere(path_)) values_ = parsed(*text);
    });
}

Preferences::Values Preferences::parsed(const std::string& text) { return parseJson(text).as<Values>(); }

void Preferences::clear() {
    for (const auto& [key, value] : values_) remove(key);
}

void Preferences::save() {
    const double now = theClock().realTime();
    // After a failed load this goes on even without changes, as the values are still to be read.
    if ((loaded_ && changes_.empty()) || now < nextTry_) return;
    nextTry_ = now + 5;  // a full disk is neither tried nor reported in every frame

    // Held from reading to writing: a change written by another client in between would be lost.
    const FolderLock lock(std::filesystem::path(path_).parent_path());
    Values fresh;
    const auto text = readFileIfThere(path_);
    if (text && !guarded("preferences", [&] { fresh = parsed(*text); }))
        std::filesystem::rename(path_, path_ + ".broken");  // somebody may still want to mend it
    for (const auto& [key, value] : changes_) {
        if (value.isNil()) fresh.remove(key);
        else fresh.set(key, value);
    }
    if (!changes_.empty()) writeFile(path_, toJson(fresh), FileAccess::OwnerOnly);
    values_ = fresh;
    changes_.clear();
    loaded_ = true;
    // Reached only on success; an exception above leaves the wait standing.
    nextTry_ = 0;
}

Preferences& thePreferences() {
    static Preferences& preferences = *[] {
        auto* made = new Preferences(theDevice().persistentFolder + "/preferences.json");
        theFrame().saving.add([made] { made->save(); });
        return made;
    }();
    return preferences;
}
