// The tables of maps, and small records made from their texts.
#pragma once
#include "client/world/map/grid_index.hpp"

ENUM(EMapTransFlag, int, Suiji = 1, YuanDi = 2)

/// A way out of a map.
class MapTrans : public Object {
    CLASS(MapTrans, Object);

public:
    GridIndex ToGrid();
    List<u32> MMapIDList();  // where it may lead
    bool MapChecker(u32 id);

    FIELD(int, x);
    FIELD(int, y);
    FIELD(std::string, mapID);  // separated by commas
    FIELD(std::string, transName);
    FIELD(GridIndex, grid);
    FIELD(List<u32>, mMapIDList);
};

/// A cell that the player's own steps refuse.
class MapTransData : public Object {
    CLASS(MapTransData, Object);

public:
    FIELD(int, x);
    FIELD(int, y);
};

class MapInfo : public Object {
    CLASS(MapInfo, Object);

public:
    int LoadMode() const;
    bool bPenetrate() const;     // players don't block each other
    bool bPenetrateMon() const;  // neither do monsters
    bool IsOrdinaryFeatureMap() const;
    bool IsMysticFacesMap() const;
    bool CheckMapFlag(int action) const;  // EMapTransFlag
    // Read from their texts on first use; empty without any.
    List<Ref<MapTransData>> MapTransDatas();
    List<Ref<MapTrans>> MapTranses();

    FIELD(u32, mapID, "mapID");
    FIELD(u32, mapFileID, "mapFileID");  // maps with one file share their ground
    FIELD(std::string, mapName, "mapName");
    FIELD(int, loadMode, "loadMode");
    FIELD(std::string, mapFileName, "mapFileName");
    FIELD(std::string, strPreloadMapName, "strPreloadMapName");
    FIELD(std::string, strMiniMapName, "strMiniMapName");
    FIELD(int, soundID, "soundID");  // music; 0: none
    FIELD(int, ischeckpoint, "ischeckpoint");
    FIELD(int, penetrate, "penetrate");
    FIELD(int, penetrateMon, "penetrateMon");
    FIELD(bool, isOrdinary, "isOrdinary");
    FIELD(bool, isMysticFaces, "isMysticFaces");
    FIELD(int, isShowXFX, "isShowXFX");
    FIELD(std::string, strMapTransData, "strMapTransData");
    FIELD(std::optional<List<Ref<MapTransData>>>, mapTransData);
    FIELD(std::string, strMapTrans, "strMapTrans");
    FIELD(std::optional<List<Ref<MapTrans>>>, mapTrans);
    FIELD(std::string, taskPanelName, "taskPanelName");
    FIELD(int, isAutoFight, "isAutoFight");
    FIELD(int, transFlag, "transFlag");
};

/// For the older map view.
class MapPreLoadInfo : public Object {
    CLASS(MapPreLoadInfo, Object);

public:
    FIELD(u32, mapID, "mapID");
    FIELD(u32, nX, "nX");
    FIELD(u32, nY, "nY");
};

class MiniMapGate : public Object {
    CLASS(MiniMapGate, Object);

public:
    FIELD(u32, sortID, "sortID");
    FIELD(u32, mapID, "mapID");
    FIELD(std::string, mapName, "mapName");
    FIELD(int, posX, "posX");
    FIELD(int, posY, "posY");
    FIELD(std::string, TargetmapID, "TargetmapID");
    FIELD(std::string, TargetmapName, "TargetmapName");
    FIELD(int, xiaodituX, "xiaodituX");  // on the picture
    FIELD(int, xiaodituY, "xiaodituY");
};

/// A monster on the minimap.
class MiniMapInitShow : public Object {
    CLASS(MiniMapInitShow, Object);

public:
    FIELD(u32, monsterID, "monsterID");
    FIELD(std::string, monsterName, "monsterName");
    FIELD(int, deleted, "deleted");
    FIELD(int, monsterType, "monsterType");
    FIELD(u32, mapID, "mapID");
    FIELD(std::string, mapName, "mapName");
    FIELD(int, posX, "posX");
    FIELD(int, posY, "posY");
};

/// A text like "1001,20,30"; anything else leaves all three 0.
class MapPosParam : public Object {
    CLASS(MapPosParam, Object);

public:
    void construct();
    void construct(const std::string& text);
    FIELD(u32, mapid);
    FIELD(int, x);
    FIELD(int, y);
};
