// The sample's own scripts, as the game starts them.
#include <filesystem>
#include "client/classes.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "engine/device/preferences.hpp"
#include "tests/support/bundles_test.hpp"

namespace {

class SampleScriptsTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        addClientClasses();
        const std::string scripts = VyLuaFileManager::luaBundleName;
        const auto project = std::filesystem::path(__FILE__).parent_path().parent_path().parent_path();
        TestFiles files;
        for (const auto& file : std::filesystem::directory_iterator(project / "sample/content" / scripts))
            files.emplace_back(file.path().stem().string() + ".bytes", readFile(file.path()));
        package(scripts, files);
        VyLuaEngine::Instance()->StartLuaEngine({});
        const Callback<void(Ref<ICMD>, bool)> send = [this](const Ref<ICMD>& record, bool) {
            if (const auto saved = record.as<msg::stCretClientSet>()) stored = saved->Data;
        };
        setPatch(hot<&CMDFunc::Send>, Value(send).as<Ref<Callable>>());
    }
    void TearDown() override {
        VyLuaEngine::Instance()->Destroy();
        dropAllPatches();
        VyBaseData::ClearAllData();
        GameDBConfig::Instance()->m_PlayerGameSettingInfoDic.clear();
        thePreferences().clear();
        BundlesTest::TearDown();
    }
    static void enter(const Bytes& kept) {
        const auto message = make<msg::stCretClientSet>();
        message->Data = kept;
        MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes());
    }
    Bytes stored;  // by the server
};

TEST_F(SampleScriptsTest, TheServersSettingsBecomeThePlayers) {
    const auto settings = VyBaseData::GetData<VyPlayerSettingData>();
    const auto row = make<PlayerGameSettingInfo>();
    row->m_SettingIndex = static_cast<int>(PlayerGameSettingType::ShowBloodBar);
    GameDBConfig::Instance()->m_PlayerGameSettingInfoDic.set(row->m_SettingIndex, row);

    enter({});  // a new character
    EXPECT_EQ(stored.size(), 304u);
    EXPECT_TRUE(settings->GetPlayerSetting(PlayerGameSettingType::ShowBloodBar, false));
    EXPECT_TRUE(settings->GetPickupData(99) && !settings->GetPickupData(100));
    settings->SetGameSettingData(row->m_SettingIndex, false);
    settings->set_nProtect1Value(30);
    settings->SaveMsg();
    const Bytes first = stored;

    VyBaseData::ClearAllData();
    enter({});  // another one
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.5f);
    enter(first);
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.3f);
    EXPECT_FALSE(settings->GetPlayerSetting(PlayerGameSettingType::ShowBloodBar, true));
    settings->SaveMsg();
    EXPECT_EQ(stored.substr(4), first.substr(4));  // but for the size of the save before
}

}  // namespace
