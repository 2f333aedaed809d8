// All of the game's sounds, by their number in the sound tables or by their file.
#pragma once
#include "client/data/config/rows/displays.hpp"
#include "client/foundation/singleton.hpp"

class Sound;

class VySoundPlayerManager : public Singleton<VySoundPlayerManager> {
    CLASS(VySoundPlayerManager, Singleton<VySoundPlayerManager>);

public:
    static constexpr float usualVolume = 3.4028235e38f;  // stands for the volume that the player has set

    // Whether the player wants to hear sounds and music.
    bool CheckPlaySound();
    bool CheckPlayBGM();
    // Nothing for an unknown number.
    Ref<VyGameData::SoundInfo> GetUISoundInfo(int soundID);
    Ref<VyGameData::SoundInfo> GetSoundInfo(int soundID);

    void PlayUISound(int soundID, bool isKillOldSound);
    Ref<Sound> PlayUISound(const std::string& uisound_Name, bool isKillOldUISound);
    /// At most maxCount of the same at once. A `location` of zero is heard in the middle, one of length 1 beside the
    /// listener, every other where it is in the world.
    void PlaySound(int soundID, Vector3 location = {}, bool loop = false, float delay = 0, float volume = usualVolume,
                   int maxCount = 2);
    void PlaySound(const std::string& soundFile, Vector3 location = {}, bool loop = false, float delay = 0,
                   float volume = usualVolume, int maxCount = 2);
    void StopSound(const Ref<VyGameData::SoundInfo>& soundInfo);
    void StopSound(const std::string& filename);
    void StopSFXGroup(const std::string& grpName);

    /// The music that is named by this number.
    void PlayBGM(int soundID);
    void StopBGM();

    void SetVolumeSFX(float value);
    void SetVolumeBGM(float value);
    void ToggleBGM(bool on);
    void ToggleSFX(bool on);
    void ToggleSound(bool on);
};
