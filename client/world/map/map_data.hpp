// One map, as its file says.
#pragma once
#include "client/world/map/bound.hpp"
#include "client/world/map/old_grid_map.hpp"
#include "client/world/map/road_point.hpp"

/// What map tiles and objects are drawn on, from back to front.
ENUM(EmMapLayer, int, NONE, BG, MID, OBJ1, ObjectLayer, MidObjectLayer, TopObjectLayer)

class TileSet : public Object {
    CLASS(TileSet, Object);

public:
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
    using Gids = std::optional<List<List<u32>>>;

    void SetData(const std::string& bytes);
    bool Check(GridIndex grid, emMapGridType kind);
    List<Ref<MapObjects>> Hit(Bound a);
    List<Ref<MapObjects>> Hit(Bound a1, Bound a2);  // in a1, but not in a2
    Ref<stARoadPoint> GetRoadPoint(GridIndex grid);

    FIELD(u16, tileheight);  // pixels
    FIELD(u16, tilewidth);
    FIELD(u32, height);  // rows
    FIELD(u32, width);
    FIELD(Flags, canwalkes);
    FIELD(Gids, mids);
    FIELD(Gids, bgs);
    FIELD(Gids, Obj1s);
    FIELD(Flags, transparentsHalf);
    FIELD(List<Ref<TileSet>>, tilesets);  // by their first tile
    FIELD(List<Ref<MapObjects>>, mapobjects);
    FIELD(float, f_Offset_X);
    FIELD(float, f_Offset_Y);
    FIELD(List<Bound>, boundSafe);
    FIELD(List<Bound>, boundBaiTan);
};
