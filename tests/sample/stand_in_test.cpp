// The stand-in server, talked to over the client's own connection.
#include "sample/server/stand_in.hpp"
#include <deque>
#include <filesystem>
#include <thread>
#include "client/foundation/base64_helper.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/socket/md5_pwd.hpp"
#include "client/platform/sdk/utility.hpp"
#include "client/platform/web/www_post_requests.hpp"
#include "client/platform/web/www_post_server.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json_tree.hpp"
#include "engine/web/web.hpp"
#include "sample/server/sample.hpp"
#include "tests/support/project.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

using namespace msg;

// Drives the sample server through the client's own network engine, records and web requests.
// Messages move as until steps the server and runs a frame, so the waiting helpers are built on
// it: connect sends incoming messages to one queue, and next and ask take the wanted kind from
// there in order of arrival. logIn, create and ticket build what a player sends on the way into
// the game. Restarting over the same folder shows what was saved; the last test opens altered data
// files directly.
class StandInTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        start();
    }
    // Destroys the old server before the next is built; a plain assignment would construct the
    // second while the first still lived on the same folder. The folder stays, so a second call
    // acts as a restart.
    void start() {
        server = nullptr;
        server =
            std::make_unique<standin::StandIn>(standin::Setup{.ports = {},
                                                              .content = folder.path(),
                                                              .world = (projectFolder() / "sample/content").string(),
                                                              .saved = folder / "saved.json",
                                                              .secrets = {7, "key"},
                                                              .passwords = {{"li", "bai"}}});
    }
    // Gives up after 5000 rounds with a sleep of a millisecond in each, so a failing wait takes at
    // least five seconds. The condition runs once more after it has come true, so it must give the
    // same answer again.
    template<class F> bool until(F&& done) {
        for (int i = 0; i < 5000 && !done(); ++i) {
            server->step();
            frames(1, 0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return done();
    }
    void connect(std::uint16_t port) {
        messages.clear();
        bool connected = false;
        VyNetworkEngine::Instance()->RegisterConnectResult([&](bool c) { connected = c; });
        VyNetworkEngine::Instance()->Connect("127.0.0.1", port, [this](const Bytes& m) { messages.push_back(m); });
        ASSERT_TRUE(until([&] { return connected; }));
        // After a successful connection an empty callback replaces the one that refers to the
        // local flag; a later result would otherwise write to a variable that is gone.
        VyNetworkEngine::Instance()->RegisterConnectResult([](bool) {});
    }
    template<class T> Ref<T> make() { return CMDFunc::GetCmd<T>(); }
    /// The next message of that kind; others before it are dropped.
    template<class T> Ref<T> next() {
        Ref<T> found;
        // The message found leaves the queue too, because pop_front runs before the loop looks at
        // found again. The extra call that until makes sees found set and removes nothing more.
        const bool came = until([&] {
            for (; !found && !messages.empty(); messages.pop_front())
                if (standin::idOf(messages.front()) == T::__value) found = standin::read<T>(messages.front());
            return bool(found);
        });
        if (!came) throw std::runtime_error("no " + T::classInfo().name);
        return found;
    }
    template<class T> Ref<T> ask(const Ref<ICMD>& request) {
        CMDFunc::Send(request, false);
        return next<T>();
    }

    // Opens a fresh connection for each try. The password itself isn't sent: the bytes of the
    // server's passkey are put before the md5 of the password and the whole is hashed again, so
    // the proof depends on that key.
    Ref<stUserLoginRet> logIn(const std::string& password) {
        connect(server->ports().login);
        const auto hello = make<stUserPreLogin>();
        hello->dwCheckCode = 7;
        const auto answer = ask<stUserPreLoginRet>(hello);
        EXPECT_EQ(answer->encodetype, 0);
        const auto login = make<stNormalUserLogin>();
        login->userLogin->strAccount = "li";
        Bytes block;
        for (const u32 word : answer->passkey) block.append(reinterpret_cast<const char*>(&word), 4);
        login->szPassMd5 = List<u8>();
        for (const char byte : md5(block + md5(password))) login->szPassMd5.add(static_cast<u8>(byte));
        return ask<stUserLoginRet>(login);
    }
    Ref<stCreatePlayerCmdRet> create(const std::string& name) {
        const auto request = make<stCreatePlayerCmd>();
        request->playerinfo->szName = name;
        request->playerinfo->siFeature->bytejob = 2;
        return ask<stCreatePlayerCmdRet>(request);
    }
    static Ref<stUserReLoginGameSvr> ticket(const stUserUpdateToken& token, i64 character) {
        const auto request = CMDFunc::GetCmd<stUserReLoginGameSvr>();
        request->tokencheck = token.tokencheck;
        request->logintoken = token.logintoken;
        request->dwUserOnlyId = character;
        return request;
    }

    TemporaryFolder folder;
    std::unique_ptr<standin::StandIn> server;
    std::deque<Bytes> messages;
};

TEST_F(StandInTest, ACharacterIsMadeKeptAndEntersTheGameOnce) {
    EXPECT_EQ(logIn("wrong")->nErrorCode, static_cast<int>(emLoginErrorCode::_LOGIN_RET_PASSERROR_));
    EXPECT_EQ(logIn("bai")->players.size(), 0);
    // One name ends in an ordinary space, the other in the wide U+3000; by eye neither differs
    // from the bare name.
    for (const char* const looksLike : {"李白 ", "李白\u3000"})
        EXPECT_EQ(create(looksLike)->errorcode, static_cast<u8>(emCreatePlayerErrorCode::_CREATEPLAYER_RET_LIMITSTR_));
    EXPECT_EQ(create("李白")->errorcode, 0);
    // The list has to follow the answer to create. Were it sent first, ask would have dropped it
    // and this wait would fail.
    EXPECT_EQ(next<stUpdateUserList>()->players[0]->szName, "李白");
    EXPECT_EQ(create("李白")->errorcode, static_cast<u8>(emCreatePlayerErrorCode::_CREATEPLAYER_RET_NAMEREPEAT_));

    start();  // a new run of the server
    // No character is created in this run, so the one listed comes from what the first run saved.
    const auto players = logIn("bai")->players;
    ASSERT_EQ(players.size(), 1);
    EXPECT_EQ(players[0]->siFeature->bytejob, 2);
    const auto choice = make<stUserSelPlayer>();
    choice->szName = "李白";
    const auto token = ask<stUserUpdateToken>(choice);
    const auto place = next<stUserSelPlayerRet>();
    EXPECT_EQ(place->port, server->ports().game);

    connect(place->port);
    EXPECT_EQ(ask<stUserReLoginRet>(ticket(*token, place->dwUserOnlyId))->encodetype, 0);
    EXPECT_EQ(next<stMainPlayerChangeMap>()->szName, "李白");
    // The same ticket is refused on a second connection: the first entry has used it up.
    connect(place->port);
    EXPECT_EQ(ask<stUserReLoginRet>(ticket(*token, place->dwUserOnlyId))->encodetype,
              static_cast<int>(emLoginErrorCode::_LOGIN_RET_TOKEN_ERROR_));
}

TEST_F(StandInTest, TheWebGivesContentAndWhatTheClientAsks) {
    writeFile(folder / "windows/windows.bin", "table");
    const auto get = [&](const std::string& path, const std::string& body = "") {
        const auto request = ::make<WebRequest>("http://127.0.0.1:" + std::to_string(server->ports().web) + path);
        request->body = body;
        request->method = body.empty() ? "GET" : "POST";
        bool done = false;
        theWeb().send(request, [&](const Ref<WebRequest>&) { done = true; });
        until([&] { return done; });
        return request->failed() ? "" : request->text;
    };
    EXPECT_EQ(get("/cdn/windows/windows.bin"), "table");
    // Joined together, the three answers are empty only if each is: a path that climbs out with
    // escaped dots, one with a second root, and a file the test hasn't written.
    EXPECT_EQ(get("/cdn/windows/%2e%2e/saved.json") + get("/cdn//etc/passwd") + get("/cdn/windows/update.txt"), "");
    const auto list = parseJsonTree(get("/getServerList.php?appid=x"));
    // Data is itself a string of JSON, hence the second parse. The port in it is text, whereas
    // serveraddress below gives a number.
    EXPECT_EQ(parseJsonTree(list["Data"].get<std::string>())["server_list"][0]["port"],
              std::to_string(server->ports().login));
    // Read as strictly as the client does.
    const auto order = VyUtility::JsonToObject<WWWPostPay::OrderInfo>(get("/InitOrder.php?userId=li"));
    const auto next = VyUtility::JsonToObject<WWWPostPay::OrderInfo>(get("/InitOrder.php?userId=li"));
    EXPECT_EQ(order->code, 1);
    EXPECT_NE(order->orderId, next->orderId);
    EXPECT_EQ(VyUtility::JsonToObject<ServerItemData>(get("/clients/serveraddress?serverid=1"))->port,
              server->ports().login);
    const std::string versions = get("/sdk.php/Version/version_detail", std::string(10'000, 'x'));
    EXPECT_EQ(VyUtility::JsonToObject<ResponseData>(Base64Helper::Base64Decode(versions))->data[0]->server_list.size(),
              1);
}

TEST_F(StandInTest, AuthorsHearWhatIsWrongInItsFiles) {
    namespace fs = std::filesystem;
    // The world's content is merely linked, but server gets real copies, because the cases below
    // rewrite its files.
    fs::create_directory_symlink(projectFolder() / "sample/content", folder / "content");
    fs::create_directory(folder / "server");
    // Each case replaces the first occurrence of from by to. The first one cuts the drops out and
    // still opens, so they may be missing; the others expect an error that contains says.
    const struct {
        std::string file, from, to, says;  // nothing: it opens
    } cases[] = {
        {"monsters.json", R"(, "drops": [[41, 0.25]])", "", ""},
        {"monsters.json", R"("health")", R"("helth")", "MonsterKind has no member helth"},
        {"monsters.json", R"("money": 2)", R"("money": "2")", "MonsterKind.money: long expected"},
        {"monsters.json", "[41, 0.25]", "[41]", "5001: each of its drops is an item and its chance"},
        {"monsters.json", R"("kind": 5001)", R"("kind": 501)", "501 isn't among the kinds"},
        {"quests.json", R"("1001")", R"("1oo1")", R"(a row's number expected, got "1oo1")"},
        {"goods.json", "10", "ten", "line 2"},
        {"accounts.json", R"("test1"})", "1}", "string expected"},
    };
    for (const auto& c : cases) {
        // Fresh copies undo the edit of the previous case, so one change is tested at a time.
        for (const auto& file : fs::directory_iterator(projectFolder() / "sample/server"))
            if (file.path().extension() == ".json")
                fs::copy(file, folder / "server", fs::copy_options::overwrite_existing);
        const std::string path = folder / "server/" + c.file;
        std::string text = readFile(path);
        ASSERT_NE(text.find(c.from), text.npos) << c.from;
        writeFile(path, text.replace(text.find(c.from), c.from.size(), c.to));
        std::string said;
        try {
            standin::openSample(folder.path(), folder.path(), folder / "saved.json", 0);
        } catch (const Error& e) {
            said = e.what();
        }
        EXPECT_EQ(said.empty(), c.says.empty()) << said;
        // An empty string is both a prefix and a part of any string, so this check and the next
        // also hold for the case that opens. Otherwise the message must begin with the edited
        // file's path.
        EXPECT_TRUE(said.starts_with(c.says.empty() ? "" : path + ": ")) << said;
        EXPECT_NE(said.find(c.says), said.npos) << said;
    }
}

}  // namespace
