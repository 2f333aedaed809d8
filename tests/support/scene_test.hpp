// A test that runs frames: the clock is stepped by hand, and every test begins with an empty scene.
#pragma once
#include <gtest/gtest.h>
#include <source_location>
#include <thread>
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/scene/schedule.hpp"

class SceneTest : public testing::Test {
protected:
    void SetUp() override { theClock().setByHand(1000, 1'700'000'000); }
    void TearDown() override {
        theScenes().destroyAll();
        theClock().setScale(1);
        frames(2);  // what was waiting ends, and the memory goes
    }
    static void frames(int count, double seconds = 0.02) {
        for (int i = 0; i < count; ++i) theFrame().run(seconds);
    }
    /// Runs frames until it is so, or ends the test. It counts turns, since a busy machine has fewer of them a second.
    template<class F>
    static void waitFor(F&& ready, double secondsAFrame = 0.001,
                        const std::source_location& place = std::source_location::current()) {
        for (int turn = 0; !ready(); ++turn) {
            if (turn == 30'000) throw Error("this never came: " + lineAt(place));
            frames(1, secondsAFrame);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

private:
    static std::string lineAt(const std::source_location& place) {
        const std::string source = readFile(place.file_name());
        const auto line = split(source, '\n')[place.line() - 1];
        return place.file_name() + (":" + std::to_string(place.line())) + ": " + std::string(trimmed(line));
    }
};
