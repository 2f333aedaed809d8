/*
 * Gives the player's character its identity and puts its calls and properties within reach by name
 * through DESCRIBE. Instance turns the weak instance_ into a reference, which the creaters and the
 * manager use to reach the player without an id; actorType and loadType answer with constants, and
 * getActorDataForLua narrows the actor's data to the player's type. The walking, steering and
 * fighting methods only log here and touch no field themselves; those that owe a result return a
 * value-initialised one.
 */
#include "player_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/presentation/effect_cast_info.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

// Names with a single signature go into METHODS. An overloaded name needs OVERLOAD with its
// parameter types, because the bare name wouldn't tell the compiler which function is meant. A
// changed signature therefore has to be changed here too.
DESCRIBE(VyPlayerActor) {
    METHODS(getActorDataForLua, ActorFilter, ClearData, UpdateGoldData, BreakToTarget, ClearMoveData,
            ClearRecordVisitCache, ForceFindPath, SetMoveLocker, IsReachTargetPos, StartCollideLocker, OnMoveStart,
            OnMoveStartImmediately, OnMoveUpdate, OnMoveStop, CastSkillEffect, OnRefreshSelect, OnRefreshAttackActor,
            OnConvey, ShowPickEffect, DoGhostShadow);
    // The header pulls the base's OnCastSkill into this class with a using-declaration, so the
    // name stands for several functions; these types pick the one with three parameters.
    OVERLOAD(OnCastSkill, u32, bool, const Ref<VyActorBase>&);
    READONLY(Instance, Instance);
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
    // The two MoveToTarget forms differ in more than the target. This one takes eight parameters
    // and has the bool before the failure callback; the Vector3 one takes seven and has the
    // failure callback first. Default values in the header aren't part of a signature, so each
    // parameter is listed.
    OVERLOAD(MoveToTarget, GridIndex, int, const OnStep&, bool, const OnFailed&, bool, bool, bool);
    OVERLOAD(MoveToTarget, Vector3, int, const OnStep&, const OnFailed&, bool, bool, bool);
    // The one entry here with a setter; the READONLY ones can't be assigned by name.
    PROPERTY(M_TheLastGridMoveCache, M_TheLastGridMoveCache, setM_TheLastGridMoveCache);
    READONLY(IsLock, IsLock);
    READONLY(IsMoveState, IsMoveState);
    READONLY(IsMoveETCUpdate, IsMoveETCUpdate);
}

// Null once the character is gone, since instance_ doesn't keep it alive. Callers test the result
// before they use it, as OnCreateOK and ClearActor do.
Ref<VyPlayerActor> VyPlayerActor::Instance() {
    // HOT_STATIC stands where HOT would in a member function, as a static function has no object
    // to hand on.
    HOT_STATIC(Instance);
    return instance_.get();
}
// OnVisibleLimit relies on this value: it counts the player among those visible on a cell but
// doesn't pick it to be hidden.
emMapObjType VyPlayerActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_PLAYER;
}
// The same constant as VyPlayerActorCreater::MapLoadObjType, which names the pool that the
// player's body is spawned from. Change them together.
EmMapLoadObjType VyPlayerActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NetWorkPlayerBase;
}
// Only the type is narrower than in the base: scripts get VyPlayerActorData without having to cast
// it.
Ref<VyPlayerActorData> VyPlayerActor::getActorDataForLua() const {
    HOT(getActorDataForLua);
    return GetActorData<VyPlayerActorData>();
}
bool VyPlayerActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    logOnce("VyPlayerActor::ActorFilter isn't built yet");
    return {};
}
void VyPlayerActor::ClearData() {
    HOT(ClearData);
    logOnce("VyPlayerActor::ClearData isn't built yet");
}
void VyPlayerActor::UpdateGoldData() {
    HOT(UpdateGoldData);
    logOnce("VyPlayerActor::UpdateGoldData isn't built yet");
}
void VyPlayerActor::MoveToTarget(GridIndex gridTarget, int offsetRatio, const OnStep& onNextFinishdCallBack,
                                 bool shouldShowClick, const OnFailed& onMoveFailed, bool bNeedFaceToTarget,
                                 bool boForceMove, bool bRevise) {
    // HOT_OVERLOAD replaces HOT where a name has several signatures; the Vector3 form and
    // OnCastSkill do the same.
    HOT_OVERLOAD(MoveToTarget, gridTarget, offsetRatio, onNextFinishdCallBack, shouldShowClick, onMoveFailed,
                 bNeedFaceToTarget, boForceMove, bRevise);
    logOnce("VyPlayerActor::MoveToTarget isn't built yet");
}
void VyPlayerActor::MoveToTarget(Vector3 v, int offsetRatio, const OnStep& onNextFinishCallBack,
                                 const OnFailed& onMoveFailCallBack, bool shouldShowClick, bool boForceMove,
                                 bool bRevise) {
    HOT_OVERLOAD(MoveToTarget, v, offsetRatio, onNextFinishCallBack, onMoveFailCallBack, shouldShowClick, boForceMove,
                 bRevise);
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
std::optional<GridIndex> VyPlayerActor::M_TheLastGridMoveCache() const {
    HOT(M_TheLastGridMoveCache);
    logOnce("VyPlayerActor::M_TheLastGridMoveCache isn't built yet");
    // An empty optional, which isn't the same as cell (0, 0): that is a valid cell of the map, so
    // callers must test for a value before reading it.
    return {};
}
// Takes the same optional type as the getter returns, as both serve one PROPERTY; an empty one can
// be passed as well as a cell.
void VyPlayerActor::setM_TheLastGridMoveCache(std::optional<GridIndex> grid) {
    HOT(setM_TheLastGridMoveCache, grid);
    logOnce("VyPlayerActor::setM_TheLastGridMoveCache isn't built yet");
}
void VyPlayerActor::SetMoveLocker(bool bLocker) {
    HOT(SetMoveLocker, bLocker);
    logOnce("VyPlayerActor::SetMoveLocker isn't built yet");
}
bool VyPlayerActor::IsLock() const {
    HOT(IsLock);
    logOnce("VyPlayerActor::IsLock isn't built yet");
    // Value-initialised, so false: a caller reads it as not locked. The other bool queries here
    // answer in the same way.
    return {};
}
bool VyPlayerActor::IsMoveState() const {
    HOT(IsMoveState);
    logOnce("VyPlayerActor::IsMoveState isn't built yet");
    return {};
}
bool VyPlayerActor::IsReachTargetPos() const {
    HOT(IsReachTargetPos);
    logOnce("VyPlayerActor::IsReachTargetPos isn't built yet");
    return {};
}
void VyPlayerActor::StartCollideLocker() {
    HOT(StartCollideLocker);
    logOnce("VyPlayerActor::StartCollideLocker isn't built yet");
}
void VyPlayerActor::OnMoveStart() {
    HOT(OnMoveStart);
    logOnce("VyPlayerActor::OnMoveStart isn't built yet");
}
void VyPlayerActor::OnMoveStartImmediately() {
    HOT(OnMoveStartImmediately);
    logOnce("VyPlayerActor::OnMoveStartImmediately isn't built yet");
}
void VyPlayerActor::OnMoveUpdate(Vector2 v, emMoveType moveType) {
    HOT(OnMoveUpdate, v, moveType);
    logOnce("VyPlayerActor::OnMoveUpdate isn't built yet");
}
void VyPlayerActor::OnMoveStop() {
    HOT(OnMoveStop);
    logOnce("VyPlayerActor::OnMoveStop isn't built yet");
}
bool VyPlayerActor::IsMoveETCUpdate() const {
    HOT(IsMoveETCUpdate);
    logOnce("VyPlayerActor::IsMoveETCUpdate isn't built yet");
    return {};
}
void VyPlayerActor::OnCastSkill(u32 skillID, bool isMoveSkill, const Ref<VyActorBase>& actor) {
    HOT_OVERLOAD(OnCastSkill, skillID, isMoveSkill, actor);
    logOnce("VyPlayerActor::OnCastSkill isn't built yet");
}
void VyPlayerActor::CastSkillEffect(const Ref<VyEffectCastInfo>& castInfo) {
    HOT(CastSkillEffect, castInfo);
    logOnce("VyPlayerActor::CastSkillEffect isn't built yet");
}
void VyPlayerActor::OnRefreshSelect(const Ref<VyActorBase>& actor) {
    HOT(OnRefreshSelect, actor);
    logOnce("VyPlayerActor::OnRefreshSelect isn't built yet");
}
void VyPlayerActor::OnRefreshAttackActor(u32 tempID) {
    HOT(OnRefreshAttackActor, tempID);
    logOnce("VyPlayerActor::OnRefreshAttackActor isn't built yet");
}
void VyPlayerActor::OnConvey() {
    HOT(OnConvey);
    logOnce("VyPlayerActor::OnConvey isn't built yet");
}
void VyPlayerActor::ShowPickEffect() {
    HOT(ShowPickEffect);
    logOnce("VyPlayerActor::ShowPickEffect isn't built yet");
}
void VyPlayerActor::DoGhostShadow(bool bStart) {
    HOT(DoGhostShadow, bStart);
    logOnce("VyPlayerActor::DoGhostShadow isn't built yet");
}
