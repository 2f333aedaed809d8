// What every test finds: no sound device, and nothing of the user's own files.
#include <gtest/gtest.h>
#include <cstdlib>
#include "engine/device/device.hpp"
#include "temporary_folder.hpp"

namespace {

class TestEnvironment : public testing::Environment {
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        theDevice().persistentFolder = folder_.path();
    }
    TemporaryFolder folder_;
};
[[maybe_unused]] const auto* const environment = testing::AddGlobalTestEnvironment(new TestEnvironment);

}  // namespace
