// What tools/pack writes is what the client reads.
#include <gtest/gtest.h>
#include <fstream>
#include "client/content/update/bundle_tables.hpp"
#include "engine/assets/archive.hpp"
#include "engine/core/files.hpp"
#include "engine/core/signature.hpp"
#include "tests/support/project.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

// All steps work on the same source folder, so whatever makes pack() fail is removed before the
// next step. The words of each run replace those of the run before in the file said.
TEST(PackTest, SignsScriptsAndRefusesTwoOfOneName) {
    const TemporaryFolder folder;
    const std::filesystem::path project = projectFolder();
    const auto run = [&](const std::string& command) {
        return std::system((command + " >" + folder / "said" + " 2>&1").c_str());
    };
    const auto pack = [&] {
        return run("python3 " + (project / "tools/pack").string() + " --key " + folder / "key" + " " + folder / "from" +
                   " " + folder / "to" + " android");
    };
    const std::string scripts = "resourcesab/luadata/luadata.package";
    writeFile(folder / "from/" + scripts + "/LuaMain.lua", "x = 1");
    writeFile(folder / "from/" + scripts + "/bag/Bag.lua", "x = 2");
    writeFile(folder / "from/Monster.download/note.txt", "");
    // This bundle names b.package, and b.json there names monster. So a.package needs two bundles,
    // one of them only through the other.
    writeFile(folder / "from/A.package/a.json", R"({"$asset": "b", "bundle": "b.package"})");
    writeFile(folder / "from/B.package/b.json", R"({"$asset": "note", "bundle": "monster"})");
    writeFile(folder / "from/mapResTable.txt", "a\nb");
    ASSERT_EQ(run("openssl genpkey -algorithm ed25519 -out " + folder / "key"), 0);
    ASSERT_EQ(pack(), 0) << readFile(folder / "said");
    // An ed25519 public key has 32 bytes, which are 43 characters of base64 without padding. The
    // 64 bytes of a signature give 86, the tail of the file name after an underscore.
    const std::string said = readFile(folder / "said"), key = said.substr(said.find(": ") + 2, 43);

    const BundleTable table = readBundleTable(readFile(folder / "to/android.bin"));
    const std::string file = table[scripts]->abNameWithHash, bytes = readFile(folder / "to/" + file);
    EXPECT_TRUE(isSigned(bytes, file.substr(file.size() - 86), key)) << file << " " << said;
    EXPECT_EQ(file[file.size() - 87], '_');
    // Scripts keep their folders in the archive, but .lua turns into .bytes.
    EXPECT_EQ(Archive::fromBytes(bytes)->read("bag/Bag.bytes"), "x = 2");
    EXPECT_EQ(table["a.package"]->de.size(), 2) << "also what the needed ones need";
    // The table's key is in lower case and lacks .download, while keys of packages keep their
    // ending. The file's own name does end with .download.
    EXPECT_TRUE(table["monster"]->abNameWithHash.ends_with(".download"));
    EXPECT_EQ(readMapTable(readFile(folder / "to/mapResTable.bin")).size(), 2);

    writeFile(folder / "from/" + scripts + "/old/Bag.lua", "");
    EXPECT_NE(pack(), 0);
    std::filesystem::remove(folder / "from/" + scripts + "/old/Bag.lua");
    std::filesystem::remove(folder / "from/mapResTable.txt");
    writeFile(folder / "from/A.package/a.json", "{}");
    const std::string before = readFile(folder / "to/android.bin");
    // Opened before the second run and read after it. It still delivers the old bytes only if pack
    // puts a new file in place instead of writing into the old one.
    std::ifstream reader(folder / "to/android.bin", std::ios::binary);
    ASSERT_EQ(pack(), 0);
    EXPECT_EQ(std::string(std::istreambuf_iterator(reader), {}), before) << "a running game reads half of each";
    EXPECT_NE(readFile(folder / "to/android.bin"), before);
    EXPECT_FALSE(std::filesystem::exists(folder / "to/mapResTable.bin")) << "its lines would go on to govern";

    const auto rows = [](int count) {
        std::string text;
        while (count-- > 0) text += "1\r\n";
        return text;
    };
    // Doubled quotes stand for one quote inside a CSV cell, so map 1 has ways out to the maps 1
    // and 2. Without a row for map 2 there is a warning.
    const std::string maps = "mydb_mapinfo_tbl.csv", road = R"("[{""mapID"":""1,2""}]")";
    const struct {
        std::string table, says;  // nothing: it is packed without a word
        bool isPacked = says.empty();
        std::string name = "t.csv";
    } cases[] = {{"id,text\r\n1,\"two\nlines\"\r\n\r\n2,b\r\n", ""},
                 {"id,text\r\n1,a\n2,b\r\n", "t.csv:2: a line must end with CR LF"},
                 {"id,text\n1,a\n", "t.csv:1: a line must end with CR LF"},
                 {"id,text\r\n1,a", "t.csv:2: the last line must end with CR LF"},
                 {"\xEF\xBB\xBFid,text\r\n", "t.csv:1: a byte-order mark"},
                 {"id,text\r\n1,\xB0\xA1\r\n", "t.csv:2: this is no UTF-8"},
                 {"id,text\r\n1,a,b\r\n", "t.csv:2: the row stays empty, it has 3 cells instead of 2", true},
                 {"id;text\r\n1;a\r\n", "t.csv:1: clients want commas", true},
                 {"id,text\r\n1,\"a\nb\"\r\n1.00E+03,a\r\n", "t.csv:4: 1.00E+03 is what a spreadsheet", true},
                 {"id,text\r\n1,a\r\n1,1E+A\r\n", ""},
                 {"mapID,ways\r\n1," + road + "\r\n2,\r\n", "", true, maps},
                 {"mapID,ways\r\n1," + road + "\r\n", maps + ":2: a way out leads to the map 2,", true, maps},
                 {"mapID,ways\r\n1,\r\n1,\r\n", maps + ":3: an earlier row has the number 1,", true, maps},
                 {"id\r\n" + rows(200'000), ""},
                 {"id\r\n" + rows(200'001), "200,000 rows in a table at most, here are 200,001"}};
    for (const auto& c : cases) {
        writeFile(folder / "from/Tables.package/" + c.name, c.table);
        EXPECT_EQ(pack() == 0, c.isPacked);
        const std::string words = readFile(folder / "said");
        // A quiet run begins with the public key; warnings and refusals come before it.
        EXPECT_EQ(words.starts_with("publicKey"), c.says.empty()) << words;
        EXPECT_NE(words.find(c.says), words.npos) << words;
        std::filesystem::remove(folder / "from/Tables.package/" + c.name);
    }

    // It lies beside the package folder, not inside one. That is worth a message but doesn't stop
    // the packing.
    writeFile(folder / "from/resourcesab/luadata/High.lua", "");
    ASSERT_EQ(pack(), 0);
    EXPECT_NE(readFile(folder / "said").find("High.lua: this is in no bundle"), std::string::npos);

    // Width and height of a PNG, highest byte first: 0x2001 is 8193, and the height is 1.
    const std::string wide = {0, 0, 0x20, 1, 0, 0, 0, 1};
    const std::pair<std::string, std::string> tooLarge[] = {
        {"wide.png", "\x89PNG\r\n\x1A\n" + std::string(4, '\0') + "IHDR" + wide},
        {"long.json", "[\"" + std::string(100'001, 'x') + "\"]"},
        {"deep.json", std::string(201, '[') + std::string(201, ']')}};
    for (const auto& [name, content] : tooLarge) {
        writeFile(folder / "from/A.package/" + name, content);
        EXPECT_NE(pack(), 0) << name;
        EXPECT_NE(readFile(folder / "said").find(name + ": clients "), std::string::npos) << readFile(folder / "said");
        std::filesystem::remove(folder / "from/A.package/" + name);
    }
}

TEST(PackTest, LeavesOutWhatEditorsAndVersionControlKeepThere) {
    const TemporaryFolder folder;
    const std::string content = folder / ".work/content/";  // a dot above it says nothing
    // Called without a key and without a platform, the tool still packs and names the table
    // windows.bin.
    const auto pack = [&] {
        const std::string tool = projectFolder() / "tools/pack";
        EXPECT_EQ(std::system(("python3 " + tool + " " + content + " " + folder / "to").c_str()), 0);
        return readFile(folder / "to/windows.bin");
    };
    writeFile(content + "a.package/t.csv", "id\r\n");
    const std::string table = pack();
    EXPECT_EQ(readBundleTable(table).size(), 1);
    // Each name tests a rule of its own: a folder with a dot in front, even if one below it has an
    // ending like a bundle, the same inside a bundle, a backup ending in capitals, and a closing
    // tilde. The table must stay the same to the byte.
    for (const char* name : {".git/v1.0/HEAD", "a.package/.svn/t.csv", "a.package/t.BAK", "a.package/t.csv~"})
        writeFile(content + name, "id\r\n");
    EXPECT_EQ(pack(), table);
}

}  // namespace
