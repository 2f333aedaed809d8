/*
 * Sends requests to a small server inside the test and checks what comes back in memory, in files
 * and as failures. The server's handler picks its answer by the path, and a request to /slow hangs
 * for as long as answering is false. Requests are made by request() and mostly go through sent(),
 * which runs frames until the callback has come and checks that it came once. The handler may run
 * for several requests at once, so it shares little with the test.
 */
#include "engine/web/web.hpp"
#include <atomic>
#include "engine/core/files.hpp"
#include "tests/support/as_cache.hpp"
#include "tests/support/http_server.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

using std::filesystem::exists;

class WebTest : public SceneTest {
protected:
    // Wakes handlers that still wait in /slow. They must return before the server goes, which
    // happens with the other members after this.
    void TearDown() override {
        answering = true;
        answering.notify_all();
        SceneTest::TearDown();
    }
    Ref<WebRequest> request(const std::string& path) const { return make<WebRequest>(server.url(path)); }
    /// Runs frames until it's answered.
    Ref<WebRequest> sent(const Ref<WebRequest>& r) {
        int answers = 0;
        // A callback with another request counts 100, and the three frames below leave time for a
        // second call, so only a single call with the right request gives 1.
        theWeb().send(r, [&](const Ref<WebRequest>& same) { answers += same == r ? 1 : 100; });
        EXPECT_EQ(answers, 0);  // never inside the call
        waitFor([&] { return answers > 0; });
        frames(3);
        EXPECT_EQ(answers, 1);
        return r;
    }

    TemporaryFolder folder;
    const AsCache cache{folder};
    std::string seen;  // the last request
    std::atomic<bool> answering = true;
    const std::string large = std::string(3'000'000, 'x');
    // Stays the last member: it is made after everything its handler reads and destroyed before
    // it.
    HttpServer server{[this](const std::string& what) {
        const std::string path = what.substr(0, what.find(" HTTP"));
        if (path == "GET /slow") {  // several at once: none may write down what was asked
            answering.wait(false);
            return HttpServer::answer("你好");
        }
        if (path == "GET /large") return HttpServer::answer(large);
        // Only four bytes come where 8 are expected, so the transfer fails in spite of the status
        // 200.
        if (path == "GET /broken") return HttpServer::answer("half", 200, 8);
        if (path == "GET /away")
            return "HTTP/1.1 302 -\r\nConnection: close\r\nLocation: file://" + folder / "secret" + "\r\n\r\n";
        if (path == "GET /missing") return HttpServer::answer("no such page", 404);
        seen = what;
        return HttpServer::answer("你好");
    }};
};

TEST_F(WebTest, BringsAnswersIntoMemory) {
    const auto r = sent(request("/a b/地图?x=1%202"));
    EXPECT_EQ(r->text, "你好");
    EXPECT_EQ(r->status, 200);
    // Two characters of three bytes each in UTF-8.
    EXPECT_EQ(r->received, 6);
    EXPECT_EQ(r->failure(), "");
    // The blank and the Chinese characters get escaped, but the %20 that was already there isn't
    // escaped again.
    EXPECT_TRUE(seen.starts_with("GET /a%20b/%E5%9C%B0%E5%9B%BE?x=1%202 HTTP")) << seen;

    const auto post = request("/");
    post->method = "POST";
    post->body = R"({"id": 1})";
    post->timeout = 10;
    theWeb().sendAndWait(post);
    EXPECT_EQ(post->text, "你好");
    EXPECT_TRUE(seen.starts_with("POST / HTTP") && seen.ends_with("\r\n\r\n{\"id\": 1}")) << seen;
    EXPECT_NE(seen.find("Content-Type: application/json\r\n"), std::string::npos);
}

TEST_F(WebTest, BringsAnswersIntoFiles) {
    const auto r = request("/large");
    r->file = folder / "maps/new/1.bundle";
    float before = 0;
    bool done = false;
    theWeb().send(r, [&](const Ref<WebRequest>&) { done = true; });
    waitFor([&] {
        // Progress may stand still but never fall, and the file has to be in place when the
        // callback runs.
        EXPECT_GE(r->progress, before);
        before = r->progress;
        EXPECT_TRUE(!done || exists(r->file));
        return done;
    });
    EXPECT_EQ(r->progress, 1);
    EXPECT_EQ(r->received, static_cast<i64>(large.size()));
    EXPECT_EQ(readFile(r->file), large);
    // 1.bundle is a plain file by now and has to give way to a folder of the same name.
    r->file = folder / "maps/new/1.bundle/below a file";  // as other content has it
    r->length = r->received;
    EXPECT_EQ(sent(r)->failure(), "");
    EXPECT_EQ(readFile(r->file), large);

    // In an address %, # and ? have a meaning of their own; here they belong to the file's name.
    const auto local = make<WebRequest>("file://" + folder / "50% #1?.txt");
    writeFile(folder / "50% #1?.txt", "here");
    EXPECT_EQ(sent(local)->text, "here");
}

TEST_F(WebTest, SaysWhatFailedAndLeavesNoFile) {
    writeFile(folder / "secret", "s");
    const struct {
        std::string url;
        int status;
        bool transferFailed;
        // The limit that a case shortens to 0.2; null leaves both as they are. A length of -1
        // expects none in particular.
        double WebRequest::*timeout = nullptr;
        i64 length = -1;
    } cases[] = {
        {server.url("/missing"), 404, false},
        {server.url("/broken"), 200, true},
        {server.url("/"), 200, true, nullptr, 7},
        {server.url("/large"), 200, true, nullptr, 1000},
        {server.url("/missing"), 404, false, nullptr, 1},
        {server.url("/slow"), 0, true, &WebRequest::timeout},
        {server.url("/slow"), 0, true, &WebRequest::stallTimeout},
        {server.url("/away"), 302, true},
        {"http://127.0.0.1:1/", 0, true},
        {"file:///no/such/file", 0, true},
        {"telnet://127.0.0.1", 0, true},
        {"", 0, true},
    };
    // Keeps /slow from answering, so that those cases end by their limits.
    answering = false;
    for (const bool waiting : {false, true}) {
        for (const auto& c : cases) {
            const auto r = make<WebRequest>(c.url);
            if (c.timeout) (*r).*c.timeout = 0.2;
            r->length = c.length;
            r->file = folder / "file";
            // This older file has to go as well: after each failure the folder holds nothing but
            // secret.
            writeFile(r->file, "old");
            if (waiting) theWeb().sendAndWait(r);
            else sent(r);
            EXPECT_TRUE(r->done && r->failed()) << c.url;
            EXPECT_EQ(r->status, c.status) << c.url;
            EXPECT_EQ(!r->error.empty(), c.transferFailed) << c.url << r->error;
            EXPECT_NE(r->failure(), "");
            // With no length given the bound is 6, the size of a good answer, so the 12 bytes of
            // the missing page may not count. With 1000 expected, /large has to stop long before
            // its end.
            EXPECT_LE(r->received, std::max(c.length, i64{6})) << "it ends when it can't be good any more";
            EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 1) << c.url;
        }
    }
    const auto r = request("/large");
    r->stallTimeout = 0.5;
    server.pause = 20;
    EXPECT_EQ(sent(r)->failure(), "the connection stands still");
}

TEST_F(WebTest, AFailureLeavesWhatAnotherClientHasFinished) {
    answering = false;
    const auto r = request("/slow");
    r->file = folder / "1.bundle";
    r->stallTimeout = 0.5;
    bool done = false;
    theWeb().send(r, [&](const Ref<WebRequest>&) { done = true; });
    // The download has begun under this name beside the real one. A file that turns up under the
    // real name from now on must survive the failure, unlike one that was there before the send.
    waitFor([&] { return exists(folder / "1.bundle.new1"); });
    writeFile(r->file, "the other's");
    waitFor([&] { return done; });
    EXPECT_TRUE(r->failed());
    EXPECT_EQ(readFile(r->file), "the other's");
}

TEST_F(WebTest, AnswersMaySendTheNextRequest) {
    std::string order;
    // The callback sends the next request and then throws; the error may neither stop the frames
    // nor lose the second answer.
    theWeb().send(request("/missing"), [&](const Ref<WebRequest>& first) {
        order += std::to_string(first->status);
        theWeb().send(request("/"), [&](const Ref<WebRequest>& next) { order += next->text; });
        throw Error("an answer that fails");
    });
    waitFor([&] { return order.ends_with("好"); });
    EXPECT_EQ(order, "404你好");
}

}  // namespace
