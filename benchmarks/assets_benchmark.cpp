// The longest that loading ever holds a frame, and what copies of templates cost.
#include <benchmark/benchmark.h>
#include <sys/resource.h>
#include <filesystem>
#include <fstream>
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/assets/draft.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"
#include "measure.hpp"
#include "tests/support/zip.hpp"

namespace {

/// A panel: 300 objects, each with its place.
std::string panel() {
    // The panel, its title and 298 controls make 300. The title stands first, so each control can
    // begin with a comma.
    std::string text = R"({"name": "panel", "children": [{"name": "title"})";
    for (int i = 1; i < 299; ++i)
        text += R"(, {"name": "control", "components": [{"class": "Transform", "localPosition": {"x": 1, "y": 2}}]})";
    return text + "]}";
}

// Shared by the benchmarks here, which run one after another; each removes it at its end.
const auto folder = std::filesystem::temp_directory_path() / "vyclient-benchmark";

Ref<Bundle> panels(int count) {
    std::filesystem::create_directories(folder);
    // The stream is a temporary that closes at the end of the statement, so each file is complete
    // before the bundle opens.
    for (int i = 0; i < count; ++i) std::ofstream(folder / (std::to_string(i) + ".template.json")) << panel();
    return Bundle::open(folder);
}

void clonePanel(benchmark::State& state) {
    const auto tree = panels(1)->load("0").as<SceneObject>();
    for (auto _ : state) {
        // Both the copying and the destroying are timed. The sweep isn't: it stands between the
        // pause and the resumption, and keeps dead copies from piling up over the rounds.
        tree->clone(nullptr)->destroyNow();
        state.PauseTiming();
        Object::sweep();
        state.ResumeTiming();
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(clonePanel)->Unit(benchmark::kMicrosecond);

void longestFrameWhileLoading(benchmark::State& state) {
    constexpr int count = 50;
    const auto bundle = panels(count);
    // Kept over all rounds, because one long frame is what a player notices; an average would hide
    // it.
    double longest = 0;
    for (auto _ : state) {
        int answers = 0;
        // The callbacks count in a local variable of this round. The loop below doesn't end before
        // all 50 have answered, so none comes too late.
        for (int i = 0; i < count; ++i) bundle->loadLater(std::to_string(i), [&](const Ref<Object>&) { ++answers; });
        while (answers < count) {
            const double start = milliseconds();
            theFrame().run(0.02);
            // Only the frame itself is timed here, not the calls that ask for the panels.
            longest = std::max(longest, milliseconds() - start);
        }
    }
    std::filesystem::remove_all(folder);
    state.counters["longest_ms"] = longest;
}
BENCHMARK(longestFrameWhileLoading)->Unit(benchmark::kMillisecond);

/// Updates leave the player with thousands of them; a program may have 1,024 files open.
void open2000Bundles(benchmark::State& state) {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // Only the soft limit changes. The hard one stays, so the old value can be set again at the
    // end without special rights.
    const rlimit usual{1024, files.rlim_max};
    setrlimit(RLIMIT_NOFILE, &usual);
    std::filesystem::create_directories(folder);
    const std::string bytes = zipOf({{"a.txt", "text"}, {"b.txt", "text"}});
    for (int i = 0; i < 2000; ++i) std::ofstream(folder / std::to_string(i)) << bytes;
    for (auto _ : state) {
        // Holds all 2000 at once, more than the limit of 1,024 files, so this works only if an
        // open bundle doesn't keep a file open.
        std::vector<Ref<Bundle>> open;
        for (int i = 0; i < 2000; ++i) open.push_back(Bundle::open(folder / std::to_string(i)));
        // The last one is the hardest case: 1999 others are open when it has to be read.
        if (!open.back() || !open.back()->load("a")) state.SkipWithError("they don't open");
    }
    Object::sweep();
    setrlimit(RLIMIT_NOFILE, &files);
    std::filesystem::remove_all(folder);
}
BENCHMARK(open2000Bundles)->Unit(benchmark::kMillisecond);

/// A player's controller: 80 states of 8 sprites. The longest piece that a frame can't divide, without a busy machine's
/// pauses: each piece counts with its best time.
void longestStepOfAController(benchmark::State& state) {
    std::string text = R"({"states": {)";
    for (int i = 0; i < 80; ++i) {
        // Each state gets eight sprites: null and then seven references to "a" in "art". The sheet
        // made below has to have that sprite, and build() gets the sheet under the same name.
        text += (i ? ", \"" : "\"") + std::to_string(i) + R"(": {"behaviours": {"SpriteFrames": {"sprites": [null)";
        for (int sprite = 1; sprite < 8; ++sprite) text += R"(, {"$asset": "art", "sprite": "a"})";
        text += "]}}}";
    }
    text += R"(}, "transitions": [{"to": "0", "when": {"go": true}}]})";
    const auto art = make<SpriteSheet>();
    art->sprites.set("a", make<Sprite>());
    // One more than the 80 states. The start value is larger than any real time, so the first
    // round replaces it.
    std::vector<double> pieces(81, 1e9);
    for (auto _ : state) {
        const auto draft = Draft::of("hero.controller.json");
        draft->read(text);
        // Each call of build() is timed as one piece, and the nth call is compared with the nth of
        // earlier rounds. A piece that took 0.4, 0.3 and 0.9 ms counts as 0.3, so a pause of the
        // machine doesn't show; the slowest of these best times is reported.
        for (double& best : pieces) {
            const double start = milliseconds();
            draft->build({{{"", "art"}, art}});
            best = std::min(best, milliseconds() - start);
        }
        Object::sweep();
    }
    state.counters["longest_ms"] = std::ranges::max(pieces);
}
BENCHMARK(longestStepOfAController)->Unit(benchmark::kMillisecond);

}  // namespace
