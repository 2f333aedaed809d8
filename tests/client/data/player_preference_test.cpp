/*
 * Checks under which keys the player's settings are stored, and what is read when the character
 * changes, when there is none and when scripts use the same store. The user's id, 1234 in the
 * fixture, is part of many keys, so a new id changes what the same settings object returns. The
 * store is shared by the tests and is therefore emptied before and after each one.
 */
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_prefs_tool.hpp"
#include "client/data/player/user_info.hpp"
#include "engine/device/credentials.hpp"
#include "engine/device/device.hpp"
#include "engine/device/preferences.hpp"
#include "tests/support/scene_test.hpp"

namespace {

class PlayerPreferenceTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        thePreferences().clear();
        UserInfo::Instance()->m_dwUserOnlyId = 1234;
    }
    void TearDown() override {
        thePreferences().clear();
        SceneTest::TearDown();
    }
    Ref<PlayerPreference> settings = make<PlayerPreference>();
};

// The keys are irregular and have to stay so, or existing entries would no longer be found: the id
// comes before some names and after others, and the default skill has the id alone as its key.
TEST_F(PlayerPreferenceTest, EntriesLieWhereEarlierInstallationsLeftThem) {
    settings->set_AutomaticPickupDrugs(false);
    settings->set_SpecialTaskGuideDo773(true);
    settings->set_AutomaticPickupExpLevel(7);
    settings->set_RoleCreateTime(5'000'000'000);
    settings->set_theQID("12");
    settings->SetDefaultSkillID(2004);
    // The default of 9 tells a stored 0 from a missing entry.
    EXPECT_EQ(thePreferences().get<int>("1234AutomaticPickupDrugs", 9), 0);
    EXPECT_EQ(thePreferences().get<int>("SpecialTaskGuideDo7731234"), 1);
    EXPECT_EQ(thePreferences().get<int>("1234AutomaticPickupExpLevel"), 7);
    // Five thousand million doesn't fit into 32 bits; the time is stored as text.
    EXPECT_EQ(thePreferences().get<std::string>("RoleCreateTime1234"), "5000000000");
    EXPECT_EQ(thePreferences().get<std::string>(theDevice().programFolder + "QID"), "12");
    EXPECT_EQ(thePreferences().get<int>("1234"), 2004);
    EXPECT_EQ(settings->RoleCreateTime(), 5'000'000'000);

    UserInfo::Instance()->m_dwUserOnlyId = 5;  // another character
    // This and the next two are defaults, since nothing is stored under id 5.
    EXPECT_TRUE(settings->AutomaticPickupDrugs());
    EXPECT_EQ(settings->RoleCreateTime(), -1);
    EXPECT_EQ(settings->GetDefaultSkillID(), 1000u);
    thePreferences().set("5AutomaticPickupDrugs", 2);
    EXPECT_FALSE(settings->AutomaticPickupDrugs());  // only 1 is on
}

TEST_F(PlayerPreferenceTest, WithoutACharacterTheLastSoundSettingsCount) {
    settings->set_PlaySound(false);
    settings->set_ViewScaleValueForLua("1.5");
    settings->set_BgVolume(0.5f);
    // Id 0 means that no character is there. Sound and scale then return what was last set, but a
    // volume set in this state isn't kept. Character 5 gets the default instead of the last value,
    // and 1234 still has its own 0.5.
    UserInfo::Instance()->m_dwUserOnlyId = 0;
    EXPECT_FALSE(settings->PlaySound());
    EXPECT_EQ(settings->ViewScaleValue(), 1.5f);
    settings->set_BgVolume(0.25f);
    EXPECT_EQ(settings->BgVolume(), 1);
    UserInfo::Instance()->m_dwUserOnlyId = 5;
    EXPECT_TRUE(settings->PlaySound());
    UserInfo::Instance()->m_dwUserOnlyId = 1234;
    EXPECT_EQ(settings->BgVolume(), 0.5f);
}

TEST_F(PlayerPreferenceTest, ScriptsShareTheStoreWithTheClient) {
    using Tool = PlayerPrefsTool;
    settings->set_theQID("12");
    EXPECT_EQ(Tool::GetString(theDevice().programFolder + "QID"), "12");
    Tool::SetInt("1234AutomaticPickupExpLevel", 7);
    EXPECT_EQ(settings->AutomaticPickupExpLevel(), 7);

    Tool::SetFloat("zoom", 2);  // whole, and a float all the same after it was written
    Tool::SetString("motto", "前进");
    Tool::Save();
    // Reads the file into a separate object, so the values must really have been written and not
    // just kept in memory.
    const Preferences nextRun(theDevice().persistentFolder + "/preferences.json");
    EXPECT_EQ(nextRun.get<float>("zoom"), 2);
    EXPECT_EQ(nextRun.get<std::string>("motto"), "前进");

    Tool::DeleteKey("zoom");
    EXPECT_EQ(Tool::GetFloat("zoom"), 0);
    EXPECT_TRUE(Tool::HasKey("motto"));
    Tool::DeleteAll();
    EXPECT_FALSE(Tool::HasKey("motto"));
    EXPECT_EQ(Tool::GetInt("1234AutomaticPickupExpLevel"), 0);
}

TEST_F(PlayerPreferenceTest, SomeAreReadOnceInEachRun) {
    EXPECT_EQ(settings->TargetFrameRate(), 60);
    EXPECT_EQ(settings->theAccountName(), "");
    // Changing the store behind the object's back has no effect on values it has already read; a
    // new object sees them.
    thePreferences().set("TargetFrameRate", 30);
    thePreferences().set<std::string>(theDevice().programFolder + "AccountName", "Ann");
    EXPECT_EQ(settings->TargetFrameRate(), 60);
    EXPECT_EQ(settings->theAccountName(), "");
    EXPECT_EQ(make<PlayerPreference>()->TargetFrameRate(), 30);
    EXPECT_EQ(make<PlayerPreference>()->theAccountName(), "Ann");
}

TEST_F(PlayerPreferenceTest, PasswordsLeaveThePlainStore) {
    const std::string key = theDevice().programFolder + "Password";
    thePreferences().set<std::string>(key, "old");
    // Reading an old entry also moves it: afterwards the plain store no longer has the key. New
    // passwords go to the credentials directly.
    EXPECT_EQ(settings->thePassword(), "old");
    EXPECT_FALSE(thePreferences().has(key));
    settings->set_thePassword("new");
    EXPECT_EQ(theCredentials().get(key), "new");
    EXPECT_FALSE(thePreferences().has(key));
    settings->set_thePassword("");
    EXPECT_EQ(settings->thePassword(), "");
}

}  // namespace
