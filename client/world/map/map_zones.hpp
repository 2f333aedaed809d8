// Marks on the ground what is allowed where: no fights in safe zones, stalls in others.
#pragma once
#include "client/world/map/map_data.hpp"
#include "engine/render/sprite_renderer.hpp"

/// Outlines the zones of one kind.
class MapZones : public Component {
    CLASS(MapZones, Component);

public:
    void Set(u32 mapID, const Ref<MapData>& mapData);
    virtual void Clear();

protected:
    virtual List<Bound> zonesOf(const MapData& map) const = 0;

private:
    using Places = std::vector<std::pair<Vector3, Vector3>>;  // cells' middles, and how far from there the marks are
    void outline(Bound zone, const MapData& map, Places& places);
    List<Ref<SceneObject>> markers_;
    int set_ = 0;  // the number of the newest map's marks: a marker that loads too late for them draws nothing
};

class VyMapSafe : public MapZones {
    CLASS(VyMapSafe, MapZones);

public:
    static Ref<VyMapSafe> Instance();  // none before the world's scene
    void created() override;

private:
    List<Bound> zonesOf(const MapData& map) const override { return map.boundSafe; }
    static inline Weak<VyMapSafe> instance_;
};

class VyMapSell : public MapZones {
    CLASS(VyMapSell, MapZones);

public:
    static Ref<VyMapSell> Instance();
    void Clear() override;
    FIELD(List<Ref<SpriteRenderer>>, sell);  // what its scene has put below it
    void created() override;

private:
    List<Bound> zonesOf(const MapData& map) const override { return map.boundBaiTan; }
    static inline Weak<VyMapSell> instance_;
};
