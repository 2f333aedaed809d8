// The older login screens, which scripts open.
#include "client/data/player/player_preference.hpp"
#include "client/flow/login/dialog_fuwuqixuanze.hpp"
#include "client/flow/login/dialog_third_platform_login.hpp"
#include "tests/support/login_screens_test.hpp"

namespace {

// Clears the server lists and the chosen server after each test, because both are shared and would
// decide what the next dialog offers.
class OlderLoginTest : public LoginScreensTest {
protected:
    void TearDown() override {
        const auto all = ServerListManager::Instance();
        all->listServer.clear();
        all->listRegion.clear();
        DialogThirdPlatformLogin::selectServer = nullptr;
        LoginScreensTest::TearDown();
    }
    // Makes a server whose id, title and address all follow from one number, so the expected texts
    // are easy to work out.
    static Ref<ServerItemInfo> server(const std::string& id, const std::string& state = "102") {
        const auto made = make<ServerItemInfo>();
        made->id = made->truezoneid = id;
        made->title = "S" + id;
        made->ip = "10.0.0." + id;
        made->state = state;
        return made;
    }
    // The servers go into the plain list and into a region, since both are kept by the manager.
    static void offer(const List<Ref<ServerItemInfo>>& servers) {
        const auto region = make<ServerRegionInfo>();
        region->list = servers;
        ServerListManager::Instance()->listServer = servers;
        ServerListManager::Instance()->AddRegionInfo(region);
    }
};

TEST_F(OlderLoginTest, ChoosesAmongTheServersEnteredLast) {
    offer({server("1"), server("2"), server("3", "101")});
    // The stored text is a row of id+address entries, each followed by &. If none has exactly two
    // parts, S3 is chosen, the one server with state 101. An entry for an unknown server leads to
    // S1, the first of the list, even when 2 stands before it; a lone + counts as such an entry.
    // 9+a+b has three parts and is skipped, so 2+c decides.
    const struct {
        const char *stored, *chosen;
    } cases[] = {{"", "S3"},        {"2+a&1+b&", "S2"},  {"2+a&9+b&", "S1"},
                 {"junk&&2", "S3"}, {"junk&&+&2", "S1"}, {"9+a+b&2+c&", "S2"}};
    const auto dialog = open<DialogThirdPlatformLogin>("DialogThirdPlatformLogin");
    for (const auto& c : cases) {
        // The choice is static and would otherwise carry over from the case before.
        DialogThirdPlatformLogin::selectServer = nullptr;
        thePreferences().set("lastlogin", std::string(c.stored));
        dialog->LoadLastServerInfo();
        const auto chosen = DialogThirdPlatformLogin::selectServer;
        EXPECT_EQ(chosen ? chosen->title : "none", c.chosen) << c.stored;
    }
}

TEST_F(OlderLoginTest, EntersByTapsAndRemembersTwoServers) {
    offer({server("1"), server("2", "111")});
    thePreferences().set("lastlogin", std::string("1+x&2+y&"));
    const auto dialog = open<DialogThirdPlatformLogin>("DialogThirdPlatformLogin");
    dialog->ShowState(DialogThirdPlatformLogin::LoginState::InputAccountSuccess);
    frames(2);
    tapOn(dialog->GetCtrlByName("CurChooseServerBtn"));
    List<Ref<ServerItemInfo>> many;
    for (int i = 0; i < 60; ++i) many.add(server("3"));
    dialog->SetSubSeverInfo(many);
    // Scrolls to the end of 60 rows first. The list must come back to its start when two rows
    // replace them, or the tap on the second would miss.
    dialog->m_ServerSubListView->SetViewPosition(1);
    dialog->SetSubSeverInfo(ServerListManager::Instance()->listServer);  // a short region, after the end of a long one
    frames(2);
    tapOn(dialog->m_ServerSubListView->GetListItem(1));
    EXPECT_EQ(dialog->m_CurChooseServerNameLabel->Text(), "S2(例行维护)");
    tapOn(dialog->m_EnterGameBtn);
    // State 111 brings up the maintenance tip, but the login goes on all the same.
    EXPECT_EQ(seen(), "tip:当前服务器正在维护中，请稍后再试 login ");
    // The server just entered moves to the front and 1 becomes the second. Both addresses come
    // from the server list, not from the stored x and y.
    EXPECT_EQ(thePreferences().get<std::string>("lastlogin"), "2+10.0.0.2&1+10.0.0.1&");
    EXPECT_EQ(PlayerPreference::Instance()->thePort(), "");  // it names none
}

TEST_F(OlderLoginTest, ListsVersionsAndAsksForTheServersAddress) {
    const auto answer = make<ResponseData>();
    for (const char* name : {"old", "new"}) {
        const auto version = make<VersionData>();
        version->version_name = name;
        // A version is added after its servers are made, so the data is still empty for "old",
        // which gets 60 servers, while "new" gets one.
        for (int i = 1; i <= (answer->data.empty() ? 60 : 1); ++i) {
            const auto one = make<ServerData>();
            one->server_id = one->server_name = name + std::to_string(i);
            version->server_list.add(one);
        }
        answer->data.add(version);
    }
    replace<&WWWPostServer::Res_Data>(Callback<Ref<ResponseData>()>([=] { return answer; }));
    using Answer = Callback<void(Ref<ServerItemData>, std::string)>;
    bool fails = true;
    replace<&WWWPostServer::GetServerItemData>(
        Callback<void(std::string, Answer)>([&](const std::string& id, const Answer& then) {
            log += "asked:" + id + " ";
            const auto address = make<ServerItemData>();
            address->server_address = "127.0.0.1";
            // A failure is a null address together with its reason.
            then(fails ? nullptr : address, fails ? "gone" : "");
        }));
    const auto dialog = open<Dialogfuwuqixuanze>("Dialogfuwuqixuanze");
    // Looks the row up at each call, because choosing another version fills the list anew.
    const auto first = [&] {
        return dialog->listViewService->GetListItem(0).as<Dialogfuwuqixuanze::ItemService>()->tog;
    };
    tapOn(first());
    EXPECT_EQ(seen(), "");  // the agreement comes first
    dialog->togAgreement->setIsOn(true);
    tapOn(first());
    // A failed request ends in a box with the reason and no login. Reading the log also empties
    // it, so the last check sees just the second attempt.
    EXPECT_EQ(seen(), "asked:old1 box:获取服务器信息异常:gone ");
    fails = false;
    // The long list is left at its end before the version with a single server is chosen; its row
    // must still be there to tap.
    dialog->listViewService->SetViewPosition(1);
    tapOn(dialog->listViewPlatform->GetListItem(1)->GetCtrlByName("tog"));
    tapOn(first());
    // The login follows some frames after the address arrives, so the test waits for it by looking
    // at the log directly, which leaves the entries in place.
    ASSERT_TRUE(until([&] { return log.ends_with("login "); }));
    EXPECT_EQ(seen(), "asked:new1 login ");
}

}  // namespace
