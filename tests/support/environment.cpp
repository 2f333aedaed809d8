// What every test finds: no sound device, and nothing of the user's own files.
#include <gtest/gtest.h>
#include <cstdlib>
#include "engine/core/hot.hpp"
#include "engine/device/device.hpp"
#include "temporary_folder.hpp"

namespace {

class TestEnvironment : public testing::Environment {
    void SetUp() override {
        thisIsTheMainThread();
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        // Its folder is the user's, and its thread ends while LeakSanitizer looks at all threads, which may crash that.
        setenv("MESA_SHADER_CACHE_DISABLE", "true", 1);
        theDevice().persistentFolder = folder_.path();
    }
    TemporaryFolder folder_;
};
[[maybe_unused]] const auto* const environment = testing::AddGlobalTestEnvironment(new TestEnvironment);

}  // namespace
