#include "pool_manager_new.hpp"

DESCRIBE(VyPoolManagerNew) {
    METHODS(DestroySpawnPool, DestroySpawnPoolOnChangMap, RemoveResDestroyPool, DestroyAll);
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
    READONLY(Instance, Instance);
}

void VyPoolManagerNew::Spawn(EmMapLoadObjType objType, const std::string& templateName, bool boUseInstanceQueue,
                             bool dontDestroyOnLoad, LoadOptions options, const OnSpawnInitOK& onSpawnInitOK,
                             const List<Value>& args) {
    HOT_OVERLOAD(Spawn, objType, templateName, boUseInstanceQueue, dontDestroyOnLoad, options, onSpawnInitOK, args);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
}
void VyPoolManagerNew::Spawn(EmMapLoadObjType objType, u32 featureId, bool boUseInstanceQueue, bool dontDestroyOnLoad,
                             LoadOptions options, const OnSpawnInitOK& onSpawnInitOK, const List<Value>& args) {
    HOT_OVERLOAD(Spawn, objType, featureId, boUseInstanceQueue, dontDestroyOnLoad, options, onSpawnInitOK, args);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, EmMapLoadObjType objType, bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, objType, isBackPoolChild);
    logOnce("VyPoolManagerNew::Despawn isn't built yet");
}
void VyPoolManagerNew::AddPreload(EmMapLoadObjType objType, const std::string& templateName, int number,
                                  bool dontDestroyOnLoad, LoadOptions options, const OnSpawnInitOK& onSpawnInitOK,
                                  const List<Value>& args) {
    HOT_OVERLOAD(AddPreload, objType, templateName, number, dontDestroyOnLoad, options, onSpawnInitOK, args);
    logOnce("VyPoolManagerNew::AddPreload isn't built yet");
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const std::string& poolName,
                                         bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, poolName, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
    return {};
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent,
                                         const std::string& poolName, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, parent, poolName, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
    return {};
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
    return {};
}
Ref<SceneObject> VyPoolManagerNew::Spawn(const Ref<SceneObject>& tree, const Ref<SceneObject>& parent,
                                         bool dontDestroyOnLoad) {
    HOT_OVERLOAD(Spawn, tree, parent, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::Spawn isn't built yet");
    return {};
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, float delay, const std::string& poolName,
                               bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, delay, poolName, isBackPoolChild);
    logOnce("VyPoolManagerNew::Despawn isn't built yet");
}
void VyPoolManagerNew::Despawn(const Ref<SceneObject>& instance, float delay, bool isBackPoolChild) {
    HOT_OVERLOAD(Despawn, instance, delay, isBackPoolChild);
    logOnce("VyPoolManagerNew::Despawn isn't built yet");
}
Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, int number, const std::string& poolName,
                                              bool preloadTime, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, number, poolName, preloadTime, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::AddPreload isn't built yet");
    return {};
}
Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, const std::string& poolName, int number,
                                              bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, poolName, number, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::AddPreload isn't built yet");
    return {};
}
Ref<SceneObject> VyPoolManagerNew::AddPreload(const Ref<SceneObject>& tree, int number, bool dontDestroyOnLoad) {
    HOT_OVERLOAD(AddPreload, tree, number, dontDestroyOnLoad);
    logOnce("VyPoolManagerNew::AddPreload isn't built yet");
    return {};
}
void VyPoolManagerNew::DestroySpawnPool(EmMapLoadObjType objType) {
    HOT(DestroySpawnPool, objType);
    logOnce("VyPoolManagerNew::DestroySpawnPool isn't built yet");
}
void VyPoolManagerNew::DestroySpawnPoolOnChangMap() {
    HOT(DestroySpawnPoolOnChangMap);
    DestroySpawnPool(EmMapLoadObjType::NormalMonster);
}
void VyPoolManagerNew::RemoveResDestroyPool(EmMapLoadObjType objType) {
    HOT(RemoveResDestroyPool, objType);
    logOnce("VyPoolManagerNew::RemoveResDestroyPool isn't built yet");
}
void VyPoolManagerNew::DestroyAll() {
    HOT(DestroyAll);
    logOnce("VyPoolManagerNew::DestroyAll isn't built yet");
}
