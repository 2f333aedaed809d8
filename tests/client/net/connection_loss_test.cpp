/*
 * Plays the servers against the client's connection engine over local sockets and checks how a
 * lost line leads back into the game, to a question or to the login screen. The first fixture
 * replaces dialogs, tips and stage changes by functions that write to log and tips, so a test
 * reads what a player would have met. until() waits for the sockets while little or no clock time
 * passes; pass() lets time go by. The second fixture divides the way in into steps and lets the
 * servers misbehave at one of them. The engine is a singleton, which TearDown has to reset.
 */
#include <gmock/gmock.h>
#include <chrono>
#include <thread>
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/game_main.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/ping.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/socket/frames.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/peer.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// A stage whose type a test can set, since what a loss leads to depends on where the player is.
struct SomeStage : BaseScene {
    CLASS(SomeStage, BaseScene);
    EnumSceneType SceneType() const override { return type; }
    EnumSceneType type = EnumSceneType::MAINCITY_STAGE;
};
DESCRIBE(SomeStage) {}

/// In the main city, with a login stored for the server `login`. The log has the questions, the changes of the
/// stage, and "in" when a game server lets the player in; `answer` is the last question's button.
class ConnectionLossTest : public SceneTest {
protected:
    using Action = MsgDlg::Action;

    void SetUp() override {
        SceneTest::SetUp();
        // The greeting in hello carries this number with its lowest byte first: 78 56 34 12.
        BuildSettings::Instance()->checkCode = 0x12345678;
        VySceneManager::Instance()->m_CurScene = stage;
        enterServer("7", login.port);
        replace<&MsgDlg::Show2>(Callback<void(std::string, Action, std::string)>(
            [this](const std::string& text, const Action& action, const std::string&) {
                log += text + " ";
                answer = action;
            }));
        // This dialog's buttons aren't kept, so answer stays that of the last Show2.
        replace<&MsgDlg::Show>(Callback<void(std::string, Action, Action, std::string, std::string)>(
            [this](const std::string& text, auto&&...) { log += text + " "; }));
        replace<&TipManager::ShowTip>(Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)>(
            [this](const std::string& text, auto&&...) { tips += text + " "; }));
        replace<&SDKFunction::Logout>(Callback<void()>([this] { log += "logout "; }));
        replace<&VyGameManager::PreHandle>(Callback<void()>([this] { log += "in "; }));
        replace<&VyMapManager::MapChange>(Callback<void(u32)>([this](u32) {  // which is there in the next frame
            theSchedule().after(0, engine, [] { ClientQuestCmdGlobal::stClientIsReady(); });
        }));
        // ChangeScene is overloaded, so its address is ambiguous until the cast names one
        // signature.
        constexpr auto change =
            static_cast<void (VySceneManager::*)(const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool)>(
                &VySceneManager::ChangeScene);
        replace<change>(Callback<void(Ref<Class>, Ref<MapInfo>, EnumLoadType, int, bool)>(
            [this](const Ref<Class>& to, auto&&...) { log += to->name + " "; }));
    }
    void TearDown() override {
        engine->Close();
        // The replacements capture this fixture and must be gone before it is, as the replaced
        // functions outlive it.
        dropAllPatches();
        for (const Station at : {Station::LoggedOut, Station::Game, Station::Start})
            engine->enter(at);  // no flag stays
        VySceneManager::Instance()->m_CurScene = nullptr;
        VyConnecter::Instance()->m_nReConnectLoginCount = 0;
        SceneTest::TearDown();
    }
    // Stores a login for the local machine. It must be usable, except for the server "x", which a
    // test takes as one that nobody can log in to.
    static void enterServer(const std::string& server, int port) {
        const auto stored = PlayerPreference::Instance();
        stored->set_theAccountName("ann");
        stored->set_theQID(server);
        stored->set_theIP("127.0.0.1");
        stored->set_thePort(std::to_string(port));
        ASSERT_TRUE(VyConnecter::UseStoredLogin() || server == "x");
    }
    /// Runs frames until it is so; usually no time passes in them.
    template<class F>
    static void until(F ready, double secondsAFrame = 0,
                      const std::source_location& place = std::source_location::current()) {
        waitFor(ready, secondsAFrame, place);
    }
    /// So long the program runs; of a longer frame only a part would count.
    static void pass(double seconds) {
        // Slices of at most limit::frame; 0 seconds run no frame at all.
        for (; seconds > 0; seconds -= limit::frame) frames(1, std::min(seconds, limit::frame));
    }
    void untilConnected(Peer& peer) {
        // The client dials in its own frames, so a little time passes until the call arrives. Once
        // it is accepted, the engine needs frames but no time to notice.
        until([&] { return peer.isCalled(); }, 0.001);
        peer.accept();
        until([&] { return engine->Connected(); });
    }
    void enterGameServer() {
        engine->enter(Station::Choice);  // which has been answered
        user->m_nGamePort = game.port;
        VyConnecter::Instance()->ConnectGameServer();
        frames(1, 0.3);
        untilConnected(game);
    }
    template<class M> static std::string said(const std::function<void(M&)>& fill) {
        const auto record = make<M>();
        fill(*record);
        return plainFrame(record->GetBytes());
    }
    /// The beginning of the next short one.
    static std::string message(Peer& peer) { return peer.receive(16).substr(6, 6); }

    const std::string hello = bytesOf("01 01 78 56 34 12");
    Peer login, game;
    Ref<VyNetworkEngine> engine = VyNetworkEngine::Instance();
    Ref<UserInfo> user = UserInfo::Instance();
    Ref<SomeStage> stage = make<SomeStage>();
    std::string log, tips;
    Action answer;
};

TEST_F(ConnectionLossTest, GoesToTheGameServerAndComesBackThroughTheLoginServer) {
    VyConnecter::Instance()->ConnectLoginServer();
    untilConnected(login);
    frames(1, 0);
    EXPECT_EQ(message(login), hello);

    user->m_nGamePort = game.port;
    user->m_logintoken = std::string(24, 't');
    user->m_tokencheck = 9;
    VyConnecter::Instance()->ConnectGameServer();
    // Going to the game server ends the line to the login server, so nothing more arrives there.
    EXPECT_EQ(login.receive(1), "");
    engine->Send("a step that the player takes meanwhile");
    frames(1, 0.3);
    untilConnected(game);
    frames(1, 0);
    const std::string reLogin = game.receive(256);
    // Behind the six bytes of the head the frame begins with the login and not with the step sent
    // meanwhile. 09 00 00 00 is m_tokencheck with its lowest byte first, and the token follows at
    // 6 + 15 = 21.
    EXPECT_EQ(reLogin.substr(6, 15), bytesOf("01 05 00 00 00 00 09 00 00 00 FF 00 00 80 3F"));
    EXPECT_EQ(reLogin.substr(21, 24), std::string(24, 't'));

    // This is no address, so the way back has to work from the stored login.
    user->m_strServerIp = "the game server's";
    game.hangUp();
    until([&] { return !engine->Connected(); });
    frames(1, 0);
    engine->Send("another");  // doesn't begin a second login
    engine->Send("and another");
    untilConnected(login);
    frames(1, 0);
    engine->Send("nor does the login server hear it");
    EXPECT_EQ(message(login), hello);
    EXPECT_TRUE(engine->IsOfflineReConnecting());
    EXPECT_EQ(log, "");
    // GoLoginStage clears the game's data while the line to the login server is open; what is sent
    // from there must not reach that server. Of all the messages sent without a game server, just
    // one led to a tip.
    replace<&VyGameManager::ClearGameData>(Callback<void()>([this] { engine->Send("nor a goodbye to the game"); }));
    engine->GoLoginStage();
    EXPECT_EQ(login.receive(1), "");
    EXPECT_EQ(tips, "正在重新连接，请稍候 ");
}

TEST_F(ConnectionLossTest, FurtherPortsOfALoginServerAreTriedInTheirOrder) {
    // Each peer is destroyed as soon as its port is read, so nobody listens on these two. The
    // stored port is a closed one, and the port of login stands first or last among the further
    // ones; m_nPort must end up as the one that answered.
    const int closed = std::make_unique<Peer>()->port, other = std::make_unique<Peer>()->port;
    for (const List<int>& further : {List<int>{login.port, other}, {other, login.port}}) {
        enterServer("7", closed);
        VyConnecter::Instance()->ConnectLoginServer(further);
        until([&] { return login.isCalled() || !log.empty(); }, 0.01);
        EXPECT_EQ(log, "");
        untilConnected(login);
        frames(1, 0);
        EXPECT_EQ(message(login), hello);
        EXPECT_EQ(user->m_nPort, login.port);
        engine->Close();
    }
}

TEST_F(ConnectionLossTest, AsksThePlayerWhenTheServerStaysAwayAndLeadsBackInTheEnd) {
    const int closed = std::make_unique<Peer>()->port;
    enterServer("7", closed);
    engine->clickNum = 4;  // earlier outages of the evening, long over
    engine->enter(Station::Game);
    // Sixteen seconds in the game must wipe out the old count, or fewer than four of the first
    // question would come below.
    pass(16);
    engine->ProcessUnConnected(false);
    // Runs up to 2,000 frames until a question appears. The sleep gives the operating system real
    // time to refuse the connection, which the frames' own clock can't do.
    const auto nextQuestion = [&] {
        log.clear();
        for (int i = 0; i < 2000 && log.empty(); ++i) {
            frames(1, 0.1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return log;
    };
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(nextQuestion(), "网络连接断开，是否继续连接？ ");
        frames(1, 20);  // the player may take some time
        answer();
    }
    // After four answers the fifth question offers just the way to the login screen, and no
    // leftover attempt adds anything in the 20 seconds that follow.
    EXPECT_EQ(nextQuestion(), "无法连接服务器，请返回重试！ ");
    log.clear();
    answer();
    EXPECT_EQ(log, "LoginScene ");
    frames(1, 20);
    EXPECT_EQ(log, "LoginScene ");
}

TEST_F(ConnectionLossTest, AServersLastWordCountsThoughItHangsUpAtOnce) {
    using namespace msg;
    using enum EnumSceneType;
    // A third peer, so a call here shows that the address in the last word was followed, while a
    // call at login would show that the client took the end for a loss.
    Peer next;
    const std::string address = said<stUserSelPlayerRet>([&](auto& m) { m.port = static_cast<u16>(next.port); });
    const std::string order = said<stChangeGameSvrCmd>([&](auto& m) {
        m.szGateIp = std::string("127.0.0.1");
        m.port = static_cast<u16>(next.port);
    });
    const std::string kick = said<stForceLoginKick>([](auto& m) { m.szTip = "别处登陆"; });
    using enum Station;
    const struct {
        const char* name;
        EnumSceneType stage;
        Station station;
        int before;  // messages; each takes a frame's time, or they are more than the socket's thread keeps
        std::string lastWord, question;
    } cases[] = {
        {"address", INIT_STAGE, Choice, 0, address, ""},
        {"address on the way back", MAINCITY_STAGE, Choice, 0, address, ""},
        {"order", MAINCITY_STAGE, Game, 3, order, ""},
        {"logout", MAINCITY_STAGE, Game, 3, kick, "别处登陆 "},
        {"logout behind a flood", MAINCITY_STAGE, Game, 17'000, kick, "别处登陆 "},
    };
    engine->CheckOfflineStateToggle = false;
    int slow = 0;
    std::string errors;
    const LogSinkHandle sink([&](LogLevel level, const std::string& line) {
        if (level == LogLevel::Error) errors += line + "\n";
    });
    const auto saysLost = testing::HasSubstr("断开连接。。。。。127.0.0.1"),
               saysWhy = testing::HasSubstr("Socket异常：");
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        stage->type = row.stage;
        enterGameServer();
        engine->enter(row.station);
        slow = 3;
        // For the first three pings handled the clock moves on by 0.1 seconds, so the messages in
        // front of the last word take several frames and the hang-up is there while they still
        // wait.
        replace<&Ping::GetCmd>(Callback<void()>([&] {
            if (slow-- > 0) theClock().setByHand(theClock().realTime() + 0.1, 0);
        }));
        std::string all;
        // Six bytes of head, of which the first gives the length 2, then the id 01 1E.
        for (int i = 0; i < row.before; ++i) all += bytesOf("02 00 00 00 00 00 01 1E");
        game.send(all + row.lastWord);
        game.flush();
        game.hangUp();
        for (int i = 0; i < 20; ++i) {  // the player goes on; the end is there before the next frame
            engine->Send("a step");
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        until([&] { return next.isCalled() || login.isCalled() || !log.empty(); }, 0.01);
        // Either the kick's text is shown or the next server is called, not both and not neither.
        // Two seconds later the login server must still not have been called, and neither of the
        // two error lines may have been written.
        EXPECT_EQ(std::exchange(log, ""), row.question);
        EXPECT_EQ(next.isCalled(), row.question.empty());
        frames(1, 2);
        EXPECT_FALSE(login.isCalled());
        EXPECT_THAT(std::exchange(errors, ""), testing::Not(testing::AnyOf(saysLost, saysWhy)));
        if (next.isCalled()) next.accept();
        if (login.isCalled()) login.accept();
    }

    enterGameServer();  // a last word that leads nowhere: a loss
    game.send(bytesOf("02 00 00 00 00 00 01 1E"));
    game.hangUp();
    until([&] { return login.isCalled(); }, 0.01);
    EXPECT_THAT(errors, testing::AllOf(saysLost, saysWhy));
}

/// The client is on its way back, or the player on the way in, and the servers answer like this at once.
TEST_F(ConnectionLossTest, ServersAnswersMeanWhatTheySay) {
    using namespace msg;
    using enum EnumSceneType;
    // The error travels in encodetype for this answer and for entry, in nErrorCode for the other
    // two.
    const auto greeting = [](int error) { return said<stUserPreLoginRet>([&](auto& m) { m.encodetype = error; }); };
    const auto logIn = [](int error) { return said<stUserLoginRet>([&](auto& m) { m.nErrorCode = error; }); };
    const auto choice = [](int error) { return said<stUserSelPlayerRet>([&](auto& m) { m.nErrorCode = error; }); };
    const auto entry = [](int error) { return said<stUserReLoginRet>([&](auto& m) { m.encodetype = error; }); };
    const std::string map = said<stMainPlayerChangeMap>([](auto& m) { m.dwTmpId = 1; });
    const std::string way = logIn(0) + said<stUserSelPlayerRet>([&](auto& m) { m.port = static_cast<u16>(game.port); });
    const struct {
        const char* name;
        EnumSceneType stage;
        std::string login, game;  // what they send
        std::string seen;         // and the question's button; "again": it logs in by itself; "stays": it plays
    } cases[] = {
        {"still logged in", MAINCITY_STAGE, logIn(-1), "", "帐号已登陆 again"},
        {"still logged in, at the characters", INIT_STAGE, logIn(-1), "", "断开连接，将重连 帐号已登陆 again"},
        {"still logged in, between the two", LOGIN_STAGE, logIn(-1), "", "断开连接，将重连 帐号已登陆 again"},
        {"too soon behind the last login", MAINCITY_STAGE, logIn(-6), "", "登陆间隔时间太短 again"},
        {"still starting", MAINCITY_STAGE, logIn(-20), "", "登陆成功但是通知网关失败 again"},
        {"another password", MAINCITY_STAGE, logIn(-4), "", "密码错误 LoginScene "},
        {"the channel's token is too old", MAINCITY_STAGE, logIn(-25), "", "运营商令牌超时 logout "},
        {"maintenance, at the characters", INIT_STAGE, logIn(-55), "", "断开连接，将重连 数据库服务器在维护 again"},
        {"a code that nobody knows", MAINCITY_STAGE, logIn(-999), "", "登录失败，错误码：-999 LoginScene "},
        {"the character is being saved", MAINCITY_STAGE, logIn(0) + choice(-56), "", "角色数据正在存档 again"},
        {"the character is still there", MAINCITY_STAGE, way, entry(-51), "帐号已经登陆 again"},
        {"the server is full", MAINCITY_STAGE, way, entry(-27), "人数已满 LoginScene "},
        {"an old token", MAINCITY_STAGE, way, entry(-30), "重登陆数据异常 again"},
        {"a refused greeting", MAINCITY_STAGE, greeting(-4), "", "密码错误 LoginScene "},
        {"characters named twice", MAINCITY_STAGE, logIn(0) + way, entry(0) + map, "in stays"},
        {"let in", MAINCITY_STAGE, way, entry(0) + map, "in stays"},
        {"let in twice", MAINCITY_STAGE, way, entry(0) + map + entry(0), "in stays"},
        {"let in by the map alone", MAINCITY_STAGE, way, map, "in stays"},
        {"let in late", INIT_STAGE, "", map + entry(0), "in stays"},
    };
    engine->CheckOfflineStateToggle = false;
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        stage->type = row.stage;
        user->m_bGoToSelectRole = row.stage == LOGIN_STAGE;
        // A row with an answer of the login server starts with a loss. One without it starts at
        // the game server, as if a character had just been chosen.
        if (!row.login.empty()) {
            engine->ProcessUnConnected(false);
            untilConnected(login);
            login.send(row.login);
        } else {
            user->m_nGamePort = game.port;
            VyConnecter::Instance()->ConnectGameServer();
        }
        if (!row.game.empty()) {
            until([&] { return game.isCalled(); }, 0.1);
            untilConnected(game);
            game.send(row.game);
        }
        const double begin = theClock().realTime();
        // A client that returns by itself calls within 15 seconds; otherwise the time runs out and
        // the button, if a question came, is pressed.
        until([&] { return login.isCalled() || theClock().realTime() > begin + 15; }, 0.1);
        if (answer) std::exchange(answer, nullptr)();
        if (login.isCalled()) log += "again";
        else if (engine->Connected() && engine->station() == Station::Game) log += "stays";
        EXPECT_EQ(std::exchange(tips, "") + std::exchange(log, ""), row.seen);
        if (login.isCalled()) untilConnected(login);  // or the client may notice it in the middle of the next row
        engine->CloseUntilLogin();                    // the next loss has nothing to do with this one
        engine->enter(Station::Game);
        user->m_bGoToSelectRole = false;
    }
}

TEST_F(ConnectionLossTest, EachChoiceLeavesOnceAndTheLastOneCounts) {
    stage->type = EnumSceneType::INIT_STAGE;
    VyConnecter::Instance()->ConnectLoginServer();
    untilConnected(login);
    const auto hear = [&](const std::string& answer) {
        login.send(answer);
        until([&] { return engine->station() == Station::Characters; });
    };
    const auto tap = [&](char what) { engine->Send(bytesOf("01 07") + what); };
    hear(said<msg::stUserLoginRet>([](auto&) {}));
    // The same choice doesn't leave twice while the first awaits its answer. The refusal with -27
    // opens the way for another one, so the server hears a and c once each.
    tap('a'), tap('a');
    hear(said<msg::stUserSelPlayerRet>([](auto& m) { m.nErrorCode = -27; }));
    tap('c'), tap('c');
    const auto heard = [&] {
        std::string all;
        for (const char byte : login.receive(1000)) all += byte >= 'a' && byte <= 'h' ? std::string(1, byte) : "";
        return all;
    };
    pass(10.1);  // no answer comes: the line may be dead, or the answer late, when another one is chosen
    EXPECT_EQ(heard(), "ac");
    untilConnected(login);
    hear(said<msg::stUserLoginRet>([](auto&) {}));
    tap('e');
    // A different choice while e is unanswered ends the line instead of following e on it. On the
    // new line g and h are tapped before the login is answered, and just the last of them, h,
    // leaves.
    tap('f');  // the answer to the first would lead in as that one
    EXPECT_EQ(heard(), "e");
    untilConnected(login);
    tap('g'), tap('h');
    login.send(said<msg::stUserLoginRet>([](auto&) {}));
    until([&] { return engine->station() == Station::Choice; });
    engine->Close();
    EXPECT_EQ(heard(), "h");
    EXPECT_EQ(tips, "人数已满 服务器未响应! ");
}

TEST_F(ConnectionLossTest, AnotherNetworkNeedsANewLineWhetherOrNotTheServerWasSilent) {
    // Once with a server that was heard just now and once after a silence slightly beyond the
    // limit; the assertion shows that this silence alone hasn't ended the line.
    for (const double silence : {0.0, limit::silence + 0.1}) {
        enterGameServer();
        engine->enter(Station::Game);
        engine->ResetReceiveState();
        pass(silence);
        ASSERT_TRUE(engine->Connected());
        engine->NetworkReachabilityChange(engine->networkReachability + 1);
        frames(1, 0.1);
        untilConnected(login);
    }
}

TEST_F(ConnectionLossTest, AMinimisedWindowGoesOnConnecting) {
    stage->type = EnumSceneType::LOGIN_STAGE;
    replace<&VyGameMain::SdkInit>(Callback<void()>([] {}));
    const auto window = make<SceneObject>("game")->add<VyGameMain>();
    VyConnecter::Instance()->ConnectLoginServer();
    for (const bool paused : {true, false}) window->applicationPaused(paused);
    untilConnected(login);
}

TEST_F(ConnectionLossTest, TheWayFromTheGameToTheCharactersForgetsThemFirst) {
    engine->GoCreateActorStage();
    EXPECT_EQ(log, "LoginScene ");  // which logs in by itself
    EXPECT_TRUE(user->m_bGoToSelectRole);
    EXPECT_FALSE(login.isCalled());
}

TEST_F(ConnectionLossTest, VainReturnsAreFewAndEndInAQuestion) {
    const struct {
        const char* name;
        EnumSceneType stage;
        std::function<void()> serve;
    } cases[] = {
        {"hangs up on the greeting", EnumSceneType::INIT_STAGE,
         [&] {
             untilConnected(login);
             login.hangUp();
         }},
        {"hangs up at once", EnumSceneType::INIT_STAGE,
         [&] {
             // No frame runs between accepting and hanging up, and the sleep lets both reach the
             // client before it looks.
             login.accept();
             login.hangUp();
             std::this_thread::sleep_for(std::chrono::milliseconds(20));
         }},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        stage->type = row.stage;
        engine->ProcessUnConnected(false);
        // Four tries have three pauses between them: at least 1 + 4 + 9 = 14 seconds at first and
        // 30 after the player's answer. If an answer brought the short pauses back, the second
        // round would stay below its bound.
        for (const double pauses : {1 + 4 + 9, 10 + 10 + 10}) {  // the player's answer is no reason for haste
            const double begin = theClock().realTime();
            int tries = 0;
            for (; tries < 20; ++tries) {
                until([&] { return login.isCalled() || !log.empty(); }, 0.1);
                // A fatal failure inside until() leaves just that function, so the loop has to ask
                // for it, or it would go on to serve a call that didn't come.
                if (!log.empty() || HasFatalFailure()) break;
                row.serve();
            }
            EXPECT_EQ(std::exchange(log, ""), "网络连接断开，是否继续连接？ ");
            EXPECT_EQ(tries, 4);
            EXPECT_GE(theClock().realTime() - begin, pauses);
            frames(1, 20);
            EXPECT_FALSE(login.isCalled());
            ASSERT_TRUE(answer);
            std::exchange(answer, nullptr)();
        }
        untilConnected(login);
        engine->GoLoginStage();
        log.clear();
        VyConnecter::Instance()->ConnectLoginServer();  // the player begins anew
        untilConnected(login);
        engine->Close();
    }
}

TEST_F(ConnectionLossTest, ALoginThatBeginsByItselfTakesTheQuestionAway) {
    // Show2 is replaced, so no dialog really opens; isOpen has to claim one, or there would be
    // nothing to close.
    replace<&MsgDlg::isOpen>(Callback<bool()>([] { return true; }));
    replace<&MsgDlg::CloseDlg>(Callback<void()>([this] { log += "closed"; }));
    engine->ProcessUnConnected(true);
    engine->OffLineWaitReConnect();  // as when the window comes back
    EXPECT_EQ(log, "网络连接断开，是否继续连接？ closed");
}

TEST_F(ConnectionLossTest, ALoginServerMayDropThoseWhoTakeTheirTimeAgainAndAgain) {
    stage->type = EnumSceneType::INIT_STAGE;
    engine->ProcessUnConnected(false);
    // Six losses, more than the four vain tries that end in a question elsewhere. Here the client
    // reaches the characters and stays for 16 seconds, so none of them counts as vain.
    for (int i = 0; i < 6; ++i) {
        untilConnected(login);
        engine->enter(Station::Characters);
        pass(16);
        login.hangUp();
        until([&] { return login.isCalled() || !log.empty(); });
        ASSERT_EQ(log, "");
    }
}

TEST_F(ConnectionLossTest, ALoginServerThatKeepsSilentLeadsBackAndAtLastLogsOut) {
    stage->type = EnumSceneType::LOGIN_STAGE;
    for (int i = 0; i < 5; ++i) {
        VyConnecter::Instance()->ConnectLoginServer();
        untilConnected(login);
        pass(9.2);
        frames(1, 30);  // a lid that was closed is nobody's silence
        EXPECT_EQ(log, "");
        // pass() has now used 9.6 seconds; with the part of the long frame that counts, the limit
        // is exceeded. Had the 30 seconds counted in full, the log would have been filled before
        // the check above.
        pass(0.4);
        // Four silences in a row lead to the login screen, the fifth logs out.
        EXPECT_EQ(std::exchange(log, ""), i < 4 ? "LoginScene " : "logout ");
    }
    enterServer("7", std::make_unique<Peer>()->port);  // nor may one that can't be reached leave an empty screen
    VyConnecter::Instance()->ConnectLoginServer();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    frames(3, 0);
    pass(10.1);
    EXPECT_EQ(std::exchange(log, ""), "LoginScene ");

    user->m_bGoToSelectRole = true;  // on the way from the game to the characters no screen has a button
    enterServer("7", login.port);
    VyConnecter::Instance()->ConnectLoginServer();
    // The first silence leads to another call without a word, the second to the question.
    for (const std::string seen : {"", "网络连接断开，是否继续连接？ "}) {
        untilConnected(login);
        pass(10.1);
        EXPECT_EQ(log, seen);
    }
}

TEST_F(ConnectionLossTest, NothingLogsInByItselfWhenItMustNot) {
    // Does what might start a login, a message and a reconnect, and tells whether the engine is on
    // its way back.
    const auto tryAll = [&] {
        engine->Send("x");
        engine->OffLineReConnect();
        frames(2, 0.3);
        return engine->station() == Station::Return;
    };
    engine->CloseUntilLogin();  // another device has taken the account
    EXPECT_FALSE(tryAll());
    // A login begun by hand lifts the ban, so a later loss may return by itself again.
    VyConnecter::Instance()->ConnectLoginServer();
    engine->Close();
    EXPECT_TRUE(tryAll());

    engine->Close();
    enterServer("x", login.port);  // no server that one could log in to
    engine->OffLineReConnect();
    EXPECT_EQ(log, "LoginScene ");
    EXPECT_FALSE(user->m_bReConLoginSetrver);

    log.clear();
    VyConnecter::Instance()->ConnectGameServer();
    // While a stage is changing, the way to the login screen waits; it is taken up when the change
    // is over.
    VySceneManager::Instance()->m_bIsChanging = true;
    engine->GoLoginStage();
    frames(3, 0.3);
    EXPECT_EQ(log, "");
    VySceneManager::Instance()->m_bIsChanging = false;
    frames(2);
    EXPECT_EQ(log, "LoginScene ");
}

/// What the servers owe the client on its way, in this order.
enum Step { Greeting, Account, Way, Entry, Map, Hero, Arrival };

/// The servers do all they should, but for one thing.
class WayIntoTheGameTest : public ConnectionLossTest {
protected:
    void SetUp() override {
        ConnectionLossTest::SetUp();
        // Takes the place of the base fixture's replacement, which reported the client as ready by
        // itself. Here serve(Hero) does that, so the servers can fail between map and hero.
        replace<&VyMapManager::MapChange>(
            Callback<void(u32)>([this](u32) { stage->type = EnumSceneType::MAINCITY_STAGE; }));
    }
    /// In the village the line is lost; or the player begins at the characters.
    void begin(bool isReturn) {
        engine->CloseUntilLogin();  // the last time is forgotten
        engine->enter(Station::Game);
        answer = nullptr;
        tips.clear();
        stage->type = isReturn ? EnumSceneType::MAINCITY_STAGE : EnumSceneType::INIT_STAGE;
        if (isReturn) engine->ProcessUnConnected(false);
        else VyConnecter::Instance()->ConnectLoginServer();
    }
    void hear(Peer& server, u16 request) {
        u16 id = 0;
        // Pings come at their own times and are passed over. The first byte of the head is the
        // body's length; it is read as unsigned, since 128 and more would be negative in a signed
        // char.
        do {
            until([&] { return server.hasMail(); });
            const std::string head = server.receive(6), body = server.receive(static_cast<u8>(head[0]));
            id = ClientCmdBase::idOf(body);
        } while (id == msg::stClientPingCmd::__value);
        EXPECT_EQ(id, request);
    }
    /// Where the client turns up; nowhere when it asks the player.
    std::optional<Step> meet() {
        frames(1, 9.1);  // longer than it pauses before the question
        until([&] { return login.isCalled() || game.isCalled() || answer; });
        if (answer) return {};
        // The peer that is called tells the step: login means the greeting, game the entry. hear()
        // then checks that the client opens with the matching request.
        const bool isNew = login.isCalled();
        Peer& server = isNew ? login : game;
        server.accept();
        hear(server, isNew ? msg::stUserPreLogin::__value : msg::stUserReLoginGameSvr::__value);
        return isNew ? Greeting : Entry;
    }
    std::string answerAt(Step place, int error = 0) const {
        using namespace msg;
        switch (place) {
            case Greeting: return said<stUserPreLoginRet>([](auto&) {});
            case Account: return said<stUserLoginRet>([&](auto& m) { m.nErrorCode = error; });
            case Way:
                return said<stUserSelPlayerRet>([&](auto& m) {
                    m.nErrorCode = error;
                    m.port = static_cast<u16>(game.port);
                });
            case Entry: return said<stUserReLoginRet>([&](auto& m) { m.encodetype = error; });
            default: return said<stMainPlayerChangeMap>([](auto& m) { m.dwTmpId = 1; });
        }
    }
    /// They do what they owe, `times` over, and the client goes on.
    void serve(Step place, int times = 1) {
        // No server sends anything for this step: the client's own report is triggered, and the
        // game server must hear it.
        if (place == Hero) {  // whose values came
            ClientQuestCmdGlobal::stClientIsReady();
            return hear(game, msg::stClientIsReady::__value);
        }
        // Each branch below waits until the client has taken the answer, as its next request or
        // its station shows; otherwise the next answer could be sent too early.
        for (int i = 0; i < times; ++i) serverAt(place).send(answerAt(place));
        if (place == Greeting) return hear(login, msg::stNormalUserLogin::__value);
        if (place == Account) {
            // The character may be chosen already, as on a return; otherwise the client stops at
            // the characters and needs the player's tap.
            until([&] { return has(Station::Characters | Station::Choice, engine->station()); });
            if (engine->station() == Station::Characters) engine->Send(bytesOf("01 07"));  // the player taps
            return hear(login, msg::stUserSelPlayer::__value);
        }
        if (place == Way) {
            until([&] { return engine->station() == Station::Entry; });
            EXPECT_EQ(meet(), Entry);
        } else {
            until([&] { return engine->station() == (place == Entry ? Station::Admitted : Station::Map); });
        }
    }
    void lead(Step from, Step to) {
        // Stops before `to`, so that step is left for the caller to act on; when both are equal
        // nothing happens.
        for (int place = from; place < to && !HasFatalFailure(); ++place) serve(static_cast<Step>(place));
    }
    Peer& serverAt(Step place) { return place < Entry ? login : game; }
};

TEST_F(WayIntoTheGameTest, NobodyWaitsWithoutEndWhateverTheServersDo) {
    const std::string order = said<msg::stChangeGameSvrCmd>([&](auto& m) {
        m.szGateIp = std::string("127.0.0.1");
        m.port = static_cast<u16>(game.port);
    });
    const std::string list = said<msg::stUpdateUserList>([](auto&) {});
    const auto giveSigns = [&](double seconds) {
        // receiveBeginTime is set to 0 to see when the engine writes it again, that is, when the
        // message has been taken. A sign goes out in every eighth frame, and the loop ends early
        // once the client has left the station.
        double& heard = VyNetworkEngine::receiveBeginTime;
        for (int i = 0; i * limit::frame < seconds && engine->station() == Station::Admitted; ++i) {
            if (i % 8 == 0) {
                heard = 0;
                game.send(bytesOf("02 00 00 00 00 00 01 1E"));
                until([&] { return heard > 0; });
            }
            frames(1, limit::frame);
        }
    };
    // first and last bound the steps to which a row applies. An act must lead to the end of the
    // line, by itself or because the client gives up, as the loop below waits for that.
    const struct {
        const char* name;
        Step first, last;  // where they can do so
        bool onlyOnReturns;
        std::function<void(Step)> act;
        std::string tip;
        int free = 0;  // so often it is no reason for a pause or a question
    } eachTime[] = {
        {"keep silent", Greeting, Hero, false, [&](Step) { pass(10.1); }, "服务器未响应!"},
        {"only give signs of life", Map, Map, false, [&](Step) { giveSigns(40); }, "服务器未响应!"},
        {"only name the characters again", Way, Way, false,
         [&](Step) {
             login.send(list);
             pass(10.1);
         },
         "服务器未响应!"},
        {"hang up", Greeting, Arrival, false, [&](Step at) { serverAt(at).hangUp(); }, ""},
        {"still hold the last session", Account, Entry, true, [&](Step at) { serverAt(at).send(answerAt(at, -51)); },
         "帐号已经登陆"},
        {"send him on", Entry, Arrival, false, [&](Step) { game.send(order); }, "", 1},
        {"repeat the map", Hero, Hero, false,
         [&](Step) {
             // The repeats come 4 seconds apart, and 4 + 4 + 2.1 is 10.1, so the client gives up
             // as after plain silence: a repeated map doesn't extend the wait. m_uTempID goes to 0
             // so that the 1 in the message shows when it was taken.
             for (int i = 0; i < 2; ++i) {
                 pass(4);
                 user->m_uTempID = 0;
                 game.send(answerAt(Map));
                 until([&] { return user->m_uTempID != 0; });
             }
             pass(2.1);
         },
         "服务器未响应!"},
    };
    const auto comeAgain = [&] {
        until([&] { return !engine->Connected(); });
        return meet().value();
    };
    // The counterpart: delays and repeats that the client has to bear. act returns the step that
    // the servers owe afterwards, from which lead() goes on to the arrival.
    const struct {
        const char* name;
        Step first, last;
        bool onlyOnEntries;
        std::function<Step(Step)> act;  // gives what they owe next
    } honest[] = {
        {"take nine seconds", Greeting, Hero, false,
         [&](Step at) {
             pass(9);
             return at;
         }},
        {"say it twice", Greeting, Hero, false,
         [&](Step at) {
             serve(at, 2);
             return static_cast<Step>(at + 1);
         }},
        {"send him on once", Entry, Arrival, false,
         [&](Step) {
             game.send(order);
             return comeAgain();
         }},
        {"read his character for long", Map, Map, false,
         [&](Step at) {
             // 29 seconds of signs are borne where the 40 above are not. The tip does appear, so
             // it is checked and taken out here, before the shared check that none was shown.
             giveSigns(29);
             EXPECT_THAT(std::exchange(tips, ""), testing::HasSubstr("服务器未响应!"));
             return at;
         }},
        {"let an account in once in some seconds", Account, Account, false,
         [&](Step at) {
             login.send(answerAt(at, -6));
             return comeAgain();
         }},
        {"name a new character before they say that it's made", Account, Account, true,
         [&](Step at) {
             login.send(answerAt(at));
             until([&] { return engine->station() == Station::Characters; });
             engine->Send(bytesOf("01 2C"));
             hear(login, msg::stCreatePlayerCmd::__value);
             // The list with the new character comes before the confirmation, and the player taps
             // between the two. The choice must still reach the server; as it has been heard here,
             // the way is what the servers owe next.
             login.send(list);
             until([&] { return engine->station() == Station::Characters; });
             engine->Send(bytesOf("01 07"));
             login.send(said<msg::stCreatePlayerCmdRet>([](auto&) {}));
             hear(login, msg::stUserSelPlayer::__value);
             return Way;
         }},
        {"hear from a script that the hero is there", Hero, Hero, false,
         [&](Step) {
             user->WaitClientIsReady = false;
             until([&] { return engine->station() == Station::Game; });
             return Arrival;
         }},
    };
    const char* names[] = {"greeting", "account", "way", "entry", "map", "hero", "arrival"};
    for (const bool isReturn : {false, true})
        for (const Step place : {Greeting, Account, Way, Entry, Map, Hero, Arrival}) {
            SCOPED_TRACE(std::string(names[place]) + (isReturn ? " on the way back" : " on the way in"));
            for (const auto& column : honest) {
                if (place < column.first || place > column.last || (column.onlyOnEntries && isReturn)) continue;
                SCOPED_TRACE(column.name);
                begin(isReturn);
                lead(meet().value(), place);
                lead(column.act(place), Arrival);
                pass(4);
                EXPECT_TRUE(engine->Connected());
                EXPECT_THAT(tips, testing::Not(testing::HasSubstr("服务器未响应!")));
            }
            for (const auto& column : eachTime) {
                if (place < column.first || place > column.last || (column.onlyOnReturns && !isReturn)) continue;
                SCOPED_TRACE(column.name);
                begin(isReturn);
                int times = 0;
                // meet() gives nothing once the client asks the player, which ends the loop; until
                // then each round leads to the chosen step and fails there again. The bound of 9
                // ends a test in which no question comes.
                for (std::optional<Step> from; (from = meet()) && times < 9 && !HasFatalFailure(); ++times) {
                    lead(*from, place);
                    column.act(place);
                    until([&] { return !engine->Connected(); });
                }
                // The way in gets one more try than a return, and a row's free tries come on top:
                // sending him on gives 5 on a return and 6 on the way in.
                EXPECT_EQ(times, (isReturn ? 4 : 5) + column.free);
                EXPECT_THAT(tips, testing::HasSubstr(column.tip));
                ASSERT_TRUE(answer);
                std::exchange(answer, nullptr)();  // all is well again
                lead(meet().value(), Arrival);
            }
        }
}

TEST_F(ConnectionLossTest, TheHeartbeatMeasuresTheLastSixAnswers) {
    const auto ping = make<Ping>();
    EXPECT_EQ(ping->PingTime(), 0);
    // One second of the heartbeat, with the answer after so many seconds; 0 means none. The total
    // of 1.001 lies just beyond the second, since a timer fires after more than its delay.
    const auto second = [&](double answerAfter) {
        frames(1, answerAfter);
        if (answerAfter > 0) ping->GetCmd();
        frames(1, 1.001 - answerAfter);
    };
    second(0);
    EXPECT_EQ(ping->PingTime(), 999);
    for (int i = 0; i < 6; ++i) second(0.1);
    EXPECT_NEAR(ping->PingTime(), 100, 0.01);
    second(0);
    // The mean covers six values: one of the six 100s gives way to the 999 of a second without an
    // answer, and (500 + 999) / 6 is about 249.8. While m_bReConGameSetrver is set, the next
    // second changes nothing.
    EXPECT_NEAR(ping->PingTime(), (5 * 100 + 999) / 6.0, 0.01);
    user->m_bReConGameSetrver = true;
    second(0.1);
    EXPECT_NEAR(ping->PingTime(), (5 * 100 + 999) / 6.0, 0.01);
    // The heartbeat's timer would otherwise stay in the singleton manager's list after the test.
    ping->timer->Dispose();
}

TEST_F(ConnectionLossTest, TheIndicatorHidesAfterEightSeconds) {
    const auto indicator = make<SceneObject>("indicator")->add<VyReLineDialogCtrl>();
    indicator->node = make<SceneObject>("picture");
    indicator->ShowMe(true);
    frames(7, 1.001);
    // Showing it again starts the eight seconds anew: 14 seconds after the first call it is still
    // there, and the eighth step after the second call hides it.
    indicator->ShowMe(true);
    frames(7, 1.001);
    EXPECT_TRUE(indicator->node->isActive());
    frames(1, 1.001);
    EXPECT_FALSE(indicator->node->isActive());

    const auto scripts = make<ScriptEnvironment>();
    // Counts the calls that show the indicator and passes them on. show is declared first because
    // the closure needs it.
    scripts->run(R"(local show
        show = patch(VyReLineDialogCtrl, 'ShowMe', function(self, value)
            calls = calls + (value and 1 or 0)
            show(self, value)
        end))",
                 "test");
    // But not while the village only looks as if he could play, nor while there is nothing to see.
    using enum Station;
    for (const Station at : {Return, Characters, Choice, Order, Entry, Admitted, Login}) {
        SCOPED_TRACE(static_cast<int>(at));
        stage->type = at == Login ? EnumSceneType::LOGIN_STAGE : EnumSceneType::MAINCITY_STAGE;
        user->m_bGoToSelectRole = at == Login;
        scripts->run("calls = 0", "test");
        engine->enter(at);
        pass(0.9);
        EXPECT_FALSE(indicator->node->isActive());  // most changes of the server take less
        // Nine more seconds exceed the eight after which it hides, so it has to be shown again in
        // between. Two calls are expected, not one a frame.
        for (int i = 0; i < 9; ++i) {
            pass(1.001);
            EXPECT_TRUE(indicator->node->isActive());
        }
        EXPECT_EQ(scripts->global("calls").as<int>(), 2);
        engine->enter(at == Login ? Characters : Game);
        EXPECT_FALSE(indicator->node->isActive());
    }
    scripts->close();
}

}  // namespace
