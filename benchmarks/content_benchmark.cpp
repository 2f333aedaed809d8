// What content costs: the update while the player looks at its waiting picture, and the scripts in each frame.
#include <benchmark/benchmark.h>
#include <filesystem>
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/paths/utility.hpp"
#include "client/content/update/bundle_tables.hpp"
#include "client/content/update/update_mgr.hpp"
#include "engine/core/files.hpp"
#include "engine/core/wire.hpp"
#include "engine/device/device.hpp"
#include "engine/scene/scenes.hpp"

namespace {

constexpr int bundles = 20'000;
// Spreads the bundles over 100 folders, 200 in each: 205 becomes
// "resourcesab/template/dialog5/205".
std::string name(int i) { return "resourcesab/template/dialog" + std::to_string(i % 100) + "/" + std::to_string(i); }

/// Everything is cached already, the usual case.
void readAndCheckTheTable(benchmark::State& state) {
    thisIsTheMainThread();
    const auto folder = std::filesystem::temp_directory_path() / "vyclient-benchmark-content";
    // Both folders lead to the temporary one before the cache path is asked for, so a player's own
    // files aren't touched.
    theDevice().persistentFolder = theDevice().packagedFolder = folder;
    const auto updates = make<SceneObject>("updates")->add<UpdateMgr>();
    const std::string cache = ResourceManager::Utility::GetCachePath();
    // The length is given because the text contains zero bytes, at the first of which it would end
    // otherwise.
    Bytes table("BNDT\1\0\0\0", 8);
    // The reader gets the number of entries first, so it has to agree with the loop below.
    Wire<int>::write(table, bundles);
    for (int i = 0; i < bundles; ++i) {
        Wire<Blob>::write(table, name(i));
        Wire<Blob>::write(table, name(i) + "_0123456789ab");
        Wire<i64>::write(table, 100'000);
        Wire<u8>::write(table, 0);
        // The number of names that follow: it has to be the same as the inner loop's count.
        Wire<int>::write(table, 2);
        for (int need = 0; need < 2; ++need) Wire<Blob>::write(table, name(need) + "_0123456789ab");
        // An empty file under the name that the table gives to the bundle makes it count as
        // cached.
        writeFile(cache + name(i) + "_0123456789ab", "");
    }
    writeFile(cache + "windows.bin", table);  // the packaged table is as large
    const Callback<void()> nothing = [] {};
    // The method is replaced by a function that does nothing, so the check doesn't stop to ask a
    // player.
    setPatch(hot<&UpdateMgr::DownLoadConfirem>, Value(nothing).as<Ref<Callable>>());
    for (auto _ : state) {
        // The table is read anew in each round, so the time covers both reading and checking.
        updates->CheckUpdate(readBundleTable(table), {});
        Object::sweep();
    }
    // Patches belong to the whole process and would reach the benchmarks that follow.
    dropAllPatches();
    theScenes().destroyAll();
    std::filesystem::remove_all(folder);
}
BENCHMARK(readAndCheckTheTable)->Unit(benchmark::kMillisecond);

/// Asked for each actor in a frame.
void aQuestionToTheScripts(benchmark::State& state) {
    thisIsTheMainThread();
    const auto scripts = make<ScriptEnvironment>();
    // The helper asks the engine's one instance, so the small environment is put there in place of
    // the game's scripts.
    VyLuaEngine::Instance()->mLuaEnv = scripts;
    // The function only gives its argument back, so what is measured is the way to the script and
    // back.
    scripts->run("VyPlayerSettingData = {GetPlayerSettingForHost = function(self, i) return i end}", "benchmark");
    for (auto _ : state) benchmark::DoNotOptimize(VyLuaHelper::GetPlayerSetting(5));
    VyLuaEngine::Instance()->Destroy();
    theScenes().destroyAll();
}
BENCHMARK(aQuestionToTheScripts);

}  // namespace
