/*
 * Names each call's arguments in a HOT line and then logs a text with the method's name. The
 * bodies read and change no member, so one call leaves nothing behind for the next and their order
 * doesn't matter. DESCRIBE lists the methods by name, and with their parameter types where two
 * methods share a name.
 */
#include "sound_player_manager.hpp"

DESCRIBE(VySoundPlayerManager) {
    METHODS(StopSound, StopSFXGroup, PlayBGM, StopBGM, SetVolumeSFX, SetVolumeBGM, ToggleBGM, ToggleSFX, ToggleSound);
    // A bare name can't choose between two overloads, so these entries spell out the parameter
    // types. They have to follow the declarations in the header whenever a signature changes.
    OVERLOAD(PlayUISound, int, bool);
    OVERLOAD(PlayUISound, const std::string&, bool);
    OVERLOAD(PlaySound, int, Vector3, bool, float, float, int);
    OVERLOAD(PlaySound, const std::string&, Vector3, bool, float, float, int);
    READONLY(Instance, Instance);
    // The largest finite float, so it works as a mark and not as a loudness. Code that scales or
    // clamps volumes must test for it first: doubled it becomes infinity, and clamped to 1 it
    // becomes full volume.
    CONSTANTS(usualVolume);
}

void VySoundPlayerManager::PlayUISound(int soundID, bool isKillOldSound) {
    HOT_OVERLOAD(PlayUISound, soundID, isKillOldSound);
    logOnce("VySoundPlayerManager::PlayUISound isn't built yet");
}
// Logs the same text as the overload for numbers, so the log doesn't tell which of the two was
// called.
void VySoundPlayerManager::PlayUISound(const std::string& uisound_Name, bool isKillOldUISound) {
    HOT_OVERLOAD(PlayUISound, uisound_Name, isKillOldUISound);
    logOnce("VySoundPlayerManager::PlayUISound isn't built yet");
}
// delay comes before volume and both are floats: swapped arguments still compile.
void VySoundPlayerManager::PlaySound(int soundID, Vector3 location, bool loop, float delay, float volume,
                                     int maxCount) {
    HOT_OVERLOAD(PlaySound, soundID, location, loop, delay, volume, maxCount);
    logOnce("VySoundPlayerManager::PlaySound isn't built yet");
}
void VySoundPlayerManager::PlaySound(const std::string& soundFile, Vector3 location, bool loop, float delay,
                                     float volume, int maxCount) {
    HOT_OVERLOAD(PlaySound, soundFile, location, loop, delay, volume, maxCount);
    logOnce("VySoundPlayerManager::PlaySound isn't built yet");
}
void VySoundPlayerManager::StopSound(const std::string& filename) {
    HOT(StopSound, filename);
    logOnce("VySoundPlayerManager::StopSound isn't built yet");
}
void VySoundPlayerManager::StopSFXGroup(const std::string& grpName) {
    HOT(StopSFXGroup, grpName);
    logOnce("VySoundPlayerManager::StopSFXGroup isn't built yet");
}
void VySoundPlayerManager::PlayBGM(int soundID) {
    HOT(PlayBGM, soundID);
    logOnce("VySoundPlayerManager::PlayBGM isn't built yet");
}
void VySoundPlayerManager::StopBGM() {
    HOT(StopBGM);
    logOnce("VySoundPlayerManager::StopBGM isn't built yet");
}
void VySoundPlayerManager::SetVolumeSFX(float value) {
    HOT(SetVolumeSFX, value);
    logOnce("VySoundPlayerManager::SetVolumeSFX isn't built yet");
}
void VySoundPlayerManager::SetVolumeBGM(float value) {
    HOT(SetVolumeBGM, value);
    logOnce("VySoundPlayerManager::SetVolumeBGM isn't built yet");
}
void VySoundPlayerManager::ToggleBGM(bool on) {
    HOT(ToggleBGM, on);
    logOnce("VySoundPlayerManager::ToggleBGM isn't built yet");
}
void VySoundPlayerManager::ToggleSFX(bool on) {
    HOT(ToggleSFX, on);
    logOnce("VySoundPlayerManager::ToggleSFX isn't built yet");
}
void VySoundPlayerManager::ToggleSound(bool on) {
    HOT(ToggleSound, on);
    logOnce("VySoundPlayerManager::ToggleSound isn't built yet");
}
