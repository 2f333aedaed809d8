// What actors show of the states that the server puts them in.
#include "client/combat/actor_buff_kinds.hpp"
#include "client/combat/actor_buff_manager.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/presentation/materials/sprite_mat_ctrl.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/world/actors/kinds/normal_monster_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using enum FeatureType;

// A monster with just the parts that its states act on. Requests to the pool for effects don't
// load anything but wait in `loads`, so a test decides by calling load() when an effect arrives,
// and can change the state before that.
class BuffsTest : public SceneTest {
protected:
    using Arrived = VyPoolManagerNew::OnSpawnInitOK;

    void SetUp() override {
        SceneTest::SetUp();
        const auto object = make<SceneObject>("monster");
        actor = object->add<VyNormalMonsterActor>();
        actor->actorBindData = object->getOrAdd<VyActorBindData>();
        actor->actorBindData->sortLayerBase = 100;
        actor->m_bIsVisible = true;
        object->add<SpriteRenderer>();
        actor->mSMCtrl = object->add<VySpriteMatCtrl>();
        actor->mSMCtrl->_renderer = object->get<Renderer>();
        actor->buffCtrl = object->add<VyActorBuffCtrl>();
        actor->buffCtrl->Init(actor);
        replace<&VyActorPetrificationBuff::DoIdle>(Callback<void()>([] {}));
        // The pool has several overloads of Spawn, and just this one is replaced; load() uses
        // another, which still makes real objects.
        constexpr auto spawn =
            static_cast<void (VyPoolManagerNew::*)(EmMapLoadObjType, const std::string&, bool, bool, LoadOptions,
                                                   const Arrived&, const List<Value>&)>(&VyPoolManagerNew::Spawn);
        replace<spawn>(Callback<void(EmMapLoadObjType, std::string, bool, bool, LoadOptions, Arrived)>(
            [this](EmMapLoadObjType, const std::string& name, bool, bool, LoadOptions, const Arrived& arrived) {
                loads.emplace_back(name, arrived);
            }));
    }
    // The controller is taken down while the replacements still stand. The waiting callbacks go
    // before the scene does.
    void TearDown() override {
        actor->buffCtrl->OnDestroy();
        dropAllPatches();
        loads.clear();
        SceneTest::TearDown();
    }
    // The states given are all that the actor is in from now on: one that is left out ends, and an
    // empty list ends them all.
    void refresh(std::initializer_list<FeatureType> states, bool isNew = false) {
        u32 mask = 0;
        for (const FeatureType one : states) mask |= static_cast<u32>(one);
        VyActorBuffManager::Instance()->RefreshBuff(actor, mask, isNew);
    }
    /// What was asked for is there.
    void load() {
        // The list is taken out first, because an arriving effect may ask for another, which would
        // otherwise grow the list during the walk.
        for (const auto& [name, arrived] : std::exchange(loads, {})) {
            // A template is made once for a name; later requests of that name get further copies
            // of it.
            if (!trees.has(name)) {
                const auto tree = make<SceneObject>(name);
                tree->add<SpriteRenderer>();
                tree->becomeTemplate();
                trees.set(name, tree);
            }
            arrived(VyPoolManagerNew::Instance()->Spawn(trees[name], textOf(EmMapLoadObjType::ActorBuff), false), {});
        }
    }
    /// The effects that can be seen, but for the body shield's, which is always there.
    static std::string seen() {
        // Each name is followed by a space, and an effect that is there twice is named twice.
        // Objects at x = 9999 or beyond count as put away, not as seen.
        std::string names;
        for (const auto& root : theScenes().roots())
            for (const auto& one : root->getInChildren<SpriteRenderer>(false))
                if (one->object()->name != "monster" && one->object()->name != "1010" &&
                    one->transform()->position().x < 9999)
                    names += one->object()->name + " ";
        return names;
    }
    bool is(FeatureType state) const { return actor->buffCtrl->CheckBuff(state); }

    Ref<VyNormalMonsterActor> actor;
    std::vector<std::pair<std::string, Arrived>> loads;
    Dict<std::string, Ref<SceneObject>> trees;
};

TEST_F(BuffsTest, StatesThatLastAreKnownUntilTheyEnd) {
    // With all bits set, the states that last can be asked for afterwards, while those of the
    // second list leave nothing to ask for.
    VyActorBuffManager::Instance()->RefreshBuff(actor, 0xFFFFFFFF, true);
    for (const auto one :
         {STATE_Poisoning, STATE_SpeedSlow, STATE_Petrifaction, STATE_Mofadun, STATE_Fire, STATE_Yinshen, STATE_HuTiDun,
          STATE_YUANSHEN1, STATE_YUANSHEN3, STATE_YUANSHEN4, STATE_WUJI, STATE_KUANGZHANSHI})
        EXPECT_TRUE(is(one)) << static_cast<i64>(one);
    for (const auto one : {STATE_Dizzy, STATE_Thorns, STATE_Godbless, STATE_BAN, STATE_NOSUIJI})
        EXPECT_FALSE(is(one)) << static_cast<i64>(one);
    refresh({});
    EXPECT_FALSE(is(STATE_Poisoning) || is(STATE_YUANSHEN1) || is(STATE_HuTiDun));
}

TEST_F(BuffsTest, AnEffectGoesWithItsActorAsLongAsTheStateLasts) {
    actor->transform()->setPosition({3, 4, 5});
    refresh({STATE_YUANSHEN1});
    load();
    EXPECT_EQ(seen(), "6067 ");
    const auto effect = actor->buffCtrl->GetBuffByFeatureType(STATE_YUANSHEN1)->buff.get();
    actor->transform()->setPosition({7, 4, 5});
    frames(1);
    EXPECT_EQ(effect->transform()->position(), Vector3(7, 4, 5));
    // 99 above the base of 100 that SetUp gave the actor.
    EXPECT_EQ(effect->get<SpriteRenderer>()->sortingOrder, 199);
    actor->m_bIsVisible = false;
    frames(1);
    EXPECT_EQ(seen(), "");
    actor->m_bIsVisible = true;
    // The same state again, now that the actor is visible: its effect must show once, not twice.
    refresh({STATE_YUANSHEN1});
    frames(1);
    EXPECT_EQ(seen(), "6067 ");
    refresh({});
    EXPECT_EQ(seen(), "");
    EXPECT_FALSE(effect->isActive());
}

// The effect is asked for but not there yet, so what counts on arrival is the state at that
// moment. On, off, on must leave one effect, and off at the end none.
TEST_F(BuffsTest, AStateMayChangeWhileItsEffectLoads) {
    refresh({STATE_YUANSHEN1});
    refresh({});
    refresh({STATE_YUANSHEN1});
    load();
    EXPECT_EQ(seen(), "6067 ");
    refresh({});
    refresh({STATE_YUANSHEN1});
    refresh({});
    load();
    EXPECT_EQ(seen(), "");
    refresh({STATE_YUANSHEN1});
    // Here the controller goes while the effect is still loading. The late arrival must show
    // nothing.
    actor->buffCtrl->OnDestroy();
    load();
    EXPECT_EQ(seen(), "");
    // A listener left in this event would be called in later frames for a controller that is gone.
    EXPECT_TRUE(FrameEvent::Instance()->LATEUPDATE.empty());
}

TEST_F(BuffsTest, ShortEffectsPlayAtEachMentionForTwoSeconds) {
    // Unlike a lasting state, the second mention starts a second effect beside the first.
    for (int i = 0; i < 2; ++i) refresh({STATE_Thorns});
    load();
    frames(90);
    EXPECT_EQ(seen(), "break break ");
    frames(15);
    EXPECT_EQ(seen(), "");
}

// The end of the state starts a countdown to the end of the flash. When the state comes back
// before that has run out, the old countdown must not end the new flash.
TEST_F(BuffsTest, ANewFlashOfTheBodyShieldIsNotCutShort) {
    const auto shield = actor->buffCtrl->GetBuffByFeatureType(STATE_HuTiDun);
    load();
    refresh({STATE_HuTiDun});
    refresh({});
    frames(100);
    refresh({STATE_HuTiDun});
    frames(100);
    // 200 frames after the first end, but the state is on again, so the effect stays.
    EXPECT_TRUE(shield->buff);
    refresh({});
    // Long enough for the countdown to run out, now that nothing renews it.
    frames(160);
    EXPECT_FALSE(shield->buff);
}

TEST_F(BuffsTest, EachFlashOfTheBodyShieldSoundsOnce) {
    int sounds = 0;
    replace<&VySoundPlayerManager::GetSoundInfo>(Callback<Value(int)>([&](int id) {
        // The comparison adds 1 for the shield's sound and 0 for others. The empty value returned
        // stands for a sound without an entry.
        sounds += id == 20008;
        return Value();
    }));
    refresh({STATE_HuTiDun});
    EXPECT_EQ(sounds, 1);
    load();
    EXPECT_EQ(sounds, 1) << "its effect came late";
    refresh({});
    // The end of the state is a flash too, with its own sound, which makes two in all.
    EXPECT_EQ(sounds, 2);
}

TEST_F(BuffsTest, TintsFollowTheStates) {
    refresh({STATE_Fire, STATE_YUANSHEN2, STATE_Petrifaction, STATE_Poisoning});
    EXPECT_TRUE(actor->mSMCtrl->_enableBurnColor && actor->mSMCtrl->_enableGrayColor &&
                actor->mSMCtrl->_enablePoisonColor);
    // The one state that stays has none of the three tints, so all of them must go with the
    // others.
    refresh({STATE_YUANSHEN2});
    EXPECT_FALSE(actor->mSMCtrl->_enableBurnColor || actor->mSMCtrl->_enableGrayColor ||
                 actor->mSMCtrl->_enablePoisonColor);
}

TEST_F(BuffsTest, WhatFadesAllOthersLeavesThePlayerAsItIs) {
    // Neither of the expected values, so a call that never came would be noticed.
    float alpha = 0;
    replace<&VySpriteMatCtrl::setAlpha>(Callback<void(float)>([&](float value) { alpha = value; }));
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    // Both actors share one material controller, so the different alpha can come only from who the
    // actor is.
    player->mSMCtrl = actor->mSMCtrl;
    VyActorBase::isSkill1002Storage = true;
    const auto buff = make<VyActorStealthBuff>();
    buff->Init(actor);
    buff->SetStealth(false);
    EXPECT_EQ(alpha, 0.5f);
    buff->Init(player);
    buff->SetStealth(false);
    EXPECT_EQ(alpha, 1);
    // The flag is static and would otherwise fade the actors of later tests.
    VyActorBase::isSkill1002Storage = false;
}

}  // namespace
