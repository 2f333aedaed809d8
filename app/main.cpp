/*
 * Runs the client from its command line to its exit status. Options come first, then the device's
 * folders, the program's content and the window; the game and its trial script live in an inner
 * block around the frame loop. Once that loop ends, shutdown, the sweep and a possible restart
 * follow in this order. An exception on the way is printed and gives status 2.
 */
#include <linux/close_range.h>
#include <unistd.h>
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <thread>
#include "client/platform/settings/build_settings.hpp"
#include "engine/core/clock.hpp"
#include "engine/device/device.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "options.hpp"
#include "start.hpp"
#include "trial.hpp"

namespace {

// Without a count only quitting ends the loop; with a count of 0 no frame runs. The trial steps
// first, so what it adds as input is there when the frame runs.
void runFrames(std::optional<long> count, Trial& trial) {
    double last = theClock().realTime();
    while (!theApplication().isQuitting() && (!count || (*count)-- > 0)) {
        const double now = theClock().realTime();
        trial.step();
        theFrame().run(now - std::exchange(last, now));
        theWindow().present();
        // A rate of 0 or less counts as 1. At 50 a frame has 20 ms: if it took 5, the thread
        // sleeps 15; if it took 30, the time left is negative and the sleep returns at once.
        const double next = now + 1.0 / std::max(1, theApplication().targetFrameRate);
        std::this_thread::sleep_for(std::chrono::duration<double>(next - theClock().realTime()));
    }
}

void setUpDevice(const Options& options) {
    Device& device = theDevice();
    if (!options.packaged.empty()) device.packagedFolder = std::filesystem::absolute(options.packaged);
    if (!options.user.empty()) {
        device.user = options.user;
        device.persistentFolder += "-" + options.user;
    }
}

/// Becomes a new run of the same program with the same options.
void startAnew(char** words) {
    close_range(3, ~0u, CLOSE_RANGE_CLOEXEC);  // connections and devices end with the old run
    // Returns only when it fails, so the next line needs no condition.
    execv("/proc/self/exe", words);
    throw Error("can't start the program anew");
}

}  // namespace

int main(int count, char** words) {
    try {
        const Options options = Options::parse(count, words);
        if (options.help) {
            std::fputs(Options::usage, stdout);
            return 0;
        }
        setUpDevice(options);
        openProgram();
        // The 0 keeps a driver that the environment names already.
        if (options.offscreen) setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody is there to hear it
        theWindow().open(BuildSettings::Instance()->gameName, options.width, options.height, options.offscreen);
        {
            startGame(options);
            Trial trial(options.script);
            runFrames(options.frames, trial);
            if (!options.shot.empty()) savePng(theScreen().picture(), options.shot);
            theApplication().shutDown();
        }
        // The block's end has closed the trial's scripts, so references that they held don't
        // outlast it.
        Object::sweep();
        if (theApplication().isRestarting()) startAnew(words);
        return theApplication().exitStatus();
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 2;
    }
}
