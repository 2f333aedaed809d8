// The scripts' own way to the preferences, and the names of the client's keys.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

// Has no state; all methods are static and work on the one store of the device. The type used to
// read an entry should be the one it was written with.
class PlayerPrefsTool : public Object {
    CLASS(PlayerPrefsTool, Object);

public:
    static int GetInt(const std::string& key);
    static float GetFloat(const std::string& key);
    static std::string GetString(const std::string& key);
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    // Not limited to keys that scripts have set: the client's own settings lie in the same store.
    static void DeleteAll();
    static void Save();
};

// Holds the bare names. Where PlayerPreference puts the installation's folder in front, as for the
// account and the login texts, a constant is just the end of the real key.
class PlayerPerferenceKey : public Object {
    CLASS(PlayerPerferenceKey, Object);

public:
    static constexpr const char* ACCOUNT_NAME = "AccountName";
    static constexpr const char* QID = "QID";
    static constexpr const char* TID = "TID";
    static constexpr const char* IP = "IP";
    static constexpr const char* PORT = "Port";
    static constexpr const char* PF = "PF";
    static constexpr const char* PFKEY = "PFKey";
    // PlayerPreference moves an entry of this name, with the folder in front, to the credentials
    // when the password is next read, so the preferences normally don't hold it.
    static constexpr const char* PASSWORD = "Password";
    // The whole key, without folder or character, so it can be passed to PlayerPrefsTool as it is.
    static constexpr const char* MAX_PLYAERS_SHOW = "MaxPlayersShow";
    static constexpr const char* CUR_SEL_PLAYER_NAME = "CurSelectPlayerName";
    static constexpr const char* TARGET_FRAME_RATE = "TargetFrameRate";
    static constexpr const char* NEXT_HITMAGIC_ID = "NEXT_HITMAGIC_ID";
    static constexpr const char* PLAYER_CUR_FACE = "PLAYER_CUR_FACE";
};
