// The game and its server in one program whose clock is stepped by hand: an hour of playing takes minutes.
#include <algorithm>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <mutex>
#include <span>
#include <thread>
#include "app/options.hpp"
#include "app/start.hpp"
#include "app/trial.hpp"
#include "census.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/socket/socket_thread.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/assets/work.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/random.hpp"
#include "engine/device/device.hpp"
#include "engine/render/renderer.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/ui/graphic.hpp"
#include "engine/web/web.hpp"
#include "readable.hpp"
#include "sample/server/sample.hpp"
#include "server_side.hpp"

namespace {

std::string countObjects() {
    std::string lines;
    for (const auto& [name, count] : census()) lines += std::to_string(count) + " " + name + "\n";
    return lines;
}

/// A line for each kind of thing that is drawn now: how many there are, and its name behind its parent's.
std::string listShown() {
    std::map<std::string, int> counts;
    const auto add = [&counts](const auto& drawn) {
        for (const auto& one : drawn)
            if (one->isRunning()) {
                const auto above = one->object()->parent();
                ++counts[(above ? above->name + "/" : "") + one->object()->name];
            }
    };
    for (const Ref<SceneObject>& root : theScenes().roots()) {
        add(root->getInChildren<Renderer>(false));
        add(root->getInChildren<Graphic>(false));
    }
    std::string lines;
    for (const auto& [name, count] : counts) lines += std::to_string(count) + " " + name + "\n";
    return lines;
}

/// The errors that any thread has logged.
class Complaints {
public:
    std::string take() {
        const std::lock_guard guard(lock_);
        return std::exchange(all_, "");
    }

private:
    std::mutex lock_;
    std::string all_;
    LogSinkHandle log_{[this](LogLevel level, const std::string& text) {
        if (level != LogLevel::Error) return;
        const std::lock_guard guard(lock_);
        all_ += text + "\n";
    }};
};

/// Other threads don't know this clock. What they were given is done before time goes on, or the same seed would play
/// in another way each time.
void awaitThreads(standin::StandIn& server) {
    while (theWeb().isWaiting()) {
        server.step();
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    finishWork();
    for (int i = 0; i < 3; ++i) finishClosing();  // the socket's thread looks, reads and hands over
}

/// One frame, perhaps without what has been loaded.
void runFrame(Beat& loading) {
    auto& arrivals = theFrame().assets;
    const bool isHeldBack = !arrivals.empty() && !loading.isDue();  // who listens already isn't added again
    const auto held = isHeldBack ? std::exchange(arrivals, {}) : arrivals;
    theFrame().run(0.02);
    if (isHeldBack) arrivals = held;
}

void runFrames(standin::StandIn& server, ServerSide& side, Beat& loading, Trial& trial) {
    while (!theApplication().isQuitting()) {
        trial.step();
        awaitThreads(server);
        side.step();
        awaitThreads(server);
        runFrame(loading);
    }
}

/// Takes the script's values, NAME=VALUE, from among the options: moves them to the end, and doesn't count them there.
std::map<std::string, std::string> takeValues(int& count, char** words) {
    char** const end = words + count;
    char** const given = std::stable_partition(words, end, [](const char* word) { return !std::strchr(word, '='); });
    count = static_cast<int>(given - words);
    std::map<std::string, std::string> values;
    for (const std::string_view word : std::span(given, end))
        values.emplace(word.substr(0, word.find('=')), word.substr(word.find('=') + 1));
    return values;
}

/// Whether the script came to its end; the game can be quit by taps, too.
bool play(const std::string& script, const std::string& sample, standin::StandIn& server,
          const std::map<std::string, std::string>& values) {
    Trial trial(script);
    ServerSide side(server, trial);
    for (const auto& [name, value] : values) trial.add(name, value);
    bool hasEnded = false;
    trial.add("quit", Callback<void(int)>([&](int status) {
                  hasEnded = true;
                  theApplication().quit(status);
              }));
    trial.add("census", Callback<std::string()>(countObjects));
    trial.add("readable", Callback<std::string()>(readable));
    trial.add("shown", Callback<std::string()>(listShown));
    static std::string sounds;  // static, since the mixer adds to it until the very end
    theMixer().began.add(Callback<void(std::string)>([](const std::string& played) { sounds += played + "\n"; }));
    trial.add("heard", Callback<std::string()>([] { return std::exchange(sounds, ""); }));
    Complaints complaints;
    trial.add("complaints", Callback<std::string()>([&] { return complaints.take(); }));
    Beat loading;
    trial.add("loadEvery", Callback<void(double)>([&](double seconds) { loading.seconds = seconds; }));
    trial.addFrom(sample + "/fast/actions.lua");
    runFrames(server, side, loading, trial);
    theApplication().shutDown();
    return hasEnded;
}

}  // namespace

int main(int count, char** words) {
    if (count < 5) {
        std::fprintf(
            stderr,
            "usage: fast SAMPLE-FOLDER FOLDER PORT SCRIPT.lua [NAME=VALUE ...] [--size WxH]\n"
            "FOLDER and PORT as told to sample/prepare. The script finds each VALUE under its NAME; \"seed\" is also\n"
            "where the program's dice begin. Beside what app/trial.hpp says, it has the functions of actions.lua and\n"
            "server_side.hpp, census(), a text with a line for each class and its number of objects, shown(), the same\n"
            "for what is drawn, readable(), a line for each value that the game's scripts could read, heard() and\n"
            "complaints(), what sounded and which errors were logged since it was last asked, and loadEvery(SECONDS),\n"
            "which makes the disk slow.\n");
        return 2;
    }
    try {
        const std::string folder = std::filesystem::absolute(words[2]);
        theDevice().packagedFolder = folder + "/packaged";
        openProgram();
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        int options = count - 4;  // behind the script, as behind a program's name
        auto values = takeValues(options, words + 4);
        const Options chosen = Options::parse(options, words + 4);
        if (values.contains("seed")) theRandom().seed(static_cast<unsigned>(std::stoul(values["seed"])));
        theWindow().open("fast", chosen.width, chosen.height, true);
        theFrame().drawing.clear();  // only when a picture is asked for
        theClock().setByHand(1000, 1.8e9);
        bool hasEnded = false;
        {
            const auto server = standin::openSample(folder + "/network", words[1], folder + "/players.json",
                                                    static_cast<std::uint16_t>(std::stoi(words[3])));
            startGame(chosen);
            hasEnded = play(words[4], words[1], *server, values);
        }
        Object::sweep();
        const int status = theApplication().exitStatus();
        return status == 0 && !hasEnded ? 1 : status;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 2;
    }
}
