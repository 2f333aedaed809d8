/*
 * Checks the helpers for scene objects, XML attributes, resources and folders, partly from C++ and
 * partly from scripts. The scene tests build small trees with child() and look at positions,
 * names, layers and lifetimes. The XML tests show when a default steps in and when a bad value
 * throws. The last test makes real folders below the device's persistent folder.
 */
#include <filesystem>
#include <fstream>
#include "client/foundation/n5_tools.hpp"
#include "client/foundation/path_tool.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/device.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

class SceneHelpers : public SceneTest {
protected:
    // The place is set before the parent but is meant relative to it, so this relies on SetParent
    // leaving the local values alone.
    static Ref<SceneObject> child(const Ref<SceneObject>& parent, const std::string& name, Vector3 place = {}) {
        const auto made = make<SceneObject>(name);
        made->transform()->localPosition = place;
        N5Tools::SetParent(made, parent);
        return made;
    }
};

TEST_F(SceneHelpers, PlacesAndNames) {
    const auto top = make<SceneObject>("top");
    top->transform()->localPosition = {100, 100};
    const auto root = child(top, "N5_UIRoot", {50, 50}), panel = child(root, "panel", {10, 5, 9}),
               button = child(panel, "button", {3, 4, 2});
    // x and y are summed up to the root but without it: 3 + 10 = 13 and 4 + 5 = 9. z is the
    // button's own 2, without the panel's 9.
    EXPECT_EQ(N5Tools::GetPosInN5Root(button), Vector3(13, 9, 2));
    // An object can't be its own parent, and null is no parent either; both are answered with
    // false, not with an exception.
    EXPECT_FALSE(N5Tools::SetParent(button, button));
    EXPECT_FALSE(N5Tools::SetParent(button, nullptr));
    EXPECT_EQ(N5Tools::FindChild("button", top->transform()), button->transform());
    EXPECT_EQ(N5Tools::FindChild("none", top->transform()), nullptr);

    using Extension = MethodExtensionForSceneObject;
    const auto renamed = [&](const std::string& name) {
        button->name = name;
        Extension::NumeralizeObjectName(button);
        return button->name;
    };
    Extension::SetNumeralizedNameConditon(7, 4);
    // A negative start is ignored, as the next name still gets 0007.
    Extension::SetNumeralizedNameConditon(-1, 4);
    // A number between the leading underscores is replaced. Any other name is kept whole behind a
    // new prefix, so "_a_b" becomes "_0009__a_b". The counter goes up with each name.
    EXPECT_EQ(renamed("_12_Cell"), "_0007_Cell");
    EXPECT_EQ(renamed("Cell"), "_0008_Cell");
    EXPECT_EQ(renamed("_a_b"), "_0009__a_b");
    EXPECT_EQ(renamed("__b"), "_0010___b");

    const auto second = child(panel, "second");
    second->layer = 3;
    // The 3 limits the change to children on that layer: second moves to 5 while button stays on
    // 0. The panel itself changes although it was never put on 3.
    Extension::setLayerInChildren(panel, 5, true, 3);
    EXPECT_EQ(panel->layer, 5);
    EXPECT_EQ(button->layer, 0);
    EXPECT_EQ(second->layer, 5);
    EXPECT_EQ(Extension::GetIndex(second), 1);
    EXPECT_EQ(Extension::GetIndex(top), -1);
    // With false the children live on until the frame has run, which is why button is checked on
    // both sides of frames(1).
    Extension::DestroyAllChilds(panel, false);
    EXPECT_TRUE(button);
    frames(1);
    EXPECT_FALSE(button);
    EXPECT_TRUE(panel->children().empty());
}

TEST_F(SceneHelpers, XmlAttributesHaveDefaults) {
    pugi::xml_document document;
    document.load_string("<a hex='1A' max='FFFFFFFF' n='-12' bad='12x' f='1.5' v='1,2,3,4' empty=''/>");
    const pugi::xml_node node = document.document_element();
    EXPECT_EQ(N5Tools::GetXmlNodeToInt32(node, "hex", 0, 16), 26);
    // Eight hex digits fill all 32 bits, so the value wraps to -1 instead of being out of range.
    EXPECT_EQ(N5Tools::GetXmlNodeToInt32(node, "max", 0, 16), -1);
    EXPECT_EQ(N5Tools::GetXmlNodeToInt32(node, "n", 0, 10), -12);
    EXPECT_EQ(N5Tools::GetXmlNodeToInt32(node, "none", 7, 10), 7);
    // An empty integer counts as missing and gives the default, whereas a malformed one throws.
    // For a float, the empty attribute throws as well.
    EXPECT_EQ(N5Tools::GetXmlNodeToInt32(node, "empty", 7, 10), 7);
    EXPECT_THROW(N5Tools::GetXmlNodeToInt32(node, "bad", 7, 10), Error);
    // The value is -12, so being different from zero isn't enough for true.
    EXPECT_FALSE(N5Tools::GetXmlNodeToBool(node, "n", 1, 10));
    EXPECT_TRUE(N5Tools::GetXmlNodeToBool(node, "none", 1, 10));
    EXPECT_EQ(N5Tools::GetXmlNodeToFloat(node, "f", 0), 1.5f);
    EXPECT_THROW(N5Tools::GetXmlNodeToFloat(node, "empty", 0), Error);
    // The fourth number is dropped. An attribute with too few numbers, like the single 1.5, gives
    // the zero vector and no error.
    EXPECT_EQ(N5Tools::GetXmlNodeToVector3(node, "v"), Vector3(1, 2, 3));
    EXPECT_EQ(N5Tools::GetXmlNodeToVector3(node, "f"), Vector3());
}

TEST_F(SceneHelpers, WorkFromScripts) {
    const TemporaryFolder program;
    std::filesystem::create_directory(program / "Lua");
    // The stream is a temporary, so the file is written and closed at the end of this statement,
    // before the script loads it.
    std::ofstream(program / "Lua/Main.lua") << "return 1";
    setBuiltIn(program.path());
    const auto scripts = make<ScriptEnvironment>();
    // Missing things come back as nil: a component of a nil object, a file that isn't there, or an
    // asset asked for as the wrong type. Malformed XML raises an error instead. The patch stays in
    // force after the script has run.
    scripts->run(R"(
        local layout = XmlElement('<Msg size="1A"/>')
        assert(N5Tools.GetXmlNodeToInt32(layout, 'size', 0, 16) == 26)
        assert(not pcall(XmlElement, '<Msg'))
        local object = SceneObject('a')
        assert(N5Tools.GetOrAddComponent(object, Transform) == SceneObjectExtend.GetOrAddComponent(object, Transform))
        assert(SceneObjectExtend.GetOrAddComponent(nil, Transform) == nil)
        assert(SceneObjectExtend.GetRectTransform(object) == nil and SceneObjectExtend.GetRectTransform(nil) == nil)
        local rect = object:addComponent(RectTransform)
        assert(SceneObjectExtend.GetRectTransform(object) == rect and ComponentExtensions.rectTransform(rect) == rect)
        assert(N5Tools.LoadResources('Main.lua', 'Lua/').bytes == 'return 1')
        assert(N5Tools.LoadResources(DataAsset, 'Main.lua', 'Lua/') and not N5Tools.LoadResources(Transform, 'Main.lua', 'Lua/'))
        assert(N5Tools.LoadResources('None', '') == nil)
        -- a patch sees the element, too
        patch(N5Tools, 'GetXmlNodeToString', function(node, name) return N5Tools.GetXmlNodeToInt32(node, name, 0, 10) .. '!' end)
    )",
                 "test");
    pugi::xml_document document;
    document.load_string("<a><b n='4'/></a>");
    // The script's patch answers this C++ call: it reads n as the number 4 and appends the mark.
    // The environment therefore has to be open still.
    EXPECT_EQ(N5Tools::GetXmlNodeToString(document.first_child().first_child(), "n"), "4!");
    scripts->close();
}

TEST(Paths, FoldersOfFiles) {
    namespace fs = std::filesystem;
    const fs::path user = theDevice().persistentFolder, cache = user / theDevice().platform;
    // The last part is taken for a file name, so only the folder above it is made.
    PathTool::CreateDirWithFilePath(cache / "paths/data/data");
    EXPECT_TRUE(fs::is_directory(cache / "paths/data"));
    EXPECT_FALSE(fs::exists(cache / "paths/data/data"));
    // The slash at the end makes "other" a folder and not a file name.
    PathTool::CreateDirWithFilePath((cache / "paths/other/").string());
    EXPECT_TRUE(fs::is_directory(cache / "paths/other"));
    // There is no folder part, so nothing is to be made and the call must simply return.
    PathTool::CreateDirWithFilePath("file.txt");
    EXPECT_FALSE(fs::exists("file.txt"));
    // The second path begins with the permitted folder but leaves it through "..", so comparing
    // the beginning of the text alone would not be enough.
    for (const fs::path& elsewhere : {user / "paths", cache / "../paths"})  // downloaded scripts ask, too
        EXPECT_THROW(PathTool::CreateDir(elsewhere), Error) << elsewhere;
    // For a web address backslashes are turned, whatever the case of the scheme. Other paths keep
    // theirs, and a slash already there isn't doubled.
    EXPECT_EQ(PathTool::Combine("HTTP://host/a", "b\\c.txt"), "HTTP://host/a/b/c.txt");
    EXPECT_EQ(PathTool::Combine("a/", "b\\c"), "a/b\\c");
}

}  // namespace
