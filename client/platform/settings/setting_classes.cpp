/*
 * Registers the channel settings, the products and their enums with the engine's names, in one
 * call for the whole folder.
 */
#include "client/classes.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "engine/core/names.hpp"

void addPlatformSettingClasses() {
    Names::add<BuildSettings, Platform, Product, ProductManager, ProductType, SDKDataManager>();
}
