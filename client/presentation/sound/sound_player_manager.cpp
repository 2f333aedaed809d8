/*
 * Stands between the game and the mixer for sounds and music. Calls with a number look up the row
 * in the sound tables and go on with its file name; calls with a name first ask the player's
 * preferences, then hand over to the mixer. Music takes its number as its name, without a table.
 * The volume and mute calls act on the mixer alone and leave the preferences as they are.
 */
#include "sound_player_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_preference.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/render/camera.hpp"

// Overloaded methods are listed with their parameter types, since the name alone wouldn't tell
// which one is meant.
DESCRIBE(VySoundPlayerManager) {
    OVERLOAD(PlayUISound, int, bool);
    OVERLOAD(PlayUISound, const std::string&, bool);
    OVERLOAD(PlaySound, int, Vector3, bool, float, float, int);
    OVERLOAD(PlaySound, const std::string&, Vector3, bool, float, float, int);
    OVERLOAD(StopSound, const Ref<VyGameData::SoundInfo>&);
    OVERLOAD(StopSound, const std::string&);
    CONSTANTS(usualVolume);
}

bool VySoundPlayerManager::CheckPlaySound() {
    HOT(CheckPlaySound);
    // Asked anew for each sound, so a changed setting counts from the next one on; sounds that are
    // already playing aren't stopped by it.
    return PlayerPreference::Instance()->PlaySound();
}
bool VySoundPlayerManager::CheckPlayBGM() {
    HOT(CheckPlayBGM);
    return PlayerPreference::Instance()->PlayBackgroundMusic();
}
Ref<VyGameData::SoundInfo> VySoundPlayerManager::GetUISoundInfo(int soundID) {
    HOT(GetUISoundInfo, soundID);
    return GameDBConfig::Instance()->m_UISoundInfoDic.get(soundID);
}
Ref<VyGameData::SoundInfo> VySoundPlayerManager::GetSoundInfo(int soundID) {
    HOT(GetSoundInfo, soundID);
    return GameDBConfig::Instance()->m_SoundInfoDic.get(soundID);
}

// ---- Sounds ----

void VySoundPlayerManager::PlayUISound(int soundID, bool isKillOldSound) {
    HOT_OVERLOAD(PlayUISound, soundID, isKillOldSound);
    // An unknown number plays nothing and reports nothing. The file name is a string, so this
    // reaches the other overload and not itself.
    if (const auto info = GetUISoundInfo(soundID)) PlayUISound(info->fileName, isKillOldSound);
}
Ref<Sound> VySoundPlayerManager::PlayUISound(const std::string& uisound_Name, bool isKillOldUISound) {
    HOT_OVERLOAD(PlayUISound, uisound_Name, isKillOldUISound);
    // Comes before the stop, so with sounds switched off an older sound of that name isn't ended
    // either. Callers must expect null.
    if (!CheckPlaySound()) return nullptr;
    // Has to come before play(): stopping goes by name and would end the new sound as well.
    if (isKillOldUISound) StopSound(uisound_Name);
    return theMixer().play(uisound_Name);
}
void VySoundPlayerManager::PlaySound(int soundID, Vector3 location, bool loop, float delay, float volume,
                                     int maxCount) {
    HOT_OVERLOAD(PlaySound, soundID, location, loop, delay, volume, maxCount);
    if (const auto info = GetSoundInfo(soundID)) PlaySound(info->fileName, location, loop, delay, volume, maxCount);
}

/// From -1 to 1. The camera stands where the listener does.
static float sideOf(Vector3 location) {
    // Up to length 1 the location is taken relative to the listener, so (1, 0, 0) gives 0.1,
    // slightly to one side. Beyond that it is a place in the world: x = 25 with the camera at 20
    // gives 0.5, and x = 40 gives 2, cut to 1. Without a main camera it is measured from x = 0.
    const Ref<Camera> camera = location.length() > 1 ? Camera::main() : nullptr;
    return std::clamp((location.x - (camera ? camera->transform()->position().x : 0)) / 10, -1.0f, 1.0f);
}
void VySoundPlayerManager::PlaySound(const std::string& soundFile, Vector3 location, bool loop, float delay,
                                     float volume, int maxCount) {
    HOT_OVERLOAD(PlaySound, soundFile, location, loop, delay, volume, maxCount);
    if (!CheckPlaySound()) return;
    SoundOptions options;
    // Left alone, the options keep their own default volume. The exact comparison works because
    // the default argument is this very constant.
    if (volume != usualVolume) options.volume = volume;
    options.side = sideOf(location);
    options.loop = loop;
    options.delay = static_cast<double>(delay);
    options.mostAtOnce = maxCount;
    theMixer().play(soundFile, options);
}
void VySoundPlayerManager::StopSound(const Ref<VyGameData::SoundInfo>& soundInfo) {
    HOT_OVERLOAD(StopSound, soundInfo);
    if (soundInfo) StopSound(soundInfo->fileName);
}
void VySoundPlayerManager::StopSound(const std::string& filename) {
    HOT_OVERLOAD(StopSound, filename);
    theMixer().stop(filename);
}
void VySoundPlayerManager::StopSFXGroup(const std::string& grpName) {
    HOT(StopSFXGroup, grpName);
    // Ends sounds by their group, whatever their names are.
    theMixer().stopGroup(grpName);
}

// ---- Music ----

void VySoundPlayerManager::PlayBGM(int soundID) {
    HOT(PlayBGM, soundID);
    // Number 12 asks for the music called "12". With music switched off the call does nothing, and
    // music that is playing goes on.
    if (CheckPlayBGM()) theMixer().playMusic(std::to_string(soundID));
}
void VySoundPlayerManager::StopBGM() {
    HOT(StopBGM);
    theMixer().stopMusic();
}

// ---- How loud ----

void VySoundPlayerManager::SetVolumeSFX(float value) {
    HOT(SetVolumeSFX, value);
    theMixer().setSoundVolume(value);
}
void VySoundPlayerManager::SetVolumeBGM(float value) {
    HOT(SetVolumeBGM, value);
    theMixer().setMusicVolume(value);
}
void VySoundPlayerManager::ToggleBGM(bool on) {
    HOT(ToggleBGM, on);
    // Turned round, as the mixer wants to know whether to be mute: on = true lifts the mute.
    theMixer().muteMusic(!on);
}
void VySoundPlayerManager::ToggleSFX(bool on) {
    HOT(ToggleSFX, on);
    theMixer().muteSounds(!on);
}
void VySoundPlayerManager::ToggleSound(bool on) {
    // Sets both to the same state, whatever each was before, so a separate choice for music or
    // sounds is lost.
    HOT(ToggleSound, on);
    ToggleBGM(on);
    ToggleSFX(on);
}
