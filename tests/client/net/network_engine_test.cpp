#include "client/net/engine/network_engine.hpp"
#include <gmock/gmock.h>
#include <atomic>
#include <chrono>
#include <thread>
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/guild_affairs.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/protocol/messages/xml_cmd_base.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/peer.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

/// Travels as its value behind an id; one with the value 0 can't be encoded.
struct Note : ICMD {
    CLASS(Note, ICMD);
    void InitValue(const Ref<ICMD>&, int&, const Bytes&) override {}
    Bytes GetBytes() override {
        if (!value) throw Error("nothing to say");
        return {'\x02', '\x1E', static_cast<char>(value)};
    }
    FIELD(int, value);
};
DESCRIBE(Note) {}
constexpr std::size_t noteFrame = 16;

struct MainCity : BaseScene {
    CLASS(MainCity, BaseScene);
    EnumSceneType SceneType() const override { return EnumSceneType::MAINCITY_STAGE; }
};
DESCRIBE(MainCity) {}

class NetworkEngineTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        engine = VyNetworkEngine::Instance();
        engine->RegisterConnectResult([this](bool connected) { log += connected ? "connected " : "lost "; });
    }
    void connect(const Peer& peer, const std::string& host = "127.0.0.1") {
        engine->Connect(host, peer.port, [this](const Bytes& message) { handle(message); });
    }
    void handle(const Bytes& message) {
        log += message.substr(2, 3) + " ";
        if (onMessage) std::exchange(onMessage, nullptr)();
    }
    /// Runs frames in which no time passes until the log has this text; gives what it had then.
    std::string until(const std::string& text) {
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (log.find(text) == std::string::npos && std::chrono::steady_clock::now() < deadline) {
            frames(1, 0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return std::exchange(log, "");
    }
    static std::string frame(const std::string& three) {
        return bytesOf("0A 00 00 00 00 00 02 1E") + three + bytesOf("0 0 0 0 0");
    }
    void sendNote(int value) {
        const auto note = CMDFunc::GetCmd<Note>();
        note->value = value;
        CMDFunc::Send(note, true);
    }

    Ref<VyNetworkEngine> engine;
    std::string log;
    std::function<void()> onMessage;
};

TEST_F(NetworkEngineTest, HandsOverMessagesHoweverTheyArriveAndEndsABrokenStream) {
    Peer peer;
    connect(peer, "localhost");
    peer.accept();
    EXPECT_EQ(until("connected"), "connected ");
    for (const char byte : frame("one")) peer.send({byte});
    peer.send(frame("two") + frame("bad") + frame("six").substr(0, 9));
    onMessage = [&] { onMessage = [] { throw Error("a handler that fails"); }; };
    EXPECT_EQ(until("bad"), "one two bad ");
    peer.send(frame("six").substr(9) + bytesOf("FA FF FF FF 00 00"));
    EXPECT_EQ(until("lost"), "six lost ");
    EXPECT_FALSE(engine->Connected());
    EXPECT_EQ(peer.receive(1), "");

    connect(peer);
    peer.accept();
    until("connected");
    peer.send(frame("one") + frame("two").substr(0, 9));
    peer.hangUp();
    EXPECT_EQ(until("lost"), "one lost ");
}

TEST_F(NetworkEngineTest, CarriesRecordsBothWays) {
    Peer peer;
    engine->Connect("127.0.0.1", peer.port, [this](const Bytes& message) {
        const auto answer = CMDFunc::toCMD<msg::stUserLoginRet>(message);
        for (const auto& player : answer->players) log += player->szName + " " + std::to_string(player->nlevel) + " ";
    });
    peer.accept();
    until("connected");

    const auto login = CMDFunc::GetCmd<msg::stUserPreLogin>();
    login->dwCheckCode = 0x12345678;
    const auto step = CMDFunc::GetCmd<msg::stCretMove>();
    step->dir = 4, step->btsetp = 1, step->ncurx = 300, step->ncury = -2, step->ncura = 7, step->btMoveType = 1;
    const auto enemies = CMDFunc::GetCmd<msg::strGlobalGuildSendFightList>();
    enemies->guilds = {7, 9};
    for (const Ref<ICMD>& record : {Ref<ICMD>(login), Ref<ICMD>(step), Ref<ICMD>(enemies)}) CMDFunc::Send(record, true);
    EXPECT_EQ(peer.receive(64), bytesOf("0A 00 00 00 00 00 01 01 78 56 34 12 00 00 00 00 "
                                        "12 00 00 00 00 00 02 1E 04 01 2C 01 FE FF 00 00 07 00 00 00 01 00 00 00 "
                                        "12 00 00 00 00 00 2A 21 02 00 00 00 07 00 00 00 09 00 00 00 00 00 00 00"));

    const auto player = [](const std::string& name, char level) {  // 126 bytes
        return name + std::string(48 - name.size(), '\0') + level + std::string(77, '\0');
    };
    peer.send(bytesOf("1A 01 00 00 00 00 01 04") + std::string(24, '\0') + bytesOf("02 00 00 00") +
              player(bytesOf("D6 D0"), 40) + player("x", 7));
    EXPECT_EQ(until("x 7"), "中 40 x 7 ");
}

TEST_F(NetworkEngineTest, WhatAnOlderConnectionSaidIsIgnored) {
    Peer first, second;
    connect(first);
    first.accept();
    until("connected");
    onMessage = [&] { connect(second); };
    first.send(frame("one") + frame("two") + frame("six"));
    EXPECT_EQ(until("one"), "one ");
    second.accept();
    EXPECT_EQ(until("connected"), "connected ");

    onMessage = [&] { connect(first); };  // in the frame that also learns of the end
    second.send(frame("bye") + bytesOf("FF FF FF FF 00 00"));
    EXPECT_EQ(second.receive(1), "");
    until("bye");
    first.accept();
    EXPECT_EQ(until("connected"), "connected ");
}

TEST_F(NetworkEngineTest, AttemptsFailOrAreGivenUpAndTheNextOneWorks) {
    Peer peer;
    const Peer silent(true);
    connect(peer, "not a host");
    EXPECT_EQ(until("lost"), "lost ");
    connect(silent);
    frames(1);
    connect(peer);
    peer.accept();
    EXPECT_EQ(until("connected"), "connected ");
    engine->Close();
    EXPECT_EQ(peer.receive(1), "");

    connect(silent);
    engine->Close();
    const int closed = std::make_unique<Peer>()->port;
    engine->Connect("127.0.0.1", closed, nullptr);
    EXPECT_EQ(until("lost"), "lost ");
}

TEST_F(NetworkEngineTest, SendsTwelveRecordsAFrameAndTheRestLater) {
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    const auto sent = [&](std::size_t count) {
        std::string values;
        const std::string bytes = peer.receive(count * noteFrame);
        for (std::size_t i = 0; i < bytes.size(); i += noteFrame) {
            EXPECT_EQ(bytes.substr(i, 8), bytesOf("0A 00 00 00 00 00 02 1E"));
            values += std::to_string(bytes[i + 8]) + " ";
        }
        return values;
    };
    for (int i = 1; i <= 12; ++i) sendNote(i);
    const auto changed = CMDFunc::GetCmd<Note>();
    CMDFunc::Send(changed, false);
    sendNote(0);
    sendNote(14);
    EXPECT_EQ(sent(12), "1 2 3 4 5 6 7 8 9 10 11 12 ");
    changed->value = 13;  // read when it leaves
    frames(1);            // starts the count anew
    sendNote(15);         // overtakes
    frames(1);
    EXPECT_EQ(sent(3), "15 13 14 ");
    EXPECT_EQ(engine->cacheCmdQueue.size(), 0);
}

TEST_F(NetworkEngineTest, WhatWasSentBeforeClosingStillGoesOut) {
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    peer.send(std::string(100'000, '\0'));  // a socket that closes with unread bytes destroys what it sent
    for (int i = 1; i <= 15; ++i) sendNote(i);
    engine->Close();
    const std::string bytes = peer.receive(16 * noteFrame);
    ASSERT_EQ(bytes.size(), 15 * noteFrame);
    EXPECT_EQ(bytes[14 * noteFrame + 8], 15);
}

TEST_F(NetworkEngineTest, AServerThatSendsTooFastHasToWait) {
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    constexpr int messages = 100'000, length = 1000;
    std::atomic<int> sent = 0;
    std::thread server([&] {
        const std::string message = bytesOf("E2 03 00 00 00 00 02 1E") + std::string(length - 8, 'x');
        for (; sent < messages; ++sent) peer.send(message);
        peer.send(frame("end"));
    });
    for (int before = -1; before != sent; std::this_thread::sleep_for(std::chrono::milliseconds(300))) before = sent;
    EXPECT_LT(sent, messages / 2);

    frames(1, 0);
    log.clear();
    onMessage = [] { theClock().setByHand(theClock().realTime() + 1, 0); };  // a slow handler ends the frame's share
    for (int i = 0; i < 500 && log.empty(); ++i)
        frames(1, 0), std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(log, "xxx ");
    until("end");
    server.join();
    EXPECT_EQ(sent, messages);
}

TEST_F(NetworkEngineTest, ALossIsToldOnce) {
    const Callback<void(bool)> told = [this](bool) { log += "told "; };
    replace<&VyNetworkEngine::ProcessUnConnected>(told);
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    engine->UnRegisterConnectResult();
    onMessage = [this] { sendNote(1), sendNote(2); };
    peer.send(frame("one") + bytesOf("FF FF FF FF 00 00"));
    EXPECT_EQ(peer.receive(1), "");
    until("told");
    frames(3);
    EXPECT_EQ(log, "");
    connect(Peer(true));
    sendNote(3);
    EXPECT_EQ(log, "");  // the attempt's end will tell
    dropAllPatches();
}

TEST_F(NetworkEngineTest, SendsWhatAScriptWrote) {
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    const auto scripts = make<ScriptEnvironment>();
    scripts->run(R"(
        local cmd = {text = "hello", GetBytes = function(self) return "\2\30" .. self.text end}
        VyNetworkEngine.Instance:SendCmd(cmd, true))",
                 "test");
    EXPECT_EQ(peer.receive(noteFrame), frame("hello").substr(0, noteFrame));
    scripts->close();
}

TEST_F(NetworkEngineTest, GivesUpAServerThatFallsSilentInTheMainCity) {
    Peer peer;
    connect(peer);
    peer.accept();
    until("connected");
    VySceneManager::Instance()->m_CurScene = make<MainCity>();
    UserInfo::Instance()->WaitClientIsReady = true;
    frames(18, 0.5);
    EXPECT_TRUE(engine->Connected());
    UserInfo::Instance()->WaitClientIsReady = false;
    engine->ResetReceiveState();
    frames(8, 0.5);
    peer.send(frame("one"));
    until("one");
    frames(8, 0.5);
    frames(1, 60);  // in which the program stood still
    frames(1, 0.4);
    frames(1, 0.2);
    frames(1, 0.9);
    EXPECT_TRUE(engine->Connected());
    frames(1, 0.2);  // a second after the five
    EXPECT_FALSE(engine->Connected());
    EXPECT_EQ(log, "");
}

struct Recorder : ClientCmdBase {
    void msgParse(const Bytes& bytes) override { *log += bytes.substr(2, 3); }
    std::string* log;
};

TEST_F(NetworkEngineTest, MessagesGoToTheHandlerOfTheirGroup) {
    const Callback<bool(Bytes)> unclaimed = [this](const Bytes& bytes) { return log += bytes + " ", true; };
    replace<&VyXmlCmdBase::Parser>(unclaimed);
    const Ref<Recorder> game = new Recorder;
    game->log = &log;
    const auto handlers = ClientCmdManager::Instance()->m_ClientCmds;
    const auto before = std::exchange(handlers[2], game);

    Peer peer;
    engine->Connect("127.0.0.1", peer.port, on<&MsgReciveer::OnReceiveMsg>(MsgReciveer::Instance().get()));
    peer.accept();
    until("connected");
    const std::string check = "0A 00 00 00 00 00 FF FE ", rest = "00 00 00 00 00 00 ";
    peer.send(bytesOf(check + "01 07 " + rest + check + "05 08 " + rest + "02 00 00 00 00 00 FF 01") +
              bytesOf("02 00 00 00 00 00") + "\x05x" + frame("abc"));
    EXPECT_EQ(until("abc"), "\x05x abc");
    EXPECT_EQ(peer.receive(32), bytesOf(check + "00 07 " + rest + check + "01 08 " + rest));
    handlers[2] = before;
    dropAllPatches();

    int lines = 0;
    const LogSinkHandle sink([&](LogLevel, const std::string&) { ++lines; });
    for (const char* id : {"C8 01", "C8 02", "C8 01", "FF 33", "FF 33"})
        MsgReciveer::Instance()->OnReceiveMsg(bytesOf(id));
    EXPECT_EQ(lines, 3);
}

}  // namespace
