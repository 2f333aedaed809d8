/*
 * Opens dialogs and tab panels through VyUGUIHelper with the resource loader's load call replaced,
 * so a bundle arrives only when a test calls arrives. DialogsTest builds the canvas that dialogs
 * are attached to and a template tree that stands for the content of any bundle; tests add to the
 * tree before they open something. DialogTrial logs the hooks it gets and can throw from them,
 * which shows whether the helper stays consistent and still reaches the other dialogs. The last
 * test runs a dialog whose behaviour comes from a Lua class.
 */
#include <gmock/gmock.h>
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/ui/base/ugui_ctrl_container.hpp"
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tab_panel.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_dialog_lua.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/widgets/bag_item_box.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

using namespace VyUGUI;

/// Counts what happens to it.
class DialogTrial : public VyUGUIDialogBase {
    CLASS(DialogTrial, VyUGUIDialogBase);

public:
    // The base goes first, so a failing dialog throws when it is already partly set up, and the
    // helper has something to clean away.
    void Init(const Ref<SceneObject>& obj) override {
        VyUGUIDialogBase::Init(obj);
        if (failing) throw Error("a broken dialog");
    }
    void OnChangeMap() override {
        // Logged before the throw, so a dialog that fails still counts as having been told.
        log.push_back(dlgName);
        if (failing) throw Error("a broken hook");
        // Removes another dialog while the helper is still going through them.
        if (dlgName == "third") VyUGUIHelper::Instance()->RemoveDialog("first");
    }
    void ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide) override {
        // The visibility has already changed when this throws, so the tests can check it even for
        // failing dialogs.
        VyUGUIDialogBase::ShowDlg(bShow, havsSound, isAutoTaskOnCloseHaveGuide);
        if (failing) throw Error("a broken hook");
    }
    // Shared by all trial dialogs, since the helper makes them and a test can't reach them
    // beforehand. SetUp has to reset both values, or one test would leak into the next.
    static inline std::vector<std::string> log;
    static inline bool failing = false;
};
class PlainControl : public VyUGUICtrlBase {
    CLASS(PlainControl, VyUGUICtrlBase);

public:
    using VyUGUICtrlBase::Init;
    // Counts the calls, so tests can tell a control that was set up once from one set up again by
    // a second owner.
    void Init() override { VyUGUICtrlBase::Init(), ++inits; }
    int inits = 0;
};
DESCRIBE_ALL(DialogTrial, PlainControl)

namespace {

class DialogsTest : public SceneTest {
protected:
    using Answer = Callback<void(Ref<LoadedRes>, Value)>;

    void SetUp() override {
        SceneTest::SetUp();
        DialogTrial::log.clear();
        DialogTrial::failing = false;
        make<SceneObject>("loader")->add<ResourceLoader>();
        const auto root = make<SceneObject>("canvas");
        root->add<RectTransform>();
        const auto tools = root->add<VyUGUITools>();
        tools->uguiRoot = root->add<VyUGUIRoot>();
        tools->uguiRoot->gmobjCanvas2D = root;
        // The loaded object for whatever name is asked. A test that needs controls or panels in
        // its dialog puts them on this tree before opening.
        tree = make<SceneObject>("DialogTrial");
        tree->add<RectTransform>();
        tree->becomeTemplate();

        const Callback<void(std::string, std::string, Answer, LoadOptions, Value)> load =
            [this](const std::string& bundle, const std::string&, const Answer& answer, LoadOptions, const Value&) {
                // Only the bundle and the answer are kept, so a dialog stays on its way until
                // arrives is called.
                asked.push_back(bundle);
                waiting.push_back(answer);
            };
        replace<&ResourceLoader::LoadResource>(load);
        // Just the name held in script counts as having a Lua file; a test sets it before it opens
        // a scripted dialog or panel.
        const Callback<bool(std::string)> isScript = [this](const std::string& name) { return name == script; };
        replace<&VyLuaFileManager::ContainsLuaFile>(isScript);
    }
    void TearDown() override {
        // The replacements hold a pointer to this fixture, so they go first. The answers and the
        // tree are let go before the scene is taken down.
        dropAllPatches();
        waiting.clear();
        tree = nullptr;
        SceneTest::TearDown();
    }

    void arrives(const Ref<SceneObject>& what) {
        const auto res = make<LoadedRes>();
        res->obj = what;
        // The list is emptied before the answers run, so a request made by one of them waits for
        // the next call. Passing null stands for a load that failed.
        const auto all = std::exchange(waiting, {});
        for (const Answer& answer : all) answer(what ? res : nullptr, {});
    }
    Ref<VyUGUIDialogBase> open(const std::string& name) {
        Ref<VyUGUIDialogBase> opened;
        // The callback writes to a local, so it has to run before this returns; arrives sees to
        // that. The result is null if the dialog could not be made.
        dialogs()->GetDialog(name, [&](const Ref<VyUGUIDialogBase>& dialog) { opened = dialog; });
        arrives(tree);
        return opened;
    }
    /// A trial dialog under another name.
    Ref<VyUGUIDialogBase> openAs(const std::string& name) {
        using All = Dict<std::string, Ref<VyUGUIDialogBase>>;
        // The dialog is opened under its class name and then moved in the helper's own dictionary,
        // which is reached through the class description. That frees "DialogTrial" for the next
        // call, so one class can fill several entries. dlgName has to follow, because the hooks
        // log it.
        const Ref<VyUGUIDialogBase> dialog = open("DialogTrial");
        const All all = VyUGUIHelper::classInfo().field("dicDialog")->get(dialogs().get()).as<All>();
        all.remove("DialogTrial");
        all.set(name, dialog);
        dialog->dlgName = name;
        return dialog;
    }
    static Ref<VyUGUIHelper> dialogs() { return VyUGUIHelper::Instance(); }

    Ref<SceneObject> tree;
    std::string script;
    std::vector<std::string> asked;
    std::vector<Answer> waiting;
};

TEST_F(DialogsTest, OpenOnceAndAreFoundAfterwards) {
    int answers = 0;
    const Callback<void(Ref<VyUGUIDialogBase>)> count = [&](const Ref<VyUGUIDialogBase>& dialog) {
        if (dialog) ++answers;
    };
    dialogs()->GetDialog("DialogTrial", count, "Sub/");
    dialogs()->GetDialog("DialogTrial", count, "Sub/");  // dropped: it is on its way
    // One request in spite of two calls, and the path is in lower case throughout, the "Sub/"
    // folder included.
    EXPECT_THAT(asked, testing::ElementsAre("resourcesab/templates/ui/sub/dialogtrial.template"));
    arrives(tree);
    EXPECT_EQ(answers, 1);
    // Answered at once from the registry: the count rises without another arrives.
    dialogs()->GetDialog("DialogTrial", count, "Sub/");
    EXPECT_EQ(answers, 2);

    const Ref<VyUGUIDialogBase> dialog = dialogs()->GetDialogOfExsit("DialogTrial");
    EXPECT_EQ(dialog->object()->parent()->name, "canvas");
    EXPECT_EQ(dialogs()->AllDialogName().size(), 1);
    // The registry must notice that the object is gone and forget its name, or the next open would
    // hand out a dead dialog.
    dialog->object()->destroyNow();  // without the registry
    EXPECT_TRUE(dialogs()->AllDialogName().empty());
    EXPECT_FALSE(dialogs()->ContainsInstance("DialogTrial"));
    EXPECT_TRUE(open("DialogTrial"));
}

TEST_F(DialogsTest, AFailureLeavesNothingBehind) {
    // Opened and removed once before counting, so that anything the first opening leaves in the
    // scene is part of the count.
    open("DialogTrial");
    dialogs()->RemoveDialog("DialogTrial");
    const int roots = theScenes().roots().size();
    dialogs()->GetDialog("DialogTrial", [](const Ref<VyUGUIDialogBase>&) {});
    // The name must not stay marked as on its way after a failed load, or the openings below would
    // be dropped.
    arrives(nullptr);
    DialogTrial::failing = true;
    // The first fails in Init and the second has no class by its name. Neither may leave its
    // object at the root or on the canvas.
    EXPECT_FALSE(open("DialogTrial"));
    EXPECT_FALSE(open("DialogWithoutClass"));
    EXPECT_EQ(theScenes().roots().size(), roots);
    EXPECT_TRUE(theScenes().findObject("canvas")->children().empty());
    DialogTrial::failing = false;
    EXPECT_TRUE(open("DialogTrial"));
}

TEST_F(DialogsTest, ControlsAreFoundByNameAndSetUpOnce) {
    // Two children share a name and the later one wins, which is why the sibling index below is 2.
    for (const char* name : {"first", "twice", "twice"}) {
        const auto child = make<SceneObject>(name);
        child->transform()->setParent(tree->transform(), false);
        // Inactive controls have to be found and set up too.
        child->setActive(false);
        child->add<PlainControl>();
    }
    const auto panel = tree->add<VyUGUIPanel>();
    panel->nSoundID = 7;
    const Ref<VyUGUIDialogBase> dialog = open("DialogTrial");
    const auto control = dialog->GetCtrlByName<PlainControl>("twice");
    EXPECT_EQ(dialog->GetCtrlByName("twice"), control);
    EXPECT_EQ(control->inits, 1);
    EXPECT_EQ(control->transform()->siblingIndex(), 2);
    EXPECT_FALSE(dialog->GetCtrlByName("third"));
    // The number was set on the tree's panel, so the dialog has taken it over from there.
    EXPECT_EQ(dialog->nSoundID, 7);
}

TEST_F(DialogsTest, ContainersAndScriptsSlotsFindTheirControlsToo) {
    // The "(Clone)" ending is part of the test: the slot finds its own control with and without
    // it.
    const auto root = make<SceneObject>("Slot(Clone)"), child = make<SceneObject>("icon");
    root->setActive(false);
    child->setActive(false);
    child->transform()->setParent(root->transform(), false);
    const auto own = root->add<PlainControl>(), icon = child->add<PlainControl>();
    const auto container = root->add<VyUGUICtrlContainer>();
    const auto slot = root->add<BagItemBoxForLua>();
    std::string told;
    slot->OnEnableAction = [&] { told += "shown "; };
    slot->OnDestroyAction = [&] { told += "end"; };
    EXPECT_FALSE(container->GetCtrlByName("icon"));  // it looks for them when it first wakes
    root->setActive(true);
    EXPECT_EQ(container->GetCtrlByName("icon"), icon);
    EXPECT_EQ(icon->inits, 1);

    slot->Init();
    for (const char* name : {"Slot", "Slot(Clone)"}) EXPECT_EQ(slot->GetCtrlByName(name), own) << name;
    // The container has already set this control up, so the slot must not do it a second time.
    EXPECT_EQ(own->inits, 1);
    EXPECT_EQ(slot->Item("icon"), icon);
    EXPECT_FALSE(slot->Item("text"));
    root->setActive(false);
    root->setActive(true);
    root->destroyNow();
    // "shown" comes from the first waking and again from switching off and on; "end" comes from
    // destroying the object.
    EXPECT_EQ(told, "shown shown end");
}

TEST_F(DialogsTest, TheMainScreenHidesBehindThoseThatSaySo) {
    // The mark sits on the shared tree, so the main screen carries it as well and must not hide
    // behind itself.
    tree->add<UIDialogParams>();
    const Ref<VyUGUIDialogBase> screen = openAs("DialogMainCity");
    screen->ShowDlg(true, true);  // says so itself
    EXPECT_TRUE(screen->IsVisible());
    const Ref<VyUGUIDialogBase> dialog = open("DialogTrial");
    dialog->ShowDlg(true, true);
    EXPECT_FALSE(screen->IsVisible());
    dialog->ShowDlg(false, true);
    EXPECT_TRUE(screen->IsVisible());
    dialog->ShowDlg(true, true);
    // Removing a dialog that is still visible must bring the main screen back just as hiding it
    // does.
    dialogs()->RemoveDialog("DialogTrial");
    EXPECT_TRUE(screen->IsVisible());
}

TEST_F(DialogsTest, AllHearOfANewMapWhateverTheOthersDo) {
    for (const char* name : {"first", "second", "third"}) openAs(name);
    DialogTrial::failing = true;
    dialogs()->OnChangeMap();
    // The newest is told first, and an error in one hook doesn't keep the others from hearing.
    EXPECT_THAT(DialogTrial::log, testing::ElementsAre("third", "second", "first"));
    DialogTrial::failing = false;
    DialogTrial::log.clear();
    dialogs()->OnChangeMap();
    // "third" removes "first" from within its hook, so "first" must be neither told nor touched
    // when its turn comes.
    EXPECT_THAT(DialogTrial::log, testing::ElementsAre("third", "second"));
}

TEST_F(DialogsTest, AllButTheSparedOnesClose) {
    // Two messages hold names: those in 10211 stay as they are, and those in 10212 are hidden but
    // not removed.
    const Callback<std::string(int)> texts = [](int id) {
        return id == 10211 ? "kept,other" : id == 10212 ? "hidden" : "";
    };
    replace<&LoadAllMessageXML::GetAllMessageText>(texts);
    for (const char* name : {"kept", "hidden", "asked", "gone"}) openAs(name)->ShowDlg(true, false);
    // Set only after the dialogs are open, because it would make Init throw as well. From here on
    // hiding a dialog throws, and closing has to go on with the rest.
    DialogTrial::failing = true;
    dialogs()->closeAllOtherDlg({"asked", "hidden"});
    EXPECT_TRUE(dialogs()->IsDialogVisible("kept"));
    EXPECT_TRUE(dialogs()->IsDialogVisible("asked"));
    // "hidden" is also in the list that was passed in, yet it gets hidden: the message decides.
    // "gone" is in no list and leaves the registry.
    EXPECT_TRUE(dialogs()->ContainsInstance("hidden"));
    EXPECT_FALSE(dialogs()->IsDialogVisible("hidden"));
    EXPECT_FALSE(dialogs()->ContainsInstance("gone"));
}

TEST_F(DialogsTest, TabPanelsTellTheirOwner) {
    // There is no class called TabTrial; counting as a script is what lets the panel open.
    script = "TabTrial";
    Ref<VyUGUITabPanel> panel;
    const Callback<void(Ref<VyUGUITabPanel>)> take = [&](const Ref<VyUGUITabPanel>& opened) { panel = opened; };
    dialogs()->GetPanel("TabTrial", "Sub/", take);
    arrives(nullptr);  // a failure doesn't keep the next one from trying
    dialogs()->GetPanel("TabTrial", "Sub/", take);
    arrives(tree);
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->GetCtrlByName(panel->object()->name), panel);  // it is a control itself

    std::string told;
    panel->OnShow = [&](bool shown) { told += shown ? "shown " : "hidden "; };
    panel->onDestroy = [&] { told += "end"; };
    panel->Show(false);
    panel->Show(true);
    dialogs()->RemoveTab("TabTrial");
    // Show reports both changes, and removing the tab then reports the end, in that order.
    EXPECT_EQ(told, "hidden shown end");
    EXPECT_FALSE(dialogs()->ContainsInstanceTab("TabTrial"));

    // The name is free again after the removal. The callback stores the second panel in the same
    // variable, so the next steps act on that one.
    dialogs()->GetPanel("TabTrial", "Sub/", take);
    arrives(tree);
    EXPECT_EQ(dialogs()->AllTabPanelName().size(), 1);
    panel->object()->destroyNow();  // without the registry
    EXPECT_TRUE(dialogs()->AllTabPanelName().empty());
}

TEST_F(DialogsTest, ScriptsHearWhatHappensToTheirs) {
    VyLuaEngine::Instance()->mLuaEnv = make<ScriptEnvironment>();
    const Ref<ScriptEnvironment> scripts = VyLuaEngine::Instance()->mLuaEnv;
    // The class goes into package.preload, so requiring it needs no file. OnCreate sets the
    // dialog's hooks, so it has to run before Init for "init" to be noted. The error in onDestroy
    // tests that a failing script doesn't stop the removal.
    scripts->run(R"(
        log = {}
        local function note(...) log[#log + 1] = table.concat({...}, ' ') end
        package.preload.DialogLua = function()
            DialogLua = setmetatable({}, {__call = function(class) return {OnCreate = function(self, dialog)
                note('create', dialog.dlgName)
                dialog.onInit = function(d) note('init', d.dlgName) end
                dialog.onShowDlg = function(shown, sound) note('show', tostring(shown), tostring(sound)) end
                dialog.onDestroy = function() note('end') error('too late') end
            end} end})
        end)",
                 "test");
    script = "DialogLua";
    const Ref<VyUGUIDialogBase> dialog = open("DialogLua");
    dialog->ShowDlg(true, false);
    dialogs()->RemoveDialog("DialogLua");
    EXPECT_EQ(scripts->run("return table.concat(log, ', ')", "test").text(),
              "create DialogLua, init DialogLua, show true false, end");
    // The hooks are Lua functions, so the removed dialog, still held here, must have dropped them
    // before the environment closes.
    EXPECT_FALSE(dialog.as<VyUGUIDialogLua>()->onShowDlg);
    scripts->close();
}

}  // namespace
