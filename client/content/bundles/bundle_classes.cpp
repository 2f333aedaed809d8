#include "client/classes.hpp"
#include "client/content/bundles/load_options.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "engine/core/names.hpp"

void addContentBundleClasses() { Names::add<LoadedRes, LoadOptions, ResourceLoader>(); }
