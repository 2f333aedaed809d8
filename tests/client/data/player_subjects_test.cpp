/*
 * Checks what the models of the player, the main city, the roles and the settings keep, and what
 * they tell others when messages, scripts or configuration texts reach them. The fixture replaces
 * each way out, such as notices, broadcasts, script calls, sent records and questions, with a
 * function that appends to one log. Tests compare that log as a whole, so both the order and the
 * number of the effects count. Some tests replace a way out once more to see the data passed
 * along. The last ones follow settings and screen layouts through storage, a logout and a change
 * of character.
 */
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/box_bunds_save_manager.hpp"
#include "client/data/player/main_city_data.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/json.hpp"
#include "engine/core/log.hpp"
#include "engine/device/preferences.hpp"
#include "engine/scene/application.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

/// Writes down what the models tell others.
class PlayerSubjectsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        thePreferences().clear();
        // Becomes the application's frame rate when default settings are applied, which the
        // settings test checks.
        UserInfo::Instance()->targetFrameRate_Min = 30;
        replace<&VyDataSubjectManager::Notify>(Callback<void(Ref<VyBaseData>, int, Value)>(
            [this](const Ref<VyBaseData>&, int type, const Value&) { log += std::to_string(type) + " "; }));
        // Name and first two arguments run together without a gap: strFightNumberChange59 is the
        // name with 5 and 9, not with 59. The third argument is left out.
        replace<&Messenger::broadcastForLua>(Callback<void(std::string, Value, Value, Value)>(
            [this](const std::string& name, const Value& a, const Value& b, const Value&) {
                log += name + toJson(a) + toJson(b) + " ";
            }));
        replace<&ClientQuestCmdScript::SendQuestClientData>(
            Callback<void(std::string)>([this](const std::string& call) { log += call + " "; }));
        // A record is written as its class name followed by its size in bytes, so a changed layout
        // shows up as a different number.
        replace<&CMDFunc::Send>(Callback<void(Ref<ICMD>, bool)>([this](const Ref<ICMD>& record, bool) {
            log += record->classOf().name + std::to_string(record->GetBytes().size()) + " ";
        }));
        replace<&MsgDlg::Show2>(Callback<void(std::string, MsgDlg::Action, std::string)>(
            [this](const std::string& question, const MsgDlg::Action&, const std::string&) { log += question + " "; }));
        // Gives the same text for each id, read at the time of the call. A test sets it to what
        // the next call should find; until then it is empty, as if the texts weren't loaded.
        replace<&LoadAllMessageXML::GetAllMessageText>(Callback<std::string(int)>([this](int) { return text; }));
    }
    void TearDown() override {
        thePreferences().clear();
        // Applying default settings lowers this to 30, which would otherwise carry over to later
        // tests.
        theApplication().targetFrameRate = 60;
        characterLeaves();
        SceneTest::TearDown();
    }
    std::string heard() { return std::exchange(log, ""); }

    std::string log;
    std::string text;
};

// Without a stored name the latest login wins, and Bob comes before Cat at the same time. A stored
// name wins over the time, and one that isn't in the list gives the first role, Ann, though she
// has the oldest login.
TEST_F(PlayerSubjectsTest, TheCharacterPlayedLastIsChosen) {
    const auto roles = VyBaseData::GetData<VyUserRoleData>();
    const auto reply = make<msg::stUserLoginRet>();
    // Four thousand million is beyond the signed 32-bit range; compared as signed numbers, Bob and
    // Cat would come out older than Ann.
    for (const auto& [name, time] : {std::pair("Ann", 5u), {"Bob", 4'000'000'000u}, {"Cat", 4'000'000'000u}}) {
        const auto role = make<msg::stSelectPlayerInfo>();
        role->szName = std::string(name);
        role->lastlogintime = time;
        reply->players.add(role);
    }
    const auto user = UserInfo::Instance();
    const auto chosenWhenLast = [&](const char* last) {
        PlayerPreference::Instance()->set_CurSelectPlayerName(last);
        // Set again before each reply, so that each one is handled as the answer to a
        // reconnection.
        user->m_bReConLoginSetrver = true;
        roles->OnUserLoginRet(reply);
        return user->m_strName;
    };
    EXPECT_EQ(chosenWhenLast(""), "Bob");
    EXPECT_EQ(chosenWhenLast("Cat"), "Cat");
    EXPECT_EQ(chosenWhenLast("Dan"), "Ann");
    heard();
    // An empty list must not wipe out the chosen name: the character is selected again with the
    // name from before, and one record is sent.
    reply->players.clear();
    EXPECT_EQ(chosenWhenLast(""), "Ann");  // the lost connection comes back all the same
    EXPECT_EQ(heard(), "stUserSelPlayer55 ");
    EXPECT_FALSE(roles->mRoleArray);

    const auto created = make<msg::stCreatePlayerCmdRet>();
    // This code alone brings up the message that the name is taken; the 5 below is passed over in
    // silence.
    created->errorcode = 186;
    roles->CreatePlayerCmdRet(created);
    created->errorcode = 5;
    roles->CreatePlayerCmdRet(created);
    EXPECT_EQ(heard(), "角色重名 ");
    const auto power = make<msg::stCretFightNumChange>();
    // Each score is reported as type 2, but just a rise from a known score is broadcast: 620 - 500
    // = 120. Neither the first score nor the drop to 600 counts as one.
    for (const u32 score : {500u, 620u, 600u}) {
        power->dwFightScore = score;
        roles->SetPlayerFight(power);
    }
    EXPECT_EQ(heard(), "2 STR_FightChange\"120\"null 2 2 ");
}

TEST_F(PlayerSubjectsTest, AbilitiesAndSoulsTellOfChanges) {
    const auto player = VyBaseData::GetData<VyPlayerBaseData>();
    // Lets the first block arrive without a predecessor to compare it with.
    player->m_stAbility = nullptr;
    // Each block is reported as type 0. The change is broadcast once, for the step from 5 to 9,
    // and before that block's own notice.
    for (const int attack : {5, 5, 9}) {
        const auto block = make<msg::stAbility>();
        block->nMaxDC = attack;
        player->OnAbilityRefresh(block);
    }
    EXPECT_EQ(heard(), "0 0 strFightNumberChange59 0 ");
    EXPECT_EQ(player->dicHeroData[emAbilityType::ABILITY_TYPE_MAXATK], 9);
    // The parts are separated by plus signs and stored under the name before the equals sign, with
    // the whole part as the value. The second a replaces the first.
    player->setBuyInfo("a=1+b=2+a=3");
    EXPECT_EQ(toJson(player->m_wuhunBuyInfoDic), R"({"a":"a=3","b":"b=2"})");
    EXPECT_TRUE(heard().starts_with("12 shuxingxitong_minabandakai(wuhun-0,13) shu"));
}

TEST_F(PlayerSubjectsTest, WhatScriptsHandOverIsKeptAndPassedOn) {
    using Text = std::optional<std::string>;
    using VyUGUI::VyUGUIHelper;
    // Replaces the fixture's version, because here the data handed over matters as well as the
    // type.
    replace<&VyDataSubjectManager::Notify>(
        Callback<void(Ref<VyBaseData>, int, Value)>([this](const Ref<VyBaseData>&, int type, const Value& what) {
            log += std::to_string(type) + ":" + toJson(what) + " ";
        }));
    replace<&VyLuaEngine::CallLuaBridgeFunction>(Callback<void(std::string, Text, Text, Text, Text)>(
        [this](const std::string& name, const Text&, const Text&, const Text&, const Text&) { log += name + " "; }));
    // Logs the name and answers with null, so the code under test also has to cope with a dialog
    // that doesn't open.
    replace<&VyUGUIHelper::GetDialog>(Callback<void(std::string, VyUGUIHelper::OnDialog, std::string)>(
        [this](const std::string& name, const VyUGUIHelper::OnDialog& then, const std::string&) {
            log += name + " ";
            then(nullptr);
        }));
    const auto scripts = make<ScriptEnvironment>();
    // These are globals of the script environment, which all the steps below share.
    scripts->run("player, own, city = VyPlayerBaseData(), VySimpFeatureData(), VyMainCityData()", "test");
    const std::string ask = "shuxingxitong_minabandakai";
    // Four souls, numbered 0 to 3, are each asked about with a second number that is 13 higher.
    const std::string souls =
        ask + "(wuhun-0,13) " + ask + "(wuhun-1,14) " + ask + "(wuhun-2,15) " + ask + "(wuhun-3,16) ";
    const auto rebirth = toJson(make<Jsonzhuansheng1Data>());
    // The steps build on each other and can't be reordered. An update of neigong is silent before
    // the first init, and later it passes on the old record, level 2, while the model already
    // holds level 3. The red dots are requested at level 70 but not at 69. In a list such as 3+x+5
    // the part that is no number becomes 0.
    const struct {
        std::string script, told;
    } steps[] = {
        {"player:neigongUpdate{level = 1}", ""},  // there is nothing to compare it with
        {"player:neigongUIInit{level = 2, nowExperience = 7}", R"(5:{"level":2,"nowExperience":7} )"},
        {"player:neigongUpdate{level = 3} assert(player.m_JsonNeigongData.level == 3)",
         R"(4:{"level":2,"nowExperience":7} )"},
        {"player:zhuanshengUIinit(Jsonzhuansheng1Data())", "6:" + rebirth + " "},
        {"player:zhuanshengUpdate(Jsonzhuansheng1Data())", "7:" + rebirth + " RequestRedDots "},
        {"player:Xiuwei{overplusCount = 2}", R"(8:{"playerLevel":0,"overplusCount":2} )" + ask + "(zhuansheng-0,6) "},
        {"player:lunhuiUIInit{level = 1}", R"(9:{"level":1,"nowExperience":0,"playerLevel":0} )"},
        {"player:lunhuiUIUpdate{level = 2, nowExperience = 3, playerLevel = 4}",
         R"(10:{"level":2,"nowExperience":3,"playerLevel":4} )"},
        {"player:lunhuiXiuwei(player.m_JsonLunhuiData)", R"(11:{"level":2,"nowExperience":3,"playerLevel":4} )"},
        {"player:initWuhunInfo({level = 1}, 2)", "13:2 "},
        {"player:updateWuhunInfo({level = 5}, 2) assert(player.m_jsonWuhunDataDic:Get(2).level == 5)", "14:2 " + souls},
        {"player:ClearData() assert(player.m_jsonWuhunDataDic.Count == 0 and player.m_xiuweiData)", ""},

        {"own:OnPlayerPKModelUpdate(3) own:OnSafeZoneTypeUpdate(2) own:OnRefGoldData()", "4:3 6:2 5:null "},
        {"UserInfo.Instance.m_nLevel = 69 own:OnRefLevelData()", "8:null "},
        {"UserInfo.Instance.m_nLevel = 70 own:OnRefLevelData()", "RequestRedDots 8:null "},
        {"own:OnLevelUp()", "8:null "},  // no dialog without the main screen

        {"city:AddAlerticon(4, 'm') city:RemoveAlerticonMsg(4, 'm') assert(city:GetAlerticonMsgCount(4) == 0)",
         R"(0:[4,"m"] )"},
        {"city:SendControlMsg('a') assert(city.m_ControlMsgQueue[0] == 'a')", R"(1:"a" )"},
        {"city:OnGotTreasure('b') city:MapItemPick('c') city:SendBuyDrugItem(true)", R"(2:"b" 3:"c" 4:true )"},
        {"city:FunctionLingQuSuccess(2) city:SendBtnName('d') city:SendItemIconForLua{'e'}", R"(6:2 8:"d" 12:["e"] )"},
        {"city:Systemlevelup('3+x+5') city:Systemlevelup('')", "7:[3,0,5] 7:[] "},
        {"city:CheckCanlevelUpSysytem() city:CallWelcome()", "checkCanlevelUpSysytem() Dialoghuanying "},
        {"city:xyblTPSMsg('') city:xyblTPSMsg('f')", R"(Dialogxingyunbaolv 11:"f" )"},
        {"city:AddOpenFunctionID(5) assert(city:FunctionIsOpen(5) and not city:FunctionIsOpen(6))", ""},
        {"city:SetBossWaBaoData{'g'} assert(city:GetBossWaBaoData()[0] == 'g')", ""},
        {"city:ClearData() assert(not city:FunctionIsOpen(5) and not city:GetBossWaBaoData() and #city.m_ControlMsgQueue == 1)",
         ""},
    };
    // Clearing is partial, which the assertions in the scripts pin down: the player loses the
    // wuhun table but keeps m_xiuweiData, and the city forgets opened functions and boss data but
    // keeps its queued control message.
    for (const auto& [script, told] : steps) {
        scripts->run(script, script);
        EXPECT_EQ(heard(), told) << script;
    }
    scripts->close();
}

TEST_F(PlayerSubjectsTest, RewardsComeFromWhateverTheTextsSay) {
    const auto city = VyBaseData::GetData<VyMainCityData>();
    // With an empty text there are no names to count, so the state must lead to 0 and not to a
    // failure.
    city->xyblBtnStateInfo("a=5");  // the texts aren't there yet
    EXPECT_EQ(city->xyblCount1, 0);
    // The text sorts names into two groups: a and b, then c. The counts are therefore 5 + 6 = 11
    // and 7, which the next line packs into 1107. The d belongs to no group and the e has no
    // number, so neither counts.
    text = "a-b+c";
    city->xyblBtnStateInfo("a=5+b=6+c=7+d=8+e");
    EXPECT_EQ(city->xyblCount1 * 100 + city->xyblCount2, 1107);

    // Entries are separated by ^ and their fields by plus signs. The second and third break off
    // early, and their remaining fields have to stay at their defaults.
    text = "10+20+1+w-m-t+open+0+what+Shop^11+21+1+w^12";
    // The first element is skipped. After "1=1" and a bare "2", entry 2 is the current one.
    city->SetFunctionLingQuData({"header", "1=1", "2"});
    EXPECT_EQ(city->m_CurFunctionLingQuData->FunctionIndex, 2);
    // The image name is the third part of "w-m-t"; the second entry has just "w" there, so its
    // name is empty.
    EXPECT_EQ(city->m_FunctionLingQuDataHash[1]->DaoShiImageName, "t");
    EXPECT_EQ(city->m_FunctionLingQuDataHash[2]->DaoShiImageName, "");
    EXPECT_EQ(city->m_FunctionLingQuDataHash[3]->FirstOpenLevel, 12);
    // Without texts the current entry has to go, rather than remain from the call before.
    text = "";
    city->SetFunctionLingQuData({});
    EXPECT_FALSE(city->m_CurFunctionLingQuData);

    using enum emAddAlerticonType;
    // A repeated message moves to the end instead of being listed twice, so m, m, n, m leaves n,
    // m.
    for (const char* name : {"m", "m", "n", "m"}) city->AddAlerticon(emAddFriend, name);
    EXPECT_EQ(toJson(city->GetAlerticonMsg(emAddFriend)), R"(["n","m"])");
    heard();
    city->UpdateBossOwnerData(7, "Ann", 65999);
    // The time is divided by 1000 and cut off, not rounded: 65999 becomes 65.
    EXPECT_EQ(city->GetStrBossOwnerName(7)->OwnerTime, 65);
    // An empty name removes the owner, and the broadcast then carries two nulls.
    city->UpdateBossOwnerData(7, "", 0);
    EXPECT_FALSE(city->GetStrBossOwnerName(7));
    EXPECT_EQ(heard(), "STR_UPDATEMonsterGuiShu\"Ann\"65 STR_UPDATEMonsterGuiShunullnull ");
}

TEST_F(PlayerSubjectsTest, SettingsAreSavedOnceTheServersAreKnown) {
    const auto settings = make<VyPlayerSettingData>();
    // Before the defaults are applied, changes are dropped without a notice. They aren't caught up
    // on either: switch 1 of the recovery data is still off further down.
    settings->SetGameSettingData(5, true);  // there are no switches yet
    settings->SetConvenientRecoveryData(1, true);
    EXPECT_FALSE(settings->GetConvenientRecoveryData(1));
    EXPECT_EQ(heard(), "");
    settings->DefaultSettings();
    EXPECT_EQ(heard(),
              "PlayerSettingChangeSkillModel"
              "falsenull ControlShengdianSet() ");
    EXPECT_EQ(theApplication().targetFrameRate, 30);
    // Until this is set nothing is sent, as the log after the defaults shows.
    settings->m_bReceived = true;
    settings->SaveMsg();
    // A second save has the same size as the first, so saving must not add to the data of the save
    // before.
    settings->SaveMsg();
    EXPECT_EQ(heard(), "stCretClientSet311 stCretClientSet311 ");
    EXPECT_EQ(settings->m_CurPlayerSettingData->m_CretClientSettingInfo->nSize, 304);

    // One notice for four calls: the second 5 changes nothing, and 100 and -1 are outside the
    // switches.
    for (const int index : {5, 5, 100, -1}) settings->SetGameSettingData(index, true);
    EXPECT_EQ(heard(), "PlayerSettingValueChange5true ");
    EXPECT_TRUE(settings->GetConvenientRecoveryData(0));
    EXPECT_FALSE(settings->GetConvenientRecoveryData(1));
    // An index beyond the data reads as off.
    EXPECT_FALSE(settings->GetConvenientRecoveryData(20));

    const auto tables = GameDBConfig::Instance();
    const auto row = make<PlayerSettingPickupInfo>();
    tables->m_PlayerSettingPickupInfoDic.set(1, {});
    // The table is keyed by pickup type first and by drop id second. The row has default values,
    // which hide the drop.
    tables->m_PlayerSettingPickupInfoDic[1].set(9, row);
    EXPECT_FALSE(settings->GetDisplayByDropId(9, PlayerSettingPickupType::emItem));
    // Neither id has a row, and without one a drop is picked up. The same holds for id 9 under a
    // type that has no rows.
    for (const int drop : {0, 8}) EXPECT_TRUE(settings->GetPickupByDropId(drop, PlayerSettingPickupType::emItem));
    EXPECT_TRUE(settings->GetPickupByDropId(9, PlayerSettingPickupType::emLongBi));
    // The tables are a shared instance, so the made-up row must not stay for other tests.
    tables->m_PlayerSettingPickupInfoDic.clear();

    std::string told;
    const LogSinkHandle sink([&](LogLevel, const std::string& line) { told += line; });
    // A setting without a row returns the default passed in. Asked twice, it is logged once; told
    // would otherwise hold the line two times.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(isSettingOn(static_cast<PlayerGameSettingType>(99), true));
    EXPECT_EQ(told, "mydb_PlayerSettingGame has no row 99: what the player chooses there changes nothing");
}

TEST_F(PlayerSubjectsTest, EachCharacterHasItsOwnControlsAndSettings) {
    const auto current = BoxBundsSaveManager::Instance();
    const auto files = BoxBundsFileManager::Instance();
    const auto settings = VyBaseData::GetData<VyPlayerSettingData>();
    // The id has to be set first, since both managers load what is stored for the current one.
    const auto enter = [&](i64 id) {
        UserInfo::Instance()->m_dwUserOnlyId = id;
        current->InitPlayerPrefs();
        files->InitPlayerFile();
    };
    enter(1);
    // Entries are told apart by the second number, the ObjIndex. The third call replaces this
    // entry, although its ItemIndex differs, and puts the new one at the end, so the list reads 5,
    // 7.
    current->SetPlayerPrefs(1, 7, "1", "2", "3");
    current->SetPlayerPrefs(2, 5, "0", "0", "0");
    current->SetPlayerPrefs(2, 7, "4", "5", "6");  // moved again
    // Hands the manager its own list, which must come through unchanged; the text in moved shows
    // that it does.
    current->SetPlayerFile(current->boxBoundsSaveDatas);
    current->SavePlayerPrefs();
    const auto layout = make<BoxBoundsFileData>();
    layout->FileName = "左手";
    layout->boxBoundsSaveDatas = current->boxBoundsSaveDatas;
    layout->AddRangeCurSaveData();
    files->AddPlayerFileDefaultValue(layout);
    files->SavePlayerFile();
    settings->DefaultSettings();
    // Set as a percentage and read back as a fraction: 30 becomes 0.3 for character 1, while
    // character 2 gets the default of 0.5.
    settings->set_nProtect1Value(30);
    settings->InitPlayerPreference();

    // What character 1 gets back further down must thus come from storage and not from memory.
    VyBaseData::ClearAllData();  // logout
    enter(2);
    EXPECT_TRUE(current->boxBoundsSaveDatas.empty() && files->boxBoundsFileDatas.empty());
    settings->DefaultSettings();
    settings->InitPlayerPreference();
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.5f);

    enter(1);
    const std::string moved = R"([{"ItemIndex":2,"ObjIndex":5,"CustomX":"0","CustomY":"0","CustomZ":"0"},)"
                              R"({"ItemIndex":2,"ObjIndex":7,"CustomX":"4","CustomY":"5","CustomZ":"6"}])";
    EXPECT_EQ(toJson(current->boxBoundsSaveDatas), moved);
    EXPECT_EQ(toJson(files->boxBoundsFileDatas[0]->boxBoundsSaveDatas), moved);
    EXPECT_EQ(files->boxBoundsFileDatas[0]->FileName, "左手");
    EXPECT_EQ(PlayerPreference::Instance()->LowHpAutomaticUseItem1(), 0.3f);

    for (const char* damaged : {"?", "W251bGxd", "e30=", "W3siSXRlbUluZGV4"}) {  // [null], {}, half an array
        // This is the key of character 1, who was entered last, so the damaged text is what the
        // next call loads.
        thePreferences().set<std::string>("1SavePlayerPrefs", damaged);
        EXPECT_THROW(current->InitPlayerPrefs(), Error) << damaged;
        // The text has to be read completely before the list is replaced. A failure then leaves
        // the two entries loaded earlier in place.
        EXPECT_EQ(current->boxBoundsSaveDatas.size(), 2);
    }
}

}  // namespace
