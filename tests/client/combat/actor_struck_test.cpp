// Hits and their numbers, until these pop up.
#include <gmock/gmock.h>
#include "client/combat/actor_struck_ctrl_manager.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using testing::ElementsAre;

// Two monsters, numbered 1 and 2, and the manager of hits with both its ends replaced: it finds
// actors in the map here, and what it would let pop up is put into `shown` instead.
class ActorStruckTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        hits = VyActorStruckCtrlManager::Instance();
        for (const u32 id : {1u, 2u}) {
            actors[id] = make<SceneObject>("actor")->add<VyNormalMonsterActor>();
            actors[id]->data = make<VyMonsterData>();
        }
        // The cast picks one of the overloads. A number that isn't in the map gives null, as for
        // an actor that has left.
        replace<static_cast<Ref<VyActorBase> (VyActorCreaterManager::*)(u32)>(&VyActorCreaterManager::GetActorBase)>(
            Callback<Ref<VyActorBase>(u32)>([this](u32 id) { return actors.count(id) ? actors[id] : nullptr; }));
        replace<static_cast<void (VyActorStruckCtrlManager::*)(const CreateStruckInfo&)>(
            &VyActorStruckCtrlManager::DamageDo)>(Callback<void(CreateStruckInfo)>([this](const CreateStruckInfo& one) {
            shown.push_back(one.nDamageValue);
        }));
    }
    void TearDown() override {
        characterLeaves();
        SceneTest::TearDown();
    }
    // Takes the numbers out as it returns them, so a call gives just those that came since the one
    // before.
    std::vector<int> shownIn(int count) {
        frames(count);
        return std::exchange(shown, {});
    }
    Ref<VyActorStruckCtrlManager> hits;
    std::map<u32, Ref<VyActorBase>> actors;
    std::vector<int> shown;
};

TEST_F(ActorStruckTest, NumbersComeOneByOneAndALongQueueLosesItsOldest) {
    for (int i = 0; i < 25; ++i) hits->OnDamage(nullptr, actors[1], 0, i);
    // Of the 25 hits, 0 to 5 were dropped as the oldest; 6 and 7 come in two frames, and 25 - 6 -
    // 2 = 17 still wait.
    EXPECT_THAT(shownIn(2), ElementsAre(6, 7));
    EXPECT_EQ(hits->m_sInfo.size(), 17);
    VyActorStruckCtrlManager::SetMaxStruckCount(1);
    EXPECT_THAT(shownIn(2), ElementsAre());
    VyActorStruckCtrlManager::SetMaxStruckCount(0);
    EXPECT_THAT(shownIn(1), ElementsAre());
    // The limit is set through a static function and would outlast this test, so it doesn't stay
    // at 0.
    VyActorStruckCtrlManager::SetMaxStruckCount(20);
}

TEST_F(ActorStruckTest, ASplitAttackShowsItsDamageInTwoParts) {
    // The damage must be set before the steps, which then release it. Victim 9 isn't among the
    // actors and must neither show a number nor keep victim 2 from getting its own.
    const auto attack = [&](std::initializer_list<int> steps) {
        const auto reply = make<msg::stCretAttackRet>();
        reply->dwtmpid = 1;
        for (const u32 victim : {9u, 2u}) {  // the first one has left
            const auto hurt = make<msg::stCretAttackHurt>();
            hurt->dwtmpid = victim;
            hurt->hurtValue = 101;
            reply->AttackHurt.add(hurt);
        }
        hits->SetDamageDic(reply);
        for (const int step : steps) hits->OnCastSkillDamageDelay(1, nullptr, step);
        return shownIn(5);
    };
    // Step -1 shows the whole damage, and a second one shows nothing more.
    EXPECT_THAT(attack({-1, -1}), ElementsAre(101));
    const auto parts = attack({0, 1, 1});
    ASSERT_EQ(parts.size(), 2u);
    // 101 is odd, so two equal halves in whole numbers would make 100 and lose a point. The
    // repeated step 1 adds no third part.
    EXPECT_EQ(parts[0] + parts[1], 101);
    EXPECT_GT(parts[0], 0);
}

TEST_F(ActorStruckTest, SwitchesAreKeptUntilTheyChangeOrAnotherCharacterComes) {
    bool isOn = true;
    replace<&VyPlayerSettingData::GetPlayerSetting>(
        Callback<bool(PlayerGameSettingType, bool)>([&](PlayerGameSettingType, bool) { return isOn; }));
    EXPECT_TRUE(hits->ShowNumberDamageHUD());
    isOn = false;
    // Still the kept answer: the setting is read anew only after ClearData.
    EXPECT_TRUE(hits->ShowNumberDamageHUD());
    hits->ClearData();
    EXPECT_FALSE(hits->ShowNumberDamageHUD());
    // The setting itself is still off, so the true that follows can come only from the message.
    // Its value may be a number, as here, or a bool, as below.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingValueChange, 3, 1);
    EXPECT_TRUE(hits->ShowNumberDamageHUD());
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingValueChange, 3, false);
    EXPECT_FALSE(hits->ShowNumberDamageHUD());
    // Nothing is expected but that a text under another number does no harm.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::PlayerSettingValueChange, 40, "text");
}

}  // namespace
