// The client's own way from the login to the game server, against the stand-in server.
#include "client/protocol/messages/records/login.hpp"
#include <filesystem>
#include <thread>
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_role_data.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/assets/bundle.hpp"
#include "sample/server/stand_in.hpp"
#include "tests/support/character.hpp"
#include "tests/support/project.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

using namespace msg;

/// The log has what the player sees: tips, questions, changes of the stage, and "in" when the game begins.
class LoginTest : public SceneTest {
protected:
    using Action = MsgDlg::Action;

    void SetUp() override {
        SceneTest::SetUp();
        const auto project = projectFolder();
        setBuiltIn(project / "sample/packaged/BuiltIn");
        const auto packaged = builtIn()->load("BuildSettings").as<BuildSettings>();
        const auto build = BuildSettings::Instance();
        build->checkCode = packaged->checkCode;
        build->signingKey = packaged->signingKey;
        server =
            std::make_unique<standin::StandIn>(standin::Setup{.ports = {},
                                                              .content = folder.path(),
                                                              .world = (project / "sample/content").string(),
                                                              .saved = folder / "saved.json",
                                                              .secrets = {packaged->checkCode, packaged->signingKey},
                                                              .passwords = {{"li", "白"}}});

        const auto stored = PlayerPreference::Instance();
        stored->set_theAccountName("li");
        stored->set_thePassword("白");
        stored->set_theQID("7");
        stored->set_theIP("127.0.0.1");
        stored->set_thePort(std::to_string(server->ports().login));
        user->m_strTradeID = "12";
        user->m_bReConLoginSetrver = user->m_bReConGameSetrver = false;

        replace<&TipManager::ShowTip>(Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)>(
            [this](const std::string& text, auto&&...) { log += text + " "; }));
        replace<&MsgDlg::Show2>(Callback<void(std::string, Action, std::string)>(
            [this](const std::string& text, const Action& yes, const std::string&) {
                log += text + " ";
                answer = yes;
            }));
        replace<&MsgDlg::Show>(Callback<void(std::string, Action, Action, std::string, std::string)>(
            [this](const std::string& text, const Action&, const Action& no, auto&&...) {
                log += text + (VyNetworkEngine::Instance()->Connected() ? " (connected) " : " ");
                answer = no;
            }));
        replace<&VyGameManager::PreHandle>(Callback<void()>([this] { log += "in "; }));
        replace<&VyMapManager::MapChange2>(Callback<void(u32)>([](u32) {}));  // there are no maps here
        constexpr auto change =
            static_cast<void (VySceneManager::*)(const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool)>(
                &VySceneManager::ChangeScene);
        replace<change>(Callback<void(Ref<Class>, Ref<MapInfo>, EnumLoadType, int, bool)>(
            [this](const Ref<Class>& to, auto&&...) { log += to->name + " "; }));
    }
    void TearDown() override {
        VyNetworkEngine::Instance()->Close();
        SDKDataManager::Instance()->platformId = Platform::Normal;
        PlayerPreference::Instance()->set_thePassword("");
        characterLeaves();
        SceneTest::TearDown();
    }

    template<class F> bool until(F&& done) {
        for (int i = 0; i < 5000 && !done(); ++i) {
            server->step();
            frames(1, secondsAFrame);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return done();
    }
    /// What the player has seen since, once it ends like this.
    std::string seen(const std::string& end) {
        until([&] { return log.ends_with(end + " "); });
        return std::exchange(log, "");
    }
    void logIn() {
        VyConnecter::UseStoredLogin();
        VyConnecter::Instance()->ConnectLoginServer();
    }
    void create(const std::string& name) {
        ClientQuestCmdGlobal::CreatePlayer(name, emJobType{}, emSexType{});
        ASSERT_TRUE(until([&] { return roles->mRoleArray && !roles->mRoleArray->empty(); }));
        EXPECT_EQ(roles->m_CurSelectPlayerInfo->szName, name);
    }
    static void choose(const std::string& name) {
        const auto request = newRequest<stUserSelPlayer>();
        request->szName = name;
        CMDFunc::Send(request, false);
    }
    template<class M, class F> static void hear(F&& fill) {
        const auto message = make<M>();
        fill(*message);
        MsgReciveer::Instance()->OnReceiveMsg(message->GetBytes());
    }

    TemporaryFolder folder;
    std::unique_ptr<standin::StandIn> server;
    const Ref<UserInfo> user = UserInfo::Instance();
    const Ref<VyUserRoleData> roles = VyBaseData::GetData<VyUserRoleData>();
    double secondsAFrame = 0.001;
    std::string log;
    Action answer;
};

TEST_F(LoginTest, ANewCharacterGetsIntoTheGameAndIsThrownOutByTheNextDevice) {
    logIn();
    EXPECT_EQ(seen("InitScene"), "InitScene ");
    create("李白");
    choose("nobody");  // refused: the player may choose again
    EXPECT_EQ(seen("登录失败，错误码：1"), "登录失败，错误码：1 ");
    choose("李白");
    EXPECT_EQ(seen("in"), "in ");
    EXPECT_EQ(PlayerPreference::Instance()->CurSelectPlayerName(), "李白");
    EXPECT_EQ(user->m_nGamePort, server->ports().game);

    hear<stForceLoginKick>([](auto& m) { m.szTip = "别处登陆"; });
    EXPECT_EQ(seen("别处登陆"), "别处登陆 ");
    VyNetworkEngine::Instance()->Send("a step");
    frames(3, 1);
    EXPECT_FALSE(VyNetworkEngine::Instance()->Connected());
    answer();
    EXPECT_EQ(seen("LoginScene"), "LoginScene ");
}

TEST_F(LoginTest, AChannelsAccountIsSignedFor) {
    SDKDataManager::Instance()->platformId = Platform::_Pellan;
    logIn();
    EXPECT_EQ(seen("InitScene"), "InitScene ");

    BuildSettings::Instance()->signingKey = "another";
    logIn();
    EXPECT_EQ(seen("登录验证不通过"), "登录验证不通过 ");

    user->m_strTradeID = "no number";  // nothing can be sent: the player isn't left alone with it
    logIn();
    secondsAFrame = 0.01;
    EXPECT_EQ(seen("LoginScene"), "服务器未响应! LoginScene ");
}

TEST_F(LoginTest, EveryRefusalLeadsToAScreenThatCanBeUsed) {
    PlayerPreference::Instance()->set_thePassword("wrong");
    user->m_bGoToSelectRole = true;
    logIn();
    EXPECT_EQ(seen("密码错误"), "密码错误 ");
    answer();
    EXPECT_EQ(seen("LoginScene"), "LoginScene ");
    EXPECT_FALSE(user->m_bGoToSelectRole);  // else the login screen would try the same again, for ever

    BuildSettings::Instance()->checkCode += 1;
    logIn();
    EXPECT_EQ(seen("LoginScene"), "登录失败，错误码：1 LoginScene ");
    BuildSettings::Instance()->checkCode -= 1;

    PlayerPreference::Instance()->set_thePassword("白");
    logIn();
    EXPECT_EQ(seen("InitScene"), "InitScene ");
    hear<stUserSelPlayerRet>([](auto& m) { m.ip = {10, 0, 0, 1}; });  // without a port
    EXPECT_EQ(seen("LoginScene"), "与服务器建立连接失败 LoginScene ");
    EXPECT_EQ(user->m_strServerIp, "127.0.0.1");

    logIn();
    EXPECT_EQ(seen("InitScene"), "InitScene ");
    create("杜甫");
    hear<stUserSelPlayerRet>([this](auto& m) { m.port = server->ports().game; });  // but there is no token for it
    EXPECT_EQ(seen("InitScene"), "重登陆数据异常 InitScene ");
    choose("杜甫");
    EXPECT_EQ(seen("in"), "in ");
}

}  // namespace
