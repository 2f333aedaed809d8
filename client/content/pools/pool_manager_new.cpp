/*
 * Hands out pooled instances of scene object templates, either by kind, where the template may
 * first be loaded from its bundle, or by pool name with a tree the caller already has. The calls
 * by kind end in the calls by pool, with the kind's text as the pool name. Trees loaded by Spawn
 * stay in m_PreLoadGODic until their kind's pool is destroyed or DestroyAll runs. Spawns that ask
 * for the queue wait in m_PreSpawnSettingQueue, which lateUpdate works off. Despawn needs the same
 * pool name that Spawn used, since it looks only there.
 */
#include "pool_manager_new.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/ui/base/ugui_root.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/core/clock.hpp"
#include "engine/scene/frame.hpp"
#include "engine/scene/pool.hpp"

DESCRIBE(VyPoolManagerNew) {
    OVERLOAD(Spawn, EmMapLoadObjType, const std::string&, bool, bool, LoadOptions, const OnSpawnInitOK&,
             const List<Value>&);
    OVERLOAD(Spawn, EmMapLoadObjType, u32, bool, bool, LoadOptions, const OnSpawnInitOK&, const List<Value>&);
    OVERLOAD(Despawn, const Ref<SceneObject>&, EmMapLoadObjType, bool);
    OVERLOAD(AddPreload, EmMapLoadObjType, const std::string&, int, bool, LoadOptions, const OnSpawnInitOK&,
             const List<Value>&);
    OVERLOAD(Spawn, const Ref<SceneObject>&, const std::string&, bool);
    OVERLOAD(Spawn, const Ref<SceneObject>&, const Ref<SceneObject>&, const std::string&, bool);
    OVERLOAD(Spawn, const Ref<SceneObject>&, bool);
    OVERLOAD(Spawn, const Ref<SceneObject>&, const Ref<SceneObject>&, bool);
    OVERLOAD(Despawn, const Ref<SceneObject>&, float, const std::string&, bool);
    OVERLOAD(Despawn, const Ref<SceneObject>&, float, bool);
    OVERLOAD(AddPreload, const Ref<SceneObject>&, int, const std::string&, bool, bool);
    OVERLOAD(AddPreload, const Ref<SceneObject>&, const std::string&, int, bool);
    OVERLOAD(AddPreload, const Ref<SceneObject>&, int, bool);
}

static const std::string commonPool = "MT";

// The key ResourcesAB/Android/Npc/1001 gives the bundle resourcesab/android/npc/1001.template. The
// key itself keeps its case in m_PreLoadGODic.
static std::string templateBundle(const std::string& key) { return lowerCase(key + ".template"); }
static Ref<SceneObject> treeIn(const Ref<LoadedRes>& res) { return res ? res->obj.as<SceneObject>() : nullptr; }

// ---- By kind ----

void VyPoolManagerNew::Spawn(EmMapLoadObjType objType, const std::string& templateName, bool boUseInstanceQueue,
                             bool dontDestroyOnLoad, LoadOptions options, const OnSpawnInitOK& onSpawnInitOK,
                             const List<Value>& args) {
    HOT_OVERLOAD(Spawn, objType, templateName, boUseInstanceQueue, dontDestroyOnLoad, options, onSpawnInitOK, args);
    const std::string folder = PoolTemplateRegister::Instance()->GetTemplatePathByObjType(objType);
    if (folder.empty()) {
        logError("路径是空的。");
        return onSpawnInitOK(nullptr, args);
    }
    const std::string key = folder + templateName;
    // Shared by both ways to a tree, the remembered one and the freshly loaded one. It captures
    // copies, because it may run long after this call has returned.
    const auto spawn = [=, this](const Ref<SceneObject>& tree) {
        const PreSpawnSetting one{tree, textOf(objType), dontDestroyOnLoad, onSpawnInitOK, args};
        // A queued request gets its callback from spawnNext in a later step, not from here.
        if (boUseInstanceQueue) return m_PreSpawnSettingQueue.push_back(one);
        onSpawnInitOK(Spawn(tree, one.poolName, dontDestroyOnLoad), args);
    };
    // An entry whose tree no longer exists is passed over, and the load below replaces it. The Ref
    // made here holds the tree by itself, so it doesn't depend on a map entry that the callback
    // could remove.
    if (const auto known = m_PreLoadGODic.find(key); known != m_PreLoadGODic.end() && known->second.tree)
        return spawn(Ref(known->second.tree));
    ResourceLoader::Get()->LoadResource(
        templateBundle(key), templateName,
        [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            const Ref<BaseScene> stage = VySceneManager::Instance()->CurScene();
            // In this case the callback isn't called at all, so a caller must not count on an
            // answer to every Spawn.
            if (stage && stage->SceneType() == EnumSceneType::LOGIN_STAGE) return;  // the world it was for is gone
            const Ref<SceneObject> tree = treeIn(res);
            if (!tree) return onSpawnInitOK(nullptr, args);
            // Remembered before spawning, so that a Spawn of the same template made from within
            // the callback needs no second load.
            m_PreLoadGODic[key] = {objType, tree};
            spawn(tree);
        },
        options);
}
void VyPoolManagerNew::Spawn(EmMapLoadObjType objType, u32 featureId, bool boUseInstanceQueue, bool dontDestroyOnLoad,
                             LoadOptions options, const OnSpawnInitOK& onSpawnInitOK, const List<Value>& args) {
    HOT_OVERLOAD(Spawn, objType, featureId, boUseInstanceQueue, dontDestroyOnLoad, options, onSpawnInitOK, args);
    // The id serves as the template's name: 1001 becomes "1001".
    Spawn(objType, std::to_string(featureId), boUseInstanceQueue, dontDestroyOnLoad, options, onSpawnInitOK, args);
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, EmMapLoadObjType objType, bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, objType, isBackPoolChild);
    guarded("giving back to a pool", [&] { Despawn(instance, 0, textOf(objType), isBackPoolChild); });
}
void VyPoolManagerNew::AddPreload(EmMapLoadObjType objType, const std::string& templateName, int number,
                                  bool dontDestroyOnLoad, LoadOptions options, const OnSpawnInitOK& onSpawnInitOK,
                                  const List<Value>& args) {
    HOT_OVERLOAD(AddPreload, objType, templateName, number, dontDestroyOnLoad, options, onSpawnInitOK, args);
    const std::string folder = PoolTemplateRegister::Instance()->GetTemplatePathByObjType(objType);
    // The callback isn't called on this way out either. An existing pool is left as it is,
    // whichever template it was made with.
    if (Pool::find(textOf(objType)) || folder.empty()) return;
    ResourceLoader::Get()->LoadResource(
        templateBundle(folder + templateName), templateName,
        [=, this, self = Ref(this)](const Ref<LoadedRes>& res, const Value&) {
            // The callback receives the template's tree, not an instance, and nullptr after a
            // failed load. The tree isn't put into m_PreLoadGODic, so a later Spawn by kind still
            // asks the loader for it.
            const Ref<SceneObject> tree = AddPreload(treeIn(res), number, textOf(objType), false, dontDestroyOnLoad);
            if (onSpawnInitOK) onSpawnInitOK(tree, args);
        },
        options);
}

// ---- The queue: one in each frame, more while many wait ----

void VyPoolManagerNew::lateUpdate() {
    HOT(lateUpdate);
    if (m_PreSpawnSettingQueue.empty()) return;
    // The first one is made whatever time is left, so the queue moves on even in a slow frame.
    spawnNext();
    const double end = theClock().realTime() + theFrame().spareTime();  // a crowd takes some frames more
    const std::size_t waiting = m_PreSpawnSettingQueue.size();
    // The quarter is taken from what remains after the first: with 13 queued, 12 remain and up to
    // 3 more follow, while with 12 queued, 11 remain and none follows. The count is fixed
    // beforehand, so requests added by callbacks don't lengthen this round.
    for (std::size_t more = waiting < 12 ? 0 : waiting / 4;
         more > 0 && !m_PreSpawnSettingQueue.empty() && theClock().realTime() < end; --more)
        spawnNext();
}
void VyPoolManagerNew::spawnNext() {
    // The entry leaves the queue before its callback runs. A request that fails is therefore not
    // tried again, and callbacks may add new requests.
    const PreSpawnSetting next = std::move(m_PreSpawnSettingQueue.front());
    m_PreSpawnSettingQueue.pop_front();
    guarded("an instance for the pool " + next.poolName, [&] {
        const bool exists = static_cast<bool>(next.tree);  // its bundle may have ended meanwhile
        next.onSpawnInitOK(exists ? Spawn(next.tree, next.poolName, next.dontDestroyOnLoad) : nullptr, next.args);
    });
}

// ---- By pool ----

Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const std::string& poolName,
                                         bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, poolName, dontDestroyOnLoad);
    return Spawn(tree, nullptr, poolName, dontDestroyOnLoad);
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent,
                                         const std::string& poolName, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, parent, poolName, dontDestroyOnLoad);
    Ref<Pool> pool = Pool::find(poolName);
    if (!pool) {
        // Only a pool made here takes over dontDestroyOnLoad; a pool that exists keeps its own
        // setting.
        pool = Pool::create(poolName);
        pool->setSurvivesScenes(dontDestroyOnLoad);
    }
    return pool->spawn(tree, {}, {}, parent);
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, dontDestroyOnLoad);
    return Spawn(tree, commonPool, dontDestroyOnLoad);
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent,
                                         bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, parent, dontDestroyOnLoad);
    return Spawn(tree, parent, commonPool, dontDestroyOnLoad);
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, float delay, const std::string& poolName,
                               bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, delay, poolName, isBackPoolChild);
    // An empty instance and one that isn't spawned from this pool are passed over silently, while
    // a missing pool is logged.
    if (!instance) return;
    const Ref<Pool> pool = Pool::find(poolName);
    if (!pool) return logError(poolName + "---------------------->没有找到相关池!");
    // Tested before the parent changes, so an object that was already given back, or that belongs
    // to another pool, stays where it is.
    if (!pool->isSpawned(instance)) return;
    // The move happens at once, even when a delay is handed to despawn.
    if (isBackPoolChild) instance->transform()->setParent(pool->transform(), true);
    pool->despawn(instance, delay);
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, float delay, bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, delay, isBackPoolChild);
    Despawn(instance, delay, commonPool, isBackPoolChild);
}

Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, int number, const std::string& poolName,
                                              bool preloadTime, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, number, poolName, preloadTime, dontDestroyOnLoad);
    if (!tree) return nullptr;
    Ref<Pool> pool = Pool::find(poolName);
    if (!pool) pool = Pool::create(poolName);
    // Templates are told apart by the tree's name. A second tree of the same name counts as the
    // first, and the first one's tree is returned.
    Ref<PooledTemplate> one = pool->templates.get(tree->name);
    if (one) {
        // The total never grows past cullAbove through this call. With cullAbove 20, 15 already
        // preloaded and 10 wanted, 5 are added.
        number = std::min(number, one->cullAbove - one->preloadAmount);
        if (number <= 0) return one->tree;
        one->preloadAmount += number;
        // The delay is a tenth of the amount preloaded before this call: in the example above (20
        // - 5) / 10 = 1.5.
        if (preloadTime) one->preloadDelay = static_cast<float>(one->preloadAmount - number) / 10;
    } else {
        one = make<PooledTemplate>();
        one->tree = tree;
        // Both start out equal, so repeating the call for an unchanged template finds no room and
        // returns early.
        one->preloadAmount = one->cullAbove = number;
        one->cullDespawned = true;
        one->cullDelay = 5;
        // Adding a new template sets this for the whole pool, also when the pool existed before.
        pool->setSurvivesScenes(dontDestroyOnLoad);
    }
    if (preloadTime) {
        one->preloadTime = true;
        // As many frames as instances are asked for, counting only those added by this call.
        one->preloadFrames = number;
    }
    // Reached for new and for enlarged templates alike; a known one without room has returned
    // before.
    pool->add(one);
    return one->tree;
}
Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, const std::string& poolName, int number,
                                              bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, poolName, number, dontDestroyOnLoad);
    return AddPreload(tree, number, poolName, dontDestroyOnLoad, true);  // what survives is spread over frames
}
Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, int number, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, number, dontDestroyOnLoad);
    return AddPreload(tree, commonPool, number, dontDestroyOnLoad);
}

// ---- Ending ----

/// False when there is none, or one that survives scenes.
static bool destroyPool(EmMapLoadObjType objType) {
    const Ref<Pool> pool = Pool::find(textOf(objType));
    if (!pool || pool->survivesScenes()) return false;
    pool->object()->destroyNow();
    return true;
}

void VyPoolManagerNew::DestroySpawnPool(EmMapLoadObjType objType) {
    HOT(DestroySpawnPool, objType);
    // The loaded trees are dropped only when the pool has really ended. A pool that survives
    // scenes keeps its entries here.
    if (destroyPool(objType)) RemoveResDestroyPool(objType);
}
void VyPoolManagerNew::DestroySpawnPoolOnChangMap() {
    HOT(DestroySpawnPoolOnChangMap);
    DestroySpawnPool(EmMapLoadObjType::NormalMonster);
}
void VyPoolManagerNew::RemoveResDestroyPool(EmMapLoadObjType objType) {
    HOT(RemoveResDestroyPool, objType);
    // Goes by the kind stored with each tree, not by the folder in the key, because several kinds
    // share a folder.
    std::erase_if(m_PreLoadGODic, [&](const auto& known) { return known.second.objType == objType; });
}
void VyPoolManagerNew::DestroyAll() {
    HOT(DestroyAll);
    const int last = static_cast<int>(EmMapLoadObjType::MinMapTemplate);
    // Starts at 1 to leave out UnKnow. A kind added after MinMapTemplate would lie outside the
    // loop, and the common pool "MT" isn't reached by it.
    for (int kind = 1; kind <= last; ++kind) destroyPool(static_cast<EmMapLoadObjType>(kind));
    // Unlike DestroySpawnPool, this also forgets the trees of kinds whose pools survive, so their
    // next Spawn by kind loads again.
    m_PreLoadGODic.clear();
    const Ref<VyUGUITools> tools = VyUGUITools::Instance();
    // Tools or root may be absent; then there is nothing to empty.
    const Ref<Transform> hud = tools && tools->uguiRoot ? tools->uguiRoot->transHUDRoot : nullptr;
    if (hud) MethodExtensionForSceneObject::DestroyAllChilds(hud->object(), false);
}
