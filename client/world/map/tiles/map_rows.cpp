/*
 * Turns the text columns of the map tables into objects. Most of this happens on first use: a
 * MapInfo parses its JSON texts into exits and refused cells, and an exit splits its
 * comma-separated map ids. The results are kept in fields beside the texts, so a text that changes
 * after the first read has no effect.
 */
#include "map_rows.hpp"
#include "engine/core/json.hpp"

DESCRIBE_ALL(MapTransData, MapPreLoadInfo, MiniMapGate, MiniMapInitShow)

DESCRIBE(MapTrans) { READONLY(MMapIDList, MMapIDList); }
GridIndex MapTrans::ToGrid() {
    HOT(ToGrid);
    // Stores the cell as well as returning it, so `grid` follows a change of x or y only at the
    // next call.
    return grid = {x, y};
}
List<u32> MapTrans::MMapIDList() {
    HOT(MMapIDList);
    // An empty list stands for "not split yet". A text without a usable number is therefore split
    // again on each call.
    if (mMapIDList.empty())
        for (const std::string_view part : split(mapID, ','))
            if (u32 id; !trimmed(part).empty() && parseText(part, id)) mMapIDList.add(id);
    return mMapIDList;
}
bool MapTrans::MapChecker(u32 id) {
    HOT(MapChecker, id);
    return MMapIDList().indexOf(id) >= 0;
}

DESCRIBE(MapInfo) {
    READONLY(LoadMode, LoadMode);
    READONLY(bPenetrate, bPenetrate);
    READONLY(bPenetrateMon, bPenetrateMon);
    READONLY(IsOrdinaryFeatureMap, IsOrdinaryFeatureMap);
    READONLY(IsMysticFacesMap, IsMysticFacesMap);
    READONLY(MapTransData, MapTransDatas);
    READONLY(MapTrans, MapTranses);
}
int MapInfo::LoadMode() const {
    HOT(LoadMode);
    return loadMode;
}
bool MapInfo::bPenetrate() const {
    HOT(bPenetrate);
    return penetrate != 0;
}
bool MapInfo::bPenetrateMon() const {
    HOT(bPenetrateMon);
    return penetrateMon != 0;
}
bool MapInfo::IsOrdinaryFeatureMap() const {
    HOT(IsOrdinaryFeatureMap);
    return isOrdinary;
}
bool MapInfo::IsMysticFacesMap() const {
    HOT(IsMysticFacesMap);
    return isMysticFaces;
}
bool MapInfo::CheckMapFlag(int action) const {
    HOT(CheckMapFlag, action);
    // One shared bit is enough: a transFlag of 3 passes for action 1 and for 2, while a transFlag
    // of 2 gives 0 for action 1.
    return (action & transFlag) > 0;
}

/// Reads a table's text, without members that T doesn't have. A broken text costs a log line and gives an empty list.
template<class T> static List<Ref<T>> readArray(const std::string& json) {
    List<Ref<T>> all;
    if (json.empty()) return all;
    guarded("a map's ways out", [&] {
        // Filled apart from `all`, so that an error in the third entry drops the first two as well
        // and doesn't leave half a list.
        List<Ref<T>> read;
        for (const auto& entry : parseJson(json).as<List<Dict<std::string, Value>>>()) {
            const auto point = make<T>();
            for (const auto& [name, value] : entry)
                if (const Field* field = T::classInfo().field(name); field && field->type)
                    field->set(point.get(), value);
            read.add(point);
        }
        all = read;
    });
    return all;
}
List<Ref<MapTransData>> MapInfo::MapTransDatas() {
    HOT(MapTransDatas);
    // The optional tells "not read yet" from "read and empty", so an empty or broken text is
    // handled once and not on each call.
    if (!mapTransData) mapTransData = readArray<MapTransData>(strMapTransData);
    return *mapTransData;
}
List<Ref<MapTrans>> MapInfo::MapTranses() {
    HOT(MapTranses);
    if (!mapTrans) mapTrans = readArray<MapTrans>(strMapTrans);
    return *mapTrans;
}

DESCRIBE(MapPosParam) {
    OVERLOAD(construct);
    OVERLOAD(construct, const std::string&);
}
void MapPosParam::construct() { HOT_OVERLOAD(construct); }
void MapPosParam::construct(const std::string& text) {
    HOT_OVERLOAD(construct, text);
    const auto parts = split(text, ',');
    // "1001,20" has two parts and returns here, before a field is written.
    if (parts.size() != 3) return;
    parseText(parts[0], mapid);
    parseText(parts[1], x);
    parseText(parts[2], y);
}
