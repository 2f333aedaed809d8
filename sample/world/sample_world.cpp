/*
 * Opens the bundles of a folder, and once the last has answered, starts a script environment and
 * runs main.lua from them. The script gets three functions: to load assets, to add sounds and to
 * play them. The callbacks hold this object's address, which is why it can't be copied.
 */
#include "sample_world.hpp"
#include <filesystem>
#include "engine/assets/assets.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/names.hpp"
#include "engine/text/font.hpp"
#include "obstacle.hpp"
#include "player.hpp"

void addSampleClasses() { Names::add<Figure, Obstacle, Player>(); }

SampleWorld::SampleWorld(const std::string& folder) {
    std::vector<std::string> files;
    std::error_code missing;
    // The error code keeps a missing folder from throwing here; it ends as an empty list, and so
    // in the Error below.
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder, missing))
        if (file.is_regular_file() && file.path().extension() != ".bin") files.push_back(file.path());
    if (files.empty()) throw Error("there is no content in " + folder + ": ./run packs it");

    addSampleClasses();
    // What takes long once, before the first frame: the sound device, and how the font's characters are drawn.
    theMixer();
    defaultFont()->glyph(defaultFont()->find(U'村').glyph, 16, Font::Upright);
    // Set before the first bundle is opened, so that an early answer can't bring the count to 0
    // too soon.
    awaited_ = files.size();
    for (const std::string& file : files)
        Bundle::openLater(file, [this](const Ref<Bundle>& bundle) {
            if (bundle) bundles_.push_back(bundle);
            // A bundle that failed counts as well, otherwise start would never come.
            if (--awaited_ == 0) start();
        });
}

void SampleWorld::load(const std::string& asset, const Answer& answer) const {
    // The first bundle that has the asset answers, in the order in which they arrived.
    for (const Ref<Bundle>& bundle : bundles_)
        if (bundle->has(asset)) return bundle->loadLater(asset, answer);
    throw Error("there is no " + asset);
}

void SampleWorld::start() {
    scripts_ = make<ScriptEnvironment>();
    scripts_->setGlobal("load", Callback<void(std::string, Answer)>(
                                    [this](const std::string& asset, const Answer& a) { load(asset, a); }));
    scripts_->setGlobal("addSound",
                        Callback<void(Ref<AudioClip>)>([](const Ref<AudioClip>& clip) { theMixer().add(clip); }));
    scripts_->setGlobal("playSound",
                        Callback<void(std::string)>([](const std::string& name) { theMixer().play(name); }));
    load("main.lua", [this](const Ref<Object>& asset) {
        if (const auto script = asset.as<DataAsset>()) scripts_->run(script->bytes, "main.lua");
    });
}
