/*
 * Keeps values by id for models and effects, and holds the recorder component and the memory limit
 * beside them. Models can be collected in modelLstTemp first and moved to modelList by
 * MergerModeRes, while effects go straight into their own list.
 */
#include "preload_resources_manager.hpp"

DESCRIBE(VyPreloadResourcesManager) { ENUMS(resType); }
DESCRIBE(VyPreloadTemplateRecorder) { READONLY(Instance, Instance); }
DESCRIBE(VyMemorySetting) { READONLY(MaxMemorySizeUnLoad, MaxMemorySizeUnLoad); }
DESCRIBE_ALL(FileData)

// ---- VyPreloadResourcesManager ----

void VyPreloadResourcesManager::AddModelListObj(u32 id, const Value& obj) {
    HOT(AddModelListObj, id, obj);
    modelList.set(id, obj);
}
void VyPreloadResourcesManager::AddEffectPreLoadObj(u32 id, const Value& obj) {
    HOT(AddEffectPreLoadObj, id, obj);
    effetList.set(id, obj);
}
void VyPreloadResourcesManager::AddTempRes(u32 id, const Value& obj) {
    HOT(AddTempRes, id, obj);
    if (!modelLstTemp.has(id)) modelLstTemp.set(id, obj);
}
void VyPreloadResourcesManager::MergerModeRes() {
    HOT(MergerModeRes);
    // A collected model replaces one already listed under the same id.
    for (const auto& [id, obj] : modelLstTemp) modelList.set(id, obj);
    modelLstTemp.clear();
}
Value VyPreloadResourcesManager::CheckNeedPreloadRes(u32 id, resType type) {
    HOT(CheckNeedPreloadRes, id, type);
    // The answer is the stored object itself, and an empty Value for any other type.
    return type == resType::Effect ? effetList.get(id) : type == resType::Model ? modelList.get(id) : Value();
}
void VyPreloadResourcesManager::ClearResList() {
    HOT(ClearResList);
    // Effects and models not yet merged stay.
    modelList.clear();
}

// ---- VyPreloadTemplateRecorder ----

Ref<VyPreloadTemplateRecorder> VyPreloadTemplateRecorder::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyPreloadTemplateRecorder::created() {
    HOT(created);
    // The component created last becomes the Instance.
    instance_ = this;
}

// ---- VyMemorySetting ----

i64 VyMemorySetting::MaxMemorySizeUnLoad() {
    HOT(MaxMemorySizeUnLoad);
    // 256 * 1048576 = 268435456, which still fits an int.
    return 256 << 20;
}
