/*
 * Takes in a map's files, converts between positions, pieces and cells, and decides which pieces
 * the moving camera needs. OnLoadFileCallback fills curMapData and the counts of pieces, then has
 * the coarse background fetched; while IsChangeingMap is set, UpdateMapSprite does nothing.
 * Otherwise UpdateMapSprite compares the camera's piece with the last one and tells VyMapGrid
 * which edge to renew. The grid's own steps reuse a fixed set of sprites by remainder.
 */
#include "older_map_view.hpp"
#include <cmath>
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/download/compress_tools.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_db_config.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/saturated.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(VyGameMap) {
    OVERLOAD(GetPosByIndex, int, int, float);
    OVERLOAD(GetPosByIndex, GridIndex, float);
    OVERLOAD(Check, Vector3, int);
    OVERLOAD(Check, GridIndex, int);
    CONSTANTS(ATLAS_SIZE, PixelsPerUnit, X_CELL, Y_CELL);
    READONLY(MapTiledSpriteUnit, MapTiledSpriteUnit);
}

void VyGameMap::created() {
    HOT(created);
    curMapData = make<VyMapData>();
}
// Starts no loading: the callback, if there is one, runs before this returns.
void VyGameMap::ChangeMap(const Ref<MapInfo>& mapInfo, const Callback<void()>& onMapLoadOK) {
    HOT(ChangeMap, mapInfo, onMapLoadOK);
    if (onMapLoadOK) onMapLoadOK();
}
void VyGameMap::OnLoadFileCallback(const Ref<LoadedRes>& loadedRes, const Ref<MapInfo>& mapInfo) {
    HOT(OnLoadFileCallback, loadedRes, mapInfo);
    const auto file = loadedRes ? loadedRes->obj.as<DataAsset>() : nullptr;
    const auto row = mapInfo ? GameDBConfig::Instance()->GetMapPreLoadInfo(mapInfo->mapFileID) : nullptr;
    if (!file || !row) return;
    curMapData->SetData(CompressTools::deCompressBytes(file->bytes), mapInfo->mapID);
    CurMapTiledCountPerColumn = static_cast<int>(row->nY) + 1;
    CurMapTiledCountPerRow = static_cast<int>(row->nX) + 1;
    VyMapSpriteManager::Instance()->InitMapResource(mapInfo, [this](const Ref<Texture>& picture) {
        // Cleared even when there is no picture: the pieces can do without the background.
        IsChangeingMap = false;
        const auto look = m_spriteBG.get();
        if (!picture || !look || picture->width() == 0 || picture->height() == 0) return;
        look->sprite = Sprite::whole(picture);
        look->sprite->pivot = {0, static_cast<float>(picture->height())};
        // Ten pieces are 2560 pixels wide; a picture of 512 is stretched by 5 to cover them.
        const auto scale = [](int pieces, int pixels) {
            return static_cast<float>(pieces * ATLAS_SIZE) / static_cast<float>(pixels);
        };
        look->transform()->localScale = {scale(CurMapTiledCountPerRow, picture->width()),
                                         scale(CurMapTiledCountPerColumn, picture->height()), 1};
    });
    // Emptied before the call, so it runs once and may itself set the next one.
    const auto ready = std::exchange(OnMapLoadOKCallback, {});
    if (ready) ready();
    theSchedule().after(1, this, [this] { IsLoadMapTaskOKAfterLoadingMap = true; });
}

void VyGameMap::UpdateMapSprite(Vector3 cameraPosition) {
    HOT(UpdateMapSprite, cameraPosition);
    if (IsChangeingMap) return;
    const auto chunk = GetMapTiledSpriteIndexByPos(cameraPosition);
    if (!chunk)
        return logError("给定的坐标不在地图中......请检查pos = " + numberText(cameraPosition.x) + ", " +
                        numberText(cameraPosition.y));
    const auto before = std::exchange(m_curMapTiledSpritePos, chunk);
    const auto grid = m_mapGrid.get();
    if (!grid || before == chunk) return;
    // Without an earlier piece, a step of 2 forces the whole view to be renewed.
    const GridIndex step = before ? *chunk - *before : GridIndex(2, 2);
    using enum VyMapGridUpdateType;
    // An edge holds one new column or row, so a longer step would leave gaps.
    if (std::abs(step.xIndex) > 1 || std::abs(step.yIndex) > 1) return grid->UpdateSprite(Update_ALL, *chunk);
    if (step.xIndex) grid->UpdateSprite(step.xIndex > 0 ? Update_R : Update_L, *chunk);
    if (step.yIndex) grid->UpdateSprite(step.yIndex > 0 ? Update_D : Update_U, *chunk);
}

// ---- Places ----

float VyGameMap::MapTiledSpriteUnit() const {
    HOT(MapTiledSpriteUnit);
    return m_fMapTiledSpriteUnit;
}
std::optional<GridIndex> VyGameMap::GetMapTiledSpriteIndexByPos(Vector3 position) {
    HOT(GetMapTiledSpriteIndexByPos, position);
    // With a unit of 2.56, x = 6 gives 2.34, so column 2. The range is tested as float because
    // converting NaN or a huge value to int is undefined.
    const float unit = MapTiledSpriteUnit(), x = std::trunc(position.x / unit), y = std::trunc(-position.y / unit);
    const auto isWithin = [](float at, int count) { return at >= 0 && at < static_cast<float>(count); };
    if (!(unit > 0) || !isWithin(x, CurMapTiledCountPerRow) || !isWithin(y, CurMapTiledCountPerColumn)) return {};
    return GridIndex(static_cast<int>(x), static_cast<int>(y));
}
GridIndex VyGameMap::GetIndexByPos(Vector3 position) {
    HOT(GetIndexByPos, position);
    // At 100 pixels per unit, (1.5, -1) becomes 150 / 56 = 2 and 100 / 40 = 2. Division rounds
    // towards zero, so places less than a cell left of or above the map still get index 0.
    return {saturated<int>(position.x * 100) / X_CELL, saturated<int>(-position.y * 100) / Y_CELL};
}
Vector3 VyGameMap::GetPosByIndex(int x, int y, float z) {
    HOT_OVERLOAD(GetPosByIndex, x, y, z);
    // The cell's middle. With halves of 28 and 20, cell (2, 2) lies at (1.4, -1), which
    // GetIndexByPos turns back into (2, 2).
    return {static_cast<float>(x * X_CELL + X_CELL_HALF) / 100, -static_cast<float>(y * Y_CELL + Y_CELL_HALF) / 100, z};
}
Vector3 VyGameMap::GetPosByIndex(GridIndex grid, float z) {
    HOT_OVERLOAD(GetPosByIndex, grid, z);
    return GetPosByIndex(grid.xIndex, grid.yIndex, z);
}
bool VyGameMap::Check(Vector3 position, int kind) {
    HOT_OVERLOAD(Check, position, kind);
    return Check(GetIndexByPos(position), kind);
}
bool VyGameMap::Check(GridIndex grid, int kind) {
    HOT_OVERLOAD(Check, grid, kind);
    return curMapData && curMapData->Check(grid, kind);
}

// ---- The end of a map ----

void VyGameMap::ClearMapEffect() {
    HOT(ClearMapEffect);
    if (const auto effects = mapTransObj.get())
        for (const auto& effect : effects->children()) effect->destroyLater();
}
void VyGameMap::ClearCurMapBG() {
    HOT(ClearCurMapBG);
    if (const auto look = m_spriteBG.get()) look->sprite = nullptr;
}
void VyGameMap::ClearCurMapSprites(bool unload) {
    HOT(ClearCurMapSprites, unload);
    // Otherwise the next UpdateMapSprite in the same piece would return early and leave the
    // cleared sprites blank.
    m_curMapTiledSpritePos.reset();
    VyMapSpriteManager::Instance()->Clear();
    if (const auto grid = m_mapGrid.get()) grid->ClearSpritesReferenced();
}
void VyGameMap::ShowMe(bool visible) {
    HOT(ShowMe, visible);
    object()->setActive(visible);
}

DESCRIBE(VyMapGrid) {}
void VyMapGrid::Init(int fieldOfVisionX, int fieldOfVisionY) { HOT(Init, fieldOfVisionX, fieldOfVisionY); }
// Renews nothing by itself; whoever patches it picks among UpdateAllSprite and the four edges
// below.
void VyMapGrid::UpdateSprite(VyMapGridUpdateType updateType, GridIndex center) {
    HOT(UpdateSprite, updateType, center);
}
void VyMapGrid::refresh(int column, int row) {
    const auto map = VyGameMap::Instance();
    // Pieces beyond the map are skipped first, which also keeps negative numbers out of the
    // remainders.
    if (column < 0 || row < 0 || column >= map->CurMapTiledCountPerRow || row >= map->CurMapTiledCountPerColumn ||
        m_nFieldOfVisionX <= 0 || m_nFieldOfVisionY <= 0)
        return;
    // In a view of 5 by 4, piece (7, 6) uses sprite 2 + 2 * 5 = 12, as (2, 6) did before: a column
    // entering on the right takes over the one that left on the left.
    const int place = column % m_nFieldOfVisionX + row % m_nFieldOfVisionY * m_nFieldOfVisionX;
    if (place >= m_mapTiledSpriteCaches.size()) return;
    m_mapTiledSpriteCaches[place]->UpdateSprite({column, row}, LoadOptions::SceneOnly | LoadOptions::LowPriority);
}
void VyMapGrid::ProcessLR(int column, GridIndex center) {
    HOT(ProcessLR, column, center);
    // The half goes to both sides, so a half of 2 covers 5 rows; a view smaller than that would
    // give two pieces one sprite.
    for (int y = center.yIndex - m_nHalfFieldOfVisionY; y <= center.yIndex + m_nHalfFieldOfVisionY; ++y)
        refresh(column, y);
}
void VyMapGrid::ProcessUD(int row, GridIndex center) {
    HOT(ProcessUD, row, center);
    for (int x = center.xIndex - m_nHalfFieldOfVisionX; x <= center.xIndex + m_nHalfFieldOfVisionX; ++x)
        refresh(x, row);
}
void VyMapGrid::UpdateAllSprite(GridIndex center) {
    HOT(UpdateAllSprite, center);
    for (int y = center.yIndex - m_nHalfFieldOfVisionY; y <= center.yIndex + m_nHalfFieldOfVisionY; ++y)
        ProcessUD(y, center);
}
void VyMapGrid::UpdateL(GridIndex center) {
    HOT(UpdateL, center);
    // The center is the new one: at column 6 with a half of 2, column 4 has just come into view.
    ProcessLR(center.xIndex - m_nHalfFieldOfVisionX, center);
}
void VyMapGrid::UpdateR(GridIndex center) {
    HOT(UpdateR, center);
    ProcessLR(center.xIndex + m_nHalfFieldOfVisionX, center);
}
void VyMapGrid::UpdateU(GridIndex center) {
    HOT(UpdateU, center);
    ProcessUD(center.yIndex - m_nHalfFieldOfVisionY, center);
}
void VyMapGrid::UpdateD(GridIndex center) {
    HOT(UpdateD, center);
    ProcessUD(center.yIndex + m_nHalfFieldOfVisionY, center);
}
void VyMapGrid::ClearSpritesReferenced() {
    HOT(ClearSpritesReferenced);
    for (const auto& piece : m_mapTiledSpriteCaches) piece->ClearSpriteReferenced();
}

DESCRIBE(VyMapMesh) {}
DESCRIBE(MapGirdInfo) {}
