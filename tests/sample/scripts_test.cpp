// The sample's own scripts, as the game starts them.
#include <filesystem>
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "engine/device/preferences.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/peer.hpp"
#include "tests/support/project.hpp"
#include "tests/support/replace.hpp"

namespace {

// Runs the sample's scripts in a real Lua engine with a pretended server: enter() plays its
// message, and stored keeps what the scripts send back to be saved.
class SampleScriptsTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        // Both bundles must be there before the engine starts, since its scripts come from the
        // first.
        packageOwn(VyLuaFileManager::luaBundleName, ".bytes");
        packageOwn("resourcesab/xmlmsg/xmlmsg.package", ".xml");
        VyLuaEngine::Instance()->StartLuaEngine({});
        const Callback<void(Ref<ICMD>, bool)> send = [this](const Ref<ICMD>& record, bool) {
            // Only the saved settings are kept; other records are dropped without being sent.
            if (const auto saved = record.as<msg::stCretClientSet>()) stored = saved->Data;
        };
        replace<&CMDFunc::Send>(send);
    }
    void TearDown() override {
        VyLuaEngine::Instance()->Destroy();
        // The replaced Send holds a pointer to this fixture, so it may not outlive the test. The
        // data cleared below belongs to singletons and would otherwise reach the next one.
        dropAllPatches();
        VyBaseData::ClearAllData();
        GameDBConfig::Instance()->m_PlayerGameSettingInfoDic.clear();
        thePreferences().clear();
        BundlesTest::TearDown();
    }
    void packageOwn(const std::string& bundle, const std::string& ending) {
        const auto project = projectFolder();
        TestFiles files;
        // The sources lie in a folder that is named like the bundle. Each keeps its name up to the
        // last dot and gets the new ending.
        for (const auto& file : std::filesystem::directory_iterator(project / "sample/content" / bundle))
            files.emplace_back(file.path().stem().string() + ending, readFile(file.path()));
        package(bundle, files);
    }
    static void enter(const Bytes& kept) {
        const auto message = make<msg::stCretClientSet>();
        message->Data = kept;
        // Goes in as bytes, so the message is also unpacked the way one from the connection would
        // be.
        MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes());
    }
    Bytes stored;  // by the server
};

TEST_F(SampleScriptsTest, TheServersSettingsBecomeThePlayers) {
    const auto settings = VyBaseData::GetData<VyPlayerSettingData>();
    const auto row = make<PlayerGameSettingInfo>();
    row->m_SettingIndex = static_cast<int>(PlayerGameSettingType::ShowBloodBar);
    GameDBConfig::Instance()->m_PlayerGameSettingInfoDic.set(row->m_SettingIndex, row);

    // Empty data stands for a character without a save, and the scripts answer by storing a full
    // set at once.
    enter({});  // a new character
    EXPECT_EQ(stored.size(), 304u);
    // The fallback is the opposite of what is expected, here and further down, so the value must
    // come from the settings themselves.
    EXPECT_TRUE(settings->GetPlayerSetting(PlayerGameSettingType::ShowBloodBar, false));
    EXPECT_TRUE(settings->GetPickupData(99) && !settings->GetPickupData(100));
    settings->SetGameSettingData(row->m_SettingIndex, false);
    settings->set_nProtect1Value(30);
    settings->SaveMsg();
    const Bytes first = stored;

    // The test goes on using the settings it fetched before, so clearing has to empty that object
    // and not put another in its place.
    VyBaseData::ClearAllData();
    enter({});  // another one
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.5f);
    enter(first);
    // The 30 set above is a percentage, read back as 0.3; the new character before it had 0.5.
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.3f);
    EXPECT_FALSE(settings->GetPlayerSetting(PlayerGameSettingType::ShowBloodBar, true));
    settings->SaveMsg();
    EXPECT_EQ(stored.substr(4), first.substr(4));  // but for the size of the save before
}

TEST_F(SampleScriptsTest, APanelHearsEventsOfEachKindUntilItEnds) {
    const auto scripts = VyLuaEngine::Instance()->mLuaEnv;
    // Covers the three ways to listen: told without a value, hear with the kind 'bool', and hear
    // with a number when no kind is named. What each of them needs to stop listening is gathered
    // in endings.
    scripts->run(R"(
        require 'WorldPanel'
        panel, heard = WorldPanel.class()(), ''
        panel.endings = {}
        panel:told(MessageEventType.STR_LAYERGROUP_UPDATE, function() heard = heard .. 'changed ' end)
        panel:hear(MessageEventType.STR_AUTOSTATE_UPDATE, function(on) heard = heard .. tostring(on) .. ' ' end, 'bool')
        panel:hear(MessageEventType.STR_SKILL_CAST, function(id) heard = heard .. id end))",
                 "test");
    const auto happen = [bus = Messenger::Instance()] {
        bus->BroadCastEventMsg(MessageEventType::STR_LAYERGROUP_UPDATE);
        bus->BroadCastEventMsg(MessageEventType::STR_AUTOSTATE_UPDATE, true);
        bus->BroadCastEventMsg(MessageEventType::STR_SKILL_CAST, 1001);
    };
    happen();
    scripts->run("for _, finish in ipairs(panel.endings) do finish() end", "test");
    // After the endings have run, a second round may add nothing to heard.
    happen();
    EXPECT_EQ(scripts->global("heard").text(), "changed true 1001");
}

TEST_F(SampleScriptsTest, AMessageThatOnlyALayoutDescribesComesThroughTheConnection) {
    loader->LOCAL_RES = true;
    bool loaded = false;
    VyXmlCmdBase::Instance()->LoadAllXmlMsgFile([&] { loaded = true; });
    waitFor([&] { return loaded; });
    const auto scripts = VyLuaEngine::Instance()->mLuaEnv;
    scripts->run(R"(
        local json = require 'rapidjson'
        LuaBridgeCtrl.listeners['375'] = function(text)
            local news = json.decode(text)
            found = news.name .. (news.finder + 1) .. ':' .. news.items[2].kind .. 'x' .. news.items[2].count
        end)",
                 "test");

    Peer peer;
    const auto engine = VyNetworkEngine::Instance();
    // The receiver is the same that enter() calls directly, but here the bytes come through a real
    // socket.
    engine->Connect("127.0.0.1", peer.port, on<&MsgReciveer::OnReceiveMsg>(MsgReciveer::Instance().get()));
    peer.accept();
    waitFor([&] { return engine->Connected(); });
    // "李白" in the servers' code page, then two kinds of items
    const std::string body = bytesOf("77 01  FE FF FF FF FF FF FF 7F  C0 EE B0 D7") + std::string(44, '\0') +
                             bytesOf("02 00 00 00  29 00 00 00 01 00  E9 03 00 00 05 00");
    // 4A is 74, the length of the body: 2 + 8 + 48 + 4 + 2 * 6. It has to change along with the
    // body.
    peer.send(bytesOf("4A 00 00 00 00 00") + body);
    waitFor([&] { return !scripts->global("found").isNil(); });
    EXPECT_EQ(scripts->global("found").text(), "李白9223372036854775807:1001x5");
    engine->Close();
    // The layouts belong to a singleton and would stay loaded for later tests.
    VyXmlCmdBase::Instance()->_XmlMsg.clear();
}

}  // namespace
