/*
 * Runs the client's request functions and compares what they hand to CMDFunc::Send with expected
 * text. SetUp puts a callback in place of Send that writes the command id and the non-zero members
 * of each record to `sent`, and take() hands that text over and empties it, so a test calls, takes
 * and compares. The large table goes through Lua, the other tests call C++ directly. UserInfo is
 * shared state: several requests fill in members from it, and one of its flags silences some of
 * them.
 */
#include <iterator>
#include <set>
#include <sstream>
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "engine/core/json.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using Global = ClientQuestCmdGlobal;

/// Keeps what is sent instead of sending it: the id and the members that aren't zero.
class RequestsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // The tests write names, ids, the group and the reconnect flag into this shared instance.
        // Without the reset, a flag left by one test would decide what the next one sends.
        resetMembers(*UserInfo::Instance());
        const Callback<void(Ref<ICMD>, bool)> send = [this](const Ref<ICMD>& record, bool) {
            // Four hex digits, a space and the closing zero take six of the eight bytes, as in
            // "0902 ". snprintf would cut a longer id short instead of writing past the end.
            char id[8];
            // The id is read from the record's bytes, so a record of the right type with the wrong
            // command in its bytes fails as well.
            std::snprintf(id, sizeof id, "%04X ", ClientCmdBase::idOf(record->GetBytes()));
            // The record is put into words during the call and not kept, because records are
            // pooled and a later request may fill the same one again.
            sent += id + members(*record);
        };
        replace<&CMDFunc::Send>(send);
    }
    void TearDown() override {
        // The callback put in place of Send holds `this`, so it has to go while the fixture still
        // exists, and before the scene is taken down.
        dropAllPatches();
        SceneTest::TearDown();
    }
    // Lists a record's fields as "name=value " in the order of its class. Nested records are
    // flattened by calling itself with a longer path, so sex inside siFeature inside playerinfo
    // becomes playerinfo.siFeature.bytesex=1. Fields that have a getter are left out.
    static std::string members(Object& record, const std::string& path = "") {
        std::string all;
        for (const Field& f : record.classOf().fields) {
            if (f.getter) continue;
            const Value value = f.get(&record);
            const std::string name = path + std::string(f.name);
            // A nested record with nothing but zeros adds no text at all, not even its name. A
            // missing one isn't an ICMD here and falls through to the JSON below, where it becomes
            // "null".
            if (const auto inner = dynamic_cast<ICMD*>(value.object())) {
                all += members(*inner, name + ".");
                continue;
            }
            // Turning null into nothing lets missing objects, and arrays of them such as
            // [null,null], pass the test for zero on the next line.
            const std::string text = replaced(toJson(value), "null", "");
            // Text made up of these characters counts as zero: 0, an empty string, [] or [0,0,0].
            // One other character keeps the whole value, so [1,0,0] is printed with its zeros. A
            // string that reads "0" is dropped like the number.
            if (text.find_first_not_of("0,[]\"") == std::string::npos) continue;
            // Strings lose their outer quotes but keep JSON's escapes inside: "Ann" in quotes,
            // five characters, gives the three from index 1. Whoever compares text with quotes or
            // backslashes must escape it the same way.
            all += name + "=" + (text[0] == '"' ? text.substr(1, text.size() - 2) : text) + " ";
        }
        return all;
    }
    // Emptying on reading means that a comparison sees just what was sent since the last one, and
    // that one wrong request doesn't spoil the next case.
    std::string take() { return std::exchange(sent, ""); }

    std::string sent;
};

// Splits at white space and forgets the order, so the table needn't follow the order of a record's
// fields. A multiset keeps repeats, so a request sent twice differs from one sent once.
std::multiset<std::string> wordsOf(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

// The values differ from one another so that the expected text shows which member was used: 9 is
// the temporary id, 8 the lasting one, 4 the group.
TEST_F(RequestsTest, SayWhatTheServerExpects) {
    const auto user = UserInfo::Instance();
    user->m_strOpenId = "ann@7";
    user->m_strName = "Ann";
    user->m_uTempID = 9;
    user->m_dwUserOnlyId = 8;
    user->m_nGroupID = 4;
    // Pairs of a Lua statement and the words it must send; an empty text means that nothing may be
    // sent, as for a player's name with # or *. Members that end up zero don't appear on the
    // right. Some numbers change on the way: the sort type 257 arrives as 1, what a byte keeps of
    // it (257 - 256), page 3 goes out as 2 in ConsignChangePage and ActionCenterChangePage, and
    // the gold 4294967295 beside a traded item is -1 in 32 unsigned bits.
    const std::pair<const char*, const char*> cases[] = {
        // The world
        {"stClientIsReady()", "0902"},
        {"CreatePlayer('a#b', 2, 1)", ""},
        {"CreatePlayer('a*', 2, 1)", ""},
        {"CreatePlayer('ab', 2, 1)",
         "2C01 szAccount=ann@7 playerinfo.szName=ab playerinfo.btCountryID=1 playerinfo.siFeature.bytesex=1 playerinfo.siFeature.bytejob=2"},
        {"stCretAttack(1, 2, cell, 5)",
         "3202 dwTmpId=5 dwMagicID=1 dwHitMagicID=2 stTarget.dwtmpid=5 stTarget.xDes=3 stTarget.yDes=4"},
        {"stPickItem(1, 2, 3)", "A002 i64Id=1 wX=2 wY=3"},
        {"stToNpcVisit(1, cell)", "2804 dwtempid=1 xDes=3 yDes=4"},
        {"stQuestSubmit{m_TaskType = 2, m_StrRet = 'f'}", "0109 questType=2 funcname=f byteShoeOne=1"},
        {"SetPKModel(2)", "A702 btPkModel=2"},
        {"SendChatCmd(1, 'hi', 'Bob', '', 3)",
         "3902 szName=Ann i64SrcOnlyId=8 szTargetName=Bob btChatType=1 szZeroChatMsg=hi"},
        {"stCretGetChatItemMsg(1, 2, 5)", "C802 i64OnlyID=1 i64ItemId=2"},
        {"BackGuildHouse()", "1A09 type=1 data=hanghuizhudi_enter"},
        {"stGuildStartJindi('1001')", "1A09 type=1 data=startFighting(jindiStatr`,1001)"},
        // Items
        {"DestoryPackageItem(1)", "0D03 i64id=1"},
        {"DiscardPackageItem(1)", "3D03 i64id=1"},
        {"UsePackageItem(1)", "6C02 i64id=1 dwCretOwnerTempId=9 dwCretTmpId=9"},
        {"ResortPackageItem()", "0503"},
        {"ResortStorageItem()", "0603"},
        {"SplitPackageItem(1, 2)", "0F03 i64Id=1 nCount=2"},
        {"ChangePackageItemPos(5, 300, 1)",
         "0703 i64Id=5 srcLocation.btLocation=3 srcLocation.btIndex=300 destLocation.btLocation=3 destLocation.btIndex=1"},
        {"EquipPackageItem(item)",
         "0703 i64Id=6 srcLocation.btLocation=3 srcLocation.btIndex=5 destLocation.btLocation=1 destLocation.btIndex=4"},
        {"UnLoadEquipPackageItem(item)",
         "0703 i64Id=6 srcLocation.btLocation=1 srcLocation.btIndex=11 destLocation.btLocation=3 destLocation.btIndex=5"},
        {"PutWareHousePackageItem(item)",
         "0703 i64Id=6 srcLocation.btLocation=7 srcLocation.btIndex=11 destLocation.btLocation=2"},
        {"TakeOffWareHousePackageItem(item)",
         "0703 i64Id=6 srcLocation.btLocation=7 srcLocation.btIndex=11 destLocation.btLocation=3"},
        {"SetShortCuts(5, 1, 201)",
         "9A02 shortcuts.id=5 shortcuts.type=1 shortcuts.btShortCuts=201 shortcuts.btRow=201 old_row=255 old_col=255"},
        {"DelShortCuts(5, 1, 201)",
         "9B02 short_cuts.id=5 short_cuts.type=1 short_cuts.btShortCuts=201 short_cuts.btRow=201"},
        // Friends and teams
        {"RelationGetList(2)", "010A btType=2"},
        {"stRelationOperate(2, 'Bob')", "030A iType=2 szName=Bob"},
        {"RelationAddAnswerQuery('Bob', true)", "060A szName=Bob boAgree=1"},
        {"RelationDelete(1, 2, 'Bob')", "0A0A iType=1 i64OnlyId=2 szName=Bob"},
        {"RelationSearchFriend('Bob')", "0C0A szName=Bob"},
        {"CretViewEquip(1, 'Bob', 2)", "1203 btType=1 btViewType=2 szName=Bob"},
        {"stCreatTeam()", "0128"},
        {"stLeaveTeam(1)", "0328 i64OnlyId=1"},
        {"stKickTeam(1)", "0528 i64KickOutOnlyId=1"},
        {"stTeamJionTeam('Bob', 1, 2)", "0728 szName=Bob btJob=1 dwLevel=2"},
        {"sendMasterAgreeRefuse('Bob', 1)", "0828 szName=Bob boAllow=1 dwGroupId=4 szMasterName=Ann"},
        {"sendGetTeamInfo(1)", "0928 dwGroupId=1"},
        {"stDissolveTeam()", "0C28"},
        {"stChangeMaster('Bob')", "1028 szName=Bob"},
        {"stChangeMasterRet('Bob')", "1128 szName=Bob szMasterName=Bob boAllow=1"},
        {"SetGroupState(1)", "2028 btType=1"},
        // Guilds
        {"stCreatGuild(1, 'a', 'b')", "012A btOPType=1 szGuildName=a szGuildNotice=b"},
        {"stGetGuildList(1, 2)", "042A btType=1 dwPageNum=2"},
        {"stAskJionGuild('a', 1, 2, 3, 4, 'b')", "062A szName=a btSex=1 btJob=2 dwLevel=3 boOnline=4 szGuildName=b"},
        {"stGuildMasterDealAskJion('a', 'b', 'c', 1, 2, 3)",
         "082A szJoinName=a szMasterName=b szGuildName=c dwGuildId=1 boAllow=2 btErrorCode=3"},
        {"stGetCurGuildInfo(1, 2)", "092A btType=1 dwGuildId=2"},
        {"stGetGuildMember(1, 2, 3)", "0B2A dwPageNum=1 btType=2 boShowOffLine=3"},
        {"stChangeGuildAliaName(1, 'a', 'b')", "0D2A btType=1 szName=a szAliaName=b"},
        {"stChangeGuildPowerLvl('a', 1)", "0F2A szName=a dwPowerLvl=1"},
        {"stCancelAskJionGuild('a', 'b')", "112A szName=a szGuildName=b"},
        {"stGetApplyGuildList()", "122A"},
        {"stChangeGuildNotice(1, 2, 'a', 3)", "142A btType=1 dwLevel=2 szGuildNotice=a dwAutoJoinLvl=3"},
        {"stGuildMemberLeave(1, 'a', 'b')", "162A btType=1 szName=a szMasterName=b"},
        {"stGetGuildAlia()", "172A"},
        {"stAddGulidDiplomacy(1, 'a')", "1B2A btType=1 szGuildName=a"},
        {"stGetGulidDiplomacyList(1)", "1D2A btType=1"},
        {"stDelGuildDiplomacy(1, 'a')", "1F2A btType=1 szGuildName=a"},
        {"stSendGuildFightList{1, 2}", "212A guilds=[1,2]"},
        {"stGetGuildAskJionUser(1)", "222A nPage=1"},
        {"stGetGuildDiplomacyTypeNum()", "242A"},
        {"stChangeGuildExp(1, 2, 3, 'a')", "262A btType=1 dwGuild=2 dwAdd=3 szEvent=a"},
        {"stChangeGuildDediction(1, 2)", "272A dwDayGuildDedication=1 dwGuildDedication=2"},
        {"stChangeGuildFlag(1, 2)", "282A dwGuildId=1 dwAdd=2"},
        {"stChangeGuildKillBoss(1, 2, 3)", "292A btType=1 dwGuildId=2 dwAdd=3"},
        {"stGetGuildSelfInfo()", "2E2A"},
        {"GlobalGuildLevelUp(1, 2, 3)", "312A i64Onlyid=1 dwGuildId=2 nAdd=3"},
        {"stGuildBanMaster(1, 'a')", "332A btType=1 szDesc=a"},
        {"stGuildVoteBanMaster(1)", "352A btVote=1"},
        {"stGuildInviteInter(1, 'a')", "402A nError=1 szName=a"},
        {"stGlobalGuildInviteInterRet('a', 'b', true)", "412A szName=a szGuildName=b btAgree=1"},
        {"stGlobalGuildEventView(1)", "442A dwGuildId=1"},
        {"stDonateEquip(1, 2)", "012B i64ItemId=1 dwStoreId=2"},
        {"stViewGuildPackage(1)", "032B dwStoreId=1"},
        {"stWantGetGuildPackageItem(1)", "052B i64ItemId=1"},
        {"stWantGetGuildPackageItemToPlayer{i64ItemID = 1}", "062B item.i64ItemID=1"},
        {"stGuidMasterDestroyItem(1)", "082B i64ItemId=1"},
        {"stGuildDonateItemLog()", "0A2B"},
        {"stGuildAddGold(1, 'a')", "0C2B nAddGold=1 szLuaFunc=a"},
        {"CreatMinGlobalGuild(1, 'a')", "012C btOPType=1 szGuildName=a"},
        {"GlobalMinGuildGetAskJoinList()", "0C2C"},
        {"GlobalMinGuildInviteInter('a')", "192C szName=a"},
        {"GlobalMinGuildInviteInterRet('a', 'b', true)", "1A2C szName=a szGuildName=b btAgree=1"},
        {"GlobalMinGuildInviteInterRet('', 'b', true)", ""},
        {"GlobalMinGuildInviteInterRet('a', '', true)", ""},
        {"GlobalMinGuildReady(true)", "1B2C isready=1"},
        // Mail, rankings, markets, trade
        {"MailQuery()", "0108"},
        {"MailQueryDetail(1)", "0308 dwMailID=1"},
        {"MailGetItem(1, 2)", "0708 dwMailID=1 i64itemid=2"},
        {"DeleteMail(false, 7)", "0808 dwMailIDs=[7,0,0,0,0,0,0,0,0,0]"},
        {"DeleteMail(true, 7)", "0808 bodeleteAll=1"},
        {"GetRankingListTopTen(1, 2)", "1620 nRankType=1 nPage=2"},
        {"CMDFunc.Send(GetConsignSearchCmdForLua(), false)", "011F sortType=[1,0,0]"},
        {"SendConsignSearchCmd(257, 2, 3, 4, 5, 'a', 2)",
         "011F sortType=[1,2,3] wType=4 wSubType=5 szName=a btBlur=1 btConsignType=2"},
        {"stConsignSearch(4, 5, 2)", "011F sortType=[4,0,0] wType=5 btBlur=1 btConsignType=2"},
        {"findConsignSearch(4, 'a', 2)", "011F sortType=[4,0,0] szName=a btBlur=1 btConsignType=2"},
        {"ConsignChangePage(3, 1)", "021F nPage=2 btType=1"},
        {"stConsignRecord('a')", "181F szName=a"},
        {"ConsignBuyItem(2)", "061F dwIndex=2"},
        {"ConsignTakeMyItem(2)", "0A1F dwIndex=2 btType=1"},
        {"ActionCenterChangePage(3)", "030C pageIndex=2"},
        {"AuctionCenterViewMySales()", "080C"},
        {"AuctionCenterDiscontinueSells(1)", "0A0C index=1"},
        {"AuctionCenterBuy(1, 2)", "0E0C Index=1 BuyCount=2"},
        {"AuctionCenterDonate(1, 2)", "120C itemOnlyId=1 Count=2"},
        {"AuctionCenterViewDonate()", "160C"},
        {"AuctionCenterCancelDonate(1)", "180C itemOnlyId=1"},
        {"AuctionCenterViewSyntheticGoods(3)", "1B0C pageNum=3"},
        {"AuctionBidding(1, 2)", "1D0C Id=1 Price=2"},
        {"TradeRequestEnDecoder(1, 2)", "0104 dwMeID=1 dwTargetID=2"},
        {"TradeResponseEncoder(true)", "0204 boAgree=1"},
        {"AddTradeItem(item)",
         "0404 dwAddPlayerId=9 dwGold=4294967295 nNum=20 Item.i64ItemID=6 Item.dwCount=20 Item.Location.btLocation=7 Item.Location.btIndex=11"},
        {"AddTradeGold(1, 2)", "0404 dwAddPlayerId=9 dwGold=1 dwRmbGold=2"},
        {"RemoveTradeItem(1)", "0904 i64ItemID=1 dwAddPlayerId=9"},
        {"LockTrade(true)", "0804 dwTmpID=9 bLock=1"},
        {"CommitTrade()", "0504 dwTmpId=9 szName=Ann"},
        {"CancelTrade('Bob')", "0604 btType=1 szName=Bob"},
        {"MallGetAllItem()", "3F04"},
        {"MallBuyItem(1, 2, 3, 4)", "3E04 dwBaseID=1 nCount=2 btType=3 btCostType=4"},
        {"sendFCMmsg(true)", "FE02 boAutiAddicted=1"},
    };
    const auto scripts = make<ScriptEnvironment>();  // most have no other caller
    // Lua looks up free names in _ENV, and `requests` serves as that table: cell, item and CMDFunc
    // are its own, other names are found in ClientQuestCmdGlobal through __index. That lets the
    // cases be written without a prefix. Lua's usual globals can't be reached from there unless
    // they are added to it.
    scripts->run(R"(
        cell, item = {xIndex = 3, yIndex = 4}, VyItem()
        item.m_Item = {i64ItemID = 6, dwCount = 20, Location = {btLocation = 7, btIndex = 11}}
        item.m_ItemBase = {m_btEquipStation = 5}
        requests = setmetatable({cell = cell, item = item, CMDFunc = CMDFunc}, {__index = ClientQuestCmdGlobal}))",
                 "test");
    // EXPECT rather than ASSERT, so that one wrong request doesn't hide those after it; the call
    // is printed to tell them apart.
    for (const auto& [call, expected] : cases) {
        // The local _ENV holds for this one chunk, so it has to stand in front of every call anew.
        // The space at its end parts it from the statement.
        scripts->run(std::string("local _ENV = requests ") + call, call);
        EXPECT_EQ(wordsOf(take()), wordsOf(expected)) << call;
    }
    scripts->close();
}

// Both requests use command 1A09, and the second sets no data. If its record came back from the
// pool with the old text in it, "secret" would show up, since members() prints a string that isn't
// empty.
TEST_F(RequestsTest, PooledRecordsTellNothingOfTheirLastUse) {
    ClientQuestCmdScript::Instance()->SendQuestClientData("secret");
    // Compared without wordsOf, so here the order of the fields and the space at the end count
    // too.
    EXPECT_EQ(take(), "1A09 type=1 data=secret ");
    Global::stGuildMoveCity(3, 4, 5);
    EXPECT_EQ(take(), "1A09 type=5 ");
}

TEST_F(RequestsTest, NobodyIsInvitedWithoutATeam) {
    // The group is still zero after SetUp, which means no team. The call then sends 0128, the same
    // request as stCreatTeam, and no invitation.
    Global::stInviteTeam("Bob");
    UserInfo::Instance()->m_nGroupID = 4;
    Global::stInviteTeam("Bob");
    // Both calls are read at once, which also shows their order and that no 0A28 came from the
    // first.
    EXPECT_EQ(take(), "0128 0A28 szName=Bob ");
}

// The position has a negative part to show that the sign survives. The value of ncura isn't
// compared, but members() leaves zeros out, so finding its name proves that it was filled in.
TEST_F(RequestsTest, StepsCarryTheirCheckValueAndEndWithTheConnection) {
    const auto step = [] { Global::stMapMoveObj({3, -2}, emMoveType::emMove_Run, EFaceDir::RightDown, 1); };
    step();
    // Reads `sent` directly so that the message can still print it on failure; the take() below
    // then clears it for the second half.
    EXPECT_TRUE(sent.starts_with("1E02 dir=3 btsetp=1 ncurx=3 ncury=-2 ncura=")) << sent;
    take();
    // From here on steps, attacks and picking up must send nothing. The three calls are checked by
    // a single take(), and the next SetUp clears the flag.
    UserInfo::Instance()->m_bReConLoginSetrver = true;
    step();
    Global::stCretAttack(1000, 0, {1, 1}, 5);
    Global::stPickItem(1, 2, 3);
    EXPECT_EQ(take(), "");
}

// With a voice id the message goes out as JSON in which other than ASCII characters are escaped;
// with an empty one, as in the table's SendChatCmd, it goes as plain text. The smiley is U+1F600,
// beyond 16 bits, so it needs a pair: 1F600 - 10000 = F600, which gives D800 + 3D = D83D and DC00
// + 200 = DE00.
TEST_F(RequestsTest, VoiceMessagesArePlainAscii) {
    Global::SendChatCmd(emChatType::CHAT_TYPE_WORLD, "a\"中😀", "", "v\\1", 3);
    // The chat text is JSON already and members() puts it through toJson once more. The expected
    // text takes the same way and loses its outer quotes too, or the backslashes wouldn't match.
    const std::string json = toJson(std::string(R"({"voiceID":"v\\1","voicetime":3,"msg":"a\"\u4E2D\uD83D\uDE00"})"));
    EXPECT_NE(take().find("szZeroChatMsg=" + json.substr(1, json.size() - 2)), std::string::npos);
}

// Rings can go to place 6 or 7. An empty place wins over a taken one, then the lower grade worn
// there, and 6 wins a tie. The ring's own station doesn't choose between the two.
TEST_F(RequestsTest, ARingGoesWhereItHelpsMost) {
    // Sets just what the choice may look at: the place, both as location and as equip station, the
    // kind 2, and the grade.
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
        // Asking the map for a place without a ring creates an empty Ref there, which is how
        // "nothing worn" is answered.
        return worn[static_cast<int>(place)];
    };
    replace<&PackageController::GetEquipItemByEquipPosition>(look);
    EXPECT_EQ(Global::isLRPosition(ring(7, 1)), 6);
    worn[6] = ring(6, 2);
    // Place 6 holds grade 2 and 7 is empty, so 7 is chosen though the ring names 6.
    EXPECT_EQ(Global::isLRPosition(ring(6, 1)), 7);
    worn[7] = ring(7, 1);
    // Now both are taken, with grades 2 and 1, and the weaker ring at 7 is the one to replace.
    EXPECT_EQ(Global::isLRPosition(ring(6, 1)), 7);
    worn[7] = ring(7, 2);
    EXPECT_EQ(Global::isLRPosition(ring(7, 1)), 6);
    // A station other than 6 and 7 comes back as it is, whatever is worn.
    EXPECT_EQ(Global::isLRPosition(ring(0, 1)), 0);
}

}  // namespace
