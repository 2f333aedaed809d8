// All of the game's sounds, by their number in the sound tables or by their file.
#pragma once
#include "client/foundation/singleton.hpp"

class VySoundPlayerManager : public Singleton<VySoundPlayerManager> {
    CLASS(VySoundPlayerManager, Singleton<VySoundPlayerManager>);

public:
    static constexpr float usualVolume = 3.4028235e38f;  // the player's own setting

    void PlayUISound(int soundID, bool isKillOldSound);
    void PlayUISound(const std::string& uisound_Name, bool isKillOldUISound);
    /// At most maxCount of the same at once.
    void PlaySound(int soundID, Vector3 location, bool loop, float delay, float volume, int maxCount);
    void PlaySound(const std::string& soundFile, Vector3 location, bool loop, float delay, float volume, int maxCount);
    void StopSound(const std::string& filename);
    void StopSFXGroup(const std::string& grpName);

    void PlayBGM(int soundID);
    void StopBGM();

    void SetVolumeSFX(float value);
    void SetVolumeBGM(float value);
    void ToggleBGM(bool on);
    void ToggleSFX(bool on);
    void ToggleSound(bool on);
};
