#include <linux/close_range.h>
#include <unistd.h>
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <thread>
#include "client/classes.hpp"
#include "client/world/layers.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/device/device.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "engine/script/environment.hpp"
#include "options.hpp"
#include "sample/world/sample_world.hpp"

namespace {

/// Runs the script that tries the client from outside. What fails in it, also in a later frame, ends the program.
class TrialScript {
public:
    explicit TrialScript(const std::string& path) {
        scripts_->setGlobal("quit", Callback<void(int)>([](int status) { theApplication().quit(status); }));
        if (!path.empty()) guarded("script", [&] { scripts_->run(readFile(path), path); });
    }
    ~TrialScript() { scripts_->close(); }

private:
    LogSinkHandle errors_{[](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error &&
            (text.find("\nstack traceback:") != std::string::npos || text.starts_with("script:")))
            theApplication().quit(1);
    }};
    Ref<ScriptEnvironment> scripts_ = make<ScriptEnvironment>();
};

void runFrames(std::optional<long> count) {
    double last = theClock().realTime();
    while (!theApplication().isQuitting() && (!count || (*count)-- > 0)) {
        const double now = theClock().realTime();
        theFrame().run(now - std::exchange(last, now));
        theWindow().present();
        const double next = now + 1.0 / std::max(1, theApplication().targetFrameRate);
        std::this_thread::sleep_for(std::chrono::duration<double>(next - theClock().realTime()));
    }
}

/// Becomes a new run of the same program with the same options.
void startAnew(char** words) {
    close_range(3, ~0u, CLOSE_RANGE_CLOEXEC);  // connections and devices end with the old run
    execv("/proc/self/exe", words);
    throw Error("can't start the program anew");
}

}  // namespace

int main(int count, char** words) {
    try {
        const Options options = Options::parse(count, words);
        if (options.help) return std::fputs(Options::usage, stdout), 0;
        addClientClasses();
        nameLayers();
        theWindow().open("vyclient", options.width, options.height, options.offscreen);
        {
            const SampleWorld world(theDevice().packagedFolder);
            const TrialScript script(options.script);
            runFrames(options.frames);
            if (!options.shot.empty()) savePng(theScreen().picture(), options.shot);
            theApplication().shutDown();
        }
        Object::sweep();
        if (theApplication().isRestarting()) startAnew(words);
        return theApplication().exitStatus();
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 2;
    }
}
