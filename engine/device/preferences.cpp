#include "preferences.hpp"
#include <filesystem>
#include "device.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json.hpp"
#include "engine/scene/frame.hpp"

Preferences::Preferences(std::string path) : path_(std::move(path)) {
    if (!std::filesystem::exists(path_)) return;
    const bool fine = guarded(path_, [&] { values_ = parseJson(readFile(path_)).as<Dict<std::string, Value>>(); });
    std::error_code ignored;
    if (!fine) std::filesystem::rename(path_, path_ + ".broken", ignored);  // somebody may still want to mend it
}

void Preferences::clear() {
    changed_ = changed_ || !values_.empty();
    values_.clear();
}

void Preferences::save() {
    if (!std::exchange(changed_, false)) return;  // false first: a full disk isn't reported in every frame
    writeFile(path_, toJson(values_), FileAccess::OwnerOnly);
}

Preferences& thePreferences() {
    static Preferences& preferences = *[] {
        auto* made = new Preferences(theDevice().persistentFolder + "/preferences.json");
        theFrame().saving.add([made] { made->save(); });
        return made;
    }();
    return preferences;
}
