/*
 * Runs the SDK proxy against a fake native host. Calls made on `sdk` end up as text in
 * `host->calls`, while `host->says` and `host->onMessage` play the host's part and send a message
 * back to the callback a test has registered. The fixture swaps the shared host for the fake
 * before each test and restores it afterwards. It also gathers log lines, so tests can check which
 * warnings appear and which texts must stay out of the log.
 */
#include <gmock/gmock.h>
#include "client/platform/sdk/base_sdk_proxy.hpp"
#include "client/platform/sdk/utility.hpp"
#include "tests/support/fake_host.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using testing::HasSubstr;
using testing::Not;

class SdkProxyTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // This has to be read before the fake is installed, or TearDown would have nothing but the
        // fake to put back.
        before_ = theNativeHost();
        host = FakeHost::install();
    }
    void TearDown() override {
        theNativeHost() = before_;
        SceneTest::TearDown();
    }

    Ref<FakeHost> host;
    Ref<VyBaseSdkProxy> sdk = VySdkProxyFactory::SdkProxy();
    std::string log;
    // Declared after `log` on purpose: members are destroyed in reverse order, so the sink is gone
    // before the string it writes to.
    LogSinkHandle sink{[this](LogLevel, const std::string& text) { log += text + "\n"; }};

private:
    Ref<NativeHost> before_;
};

TEST_F(SdkProxyTest, SendsRecordsAsTheSdkReadsThem) {
    const auto role = make<RoleInfo>();
    role->RoleId = "7";
    // A quote and a character outside ASCII: the first must arrive escaped, the second unchanged.
    // Members left unset are sent as null, not left out.
    role->RoleName = "安\"";
    sdk->CreateRole(role);
    sdk->ShowFloat();
    sdk->SetPasteboard("");
    EXPECT_EQ(host->calls, R"(CreateRole:{"RoleId":"7","RoleName":"安\"","RoleLevel":null,"RoleCreateTime":null,)"
                           R"("RoleUpdateTime":null,"RoleVipLevel":null,"RoleGold":null,"CpUid":null} )"
                           "ShowFloat SetPasteboard: ");
}

TEST_F(SdkProxyTest, TheLastCallerHearsEveryAnswer) {
    std::string heard;
    sdk->Logout([&](bool) { heard += "first "; });
    // This callback replaces the first one and stays registered after its answer, so it hears both
    // YES and NO. The ShowFloat message has no listener here and changes nothing.
    sdk->Logout([&](bool yes) { heard += yes ? "yes " : "no "; });
    host->says("Logout", "YES");
    host->says("Logout", "NO");
    host->says("ShowFloat", "");
    EXPECT_EQ(heard, "yes no ");
}

TEST_F(SdkProxyTest, DropsUnreadableMessagesAndKeepsTheirTextOutOfTheLog) {
    int answers = 0;
    sdk->GetPasteboard([&](const std::string&) { ++answers; });
    for (const char* message :
         {"", "null", "[]", R"({"funcName": "GetPasteboard"})", R"({"strData": "secret"})",
          R"({"funcName": "GetPasteboard", "strData": 5})", R"({"funcName": "GetPasteboard", "strData": "secret)"})
        host->onMessage(message);
    EXPECT_EQ(answers, 0);
    // An empty `strData` is still an answer, and members that aren't known are ignored.
    host->onMessage(R"({"funcName": "GetPasteboard", "strData": "", "more": 1})");
    EXPECT_EQ(answers, 1);
    EXPECT_THAT(log, Not(HasSubstr("secret")));
}

TEST_F(SdkProxyTest, ReadsTruth) {
    const struct {
        const char* text;
        bool yes, warns;
    } cases[] = {{"YES", true, false},    {"yes", true, false}, {" True ", true, false}, {"true", true, false},
                 {"False", false, false}, {"NO", false, true},  {"1", false, true},      {"", false, true}};
    for (const auto& c : cases) {
        log.clear();
        EXPECT_EQ(VyUtility::ToBoolean(c.text), c.yes) << c.text;
        EXPECT_EQ(log.find("Convert fail: ") != log.npos, c.warns) << c.text;
    }
}

TEST_F(SdkProxyTest, ReadsRecordsStrictly) {
    Ref<LoginInfoRet> login;
    sdk->Login([&](const Ref<LoginInfoRet>& reply) { login = reply; });
    host->says("Login", R"({"IsSuccess": true, "Uid": "u", "Token": null})");
    ASSERT_TRUE(login);
    EXPECT_TRUE(login->IsSuccess);
    EXPECT_EQ(login->Uid, "u");
    for (const char* text : {"", "null", R"({"IsSuccess": 1, "Token": "secret"})", R"({"Token": "secret", "more": 1})",
                             R"({"Token": "secret)"}) {
        // Starting from a real record shows that the callback ran and delivered null; a callback
        // that wasn't called would leave the record in place.
        login = make<LoginInfoRet>();
        host->says("Login", text);
        EXPECT_FALSE(login) << text;
    }
    EXPECT_THAT(log, HasSubstr("VyBaseSdkProxy Login ToObject failed: "));

    bool refused = false;
    sdk->PellanGetRealNameInfo([&](const Ref<PellanRealNameInfo>& reply) { refused = !reply; });
    for (const char* text :
         {R"({"retCode": 41, "age": "18", "real_name": "secret"})", R"({"retCode": "AUTHENTICATION_OK"})"}) {
        host->says("PellanGetRealNameInfo", text);
        EXPECT_TRUE(std::exchange(refused, false)) << text;
    }
    EXPECT_THAT(log, Not(HasSubstr("secret")));

    // The start value differs from the expected one, so None can only come from the callback,
    // which gets it for text that isn't a number.
    auto state = Reachability::LocalNetwork;
    sdk->GetNetWorkChanged([&](Reachability now) { state = now; });
    host->says("GetNetWorkChanged", "letters");
    EXPECT_EQ(state, Reachability::None);
}

}  // namespace
