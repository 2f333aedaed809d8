/*
 * Feeds serialized messages to the dispatcher and checks what reaches the Lua scripts, the tips
 * and the player's data. The fixture swaps the script and tip functions for callbacks that append
 * to one log in the order of the calls. The receive method builds a message, passes its bytes to
 * MsgReciveer and returns the log, leaving it empty for the next message. An expected string
 * therefore also fixes whether the scripts or the tip come first.
 */
#include "client/content/lua/lua_engine.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/ranking.hpp"
#include "client/protocol/messages/records/relation.hpp"
#include "client/protocol/messages/records/team.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "tests/support/peer.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

/// What the scripts and the player are told of a message.
class HandlersTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // UserInfo is one shared instance, so a name or team set by an earlier test would
        // otherwise still be there.
        resetMembers(*UserInfo::Instance());
        using Text = std::optional<std::string>;
        const Callback<void(std::string, Value, Value, Value, Value)> record =
            [this](const std::string& function, const Value& id, const Value& what, const Value&, const Value&) {
                log += function + " " + std::to_string(id.integer()) + " " + what.object()->classOf().name + " ";
            };
        // Keeps 60 characters of the first argument and 20 of the second, so expectations can't
        // see a difference further on.
        const Callback<void(std::string, Text, Text, Text, Text)> text =
            [this](const std::string& function, const Text& a, const Text& b, const Text&, const Text&) {
                log += function + " " + a.value_or("").substr(0, 60) + " " + b.value_or("").substr(0, 20) + " ";
            };
        const Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)> tip =
            [this](const std::string& tips, TipManager::MessageItemType, FontColor, bool) { log += "(" + tips + ") "; };
        replace<&VyLuaEngine::CallLuaBridgeFunctionStruct>(record);
        replace<&VyLuaEngine::CallLuaBridgeFunction>(text);
        replace<&TipManager::ShowTip>(tip);
    }
    void TearDown() override {
        // The callbacks hold a pointer to this fixture, so they have to go before it does.
        dropAllPatches();
        SceneTest::TearDown();
    }
    template<class M> std::string receive(const std::function<void(M&)>& fill = [](M&) {}) {
        const auto message = make<M>();
        fill(*message);
        // Going through the bytes covers writing, the lookup by id and reading as well as the
        // handler itself.
        MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes());
        return std::exchange(log, "");
    }
    std::string log;
};

using namespace msg;

TEST_F(HandlersTest, ScriptsGetWhatTheirScreensShow) {
    EXPECT_EQ(receive<stLockTrade>(), "OnMsg 2052 stLockTrade ");
    EXPECT_EQ(receive<stGlobalGuildEventViewRet>().substr(0, 34), "OnMsg stGlobalGuildEventViewRet {\"");
    // The 65 characters take in the dialog, the function and the start of the data, parted by
    // backquotes.
    EXPECT_EQ(receive<stGetRankTopTen>().substr(0, 65),
              "OnMsgProcessing DialogRankList`DialogRankList_stGetRankTopTen`{\"b");
    // With an error code the scripts are told nothing at all.
    EXPECT_EQ(receive<stGetRankTopTen>([](auto& m) { m.btErrorCode = 1; }), "");
}

TEST_F(HandlersTest, OnlyAnswersThatLetThePlayerInSetTheTeam) {
    const auto user = UserInfo::Instance();
    user->m_strName = "Ann";
    user->m_dwUserOnlyId = 5;
    const auto invited = [this](u8 allow, u8 error, const char* master) {
        return receive<stGlobalInviteJoinGroupRet>([&](auto& m) {
            m.boAllow = allow;
            m.btErrorCode = error;
            m.szMasterName = std::string(master);
            m.dwGroupId = 7;
        });
    };
    // Only the end is compared, which leaves open what the scripts were told before the tip.
    EXPECT_TRUE(invited(0, 0, "Bob").ends_with("(对方拒绝了您的组队邀请) "));
    invited(1, 1, "Bob");  // the team was full
    invited(1, 0, "Ann");  // the inviter hears of it, too
    // boAllow is left unset here, so the answer doesn't count as a yes and the team stays 0.
    receive<stGlobalAskForJoinGroupRet>([](auto& m) { m.dwGroupId = 7; });
    EXPECT_EQ(user->m_nGroupID, 0u);
    // The bracketed prefix is dropped from the name: [12区]Bob is shown as [Bob].
    EXPECT_TRUE(invited(1, 0, "[12区]Bob").ends_with("(您已加入[Bob]的队伍) "));
    EXPECT_EQ(user->m_nGroupID, 7u);

    // Id 6 is another member, whose leaving must not touch the player's own team; 5 is the player
    // and clears it.
    receive<stGlobalLeaveGroupRet>([](auto& m) { m.i64LeaveOnlyId = 6; });
    EXPECT_EQ(user->m_nGroupID, 7u);
    receive<stGlobalLeaveGroupRet>([](auto& m) { m.i64LeaveOnlyId = 5; });
    EXPECT_EQ(user->m_nGroupID, 0u);
}

TEST_F(HandlersTest, ScriptsFindTheirOwnTeamAsTheAnswerLeftIt) {
    const auto user = UserInfo::Instance();
    user->m_dwUserOnlyId = 5;
    // Takes the place of the fixture's callback and reads the team at the moment of the call, so
    // the log shows whether m_nGroupID changed before or after the scripts were told.
    replace<&VyLuaEngine::CallLuaBridgeFunctionStruct>(Callback<void(std::string, Value, Value, Value, Value)>(
        [&](auto&&...) { log += "team " + std::to_string(user->m_nGroupID) + " "; }));
    EXPECT_EQ(receive<stGlobalCreateGroupRet>([](auto& m) { m.dwGroupId = 7; }), "team 7 ");
    // When the player is thrown out, the scripts still see team 7; when the player leaves, the
    // team is cleared before they are told.
    EXPECT_EQ(receive<stGlobalMasterKickOutRet>([](auto& m) { m.i64KickOutOnlyId = 5; }), "(您已被请离队伍) team 7 ");
    EXPECT_EQ(receive<stGlobalLeaveGroupRet>([](auto& m) { m.i64LeaveOnlyId = 5; }), "team 0 ");
    // Of somebody else's team they hear before the player is in it.
    EXPECT_EQ(receive<stGlobalAskForJoinGroupRet>([](auto& m) { m.boAllow = 1, m.dwGroupId = 8; }), "team 0 ");
    EXPECT_EQ(user->m_nGroupID, 8u);
}

TEST_F(HandlersTest, WhatBecameOfAFriendshipIsSaid) {
    // The initializers run in order and each receive empties the log, so no row holds text of
    // another. Where there is a tip, it follows the script call.
    const std::pair<std::string, std::string> cases[] = {
        {receive<stRelationGetListRet>(), "OnMsg 522 stRelationGetListRet "},
        {receive<stRelationAddRet>(), "OnMsg 1034 stRelationAddRet "},
        {receive<stRelationAddRet>([](auto& m) { m.btErrorCode = 7; }), "OnMsg 1034 stRelationAddRet (好友名单满了) "},
        {receive<stRelationAddAnswerQuery>([](auto& m) { m.boAgree = 1; }),
         "OnMsg 1546 stRelationAddAnswerQuery (已成为对方好友) "},
        {receive<stRelationAddAnswerQuery>([](auto& m) { m.boAgree = 2; }),
         "OnMsg 1546 stRelationAddAnswerQuery (对方拒绝您的请求) "},
        {receive<stRelationDeleteRet>([](auto& m) { m.btErrorCode = 17; }),
         "OnMsg 2826 stRelationDeleteRet (没有这好友) "},
        {receive<stRelationGetList>(), ""},  // a request
    };
    for (const auto& [told, expected] : cases) EXPECT_EQ(told, expected);
}

TEST_F(HandlersTest, WhatNobodyHandlesIsSaidOnce) {
    std::string said;
    // Declared after the string its callback appends to, so it is destroyed first.
    const LogSinkHandle sink([&](LogLevel, const std::string& text) { said += text + " "; });
    // Each message is a bare id, low byte first: 01 77 is 0x7701. 0x7709 comes twice but is
    // reported once.
    for (const char* id : {"01 77", "02 77", "09 77", "09 77", "28 77"})
        MsgReciveer::Instance()->OnReceiveMsg(bytesOf(id));
    EXPECT_EQ(said,
              "nobody handles message 0x7701 nobody handles message 0x7702 "
              "nobody handles message 0x7709 nobody handles message 0x7728 ");
}

TEST_F(HandlersTest, AGuildsLeadersAreNamedAndLookedAt) {
    // Catches the handler's own requests in the same log as the script calls, which makes their
    // order visible.
    replace<&CMDFunc::Send>(Callback<void(Ref<ICMD>, bool)>([this](const Ref<ICMD>& record, bool) {
        const auto look = record.as<stCretViewEquip>();
        log += "view " + std::to_string(look->btViewType) + " " + std::string(look->szName) + " ";
    }));
    const auto leaders = [](stGlobalGuildMasterInfo& m) {
        // A std::map is walked in key order, so Ann is added before Bob, as the expected text
        // needs.
        for (const auto& [name, rank] : std::map<std::string, u32>{{"Ann", 5}, {"Bob", 4}}) {
            const auto leader = make<stGuildMember>();
            leader->szName = name;
            leader->dwGuildPowerLvl = rank;
            m.MasterInfos.add(leader);
        }
    };
    // Each leader's script call is followed by the view request for the same name before the next
    // leader's turn.
    EXPECT_EQ(receive<stGlobalGuildMasterInfo>(leaders),
              "OnMsg GuildMemberInfo 2+Ann+5 view 3 Ann OnMsg GuildMemberInfo 2+Bob+4 view 3 Bob ");
}

TEST_F(HandlersTest, MoneyChangesOnceItIsKnown) {
    const auto own = VyBaseData::GetData<VySimpFeatureData>();
    own->playerBaseInfo = nullptr;
    std::string shown;
    // The callback dereferences playerBaseInfo, so a refresh while there is no record would crash;
    // gold(7) has to end without one.
    replace<&VySimpFeatureData::OnRefGoldData>(
        Callback<void()>([&] { shown += std::to_string(own->playerBaseInfo->dwGold) + " "; }));
    const auto gold = [&](u32 amount) { receive<stCretGoldChanged>([&](auto& m) { m.dwGold = amount; }); };
    gold(7);
    EXPECT_FALSE(own->playerBaseInfo);
    // Brings the record into being, with a first refresh, and passes the level on to UserInfo.
    receive<stPlayerBaseInfo>([](auto& m) { m.dwGold = 1, m.dwBindRmb = 2, m.dwLevel = 9; });
    gold(8);
    receive<stCretBindRmbGoldChanged>([](auto& m) { m.dwBindRmbGold = 5; });
    receive<stCretBindGoldChangeCmd>([](auto& m) { m.dwBindGold = 6; });
    receive<stCretRmbGoldChanged>([](auto& m) { m.dwRmbGold = 7; });
    receive<stCretGiftRmbGoldChanged>([](auto& m) { m.dwGiftRmbGold = 9; });
    const auto& base = *own->playerBaseInfo;
    // Each change lands in its own field: dwGold goes from 1 to 8, dwBindRmb from 2 to 5, and
    // dwGiftRmbGold arrives as dwGiftsGold.
    EXPECT_EQ((std::vector{base.dwGold, base.dwBindRmb, base.dwBindGold, base.dwRmbGold, base.dwGiftsGold}),
              (std::vector{8u, 5u, 6u, 7u, 9u}));
    // One refresh comes from the record and five from the changes. The first change already shows
    // 8, so the field is set before the refresh.
    EXPECT_EQ(shown, "1 8 8 8 8 8 ");  // anew for each kind of money
    EXPECT_EQ(UserInfo::Instance()->m_nLevel, 9);
    own->playerBaseInfo = nullptr;
}

TEST_F(HandlersTest, AnotherGameServerIsEnteredAsItWants) {
    int connects = 0;
    const Callback<void()> connect = [&] { ++connects; };
    // Counts the calls in place of connecting.
    setPatch(hot<&VyConnecter::ConnectGameServer>, Value(connect).as<Ref<Callable>>());
    const auto user = UserInfo::Instance();
    // Type 7 comes last, after relogin type 2 was stored, so its 0 has to be written and can't be
    // a leftover.
    for (const auto& [type, relogin] : std::map<u8, u8>{{0, 1}, {1, 2}, {7, 0}}) {
        receive<stChangeGameSvrCmd>([&](auto& m) {
            m.changesvr_type = type;
            // Above 32767, so a port read as a signed 16-bit number would turn negative and fail
            // the check below.
            m.port = 40'000;
            m.szGateIp = std::string("10.0.0.1");
        });
        EXPECT_EQ(user->m_btReloginType, relogin);
    }
    // This message names neither gate nor port. The handler throws without connecting, and the
    // port and address of the last good message remain, so the count stays at 3.
    EXPECT_THROW(receive<stChangeGameSvrCmd>(), Error);  // to nowhere
    EXPECT_EQ(user->m_nGamePort, 40'000);
    EXPECT_EQ(user->m_strServerIp, "10.0.0.1");
    EXPECT_EQ(connects, 3);
}

TEST_F(HandlersTest, WhatCantBePickedUpIsSaid) {
    const auto picked = [this](u8 error) {
        return receive<stMapItemEventPick>([&](auto& m) { m.btErrorCode = error; });
    };
    // The whole log is compared, so this also shows that the scripts are not told of a failed
    // pick.
    EXPECT_EQ(picked(3), "(包裹已满,请及时清理) ");
    EXPECT_EQ(picked(2), "");  // somebody else was faster
    EXPECT_TRUE(picked(0).starts_with("OnMsg 40962 "));
}

}  // namespace
