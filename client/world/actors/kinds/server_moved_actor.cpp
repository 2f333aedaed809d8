#include "server_moved_actor.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "engine/animation/tweens.hpp"

DESCRIBE(ServerMovedActor) {
    ABSTRACT(OnPlaySkill);
    OVERLOAD(RefreshFeature, const Ref<msg::stCretFeature>&, bool);
}

void ServerMovedActor::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    if (!mActorGridMoveCtrl) mActorGridMoveCtrl = GetOrAddCom<VyActorGridMoveCtrl>();
    if (!skillCom) skillCom = GetOrAddCom<VySkillCompnent>();
    VyActorBase::Init(actorData);
}
void ServerMovedActor::InitCom() {
    HOT(InitCom);
    mActorGridMoveCtrl->Init(this);
    skillCom->Init(this);
    skillCom->RegistEvent(on<&ServerMovedActor::OnPlaySkill>(this));
    VyActorBase::InitCom();
}
/// The actor lives again, where the server has it: its earlier steps and casts don't count any more.
void ServerMovedActor::ResetAllComponent() {
    HOT(ResetAllComponent);
    dropMoves();
    WarpToPos(actorBindData->gridServer, actorBindData->eFaceDir, true);
    VyActorBase::ResetAllComponent();
}
void ServerMovedActor::BreakMoveRet(Vector3 target, EFaceDir face) {
    HOT(BreakMoveRet, target, face);
    dropMoves();
    VyActorBase::BreakMoveRet(target, face);
    actorBindData->gridServer = actorBindData->grid;
    if (!IsDie()) DoBehavior(emBehavior::emIdle, false, true, nullptr);  // else it would go on walking on the spot
}
void ServerMovedActor::dropMoves() {  // C++ only
    theTweens().kill(object());
    mActorGridMoveCtrl->BreakMoveRet();
    moveRetQueue.clear();
    forgetCast();
}
void ServerMovedActor::OnRemoveFromMap() {
    HOT(OnRemoveFromMap);
    VyActorBase::OnRemoveFromMap();
    if (skillCom) skillCom->UnRegistEvent(on<&ServerMovedActor::OnPlaySkill>(this));
}
void ServerMovedActor::OnDespawn(bool isDisposeData) {
    HOT(OnDespawn, isDisposeData);
    if (mVyActorStateManager) mVyActorStateManager->UnLoadSprite();  // while it still has its body
    VyActorBase::OnDespawn(isDisposeData);
    if (mActorGridMoveCtrl) {
        mActorGridMoveCtrl->BreakMoveRet();
        mActorGridMoveCtrl->onMoveTarget.dropListeners();
    }
    moveRetQueue.clear();
    castInfo = nullptr;
}
bool ServerMovedActor::IsState(emStateType state) const {
    HOT(IsState, state);
    return mVyActorStateManager && mVyActorStateManager->IsState(state);
}
/// Players may choose not to see the dead.
bool ServerMovedActor::isHiddenBody() const {  // C++ only
    return IsDie() && isSettingOn(PlayerGameSettingType::HidePlayerBody);
}
void ServerMovedActor::InitVisible() {
    HOT(InitVisible);
    setVisible(!isHiddenBody());
}
/// A hidden actor goes on moving, but the pictures of its clothes are looked up only when it is seen again.
void ServerMovedActor::setVisible(bool visible) {
    HOT(setVisible, visible);
    const bool comesBack = visible && !m_bIsVisible;
    VyActorBase::setVisible(visible);
    if (comesBack && mVyActorStateManager) mVyActorStateManager->OnRefreshFeature();
}
void ServerMovedActor::RefreshFeature(const Ref<msg::stCretFeature>& feature, bool boInitFeature) {
    HOT_OVERLOAD(RefreshFeature, feature, boInitFeature);
    VyActorBase::RefreshFeature(feature, boInitFeature);
    if (feature && mVyActorStateManager) mVyActorStateManager->OnRefreshFeature();
}

/// Whether steps are still to come. It may be seen to walk a moment longer, but no step would release a cast then.
bool ServerMovedActor::isWalking() const {  // C++ only
    return mActorGridMoveCtrl->IsMove() || !moveRetQueue.empty();
}
void ServerMovedActor::castOnArrival(const Ref<VyEffectCastInfo>& info) {  // C++ only
    castInfo = info;
    mActorGridMoveCtrl->OnMoveQuickSwitch(true);
    mActorGridMoveCtrl->onMoveTarget.remove(on<&ServerMovedActor::OnMoveToTarget>(this));
    mActorGridMoveCtrl->onMoveTarget.add(on<&ServerMovedActor::OnMoveToTarget>(this));
}
void ServerMovedActor::OnMoveToTarget(int x, int y) {
    HOT(OnMoveToTarget, x, y);
    const auto info = castInfo;
    if (!info || ((info->posX || info->posY) && (info->posX != x || info->posY != y))) return;
    forgetCast();
    OnCastSkillDo(info);
}
void ServerMovedActor::forgetCast() {  // C++ only
    castInfo = nullptr;
    mActorGridMoveCtrl->onMoveTarget.remove(on<&ServerMovedActor::OnMoveToTarget>(this));
    mActorGridMoveCtrl->OnMoveQuickSwitch(false);
}
void ServerMovedActor::OnCastSkillDo(const Ref<VyEffectCastInfo>& info) {
    HOT(OnCastSkillDo, info);
    forgetCast();  // an older cast that still waits comes too late
    if (info->skillDir == EFaceDir::None) info->skillDir = actorBindData->eFaceDir;
    skillCom->CastSkill(info);
}
void ServerMovedActor::AddMoveInner() {
    HOT(AddMoveInner);
    if (moveRetQueue.empty()) return;
    const auto move = moveRetQueue.front();
    moveRetQueue.pop_front();
    mActorGridMoveCtrl->AddMove(move);
}
