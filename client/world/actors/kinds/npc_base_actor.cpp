/*
 * Runs a figure on the map that the player can visit, click and hear but never aim at. Init
 * prepares the avatar loader, and InitCom picks up a visit that was remembered before this figure
 * was there. Facing and loading both end in the idle behaviour, which is started again to show the
 * present direction. Clicking, layer and voice depend on the NPC's table row, which may be
 * missing.
 */
#include "npc_base_actor.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/data/config/game_params.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/actors/registry/npc_actor_creater.hpp"
#include "engine/core/random.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyNPCBaseActor) {
    READONLY(actorType, actorType);
    READONLY(loadType, loadType);
}

emMapObjType VyNPCBaseActor::actorType() const {
    HOT(actorType);
    return emMapObjType::CRET_NPC;
}
EmMapLoadObjType VyNPCBaseActor::loadType() const {
    HOT(loadType);
    return EmMapLoadObjType::NPC;
}
static Ref<VyGameData::NPCInfo> rowOf(const VyActorBase& npc) {
    const auto data = npc.GetActorData<VyNPCData>();
    return data ? data->GetNpcInfo() : nullptr;
}

void VyNPCBaseActor::Init(const Ref<VyActorDataBase>& actorData) {
    HOT(Init, actorData);
    part = VyActorAvatarPart::GetTempAvatarLoader();
    part->Init(loadType(), transform(), false);
    isNpcTalkCD = false;
    VyActorBase::Init(actorData);
}
void VyNPCBaseActor::InitCom() {
    HOT(InitCom);
    VyActorBase::InitCom();
    const auto creator =
        VyActorCreaterManager::Instance()->GetActorCreater(emMapObjType::CRET_NPC).as<VyNPCActorCreater>();
    // A recorded ID of 0 means that no visit is waiting.
    if (creator->recordNpcClickBaseID && creator->recordNpcClickBaseID == data->baseID) ProcessVisitNpcDo(creator);
}
void VyNPCBaseActor::ProcessVisitNpcDo(const Ref<VyNPCActorCreater>& creator) {
    HOT(ProcessVisitNpcDo, creator);
    theSchedule().after(0, this, [this, creator] {
        const auto player = VyPlayerActor::Instance();
        // While the player is locked this puts itself on the schedule again, so the visit is
        // retried and not lost. Without a player it goes ahead at once.
        if (player && player->IsLock()) return ProcessVisitNpcDo(creator);
        creator->ProcessRecordVisitNpcStepNpc();
    });
}
void VyNPCBaseActor::OnLoadOKInitCom() {
    HOT(OnLoadOKInitCom);
    VyActorBase::OnLoadOKInitCom();
    DoBehavior(emBehavior::emIdle, false, true, nullptr);
}
void VyNPCBaseActor::InitActorState() {
    HOT(InitActorState);
    DoBehavior(emBehavior::emIdle, false, true, nullptr);
}
void VyNPCBaseActor::InitActorDispatcher() {
    HOT(InitActorDispatcher);
    const auto row = rowOf(*this);
    // Without a row the figure stays clickable.
    SetDispatcherIsActive(!row || row->isClick);
}
void VyNPCBaseActor::DoTurnTo(EFaceDir face) {
    HOT(DoTurnTo, face);
    // The direction has to be stored before idle is started again, since DoBehavior is not handed
    // it.
    actorBindData->eFaceDir = face;
    DoBehavior(emBehavior::emIdle, false, true, nullptr);
}
void VyNPCBaseActor::SortRenderLayer(GridIndex oldGrid, bool boLossLayer, bool reCalcLayer) {
    HOT(SortRenderLayer, oldGrid, boLossLayer, reCalcLayer);
    if (!GetActorData<VyNPCData>()) return;
    const auto row = rowOf(*this);
    // The row can ask for the loss layer by itself, whatever the caller passed.
    VyActorBase::SortRenderLayer(oldGrid, boLossLayer || (row && row->lossLayer), reCalcLayer);
}
bool VyNPCBaseActor::ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) {
    HOT(ActorFilter, type, skillData, bIsNormalBattle);
    return false;
}
void VyNPCBaseActor::ProcessNPCTalk() {
    HOT(ProcessNPCTalk);
    const auto row = rowOf(*this);
    if (!row || !row->sayID || isNpcTalkCD) return;
    const auto sounds = VySoundPlayerManager::Instance();
    // Silences the NPC group first, so that two voices do not overlap. The wait belongs to this
    // figure alone, so another one may speak meanwhile.
    sounds->StopSFXGroup("NPC");
    sounds->PlaySound(row->sayID);
    isNpcTalkCD = true;
    theSchedule().after(GameParams::npcTalkCD, this, [this] { isNpcTalkCD = false; });
}
EFaceDir VyNPCBaseActor::RandomEFace(EFaceDir dir) {
    HOT_STATIC(RandomEFace, dir);
    constexpr EFaceDir towardsUs[] = {EFaceDir::LeftDown, EFaceDir::Down, EFaceDir::RightDown};
    // Starting from dir makes the loop draw at least once. With Down it goes on until LeftDown or
    // RightDown comes up; a direction outside the three is content with the first draw.
    EFaceDir drawn = dir;
    while (drawn == dir) drawn = towardsUs[theRandom().below(0, 3)];
    return drawn;
}
