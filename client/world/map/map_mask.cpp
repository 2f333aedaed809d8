/*
 * Lays a translucent coloured rectangle over the map's cells in view, to show which of them can be
 * walked on. ShowMask removes the former mask and builds a new one under a single root, which
 * DestroyMapMask takes away as a whole. The cells come from meet as it is at the call, so the mask
 * doesn't follow the camera until ShowMask runs again.
 */
#include "client/world/map/game_map_mgr.hpp"
#include "engine/render/sprite_renderer.hpp"

static Ref<Sprite> wholeCell(const MapData& map) {
    const auto texture = make<Texture>();
    Picture white{map.tilewidth, map.tileheight, {}};
    // Four bytes for each pixel, all 255: plain white, so that the renderer's colour alone decides
    // the tint.
    white.pixels.assign(std::size_t{4} * map.tilewidth * map.tileheight, 255);
    texture->setPicture(std::move(white));
    const auto sprite = Sprite::whole(texture);
    sprite->pivot = {0, static_cast<float>(map.tileheight)};
    return sprite;
}

void VyGameMapMgr::ShowMask() {
    HOT(ShowMask);
    DestroyMapMask();
    if (!CurMapData) return;
    mask_ = make<SceneObject>("MapMaskRoot");
    if (meet.isNull()) return;
    const Ref<Sprite> sprite = wholeCell(*CurMapData);
    for (int x = meet.left; x < meet.right; ++x)
        for (int y = meet.top; y < meet.bottom; ++y) {
            const auto cell = make<SceneObject>("xy_" + std::to_string(y) + "_" + std::to_string(x));
            cell->transform()->setParent(mask_->transform(), false);
            cell->transform()->localPosition = {static_cast<float>(x * CurMapData->tilewidth) / 100,
                                                -static_cast<float>(y * CurMapData->tileheight) / 100, 1};
            const auto look = cell->add<SpriteRenderer>();
            look->sprite = sprite;
            look->sortingLayer = "Actor";
            look->sortingOrder = 10000;
            // Walking is checked first: a blocked cell is red even if it is _TranSparent_ too.
            look->color = !Check(GridIndex(x, y), emMapGridType::_CanWalk_)      ? Color(1, 0, 0, 0.3f)
                          : Check(GridIndex(x, y), emMapGridType::_TranSparent_) ? Color(0, 1, 0, 0.3f)
                                                                                 : Color(1, 1, 1, 0.3f);
        }
}
void VyGameMapMgr::DestroyMapMask() {
    HOT(DestroyMapMask);
    if (mask_) mask_->destroyNow();
    mask_ = nullptr;
}
