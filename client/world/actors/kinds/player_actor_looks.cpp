// How the player's own character is seen.
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/user_info.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/dbqb_manager.hpp"
#include "client/world/map/map_manager.hpp"

// Takes in new features and changed settings for the player's own character, and answers which
// models it wears. RefreshFeature hands a record to the base class first and then to the user
// data, the animation states and the stall. The model getters return IDs or names as text and read
// the actor's current looks at each call, so nothing here has to be updated when clothes change.
// Clothes, weapon and hat give way to defaults by sex when simple models are in use.
void VyPlayerActor::RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) {
    HOT_OVERLOAD(RefreshFeature, feature, boInitFeature);
    VyActorBase::RefreshFeature(feature, boInitFeature);
    if (!feature) return;
    UserInfo::Instance()->m_zsLevel = feature->zhuansheng;
    if (mVyActorStateManager) mVyActorStateManager->OnRefreshFeature();
    VyBaseData::GetData<VySimpFeatureData>()->OnCreatureFeatureDataUpdate(feature);
    // Only the value 1 counts as keeping a stall. The booth and the event listener below both
    // follow this one flag and so appear and vanish together.
    const bool keepsStall = feature->isBaitanStatus == 1;
    if (trmBindData && trmBindData->boothRoot) trmBindData->boothRoot->setEnabled(keepsStall);
    SetMoveLocker(keepsStall);
    if (keepsStall) VyMsgEventProcessor::Instance()->AddListener(VyMsgEventProcessor::CustomStateType::BaiTan);
    else VyMsgEventProcessor::Instance()->RemoveListener(VyMsgEventProcessor::CustomStateType::BaiTan);
}
void VyPlayerActor::OnActorDataUpdate(SimpFeatureEventType type) {
    HOT(OnActorDataUpdate, type);
    VyActorBase::OnActorDataUpdate(type);
    VyBaseData::GetData<VySimpFeatureData>()->OnPlayerDataUpdate(type);
}
void VyPlayerActor::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    // Only the first value is read: it tells which setting has changed. The new state of the
    // setting is looked up where it is needed.
    const auto setting = o1.as<PlayerGameSettingType>();
    // Handing in the present arrow state again changes nothing about the target, but makes
    // SetArrowOrNot weigh it against the new setting.
    if (setting == PlayerGameSettingType::LockPrompt) SetArrowOrNot(isArrowState);
    if (setting == PlayerGameSettingType::BodyEffect) RefreshBodyEffect();
    if (setting == PlayerGameSettingType::ShowBeiShi) RefreshBeiShiEffect();
}
void VyPlayerActor::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    VyActorBase::SetArrowOrNot(arrow);
    // The base class hears the state as it was asked for, and the setting only decides what is
    // seen. With arrow true and LockPrompt off, the base gets true and showArrow gets false.
    showArrow(*this, arrow && isSettingOn(PlayerGameSettingType::LockPrompt));
}

// ---- What it wears ----

bool VyPlayerActor::usesSimpleModel() {
    // Either is enough: such a map brings the simple model even if the player has switched the
    // setting off.
    return isSettingOn(PlayerGameSettingType::SimplePlayerModel) || VyMapManager::Instance()->IsOrdinaryFeatureMap();
}
// Null if the data, its feature or the looks inside are missing, so that callers need a single
// test.
static Ref<msg::stSimpleFeature> looksOf(const VyActorBase& actor) {
    const auto data = actor.actorData();
    return data && data->feature ? data->feature->siFeature : nullptr;
}
std::string VyPlayerActor::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    const auto looks = looksOf(*this);
    // Tested before the simple model: as long as the looks are unknown the answer is empty, not
    // the default.
    if (!looks) return "";
    if (usesSimpleModel()) return GetClouthFeatureRootDefault();
    // With shizhuang 301 and dress 12, the result is "301" in fashion and "12" otherwise.
    return std::to_string(looks->IsFashion() ? looks->shizhuang : looks->dress);
}
std::string VyPlayerActor::GetWeaponFeatureRoot() {
    HOT(GetWeaponFeatureRoot);
    const auto looks = looksOf(*this);
    if (!looks) return "";
    if (usesSimpleModel()) return GetWeaponFeatureRootDefault();
    // Fashion shows no weapon of its own, hence the empty text. The simple model is tested first,
    // so a player in fashion still gets the default weapon there. The hat below follows the same
    // order.
    return looks->IsFashion() ? "" : std::to_string(looks->weapon);
}
std::string VyPlayerActor::GetDouliFeatureRoot() {
    HOT(GetDouliFeatureRoot);
    const auto looks = looksOf(*this);
    if (!looks) return "";
    if (usesSimpleModel()) return GetDouliFeatureRootDefault();
    return looks->IsFashion() ? "" : std::to_string(looks->douli);
}
std::string VyPlayerActor::GetShadowFeatureRoot() {
    HOT(GetShadowFeatureRoot);
    const auto looks = looksOf(*this);
    // Unlike the getters above, this never gives an empty text: unknown looks get the female
    // shadow.
    return looks && looks->sex() == emSexType::Male ? "shadowmale" : "shadowfemale";
}
static bool isMale(const VyPlayerActor& player) {
    const auto data = player.getActorDataForLua();
    // Reads the sex from the player's data and not from the looks. Without data the answer is
    // false, which leads to the female defaults.
    return data && data->sex == emSexType::Male;
}
std::string VyPlayerActor::GetClouthFeatureRootDefault() {
    HOT(GetClouthFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale(*this) ? usual->str_ClothIDDefault_Male : usual->str_ClothIDDefault_FeMale;
}
std::string VyPlayerActor::GetWeaponFeatureRootDefault() {
    HOT(GetWeaponFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale(*this) ? usual->str_WeaponIDDefault_Male : usual->str_WeaponIDDefault_FeMale;
}
std::string VyPlayerActor::GetDouliFeatureRootDefault() {
    HOT(GetDouliFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale(*this) ? usual->str_DouliIDDefault_Male : usual->str_DouliIDDefault_FeMale;
}

// ---- What happens to it ----

static void replay(const Link<Animator>& animation) {
    if (!animation) return;
    // An object that is already active wouldn't react to setActive(true). Switching it off first
    // makes the animation start from the beginning.
    animation->object()->setActive(false);
    animation->object()->setActive(true);
}
void VyPlayerActor::OnConvey() {
    HOT(OnConvey);
    if (trmBindData) replay(trmBindData->convey_Root);
    VySoundPlayerManager::Instance()->PlaySound(20004);
}
void VyPlayerActor::ShowPickEffect() {
    HOT(ShowPickEffect);
    const auto effect = trmBindData ? trmBindData->pickEffect.get() : nullptr;
    // An effect still under way is left to finish: at 0.4 nothing happens, from 1 on it starts
    // anew. Picking up several things quickly therefore doesn't keep throwing it back to its
    // start.
    if (effect && (!effect->object()->isActive() || effect->way() >= 1)) replay(trmBindData->pickEffect);
}
void VyPlayerActor::DoGhostShadow(bool bStart) {
    HOT(DoGhostShadow, bStart);
    if (ghostShadow) ghostShadow->Do(bStart);
}
