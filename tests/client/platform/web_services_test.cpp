/*
 * Sends the client's web requests to a test server and checks the address asked for, what the
 * caller hears and what the player sees. A test first sets the server's reply with `answers`, then
 * sends through a service and waits. `asked` gives back the requests and `takeLog` the tips, boxes
 * and stage changes. The services and the data they fill are shared instances, so tests set the
 * members they depend on themselves.
 */
#include "client/data/player/user_info.hpp"
#include "client/flow/login/server_list_new.hpp"
#include "client/foundation/base64_helper.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/web/www_post_server.hpp"
#include "tests/support/platform_test.hpp"

namespace {

using Post = Ref<WWWPost>;

class WebServicesTest : public PlatformTest {
protected:
    /// What the caller hears, "-" when that is nothing.
    std::string ask(const Post& service, const List<std::string>& values) {
        std::string heard = "-";
        service->Send([&](const std::string& text) { heard = text; }, values);
        // Waits for the service and not for the text, since a failed request may never call back.
        waitFor([&] { return !service->isWaiting(); });
        return heard;
    }
};

TEST_F(WebServicesTest, SendsValuesThatAddressesCantHold) {
    const auto sdk = SDKDataManager::Instance();
    // The values hold characters with a meaning in addresses: & becomes %26, = becomes %3D and +
    // becomes %2B, while a space turns into +. Chinese characters are sent as the percent codes of
    // their UTF-8 bytes.
    sdk->account = "a&b=1";
    sdk->roleName = "安 娜+";
    sdk->identifier = "app";
    sdk->version = "1.0";
    sdk->deviceId = "d";
    UserInfo::Instance()->m_nServerId = 7;
    answers("pay", R"({"code": 1, "orderId": "o1"})");
    std::string heard;
    WWWPostPay::Instance()->PaySend([&](const std::string& text) { heard = text; });
    waitFor([&] { return !heard.empty(); });
    EXPECT_EQ(asked(),
              "/pay?userId=a%26b%3D1&userName=%E5%AE%89+%E5%A8%9C%2B&zoneId=7&appId=app&appVer=1.0&idfa=d"
              "&idfv= ");
    EXPECT_EQ(WWWPostPay::Instance()->order, "o1");
}

TEST_F(WebServicesTest, AFailureNamesTheAddressButNotTheAccount) {
    std::string lines;
    const LogSinkHandle sink([&](LogLevel, const std::string& line) { lines += line + "\n"; });
    // No reply was set for this address, hence the 404. The account is the first of seven values,
    // one for each parameter of the address, and the log line may name the path but not those
    // values.
    ask(WWWPostPay::Instance(), {"secret", "", "", "", "", "", ""});
    EXPECT_NE(lines.find("/pay: HTTP status 404"), lines.npos) << lines;
    EXPECT_EQ(lines.find("secret"), lines.npos) << lines;
}

TEST_F(WebServicesTest, OnlyANumberedOrderCounts) {
    // An order counts only if `code` is the number 1 and `orderId` is there; the string "1" isn't
    // enough. Otherwise the caller hears nothing and the player gets a tip.
    for (const char* bad :
         {R"({"code": 0, "orderId": "o"})", R"({"code": 1})", R"({"code": "1", "orderId": "o"})", "null", "<html>"}) {
        answers("pay", bad);
        EXPECT_EQ(ask(WWWPostPay::Instance(), {"", "", "", "", "", "", ""}), "-") << bad;
        EXPECT_EQ(takeLog(), "tip:获取订单号失败!!! ") << bad;
    }
}

TEST_F(WebServicesTest, FindsTheContentsAddress) {
    // `ErrorCode` may be a number or a string, and a byte order mark before the JSON is skipped.
    // Unlike a failed payment, a failure here does reach the caller, as an empty text.
    const struct {
        const char *answer, *heard;
    } cases[] = {{R"({"ErrorCode": 0, "Message": "", "Data": "{\"cdn\": 1}"})", "{\"cdn\": 1}"},
                 {"\xEF\xBB\xBF{\"ErrorCode\": \"0\", \"Data\": \"x\"}", "x"},
                 {R"({"ErrorCode": "0"})", ""},
                 {R"({"ErrorCode": 2, "Data": "x"})", ""},
                 {"[]", ""},
                 {"<html>", ""},
                 {"", ""}};
    for (const auto& c : cases) {
        answers("update", c.answer);
        EXPECT_EQ(ask(WWWPostResource::Instance(), {"a", "b"}), c.heard) << c.answer;
    }
}

TEST_F(WebServicesTest, LearnsThePlayersAge) {
    const auto user = UserInfo::Instance();
    const struct {
        const char* answer;
        bool isKnown;
        int age;
    } cases[] = {{R"({"ErrorCode": "0", "Data": 17})", true, 17},
                 {R"({"ErrorCode": 0, "Data": "x"})", true, 0},
                 {R"({"ErrorCode": 3, "Data": 17})", false, 0},
                 {"<html>", false, 99},
                 {"", false, 99}};
    for (const auto& c : cases) {
        // Both members start with values that tell the outcomes apart: 99 remains when the answer
        // can't be read, while 0 is written when it can be read but brings no usable age.
        user->m_isRealName = false;
        user->m_RealNameAge = 99;
        answers("identity", c.answer);
        ask(WWWPostRealNameInspect::Instance(), {"", "", "", "", "", ""});
        EXPECT_EQ(user->m_isRealName, c.isKnown) << c.answer;
        EXPECT_EQ(user->m_RealNameAge, c.age) << c.answer;
    }
}

TEST_F(WebServicesTest, AFailedListOfServersLeadsOnToTheNextTry) {
    const std::string box = "box:获取服务器列表异常,是否重试? ";
    const std::string none = "-";  // no answer at all
    const std::string refusal = R"({"ErrorCode": -1, "Data": "closed"})", good = R"({"ErrorCode": 0, "Data": "{}"})";
    // `seen` is what the player notices. With no answer the main stage moves on to the login
    // stage, and a refusal there opens the box. In the login stage each failure opens the box, and
    // in the main city neither failure shows anything.
    const struct {
        EnumSceneType stage;
        std::string answer, seen;
    } cases[] = {{EnumSceneType::MAIN_STAGE, none, "login stage "},
                 {EnumSceneType::MAIN_STAGE, refusal, box},
                 {EnumSceneType::LOGIN_STAGE, none, box},
                 {EnumSceneType::LOGIN_STAGE, "<html>", box},
                 {EnumSceneType::LOGIN_STAGE, good, ""},
                 {EnumSceneType::MAINCITY_STAGE, none, ""},
                 {EnumSceneType::MAINCITY_STAGE, refusal, ""}};
    for (const auto& c : cases) {
        stage->type = c.stage;
        answers("list", c.answer == none ? "" : c.answer);
        // The caller hears something in each case, even after a failure, so it isn't left waiting.
        EXPECT_NE(ask(WWWPostServerOurs::Instance(), {"", "", "", "", ""}), "-");
        EXPECT_EQ(takeLog(), c.seen) << c.answer;
    }
}

TEST_F(WebServicesTest, OnlyTheNewestQuestionIsAnswered) {
    std::string heard;
    answers("notice", R"({"ErrorCode": 1})");
    // Filled beforehand, so that the null at the end shows that the refused request cleared it.
    VyServerListNew::noticeData = ContentData::Notices();
    for (const char* caller : {"first ", "second "})
        WWWPostNotice::Instance()->Send([&, caller](const std::string&) { heard += caller; }, {"", ""});
    waitFor([&] { return !heard.empty(); });
    // The extra frames give the first question time to be answered late, which would add "first "
    // to the text.
    frames(20, 0.001);
    EXPECT_EQ(heard, "second ");
    EXPECT_FALSE(VyServerListNew::noticeData);
}

TEST_F(WebServicesTest, OlderDialogsGetTheirServers) {
    const auto build = BuildSettings::Instance();
    // The build settings are shared by later tests, so both addresses are kept here and put back
    // at the end.
    const auto before = std::pair(build->versionUrl, build->serverAddressUrl);
    build->versionUrl = server.url("/version");
    build->serverAddressUrl = server.url("/address");
    const auto servers = WWWPostServer::Instance();
    // This reply is encoded in Base64 and the good one further down is plain JSON; both are read.
    // A `return_msg` finds its way into the box.
    answers("version", Base64Helper::Base64Encode(R"({"status": 0, "return_msg": "closed"})"));
    servers->Send();
    EXPECT_EQ(takeLog(), "box:获取服务器列表异常:closed,是否重试? ");
    answers("version", "<html>");
    // Confirming the box sends the request again, so the next reply has to be set before it.
    confirm();
    EXPECT_EQ(takeLog(), "box:获取服务器列表异常,是否重试? ");
    answers("version", R"({"status": 1, "data": [{"version_id": "v", "server_list": [{"server_id": "7"}]}]})");
    confirm();
    EXPECT_EQ(takeLog(), "");
    EXPECT_EQ(servers->Res_Data()->data[0]->server_list[0]->server_id, "7");

    std::string heard;
    const auto ask = [&] {
        // `heard` is cleared for each question. An answer holds at least the slash, so text that
        // isn't empty means the callback has run.
        heard = "";
        servers->GetServerItemData("7 8", [&](const Ref<ServerItemData>& item, const std::string& error) {
            heard = (item ? item->server_address : "none") + "/" + error;
        });
        waitFor([&] { return !heard.empty(); });
        return heard;
    };
    EXPECT_EQ(ask(), "none/HTTP status 404");
    answers("address", R"({"server_id": 7, "server_address": "host"})");
    EXPECT_EQ(ask(), "host/");
    answers("address", R"({"server_id": "7"})");
    // A record without `server_address` is refused, and the caller gets the whole reply as the
    // error text.
    EXPECT_EQ(ask(), R"(none/{"server_id": "7"})");
    EXPECT_TRUE(asked().ends_with("/address?serverid=7+8 "));
    std::tie(build->versionUrl, build->serverAddressUrl) = before;
}

TEST_F(WebServicesTest, LooksUpHosts) {
    EXPECT_EQ(WWWPostServer::HostEntry("127.0.0.1"), "127.0.0.1");
    EXPECT_EQ(WWWPostServer::HostEntry("::1"), "::1");
    // A name that can't be resolved gives an empty string, while numeric addresses come back as
    // they are.
    EXPECT_EQ(WWWPostServer::HostEntry("no host.invalid"), "");
}

}  // namespace
