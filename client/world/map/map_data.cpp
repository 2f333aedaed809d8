/*
 * Decodes a map's file into MapData and answers questions about its cells and objects. SetData
 * passes one offset through all the readers, and each moves it past what it took, so the order of
 * the reads is the file's format: sizes, layers, tile sets, objects, offsets, zones. Check and Hit
 * then work on the decoded fields alone. A read that throws leaves the object partly filled.
 */
#include "map_data.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/world/map/byte_to_string.hpp"

DESCRIBE(TileSet) {
    OVERLOAD(construct);
    OVERLOAD(construct, const std::string&, u32);
}
void TileSet::construct() { HOT_OVERLOAD(construct); }
void TileSet::construct(const std::string& name, u32 first) {
    HOT_OVERLOAD(construct, name, first);
    source = name;
    firstid = first;
}

DESCRIBE_ALL(MapObjects)

DESCRIBE(MapData) {
    OVERLOAD(construct);
    OVERLOAD(construct, const Bytes&);
    OVERLOAD(Hit, Bound);
    OVERLOAD(Hit, Bound, Bound);
    READONLY(mapRoadPoints, mapRoadPoints);
}
void MapData::construct() { HOT_OVERLOAD(construct); }
void MapData::construct(const Bytes& bytes) {
    HOT_OVERLOAD(construct, bytes);
    // Just keeps the bytes; the fields stay unset until ParseData decodes them.
    b = bytes;
}
void MapData::ParseData() {
    HOT(ParseData);
    if (b) SetData(*b);
}

// ---- The file ----

namespace {

constexpr int smallestCell = 8;  // pixels

/// One value for each cell. Throws when the file has fewer bytes than that takes.
template<class T, auto Row> auto readLayer(const Bytes& bytes, int& offset, const MapData& map) {
    const u64 left = bytes.size() - static_cast<std::size_t>(offset);
    // Tested before any row is made, so a false size can't ask for huge memory. The product is
    // taken in 64 bits: a map of 100 x 80 tile numbers needs 8000 values, and with 30000 bytes
    // left there is room for 7500, so it throws.
    if (map.width == 0 || map.height == 0 || u64{map.width} * map.height > left / sizeof(T))
        throw IndexError("a layer of " + std::to_string(map.width) + " x " + std::to_string(map.height) +
                         " cells isn't there");
    List<List<T>> rows;
    // Row moves the offset on by itself, so the rows follow one another from the top. Cells are
    // therefore found as [row][column], y before x.
    for (u32 y = 0; y < map.height; ++y) rows.add(Row(bytes, offset, static_cast<int>(map.width)));
    return rows;
}
List<u8> flagRow(const Bytes& bytes, int& offset, int width) {
    const Bytes row = ValueComFunc::ReadArrByte(bytes, offset, width);
    List<u8> flags;
    flags.resize(width);
    // The width isn't 0 here, as readLayer has refused that, so there is a first element to point
    // at.
    std::ranges::copy(row, reinterpret_cast<char*>(&flags[0]));
    return flags;
}
constexpr auto readFlags = readLayer<u8, flagRow>;
constexpr auto readGids = readLayer<u32, &ValueComFunc::ReadArrUInt32>;

Bound readBound(const Bytes& bytes, int& offset) {
    Bound bound;
    // The file's order: left, right, top, bottom, then the size, which is read and not worked out
    // from the edges.
    for (int* edge : {&bound.left, &bound.right, &bound.top, &bound.bottom, &bound.width, &bound.height})
        *edge = ValueComFunc::ReadInt32(bytes, offset);
    return bound;
}
/// In the order of their tiles. Each set has a file that must be loaded, so there is a limit, far above what any map of
/// the game has.
List<Ref<TileSet>> readTileSets(const Bytes& bytes, int count, int& offset) {
    constexpr int most = 10'000;
    if (count > most) logWarning("a map has " + std::to_string(count) + " tile sets: most are left out");
    std::vector<Ref<TileSet>> sets;
    for (int i = 0; i < count; ++i) {
        const int length = ValueComFunc::ReadInt32(bytes, offset);
        const std::string source = Byte2String::ReadBuffString(bytes, length, offset);
        const u32 first = ValueComFunc::ReadUInt32(bytes, offset);
        // Sets beyond the limit are still read and then dropped, because the objects that follow
        // can be found only by moving the offset past them.
        if (i >= most) continue;
        const auto& set = sets.emplace_back(make<TileSet>());
        set->sourceLength = length;
        set->source = source;
        set->firstid = first;
    }
    // GetTileSetById searches by halves and needs this order. Sets with the same first number keep
    // the file's order, and the search picks the last of them.
    std::ranges::stable_sort(sets, {}, [](const Ref<TileSet>& set) { return set->firstid; });
    List<Ref<TileSet>> sorted;
    for (const auto& set : sets) sorted.add(set);
    return sorted;
}
Ref<MapObjects> readObject(const Bytes& bytes, int& offset) {
    const auto object = make<MapObjects>();
    object->layerNameLength = ValueComFunc::ReadInt32(bytes, offset);
    object->layerName = Byte2String::ReadBuffString(bytes, object->layerNameLength, offset);
    // Height stands before width and y before x in the file, as at its head; swapping two reads
    // would mix up the values without an error.
    object->height = ValueComFunc::ReadUInt16(bytes, offset);
    object->width = ValueComFunc::ReadUInt16(bytes, offset);
    object->y = ValueComFunc::ReadFloat(bytes, offset);
    object->x = ValueComFunc::ReadFloat(bytes, offset);
    object->gid = ValueComFunc::ReadUInt32(bytes, offset);
    object->type = ValueComFunc::ReadByte(bytes, offset);
    object->bound = readBound(bytes, offset);
    return object;
}
/// The files of older maps end before the zones.
List<Bound> readZones(const Bytes& bytes, int& offset) {
    List<Bound> zones;
    // Called once for each kind of zone. If the file ends here, the list is empty, and the next
    // call finds the same end.
    if (static_cast<std::size_t>(offset) == bytes.size()) return zones;
    // One byte says how many bounds follow, so there are at most 255 zones of a kind.
    for (int left = ValueComFunc::ReadByte(bytes, offset); left > 0; --left) zones.add(readBound(bytes, offset));
    return zones;
}

}  // namespace

void MapData::SetData(const Bytes& bytes) {
    HOT(SetData, bytes);
    int at = 0;
    tileheight = ValueComFunc::ReadUInt16(bytes, at);
    tilewidth = ValueComFunc::ReadUInt16(bytes, at);
    height = ValueComFunc::ReadUInt32(bytes, at);
    width = ValueComFunc::ReadUInt32(bytes, at);
    // The view is filled with tiles: it would take millions of smaller ones.
    if (tileheight < smallestCell || tilewidth < smallestCell)
        throw IndexError("cells of " + std::to_string(tilewidth) + " x " + std::to_string(tileheight) + " pixels");
    if (height > 32767 || width > 32767) throw IndexError("no cell beyond 32767 can be sent to the servers");
    // SetData may run again on the same object: a layer the new file lacks must not survive from
    // the old one, nor the roads that belonged to it.
    canwalkes = transparentsHalf = std::nullopt;
    mids = bgs = Obj1s = std::nullopt;
    roads_ = nullptr;
    // A byte of 1 announces a layer, whose cells follow at once; after another value none follow,
    // and the layer stays empty.
    if ((canwalksData = ValueComFunc::ReadByte(bytes, at)) == 1) canwalkes = readFlags(bytes, at, *this);
    if ((midsData = ValueComFunc::ReadByte(bytes, at)) == 1) mids = readGids(bytes, at, *this);
    if ((bgsData = ValueComFunc::ReadByte(bytes, at)) == 1) bgs = readGids(bytes, at, *this);
    if ((Obj1Data = ValueComFunc::ReadByte(bytes, at)) == 1) Obj1s = readGids(bytes, at, *this);
    // Here any value but 0 announces the layer, unlike the four before it.
    if ((transparentsHalfData = ValueComFunc::ReadByte(bytes, at)) != 0) transparentsHalf = readFlags(bytes, at, *this);
    // A layer's bytes prove that the map is as large as it says: whoever makes something for each cell relies on that.
    if (!canwalkes && !mids && !bgs && !Obj1s && !transparentsHalf) throw IndexError("a map without a single layer");

    // Absurd numbers of tile sets and objects do no harm: each takes bytes, and the file has an end.
    tilesetsDataLength = ValueComFunc::ReadInt32(bytes, at);
    tilesets = readTileSets(bytes, tilesetsDataLength, at);
    // The loop below appends, so objects of an earlier file have to go first.
    mapobjects = {};
    mapobjectsDataLength = ValueComFunc::ReadInt32(bytes, at);
    for (int i = 0; i < mapobjectsDataLength; ++i) mapobjects.add(readObject(bytes, at));
    f_Offset_X = ValueComFunc::ReadFloat(bytes, at);
    f_Offset_Y = ValueComFunc::ReadFloat(bytes, at);
    boundSafe = readZones(bytes, at);
    boundBaiTan = readZones(bytes, at);
}

// ---- Questions ----

bool MapData::Check(GridIndex grid, emMapGridType kind) {
    HOT(Check, grid, kind);
    // Cells outside the map are false for every kind, even if a zone reaches there. This also lets
    // the lookups below index rows and columns without a test of their own.
    if (grid.xIndex < 0 || grid.yIndex < 0 || static_cast<u32>(grid.xIndex) >= width ||
        static_cast<u32>(grid.yIndex) >= height)
        return false;
    // A layer that the file lacks counts as all zeros: without canwalkes no cell can be walked on.
    const auto set = [&](const Flags& layer) { return layer && (*layer)[grid.yIndex][grid.xIndex] != 0; };
    const auto within = [&](const List<Bound>& zones) {
        for (int i = 0; i < zones.size(); ++i)
            if (zones[i].IsContain(grid)) return true;
        return false;
    };
    switch (kind) {
        case emMapGridType::_CanWalk_: return set(canwalkes);
        case emMapGridType::_TranSparent_: return set(transparentsHalf);
        case emMapGridType::_SafeZone_: return within(boundSafe);
        case emMapGridType::_BaiTanZone_: return within(boundBaiTan);
    }
    return false;
}
List<Ref<MapObjects>> MapData::Hit(Bound a) {
    HOT_OVERLOAD(Hit, a);
    // A cleared bound stands for no cells, so the other overload has nothing to leave out.
    Bound nothing;
    nothing.Clear();
    return Hit(a, nothing);
}
List<Ref<MapObjects>> MapData::Hit(Bound a1, Bound a2) {
    HOT_OVERLOAD(Hit, a1, a2);
    // Finds what a moved view newly shows. If a1 spans columns 6 to 20 and a2 spans 0 to 14 over
    // the same rows, an object on 16 to 18 is returned, while one on 10 to 12 meets both and is
    // left out.
    List<Ref<MapObjects>> hit;
    for (const auto& object : mapobjects)
        if (object->bound.Hit(a1) && !object->bound.Hit(a2)) hit.add(object);
    return hit;
}
