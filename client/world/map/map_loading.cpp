/*
 * Carries a change of map from MapChange to the callback that announces arrival. The steps hand
 * over through callbacks: begin reads the map's file, InitData prepares zones and tile sets,
 * OnPreDownLoadMapResOK fetches bundles, and its Inner step starts the view. Each change takes a
 * number from load_, and a step that finds a newer one stops. Maps and tile sets go into static
 * caches, which later changes and preloading share.
 */
#include <unordered_set>
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/camera/camera_ctrl.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/map_root.hpp"
#include "client/world/map/map_zones.hpp"
#include "client/world/map/routes/map_trans_bind_info.hpp"
#include "client/world/map/tiles/texture_collet.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/memory.hpp"
#include "engine/render/camera.hpp"
#include "engine/scene/schedule.hpp"

// The steps of a change: the map's file, its tile sets, then their pictures' bundles.

void VyGameMapMgr::MapChange(const Ref<MapInfo>& mapInfo, const Ref<Camera>& camera,
                             const Callback<void()>& onMapLoadOK) {
    HOT(MapChange, mapInfo, camera, onMapLoadOK);
    // Callbacks keep a copy of this number. If change 6 starts while 5 still loads, the answers to
    // 5 find load_ at 6 and are dropped.
    const int load = ++load_;
    M_bIsLoadingMap = true;
    isInitOK = IsLoadMapTaskOKAfterLoadingMap = false;
    // Kept until the last step calls it. A newer change replaces it, so the callback of an
    // overtaken change is never called.
    OnMapLoadOKCallback = onMapLoadOK;
    MCamera = camera;
    beginLater(mapInfo, load);
}

/// Begins in a later frame, as this one may have removed a whole crowd, and only when scripts allow it.
void VyGameMapMgr::beginLater(const Ref<MapInfo>& mapInfo, int load) {
    theSchedule().after(0, this, [=, this] {
        // Tested before onPreLoadFinish, so an overtaken change stops asking instead of scheduling
        // itself again for as long as scripts hold changes back.
        if (load != load_) return;
        if (onPreLoadFinish) begin(mapInfo, load);
        else beginLater(mapInfo, load);
    });
}

void VyGameMapMgr::begin(const Ref<MapInfo>& mapInfo, int load) {
    if (const auto root = VyMapRoot::Instance()) root->SetRootLayer();
    loadMap(mapInfo, [=, this](const Ref<MapData>& map, const std::string& failure) {
        if (load != load_) return;
        if (!map) {
            // CurMapData isn't touched on this path, and the arrival callback isn't called.
            M_bIsLoadingMap = false;  // the next change may come
            logError(failure);
            return TipManager::Instance()->ShowTip(failure);
        }
        // Both must be set before InitData, which takes no arguments and returns at once if either
        // is missing.
        CurMapData = map;
        mapInfo_ = mapInfo;
        InitData();
    });
}

void VyGameMapMgr::InitData() {
    HOT(InitData);
    const Ref<MapData> map = CurMapData;
    const Ref<MapInfo> mapInfo = mapInfo_;
    if (!map || !mapInfo) return;
    const int load = load_;
    // The file's offsets are pixels with y downwards: (250, 120) becomes (2.5, -1.2) units.
    if (const auto root = VyMapRoot::Instance())
        root->SetMapObjRootOffset(map->f_Offset_X / 100, -map->f_Offset_Y / 100);
    const u32 mapID = VyMapManager::Instance()->CurMapID();
    if (const auto safe = VyMapSafe::Instance()) safe->Set(mapID, map);
    if (const auto sell = VyMapSell::Instance()) sell->Set(mapID, map);
    // Reads the size from CurMapData and must come before isInitOK lets UpdateMap run, which
    // happens at the end of the chain started below.
    measureView();
    loadTileSets(map, true, [=, this] {
        if (load == load_) OnPreDownLoadMapResOK();
    });
    // With all tile sets cached, loadTileSets calls back before it returns, and for map 1001 the
    // whole chain down to the arrival callback may have run by now. That callback can start
    // another change, so the number is compared again before gates are made.
    if (load == load_) CreateMapTrans(mapInfo);
}

void VyGameMapMgr::OnPreDownLoadMapResOK() {
    HOT(OnPreDownLoadMapResOK);
    const Ref<MapInfo> mapInfo = mapInfo_;
    if (!mapInfo) return;
    const int load = load_;
    const auto tell = [mapInfo](const Value& received, const Value& total) {
        guarded("a map's progress", [&] {
            Messenger::Instance()->BroadCastEventMsg(MessageEventType::strMapPreloadProcessForLua2, mapInfo, received,
                                                     total);
        });
    };
    PreLoadMapRes(
        mapInfo,
        [=, this](i64 received, i64 total, float, int) {
            if (load == load_) tell(received, total);
        },
        [=, this](bool ok) {
            // A failed download of the newest change ends the loading state but leaves isInitOK
            // false, so no tiles are drawn. An overtaken change alters neither.
            if (load == load_ && ok) OnPreDownLoadMapResOKInner();
            else if (load == load_) M_bIsLoadingMap = false;
            tell(0, 1);  // also for an older map: a display of its progress waits for this
        });
}

void VyGameMapMgr::OnPreDownLoadMapResOKInner() {
    HOT(OnPreDownLoadMapResOKInner);
    const int load = load_;
    // Set before the arrival callback runs, so that scripts called there find the map ready.
    isInitOK = true;
    M_bIsLoadingMap = false;
    // Delays a call and drops it if the map has changed or been cleared meanwhile.
    const auto later = [=, this](double seconds, Callback<void()> call) {
        theSchedule().after(seconds, this, [=, this] {
            if (load == load_) call();
        });
    };
    // The picture taken by CaptureCurMap stays 0.3 seconds more. Setting the flag makes that
    // method's own timer return without disposing again.
    later(0.3, [this] {
        VyCameraCtrl::Instance()->DisposeShoter();
        isCaptureCurMapDispose = true;
    });
    later(1, [this] { IsLoadMapTaskOKAfterLoadingMap = true; });
    later(3, [] {
        if (VyMapManager::Instance()->CurMapID() == 1001) TextureCollet::OnSample();  // home: its pictures stay loaded
    });
    // Emptied before the call, so it runs once at most, and a callback that itself calls MapChange
    // can store a new one here without losing it afterwards.
    const Callback<void()> ready = std::exchange(OnMapLoadOKCallback, {});
    if (ready) guarded("the arrival on a map", ready);  // guarded, as it runs scripts: the map's gates must come anyway
}

// ---- Files ----

/// Answers with the map, or with none and what to tell the player.
void VyGameMapMgr::loadMap(const Ref<MapInfo>& mapInfo, const Callback<void(Ref<MapData>, std::string)>& loaded) {
    // The file is named by mapFileID, while the cache below goes by mapID. File 12 is sought as
    // "resourcesab/mapdata/12.bytes".
    const std::string name = std::to_string(mapInfo->mapFileID), bundle = "resourcesab/mapdata/" + name + ".bytes";
    const u32 mapID = mapInfo->mapID;
    ResourceLoader::Get()->LoadResource(
        bundle, name,
        [=, this](const Ref<LoadedRes>& res, const Value&) {
            Ref<MapData> map;
            if (!res || !res->obj) return loaded(nullptr, "无法加载地图信息 = " + bundle);
            const auto file = res->obj.as<DataAsset>();
            if (!file) return loaded(nullptr, "地图资源加载不出来， bundleName = " + bundle);
            // The cache is asked after the file has loaded, so a cached map saves the decoding and
            // not the load. It also catches a map that another request decoded in the meantime.
            if (TryGetMapData(mapID, map)) return loaded(map, "");
            // Those that were left stay at hand as long as there is room.
            if (memoryInUse() > mostWithContent / 2) m_MapDataCache.clear();
            // SetData throws for a broken file. map is assigned only after it returns, so a
            // failure leaves map empty, nothing is cached, and the caller gets the message.
            guarded(bundle, [&] {
                const auto read = make<MapData>();
                read->SetData(file->bytes);
                SetMapData(mapID, map = read);
            });
            loaded(map, map ? "" : "无法加载地图信息 = " + bundle);
        },
        LoadOptions::HightPriority, mapID);
}

void VyGameMapMgr::loadTileSets(const Ref<MapData>& map, bool complain, const Callback<void()>& done) {
    // Counts the sets plus one for the call at the end. With three sets, two of them cached, it
    // goes from 4 to 2 in the loop and to 1 at the end, and the last file brings 0. Without the
    // extra one, cached sets could call done while the loop still runs. It is shared because the
    // answers come after this method has returned.
    const auto left = std::make_shared<int>(map->tilesets.size() + 1);
    const Callback<void()> one = [=] {
        if (--*left == 0) done();
    };
    for (const auto& set : map->tilesets) {
        const std::string source = set->source;
        if (m_MapTileDataCache.has(source)) {
            one();
            continue;
        }
        // "ground.tsx" becomes "ground" and is loaded from "ResourcesAB/MapTile/ground.bytes"; the
        // cache keeps the full name, as TileSet::source has it.
        const std::string stem = source.ends_with(".tsx") ? source.substr(0, source.size() - 4) : source;
        ResourceLoader::Get()->LoadResource(
            "ResourcesAB/MapTile/" + stem + ".bytes", stem,
            [=](const Ref<LoadedRes>& res, const Value&) {
                const auto file = res ? res->obj.as<DataAsset>() : nullptr;
                // Asked again because a preload and a change may both have requested this set
                // before either was answered.
                if (file && !m_MapTileDataCache.has(source))
                    guarded(source, [&] {
                        const auto read = make<MapTileData>();
                        read->SetData(file->bytes);
                        m_MapTileDataCache.set(source, read);
                    });
                if (!file && complain) logError("无法加载图块素材信息 = " + stem);
                // Counted even when the file is missing or broken, or done would never come. Such
                // a set isn't cached, and its tiles simply yield no bundle.
                one();
            },
            LoadOptions::HightPriority, source);
    }
    one();  // a map may have no tile sets
}

void VyGameMapMgr::SetMapData(u32 mapID, const Ref<MapData>& data) {
    HOT(SetMapData, mapID, data);
    m_MapDataCache.set(mapID, data);
}
bool VyGameMapMgr::TryGetMapData(u32 mapID, Ref<MapData>& data) {
    HOT(TryGetMapData, mapID, data);
    // Overwrites the caller's reference even when nothing is found: it is empty then.
    data = m_MapDataCache.get(mapID);
    return static_cast<bool>(data);
}

// ---- The pictures' bundles ----

void VyGameMapMgr::PreLoadMapRes(const Ref<MapInfo>& mapInfo, const OnProgress& updateCallBack,
                                 const Callback<void(bool)>& finishedCallBack) {
    HOT(PreLoadMapRes, mapInfo, updateCallBack, finishedCallBack);
    if (mapInfo->mapID == 1001) return finishedCallBack(true);  // comes with the game
    loadMap(mapInfo, [=, this](const Ref<MapData>& map, const std::string&) {
        if (!map) return finishedCallBack(false);
        // Kept apart from CurMapData, so preloading another map doesn't disturb the one on show.
        CurMapData_PreLoad = map;
        loadTileSets(map, false, [=, this] {
            // Has to wait for the tile sets, since the bundles' names stand in them. The sets'
            // failures go unlogged on this path.
            const auto bundles = TryGetMapTileResInfo(map);
            UpdateMgr::Get()->AddMapResToDownloadList(bundles, updateCallBack, finishedCallBack);
        });
    });
}

List<std::string> VyGameMapMgr::TryGetMapTileResInfo(const Ref<MapData>& mapData) {
    HOT(TryGetMapTileResInfo, mapData);
    List<std::string> bundles;
    std::unordered_set<std::string> known;
    const auto add = [&](const std::string& bundle) {
        // Leaves out empty names and repeats, and keeps the order in which bundles were first met.
        if (!bundle.empty() && known.insert(bundle).second) bundles.add(bundle);
    };
    // Each number is resolved once: a map of 100 x 80 cells with three layers has 24000 entries,
    // but the search through the sets runs once per different number.
    std::unordered_set<u32> asked;  // a map has few different tiles
    for (int i = 0; i < static_cast<int>(mapData->width); ++i)
        for (int j = 0; j < static_cast<int>(mapData->height); ++j)
            for (const MapData::Gids* layer : {&mapData->bgs, &mapData->mids, &mapData->Obj1s})
                if (*layer && asked.insert((**layer)[j][i]).second) add(GetBundleNameOfMapTile(*layer, i, j, mapData));
    // Objects carry tile numbers of their own that may occur in no layer, so they are looked up
    // separately.
    for (const auto& object : mapData->mapobjects)
        if (const auto set = GetTileSetById(object->gid, mapData))
            if (const auto tile = GetMapTileObject(m_MapTileDataCache.get(set->source), object->gid - set->firstid))
                add(tile->abName);
    return bundles;
}
std::string VyGameMapMgr::GetBundleNameOfMapTile(const MapData::Gids& grids, int i, int j,
                                                 const Ref<MapData>& mapData) {
    HOT(GetBundleNameOfMapTile, grids, i, j, mapData);
    if (!grids) return "";
    const u32 gid = (*grids)[j][i];
    const auto set = GetTileSetById(gid, mapData);
    if (!set) return "";
    // Number 150 in a set that begins at 101 is the tile at index 49. A set that wasn't loaded
    // gives no tile, and so an empty name.
    const auto tile = GetMapTileObject(m_MapTileDataCache.get(set->source), gid - set->firstid);
    return tile ? tile->abName : "";
}

// ---- Ways out ----

void VyGameMapMgr::CreateMapTrans(const Ref<MapInfo>& mapInfo) {
    HOT(CreateMapTrans, mapInfo);
    const int load = load_;
    const auto points = mapInfo->MapTranses();
    if (points.empty()) return;
    ResourceLoader::Get()->LoadResource(
        "resourcesab/templates/scenetemplate/maptemplate/maptrans.template", "MapTrans",
        [=, this](const Ref<LoadedRes>& res, const Value&) {
            const auto tree = res ? res->obj.as<SceneObject>() : nullptr;
            // The template may arrive after the map was left. Without this test its gates would
            // join the list of the next map.
            if (!tree || load != load_) return;
            const auto root = VyMapRoot::Instance();  // below the map's root: gates may come before the stage's scene
            // One clone is asked for per point, and i keeps the two in step.
            for (int i = 0; const auto& gate : tree->clones(points.size(), root ? root->object() : nullptr)) {
                const auto point = points[i++];
                // The point holds a cell, and Grid2Pos turns it into that cell's centre by
                // CurMapData, which must be this map by now.
                gate->transform()->setPosition(Grid2Pos(point->x, point->y, 0));
                gate->getOrAdd<VyMapTransBindInfo>()->Init(point);
                // The list is what ClearMapTrans goes by: a gate missing from it would stay after
                // the map is cleared.
                lstMapTrans.add(gate);
            }
        });
}
void VyGameMapMgr::ClearMapTrans() {
    HOT(ClearMapTrans);
    for (const auto& gate : lstMapTrans)
        if (gate) gate->destroyNow();
    lstMapTrans.clear();
}
