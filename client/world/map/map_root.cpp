/*
 * Keeps the map's component within reach and copies its templates into tiles. The component
 * registers itself in created() through a weak reference, so Instance() gives nothing before that
 * or once the component is gone.
 */
#include "map_root.hpp"
#include "client/world/map/tiles/map_tile.hpp"

DESCRIBE(VyMapRoot) { READONLY(Instance, Instance); }

Ref<VyMapRoot> VyMapRoot::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyMapRoot::created() {
    HOT(created);
    instance_ = this;
}
Ref<VyMapTile> VyMapRoot::Creater(bool bMapRoot, bool isBGTile) {
    HOT(Creater, bMapRoot, isBGTile);
    const Ref<SceneObject> tree = isBGTile ? bgTile : objTile;
    if (!tree) return nullptr;
    // Without bMapRoot the copy gets no parent here.
    const auto tile = tree->clone(bMapRoot ? object() : nullptr);
    tile->setActive(true);
    return tile->getOrAdd<VyMapTile>();
}
void VyMapRoot::SetRootLayer() {
    HOT(SetRootLayer);
    if (const auto root = layerRoot.get()) root->localPosition.z = 0;
}
void VyMapRoot::SetMapObjRootOffset(float x, float y) {
    HOT(SetMapObjRootOffset, x, y);
    // Only x and y move; z stays as the layer has it.
    if (const auto root = objectLayer.get()) root->localPosition = {x, y, root->localPosition.z};
}
