// A test that runs frames: the clock is stepped by hand, and every test begins with an empty scene.
#pragma once
#include <gtest/gtest.h>
#include "engine/core/clock.hpp"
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
};
