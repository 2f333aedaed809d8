// Effects of casts: loaded, played where they belong, and given back.
#include "client/content/pools/pool_manager_new.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/effects/do_path_effect.hpp"
#include "client/presentation/effects/effect_bei_ji_play_ctrl.hpp"
#include "client/presentation/effects/effect_gun.hpp"
#include "client/presentation/effects/effect_mode_3d.hpp"
#include "client/presentation/effects/fly_effect.hpp"
#include "client/presentation/effects/normal_effect.hpp"
#include "client/world/actors/movement/actor_bind_data.hpp"
#include "engine/render/particle_renderer.hpp"
#include "engine/scene/pool.hpp"
#include "tests/support/character.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// Checks how a cast's effect is asked for, spawned from a pool, played and ended. Nothing loads by
// itself: the replaced loader only stores each callback in `loads`, and a test answers one by
// calling it with an object from spawn(). Casts that go through `gun` hold an entry in
// mVyEffectItemBaseDic until they end, while play() goes past the gun and starts the effect's
// component directly. Before it spawns, a test needs a template in `tree`, made by templateWith()
// or by hand.
class EffectsTest : public SceneTest {
protected:
    using Loaded = VyEffectLoader::OnLoadOKCallBack;

    void SetUp() override {
        SceneTest::SetUp();
        replace<&VyEffectLoader::Load>(Callback<void(Ref<VyEffectCastInfo>, Loaded)>(
            [this](const Ref<VyEffectCastInfo>&, const Loaded& loaded) { loads.push_back(loaded); }));
    }
    void TearDown() override {
        // The callbacks go first, so whatever they hold is released while the scene still stands.
        loads.clear();
        characterLeaves();
        SceneTest::TearDown();
    }
    /// A template whose only part is a T.
    template<class T> Ref<T> templateWith() {
        tree = make<SceneObject>("effect");
        tree->add<VyEffectComponent>()->m_fEffectSafeTime = 2;
        const auto object = make<SceneObject>("part"), picture = make<SceneObject>("picture");
        object->transform()->setParent(tree->transform(), false);
        picture->transform()->setParent(object->transform(), false);
        picture->add<SpriteRenderer>();
        const auto part = object->add<T>();
        part->animator = picture->add<Animator>();
        // The returned part belongs to the template, not to a copy. Tests set its fields before
        // they call spawn(), and the copies start with those values.
        tree->becomeTemplate();
        return part;
    }
    Ref<SceneObject> spawn() {
        return VyPoolManagerNew::Instance()->Spawn(tree, textOf(EmMapLoadObjType::ActorSkillAnimation), false);
    }
    // With an objId of 0 the gun makes up a number itself. The target (3, 0) and the base layer
    // 500 count when a cast lacks the actor it refers to.
    static Ref<VyEffectCastInfo> cast(u32 objId = 0) {
        const auto info = VyEffectCastInfo::GetMe();
        info->objId = objId;
        info->magicID = 7;
        info->targetPos = Vector3(3, 0);
        info->nBaseLayer = 500;
        return info;
    }
    // Effects aim at the child `middle`, half a unit above the actor, so the places expected below
    // contain this 0.5.
    static Ref<Transform> actorAt(Vector3 place) {
        const auto actor = make<SceneObject>("actor"), middle = make<SceneObject>("middle");
        middle->transform()->setParent(actor->transform(), false);
        middle->transform()->localPosition = {0, 0.5f, 0};
        actor->add<VyActorTrmBindData>()->m_AttackTrm = middle->transform();
        actor->transform()->setPosition(place);
        return actor->transform();
    }
    template<class T> static Ref<T> partOf(const Ref<SceneObject>& effect) { return effect->getInChildren<T>(true)[0]; }
    /// A new effect, playing; its part.
    template<class T> Ref<T> play(const Ref<VyEffectCastInfo>& info) {
        const auto effect = spawn()->get<VyEffectComponent>();
        effect->SetInfo(info, VySkillEffectQuality::High);
        effect->Play();
        return partOf<T>(effect->object());
    }
    // Asks the picture's object, and inactive parents count too: this is false for a part that
    // hides its picture as well as for an effect that has ended.
    static bool isSeen(const Ref<VyEffectMode2DBase>& part) { return part->animator->object()->isActiveInScene(); }

    const Ref<VyEffectGun> gun = VyEffectGun::Instance();
    Ref<SceneObject> tree;
    std::vector<Loaded> loads;
};

TEST_F(EffectsTest, ARecordServesAgainWhenNobodyHoldsIt) {
    const auto held = cast();
    VyEffectCastInfo::Dispose(held);
    VyEffectCastInfo::Dispose(held);
    // While `held` still refers to the record it must not be handed out, even after two calls of
    // Dispose, or the next cast would overwrite it.
    EXPECT_NE(VyEffectCastInfo::GetMe(), held);

    auto free = cast();
    // Only the address is kept, since a Ref would count as a holder and the record couldn't serve
    // again.
    const auto* place = free.get();
    VyEffectCastInfo::Dispose(std::exchange(free, nullptr));
    const auto again = VyEffectCastInfo::GetMe();
    EXPECT_EQ(again.get(), place);
    EXPECT_TRUE(again->isDispose);
    EXPECT_EQ(again->magicID, 0u);
    EXPECT_FALSE(again->targetPos);
}

TEST_F(EffectsTest, AnEffectPlaysUntilItsTimeIsOverAndIsUsedAgain) {
    templateWith<VyNormalEffect>();
    for (int use = 0; use < 2; ++use) {
        gun->ToTrigger(cast());
        const auto effect = spawn();
        loads.back()(effect);
        const auto part = partOf<VyNormalEffect>(effect);
        EXPECT_TRUE(isSeen(part));
        frames(95);
        EXPECT_TRUE(isSeen(part));
        frames(30);
        EXPECT_FALSE(effect->isActive());
        EXPECT_TRUE(gun->mVyEffectItemBaseDic.empty());
    }
    // Both rounds leave a single object in the pool, so the second spawn() took the one that the
    // first round gave back.
    EXPECT_EQ(Pool::find(textOf(EmMapLoadObjType::ActorSkillAnimation))->templates["effect"]->count(), 1);
}

TEST_F(EffectsTest, WhatComesTooLateIsNeverSeen) {
    templateWith<VyNormalEffect>();
    for (const int late : {24, 50}) {  // before and after the gun has given up
        gun->ToTrigger(cast());
        frames(late == 24 ? 27 : late);
        const auto effect = spawn();
        loads.back()(effect);
        // Two refusals are allowed: the object is switched off at once, or it stays active but its
        // part never gets the cast's info. Either way it must be inactive 20 frames later.
        EXPECT_TRUE(!effect->isActive() || !partOf<VyNormalEffect>(effect)->castInfo);
        frames(20);
        EXPECT_FALSE(effect->isActive());
    }
}

TEST_F(EffectsTest, MapEffectsOfOneIdEndByThemselves) {
    gun->ToTrigger(cast(VyEffectGun::s_globleID + 1));  // the number that would be made up next
    gun->ToTrigger(cast(5));
    gun->ToTrigger(cast(5));
    // The second cast with id 5 doesn't replace the first, and the number taken by hand isn't
    // overwritten either. BreakOffEffect(5) then ends one entry, not two, and leaves no key 5.
    EXPECT_EQ(gun->mVyEffectItemBaseDic.size(), 3);
    gun->BreakOffEffect(5);
    EXPECT_EQ(gun->mVyEffectItemBaseDic.size(), 2);
    EXPECT_FALSE(gun->mVyEffectItemBaseDic.has(5));
    gun->BreakOffAllEffects();
    EXPECT_TRUE(gun->mVyEffectItemBaseDic.empty());
    templateWith<VyNormalEffect>();
    const auto effect = spawn();
    loads[0](effect);
    EXPECT_FALSE(effect->isActive());
}

TEST_F(EffectsTest, TheServerEndsAMapEffectWhoseIdWasTakenAsAFreeNumber) {
    gun->ToTrigger(cast());
    gun->ToTrigger(cast());
    // This is the number made up for the second cast. Using it as a given id makes the two
    // collide.
    const u32 id = VyEffectGun::s_globleID;
    gun->ToTrigger(cast(id));
    const auto fire = gun->skillCastInfo.get();
    EXPECT_EQ(gun->mVyEffectItemBaseDic.size(), 3);
    gun->BreakOffEffect(id);
    EXPECT_EQ(gun->mVyEffectItemBaseDic.size(), 2);
    // The size would also fit if the older effect had been ended instead, so the entries left are
    // searched for the third cast's record.
    for (const auto& [key, item] : gun->mVyEffectItemBaseDic) EXPECT_NE(item->skillCastInfo, fire);
}

TEST_F(EffectsTest, PartsBeginWhereTheyReferTo) {
    const auto model = templateWith<VyNormalEffect>();
    model->m_OffsetStart = {1, 0, 0};
    model->m_OffsetEnd = {0, 2, 0};
    model->layerOffset = 3;
    const auto caster = actorAt({10, 0, 4}), master = actorAt({20, 0, 9});
    // Caster means the caster's middle plus m_OffsetStart: (10, 0.5, 4) + (1, 0, 0). Master means
    // the master's middle plus m_OffsetEnd, but with the caster's z: (20, 2.5, 4), not 9. Without
    // a master, targetPos plus m_OffsetEnd gives (3, 2, 0). Without a caster the part is at the
    // origin and no offset is added. Each order is a base layer plus 102: 1000 from the caster,
    // 2000 from the master, otherwise 500.
    const struct {
        ReFerMode mode;
        Ref<Transform> caster, master;
        Vector3 place;
        int order;
    } cases[] = {{ReFerMode::Caster, caster, master, {11, 0.5f, 4}, 1102},
                 {ReFerMode::Master, caster, master, {20, 2.5f, 4}, 2102},
                 {ReFerMode::Master, caster, nullptr, {3, 2, 0}, 602},
                 {ReFerMode::Caster, nullptr, nullptr, {0, 0, 0}, 602}};
    for (const auto& one : cases) {
        const auto part = partOf<VyNormalEffect>(spawn());
        part->referMode = one.mode;
        const auto info = cast();
        info->casterTrm = one.caster;
        info->masterTrm = one.master;
        info->nCasterBaseLayer = 1000;
        info->nMasterBaseLayer = 2000;
        part->Play(info);
        EXPECT_EQ(part->transform()->position(), one.place);
        EXPECT_EQ(part->sr->sortingOrder, one.order);
    }
}

TEST_F(EffectsTest, ADelayedPartWaitsHidden) {
    templateWith<VyNormalEffect>()->m_fDelayStart = 0.4f;
    const auto part = play<VyNormalEffect>(cast());
    // The delay of 0.4 seconds has to run out between the 18th and the 22nd frame.
    frames(18);
    EXPECT_FALSE(isSeen(part));
    frames(4);
    EXPECT_TRUE(isSeen(part));
}

TEST_F(EffectsTest, AProjectileFollowsItsTargetAndBurstsThere) {
    templateWith<VyTrackingFlyEffect>()->m_fFlySpeed = 10;
    const auto caster = actorAt({0, 0, 0}), master = actorAt({3, 0, 0});
    const auto info = cast();
    info->casterTrm = caster;
    info->masterTrm = master;
    const auto part = play<VyTrackingFlyEffect>(info);
    const Vector3 ahead = part->transform()->rotation() * Vector3(0, 1, 0);
    // The projectile flies with its own y axis ahead, so that axis must point to +x, where the
    // target is.
    EXPECT_NEAR(ahead.x, 1, 1e-5);
    // At speed 10 the 3 units take 0.3 seconds: after 10 frames it is still under way, after 16 it
    // has burst.
    frames(10);
    EXPECT_FALSE(part->bIsBomb);
    EXPECT_NEAR(part->transform()->position().x, 2.2f, 0.25f);
    frames(6);
    EXPECT_TRUE(part->bIsBomb);
    EXPECT_NEAR(part->transform()->position().x, 3, 0.25f);
    part->OnDispose();
    EXPECT_FALSE(part->bIsBomb);
}

/// Whatever a template lacks, the cast's damage is shown and the effect ends.
TEST_F(EffectsTest, ATemplateMayLackEverything) {
    int hits = 0;
    replace<&VyEffectGun::OnPlayEffect>(Callback<void()>([&hits] { ++hits; }));
    const auto play = [&](const Class* part) {
        tree = make<SceneObject>(part ? part->name : "nothing");
        // Without a class the template is a bare object that lacks even VyEffectComponent. With
        // one, the part still has no animator and no picture.
        if (part) {
            tree->add<VyEffectComponent>()->m_fEffectSafeTime = 1;
            tree->addComponent(part->ref());
        }
        tree->becomeTemplate();
        gun->ToTrigger(cast());
        const auto effect = spawn();
        loads.back()(effect);
        frames(150);
        EXPECT_FALSE(effect->isActive()) << tree->name;
    };
    // The cast gives the null the same type as the other entries; a plain nullptr would keep the
    // list's type from being deduced.
    for (const Class* part : {static_cast<const Class*>(nullptr), &VyNormalEffect::classInfo(),
                              &VyTrackingFlyEffect::classInfo(), &VyDoPathEffect::classInfo()})
        play(part);
    EXPECT_EQ(hits, 4);
}

TEST_F(EffectsTest, APartInDepthStandsAtItsActorAndIsSortedByItsFacing) {
    tree = make<SceneObject>("effect");
    tree->add<VyEffectComponent>();
    const auto sparks = make<SceneObject>("sparks");
    sparks->transform()->setParent(tree->transform(), false);
    sparks->add<ParticleRenderer>()->sortingOrder = 5;
    sparks->add<VyEffectLayerMgr>()->mLayerSubscribeInfoList = {{EFaceDir::Up, -7}};
    const auto model = sparks->add<VyNormalEffect3DBase>();
    model->layerOffset = 2;
    model->m_OffsetStart = {1, 0, 0};
    tree->becomeTemplate();

    const auto caster = actorAt({3, 4, 1}), victim = actorAt({8, 0, 1});
    const auto facing = caster->object()->add<VyActorBindData>();
    caster->object()->get<VyActorTrmBindData>()->body3d = caster->child(0);
    const auto info = cast();
    info->casterTrm = caster;
    info->masterTrm = victim;
    facing->eFaceDir = EFaceDir::Up;
    const auto part = play<VyNormalEffect3DBase>(info);
    const auto order = [&] { return part->object()->get<ParticleRenderer>()->sortingOrder; };
    // The caster's middle (3, 4.5, 1) plus m_OffsetStart is (4, 4.5, 1), and layerOffset 2 goes
    // into z here, not into the sorting order.
    EXPECT_EQ(part->transform()->position(), Vector3(4, 4.5f, 3));
    EXPECT_EQ(order(), -7);

    // Left has no entry in the list. The same part plays again, so the -7 from the previous Play()
    // has to be undone.
    facing->eFaceDir = EFaceDir::Left;
    part->Play(info);
    EXPECT_EQ(order(), 5) << "as in the template";

    part->referMode = ReFerMode::Master;
    part->bFllowTarget = true;
    part->Play(info);
    EXPECT_EQ(part->startPos, Vector3(8, 0.5f, 3));
    victim->setPosition({9, 1, 50});
    part->FollowTarget();
    // Following takes x and y from the victim's middle but keeps the z of the start, so the
    // victim's move to z 50 changes nothing in depth.
    EXPECT_EQ(part->transform()->position(), Vector3(9, 1.5f, 3));
}

TEST_F(EffectsTest, AHitsEffectLastsASecondEachTime) {
    tree = make<SceneObject>("hit");
    // The list names the template's renderer, yet the order is read from the spawned object below,
    // so the copy's list must lead to the copy's own renderer.
    tree->add<VyEffectBeiJiPlayCtrl>()->m_Particle.add(Ref<Renderer>(tree->add<ParticleRenderer>()));
    tree->becomeTemplate();
    for (int use = 1; use <= 2; ++use) {
        const auto effect = VyPoolManagerNew::Instance()->Spawn(tree, textOf(EmMapLoadObjType::ActorBuff), false);
        effect->get<VyEffectBeiJiPlayCtrl>()->SetLayerOrder(use);
        EXPECT_EQ(effect->get<ParticleRenderer>()->sortingOrder, use);
        frames(45);
        EXPECT_TRUE(effect->isActive());
        frames(10);
        EXPECT_FALSE(effect->isActive());
    }
}

}  // namespace
