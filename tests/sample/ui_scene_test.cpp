// The canvases and layers that come with the program.
#include <filesystem>
#include "client/classes.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/ui_test.hpp"

namespace {

class UiSceneTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        addClientClasses();
        canvas->object()->destroyNow();
        const auto project = std::filesystem::path(__FILE__).parent_path().parent_path().parent_path();
        const auto scene = Bundle::open(project / "sample/packaged/BuiltIn")->load("Scenes/UIScene").as<SceneObject>();
        ASSERT_TRUE(scene);
        scene->clone(nullptr);
    }
};

TEST_F(UiSceneTest, LayersCoverEachOtherInTheirOrder) {
    const Ref<VyUGUITools> tools = VyUGUITools::Instance();
    const Ref<SceneObject> dialogs = tools->uguiRoot->gmobjCanvas2D.get();
    const std::vector<Ref<SceneObject>> frontFirst = {tools->rectTopLayer->object(),
                                                      tools->rectTipsParent->object(),
                                                      tools->webViewLayer->object(),
                                                      tools->rectDialog->object(),
                                                      dialogs,
                                                      tools->tempLayerRoot->object(),
                                                      tools->rectMain->object(),
                                                      tools->uguiRoot->transHUDRoot->object()};
    std::vector<Ref<Graphic>> expected;
    for (const Ref<SceneObject>& layer : frontFirst)
        expected.push_back(add<Image>(layer, "cover", {600, 300}, {900, 500}));
    frames(2);
    std::vector<Ref<SceneObject>> expectedObjects, hits;
    for (const Ref<Graphic>& one : expected) expectedObjects.push_back(one->object());
    for (const Ref<SceneObject>& one : EventSystem::hits({500, 300})) hits.push_back(one);
    EXPECT_EQ(hits, expectedObjects);
}

}  // namespace
