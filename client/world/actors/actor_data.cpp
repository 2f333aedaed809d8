#include "actor_data.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyActorDataBase) {
    ABSTRACT(Release, Init);
    METHODS(Reset);
}

void VyActorDataBase::Reset() {
    HOT(Reset);
    tempID = 0;
    isNormalShow = true;
}

DESCRIBE(VyPlayerActorData) { METHODS(Release, Init, UpdateInfo, UpdateBaseInfo, RefGoldData); }

void VyPlayerActorData::Release() { HOT(Release); }
void VyPlayerActorData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    logOnce("VyPlayerActorData::Init isn't built yet");
}
void VyPlayerActorData::UpdateBaseInfo(const Ref<msg::stPlayerBaseInfo>& info) {
    HOT(UpdateBaseInfo, info);
    logOnce("VyPlayerActorData::UpdateBaseInfo isn't built yet");
}
void VyPlayerActorData::RefGoldData(const Ref<msg::stPlayerBaseInfo>& info) {
    HOT(RefGoldData, info);
    logOnce("VyPlayerActorData::RefGoldData isn't built yet");
}

void VyPlayerActorData::UpdateInfo(const Ref<ICMD>& info) {
    HOT(UpdateInfo, info);
    Init(info);
}

DESCRIBE(VyMonsterData) { METHODS(GetTemp, Reset, Release, Init); }

void VyMonsterData::Reset() {
    HOT(Reset);
    VyActorDataBase::Reset();
    isBoss = isEssence = isMine = false;
}
void VyMonsterData::Release() {
    HOT(Release);
    logOnce("VyMonsterData::Release isn't built yet");
}
void VyMonsterData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    logOnce("VyMonsterData::Init isn't built yet");
}

DESCRIBE(VyNPCData) { METHODS(GetTemp, Release, Init, GetNpcInfo); }

void VyNPCData::Release() {
    HOT(Release);
    logOnce("VyNPCData::Release isn't built yet");
}
void VyNPCData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    logOnce("VyNPCData::Init isn't built yet");
}
Ref<VyGameData::NPCInfo> VyNPCData::GetNpcInfo() {
    HOT(GetNpcInfo);
    return GameDBConfig::Instance()->GetNpcInfo(baseID);
}

DESCRIBE(VyNetWorkActorData) { METHODS(GetTemp, Release, Init, OnRefreshFeature); }

void VyNetWorkActorData::Release() {
    HOT(Release);
    logOnce("VyNetWorkActorData::Release isn't built yet");
}
void VyNetWorkActorData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    logOnce("VyNetWorkActorData::Init isn't built yet");
}
void VyNetWorkActorData::OnRefreshFeature() { HOT(OnRefreshFeature); }

DESCRIBE(VyPetData) { METHODS(GetTemp, Release, Init); }

void VyPetData::Release() {
    HOT(Release);
    logOnce("VyPetData::Release isn't built yet");
}
void VyPetData::Init(const Ref<ICMD>& info) {
    HOT(Init, info);
    logOnce("VyPetData::Init isn't built yet");
}
Ref<VyNetWorkActorData> VyNetWorkActorData::GetTemp() {
    HOT_STATIC(GetTemp);
    return make<VyNetWorkActorData>();
}
Ref<VyMonsterData> VyMonsterData::GetTemp() {
    HOT_STATIC(GetTemp);
    return make<VyMonsterData>();
}
Ref<VyPetData> VyPetData::GetTemp() {
    HOT_STATIC(GetTemp);
    return make<VyPetData>();
}
Ref<VyNPCData> VyNPCData::GetTemp() {
    HOT_STATIC(GetTemp);
    return make<VyNPCData>();
}

DESCRIBE(VyActorDataCreaterManager) {
    METHODS(ActorDataCreater, UpdatePlayerData);
    READONLY(Instance, Instance);
}

Ref<VyActorDataBase> VyActorDataCreaterManager::ActorDataCreater(emMapObjType actorType, const Ref<ICMD>& info) {
    HOT(ActorDataCreater, actorType, info);
    logOnce("VyActorDataCreaterManager::ActorDataCreater isn't built yet");
    return {};
}
void VyActorDataCreaterManager::UpdatePlayerData(const Ref<ICMD>& info, const Ref<VyPlayerActorData>& data) {
    HOT(UpdatePlayerData, info, data);
    data->UpdateInfo(info);
}
