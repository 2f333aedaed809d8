#include "map_manager.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/flow/scene_manager.hpp"

DESCRIBE(VyMapManager) {
    METHODS(MapChange, MapChange2, SetCurMapInfo, OnMapLoadOK, PlayerIsReady, PlayMapBGM, PreLoadMapRes, IsNearMapTrans,
            IsNearTarget, GetMapInfoByID);
    READONLY(IsCanLoadMap, IsCanLoadMap);
    READONLY(CurMapInfo, CurMapInfo);
    READONLY(CurMapID, CurMapID);
    READONLY(IsOrdinaryFeatureMap, IsOrdinaryFeatureMap);
    READONLY(IsMysticFacesMap, IsMysticFacesMap);
    READONLY(Instance, Instance);
}

void VyMapManager::MapChange(u32 mapID) {
    HOT(MapChange, mapID);
    logOnce("VyMapManager::MapChange isn't built yet");
}
void VyMapManager::MapChange2(u32 mapID) {
    HOT(MapChange2, mapID);
    logOnce("VyMapManager::MapChange2 isn't built yet");
}
void VyMapManager::SetCurMapInfo(u32 mapID) {
    HOT(SetCurMapInfo, mapID);
    logOnce("VyMapManager::SetCurMapInfo isn't built yet");
}
bool VyMapManager::IsCanLoadMap() const {
    HOT(IsCanLoadMap);
    return !VySceneManager::Instance()->IsChanging();
}
void VyMapManager::OnMapLoadOK() {
    HOT(OnMapLoadOK);
    logOnce("VyMapManager::OnMapLoadOK isn't built yet");
}
void VyMapManager::PlayerIsReady() {
    HOT(PlayerIsReady);
    logOnce("VyMapManager::PlayerIsReady isn't built yet");
}
void VyMapManager::PlayMapBGM() {
    HOT(PlayMapBGM);
    logOnce("VyMapManager::PlayMapBGM isn't built yet");
}
void VyMapManager::PreLoadMapRes(const std::string& transationId, u32 mapID) {
    HOT(PreLoadMapRes, transationId, mapID);
    logOnce("VyMapManager::PreLoadMapRes isn't built yet");
}
bool VyMapManager::IsNearMapTrans(u32 mapID, int range) {
    HOT(IsNearMapTrans, mapID, range);
    logOnce("VyMapManager::IsNearMapTrans isn't built yet");
    return {};
}
bool VyMapManager::IsNearTarget(u32 mapID, GridIndex grid, int range) {
    HOT(IsNearTarget, mapID, grid, range);
    logOnce("VyMapManager::IsNearTarget isn't built yet");
    return {};
}
Ref<MapInfo> VyMapManager::GetMapInfoByID(u32 mapID) {
    HOT(GetMapInfoByID, mapID);
    return GameDBConfig::Instance()->GetMapInfo(mapID);
}
Ref<MapInfo> VyMapManager::CurMapInfo() const {
    HOT(CurMapInfo);
    return m_CurMapInfo;
}
u32 VyMapManager::CurMapID() const {
    HOT(CurMapID);
    return m_CurMapInfo ? m_CurMapInfo->mapID : 0;
}
bool VyMapManager::IsOrdinaryFeatureMap() const {
    HOT(IsOrdinaryFeatureMap);
    return m_CurMapInfo && m_CurMapInfo->isOrdinary;
}
bool VyMapManager::IsMysticFacesMap() const {
    HOT(IsMysticFacesMap);
    return m_CurMapInfo && m_CurMapInfo->isMysticFaces;
}
