// A test with a content network of its own, an empty cache and nothing packaged.
#pragma once
#include <atomic>
#include <map>
#include <mutex>
#include "client/content/paths/utility.hpp"
#include "engine/device/device.hpp"
#include "http_server.hpp"
#include "scene_test.hpp"
#include "temporary_folder.hpp"

// The server's threads run answer() while the test's thread publishes and counts, so files_ and
// asked_ are touched only with mutex_ held.
class ContentNetworkTest : public SceneTest {
protected:
    using Utility = ResourceManager::Utility;

    void SetUp() override {
        SceneTest::SetUp();
        // Copied before the folders change, so that TearDown can put the whole device back.
        before_ = theDevice();
        theDevice().persistentFolder = folder / "persistent";
        theDevice().packagedFolder = folder / "packaged";
        forgetPaths();
        Utility::Init();
        // Set last, because forgetPaths empties this one as well.
        Utility::CDN_PATH = server.url();
    }
    void TearDown() override {
        // Lets go of requests still waiting in answer(). The server joins their threads when it is
        // destroyed and would otherwise hang.
        answering = true;
        answering.notify_all();
        SceneTest::TearDown();
        theDevice() = before_;
        forgetPaths();
    }

    void publish(const std::string& path, const std::string& bytes) {
        const std::lock_guard lock(mutex_);
        files_["/windows/" + path] = bytes;
    }
    /// How often somebody asked for it.
    int asked(const std::string& path) {
        const std::lock_guard lock(mutex_);
        return asked_["/windows/" + path];
    }
    std::string cached(const std::string& path) const { return Utility::GetCachePath() + path; }

    TemporaryFolder folder;
    std::atomic<bool> answering = true;  // while it's false, everybody waits

private:
    static void forgetPaths() {
        Utility::CACHE_PATH = Utility::STREAMINGASSETS_AB_PATH = Utility::STREAMINGASSETS_PATH = Utility::CDN_PATH = "";
    }
    std::string answer(const std::string& request) {
        // Takes what stands between the first space and " HTTP": "GET /windows/a HTTP/1.1" gives
        // "/windows/a".
        const std::string path = request.substr(request.find(' ') + 1, request.find(" HTTP") - request.find(' ') - 1);
        std::unique_lock lock(mutex_);
        ++asked_[path];
        // A request counts before it waits, so a test can see it held back. The lock is released
        // meanwhile so that publish() can go on, and a file published during the wait is still
        // found.
        lock.unlock();
        answering.wait(false);
        lock.lock();
        const auto file = files_.find(path);
        return file == files_.end() ? HttpServer::answer("", 404) : HttpServer::answer(file->second);
    }

    Device before_;
    std::mutex mutex_;
    std::map<std::string, std::string> files_;
    std::map<std::string, int> asked_;

protected:
    // Declared last and so destroyed first: its threads end before the maps and the mutex they
    // use.
    HttpServer server{[this](const std::string& request) { return answer(request); }};
};
