/*
 * Gives the client one place to ask for actors, whatever their kind: creation, lookup, early
 * messages, grid cells and default sprites. Each method hands its name and arguments to HOT, logs
 * a message under that name and returns the default of its result type, if it has one. No method
 * here reads or changes a field, so results don't depend on earlier calls. Callers have to cope
 * with empty Refs, empty lists, false and zero.
 */
#include "actor_creater_manager.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

// METHODS takes bare names, which works as long as a name has one signature. A method that gains a
// second one has to move to OVERLOAD.
DESCRIBE(VyActorCreaterManager) {
    METHODS(Init, CreateActor, CreatePlayerProcess, ClearData, GetActorTypeByCmd, GetActorBaseByBaseID,
            GetActorBaseAndFilter, GetNPCActorByBaseID, GetActorCreater, GetCreateCretListByType, SetNewActorInDic,
            SetCreatureFeature, SetNewCreatureFeature, RecordCretMoveRet, RecordNpcTaskState, CheckRefreshFeatureCache,
            RefreshActorCreatureFeature, ProcessCretMoveRet, SetActorGrid, GridRecorderFactor, CheckGrid,
            GetGridAllActorDic, GetGridNetWorkActorList, GetGridAllActor, GetGridActorNumber, OnVisibleLimit,
            GetSpeedByFaceDir, LoadDefaultSprite, GetDefaultSpriteByActorType);
    // The name alone would not tell which of the two methods is meant, so each is listed with its
    // parameter types. These have to match the definitions below.
    OVERLOAD(IsZhanShenType, const Ref<msg::stCretFeature>&);
    OVERLOAD(IsZhanShenType, const Ref<VyActorDataBase>&);
    // One form looks by temporary ID alone, the other also takes the kind of actor; the different
    // number of arguments tells them apart.
    OVERLOAD(GetActorBase, u32);
    OVERLOAD(GetActorBase, emMapObjType, u32);
    READONLY(Instance, Instance);
}

void VyActorCreaterManager::Init() {
    HOT(Init);
    logOnce("VyActorCreaterManager::Init isn't built yet");
}
void VyActorCreaterManager::CreateActor(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(CreateActor, cmd);
    logOnce("VyActorCreaterManager::CreateActor isn't built yet");
}
// An optional bool has three states, so a caller can report one of the two conditions and leave
// the other out. Passing nullopt isn't the same as passing false, which says that the condition is
// known and not met.
void VyActorCreaterManager::CreatePlayerProcess(std::optional<bool> baseInfoIsReady, std::optional<bool> mapIsReady) {
    HOT(CreatePlayerProcess, baseInfoIsReady, mapIsReady);
    logOnce("VyActorCreaterManager::CreatePlayerProcess isn't built yet");
}
void VyActorCreaterManager::ClearData(bool isContainMyself) {
    HOT(ClearData, isContainMyself);
    logOnce("VyActorCreaterManager::ClearData isn't built yet");
}
emMapObjType VyActorCreaterManager::GetActorTypeByCmd(const Ref<msg::stMapCreateCret>& cmd) {
    HOT(GetActorTypeByCmd, cmd);
    logOnce("VyActorCreaterManager::GetActorTypeByCmd isn't built yet");
    // An empty initializer gives an enum the value zero, whichever enumerator has that number. A
    // caller can't tell this from a real answer of that kind.
    return {};
}
bool VyActorCreaterManager::IsZhanShenType(const Ref<msg::stCretFeature>& feature) {
    // HOT_OVERLOAD goes with the OVERLOAD entries above: the methods whose names have two
    // signatures use it, and the others use plain HOT.
    HOT_OVERLOAD(IsZhanShenType, feature);
    logOnce("VyActorCreaterManager::IsZhanShenType isn't built yet");
    return {};
}
// Passing a bare nullptr would be ambiguous, since both overloads take a Ref; a caller needs a
// typed one.
bool VyActorCreaterManager::IsZhanShenType(const Ref<VyActorDataBase>& data) {
    HOT_OVERLOAD(IsZhanShenType, data);
    logOnce("VyActorCreaterManager::IsZhanShenType isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBase(u32 tempID) {
    HOT_OVERLOAD(GetActorBase, tempID);
    logOnce("VyActorCreaterManager::GetActorBase isn't built yet");
    // The empty Ref is the answer for nobody found, so test it before using the actor.
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBase(emMapObjType type, u32 tempID) {
    HOT_OVERLOAD(GetActorBase, type, tempID);
    logOnce("VyActorCreaterManager::GetActorBase isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBaseByBaseID(emMapObjType type, u32 baseID) {
    HOT(GetActorBaseByBaseID, type, baseID);
    logOnce("VyActorCreaterManager::GetActorBaseByBaseID isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetActorBaseAndFilter(emMapObjType type, u32 baseID) {
    HOT(GetActorBaseAndFilter, type, baseID);
    logOnce("VyActorCreaterManager::GetActorBaseAndFilter isn't built yet");
    return {};
}
Ref<VyActorBase> VyActorCreaterManager::GetNPCActorByBaseID(u32 baseID) {
    HOT(GetNPCActorByBaseID, baseID);
    logOnce("VyActorCreaterManager::GetNPCActorByBaseID isn't built yet");
    return {};
}
Ref<VyActorCreaterBase> VyActorCreaterManager::GetActorCreater(emMapObjType type) {
    HOT(GetActorCreater, type);
    logOnce("VyActorCreaterManager::GetActorCreater isn't built yet");
    // Test this before calling a method of the creater; an empty Ref has no object behind it.
    return {};
}
List<Ref<msg::stMapCreateCret>> VyActorCreaterManager::GetCreateCretListByType(emMapObjType type) {
    HOT(GetCreateCretListByType, type);
    logOnce("VyActorCreaterManager::GetCreateCretListByType isn't built yet");
    // Looping over the empty list does nothing, so callers need no special case.
    return {};
}
// This one is called on the manager's instance, while the method of the same name in
// VyActorCreaterBase is static.
void VyActorCreaterManager::SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor) {
    HOT(SetNewActorInDic, newTempID, actor);
    logOnce("VyActorCreaterManager::SetNewActorInDic isn't built yet");
}
// This and the next three setters and recorders return nothing, so a caller can't learn from the
// call whether a message was kept or which actor it belongs to.
void VyActorCreaterManager::SetCreatureFeature(u32 objId, const Ref<msg::stCretFeature>& feature) {
    HOT(SetCreatureFeature, objId, feature);
    logOnce("VyActorCreaterManager::SetCreatureFeature isn't built yet");
}
void VyActorCreaterManager::SetNewCreatureFeature(u32 objId, const Ref<msg::stFeatureExtension>& feature) {
    HOT(SetNewCreatureFeature, objId, feature);
    logOnce("VyActorCreaterManager::SetNewCreatureFeature isn't built yet");
}
void VyActorCreaterManager::RecordCretMoveRet(const Ref<msg::stCretMoveRet>& move) {
    HOT(RecordCretMoveRet, move);
    logOnce("VyActorCreaterManager::RecordCretMoveRet isn't built yet");
}
void VyActorCreaterManager::RecordNpcTaskState(const Ref<msg::stQuestTips>& tips) {
    HOT(RecordNpcTaskState, tips);
    logOnce("VyActorCreaterManager::RecordNpcTaskState isn't built yet");
}
void VyActorCreaterManager::CheckRefreshFeatureCache(u32 tempID) {
    HOT(CheckRefreshFeatureCache, tempID);
    logOnce("VyActorCreaterManager::CheckRefreshFeatureCache isn't built yet");
}
void VyActorCreaterManager::RefreshActorCreatureFeature(const Ref<VyActorBase>& actor) {
    HOT(RefreshActorCreatureFeature, actor);
    logOnce("VyActorCreaterManager::RefreshActorCreatureFeature isn't built yet");
}
void VyActorCreaterManager::ProcessCretMoveRet(const Ref<VyActorBase>& actor) {
    HOT(ProcessCretMoveRet, actor);
    logOnce("VyActorCreaterManager::ProcessCretMoveRet isn't built yet");
}
void VyActorCreaterManager::SetActorGrid(GridIndex grid, const Ref<VyActorBase>& actor, bool isAdd) {
    HOT(SetActorGrid, grid, actor, isAdd);
    logOnce("VyActorCreaterManager::SetActorGrid isn't built yet");
}
Ref<VyGridActorStore> VyActorCreaterManager::GridRecorderFactor(GridIndex grid) {
    HOT(GridRecorderFactor, grid);
    logOnce("VyActorCreaterManager::GridRecorderFactor isn't built yet");
    // An empty Ref means there is no store for the cell, so it can't be used without a test.
    return {};
}
bool VyActorCreaterManager::CheckGrid(GridIndex grid) {
    HOT(CheckGrid, grid);
    logOnce("VyActorCreaterManager::CheckGrid isn't built yet");
    // The default is false, the same answer for each cell.
    return {};
}
VyGridActorStore::Actors VyActorCreaterManager::GetGridAllActorDic(GridIndex grid) {
    HOT(GetGridAllActorDic, grid);
    logOnce("VyActorCreaterManager::GetGridAllActorDic isn't built yet");
    // The result is a default-made Actors value, the type that VyGridActorStore itself declares.
    return {};
}
List<Ref<VyActorBase>> VyActorCreaterManager::GetGridNetWorkActorList(GridIndex grid) {
    HOT(GetGridNetWorkActorList, grid);
    logOnce("VyActorCreaterManager::GetGridNetWorkActorList isn't built yet");
    return {};
}
List<Ref<VyActorBase>> VyActorCreaterManager::GetGridAllActor(GridIndex grid) {
    HOT(GetGridAllActor, grid);
    logOnce("VyActorCreaterManager::GetGridAllActor isn't built yet");
    return {};
}
int VyActorCreaterManager::GetGridActorNumber(GridIndex grid) {
    HOT(GetGridActorNumber, grid);
    logOnce("VyActorCreaterManager::GetGridActorNumber isn't built yet");
    // The count starts and ends at 0 here, which agrees with the empty list from GetGridAllActor.
    return {};
}
void VyActorCreaterManager::OnVisibleLimit(GridIndex grid) {
    HOT(OnVisibleLimit, grid);
    logOnce("VyActorCreaterManager::OnVisibleLimit isn't built yet");
}
float VyActorCreaterManager::GetSpeedByFaceDir(EFaceDir dir, emMoveType moveType) {
    HOT(GetSpeedByFaceDir, dir, moveType);
    logOnce("VyActorCreaterManager::GetSpeedByFaceDir isn't built yet");
    // The default is 0.0f. A caller that divides a distance by this speed has to rule out zero
    // first.
    return {};
}
void VyActorCreaterManager::LoadDefaultSprite() {
    HOT(LoadDefaultSprite);
    logOnce("VyActorCreaterManager::LoadDefaultSprite isn't built yet");
}
Ref<Sprite> VyActorCreaterManager::GetDefaultSpriteByActorType(EmMapLoadObjType type, emSexType sex) {
    HOT(GetDefaultSpriteByActorType, type, sex);
    logOnce("VyActorCreaterManager::GetDefaultSpriteByActorType isn't built yet");
    // An empty Ref means no sprite, so test it before drawing with it.
    return {};
}
