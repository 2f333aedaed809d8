// Names and lives over the actors.
#include <filesystem>
#include "client/data/player/player_setting_data.hpp"
#include "client/presentation/displays/hero_hud_ctrl.hpp"
#include "client/presentation/displays/monster_hud_ctrl.hpp"
#include "client/presentation/pop_ups/player_get_hud_ctr.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/npc_base_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/project.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/ui_test.hpp"

namespace {

// Puts displays on the canvas of the sample's UI scene and checks where they stand and what they
// show. Actors are bare objects with just enough data, and parts that would load or look something
// up are replaced by callbacks inside the test, which lets a test decide when an answer arrives.
class ActorDisplaysTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        camera_->isMain = true;
        setBuiltIn(projectFolder() / "sample/packaged/BuiltIn");
        builtIn()->load("Scenes/UIScene").as<SceneObject>()->clone(nullptr);
        // Settings are read from the map below. A type without an entry gives the default that the
        // caller passed in.
        replace<&VyPlayerSettingData::GetPlayerSetting>(
            Callback<bool(PlayerGameSettingType, bool)>([this](PlayerGameSettingType type, bool otherwise) {
                return settings.count(type) ? settings[type] : otherwise;
            }));
    }
    void TearDown() override {
        // The replacements refer to this fixture and to locals of the tests, so they must not
        // outlive the test.
        dropAllPatches();
        UiTest::TearDown();
    }
    // `guild` becomes the actor's clan id, and 0 stands for no guild. `Data` must suit the actor
    // type, because displays and tests read its members.
    template<class T, class Data> static Ref<T> someone(u32 guild = 0) {
        const auto actor = make<SceneObject>("actor")->add<T>();
        actor->data = make<Data>();
        actor->data->feature = make<msg::stCretFeature>();
        actor->data->feature->dwClanId = guild;
        return actor;
    }
    /// With a row for each `idx`; heights and gaps are set by the test.
    template<class T> Ref<T> display(const std::vector<int>& rows = {}) {
        const auto object = add<Image>("display", {0, 0}, {10, 10})->object();
        for (const int idx : rows) {
            const auto row = add<Image>(object, std::to_string(idx), {0, 0}, {50, 20})->object()->add<VyHUDSortItem>();
            row->idx = idx;
        }
        // The display is added last, when its rows already exist: tests use `items` straight away,
        // without running a frame first.
        return object->add<T>();
    }
    std::map<PlayerGameSettingType, bool> settings;
};

TEST_F(ActorDisplaysTest, RowsStandOnEachOtherAboveTheActor) {
    const auto monster = someone<VyNormalMonsterActor, VyMonsterData>();
    const auto hud = display<VyHUDCtrlBase>({2, 0, 1, 3});
    hud->items[0]->sizeDelta_up = 4;
    hud->items[1]->sizeDelta_under = 2;
    hud->items[1]->rTrm->sizeDelta.y = 30;
    hud->items[2]->grc->setEnabled(false);
    hud->items[3]->rTrm->sizeDelta.y = 10;
    EXPECT_TRUE(hud->rTrm->anchoredPosition() == Vector2(0, 0));
    frames(1);
    EXPECT_EQ(hud->rTrm->anchoredPosition().x, 10000);  // nobody has it yet
    hud->Init(monster);
    // Two places show that the display keeps following. The expected point is computed with z = 0
    // although the monster stands at z = 3, so its depth must not shift the display.
    for (const float x : {1.0f, -2.0f}) {
        monster->transform()->setPosition({x, 0.5f, 3});
        frames(1);
        const Vector2 place = camera_->toScreen({x, 0.5f, 0}).xy();
        const float pixelsPerUnit = 720.0f / 768;  // the lower one of both ratios: the canvas fits the screen
        EXPECT_NEAR(hud->rTrm->anchoredPosition().x * pixelsPerUnit, place.x, 1);
        EXPECT_NEAR(hud->rTrm->anchoredPosition().y * pixelsPerUnit, place.y, 1);
    }
    const auto height = [&](int row) { return hud->items[row]->rTrm->anchoredPosition().y; };
    EXPECT_EQ(height(0), 0);
    // Heights run from centre to centre: half of row 0 (10), its upper gap (4), the lower gap of
    // row 1 (2) and half of row 1 (15) make 31.
    EXPECT_EQ(height(1), 31);
    EXPECT_EQ(height(2), 0);  // unseen
    // Row 2 is switched off and takes no room, so row 3 stands directly on row 1: 31 + 15 + 5 =
    // 51.
    EXPECT_EQ(height(3), 51);

    // Recycling cuts the tie between display and actor; the next frame parks the display at x =
    // 10000 again, as before Init.
    monster->object()->recycle();  // it is another creature's body now
    frames(1);
    EXPECT_EQ(hud->rTrm->anchoredPosition().x, 10000);
}

TEST_F(ActorDisplaysTest, ADisplayThatTakesLongStillFindsItsActor) {
    // Holds the callback of the latest request, so the test can finish loading at a moment of its
    // choice.
    VyActorHUDLoader::OnLoadOK answer;
    replace<&VyActorHUDLoader::HUDLoader>(Callback<void(emMapObjType, u32, u32, VyActorHUDLoader::OnLoadOK)>(
        [&](emMapObjType, u32, u32, const VyActorHUDLoader::OnLoadOK& arrived) { answer = arrived; }));
    std::vector<Ref<VyHUDCtrlBase>> givenBack;
    replace<&VyActorHUDLoader::HUDUnLoader>(
        Callback<void(Ref<VyHUDCtrlBase>)>([&](const Ref<VyHUDCtrlBase>& hud) { givenBack.push_back(hud); }));
    const auto player = someone<VyPlayerActor, VyPlayerActorData>();
    player->m_bIsVisible = true;
    player->LoadHUD();
    // The id changes between request and answer. The display must still be accepted, so an answer
    // can't be matched by this id.
    player->data->tempID = 9;  // it is on the next map by now
    const auto own = display<VyHUDCtrlBase>();
    answer(1, 0, own);
    EXPECT_EQ(player->mHUDCtrl, own);
    EXPECT_TRUE(own->object()->isActive());
    // From here on the monsters' displays can find the player, whose own display has to stay in
    // front of theirs.
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([&] { return player; }));

    // A display that arrives is switched on only for an actor that is both visible and alive,
    // which is the first pair alone.
    for (const auto& [isVisible, life] : {std::pair(true, 5), {false, 5}, {true, 0}}) {
        const auto wolf = someone<VyNormalMonsterActor, VyMonsterData>();
        wolf->m_bIsVisible = isVisible;
        wolf->data->nowHP = life;
        wolf->LoadHUD();
        const auto hud = display<VyHUDCtrlBase>();
        answer(1, 0, hud);
        EXPECT_EQ(hud->object()->isActive(), isVisible && life);
        EXPECT_GT(own->transform()->siblingIndex(), hud->transform()->siblingIndex());  // it is in front
    }

    const auto gone = someone<VyNormalMonsterActor, VyMonsterData>();
    gone->LoadHUD();
    gone->object()->recycle();  // it is another creature's body now
    const auto late = display<VyHUDCtrlBase>();
    answer(1, 0, late);
    // The late display goes back to the loader, as its actor no longer exists in that role. The
    // list holds nothing else, so none of the earlier displays was given back.
    EXPECT_EQ(givenBack, std::vector{late});
}

TEST_F(ActorDisplaysTest, NamesShowFriendAndFoeInTheGuildsWar) {
    const auto player = someone<VyPlayerActor, VyPlayerActorData>(7);
    const auto mode = [&](emPkModel pk) { player->GetActorData<VyPlayerActorData>()->pkModel = pk; };
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([&] { return player; }));
    const auto hud = display<VyHeroHUDCtrl>();
    // Makes another player with this guild and name colour and returns the colour the display
    // picks for the name.
    const auto colour = [&](u32 guild, u32 state) {
        const auto other = someone<VyNetworkPlayerActor, VyNetWorkActorData>(guild);
        other->data->feature->namecolorstate = state;
        hud->actor = Ref<VyActorBase>(other);
        Color shown;
        hud->GetNameColor(shown);
        return shown;
    };
    mode(emPkModel::PKMODEL_GUILDMODE);
    // In guild mode the guild decides and the name's own colour is ignored: the player's guild 7
    // gets one colour, guild 8 and players without a guild the other.
    EXPECT_EQ(colour(7, 0xff0000), *Color::parse("#00BCFA"));
    EXPECT_EQ(colour(8, 0xff0000), *Color::parse("#FA8700"));
    EXPECT_EQ(colour(0, 0xff0000), *Color::parse("#FA8700"));
    mode(emPkModel::PKMODEL_PEACEMODE);
    EXPECT_EQ(colour(7, 0xff0000), *Color::parse("#ff0000"));
    // The state is read as 0xRRGGBB, so 0x1234 means red 0, green 0x12 and blue 0x34. The leading
    // zeros matter.
    EXPECT_EQ(colour(7, 0x1234), *Color::parse("#001234"));
    // The largest colour is 0xffffff; a value above it falls back to white.
    EXPECT_EQ(colour(7, 0x1000000), Color(1, 1, 1));  // no colour
}

TEST_F(ActorDisplaysTest, AMonstersLifeIsSeenOnceItChanges) {
    const auto monster = someone<VyNormalMonsterActor, VyMonsterData>();
    monster->data->strName = "boar";
    const auto hud = display<VyMonsterHUDCtrl>();
    // The parts are assigned by hand and before Init, which already writes into them.
    hud->hpSlider = add<Image>(hud->object(), "bar", {0, 0}, {50, 5});
    hud->HPMP_Text = add<Label>(hud->object(), "digits", {0, 0}, {50, 5});
    hud->hpDigit = hud->HPMP_Text->object();
    hud->name_Text = add<Label>(hud->object(), "name", {0, 0}, {50, 5});
    hud->Init(monster);
    EXPECT_EQ(hud->HPMP_Text->text, "0/0");
    // Life is 0 of 0 at this point. The bar must show 0 and not the result of a division by zero.
    EXPECT_EQ(hud->hpSlider->fillAmount, 0);
    EXPECT_FALSE(hud->hpSlider->object()->isActive());
    EXPECT_FALSE(hud->name_Text->object()->isActive());

    monster->data->nowHP = 30;
    monster->data->maxHP = 120;
    // Changing the data isn't enough; the display takes the new life over with this event. 30 of
    // 120 gives 0.25, which a float holds exactly, so the comparison below can be strict.
    hud->UpdateHUDInfo(SimpFeatureEventType::emActorHealthData);
    EXPECT_TRUE(hud->hpSlider->object()->isActive());
    EXPECT_EQ(hud->hpSlider->fillAmount, 0.25f);
    // The map is changed before the display is told, because the display may look the setting up
    // again instead of using the value passed.
    settings[PlayerGameSettingType::ShowMonsterName] = true;
    hud->OnPlayerSettingValueChange(PlayerGameSettingType::ShowMonsterName, true, {});
    EXPECT_TRUE(hud->name_Text->object()->isActive());
    EXPECT_EQ(hud->name_Text->text, "boar");

    constexpr auto digits = PlayerGameSettingType::ShowNumberBloodHUD;
    for (const bool isOn : {false, true}) {
        settings[digits] = isOn;
        hud->SetHpVisible(false);
        hud->OnPlayerSettingValueChange(digits, isOn, {});
        // Once life is hidden, switching the setting on doesn't bring the digits back by itself.
        // They return with the next health event, and only if the setting is on.
        EXPECT_FALSE(hud->hpDigit->isActive());
        hud->UpdateHUDInfo(SimpFeatureEventType::emActorHealthData);  // another blow
        EXPECT_EQ(hud->hpDigit->isActive(), isOn);
    }
}

TEST_F(ActorDisplaysTest, APatchOfTheMonstersDisplayLeavesThePetsAlone) {
    settings[PlayerGameSettingType::ShowMonsterName] = true;
    const auto scripts = make<ScriptEnvironment>();
    // The script replaces `updateName` of the monster display alone. The pet display must keep its
    // own way of building the name, even though both show the same wolf here.
    scripts->run("patch(VyMonsterHUDCtrl, 'updateName', function(self) self.name_Text.text = 'patched' end)", "case");
    const auto wolf = someone<VyNormalMonsterActor, VyMonsterData>();
    wolf->data->strName = "Wolf";
    // The part in brackets is dropped from the master's name, which leaves "Wolf(Ann)".
    wolf->data->szMasterName = "Ann[12区]";
    const auto nameOn = [&](const auto& hud) {
        hud->name_Text = add<Label>(hud->object(), "name", {0, 0}, {50, 5});
        hud->Init(wolf);
        return hud->name_Text->text;
    };
    EXPECT_EQ(nameOn(display<VyMonsterHUDCtrl>()), "patched");
    EXPECT_EQ(nameOn(display<VyPetHUDCtrl>()), "Wolf(Ann)");
    scripts->close();
}

TEST_F(ActorDisplaysTest, AnNpcsNameMayBeAPicture) {
    const auto npc = someone<VyNPCBaseActor, VyNPCData>();
    const auto hud = display<VyNpcHUDCtrl>();
    hud->name_Text = add<Label>(hud->object(), "name", {0, 0}, {50, 5});
    hud->name_Sp = add<Image>(hud->object(), "picture", {0, 0}, {50, 5});
    hud->npcInfo = make<VyGameData::NPCInfo>();
    hud->npcInfo->name = "elder";
    using Answer = Callback<void(Ref<Sprite>)>;
    // Requests for sprites are collected and not answered, so the test can look at the display in
    // between and answer late.
    std::vector<Answer> asked;
    replace<&GetSpriteFormAtlas::GetSprite>(Callback<void(std::string, std::string, std::string, Answer, LoadOptions)>(
        [&](const auto&, const auto&, const auto&, const Answer& answer, LoadOptions) { asked.push_back(answer); }));
    // Joins whatever is visible, so a name and a picture shown at the same time would give
    // "elderpicture" and fail.
    const auto shown = [&] {
        return std::string(hud->name_Text->object()->isActive() ? hud->name_Text->text : "") +
               (hud->name_Sp->object()->isActive() ? "picture" : "");
    };
    hud->Init(npc);
    EXPECT_EQ(shown(), "");
    settings[PlayerGameSettingType::ShowSysytemName] = true;
    hud->updateName();
    EXPECT_EQ(shown(), "elder");
    hud->npcInfo->strNpcTexture = "elder";
    hud->updateName();
    // With a picture named, the text goes at once, and nothing is shown until the sprite arrives.
    EXPECT_EQ(shown(), "");
    asked[0](make<Sprite>());
    EXPECT_EQ(shown(), "picture");
    hud->updateName();
    // The second request is still open here. Its answer comes after the display was released and
    // must not switch the picture on.
    hud->OnDispose();  // it comes when the display shows somebody else
    asked[1](make<Sprite>());
    EXPECT_EQ(shown(), "");
}

TEST_F(ActorDisplaysTest, StatesAreARowOfIconsInTheMiddle) {
    const auto row = make<SceneObject>("states")->add<VyBuffHUDCtrl>();
    // Each icon stands for one bit of the state. They are added out of order, so the order of the
    // row can't simply be that of the list.
    for (const u32 state : {0x10u, 4u, 1u, 2u}) {
        const auto icon = make<SceneObject>("icon");
        icon->add<SpriteRenderer>();
        row->m_BuffItem.add(icon->add<VyBuffItem>());
        row->m_BuffItem[row->m_BuffItem.size() - 1]->buffID = state;
    }
    const auto places = [&](u32 states) {
        row->UpdateBuffHUD(states);
        std::map<u32, float> seen;
        for (const auto& icon : row->m_BuffItem)
            if (icon->image->isEnabled()) seen[icon->buffID] = icon->rt->localPosition.x;
        return seen;
    };
    using Places = std::map<u32, float>;
    // 5 is 4 + 1. Bit 1 isn't drawn even though the list has an icon with that id, so the icon for
    // 4 stands alone in the middle.
    EXPECT_EQ(places(5), (Places{{4, 0}}));  // poison has none
    // The value holds the bits 2, 4, 0x10 and 0x10000000, and the last has no icon here. The other
    // three stand in ascending order, 20 apart and centred on 0.
    EXPECT_EQ(places(0x10000016), (Places{{2, -20}, {4, 0}, {0x10, 20}}));
}

}  // namespace
