// The game and its server in one program whose clock is stepped by hand: an hour of playing takes minutes.
#include <cstdio>
#include <filesystem>
#include <thread>
#include "app/options.hpp"
#include "app/start.hpp"
#include "app/trial.hpp"
#include "census.hpp"
#include "client/classes.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/loom.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/layers.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/clock.hpp"
#include "engine/device/device.hpp"
#include "engine/render/renderer.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/ui/graphic.hpp"
#include "sample/server/sample.hpp"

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

void runFrames(standin::StandIn& server, Trial& trial) {
    while (!theApplication().isQuitting()) {
        trial.step();
        server.step();
        theFrame().run(0.02);
        // Threads that load and send don't know this clock.
        const bool isInWorld = VyPlayerActor::Instance() && !VySceneManager::Instance()->IsChanging();
        const bool isLoading = !theFrame().assets.empty();
        std::this_thread::sleep_for(std::chrono::microseconds(isInWorld && !isLoading ? 100 : 5000));
    }
}

}  // namespace

int main(int count, char** words) {
    if (count < 5) {
        std::fprintf(
            stderr,
            "usage: fast SAMPLE-FOLDER FOLDER PORT SCRIPT.lua [--size WxH]\n"
            "FOLDER and PORT as told to sample/prepare. Beside what app/trial.hpp says, the script has the\n"
            "functions of actions.lua, census(), a text with a line for each class and its number of objects, shown(),\n"
            "the same for what is drawn, and heard(), what began to sound since it was last asked.\n");
        return 2;
    }
    try {
        const std::string folder = std::filesystem::absolute(words[2]);
        theDevice().packagedFolder = folder + "/packaged";
        setBuiltIn(theDevice().packagedFolder + "/BuiltIn");
        addClientClasses();
        nameLayers();
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        const Options options = Options::parse(count - 4, words + 4);
        theWindow().open("fast", options.width, options.height, true);
        theFrame().drawing.clear();  // only when a picture is asked for
        Loom::Initialize();
        theClock().setByHand(1000, theClock().wallTime());
        {
            const auto server = standin::openSample(folder + "/network", words[1], folder + "/players.json",
                                                    static_cast<std::uint16_t>(std::stoi(words[3])));
            startGame(options);
            Trial trial(words[4]);
            trial.add("census", Callback<std::string()>(countObjects));
            trial.add("shown", Callback<std::string()>(listShown));
            static std::string sounds;  // the mixer goes on until the very end
            theMixer().began.add(
                Callback<void(std::string)>([](const std::string& played) { sounds += played + "\n"; }));
            trial.add("heard", Callback<std::string()>([] { return std::exchange(sounds, ""); }));
            trial.addFrom(std::string(words[1]) + "/fast/actions.lua");
            runFrames(*server, trial);
            theApplication().shutDown();
        }
        Object::sweep();
        return theApplication().exitStatus();
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 2;
    }
}
