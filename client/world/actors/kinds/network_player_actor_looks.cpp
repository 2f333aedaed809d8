// How other players are seen.
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/kinds/network_player_actor.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/network_actor_creater.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"

static bool usesSimpleModel() {
    // Either the player's setting or the map alone is enough to put everyone into the default
    // looks.
    return isSettingOn(PlayerGameSettingType::SimplePlayerModel) || VyMapManager::Instance()->IsOrdinaryFeatureMap();
}

// ---- Whether ----

void VyNetworkPlayerActor::InitVisible() {
    HOT(InitVisible);
    if (!data) return;
    // Only fighters with a master fall under this preference; one without a master stays visible.
    // The isFighter() test comes first, so the feature is read for fighters alone.
    const bool isUnwanted =
        isFighter() && data->feature->dwMasterTmpID && PlayerPreference::Instance()->DisagreeDisplayZhanShen();
    setVisible(!isUnwanted && !isHiddenBody());
}
void VyNetworkPlayerActor::setVisible(bool visible) {
    HOT(setVisible, visible);
    // Compared before the base call, which may change m_bIsVisible and so hide the difference.
    const bool isChanged = visible != m_bIsVisible;
    ServerMovedActor::setVisible(visible);
    if (!isChanged || !data) return;
    // Appearing is always reported, disappearing only for an actor with isNormalShow. OnDespawn
    // uses the same condition, so an actor that is already hidden isn't reported again there.
    if (visible) VyNetWorkActorCreater::OnVisible(this);
    else if (data->isNormalShow) VyNetWorkActorCreater::OnDisVisible();
}
bool VyNetworkPlayerActor::IsRangeIn() {
    HOT(IsRangeIn);
    const auto player = VyPlayerActor::Instance();
    // Without a player there is nothing to measure from, and the answer is false. Otherwise the
    // two grid squares are compared, not the exact positions.
    return player && VyCommonHander::IsInRange(actorBindData->grid, player->ActorBindData()->grid,
                                               GameConst::_Instance()->m_ShowShadowOrNotDis, false);
}
void VyNetworkPlayerActor::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
    const auto setting = o1.as<PlayerGameSettingType>();
    // This setting concerns bodies, so the living are left as they are.
    if (setting == PlayerGameSettingType::HidePlayerBody && IsDie()) InitVisible();
    // Passes the remembered wish again, and SetArrowOrNot weighs it against the new value of the
    // setting.
    if (setting == PlayerGameSettingType::LockPrompt) SetArrowOrNot(isArrowState);
    if (setting == PlayerGameSettingType::BodyEffect) RefreshBodyEffect();
    if (setting == PlayerGameSettingType::ShowBeiShi) RefreshBeiShiEffect();
}

// ---- What it wears. Empty: nothing is drawn ----

bool VyNetworkPlayerActor::isHiddenBySettings() const {
    if (isSettingOn(PlayerGameSettingType::BlockNetPlayer)) return true;
    // Missing looks count as hidden. The methods below rely on this: once it has returned false,
    // they read data->feature->siFeature without another test.
    if (!data || !data->feature || !data->feature->siFeature) return true;
    return isFriend(*this) && isSettingOn(PlayerGameSettingType::BlockFriend);  // last, since a script answers
}
std::string VyNetworkPlayerActor::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    // The order matters, since isHiddenBySettings() is what makes sure that data isn't null before
    // isNormalShow is read.
    if (isHiddenBySettings() || !data->isNormalShow || !Visible()) return "";
    if (usesSimpleModel()) return GetClouthFeatureRootDefault();
    const auto looks = data->feature->siFeature;
    // With shizhuang 12 and dress 3, a fashion gives "12" and ordinary clothes give "3".
    return std::to_string(looks->IsFashion() ? looks->shizhuang : looks->dress);
}
std::string VyNetworkPlayerActor::GetWeaponFeatureRoot() {
    HOT(GetWeaponFeatureRoot);
    if (isHiddenBySettings() || !data->isNormalShow || !Visible()) return "";
    // A fighter with a master loses its weapon under the same preference that hides it in
    // InitVisible.
    if (data->feature->dwMasterTmpID && PlayerPreference::Instance()->DisagreeDisplayZhanShen()) return "";
    if (usesSimpleModel()) return GetWeaponFeatureRootDefault();
    const auto looks = data->feature->siFeature;
    // A fashion is drawn without the weapon. The simple model is chosen before this, so there the
    // default weapon appears even with a fashion.
    return looks->IsFashion() ? "" : std::to_string(looks->weapon);
}
std::string VyNetworkPlayerActor::GetDouliFeatureRoot() {
    HOT(GetDouliFeatureRoot);
    if (isHiddenBySettings()) return "";
    if (usesSimpleModel()) return GetDouliFeatureRootDefault();
    const auto looks = data->feature->siFeature;
    return looks->IsFashion() ? "" : std::to_string(looks->douli);
}
bool VyNetworkPlayerActor::isMale() const {
    // False also when the looks aren't known, so the default names below fall back to the female
    // ones.
    return data && data->feature && data->feature->siFeature && data->feature->siFeature->sex() == emSexType::Male;
}
std::string VyNetworkPlayerActor::GetShadowFeatureRoot() {
    HOT(GetShadowFeatureRoot);
    // The same fallback as in isMale(), written out because the next line already reads data.
    if (!data) return "shadowfemale";
    if (!data->isNormalShow || isFighter() || PlayerPreference::Instance()->DisagreeDisplayZhanShen()) return "";
    return isMale() ? "shadowmale" : "shadowfemale";
}
std::string VyNetworkPlayerActor::GetClouthFeatureRootDefault() {
    HOT(GetClouthFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale() ? usual->str_ClothIDDefault_Male : usual->str_ClothIDDefault_FeMale;
}
std::string VyNetworkPlayerActor::GetWeaponFeatureRootDefault() {
    HOT(GetWeaponFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale() ? usual->str_WeaponIDDefault_Male : usual->str_WeaponIDDefault_FeMale;
}
std::string VyNetworkPlayerActor::GetDouliFeatureRootDefault() {
    HOT(GetDouliFeatureRootDefault);
    const auto usual = GameConst::_Instance();
    return isMale() ? usual->str_DouliIDDefault_Male : usual->str_DouliIDDefault_FeMale;
}
void VyNetworkPlayerActor::RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) {
    HOT_OVERLOAD(RefreshFeature, feature, boInitFeature);
    // The base takes the new feature first, so that those told by OnActorDataUpdate find it in
    // place.
    ServerMovedActor::RefreshFeature(feature, boInitFeature);
    if (!feature) return;
    OnActorDataUpdate(SimpFeatureEventType::emCreatureFeature);
    // The booth is shown for a status of exactly 1 and switched off for any other value, so
    // closing the stall needs no call of its own.
    if (trmBindData && trmBindData->boothRoot) trmBindData->boothRoot->setEnabled(feature->isBaitanStatus == 1);
}

// ---- Marks ----

void VyNetworkPlayerActor::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    // The base gets the wish as it came, and only the drawing depends on LockPrompt. An arrow held
    // back by the setting can therefore appear once the setting is switched on.
    VyActorBase::SetArrowOrNot(arrow);
    showArrow(*this, arrow && isSettingOn(PlayerGameSettingType::LockPrompt));
}
void VyNetworkPlayerActor::OnSelected(bool selected) {
    HOT(OnSelected, selected);
    // Asked before the base call, so isSelected still has its earlier value: a selection reaches
    // the HUD only if the actor was selected already. A deselection always reaches it.
    if (mHUDCtrl && (!selected || isSelected)) mHUDCtrl->OnSelected(selected);
    VyActorBase::OnSelected(selected);
}
void VyNetworkPlayerActor::OnAttackedOrNot(bool attacked) {
    HOT(OnAttackedOrNot, attacked);
    VyActorBase::OnAttackedOrNot(attacked);
    // A fighter without a master shows its HUD on either value of attacked, so the end of an
    // attack doesn't hide it here.
    if (isFighter() && !data->feature->dwMasterTmpID) SetHUDVisible(true);
}
void VyNetworkPlayerActor::OnActorMove() {
    HOT(OnActorMove);
    // Most steps of a walk stay within one square and end here. Beyond this line the actor stands
    // on a square other than the stored one.
    if (VyGameMapMgr::Instance()->Pos2Grid(transform()->position()) == actorBindData->grid) return;
    // The stored grid is still the square being left, so the footprint falls behind the actor.
    // That is why the base's OnActorMove comes last.
    if (footGhostFlag && data && data->feature)
        MoveFootGhost(actorBindData->grid, actorBindData->eFaceDir, actorBindData->sortLayerBase,
                      data->feature->bufftitle);
    // Skipping a footprint lasts for one change of square only.
    footGhostFlag = true;
    VyActorBase::OnActorMove();
}
void VyNetworkPlayerActor::MoveFootGhost(GridIndex grid, EFaceDir face, int baseLayer, int effectID) {
    HOT(MoveFootGhost, grid, face, baseLayer, effectID);
    footprint(grid, face, baseLayer, effectID);
}
