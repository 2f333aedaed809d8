// The scripts' way into the client, and its questions to them.
#include <gmock/gmock.h>
#include "client/content/lua/lua_data_host_caller.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/update/bundle_tables.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/world/actors/actor_data.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/project.hpp"

namespace {

// Shares one script engine between the tests. The engine is a singleton, so each test packs its
// own scripts, starts the engine itself and leaves the cleaning up to TearDown.
class ScriptsTest : public BundlesTest {
protected:
    const std::string scripts = VyLuaFileManager::luaBundleName;

    // Both values are repeated as literals in scrambled() and have to stay equal to the ones
    // there, or the scrambled module of the first test can't be read.
    void SetUp() override {
        BundlesTest::SetUp();
        BuildSettings::Instance()->scriptKey = "0123456789abcdef";
        BuildSettings::Instance()->scriptMarker = "these 12 say";
    }
    // The engine goes before the base class takes its own things down. The key is emptied because
    // one test sets it and the next one must start without it.
    void TearDown() override {
        engine()->Destroy();
        trustedKey() = "";
        BundlesTest::TearDown();
    }
    static Ref<VyLuaEngine> engine() { return VyLuaEngine::Instance(); }
    static Value run(const std::string& text) { return engine()->mLuaEnv->run(text, "test"); }
    // The marker goes in front before the XOR, so it is scrambled along with the text. The key
    // repeats every 16 bytes: the marker takes its first 12 characters, the text begins with the
    // 13th, and the fifth byte of the text is back at the first.
    static std::string scrambled(std::string text) {
        text = "these 12 say" + text;
        for (std::size_t i = 0; i < text.size(); ++i) text[i] ^= "0123456789abcdef"[i % 16];
        return text;
    }
};

// Covers three sources of modules in one start: a file in the player's own folder, a scrambled one
// and a plain one from the bundle. LuaMain begins with a byte order mark, and so does the
// scrambled module inside its scrambling; neither may reach the Lua parser.
TEST_F(ScriptsTest, StartWithTheirFirstModule) {
    // The three dots are the arguments of the chunk, the first of which is the name given to
    // require. That is where the "Own" at the end of the expected text comes from.
    writeFile(folder / "own/Lua/Own.lua", "own = ...");
    setBuiltIn(folder / "own");
    package(scripts, {{"LuaMain.bytes",
                       "\xEF\xBB\xBFrequire 'bag/Bag' require 'Plain.bytes' require 'Own'\n"
                       "UpdateEvent = {times = 0, OnUpdate = function(t) t.times = t.times + 1 end}"},
                      {"bag/Bag.bytes", scrambled("\xEF\xBB\xBF"
                                                  "bag = 'a text that is longer than the key'")},
                      {"Plain.bytes", "plain = 1"}});
    int started = 0;
    engine()->CallLuaBridgeFunction("OnMsg", "early");  // no scripts yet: nothing happens
    engine()->StartLuaEngine([&] { ++started; });
    // A second start of a running engine still calls its callback, and both callbacks have run by
    // the time the calls return.
    engine()->StartLuaEngine([&] { ++started; });
    EXPECT_EQ(started, 2);
    EXPECT_EQ(run("return bag .. plain .. own").text(), "a text that is longer than the key1Own");
    // OnUpdate runs once a frame, so three frames count to 3.
    frames(3);
    EXPECT_EQ(run("return UpdateEvent.times").integer(), 3);

    // The scripts run now, but there is no LuaBridgeCtrl yet. This call has to pass without an
    // error, too.
    engine()->CallLuaBridgeFunction("OnMsg", "early");
    // Writes down the number of arguments followed by the first one. "4x" therefore means that the
    // bridge hands over four arguments even though the caller gave one.
    run("LuaBridgeCtrl = {OnMsg = function(...) told = select('#', ...) .. ... end}");
    engine()->CallLuaBridgeFunction("OnMsg", "x");
    EXPECT_EQ(run("return told").text(), "4x");
    run("T = {f = function(x) told = x end}");
    engine()->CallTableVoidFunction("T.f", {5});
    // A path through something that is no table (T.f is a function) and a missing function are
    // both passed over, so told keeps the 5 from the call before.
    engine()->CallTableVoidFunction("T.f.g", {6});
    engine()->CallTableVoidFunction("T.g", {6});
    EXPECT_EQ(run("return told").integer(), 5);
    // The text is run first and then the function it has just defined is called by its name.
    engine()->LoadStringAndExecuteFunction("late", "function late(x) told = x end", {7});
    EXPECT_EQ(run("return told").integer(), 7);

    // Frames after Destroy do no harm, and the next start runs LuaMain again, which sets times
    // back to 0. Only the last two frames are counted, hence 2 and not a number that goes on from
    // 3.
    engine()->Destroy();
    frames(2);
    engine()->StartLuaEngine({});
    frames(2);
    EXPECT_EQ(run("return UpdateEvent.times").integer(), 2);
}

// A bundle without LuaMain makes the start throw, and the callback must not report a success
// before that.
TEST_F(ScriptsTest, AMissingStartIsAnError) {
    package(scripts, {{"Other.bytes", ""}});
    bool started = false;
    EXPECT_THROW(engine()->StartLuaEngine([&] { started = true; }), Error);
    EXPECT_FALSE(started);
}

// Packs and signs a real bundle with the project's own tool, then looks at it without a key, with
// changed contents and with the right contents. Needs openssl and python3 on the machine; without
// them the assertions end the test early.
TEST_F(ScriptsTest, DownloadedOnesRunOnlySigned) {
    writeFile(folder / "from/" + scripts + "/LuaMain.lua", "x = 1");
    const std::string project = projectFolder();
    // Each command overwrites the file "said" with what it prints, errors included. After the
    // second command it holds the words of the pack tool alone, from which the key is read below.
    const auto shell = [&](const std::string& command) {
        return std::system((command + " >" + folder / "said" + " 2>&1").c_str());
    };
    ASSERT_EQ(shell("openssl genpkey -algorithm ed25519 -out " + folder / "key"), 0);
    ASSERT_EQ(shell("python3 " + project + "/tools/pack --key " + folder / "key" + " " + folder / "from" + " " +
                    Utility::GetCachePath() + " windows"),
              0);
    // The key is the 43 characters behind the first ": " in the tool's output, so a change to what
    // the tool prints can break this line.
    const std::string said = readFile(folder / "said"), key = said.substr(said.find(": ") + 2, 43);
    const BundleTable downloaded = readBundleTable(readFile(cached("windows.bin")));
    // Path type 1 sends the loader to the cache folder, where the tool has put the bundle, and not
    // to the packaged files.
    downloaded[scripts]->pathType = 1;
    bundles->SetDicBundleInfo(downloaded);
    // The signed bytes are kept because the file is overwritten and then deleted further down.
    const std::string file = cached(downloaded[scripts]->abNameWithHash), bytes = readFile(file);
    const Ref<VyLuaFileManager> files = VyLuaFileManager::Instance();

    EXPECT_FALSE(files->ContainsLuaFile("LuaMain"));  // no key, no scripts
    EXPECT_FALSE(files->GetFileString("LuaMain"));
    trustedKey() = key;
    // The same name with other contents: the key is there now, but the signature doesn't fit. The
    // refused file is removed from the disk as well, so that it can be fetched anew.
    writeFile(file, zipOf({{"LuaMain.bytes", "x = 666"}}, scripts));
    loader->LoadResource(scripts, "LuaMain", {}, LoadOptions::HightPriority);  // somebody else opens it first
    EXPECT_FALSE(files->ContainsLuaFile("LuaMain"));
    EXPECT_FALSE(std::filesystem::exists(file));
    // Putting the signed bytes back is enough. The refusal before is not remembered.
    writeFile(file, bytes);
    EXPECT_TRUE(files->ContainsLuaFile("LuaMain"));
    EXPECT_EQ(files->GetFileString("LuaMain"), "x = 1");
}

// Asks the same questions in each state of the engine: not started, started without the tables,
// with them, and destroyed.
TEST_F(ScriptsTest, AnswerQuestions) {
    // Puts all answers into one text: the setting, the drop check, three booleans as digits, the
    // guild text. The team member's id doesn't fit into 32 bits, so cutting it on the way to the
    // script would show.
    const auto answers = [] {
        return std::to_string(VyLuaHelper::GetPlayerSetting(3)) + " " + VyLuaHelper::DropItemChecker(4) + " " +
               std::to_string(VyLuaHelper::CanRangePick()) + std::to_string(VyLuaHelper::IsTeamMember(5'000'000'000)) +
               std::to_string(VyLuaHelper::CheckAttackFilter(nullptr)) + " " +
               LuaDataHostCaller::Instance()->GetGuildInfo("GetGuildInfoForHost", 6);
    };
    // The answers when no script can give one: zeros, false and an empty text. Only the attack
    // filter says yes by default.
    EXPECT_EQ(answers(), "0 0 001 ");
    package(scripts, {{"LuaMain.bytes", ""}});
    engine()->StartLuaEngine({});
    EXPECT_EQ(answers(), "0 0 001 ");
    // The functions are declared with a colon, so the caller has to pass the table as self. The
    // setting shows it: 3 + self.mine is 4. The null pointer arrives as nil, which turns the
    // filter's digit to 0.
    run(R"(
        VyPlayerSettingData = {mine = 1}
        function VyPlayerSettingData:GetPlayerSettingForHost(i) return i + self.mine end
        function VyPlayerSettingData:DropItemChecker(i) return i .. '1' end
        function VyPlayerSettingData:CanRangePickForHost() return true end
        VyTeamData = {}
        function VyTeamData:IsTeamateForHost(id) return id == 5000000000 end
        function VyTeamData:CheckAttackFilterForHost(data) return data ~= nil end
        GuildData = {}
        function GuildData:GetGuildInfoForHost(id) return 'guild' .. id end)");
    EXPECT_EQ(answers(), "4 41 110 guild6");
    const auto guild = LuaGuildDataHostCaller::Instance();
    // "guild7" followed by "01", the second being the 0 that was passed with the script's '1'
    // behind it.
    EXPECT_EQ(guild->GetGuildInfo("GetGuildInfoForHost", 7) + guild->GetPalyerStrSetting("DropItemChecker", 0),
              "guild701");
    EXPECT_EQ(guild->GetPalyerSetting("GetPlayerSettingForHost", 1), 2);
    EXPECT_TRUE(guild->IsTeamMember(5'000'000'000));
    EXPECT_FALSE(guild->CheckAttackFilter(nullptr));
    run("function VyPlayerSettingData:GetPlayerSettingForHost() end");  // the other one is remembered
    EXPECT_EQ(VyLuaHelper::GetPlayerSetting(3), 4);
    // Only after Clear is the function looked up again. The new one returns nothing, which counts
    // as 0.
    LuaDataHostCaller::Instance()->Clear();
    EXPECT_EQ(VyLuaHelper::GetPlayerSetting(3), 0);
    // The functions remembered since then belong to the destroyed environment. The defaults have
    // to come back instead of a call into it.
    engine()->Destroy();
    EXPECT_EQ(answers(), "0 0 001 ");
}

TEST_F(ScriptsTest, HaveTheirSmallServices) {
    package(scripts, {{"LuaMain.bytes", ""}});
    engine()->StartLuaEngine({});
    // Put in front of every case, since locals live only as long as their chunk. Each case so
    // starts with a queue of a, b, c and a new pair of transforms, the parent at 10, 20, 30. Only
    // the preload manager is shared.
    const char* const setUp = R"(
        local function all(...) return table.concat({...}, ' ') end
        local function xyz(v) return ('%g %g %g'):format(v.x, v.y, v.z) end
        local queue, kept, move = LuaQueue(), VyPreloadResourcesManager.Instance, GameHelperForLua
        local Model, Effect = 0, 1
        local above, rect = SceneObject('above'):addComponent(RectTransform), SceneObject('own'):addComponent(RectTransform)
        rect:setParent(above, false)
        move.SetLocalPosition(above, 10, 20, 30)
        for _, one in ipairs{'a', 'b', 'c'} do queue:Enqueue(one) end
    )";
    // Lists copied from the queue count from 0, so copy[2] is "c". Positions are relative to the
    // parent: 11, 22, 33 in the world is 1, 2, 3 locally. The rotation is a half turn about y,
    // which makes x 10 - 1 = 9 and z 30 - 3 = 27. In the preload case the first temporary model
    // replaces the old one on merging, and the effect outlives the clearing of the list.
    const std::pair<const char*, const char*> cases[] = {
        {"return all(queue:Peek(), queue:Dequeue(), queue:Dequeue(), queue.Count)", "a a b 1"},
        {"local copy = queue:PeekAll() queue:Clear() return all(copy[2], queue:Dequeue() or '-', queue:Peek() or '-')",
         "c - -"},
        {"return all(tostring(queue:Contains('b')), tostring(queue:Contains('d')))", "true false"},
        {"local list = queue:PeekAll() queue:Dequeue() queue:CopyTo(list, 0) return all(list[0], list[1], list[2])",
         "b c c"},
        {"move.SetPosition(rect, 11, 22, 33) return xyz(rect.localPosition)", "1 2 3"},
        {"move.SetLocalPosition(rect, 1, 2, 3) return ('%g %g %g'):format(move.GetPosition(rect))", "11 22 33"},
        {"move.SetAnchoredPosition3D(rect, 1, 2, 3) move.SetAnchoredPosition(rect, 4, 5) return xyz(rect.localPosition)",
         "4 5 3"},
        {"move.SetSizeDeltaSize(rect, 4, 5) move.SetLocalScale(rect, 1, 2, 3) return all(rect.sizeDelta.x, rect.sizeDelta.y, xyz(rect.localScale))",
         "4.0 5.0 1 2 3"},
        {"move.SetLocalPosition(rect, 1, 2, 3) move.SetAnchoredRotation(above, 0, 1, 0) return ('%g %g %g'):format(move.GetPosition(rect))",
         "9 22 27"},
        {R"(kept:AddModelListObj(1, 'old') kept:AddEffectPreLoadObj(1, 'effect') kept:AddTempRes(1, 'first') kept:AddTempRes(1, 'second')
            local before = kept:CheckNeedPreloadRes(1, Model)
            kept:MergerModeRes()
            local merged = kept:CheckNeedPreloadRes(1, Model)
            kept:ClearResList() kept:MergerModeRes()
            return all(before, merged, kept:CheckNeedPreloadRes(1, Model) or '-', kept:CheckNeedPreloadRes(1, Effect)))",
         "old first - effect"}};
    for (const auto& [script, result] : cases) EXPECT_EQ(run(std::string(setUp) + script).text(), result) << script;
}

}  // namespace
