// Any bytes as a map or a tile set: read, and then every question about them has an answer, or refused with an Error.
#include "client/world/map/game_map_mgr.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string bytes(reinterpret_cast<const char*>(data), size);
    try {
        make<MapTileData>()->SetData(bytes);
    } catch (const Error&) {}
    try {
        const auto older = make<VyMapData>();
        older->SetData(bytes, 1);
        for (const GridIndex cell : {GridIndex(), GridIndex(older->nMapWidth() - 1, older->nMapHeight() - 1)}) {
            older->Check(cell, 1);
            older->GetRoadPoint(cell);
        }
    } catch (const Error&) {}
    try {
        const auto map = make<MapData>();
        map->SetData(bytes);
        if (u64{map->width} * map->height > size) std::abort();  // others make something for each cell
        const int right = static_cast<int>(map->width) - 1, bottom = static_cast<int>(map->height) - 1;
        for (const GridIndex cell : {GridIndex(), GridIndex(right, bottom), GridIndex(right + 1, bottom)})
            for (const int kind : {1, 8, 16, 32}) map->Check(cell, static_cast<VyMapData::emMapGridType>(kind));
        Bound view;
        view.Refresh(0, right, 0, bottom);
        map->Hit(view);
        VyGameMapMgr::Instance()->TryGetMapTileResInfo(map);
    } catch (const Error&) {}
    Object::sweep();
    return 0;
}
