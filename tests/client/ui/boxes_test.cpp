// Questions, tips and item slots, on the interface's own scene and templates.
#include <gmock/gmock.h>
#include <filesystem>
#include "client/combat/skill_base_data.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/item.hpp"
#include "client/foundation/timer.hpp"
#include "client/panels/skill_item_box.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/attack_tip_manager.hpp"
#include "client/ui/dialogs/dialog_message_tips.hpp"
#include "client/ui/dialogs/function_utility.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/ui/widgets/bag_item_box.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/pool.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"
#include "tests/support/project.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

namespace fs = std::filesystem;

// Builds the real interface scene from the sample project, but answers requests for resources
// itself. A template is delivered if the test has put it into templates under the asset's name;
// for any other request the answer is null, so the code under test has to manage without it. Most
// tests then press buttons or let frames pass and look at the objects in the scene.
class BoxesTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        const fs::path project = projectFolder();
        // Has to come before builtIn() is used in the next line, since this sets where the scene
        // is loaded from.
        setBuiltIn((project / "sample/packaged/BuiltIn").lexically_normal());
        builtIn()->load("Scenes/UIScene").as<SceneObject>()->clone(nullptr);
        make<SceneObject>("loader")->add<ResourceLoader>();
        // Templates come from their folders; sprites don't come at all.
        const Callback<void(std::string, std::string, ResourceLoader::OnLoaded, LoadOptions, Value)> load =
            [=, this](const std::string& bundle, const std::string& asset, const ResourceLoader::OnLoaded& answer,
                      LoadOptions, const Value& data) {
                const auto res = make<LoadedRes>();
                // With isBroken set, even a template that was added fails to load. Sprites lie in
                // other folders and so fail in any case.
                if (!isBroken && bundle.starts_with("resourcesab/templates/")) res->obj = templates.get(asset);
                // Answers within the call itself, so a test can use what it asked for without
                // running frames first. The caller's data is handed back unchanged.
                answer(res->obj ? res : nullptr, data);
            };
        replace<&ResourceLoader::LoadResource>(load);
        frames(1);
    }
    void TearDown() override {
        // The replacements capture this test. They go first, so that nothing called while the
        // scene is taken down can reach them.
        dropAllPatches();
        SceneTest::TearDown();
    }

    static Ref<SceneObject> object(const std::string& name) { return theScenes().findObject(name); }
    // The named object must exist and have a label below it, as neither is checked here.
    static std::string textOn(const std::string& name) { return object(name)->getInChildren<Label>(true)[0]->text; }
    // Calls the button's own click handler, so no pointer or position on the screen is involved.
    static void press(const std::string& name) { object(name)->get<VyUGUIButton>()->BtnClick(); }
    static auto box() { return VyUGUI::VyUGUIHelper::Instance()->GetDialogOfExsit("DialogMessageTips"); }
    static bool isOpen() { return static_cast<bool>(box()); }
    // Gives an answer that writes its word into said, so the string shows which answers ran, in
    // what order and how often. The word is copied, as the answer runs long after this call.
    MsgDlg::Action says(const std::string& word) {
        return [=, this] { said += word + " "; };
    }
    // Without a parent the object stands alone, as the root of a template or as a cell to put
    // slots into.
    static Ref<SceneObject> part(const std::string& name, const Ref<SceneObject>& parent) {
        const auto made = make<SceneObject>(name);
        if (parent) made->transform()->setParent(parent->transform(), false);
        made->add<RectTransform>();
        return made;
    }
    /// With these parts, all of this class.
    template<class T, class Beside> void addTemplate(const std::string& name, const std::vector<std::string>& parts) {
        // On each part Beside is added before T, so it is already there when T arrives. The root
        // itself gets neither; a test that needs something on it adds that afterwards.
        const auto tree = part(name, nullptr);
        for (const std::string& one : parts) {
            const auto child = part(one, tree);
            child->add<Beside>();
            child->add<T>();
        }
        tree->becomeTemplate();
        templates.set(name, tree);
    }

    std::string said;
    Dict<std::string, Ref<SceneObject>> templates;
    bool isBroken = false;
};

TEST_F(BoxesTest, EachAnswerRunsItsCallbackAndEndsTheBox) {
    MsgDlg::Show("a b", says("yes"), says("no"), "走", "留");
    // Show() turns blanks into no-break spaces, whereas Show2WithClose() further down leaves them
    // as they are.
    EXPECT_EQ(textOn("TipsText"), "a\u00A0b");
    EXPECT_EQ(textOn("BtnSubmit") + textOn("BtnCancel"), "走留");
    EXPECT_FALSE(object("CloseBtn"));
    press("BtnSubmit");
    EXPECT_FALSE(isOpen());
    MsgDlg::Show("c", says("yes"), says("no"));
    press("BtnCancel");
    // The press has already closed the box, so there is nothing to refuse and no answer may run a
    // second time.
    EXPECT_FALSE(MsgDlg::refuse());  // nothing is asked
    MsgDlg::Show("c", says("yes"), says("no"));
    EXPECT_TRUE(MsgDlg::refuse());
    // This question has no refusal, only a cross. So refuse() reports false and leaves the box
    // open, and the cross closes it without running the answer.
    MsgDlg::Show2WithClose("a b", says("never"));
    EXPECT_FALSE(MsgDlg::refuse());
    EXPECT_EQ(textOn("TipsText"), "a b");
    EXPECT_FALSE(object("BtnCancel"));
    press("CloseBtn");
    EXPECT_FALSE(isOpen());
    // The box has to close even though its answer throws, and the error must not get out of the
    // press. Otherwise the question would stay in the player's way.
    MsgDlg::Show("d", [] { throw Error("a failing answer"); });
    press("BtnSubmit");
    EXPECT_FALSE(isOpen());
    // One yes from the submit button, one no from the cancel button and one from refuse().
    EXPECT_EQ(said, "yes no no ");
}

TEST_F(BoxesTest, CountdownsAnswerByThemselves) {
    // Runs on each count, the first time as the box opens. It gets the box itself, so it can write
    // the remaining seconds into the text.
    const MsgDlg::Tick count = [this](const Ref<DialogMessageTips>& asking, int left) {
        asking->SetTipsDesc(std::to_string(left));
        said += std::to_string(left) + " ";
    };
    MsgDlg::ShowTimeTips(says("yes"), {}, 3, count);
    EXPECT_EQ(textOn("TipsText"), "3");
    // After 29 steps of 0.1 seconds 2.9 have passed and the box is still open. Three more make
    // 3.2, clearly past the end even if the sums of 0.1 are slightly off. The yes comes in place
    // of a count of 0.
    frames(29, 0.1);
    EXPECT_TRUE(isOpen());
    frames(3, 0.1);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(std::exchange(said, ""), "3 2 1 yes ");
    // This kind counts down on the cancel button and ends with a no. After 1.2 seconds it shows 1,
    // and after 2.4 it has answered.
    MsgDlg::ShowTimeTipsCountDown("来吗？", says("yes"), says("no"), 2);
    EXPECT_EQ(textOn("BtnCancel"), "取消(2)");
    frames(12, 0.1);
    EXPECT_EQ(textOn("BtnCancel"), "取消(1)");
    frames(12, 0.1);
    EXPECT_EQ(std::exchange(said, ""), "no ");
    MsgDlg::ShowTimeTipsCountDown("来吗？", says("yes"), says("no"), 2);
    // Takes the place of a question that was counting down. After 3 seconds there is still neither
    // a number on the button nor an answer, so the old countdown must have ended with its
    // question.
    MsgDlg::Show("真的吗？", says("yes"), says("no"));  // takes its time
    frames(30, 0.1);
    EXPECT_EQ(textOn("BtnCancel") + said, "取消");
}

// All questions share one box, so each has to undo what the one before it changed: the layer, the
// cross, the cancel button, the countdown and the answers.
TEST_F(BoxesTest, OfTheLastQuestionNothingStays) {
    const auto upper = VyUGUITools::Instance()->rectTipsParent->object();
    MsgDlg::ShowUpper("before all", says("old"));
    // ShowUpper() puts the box into the layer of the tips. An ordinary question has to take it out
    // of there again, which is checked below.
    EXPECT_EQ(upper->children().size(), 1);
    MsgDlg::Show2WithClose("with a cross", says("old"));
    MsgDlg::ShowTimeTips(says("old"), says("old"), 1);
    const auto last = box();
    MsgDlg::Show2("another", says("new"));
    // The box is the same object as before, so it was reused and not built anew. Checking last
    // first keeps two nulls from counting as equal.
    EXPECT_TRUE(last && last == box());
    EXPECT_TRUE(upper->children().empty());
    EXPECT_FALSE(object("CloseBtn"));
    EXPECT_FALSE(object("BtnCancel"));
    // Three seconds are well past the single second of the old countdown, which would have
    // answered by now.
    frames(30, 0.1);
    EXPECT_EQ(said, "");  // the countdown was the last one's
    press("BtnSubmit");
    EXPECT_EQ(std::exchange(said, ""), "new ");

    MsgDlg::ShowTimeTips(says("hidden"), {}, 1);
    // Closing by code is no answer: the countdown stops and neither callback runs.
    MsgDlg::CloseDlg();
    frames(30, 0.1);
    EXPECT_EQ(said, "");
}

TEST_F(BoxesTest, ATipTakesTheLastOnesPlaceAndEndsByItself) {
    const auto layer = VyUGUITools::Instance()->rectTipsParent->object();
    const auto tip = [](const std::string& text) {
        TipManager::Instance()->ShowTip(text, TipManager::MessageItemType::Common, FontColor::None, true);
    };
    // An empty text makes no tip at all.
    tip("");
    EXPECT_TRUE(layer->children().empty());
    tip("first");
    tip("second");
    // The first tip still exists but is hidden at once, so two texts never overlap. ASSERT, since
    // the next lines use the index 1.
    ASSERT_EQ(layer->children().size(), 2);
    EXPECT_FALSE(layer->children()[0]->isActive());
    const auto shown = layer->children()[1]->get<TipManager::CommonTip>();
    EXPECT_THAT(shown->text->text, testing::HasSubstr("second"));
    // After 1 second the tip is still fully visible, after 3 it has faded out, and after 4.2 it
    // has also been removed from the layer.
    frames(10, 0.1);
    EXPECT_EQ(shown->canvasGroup->alpha, 1);
    frames(20, 0.1);
    EXPECT_EQ(shown->canvasGroup->alpha, 0);
    frames(12, 0.1);
    EXPECT_TRUE(layer->children().empty());
}

TEST_F(BoxesTest, ATipIsShownAlsoBeforeThereIsContent) {
    // No template can be loaded, as before the content has arrived. The tip has to appear in the
    // layer nevertheless.
    isBroken = true;
    make<SceneObject>("updates")->add<UpdateMgr>();
    TipManager::Instance()->ShowTip("early");
    EXPECT_EQ(VyUGUITools::Instance()->rectTipsParent->object()->children().size(), 1);
}

TEST_F(BoxesTest, TheDesignsScreenFitsWhateverShapeTheWindowIsGiven) {
    const Ref<Canvas> canvas = VyUGUITools::Instance()->uguiRoot->gmobjCanvas2D->get<Canvas>();
    // The design is 1366 by 768, and one scale serves both sides. At 1680 by 720 the height
    // decides: 720 / 768 = 0.9375, so the room is 1792 by 768. At 960 by 720 the width decides:
    // 960 / 1366 is about 0.703, so it is 1366 by about 1024. One side fits exactly and the other
    // has space left over, so the smaller difference is 0.
    for (const auto& [width, height] : {std::pair(1680, 720), {2560, 720}, {960, 720}, {1280, 720}}) {
        theWindow().resize(width, height);
        frames(1);
        const Vector2 room = canvas->transform().as<RectTransform>()->size();
        EXPECT_NEAR(std::min(room.x - 1366, room.y - 768), 0, 1) << width;
    }
}

TEST_F(BoxesTest, ATipWithoutATextIsNone) {
    // The template has a background but no label to write on. Such a tip must not remain in the
    // layer as an empty box.
    addTemplate<VyUGUIImage, Image>("DialogComMessageTips", {"background"});
    TipManager::Instance()->ShowTipForlua("unseen");
    EXPECT_TRUE(VyUGUITools::Instance()->rectTipsParent->object()->children().empty());
}

TEST_F(BoxesTest, GainsOfPowerFollowEachOtherAlsoAfterAFailure) {
    const auto tips = VyAttackTipManager::Instance();
    const auto hud = VyUGUITools::Instance()->uguiRoot->transHUDRoot;
    // The first gain can't be shown because its template fails to load. It must not block the
    // queue, or those after it would wait forever.
    isBroken = true;
    tips->EnqueueStr("1");
    frames(3);
    isBroken = false;
    // Has no parts, so it is an empty object, and the image is put on the root by the next line.
    // Each digit is shown by a copy of it.
    addTemplate<Component, Image>("ImgFace", {});
    templates["ImgFace"]->add<Image>();
    const auto tree = part("AttackTipManager", nullptr);
    // Built by hand, since the controller needs its references to the canvas group and the number
    // panel. They are set before the tree becomes a template.
    const auto tip = tree->add<AttackTipsCtrl>();
    tip->ctrlCanvasGroup = tree->add<CanvasGroup>();
    tip->m_NumPanel = part("number", tree)->add<VyUGUI::VyUGUIPanel>();
    tree->becomeTemplate();
    templates.set("AttackTipManager", tree);

    // Reads the number from the names of the images, as each digit's object is named after it. All
    // tips that are visible at the moment run together in one string.
    const auto digits = [&] {
        std::string seen;
        for (const auto& one : hud->object()->getInChildren<Image>(false)) seen += one->object()->name;
        return seen;
    };
    tips->EnqueueStr("120");
    tips->EnqueueStr("7");
    // After half a second only the first number is there and 7 still waits. The last digit, 0,
    // stands at 40, behind two others.
    frames(5, 0.1);
    EXPECT_EQ(digits(), "120");
    EXPECT_EQ(object("0")->transform().as<RectTransform>()->anchoredPosition().x, 40);
    frames(10, 0.1);
    EXPECT_EQ(digits(), "1207");            // the first one fades
    // Destroys the tip of the 7 from outside while it is being shown. The queue has to notice that
    // it is gone and still go on to the 5.
    hud->child(1)->object()->destroyNow();  // as when the scene changes
    tips->EnqueueStr("5");
    frames(5, 0.1);
    EXPECT_EQ(digits(), "5");

    const auto row = part("row", nullptr);
    // One image for each character, without a limit on the length.
    VyFunctionUtility::ImageExchange(row, std::string(10'000, '1'), "", "", "{0}", 0, 1);  // however long
    EXPECT_EQ(row->children().size(), 10'000);
}

TEST_F(BoxesTest, ASkillsSlotComesFromItsPoolAndIsAloneInItsPlace) {
    addTemplate<VyUGUIImage, Image>("SkillItemBox", {"ItemIconImage"});
    const auto cell = part("cell", nullptr);
    // Whatever lies in the cell before has to make way, so this child must be gone afterwards.
    part("old", cell);
    Ref<SkillItemBox> slot;
    // The second slot takes the place of the first, so the cell ends with one child. The variable
    // keeps the slot made last, which is the one that has to be there.
    for (int i = 0; i < 2; ++i)
        SkillItemBox::CreateBox(cell->transform(), [&](const Ref<SkillItemBox>& made) { slot = made; });
    ASSERT_TRUE(slot && Pool::find("SkillItem"));
    EXPECT_TRUE(Pool::find("SkillItem")->isSpawned(slot->object()));
    ASSERT_EQ(cell->children().size(), 1);
    EXPECT_EQ(cell->children()[0], slot->object());

    using Finished = VyUGUIImage::OnLoadFinish;
    // SetSprite has several overloads, so the cast picks the one meant. The replacement takes only
    // the leading arguments and logs atlas and sprite instead of loading an image.
    replace<static_cast<void (VyUGUIImage::*)(const std::string&, const std::string&, const std::string&, bool, bool,
                                              const Finished&, LoadOptions)>(&VyUGUIImage::SetSprite)>(
        Callback<void(std::string, std::string, std::string)>(
            [this](const std::string&, const std::string& atlas, const std::string& sprite) {
                said += atlas + "/" + sprite + " ";
            }));
    const auto skill = make<SkillBaseData>();
    // A skill with an icon gets a sprite name built around its number. Icon 0 means none and falls
    // back to a sprite of another atlas. Clear() hides the slot and an update shows it again.
    for (const int icon : {1002, 0}) {
        slot->Clear();
        EXPECT_FALSE(slot->object()->isActive());
        skill->nSkillIcon = icon;
        slot->UpdateItemBox(skill);
        EXPECT_TRUE(slot->object()->isActive());
    }
    EXPECT_EQ(said, "ui_mian/main_skillC_1002_1 CrystalIcon/0 ");
}

// Adds a template for item slots and a small table of items. Each test starts with one empty slot
// and fills it with items whose kind and colour it chooses.
class ItemSlots : public BoxesTest {
protected:
    void SetUp() override {
        BoxesTest::SetUp();
        addTemplate<VyUGUIImage, Image>("BagItemBox", {"ImageBg", "ItemIconImage", "DisableEquip", "EffectAnimation",
                                                       "EffectAnimation2", "BindFlagImage", "SortFlagImage"});
        const auto tree = templates["BagItemBox"];
        // These parts hold text, so they need a label where the others have an image.
        for (const char* text : {"ItemCount", "qianghuaNum"}) {
            const auto child = part(text, tree);
            child->add<Label>();
            child->add<VyUGUITextPro>();
        }
        const Callback<Ref<ItemBase>(int)> row = [this](int id) { return rows.get(id); };
        // Items are looked up in rows, so a test decides which ids exist. An id that was not added
        // is unknown to the slot.
        replace<&GameDBConfig::GetItemBase>(row);
        BagItemBox::CreateBox(part("parent", nullptr), [this](const Ref<BagItemBox>& made) { slot = made; });
        ASSERT_TRUE(slot);
    }
    // Registers the item under its id and replaces an earlier one with the same id, so a test can
    // reuse the id with other values.
    Ref<ItemBase> row(int id, int kind, int color) {
        const auto made = make<ItemBase>();
        made->m_nItemId = id;
        made->m_btItemType = static_cast<u8>(kind);
        made->m_strNameColor = color;
        rows.set(id, made);
        return made;
    }
    static bool seen(const Ref<VyUGUI::VyUGUICtrlBase>& part) { return part->object()->isActiveInScene(); }

    Dict<int, Ref<ItemBase>> rows;
    Ref<BagItemBox> slot;
};

TEST_F(ItemSlots, ShowHowManyThereAre) {
    const auto item = make<VyItem>();
    item->m_Item = make<msg::stItem>();
    item->m_ItemBase = row(1, 1, 1);
    // A single item shows no number. Up to 9999 the count is written out; from 10000 on it is
    // divided by 10000 and marked with 万, without rounding: 12345 becomes 1.2345万.
    for (const auto& [count, text] : std::map<u32, std::string>{
             {1, ""}, {2, "2"}, {9999, "9999"}, {10000, "1万"}, {12345, "1.2345万"}, {123456, "12.3456万"}}) {
        item->m_Item->dwCount = count;
        slot->UpdateItemBox(item);
        EXPECT_EQ(slot->m_ItemCount->Text(), text);
    }
    EXPECT_TRUE(seen(slot->m_ItemCount));
    // An item of kind 2 shows its strength, "+7", in place of a count.
    item->m_ItemBase = row(2, 2, 1);
    item->m_Item->btStrengCount = 7;
    slot->UpdateItemBox(item);
    EXPECT_FALSE(seen(slot->m_ItemCount));
    EXPECT_EQ(slot->m_qianghuaNum->Text(), "+7");
    // Given by id and count instead of as an item of the bag, the same kind does show how many
    // there are.
    slot->UpdateItemBox(2, 3);
    EXPECT_TRUE(seen(slot->m_ItemCount));
    // An unknown id changes nothing, so the slot keeps item 2. An empty item, in contrast, hides
    // the whole slot.
    slot->UpdateItemBox(77, 5);  // unknown
    EXPECT_EQ(slot->m_ItemBase, rows[2]);
    slot->UpdateItemBox(Ref<VyItem>());
    EXPECT_FALSE(slot->object()->isActive());
}

TEST_F(ItemSlots, GoodItemsShine) {
    // Colours 2 and 7 glow, while 1 and 8, on either side of them, don't. The second animation
    // runs here just for the item of kind 2 with colour 7.
    for (const auto& [kind, color, glows, runs] : std::vector<std::tuple<int, int, bool, bool>>{
             {1, 1, false, false}, {1, 2, true, false}, {2, 7, true, true}, {2, 8, false, false}}) {
        slot->UpdateItemBox(row(1, kind, color), 1);
        // An update alone doesn't start the second animation; it takes HideEffect(false). The call
        // at the end of the round hides the effects again for the next item.
        EXPECT_FALSE(seen(slot->m_EffectAnimation2Image));
        slot->HideEffect(false);
        EXPECT_EQ(seen(slot->m_EffectAnimationImage), glows) << color;
        EXPECT_EQ(seen(slot->m_EffectAnimation2Image), runs) << color;
        slot->HideEffect(true);
    }
}

TEST_F(ItemSlots, AreUsedAgainWithoutTheirLastItem) {
    const Ref<SceneObject> cell = part("cell", nullptr);
    part("first", cell);
    row(5, 2, 3);
    // An unknown item adds no icon and leaves what is in the cell alone.
    VyUGUI::VyUGUIHelper::Instance()->GetIcon(cell, 99);
    EXPECT_EQ(cell->children().size(), 1);
    VyUGUI::VyUGUIHelper::Instance()->GetIcon(cell, 5, 4);
    // The second call finds the icon of the first and only changes its count to 6. So the cell
    // holds that icon, placed in front, and the child it had before.
    VyUGUI::VyUGUIHelper::Instance()->GetIcon(cell, 5, 6);
    ASSERT_EQ(cell->children().size(), 2);
    const auto icon = cell->children()[0]->get<BagItemBox>();
    EXPECT_EQ(icon->m_ItemCount->Text(), "6");
    EXPECT_TRUE(seen(icon->m_EffectAnimation2Image));
    Pool::find("BagItem")->despawn(icon->object(), 0);  // it still lies there, but is anybody's
    Ref<BagItemBox> again;
    BagItemBox::CreateBox(part("other", nullptr), [&](const Ref<BagItemBox>& made) { again = made; });
    // The pool hands out the very same slot, so this checks real reuse: item, count and icon of
    // the last owner must be gone.
    ASSERT_EQ(again, icon);
    EXPECT_FALSE(again->m_ItemBase);
    EXPECT_EQ(again->m_ItemCount->Text(), "");
    EXPECT_FALSE(seen(again->m_ItemIcon));
    Pool::find("BagItem")->despawn(again->object(), 0);
    // The returned slot still lies in its parent. GetIcon() must not simply take it from there,
    // since the pool could then give the same slot to somebody else; it has to count as spawned
    // again.
    VyUGUI::VyUGUIHelper::Instance()->GetIcon(again->object()->parent(), 5, 1);
    EXPECT_TRUE(Pool::find("BagItem")->isSpawned(again->object()));
}

}  // namespace
