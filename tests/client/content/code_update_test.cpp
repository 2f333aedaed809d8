/*
 * Plays a start of the program against a local server: the question for the content address, the
 * version file, the newer code, then the update of the content. The fixture keeps the callback of
 * each address question instead of posting it, so a test answers by calling an entry of questions.
 * Results are read from the log, from the files on disk and from the server's request counts.
 * start() clears the log and the questions but neither files nor counts, so a second start builds
 * on what the first one left.
 */
#include <gmock/gmock.h>
#include "client/content/update/code_update_mgr.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/web/www_post.hpp"
#include "engine/core/files.hpp"
#include "tests/support/update_test.hpp"

namespace {

using testing::HasSubstr;

// Version 5, signed like the bytes of signature_test.cpp.
const std::string code("\5\0\0\0new code", 12);
const std::string key = "hgfEVC9Jx3NM7EXmLYYRCMCmMhuEfR0iudKPSzIFENQ";
const std::string signature = "upIH-4f2BEmeaWHLyXON4qpl9Ei2KRvFxwBtfmE8q4XAMgdul8Lmq4HBk5JQeeXnjAOVnDsm2Br5UPN9Qws8CA";

class CodeUpdateTest : public UpdateTest {
protected:
    // The key has to be in place before a start, since signatures are checked against it. The
    // settings query is answered at once, so only the address question is left waiting.
    void SetUp() override {
        UpdateTest::SetUp();
        trustedKey() = key;
        replace<&SDKDataManager::GetPlatformSettings>(
            Callback<void(Callback<void()>)>([](const Callback<void()>& done) { done(); }));
        replace<&WWWPost::Send>(Callback<void(WWWPost::OnText, Value)>(
            [this](const WWWPost::OnText& answer, const Value&) { questions.push_back(answer); }));
        replace<&VyShowMessageMgr::Close>(Callback<void()>([this] { isBoxOpen = false; }));
    }
    void TearDown() override {
        trustedKey() = "";
        UpdateTest::TearDown();
    }
    /// The program's start.
    void start() {
        log.clear();
        questions.clear();
        // A new manager stands for a new run. The two frames let it ask its first question, which
        // startWith() answers without any further wait.
        mgr = make<SceneObject>("code")->add<CodeUpdateMgr>();
        frames(2);
    }
    /// The same, up to the version file.
    void startWith(const std::string& versionFile) {
        publish("update.txt", versionFile);
        start();
        questions.back()(address());
    }
    std::string address() const {
        std::string cdn = server.url();
        // Drops the closing slash. Tests expect Utility::CDN_PATH to equal server.url() again, so
        // the client has to put it back.
        cdn.pop_back();
        return R"({"appstoreurl": "", "cdn": ")" + cdn + "\"}";
    }
    std::string stored() const { return theDevice().persistentFolder + "/Bundles/Android/game.dll"; }

    Ref<CodeUpdateMgr> mgr;
    std::vector<WWWPost::OnText> questions;  // to the address service
    bool isBoxOpen = true;
};

TEST_F(CodeUpdateTest, AsksForTheAddressFourTimes) {
    start();
    // Three useless answers, one of them with a number as the address, each bring the next
    // question at once: 1 + 3 = 4, and still no box.
    for (const char* answer : {"", "null", R"({"cdn": 5})"}) questions.back()(answer);
    ASSERT_EQ(questions.size(), 4u);
    EXPECT_EQ(log, "");
    questions.back()(address());
    waitFor([&] { return ends("MainScene10 "); });  // there is no version file
    EXPECT_EQ(Utility::CDN_PATH, server.url());

    start();
    // Now the fourth answer is useless too, which brings the box; confirming it sends the fifth
    // question.
    for (int i = 0; i < 4; ++i) questions.back()("");
    EXPECT_EQ(log, "box:获取资源地址失败，是否重试? ");
    confirm();
    EXPECT_EQ(questions.size(), 5u);
}

TEST_F(CodeUpdateTest, OnlyTheNewestQuestionCounts) {
    const std::string box = "box:获取资源地址失败，是否重试? ";
    start();
    // In steps of 10: question 0 gets a useless answer at 10, which sends question 1. At 20 that
    // one is 10 old and the log is still empty; at 30 it is 20 old and the box appears. Time
    // counted from question 0 would have run out earlier.
    frames(1, 10);
    questions[0]("");
    frames(1, 10);  // the first one's time is over
    EXPECT_EQ(log, "");
    frames(1, 10);
    EXPECT_EQ(log, box);
    confirm();
    // Confirming has sent question 2, so even a good answer to question 1 changes nothing, and
    // question 2 runs out of time as well.
    questions[1](address());
    frames(5);
    EXPECT_EQ(log, box);
    frames(2, 10);
    EXPECT_EQ(log, box + box);
    questions[2](address());  // late, but good
    EXPECT_FALSE(isBoxOpen);
    waitFor([&] { return ends("MainScene10 "); });
    questions[2](address());
    frames(5);
    EXPECT_EQ(asked("update.txt"), 1);
}

TEST_F(CodeUpdateTest, AVersionThatIsTooOldOnlyLeadsToTheStore) {
    std::string opened;
    theDevice().openAddress = [&](const std::string& url) { opened += url + " "; };
    start();
    questions[0](R"({"appstoreurl": "https://store", "cdn": "http://x"})");
    // The store address outweighs the cdn beside it. After one confirmation there are two openings
    // and two boxes: the box comes back instead of letting the player in.
    frames(2, 10);
    const std::string box = "box:当前版本过低，请更新后再进入游戏。 ";
    EXPECT_EQ(log, box);
    confirm();
    EXPECT_EQ(opened, "https://store https://store ");
    EXPECT_EQ(log, box + box);
}

TEST_F(CodeUpdateTest, AServerWithContentOfItsOwnNeedsANewRun) {
    replace<&CodeUpdateMgr::ReStartAPP>(Callback<void()>([this] { log += "restart "; }));
    startWith("");
    waitFor([&] { return ends("MainScene10 "); });
    const auto enter = [this](const std::string& folder) {
        log.clear();
        // The first change of address after the start is accepted and logs "15 ". Once content has
        // been asked for there, another address brings a box whose confirmation restarts the
        // program.
        mgr->SetCDN(server.url() + folder);
        mgr->ResourceUpdateDo();
        waitFor([&] { return !log.empty(); });
        return log.substr(0, 4);
    };
    EXPECT_EQ(enter("one/"), "15 ");
    waitFor([&] { return confirm; });  // there is nothing to fetch
    EXPECT_EQ(enter("two/"), "box:");
    confirm();
    EXPECT_TRUE(ends("restart "));
}

TEST_F(CodeUpdateTest, StoresNewerCode) {
    // Two bytes are too few for the four of a version number; such a remnant must not keep newer
    // code away.
    writeFile(stored(), std::string("\4\0", 2));
    publish("game.dll", code);
    const std::string version =
        R"({"version": "5", "filename": "game.dll", "more": 1, "signature": ")" + signature + "\"}";
    startWith(version);
    waitFor([&] { return ends("9 "); });
    EXPECT_THAT(log, HasSubstr("5:正在更新资源|"));
    EXPECT_EQ(readFile(stored()), code);
    frames(5);
    EXPECT_TRUE(ends("9 "));  // the screen offers a restart
    startWith(version);
    waitFor([&] { return ends("MainScene10 "); });
    EXPECT_EQ(asked("game.dll"), 1);
}

TEST_F(CodeUpdateTest, RunsNothingThatIsNotOurs) {
    writeFile(stored(), std::string("\1\0\0\0old", 7));
    // In the first three cases the signature is altered, the bytes have grown by one after
    // signing, or the version file promises 6 while the signed bytes begin with 5.
    const struct {
        std::string bytes, version, signature;
    } cases[] = {{code, "5", "x" + signature}, {code + "x", "5", signature}, {code, "6", signature}, {code, "5", ""}};
    for (const auto& c : cases) {
        publish("game.dll", c.bytes);
        // The server's counts run on from case to case, so the four tries are measured from here.
        const int before = asked("game.dll");
        startWith(R"({"version": )" + c.version + R"(, "filename": "game.dll", "signature": ")" + c.signature + "\"}");
        waitFor([&] { return log.find("box:无法下载dll文件:") != log.npos; });
        EXPECT_EQ(asked("game.dll"), before + 4);
        EXPECT_EQ(readFile(stored()).size(), 7u);
    }
}

TEST_F(CodeUpdateTest, KeepsItsCodeWithoutAReadableNewerVersion) {
    // This is the largest unsigned 32-bit number, so no version is newer. Read as signed it would
    // be -1, and the version 0 of the last entry would pass for newer.
    writeFile(stored(), "\xFF\xFF\xFF\xFF");
    for (const char* file :
         {"null", "[]", "{", R"({"version": 5})", R"({"filename": "game.dll"})", R"({"version": "", "filename": "x"})",
          R"({"version": -1, "filename": "x"})", R"({"version": 4294967296, "filename": "x"})",
          R"({"version": 5.5, "filename": "x"})", R"({"version": 5, "filename": "../x"})",
          R"({"version": 5, "filename": 6})", R"({"version": 4294967295, "filename": "game.dll"})",
          R"({"version": 0, "filename": "new.dll"})"}) {
        startWith(file);
        waitFor([&] { return !log.empty(); });
        EXPECT_EQ(log, "MainScene10 ") << file;
    }
    trustedKey() = "";
    startWith(R"({"version": 5, "filename": "new.dll"})");
    waitFor([&] { return !log.empty(); });
    EXPECT_EQ(log, "MainScene10 ");
}

TEST_F(CodeUpdateTest, EnteringTwiceSkipsNothing) {
    publish("windows.bin", std::string("BNDT\1\0\0\0\0\0\0\0", 12));
    start();
    answering = false;
    mgr->ResourceUpdateDo();
    waitFor([&] { return asked("windows.bin") == 1; });
    // The held answer keeps the first update running, so this call comes in the middle of it. The
    // log stays at "15 ": nothing is started a second time.
    mgr->ResourceUpdateDo();
    EXPECT_EQ(log, "15 ");
    answering = true;
    answering.notify_all();
    waitFor([&] { return ends("login "); });
    mgr->ResourceUpdateDo();
    EXPECT_EQ(log, "15 10 login 10 login ");
}

TEST_F(CodeUpdateTest, WhatWasNeverAnsweredIsAskedAgain) {
    start();
    log.clear();
    mgr->ResourceUpdateDo();
    waitFor([&] { return ends("box:下载文件出错,是否重新下载? "); });
    publish("a", std::string(1 << 20, 'a'));
    publish("windows.bin", std::string("BNDT\1\0\0\0\1\0\0\0\1\0\0\0a\1\0\0\0a\0\0\x10\0\0\0\0\0\0\0\0\0\0", 35));
    mgr->ResourceUpdateDo();  // another box has covered this one
    confirm();
    waitFor([&] { return ends("1:1.00 "); });
    log.clear();
    tell(DataUpdate::EventType::CloseMe);  // the login screen has covered the question
    mgr->ResourceUpdateDo();
    EXPECT_EQ(log, "10 1:1.00 ");
    tell(DataUpdate::EventType::BeginDownload);
    updates->playerLeft();  // whoever comes next logs in first
    waitFor([&] { return updates->isComplete(); });
    EXPECT_TRUE(ends("10 ")) << log;
    mgr->ResourceUpdateDo();
    EXPECT_TRUE(ends("login "));
    // One request failed and one followed the confirmation. Showing the covered question again
    // needs no new table.
    EXPECT_EQ(asked("windows.bin"), 2);
}

TEST_F(CodeUpdateTest, ARepairLooksAtEverythingAgain) {
    publish("a", std::string(1 << 20, 'a'));
    publish("windows.bin", std::string("BNDT\1\0\0\0\1\0\0\0\1\0\0\0a\1\0\0\0a\0\0\x10\0\0\0\0\0\0\0\0\0\0", 35));
    start();
    mgr->ResourceUpdateDo();
    waitFor([&] { return ends("1:1.00 "); });
    tell(DataUpdate::EventType::BeginDownload);
    waitFor([&] { return std::filesystem::exists(cached("a")); });
    // What follows is about a repair during an update, so the test stops here if the update has
    // already ended.
    ASSERT_FALSE(updates->isComplete());
    updates->playerLeft();
    std::filesystem::remove(cached("a"));
    mgr->beginAnew();  // while the update runs
    waitFor([&] { return ends("1:1.00 "); });
    tell(DataUpdate::EventType::BeginDownload);
    waitFor([&] { return updates->isComplete(); });
    EXPECT_TRUE(std::filesystem::exists(cached("a")));
    EXPECT_EQ(log.find("login"), log.npos);

    std::filesystem::remove(cached("a"));
    mgr->beginAnew();  // and afterwards
    mgr->ResourceUpdateDo();
    waitFor([&] { return ends("1:1.00 "); });
    log.clear();
    mgr->ResourceUpdateDo();  // the question was covered
    EXPECT_EQ(log, "1:1.00 ");
    tell(DataUpdate::EventType::BeginDownload);
    waitFor([&] { return ends("login "); });
    // Once at first and once after each of the two repairs, as the file was deleted before both.
    EXPECT_EQ(asked("a"), 3);
}

TEST_F(CodeUpdateTest, ReadsTheAddressOfAFile) {
    start();
    log.clear();
    mgr->object()->startRoutine(mgr->EnterResourceUpdate());
    frames(2);
    EXPECT_THAT(log, HasSubstr("box:"));
    writeFile(theDevice().persistentFolder + "/cdn.txt", "http://content/a\n");
    mgr->object()->startRoutine(mgr->EnterResourceUpdate());
    frames(2);
    EXPECT_TRUE(ends("MainScene10 "));
    EXPECT_EQ(Utility::CDN_PATH, "http://content/a/");
}

}  // namespace
