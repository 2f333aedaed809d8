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

DESCRIBE(VyPlayerActorData) { METHODS(Release, Init, UpdateBaseInfo, RefGoldData); }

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

DESCRIBE(VyMonsterData) { METHODS(Reset, Release, Init); }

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

DESCRIBE(VyNPCData) { METHODS(Release, Init, GetNpcInfo); }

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
