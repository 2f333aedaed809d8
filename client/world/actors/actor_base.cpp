#include "actor_base.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyVisualBaseCom) {
    ABSTRACT(actorType, loadType, InitCom, ResetAllComponent, OnRemoveFromMap, DoBehavior, CheckBehavior);
}

DESCRIBE(VyActorBase) {
    ABSTRACT(ActorFilter);
    METHODS(Init, InitCom, ResetAllComponent, Loader, UnLoader, ReLoad, OnLoadOKInit, OnLoadOKInitCom, InitActorState,
            InitActorDispatcher, InitVisible, OnRemoveFromMap, OnDespawn, DoBehavior, CheckBehavior,
            BehaviorStateChecker, IsState, DoTurnTo, ProcessClickDispatcher, OnCastSkill, SetEffectOnHit, AddMove,
            BreakMoveRet, RefreshNewFeature, OnAlive, OnActorDeadthDo, OnActorDataUpdate, OnActorMove, UpdateGridPos,
            SetGridServer, MoveSpeedRatio, OnLayerGroupUpdate, SortRenderLayer, ShowShadowOrNot, IsRangeIn,
            OnSkill1002StorageUpdate, ShowColor, SetMaterialLightColor, RefreshBodyEffect, RefreshBeiShiEffect,
            RefreshBeiShiToward, ReFindShader, SetShadowOrNot, LoadHUDCheck, LoadHUD, UnLoadHUD, SetHUDVisible,
            SetHudHpVisible, SetDispatcherIsActive, SetArrowOrNot, OnSelected, OnAttackedOrNot, UpdateMinMap,
            OnPlayerSettingValueChange, GetFeatureID, GetClouthFeatureRoot, GetWeaponFeatureRoot, GetDouliFeatureRoot,
            GetClouthFeatureRootDefault, GetDouliFeatureRootDefault, GetWeaponFeatureRootDefault,
            GetWingFeatureRootDefault, GetShadowFeatureRootDefault, GetWingFeatureRoot, GetShadowFeatureRoot, Process,
            ClearPhase);
    OVERLOAD(RefreshFeature, const Ref<msg::stCretFeature>&, bool);
    OVERLOAD(RefreshFeature);
    OVERLOAD(RefreshFeature, emMapObjType);
    OVERLOAD(WarpToPos, GridIndex, EFaceDir, bool);
    OVERLOAD(WarpToPos, Vector3, EFaceDir, bool);
    READONLY(PosIgnorZ, PosIgnorZ);
    READONLY(InSafeZone, InSafeZone);
    PROPERTY(Visible, Visible, setVisible);
    OVERLOAD(SetActorTransColor);
    OVERLOAD(SetActorTransColor, GridIndex);
    PROPERTY(actorData, actorData, setActorData);
    READONLY(ActorBindData, ActorBindData);
    READONLY(TrmBindData, TrmBindData);
    READONLY(BuffCtrl, BuffCtrl);
    READONLY(smCtrl, smCtrl);
    READONLY(CurveCom, CurveCom);
    READONLY(IsDie, IsDie);
    READONLY(Is3DModel, Is3DModel);
    READONLY(Phase, Phase);
    STATICS(isSkill1002Storage);
}

void VyActorBase::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    logOnce("VyActorBase::Init isn't built yet");
}
void VyActorBase::InitCom() {
    HOT(InitCom);
    logOnce("VyActorBase::InitCom isn't built yet");
}
void VyActorBase::ResetAllComponent() {
    HOT(ResetAllComponent);
    logOnce("VyActorBase::ResetAllComponent isn't built yet");
}
void VyActorBase::Loader() {
    HOT(Loader);
    logOnce("VyActorBase::Loader isn't built yet");
}
void VyActorBase::UnLoader() {
    HOT(UnLoader);
    logOnce("VyActorBase::UnLoader isn't built yet");
}
void VyActorBase::ReLoad() {
    HOT(ReLoad);
    logOnce("VyActorBase::ReLoad isn't built yet");
}
void VyActorBase::OnLoadOKInit(const Ref<SceneObject>& g) {
    HOT(OnLoadOKInit, g);
    logOnce("VyActorBase::OnLoadOKInit isn't built yet");
}
void VyActorBase::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    logOnce("VyActorBase::OnLoadOKInitCom isn't built yet");
}
void VyActorBase::InitActorState() {
    HOT(InitActorState);
    logOnce("VyActorBase::InitActorState isn't built yet");
}
void VyActorBase::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    logOnce("VyActorBase::InitActorDispatcher isn't built yet");
}
void VyActorBase::InitVisible() {
    HOT(InitVisible);
    logOnce("VyActorBase::InitVisible isn't built yet");
}
void VyActorBase::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    logOnce("VyActorBase::OnRemoveFromMap isn't built yet");
}
void VyActorBase::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    logOnce("VyActorBase::OnDespawn isn't built yet");
}
bool VyActorBase::DoBehavior(emBehavior behavior, bool inAnyCase, bool bCheck, const Ref<BehaviorParams>& args) {
    HOT(DoBehavior, behavior, inAnyCase, bCheck, args);
    logOnce("VyActorBase::DoBehavior isn't built yet");
    return {};
}
bool VyActorBase::CheckBehavior(emBehavior behavior, const Ref<BehaviorParams>& args) {
    HOT(CheckBehavior, behavior, args);
    logOnce("VyActorBase::CheckBehavior isn't built yet");
    return {};
}
bool VyActorBase::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    return true;
}
bool VyActorBase::IsState(emStateType state) const {
    HOT(IsState, state);
    return false;
}
void VyActorBase::DoTurnTo(EFaceDir face) { HOT(DoTurnTo, face); }
void VyActorBase::ProcessClickDispatcher() {
    HOT(ProcessClickDispatcher);
    logOnce("VyActorBase::ProcessClickDispatcher isn't built yet");
}
void VyActorBase::OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo) {
    HOT(OnCastSkill, castInfo, nPlaySkillEffect, isSplitDo);
    logOnce("VyActorBase::OnCastSkill isn't built yet");
}
void VyActorBase::SetEffectOnHit(bool isShakeDo, bool isPlayHitEffect) {
    HOT(SetEffectOnHit, isShakeDo, isPlayHitEffect);
}
void VyActorBase::AddMove(const Ref<msg::stCretMoveRet>& move) {
    HOT(AddMove, move);
    logOnce("VyActorBase::AddMove isn't built yet");
}
void VyActorBase::BreakMoveRet(Vector3 target, EFaceDir face) {
    HOT(BreakMoveRet, target, face);
    logOnce("VyActorBase::BreakMoveRet isn't built yet");
}
void VyActorBase::RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) {
    HOT_OVERLOAD(RefreshFeature, feature, boInitFeature);
    logOnce("VyActorBase::RefreshFeature isn't built yet");
}
void VyActorBase::RefreshFeature() {
    HOT_OVERLOAD(RefreshFeature);
    logOnce("VyActorBase::RefreshFeature isn't built yet");
}
void VyActorBase::RefreshFeature(emMapObjType objType) {
    HOT_OVERLOAD(RefreshFeature, objType);
    logOnce("VyActorBase::RefreshFeature isn't built yet");
}
void VyActorBase::RefreshNewFeature(const Ref<msg::stFeatureExtension>& feature, bool boInitFeature) {
    HOT(RefreshNewFeature, feature, boInitFeature);
    logOnce("VyActorBase::RefreshNewFeature isn't built yet");
}
void VyActorBase::OnAlive() {
    HOT(OnAlive);
    logOnce("VyActorBase::OnAlive isn't built yet");
}
void VyActorBase::OnActorDeadthDo() {
    HOT(OnActorDeadthDo);
    logOnce("VyActorBase::OnActorDeadthDo isn't built yet");
}
void VyActorBase::OnActorDataUpdate(SimpFeatureEventType type) {
    HOT(OnActorDataUpdate, type);
    logOnce("VyActorBase::OnActorDataUpdate isn't built yet");
}
void VyActorBase::WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, grid, face, bNeedWarpPos);
    logOnce("VyActorBase::WarpToPos isn't built yet");
}
void VyActorBase::WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, pos, face, bNeedWarpPos);
    logOnce("VyActorBase::WarpToPos isn't built yet");
}
void VyActorBase::OnActorMove() {
    HOT(OnActorMove);
    logOnce("VyActorBase::OnActorMove isn't built yet");
}
void VyActorBase::UpdateGridPos(GridIndex grid) {
    HOT(UpdateGridPos, grid);
    logOnce("VyActorBase::UpdateGridPos isn't built yet");
}
void VyActorBase::SetGridServer(int ncurX, int ncurY) {
    HOT(SetGridServer, ncurX, ncurY);
    logOnce("VyActorBase::SetGridServer isn't built yet");
}
Vector3 VyActorBase::PosIgnorZ() {
    HOT(PosIgnorZ);
    logOnce("VyActorBase::PosIgnorZ isn't built yet");
    return {};
}
bool VyActorBase::InSafeZone() {
    HOT(InSafeZone);
    logOnce("VyActorBase::InSafeZone isn't built yet");
    return {};
}
float VyActorBase::MoveSpeedRatio() const {
    HOT(MoveSpeedRatio);
    return 1;
}
bool VyActorBase::Visible() const {
    HOT(Visible);
    return m_bIsVisible;
}
void VyActorBase::setVisible(bool visible) {
    HOT(setVisible, visible);
    logOnce("VyActorBase::setVisible isn't built yet");
}
void VyActorBase::OnLayerGroupUpdate() {
    HOT(OnLayerGroupUpdate);
    logOnce("VyActorBase::OnLayerGroupUpdate isn't built yet");
}
void VyActorBase::SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) {
    HOT(SortRenderLayer, oldGrid, boLossLayer, reCalcLayer);
    logOnce("VyActorBase::SortRenderLayer isn't built yet");
}
void VyActorBase::ShowShadowOrNot() {
    HOT(ShowShadowOrNot);
    logOnce("VyActorBase::ShowShadowOrNot isn't built yet");
}
bool VyActorBase::IsRangeIn() {
    HOT(IsRangeIn);
    return false;
}
void VyActorBase::OnSkill1002StorageUpdate(bool b) {
    HOT(OnSkill1002StorageUpdate, b);
    logOnce("VyActorBase::OnSkill1002StorageUpdate isn't built yet");
}
void VyActorBase::SetActorTransColor() {
    HOT_OVERLOAD(SetActorTransColor);
    logOnce("VyActorBase::SetActorTransColor isn't built yet");
}
void VyActorBase::SetActorTransColor(GridIndex grid) {
    HOT_OVERLOAD(SetActorTransColor, grid);
    logOnce("VyActorBase::SetActorTransColor isn't built yet");
}
void VyActorBase::ShowColor(bool isTrans) {
    HOT(ShowColor, isTrans);
    logOnce("VyActorBase::ShowColor isn't built yet");
}
void VyActorBase::SetMaterialLightColor(bool value) {
    HOT(SetMaterialLightColor, value);
    logOnce("VyActorBase::SetMaterialLightColor isn't built yet");
}
void VyActorBase::RefreshBodyEffect() {
    HOT(RefreshBodyEffect);
    logOnce("VyActorBase::RefreshBodyEffect isn't built yet");
}
void VyActorBase::RefreshBeiShiEffect() {
    HOT(RefreshBeiShiEffect);
    logOnce("VyActorBase::RefreshBeiShiEffect isn't built yet");
}
void VyActorBase::RefreshBeiShiToward(EFaceDir face) {
    HOT(RefreshBeiShiToward, face);
    logOnce("VyActorBase::RefreshBeiShiToward isn't built yet");
}
void VyActorBase::ReFindShader() { HOT(ReFindShader); }
void VyActorBase::SetShadowOrNot(bool value) { HOT(SetShadowOrNot, value); }
bool VyActorBase::LoadHUDCheck() {
    HOT(LoadHUDCheck);
    return true;
}
void VyActorBase::LoadHUD() {
    HOT(LoadHUD);
    logOnce("VyActorBase::LoadHUD isn't built yet");
}
void VyActorBase::UnLoadHUD() {
    HOT(UnLoadHUD);
    logOnce("VyActorBase::UnLoadHUD isn't built yet");
}
void VyActorBase::SetHUDVisible(bool visible) {
    HOT(SetHUDVisible, visible);
    logOnce("VyActorBase::SetHUDVisible isn't built yet");
}
void VyActorBase::SetHudHpVisible(bool visible) {
    HOT(SetHudHpVisible, visible);
    logOnce("VyActorBase::SetHudHpVisible isn't built yet");
}
void VyActorBase::SetDispatcherIsActive(bool active) {
    HOT(SetDispatcherIsActive, active);
    logOnce("VyActorBase::SetDispatcherIsActive isn't built yet");
}
void VyActorBase::SetArrowOrNot(bool arrow) {
    HOT(SetArrowOrNot, arrow);
    isArrowState = arrow;
}
void VyActorBase::OnSelected(bool selected) {
    HOT(OnSelected, selected);
    isSelected = selected;
}
void VyActorBase::OnAttackedOrNot(bool attacked) {
    HOT(OnAttackedOrNot, attacked);
    logOnce("VyActorBase::OnAttackedOrNot isn't built yet");
}
void VyActorBase::UpdateMinMap(emMinMapType type, emMapObjType actType, const Ref<VyActorDataBase>& info) {
    HOT(UpdateMinMap, type, actType, info);
    logOnce("VyActorBase::UpdateMinMap isn't built yet");
}
void VyActorBase::OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) {
    HOT(OnPlayerSettingValueChange, o1, o2, o3);
}
std::string VyActorBase::GetFeatureID() {
    HOT(GetFeatureID);
    logOnce("VyActorBase::GetFeatureID isn't built yet");
    return {};
}
std::string VyActorBase::GetClouthFeatureRoot() {
    HOT(GetClouthFeatureRoot);
    return {};
}
std::string VyActorBase::GetWeaponFeatureRoot() {
    HOT(GetWeaponFeatureRoot);
    return {};
}
std::string VyActorBase::GetDouliFeatureRoot() {
    HOT(GetDouliFeatureRoot);
    return {};
}
std::string VyActorBase::GetClouthFeatureRootDefault() {
    HOT(GetClouthFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetDouliFeatureRootDefault() {
    HOT(GetDouliFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWeaponFeatureRootDefault() {
    HOT(GetWeaponFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWingFeatureRootDefault() {
    HOT(GetWingFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetShadowFeatureRootDefault() {
    HOT(GetShadowFeatureRootDefault);
    return {};
}
std::string VyActorBase::GetWingFeatureRoot() {
    HOT(GetWingFeatureRoot);
    return {};
}
std::string VyActorBase::GetShadowFeatureRoot() {
    HOT(GetShadowFeatureRoot);
    return {};
}
Ref<VyActorDataBase> VyActorBase::actorData() const {
    HOT(actorData);
    return data;
}
void VyActorBase::setActorData(const Ref<VyActorDataBase>& value) {
    HOT(setActorData, value);
    data = value;
}
Ref<VyActorBindData> VyActorBase::ActorBindData() const {
    HOT(ActorBindData);
    return actorBindData;
}
Ref<VyActorTrmBindData> VyActorBase::TrmBindData() const {
    HOT(TrmBindData);
    return trmBindData;
}
Ref<VyActorBuffCtrl> VyActorBase::BuffCtrl() const {
    HOT(BuffCtrl);
    return buffCtrl;
}
Ref<VyCharacterSMCtrlBase> VyActorBase::smCtrl() const {
    HOT(smCtrl);
    return mSMCtrl;
}
Ref<VyActorAnimationCurveCom> VyActorBase::CurveCom() const {
    HOT(CurveCom);
    return curveCom;
}
bool VyActorBase::IsDie() const {
    HOT(IsDie);
    return !data || data->nowHP == 0;
}
bool VyActorBase::Is3DModel() const {
    HOT(Is3DModel);
    return trmBindData && trmBindData->body3d;
}
int VyActorBase::Phase() const {
    HOT(Phase);
    return phase;
}
void VyActorBase::Process() {
    HOT(Process);
    phase = 1 - phase;
}
void VyActorBase::ClearPhase() {
    HOT(ClearPhase);
    phase = 0;
}
