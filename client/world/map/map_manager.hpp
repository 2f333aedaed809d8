// Which map the player is on, and the way to another one.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/world/map/tiles/map_rows.hpp"

class VyMapManager : public Singleton<VyMapManager> {
    CLASS(VyMapManager, Singleton<VyMapManager>);

public:
    /// The server has ordered another map. CurMapInfo() changes at once; the map loads when no other change runs.
    void MapChange(u32 mapID);
    void MapChange2(u32 mapID);
    void SetCurMapInfo(u32 mapID);
    bool IsCanLoadMap() const;
    bool isLoading() const;
    void OnMapLoadOK();
    static void announcePlayer();  // tells the client and the scripts that the player is there
    void PlayerIsReady();
    void PlayMapBGM();
    void PreLoadMapRes(const std::string& transationId, u32 mapID);  // tells the server that the player may go there

    bool IsNearMapTrans(u32 mapID, int range);
    bool IsNearTarget(u32 mapID, GridIndex grid, int range);
    Ref<MapInfo> GetMapInfoByID(u32 mapID);

    Ref<MapInfo> CurMapInfo() const;  // none before the first map
    u32 CurMapID() const;             // 0 then
    bool IsOrdinaryFeatureMap() const;
    bool IsMysticFacesMap() const;

    FIELD(Ref<MapInfo>, m_CurMapInfo);
    FIELD(List<u32>, m_MapLoadQueue);

    void created() override;
    void update() override;
};
