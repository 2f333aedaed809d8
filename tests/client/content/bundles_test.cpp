// How bundles and their assets come into the game, with packaged files and others from the content network.
#include "tests/support/bundles_test.hpp"
#include <gmock/gmock.h>
#include "client/presentation/sprite_atlas.hpp"
#include "engine/assets/assets.hpp"

namespace {

// Asks for bundles and for assets in them and notes the answers in log, "+" for success and "-"
// for failure, in the order of their arrival. ask() goes to the bundle manager, load() through the
// resource loader on top of it. Answers may come during the call or frames later; tests wait for
// the latter by the length or text of the log.
class BundleMgrTest : public BundlesTest {
protected:
    void ask(const std::string& name, LoadOptions options = LoadOptions::Auto) {
        // The name is copied into the callback, since the answer may come after ask() has
        // returned.
        bundles->GetBundle(
            name,
            [=, this](const Ref<LoadedAssetBundle>& loaded) {
                log += name + (loaded && loaded->assetBundle ? "+ " : "- ");
            },
            options);
    }
    // Listed bundles are known by their name with "_1" added. -1 means not loaded, which differs
    // from a count of 0.
    int count(const std::string& name) {
        const auto loaded = bundles->GetLoadedAssetBundle(name + "_1");
        return loaded ? loaded->refCount : -1;
    }
    // The asset's name is passed along as the extra value and read back from the answer, so the
    // log also proves that each answer reaches its own request.
    void load(const std::string& name, const std::string& asset, LoadOptions options = LoadOptions::Auto) {
        loader->LoadResource(
            name, asset,
            [this](const Ref<LoadedRes>& res, const Value& given) {
                last = res;
                log += given.text() + (res ? "+ " : "- ");
            },
            options, asset);
    }

    Ref<LoadedRes> last;
    std::string log;
    // Answered before the call returns, unless a bundle it needs is still being loaded.
    static constexpr auto now = LoadOptions::HightPriority;
};

TEST_F(BundleMgrTest, AreCountedWithWhatTheyNeed) {
    package("base");
    package("ui", {{"a.txt", "a"}}, {"base_1"});
    ask("nobody");
    ask("ui", now);
    EXPECT_EQ(log, "nobody- ui+ ");
    EXPECT_EQ(count("ui"), 1);
    EXPECT_EQ(count("base"), 1);
    ask("ui");
    // A second request counts for the bundle itself, not once more for what it needs.
    EXPECT_EQ(count("ui"), 2);
    EXPECT_EQ(count("base"), 1);

    const Ref<LoadedAssetBundle> ui = bundles->GetLoadedAssetBundle("ui_1");
    bundles->Unload("ui", true);
    EXPECT_EQ(count("ui"), 1);
    // With true the needed bundle is given back too. Its entry goes, but the open bundle stays as
    // long as ui uses it.
    EXPECT_EQ(count("base"), -1);
    frames(2);
    EXPECT_TRUE(Bundle::find("base"));  // the other one still needs it
    log.clear();
    ask("ui", now);
    EXPECT_EQ(log, "ui+ ");
    EXPECT_EQ(count("base"), 1);
    // Closes it although it is still counted.
    bundles->UnloadIgnoreRefCount("ui", false);
    EXPECT_EQ(count("ui"), -1);
}

TEST_F(BundleMgrTest, LaterRequestsShareOneLoading) {
    package("base");
    package("ui", {{"a.txt", "a"}}, {"base_1"});
    ask("base");
    ask("ui", now);  // it has to wait for the other one
    ask("ui");
    EXPECT_EQ(log, "");
    // Neither bundle was asked for with SceneOnly, so this mustn't disturb the loading under way.
    bundles->UnloadSceneOnly();
    // "base+ " has 6 characters and "ui+ " has 4, twice: 14.
    waitFor([&] { return log.size() == 14; });
    EXPECT_THAT(log, testing::AnyOf("base+ ui+ ui+ ", "ui+ ui+ base+ "));
    EXPECT_EQ(count("ui"), 1);
    EXPECT_EQ(count("base"), 1);

    package("scene");
    log.clear();
    ask("scene", LoadOptions::SceneOnly);
    ask("base", LoadOptions::SceneOnly);  // how it was loaded counts
    // base is loaded already and is answered at once, so it overtakes scene, which was asked for
    // first.
    waitFor([&] { return log == "base+ scene+ "; });
    bundles->AddRefCount("scene");
    // Takes one off the count of 2; the second call removes the bundle. base was first loaded in
    // another way and is left alone.
    bundles->UnloadSceneOnly();
    EXPECT_EQ(count("scene"), 1);
    bundles->UnloadSceneOnly();
    EXPECT_EQ(count("scene"), -1);
    EXPECT_EQ(count("base"), 2);
}

TEST_F(BundleMgrTest, WhatIsClosedWhileSomebodyWaitsForItOpensAgain) {
    package("base");
    list("ui.download", 1, {"base_1"});
    table["ui.download"]->abNameWithHash = "ui.download";
    bundles->SetDicBundleInfo(table);
    publish("ui.download", zipOf({{"a.txt", "a"}}, "ui"));
    // Holds back the server's answer, so that base can be closed while ui.download still waits for
    // its file.
    answering = false;
    ask("ui.download");
    waitFor([&] { return count("base") == 1; });
    bundles->Unload("base", false);
    EXPECT_EQ(count("base"), -1);
    answering = true;
    // The value is changed first; a thread waiting on it looks again only after this call.
    answering.notify_all();
    waitFor([&] { return !log.empty(); });
    EXPECT_EQ(log, "ui.download+ ");
    EXPECT_EQ(count("base"), 1);
}

TEST_F(BundleMgrTest, FailuresEndTheWaitAndTheNextRequestTriesAgain) {
    const std::string map = "maps/7";
    package("ui");
    list(map, 1);
    // The file is listed but not published yet. Both requests share the failure, and each gets its
    // answer.
    ask(map, now);
    ask(map);
    waitFor([&] { return log == map + "- " + map + "- "; });
    frames(1);
    log.clear();
    publish(map + "_1", zipOf({{"a.txt", "a"}}, map));
    const auto other = make<DownloadInfo>();  // somebody else fetches it already
    other->abName = map + "_1";
    // The same file is already queued for somebody else, and the request has to be answered from
    // that download.
    DownloadMgr::Get()->AddToDownloadList(other, false);
    ask(map, now);
    waitFor([&] { return log == map + "+ "; });

    package("maps/8");  // came with the program
    ask("maps/8", now);
    EXPECT_TRUE(log.ends_with("8+ "));
    EXPECT_EQ(asked("maps/8_1"), 0);

    list("../../secret", 1);
    // The file lies where the name leads, so the refusal isn't owed to an empty place.
    writeFile(cached("../../secret_1"), zipOf({{"a.txt", "a"}}));
    ask("../../secret", now);
    EXPECT_TRUE(log.ends_with("secret- "));
}

TEST_F(BundleMgrTest, ADamagedDownloadIsFetchedAnew) {
    for (const LoadOptions how : {LoadOptions::Auto, now}) {
        const std::string map = "maps/" + std::to_string(static_cast<int>(how));
        list(map, 1);
        publish(map + "_1", zipOf({{"a.txt", "a"}}, map));
        // The stored file is a web page instead of an archive, so it has to be fetched again
        // before the request is answered.
        writeFile(cached(map + "_1"), "<html>no network without a password");
        log.clear();
        ask(map, how);
        waitFor([&] { return log == map + "+ "; });
        EXPECT_EQ(count(map), 1);
    }
    list("bad", 1);
    publish("bad_1", "PK");
    ask("bad");
    waitFor([&] { return log.ends_with("bad- "); });  // and not again and again
    EXPECT_EQ(asked("bad_1"), 1);

    list("half", 1);
    std::string half = zipOf({{"a.txt", "a text"}, {"b.txt", "b"}}, "half");
    // "a.txt" has 5 characters, so this changes a bit in the content of a.txt just behind its
    // name. b.txt stays readable, and the damage shows only when a is read.
    half[half.find("a.txt") + 7] ^= 1;
    writeFile(cached("half_1"), half);
    load("half", "b", now);
    EXPECT_TRUE(std::filesystem::exists(cached("half_1")));
    load("half", "a", now);
    EXPECT_TRUE(log.ends_with("b+ a- ")) << log;
    EXPECT_FALSE(std::filesystem::exists(cached("half_1")));  // the next start fetches it
}

TEST_F(BundleMgrTest, AssetsAreLoadedOnceForAll) {
    package("ui", {{"a.txt", "a"},
                   {"one.png", pngOf(4, 4)},
                   {"one.atlas.json", R"({"picture": "one.png", "sprites": {"x": {"rect": [0, 0, 2, 2]}}})"},
                   {"two.png", pngOf(4, 4)},
                   {"two.atlas.json", R"({"picture": "two.png", "sprites": {"y": {"rect": [0, 0, 2, 2]}}})"}});
    load("UI", "a", LoadOptions::LowPriority);
    load("ui", "a");
    load("ui", "missing", LoadOptions::LowPriority);
    load("none", "b");
    // "a+ " twice, "missing- " and "b- " make 6 + 9 + 3 = 18 characters.
    waitFor([&] { return log.size() == 18; });
    EXPECT_THAT(log, testing::HasSubstr("a+ a+ "));
    load("ui", "a", LoadOptions::DontAutoUnload);
    // The two earlier loads of the same asset don't show in this count.
    EXPECT_EQ(last->refCount, 1);
    EXPECT_EQ(last->obj.as<DataAsset>()->bytes, "a");
    loader->FreeMemory();
    const Ref<LoadedRes> before = last;
    load("ui", "a");
    EXPECT_EQ(last, before);
    loader->UnloadRes("ui", "a");
    loader->UnloadRes("ui", "a");
    load("ui", "a", LoadOptions::DontCache);
    EXPECT_NE(last, before);
    EXPECT_EQ(last->refCount, 0);

    load("ui", "one", LoadOptions::Sprites);
    EXPECT_EQ(last->sprites->GetSprites().size(), 1);
    theDevice().lowMemory();
    log.clear();
    // one.atlas.json alone gives x; AllSprites brings the sprites of both atlases together.
    load("ui", "one", LoadOptions::AllSprites | LoadOptions::LowPriority);
    waitFor([&] { return !log.empty(); });
    EXPECT_TRUE(last->sprites->GetSprite("x") && last->sprites->GetSprite("y"));
}

TEST_F(BundleMgrTest, WhoAsksAgainAfterAFailureTriesAgain) {
    list("ui.download", 1);
    table["ui.download"]->abNameWithHash = "ui.download";
    bundles->SetDicBundleInfo(table);
    Ref<LoadedRes> found;
    int failures = 0;
    ResourceLoader::OnLoaded retry = [&](const Ref<LoadedRes>& res, const Value&) {
        found = res;
        if (res) return;
        if (++failures == 2) publish("ui.download", zipOf({{"a.txt", "a"}}, "ui"));
        // The limit ends the test if the loader keeps failing. Asking from inside the failure's
        // own answer must start a new attempt, which finds the file published at the second
        // failure.
        if (failures < 100) loader->LoadResource("ui.download", "a", retry);
    };
    loader->LoadResource("ui.download", "a", retry);
    waitFor([&] { return found || failures == 100; });
    EXPECT_TRUE(found);
}

TEST_F(BundleMgrTest, AQuestionInsideAnAnswerIsAnsweredWithIt) {
    package("ui");
    int answers = 0;
    loader->LoadResource("ui", "a", [&](const Ref<LoadedRes>& first, const Value&) {
        ++answers;
        // Takes first by value, since this answer may run after the outer one has ended.
        loader->LoadResource("ui", "a", [&answers, first](const Ref<LoadedRes>& res, const Value&) {
            EXPECT_EQ(res, first);
            answers += 10;
        });
        // An exception from one listener mustn't cost the inner request its answer: 1 for the
        // outer and 10 for the inner make the 11 waited for.
        throw Error("a broken listener");
    });
    waitFor([&] { return answers == 11; });
    load("ui", "a");
    EXPECT_EQ(last->refCount, 1);
}

}  // namespace
