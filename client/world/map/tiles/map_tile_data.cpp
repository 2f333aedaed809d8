/*
 * Reads a tile set from its bytes and works out where each tile's picture is to be loaded from.
 * The constructor only stores the bytes; ParseData() passes them to SetData(), which reads the
 * fields strictly in file order with one running offset. A field added, left out or moved there
 * shifts everything read after it.
 */
#include "map_tile_data.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/world/map/byte_to_string.hpp"

DESCRIBE(MapTileObject) {}
void MapTileObject::InitData() {
    HOT(InitData);
    // Cleared before the early return, so that a tile without a source ends with no bundle name,
    // which TextureCollet::Load() takes as nothing to load.
    abName.clear();
    t2dName.clear();
    if (source.empty()) return;
    static constexpr std::string_view workshop = "Omel图片/";  // a designers' folder, left out of bundle names
    abName = "resourcesab/" + source;
    // Erasing pulls the rest of the path to `at`, so the search goes on from the same place and
    // also finds a second occurrence right behind the first.
    for (auto at = abName.find(workshop); at != std::string::npos; at = abName.find(workshop, at))
        abName.erase(at, workshop.size());
    // The bundle name keeps its ending and the atlas name loses it: "maptexture/ground.png" gives
    // "resourcesab/maptexture/ground.png" and "ground".
    std::u32string file = charactersOf(std::string_view(abName).substr(abName.rfind('/') + 1));
    if (file.size() > 4) file.resize(file.size() - 4);  // ".png"
    for (const char32_t character : file) appendCharacter(t2dName, character);
}

DESCRIBE(MapTileData) {
    OVERLOAD(construct);
    OVERLOAD(construct, const Bytes&);
}
void MapTileData::construct() { HOT_OVERLOAD(construct); }
void MapTileData::construct(const Bytes& bytes) {
    HOT_OVERLOAD(construct, bytes);
    b = bytes;
}
void MapTileData::ParseData() {
    HOT(ParseData);
    if (b) SetData(*b);
}

/// Unlike in the files of maps, a text of length 0 takes no bytes here.
static std::string readText(const Bytes& bytes, int& length, int& offset) {
    length = ValueComFunc::ReadInt32(bytes, offset);
    // A negative length is treated like 0 and gives an empty text.
    return length > 0 ? Byte2String::ReadBuffString(bytes, length, offset) : "";
}
void MapTileData::SetData(const Bytes& bytes) {
    HOT(SetData, bytes);
    int at = 0;
    name = readText(bytes, nameDataLength, at);
    tilewidth = ValueComFunc::ReadUInt16(bytes, at);
    tileheight = ValueComFunc::ReadUInt16(bytes, at);
    // Starts afresh, so that reading a second time doesn't append to the first result.
    mapTileObjects = {};
    mapTileObjectsDataLength = ValueComFunc::ReadInt32(bytes, at);
    for (int i = 0; i < mapTileObjectsDataLength; ++i) {
        const auto tile = make<MapTileObject>();
        tile->tileid = ValueComFunc::ReadUInt32(bytes, at);
        tile->width = ValueComFunc::ReadUInt16(bytes, at);
        tile->height = ValueComFunc::ReadUInt16(bytes, at);
        tile->source = readText(bytes, tile->sourceDataLength, at);
        tile->sprite = readText(bytes, tile->spriteDataLength, at);
        // Has to follow the reading of `source`, from which both names are made.
        tile->InitData();
        mapTileObjects.add(tile);
    }
}
