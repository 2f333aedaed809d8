/*
 * Registers ResourceManager::Utility with Names when addContentPathClasses is called.
 */
#include "client/classes.hpp"
#include "client/content/paths/utility.hpp"
#include "engine/core/names.hpp"

void addContentPathClasses() { Names::add<ResourceManager::Utility>(); }
