/*
 * Adds the types of bundle handling to the engine's names with one call, then passes
 * DontDestroyOnLoad, alone among them, to Content::allow.
 */
#include "client/classes.hpp"
#include "client/content/bundles/asset_bundle_info.hpp"
#include "client/content/bundles/asset_bundle_mgr.hpp"
#include "client/content/bundles/dont_destroy_on_load.hpp"
#include "client/content/bundles/load_options.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/bundles/resource_log.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addContentBundleClasses() {
    Names::add<AssetBundleInfo, AssetBundleMgr, DontDestroyOnLoad, LoadBundleCallBackInfo, LoadedAssetBundle, LoadedRes,
               LoadOptions, Log, ResourceLoader>();
    Content::allow<DontDestroyOnLoad>();
}
