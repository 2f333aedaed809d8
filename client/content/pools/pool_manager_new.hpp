// Actors, effects, dropped items and what floats over them are used again instead of being made anew.
#pragma once
#include <deque>
#include <map>
#include "client/content/bundles/load_options.hpp"
#include "client/content/pools/pool_template_register.hpp"

class VyPoolManagerNew : public Singleton<VyPoolManagerNew> {
    CLASS(VyPoolManagerNew, Singleton<VyPoolManagerNew>);

public:
    /// The instance, or nothing after a failure, and what the caller gave along.
    using OnSpawnInitOK = Callback<void(Ref<SceneObject>, List<Value>)>;

    // ---- By kind. boUseInstanceQueue: many at once are spread over frames ----
    void Spawn(EmMapLoadObjType objType, const std::string& templateName, bool boUseInstanceQueue,
               bool dontDestroyOnLoad, LoadOptions options, const OnSpawnInitOK& onSpawnInitOK,
               const List<Value>& args = {});
    void Spawn(EmMapLoadObjType objType, u32 featureId, bool boUseInstanceQueue, bool dontDestroyOnLoad,
               LoadOptions options, const OnSpawnInitOK& onSpawnInitOK, const List<Value>& args = {});
    void Despawn(const Ref<SceneObject>& instance, EmMapLoadObjType objType, bool isBackPoolChild);
    /// Makes the kind's pool with so many instances; nothing happens when there is one.
    void AddPreload(EmMapLoadObjType objType, const std::string& templateName, int number, bool dontDestroyOnLoad,
                    LoadOptions options, const OnSpawnInitOK& onSpawnInitOK = {}, const List<Value>& args = {});

    // ---- By pool; without a name it is "MT" ----
    Ref<SceneObject> Spawn(const Ref<SceneObject>& tree, const std::string& poolName, bool dontDestroyOnLoad);
    Ref<SceneObject> Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent, const std::string& poolName,
                           bool dontDestroyOnLoad);
    Ref<SceneObject> Spawn(const Ref<SceneObject>& tree, bool dontDestroyOnLoad);
    Ref<SceneObject> Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent, bool dontDestroyOnLoad);
    void Despawn(const Ref<SceneObject>& instance, float delay, const std::string& poolName, bool isBackPoolChild);
    void Despawn(const Ref<SceneObject>& instance, float delay, bool isBackPoolChild);
    Ref<SceneObject> AddPreload(const Ref<SceneObject>& tree, int number, const std::string& poolName, bool preloadTime,
                                bool dontDestroyOnLoad);
    Ref<SceneObject> AddPreload(const Ref<SceneObject>& tree, const std::string& poolName, int number,
                                bool dontDestroyOnLoad);
    Ref<SceneObject> AddPreload(const Ref<SceneObject>& tree, int number, bool dontDestroyOnLoad);

    // ---- Ending ----
    void DestroySpawnPool(EmMapLoadObjType objType);
    void DestroySpawnPoolOnChangMap();
    void RemoveResDestroyPool(EmMapLoadObjType objType);
    void DestroyAll();

    void lateUpdate() override;  // makes what waits in the queue

private:
    /// A template that was loaded, until its pool ends.
    struct ResInfo {
        EmMapLoadObjType objType;
        Ref<SceneObject> tree;
    };
    struct PreSpawnSetting {
        Ref<SceneObject> tree;
        std::string poolName;
        bool dontDestroyOnLoad;
        OnSpawnInitOK onSpawnInitOK;
        List<Value> args;
    };
    void spawnNext();

    std::map<std::string, ResInfo> m_PreLoadGODic;
    std::deque<PreSpawnSetting> m_PreSpawnSettingQueue;
};
