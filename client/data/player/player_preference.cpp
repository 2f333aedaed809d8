/*
 * Turns typed settings into entries of the device's preferences and back. A key is the setting's
 * name, alone or joined with the character's id, the installation's folder or the application's
 * id, and it is built anew at each access, so choosing another character switches to that
 * character's values at once. Macros produce the plain pairs of getter and setter; those written
 * out by hand cache a value, fall back to a shared key, or pass the change on to the sound manager
 * and to listeners. The password is kept in the credentials instead of the preferences.
 */
#include "player_preference.hpp"
#include "client/combat/skill_helper.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "engine/device/credentials.hpp"
#include "engine/device/device.hpp"
#include "engine/device/preferences.hpp"

// Relies on the naming rule that the setter of X is called set_X.
#define LISTED_(name) PROPERTY(name, name, set_##name);

DESCRIBE(PlayerPreference) {
    PROPERTY(TargetFrameRate, TargetFrameRate, set_TargetFrameRate);
    PROPERTY(theAccountName, theAccountName, set_theAccountName);
    PROPERTY(thePassword, thePassword, set_thePassword);
    PROPERTY(PlayBackgroundMusic, PlayBackgroundMusic, set_PlayBackgroundMusic);
    PROPERTY(PlaySound, PlaySound, set_PlaySound);
    PROPERTY(BgVolume, BgVolume, set_BgVolume);
    PROPERTY(SoundVolume, SoundVolume, set_SoundVolume);
    PROPERTY(ViewScaleValue, ViewScaleValue, set_ViewScaleValue);
    PROPERTY(ViewScaleValueForLua, ViewScaleValueForLua, set_ViewScaleValueForLua);
    PROPERTY(DisagreeDisplayZhanShen, DisagreeDisplayZhanShen, set_DisagreeDisplayZhanShen);
    PROPERTY(DisagreeDisplay2004Effect, DisagreeDisplay2004Effect, set_DisagreeDisplay2004Effect);
    // The lists come from the header. A name added to a CHARACTER list or to GUIDE_FLAGS gets its
    // property, declaration and accessors from there; one added to LOGIN_TEXTS also needs its own
    // DEVICE_ line below.
    EACH(LISTED_, curPlayerDir, MaxShowPlayerNum, CurSelectPlayerName, LOGIN_TEXTS, LocalVesVersion)
    EACH(LISTED_, CHARACTER_FLAGS_ON, CHARACTER_FLAGS_OFF, CHARACTER_NUMBERS, GUIDE_FLAGS)
    EACH(LISTED_, LowHpAutomaticUseItem1, LowHpAutomaticUseItem2, RoleCreateTime, RoleUpdateTime)
    CONSTANTS(DEFAUT_MAX_PLYAERS_SHOW);
}

namespace {

std::string character() { return std::to_string(UserInfo::Instance()->m_dwUserOnlyId); }
// An id of 0 stands for no chosen character.
bool noCharacter() { return character() == "0"; }
// The folder in front lets two installations on one device keep separate logins.
std::string ofInstallation(const std::string& name) { return theDevice().programFolder + name; }

// The type to read follows from the fallback: 0 reads an int, 1.0f a float. A bare "" would make T
// a const char*, so texts name std::string explicitly.
template<class T> T get(const std::string& key, T otherwise) { return thePreferences().get<T>(key, otherwise); }
template<class T> void set(const std::string& key, T value) { thePreferences().set<T>(key, value); }
// Flags are stored as the ints 0 and 1; any other stored number reads as off.
bool getFlag(const std::string& key, bool otherwise) { return get<int>(key, otherwise) == 1; }
void setFlag(const std::string& key, bool value) { set<int>(key, value); }
/// Kept as texts: numbers of any size.
template<class T> T getNumberText(const std::string& key, const char* otherwise) {
    T number;
    parseText(get<std::string>(key, otherwise), number);
    return number;
}

}  // namespace

// A getter and a setter: what they do with the value.
#define SETTING_(T, name, reading, writing)      \
    T PlayerPreference::name() const {           \
        HOT(name);                               \
        return reading;                          \
    }                                            \
    void PlayerPreference::set_##name(T value) { \
        HOT(set_##name, value);                  \
        writing;                                 \
    }
// The id comes first: for character 12, PowerSaving is stored under "12PowerSaving". Renaming a
// setting therefore changes its key, and the stored value is no longer found.
#define FLAG_ON_(name) SETTING_(bool, name, getFlag(character() + #name, true), setFlag(character() + #name, value))
#define FLAG_OFF_(name) SETTING_(bool, name, getFlag(character() + #name, false), setFlag(character() + #name, value))
// Here the id comes last, as in "SpecialTaskGuideDo773" followed by the id. The two orders have to
// stay as they are, or values already stored are lost to the getters.
#define GUIDE_FLAG_(name) SETTING_(bool, name, getFlag(#name + character(), false), setFlag(#name + character(), value))
#define NUMBER_(name) SETTING_(int, name, get(character() + #name, 0), set(character() + #name, value))
// The fallback is given per setting, since the two users differ: 0.25 for the first and 0.5 for
// the second.
#define FRACTION_(name, otherwise) \
    SETTING_(float, name, get(character() + #name, otherwise), set(character() + #name, value))
// Written as decimal text, so that 64 bits survive; -1 means that no time was stored.
#define TIME_(name) \
    SETTING_(i64, name, getNumberText<i64>(#name + character(), "-1"), set(#name + character(), std::to_string(value)))
// The key holds no character id, so all characters share the value.
#define DEVICE_(T, name, key, otherwise) SETTING_(T, name, get<T>(key, otherwise), set<T>(key, value))

EACH(FLAG_ON_, CHARACTER_FLAGS_ON)
EACH(FLAG_OFF_, CHARACTER_FLAGS_OFF)
EACH(GUIDE_FLAG_, GUIDE_FLAGS)
EACH(NUMBER_, CHARACTER_NUMBERS)
FRACTION_(LowHpAutomaticUseItem1, 0.25f)
FRACTION_(LowHpAutomaticUseItem2, 0.5f)
TIME_(RoleCreateTime)
TIME_(RoleUpdateTime)

DEVICE_(int, curPlayerDir, "PLAYER_CUR_FACE", 0)
DEVICE_(int, MaxShowPlayerNum, "MaxPlayersShow", DEFAUT_MAX_PLYAERS_SHOW)
DEVICE_(std::string, CurSelectPlayerName, "CurSelectPlayerName", "")
DEVICE_(std::string, theQID, ofInstallation("QID"), "")
DEVICE_(std::string, theTID, ofInstallation("TID"), "")
DEVICE_(std::string, theIP, ofInstallation("IP"), "")
DEVICE_(std::string, thePort, ofInstallation("Port"), "")
DEVICE_(std::string, thePF, ofInstallation("PF"), "")
DEVICE_(std::string, thePFKey, ofInstallation("PFKey"), "")
SETTING_(u32, LocalVesVersion, getNumberText<u32>("LocalVesVersion" + theDevice().applicationId, "0"),
         set("LocalVesVersion" + theDevice().applicationId, std::to_string(value)))

int PlayerPreference::TargetFrameRate() {
    HOT(TargetFrameRate);
    // The optional tells "not read yet" from any real value. The store is asked at the first call,
    // with 60 if it has no entry.
    if (!m_nTargetFrameRate) m_nTargetFrameRate = get("TargetFrameRate", 60);
    return *m_nTargetFrameRate;
}
void PlayerPreference::set_TargetFrameRate(int value) {
    HOT(set_TargetFrameRate, value);
    // Cache and store are both written: without the first, the getter would go on returning the
    // old rate for the rest of the run.
    m_nTargetFrameRate = value;
    set("TargetFrameRate", value);
}
std::string PlayerPreference::theAccountName() {
    HOT(theAccountName);
    // An empty name counts as read, too, so a missing entry doesn't lead to a new lookup at each
    // call.
    if (!m_strAccountName) m_strAccountName = get<std::string>(ofInstallation("AccountName"), "");
    return *m_strAccountName;
}
void PlayerPreference::set_theAccountName(std::string value) {
    HOT(set_theAccountName, value);
    m_strAccountName = value;
    set(ofInstallation("AccountName"), value);
}

std::string PlayerPreference::thePassword() const {
    HOT(thePassword);
    const std::string key = ofInstallation("Password");
    if (thePreferences().has(key)) {  // an older installation kept it in the clear
        // Copied over before the entry is removed, so the text is in one of the two places at
        // every moment. Afterwards the key is gone from the preferences, and later calls go
        // straight to the credentials.
        theCredentials().set(key, get<std::string>(key, ""));
        thePreferences().remove(key);
    }
    return theCredentials().get(key);
}
void PlayerPreference::set_thePassword(std::string value) {
    HOT(set_thePassword, value);
    // The old entry has to go: if it stayed, the next thePassword() would find it and overwrite
    // the new password with it.
    thePreferences().remove(ofInstallation("Password"));
    theCredentials().set(ofInstallation("Password"), value);
}

// The key is the bare id of the character, without a name. The value is cast to int because
// GetDefaultSkillID reads it as one; the cast back restores the same bits. The skill helper learns
// of it at once, so no restart is needed.
void PlayerPreference::SetDefaultSkillID(u32 skillID) {
    HOT(SetDefaultSkillID, skillID);
    set(character(), static_cast<int>(skillID));
    VySkillHelper::Instance()->defaultSkillID = skillID;
}
u32 PlayerPreference::GetDefaultSkillID() const {
    HOT(GetDefaultSkillID);
    // A character without a stored choice gets 1000.
    return static_cast<u32>(get(character(), 1000));
}

// Before a character is chosen, the values of the last one count.
bool PlayerPreference::PlayBackgroundMusic() const {
    HOT(PlayBackgroundMusic);
    // For character 12 the key is "12PlayBackgroundMusic", without a character just
    // "PlayBackgroundMusic". A character that has no entry yet gets true, not the shared value.
    return getFlag((noCharacter() ? "" : character()) + "PlayBackgroundMusic", true);
}
void PlayerPreference::set_PlayBackgroundMusic(bool value) {
    HOT(set_PlayBackgroundMusic, value);
    setFlag(character() + "PlayBackgroundMusic", value);
    VySoundPlayerManager::Instance()->ToggleBGM(value);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_PLAYBACKGROUNDMUSIC_UPDATE, value);
    // The shared copy, which the getter reads while no character is chosen.
    setFlag("PlayBackgroundMusic", value);
}
bool PlayerPreference::PlaySound() const {
    HOT(PlaySound);
    return getFlag((noCharacter() ? "" : character()) + "PlaySound", true);
}
// Changes the stored values alone; a caller that wants the effects to stop now also has to call
// ToggleSFX, as InitPlayerPreference does.
void PlayerPreference::set_PlaySound(bool value) {
    HOT(set_PlaySound, value);
    setFlag(character() + "PlaySound", value);
    setFlag("PlaySound", value);
}
float PlayerPreference::ViewScaleValue() const {
    HOT(ViewScaleValue);
    return get((noCharacter() ? "" : character()) + "ViewScaleValue", 1.02f);
}
void PlayerPreference::set_ViewScaleValue(float value) {
    HOT(set_ViewScaleValue, value);
    set(character() + "ViewScaleValue", value);
    set("ViewScaleValue", value);
    // Carries no value, so listeners have to read ViewScaleValue themselves; that is why both
    // entries are written first.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_VIEWSCALEVALUE_EVENT);
}
std::string PlayerPreference::ViewScaleValueForLua() const {
    HOT(ViewScaleValueForLua);
    return numberText(ViewScaleValue());
}
void PlayerPreference::set_ViewScaleValueForLua(std::string value) {
    HOT(set_ViewScaleValueForLua, value);
    // A text that is no number is logged, and the scale stays as it was.
    if (float scale; parseText(value, scale)) set_ViewScaleValue(scale);
    else logError("no scale of the view: " + value);
}

float PlayerPreference::BgVolume() const {
    HOT(BgVolume);
    // The volumes have no shared copy: without a character it is full volume, whatever the last
    // one had set.
    return noCharacter() ? 1 : get(character() + "BgVolume", 1.0f);
}
void PlayerPreference::set_BgVolume(float value) {
    HOT(set_BgVolume, value);
    // Matches the getter: nothing is stored under the id 0, and the sound manager isn't touched
    // either.
    if (noCharacter()) return;
    set(character() + "BgVolume", value);
    VySoundPlayerManager::Instance()->SetVolumeBGM(value);
}
float PlayerPreference::SoundVolume() const {
    HOT(SoundVolume);
    return noCharacter() ? 1 : get(character() + "SoundVolume", 1.0f);
}
void PlayerPreference::set_SoundVolume(float value) {
    HOT(set_SoundVolume, value);
    if (noCharacter()) return;
    set(character() + "SoundVolume", value);
    VySoundPlayerManager::Instance()->SetVolumeSFX(value);
}

bool PlayerPreference::DisagreeDisplayZhanShen() const {
    HOT(DisagreeDisplayZhanShen);
    return getFlag(character() + "DisagreeDisplayZhanShen", false);
}
void PlayerPreference::set_DisagreeDisplayZhanShen(bool value) {
    HOT(set_DisagreeDisplayZhanShen, value);
    // Stored before the messages go out, so listeners that ask the getter see the new choice. Two
    // messages follow, one for each kind of actor.
    setFlag(character() + "DisagreeDisplayZhanShen", value);
    // Summoned fighters are actors like other players.
    for (const auto kind : {emMapObjType::CRET_PET, emMapObjType::CRET_NETWORKPLAYER})
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_AVATAR_UPDATE, kind);
}
bool PlayerPreference::DisagreeDisplay2004Effect() const {
    HOT(DisagreeDisplay2004Effect);
    return getFlag(character() + "DisagreeDisplay2004Effect", false);
}
void PlayerPreference::set_DisagreeDisplay2004Effect(bool value) {
    HOT(set_DisagreeDisplay2004Effect, value);
    setFlag(character() + "DisagreeDisplay2004Effect", value);
    // Carries the value, unlike the message of ViewScaleValue, so listeners needn't read it back.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_DISAGREEDISPLAY2004EFFECT, value);
}
