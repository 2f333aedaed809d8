#include "player_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyPlayerActor) {
    OVERLOAD(OnCastSkill, u32, bool, const Ref<VyActorBase>&);
    METHODS(getActorDataForLua, MoveToTarget, BreakToTarget, ClearMoveData, ClearRecordVisitCache, ForceFindPath,
            SetMoveLocker, OnConvey, OnRefreshAttackActor, UpdateGoldData);
    READONLY(Instance, Instance);
    READONLY(actorType, actorType);
    READONLY(IsLock, IsLock);
    READONLY(IsMoveState, IsMoveState);
}

Ref<VyPlayerActor> VyPlayerActor::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
emMapObjType VyPlayerActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PLAYER;
}
Ref<VyPlayerActorData> VyPlayerActor::getActorDataForLua() const {
    HOT(getActorDataForLua);
    return data.as<VyPlayerActorData>();
}
void VyPlayerActor::MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack,
                                 bool shouldShowClick, const OnFailed& onMoveFailed, bool bNeedFaceToTarget,
                                 bool boForceMove, bool bRevise) {
    HOT(MoveToTarget, gridTarget, offsetRatio, onNextFinishdCallBack, shouldShowClick, onMoveFailed, bNeedFaceToTarget,
        boForceMove, bRevise);
    logOnce("VyPlayerActor::MoveToTarget isn't built yet");
}
void VyPlayerActor::BreakToTarget(const OnStep& onBreakCallBack, bool boNeedClearCallBack) {
    HOT(BreakToTarget, onBreakCallBack, boNeedClearCallBack);
    logOnce("VyPlayerActor::BreakToTarget isn't built yet");
}
void VyPlayerActor::ClearMoveData(bool bDeepClearData, bool boNeedClearCallBack) {
    HOT(ClearMoveData, bDeepClearData, boNeedClearCallBack);
    logOnce("VyPlayerActor::ClearMoveData isn't built yet");
}
void VyPlayerActor::ClearRecordVisitCache() {
    HOT(ClearRecordVisitCache);
    logOnce("VyPlayerActor::ClearRecordVisitCache isn't built yet");
}
void VyPlayerActor::ForceFindPath() {
    HOT(ForceFindPath);
    logOnce("VyPlayerActor::ForceFindPath isn't built yet");
}
void VyPlayerActor::SetMoveLocker(bool bLocker) {
    HOT(SetMoveLocker, bLocker);
    logOnce("VyPlayerActor::SetMoveLocker isn't built yet");
}
bool VyPlayerActor::IsLock() const {
    HOT(IsLock);
    logOnce("VyPlayerActor::IsLock isn't built yet");
    return {};
}
bool VyPlayerActor::IsMoveState() const {
    HOT(IsMoveState);
    logOnce("VyPlayerActor::IsMoveState isn't built yet");
    return {};
}
void VyPlayerActor::OnConvey() {
    HOT(OnConvey);
    logOnce("VyPlayerActor::OnConvey isn't built yet");
}
void VyPlayerActor::OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor) {
    HOT_OVERLOAD(OnCastSkill, skillID, isMoveSkill, actor);
    logOnce("VyPlayerActor::OnCastSkill isn't built yet");
}
void VyPlayerActor::OnRefreshAttackActor(u32 id) {
    HOT(OnRefreshAttackActor, id);
    logOnce("VyPlayerActor::OnRefreshAttackActor isn't built yet");
}
void VyPlayerActor::UpdateGoldData() {
    HOT(UpdateGoldData);
    logOnce("VyPlayerActor::UpdateGoldData isn't built yet");
}
