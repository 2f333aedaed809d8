// Guides, the chat, what players are told of their gains, and the developers' tools that need no screen.
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/crc32.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/panels/developer/developer_tools.hpp"
#include "client/panels/guide/guide_actions.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/panels/hero_attibute_change_manager.hpp"
#include "client/panels/social/chat_data.hpp"
#include "engine/core/clock.hpp"
#include "tests/support/fake_host.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Scene tests whose thread counts as the main one. The guides, the chat and the gains live in
// shared instances that outlast a test, so the tests below empty them or load an empty list before
// they end.
class PanelsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        thisIsTheMainThread();
    }
};

// Guide 1 shows "a" while it isn't complete; guide 2 shows "b" once 1 is complete and 2 isn't.
// What is shown is collected through the Lua action's hook, so no script has to run.
TEST_F(PanelsTest, GuidesFollowEachOtherAndAreOverForGood) {
    const auto guides = VyGuideManager::Instance();
    std::string shown;
    VyGuideActionLua::onBindLua = [&](const Ref<VyGuideActionLua>&, const std::string& script, const std::string&) {
        shown += script;
    };
    guides->LoadFile(R"([
        {"id": 1, "eventType": [{"class": "VyGuideEventIsComplete", "id": 1}],
         "actionType": {"class": "VyGuideActionLua", "strLuaScript": "a"}},
        {"id": 2, "eventType": [{"class": "VyGuideEventIsComplete", "id": 1, "isComplete": true},
                                {"class": "VyGuideEventIsComplete", "id": 2}],
         "actionType": {"class": "VyGuideActionLua", "strLuaScript": "b"}}])");
    // The notice about DataCustom makes the manager choose a guide, as after a login. What was
    // shown is handed over and emptied, so that each check sees its own step.
    const auto choose = [&] {
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataCustom>(), 0, {});
        return std::exchange(shown, "");
    };
    PlayerPreference::Instance()->set_GuideCompleteId(0);
    EXPECT_EQ(choose(), "a");
    // Completing a guide makes the manager choose again at once, without a notice: "b" is there
    // before choose() is called.
    guides->setGuideDataIsComplete(1, true);
    EXPECT_EQ(std::exchange(shown, ""), "b");
    // Clear drops the running state but not what was completed, so "b" and not "a" comes next. The
    // id 99 belongs to no guide and must do no harm.
    guides->Clear();
    guides->setGuideDataIsComplete(99, true);
    EXPECT_EQ(choose(), "b") << "the next login";

    EXPECT_THROW(guides->LoadFile(R"([{"id": 3, "actionType": {"class": "SceneObject"}}])"), Error);
    EXPECT_EQ(guides->lstData.size(), 2) << "a broken file changes nothing";
    guides->LoadFile("[]");
    // The hook is static and refers to the local `shown`, so it must be emptied before the test
    // returns.
    VyGuideActionLua::onBindLua = {};
}

// Guide 1 marks 3 as open whenever it is complete, and guide 2 marks it complete whenever it is
// open, so the choosing would never end by itself. The manager has to stop and say so in one line.
TEST_F(PanelsTest, GuidesThatUndoEachOtherCostALogLine) {
    const auto guides = VyGuideManager::Instance();
    guides->LoadFile(R"([
        {"id": 1, "eventType": [{"class": "VyGuideEventIsComplete", "id": 3, "isComplete": true}],
         "actionType": {"class": "VyGuideSetComplete", "id": 3, "isComplete": false}},
        {"id": 2, "eventType": [{"class": "VyGuideEventIsComplete", "id": 3, "isComplete": false}],
         "actionType": {"class": "VyGuideSetComplete", "id": 3, "isComplete": true}},
        {"id": 3, "actionType": {"class": "VyGuideActionBreakGuide", "id": 3}}])");
    int lines = 0;
    // Adds one for a log line with "circle" in it and zero for others, so unrelated lines don't
    // disturb the count.
    const LogSinkHandle log([&](LogLevel, const std::string& line) { lines += line.find("circle") != line.npos; });
    // One line per login: the second round must report again, and no more than once, so the count
    // equals the number of logins.
    for (const int logins : {1, 2}) {
        PlayerPreference::Instance()->set_GuideCompleteId(0);
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataCustom>(), 0, {});
        EXPECT_EQ(lines, logins);
    }
    guides->Clear();

    // Here 120 guides without conditions each complete themselves. That is a long run of changes
    // within one choice, but none is undone, so the count must stay at 2.
    std::string many;  // side by side they are no circle
    for (int id = 1; id <= 120; ++id)
        many += formatText(
            R"(,{{"id": {0}, "actionType": {{"class": "VyGuideSetComplete", "id": {0}, "isComplete": true}}}})",
            {std::to_string(id)});
    guides->LoadFile("[" + many.substr(1) + "]");
    PlayerPreference::Instance()->set_GuideCompleteId(0);
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataCustom>(), 0, {});
    EXPECT_EQ(lines, 2);
    guides->Clear();
    guides->LoadFile("[]");
}

// Sixty lines go in. The chat keeps 21, and as the oldest are dropped first these are 39 to 59, so
// index 0 holds "39". The log of a conversation has its own, larger limit of 51.
TEST_F(PanelsTest, TheChatKeepsTheNewestLines) {
    const auto chat = VyBaseData::GetData<VyChatData>();
    const auto logs = ChatLogManger::Instance();
    UserInfo::Instance()->m_strName = "Ann";
    for (int i = 0; i < 60; ++i) {
        // Odd lines go from Bob to Ann, even ones from Ann to Bob.
        const auto line = make<Chat>();
        (i % 2 ? line->PlayerName : line->TargetName) = "Bob";
        (i % 2 ? line->TargetName : line->PlayerName) = "Ann";
        line->ChatMsg = std::to_string(i);
        chat->AddChatMsg(line);
        logs->BuffChatData(line);
    }
    EXPECT_EQ(chat->chatData.size(), 21);
    EXPECT_EQ(chat->chatData[0]->ChatMsg, "39");
    // Both directions share one queue, whose key is the checksum of the player's name followed by
    // the other's. Two queues of 30 would show here as a wrong size.
    const auto both = logs->GetTargetQueue(CRC32::GetCRC32("AnnBob"));
    ASSERT_TRUE(both);
    EXPECT_EQ(both->size(), 51);
    // Clearing the chat must empty the logs of ChatLogManger too, though they belong to another
    // instance.
    chat->ClearData();
    EXPECT_TRUE(chat->chatData.empty() && logs->BuffChatLog.empty());
}

// A warrior is told of health and attack; the 9 of nMaxMP and the 4 of nMaxMC are in the same
// record but must not be mentioned.
TEST_F(PanelsTest, GainsThatMatterToTheCallingAreTold) {
    const auto manager = HeroAttibuteChangeManager::Instance();
    manager->Clear();
    UserInfo::Instance()->job = emJobType::WARRIOR_JOB;
    std::string told;
    // The callback refers to the local `told`, and this fixture has no TearDown of its own to
    // remove it, so the patches are dropped before the test ends.
    replace<&HeroAttibuteChangeManager::NotifyToUI>(
        Callback<void(HeroAttibuteChangeManager::Gains)>([&](const HeroAttibuteChangeManager::Gains& gains) {
            for (const auto& gain : gains) told += gain->abilityStr + " ";
        }));
    const auto now = make<msg::stAbility>();
    now->nMaxHP = 50;
    now->nMaxMP = 9;
    now->nMaxDC = 3;
    now->nMaxMC = 4;
    VyBaseData::GetData<VyPlayerBaseData>()->dicHeroData = {};
    manager->addRefreshAbilityItem(now);
    EXPECT_EQ(told, "") << "what it has is no gain";
    // The same record brings nothing at first, and its full values, +50 and +3, once the clock has
    // moved on by 4. The test's clock stands still otherwise, so this step is what makes the
    // difference.
    theClock().advance(4);
    manager->addRefreshAbilityItem(now);
    EXPECT_EQ(told, "生命 +50 攻击上限 +3 ");
    dropAllPatches();
    manager->Clear();
}

// "long" runs for 250 ms, about half a millisecond and another 250 ms, and is told as 500. Its
// line comes as an error, marked with "!", while those of the plain watch don't.
TEST_F(PanelsTest, WatchesTellWhatTookTime) {
    std::string told;
    const LogSinkHandle sink(
        [&](LogLevel level, const std::string& text) { told += (level == LogLevel::Error ? "!" : "") + text + "; "; });
    const auto timer = CodeTimer::Instance();
    timer->StartWatch("any");
    timer->StartWatchCode("long");
    theClock().advance(0.25);
    // Starting a running watch again must not set it back, or "long" would end with 250.
    timer->StartWatchCode("long");  // goes on
    timer->StartWatchCode("short");
    // About 0.49 ms, which is less than a whole millisecond, so "short" ends without a line.
    theClock().advance(1.0 / 2048);
    timer->EndWatchCode("short");
    theClock().advance(0.25);
    // The second "long" and the second "short" have ended already and must add nothing.
    for (const char* name : {"long", "long", "short"}) timer->EndWatchCode(name);
    // The plain watch goes by no name: it began as "any" and ends as "one". Ending it again a
    // second later still tells 500, because it stopped here.
    timer->EndWatch("one");
    theClock().advance(1);
    timer->EndWatch("stopped");
    EXPECT_EQ(told, "!Watch : long :500; Watch : one :500; Watch : stopped :500; ");
}

TEST_F(PanelsTest, TheChannelIsAskedForEverythingOnceThePlayerIsIn) {
    // The host is shared by the whole program, so the old one is kept and put back at the end.
    const auto before = theNativeHost();
    const auto host = FakeHost::install();
    std::string told;
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { told += text + "; "; });
    make<SceneObject>("test")->add<VySdkProxy::Test>();
    frames(1);
    // Each step waits for the answer to the one before: Login is asked for only after SdkInit was
    // answered, and the rest only after Login.
    EXPECT_EQ(host->takeCalls(), "SdkInit ");
    host->says("SdkInit", "true");
    EXPECT_EQ(host->takeCalls(), "Login ");
    host->says("Login", "{}");
    const std::string calls = host->takeCalls();
    std::size_t at = 0;
    for (const char* next :
         {"ShowFloat", "HideFloat", "SelectServer", "\"s1\"", "CreateRole", "\"1\"", "SelectRole", "EnterGame",
          "LevelUp", "UpdateUserGoods", "GetDeviceInfo", "GetDeviceStatus", "GetNetWorkChanged", "Pay", "Logout",
          "ExitGame", "TBLoginDistribution", "TBwithdrawal", "PellanGetRealNameInfo"}) {
        // Searching from the last find checks the order, and lets other text, such as further
        // arguments, stand in between.
        at = calls.find(next, at);
        ASSERT_NE(at, std::string::npos) << next << " in " << calls;
    }
    host->says("Logout", "false");
    host->says("GetNetWorkChanged", "2");
    for (const char* line :
         {"TestScene Start;", "initRet: True;", "loginRet: ", "Logout: False;", "GetNetWorkChanged: 2;"})
        EXPECT_NE(told.find(line), std::string::npos) << line;
    theNativeHost() = before;
}

}  // namespace
