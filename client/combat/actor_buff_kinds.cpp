/*
 * Ties each state to the class that displays it and defines how those displays differ from their
 * bases. The table is read both ways: displayOf goes from state to class, and featureType from
 * class back to state, from which effectOf finds the template to spawn. Some displays only change
 * the body through smCtrl, others rely on the loading in EffectBuff or OneShotBuff and override
 * its hooks. Displays that listen to settings subscribe in AddBuff and must unsubscribe in
 * RemoveBuff.
 */
#include "actor_buff_kinds.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_animation_state.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/scene/schedule.hpp"

namespace {
struct Kind {
    FeatureType state;
    const Class& (*type)();
    // Rows that leave this out have displays that never spawn anything. A class based on
    // EffectBuff or OneShotBuff needs a template here.
    const char* effect = "";
};

using enum FeatureType;
// Each state and each class may appear only once, since both lookups stop at the first match. The
// order of the rows doesn't matter.
const Kind kinds[] = {{STATE_Poisoning, &VyActorPoisonBuff::classInfo},
                      {STATE_SpeedSlow, &VyActorViscosityBuff::classInfo},
                      {STATE_Petrifaction, &VyActorPetrificationBuff::classInfo},
                      {STATE_Mofadun, &VyActorMagicShieldBuff::classInfo, "2004"},
                      {STATE_Fire, &VyActorFireBuff::classInfo},
                      {STATE_Yinshen, &VyActorStealthBuff::classInfo},
                      {STATE_HuTiDun, &VyActorBodyShieldBuff::classInfo, "1010"},
                      {STATE_Thorns, &VyActorBreakBuff::classInfo, "break"},
                      {STATE_Godbless, &VyActorBlockBuff::classInfo, "block"},
                      {STATE_YUANSHEN1, &VyActorBingDongBuff::classInfo, "6067"},
                      {STATE_YUANSHEN2, &VyActorYuShiJuFenBuff::classInfo},
                      {STATE_YUANSHEN3, &VyActorJinZhongZhaoBuff::classInfo},
                      {STATE_YUANSHEN4, &VyActorRenZheWuDiBuff::classInfo, "6065"},
                      {STATE_YUANSHEN5, &VyActorXueJiZhiRenBuff::classInfo, "6069"},
                      {STATE_JINGGANG, &VyActorJingGangHuTiBuff::classInfo, "6074"},
                      {STATE_JINGLIZHILI, &VyActorJinHunZhiLiBuff::classInfo, "6072"},
                      {STATE_WUJI, &VyActorWuJiZhiLiBuff::classInfo, "6066"},
                      {STATE_XIEWANG, &VyActorXieWangBiZhangBuff::classInfo, "6068"},
                      {STATE_FEIXUE, &VyActorFeiXueZhiMaoBuff::classInfo, "6070"},
                      {STATE_KUANGZHANSHI, &VyActorKuangZhanShiZhiXueBuff::classInfo, "6071"}};
const Kind* kindOf(FeatureType state) {
    const auto* found = std::ranges::find(kinds, state, &Kind::state);
    return found == std::end(kinds) ? nullptr : found;
}
}  // namespace

// Each call makes another object; VyActorBuffCtrl stores the one it gets.
Ref<VyActorBuffBase> displayOf(FeatureType state) {
    const Kind* kind = kindOf(state);
    return kind ? kind->type().make().as<VyActorBuffBase>() : nullptr;
}
// Compares the exact class, so a subclass without its own row gets the default FeatureType. A
// VyActorBreakBuff, for example, finds STATE_Thorns, and effectOf turns that into "break".
FeatureType VyActorBuffBase::featureType() const {
    HOT(featureType);
    const auto* found = std::ranges::find_if(kinds, [&](const Kind& kind) { return &kind.type() == &classOf(); });
    return found == std::end(kinds) ? FeatureType() : found->state;
}
const char* effectOf(FeatureType state) {
    const Kind* kind = kindOf(state);
    return kind ? kind->effect : "";
}

DESCRIBE_ALL(VyActorViscosityBuff, VyActorJinZhongZhaoBuff, VyActorFireBuff, VyActorYuShiJuFenBuff, VyActorBingDongBuff,
             VyActorXueJiZhiRenBuff, VyActorJingGangHuTiBuff, VyActorJinHunZhiLiBuff, VyActorXieWangBiZhangBuff,
             VyActorFeiXueZhiMaoBuff, VyActorKuangZhanShiZhiXueBuff, VyActorRenZheWuDiBuff, VyActorWuJiZhiLiBuff)

// ---- Over at once ----

DESCRIBE(VyActorBreakBuff) {}
// The base has set the flag and requested the effect, which doesn't depend on the flag. Clearing
// it makes CheckBuff answer false, so the manager has nothing to remove later.
void VyActorBreakBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    OneShotBuff::AddBuff(boInitFeature);
    boBuffState = false;
}
DESCRIBE(VyActorBlockBuff) {}
void VyActorBlockBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    OneShotBuff::AddBuff(boInitFeature);
    boBuffState = false;
}

// ---- How the body looks ----

DESCRIBE(VyActorPoisonBuff) {}
// The check keeps a repeated call from subscribing a second time.
void VyActorPoisonBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    if (boBuffState) return;
    VyActorBuffBase::AddBuff(boInitFeature);
    UpdateBuffState();
    Messenger::Instance()->AddEventListener(MessageEventType::PlayerSettingValueChange,
                                            on<&VyActorPoisonBuff::OnPlayerSettingValueChange>(this));
}
void VyActorPoisonBuff::RemoveBuff() {
    HOT(RemoveBuff);
    if (!boBuffState) return;
    VyActorBuffBase::RemoveBuff();
    UpdateBuffState();
    if (actor && actor->ActorBindData()) actor->ActorBindData()->boPosionState = false;
    Messenger::Instance()->RemoveEventListener(MessageEventType::PlayerSettingValueChange,
                                               on<&VyActorPoisonBuff::OnPlayerSettingValueChange>(this));
}
// The colour needs both the state and the setting: a poisoned actor with the setting off gives
// true && false, so no colour. Callers must therefore change boBuffState first.
void VyActorPoisonBuff::UpdateBuffState() {
    HOT(UpdateBuffState);
    if (smCtrl()) smCtrl()->setEnablePoisonColor(boBuffState && isSettingOn(PlayerGameSettingType::EffectPoison, true));
}
void VyActorPoisonBuff::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    // The event covers other settings too. The new value isn't taken from the arguments;
    // UpdateBuffState reads the setting again.
    if (o1.as<PlayerGameSettingType>() == PlayerGameSettingType::EffectPoison) UpdateBuffState();
}

DESCRIBE(VyActorPetrificationBuff) {}
// There is no check for a state that is already on, so every call sends the actor to idle again.
void VyActorPetrificationBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    VyActorBuffBase::AddBuff(boInitFeature);
    SetGray(true);
    DoIdle();
}
void VyActorPetrificationBuff::RemoveBuff() {
    HOT(RemoveBuff);
    VyActorBuffBase::RemoveBuff();
    SetGray(false);
}
void VyActorPetrificationBuff::SetGray(bool b) {
    HOT(SetGray, b);
    if (smCtrl()) smCtrl()->setEnableGrayColor(b);
}
void VyActorPetrificationBuff::DoIdle() {
    HOT(DoIdle);
    if (actor) actor->DoBehavior(emBehavior::emIdle, true, true, nullptr);
}

DESCRIBE(VyActorStealthBuff) {}
void VyActorStealthBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    VyActorBuffBase::AddBuff(boInitFeature);
    SetStealth(true);
}
/// Some places of a map hide who stands there.
void VyActorStealthBuff::RemoveBuff() {
    HOT(RemoveBuff);
    VyActorBuffBase::RemoveBuff();
    // VyActorBuffManager calls this even when the state isn't on, so it can run without an earlier
    // AddBuff. On a transparent cell the actor stays as it is; without cell data it is shown
    // normally.
    const auto where = actor ? actor->ActorBindData() : nullptr;
    if (!where || !VyGameMapMgr::Instance()->Check(where->grid, VyMapData::emMapGridType::_TranSparent_))
        SetStealth(false);
}
void VyActorStealthBuff::SetStealth(bool b) {
    HOT(SetStealth, b);
    const bool isOther = actor && actor->actorType() != emMapObjType::CRET_PLAYER;
    // Passing false doesn't always make the body opaque: while isSkill1002Storage is set, an actor
    // other than CRET_PLAYER stays at 0.5, and CRET_PLAYER goes to 1.
    if (smCtrl()) smCtrl()->setAlpha(b || (VyActorBase::isSkill1002Storage && isOther) ? 0.5f : 1);
}

// ---- Shields ----

DESCRIBE(VyActorMagicShieldBuff) {}
static constexpr auto unwanted = MessageEventType::STR_DISAGREEDISPLAY2004EFFECT;

void VyActorMagicShieldBuff::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    LastingBuff::Init(value);
    // Read again at each lookup; OnSettingChange keeps it current in between while the state is
    // on.
    bNormalShow = !PlayerPreference::Instance()->DisagreeDisplay2004Effect();
}
void VyActorMagicShieldBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    const auto change = on<&VyActorMagicShieldBuff::OnSettingChange>(this);
    // AddBuff can come again while the state is on. Removing first leaves exactly one
    // subscription.
    Messenger::Instance()->RemoveEventListener(unwanted, change);
    Messenger::Instance()->AddEventListener(unwanted, change);
    LastingBuff::AddBuff(boInitFeature);
}
void VyActorMagicShieldBuff::RemoveBuff() {
    HOT(RemoveBuff);
    // This must come before the base call, which clears boBuffState.
    if (boBuffState)
        Messenger::Instance()->RemoveEventListener(unwanted, on<&VyActorMagicShieldBuff::OnSettingChange>(this));
    // Switched off while the effect is still here, before the base gives it back to the pool.
    if (bindInfo) bindInfo->bNeedPlaySound = false;
    LastingBuff::RemoveBuff();
}
void VyActorMagicShieldBuff::OnSettingChange(bool b) {
    HOT(OnSettingChange, b);
    // Nothing is loaded or returned: the next OnLateUpdate asks isShown and moves the effect
    // accordingly.
    bNormalShow = !b;
}
void VyActorMagicShieldBuff::arrived(bool isQuiet) {
    const auto animators = buff->getInChildren<Animator>(true);
    // An actor that appeared with its shield already on gets neither the opening animation nor its
    // sound.
    if (isQuiet || animators.empty()) return;
    bindInfo = animators[0]->object()->getOrAdd<VyEffectAnimaStateBindInfo>();
    bindInfo->bNeedPlaySound = true;
    restart();
}

DESCRIBE(VyActorBodyShieldBuff) {}
void VyActorBodyShieldBuff::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    EffectBuff::Init(value);
    // Fetched ahead of time, before the state is on, so that a flash can start without delay.
    // isWanted asks only for an actor here, so take keeps the effect. Later calls do nothing while
    // it is there or loading.
    load(true);
}
void VyActorBodyShieldBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    // Must be tested before the base sets the flag, so that only a change from off to on flashes.
    if (!boBuffState && !boInitFeature) OnPlay(false);
    EffectBuff::AddBuff(boInitFeature);
}
void VyActorBodyShieldBuff::RemoveBuff() {
    HOT(RemoveBuff);
    // The closing flash needs the effect, so it isn't returned here; OnPlay schedules that.
    if (boBuffState) OnPlay(true);
    EffectBuff::RemoveBuff();
}
/// An actor that leaves doesn't flash.
void VyActorBodyShieldBuff::OnDestroy() {
    HOT(OnDestroy);
    boBuffState = bNeedPlayOnLoadOK = false;
    Despawn();
    // An effect that is still loading now finds isWanted false and goes straight back to the pool.
    actor = nullptr;
}
// Cancels a scheduled return, so the effect stays.
void VyActorBodyShieldBuff::keep() {
    if (return_) return_->stop();
    return_ = nullptr;
}
// Without an effect the first call plays the sound, sets bNeedPlayOnLoadOK and stops there. When
// the effect arrives, arrived calls again: buff and the flag are both set, so the sound is
// skipped, the flag is cleared and the animation starts.
void VyActorBodyShieldBuff::OnPlay(bool isDespawn) {
    HOT(OnPlay, isDespawn);
    const bool wasHeard = buff && bNeedPlayOnLoadOK;  // the sound was in time, only the effect is late
    if (!wasHeard) VySoundPlayerManager::Instance()->PlaySound(20008);
    // A new flash within the three seconds after a closing one must not lose its effect halfway.
    keep();
    bNeedPlayOnLoadOK = !buff;
    if (!buff) return;
    restart();
    if (isDespawn) return_ = theSchedule().after(3, this, on<&VyActorBodyShieldBuff::Despawn>(this));
}
// Also reached from OnDestroy, when a scheduled return may still be pending; it is stopped first.
void VyActorBodyShieldBuff::Despawn() {
    HOT(Despawn);
    keep();
    giveBack();
}
// Leaves out the restart of the base: an effect fetched ahead of time just waits, unless a flash
// was already asked for.
void VyActorBodyShieldBuff::arrived(bool) {
    if (bNeedPlayOnLoadOK) OnPlay(false);
}
