// The pictures that maps are made of: a tile set, as its file says.
#pragma once
#include "client/protocol/messages/icmd.hpp"

class MapTileObject : public Object {
    CLASS(MapTileObject, Object);

public:
    /// From where its picture comes; nowhere when `source` is empty.
    void InitData();

    FIELD(u32, tileid);
    FIELD(u16, width);  // pixels
    FIELD(u16, height);
    FIELD(int, sourceDataLength);
    FIELD(std::string, source);  // "maptexture/ground.png"
    FIELD(int, spriteDataLength);
    FIELD(std::string, sprite);
    FIELD(std::string, abName);   // the bundle with the atlas
    FIELD(std::string, t2dName);  // the atlas in it
};

class MapTileData : public Object {
    CLASS(MapTileData, Object);

public:
    void construct();
    void construct(const Bytes& bytes);  // for ParseData()
    void ParseData();
    /// Throws an Error for a broken file.
    void SetData(const Bytes& bytes);

    FIELD(int, nameDataLength);
    FIELD(std::string, name);
    FIELD(u16, tilewidth);
    FIELD(u16, tileheight);
    FIELD(int, mapTileObjectsDataLength);
    FIELD(List<Ref<MapTileObject>>, mapTileObjects);  // a tile's number is its place here
    FIELD(std::optional<Bytes>, b);
};
