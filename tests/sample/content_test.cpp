// The sample world: packed by tools/pack, loaded by the engine.
#include <cstdlib>
#include <filesystem>
#include "client/world/layers.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "tests/support/project.hpp"
#include "tests/support/temporary_folder.hpp"
#include "tests/support/ui_test.hpp"

namespace {

namespace fs = std::filesystem;

class SampleContent : public UiTest {
protected:
    // Runs once before the tests of the suite, so they share one packed folder. The packer is a
    // separate process and needs python3.
    static void SetUpTestSuite() {
        nameLayers();
        const fs::path project = projectFolder();
        const std::string command = "python3 " + (project / "tools/pack").string() + " " +
                                    (project / "sample/content").string() + " " + folder->path() + " linux";
        ASSERT_EQ(std::system(command.c_str()), 0);
    }
    static void TearDownTestSuite() { folder.reset(); }

    // Made at program start and released when the suite ends, which is earlier than a static would
    // go by itself.
    static inline std::unique_ptr<TemporaryFolder> folder = std::make_unique<TemporaryFolder>();
};

TEST_F(SampleContent, PacksAndLoadsWhole) {
    EXPECT_GT(fs::file_size(*folder / "linux.bin"), 100u);
    // All bundles are opened before anything is loaded, so the order in which the folder lists
    // them doesn't matter. Keeping them here also holds them open while one is looked up by name.
    std::vector<Ref<Bundle>> bundles;
    for (const auto& file : fs::recursive_directory_iterator(*folder / "resourcesab"))
        if (file.is_regular_file()) bundles.push_back(Bundle::open(file.path()));
    ASSERT_GE(bundles.size(), 6u);
    EXPECT_EQ(Bundle::find("resourcesab/sprite/ui.package")->load("ui").as<SpriteSheet>()->sprites["panel"]->borderTop,
              34);
    for (const Ref<Bundle>& bundle : bundles)
        for (const std::string& file : bundle->files()) {
            EXPECT_TRUE(bundle->load(file)) << bundle->name << ": " << file;
        }
}

}  // namespace
