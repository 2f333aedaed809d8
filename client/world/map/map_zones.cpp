/*
 * Draws marks around a map's zones; the derived classes only choose which zones through zonesOf.
 * Set removes the old marks, loads the marker's template and, once it is there, works out all
 * places before cloning the marker for them. Clear also raises set_, which makes loads that are
 * still under way worthless.
 */
#include "map_zones.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(MapZones) {}

void MapZones::Clear() {
    HOT(Clear);
    ++set_;
    for (const auto& marker : markers_)
        if (marker) marker->destroyNow();
    markers_.clear();
}

void MapZones::Set(u32 mapID, const Ref<MapData>& mapData) {
    HOT(Set, mapID, mapData);
    Clear();
    if (!mapData || zonesOf(*mapData).empty()) return;
    ResourceLoader::Get()->LoadResource(
        "resourcesab/templates/scenetemplate/maptemplate/safe.template", "safe",
        [=, this, set = set_](const Ref<LoadedRes>& res, const Value&) {
            const auto marker = res ? res->obj.as<SceneObject>() : nullptr;
            // Both checks count: CurMapID() changes as soon as another map is ordered, which can
            // be before Set or Clear raises set_.
            if (!marker || set != set_ || mapID != VyMapManager::Instance()->CurMapID()) return;
            Places places;
            for (const Bound zone : zonesOf(*mapData)) outline(zone, *mapData, places);
            for (auto place = places.begin();
                 const auto& made : marker->clones(static_cast<int>(places.size()), object())) {
                // There are as many clones as places, so the iterator moves in step with them.
                const auto [middle, shift] = *place++;
                made->transform()->setPosition(middle + shift);
                // Marks further right or lower down are drawn later: a middle at (3.2, -1.6) gives
                // 320 + 160 - 65536 = -65056.
                for (const auto& look : made->getInChildren<Renderer>(true))
                    look->sortingOrder = saturated<int>(middle.x * 100) + saturated<int>(middle.y * -100) - 65536;
                markers_.add(made);
            }
        },
        LoadOptions::DontAutoUnload | LoadOptions::LowPriority, mapID);
}

/// Adds the places of marks along the zone's edges, on every other cell.
void MapZones::outline(Bound zone, const MapData& map, Places& places) {
    // Half a cell in scene units, at 100 pixels to the unit: 64 pixels give 0.32. The shifts thus
    // move marks from a cell's middle to its corners.
    const float right = static_cast<float>(map.tilewidth) / 200, up = static_cast<float>(map.tileheight) / 200;
    static constexpr int most = 10000;  // all zones of a large map have some hundreds
    const auto mark = [&](int x, int y, Vector3 shift) {
        if (places.size() < most) places.emplace_back(VyGameMapMgr::Instance()->Grid2Pos(x, y, 0), shift);
    };
    // Outside the map there is nothing to mark, whatever a file says.
    Bound all;
    all.Refresh2(0, 0, static_cast<int>(map.width), static_cast<int>(map.height));
    zone = zone & all;
    if (zone.isNull()) return;
    // Columns 10 to 15 get marks at 10, 12 and 14. In a zone of one row both marks share a cell,
    // but lie on its upper and lower edge.
    for (int x = zone.left; x <= zone.right; x += 2) {
        mark(x, zone.top, {right, up, 0});
        mark(x, zone.bottom, {right, -up, 0});
    }
    // The top and bottom rows are left out, as the loop above has marked them: rows 4 to 9 give 5
    // and 7.
    for (int y = zone.top + 1; y < zone.bottom; y += 2) {
        mark(zone.left, y, {-right, up, 0});
        mark(zone.right, y, {right, up, 0});
    }
}

DESCRIBE(VyMapSafe) { READONLY(Instance, Instance); }
Ref<VyMapSafe> VyMapSafe::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyMapSafe::created() {
    HOT(created);
    instance_ = this;
    Clear();
}

DESCRIBE(VyMapSell) { READONLY(Instance, Instance); }
Ref<VyMapSell> VyMapSell::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyMapSell::created() {
    HOT(created);
    instance_ = this;
    // Collected before Clear(), which hides these renderers.
    sell = object()->getInChildren<SpriteRenderer>(true);
    Clear();
}
void VyMapSell::Clear() {
    HOT(Clear);
    for (const auto& look : sell)
        if (look) look->setEnabled(false);
    // Set calls this override, so the base must still run to remove the marks and raise set_.
    MapZones::Clear();
}
