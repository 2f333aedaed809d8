// The sample world's content, packed by tools/pack and read by the engine.
#include <gtest/gtest.h>
#include <cstdlib>
#include <filesystem>
#include "client/classes.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/core/names.hpp"
#include "tests/support/zip.hpp"

namespace {

namespace fs = std::filesystem;

TEST(SampleContent, PacksAndLoadsWhole) {
    addClientClasses();
    const fs::path project = fs::path(__FILE__).parent_path().parent_path().parent_path();
    const TestFolder target;
    const std::string command = "python3 " + (project / "tools/pack").string() + " " +
                                (project / "sample/content").string() + " " + target.path + " linux";
    ASSERT_EQ(std::system(command.c_str()), 0);
    EXPECT_GT(fs::file_size(target.path + "/linux.bin"), 100u);

    std::vector<Ref<Bundle>> bundles;
    for (const auto& file : fs::recursive_directory_iterator(target.path + "/resourcesab"))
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
