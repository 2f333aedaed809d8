#include "actor_base.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyVisualBaseCom) { ABSTRACT(actorType, ResetAllComponent); }

DESCRIBE(VyActorBase) {
    METHODS(ResetAllComponent, Init, AddMove, BreakMoveRet, RefreshFeature, RefreshNewFeature, OnAlive, OnActorDeadthDo,
            OnCastSkill, OnActorDataUpdate, ProcessClickDispatcher, IsState, BehaviorStateChecker, ActorFilter,
            OnSelected, OnAttackedOrNot, SetHUDVisible);
    READONLY(IsDie, IsDie);
    PROPERTY(Visible, Visible, setVisible);
    OVERLOAD(WarpToPos, GridIndex, EFaceDir, bool);
    OVERLOAD(WarpToPos, Vector3, EFaceDir, bool);
}

void VyActorBase::ResetAllComponent() {
    HOT(ResetAllComponent);
    logOnce("VyActorBase::ResetAllComponent isn't built yet");
}
void VyActorBase::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    logOnce("VyActorBase::Init isn't built yet");
}
bool VyActorBase::IsDie() const {
    HOT(IsDie);
    return !data || data->nowHP == 0;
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
    HOT(RefreshFeature, feature, boInitFeature);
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
void VyActorBase::OnCastSkill(const Ref<VyEffectCastInfo>& castInfo, bool nPlaySkillEffect, bool isSplitDo) {
    HOT(OnCastSkill, castInfo, nPlaySkillEffect, isSplitDo);
    logOnce("VyActorBase::OnCastSkill isn't built yet");
}
void VyActorBase::OnActorDataUpdate(SimpFeatureEventType type) {
    HOT(OnActorDataUpdate, type);
    logOnce("VyActorBase::OnActorDataUpdate isn't built yet");
}
void VyActorBase::ProcessClickDispatcher() {
    HOT(ProcessClickDispatcher);
    logOnce("VyActorBase::ProcessClickDispatcher isn't built yet");
}
bool VyActorBase::IsState(emStateType state) const {
    HOT(IsState, state);
    return false;
}
bool VyActorBase::BehaviorStateChecker(emBehavior behavior) {
    HOT(BehaviorStateChecker, behavior);
    return true;
}
bool VyActorBase::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyActorBase::ActorFilter isn't built yet");
    return {};
}
void VyActorBase::WarpToPos(GridIndex grid, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, grid, face, bNeedWarpPos);
    logOnce("VyActorBase::WarpToPos isn't built yet");
}
void VyActorBase::WarpToPos(Vector3 pos, EFaceDir face, bool bNeedWarpPos) {
    HOT_OVERLOAD(WarpToPos, pos, face, bNeedWarpPos);
    logOnce("VyActorBase::WarpToPos isn't built yet");
}
void VyActorBase::OnSelected(bool selected) { HOT(OnSelected, selected); }
void VyActorBase::OnAttackedOrNot(bool attacked) {
    HOT(OnAttackedOrNot, attacked);
    logOnce("VyActorBase::OnAttackedOrNot isn't built yet");
}
bool VyActorBase::Visible() const {
    HOT(Visible);
    return m_bIsVisible;
}
void VyActorBase::setVisible(bool visible) {
    HOT(setVisible, visible);
    m_bIsVisible = visible;
}
void VyActorBase::SetHUDVisible(bool visible) {
    HOT(SetHUDVisible, visible);
    logOnce("VyActorBase::SetHUDVisible isn't built yet");
}
