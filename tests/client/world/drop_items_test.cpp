// Items on the ground: which one is the best, and those that are gone before they are there.
#include <gtest/gtest.h>
#include "client/classes.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/user_info.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/actors/player_actor.hpp"
#include "client/world/map/drop_item_creater_manager.hpp"
#include "client/world/map/drop_item_fly_ctrl.hpp"
#include "client/world/map/map_drop_item_ctrl.hpp"
#include "engine/core/hot.hpp"
#include "tests/support/bundles_test.hpp"

namespace {

// Puts the callback in Method's place until dropAllPatches is called. It goes through a Value to
// become the Callable that setPatch takes, so each call here spells out the full signature in its
// Callback type.
template<auto Method, class C> void replace(const Callback<C>& by) {
    setPatch(hot<Method>, Value(by).template as<Ref<Callable>>());
}

class DropItemsTest : public BundlesTest {
protected:
    void SetUp() override {
        BundlesTest::SetUp();
        addClientClasses();
        // Whatever the id, the config answers with the same sword, so a test can invent item
        // numbers freely. The lambda holds this, which is why the patch mustn't outlive the
        // fixture.
        replace<&GameDBConfig::GetItemBase>(Callback<Ref<ItemBase>(int)>([this](int) { return sword; }));
        package("resourcesab/templates/scenetemplate/dropitemtemplate/dropitemtemplate.template",
                {{"DropItemTemplate.template.json",
                  R"({"name": "DropItemTemplate", "components": [{"class": "VyDropItemFlyCtrl"}]})"}});
        drops = VyDropItemCreaterManager::Instance();
    }
    // The manager and the pool are reached through Instance and don't belong to the fixture, so
    // what one test leaves in them could be met by the next.
    void TearDown() override {
        drops->OnClearAll();
        VyPoolManagerNew::Instance()->DestroyAll();
        dropAllPatches();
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
        // Counts what stands in the scene instead of asking the manager's dictionary, so an object
        // that has lost its entry would still show up.
        for (const auto& root : theScenes().roots()) count += root->getInChildren<VyMapDropItemCtrl>(false).size();
        return count;
    }
    const Ref<ItemBase> sword = make<ItemBase>();
    Ref<VyDropItemCreaterManager> drops;
};

TEST_F(DropItemsTest, WhatIsGoneBeforeItIsThereDoesNotCome) {
    drops->RemoveDropItem(1);  // never heard of: the next one with this number comes all the same
    // Numbers 1 to 3 are asked for before load() lets them arrive. In that time 2 is withdrawn and
    // the first 3 is overtaken by the second, which leaves 1 and 3: two objects and two entries.
    drops->OnMapItemCreate(drop(1));
    drops->OnMapItemCreate(drop(2));
    drops->RemoveDropItem(2);
    drops->OnMapItemCreate(drop(3, 4, 4));
    drops->OnMapItemCreate(drop(3, 5, 5));  // replaces it
    load();
    EXPECT_EQ(awake(), 2);
    EXPECT_EQ(drops->m_DropItemDic.size(), 2);
    EXPECT_TRUE(drops->m_DropItemDic[3]->grid == GridIndex(5, 5));

    drops->OnMapItemCreate(drop(4));
    // Clearing has to reach a load under way as well: number 4 hasn't arrived yet, and the load()
    // that follows mustn't bring it.
    drops->OnClearAll();
    load();
    EXPECT_EQ(awake(), 0);
}

TEST_F(DropItemsTest, WhatIsThrownAwayAgainWhileItFliesToThePlayerStays) {
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    player->transform()->localPosition = {3, 0, 0};
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([=] { return player; }));
    drops->OnMapItemCreate(drop(1));
    load();
    // Because of the pick noted here, the removal that follows starts a flight to the player
    // instead of ending the item at once.
    drops->AddPlayerPickItem(1);
    drops->RemoveDropItem(1);
    frames(20, 0.02);  // in the air
    const auto item = drops->m_DropItemDic[1];
    ASSERT_TRUE(item->object()->get<VyDropItemFlyCtrl>()->m_bIsStart);
    // The same number comes back 20 * 0.02 = 0.4 seconds into the flight. Three seconds later
    // there must be one item, and isServerRemoved must be off again on the same object.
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
    // The stubs keep the surroundings still: the player stands, the way is open and the bag has
    // room, so the refusal is what changes DropChecker's answer.
    replace<&VyPlayerActor::IsMoveState>(Callback<bool()>([] { return false; }));
    replace<&VyLuaHelper::DropItemChecker>(Callback<std::string(int)>([](int) { return "11"; }));
    replace<&VyMapDropItemCtrl::CanWalkToGrid>(Callback<bool()>([] { return true; }));
    replace<&PackageController::IsBagPackageFull>(Callback<bool()>([] { return false; }));
    using Tip = Callback<void(std::string, TipManager::MessageItemType, FontColor, bool)>;
    replace<&TipManager::ShowTip>(Tip([](const std::string&, TipManager::MessageItemType, FontColor, bool) {}));
    int asked = 0;
    replace<&ClientQuestCmdGlobal::stPickItem>(Callback<void(i64, u16, u16)>([&](i64, u16, u16) { ++asked; }));
    const auto own = drop(1);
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
    // The refusal goes in as bytes, so decoding it and passing it on to the item are part of the
    // test.
    MsgReciveer::Instance()->OnReceiveMsg(refusal->GetBytes());
    EXPECT_FALSE(item->DropChecker(byPlayer, true));  // by itself nothing asks again so soon
    item->OnDropItem(byPlayer, false);
    frames(10);
    EXPECT_EQ(asked, 1);

    // The refusal has also taken back the pick noted by AddPlayerPickItem. Had it stayed, this
    // removal would start a flight and the item would still be awake.
    drops->RemoveDropItem(1);  // somebody else has taken it: it doesn't fly to the player
    EXPECT_EQ(awake(), 0);
}

TEST_F(DropItemsTest, TheNearAndStraightAheadIsBest) {
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    player->actorBindData = player->object()->add<VyActorBindData>();
    player->actorBindData->eFaceDir = EFaceDir::Right;
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([&] { return player; }));
    // Weighs an item at x, y for somebody at 10, 10 who looks to the right, so a larger x is
    // ahead.
    const auto weight = [&](int x, int y) {
        const auto item = make<SceneObject>("item")->add<VyMapDropItemCtrl>();
        item->grid = {x, y};
        return item->WeightValue({10, 10}, false);
    };
    constexpr int most = 2147483647;
    EXPECT_EQ(weight(10, 10), most);
    // One step diagonally costs 1395 and two steps straight ahead cost 1440: the nearer item wins
    // although it's off the line.
    EXPECT_EQ(weight(11, 9), most - 1395);
    EXPECT_EQ(weight(12, 10), most - 1440);
    // Three columns and one row away the weight drops almost to the lowest int, -2147483648, so
    // such an item loses to the others weighed here.
    EXPECT_LT(weight(13, 11), -2147483000);
    EXPECT_GT(weight(8, 10), weight(12, 12));  // straight behind, diagonally ahead
}

}  // namespace
