// The sample world: packed by tools/pack, loaded by the engine, played by a finger.
#include <cstdlib>
#include <filesystem>
#include "client/classes.hpp"
#include "client/world/layers.hpp"
#include "engine/assets/assets.hpp"
#include "engine/audio/mixer.hpp"
#include "sample/world/player.hpp"
#include "sample/world/sample_world.hpp"
#include "tests/support/temporary_folder.hpp"
#include "tests/support/ui_test.hpp"

namespace {

namespace fs = std::filesystem;

class SampleContent : public UiTest {
protected:
    static void SetUpTestSuite() {
        addClientClasses();
        addSampleClasses();
        nameLayers();
        const fs::path project = fs::path(__FILE__).parent_path().parent_path().parent_path();
        const std::string command = "python3 " + (project / "tools/pack").string() + " " +
                                    (project / "sample/content").string() + " " + folder->path() + " linux";
        ASSERT_EQ(std::system(command.c_str()), 0);
    }
    static void TearDownTestSuite() { folder.reset(); }

    static Vector2 middleOf(const std::string& name) {
        const auto rect = theScenes().findObject(name)->transform().as<RectTransform>();
        const Area area = rect->area();
        return Canvas::around(*rect->object())
            ->toScreen(rect->toWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2}));
    }

    static inline std::unique_ptr<TemporaryFolder> folder = std::make_unique<TemporaryFolder>();
};

TEST_F(SampleContent, PacksAndLoadsWhole) {
    EXPECT_GT(fs::file_size(*folder / "linux.bin"), 100u);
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

TEST_F(SampleContent, ThePlayerWalksScrollsAndRings) {
    EXPECT_THROW(SampleWorld(*folder / "nothing"), Error);
    const SampleWorld world(folder->path());
    for (int i = 0; i < 2000 && !theScenes().findObject("bag"); ++i) {  // the last to come
        frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    const auto player = theScenes().find<Player>();
    ASSERT_TRUE(player && player->figure);
    frames(5);

    const Vector2 wanted = player->figure->place() + Vector2(0.2f, -1.5f);
    tap(player->camera->toScreen(wanted).xy());
    frames(10);
    EXPECT_EQ(player->figure->object()->get<Animator>()->state(), "walk_down");
    frames(90);
    EXPECT_LT((player->figure->place() - wanted).length(), 0.05f);
    EXPECT_NEAR(player->camera->transform()->position().x, wanted.x, 0.02f);
    EXPECT_EQ(player->figure->object()->get<Animator>()->state(), "stand_down");

    const Vector2 stick = middleOf("stick");
    touch(InputKind::Press, 0, stick);
    touch(InputKind::Move, 0, stick + Vector2(60, 0));
    frames(50);
    EXPECT_GT(player->figure->place().x, wanted.x + 0.5f);
    touch(InputKind::Release, 0, stick);

    const Vector2 list = middleOf("list"), before = middleOf("rows");
    swipe(list, list + Vector2(0, 80));
    EXPECT_GT(middleOf("rows").y, before.y + 50);

    std::string heard;
    const Callback<void(std::string)> listener = [&](const std::string& what) { heard += what; };
    theMixer().log.add(listener);
    tap(middleOf("bell"));
    EXPECT_EQ(heard, "play bell");
    theMixer().log.remove(listener);
}

}  // namespace
