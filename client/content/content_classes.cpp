/*
 * Adds VyScriptableAssetManager to the engine's names.
 */
#include "client/classes.hpp"
#include "client/content/scriptable_asset_manager.hpp"
#include "engine/core/names.hpp"

void addContentClasses() { Names::add<VyScriptableAssetManager>(); }
