/*
 * Checks that a logged script error ends the program under a trial, unless the trial's script
 * expected it, and that without a script it goes on.
 */
#include "app/trial.hpp"
#include "engine/core/files.hpp"
#include "engine/scene/application.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

class TrialTest : public SceneTest {
protected:
    void TearDown() override {
        // A fresh application, so that the quitting asked for here doesn't reach the next test.
        theApplication() = {};
        SceneTest::TearDown();
    }
    /// Whether the program goes on after an error of the game's scripts.
    static bool goesOn() {
        logError("a listener: nil value\nstack traceback:");
        return !theApplication().isQuitting();
    }
};

TEST_F(TrialTest, OnlyATrialEndsAtAnErrorThatItDidNotExpect) {
    const Trial nobody("");  // somebody plays
    EXPECT_TRUE(goesOn());
    const TemporaryFolder folder;
    writeFile(folder / "trial.lua", "expectError('nil value')");
    Trial trial(folder / "trial.lua");
    trial.step();
    EXPECT_TRUE(goesOn());
    // The one expectation was used up by the first error, so the same error now ends the program.
    EXPECT_FALSE(goesOn());
}

}  // namespace
