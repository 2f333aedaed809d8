// Items on the ground: which one is the best, and those that are gone before they are there.
#include <gtest/gtest.h>
#include "client/content/lua/lua_helper.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/drops/drop_item_fly_ctrl.hpp"
#include "client/world/map/drops/drop_item_hud_ctrl.hpp"
#include "client/world/map/drops/drop_item_mian_bao.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/render/window.hpp"
#include "engine/script/environment.hpp"
#include "engine/ui/canvas.hpp"
#include "tests/support/bundles_test.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"

namespace {

class DropItemsTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        // The same sword stands for each id, so tests choose item numbers freely and change the
        // sword's fields when they need another kind of item.
        replace<&GameDBConfig::GetItemBase>(Callback<Ref<ItemBase>(int)>([this](int) { return sword; }));
        package("resourcesab/templates/scenetemplate/dropitemtemplate/dropitemtemplate.template",
                {{"DropItemTemplate.template.json",
                  R"({"name": "DropItemTemplate", "components": [{"class": "VyDropItemFlyCtrl"}]})"}});
        sword->m_strItemName = "剑";
        // The colour that colored() uses as well; the two have to stay equal or the expected names
        // no longer match.
        sword->m_strNameColor = 2;
        drops = VyDropItemCreaterManager::Instance();
    }
    void TearDown() override {
        characterLeaves();
        BundlesTest::TearDown();
    }
    static Ref<msg::stMapItemEventAdd> drop(i64 id, u16 x = 0, u16 y = 0) {
        const auto cmd = make<msg::stMapItemEventAdd>();
        cmd->i64ItemID = id;
        cmd->wX = x;
        cmd->wY = y;
        return cmd;
    }
    static int awake() {
        int count = 0;
        // Goes through the scene and not through m_DropItemDic, so an object left behind without
        // an entry is noticed.
        for (const auto& root : theScenes().roots()) count += root->getInChildren<VyMapDropItemCtrl>(false).size();
        return count;
    }
    // Builds the expected text with the game's own function, so the tests don't depend on how a
    // colour is written into a name.
    static std::string colored(const std::string& name) { return UGUICommFunc::setNameColor(name, 2); }
    const Ref<ItemBase> sword = make<ItemBase>();
    Ref<VyDropItemCreaterManager> drops;
};

TEST_F(DropItemsTest, WhatIsGoneBeforeItIsThereDoesNotCome) {
    drops->OnMapItemCreate(drop(4));
    // Number 4 is still loading when the map is cleared. It would make the count below three if
    // its load still brought it.
    drops->OnClearAll();       // another map
    drops->RemoveDropItem(1);  // never heard of: the next one with this number comes all the same
    drops->OnMapItemCreate(drop(1));
    drops->OnMapItemCreate(drop(2));
    // Withdrawn while loading, so 2 mustn't appear. Of the two items with number 3 the later wins,
    // and 1 and 3 remain.
    drops->RemoveDropItem(2);
    drops->OnMapItemCreate(drop(3, 4, 4));
    drops->OnMapItemCreate(drop(3, 5, 5));  // replaces it
    load();
    EXPECT_EQ(awake(), 2);
    EXPECT_EQ(drops->m_DropItemDic.size(), 2);
    EXPECT_TRUE(drops->m_DropItemDic[3]->grid == GridIndex(5, 5));

    // These items have arrived, so they must be gone at once, with no load() between.
    drops->OnClearAll();
    EXPECT_EQ(awake(), 0);
}

TEST_F(DropItemsTest, WhatIsThrownAwayAgainWhileItFliesToThePlayerStays) {
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    player->transform()->localPosition = {3, 0, 0};
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([=] { return player; }));
    drops->OnMapItemCreate(drop(1));
    load();
    // The noted pick turns the following removal into a flight to the player, three units away,
    // instead of an end on the spot.
    drops->AddPlayerPickItem(1);
    drops->RemoveDropItem(1);
    frames(20, 0.02);  // in the air
    const auto item = drops->m_DropItemDic[1];
    ASSERT_TRUE(item->object()->get<VyDropItemFlyCtrl>()->m_bIsStart);
    // The server puts the same number down again after 0.4 seconds of flight. The item must take
    // back its removal, or the end of the flight would carry it off within the three seconds that
    // follow.
    drops->OnMapItemCreate(drop(1, 5, 5));
    frames(150, 0.02);
    EXPECT_EQ(awake(), 1);
    EXPECT_FALSE(item->isServerRemoved);
}

TEST_F(DropItemsTest, WhatTheServerRefusedStaysForWhoeverTapsItAgain) {
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    player->actorBindData = player->object()->add<VyActorBindData>();
    player->actorBindData->grid = {};
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([=] { return player; }));
    // Standing still, with an open way and room in the bag, the player has nothing but the refusal
    // to keep it from picking.
    replace<&VyPlayerActor::IsMoveState>(Callback<bool()>([] { return false; }));
    replace<&VyLuaHelper::DropItemChecker>(Callback<std::string(int)>([](int) { return "11"; }));
    replace<&VyMapDropItemCtrl::CanWalkToGrid>(Callback<bool()>([] { return true; }));
    replace<&PackageController::IsBagPackageFull>(Callback<bool()>([] { return false; }));
    using Tip = Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)>;
    replace<&TipManager::ShowTip>(Tip([](const std::string&, TipManager::MessageItemType, FontColor, bool) {}));
    int asked = 0;
    replace<&ClientQuestCmdGlobal::stPickItem>(Callback<void(i64, u16, u16)>([&](i64, u16, u16) { ++asked; }));
    const auto own = drop(1);
    // The item belongs to this user, so ownership is no obstacle either.
    own->i64OwnerId = UserInfo::Instance()->m_dwUserOnlyId;
    drops->OnMapItemCreate(own);
    load();
    const auto item = drops->m_DropItemDic[1];
    drops->AddPlayerPickItem(1);  // asked for from afar

    constexpr int byPlayer = 99;
    EXPECT_TRUE(item->DropChecker(byPlayer, true));
    const auto refusal = make<msg::stMapItemEventPick>();
    refusal->btErrorCode = 1;
    refusal->i64Id = 1;
    // Sent through the receiver as bytes, so that the way from the message to the item is tested
    // too.
    MsgReciveer::Instance()->OnReceiveMsg(refusal->GetBytes());
    EXPECT_FALSE(item->DropChecker(byPlayer, true));  // by itself nothing asks again so soon
    // A tap by hand gets through although DropChecker has just said no, and it sends exactly one
    // request.
    item->OnDropItem(byPlayer, false);
    frames(10);
    EXPECT_EQ(asked, 1);

    // Shows that the refusal has cleared the pick noted by AddPlayerPickItem; with it the item
    // would now be flying and still awake.
    drops->RemoveDropItem(1);  // somebody else has taken it: it doesn't fly to the player
    EXPECT_EQ(awake(), 0);
}

TEST_F(DropItemsTest, TheNearAndStraightAheadIsBest) {
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    player->actorBindData = player->object()->add<VyActorBindData>();
    player->actorBindData->eFaceDir = EFaceDir::Right;
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([&] { return player; }));
    // The player is taken to be at 10, 10 and looks to the right, so 12, 10 is two steps ahead and
    // 8, 10 two steps behind.
    const auto weight = [&](int x, int y) {
        const auto item = make<SceneObject>("item")->add<VyMapDropItemCtrl>();
        item->grid = {x, y};
        return item->WeightValue({10, 10}, false);
    };
    constexpr int most = 2147483647;
    EXPECT_EQ(weight(10, 10), most);
    // Distance comes before direction here: the diagonal neighbour loses 1395, the item two steps
    // straight ahead 1440.
    EXPECT_EQ(weight(11, 9), most - 1395);
    EXPECT_EQ(weight(12, 10), most - 1440);
    // The weight falls close to the smallest int, -2147483648, which puts this item behind the
    // others in the test.
    EXPECT_LT(weight(13, 11), -2147483000);
    EXPECT_GT(weight(8, 10), weight(12, 12));  // straight behind, diagonally ahead
}

TEST_F(DropItemsTest, ScriptsRenewANameAndChooseTheBestItemThemselves) {
    const auto thrown = drop(1);
    thrown->isLock = 1;
    // Together with the name of the player who dropped it, this gives the item a longer label,
    // checked below.
    thrown->dropplayername = "[S1]Ann";
    drops->OnMapItemCreate(thrown);
    waitFor([&] { return awake() == 1; });
    const auto item = drops->m_DropItemDic[1];
    // The template brings no text of its own, so the item gets one by hand before the script asks
    // for the label.
    item->t_Name = make<SceneObject>("name")->add<TextRenderer>();
    const auto scripts = make<ScriptEnvironment>();
    // The script patches functions that C++ calls and itself calls CreateHUD on an item it gets
    // from the manager's dictionary, so both directions are tested.
    scripts->run(R"(
        local drops = VyDropItemCreaterManager.Instance
        patch(VyLuaHelper, 'DropItemChecker', function() return '10' end)
        drops.m_DropItemDic:Get(1):CreateHUD()
        patch(VyDropItemCreaterManager, 'GetDropItemPosWithFilter', function(self)
            return Vector3(1, 2, 3), self.m_DropItemDic:Get(1)
        end)
    )",
                 "test");
    // The mark [S1] before the player's name gives way to [玩家], and the item's own coloured name
    // stands in front.
    EXPECT_EQ(item->t_Name->text, colored("剑") + "-[玩家]Ann");
    Ref<VyMapDropItemCtrl> best;
    // GetDropItemPos reaches the patched GetDropItemPosWithFilter. The script's first result
    // becomes the position returned, the second fills best.
    EXPECT_EQ(drops->GetDropItemPos(99, GridIndex(), false, false, best), Vector3(1, 2, 3));
    EXPECT_EQ(best, item);
    // The call to GetDropItemPos still ran a function of this environment, so it can't be closed
    // earlier.
    scripts->close();
}

TEST_F(DropItemsTest, APlateStandsOverItsItemAndSaysHowMany) {
    const auto camera = make<SceneObject>("camera")->add<Camera>();
    camera->isMain = true;
    const auto canvas = make<SceneObject>("canvas")->add<Canvas>();
    // The least that a plate needs around it: the tools know the root, and the root names the
    // canvas as the place for plates.
    const auto tools = canvas->object()->add<VyUGUITools>();
    tools->uguiRoot = canvas->object()->add<VyUGUI::VyUGUIRoot>();
    tools->uguiRoot->transHUDRoot = canvas->transform();
    const auto look = make<SceneObject>("plate");
    look->add<RectTransform>();
    // Starts invisible, so the check for 1 below proves that Init makes the plate visible.
    look->add<CanvasGroup>()->alpha = 0;
    look->add<VyDropItemHUDCtrl>();
    // Nothing here sets t_Name; the controller has to come by this label itself.
    make<SceneObject>("name")->add<Label>()->transform()->setParent(look->transform(), false);
    const auto item = make<SceneObject>("item");
    frames(1);  // the canvas takes its place on the screen

    // An ordinary item shows its number from two on: 1 gives 剑, 2 gives 2剑. The ids 20000 and
    // 20015 show it even for one piece and read 元宝 instead of the sword's name.
    const std::tuple<int, int, std::string> cases[] = {
        {1, 1, "剑"}, {1, 2, "2剑"}, {20000, 1, "1元宝"}, {20015, 30, "30元宝"}};
    for (const auto& [id, count, text] : cases) {
        sword->m_nItemId = id;
        const auto object = VyPoolManagerNew::Instance()->Spawn(look, textOf(EmMapLoadObjType::ActorHUD), false);
        const auto plate = object->get<VyDropItemHUDCtrl>();
        plate->Init(item, id, count);
        EXPECT_EQ(plate->t_Name->text, colored(text));
        EXPECT_EQ(object->get<CanvasGroup>()->alpha, 1);

        // The item moves after Init, so the plate has to follow it and not just start in the right
        // place.
        item->transform()->localPosition.x += 1;
        frames(1);
        // World and canvas have different coordinates, so both places are turned into screen
        // points first. The plate belongs 1.1 above the item, with a tenth of a pixel allowed for
        // rounding.
        const Vector2 over = camera->toScreen(item->transform()->position() + Vector3(0, 1.1f, 0)).xy();
        EXPECT_LT((canvas->toScreen(plate->transform()->position()) - over).length(), 0.1);
        // Gives the plate back, so the next case can have the same object again and Init must
        // overwrite its old text.
        plate->OnDespawnSelf();
        EXPECT_FALSE(object->isActiveInScene());
    }
}

TEST_F(DropItemsTest, BreadLooksLikeAnItemForTwoSeconds) {
    package("resourcesab/templates/scenetemplate/dropitemtemplate/dropitemmianbaotemplate.template",
            {{"DropItemMianBaoTemplate.template.json", R"({"name": "bread", "components": [
                {"class": "SpriteRenderer"},
                {"class": "VyMapDropItemMianBaoCtrl", "icon": {"$object": "", "class": "SpriteRenderer"},
                 "t_Name": {"$object": "name", "class": "TextRenderer"},
                 "guangzhuEffect": {"$object": "pillar", "class": "Animator"},
                 "wenziEffect": {"$object": "words", "class": "Animator"}}],
              "children": [{"name": "name", "components": [{"class": "TextRenderer"}]},
                           {"name": "pillar", "components": [{"class": "Animator"}]},
                           {"name": "words", "components": [{"class": "Animator"}]}]})"}});
    const auto noIcon = make<Sprite>();
    using OnSprite = Callback<void(Ref<Sprite>)>;
    // Answers at once and has no picture except the one for a missing icon, so the bread must fall
    // back to that one.
    replace<&GetSpriteFormAtlas::GetSprite>(Callback<void(std::string, std::string, std::string, OnSprite)>(
        [&](const std::string&, const std::string&, const std::string& name, const OnSprite& use) {
            use(name == "itemicon_noneIcon" ? noIcon : nullptr);
        }));
    replace<&VyLuaHelper::DropItemChecker>(Callback<std::string(int)>([](int) { return "10"; }));
    const auto map = VyGameMapMgr::Instance()->CurMapData = make<MapData>();
    // The tile size decides where the bread lies: column 3, row 2 is the point checked near the
    // end.
    map->tilewidth = 56;
    map->tileheight = 40;
    sword->m_nItemId = 20000;
    // This field switches on guangzhuEffect. Nothing is set for wenziEffect, which therefore has
    // to stay off.
    sword->dropItemEffect_zhu = 3;
    const auto baker = VyDropItemMianBaoManager::Instance();
    // A handle on the manager's own list and not a copy of its elements: the checks below see it
    // fill and empty.
    const auto all = baker->m_DropItemList;
    baker->OnCreate(3, 2, 20000);
    waitFor([&] { return !all.empty(); });
    const auto bread = all[0];
    // For the id 20000 the name is a fixed one, not the sword's.
    EXPECT_EQ(bread->t_Name->text, colored("金币"));
    EXPECT_TRUE(bread->guangzhuEffect->object()->isActiveInScene());
    EXPECT_FALSE(bread->wenziEffect->object()->isActiveInScene());
    // Uses up half a second of the first life. If that time were kept, the second life would end
    // after 1.5 seconds instead of two.
    frames(5, 0.1);
    baker->OnClearAll();
    EXPECT_FALSE(bread->object()->isActiveInScene());

    baker->OnCreate(3, 2, 20000);  // the same object, with two seconds of its own
    // The object comes back from the pool at once, since its template is loaded by now; no wait is
    // needed.
    ASSERT_EQ(all[0], bread);
    EXPECT_EQ(bread->icon->sprite, noIcon);
    bread->DoJump();
    // 1.9 seconds, just before the end: the bread is still there.
    frames(19, 0.1);
    EXPECT_EQ(all.size(), 1);
    // The jump has to end in the middle of the tile: 3.5 * 56 = 196 and 2.5 * 40 = 100 pixels, at
    // 100 pixels to a unit, with y pointing down.
    EXPECT_EQ(bread->transform()->position().xy(), Vector2(1.96f, -1));
    // 2.1 seconds in all, so the bread has gone from the list and the scene by itself.
    frames(2, 0.1);
    EXPECT_TRUE(all.empty());
    EXPECT_FALSE(bread->object()->isActiveInScene());
}

}  // namespace
