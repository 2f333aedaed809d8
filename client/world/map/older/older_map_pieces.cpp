/*
 * Fetches the pieces of a map's large picture and puts them on the sprites that show them. A
 * VyMapTiledSprite takes its place at once, hides, and asks VyMapSpriteManager for its texture,
 * which comes from the cache or through ResourceLoader, perhaps after the sprite has moved on.
 * InitMapResource has to run first, since without m_curMapInfo no piece is requested and no
 * callback comes.
 */
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/config/game_const.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "client/world/map/older/older_map_view.hpp"

DESCRIBE(VyMapTiledSprite) {}
void VyMapTiledSprite::created() {
    HOT(created);
    m_renderer = object()->get<SpriteRenderer>();
}
void VyMapTiledSprite::UpdateSprite(GridIndex chunk, LoadOptions options) {
    HOT(UpdateSprite, chunk, options);
    const auto look = m_renderer.get();
    // A piece that already shows or awaits this chunk is left alone, so a failed load isn't
    // repeated until the piece gets another chunk or is cleared.
    if (chunk == m_spriteGrid || !look) return;
    m_spriteGrid = chunk;
    // Half of 256 pixels at 100 per unit is 1.28, which moves from the chunk's corner to its
    // middle; y falls as rows go down.
    transform()->localPosition = GetPosByIndex(chunk) + Vector3(1.28f, -1.28f, 0);
    look->setEnabled(false);
    VyMapSpriteManager::Instance()->GetOrLoadTexture(chunk,
                                                     [self = Weak(this)](const Ref<Texture>& texture, GridIndex of) {
                                                         const auto piece = self.get();
                                                         const auto renderer =
                                                             piece ? piece->m_renderer.get() : nullptr;
                                                         // The piece may be gone or serve another chunk by
                                                         // now. Without a texture it stays hidden.
                                                         if (!texture || !renderer || !(piece->m_spriteGrid == of))
                                                             return;
                                                         const auto block = make<PropertyBlock>();
                                                         block->setTexture(mainTexture(), texture);
                                                         renderer->setProperties(block);
                                                         renderer->setEnabled(true);
                                                     },
                                                     options, {});
}
Vector3 VyMapTiledSprite::GetPosByIndex(GridIndex chunk) {
    HOT(GetPosByIndex, chunk);
    const float unit = VyGameMap::Instance()->MapTiledSpriteUnit();
    return {unit * static_cast<float>(chunk.xIndex), -unit * static_cast<float>(chunk.yIndex), 0};
}
void VyMapTiledSprite::ClearSpriteReferenced() {
    HOT(ClearSpriteReferenced);
    const auto blank = make<PropertyBlock>();
    blank->setTexture(mainTexture(), StringArrayExtend::NullTexure());
    if (const auto look = m_renderer.get()) look->setProperties(blank);
    // No real chunk has this index, so the next UpdateSprite can't take its early return.
    m_spriteGrid = {-10, -10};
}

DESCRIBE(VyMapSpriteManager) {}
void VyMapSpriteManager::InitMapResource(const Ref<MapInfo>& mapInfo, const Callback<void(Ref<Texture>)>& callback) {
    HOT(InitMapResource, mapInfo, callback);
    m_curMapInfo = mapInfo;
    mapInfo->strPreloadMapName = "map_1000_minimap.jpg";
    ResourceLoader::Get()->LoadResource(
        lowerCase("ResourcesAB/MapPreLoadFile/" + mapInfo->strPreloadMapName), "map_1000_minimap",
        [this, callback](const Ref<LoadedRes>& res, const Value&) {
            // The callback runs even when loading fails, with null; VyGameMap clears
            // IsChangeingMap in it.
            m_mapBG = res ? res->obj.as<Texture>() : nullptr;
            callback(m_mapBG);
        },
        LoadOptions::HightPriority | LoadOptions::SceneOnly);
}
/// At least two digits.
static std::string twoDigits(int number) { return (number >= 0 && number <= 9 ? "0" : "") + std::to_string(number); }
void VyMapSpriteManager::GetOrLoadTexture(GridIndex chunk, const OnPiece& callback, LoadOptions options,
                                          const List<Value>& args) {
    HOT(GetOrLoadTexture, chunk, callback, options, args);
    if (!m_curMapInfo) return;
    // A cached piece is answered before this returns, so callers must be ready for the callback by
    // then.
    if (const auto there = m_mapTextureDic.get(chunk)) return callback(there, chunk);
    const u32 file = m_curMapInfo->mapFileID;
    const std::string row = twoDigits(chunk.yIndex), column = twoDigits(chunk.xIndex), id = std::to_string(file);
    const auto loaded = [=, this](const Ref<LoadedRes>& res, const Value&) {
        // Another map may have come meanwhile; its cache mustn't get this piece, and the callback
        // is dropped.
        if (!m_curMapInfo || m_curMapInfo->mapFileID != file) return;
        const auto texture = res ? res->obj.as<Texture>() : nullptr;
        // Failures aren't kept, so a later request tries again.
        if (texture) m_mapTextureDic.set(chunk, texture);
        callback(texture, chunk);
    };
    ResourceLoader::Get()->LoadResource(
        "resourcesab/mapfile/" + id + "/" + GetBundleNameFromMapIndex(file, row, column) + ".package",
        lowerCase("map_" + id + "_nyx_" + row + "_" + column), loaded, options, m_curMapInfo);
}
std::string VyMapSpriteManager::GetBundleNameFromMapIndex(u32 mapFileID, const std::string& row,
                                                          const std::string& column) {
    HOT(GetBundleNameFromMapIndex, mapFileID, row, column);
    int y, x;
    if (!parseText(row, y) || !parseText(column, x)) return "";
    const auto constants = GameConst::_Instance();
    // With four rows together, row 7 lies in bundle row 7 / 4 = 1, written "01". A count of zero
    // gives "00" instead of a division by zero.
    const auto shared = [](int number, int together) { return twoDigits(together ? number / together : 0); };
    return "map_" + std::to_string(mapFileID) + "_nyx_" + shared(y, constants->nMapRowNum) + "_" +
           shared(x, constants->nMapColNum);
}
void VyMapSpriteManager::UnLoadPreLoadMapBG() {
    HOT(UnLoadPreLoadMapBG);
    m_mapBG = nullptr;
}
void VyMapSpriteManager::Clear() {
    HOT(Clear);
    // m_curMapInfo stays, so a piece still loading for the same map enters the cache afterwards.
    m_mapTextureDic.clear();
}
