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
    Ref<VyActorBuffBase> (*make)();
    const char* effect = "";
};
template<class T> Ref<VyActorBuffBase> one() { return make<T>(); }

using enum FeatureType;
const Kind kinds[] = {{STATE_Poisoning, one<VyActorPoisonBuff>},
                      {STATE_SpeedSlow, one<VyActorViscosityBuff>},
                      {STATE_Petrifaction, one<VyActorPetrificationBuff>},
                      {STATE_Mofadun, one<VyActorMagicShieldBuff>, "2004"},
                      {STATE_Fire, one<VyActorFireBuff>},
                      {STATE_Yinshen, one<VyActorStealthBuff>},
                      {STATE_HuTiDun, one<VyActorBodyShieldBuff>, "1010"},
                      {STATE_Thorns, one<VyActorBreakBuff>, "break"},
                      {STATE_Godbless, one<VyActorBlockBuff>, "block"},
                      {STATE_YUANSHEN1, one<VyActorBingDongBuff>, "6067"},
                      {STATE_YUANSHEN2, one<VyActorYuShiJuFenBuff>},
                      {STATE_YUANSHEN3, one<VyActorJinZhongZhaoBuff>},
                      {STATE_YUANSHEN4, one<VyActorRenZheWuDiBuff>, "6065"},
                      {STATE_YUANSHEN5, one<VyActorXueJiZhiRenBuff>, "6069"},
                      {STATE_JINGGANG, one<VyActorJingGangHuTiBuff>, "6074"},
                      {STATE_JINGLIZHILI, one<VyActorJinHunZhiLiBuff>, "6072"},
                      {STATE_WUJI, one<VyActorWuJiZhiLiBuff>, "6066"},
                      {STATE_XIEWANG, one<VyActorXieWangBiZhangBuff>, "6068"},
                      {STATE_FEIXUE, one<VyActorFeiXueZhiMaoBuff>, "6070"},
                      {STATE_KUANGZHANSHI, one<VyActorKuangZhanShiZhiXueBuff>, "6071"}};
const Kind* kindOf(FeatureType state) {
    const auto* found = std::ranges::find(kinds, state, &Kind::state);
    return found == std::end(kinds) ? nullptr : found;
}
}  // namespace

Ref<VyActorBuffBase> displayOf(FeatureType state) {
    const Kind* kind = kindOf(state);
    return kind ? kind->make() : nullptr;
}
const char* effectOf(FeatureType state) {
    const Kind* kind = kindOf(state);
    return kind ? kind->effect : "";
}

#define KIND(Name, State)                                  \
    DESCRIBE(Name) { READONLY(featureType, featureType); } \
    FeatureType Name::featureType() const {                \
        HOT(featureType);                                  \
        return State;                                      \
    }
KIND(VyActorViscosityBuff, STATE_SpeedSlow)
KIND(VyActorJinZhongZhaoBuff, STATE_YUANSHEN3)
KIND(VyActorFireBuff, STATE_Fire)
KIND(VyActorYuShiJuFenBuff, STATE_YUANSHEN2)
KIND(VyActorBingDongBuff, STATE_YUANSHEN1)
KIND(VyActorXueJiZhiRenBuff, STATE_YUANSHEN5)
KIND(VyActorJingGangHuTiBuff, STATE_JINGGANG)
KIND(VyActorJinHunZhiLiBuff, STATE_JINGLIZHILI)
KIND(VyActorXieWangBiZhangBuff, STATE_XIEWANG)
KIND(VyActorFeiXueZhiMaoBuff, STATE_FEIXUE)
KIND(VyActorKuangZhanShiZhiXueBuff, STATE_KUANGZHANSHI)
KIND(VyActorRenZheWuDiBuff, STATE_YUANSHEN4)
KIND(VyActorWuJiZhiLiBuff, STATE_WUJI)

// ---- Over at once ----

DESCRIBE(VyActorBreakBuff) { READONLY(featureType, featureType); }
FeatureType VyActorBreakBuff::featureType() const {
    HOT(featureType);
    return STATE_Thorns;
}
void VyActorBreakBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    OneShotBuff::AddBuff(boInitFeature);
    boBuffState = false;
}
DESCRIBE(VyActorBlockBuff) { READONLY(featureType, featureType); }
FeatureType VyActorBlockBuff::featureType() const {
    HOT(featureType);
    return STATE_Godbless;
}
void VyActorBlockBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    OneShotBuff::AddBuff(boInitFeature);
    boBuffState = false;
}

// ---- How the body looks ----

DESCRIBE(VyActorPoisonBuff) { READONLY(featureType, featureType); }
FeatureType VyActorPoisonBuff::featureType() const {
    HOT(featureType);
    return STATE_Poisoning;
}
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
void VyActorPoisonBuff::UpdateBuffState() {
    HOT(UpdateBuffState);
    if (smCtrl()) smCtrl()->setEnablePoisonColor(boBuffState && isSettingOn(PlayerGameSettingType::EffectPoison, true));
}
void VyActorPoisonBuff::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    if (o1.as<PlayerGameSettingType>() == PlayerGameSettingType::EffectPoison) UpdateBuffState();
}

DESCRIBE(VyActorPetrificationBuff) { READONLY(featureType, featureType); }
FeatureType VyActorPetrificationBuff::featureType() const {
    HOT(featureType);
    return STATE_Petrifaction;
}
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

DESCRIBE(VyActorStealthBuff) { READONLY(featureType, featureType); }
FeatureType VyActorStealthBuff::featureType() const {
    HOT(featureType);
    return STATE_Yinshen;
}
void VyActorStealthBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    VyActorBuffBase::AddBuff(boInitFeature);
    SetStealth(true);
}
/// Some places of a map hide who stands there.
void VyActorStealthBuff::RemoveBuff() {
    HOT(RemoveBuff);
    VyActorBuffBase::RemoveBuff();
    const auto where = actor ? actor->ActorBindData() : nullptr;
    if (!where || !VyGameMapMgr::Instance()->Check(where->grid, VyMapData::emMapGridType::_TranSparent_))
        SetStealth(false);
}
void VyActorStealthBuff::SetStealth(bool b) {
    HOT(SetStealth, b);
    const bool isOther = actor && actor->actorType() != emMapObjType::CRET_PLAYER;
    if (smCtrl()) smCtrl()->setAlpha(b || (VyActorBase::isSkill1002Storage && isOther) ? 0.5f : 1);
}

// ---- Shields ----

DESCRIBE(VyActorMagicShieldBuff) { READONLY(featureType, featureType); }
FeatureType VyActorMagicShieldBuff::featureType() const {
    HOT(featureType);
    return STATE_Mofadun;
}
static constexpr auto unwanted = MessageEventType::STR_DISAGREEDISPLAY2004EFFECT;

void VyActorMagicShieldBuff::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    LastingBuff::Init(value);
    bNormalShow = !PlayerPreference::Instance()->DisagreeDisplay2004Effect();
}
void VyActorMagicShieldBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    const auto change = on<&VyActorMagicShieldBuff::OnSettingChange>(this);
    Messenger::Instance()->RemoveEventListener(unwanted, change);
    Messenger::Instance()->AddEventListener(unwanted, change);
    LastingBuff::AddBuff(boInitFeature);
}
void VyActorMagicShieldBuff::RemoveBuff() {
    HOT(RemoveBuff);
    if (boBuffState)
        Messenger::Instance()->RemoveEventListener(unwanted, on<&VyActorMagicShieldBuff::OnSettingChange>(this));
    if (bindInfo) bindInfo->bNeedPlaySound = false;
    LastingBuff::RemoveBuff();
}
void VyActorMagicShieldBuff::OnSettingChange(bool b) {
    HOT(OnSettingChange, b);
    bNormalShow = !b;
}
void VyActorMagicShieldBuff::arrived(bool isQuiet) {  // C++ only
    const auto animators = buff->getInChildren<Animator>(true);
    if (isQuiet || animators.empty()) return;
    bindInfo = animators[0]->object()->getOrAdd<VyEffectAnimaStateBindInfo>();
    bindInfo->bNeedPlaySound = true;
    restart();
}

DESCRIBE(VyActorBodyShieldBuff) { READONLY(featureType, featureType); }
FeatureType VyActorBodyShieldBuff::featureType() const {
    HOT(featureType);
    return STATE_HuTiDun;
}
void VyActorBodyShieldBuff::Init(const Ref<VyActorBase>& value) {
    HOT(Init, value);
    EffectBuff::Init(value);
    load(true);
}
void VyActorBodyShieldBuff::AddBuff(bool boInitFeature) {
    HOT(AddBuff, boInitFeature);
    if (!boBuffState && !boInitFeature) OnPlay(false);
    EffectBuff::AddBuff(boInitFeature);
}
void VyActorBodyShieldBuff::RemoveBuff() {
    HOT(RemoveBuff);
    if (boBuffState) OnPlay(true);
    EffectBuff::RemoveBuff();
}
/// Who leaves doesn't flash.
void VyActorBodyShieldBuff::OnDestroy() {
    HOT(OnDestroy);
    boBuffState = bNeedPlayOnLoadOK = false;
    Despawn();
    actor = nullptr;
}
void VyActorBodyShieldBuff::keep() {  // C++ only
    if (return_) return_->stop();
    return_ = nullptr;
}
void VyActorBodyShieldBuff::OnPlay(bool isDespawn) {
    HOT(OnPlay, isDespawn);
    const bool wasHeard = buff && bNeedPlayOnLoadOK;  // only its effect is late
    if (!wasHeard) VySoundPlayerManager::Instance()->PlaySound(20008);
    keep();
    bNeedPlayOnLoadOK = !buff;
    if (!buff) return;
    restart();
    if (isDespawn) return_ = theSchedule().after(3, this, on<&VyActorBodyShieldBuff::Despawn>(this));
}
void VyActorBodyShieldBuff::Despawn() {
    HOT(Despawn);
    keep();
    giveBack();
}
void VyActorBodyShieldBuff::arrived(bool) {  // C++ only
    if (bNeedPlayOnLoadOK) OnPlay(false);
}
