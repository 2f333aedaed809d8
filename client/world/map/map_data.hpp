// One map, as its file says.
#pragma once
#include "client/protocol/messages/icmd.hpp"
#include "client/world/map/bound.hpp"
#include "client/world/map/older/old_grid_map.hpp"
#include "client/world/map/road_point.hpp"

/// What tiles and objects are drawn on, from back to front.
ENUM(EmMapLayer, int, NONE, BG, MID, OBJ1, ObjectLayer, MidObjectLayer, TopObjectLayer)

class TileSet : public Object {
    CLASS(TileSet, Object);

public:
    void construct();
    void construct(const std::string& name, u32 first);
    FIELD(int, sourceLength);
    FIELD(std::string, source);  // "ground.tsx"
    FIELD(u32, firstid);         // the number of its first tile
};

/// A picture placed on the map. Pixels, with y downwards.
class MapObjects : public Object {
    CLASS(MapObjects, Object);

public:
    FIELD(int, layerNameLength);
    FIELD(std::string, layerName);
    FIELD(u16, height);
    FIELD(u16, width);
    FIELD(float, y);
    FIELD(float, x);
    FIELD(u32, gid);
    FIELD(u8, type);
    FIELD(Bound, bound);  // the cells that it covers
};

class MapData : public Object {
    CLASS(MapData, Object);

public:
    using emMapGridType = VyMapData::emMapGridType;
    using Flags = std::optional<List<List<u8>>>;  // by row, then column
    using Gids = std::optional<List<List<u32>>>;  // numbers of tiles; 0: none

    void construct();
    void construct(const Bytes& bytes);  // for ParseData()
    void ParseData();
    /// Throws an Error for a broken file; what was read of it is of no use then.
    void SetData(const Bytes& bytes);

    bool Check(GridIndex grid, emMapGridType kind);
    List<Ref<MapObjects>> Hit(Bound a);
    List<Ref<MapObjects>> Hit(Bound a1, Bound a2);     // in a1, but not in a2
    Ref<stARoadPoint> GetRoadPoint(GridIndex grid);    // none where nobody can walk
    Ref<stARoadPoint> roadPointUnder(GridIndex grid);  // a wall's, too: somebody may have been put there
    List<Ref<stARoadPoint>> mapRoadPoints();           // column by column
    const std::shared_ptr<RoadMap>& roads();           // what searches for ways use

    FIELD(u16, tileheight);  // pixels
    FIELD(u16, tilewidth);
    FIELD(u32, height);  // rows
    FIELD(u32, width);
    // Before each layer stands the byte of the file that announced it.
    FIELD(u8, canwalksData);
    FIELD(Flags, canwalkes);
    FIELD(u8, midsData);
    FIELD(Gids, mids);
    FIELD(u8, bgsData);
    FIELD(Gids, bgs);
    FIELD(u8, Obj1Data);
    FIELD(Gids, Obj1s);
    FIELD(u8, transparentsHalfData);
    FIELD(Flags, transparentsHalf);
    FIELD(int, tilesetsDataLength);
    FIELD(List<Ref<TileSet>>, tilesets);  // by their first tile
    FIELD(int, mapobjectsDataLength);
    FIELD(List<Ref<MapObjects>>, mapobjects);
    FIELD(float, f_Offset_X);
    FIELD(float, f_Offset_Y);
    FIELD(List<Bound>, boundSafe);
    FIELD(List<Bound>, boundBaiTan);
    FIELD(std::optional<Bytes>, b);

private:
    std::shared_ptr<RoadMap> roads_;
};
