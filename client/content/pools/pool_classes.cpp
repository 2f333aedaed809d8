/*
 * Registers the pool and preload types with Names in one call. FileData is also passed to
 * Content::allow, the one type here that gets this second step.
 */
#include "client/classes.hpp"
#include "client/content/pools/pool_manager_new.hpp"
#include "client/content/pools/pool_template_register.hpp"
#include "client/content/pools/preload_resources_manager.hpp"
#include "client/content/pools/scriptable_asset_manager.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addContentPoolClasses() {
    Names::add<EmMapLoadObjType, FileData, PoolTemplateRegister, VyMemorySetting, VyPoolManagerNew,
               VyPreloadResourcesManager, VyPreloadTemplateRecorder, VyScriptableAssetManager>();
    Content::allow<FileData>();
}
