/*
 * Loads the build's settings once and keeps them for the rest of the run, falling back to a
 * default object when there is nothing to load.
 */
#include "build_settings.hpp"
#include "engine/assets/bundle.hpp"

DESCRIBE(BuildSettings) { READONLY(Instance, Instance); }

Ref<BuildSettings> BuildSettings::Instance() {
    HOT_STATIC(Instance);
    static Ref<BuildSettings>& settings = *new Ref<BuildSettings>;
    if (!settings && builtIn()) settings = builtIn()->load("BuildSettings").as<BuildSettings>();
    if (!settings) settings = make<BuildSettings>();
    return settings;
}

std::string& trustedKey() {
    // Copied at the first call, so later changes to the field don't reach it; that call has to
    // come before any downloaded script runs.
    static std::string& key = *new std::string(BuildSettings::Instance()->publicKey);
    return key;
}
