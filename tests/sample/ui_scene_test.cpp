// The canvases and layers that come with the program.
#include <filesystem>
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/script/environment.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/project.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// Swaps the plain canvas of the base for the scene that the sample packages, so that the tests see
// the real layers.
class UiSceneTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        // The base's canvas has to go first, or it could turn up among the hits beside the layers
        // of the scene.
        canvas->object()->destroyNow();
        setBuiltIn(projectFolder() / "sample/packaged/BuiltIn");
        const auto scene = builtIn()->load("Scenes/UIScene").as<SceneObject>();
        // A fatal failure in SetUp keeps the test body from running, so the tests can rely on the
        // scene being there.
        ASSERT_TRUE(scene);
        scene->clone(nullptr);
    }
};

// Puts an equally large image at the same place in each layer and asks what lies at one point. As
// all of them cover it, the order of the hits is the order of the layers.
TEST_F(UiSceneTest, LayersCoverEachOtherInTheirOrder) {
    const Ref<VyUGUITools> tools = VyUGUITools::Instance();
    const Ref<SceneObject> dialogs = tools->uguiRoot->gmobjCanvas2D.get();
    // The list is the expectation itself: moving a layer in the scene means moving it here, too.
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
    // Compares whole lists, so a missing, swapped or additional hit fails. Nothing else in the
    // scene may catch the point.
    EXPECT_EQ(hits, expectedObjects);
}

// Covers the names under which scripts reach the toolkit: some stand inside VyUGUI, others are
// global, and the negated asserts make sure that they aren't in both places.
TEST_F(UiSceneTest, ScriptsFindTheToolkitByItsNames) {
    const auto scripts = make<ScriptEnvironment>();
    // The loading method first returns false, then a patch replaces it. The patched one passes the
    // resource's name and the arguments on to the callback; {7} arrives with its first element at
    // index 0, so 'bell' and 7 make 'bell7'.
    scripts->run(R"(
        local tools = VyUGUITools.Instance
        assert(tools.ETCJoyStick.object == tools.MainJoyStick.object)
        tools.SkillJoyStick = tools.ETCJoyStick

        local panel = SceneObject('panel'):addComponent(VyUGUI.VyUGUIPanel)
        assert(panel.ctrlType == VyUGUI.VyUGUICtrlType.PANEL and not VyUGUICtrlType)
        VyUGUIExtend.SetActive(panel, false)
        assert(not panel:isRunning() and not VyUGUI.VyUGUIExtend)

        -- Nothing is loaded this way until scripts say how.
        local item = VyUGUI.ResourceItemBase('bell', VyUGUI.eRESOURCETYPE.RES_AUDIO, VyUGUI.eSTORAGETYPE.STORAGE_SCENE, false, true)
        assert(item.resourceType == 4 and textOf(VyUGUI.eSTORAGETYPE, item.storageType) == 'STORAGE_SCENE' and item.loadAsync)
        local handle = SceneObject('handle'):addComponent(VyUGUI.VyUGUIResourcesHandle)
        assert(not handle:loadSingleResource(item, error, error, {}))
        patch(VyUGUI.VyUGUIResourcesHandle, 'loadSingleResource', function(_, wanted, finish, _, args)
            finish(nil, wanted.resourceName, args)
            return true
        end)
        local heard
        assert(handle:loadSingleResource(item, function(_, name, args) heard = name .. args[0] end, nil, {7}))
        assert(heard == 'bell7'))",
                 "test");
    scripts->close();
}

}  // namespace
