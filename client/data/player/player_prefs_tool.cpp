/*
 * Hands calls from the scripts straight to the device's preferences, typed as int, float or text.
 * Keys are used exactly as given: to reach a setting that PlayerPreference keeps for a character
 * or an installation, the caller has to put the id or folder into the key itself.
 */
#include "player_prefs_tool.hpp"
#include "engine/device/preferences.hpp"

DESCRIBE(PlayerPrefsTool) {}

int PlayerPrefsTool::GetInt(const std::string& key) {
    HOT_STATIC(GetInt, key);
    // No fallback is passed along, so a caller that must tell a missing entry from a stored one
    // asks HasKey first.
    return thePreferences().get<int>(key);
}
float PlayerPrefsTool::GetFloat(const std::string& key) {
    HOT_STATIC(GetFloat, key);
    return thePreferences().get<float>(key);
}
std::string PlayerPrefsTool::GetString(const std::string& key) {
    HOT_STATIC(GetString, key);
    return thePreferences().get<std::string>(key);
}
void PlayerPrefsTool::SetInt(const std::string& key, int value) {
    HOT_STATIC(SetInt, key, value);
    thePreferences().set<int>(key, value);
}
void PlayerPrefsTool::SetFloat(const std::string& key, float value) {
    HOT_STATIC(SetFloat, key, value);
    thePreferences().set<float>(key, value);
}
void PlayerPrefsTool::SetString(const std::string& key, const std::string& value) {
    HOT_STATIC(SetString, key, value);
    thePreferences().set<std::string>(key, value);
}
bool PlayerPrefsTool::HasKey(const std::string& key) {
    HOT_STATIC(HasKey, key);
    return thePreferences().has(key);
}
void PlayerPrefsTool::DeleteKey(const std::string& key) {
    HOT_STATIC(DeleteKey, key);
    thePreferences().remove(key);
}
void PlayerPrefsTool::DeleteAll() {
    HOT_STATIC(DeleteAll);
    // Empties the store that PlayerPreference uses as well, so the settings of all characters go
    // with it. Values it has already cached, the account's name and the frame rate, last until the
    // end of the run.
    thePreferences().clear();
}
void PlayerPrefsTool::Save() {
    HOT_STATIC(Save);
    thePreferences().save();
}

DESCRIBE(PlayerPerferenceKey) {
    CONSTANTS(ACCOUNT_NAME, QID, TID, IP, PORT, PF, PFKEY, PASSWORD, MAX_PLYAERS_SHOW, CUR_SEL_PLAYER_NAME,
              TARGET_FRAME_RATE, NEXT_HITMAGIC_ID, PLAYER_CUR_FACE);
}
