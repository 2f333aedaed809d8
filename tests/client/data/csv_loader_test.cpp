/*
 * Checks how the tables of texts and numbers are fetched, kept and refused. A list from the server
 * gives each table the name of its current file; the loader looks for that file in memory, then in
 * the folder on the device, then on the server. Whatever doesn't look like a table must neither
 * reach the caller nor stay on the disk. The loader is a singleton, so its address, names and
 * copies have to be cleared between tests.
 */
#include "client/data/config/csv_loader.hpp"
#include <filesystem>
#include "engine/core/files.hpp"
#include "tests/support/content_network.hpp"

namespace {

class CsvLoaderTest : public ContentNetworkTest {
protected:
    void TearDown() override {
        nextRun();
        loader->url = "";
        loader->m_CSVHashNameDic.clear();
        ContentNetworkTest::TearDown();
    }
    void init() {
        bool ready = false;
        loader->Init(server.url(), [&] { ready = true; });
        waitFor([&] { return ready; });
    }
    /// As if the program had been started again.
    void nextRun() const { loader->m_DownLoadCSVCollectDic.clear(); }
    // Expects exactly one answer, given before Load2 returns. No value becomes "nothing", which
    // keeps it apart from an empty table.
    std::string load(const std::string& table) const {
        int answers = 0;
        std::string text;
        loader->Load2(table, [&](const std::optional<Bytes>& bytes) {
            ++answers;
            text = bytes.value_or("nothing");
        });
        EXPECT_EQ(answers, 1);
        return text;
    }
    const Ref<CSVLoader> loader = CSVLoader::Instance();
};

TEST_F(CsvLoaderTest, FetchesEachVersionOnce) {
    // The bad entries are a file that isn't there, an empty one, a path out of the folder and a
    // name that is no text. None of them may spoil the good one.
    publish("csv/csv.bin", R"({"items": "a1", "gone": "b2", "empty": "c3", "outside": "../d4", "odd": 5})");
    // The byte order mark is taken off, as the expected text below shows.
    publish("csv/a1", "\xEF\xBB\xBFid,str\r\n");
    publish("csv/c3", "");
    EXPECT_EQ(load("items"), "nothing");  // too early
    init();
    // Four loads in two runs and one request: the second load is answered from memory, the second
    // run from the disk.
    for (int run = 0; run < 2; ++run, nextRun())
        for (int i = 0; i < 2; ++i) EXPECT_EQ(load("items"), "id,str\r\n");
    EXPECT_EQ(asked("csv/a1"), 1);
    for (const std::string table : {"gone", "empty", "outside", "odd", "unknown"}) EXPECT_EQ(load(table), "nothing");
    EXPECT_FALSE(std::filesystem::exists(theDevice().persistentFolder + "/csv/c3"));

    publish("csv/csv.bin", "[broken");
    init();
    EXPECT_EQ(load("items"), "id,str\r\n");  // the names are those from before
}

TEST_F(CsvLoaderTest, AHotelsPageIsNoTable) {
    // This table has a tag inside a cell. Only the beginning of a file may decide whether it is a
    // page.
    const std::string kept = theDevice().persistentFolder + "/csv/a1", table = "id,str\r\n1,<html>\r\n";
    publish("csv/csv.bin", R"({"items": "a1"})");
    init();
    // Pages are to be recognized behind a byte order mark and blank lines, in capitals, and behind
    // a comment.
    for (const std::string page :
         {"<html>Please log in", "\xEF\xBB\xBF\r\n<!DOCTYPE HTML><title>WLAN", "<!-- --><meta http-equiv=refresh>"}) {
        publish("csv/a1", page);
        EXPECT_EQ(load("items"), "nothing");
        EXPECT_FALSE(std::filesystem::exists(kept)) << page;
        nextRun();
    }
    // A page already on the disk is not believed either, but fetched again and overwritten.
    writeFile(kept, "<html>kept by an earlier version");
    publish("csv/a1", table);
    EXPECT_EQ(load("items"), table);
    EXPECT_EQ(readFile(kept), table);

    // Some tables are XML, so a "<" at the beginning is not enough to refuse a file.
    const std::string layout = "<?xml version=\"1.0\"?><headicons><headicon id=\"1\"/></headicons>";
    publish("csv/a1", layout);
    std::filesystem::remove(kept);
    nextRun();
    EXPECT_EQ(load("items"), layout);
    publish("csv/a1", table);

    writeFile(kept, "something else that is wrong");
    nextRun();
    load("items");
    loader->forgetFiles();
    EXPECT_EQ(load("items"), table) << "the repair removes the copies, in memory, too";
}

TEST_F(CsvLoaderTest, ScriptsGetNoOtherFiles) {
    writeFile(theDevice().persistentFolder + "/secret", "password");
    // The address points at the device's own folder, where the file does exist. It must be refused
    // all the same, and a name with ".." already fails in the constructor.
    loader->url = "file://" + theDevice().persistentFolder + "/";
    loader->m_CSVHashNameDic.set("table", "secret");
    EXPECT_EQ(load("table"), "nothing");
    EXPECT_THROW(make<DownLoadCSVCollect>("table", "../secret"), Error);
}

// Runs without the fixture, and so puts the folder and the address back itself.
TEST(CsvLoader, HalfATableIsNone) {
    TemporaryFolder folder;
    const std::string before = std::exchange(theDevice().persistentFolder, folder.path());
    // The text stops in the middle of a row, and the connection ends before the announced length.
    HttpServer server([](const std::string&) { return HttpServer::answer("id,str\r\n1,", 200, 500); });
    CSVLoader::Instance()->url = server.url();
    const auto table = make<DownLoadCSVCollect>("items", "a1");
    // Finished says only that the attempt is over; whether it worked is seen from the bytes.
    EXPECT_TRUE(table->bLoadFinish);
    EXPECT_FALSE(table->bytes);
    EXPECT_FALSE(std::filesystem::exists(folder / "csv/a1"));
    CSVLoader::Instance()->url = "";
    theDevice().persistentFolder = before;
}

}  // namespace
