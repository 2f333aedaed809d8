/*
 * Runs DownloadMgr, and the slot that scripts use, against a local server. order() queues a file
 * and lets its callback add the name with the size or the error to told, such as "maps/1_ab 7, ".
 * The tests run frames until told or IsDownloading() shows the end, then compare the cache folder
 * and the server's request counts with what was ordered.
 */
#include <sys/resource.h>
#include <csignal>
#include "client/content/download/download_mgr.hpp"
#include "engine/core/files.hpp"
#include "tests/support/content_network.hpp"

namespace {

using std::filesystem::exists;

class DownloadTest : public ContentNetworkTest {
protected:
    Ref<DownloadInfo> order(const std::string& name, bool isLow = false) {
        const auto info = make<DownloadInfo>();
        info->abName = name;
        info->callBack = [this, name](const DownloadInfo::Exception& error, i64 size) {
            told += name + " " + error.value_or(std::to_string(size)) + ", ";
        };
        manager->AddToDownloadList(info, isLow);
        return info;
    }
    const Ref<DownloadMgr> manager = make<SceneObject>("downloads")->add<DownloadMgr>();
    std::string told;
};

TEST_F(DownloadTest, WhoeverWantsTheSameFileSharesItsDownload) {
    publish("maps/1_ab", "content");
    order("maps/1_ab");
    order("maps/1_ab", true);
    const auto missing = order("2"), joined = order("2");
    // A count of its own for each order: one shared request raises this one from 2 to 3 and the
    // other to 1.
    joined->nCurDownNum = 2;
    EXPECT_TRUE(manager->IsDownloading("2"));
    waitFor([&] { return !manager->IsDownloading("maps/1_ab") && !manager->IsDownloading("2"); });
    EXPECT_EQ(readFile(cached("maps/1_ab")), "content");
    EXPECT_FALSE(exists(cached("2")));
    EXPECT_EQ(asked("maps/1_ab") + asked("2"), 2);
    EXPECT_NE(told.find("maps/1_ab 7, maps/1_ab 7, "), told.npos) << told;
    EXPECT_NE(told.find("2 HTTP status 404, 2 HTTP status 404, "), told.npos) << told;
    EXPECT_TRUE(missing->exception && joined->exception);
    EXPECT_EQ(missing->nCurDownNum, 1);
    EXPECT_EQ(joined->nCurDownNum, 3);
    // A name that leads out of the folder is refused while it is being ordered, not later through
    // the callback.
    EXPECT_THROW(order("../outside"), Error);
}

TEST_F(DownloadTest, StartsOneAFrameAndFourAtOnceAndTheUrgentOnesFirst) {
    // Without answers no download ends, so the four running ones keep their places and the count
    // can be checked at leisure.
    answering = false;
    // Ordered before all others, yet it has to wait until the urgent ones have had their turn.
    order("low", true);
    const auto running = [&] {
        int count = 0;
        for (const char* name : {"0", "1", "2", "3", "4", "5"}) count += asked(name);
        return count;
    };
    for (const char* name : {"0", "1", "2", "3", "4", "5"}) {
        publish(name, name);
        order(name);
    }
    frames(1);
    waitFor([&] { return running() == 4; });
    frames(3);
    EXPECT_EQ(asked("4") + asked("low"), 0);
    publish("low", "slow");
    answering = true;
    answering.notify_all();
    // Each callback adds one comma: six urgent files and the low one make seven.
    waitFor([&] { return std::ranges::count(told, ',') == 7; });
}

TEST_F(DownloadTest, ABackgroundFileIsTriedFiveTimes) {
    writeFile(cached("there"), "");
    for (const char* name : {"there", "missing"}) manager->AddToBackgroundQue(name);
    waitFor([&] { return asked("missing") == 5; });
    waitFor([&] { return !manager->IsDownloading("missing"); });
    // Further frames would show a sixth try, if the file were queued again after the fifth.
    frames(5);
    EXPECT_FALSE(manager->IsDownloading("missing"));
    EXPECT_EQ(asked("there"), 0);
}

TEST_F(DownloadTest, TheScriptsSlotTellsHowFarItIs) {
    publish("a", "abc");
    const auto slot = make<DownloadClient_WebClient>();
    const auto completed = [this](const DownloadInfo::Exception& error) { told += error.value_or("done") + " "; };
    const auto progress = [this](i64 received, i64 expected) {
        told += std::to_string(received) + "/" + std::to_string(expected) + " ";
    };
    slot->Download(server.url("/windows/a"), cached("a"), completed, progress);
    EXPECT_FALSE(slot->IsDisposed());
    waitFor([&] { return slot->IsDisposed(); });
    frames(2);
    EXPECT_EQ(readFile(cached("a")), "abc");
    EXPECT_TRUE(told.find("3/3 ") != told.npos && told.find("done ") != told.npos) << told;
}

TEST_F(DownloadTest, AnAddressOfAPlayersFileEndsTheWait) {
    // The file does exist at that address, so the exception comes from the kind of address and not
    // from a file that isn't there.
    writeFile(folder / "own/windows/a", "secret");
    Utility::CDN_PATH = "file://" + folder / "own/";
    const auto info = order("a");
    waitFor([&] { return !told.empty(); });
    EXPECT_TRUE(info->exception);
    EXPECT_FALSE(exists(cached("a")));
    EXPECT_FALSE(manager->IsDownloading("a"));
}

TEST_F(DownloadTest, AFullDiskLeavesNoHalfFile) {
    publish("large", std::string(3'000'000, 'x'));
    // Writing beyond the size limit raises SIGXFSZ, which ends the process by default. Ignored, it
    // leaves a failed write that the download has to handle.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit is lowered. With the hard limit untouched, the old value can be set
    // again without special rights.
    const rlimit small{1'000'000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    const auto info = order("large");
    waitFor([&] { return !told.empty(); });
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_TRUE(info->exception);
    EXPECT_TRUE(std::filesystem::is_empty(Utility::GetCachePath()));
}

}  // namespace
