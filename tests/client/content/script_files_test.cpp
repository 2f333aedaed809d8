/*
 * Covers what scripts can ask for: unpacking data, fetching texts, files, pictures, bundles and
 * sounds, and sending JSON requests. The contents are published on a local server, and most
 * requests answer through callbacks, so a test runs until the expected number of answers is in.
 * Around this stands one rule that several tests check: scripts read and write files in the cache
 * folder, and the rest of the player's folder stays closed to them.
 */
#include "client/content/download/compress_tools.hpp"
#include "client/content/download/http_helper.hpp"
#include "client/content/web/engine_web_mgr.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/files.hpp"
#include "tests/support/content_network.hpp"
#include "tests/support/silence.hpp"
#include "tests/support/zip.hpp"

namespace {

using std::filesystem::exists;

// "hello" and nothing, as other programs pack them.
const Bytes zlibHello("\x78\x9c\xcb\x48\xcd\xc9\xc9\x07\x00\x06\x2c\x02\x15", 13);
// The lengths are given since the data contains zero bytes. Nothing is a valid result here and has
// to differ from a failure, which throws.
const Bytes zlibNothing("\x78\x9c\x03\x00\x00\x00\x00\x01", 8);

TEST(CompressToolsTest, UnpacksWhatIsWholeAndRefusesTheRest) {
    EXPECT_EQ(CompressTools::deCompressBytes(zlibHello), "hello");
    EXPECT_EQ(CompressTools::deCompressBytes(zlibNothing), "");
    const Bytes large(100'000, 'x'), packed = CompressTools::Compress(large);
    EXPECT_LT(packed.size(), 1000u);
    EXPECT_EQ(CompressTools::Decompress(packed), large);
    // Gzip data may be several packed pieces in a row; they are unpacked into one.
    EXPECT_EQ(CompressTools::Decompress(packed + CompressTools::Compress("y")), large + "y");
    EXPECT_EQ(CompressTools::Decompress(CompressTools::Compress("")), "");
    // Gzip ends with eight bytes of checksum and length, so cutting off nine also takes the last
    // byte of the packed data. The zlib bytes are whole, but of the wrong format for this method.
    for (const Bytes& broken : {Bytes(), Bytes("no gzip"), zlibHello, packed.substr(0, packed.size() - 9)})
        EXPECT_THROW(CompressTools::Decompress(broken), Error) << broken.size();
    // Nine of 13 bytes: header and packed data are complete, only the four bytes of the checksum
    // are gone. That alone must throw.
    EXPECT_THROW(CompressTools::deCompressBytes(zlibHello.substr(0, 9)), Error);
    Bytes bomb;
    // Seventeen pieces of 16 MiB each would unpack to 272 MiB. Every piece is valid, so it is the
    // sum that has to be refused.
    for (const Bytes part = CompressTools::Compress(Bytes(16 << 20, '\0')); bomb.size() < 17 * part.size();)
        bomb += part;
    EXPECT_THROW(CompressTools::Decompress(bomb), Error);
}

/// What scripts may ask for.
class ScriptFilesTest : public ContentNetworkTest {};

TEST_F(ScriptFilesTest, ArchivesAreUnpackedInTheCacheOnly) {
    const std::string zip = cached("maps.zip");
    // The entry that leads out of the folder is passed over without an exception, and its
    // neighbour is still unpacked. A target outside the cache, in contrast, throws.
    writeFile(zip, zipOf({{"a/b.txt", "b"}, {"../outside", "x"}}));
    CompressTools::Descompress(zip, cached("maps/"));
    EXPECT_EQ(readFile(cached("maps/a/b.txt")), "b");
    EXPECT_FALSE(exists(cached("outside")));
    EXPECT_THROW(CompressTools::Descompress(zip, folder / "elsewhere"), Error);
    EXPECT_THROW(CompressTools::Descompress(zip, cached("../elsewhere")), Error);
}

TEST_F(ScriptFilesTest, RequestsBringTextsFilesPicturesAndBundles) {
    publish("text", "你好");
    publish("picture", pngOf(4, 2));
    // SDL's dummy driver lets the sound be loaded on machines without an audio device. It has to
    // be chosen before audio is opened.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    publish("sound", silence(0.1));
    publish("bundle", zipOf({{"note.txt", "in it"}}));
    const auto web = EngineWebMgr::Instance();
    const std::string address = server.url("/windows/");
    // Nine come together from two files, three pictures, three bundles and one sound; failures
    // count too, as they answer with null or leave no file. Get() is different: it stays silent on
    // failure, so its text is awaited separately.
    int answers = 0;
    std::string text;
    web->Get(address + "text", [&](const std::string& x) { text += x; });
    web->Get(address + "missing", [&](const std::string&) { text += "never"; });
    for (const char* name : {"text", "missing"}) web->DownLoadFile(address + name, cached(name), [&] { ++answers; });
    std::vector<Ref<Texture>> pictures;
    for (const char* name : {"picture", "text", "missing"})
        web->GetTexture(address + name, [&](const Ref<Texture>& x) { pictures.push_back(x), ++answers; });
    std::vector<Ref<Bundle>> bundles;
    for (const char* name : {"bundle", "text", "missing"})
        web->GetAssetBundle(address + name, [&](const Ref<Bundle>& x) { bundles.push_back(x), ++answers; });
    Ref<AudioClip> sound;
    web->GetAudioClip(
        address + "sound", [&](const Ref<AudioClip>& x) { sound = x, ++answers; }, 0);
    waitFor([&] { return answers == 9 && !text.empty(); });

    EXPECT_EQ(text, "你好");
    EXPECT_EQ(readFile(cached("text")), "你好");
    EXPECT_FALSE(exists(cached("missing")));
    // Answers may arrive in any order, so the good one is counted or searched for, not taken by
    // its position.
    EXPECT_EQ(std::ranges::count_if(pictures, [](const auto& x) { return x && x->width() == 4; }), 1);
    const auto bundle = std::ranges::find_if(bundles, [](const auto& x) { return static_cast<bool>(x); });
    EXPECT_EQ((*bundle)->load("note").as<DataAsset>()->bytes, "in it");
    EXPECT_EQ(std::ranges::count(bundles, nullptr), 2);
    EXPECT_TRUE(sound->samples);
}

TEST_F(ScriptFilesTest, PasswordsStayUnread) {
    writeFile(theDevice().persistentFolder + "/passwords", "secret");
    writeFile(cached("own"), "own");
    const auto web = EngineWebMgr::Instance();
    const std::string file = "file://" + theDevice().persistentFolder;
    std::string text, error;
    // Different spellings of one file: capitals in the scheme, a host, a single slash, dots plain
    // and percent-encoded. The last two seem to end in the windows folder, but would open the
    // passwords if the path were cut at the # or at the zero byte.
    for (const std::string& address :
         {file + "/passwords", "FILE" + file.substr(4) + "/passwords", file + "/windows/../passwords",
          "file://localhost" + file.substr(7) + "/passwords", "file:" + file.substr(7) + "/passwords",
          file + "/windows/%2e%2e/passwords", file + "/passwords#/../windows/none",
          file + "/passwords" + '\0' + "/../windows/own"}) {
        EXPECT_EQ(HttpHelper::HttpRequst(address, "", "GET", error), "") << address;
        EXPECT_NE(error, "") << address;
    }
    publish("other", "other");
    int answers = 0;
    // Both requests answer, but the target lies outside the cache, so neither the download nor the
    // clearing away after a failure may touch it.
    for (const char* name : {"other", "missing"})  // a failure takes the older file away
        web->DownLoadFile(server.url("/windows/") + name, theDevice().persistentFolder + "/passwords",
                          [&] { ++answers; });
    waitFor([&] { return answers == 2; });
    EXPECT_EQ(readFile(theDevice().persistentFolder + "/passwords"), "secret");
    web->Get("file://" + cached("own"), [&](const std::string& x) { text += x; });
    waitFor([&] { return !text.empty(); });
    EXPECT_EQ(text, "own");
}

TEST_F(ScriptFilesTest, JsonRequests) {
    publish("list", "[]");
    std::string error = "old", told;
    EXPECT_EQ(HttpHelper::HttpRequst(server.url("/windows/list"), "{}", "POST", error), "[]");
    EXPECT_EQ(error, "");
    EXPECT_EQ(HttpHelper::HttpRequst(server.url("/windows/missing"), "{}", "POST", error), "");
    EXPECT_EQ(error, "HTTP status 404");
    const auto helper = make<HttpHelper>(Callback<void(std::string)>([&](const std::string& text) { told += text; }));
    helper->Request(server.url("/windows/missing"), HttpHelper::GET);
    // A failed Request() doesn't call back, so the server's count shows when it has gone out: one
    // POST before, one GET now.
    waitFor([&] { return asked("missing") == 2; });
    helper->Request(server.url("/windows/list"), HttpHelper::GET);
    waitFor([&] { return !told.empty(); });
    EXPECT_EQ(told, "[]");
}

}  // namespace
