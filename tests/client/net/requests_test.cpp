#include "client/classes.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "engine/core/json.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using Global = ClientQuestCmdGlobal;

/// Keeps what is sent instead of sending it: the class and the members that aren't zero.
class RequestsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        addClientClasses();
        resetMembers(*UserInfo::Instance());
        const Callback<void(Ref<ICMD>, bool)> send = [this](const Ref<ICMD>& record, bool) {
            record->GetBytes();  // it must be possible to send it
            sent += record->classOf().name + members(*record) + " ";
        };
        replace<&CMDFunc::Send>(send);
    }
    void TearDown() override {
        dropAllPatches();
        SceneTest::TearDown();
    }
    static std::string members(Object& record) {
        std::string all;
        for (const Field& f : record.classOf().fields) {
            if (f.getter) continue;
            const Value value = f.get(&record);
            std::string text = value.isNil() ? "" : toJson(value);
            if (const auto inner = dynamic_cast<ICMD*>(value.object())) text = members(*inner);
            if (text.find_first_not_of("0,[]\"") == std::string::npos) continue;
            all += (all.empty() ? "" : ",") + std::string(f.name) + "=" + text;
        }
        return "{" + all + "}";
    }
    std::string take() { return std::exchange(sent, ""); }

    std::string sent;
};

TEST_F(RequestsTest, SayWhatTheServerExpects) {
    const auto user = UserInfo::Instance();
    user->m_strName = "Ann";
    user->m_uTempID = 9;
    const struct {
        std::function<void()> ask;
        std::string expected;
    } cases[] = {
        {[] { Global::ConsignChangePage(1, emSearchType::em_Consignment_SearchMySell); },
         "stConsignChangePage{btType=1} "},
        {[] { Global::ActionCenterChangePage(3); }, "ActionCenterChangePage{pageIndex=2} "},
        {[] { Global::AuctionCenterViewSyntheticGoods(3); }, "AuctionCenterViewSyntheticGoods{pageNum=3} "},
        {[] { Global::DeleteMail(false, 7); }, "stMailDeleteMail{dwMailIDs=[7,0,0,0,0,0,0,0,0,0]} "},
        {[] { Global::DeleteMail(true, 7); }, "stMailDeleteMail{bodeleteAll=1} "},
        {[] {
             Global::findConsignSearch(emConsignSortType::eConsign_Level_Desc, "x",
                                       emConsignSellType::Sell_Consign_All);
         },
         "stConsignSearch{szName=\"x\",btBlur=1,sortType=[4,0,0],btConsignType=2} "},
        {[] { Global::RelationAddAnswerQuery("Bob", true); }, "stRelationAddAnswerQuery{szName=\"Bob\",boAgree=1} "},
        {[] { Global::stChangeMasterRet("Bob"); },
         "stGlobalGroupChangeMasterRet{szName=\"Bob\",szMasterName=\"Bob\",boAllow=1} "},
        {[] { Global::GlobalMinGuildInviteInterRet("", "x", true); }, ""},
        {[] { Global::SetShortCuts(5, 0, 201); },
         "stSetShortCuts{shortcuts={id=5,btShortCuts=201,btRow=201},old_row=255,old_col=255} "},
        {[] { Global::ChangePackageItemPos(5, 300, 1); },
         "stCretProcessingItem{i64Id=5,srcLocation={btLocation=3,btIndex=300},destLocation={btLocation=3,btIndex=1}} "},
        {[] { Global::CommitTrade(); }, "stCommitTrade{dwTmpId=9,szName=\"Ann\"} "},
        {[] { Global::stGetGuildDiplomacyTypeNum(); }, "stGlobalGuildGetDiplomacyTypeNum{} "},
        {[] { Global::CreatePlayer("a#b", emJobType::MAGE_JOB, emSexType::Male); }, ""},
        {[] { Global::CreatePlayer("ab", emJobType::MAGE_JOB, emSexType::Male); },
         "stCreatePlayerCmd{playerinfo={szName=\"ab\",btCountryID=1,siFeature={bytesex=1,bytejob=2}}} "},
    };
    for (const auto& [ask, expected] : cases) {
        ask();
        EXPECT_EQ(take(), expected);
    }
}

TEST_F(RequestsTest, PooledRecordsTellNothingOfTheirLastUse) {
    ClientQuestCmdScript::Instance()->SendQuestClientData("secret");
    EXPECT_EQ(take(), "stQuestClientData{type=1,data=\"secret\"} ");
    Global::stGuildMoveCity(3, 4, 5);
    EXPECT_EQ(take(), "stQuestClientData{type=5} ");
}

TEST_F(RequestsTest, NobodyIsInvitedWithoutATeam) {
    Global::stInviteTeam("Bob");
    UserInfo::Instance()->m_nGroupID = 4;
    Global::stInviteTeam("Bob");
    EXPECT_EQ(take(), "stGlobalCreateGroup{} stGlobalInviteJoinGroup{szName=\"Bob\"} ");
}

TEST_F(RequestsTest, StepsCarryTheirCheckValueAndEndWithTheConnection) {
    const auto step = [] { Global::stMapMoveObj({3, -2}, emMoveType::emMove_Run, EFaceDir::RightDown, 1); };
    step();
    EXPECT_TRUE(sent.starts_with("stCretMove{dir=3,btsetp=1,ncurx=3,ncury=-2,ncura=")) << sent;
    take();
    UserInfo::Instance()->m_bReConLoginSetrver = true;
    step();
    Global::stCretAttack(1000, 0, {1, 1}, 5);
    Global::stPickItem(1, 2, 3);
    EXPECT_EQ(take(), "");
}

TEST_F(RequestsTest, VoiceMessagesArePlainAscii) {
    Global::SendChatCmd(emChatType::CHAT_TYPE_WORLD, "a\"中😀", "", "v\\1", 3);
    const std::string json = R"({"voiceID":"v\\1","voicetime":3,"msg":"a\"\u4E2D\uD83D\uDE00"})";
    EXPECT_NE(take().find("szZeroChatMsg=" + toJson(json)), std::string::npos);
}

TEST_F(RequestsTest, ARingGoesWhereItHelpsMost) {
    const auto ring = [](int place, int grade) {
        const auto item = make<VyItem>();
        item->m_Item = make<msg::stItem>();
        item->m_Item->Location = make<msg::stItemLocation>();
        item->m_Item->Location->btIndex = place;
        item->m_ItemBase = make<ItemBase>();
        item->m_ItemBase->m_btItemType = 2;
        item->m_ItemBase->m_btEquipStation = place;
        item->m_ItemBase->m_nItemjieNum = grade;
        return item;
    };
    std::map<int, Ref<VyItem>> worn;
    const Callback<Ref<VyItem>(emEquipPosition)> look = [&](emEquipPosition place) {
        return worn[static_cast<int>(place)];
    };
    replace<&PackageController::GetEquipItemByEquipPosition>(look);
    EXPECT_EQ(Global::isLRPosition(ring(7, 1)), 6);
    worn[6] = ring(6, 2);
    EXPECT_EQ(Global::isLRPosition(ring(6, 1)), 7);
    worn[7] = ring(7, 1);
    EXPECT_EQ(Global::isLRPosition(ring(6, 1)), 7);
    worn[7] = ring(7, 2);
    EXPECT_EQ(Global::isLRPosition(ring(7, 1)), 6);
    EXPECT_EQ(Global::isLRPosition(ring(0, 1)), 0);
}

}  // namespace
