/*
 * Plays both the channel's SDK and the web servers for SDKFunction. answers() lays out a server's
 * reply before it is asked for, host->says() delivers what the SDK reports, and waitFor() lets
 * pending posts finish. Results are read from host->calls, what was asked of the SDK, and from
 * `log`, which collects dialogs, boxes, stage changes and the "ready " added here. logIn() is the
 * usual way in, and tests that need another state skip it.
 */
#include <gmock/gmock.h>
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "tests/support/platform_test.hpp"

namespace {

using testing::HasSubstr;

class SdkFunctionTest : public PlatformTest {
protected:
    void SetUp() override {
        PlatformTest::SetUp();
        sdk = make<SDKFunction>();
        Messenger::Instance()->AddEventListener(MessageEventType::OnSceneAllReady, ready_);
    }
    void TearDown() override {
        // The messenger outlasts the test and the callback holds `this`, so it must be taken off
        // again; it is kept as a member so that the same one can be named both times.
        Messenger::Instance()->RemoveEventListener(MessageEventType::OnSceneAllReady, ready_);
        PlatformTest::TearDown();
    }
    /// Up to the list of servers.
    void logIn() {
        SDKDataManager::Instance()->platformId = Platform::_Pellan;
        SDKDataManager::Instance()->accountFlag = "pf";
        // The replies have to be there before Init, because the login itself sets off the posts
        // for notice and server list.
        answers("notice", R"({"ErrorCode": 1})");
        answers("list", R"({"ErrorCode": 0, "Data": "{}"})");
        sdk->Init();
        host->says("SdkInit", "YES");
        host->says("Login", R"({"IsSuccess": true, "Uid": "ann"})");
        // Both posts must have ended before a test looks, as what they open appears only then.
        waitFor([] { return !WWWPostNotice::Instance()->isWaiting() && !WWWPostServerOurs::Instance()->isWaiting(); });
    }

    Ref<SDKFunction> sdk;

private:
    const Callback<void()> ready_ = [this] { log += "ready "; };
};

TEST_F(SdkFunctionTest, LogsInThroughTheChannel) {
    logIn();
    EXPECT_EQ(host->calls, "SdkInit Login ShowFloat PellanGetRealNameInfo ");
    EXPECT_EQ(log, "ready Dialogfuwuqixuanzexin Dialogfuwuqixuanzexin ");
    // The account is the channel's flag, an underscore and the user's id: "pf" and "ann" give
    // "pf_ann".
    EXPECT_EQ(SDKDataManager::Instance()->account, "pf_ann");
    EXPECT_THAT(asked(), HasSubstr("account=pf_ann&"));

    // A second login while one is in force must change nothing.
    host->says("Login", R"({"IsSuccess": true, "Uid": "bob"})");
    EXPECT_EQ(SDKDataManager::Instance()->userId, "ann");

    takeLog();
    host->says("SdkLogoutEvent", "");
    EXPECT_FALSE(sdk->isSDKLogin);
    EXPECT_TRUE(sdk->isSwitchAcount);
    EXPECT_EQ(takeLog(), "login stage ");
    // An empty reply counts as a failed login. The player gets a box, and confirming it asks the
    // SDK again; the calls are emptied before that so that only the new one is compared.
    host->says("Login", "");
    EXPECT_EQ(takeLog(), "box:SDK登陆失败,请重试 ready ");
    host->takeCalls();
    confirm();
    EXPECT_EQ(host->calls, "Login ");
}

// Without logIn() the platform stays at its default, for which the game's own login dialog opens
// and the SDK isn't asked for anything.
TEST_F(SdkFunctionTest, OwnChannelNeedsNoSdk) {
    sdk->Login();
    EXPECT_EQ(host->calls, "");
    EXPECT_EQ(log, "DialogLogin ready ");
}

TEST_F(SdkFunctionTest, LateAnswersOpenNothingInTheGame) {
    stage->type = EnumSceneType::MAINCITY_STAGE;
    answers("notice", "{}");
    sdk->GetServerNotice();
    sdk->GetServerList();
    // Without waiting, the empty log would prove nothing, since the replies might still be on
    // their way.
    waitFor([] { return !WWWPostNotice::Instance()->isWaiting() && !WWWPostServerOurs::Instance()->isWaiting(); });
    EXPECT_EQ(log, "");
}

// The second tap comes while the first order is still awaited and is dropped: one payment goes
// out, with price 6 and not 30.
TEST_F(SdkFunctionTest, TwoQuickTapsBuyOnce) {
    answers("pay", R"({"code": 1, "orderId": "o1"})");
    const auto product = [](int price) { return make<Product>("p", "n", price, "d", ProductType::Consumable); };
    const auto paid = [] { return !WWWPostPay::Instance()->isWaiting(); };
    sdk->Pay(product(6));
    sdk->Pay(product(30));
    waitFor(paid);
    EXPECT_EQ(host->takeCalls(), R"(Pay:{"OrderId":"o1","paymentType":"1","ProductId":"p","Title":"n","Price":"6",)"
                                 R"("Des":"d","Count":"6","Vcname":"钻石","AddVCount":"6","ExtraInfo":""} )");
    // An empty reply and a refusal must both end the wait for an order, or the purchase of o2
    // below would be dropped like a second tap.
    for (const char* failure : {"", R"({"code": 2})"}) {  // neither blocks the next one
        answers("pay", failure);
        sdk->Pay(product(6));
        waitFor(paid);
        EXPECT_EQ(host->takeCalls(), "");
    }
    answers("pay", R"({"code": 1, "orderId": "o2"})");
    sdk->Pay(product(30));
    waitFor(paid);
    EXPECT_THAT(host->calls, HasSubstr(R"("Price":"30")"));
    // Nothing is compared here; the call just has to return when there is no product.
    sdk->Pay(nullptr);
}

// The age counts only with code 41 and a confirmed name. Code 41 without that, or code 40, makes
// the player unknown with age 0, even though the reply says 18. Code 43 changes the code alone,
// and a broken reply changes nothing.
TEST_F(SdkFunctionTest, KnowsWhoIsOfAge) {
    const auto user = UserInfo::Instance();
    const struct {
        const char* reply;
        int code;
        bool isKnown;
        int age;
    } cases[] = {{R"({"retCode": 41, "age": 18, "real_name_authentication": true})", 41, true, 18},
                 {R"({"retCode": 41, "age": 18, "real_name_authentication": false})", 41, false, 0},
                 {R"({"retCode": 40, "age": 18, "real_name_authentication": true})", 40, false, 0},
                 {R"({"retCode": 43, "age": 18})", 43, true, 99},
                 {"broken", 0, true, 99}};
    for (const auto& c : cases) {
        // Starting values that no reply contains show whether a member was written or left alone:
        // age 99 means untouched.
        user->m_retCode = 0;
        user->m_isRealName = true;
        user->m_RealNameAge = 99;
        sdk->GetRealNameInfo();
        host->says("PellanGetRealNameInfo", c.reply);
        EXPECT_EQ(user->m_retCode, c.code) << c.reply;
        EXPECT_EQ(user->m_isRealName, c.isKnown) << c.reply;
        EXPECT_EQ(user->m_RealNameAge, c.age) << c.reply;
    }
    // Code 42 leaves the age to the game's own server, which sends it as text: "12" becomes 12.
    // That is a post, so it has to be waited for.
    answers("identity", R"({"ErrorCode": 0, "Data": "12"})");
    host->says("PellanGetRealNameInfo", R"({"retCode": 42})");
    waitFor([] { return !WWWPostRealNameInspect::Instance()->isWaiting(); });
    EXPECT_EQ(user->m_RealNameAge, 12);
}

// The key first asks the channel to end the game. If the channel answers false, the game puts its
// own question to the player.
TEST_F(SdkFunctionTest, TheBackKeyAsksBeforeItEndsTheGame) {
    replace<&MsgDlg::Show>(Callback<void(std::string)>([this](const std::string& text) { log += text; }));
    host->says("BackPressedEvent", "");
    EXPECT_EQ(host->calls, "ExitGame ");
    host->says("ExitGame", "false");
    EXPECT_EQ(log, "是否退出游戏？");
}

}  // namespace
